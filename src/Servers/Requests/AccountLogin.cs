using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Signs a player in. The publisher says who he is, by the token from his sign-in there. A new player gets an account here, and a
/// club as soon as he has chosen one. All others are sent everything that they own.
/// </summary>
[Serves(PROTOCOL_TYPE.R_ACCOUNT_LOGIN, ForStrangers = true)]
sealed class AccountLogin : Request
{
    const ResultCode NeedsUpdate = (ResultCode)1, Closed = (ResultCode)2, Blocked = (ResultCode)3;
    const byte NewAccount = 4;

    PlayerLogin player;

    public override void Read(PacketRead body) => player = PlayerLogin.Read(body);

    public override ResultCode Run(Call call)
    {
        if (call.Publisher.FindMember(player.Token) is not { } member) return ResultCode.NotValid;
        // A player who signed in with the publisher before the operator closed the game gets here directly, so this must be checked again.
        switch (call.Publisher.Admits(player.Version))
        {
            case LoginResult.Maintenance: return Closed;
            case LoginResult.NeedUpdate: return NeedsUpdate;
        }
        // Takes the next number, but skips those of the computer's managers.
        call.Db.Run("""
            INSERT OR IGNORE INTO account (id, member, created)
            VALUES ((SELECT iif(max(id) = ?3, ?4, NULL) FROM account), ?1, ?2)
            """, member, call.Now.Date.ToOADate(), Rivals.First - 1, Rivals.Last + 1);
        long account = call.Db.Value<long>("SELECT id FROM account WHERE member = ?1", member);
        if (call.Db.Value<long>("SELECT blocked FROM account WHERE id = ?1", account) != 0) return Blocked;

        int token = call.SignIn(account);
        call.Answer.Serialize((int)account);
        // The address to which the client reconnects after a lost connection.
        var (host, port) = call.AddressOf(SERVER_TYPE.GSERVER);
        call.Answer.Serialize(host);
        call.Answer.Serialize(port);
        call.Answer.Serialize(token);
        if (call.Db.Value<long>("SELECT club FROM account WHERE id = ?1", account) == 0) call.Code = NewAccount;
        else
        {
            Matches.LeaveJoined(call);
            foreach (var (_, product) in Shop.TakePaid(call)) Shop.Send(call, product);
            Visits.Count(call);
            AccountData.Push(call);
        }
        return ResultCode.Success;
    }
}
