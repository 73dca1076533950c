using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Corrects the stored days of an account if the clock was far ahead for some time and is right again. Everything done on those
/// future days counts as done today. Otherwise missions, gifts and limits would be blocked until these days have come.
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
