/*
 * Numbers the sounds of a match for effects and cheers; commentary has only its Max.
 * SoundData.playType holds such a number and SoundKey joins it with the group, so CallSafe in
 * group 2 has the key 20011. A changed number would look up another row or none.
 */
namespace Ballclub;

public enum EffectSoundType
{
    CallBall = 1, CallBall2 = 2, CallBall3 = 3, CallBaseOnBalls = 4, CallFair = 5, CallFoul = 6, CallHitByPitch = 7, CallHomeRun = 8,
    CallOut = 9, CallHomeOut = 10, CallSafe = 11, CallHomeSafe = 12, CallStrike = 13, CallStrike2 = 14, CallStrikeOut = 15,
    CallTime = 16, CatcherCatch = 17, DefenseCatch = 18, CatchMiss = 19, Hit1 = 20, Hit2 = 21, Hit3 = 22, Bunt = 23, FenceHit = 24,
    HitMiss1 = 25, Score = 26, CrowdCheerHit_Home = 27, CrowdCheerHomerun_Home = 28, CrowdIdle = 29, CrowdIdleFullcount = 30,
    CrowdJeer_Home = 31, DefenseThrow = 32, RunnerSliding = 33, DefenderSliding = 34, PitchBall = 35, HitByPitch = 36, HitBump = 37,
    BallAppear = 38, BurningCrowd = 39, CrowdCheerHit_Away = 40, CrowdCheerHomerun_Away = 41, CrowdJeer_Away = 42, CallIBB = 43,
    /// <summary>
    /// Max ends only the first run of numbers. UIEffectSound shares the effect group from 101 on,
    /// so a new number must avoid its values too.
    /// </summary>
    Max = 44, InGameStart = 1010, InGameInning = 1011, InGameWin = 1012, InGameLose = 1013, InGamePlayerChange = 1014,
}

public enum CheerSoundType { Hit_Home = 1, Homerun_Home = 2, StrikeOut_Home = 3, Hit_Away = 4, Homerun_Away = 5, StrikeOut_Away = 6, Max = 7 }

public enum CommentarySoundType { Max = 0 }
