using Ballclub.Vell.Mechanism;
using static Ballclub.Match.ComingRunners;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// How one sees a play end. When nobody can be put out any more the picture leaves the ball for him who has hit it or moved up, and the play
/// waits until one has seen what has come of it.
/// </summary>
sealed class LastLook
{
    /// <summary>Seconds from the end of a play until the picture leaves the ball, and for which a play that is over waits at most.</summary>
    const float AfterPlay = 0.35f, Longest = 3;
    /// <summary>Seconds for which a runner is still seen on his new base before him who has hit.</summary>
    const float ArrivalSeen = 1.2f;

    /// <summary>The picture has left the ball for a runner.</summary>
    bool isRunnerSeen;
    /// <summary>How long after the end of the play there was something to see.</summary>
    float awaitedUntil;

    static GameManager match => Instance.gameMgr!;
    static GameInfo gameInfo => match.gameInfo;
    static GameCamera gameCamera => match.gameCamera;
    static BallType ballType => match.ballMgr.ballType;

    // --- A play, tick by tick

    public void Begin() => (isRunnerSeen, awaitedUntil) = (false, 0);

    /// <summary>The play goes on. A runner whom nobody can reach is seen already now.</summary>
    public void Follow()
    {
        awaitedUntil = 0;
        if (IsOutOfReach) LookAtRunner();
        else if (match.isWatched && AIFunc.IsHoldCatchMiss()) isRunnerSeen = isRunnerSeen || SeeRunOn();
        else if (ballType == BallType.LoseBall) LookAtBall();
    }

    /// <summary>Nobody has played for so many seconds. Says whether one has seen enough.</summary>
    public bool IsEnough(float time)
    {
        bool isPlaySeen = !IsBallAwaited && !IsCallFresh;
        if (isPlaySeen && match.isWatched && time > AfterPlay) LookAtRunner();
        if (!isPlaySeen || IsHitterRunningOn) awaitedUntil = time;
        return time >= MathF.Min(awaitedUntil + AfterPlay, Longest);
    }

    /// <summary>The play is over. A throw that is in the air is seen to arrive.</summary>
    public void End()
    {
        if (ballType != BallType.ThrowBall) LookAtRunner();
    }

    void LookAtRunner()
    {
        if (!isRunnerSeen && gameInfo.hitResult is HitResult.GroundBall or HitResult.GroundDouble or HitResult.FlyOut) isRunnerSeen = SeeRunner();
    }

    void LookAtBall()
    {
        if (isRunnerSeen) gameCamera.FollowHit();
        isRunnerSeen = false;
    }

    // --- What it waits for

    /// <summary>Nobody is left to be put out, but one wants to see the ball come in: a hit until an infielder has it, and with a run any throw.</summary>
    static bool IsBallAwaited => match.isWatched && gameInfo.hitResult == HitResult.GroundBall
        ? !Engine.DEFENSE_MANAGER.IsBallIn
        : ballType == BallType.ThrowBall && AIFunc.HasScored;

    /// <summary>Out or safe: one stays at the base for the umpire's call.</summary>
    static bool IsCallFresh
    {
        get
        {
            const float seen = 0.8f;
            return match.isWatched && Time.Now - Engine.JUDGE_MANAGER.CalledAt < seen;
        }
    }

    /// <summary>Who has hit a single runs on behind first base and turns: he is still seen to come back to it, unless somebody has scored, who has his scene then.</summary>
    static bool IsHitterRunningOn
    {
        get
        {
            const float turned = 1.6f;
            return match.isWatched && gameInfo.hitResult == HitResult.GroundBall && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is { isInfielder: false }
                && !AIFunc.HasScored && Engine.OFFENSE_MANAGER.GetRunner(0) is { runState: RunDirection.OnBase1B } hitter && -hitter.TimeLeft < turned;
        }
    }

    // --- When it needn't wait for the end

    /// <summary>
    /// One has seen the ball come in from the outfield, and whoever still runs, outside the picture, will be at second
    /// or third base before it can be there.
    /// </summary>
    static bool IsOutOfReach => match.isWatched && gameInfo.hitResult == HitResult.GroundBall && gameCamera.curCamTime >= FieldCamera.LeastShot
        && ballType != BallType.LoseBall && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is { isInfielder: false } && ComingThrow.IsTaken
        && Find(IsStillOpen) == null && Strider is { } runner && !gameCamera.IsInPicture(runner.GetFootStepPos());

