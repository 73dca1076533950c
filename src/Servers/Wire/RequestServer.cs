using System.Net;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Store;

namespace Ballclub.Servers.Wire;

/// <summary>Carries out requests: each in one transaction, which also holds whatever has to outlive the moment of its answer.</summary>
public abstract class RequestServer(SERVER_TYPE type, IPEndPoint address, GameStore store, IPublisher publisher, RequestBook book) : MessageServer(type, address)
{
    /// <summary>A request of the client that no class serves yet; it is refused like any other.</summary>
    sealed class Unserved : Request
    {
        public override ResultCode Run(Call call) => ResultCode.NotServed;
    }

    internal GameStore Store { get; } = store;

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
            Carry(peer, new ServesAttribute((PROTOCOL_TYPE)id), new Unserved(), now);
        }
        else peer.Expel($"sent {name}, which is no request");
    }

    void Carry(Peer peer, ServesAttribute about, Request request, Moment now)
    {
        var call = new Call(this, peer, publisher, now);
        List<(ushort Id, byte[] Body)> messages;
        try
        {
            messages = Store.Db.Transact(() =>
            {
                var all = Answers(about, call, Try(about, request, call));
                if (call.Account != 0) Keep(peer, call.Account, all, now);
                return all;
            });
        }
        catch (Exception e)
        {
            // Without an answer the client would wait and then stop; a closed connection lets it ask again.
            Log.Error($"[{Type}] {about.Name} of account {peer.Account} can't be answered: {e.Message}");
            peer.Expel("can't be served");
            return;
        }
        if (call.Account != peer.Account) Enter(peer, call.Account, now);
        Send(peer, messages);
    }

    List<(ushort Id, byte[] Body)> Answers(ServesAttribute about, Call call, ResultCode code)
    {
        if (about.PlainAnswer && code != ResultCode.Success) throw new InvalidOperationException($"it was refused ({code}), which its answer can't tell");
        var all = new List<(ushort Id, byte[] Body)>();
        if (about.PlainAnswer) all.Add((about.Answer, call.Answer.Written.ToArray()));
        else if (!about.IsNotice) all.Add((about.Answer, code == ResultCode.Success ? [call.Code, .. call.Answer.Written] : [(byte)code]));
        call.PushNews();
        foreach (var (id, body) in call.Pushes) all.Add((id, body.Written.ToArray()));
        foreach (var (id, body) in all)
            if (!MessageFrame.Fits(PACKET_ENCRYPT_TYPE.pET_NONE, body.Length)) throw new InvalidOperationException($"{NameOf(id)} would have {body.Length} bytes");
        return all;
    }

    ResultCode Try(ServesAttribute about, Request request, Call call)
    {
        var code = ResultCode.Failed;
        Store.Db.Run("SAVEPOINT request");
        try { code = request.Run(call); }
        catch (RefusedException e) { code = e.Code; }
        catch (Exception e) { Log.Error($"[{Type}] {about.Name} of account {call.Account} failed and changed nothing: {e}"); }
        if (code != ResultCode.Success)
        {
            Store.Db.Run("ROLLBACK TO request");
            call.Refuse();
        }
        return code;
    }

    private protected static void Send(Peer peer, List<(ushort Id, byte[] Body)> messages)
    {
        foreach (var (id, body) in messages) peer.Send(PACKET_ENCRYPT_TYPE.pET_NONE, id, body);
        peer.Sent += messages.Count;
    }

    /// <summary>Stores the proof of a sign-in, where it lets a client come back. Runs inside the request's transaction, as does the next.</summary>
    internal virtual void BeginSession(Peer peer, long account, int loginToken) { }

    /// <summary>Stores messages that have to reach the player even if the line breaks now.</summary>
    private protected virtual void Keep(Peer peer, long account, List<(ushort Id, byte[] Body)> messages, Moment now) { }

    /// <summary>Somebody has signed in on a connection.</summary>
    private protected virtual void Enter(Peer peer, long account, Moment now) => peer.Account = account;
}
