using System.Net;
using System.Net.Sockets;

namespace Ballclub.Servers.Wire;

/// <summary>A client at the other end of a connection. None of the methods block.</summary>
sealed class Peer : IDisposable
{
    /// <summary>If this many bytes are waiting for a client and it doesn't read them, it is gone or malicious.</summary>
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
    /// <summary>The address of this machine that the client has used. It will use the same one to reconnect.</summary>
    public IPAddress LocalAddress { get; }
    public Socket Socket => socket;
    public WireBuffer Received { get; } = new();
    public MessageFrame Frame { get; } = new(takesEmpty: true);

    public double Came { get; }
    public double Heard { get; set; }
    public double LastHeartBeat { get; set; }

    /// <summary>A random number for the connection; 0 until the client has introduced itself.</summary>
    public int GameToken { get; set; }
    /// <summary>The account that is signed in; 0 if none is.</summary>
    public long Account { get; set; }
    /// <summary>How many messages have been sent to this player since his sign-in, over all connections.</summary>
    public long Sent { get; set; }
    /// <summary>The value of <see cref="Sent"/> at an earlier time. It is used to decide which messages have surely arrived.</summary>
    public long Noted { get; set; }
    public double NotedAt { get; set; }

    /// <summary>The player has been told about all mails that expired before this date.</summary>
    public double MailSeen { get; set; }

    /// <summary>Why the connection ends; null as long as it doesn't.</summary>
    public string? Ending { get; private set; }
    /// <summary>When the connection is closed even without an error. This is for clients that were told to leave.</summary>
    public double Leaves { get; set; } = double.MaxValue;

    /// <summary>True if there are more messages than one step can handle.</summary>
    public bool IsBusy { get; set; }

    /// <summary>True if the client has broken the rules. Its other messages are then ignored.</summary>
    public bool IsExpelled { get; private set; }

    public void End(string why) => Ending ??= why;

    public void Expel(string why)
    {
        End(why);
        IsExpelled = true;
    }

    /// <summary>Reads the data that has arrived, but at most one buffer, so that the other clients get their turn.</summary>
    public void Read()
    {
        // No more than the largest message is needed. If a client sends too much, the data stays in its own buffers.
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

    /// <summary>
    /// Disconnects the client if the changes of this step couldn't be stored, unless it has neither sent nor would receive
    /// anything. When it comes back, it continues from the last stored state.
    /// </summary>
    public void Withhold(Moment now)
    {
        if (sending.Length == 0 && Heard < now.Seconds) return;
        sending.Rewind();
        Expel("can't be served");
    }

    /// <summary>Sends as much as the system takes at the moment. The rest follows in the next step.</summary>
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
