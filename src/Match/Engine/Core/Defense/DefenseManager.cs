using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Directs the team in the field. It has the clock of a play and the actions planned on it, knows who has the ball, and decides
/// where the ball goes next. Its managers turn each step into movements of the fielders. The other files of this class follow a
/// play: Pitch, Hit, LooseBall, BaseDefense, Throw, Tag and Rounding, and Return for the time until the next pitch. Rewind begins
/// the fielding of a hit for good.
/// </summary>
public sealed partial class DefenseManager
{
    const int Fielders = 9;

    static InfoContainer Info => Engine.INFO_CONTAINER;
    static CallBackManager Match => Engine.CALLBACK_MANAGER;

    public DTimeExpectManager TIME_EXPECT_MANAGER { get; }
    public DActManager ACT_MANAGER { get; }
    public DHitCatchManager HIT_CATCH_MANAGER { get; }
    public DFieldFormationManager FIELD_FORMATION_MANAGER { get; }
    public DThrowManager THROW_MANAGER { get; }
    public DThrowCatchManager THROW_CATCH_MANAGER { get; }
    public DRunToBaseManager RUN_TO_BASE_MANAGER { get; }
    public DUserControlManager USER_CONTROL_MANAGER { get; }
    public DTagManager TAG_MANAGER { get; }
    public DCatchIdleManager CATCH_IDLE_MANAGER { get; }
    public DLooseBallCatchManager LOSE_BALL_CATCH_MANAGER { get; }
    public DErrorJudgeManager ERROR_JUDGE_MANAGER { get; }

    public BallManager BALL_MANAGER => Engine.BALL_MANAGER;
    public BallPhysics? Ball => BALL_MANAGER.ballPhysics;

    /// <summary>By role, from the pitcher on.</summary>
    public DPlayer?[] DefensePlayer { get; } = new DPlayer?[Fielders];

    /// <summary>Whether the clock runs.</summary>
    public bool Play { get; private set; }
    /// <summary>Seconds since the last start: the pitcher's motion, a pick-off, a steal, or the hit.</summary>
    public float CurTime { get; private set; }
    /// <summary>Whether the hit is being fielded for good, which <see cref="OnRewind"/> begins.</summary>
    public bool isAfterRewind { get; private set; }
    public E_PLAYER_POSITION BallHavePlayer { get; private set; }
    /// <summary>The player in whose hand or glove the ball is shown.</summary>
    public E_PLAYER_POSITION CurrentBallAttachPlayer { get; private set; }
    /// <summary>The defensive shift, -1 before the first.</summary>
    public int CurrentFormationID { get; private set; } = -1;
    /// <summary>When the planned throw leaves the hand.</summary>
    public float InvokedThrowStartTime { get; private set; }
    /// <summary>
    /// The first play after the catch is complete: a throw has arrived, a fielder has reached a base, or the
    /// catch itself has ended the play.
    /// </summary>
    public bool FirstDefenseAfterCatchDone { get; private set; }
    /// <summary>The play could be over, but the user may still throw once.</summary>
    public bool EndSituationOneMoreThrow { get; private set; }
    /// <summary>The user has thrown this one time.</summary>
    bool hasThrownOnceMore;
    public bool CurTurn_BangBangPlay { get; private set; }

    public DefenseManager()
    {
        TIME_EXPECT_MANAGER = new DTimeExpectManager(this);
        ACT_MANAGER = new DActManager(this);
        HIT_CATCH_MANAGER = new DHitCatchManager(this);
        FIELD_FORMATION_MANAGER = new DFieldFormationManager(this);
        THROW_MANAGER = new DThrowManager(this);
        THROW_CATCH_MANAGER = new DThrowCatchManager(this);
        RUN_TO_BASE_MANAGER = new DRunToBaseManager(this);
        USER_CONTROL_MANAGER = new DUserControlManager(this);
        TAG_MANAGER = new DTagManager(this);
        CATCH_IDLE_MANAGER = new DCatchIdleManager(this);
        LOSE_BALL_CATCH_MANAGER = new DLooseBallCatchManager(this);
        ERROR_JUDGE_MANAGER = new DErrorJudgeManager(this);
        DInvokeManager.SetManager(this);
    }

    // --- The nine fielders

    /// <summary>Uses the players who are on the field now.</summary>
    public void SetupDefensePlayer()
    {
        for (int i = 0; i < Fielders; i++) SetPlayer(i, Engine.GetDPlayer(i));
    }

    public void SetPlayer(int index, DPlayer? player)
    {
        if (index is < 0 or >= Fielders) return;
        DefensePlayer[index] = player;
        if (player != null) player.ballOrCatcherPos = BallPos;
    }

    public DPlayer? GetDPlayer(E_PLAYER_POSITION role) => GetDPlayer(role - E_PLAYER_POSITION.ePP_P);
    public DPlayer? GetDPlayer(int index) => index is >= 0 and < Fielders ? DefensePlayer[index] : null;

