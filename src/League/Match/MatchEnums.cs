/*
 * Gives the modes and stages of a match explicit numbers, so reordering the members changes no
 * value.
 */
namespace Ballclub.Match;

/// <summary>Players' files contain these numbers, so they must not change.</summary>
public enum GameMode { None = 0, Campaign = 1, Season = 2, Pvp = 3, Max = 4, Editor = 5 }

public enum GameSubMode { None = 0, Single = 1, Net = 2 }

public enum PlayType { Play = 0, View = 1, Pitcher = 2, Batter = 3 }

public enum MatchNetStatus
{
    Init = 0, Wait = 1, Intro = 2, PitcherAdmission = 3, BatterAdmission = 4, ChangePlayer = 5, Prepare2Throw = 6, InPlay = 7,
    TurnEnd = 8, ChangeInning = 9, SingleSimul = 10, SinglePlay = 11, Pause = 12, End = 13, Exit = 14,
}

/// <summary>
/// Disconnect is 0, so a field of this type that was never set counts as disconnected.
/// </summary>
public enum MatchPlayerStatus { Disconnect = 0, Init = 1, Ready = 2, Loading = 3, Wait = 4, Play = 5, View = 6 }
