using Ballclub.Net;

namespace Ballclub.Servers.Requests;

/// <summary>
/// One request of a player, as a small class: it reads its fields, then checks them and changes the account. The frame
/// around it opens the transaction, sends the answer, keeps that until it has surely arrived, and takes everything
/// back when the request is refused or fails.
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
    /// <summary>Takes the fields. One that ends too early or has bytes left over isn't from our client, and ends the connection.</summary>
    public virtual void Read(PacketRead body) { }

    /// <summary>What has happened meanwhile is entered first. It stays, and is told, whatever becomes of the request.</summary>
    public virtual void CatchUp(Call call) { }

    /// <summary>
    /// Checks, changes and writes what follows the result byte. Any other code than success takes back all changes and
    /// sends the code alone.
    /// </summary>
    public abstract ResultCode Run(Call call);

    /// <summary>
    /// Runs after everything was taken back. A notice whose sender waits for a message all the same tells him here that there
    /// is none to come.
    /// </summary>
    public virtual void OnRefused(Call call, ResultCode code) { }
}

/// <summary>Refuses the request from wherever the reason is found: no room for a reward, for one.</summary>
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

    /// <summary>The answer, most of them lists, begins without a result byte. Such a request can't be refused.</summary>
    public bool PlainAnswer { get; init; }

    /// <summary>It may come before anybody has signed in on the connection.</summary>
    public bool ForStrangers { get; init; }

    internal ushort Answer => (ushort)(Id + 1);

    /// <summary>Those whose name begins with N expect no answer.</summary>
    internal bool IsNotice => Name.StartsWith("N_");
}
