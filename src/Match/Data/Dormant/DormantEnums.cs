/*
 * Numbers the phases of a match and the kinds of mission. Several phases have a value of their own
 * for being complete, such as Intro 6 and IntroComplete 7.
 */
namespace Ballclub.Match;

public enum MatchStatus
{
    Init = 0, Buff = 1, Ready = 2, Start = 3, Load = 4, LoadComplete = 5, Intro = 6, IntroComplete = 7, BatterAdmission = 8,
    BatterAdmissionComplete = 9, Prepare2Throw = 10, Prepare2ThrowComplete = 11, Throw = 12, ThrowEnd = 13, TurnEnd = 14,
    TurnEndComplete = 15, Swing = 16, InPlay = 17, InPlayEnd = 18, Score = 19, ScoreComplete = 20, Pause = 21,
    ChangePlayerComplete = 22, ChangeInning = 23, ChangeInningComplete = 24, Wait = 25, End = 26, Exit = 27, Max = 28,
}

/// <summary>
/// Home runs are split by the runs they bring in: 7 for one run up to 10 for four.
/// </summary>
public enum GameMissionType
{
    None = 0, Hit = 1, Hit_2 = 2, Hit_3 = 3, Steal = 4, DoublePlay = 5, Score = 6, SoloHomerun = 7, TwoRunHomerun = 8,
    ThreeRunHomerun = 9, Grandslam = 10, Bunt = 11, PerfectPitch = 12, StealBlock = 13, SacrificeFly = 14, CyclingHits = 15,
    StrikeOut = 16, Shutout = 17, CompleteGame = 18, Save = 19, QualityStart = 20, MatchWin = 21, BaseOnBalls = 22, NoScore = 23,
    GoodPitch = 24, PitcherChange = 25,
}
