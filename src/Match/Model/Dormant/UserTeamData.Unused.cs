/*
 * Carries another user's account, team group, lineup and mode results as plain data. The account
 * and the results start as empty objects, so they can be read before the setters run. The setters
 * replace whole objects, while the lineup list stays the same one and is filled in place.
 */
namespace Ballclub.User;

/// <summary>Another user's results in a game mode.</summary>
public sealed class BasicModeData
{
    public int ranking { get; private set; }
    public int rankPoint { get; private set; }
    public int winTotalCount { get; private set; }

    /// <summary>
    /// Sets the three values together.
    /// </summary>
    public void SetBasicModeData(int ranking, int rankPoint, int winTotalCount) =>
        (this.ranking, this.rankPoint, this.winTotalCount) = (ranking, rankPoint, winTotalCount);
}

/// <summary>Another user's team.</summary>
public sealed class UserTeamData
{
    public Account account { get; private set; } = new();
    public byte teamGroupTID { get; private set; }
    public PlayerBaseList lstLineup { get; } = new(50);
    public BasicModeData modeInfo { get; private set; } = new();

    public void SetAccountData(Account account) => this.account = account;
    public void SetTeamGroupTID(byte teamGroupTID) => this.teamGroupTID = teamGroupTID;
    public void SetBasicModeData(BasicModeData modeInfo) => this.modeInfo = modeInfo;
}
