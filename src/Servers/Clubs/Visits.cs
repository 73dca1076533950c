using Ballclub.EventContents;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>A player who comes on a new day, for the first time in his life or after a long while.</summary>
static class Visits
{
    /// <summary>Days without him after which he is welcomed back.</summary>
    const int LongAway = 30;

    /// <summary>By so many days a clock may go back without a fault, as a traveller's does.</summary>
    const int Travelled = 1;

    /// <summary>Days for which somebody is new, or back again.</summary>
    const int NewDays = 28, BackDays = 14;

    /// <summary>
    /// The league's day for a player. One that he has begun lasts until the next, even where his clock shows the day before:
    /// nothing of it comes again, and a traveller reads how long it really takes until there is something new.
    /// </summary>
    public static int Today(Call call)
    {
        int today = Days.Number(call.Now), last = LastOf(call);
        return last == today + Travelled ? last : today;
    }

    static int LastOf(Call call) => (int)call.Db.Value<long>("SELECT seen FROM account WHERE id = ?1", call.Account);

    /// <summary>
    /// Reports a visit; only the first one of a day counts. A clock that was set back shows a day that is over, and nothing
    /// of it comes a second time.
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

    /// <summary>Some events are only for players of a kind.</summary>
    static void Favour(Call call, eUserType kind, int days) =>
        call.Db.Run("UPDATE account SET privilege = ?2, privilege_until = ?3 WHERE id = ?1", call.Account, (int)kind, call.Now.Date.AddDays(days).ToOADate());
}
