using Ballclub.Publishing;

namespace Ballclub.service;

/// <summary>What players read when something outside the game fails. The framework's own words go into the log.</summary>
public static class Troubles
{
    const int NoAnswer = TextId.TheServersCantBeReachedPlease, DiskFull = TextId.TheDiskIsFullMakeSome, NoWriting = TextId.YourClubCantBeSavedCheck;

    public const int BrokenDownload = TextId.TheDownloadDidntArriveWholePlease;

    /// <summary>The servers of this machine may have a reason that the player can do something about.</summary>
    public static string Unreached => Of(Config.DiskFault);

    /// <summary>What the publisher has refused.</summary>
    public static string Of(StoreFault fault) => Manage.Utility.GetString(TextId.StoreSignInAgain + (fault - StoreFault.SignInAgain));

    public static string Of(DiskFault fault) => Manage.Utility.GetString(fault switch
    {
        DiskFault.Full => DiskFull,
        DiskFault.ReadOnly => NoWriting,
        _ => NoAnswer,
    });
}
