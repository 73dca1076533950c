using System.Net;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Publishing;
using Ballclub.Servers.Games;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Wire;

/// <summary>
/// Handles requests, and sends messages that no client has asked for. Each runs in one transaction, which also stores the
/// messages that must not be lost.
/// </summary>
public abstract class RequestServer(SERVER_TYPE type, IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book, MatchKeeper matches) : MessageServer(type, address)
{
    /// <summary>A request that no class handles yet. It is refused like any other.</summary>
    sealed class Unserved : Request
    {
        public override ResultCode Run(Call call) => ResultCode.NotServed;
    }

    internal GameStore Store { get; } = store;
    internal MatchKeeper Matches { get; } = matches;

    /// <summary>The server at the player's other connection. Changes here may need messages there.</summary>
    internal RequestServer Other { get; set; } = null!;

    string NameOf(ushort id) => Type == SERVER_TYPE.GSERVER ? $"{(PROTOCOL_TYPE)id}" : $"{(PROTOCOL_TYPE_AX)id}";

    private protected override void Serve(Peer peer, PacketRead message, Moment now)
    {
        ushort id = message.GetPacketType();
        string name = NameOf(id);
        var about = book.Find(id);
        if (peer.Account == 0 && about is not { ForStrangers: true }) peer.Expel($"sent {name} before it signed in");
        else if (about != null)
        {
            var request = book.Make(id);
            request.Read(message);
            if (message.Left > 0) peer.Expel($"sent {name} with {message.Left} bytes too many");
            else Carry(peer, about, request, now);
        }
        else if (name.StartsWith("R_"))
        {
            Log.Error($"[{Type}] nothing serves {name}");
            Carry(peer, new ServesAttribute(Type, id, name), new Unserved(), now);
        }
        // Messages that begin with N have no answer, so ignoring them does no harm.
        else if (name.StartsWith("N_")) Log.Warning($"[{Type}] nothing serves {name}");
        else peer.Expel($"sent {name}, which is no request");
    }

    void Carry(Peer peer, ServesAttribute about, Request request, Moment now)
    {
        var call = new Call(this, peer, peer.Account, publisher, now);
        if (!Transact(call, () => Answer(about, call, Try(about, request, call)), about.Name)) peer.Expel("can't be served");
    }

    internal bool ForDevelopers { get; set; }
    internal Luck Luck { get; set; } = new();

    /// <summary>
    /// Does something for a player without a request. The messages are sent if he is connected. Returns false if it
    /// failed; then nothing has changed.
    /// </summary>
    internal bool Speak(long account, Moment now, Action<Call> act)
    {
        var call = new Call(this, PeerOf(account), account, publisher, now);
        return Transact(call, () =>
        {
            act(call);
            call.PushNews();
        }, "a turn of its own");
    }

    bool Transact(Call call, Action act, string name)
    {
        Peer? other = null;
        try
        {
            Store.Db.Transact(() =>
            {
                act();
                foreach (var (server, id, body) in call.Messages)
                    if (!MessageFrame.Fits(PACKET_ENCRYPT_TYPE.pET_NONE, body.Length))
                        throw new InvalidOperationException($"{server} {id} would have {body.Length} bytes");
                if (call.Account == 0) return;
                Keep(call.Peer, call.Account, Of(call, Type), call.Now);
                other = Other?.PeerOf(call.Account);
                if (Other != null && Of(call, Other.Type) is { Count: > 0 } beyond) Other.Keep(other, call.Account, beyond, call.Now);
            });
        }
        catch (Exception e)
        {
            // Without an answer, the client would wait and then give up. If the connection is closed, it reconnects and asks again.
            Log.Error($"[{Type}] {name} of account {call.Account} can't be done: {e}");
            return false;
        }
        if (call.Peer is { } peer)
        {
            if (call.Account != peer.Account) Enter(peer, call.Account, call.Now);
            Send(peer, Of(call, Type));
        }
        if (other != null) Send(other, Of(call, Other!.Type));
        return true;
    }

    static List<(ushort Id, byte[] Body)> Of(Call call, SERVER_TYPE server) =>
        [.. call.Messages.Where(message => message.Server == server).Select(static message => (message.Id, message.Body))];

    internal Peer? PeerOf(long account)
    {
        foreach (var peer in Peers)
            if (peer.Account == account && peer.Ending == null) return peer;
        return null;
    }

    static void Answer(ServesAttribute about, Call call, ResultCode code)
    {
        if (about.PlainAnswer && code != ResultCode.Success) throw new InvalidOperationException($"it was refused ({code}), which its answer can't tell");
        if (about.PlainAnswer) call.PutFirst(about.Answer, call.Answer.Written.ToArray());
        else if (!about.IsNotice) call.PutFirst(about.Answer, code == ResultCode.Success ? [call.Code, .. call.Answer.Written] : [(byte)code]);
        call.PushNews();
    }

    ResultCode Try(ServesAttribute about, Request request, Call call)
    {
        var code = ResultCode.Failed;
        Store.Db.Run("SAVEPOINT request");
        try
        {
            request.CatchUp(call);
            Store.Db.Run("RELEASE request; SAVEPOINT request");
            call.Keep();
            code = request.Run(call);
        }
        catch (RefusedException e) { code = e.Code; }
        // If the disk is the problem, the request isn't refused. The connection is closed instead, and the client asks again.
        catch (Exception e) when (e is not SqliteException || DiskFaults.Of(e) == DiskFault.None)
        {
            Log.Error($"[{Type}] {about.Name} of account {call.Account} failed and changed nothing: {e}");
        }
        if (code != ResultCode.Success)
        {
            Store.Db.Run("ROLLBACK TO request");
            call.Refuse();
            request.OnRefused(call, code);
        }
        return code;
    }

    private protected static void Send(Peer peer, List<(ushort Id, byte[] Body)> messages)
    {
        foreach (var (id, body) in messages) peer.Send(PACKET_ENCRYPT_TYPE.pET_NONE, id, body);
        peer.Sent += messages.Count;
    }

    /// <summary>
    /// Stores the proof of a sign-in on the server that lets clients reconnect. Like <see cref="Keep"/>, it is called inside
    /// the transaction of the request.
    /// </summary>
    internal virtual void BeginSession(Peer peer, long account, int loginToken) { }

    /// <summary>Stores messages that must reach the player, even if the connection is lost or he has none.</summary>
    private protected virtual void Keep(Peer? peer, long account, List<(ushort Id, byte[] Body)> messages, Moment now) { }

    /// <summary>Called when somebody has signed in on a connection.</summary>
    private protected virtual void Enter(Peer peer, long account, Moment now) => peer.Account = account;

    /// <summary>
    /// Seconds for a client to close the connection itself. If the server closed it, the client would offer to reconnect.
    /// </summary>
    private protected const double TimeToLeave = 5;

    /// <summary>Called when the player has signed in on another connection. Messages from the old one are then ignored.</summary>
    internal void Dismiss(long account, Peer? except, Moment now, byte[]? farewell = null)
    {
        foreach (var other in Peers)
        {
            if (other.Account != account || other == except) continue;
            other.Account = 0;
            other.Leaves = now.Seconds + TimeToLeave;
            if (farewell != null) other.Send(PACKET_ENCRYPT_TYPE.pET_NONE, (ushort)PROTOCOL_TYPE.E_ACCOUNT_LOGOUT, farewell);
        }
    }
}
