/*
 * Gives read access to roster state and to a pending swap, with fallback values instead of null
 * where a swap has no destination, and can exchange a card throughout a lineup. Roster numbers are
 * checked by looking the roster up.
 */
namespace Ballclub;

public sealed partial class RosterSetInfo
{
    /// <summary>
    /// 0 means that there is no destination player.
    /// </summary>
    public int destPlayerUID => destPlayer?.playerNO ?? 0;
    public PlayerPosition destposition => destPlayer?.lineupPosition ?? PlayerPosition.None;
    public bool GetIsSwapPlayer() => isSwapPlayer;

    public sealed partial class CardInfo
    {
        /// <summary>
        /// With no player the comparison is against null, which yields false.
        /// </summary>
        public bool isValid => player?.playerNO > 0;
    }
}

public sealed partial class Roster
{
    public void ApplyRosterName(string name) => rosterName = name;

    /// <summary>Replaces a card by a new one in all places of the roster.</summary>
    public void AdjustLineup(int oldUniqueID, PlayerBase? card)
    {
        // The loop doesn't stop at the first match, so a card held by several entries is replaced
        // in each. Entries without a card are skipped before their ID is compared.
        foreach (var info in lineupPlayers)
            if (info.playerBase != null && info.uniqueID == oldUniqueID) info.Apply(rosterNo, card);
    }

    public List<PlayerLineupInfo> GetLineupPlayerInfos() => Refreshed(lineupPlayers);
    public bool IsSetUniformBadge() => isSetUniformBadge;

    public sealed partial class PlayerLineupInfo
    {
        public PlayerLineupUnit? lineupUnit => playerBase?.lineupUnit;
    }

    public sealed partial class TeamBuffListInfo
    {
        public TeamBuffSlotInfo? GetTeamBuffByIndex(int index) => this[index];
    }
}

public sealed partial class LineupOptimizerList
{
    public int GetOpenSubBatterCount() => openSubBatterCount;
}

public sealed partial class RosterList
{
    public bool IsValidRoster(int rosterNo) => FindRoster(rosterNo) != null;
}
