using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// A clock that was far ahead for a while and is right again. What was done on those days counts as done today: left as it
/// is, missions, gifts and limits would stand still until they come.
/// </summary>
static class WrongClock
{
    public static void Forget(Call call)
    {
        double now = call.Now.Date.ToOADate();
        int today = Days.Number(call.Now);
        call.Db.Run("UPDATE account SET seen = ?2, vip_rewarded = min(vip_rewarded, ?3), created = min(created, ?4) WHERE id = ?1",
            call.Account, today, Days.Week(today), now);
        call.Db.Run("UPDATE attendance SET last = min(last, ?2) WHERE account = ?1", call.Account, today);
        call.Db.Run("UPDATE membership SET rewarded = min(rewarded, ?2) WHERE account = ?1", call.Account, today);
        Missions.ForgetLater(call);
        Shop.ForgetLater(call);
        RankedPlayer.ForgetLater(call);
    }
}