    /// <summary>He may yet be put out, or has just come home.</summary>
    static bool IsStillOpen(RunnerAI runner)
    {
        const float home = 0.6f;
        return runner is { isOut: false, runState: >= RunDirection.RunTo1B and <= RunDirection.Return3B } && !IsSafe(runner)
            || runner is { isOut: false, runState: RunDirection.OnBaseH } && -runner.TimeLeft < home;
    }

    /// <summary>He will be at second or third base soon, goes no farther, and the ball has gone elsewhere.</summary>
    static bool IsSafe(RunnerAI runner)
    {
        const float soon = 1.9f;
        return runner.runState is RunDirection.RunTo2B or RunDirection.RunTo3B && runner.reserveBase == runner.targetBase
            && runner.targetBase != Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase && runner.TimeLeft < soon;
    }

    // --- Whom one sees

    /// <summary>
    /// Nobody can be put out any more after a hit, or after a fly with which somebody has moved up; nobody else was put out. The last look is at him
    /// who has hit, or on his new base at the foremost who has moved up with a fly, or from first to third with a single, and not at him who has the
    /// ball by now. Says whether somebody is seen.
    /// </summary>
    static bool SeeRunner()
    {
        if (gameInfo.outCount > 2) return false;
        bool isCaught = gameInfo.hitResult == HitResult.FlyOut;
        for (int i = isCaught ? 1 : 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: true }) return false;
        var last = isCaught ? MovedUp : Engine.OFFENSE_MANAGER.GetRunner(0);
        if (last is { targetBase: MBaseType.Base1 } && Engine.OFFENSE_MANAGER.GetRunner(1) is { currentBase: MBaseType.Base3 } further) last = further;
        if (!isCaught && Strider is { } runner && See(runner))
        {
            // Who has scored has a scene of his own, and only then he who has hit is seen.
            if (AIFunc.HasScored || runner == last) return true;
            gameCamera.Linger(MathF.Max(runner.TimeLeft, 0) + ArrivalSeen);
        }
        return !AIFunc.HasScored && last != null && See(last);
    }

    /// <summary>After a pick-off that got away the foremost who runs on is seen to arrive, and no longer him who has chased the ball. Says whether somebody is.</summary>
    static bool SeeRunOn()
    {
        const float seen = 1.5f;
        if (Find(static runner => runner is { isOut: false, startBase: not MBaseType.None, runState: RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH }) is not { } runner
            || runner.TimeLeft > seen) return false;
        if (runner.runState != RunDirection.RunToH) return See(runner);
        gameCamera.Show(CameraType.Contend_home, runner.actor);
        return true;
    }

    /// <summary>A close look at a runner who comes to his base or is on it. Says whether there is one.</summary>
    public static bool See(RunnerAI runner)
    {
        if (runner is not { model.body: not null, targetBase: >= MBaseType.Base1 and <= MBaseType.Base3 and var place }) return false;
        // Who runs on past first base along the line shows only his back for long.
        if (place == MBaseType.Base1 && runner.isBaseReach && !IsNear(place, runner)) return false;
        // Once he stands on third base he is seen from the plate: along the line the umpire stands before him.
        const float turned = 0.9f;
        bool isBack = runner.isBaseReach && -runner.TimeLeft > turned;
        gameCamera.Show(place switch
        {
            MBaseType.Base1 => CameraType.Hitter_base1,
            MBaseType.Base2 => IsClearFrom(CameraType.TurnEndCamera, place) ? CameraType.TurnEndCamera : CameraType.Runner_base2,
            _ => isBack ? CameraType.Runner_base3 : CameraType.Check_base3,
        }, runner.actor);
        return true;
    }

    /// <summary>Nobody stands before the lens.</summary>
    static bool IsClearFrom(CameraType shot, MBaseType place) => FieldCamera.IsClear(CameraDataTBL.PlaceOf(shot), Utility.GetBasePos(place));
}
