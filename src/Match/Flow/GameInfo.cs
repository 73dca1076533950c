using System.Numerics;
using Ballclub.Vell.Mechanism;
using BallCountRule = Ballclub.Campaign.BallCountRule;

namespace Ballclub.Match;

/// <summary>
/// The current state of a match: count, outs, score, the current pitch and hit. Values that the play engine also uses are
/// only stored there, so the two can't disagree. The setters for a pitch, a wild pitch and a hit pass on what the engine
/// needs.
/// </summary>
public sealed partial class GameInfo
{
    const int MostOuts = 3, MostStrikes = 3, MostBalls = 4;

    static InfoContainer engine => Engine.INFO_CONTAINER;

    PitchInfo _pitchInfo;
    HitInfo _hitInfo;
    WildPitchInfo _wildPitchInfo;

    // --- Set-up

    public BallCountRule gameRule { get; set; }
    public PlayStyle playStyle { get; set; }
    public int weatherTID { get; set; }
    public int timeTID { get; set; }
    public bool isWithDH { get; set; }
    /// <summary>Never set, because no mode has tie-breaks.</summary>
    public bool isTieBreaking { get; set; }
    public bool isAllStar { get; set; }
    /// <summary>True if this client decides the play. It does so in every match without a second client.</summary>
    public bool mainClient { get; private set; }

    /// <summary>Resets the state for a new match.</summary>
    public void Reset(SetInfo setInfo)
    {
        gameRule = setInfo.gameRule;
        playStyle = setInfo.playStyle;
        isWithDH = setInfo.isWithDH;
        weatherTID = setInfo.weatherTID;
        timeTID = setInfo.timeTID;
        gameScore.Reset(setInfo.startInning, setInfo.endInning, setInfo.extendedInning);
        SetOutCount(0);
        SetStrikeCount(0);
        SetBallCount(0);
        mainClient = false;
        ResetResult();
        isOtherPause = false;
        matchStatus = MatchStatus.Max;
        listPitching = [];
    }

    /// <summary>Clears everything about a play that is over, so that it can't affect the next one.</summary>
    public void ResetResult()
    {
        _pitchInfo.Reset();
        _wildPitchInfo.Reset();
        _hitInfo.Reset();
        isAttackThrowEnd = false;
        SetPitchInfo(_pitchInfo);
        holdBase = BaseType.Max;
        isPitchStart = false;
        SetHitByPitch(false);
        SetWildPitchInfo(_wildPitchInfo);
        isIBB = false;
        SetFoul(false);
        isSwing = false;
        SetHitInfo(_hitInfo);
        SetHitDistance(0);
        SetBuntReady(false);
        SetSwingMotion(batter_swing.none, strikezoneArea.none);
        SetHitResult(HitResult.None);
        SetTurnResult(TurnResult.Max);
        isIncStrikeCount = false;
        forcedOuts = 0;
    }

    public void SetMainClient(bool value) => mainClient = value;

    // --- Count and outs

    public int outCount => engine.outCount;
    public int ballCount => engine.ballCount;
    public int strikeCount => engine.strikeCount;
    public bool isIncStrikeCount { get; private set; }

    /// <summary>False in practice stages, which have no outs.</summary>
    public bool isCountingOuts => gameRule is not (BallCountRule.ClearAllCount or BallCountRule.ClearOutCount);

    public void SetOutCount(int value)
    {
        engine.outCount = isCountingOuts ? value : 0;
        if (gameRule != BallCountRule.ClearOutCount) return;
        SetStrikeCount(0);
        SetBallCount(0);
    }

    public void IncOutCount() => SetOutCount(Math.Min(outCount + 1, MostOuts));

    public void SetStrikeCount(int value) => ApplyStrikes(gameRule == BallCountRule.FullCount ? 2 : value);
    public void SetBallCount(int value) => ApplyBalls(gameRule == BallCountRule.FullCount ? 3 : value);

    public void IncStrikeCount()
    {
        if (gameRule == BallCountRule.ClearAllCount) isIncStrikeCount = false;
        else if (strikeCount < MostStrikes) isIncStrikeCount = true;
        ApplyStrikes(Math.Min(strikeCount + 1, MostStrikes));
    }

    public void IncBallCount() => ApplyBalls(Math.Min(ballCount + 1, MostBalls));

    void ApplyStrikes(int value) => engine.strikeCount = gameRule == BallCountRule.ClearAllCount ? 0 : value;
    void ApplyBalls(int value) => engine.ballCount = gameRule == BallCountRule.ClearAllCount ? 0 : value;

    public void ChangeInning()
    {
        SetOutCount(0);
        SetStrikeCount(0);
        SetBallCount(0);
        gameScore.ChangeInning();
    }

    public void ProcessTurnEnd()
    {
        if (!IsNextBatter()) return;
        SetStrikeCount(0);
        SetBallCount(0);
    }

