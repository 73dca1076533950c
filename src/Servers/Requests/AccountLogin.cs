using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Servers.Requests;

/// <summary>
/// Begins a player's visit. The publisher says who he is, by the token of his sign-in there.
/// Somebody new gets his account here, and his club when he has chosen one; everyone else gets all that he has.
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
        // Who signed in with the publisher before the operator closed the game comes straight here.
        switch (call.Publisher.Admits(player.Version))
        {
            case LoginResult.Maintenance: return Closed;
            case LoginResult.NeedUpdate: return NeedsUpdate;
        }
        // The next number, but none of a computer's manager.
        call.Db.Run("""
            INSERT OR IGNORE INTO account (id, member, created)
            VALUES ((SELECT iif(max(id) = ?3, ?4, NULL) FROM account), ?1, ?2)
            """, member, call.Now.Date.ToOADate(), Rivals.First - 1, Rivals.Last + 1);
        long account = call.Db.Value<long>("SELECT id FROM account WHERE member = ?1", member);
        if (call.Db.Value<long>("SELECT blocked FROM account WHERE id = ?1", account) != 0) return Blocked;

        int token = call.SignIn(account);
        call.Answer.Serialize((int)account);
        // There the client comes back to after a broken line.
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
