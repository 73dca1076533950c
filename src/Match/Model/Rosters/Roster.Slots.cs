/*
 * Keeps the content of a roster's places and buff slots. Roster changes a place through Apply and
 * Clear, which also tell the old card that it leaves and the new one that it joins. RefreshLineup
 * then writes the place into the card; since rosters share cards, it has to run before a card is
 * asked for its place. Buff slots hold a number and an open flag, which are set separately.
 */
namespace Ballclub;

public sealed partial class Roster
{
    /// <summary>A place of the lineup, with its card.</summary>
    public sealed partial class PlayerLineupInfo(int index)
    {
        public int index { get; } = index;
        public PlayerPosition position { get; private set; } = PlayerPosition.None;
        public PlayerBase? playerBase { get; private set; }
        /// <summary>Number of the roster. 0 if the place has been cleared, or if no card was ever put there.</summary>
        public int rosterNo { get; private set; }
        public bool isOpen { get; private set; }

        public int uniqueID => playerBase?.uniqueID ?? 0;

        public void Apply(int rosterNo, PlayerPosition position, PlayerBase? card)
        {
            this.position = position;
            Apply(rosterNo, card);
        }

        public void Apply(int rosterNo, PlayerBase? card)
        {
            // The old card is released before the new one is marked. If both are the same card,
            // the other order would end with the removal, though the card is still here.
            playerBase?.OnRemoveRoster(rosterNo);
            this.rosterNo = rosterNo;
            playerBase = card;
            card?.OnActiveRoster(rosterNo);
        }

        /// <summary>Keeps the position, and whether the place is open.</summary>
        public void Clear(int rosterNo)
        {
            // Apply needs the real number to release the card, so the 0 can only be set
            // afterwards.
            Apply(rosterNo, null);
            this.rosterNo = 0;
        }

        public void SetSlotOpen(bool isOpen) => this.isOpen = isOpen;

        public void RefreshLineup()
        {
            playerBase?.SetLineupIndex(index);
            playerBase?.SetLineupPosition(position);
        }
    }

    public sealed class TeamBuffSlotInfo(int index)
    {
        public int index { get; } = index;
        /// <summary>0 means no buff. A number below 0 means that there can't be one.</summary>
        public int teamBuffTID { get; private set; }
        public bool isOpen { get; private set; }
        public bool isEquip => teamBuffTID > 0;

        public void SetTeamBuff(int buffTID) => teamBuffTID = buffTID;
        public void SetTeamBuffOpen(bool isOpen) => this.isOpen = isOpen;
    }

    public sealed partial class TeamBuffListInfo(int slots)
    {
        public List<TeamBuffSlotInfo> teamBuffs { get; } = [.. Enumerable.Range(0, slots).Select(static i => new TeamBuffSlotInfo(i))];

        public int count => teamBuffs.Count;
        public int openCount => teamBuffs.Count(static slot => slot.isOpen);
        public int equipCount => teamBuffs.Count(static slot => slot.isEquip);
        public bool isEquip => equipCount > 0;

        /// <summary>
        /// As uint, a negative index becomes huge, so one comparison covers both ends: with 3
        /// slots, -1 and 3 both give null.
        /// </summary>
        public TeamBuffSlotInfo? this[int index] => (uint)index < (uint)count ? teamBuffs[index] : null;
        /// <summary>
        /// A number of 0 or less is never found, because isEquip leaves such slots out.
        /// </summary>
        public TeamBuffSlotInfo? GetTeamBuffByTID(int buffTID) => teamBuffs.Find(slot => slot.isEquip && slot.teamBuffTID == buffTID);

        public TeamBuffSlotInfo? ApplyTeamBuff(int index, int buffTID)
        {
            this[index]?.SetTeamBuff(buffTID);
            return this[index];
        }

        public void SetTeamBuffOpen(int index, bool isOpen) => this[index]?.SetTeamBuffOpen(isOpen);
    }
}