    /// <summary>True if the pitch has ended the batter's turn at bat.</summary>
    public bool IsNextBatter() => hitResult >= HitResult.HitByPitch && hitResult != HitResult.Foul;

    public bool IsGameEnd() => gameScore.IsGameEnd(outCount);

    // --- Scoreboard

    public GameScoreboard gameScore => engine.gameScore;
    public int inning => gameScore.inning;
    public InningType inningType => gameScore.inningType;
    public int inningScore => gameScore.inningScore;
    public int awayScore => gameScore.awayScore;
    public int homeScore => gameScore.homeScore;

    /// <summary>Runs by which the side at bat is ahead.</summary>
    public int battingLead => inningType == InningType.Top ? awayScore - homeScore : homeScore - awayScore;

    public void AddScore(int runs, InningType half) => gameScore.AddScore(runs, half == InningType.Max ? inningType : half);
    public void SetInning(int value) => gameScore.SetInning(value);
    public void SetInningType(InningType value) => gameScore.SetInningType(value);

    // --- The pitch

    public PitchInfo pitchInfo => _pitchInfo;
    public int pitchTID => _pitchInfo.pitchTID;
    public Vector2 pitchPos => _pitchInfo.pitchPos;
    public Vector2 pitchIndicatorPos => _pitchInfo.indicatorPos;
    public Vector2 pitchIndicatorStartPos => _pitchInfo.indicatorStartPos;
    public PitchRelease pitchRelease => _pitchInfo.pitchRelease;
    public CarelessPitchType carelessPitch => _pitchInfo.carelessPitch;
    public float ballReachTime => _pitchInfo.ballReachTime;
    public float ballMovement => _pitchInfo.ballMovement;
    public bool isPitchStart { get; set; }
    public bool isIBB { get; private set; }
    /// <summary>
    /// True if the side at bat can't do anything more with this pitch. The match only waits for this if another client
    /// controls that side.
    /// </summary>
    public bool isAttackThrowEnd { get; set; }
    public bool batterFirstBall { get; set; }
    public List<PitchingData> listPitching { get; private set; } = [];
    public bool isHitByPitch => engine.isHitByPitch;

    public void SetPitchInfo(PitchInfo info)
    {
        _pitchInfo = info;
        engine.pitchBallReachTime = info.ballReachTime;
    }

    public void SetPitchIndicatorStartPos(float x, float y) => _pitchInfo.indicatorStartPos = new Vector2(x, y);
    public void SetHitByPitch(bool value) => engine.isHitByPitch = value;
    public void SetIBB(bool value) => isIBB = value;
    public void AddPitchingData(float x, float y) => listPitching.Add(new PitchingData { result = hitResult, pitchPos = new Vector2(x, y) });
    public void ClearPitchingData() => listPitching.Clear();

    // --- The wild pitch

    public bool isWildPitch => _wildPitchInfo.active;

    public void SetWildPitchInfo(WildPitchInfo info)
    {
        _wildPitchInfo = info;
        engine.SetWildPitchInfo(info.pos, info.lh, info.lr, info.power);
    }

    // --- Swing and hit

    public HitInfo hitInfo => _hitInfo;
    public Vector3 hitPos => _hitInfo.hitPos;
    public float LHValue => _hitInfo.LHValue;
    public float LRValue => _hitInfo.LRValue;
    public float hitForce => _hitInfo.hitForce;
    public float hitTiming => _hitInfo.hitTiming;
    public bool hitSlice => _hitInfo.hitSlice;
    public float sliceAngle => _hitInfo.sliceAngle;
    public float slicePoint => _hitInfo.slicePoint;
    public bool isSwing { get; private set; }
    public BuntType buntType { get; set; }
    public SwingTiming swingTiming { get; private set; }
    public TurnResult turnResult => engine.turnResult;
    public bool isFoul => engine.isFoul;
    public bool isHit => engine.isHit;
    public bool isBuntReady => engine.isBuntReady;
    public batter_swing swingType => engine.swingType;
    public strikezoneArea strikezoneType => engine.strikezoneType;
    public HitResult hitResult => engine.hitResult;
    public float impactDistance => engine.impactDistance;

    public void SetHitInfo(HitInfo info)
    {
        _hitInfo = info;
        engine.isHit = info.active;
        engine.SetHitInfo(info.hitPos, info.LHValue, info.LRValue, info.hitForce);
    }

    public void SetHitDistance(float distance) => engine.impactDistance = distance;
    public void SetFoul(bool value) => engine.isFoul = value;
    public void SetBuntReady(bool value) => engine.isBuntReady = value;
    public void SetHitResult(HitResult result) => engine.hitResult = result;
    public void SetSwing(bool value) => isSwing = value;
    public void SetBuntType(BuntType type) => buntType = type;
    public void SetSwingTiming(SwingTiming timing) => swingTiming = timing;

