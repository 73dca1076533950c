using Ballclub.EventContents;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>Counts the days on which players come, and treats new and returning players specially.</summary>
static class Visits
{
    /// <summary>A player who comes back after this many days counts as a returning one.</summary>
    const int LongAway = 30;

    /// <summary>A clock may go back by this many days without being wrong, for example when the player travels.</summary>
    const int Travelled = 1;

    /// <summary>For how many days somebody counts as a new or as a returning player.</summary>
    const int NewDays = 28, BackDays = 14;

    /// <summary>
    /// Returns the current day of the league for a player. A day that he has begun lasts until the next one, even if his clock
    /// shows the day before after a journey. So he can't get anything twice, and the remaining times that he sees are right.
    /// </summary>
    public static int Today(Call call)
    {
        int today = Days.Number(call.Now), last = LastOf(call);
        return last == today + Travelled ? last : today;
    }

    static int LastOf(Call call) => (int)call.Db.Value<long>("SELECT seen FROM account WHERE id = ?1", call.Account);

    /// <summary>
    /// Counts a visit. Only the first one on a day has an effect. If the clock was set back, the day has already been counted.
    /// </summary>
    public static void Count(Call call)
    {
        Developments.Upgrades.SetRight(call);
        Developments.Buffs.SetRight(call);
        int today = Days.Number(call.Now), last = LastOf(call);
        if (last > today + Travelled) WrongClock.Forget(call);
        if (last >= today) return;
        call.Db.Run("UPDATE account SET seen = ?2 WHERE id = ?1", call.Account, today);
        call.Db.Run("UPDATE account SET privilege = 0, privilege_until = NULL WHERE id = ?1 AND privilege_until <= ?2", call.Account, call.Now.Date.ToOADate());
        Events.Forget(call);
        Missions.Count(call, MissionType.Login);
        Achievements.Count(call, MissionType.TeamRatingUp, 0);
        if (last == 0)
        {
            Favour(call, eUserType.NewUser, NewDays);
            Offers.Make(call, ShopProductData.CRMType.NEW_USER, 0);
        }
        else if (today - last >= LongAway)
        {
            Favour(call, eUserType.ReturnUser, BackDays);
            Offers.Make(call, ShopProductData.CRMType.RETURN_USER, 0);
        }
        Offers.Make(call, ShopProductData.CRMType.LOGIN, Achievements.Done(call, MissionType.Login));
    }

    /// <summary>Makes the player a new or a returning one for some days. Some events are only for such players.</summary>
    static void Favour(Call call, eUserType kind, int days) =>
        call.Db.Run("UPDATE account SET privilege = ?2, privilege_until = ?3 WHERE id = ?1", call.Account, (int)kind, call.Now.Date.AddDays(days).ToOADate());
}
