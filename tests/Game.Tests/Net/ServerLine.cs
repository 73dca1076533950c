using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;

namespace Ballclub.Tests;

/// <summary>
/// The line to one server, in this process and by the game's clock. It is good unless told otherwise: then it is slow, thin, stalled, cut after
/// any byte, dead without a word, or refused.
/// </summary>
sealed class ServerLine : IDisposable
{
    /// <summary>One way of a connection: what has been said and hasn't arrived yet. Nothing at all is the end.</summary>
    sealed class Flow(Socket from, Socket to)
    {
        readonly Queue<(double Due, byte[] Data)> queue = new();
        byte[] rest = [];
        double last;

        public bool IsEmpty => queue.Count == 0 && rest.Length == 0;

        public void Read(byte[] buffer, double due)
        {
            while (from.Receive(buffer, 0, buffer.Length, SocketFlags.None, out var error) is var count && error != SocketError.WouldBlock)
            {
                // Nothing overtakes what was said before.
                queue.Enqueue((last = Math.Max(last, due), buffer[..count]));
                if (count == 0) return;
            }
        }

        /// <summary>Passes on what is due, and takes it from what may still pass; false at the end.</summary>
        public bool Write(ref int most, ref int left)
        {
            while (most > 0 && left > 0)
            {
                if (rest.Length == 0)
                {
                    if (!queue.TryPeek(out var next) || next.Due > Time.Elapsed) return true;
                    if (next.Data.Length == 0) return false;
                    rest = queue.Dequeue().Data;
                }
                int sent = to.Send(rest, 0, Math.Min(rest.Length, Math.Min(most, left)), SocketFlags.None, out var error);
                if (error == SocketError.WouldBlock) return true;
                if (error != SocketError.Success) return false;
                rest = rest[sent..];
                most -= sent;
                left -= sent;
            }
            return left > 0;
        }
    }

    sealed class Connection(Socket client, Socket server) : IDisposable
    {
        public readonly Socket Client = client, Server = server;
        public readonly Flow Up = new(client, server), Down = new(server, client);
        /// <summary>Nothing passes any more. Whoever isn't told finds out by himself.</summary>
        public bool IsDead, KnowsClient, KnowsServer;

        public void Dispose()
        {
            Client.Dispose();
            Server.Dispose();
        }
    }

    readonly List<Connection> connections = [];
    readonly byte[] buffer = new byte[1 << 16];
    readonly Chance chance = new(1);
    Socket listener;
    double delay, rate = double.PositiveInfinity, badUntil, upStalledUntil, downStalledUntil, refusedUntil, before;

    /// <param name="server">From now on players hear of this line's port in place of the server's own.</param>
    public ServerLine(IPEndPoint server)
    {
        ServerPort = server.Port;
        listener = Bind(0);
        listener.Listen();
        server.Port = Port;
    }

