using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;

namespace Ballclub.Tests;

/// <summary>
/// A player signs in and makes three changes, and his connection breaks once: after every possible number of bytes, in either
/// direction. He presses the notice, signs in again if he is sent to the login, and repeats each request that got no answer.
/// </summary>
public sealed class CutLineTests : GameTest, IDisposable
{
    const int Changes = 3;

    readonly LeagueLine league = new();
    readonly NotedActions actions = new();
    readonly IDisposable quiet = Log.Capture(out _);

    string member = "";
    int total, answered, asked;
    bool signedIn;

    static NetworkManager Net => NetworkManager.Inst;

    public CutLineTests() => host.Loop.ReadInput += league.Step;

    public void Dispose()
    {
        Net.Release();
        league.Dispose();
        quiet.Dispose();
    }

    void Login()
    {
        signedIn = false;
        Packet.UnlockAll();
        Net.Initialize(actions);
        Net.CallBackRecv(Receive);
        Net.UpdateAddress(SERVER_TYPE.GSERVER, "127.0.0.1", league.Game.Port);
        Net.ConnectToServerEx((result, _) =>
        {
            if (!result) return;
            var p = Net.PacketEx(PROTOCOL_TYPE.R_ACCOUNT_LOGIN, PACKET_ENCRYPT_TYPE.pET_AES);
            p.SerializeA(member);
            p.SerializeA("1.0.0");
            p.SerializeA("test");
            p.Serialize(1);
            p.Serialize(10);
            p.Serialize(0);
            p.Serialize(45000.5);
            p.SendPacketEx(false);
        }, SERVER_TYPE.GSERVER);
    }

    void Receive(PROTOCOL_TYPE type, PacketRead reader)
    {
        // A player who was away is told again how long some things are valid.
        if (type == PROTOCOL_TYPE.E_NOTIFY_UPDATE) return;
        if (type == PROTOCOL_TYPE.A_ACCOUNT_LOGIN)
        {
            Assert.Equal(4, reader.ReadByte());
            int key = reader.ReadInt32();
            reader.ReadString();
            reader.ReadUInt16();
            Net.UpdateTicket(SERVER_TYPE.GSERVER, key, reader.ReadInt32());
            signedIn = true;
            // The data from a sign-in includes everything that was done before, whether or not it was answered.
            Ask(0);
            return;
        }
        Assert.Equal(PROTOCOL_TYPE.A_ACCOUNT_INFO, type);
        Packet.Unlock(PROTOCOL_TYPE.R_ACCOUNT_INFO);
        Assert.Equal(0, reader.ReadByte());
        int now = reader.ReadInt32();
        if (asked == 0) Assert.InRange(now, total, total + 1);
        else Assert.Equal(total + 1, now);
        answered += now - total;
        total = now;
        asked = 1;
    }

    void Ask(int amount)
    {
        if (!Packet.Lock(PROTOCOL_TYPE.R_ACCOUNT_INFO)) return;
        asked = amount;
        var p = Net.PacketEx(PROTOCOL_TYPE.R_ACCOUNT_INFO, PACKET_ENCRYPT_TYPE.pET_NONE);
        p.Serialize(amount);
        Assert.True(p.SendPacketEx(false));
    }

    [Fact]
    public void An_answer_is_read_in_the_tick_after_its_request()
    {
        Play(int.MaxValue, int.MaxValue);
        Ask(1);
        host.Step(2);
        Assert.Equal(Changes + 1, total);
    }

    static void TouchNotice()
    {
        Net.Reconnect(SERVER_TYPE.GSERVER, true);
        Net.ConnectToServerEx(null, SERVER_TYPE.GSERVER);
    }

    /// <summary>Plays a whole visit. Returns how the application was told about the break, or an empty text if there was none.</summary>
    string Play(int up, int down)
    {
        member = league.SignIn();
        (total, answered, asked) = (0, 0, 1);
        (league.Game.UpLeft, league.Game.DownLeft) = (up, down);
        string told = "";
        double patience = 0;
        Login();
        for (double end = Time.RealNow + 60; answered < Changes; host.Step())
        {
            Assert.True(Time.RealNow < end, $"stuck after '{told}' with {answered} answers");
            string news = actions.Take();
            told = $"{told} {news}".Trim();
            if (news.Contains("restart") || news.Contains("fail")) Login();
            else if (news.Contains("lost")) TouchNotice();
            else if (news.Contains("reconnected")) patience = Time.RealNow + 0.1;
            else if (signedIn && !Net.IsReconnect(SERVER_TYPE.GSERVER) && Time.RealNow > patience) Ask(1);
        }
        return told;
    }

    [Fact]
    public void Wherever_the_connection_breaks_nothing_is_lost_or_done_twice()
    {
        var ways = new Dictionary<string, int>();
        foreach (bool isUp in new[] { true, false })
            for (int cut = 1; ; cut++)
            {
                string told = Play(isUp ? cut : int.MaxValue, isUp ? int.MaxValue : cut);
                ways[told] = ways.GetValueOrDefault(told) + 1;
                Assert.Equal(Changes, total);
                if (told == "") break;
            }
        // Before the sign-in, the player has to start again. Later, he is back where he was.
        Assert.Equal(["lost:GSERVER restart", "lost:GSERVER reconnected lobby", ""], ways.Keys);
        TestContext.Current.SendDiagnosticMessage(string.Join(", ", ways.Select(w => $"{w.Value} x '{w.Key}'")));
    }

    /// <summary>The request waits for a connection, and is on its way when the new one breaks as well.</summary>
    [Fact]
    public void Requests_without_a_connection_are_answered_wherever_the_next_one_breaks()
    {
        string told = "";
        for (int cut = 1; told != "reconnected lobby"; cut++)
        {
            member = league.SignIn();
            (total, answered, asked) = (0, 0, 1);
            Login();
            Assert.True(host.StepUntil(() => signedIn && !Packet.IsLock(PROTOCOL_TYPE.R_ACCOUNT_INFO)));
            league.Game.UpLeft = 0;
            Assert.True(host.StepUntil(() => actions.Take().Contains("lost")));
            Ask(1);
            TouchNotice();
            league.Game.UpLeft = cut;
            told = "";
            Assert.True(host.StepUntil(() =>
            {
                string news = actions.Take();
                told = $"{told} {news}".Trim();
                if (news.Contains("lost")) TouchNotice();
                // If the client wasn't told that it is back, the player has to sign in again.
                return answered == 1 || news.Contains("restart");
            }, 5), $"no answer after {cut} bytes and '{told}'");
            league.Game.UpLeft = int.MaxValue;
        }
    }
}
