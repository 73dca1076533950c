using System.Net;
using System.Net.Sockets;

namespace Ballclub.Servers.Wire;

/// <summary>One client at the other end of a connection. Nothing here ever waits.</summary>
sealed class Peer : IDisposable
{
    /// <summary>A client that takes nothing while this much waits for it is gone or means harm.</summary>
    const int MostUnsent = 4 << 20;

    readonly Socket socket;
    readonly WireBuffer sending = new();

    public Peer(Socket socket, double now)
    {
        this.socket = socket;
        socket.Blocking = false;
        socket.NoDelay = true;
        Name = $"{socket.RemoteEndPoint}";
        LocalAddress = ((IPEndPoint)socket.LocalEndPoint!).Address;
        Came = Heard = now;
    }

    public string Name { get; }
    /// <summary>This machine as the client reached it, so it will do so again.</summary>
    public IPAddress LocalAddress { get; }
    public Socket Socket => socket;
    public WireBuffer Received { get; } = new();
    public MessageFrame Frame { get; } = new(takesEmpty: true);

    public double Came { get; }
    public double Heard { get; set; }
    public double LastHeartBeat { get; set; }

    /// <summary>Drawn for each connection; 0 until the client has introduced itself.</summary>
    public int GameToken { get; set; }
    /// <summary>Whose connection it is; 0 before the sign-in.</summary>
    public long Account { get; set; }
    /// <summary>How many messages this player has been sent since his sign-in, over all his connections.</summary>
    public long Sent { get; set; }
    /// <summary>A look at <see cref="Sent"/> some time ago, to tell what must have arrived since.</summary>
    public long Noted { get; set; }
    public double NotedAt { get; set; }

    /// <summary>The player knows of all mail that has ended by this date.</summary>
    public double MailSeen { get; set; }

    /// <summary>Why it ends; null while it lasts.</summary>
    public string? Ending { get; private set; }
    /// <summary>When it ends although nothing is wrong; for clients that were told to go.</summary>
    public double Leaves { get; set; } = double.MaxValue;

    /// <summary>More of its messages are there than one step takes.</summary>
    public bool IsBusy { get; set; }

    /// <summary>It broke the rules: what else it sent isn't looked at.</summary>
    public bool IsExpelled { get; private set; }

    public void End(string why) => Ending ??= why;

    public void Expel(string why)
    {
        End(why);
        IsExpelled = true;
    }

    /// <summary>Takes what has arrived, at most one buffer full: the others come first again before the rest.</summary>
    public void Read()
    {
        // More than the largest message is never needed; a flood waits in the client's own buffers.
        if (Received.Length > ushort.MaxValue) return;
        int before = Received.Length;
        try
        {
            int count = socket.Receive(Received.Take(NetworkConstants.DEFAULT_BUFFER_SIZE), SocketFlags.None, out var error);
            Received.Rewind(before + Math.Max(count, 0));
            if (error == SocketError.WouldBlock) return;
            if (error != SocketError.Success) End(error.ToString());
            else if (count == 0) End("closed by the client");
        }
        catch (SocketException e)
        {
            Received.Rewind(before);
            End(e.SocketErrorCode.ToString());
        }
    }

    public void Send(PACKET_ENCRYPT_TYPE kind, ushort packetType, ReadOnlySpan<byte> body)
    {
        if (Ending == null) Frame.Encode(sending, kind, packetType, body);
    }

    /// <summary>What was done in this step is undone. Whoever said something in it, or would hear of it, comes back and goes on from what there is.</summary>
    public void Withhold(Moment now)
    {
        if (sending.Length == 0 && Heard < now.Seconds) return;
        sending.Rewind();
        Expel("can't be served");
    }

    /// <summary>Gives the system what it takes now; the rest goes with the next step.</summary>
    public void Flush()
    {
        if (sending.Length == 0) return;
        int sent = socket.Send(sending.Written, SocketFlags.None, out var error);
        if (error is SocketError.Success) sending.Drop(sent);
        else if (error != SocketError.WouldBlock) End(error.ToString());
        if (sending.Length > MostUnsent) End("takes nothing any more");
    }

    public void Dispose()
    {
        Frame.Cipher?.Dispose();
        socket.Dispose();
    }

    public override string ToString() => Name;
}
