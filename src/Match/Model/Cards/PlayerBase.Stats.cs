/*
 * Reads and fills the layers of stats that playerStatus holds, one StatUnit for each category. The
 * base layer comes from the tables, and the bonus layers start in PlayerAddStatInfoInit and are
 * changed later by setters, equipment and tendencies. Reading goes through a mask that chooses the
 * layers. Until the card is created from a row, playerStatus is null and stats read as 0.
 */
namespace Ballclub;

// The card's stats. Each is the sum of the layers that are chosen.
public sealed partial class PlayerBase
{
    public Status? playerStatus { get; private set; }
    /// <summary>
    /// These properties return the layer itself, so changing the result changes the card's stats.
    /// </summary>
    public StatUnit? baseStatus => playerStatus?[StatusCategory.Base];
    public StatUnit? tendencyStatus => playerStatus?[StatusCategory.Tendency];
    public StatUnit? stuffStatus => playerStatus?[StatusCategory.Stuff];
    public StatUnit? stuffSetStatus => playerStatus?[StatusCategory.StuffSet];
    public StatUnit? teamBuffStatus => playerStatus?[StatusCategory.TeamBuff];
    public StatUnit? uniformBadgeStatus => playerStatus?[StatusCategory.UniformBadgeSet];
    public StatUnit? skillStatus => playerStatus?[StatusCategory.Skill];

    uint AllLayers => playerStatus?.statusFlag ?? 0;
    public uint addStatFlag => playerStatus?.addStatFlag ?? 0;

    public int GetStat(PlayerStat stat) => GetStat(stat, AllLayers);
    public int GetStat(PlayerStat stat, uint mask) => playerStatus?.GetStat(stat, mask) ?? 0;
    public int GetStat(PlayerDetailStat stat) => GetStat(stat, AllLayers);
    public int GetStat(PlayerDetailStat stat, uint mask) => playerStatus?.GetStat(stat, mask) ?? 0;
    public int GetPitchStat(PitchType pitch, PitchStatType stat) => GetPitchStat(pitch, stat, AllLayers);
    public int GetPitchStat(PitchType pitch, PitchStatType stat, uint mask) => playerStatus?.GetStat(pitch, stat, mask) ?? 0;
    /// <summary>
    /// The number is first translated into a pitch type. For a pitch that the card doesn't have,
    /// that is PitchType.Max.
    /// </summary>
    public int GetPitchStat(int pitchTID, PitchStatType stat) => GetPitchStat(GetPitchType(pitchTID), stat);
    public int GetPitchStat(int pitchTID, PitchStatType stat, uint mask) => GetPitchStat(GetPitchType(pitchTID), stat, mask);

    /// <summary>
    /// Uses the layers in overallFlag, not those in AllLayers.
    /// </summary>
    public int overall => playerStatus is not { } status ? 0 : isPitcher ? status.GetPitcherOverall(status.overallFlag) : status.GetBatterOverall(status.overallFlag);

    /// <summary>Fills the lowest layer from the tables.</summary>
    public void InitBaseStatus()
    {
        if (baseStatus is not { } layer) return;
        // SetPlayerData runs this again when the rows change. Without the reset, old values would
        // stay if the new card has no row.
        layer.Reset();
        // The place in detailStats is the number of the stat.
        if (playerStat != null)
            for (int i = 0; i < playerStat.detailStats.Length; i++) layer.Set((PlayerDetailStat)i, playerStat.detailStats[i]);
        // Cloned so that a change to the layer can't reach the table's row. ballStat needs at
        // least as many entries as the layer.
        if (playerBallStat != null)
            for (int i = 0; i < layer.pitchStats.Length; i++) layer.pitchStats[i] = playerBallStat.ballStat[i].Clone();
    }

    /// <summary>
    /// Depends on the order of the enum. PlayerAddStatInfoInit uses the same two bounds, so change
    /// them together.
    /// </summary>
    static bool IsBonus(StatusCategory category) => category is >= StatusCategory.Tendency and <= StatusCategory.UniformBadgeSet;

    public void PlayerAddStatInfoInit()
    {
        for (var layer = StatusCategory.Tendency; layer <= StatusCategory.UniformBadgeSet; layer++) playerStatus?.Add(layer, bOver: true, isAddStat: true);
    }

    public void SetPlayerAddStat(StatusCategory category, PlayerDetailStat stat, int value)
    {
        // Other categories are ignored without a message. Set replaces and Add accumulates:
        // setting 3 and then adding 2 gives 5.
        if (IsBonus(category)) playerStatus?[category]?.Set(stat, value);
    }

    public void AddPlayerAddStat(StatusCategory category, PlayerDetailStat stat, int value)
    {
        if (IsBonus(category)) playerStatus?[category]?.Add(stat, value);
    }
}
