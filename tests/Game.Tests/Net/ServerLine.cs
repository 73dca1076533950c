using System.Net;
using System.Net.Sockets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;

namespace Ballclub.Tests;

/// <summary>
/// The connection to one server, in this process and on the game's clock. It is good by default. Tests can make it slow or thin,
/// let it stall, cut it after any byte, let it die without notice, or refuse new connections.
/// </summary>
sealed class ServerLine : IDisposable
{
    /// <summary>
    /// One direction of a connection, with the data that was sent and hasn't arrived yet. An empty piece is the end of the connection.
    /// </summary>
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
                // Data never overtakes what was sent earlier.
                queue.Enqueue((last = Math.Max(last, due), buffer[..count]));
                if (count == 0) return;
            }
        }

        /// <summary>
        /// Delivers the data that is due, and subtracts it from the bytes that may still pass. False if the connection has ended.
        /// </summary>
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
        /// <summary>Whether nothing passes any more. A side that isn't told about it has to find out by itself.</summary>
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

    /// <param name="server">
    /// The server behind this connection. From now on, players are given the port of this connection instead of the server's own.
    /// </param>
    public ServerLine(IPEndPoint server)
    {
        ServerPort = server.Port;
        listener = Bind(0);
        listener.Listen();
        server.Port = Port;
    }

    /// <summary>As long as this socket doesn't listen, every connection is refused, and no other program can take the port.</summary>
    static Socket Bind(int port)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { Blocking = false };
        socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
        return socket;
    }

    public ushort Port => (ushort)((IPEndPoint)listener.LocalEndPoint!).Port;
    /// <summary>The server's own port. A second device uses it directly.</summary>
    public int ServerPort { get; }

    public bool IsUsed => connections.Count > 0;

    /// <summary>Everything that was sent has arrived, and new data will arrive too.</summary>
    public bool IsQuiet => downStalledUntil <= Time.Elapsed && refusedUntil == 0 && connections.TrueForAll(static one => one.IsDead ? one.KnowsClient : one.Up.IsEmpty && one.Down.IsEmpty);

    // --- What can be wrong with the connection

    /// <summary>
    /// How many bytes may still pass in each direction before the connection breaks. The next connection has no such limit.
    /// </summary>
    public int UpLeft = int.MaxValue, DownLeft = int.MaxValue;

    /// <summary>For a while, all data is slow or comes in small pieces.</summary>
    /// <param name="delay">Seconds in each direction.</param>
    /// <param name="rate">Bytes per second in each direction.</param>
    public void Weaken(double seconds, double delay, double rate = double.PositiveInfinity) => (badUntil, this.delay, this.rate) = (Time.Elapsed + seconds, delay, rate);

    /// <summary>For a while, nothing passes in either direction, or nothing from the server. It arrives later.</summary>
    public void Stall(double seconds, bool isDown = false)
    {
        downStalledUntil = Time.Elapsed + seconds;
        upStalledUntil = isDown ? 0 : downStalledUntil;
    }

    /// <summary>The present connections transmit nothing any more, not even their end, unless one of the sides is told.</summary>
    public void Die(bool tellsClient = false, bool tellsServer = false)
    {
        foreach (var one in connections)
        {
            one.IsDead = true;
            if (one.KnowsClient |= tellsClient) one.Client.Dispose();
            if (one.KnowsServer |= tellsServer) one.Server.Dispose();
        }
    }

    /// <summary>Ends all connections, and refuses new ones for a while.</summary>
    public void Refuse(double seconds)
    {
        refusedUntil = Time.Elapsed + seconds;
        int port = Port;
        listener.Dispose();
        listener = Bind(port);
        connections.ForEach(static one => one.Dispose());
        connections.Clear();
    }

    // --- Steps

    /// <summary>Delivers what the clients have sent.</summary>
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

    /// <summary>Delivers what the servers have sent.</summary>
    public void PassDown()
    {
        Pass(static one => one.Down, ref DownLeft, downStalledUntil);
        before = Time.Elapsed;
    }

    void Accept()
    {
        // These sockets must not wait for more data, since the game's clock runs much faster than the system's.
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
        // The data is cut at a random place in each step.
        int most = double.IsPositiveInfinity(rate) ? int.MaxValue : chance.Range(1, (int)(2 * rate * (Time.Elapsed - before)) + 2);
        if (flow.Write(ref most, ref left)) return true;
        if (left == 0) UpLeft = DownLeft = int.MaxValue;
        return false;
    }

    /// <summary>True if both sides have given up the connection.</summary>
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
