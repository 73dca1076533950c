/*
 * Connects clients to the game server over sockets and checks how it treats them: who gets in,
 * which faults end a connection, and which messages reach a client that comes back. A test
 * connects a WireClient through its Rig, signs it in and sends requests with Count, whose running
 * total is read by Total. That number shows whether a request was carried out once, twice or not
 * at all. The tests move the time themselves through rig.Now and rig.Passed.
 */
using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

public sealed class GameServerTests : IDisposable
{
    readonly Rig rig = new();
    readonly IDisposable listening = Log.Capture(out _);

    public void Dispose()
    {
        listening.Dispose();
        rig.Dispose();
    }

    static void Count(WireClient client, int amount) => client.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, w => w.Serialize(amount));

    static int Total(WireClient client)
    {
        var answer = client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO);
        byte code = answer.ReadByte();
        // A refusal comes back as its negative code, so it can't be mistaken for a total.
        return code == 0 ? answer.ReadInt32() : -code;
    }

    /// <summary>Otherwise, half of the clients would reach a program that doesn't know them.</summary>
    [Fact]
    public void No_other_program_can_use_the_port_of_the_servers()
    {
        using var other = new Socket(SocketType.Stream, ProtocolType.Tcp);
        // With this option, some systems let a second socket bind a port that is in use. The
        // servers' socket has to prevent even that.
        other.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.ReuseAddress, true);
        Assert.Throws<SocketException>(() => other.Bind(rig.Servers.Game.Address));
    }

    [Fact]
    public void Only_a_member_that_the_publisher_knows_gets_in()
    {
        using var client = rig.Connect();
        Assert.Equal(((byte)ResultCode.NotValid, null), client.Login("123456"));
        Assert.Equal(((byte)ResultCode.NotValid, null), client.Login("' OR 1 = 1 --"));
        var (code, ticket) = client.Login(rig.SignIn());
        Assert.Equal(4, code);
        Assert.NotNull(ticket);

        string orders = Path.Combine(rig.Folder, "publisher.json"), token = rig.SignIn();
        // The same token meets each order in turn through a new connection, so only the file
        // decides. The empty order comes last and shows that a refusal doesn't outlast its cause.
        foreach (var (order, refusal) in new[] { ("""{ "maintenance": {} }""", 2), ("""{ "update": { "updateVersionName": "1.1" } }""", 1), ("{}", 4) })
        {
            File.WriteAllText(orders, order);
            using var late = rig.Connect();
            Assert.Equal(refusal, late.Login(token).Code);
        }

        using var stranger = new WireClient(rig.Servers.Game.Address.Port, rig.Step);
        Assert.False(stranger.Introduce(Guid.NewGuid()));
        Assert.Null(stranger.Receive());
    }

    [Fact]
    public void A_request_changes_everything_or_nothing_and_is_always_answered()
    {
        using var client = rig.Connect();
        client.Login(rig.SignIn());
        Count(client, 5);
        Assert.Equal(5, Total(client));
        client.Receive(PROTOCOL_TYPE.E_NOTIFY_UPDATE);
        Count(client, CountUp.Refused);
        Assert.Equal(-(int)ResultCode.NotEnoughMoney, Total(client));
        Count(client, CountUp.Failing);
        Assert.Equal(-(int)ResultCode.Failed, Total(client));
        client.Send(PlainList.Id, w => w.Serialize(3));
        Assert.Equal(3, client.Receive(PlainList.Id + 1).ReadInt32());
        Count(client, 1);
        // 5 and 1 make 6, so neither the refused nor the failed request left anything in the
        // total.
        Assert.Equal(6, Total(client));
    }

    /// <summary>
    /// Only the names are handed to the theory, and the test looks up the action itself. The list
    /// is built when it is read, by which time the dictionary below exists.
    /// </summary>
    public static TheoryData<string> Faults => [.. faults.Keys];
    /// <summary>
    /// The raw messages begin with their size, low byte first, which includes the 8 bytes of the
    /// header: 7 is too small, 8 means no body, and 9 means one byte of body. The two bodies of
    /// wrong length replace the 4 bytes of an int with 1 and with 8.
    /// </summary>
    static readonly Dictionary<string, Action<WireClient>> faults = new()
    {
        ["a size below the header's"] = c => c.Send([7, 0, 14, 1, 0, 0, 1, 0]),
        ["a wrong sequence number"] = c => c.Send([8, 0, 14, 77, 0, 0, 1, 0]),
        ["a wrong checksum"] = c => c.Send([9, 0, 14, 3, 9, 9, 1, 0, 1]),
        ["noise"] = c => c.Send([.. Enumerable.Range(0, 70_000).Select(i => (byte)(i * 31))]),
        ["a message that is no request"] = c => c.Send(PROTOCOL_TYPE.A_ACCOUNT_INFO),
        ["a body that is too short"] = c => c.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, w => w.Serialize((byte)1)),
        ["a body that is too long"] = c => c.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, w => w.Serialize(1L)),
        ["a text that ends outside the body"] = c => c.Send((ushort)PROTOCOL_TYPE.R_ACCOUNT_LOGIN, w => w.Serialize(ushort.MaxValue)),
        ["a list that can't be refused"] = c => c.Send(PlainList.Id, w => w.Serialize(0)),
        ["a second introduction"] = c => c.Send((ushort)PROTOCOL_SYSTEM.NET_CONNECT, w => w.Serialize(Guid.NewGuid())),
    };

    [Theory]
    [MemberData(nameof(Faults))]
    public void Only_the_client_that_breaks_the_rules_is_disconnected(string fault)
    {
        using var good = rig.Connect();
        // Two devices give two members. With the same member, the second login would end the first
        // one, and the fault wouldn't be the cause.
        good.Login(rig.SignIn("the good one's device"));
        using var bad = rig.Connect();
        bad.Login(rig.SignIn("the bad one's device"));

        faults[fault](bad);
        Count(good, 1);
        Assert.Equal(1, Total(good));
        Assert.Null(bad.Receive());
        Assert.Equal(1, rig.Servers.Game.PeerCount);
    }

    [Fact]
    public void A_client_that_is_silent_or_never_finishes_its_message_is_disconnected()
    {
        using var mute = new WireClient(rig.Servers.Game.Address.Port, rig.Step);
        // This announces 50 bytes and sends 3, so the message stays unfinished.
        mute.Send([50, 0, 14]);
        using var alive = rig.Connect();
        // Six rounds take 63 seconds. The heartbeats keep one client connected, while the other
        // one is silent for all that time. Afterwards, 40 seconds without a heartbeat are enough
        // to end the first one as well.
        for (int i = 0; i < 6; i++)
        {
            rig.Now += 10.5;
            alive.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, w => w.Serialize(0));
            Assert.Equal(i == 0 ? 0 : 500, alive.Receive(PROTOCOL_SYSTEM.HEART_BEAT).ReadInt32(), 1.0);
        }
        Assert.Null(mute.Receive());
        rig.Now += 40;
        Assert.Null(alive.Receive());
        Assert.Equal(0, rig.Servers.Game.PeerCount);
    }

    [Fact]
    public void A_purchase_is_delivered_once()
    {
        var member = rig.MemberOn();
        using var client = rig.Connect();
        client.Login(member.Token);
        Count(client, CountUp.Delivering);
        Assert.Equal(0, Total(client));

        File.WriteAllText(Path.Combine(rig.Folder, "publisher.json"), """{ "coupons": { "77": "ball.bag" } }""");
        // The same token signs in the client and uses the coupon, so both belong to one member.
        // The count before this was 0, the next one is 77, and another 0 shows that nothing is
        // delivered twice.
        Assert.Equal(StoreResult.Success, rig.Servers.Publisher.UseCoupon(new CouponQuestion(member.Token, "77", "")).Result);
        Count(client, CountUp.Delivering);
        Assert.Equal(77, Total(client));
        Count(client, CountUp.Delivering);
        Assert.Equal(0, Total(client));
    }

    [Fact]
    public void A_second_sign_in_ends_the_first_one()
    {
        using var first = rig.Connect();
        first.Login(rig.SignIn());
        using var second = rig.Connect();
        second.Login(rig.SignIn());
        Assert.Equal(0, first.Receive(PROTOCOL_TYPE.E_ACCOUNT_LOGOUT).ReadByte());
        // What the first client requests after that is neither carried out nor counted as a mistake. It has a
        // moment to close its connection itself.
        Count(first, 1);
        rig.Step();
        // Both connections are still there. The total of the second one is then 1 and not 2, since
        // the request of the first one wasn't carried out.
        Assert.Equal(2, rig.Servers.Game.PeerCount);
        Count(second, 1);
        Assert.Equal(1, Total(second));
        rig.Now += 6;
        Assert.Null(first.Receive());
    }

    [Fact]
    public void A_client_that_reconnects_gets_the_messages_it_may_have_missed_and_a_ticket_works_once()
    {
        using var first = rig.Connect();
        var ticket = first.Login(rig.SignIn()).Ticket!;
        Count(first, 1);
        Assert.Equal(1, Total(first));
        Count(first, 1);
        first.Dispose();

        using var thief = rig.Connect();
        // A ticket with one changed token is refused, and these attempts don't use it up, as it
        // works below.
        Assert.Null(thief.Reconnect(ticket with { LoginToken = ticket.LoginToken ^ 1 }));
        Assert.Null(thief.Reconnect(ticket with { GameToken = thief.GameToken }));

        using var second = rig.Connect();
        var (next, from) = second.Reconnect(ticket)!.Value;
        Assert.Equal(1, from);
        second.Receive(PROTOCOL_TYPE.A_ACCOUNT_LOGIN);
        Assert.Equal(1, Total(second));
        // This request was carried out although its client had gone, and is answered now.
        Assert.Equal(2, Total(second));

        using var third = rig.Connect();
        Assert.Null(third.Reconnect(ticket));
        // Messages that must have arrived long ago aren't sent again.
        Count(second, 1);
        Total(second);
        Live(second, 200, reads: true);
        Count(second, 1);
        Assert.Equal(4, Total(second));
        using var fourth = rig.Connect();
        // The first total that arrives is 4 and not 3, so the answer that was read before the 200
        // seconds isn't sent again.
        Assert.Equal(5, fourth.Reconnect(next)!.Value.First);
        Assert.Equal(4, Total(fourth));
    }

    /// <summary>For example, the servers have restarted with other prices. The client gets these when the player signs in again.</summary>
    [Fact]
    public void A_client_with_other_tables_than_the_servers_has_to_sign_in_again()
    {
        using var first = rig.Connect();
        var ticket = first.Login(rig.SignIn()).Ticket!;
        rig.Restart();
        using var second = rig.Connect();
        // A restart alone doesn't make the ticket useless. The refusal below comes from the
        // changed text in the session.
        ticket = second.Reconnect(ticket)!.Value.Ticket;
        rig.Servers.Game.Store.Db.Run("UPDATE session SET agreed = 'the tables of yesterday'");
        using var third = rig.Connect();
        Assert.Null(third.Reconnect(ticket));
        Assert.NotNull(third.Login(rig.SignIn()).Ticket);
    }

    /// <summary>Otherwise, the last messages to such players would stay in the file forever.</summary>
    [Theory, InlineData(7, false, true), InlineData(8, false, false), InlineData(8, true, true)]
    public void A_player_who_has_been_away_for_more_than_a_week_has_to_sign_in_again(int days, bool isThere, bool comesBack)
    {
        var first = rig.Connect();
        var ticket = first.Login(rig.SignIn()).Ticket!;
        var db = rig.Servers.Game.Store.Db;
        db.Run("UPDATE account SET seen = ?1", Days.Number(rig.Moment));
        if (!isThere) first.Dispose();
        rig.Step();
        rig.Passed += TimeSpan.FromDays(days);
        // rig.Passed has moved the date by days, and a little over an hour follows in rig.Now. A
        // client that stays sends a heartbeat every ten seconds of it, while for an absent one the
        // time can jump.
        if (isThere) Live(first, 3610);
        else rig.Now += 3601;
        rig.Step();
        if (!isThere) Assert.Equal(comesBack, db.Value<long>("SELECT count(*) FROM outbox") > 0);
        using var second = rig.Connect();
        Assert.Equal(comesBack, second.Reconnect(ticket) != null);
        Assert.NotNull(second.Login(rig.SignIn()).Ticket);
    }

    /// <summary>The client sends heartbeats for so many seconds, whether or not it reads the answers.</summary>
    void Live(WireClient client, int seconds, bool reads = false)
    {
        for (; seconds > 0; seconds -= 10)
        {
            rig.Now += 10;
            client.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, static w => w.Serialize(0));
            rig.Step();
            if (reads) client.Receive(PROTOCOL_SYSTEM.HEART_BEAT);
        }
    }

    [Fact]
    public void An_answer_that_was_lost_with_its_connection_is_sent_again_even_if_many_messages_followed()
    {
        using var first = rig.Connect();
        var ticket = first.Login(rig.SignIn()).Ticket!;
        Live(first, 100);
        Count(first, 1);
        // The answer is now followed by six more messages and 60 seconds of heartbeats, without
        // the client reading any of it. The heartbeats prove only that the client is alive, not
        // that it got the answer.
        for (int i = 0; i < 6; i++)
        {
            Live(first, 10);
            Assert.True(rig.Servers.Match.Speak(ticket.Account, rig.Moment, static call => call.Push(PROTOCOL_TYPE.E_NOTIFY_UPDATE).Serialize((byte)0)));
        }
        using var second = rig.Connect();
        Assert.NotNull(second.Reconnect(ticket));
        Assert.Equal(1, Total(second));
    }
}
