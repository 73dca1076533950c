namespace Ballclub.Match;

/// <summary>The states of a match, in the order that tables and recordings number them.</summary>
public enum GameStateType
{
    None, StartWait, Wait, StadiumIntro, TeamIntro, DefenseLineupInfo, AttackLineupInfo, PitcherAdmission, BatterAdmission,
    PlayerCompare, Ready2Hit, ThrowRelease, ThrowWait, ThrowStart, Throw, Hit, ThrowEnd, ThrowWildPitch, Hold, Control,
    ControlEnd, TurnEnd, HomeRun, Score, ChangeInning, ChangeInningEnd, ChangePlayer, Pause, WinningDefense, GoodBye_Hit,
    GoodBye_HomeRun, GoodBye_BaseRunning, Draw, GameEnd, GameExit, NotOut, Max,
}
