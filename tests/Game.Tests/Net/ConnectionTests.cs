/*
 * Runs the client's network manager against two fake servers on the local machine, steps the game
 * loop by hand, and compares what goes over the lines with what the application is told.
 * NetworkManager.Inst is shared, so the constructor points it at fresh servers and Dispose
 * releases it. A test typically opens with Connect, queues requests through Send or SendAx, and
 * lets them travel with Ticks or host.Step. Read gives what a server has received as text, and
 * actions.Take gives the reports to the application and forgets them.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public sealed class ConnectionTests : GameTest, IDisposable
{
    const PACKET_ENCRYPT_TYPE Plain = PACKET_ENCRYPT_TYPE.pET_NONE;
    const SERVER_TYPE Game = SERVER_TYPE.GSERVER, Match = SERVER_TYPE.ASERVER;

    readonly NotedActions actions = new();
    readonly FakeServer game = new(), match = new();
    readonly IDisposable listening;
    readonly List<string> lines;

    static NetworkManager Net => NetworkManager.Inst;

    public ConnectionTests()
    {
        listening = Log.Capture(out lines);
        Net.Initialize(actions);
        Net.UpdateAddress(Game, "127.0.0.1", game.Port);
        Net.UpdateAddress(Match, "localhost", match.Port);
    }

    public void Dispose()
    {
        Net.Release();
        game.Dispose();
        match.Dispose();
        listening.Dispose();
    }

    /// <summary>
    /// True only means that the message was accepted: it may still wait in the queue, as requests
    /// do that are made before there is a connection. With false it also waits while a connection
    /// is restored; with true it may pass.
    /// </summary>
    static void Send(PROTOCOL_TYPE id) => Assert.True(Net.PacketEx(id, Plain).SendPacketEx(false));
    static void SendAx(PROTOCOL_TYPE_AX id) => Assert.True(Net.PacketEx(id, Plain).SendPacketAx(false));

    /// <summary>
    /// Steps the game until the callback has reported on this server; a result for the other one
    /// leaves null. Reading both servers in the loop also uses up the introductions, so Ticks shows
    /// what came later, while All keeps them.
    /// </summary>
    void Connect(SERVER_TYPE server)
    {
        bool? result = null;
        Net.ConnectToServerEx((r, s) => result = s == server ? r : null, server);
        Assert.True(host.StepUntil(() =>
        {
            game.Read();
            match.Read();
            return result != null;
        }));
        Assert.True(result);
    }

    /// <summary>The messages that each server reads in the next ticks.</summary>
    string Ticks(int count) => string.Join(" ", Enumerable.Range(0, count).Select(_ =>
    {
        // Join asks for one element after the other, so the steps run in order. "7027/ /" means
        // that the game server read 7027 in the first tick and nobody read anything in the second.
        host.Step();
        return $"{game.Read()}/{match.Read()}";
    }));

    /// <summary>A server closes the connection if a client sends a request before it has introduced itself.</summary>
    [Fact]
    public void A_new_connection_begins_with_the_introduction_whatever_was_requested_before()
    {
        Connect(Game);
        Net.OnResumeConnectionState(Time.Elapsed);
        game.Close();
        int before = game.All.Count;
        Connect(Game);
        Ticks(3);
        Assert.Equal(1, game.All[before]);

        // The machine goes to sleep just as the connection is made.
        before = game.All.Count;
        game.Close();
        Net.ConnectToServerEx(null, Game);
        // One frame of an hour falls between the start of the connection and its first message.
        host.Frame(3600);
        Ticks(3);
        Assert.Equal(1, game.All[before]);
    }

    /// <summary>
    /// The game server gets 7027 and 7025 in one tick, although a message to the match server was
    /// queued between them. That one, 10006, follows a tick later.
    /// </summary>
    [Fact]
    public void A_tick_sends_all_messages_to_a_server_in_one_write_and_in_order()
    {
        Connect(Game);
        Connect(Match);
        Send(PROTOCOL_TYPE.R_USER_LOGIN);
        SendAx(PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        Send(PROTOCOL_TYPE.R_LOBBY_ENTER);
        Assert.Equal("7027,7025/ /10006 /", Ticks(3));

        // A missing server must not delay the others.
        Net.Disconnect(Match);
        // Both wait while the login request behind them goes out at once. After Connect they
        // follow the introduction: 1, 10006, 10020.
        SendAx(PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        SendAx(PROTOCOL_TYPE_AX.N_MATCH_END);
        Send(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal("7027/ /", Ticks(2));
        match.Close();
        Connect(Match);
        Assert.Equal([1, 10006, 10020], match.All[^3..]);

        // While a connection is restored, only messages about the connection itself are sent.
        Net.Reconnect(Game, true);
        Send(PROTOCOL_TYPE.R_LOBBY_ENTER);
        // 7025 was queued first but is held back, and 10 overtakes it because true is passed. Once
        // the restore ends, 7025 leaves in the next tick.
        Net.PacketEx(PROTOCOL_SYSTEM.PTEST, Plain).SendPacketEx(true);
        Assert.Equal("10/ /", Ticks(2));
        Net.Reconnect(Game, false);
        Assert.Equal("7025/", Ticks(1));
    }

    [Fact]
    public void Waiting_messages_can_be_counted_and_dropped_and_a_call_can_be_delayed()
    {
        Send(PROTOCOL_TYPE.R_USER_LOGIN);
        SendAx(PROTOCOL_TYPE_AX.N_MATCH_SYNC);
        Assert.Equal(2, Net.SendQCount);
        Net.ResetSendQ();
        Connect(Game);
        Assert.Equal("/ /", Ticks(2));
        Net.ForceHeartBeat(Time.Elapsed, Game);
        Assert.Equal("5/", Ticks(1));

        var called = new List<string>();
        // A second call replaces the one that is waiting. At 60 steps a second, the first would
        // have been due within 12 steps (0.2 s), and the second has run after 24 (0.4 s).
        Net.SendMessage(() => called.Add("first"), 0.1f);
        Net.SendMessage(() => called.Add("second"), 0.3f);
        host.Step(12);
        Assert.Empty(called);
        host.Step(12);
        Assert.Equal(["second"], called);

        // The number holds the first part of the address in its lowest byte: 7F, 00, 00, 01 gives
        // 127.0.0.1.
        Net.UpdateServerInfo(Match, 0x0100007F, 5000);
        Assert.Equal(new ConnectAddress("127.0.0.1", 5000), Net.FindAddress(Match));
        // An address comes back unchanged. A name of 300 letters is longer than DNS permits, and
        // the failure gives an empty text, not an exception.
        Assert.Equal(("127.0.0.1", ""), (NetworkManager.DomainToIP("127.0.0.1"), NetworkManager.DomainToIP(new string('a', 300))));
    }

    [Fact]
    public void Messages_are_read_one_in_each_tick_and_damaged_ones_are_dropped()
    {
        var got = new List<string>();
        Connect(Game);
        Net.CallBackRecv((type, reader) =>
        {
            got.Add($"{type}");
            if (type == PROTOCOL_TYPE.A_MAIL_LIST) reader.ReadInt64();
        });
        game.Send((ushort)PROTOCOL_TYPE.A_USER_NAME, 1);
        game.Send((ushort)PROTOCOL_TYPE.A_USER_LOGIN, 1);
        host.Step();
        Assert.Single(got);
        host.Step();
        Assert.Equal(["A_USER_NAME", "A_USER_LOGIN"], got);

        lines.Clear();
        // The fourth message of the connection is cut off, the fifth one has a wrong checksum, and the sixth one is correct.
        game.Send([11, 0, 14, 4, 6, 0]);
        // The size says 11 bytes but only 6 have come, so they are kept. Three steps pass, and the
        // wait is logged once.
        host.Step(3);
        Assert.Single(lines, l => l.StartsWith("##Network : Packet yet =>6"));
        // The first five bytes complete the 11. The other two messages have 9 bytes each and the
        // same payload of one byte: the checksum 7, 7 is refused, and 1, 0 is accepted. The types
        // are 27 * 256 + 101 = 7013 and 27 * 256 + 103 = 7015.
        game.Send([101, 27, 1, 2, 3, 9, 0, 14, 5, 7, 7, 101, 27, 1, 9, 0, 14, 6, 1, 0, 103, 27, 1]);
        host.Step(3);
        Assert.Contains(lines, l => l.StartsWith("Network!! Packet Check sum error!!"));
        Assert.Equal(["A_USER_NAME", "A_USER_LOGIN", $"{(PROTOCOL_TYPE)(27 * 256 + 101)}", $"{(PROTOCOL_TYPE)(27 * 256 + 103)}"], got);
        Assert.Equal("", actions.Take());
    }

    [Fact]
    public void An_error_in_a_receiver_is_logged_and_stops_nothing()
    {
        int got = 0;
        Connect(Game);
        Net.CallBackRecv((_, reader) =>
        {
            got++;
            reader.ReadInt64();
        });
        game.Send((ushort)PROTOCOL_TYPE.A_USER_NAME, 1);
        game.Send((ushort)PROTOCOL_TYPE.A_USER_NAME, 1);
        host.Step(2);
        Assert.Equal(2, got);
        Assert.StartsWith("exception:Exception Message : message 7015 ends", actions.Take());
        Assert.Contains("EndOfStreamException", File.ReadAllText(DataFolder.File("GameLog.txt")));

        // An impossible size ends the connection, but the game goes on reading others.
        game.Send([3, 0, 14, 4, 0, 0, 0, 0]);
        // A size of 3 is less than the bytes in front of the type, so no message can have it.
        host.Step(2);
        Assert.Equal("lost:GSERVER", actions.Take());
    }

    /// <summary>
    /// The scale of 0 halts the game's time, so the test measures with Time.RealNow. The first
    /// press of F3 delays the answer by a second, and the next press ends the delay.
    /// </summary>
    [Fact]
    public void A_developer_can_simulate_a_slow_connection_and_end_that_even_while_the_game_is_halted()
    {
        MainUI.SettingUI();
        new SceneObject("keys").Add<AppEditor>();
        Connect(Game);
        double answered = 0;
        Net.CallBackRecv((_, _) => answered = Time.RealNow);
        Time.Scale = 0;
        foreach (double wait in (double[])[1, 0])
        {
            Walk("key F3");
            double began = Time.RealNow;
            Send(PROTOCOL_TYPE.R_USER_NAME);
            Assert.True(host.StepUntil(() => game.Read() == $"{(int)PROTOCOL_TYPE.R_USER_NAME}"));
            game.Send((ushort)PROTOCOL_TYPE.A_USER_NAME, 1);
            Assert.True(host.StepUntil(() => answered > began));
            Assert.Equal(wait, answered - began, 0.1);
        }
        Time.Scale = 1;
    }

    [Fact]
    public void A_connection_without_messages_allocates_no_memory()
    {
        Connect(Game);
        Connect(Match);
        host.Step(120);
        var network = host.World.Find("[Network]")!.Get<g_NetManager>()!;
        // One tick runs before the measurement, so memory needed only by a first call doesn't
        // count.
        network.SteadyTick();
        Assert.Equal(0, NewMemory.Of(() =>
        {
            for (int i = 0; i < 300; i++) network.SteadyTick();
        }));
    }

    [Fact]
    public void Heartbeats_are_sent_every_ten_seconds_and_measure_the_delay()
    {
        Connect(Game);
        double began = Time.RealNow;
        Assert.True(host.StepUntil(() => game.Read() == "5", 11));
        Assert.Equal(10, Time.RealNow - began, 0.1);
        var socket = Net.SocketNetwork(Game)!;
        // The first heartbeat has nothing to be compared with. The second comes after 10.5 s where
        // 10 are expected, which makes a delay of 500 ms. The third comes after 9 s, and being
        // early counts as 0, not as a negative delay.
        socket.UpdateLatency(10.0, 40);
        Assert.Equal((40, 0), (Net.sendLatency(Game), Net.recvLatency(Game)));
        socket.UpdateLatency(20.5, 41);
        Assert.Equal((41, 500), (Net.sendLatency(Game), Net.recvLatency(Game)));
        socket.UpdateLatency(29.5, 41);
        Assert.Equal(0, Net.recvLatency(Game));
    }

    [Fact]
    public void Every_way_to_lose_a_server_is_reported_once()
    {
        Connect(Game);
        Connect(Match);
        MainUI.SettingUI();
        Packet.Lock(PROTOCOL_TYPE.R_USER_NAME);
        WaitingUI.Active(true);
        game.Close();
        host.Step(2);
        Assert.Equal("lost:GSERVER", actions.Take());
        // These requests will get no answer any more.
        Assert.False(Packet.IsLock(PROTOCOL_TYPE.R_USER_NAME));
        Assert.Equal(0, WaitingUI.main!.activeCount);

        // The notice has to be pressed first.
        match.Close();
        host.Step(60);
        Assert.Equal("", actions.Take());
        // This test stores no ticket, so the old visit can't be taken up again and the application
        // has to restart.
        Connect(Game);
        host.Step(2);
        Assert.Equal("restart", actions.Take());

        bool? result = null;
        game.Dispose();
        Net.ConnectToServerEx((r, _) => result = r, Game);
        Assert.True(host.StepUntil(() => result != null));
        Assert.False(result);
        Assert.Equal("fail:GSERVER", actions.Take());
        host.Step(10);
        Assert.Equal("", actions.Take());
    }

    /// <summary>This happens when a cable is pulled somewhere on the way: neither side is told.</summary>
    [Fact]
    public void A_server_that_no_longer_answers_counts_as_lost_and_a_press_tries_again()
    {
        Connect(Game);
        // For a minute the server answers the heartbeats and nothing is reported. After that
        // nobody answers, and the loss has to be noticed within 40 s.
        for (int i = 0; i < 60 * 60; i++)
        {
            host.Step();
            if (game.Read() == $"{(int)PROTOCOL_SYSTEM.HEART_BEAT}") game.Send((ushort)PROTOCOL_SYSTEM.HEART_BEAT, 0, 0, 0, 0);
        }
        Assert.Equal("", actions.Take());
        Assert.True(host.StepUntil(() => actions.Log.Count > 0, 40));
        Assert.Equal("lost:GSERVER", actions.Take());

        // The next server doesn't answer either.
        game.Close();
        Net.Reconnect(Game, true);
        Net.ConnectToServerEx(null, Game);
        Assert.True(host.StepUntil(() => actions.Log.Count > 0, 40));
        Assert.Equal(("lost:GSERVER", false), (actions.Take(), Net.IsReconnect(Game)));
    }

    [Fact]
    public void Requests_without_a_connection_wait_for_it_and_don_t_stop_the_game()
    {
        Connect(Game);
        game.Close();
        host.Step(2);
        Assert.True(Packet.Lock(PROTOCOL_TYPE.R_LOBBY_ENTER));
        Send(PROTOCOL_TYPE.R_LOBBY_ENTER);
        host.Step(60 * 30);
        Assert.Equal("lost:GSERVER", actions.Take());

        // The time for an answer only begins now.
        Connect(Game);
        host.Step();
        game.Read();
        Assert.Equal((int)PROTOCOL_TYPE.R_LOBBY_ENTER, game.All[^1]);
        // Once the request is sent, 8 s are still in time and 12 s are too long. The 30 s without
        // a connection didn't count.
        host.Step(60 * 8);
        Assert.Equal("", actions.Take());
        host.Step(60 * 4);
        Assert.Equal("delay", actions.Take());
    }

    /// <summary>There is a new connection, but it is slow, and the server needs time to confirm the player.</summary>
    [Fact]
    public void Requests_during_a_reconnect_wait_until_the_server_has_confirmed_the_player()
    {
        Connect(Game);
        Net.UpdateTicket(Game, 1, 2);
        game.Close();
        host.Step(2);
        Assert.True(Packet.Lock(PROTOCOL_TYPE.R_LOBBY_ENTER));
        Send(PROTOCOL_TYPE.R_LOBBY_ENTER);
        Net.Reconnect(Game, true);
        Net.ConnectToServerEx(null, Game);
        Assert.True(host.StepUntil(() => game.Read() == $"{(int)PROTOCOL_SYSTEM.NET_USER_RECONNECT}"));
        // These 15 s are longer than an answer may take, but the request is still held back, so
        // its time hasn't begun.
        host.Step(60 * 15);
        Assert.Equal("lost:GSERVER", actions.Take());

        game.Send((ushort)PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT, new byte[1 + 3 * sizeof(int)]);
        Assert.True(host.StepUntil(() => game.Read().EndsWith($"{(int)PROTOCOL_TYPE.R_LOBBY_ENTER}")));
        Assert.Equal("reconnected lobby", actions.Take());
    }

    [Fact]
    public void The_result_of_a_replaced_connection_says_nothing_about_the_new_one()
    {
        int results = 0;
        // The sum tells the outcomes apart: 1 is a success of the second connection, 100 its
        // failure, and another 10 would come from the one it replaced.
        Net.ConnectToServerEx((_, _) => results += 10, Game);
        Net.ConnectToServerEx((r, _) => results += r ? 1 : 100, Game);
        Assert.Contains("#Network Connected GSERVER Force Disconnect!!!", lines);
        host.Step(2);
        game.Read();
        game.Close();
        Assert.True(host.StepUntil(() =>
        {
            game.Read();
            return results != 0;
        }));
        host.Step(20);
        Assert.Equal(1, results);
    }

    [Fact]
    public void A_game_that_was_halted_checks_whether_its_servers_are_still_there()
    {
        Connect(Game);
        // After such a long frame the client asks with message 8. An answer keeps the connection;
        // without one, it is lost within 6 s.
        host.Frame(3600);
        Assert.Equal("8", game.Read());
        game.Send((ushort)PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION_RESULT, 0);
        host.Step(60 * 6);
        Assert.Equal("", actions.Take());
        // A machine that has just woken up is busy, so the answer arrives long before the next frame.
        host.Frame(3600);
        game.Send((ushort)PROTOCOL_SYSTEM.NET_RESUME_CHECK_CONNECTION_RESULT, 0);
        // This frame alone is longer than the time allowed for an answer, so the waiting answer
        // has to be read before the time is checked.
        host.Frame(8);
        Assert.Equal("", actions.Take());
        host.Frame(3600);
        host.Step(60 * 6);
        Assert.Equal("lost:GSERVER", actions.Take());
        Assert.False(Net.IsConnected(Game));
    }
}
