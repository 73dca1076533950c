using Ballclub.Platform.Assets;
using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>Texts for the player when something outside the game fails. The exception's own message goes into the log.</summary>
public static class Troubles
{
    const int NoAnswer = TextId.TheServersCantBeReachedPlease, DiskFull = TextId.TheDiskIsFullMakeSome, NoWriting = TextId.YourClubCantBeSavedCheck, NewerClub = TextId.YourClubWasPlayedWithANewer;

    /// <summary>
    /// Used when the servers can't be reached. If they run on this machine, the reason may be a disk problem that the
    /// player can solve.
    /// </summary>
    public static string Unreached => Of(Config.DiskFault);

    /// <summary>The text for a lost connection or a full disk; for other exceptions their own message.</summary>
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
