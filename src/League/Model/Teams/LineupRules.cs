namespace Ballclub;

/// <summary>The places of a roster, and who may play where.</summary>
public static class LineupRules
{
    /// <summary>Nine who bat, five on the bench, twelve who pitch.</summary>
    public const int Slots = (int)PlayerLineupIndexType.Max, Starters = (int)PlayerLineupIndexType.SUB1, FirstPitcher = (int)PlayerLineupIndexType.SP1;
    public const int Rosters = 3, TeamBuffs = 4;

    public static bool IsPitcherSlot(int slot) => slot is >= FirstPitcher and < Slots;

    /// <summary>What a place is for, unless the lineup says otherwise: who bats may play any position in the field.</summary>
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

    /// <param name="aptitude">How well he plays the position by his table.</param>
    public static bool CanPlay(PlayerPosition position, bool isPitcher, int aptitude) => position switch
    {
        PlayerPosition.DH or PlayerPosition.BENCH => !isPitcher,
        >= PlayerPosition.P and <= PlayerPosition.CP => aptitude > 0,
        _ => false,
    };

    /// <summary>He is weaker there: a pitcher in any part but his own, everybody else where he has no aptitude.</summary>
    /// <param name="main">where his card belongs</param>
    public static bool IsPenaltyPosition(PlayerPosition position, PlayerPosition main, int aptitude) =>
        IsPitcher(main) ? position != main : !CanPlay(position, false, aptitude);

    /// <summary>Such a place costs him of everything but speed, that of his legs and that of his ball.</summary>
    public static bool IsPenaltyStat(PlayerDetailStat stat) => stat is >= PlayerDetailStat.B_ContactHit and <= PlayerDetailStat.P_Mental;
}
