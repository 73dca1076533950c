/*
 * Groups the actions of a match into one act each for pitching, batting, stealing, leads,
 * pick-offs, shifts and substitutions. The acts derive from Act, which gives them the same view of
 * the manager, state, teams and players. GameInterface turns the user's commands into calls on
 * these acts and then usually changes the game state, so an act must have its data before that
 * change. For a pitch the order is SelectPitch, then OnPitchInfo, then the new state. For a swing
 * or bunt it is the stroke, its motion, and OnPreDefense only if the ball was hit.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    public GameAct(GameManager gameMgr) { }
    public Pitching pitching { get; private set; } = default!;
    public Hold hold { get; private set; } = default!;
    public Steal steal { get; private set; } = default!;
    public OverLead overLead { get; private set; } = default!;
    public Batting batting { get; private set; } = default!;
    public Change change { get; private set; } = default!;
    public Shift shift { get; private set; } = default!;
    public void Reset() { }
    /// <summary>
    /// This and the next two are static, so they depend on the state handed in and can be called
    /// without a GameAct.
    /// </summary>
    public static HitResult CalcHitResult(GameInfo gameInfo, BallPhysics ball) => default!;
    public static HitResult CalcNonHitResult(GameInfo gameInfo, Vector2 zeroPos) => default!;
    public static bool IsNotOutSituation(GameInfo gameInfo) => default!;
    public abstract partial class Act
    {
        protected Act(GameManager gameMgr) { }
        public GameManager gameMgr { get; private set; } = default!;
        public GameInfo gameInfo { get; private set; } = new();
        public GameInterface gameInterface { get; private set; } = default!;
        /// <summary>
        /// Null is allowed here, so check before reading any forced result.
        /// </summary>
        public GameForceSystem? gameForce { get; private set; }
        public PlayerManager playerMgr { get; private set; } = default!;
        public Team attackTeam { get; private set; } = default!;
        public Team defenseTeam { get; private set; } = default!;
        /// <summary>
        /// Batter and pitcher may be null, unlike the teams. GameInterface, for example, uses pitch
        /// id 0 when the defense has no pitcher.
        /// </summary>
        public Player? batter { get; private set; }
        public Player? pitcher { get; private set; }
    }
    public sealed partial class Batting : Act
    {
        public Batting(GameManager gameMgr) : base(gameMgr) { }
        public Vector2 hitIndicatorPos { get; private set; }
        public Vector2 autoTrackingPos { get; private set; }
        public bool aiSwing { get; set; }
        public bool aiBunt { get; set; }
        public BuntType aiBuntType { get; private set; }
        public float aiHitPosZ { get; set; }
        /// <summary>
        /// The setters are private, but the zones are mutable objects with public fields. Whoever
        /// holds a reference can move a zone, and every other holder sees it.
        /// </summary>
        public PredictionZone predictionZone { get; private set; } = new();
        public PredictionZone predictionPowerZone { get; private set; } = new();
        public bool isPredictionHit { get; private set; }
        public void Reset() { }
        /// <summary>
        /// GameInterface calls this before the swing, and only in the Throw state, so that the
        /// swing finds the new position.
        /// </summary>
        public void SetHitIndicatorPos(Vector2 pos) { }
        public void ResetPrediction() { }
        public void CalcPredictionSize() { }
        public void SetPredictionPos(Vector2 pos) { }
        public void CheckPredictionHit(Vector2 pitchPos) { }
        public void CalcAutoTrackingPos(Vector2 pitchPos) { }
        public void OnSwing(BallManager ballMgr) { }
        /// <summary>
        /// Comes after the swing or bunt has been calculated. True selects a bunt; a swing, and a
        /// hit launched directly through OnHit, pass false.
        /// </summary>
        public void OnSwingMotion(bool isBunt) { }
        /// <summary>
        /// Called only if gameInfo.isHit is set, and before ballMgr.ResetPhysics, because the
        /// fielders' plan needs the calculated flight that the reset discards.
        /// </summary>
        public void OnPreDefense() { }
        /// <summary>
        /// GameInterface passes the ball's pitchTiming and ignores the result. It reads
        /// gameInfo.isHit afterwards to learn whether the bat met the ball.
        /// </summary>
        public bool OnBunt(float buntTiming, BallManager ballMgr) => default!;
        public HitInfo CalcHitInfoByBunt(Player batter, Vector3 point) => default!;
        public void SetupBattingAI(BallManager ballMgr) { }
        public void CheckBattingAI(BallManager ballMgr) { }
        public bool CalcAIMissSwing() => default!;
        public void CheckAIPredictionHit(Vector2 pitchPos) { }
        public enum HitZone { None = 0, CutZone_Top = 1, CutZone_Bottom = 2, CutZone_Left = 3, CutZone_Right = 4, Fixed = 5, Rand = 6, Hit = 7, Power = 8, Foul = 9 }
        /// <summary>
        /// Max is the number of real entries, 4, and not a choice itself.
        /// </summary>
        public enum AIBattingEye { S4S = 0, S4B = 1, B4S = 2, B4B = 3, Max = 4 }
    }
    public sealed partial class Pitching : Act
    {
        public Pitching(GameManager gameMgr) : base(gameMgr) { }
        public int pitchTID { get; set; }
        public Vector2 pitchPos { get; set; }
        public PitchRelease pitchRelease { get; set; } = default!;
        public PitchVelocity pitchVelocity { get; set; }
        public float ballSpeedRatio { get; set; }
        public void Reset() { }
        /// <summary>
        /// After a change of options, GameInterface calls this only in Ready2Hit, so a pitch under
        /// way isn't disturbed.
        /// </summary>
        public void CatcherLead() { }
        /// <summary>
        /// Must come before OnPitchInfo or OnPitchInfoAtIBB. An intentional walk passes speed ratio
        /// 1 and a point far beside the plate: x is -1.63 for a left-handed batter and 1.47
        /// otherwise.
        /// </summary>
        public void SelectPitch(int pitchTID, Vector2 pos, float speedRatio, PitchRelease release, PitchVelocity velocity) { }
        /// <summary>
        /// OnBatterReady calls this without selecting a pitch first, so for the computer's pitch
        /// the selection must already have been made.
        /// </summary>
        public void OnPitchInfo() { }
        /// <summary>
        /// Used for the intentional walk, after the balls are counted and the pitch is selected.
        /// The hit result becomes Balls only after this call.
        /// </summary>
        public void OnPitchInfoAtIBB() { }
        public void SetIndicatorStartPos(float x, float y) { }
        public void OnCheckHitByPitch(BallManager ballMgr) { }
        public void OnCheckWildPitch(BallManager ballMgr) { }
        public float CalcBallReachTime(int pitchTID, PitchRelease release, PitchVelocity velocity) => default!;
        /// <summary>
        /// Being static, it needs the pitcher and the AI flag as arguments, which the overload
        /// above doesn't ask for.
        /// </summary>
        public static float CalcBallReachTime(Player pitcher, int pitchTID, PitchRelease release, PitchVelocity velocity, bool isAI) => default!;
        public float CalcBallMovement(int pitchTID, PitchRelease release) => default!;
        public Vector2 CalcPitchIndicatorPos(int pitchTID, Vector2 pos) => default!;
    }
    public sealed partial class Steal : Act
    {
        public Steal(GameManager gameMgr) : base(gameMgr) { }
        /// <summary>
        /// The user's order for the runner on first. OnSteal writes it, also with false to cancel.
        /// It is stored apart from the engine's steal state, which GameInfo.steal1Bto2B reads.
        /// </summary>
        public bool isSteal1Bto2B { get; set; }
        public bool isSteal2Bto3B { get; set; }
        public bool isSteal3BtoHB { get; set; }
        public bool isDelayedSteal1Bto2B { get; set; }
        public bool isDelayedSteal2Bto3B { get; set; }
        public bool isDelayedSteal3BtoHB { get; set; }
        public bool isEnable1Bto2B { get; set; }
        public bool isEnable2Bto3B { get; set; }
        public bool isEnable3BtoHB { get; set; }
        /// <summary>
        /// Stored apart from the engine's delay, which GameInfo.stealDelayTime1Bto2B reads, so
        /// setting one doesn't change the other.
        /// </summary>
        public float delayTime1Bto2B { get; set; }
        public float delayTime2Bto3B { get; set; }
        public float delayTime3BtoHB { get; set; }
        public int runner1BStealType { get; private set; }
        public int runner2BStealType { get; private set; }
        public int runner3BStealType { get; private set; }
        public void OnLeadRunner() { }
        public void CheckStealBaseByAI() { }
        public void OnStealRunner() { }
        public void OnResetRunner() { }
        public void OnVerifyStealState() { }
        public void SetStealRunner(E_PLAYER_POSITION role, bool value) { }
        public void SetDelayedStealRunner(E_PLAYER_POSITION role, bool value) { }
        public void SetStealDelayTime(E_PLAYER_POSITION role, float seconds) { }
        public bool IsEnableStealAI(E_PLAYER_POSITION role) => default!;
        public bool IsForceDelayedSteal(E_PLAYER_POSITION role) => default!;
        public float CalcStealDelayTime(E_PLAYER_POSITION role) => default!;
        public void Reset() { }
    }
    public sealed partial class OverLead : Act
    {
        public OverLead(GameManager gameMgr) : base(gameMgr) { }
        /// <summary>
        /// Stored apart from the engine's lead flags, which GameInfo.isOverLead1B reads.
        /// </summary>
        public bool isOverLead1B { get; private set; }
        public bool isOverLead2B { get; private set; }
        public bool isOverLead3B { get; private set; }
        public void OnLeadRunner() { }
        public void OnResetRunner() { }
        public void SetOverLeadRunner(E_PLAYER_POSITION role, bool value) { }
        public void OnOverLeadRunner() { }
        public void Reset() { }
    }
    public sealed partial class Hold : Act
    {
        public Hold(GameManager gameMgr) : base(gameMgr) { }
        /// <summary>
        /// Starts as None, the zero value, whereas GameInfo.holdBase starts as Max. A test for "no
        /// base" must use the right one.
        /// </summary>
        public BaseType holdBase { get; private set; }
        public void Reset() { }
        /// <summary>
        /// For the user's pick-off, GameInterface has already checked that the base is 1 to 3 and
        /// has a runner. It then lowers the remaining count and enters ThrowWait.
        /// </summary>
        public void SelectHoldBase(BaseType baseType) { }
        public void CheckHoldBaseByAI() { }
        /// <summary>
        /// The runner may come back null, so check him before use. CalcExecuteAIRunnerHold accepts
        /// null.
        /// </summary>
        public BaseType FindRunnerHoldTarget(out Player? runner) { runner = default!; return default!; }
        public bool CalcExecuteAIRunnerHold(Player? runner) => default!;
        public void OnHoldBase() { }
        public bool OnActive() => default!;
    }
    public sealed partial class Shift : Act
    {
        public Shift(GameManager gameMgr) : base(gameMgr) { }
        /// <summary>
        /// The setter is public, so the formation can also change without SetShiftFormationTID.
        /// </summary>
        public int shiftFormTID { get; set; }
        public void SetShiftFormationTID(int tid) { }
        public void OnDefenseFormation() { }
        public int GetAutoShiftFormationTID() => default!;
        public void Reset() { }
    }
    public sealed partial class PredictionZone
    {
        /// <summary>
        /// A class rather than a struct, so the two zones in Batting are separate objects and
        /// assigning one shares it instead of copying it.
        /// </summary>
        public Vector2 centerPos;
        public float fHeight, fWidth, fMaxX, fMinX, fMaxY, fMinY;
        public void SetCoordinate() { }
        public bool CheckPosInZone(float x, float y) => default!;
    }
}
