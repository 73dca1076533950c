namespace Ballclub.Match;

/// <summary>The states of a match. Tables and recordings contain their numbers, so the order must stay the same.</summary>
public enum GameStateType
{
    None, StartWait, Wait, StadiumIntro, TeamIntro, DefenseLineupInfo, AttackLineupInfo, PitcherAdmission, BatterAdmission,
    PlayerCompare, Ready2Hit, ThrowRelease, ThrowWait, ThrowStart, Throw, Hit, ThrowEnd, ThrowWildPitch, Hold, Control,
    ControlEnd, TurnEnd, HomeRun, Score, ChangeInning, ChangeInningEnd, ChangePlayer, Pause, WinningDefense, GoodBye_Hit,
    GoodBye_HomeRun, GoodBye_BaseRunning, Draw, GameEnd, GameExit, NotOut, Max,
}