    /// <summary>Until it listens, whoever comes is refused, and nobody else can take the port.</summary>
    static Socket Bind(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        return socket;
    }

    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndPoint!).Port;
    /// <summary>Another device has another line.</summary>
    public int ServerPort { get; }

    public bool IsUsed => connections.Count > 0;

    /// <summary>All that was said has arrived, and what is said now will.</summary>
    public bool IsQuiet => downStalledUntil <= Time.Elapsed && refusedUntil == 0 && connections.TrueForAll(static one => one.IsDead ? one.KnowsClient : one.Up.IsEmpty && one.Down.IsEmpty);

    // --- What can be wrong with it

    /// <summary>How many bytes may still pass up and down before the line breaks. The next connection holds.</summary>
    public int UpLeft = int.MaxValue, DownLeft = int.MaxValue;

    /// <summary>For a while all takes its time, or comes in small pieces.</summary>
    /// <param name="delay">Seconds each way.</param>
    /// <param name="rate">Bytes a second each way.</param>
    public void Weaken(double seconds, double delay, double rate = double.PositiveInfinity) => (badUntil, this.delay, this.rate) = (Time.Elapsed + seconds, delay, rate);

    /// <summary>For a while nothing passes, or nothing that the server says: it is on its way.</summary>
    public void Stall(double seconds, bool isDown = false)
    {
        downStalledUntil = Time.Elapsed + seconds;
        upStalledUntil = isDown ? 0 : downStalledUntil;
    }

    /// <summary>What is connected now never hears anything any more, not even the end, unless somebody is told of that.</summary>
    public void Die(bool tellsClient = false, bool tellsServer = false)
    {
        foreach (var one in connections)
        {
            one.IsDead = true;
            if (one.KnowsClient |= tellsClient) one.Client.Dispose();
            if (one.KnowsServer |= tellsServer) one.Server.Dispose();
        }
    }

    /// <summary>Everybody is thrown out and, for a while, nobody gets through.</summary>
    public void Refuse(double seconds)
    {
        refusedUntil = Time.Elapsed + seconds;
        int port = Port;
        listener.Dispose();
        listener = Bind(port);
        connections.ForEach(static one => one.Dispose());
        connections.Clear();
    }

    // --- A step

    /// <summary>What the clients have said reaches the server.</summary>
    public void PassUp()
    {
        if (refusedUntil > 0 && Time.Elapsed >= refusedUntil)
        {
            refusedUntil = 0;
            listener.Listen();
        }
        if (Time.Elapsed >= badUntil) (delay, rate) = (0, double.PositiveInfinity);
        if (refusedUntil == 0 && Time.Elapsed >= upStalledUntil)
            while (listener.Poll(0, SelectMode.SelectRead)) Accept();
        Pass(static one => one.Up, ref UpLeft, upStalledUntil);
    }

    /// <summary>What the server has said reaches its clients.</summary>
    public void PassDown()
    {
        Pass(static one => one.Down, ref DownLeft, downStalledUntil);
        before = Time.Elapsed;
    }

    void Accept()
    {
        // Nothing may wait for more to come: the game's clock runs far ahead of the system's.
        var client = listener.Accept();
        var to = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        (client.NoDelay, client.Blocking) = (true, false);
        to.Connect(IPAddress.Loopback, ServerPort);
        to.Blocking = false;
        connections.Add(new Connection(client, to));
    }

    void Pass(Func<Connection, Flow> way, ref int left, double stalledUntil)
    {
        for (int i = 0; i < connections.Count; i++)
        {
            var one = connections[i];
            if (one.IsDead ? !Swallow(one) : Pass(way(one), ref left, stalledUntil)) continue;
            one.Dispose();
            connections.RemoveAt(i--);
        }
    }

    bool Pass(Flow flow, ref int left, double stalledUntil)
    {
        flow.Read(buffer, Time.Elapsed + delay);
        if (Time.Elapsed < stalledUntil) return true;
        // In each step it ends somewhere else.
        int most = double.IsPositiveInfinity(rate) ? int.MaxValue : chance.Range(1, (int)(2 * rate * (Time.Elapsed - before)) + 2);
        if (flow.Write(ref most, ref left)) return true;
        if (left == 0) UpLeft = DownLeft = int.MaxValue;
        return false;
    }

    /// <summary>True when both ends have given up.</summary>
    bool Swallow(Connection dead)
    {
        if (!dead.KnowsClient && (dead.KnowsClient = IsOver(dead.Client))) dead.Client.Dispose();
        if (!dead.KnowsServer && (dead.KnowsServer = IsOver(dead.Server))) dead.Server.Dispose();
        return dead.KnowsClient && dead.KnowsServer;
    }

    bool IsOver(Socket end)
    {
        while (end.Receive(buffer, 0, buffer.Length, SocketFlags.None, out var error) is var count && error != SocketError.WouldBlock)
            if (count == 0) return true;
        return false;
    }

    public void Dispose()
    {
        connections.ForEach(static one => one.Dispose());
        listener.Dispose();
    }
}
