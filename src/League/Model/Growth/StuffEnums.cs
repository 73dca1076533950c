namespace Ballclub;

/// <summary>Kinds of equipment: five for pitchers, five for batters, each with a slot of its own.</summary>
public enum StuffKind
{
    PitcherGlove = 1, PitcherNecklace, PitcherGoggles, PitcherRosinbag, PitcherSpikes,
    Bat, BatterGlove, BatterGoggles, BatterGuard, BatterSpikes,
}

public enum StuffGrade { Normal = 1, Rare, Epic, Legend }

public enum StuffPosition { Pitcher = 1, Batter }