    public void SetSwingMotion(batter_swing swing, strikezoneArea area)
    {
        engine.swingType = swing;
        engine.strikezoneType = area;
    }

    public void SetTurnResult(TurnResult result) => engine.turnResult = result;

    /// <summary>Whether a swing of this kind has met the ball.</summary>
    public static bool IsHit(batter_swing swing, bool isFoul) => swing switch
    {
        batter_swing.hit_normal or batter_swing.hit_power or batter_swing.hit_homerun_1 or batter_swing.hit_homerun_2 => true,
        batter_swing.foul or batter_swing.bunt_swing or batter_swing.bunt_foul => true,
        batter_swing.miss or batter_swing.miss_out => isFoul,
        _ => false,
    };

    // --- Runners and pick-offs

    int forcedOuts;

    /// <summary>Notes whether a runner was forced when he was put out. Later plays on others may end the force.</summary>
    public void SetForcedOut(E_PLAYER_POSITION role, bool isForced)
    {
        if (isForced) forcedOuts |= 1 << (int)role;
    }

    public bool IsForcedOut(E_PLAYER_POSITION role) => (forcedOuts & 1 << (int)role) != 0;

    /// <summary>The base of a pick-off. Max if there is none.</summary>
    public BaseType holdBase { get; private set; } = BaseType.Max;
    /// <summary>How many pick-offs are left for this batter. They are only counted; nothing forbids more.</summary>
    public int remainHoldCount { get; set; }
    public bool isSteal => engine.IsStealState();
    /// <summary>
    /// True if the pitch wasn't hit and runners are played on all the same. The match then passes through some states within a
    /// single frame, and what is on the screen shouldn't blink.
    /// </summary>
    public bool isPlayedOn => outCount <= 2 && (isSteal || isWildPitch || hitResult == HitResult.NotOut);
    public bool steal1Bto2B => engine.GetIsSteal(StealType.Base1ToBase2);
    public bool steal2Bto3B => engine.GetIsSteal(StealType.Base2ToBase3);
    public bool steal3BtoHB => engine.GetIsSteal(StealType.Base3ToBaseH);
    public bool reserveSteal1Bto2B => engine.OnReserveSteal(StealType.Base1ToBase2);
    public bool reserveSteal2Bto3B => engine.OnReserveSteal(StealType.Base2ToBase3);
    public bool reserveSteal3BtoHB => engine.OnReserveSteal(StealType.Base3ToBaseH);
    public float stealDelayTime1Bto2B => engine.GetStealDelayTime(StealType.Base1ToBase2);
    public float stealDelayTime2Bto3B => engine.GetStealDelayTime(StealType.Base2ToBase3);
    public float stealDelayTime3BtoHB => engine.GetStealDelayTime(StealType.Base3ToBaseH);
    public bool isOverLead1B => engine.GetIsOverLead(E_PLAYER_POSITION.ePP_RUNNER_1B);
    public bool isOverLead2B => engine.GetIsOverLead(E_PLAYER_POSITION.ePP_RUNNER_2B);
    public bool isOverLead3B => engine.GetIsOverLead(E_PLAYER_POSITION.ePP_RUNNER_3B);

    public void SetHoldBase(BaseType baseType) => holdBase = baseType;
    public void ResetHoldCount() => remainHoldCount = (int)DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingPickOffLimit);
    public void DecHoldCount() => remainHoldCount = Math.Max(remainHoldCount - 1, 0);

    public void SetOverLeadBase(BaseType baseType, bool value)
    {
        if (baseType is >= BaseType.Base_1 and <= BaseType.Base_3) engine.SetRunnerOverLead(E_PLAYER_POSITION.ePP_BATTER + (int)baseType, value);
    }

    /// <param name="stealKind">0 for none, 1 for a straight steal, 2 for a delayed one</param>
    public void SetStealBase(BaseType targetBase, int stealKind, float delay)
    {
        if (targetBase is not (BaseType.Base_2 or BaseType.Base_3 or BaseType.Base_H)) return;
        var slot = (StealType)(targetBase - BaseType.Base_2);
        engine.SetStealType(slot, (RunnerLeadState)stealKind);
        engine.SetStealDelayTime(slot, delay);
    }

    // --- Clocks, pauses and errors of the play

    public float pitchAndStealTime { get; set; }
    public float changePlayerTime { get; set; }
    public bool pause { get; set; }
    public bool isMyPause { get; set; }
    public bool isOtherPause { get; set; }
    public MatchStatus matchStatus { get; set; } = MatchStatus.Max;

    // Random numbers that are drawn for each swing. Nothing reads them, because fielders have their own chances for errors.
    public float errorFumbleChance { get; set; }
    public float errorTunnelChance { get; set; }
    public float errorLRDegree { get; set; }
    public byte errorLHDegree { get; set; }
    public byte errorPower { get; set; }

    // --- Balancing the score by weakening players. No match does this

    public bool isCorrectionScore { get; set; }
}
