/*
 * Speaks the game's protocol over one TCP connection to the local machine, without blocking.
 * Messages are encoded by the frame and sent raw; Receive collects bytes until the frame can
 * decode a message. Introduce comes first, since it hands the server the AES key that both kinds
 * of Login and Reconnect encrypt with, and since it sets the GameToken that goes into tickets.
 * While the client has to wait, it calls step, so that a test can do other work on the same
 * thread.
 */
using System.Net;
using System.Net.Sockets;
using Ballclub.com.quarn.crypt;
using Ballclub.Match;
using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>A simple client that sends exactly what a test wants, valid or not.</summary>
sealed class WireClient : IDisposable
{
    /// <summary>
    /// Measured in real time, whatever clock the servers under test use.
    /// </summary>
    static readonly TimeSpan patience = TimeSpan.FromSeconds(40);

    readonly Socket socket = new(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    readonly AESCipher cipher = new();
    readonly MessageFrame frame;
    readonly WireBuffer received = new(), sending = new();
    readonly Action step;

    public WireClient(int port, Action? step = null)
    {
        this.step = step ?? (() => Thread.Sleep(1));
        frame = new MessageFrame(takesEmpty: false) { Cipher = cipher };
        socket.Connect(IPAddress.Loopback, port);
        // Only after connecting: Connect may wait, but from here on Send and Receive return at
        // once and leave the waiting to step.
        socket.Blocking = false;
    }

    public int GameToken { get; private set; }
    public bool IsClosed { get; private set; }

    public void Send(ushort id, Action<BodyWriter>? write = null, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE)
    {
        var body = new BodyWriter(new WireBuffer());
        write?.Invoke(body);
        // The buffer is used again for each message, so what the last one left must go first.
        sending.Rewind();
        frame.Encode(sending, kind, id, body.Written);
        Send(sending.Written);
    }

    public void Send(ReadOnlySpan<byte> raw)
    {
        while (raw.Length > 0)
        {
            // The socket may take only a part: if 4 of 10 bytes go out, the remaining 6 are tried
            // next. An error other than a full buffer ends the sending silently, and the test
            // learns of it from Receive.
            int sent = socket.Send(raw, SocketFlags.None, out var error);
            if (error == SocketError.WouldBlock) step();
            else if (error != SocketError.Success) return;
            else raw = raw[sent..];
        }
    }

    public void Send(PROTOCOL_TYPE id, Action<BodyWriter>? write = null) => Send((ushort)id, write);

    /// <summary>The next message, or null if the server has closed the connection.</summary>
    public PacketRead? Receive()
    {
        for (var end = DateTime.UtcNow + patience; DateTime.UtcNow < end;)
        {
            // Decoding comes before reading, so messages that have already arrived are still
            // handed out after the server has closed the connection.
            if (frame.Decode(received.Written, out var body, out ushort id, out int size) is var arrival and not Arrival.Incomplete)
            {
                received.Drop(size);
                return arrival == Arrival.Message ? new PacketRead(SERVER_TYPE.GSERVER, id, body) : throw new InvalidDataException(frame.Fault);
            }
            if (IsClosed) return null;
            meanwhile?.Invoke();
            step();
            // Take makes room for up to 65536 bytes, and Rewind then keeps only what came: with
            // 100 bytes waiting and 20 new ones, the length becomes 120.
            int before = received.Length, count = socket.Receive(received.Take(65536), SocketFlags.None, out var error);
            received.Rewind(before + Math.Max(0, count));
            // Success with 0 bytes means that the other side has closed; WouldBlock only means
            // that nothing is there yet.
            IsClosed = error is not (SocketError.Success or SocketError.WouldBlock) || error == SocketError.Success && count == 0;
        }
        throw new TimeoutException("the server says nothing");
    }

    /// <summary>The next message. Until it comes, something else goes on.</summary>
    public PacketRead Receive(Action meanwhile)
    {
        this.meanwhile = meanwhile;
        try { return Receive() ?? throw new IOException("closed"); }
        finally { this.meanwhile = null; }
    }

    Action? meanwhile;

    /// <summary>
    /// Messages aren't skipped: if another one comes first, the test fails.
    /// </summary>
    public PacketRead Receive(ushort id)
    {
        var message = Receive() ?? throw new IOException($"closed before {id} came");
        Assert.Equal(id, message.GetPacketType());
        return message;
    }

    public PacketRead Receive(PROTOCOL_TYPE id) => Receive((ushort)id);
    public PacketRead Receive(PROTOCOL_SYSTEM id) => Receive((ushort)id);

    public bool Introduce(Guid? client = null)
    {
        // Sent unencrypted, because the server doesn't have the key before this message.
        Send((ushort)PROTOCOL_SYSTEM.NET_CONNECT, w =>
        {
            w.Serialize(client ?? NetworkConstants.ConnectUUID);
            w.Serialize((byte)0);
            w._Body.Append(cipher.GetKey());
        });
        var answer = Receive(PROTOCOL_SYSTEM.NETCONNECT_RESULT);
        GameToken = answer.ReadInt32();
        return answer.ReadBoolean();
    }

    /// <summary>The proof with which a player can continue on another connection.</summary>
    public sealed record Ticket(int GameToken, int Account, int LoginToken);

    /// <summary>The result code, and the ticket if there is one.</summary>
    public (byte Code, Ticket? Ticket) Login(string token)
    {
        Send((ushort)PROTOCOL_TYPE.R_ACCOUNT_LOGIN, w =>
        {
            w.SerializeA(token);
            w.SerializeA("1.0.0");
            w.SerializeA("test");
            w.Serialize(1);
            w.Serialize(23);
            w.Serialize(0);
            w.Serialize(45000.5);
        }, PACKET_ENCRYPT_TYPE.pET_AES);
        var answer = Receive(PROTOCOL_TYPE.A_ACCOUNT_LOGIN);
        byte code = answer.ReadByte();
        // A refusal consists of the code alone.
        if (answer.Left == 0) return (code, null);
        int account = answer.ReadInt32();
        // The name and the number are read only to get to the login token behind them.
        answer.ReadString();
        answer.ReadUInt16();
        return (code, new Ticket(GameToken, account, answer.ReadInt32()));
    }

    /// <summary>Signs in to a match server for one of the player's matches, and returns the result code.</summary>
    public byte Login(string token, int match)
    {
        Send((ushort)PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN, new MatchLogin(new(token, "1.0.0", "test", 1, 23, 0, 45000.5), match).Write, PACKET_ENCRYPT_TYPE.pET_AES);
        return Receive((ushort)PROTOCOL_TYPE_AX.A_ACCOUNT_LOGIN).ReadByte();
    }

    /// <summary>Returns the new ticket and the number of the first message that is sent again, or null if the server refuses.</summary>
    public (Ticket Ticket, int First)? Reconnect(Ticket ticket)
    {
        Send((ushort)PROTOCOL_SYSTEM.NET_USER_RECONNECT, w =>
        {
            w.Serialize(ticket.GameToken);
            w.Serialize(ticket.Account);
            w.Serialize(ticket.LoginToken);
            w.Serialize(45000.5);
        }, PACKET_ENCRYPT_TYPE.pET_AES);
        var answer = Receive(PROTOCOL_SYSTEM.NET_USER_RECONNECT_RESULT);
        if (answer.ReadByte() != 0) return null;
        int first = answer.ReadInt32(), account = answer.ReadInt32();
        // The new ticket has the GameToken of this connection, not the one in the old ticket, so
        // Introduce must have run on this client too.
        return (new Ticket(GameToken, account, answer.ReadInt32()), first);
    }

    public void Dispose()
    {
        socket.Dispose();
        cipher.Dispose();
    }
}
