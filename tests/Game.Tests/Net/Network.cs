using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Flow;
using Ballclub.Publishing;
using Ballclub.Servers;
using Ballclub.Servers.Publisher;

namespace Ballclub.Tests;

/// <summary>Records what the network reports to the application.</summary>
sealed class NotedActions : INetworkAction
{
    public readonly List<string> Log = [];

    /// <summary>Returns the reports so far, and forgets them.</summary>
    public string Take()
    {
        string all = string.Join(" ", Log);
        Log.Clear();
        return all;
    }

    public void OnReStart() => Log.Add("restart");
    public void OnBreakGamePlay() => Log.Add("lobby");
    public void OnConnectFail(SERVER_TYPE server) => Log.Add($"fail:{server}");
    public void OnDisconnect(SERVER_TYPE server) => Log.Add($"lost:{server}");
    public void OnReconnected() => Log.Add("reconnected");
    public void OnPacketLock() => Log.Add("delay");
    public void OnException(string msg) => Log.Add($"exception:{msg.Split('\n')[0].Trim()}");
}

/// <summary>A server that accepts a single client and records what arrives in each step.</summary>
sealed class FakeServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    MessageFrame frame = new(takesEmpty: true);
    Socket? client;

    public FakeServer() => listener.Start();

    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndpoint).Port;
    public bool IsConnected => client != null;

    public readonly List<int> All = [];

    /// <summary>The numbers of the messages that arrived together. Empty if there were none.</summary>
    public string Read()
    {
        if (client == null)
        {
            if (!listener.Pending()) return "";
            client = listener.AcceptSocket();
            frame = new MessageFrame(takesEmpty: true);
        }
        if (client.Available == 0) return "";
        var buffer = new byte[client.Available];
        client.Receive(buffer);
        var found = new List<int>();
        for (ReadOnlySpan<byte> rest = buffer; frame.Decode(rest, out var body, out ushort id, out int size) == Arrival.Message; rest = rest[size..])
        {
            found.Add(id);
            if (id != (ushort)PROTOCOL_SYSTEM.NET_CONNECT) continue;
            frame.Cipher = new com.quarn.crypt.AESCipher(body[17..]);
            Send((ushort)PROTOCOL_SYSTEM.NETCONNECT_RESULT, 5, 0, 0, 0, 1);
        }
        All.AddRange(found);
        return string.Join(",", found);
    }

    public void Send(ushort id, params byte[] body)
    {
        var wire = new WireBuffer();
        frame.Encode(wire, PACKET_ENCRYPT_TYPE.pET_NONE, id, body);
        Send(wire.Written);
    }

    public void Send(ReadOnlySpan<byte> raw) => client!.Send(raw);

    public void Close()
    {
        client?.Dispose();
        client = null;
    }

    public void Dispose()
    {
        Close();
        listener.Dispose();
    }
}

/// <summary>The servers of the league, each behind a connection that can be bad. They run on the game's clock.</summary>
sealed class LeagueLine : IDisposable
{
    readonly int web, game, match;
    int players;
    /// <summary>The time at which the servers come back, or 0 while they are running.</summary>
    double back;

    public LeagueLine()
    {
        Servers = Start();
        (web, game, match) = (Servers.WebAddress.Port, Servers.Game.Address.Port, Servers.Match.Address.Port);
        (Game, Match) = (new ServerLine(Servers.Game.Address), new ServerLine(Servers.Match.Address));
    }

    LeagueServers Start() => TestServers.Start(new ServerSettings(Folder)
    {
        Requests = [typeof(CountUp).Assembly],
        Items = [.. StoreShelf.Load(), new StoreItem("ball.bag", "inapp", 5900, "₩", "₩5,900", "Bag of baseballs", "")],
        WebPort = web,
        GamePort = game,
        MatchPort = match,
    });

    public LeagueServers Servers { get; private set; }
    public ServerLine Game { get; }
    public ServerLine Match { get; }

    public string Folder { get; } = Directory.CreateTempSubdirectory("ballclub").FullName;

    /// <summary>The servers die and restart with the data in their folder. Everything else is lost.</summary>
    /// <param name="seconds">How long they are away.</param>
    public void Restart(double seconds = 0)
    {
        if (!IsAway) Servers.Dispose();
        back = Time.Elapsed + seconds;
        if (seconds == 0) Return();
        else foreach (var line in Lines) line.Refuse(seconds);
    }

    void Return()
    {
        back = 0;
        Servers = Start();
        (Servers.Game.Address.Port, Servers.Match.Address.Port) = (Game.Port, Match.Port);
    }

    public ServerLine[] Lines => [Game, Match];
    public bool IsAway => back > 0;

    /// <summary>The servers are running, and every message arrives at once.</summary>
    public bool IsQuiet => !IsAway && Game.IsQuiet && Match.IsQuiet;

    /// <summary>How far the date of the servers is ahead of the game's.</summary>
    public TimeSpan Passed { get; set; }
    public Moment Now => new(Time.Elapsed - slept, Time.Utc + Passed, TimeZoneInfo.Local);
    double slept;

    /// <summary>The servers do nothing, but messages that they have already sent still arrive.</summary>
    public bool Rests { get; set; }

    /// <summary>
    /// The machine sleeps, and the servers run on it too, so only the date goes on for them. The game's next frame is this long.
    /// </summary>
    public void Sleep(double seconds)
    {
        slept += seconds;
        Time.Start = Time.Start.AddSeconds(seconds);
    }

    /// <summary>The game hangs for a while, and everything else goes on. Its next frame is this long.</summary>
    public void GoOn(double seconds)
    {
        const double pulse = 0.1;
        double before = Time.Elapsed, end = before + seconds;
        while (Time.Elapsed < end)
        {
            double step = Math.Min(pulse, end - Time.Elapsed);
            Time.Elapsed += step;
            Time.Start = Time.Start.AddSeconds(step);
            Step();
        }
        Time.Elapsed = before;
    }

    /// <summary>Signs in on a new device, and returns its token.</summary>
    public string SignIn() => Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, $"the secret of device {++players}", "1")).Member!.Token;

    public void Step()
    {
        if (IsAway && Time.Elapsed >= back) Return();
        foreach (var line in Lines) line.PassUp();
        if (!Rests && !IsAway) Servers.Step(Now);
        foreach (var line in Lines) line.PassDown();
    }

    public void Dispose()
    {
        foreach (var line in Lines) line.Dispose();
        if (!IsAway) Servers.Dispose();
        Directory.Delete(Folder, true);
    }
}
