using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameInfo
{
    public Campaign.BallCountRule gameRule { get; set; } = default!;
    public PlayStyle playStyle { get; set; }
    public int passInning { get; set; }
    public int weatherTID { get; set; }
    public int timeTID { get; set; }
    public bool isWithDH { get; set; }
    public bool isTieBreaking { get; set; }
    public bool isAllStar { get; set; }
    public bool pause { get; set; }
    public GameScoreboard gameScore { get; private set; } = new();
    public int outCount { get; private set; }
    public int ballCount { get; private set; }
    public int strikeCount { get; private set; }
    public bool isIncStrikeCount { get; private set; }
    public bool mainClient { get; private set; }
    public bool isAttackThrowEnd { get; set; }
    public PitchInfo pitchInfo { get; private set; } = default!;
    public BaseType holdBase { get; private set; }
    public bool isPitchStart { get; set; }
    public bool isIBB { get; private set; }
    public bool isSwing { get; private set; }
    public BuntType buntType { get; set; }
    public HitInfo hitInfo { get; private set; } = default!;
    public TurnResult turnResult { get; private set; }
    public SwingTiming swingTiming { get; private set; }
    public bool isContactMiss { get; set; }
    public float playerStatusTime { get; set; }
    public float pitchAndStealTime { get; set; }
    public float changePlayerTime { get; set; }
    public float hrModeStartTime { get; set; }
    public int remainHoldCount { get; set; }
    public bool isMyPause { get; set; }
    public bool isOtherPause { get; set; }
    public float errorFumbleChance { get; set; }
    public float errorTunnelChance { get; set; }
    public float errorLRDegeree { get; set; }
    public byte errorLHDegeree { get; set; }
    public byte errorPower { get; set; }
    public MatchStatus matchStatus { get; set; }
    public List<PitchingData> listPitching { get; private set; } = [];
    public WildPitchInfo wildPitchInfo { get; private set; } = default!;
    public bool isCorrectionScore { get; set; }
    public bool batterFirstBall { get; set; }
    public int inning { get; private set; }
    public InningType inningType { get; private set; } = default!;
    public int endInning { get; private set; }
    public int inningLimit { get; private set; }
    public int inningScore { get; private set; }
    public int awayScore { get; private set; }
    public int homeScore { get; private set; }
    public bool isSteal { get; private set; }
    public bool steal1Bto2B { get; private set; }
    public bool steal2Bto3B { get; private set; }
    public bool steal3BtoHB { get; private set; }
    public bool delayedSteal1Bto2B { get; private set; }
    public bool delayedSteal2Bto3B { get; private set; }
    public bool delayedSteal3BtoHB { get; private set; }
    public bool reserveSteal1Bto2B { get; private set; }
    public bool reserveSteal2Bto3B { get; private set; }
    public bool reserveSteal3BtoHB { get; private set; }
    public float stealDelayTime1Bto2B { get; private set; }
    public float stealDelayTime2Bto3B { get; private set; }
    public float stealDelayTime3BtoHB { get; private set; }
    public bool isOverLead1B { get; private set; }
    public bool isOverLead2B { get; private set; }
    public bool isOverLead3B { get; private set; }
    public bool isFoul { get; private set; }
    public bool isHitByPitch { get; private set; }
    public bool isHit { get; private set; }
    public bool isBuntReady { get; private set; }
    public batter_swing swingType { get; private set; }
    public strikezoneArea strikezoneType { get; private set; }
    public HitResult hitResult { get; private set; } = default!;
    public float impactDistance { get; private set; }
    public int pitchTID { get; private set; }
    public Vector2 pitchPos { get; private set; }
    public Vector2 pitchIndicatorPos { get; private set; }
    public Vector2 pitchIndicatorStartPos { get; private set; }
    public PitchRelease pitchRelease { get; private set; } = default!;
    public CarelessPitchType carelessPitch { get; private set; }
    public float ballSpeedRatio { get; private set; }
    public float ballReachTime { get; private set; }
    public float ballMovement { get; private set; }
    public Vector3 hitPos { get; private set; }
    public float LHValue { get; private set; }
    public float LRValue { get; private set; }
    public float hitForce { get; private set; }
    public float hitTiming { get; private set; }
    public bool hitSlice { get; private set; }
    public float sliceAngle { get; private set; }
    public float slicePoint { get; private set; }
    public bool isWildPitch { get; private set; }
    public Vector3 wildPitchStartPos { get; private set; }
    public float wildPitchLHDegeree { get; private set; }
    public float wildPitchLRDegeree { get; private set; }
    public float wildPitchPower { get; private set; }
    public void Reset(SetInfo setInfo) { }
    public void ResetResult() { }
    public void ChangeInning() { }
    public void ProcessTurnEnd() { }
    public void SetMainClient(bool value) { }
    public void SetOutCount(int value) { }
    public void IncOutCount() { }
    public void DecOutCount() { }
    public void SetStrikeCount(int value) { }
    public void SetBallCount(int value) { }
    public void IncStrikeCount() { }
    public void DecStrikeCount() { }
    public void IncBallCount() { }
    public void DecBallCount() { }
    public void CheckCountRule() { }
    public bool IsGameEnd() => default!;
    public bool IsNextBatter() => default!;
    public void AddScore(int runs, InningType half) { }
    public void SetInning(int value) { }
    public void SetInningType(InningType value) { }
    public void SetPitchInfo(PitchInfo info) { }
    public void SetPitchIndicatorStartPos(float x, float y) { }
    public void SetHitByPitch(bool value) { }
    public void SetWildPitchInfo(WildPitchInfo info) { }
    public void SetHitInfo(HitInfo info) { }
    public void SetHitDistance(float distance) { }
    public void SetFoul(bool value) { }
    public void SetBuntReady(bool value) { }
    public void SetSwingMotion(batter_swing swing, strikezoneArea area) { }
    public void SetHitResult(HitResult result) { }
    public void SetTurnResult(TurnResult result) { }
    public void SetOverLeadBase(BaseType baseType, bool value) { }
    public void SetStealBase(BaseType targetBase, int stealKind, float delay) { }
    public void SetHoldBase(BaseType baseType) { }
    public void SetIBB(bool value) { }
    public void SetSwing(bool value) { }
    public void SetBuntType(BuntType type) { }
    public void SetSwingTiming(SwingTiming timing) { }
    public void AddPitchingData(float x, float y) { }
    public void ClearPitchingData() { }
    public void ResetHoldCount() { }
    public void DecHoldCount() { }
    public bool CheckAvailableHold() => default!;
    public bool IsCorrectionScore() => default!;
    public void CalcCorrectionScoreBallance() { }
    public static bool IsHit(batter_swing swing, bool isFoul) => default!;
}
