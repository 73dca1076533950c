namespace Ballclub;

/// <summary>The places of a roster, and who can play where.</summary>
public static class LineupRules
{
    /// <summary>Nine batters, five players on the bench, twelve pitchers.</summary>
    public const int Slots = (int)PlayerLineupIndexType.Max, Starters = (int)PlayerLineupIndexType.SUB1, FirstPitcher = (int)PlayerLineupIndexType.SP1;
    public const int Rosters = 3, TeamBuffs = 4;

    /// <summary>The number of starting pitchers, who take turns.</summary>
    public const int Rotation = (int)PlayerLineupIndexType.LR - FirstPitcher;

    public static bool IsPitcherSlot(int slot) => slot is >= FirstPitcher and < Slots;

    /// <summary>Returns the usual position of a place. In a roster, the batters can have any position in the field.</summary>
    public static PlayerPosition PositionOf(PlayerLineupIndexType place) => place switch
    {
        PlayerLineupIndexType.DH => PlayerPosition.DH,
        >= PlayerLineupIndexType.C and <= PlayerLineupIndexType.RF => PlayerPosition.C + (int)place,
        >= PlayerLineupIndexType.SUB1 and <= PlayerLineupIndexType.SUB5 => PlayerPosition.BENCH,
        >= PlayerLineupIndexType.SP1 and <= PlayerLineupIndexType.SP5 => PlayerPosition.SP,
        >= PlayerLineupIndexType.LR and <= PlayerLineupIndexType.SU => PlayerPosition.RP,
        PlayerLineupIndexType.CP => PlayerPosition.CP,
        _ => PlayerPosition.None,
    };

    public static bool IsPitcher(PlayerPosition position) => position is PlayerPosition.P or PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP;

    /// <param name="aptitude">The player's value for this position in the table PlayerPositionData.</param>
    public static bool CanPlay(PlayerPosition position, bool isPitcher, int aptitude) => position switch
    {
        PlayerPosition.DH or PlayerPosition.BENCH => !isPitcher,
        >= PlayerPosition.P and <= PlayerPosition.CP => aptitude > 0,
        _ => false,
    };

    /// <summary>True if a player is weaker at this position: a pitcher in any role except his own, other players where they have no aptitude.</summary>
    /// <param name="main">The position on his card.</param>
    public static bool IsPenaltyPosition(PlayerPosition position, PlayerPosition main, int aptitude) =>
        IsPitcher(main) ? position != main : !CanPlay(position, false, aptitude);

    /// <summary>True for the stats that are lower at such a position: all except running speed and pitch speed.</summary>
    public static bool IsPenaltyStat(PlayerDetailStat stat) => stat is >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.P_Mental;
}
