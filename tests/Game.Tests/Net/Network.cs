using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Flow;
using Ballclub.Publishing;
using Ballclub.Servers;
using Ballclub.Servers.Publisher;

namespace Ballclub.Tests;

/// <summary>Notes what the network tells the application.</summary>
sealed class NotedActions : INetworkAction
{
    public readonly List<string> Log = [];

    /// <summary>Takes the notes made so far.</summary>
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

/// <summary>A server that only listens, accepts its client and notes what comes in each step.</summary>
sealed class FakeServer : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    MessageFrame frame = new(takesEmpty: true);
    Socket? client;

    public FakeServer() => listener.Start();

    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndpoint).Port;
    public bool IsConnected => client != null;

    public readonly List<int> All = [];

    /// <summary>The messages that arrived together, by number; empty when nothing came.</summary>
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

/// <summary>The league's servers behind a line that can be cut after any byte, stepped with the game's clock.</summary>
sealed class LeagueLine : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("ballclub").FullName;
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly List<(Socket Client, Socket Server)> lines = [];
    readonly byte[] buffer = new byte[65536];
    int players;

    public LeagueLine()
    {
        listener.Start();
        Servers = Start(0, 0, 0);
    }

    LeagueServers Start(int web, int game, int match) => TestServers.Start(new ServerSettings(folder)
    {
        Requests = [typeof(CountUp).Assembly],
        Items = [.. StoreShelf.Load(), new StoreItem("ball.bag", "inapp", 5900, "₩", "₩5,900", "Bag of baseballs", "")],
        WebPort = web,
        GamePort = game,
        MatchPort = match,
    });

    public LeagueServers Servers { get; private set; }

    /// <summary>The servers die and come back where they were. What isn't in their folder is forgotten.</summary>
    /// <param name="steps">So long they are away.</param>
    public void Restart(int steps = 0)
    {
        if (Away == 0) Servers.Dispose();
        Away = steps;
        if (steps == 0) Return();
    }

    /// <summary>Steps until the servers are back.</summary>
    public int Away { get; private set; }

    void Return() => Servers = Start(Servers.WebAddress.Port, Servers.Game.Address.Port, Servers.Match.Address.Port);

    public string Folder => folder;
    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndpoint).Port;

    /// <summary>How far the servers' date is ahead of the game's.</summary>
    public TimeSpan Passed { get; set; }
    public Moment Now => new(Time.Elapsed, Time.Date + Passed);

    /// <summary>How many bytes may still pass up and down before the line breaks.</summary>
    public int UpLeft { get; set; } = int.MaxValue;
    public int DownLeft { get; set; } = int.MaxValue;

    /// <summary>For so many steps nothing passes: what was sent is on its way.</summary>
    public int Held { get; set; }

    /// <summary>The servers do nothing; only what they have said arrives.</summary>
    public bool Rests { get; set; }

    void Serve()
    {
        if (!Rests) Servers.Step(Now);
    }

    public string SignIn() => Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, $"the secret of device {++players}", "1")).Member!.Id;

    public void Step()
    {
        if (Away > 0)
        {
            foreach (var (client, server) in lines)
            {
                client.Dispose();
                server.Dispose();
            }
            lines.Clear();
            while (listener.Pending()) listener.AcceptSocket().Dispose();
            if (--Away == 0) Return();
            return;
        }
        if (Held > 0)
        {
            Held--;
            Serve();
            return;
        }
        while (listener.Pending())
        {
            // Nothing may wait for more to come: the game's clock runs far ahead of the system's.
            var server = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            server.Connect(Servers.Game.Address);
            var client = listener.AcceptSocket();
            client.NoDelay = true;
            lines.Add((client, server));
        }
        for (int i = lines.Count - 1; i >= 0; i--)
        {
            var (client, server) = lines[i];
            int up = Pass(client, server, UpLeft);
            UpLeft -= up;
            Serve();
            int down = Pass(server, client, DownLeft);
            DownLeft -= down;
            if (UpLeft > 0 && DownLeft > 0 && !IsClosed(client) && !IsClosed(server)) continue;
            // Once: the next connection holds.
            if (UpLeft == 0 || DownLeft == 0) UpLeft = DownLeft = int.MaxValue;
            client.Dispose();
            server.Dispose();
            lines.RemoveAt(i);
        }
        Serve();
    }

    static bool IsClosed(Socket end) => end.Poll(0, SelectMode.SelectRead) && end.Available == 0;

    int Pass(Socket from, Socket to, int most)
    {
        try
        {
            int count = Math.Min(Math.Min(from.Available, buffer.Length), most);
            if (count > 0) to.Send(buffer, from.Receive(buffer, count, SocketFlags.None), SocketFlags.None);
            return count;
        }
        catch (SocketException) { return 0; }
        catch (ObjectDisposedException) { return 0; }
    }

    public void Dispose()
    {
        foreach (var (client, server) in lines)
        {
            client.Dispose();
            server.Dispose();
        }
        listener.Dispose();
        if (Away == 0) Servers.Dispose();
        Directory.Delete(folder, true);
    }
}
