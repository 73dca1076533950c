/*
 * Holds what the engine knows of a fielder during a play: who he is, his speeds and odds, his
 * timings and flags, and where his feet, hand and glove are. Tuning numbers and most flags are
 * public fields that other code may set directly, while role, model, clock and positions have
 * private setters and change only inside the class. The stance depends on role and infielder flag,
 * the reaching arm on handedness, and planned acts are played from one shared list in the order of
 * that list.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

public partial class DPlayer
{
    /// <summary>
    /// Called anew whenever a stand turn fires, so he turns to where the target is at that moment.
    /// While it is null, PlayActs skips stand turns.
    /// </summary>
    public Func<Vector3>? ballOrCatcherPos;
    public DEFENSE_STATE_TYPE State;
    public bool IsHitCatchState, IsThrowCatchState;
    public int StateParameter;
    public float CatchDelayEndTime, ThrowCatchToThrowMotionEndTime, EndMotionTime, BallHaveTime;
    public float CurTime { get; private set; }
    public int goDugoutType { get; private set; }
    public float goDugoutTime { get; private set; }
    public float roundingStartTime { get; private set; }
    public ROUNDING_TYPE RoundingType { get; private set; }
    public int RoundingParameter { get; private set; }
    public bool OriginalFeetBaseCover, NoHustleFlag, ToughCatch, DynamicCatch, Fumbled, Juggled;
    public int ErrorCount;
    public bool MoundCheckException { get; private set; }
    /// <summary>
    /// SetMoundCheckException and InitMoundChecker both set this to 0, so a value that must last
    /// has to be assigned after them.
    /// </summary>
    public float MoundCheckYModify;
    /// <summary>
    /// The three tiers rise together: start speeds 1, 1.5 and 1.75, then speeds 5, 8 and 8.5. A
    /// change to one tier alone can upset that order.
    /// </summary>
    public float Safe_Zone_Start_Speed = 1, Safe_Zone_Speed = 5, Tough_Zone_Start_Speed = 1.5f, Tough_Zone_Speed = 8, Dynamic_Zone_Start_Speed = 1.75f, Dynamic_Zone_Speed = 8.5f;
    public float Full_Speed_Reach_Dist = 10, Tough_Zone_Chance = 1, Dynamic_Zone_Chance = 1, Linedrive_Chance = 1, Fence_Play_Delay;
    /// <summary>
    /// These have no defaults, so they are 0 until set, the rates included. Setting one base speed
    /// leaves the other unchanged.
    /// </summary>
    public float Base_Throw_Speed_KPH, Base_Throw_Speed, Throw_Speed_Deviation, Throw_Front_Speed_Rate, Throw_Back_Speed_Rate, Throw_ForeHand_Speed_Rate, Throw_BackHand_Speed_Rate;
    public float Throw_TwoStep_Motion_Probability, Throw_CancelDelay_Probability, Outfielder_Throw_OffTarget_Probability = 10, EasyCatch_Fumble_Probability = 100;
    public float Outfielder_Diving_Fail_Probability = 100, Throw_Juggle_Probability = 100, Throw_Wide_Probability = 13, Catcher_Block_Probability, Catcher_Steal_Throw_Delay;
    public Actor? GetActor() => default!;
    /// <summary>
    /// Without a model no head look is added, no figure can reach, and SetPosition moves his own
    /// object instead.
    /// </summary>
    public ActorObject? model { get; private set; }
    public Animator? animator { get; private set; }
    /// <summary>
    /// Off the mound, SetPosition keeps a height only for the pitcher; everyone else is put at 0.
    /// </summary>
    public E_PLAYER_POSITION DefenseRole { get; private set; } = default!;
    /// <summary>
    /// Reaching uses the right arm if this differs from bareHand: a left-hander's glove is on his
    /// right, his bare hand on his left.
    /// </summary>
    public bool isLeftHand { get; private set; }
    /// <summary>
    /// ReadyType tests this before the role, so a catcher or third baseman without it would get the
    /// outfielder's stance.
    /// </summary>
    public bool isInfielder { get; private set; }
    public bool isHomeTeam { get; private set; }
    public bool OnDelay { get; private set; }
    public bool IsBallHaveState { get; private set; }
    public void CheckStatRefresh() { }
    public void Frame() { }
    public Vector3 FootStepPos { get; private set; }
    public Vector3 FootStepPosY { get; private set; }
    public Vector3 ThrowHandPos { get; private set; }
    public Vector3 GlovePos { get; private set; }
    public Vector3 GetPlayerPosNoY() => default!;
    public Vector3 forwadVector() => default!;
    public void SetPosition(Vector3 position) { }
    public void SetPosition_Force(Vector3 position) { }
    public void SetPosition_CheckOutSide(Vector3 position) { }
    public void SetRotation(Quaternion rotation) { }
    public void RecordPosition(DEFENSE_REWIND_TIMING timing) { }
    public Vector3 GetRecordPosition(DEFENSE_REWIND_TIMING timing) => default!;
    public Quaternion GetRecordRotation(DEFENSE_REWIND_TIMING timing) => default!;
    public void RecordThrowNormalizedTime() { }
    public float Safe_Speed_By_Dist(float distance) => default!;
    public float Tough_Speed_By_Dist(float distance) => default!;
    public float Dynamic_Speed_By_Dist(float distance) => default!;
    public float Hustle_Speed_By_Dist(float distance) => default!;
    public float Safe_Speed_By_Time(float time) => default!;
    public float Tough_Speed_By_Time(float time) => default!;
    public float Catch_Reach_Time(Vector3 target, HIT_CATCH_SPEED_TYPE speedType) => default!;
    public float FencePlay_Reach_Time(float FenceHitTime, float FenceHitForce, Vector3 FenceImpactPos, Vector3 TargetPos) => default!;
    public float FencePlay_Reach_Time(float FenceHitTime, float FenceHitForce, Vector3 FenceImpactPos, Vector3 TargetPos, out Vector3 firstStopPos, out float firstStopTime, out float fencePlayDelay) { firstStopPos = default!; firstStopTime = default!; fencePlayDelay = default!; return default!; }
    public void SetToughDynamicCatchChance() { }
    public bool CheckLineDriveChance() => default!;
    public void RenewBestHustle(float time) { }
    public void RenewBestBackup(float time) { }
    public float GetBestHustleTime() => default!;
    public float GetBestBackupTime() => default!;
    public void Update(float fTime, BallPhysics? Ball) { }
    public void RenewPlayKey() { }
    public void AddErrorCount() { }
    public void SetupGoDugoutType(DEFENSE_GO_DUGOUT_TYPE type, float time) { }
    public void SetupRoundingStartTime(float time, ROUNDING_TYPE roundingType, int roundingParameter) { }
    public void SetRoundingType(ROUNDING_TYPE roundingType, int roundingParameter) { }
    /// <summary>
    /// Example for a catcher under his own foul fly: LRValue -45 means left, but an LHValue of 100
    /// is above 90 and swaps the sides, so he takes FoulRight. Outside both side ranges he takes
    /// FoulBack.
    /// </summary>
    public void SetReady(float LRValue, float LHValue, int forceID, bool bForce) { }
    public void ActiveMoundCheck() { }
    public void SetMoundCheckException(bool flag) { }
    public void InitMoundChecker() { }
    public void ActiveCheckOutSide(float deactiveTime) { }
    public void DeactiveCheckOutSide() { }
    public void SetTrigger(string name) { }
    public void ResetTrigger(string name) { }
    public void SetParameter(string name, int value) { }
    /// <summary>
    /// Follow reads HitCatchType and RunStopType back when their motion begins, so they must be set
    /// by then.
    /// </summary>
    public int GetParameter(string name) => default!;
    public void SetParameterBool(string name, bool value) { }
    public void CrossFadeInFixedTime(string state, float duration, int layer, float timeOffset) { }
    public void PlayAnimation(string state, int layer, float normalizedTime) { }
    /// <summary>
    /// PlayActs walks this by index, since an act may add another during the loop, and a foreach
    /// would throw.
    /// </summary>
    public List<DAct> ActList { get; private set; } = [];
    public void AddActAnimation(float StartTime, string Trigger, string param1 = "", int value1 = -1, string param2 = "", int value2 = -1) { }
    public void AddActMove(float StartTime, float EndTime, Vector3 startPos, Vector3 endPos, bool bAtStartTimePos = false) { }
    public void AddActMoveAccel(float StartTime, float EndTime, Vector3 startPos, Vector3 endPos, bool bAtStartTimePos = false) { }
    public void AddActRotation(float StartTime, float Durtation, Vector3 origPos, Vector3 targetPos, bool bThrow = false, bool bForceOrigPos = false, bool bReverseThrow = false) { }
    public void AddActParameter(float StartTime, string ParameterName, float ParameterValue, bool Lerp) { }
    public void AddHeadLook(float StartTime, float EndTime, float weight) { }
    public void StopHeadLookAt() { }
    /// <summary>
    /// PlayActs passes false when an animation fires, so that a stand turn doesn't work against the
    /// new motion.
    /// </summary>
    public void AddActStandAndTurn(bool bActive, float StartTime) { }
    public void RemoveStandAndTurn() { }
    public void ClearNotStartAct(D_ACT_TYPE type, float fTime) { }
    public void ClearNotStartAnimation(string name, float fTime) { }
    /// <summary>
    /// Follow uses this when Run begins, to drop a CatchEnd that is still planned.
    /// </summary>
    public void RemoveActAnimation(string Trigger) { }
    public void ClearRotation(bool bStarted) { }
    public void ClearMovemet() { }
    public void ReCalcCurTime(float CurTime) { }
    public void ReCalculateRotate() { }
}
