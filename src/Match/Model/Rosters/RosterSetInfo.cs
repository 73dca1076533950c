/*
 * Collects what the player picks until a change can be decided. SetRoster starts over with a
 * roster, then the source and destination cards are set, and isSwapPlayer tells which change they
 * call for. The indexes and positions come from the cards, not from the roster, so they are those
 * of the roster that was read last.
 */
namespace Ballclub;

/// <summary>The state of the lineup screen: the roster, the kind of change, and the two cards that are being changed.</summary>
public sealed partial class RosterSetInfo
{
    public enum LineupType { None, Pitcher, Batter }
    public enum ChangeType { None, Position, LineupIndex, Player }

    /// <summary>Where the card was selected.</summary>
    public enum SelectCardType { None, Lineup, Inven }

    public sealed partial class CardInfo
    {
        public PlayerBase? player { get; private set; }
        public SelectCardType selType { get; private set; }

        public void SetCard(PlayerBase? player, SelectCardType selType) => (this.player, this.selType) = (player, selType);
        public void Reset() => SetCard(null, SelectCardType.None);
    }

    public Roster? roster { get; private set; }
    public LineupType lineupType { get; private set; }
    public ChangeType changeType { get; private set; }
    public CardInfo srcInfo { get; } = new();
    public CardInfo destInfo { get; } = new();

    public int rosterNo => roster?.rosterNo ?? 0;

    /// <summary>
    /// With null, nothing is applied, but the selection is still reset. Applying the buffs reads
    /// the roster's cards, which also writes their places in this roster into them.
    /// </summary>
    public void SetRoster(Roster? roster)
    {
        this.roster = roster;
        ApplyTeamBuff();
        ApplyTeamUniform();
        ResetCardInfo();
    }

    public void ApplyTeamBuff() => roster?.ApplyTeamBuff();
    public void ApplyTeamUniform() => roster?.ApplyTeamUniformBadge();
    public void SetLineupType(LineupType type) => lineupType = type;
    public void SetChangeType(ChangeType type) => changeType = type;
    public void SetSrcInfo(PlayerBase? card, SelectCardType selType) => srcInfo.SetCard(card, selType);
    public void SetDestInfo(PlayerBase? card, SelectCardType selType) => destInfo.SetCard(card, selType);
    public void ResetSrcInfo() => srcInfo.Reset();
    public void ResetDestInfo() => destInfo.Reset();

    /// <summary>
    /// The lineup type stays, so the same half can go on being edited.
    /// </summary>
    public void ResetCardInfo()
    {
        changeType = ChangeType.None;
        ResetSrcInfo();
        ResetDestInfo();
    }

    public PlayerBase? srcPlayer => srcInfo.player;
    public PlayerBase? destPlayer => destInfo.player;
    public int srcPlayerTID => srcPlayer?.playerTID ?? 0;
    public int destPlayerTID => destPlayer?.playerTID ?? 0;
    /// <summary>The number of the player himself. Two cards of the same player can't be swapped.</summary>
    public int srcPlayerUID => srcPlayer?.playerNO ?? 0;
    /// <summary>
    /// Without a card this is 0, which is also the index of the first place, so check srcPlayer
    /// first.
    /// </summary>
    public int srcLineupIndex => srcPlayer?.lineupIndex ?? 0;
    public int destLineupIndex => destPlayer?.lineupIndex ?? 0;
    public PlayerPosition srcPosition => srcPlayer?.lineupPosition ?? PlayerPosition.None;

    /// <summary>True if the two exchange their whole places, and not only their positions.</summary>
    public bool isSwapPlayer => srcPlayer is { } src && destPlayer is { } dest
        && (src.isPitcher && dest.isPitcher || IsBench(src) || IsBench(dest));

    /// <summary>
    /// A pitcher never counts as bench, whatever his position. So a bench batter and a fielder swap
    /// places, as do two pitchers, but two fielders in the lineup only exchange positions.
    /// </summary>
    static bool IsBench(PlayerBase card) => !card.isPitcher && card.lineupPosition == PlayerPosition.BENCH;
}
