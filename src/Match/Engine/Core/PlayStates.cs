namespace Ballclub;

/// <summary>Who decides for a side.</summary>
public enum MControlType { None, Player, AI, Server, Replay_Recording, Replay_Playing, Max }

/// <summary>How a plate appearance, or a moment of it, is announced.</summary>
public enum TurnResult
{
    Strike, StrikeOut, Out, Safe, Foul, Ball, BaseOnBalls, HitByPitch, GroundRuleDouble, IntentionalWalk, SoloHomerun, TwoRunHomerun,
    ThreeRunHomerun, Grandslam, NicePlay, Max
}

/// <summary>Kinds of batted balls, as the runners judge them: from a pop-up to a ball in the gap.</summary>
public enum HITBALL_CATCH_TYPE
{
    None, EasyInfieldFly, HardInfieldFly, InfieldLineDrive, EasyOutfieldFly_Short, EasyOutfieldFly_Long, HardOutfieldFly, BatterFlyOut = 6,
    EasyInfieldGround, HardInfieldGround, InfieldGroundHit, OutfieldHit_Short, OutfieldHit_Long, HomeRun, WildPitch
}

/// <summary>What a runner intends to do before the pitch.</summary>
public enum RunnerLeadState { None, Steal, DelayedSteal, OverLead = 10 }

/// <summary>Steals, by the base where they start.</summary>
public enum StealType { Base1ToBase2, Base2ToBase3, Base3ToBaseH, Max }

/// <summary>What the play engine reports to the match.</summary>
public enum AI_REPORT
{
    eAR_NONE, eAR_FLY_CATCH, eAR_DEFENDER_BASE_CATCH,
    /// <summary>A runner's arrival at his base counts, and perhaps scores a run. Reported without a base.</summary>
    eAR_ATTACKER_BASE_REACH,
    eAR_DEFENDER_BASE_REACH, eAR_DEFENDER_BASE_TAG, eAR_ERRORBALL_CATCH
}

/// <summary>The stations of a home-run trot.</summary>
public enum MCameraType { HomeRun_Base1, HomeRun_Base2, HomeRun_Base3, HomeRun_Score1 }

/// <summary>The steps of a tag.</summary>
public enum BASE_TAG_TYPE { None, Base_Tag_Cast, Base_Tag_Action, Base_Tag_Cancel }

/// <summary>What a fielder is busy with.</summary>
public enum DEFENSE_STATE_TYPE
{
    None, PitcherHold, CatcherCatch, HitCatch, LooseBallCatch, HustleTry, Throw, ThrowToRelay, BaseCover, ThrowCatch, RunToBase, Tag,
    HitBallWatchDelay, JustWatch, Backup, Pitcher1BCoverGiveup, HaveBall, Juggle, NotOutBlock
}

/// <summary>The direction of something as a fielder sees it. The forehand side is that of his glove.</summary>
public enum DEFENSE_DIRECTION { None, Front, Back, ForeHand, BackHand, Front_ForeHand, Front_BackHand, Back_ForeHand, Back_BackHand }
