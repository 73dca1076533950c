using Ballclub.Platform.Assets;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>What players read when something outside the game fails. The framework's own words go into the log.</summary>
public static class Troubles
{
    const int NoAnswer = TextId.TheServersCantBeReachedPlease, DiskFull = TextId.TheDiskIsFullMakeSome, NoWriting = TextId.YourClubCantBeSavedCheck, NewerClub = TextId.YourClubWasPlayedWithANewer;

    /// <summary>The servers of this machine may have a reason that the player can do something about.</summary>
    public static string Unreached => Of(Config.DiskFault);

    /// <summary>A line that is down, or a full disk; of everything else the cause itself.</summary>
    public static string Of(Exception e) => Http.IsBroken(e) ? Unreached : FileFaults.Of(e) == DiskFault.Full ? Of(DiskFault.Full) : e.Message;

    public static string Of(DiskFault fault) => Manage.Utility.GetString(fault switch
    {
        DiskFault.Full => DiskFull,
        DiskFault.ReadOnly => NoWriting,
        DiskFault.Newer => NewerClub,
        _ => NoAnswer,
    });

    public static string Of(Refused why) => Manage.Utility.GetString(why switch
    {
        Refused.WayNotOffered => TextId.ThisWayToSignInIsntOffered,
        Refused.NotLinkable => TextId.ThisKindOfAccountCantBeLinked,
        Refused.AccountTaken => TextId.ThatAccountBelongsToAPlayer,
        Refused.LastWayIn => TextId.TheLastWayToSignInHasToStay,
        Refused.NotSold => TextId.TheStoreDoesntSellThis,
        Refused.PaymentDeclined => TextId.ThePaymentWasDeclined,
        Refused.NoSuchCoupon => TextId.ThereIsNoSuchCoupon,
        Refused.CouponUsed => TextId.ThisCouponWasUsedBefore,
        Refused.SignedOut => TextId.PleaseSignInAgain,
        _ => NoAnswer,
    });
}
