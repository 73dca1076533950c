using System.Diagnostics;
using System.Net.Sockets;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>The servers run in a process that is killed again and again while players change their accounts.</summary>
public sealed class KilledServerTests : IDisposable
{
    /// <summary>How often the servers are killed. The default is enough for everyday runs; BALLCLUB_KILLS=200 takes some minutes.</summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 4;
    const int Players = 4;
    const int Gold = 50000;
    static readonly TimeSpan patience = TimeSpan.FromMinutes(2);

    static int answers;

    readonly IDisposable quiet = Log.Listen(static (_, _) => { });
    readonly MortalServers servers = new();

    public void Dispose()
    {
        servers.Dispose();
        quiet.Dispose();
    }

    [Fact]
    public async Task A_killed_server_comes_back_with_every_answered_change()
    {
        using var stop = new CancellationTokenSource();
        var members = new List<string>();
        for (int i = 0; i < Players; i++) members.Add(await servers.SignIn(i));
        var players = members.ConvertAll(member => Task.Run(() => Play(servers.Port, member, stop.Token)));

        // The servers are killed while they are busy: after some answers since their last start, and a random moment later.
        var chance = new Chance(3);
        for (int i = 0; i <= kills; i++)
        {
            var end = DateTime.UtcNow + patience;
            for (int from = Volatile.Read(ref answers); Volatile.Read(ref answers) < from + 40;)
            {
                Assert.True(DateTime.UtcNow < end, "the servers don't come back");
                if (players.Find(p => p.IsFaulted) is { } failed) await failed;
                await Task.Delay(5);
            }
            if (i == kills) break;
            await Task.Delay(chance.Range(0, 30));
            servers.Kill();
        }
        stop.Cancel();
        int total = (await Task.WhenAll(players)).Sum();
        TestContext.Current.SendDiagnosticMessage($"{kills} kills, {total} changes answered and kept");
    }

    [Fact]
    public async Task A_club_is_founded_completely_or_not_at_all()
    {
        int whole = 0;
        var chance = new Chance(8);
        // The first club that is founded after a start takes longer, because the servers read the tables then. The first round
        // measures this time, and later the servers are killed before, during or after it.
        var usual = TimeSpan.Zero;
        for (int i = 0; i < kills; i++)
        {
            string member = await servers.SignIn(i);
            using (var client = servers.Connect(member))
            {
                var clock = Stopwatch.StartNew();
                client.Send(PROTOCOL_TYPE.R_ACCOUNT_CREATE, w => w.Serialize(i % 5 + 1));
                if (i > 0) await Task.Delay(usual * chance.Range(0, 1.5f));
                else
                {
                    client.Receive();
                    usual = clock.Elapsed;
                }
                servers.Kill();
            }
            if (await servers.Back(member) is not { } data) continue;
            whole++;
            Assert.Equal(LineupRules.Slots, data[PROTOCOL_TYPE.E_LOAD_CARDDATA].ReadByte());
        }
        TestContext.Current.SendDiagnosticMessage($"{kills} kills, {whole} clubs were founded before them");
    }

    /// <summary>Creates a player with a club, and his connection.</summary>
    async Task<(string Member, WireClient Line)> Found(int device)
    {
        string member = await servers.SignIn(device);
        var line = servers.Connect(member);
        line.Send(PROTOCOL_TYPE.R_ACCOUNT_CREATE, static w => w.Serialize(1));
        // The answer and everything that the player owns.
        for (int n = 0; n < 7; n++) line.Receive();
        return (member, line);
    }

    /// <summary>
    /// Three packs can be bought each day, and the first one is free. However many packs there are after the servers were killed,
    /// exactly these must have been paid for.
    /// </summary>
    [Fact]
    public async Task A_pack_is_paid_for_exactly_if_it_was_delivered()
    {
        const int pack = 201, price = 12000;
        var chance = new Chance(5);
        for (int i = 0; i < kills; i++)
        {
            var (member, line) = await Found(i);
            for (int n = 0; n < 3; n++)
                line.Send(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, static w =>
                {
                    w.Serialize((byte)0);
                    w.Serialize(1001);
                    w.Serialize(1);
                });
            await Task.Delay(chance.Range(0, 15));
            servers.Kill();
            line.Dispose();

            var data = (await servers.Back(member))!;
            var items = data[PROTOCOL_TYPE.E_LOAD_ITEMDATA];
            Assert.Equal((1, pack), (items.ReadByte(), items.ReadInt32()));
            // One of them came with the club.
            int bought = items.ReadInt32() - 1;
            Assert.Equal(Gold - price * Math.Max(0, bought - 1), data[PROTOCOL_TYPE.E_LOAD_GAMEDATA].ReadMoney().Gold);
        }
    }

    [Fact]
    public async Task A_gift_is_either_in_the_mail_or_with_the_player()
    {
        const int present = 10000;
        var chance = new Chance(5);
        for (int i = 0; i < kills; i++)
        {
            var (member, line) = await Found(i);
            line.Send(PROTOCOL_TYPE.R_MAIL_RECV, w =>
            {
                w.Serialize((byte)1);
                w.Serialize(i + 1L);
            });
            await Task.Delay(chance.Range(0, 6));
            servers.Kill();
            line.Dispose();

            var data = (await servers.Back(member))!;
            bool waits = data[PROTOCOL_TYPE.E_LOAD_NOTIFY].ReadNotices().Contains((NType.nMAIL, 1, 0));
            Assert.Equal(waits ? Gold : Gold + present, data[PROTOCOL_TYPE.E_LOAD_GAMEDATA].ReadMoney().Gold);
        }
    }

    /// <summary>Sends requests that count up as fast as they are answered. Each answer has to be one higher than the last.</summary>
    static int Play(int port, string member, CancellationToken stop)
    {
        int total = 0, received = 0;
        WireClient.Ticket? ticket = null;
        while (!stop.IsCancellationRequested)
            try
            {
                using var client = new WireClient(port);
                if (!client.Introduce()) throw new InvalidDataException("refused");
                int known = 0;
                if (ticket != null && client.Reconnect(ticket) is var (next, first))
                {
                    ticket = next;
                    known = received - first + 1;
                }
                else
                {
                    // This is the first time, or the answer with the new ticket was lost and the client has to sign in again.
                    (_, ticket) = client.Login(member);
                    received = 1;
                    Ask(client, 0);
                    int now = Total(client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO));
                    received++;
                    Assert.InRange(now, total, total + 1);
                    total = now;
                }
                Assert.InRange(known, 0, received);
                for (; known > 0; known--) Assert.NotNull(client.Receive());

                while (!stop.IsCancellationRequested)
                {
                    Ask(client, 1);
                    // The total may have grown by more if the last request before the break was carried out after all.
                    var answer = client.Receive(PROTOCOL_TYPE.A_ACCOUNT_INFO);
                    received++;
                    Assert.Equal(total + 1, Total(answer));
                    total++;
                    Interlocked.Increment(ref answers);
                }
            }
            catch (Exception e) when (e is SocketException or IOException)
            {
                Thread.Sleep(20);
            }
        return total;
    }

    static void Ask(WireClient client, int amount) => client.Send(PROTOCOL_TYPE.R_ACCOUNT_INFO, w => w.Serialize(amount));

    static int Total(PacketRead answer)
    {
        Assert.Equal(0, answer.ReadByte());
        return answer.ReadInt32();
    }
}