    /// <summary>All fielders, or those with the roles from <paramref name="first"/> to <paramref name="last"/>.</summary>
    public FieldersFrom Men(E_PLAYER_POSITION first = E_PLAYER_POSITION.ePP_P, E_PLAYER_POSITION last = E_PLAYER_POSITION.ePP_RF) =>
        new(DefensePlayer.AsSpan(first - E_PLAYER_POSITION.ePP_P, last - first + 1));

    public FieldersFrom Outfielders => Men(E_PLAYER_POSITION.ePP_LF, E_PLAYER_POSITION.ePP_RF);

    DPlayer? Pitcher => GetDPlayer(E_PLAYER_POSITION.ePP_P);
    DPlayer? Catcher => GetDPlayer(E_PLAYER_POSITION.ePP_C);
    /// <summary>Who has the ball.</summary>
    public DPlayer? Holder => GetDPlayer(BallHavePlayer);
    /// <summary>An infielder has the ball.</summary>
    public bool IsBallIn => Utility.IsInFielder(BallHavePlayer);

    // --- The ball

    /// <summary>The place that the fielders watch: that of the ball, or of the man who has it or is about to get it.</summary>
    public Vector3 BallPos()
    {
        if (Ball == null) return Vector3.Zero;
        if (FIELD_FORMATION_MANAGER.GetCurEvent() is FIELD_FORMATION_EVENT.Pitcher_Hold or FIELD_FORMATION_EVENT.Runner_Steal)
            return BallHavePlayer == E_PLAYER_POSITION.ePP_P ? Utility.MoundPos : Vector3.Zero;
        if (THROW_MANAGER is { SetupDone: true, PlayDone: true } && THROW_CATCH_MANAGER is { IsUnderWay: true, Player: { } receiver }) return receiver.FootStepPos;
        if (HIT_CATCH_MANAGER is { IsUnderWay: true, CatchPlayer: { } catcher }) return catcher.FootStepPos;
        // PERF: the position of a ball in a hand is only known after the pose of the whole body has been calculated. His feet will do.
        return Holder?.FootStepPos ?? BALL_MANAGER.GetBallPos() with { Y = 0 };
    }

    /// <summary>Who has the ball, or is about to get it from a throw.</summary>
    public DPlayer? PlayingBall => THROW_CATCH_MANAGER is { IsUnderWay: true, Player: { } receiver } ? receiver : Holder;

    /// <summary>Puts the ball into a hand or glove; without a role, that of whoever had it last.</summary>
    public void AttachBall(E_PLAYER_POSITION role, BallAttachType type)
    {
        if (role == E_PLAYER_POSITION.ePP_NONE) role = CurrentBallAttachPlayer;
        if (GetDPlayer(role) is not { } player) return;
        CurrentBallAttachPlayer = role;
        if (type == BallAttachType.None || player.model is not { } model) return;
        if ((type == BallAttachType.Hand ? model.throwHand : model.glove) is { } holder) BALL_MANAGER.CatchTheBall(holder, model.gameObject);
    }

    /// <summary>If nobody has the ball any more, no motion may take it from a glove into a hand.</summary>
    public void SetBallHavePlayer(E_PLAYER_POSITION role)
    {
        BallHavePlayer = role;
        if (role == E_PLAYER_POSITION.ePP_NONE) CurrentBallAttachPlayer = E_PLAYER_POSITION.ePP_NONE;
    }

    void SetBallHavePlayer(DPlayer player) => SetBallHavePlayer(player.DefenseRole);

    /// <summary>The point that the camera follows: where somebody will catch or pick up the ball, rather than the ball itself.</summary>
    public Vector3 GetBallPos_For_Camera()
    {
        var ball = BALL_MANAGER.GetBallPos();
        if (LOSE_BALL_CATCH_MANAGER is { SetupDone: true, CatchPlayer: not null } chase)
            return (chase.PlayDone && BALL_MANAGER.ballType == BallType.LooseBall ? ball : chase.CatchPos) with { Y = 0 };
        return HIT_CATCH_MANAGER is { SetupDone: true, MotionData: not null } plan ? plan.CatchPos with { Y = 0 } : ball;
    }

    // --- Who decides

    public bool IsAIControl() => Info.DefenseControlType == MControlType.AI;
    public bool IsPlayerControl() => Info.DefenseControlType == MControlType.Player;

    // --- How far the play is

    /// <summary>He still has to catch a throw, to carry the ball to a base or to tag somebody.</summary>
    public bool HasPlay(DPlayer player) => THROW_CATCH_MANAGER.IsDueFrom(player) || RUN_TO_BASE_MANAGER.IsDueFrom(player) || TAG_MANAGER.IsDueFrom(player);

    /// <summary>
    /// Nobody is busy with the ball any more, so a new play may begin. With <paramref name="tagException"/>, a tag that is under
    /// way doesn't count, unless the user asks for its base.
    /// </summary>
    public bool IsPlayDone(bool tagException, bool fromThrowCatch, MBaseType UserControl)
    {
        if (HIT_CATCH_MANAGER.IsUnderWay || HIT_CATCH_MANAGER is { SetupDone: true, PlayDone: true } && Info.isFoul && HIT_CATCH_MANAGER.IsCatchFail()) return false;
        if (THROW_MANAGER.IsUnderWay || THROW_CATCH_MANAGER.IsUnderWay || RUN_TO_BASE_MANAGER.IsUnderWay || LOSE_BALL_CATCH_MANAGER.IsBallLoose) return false;
        return !TAG_MANAGER.IsUnderWay || tagException && (UserControl == MBaseType.None || UserControl != TAG_MANAGER.Base);
    }

