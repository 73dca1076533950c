/*
 * Declares the calls through which a match directs the fielding side: the steps of a pitch, a hit,
 * a throw, a tag and a run to a base, and the queries about how far the play is. The bodies here
 * are empty, so a command changes no state and a query returns the default of its type: false, 0,
 * a zero vector or null. Properties have private setters, so other classes can read the state but
 * not replace it. As no method here writes to them, they keep the values they have after
 * construction.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DefenseManager
{
    /// <summary>
    /// Assigns nothing, so the managers below remain null after construction. Their default! only
    /// silences the compiler's null warning; a member call through one of them throws.
    /// </summary>
    public DefenseManager() { }
    public DTimeExpectManager TIME_EXPECT_MANAGER { get; private set; } = default!;
    public DActManager ACT_MANAGER { get; private set; } = default!;
    public DHitCatchManager HIT_CATCH_MANAGER { get; private set; } = default!;
    public DFieldFormationManager FIELD_FORMATION_MANAGER { get; private set; } = default!;
    public DThrowManager THROW_MANAGER { get; private set; } = default!;
    public DThrowCatchManager THROW_CATCH_MANAGER { get; private set; } = default!;
    public DTagManager TAG_MANAGER { get; private set; } = default!;
    public DRunToBaseManager RUN_TO_BASE_MANAGER { get; private set; } = default!;
    public DCatchIdleManager CATCH_IDLE_MANAGER { get; private set; } = default!;
    public DUserControllManager USER_CONTROL_MANAGER { get; private set; } = default!;
    public DLoseBallCatchManager LOSE_BALL_CATCH_MANAGER { get; private set; } = default!;
    public DErrorJudgeManager ERROR_JUDGE_MANAGER { get; private set; } = default!;
    /// <summary>
    /// Declared nullable, unlike the managers above, so the compiler makes callers consider that
    /// there may be no ball manager.
    /// </summary>
    public BallManager? BALL_MANAGER { get; private set; }
    public BallPhysics? Ball { get; private set; }
    /// <summary>
    /// Starts as an empty array and not as nine empty places: a loop over it runs zero times, and
    /// reading any index throws.
    /// </summary>
    public DPlayer?[] DefensePlayer { get; private set; } = [];
    public bool Play { get; private set; }
    public float CurTime { get; private set; }
    public bool isAfterRewind { get; private set; }
    /// <summary>
    /// For an enum, default! is the member whose value is 0, which need not be the one that means
    /// nobody.
    /// </summary>
    public E_PLAYER_POSITION BallHavePlayer { get; private set; } = default!;
    public E_PLAYER_POSITION CurrentBallAttachPlayer { get; private set; } = default!;
    /// <summary>
    /// Without an initializer this starts at 0, so 0 can't be told apart from a formation with that
    /// number.
    /// </summary>
    public int CurrentFormationID { get; private set; }
    public float InvokedThrowStartTIme { get; private set; }
    public bool FirstDefenseAfterCatchDone { get; private set; }
    public bool EndSituationOneMoreThrow { get; private set; }
    public bool CurTurn_BangBangPlay { get; private set; }
    public void SetupDefensePlayer() { }
    public void SetPlayer(int index, DPlayer? player) { }
    /// <summary>
    /// Gives null for every role, as does the overload by index, so the result has to be tested
    /// before use.
    /// </summary>
    public DPlayer? GetDPlayer(E_PLAYER_POSITION role) => default!;
    public DPlayer? GetDPlayer(int index) => default!;
    /// <summary>
    /// The default vector is the origin of the field's coordinates, a real place and not a sign
    /// that there is no ball.
    /// </summary>
    public Vector3 BallPos() => default!;
    public void AttachBall(E_PLAYER_POSITION role, BallAttachType type) { }
    /// <summary>
    /// Leaves Play as it is, so a true argument doesn't start the clock.
    /// </summary>
    public void SetPlay(bool play) { }
    public void SetBallHavePlayer(E_PLAYER_POSITION role) { }
    /// <summary>
    /// The answer is false whatever the arguments are, so a caller that waits for the play to be
    /// done keeps waiting. The same holds for IsEnableTurnEnd.
    /// </summary>
    public bool IsPlayDone(bool tagException, bool fromThrowCatch, MBaseType UserControl) => default!;
    public bool IsEnableTurnEnd() => default!;
    /// <summary>
    /// Returns 0 and not a negative number, so a caller that takes a negative time for a missing
    /// plan won't see one.
    /// </summary>
    public float GetCatchRemainTime() => default!;
    public float GetTagWaitTime() => default!;
    public HIT_CATCH_SPEED_TYPE GetHitCatchSpeedType() => default!;
    public Vector3 GetBallPos_For_Camera() => default!;
    /// <summary>
    /// This and IsPlayerControl both return false, so neither is the opposite of the other; code
    /// that tests only one must not infer the other.
    /// </summary>
    public bool IsAIControl() => default!;
    public bool IsPlayerControl() => default!;
    public bool IsReplayRecording() => default!;
    public bool IsReplayPlaying() => default!;
    public bool IsMyClientControl() => default!;
    /// <summary>
    /// Doesn't add to CurTime, which stays 0 however often this is called and whichever kind of
    /// step bFixed selects.
    /// </summary>
    public void DUpdate(bool bFixed) { }
    public void Reset() { }
    public void OnEnterThrowWait(bool setSign) { }
    public void OnEnterThrowStart(Vector3 pitchIndicatorPos) { }
    public void OnCatcherCatchSetup() { }
    public void OnCatcherCatch() { }
    public void CatcherCatchFramingStart() { }
    public void CatcherCatchFramingEnd() { }
    public void OnCatcherReturnBall(int returnBase) { }
    public void OnStrikeOut() { }
    public void OnHold_Event() { }
    public void OnHold_Throw(MBaseType Base) { }
    public void OnSteal() { }
    public void OnWildPitch() { }
    public void OnNotOut_WildPitch() { }
    public void OnNotOut_Blocked() { }
    public void SetFormationShift(int formationGroupTID, bool bHomerunFormation) { }
    public void OnHit() { }
    public void OnHitDefenseSetup() { }
    public void OnHitActionStart(bool InvokeCatchFunction) { }
    public void OnBeforeRewindCatch() { }
    public void OnHitCatch() { }
    public void OnHitCatchEnd() { }
    public void OnCatchMoveDone() { }
    public void OnHitCatchError() { }
    public void OnHitCatchError_Action() { }
    public void OnHitCatchDivingFail() { }
    public void OnHitCatchFenceHitFail() { }
    public void OnHitCatchFoulFenceHitFail() { }
    public void OnLoseBallCatch_Action() { }
    public void OnLoseBallCatch() { }
    public void Play_Throw_Juggle(DBaseDefenseTimeInfo selected) { }
    public void Juggle_Action() { }
    public void OnJuggle_Motion() { }
    public void OnJuggle_Ball() { }
    public void OnJuggle_Catch() { }
    public void OnHomeRun() { }
    public void SetupHitCommentary() { }
    public void HitCommentary() { }
    /// <summary>
    /// All arguments are optional, so a plain call names no base at all. Callers that need only a
    /// later one, such as tagBase, should pass it by name, since three of the parameters are of the
    /// same base type and are easily swapped.
    /// </summary>
    public void BaseDefense(MBaseType UserControl = MBaseType.None, MBaseType arriveBase = MBaseType.None, bool fromThrowCatch = false, MBaseType tagBase = MBaseType.None, bool connectTag = false) { }
    public void BaseDefenseBeforeCatchDelay() { }
    public void Play_Throw(DBaseDefenseTimeInfo SelectedBaseDefense) { }
    public void Throw_Action() { }
    public void OnThrowMotionStart() { }
    public void OnThrowBallStart() { }
    public void ThrowSound() { }
    public void OnAfterThrow() { }
    public void OnThrowCatch() { }
    public void OnThrowCatchMiss() { }
    public void OnRewind(DEFENSE_REWIND_TIMING timing) { }
    public void OnHitExpectDone() { }
    public void OnBaseButton(MBaseType Base) { }
    /// <summary>
    /// The type of the packet selects the overload, so a throw and a run to a base are reserved
    /// through the same name.
    /// </summary>
    public void ReserveDefensePacket(EventDefenderThrow packet) { }
    public void ReserveDefensePacket(EventDefenderRunToBase packet) { }
    public void PlayReserve() { }
    public void ClearReserve() { }
    /// <summary>
    /// Returns false, which tells the caller that no tag has come of the selected defense.
    /// </summary>
    public bool BaseTagDefense(DBaseDefenseTimeInfo SelectedBaseDefense, bool fromThrowCatch) => default!;
    public void OnReadyTag() { }
    public void OnTagAction() { }
    public void OnBaseTag() { }
    /// <summary>
    /// The flag has no default, so each caller must say whether the next defense is to be checked.
    /// </summary>
    public void CancelTag(bool checkNextDefense) { }
    public void RunToBase_Action() { }
    public void OnBaseReach() { }
    public void OnBaseReachNextDefense() { }
    public void Play_Rounding(DPlayer? roundingPlayer, float StartTime) { }
    public void OnRoundingBallAttach() { }
    public void OnRunnerArrive(MBaseType targetBase) { }
    public void OnRunnerRun(MBaseType targetBase) { }
}
