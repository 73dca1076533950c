using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>
/// The base of all requests. A derived class reads the fields of its message, checks them and changes the account. The
/// server opens the transaction, sends the answer, stores it until it has surely arrived, and undoes all changes if the
/// request is refused or fails.
/// <code>
/// /// &lt;summary&gt;Chooses the roster that plays.&lt;/summary&gt;
/// [Serves(PROTOCOL_TYPE.R_ROSTER_CHANGE)]
/// sealed class RosterChange : Request
/// {
///     byte roster;
///
///     public override void Read(PacketRead body) => roster = body.ReadByte();
///
///     public override ResultCode Run(Call call)
///     {
///         if (roster > 2) return ResultCode.NotValid;
///         call.Db.Run("UPDATE account SET roster = ?2 WHERE id = ?1", call.Account, roster);
///         call.Answer.Serialize(roster);
///         return ResultCode.Success;
///     }
/// }
/// </code>
/// </summary>
public abstract class Request
{
    /// <summary>Reads the fields. If a message is too short or too long, it isn't from our client, and the connection is closed.</summary>
    public virtual void Read(PacketRead body) { }

    /// <summary>
    /// Updates the account with everything that has happened since the last request. This is kept, and the client is told,
    /// even if the request is refused.
    /// </summary>
    public virtual void CatchUp(Call call) { }

    /// <summary>
    /// Checks the request, makes its changes, and writes the answer after the result byte. With any result other than success,
    /// all changes are undone, and only the result is sent.
    /// </summary>
    public abstract ResultCode Run(Call call);

    /// <summary>
    /// Called when the request was refused and its changes were undone. If the client waits for a message although this isn't a
    /// request with an answer, it must be sent here.
    /// </summary>
    public virtual void OnRefused(Call call, ResultCode code) { }
}

/// <summary>Refuses the request from any place in the code, for example because there is no room for a reward.</summary>
public sealed class RefusedException(ResultCode code) : Exception($"refused: {code}")
{
    public ResultCode Code => code;
}

/// <summary>Says which message a <see cref="Request"/> serves.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ServesAttribute : Attribute
{
    internal ServesAttribute(SERVER_TYPE server, ushort id, string name) => (Server, Id, Name) = (server, id, name);
    public ServesAttribute(PROTOCOL_TYPE request) => (Server, Id, Name) = (SERVER_TYPE.GSERVER, (ushort)request, $"{request}");
    public ServesAttribute(PROTOCOL_TYPE_AX request) => (Server, Id, Name) = (SERVER_TYPE.ASERVER, (ushort)request, $"{request}");

    public SERVER_TYPE Server { get; }
    public ushort Id { get; }
    public string Name { get; }

    /// <summary>True if the answer has no result byte. This is mostly for lists. Such a request can't be refused.</summary>
    public bool PlainAnswer { get; init; }

    /// <summary>True if the request is allowed before the player has signed in.</summary>
    public bool ForStrangers { get; init; }

    internal ushort Answer => (ushort)(Id + 1);

    /// <summary>Messages whose name begins with N have no answer.</summary>
    internal bool IsNotice => Name.StartsWith("N_");
}