    /// <summary>
    /// A throw is under way that nobody will catch. Runners on base will use it to advance, so the play goes on
    /// even if everything else was over.
    /// </summary>
    bool IsThrowLost => (THROW_MANAGER is { IsUnderWay: true, Info: { IsThrowWide: true, Player.isInfielder: true } } || THROW_CATCH_MANAGER is { IsUnderWay: true, Info.IsCatchMiss: true })
        && AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) > 0;

    public bool IsEnableTurnEnd() =>
        !HIT_CATCH_MANAGER.IsUnderWay && !TAG_MANAGER.IsUnderWay && !LOSE_BALL_CATCH_MANAGER.IsBallLoose && !IsThrowLost &&
        (FirstDefenseAfterCatchDone || !THROW_MANAGER.IsUnderWay && !THROW_CATCH_MANAGER.IsUnderWay && !RUN_TO_BASE_MANAGER.IsUnderWay);

    /// <summary>Seconds until a fielder has the batted ball; 0 if he has it, -1 without a plan.</summary>
    public float GetCatchRemainTime()
    {
        if (HIT_CATCH_MANAGER.IsUnderWay) return HIT_CATCH_MANAGER.Time - CurTime;
        if (LOSE_BALL_CATCH_MANAGER is { IsUnderWay: true } chase) return chase.Time - CurTime;
        return HIT_CATCH_MANAGER.SetupDone ? 0 : -1;
    }

    public float GetTagWaitTime() => CurTime - TAG_MANAGER.Info.StartTime;

    // --- The clock

    public void SetPlay(bool play)
    {
        Play = play;
        if (play && CurTime < 0) CurTime = 0;
    }

    /// <summary>
    /// One step of a play: first the clock, then the planned actions that are due, then the timeline of each fielder, and last the
    /// fielders who have nothing to do with the ball.
    /// </summary>
    public void DUpdate(bool bFixed)
    {
        if (!Play) return;
        CurTime += bFixed ? Time.Step : Time.Delta;
        DInvokeManager.Update();
        if (InvokedThrowStartTime < CurTime && DInvokeManager.IsInvoking(nameof(OnThrowBallStart)))
        {
            // The clock has been set back since the throw was planned, so its action would come too late.
            DInvokeManager.RemoveInvoke(nameof(OnThrowBallStart));
            OnThrowBallStart();
        }
        var ball = Ball;
        foreach (var player in DefensePlayer) player?.Update(CurTime, ball);
        WatchIdleHolder();
        WatchTag();
        FIELD_FORMATION_MANAGER.Update(CurTime);
    }

    /// <summary>A fielder who has the ball and nothing to do with it decides again when runners start or stop.</summary>
    void WatchIdleHolder()
    {
        if (!CATCH_IDLE_MANAGER.SetupDone || !CATCH_IDLE_MANAGER.Update()) return;
        BaseDefense();
        if (!IsPlayDone(false, false, MBaseType.None)) CATCH_IDLE_MANAGER.Reset();
    }

    void WatchTag()
    {
        if (!TAG_MANAGER.IsUnderWay || TAG_MANAGER.Update(CurTime)) return;
        CancelTag(false);
        CATCH_IDLE_MANAGER.Setup(Holder, DDefine.Idle_Check_Time_After_Tag);
    }

    /// <summary>Prepares the next pitch. The clock, the ball's holder and the shift stay as they are.</summary>
    public void Reset()
    {
        isAfterRewind = false;
        foreach (var player in DefensePlayer)
        {
            if (player == null) continue;
            player.Reset(true);
            player.RenewPlayKey();
            player.ErrorCount = 0;
        }
        HIT_CATCH_MANAGER.Reset();
        ResetThrows();
        TAG_MANAGER.Reset();
        CATCH_IDLE_MANAGER.Reset();
        FIELD_FORMATION_MANAGER.Reset(true, true);
        LOSE_BALL_CATCH_MANAGER.Reset();
        DInvokeManager.Reset();
        ERROR_JUDGE_MANAGER.Reset();

        InvokedThrowStartTime = 0;
        Info.SetHitBallCatchType(HITBALL_CATCH_TYPE.None, HITBALL_CATCH_TYPE.None);
        (Info.StealOrHoldOrWildPitch, Info.NotOutSituation, Info.HoldBase) = (false, false, MBaseType.None);
        FirstDefenseAfterCatchDone = EndSituationOneMoreThrow = hasThrownOnceMore = CurTurn_BangBangPlay = false;
        ClearReserve();
    }

    void ResetThrows()
    {
        THROW_MANAGER.Reset();
        THROW_CATCH_MANAGER.Reset();
        RUN_TO_BASE_MANAGER.Reset();
        TIME_EXPECT_MANAGER.Reset();
        USER_CONTROL_MANAGER.ReservedBase = MBaseType.None;
    }
}
