using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Shows the throws after a batted ball, and for whom they are: from one place it turns and closes calmly on where ball and runner
/// meet. A throw from the outfield is followed on its way in; a cut to a runner and his base comes when the ball or he is about to be there.
/// </summary>
sealed class ThrowCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Degrees at most, which show all bases.</summary>
    const float Infield = 36;
    /// <summary>Metres from home plate beyond which a throw comes from the outfield.</summary>
    const float Far = 55;
    /// <summary>
    /// Seconds that a throw from there still flies when the picture cuts to the base where it comes down: ball and runner come into it together.
    /// </summary>
    const float LastOfThrow = 1.25f;
    /// <summary>How long a runner is seen for before he is at a base without a throw, how long at least, and the throw before that; an infielder's is short.</summary>
    const float LastOfRun = 1.6f, LeastOfRun = 0.9f, FirstOfThrow = 0.7f, FirstOfShort = 0.25f;
    /// <summary>Seconds for which one sees who has taken a throw from the outfield, and for which a runner must still run then to be worth a cut.</summary>
    public const float Taken = 0.2f;
    const float WorthCut = 0.25f;
    /// <summary>Metres from the lower to the upper edge round him who has made the last out, and whom he has put out.</summary>
    const float AroundOut = 9;
    /// <summary>So many metres from home, for each second that a runner needs to it, the ball still matters to him. It flies half as fast.</summary>
    const float Threat = 60;
    /// <summary>From the feet of men to the middle of their picture.</summary>
    static readonly Vector3 aboveGround = new(0, 2, 0);
    /// <summary>Behind the plate, above the net.</summary>
    public static readonly Vector3 behindPlate = new(0, 11, -27);
    /// <summary>Beyond third base: who runs there or to second base comes towards it.</summary>
    public static readonly Vector3 besideThird = new(-27, 7.5f, -6);
    /// <summary>Beyond first base: behind second base is left field.</summary>
    static readonly Vector3 besideFirst = besideThird with { X = -besideThird.X };
    /// <summary>Metres before a base from which on a throw from the outfield is in the picture of it.</summary>
    const float Seen = 17;

    /// <summary>
    /// The ball is thrown to a base where somebody may be put out, or the run is in and somebody else still runs: the picture stays there, whoever
    /// comes home, until the ball is thrown home for him.
    /// </summary>
    bool isAtBase;

    /// <summary>The ball has bounced out and somebody comes home: he is seen together with those behind him, and with second base.</summary>
    bool isWide;

    /// <summary>A cut has left the ball for the foremost runner, who was on his way.</summary>
    bool isAtRunner;

    /// <summary>Seconds for which the picture of a runner has been on; without end while the ball is followed from where it was batted.</summary>
    float sinceCut;
    public const float LeastShot = 1.2f;

    /// <summary>Seconds for which a throw from the outfield has been followed; null once it isn't any more.</summary>
    float? sinceThrow;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        (isAtBase, isWide, isAtRunner, sinceCut, sinceThrow) = (false, false, false, float.PositiveInfinity, null);
    }

    /// <param name="before">Has followed the batted ball.</param>
    /// <param name="isBehind">The ball was batted behind the plate: the picture would have to swing up from him who has it after a throw to a base.</param>
    public void Begin(FieldCamera before, bool isBehind)
    {
        SeeWhere();
        bool isFar = match.ballMgr.GetBallPos().Length() > Far || Held != null;
        if (isBehind || IsWinnerDue || (isFar ? IsTimeForRunner && AreRunsDue : IsRunnerDue)) CutToRunner();
        else
        {
            if (isFar) sinceThrow = 0;
            if (IsTimeForRunner) CutTo(Beside!.Value);
            else Continue(before);
        }
    }

    /// <summary>After a hit the run that ends the match is about to come in: wherever the ball is, it doesn't matter any more.</summary>
    public bool IsWinnerDue
    {
        get
        {
            bool isLastTie = match.gameInfo is { inningType: InningType.Bottom, battingLead: 0 } info && info.inning >= info.endInning;
            return isLastTie && match is { isWatched: true, gameInfo.hitResult: HitResult.GroundBall } && !IsInfieldPlay
                && NextScorer is { } winner && winner.stateExitTime - winner.curTime < LeastShot;
        }
    }

    /// <summary>
    /// A runner and the ball are about to meet at a base, or he is about to be there while nobody throws: any other throw is seen to arrive first.
    /// </summary>
    bool IsRunnerDue
    {
        get
        {
            if ((isAtBase ? Foremost : NextScorer ?? Foremost) is not { runState: RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH } runner) return false;
            var receive = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER;
            float flight = receive.Time - Engine.DEFENSE_MANAGER.CurTime;
            // After a fly the way of him who has left his base for it is seen, rather than that of a throw which nobody else needs fear.
            bool isTagUp = match.gameInfo.hitResult == HitResult.FlyOut;
            if (IsFree && receive is { SetupDone: true, PlayDone: false })
                return isTagUp && receive.Base == MBaseType.Relay || receive.Base == runner.targetBase && (isTagUp || flight < LastOfThrow);
            if (receive.PlayDone && flight > -Taken) return false;
            float left = runner.stateExitTime - runner.curTime;
            if (sinceThrow != null ? left is < WorthCut or > LastOfRun : left > (runner.runState == RunDirection.RunToH ? LeastOfRun : 0)) return false;
            // A run is seen to come in, unless somebody else may be put out meanwhile.
            var goal = Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase;
            bool isForNobody = goal is MBaseType.None or MBaseType.Relay or MBaseType.BaseH || AIFunc.GetBaseAheadRunner(goal, false) is not { isBaseReach: false };
            // The last who comes to his base is seen there from near by, unless somebody plays.
            return isForNobody && (runner.runState == RunDirection.RunToH || match.gameInfo.hitResult == HitResult.FlyOut || !(match.isWatched && (runner.startBase == MBaseType.None || !IsOnHisWay(0))));
        }
    }

    /// <summary>Nobody throws, for the ball has bounced out: it matters who comes home, and to second and third base.</summary>
    public void ShowRunners()
    {
        isWide = Scorer is { runState: not RunDirection.OnBaseH };
        isAtBase = !isWide;
        CutToRunner();
    }

    /// <summary>A play at the plate is seen from behind it, also if it may come to that at once.</summary>
    Vector3 Place
    {
        get
        {
            if (!isAtRunner || !isAtBase && Scorer != null || Foremost is not { } runner) return behindPlate;
            bool isThrownToThird = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: false, Base: MBaseType.Base3 };
            if (IsAtThird(runner, LeastShot) && !isThrownToThird) return behindPlate;
            return IsBeside ? view.CurrentCameraPos() : besideThird;
        }
    }

    void CutToRunner()
    {
        (isAtRunner, sinceCut, sinceThrow) = (Foremost is { runState: RunDirection.RunTo2B or RunDirection.RunTo3B }, 0, null);
        if (view.CurrentCameraPos() != Place) CutTo(Place);
    }

    void CutTo(Vector3 stand)
    {
        view.MoveCamera(stand);
        Cut(Scene());
    }

    void SeeWhere() => isAtBase = IsPickedUp ? isAtBase && NextScorer == null
        : !IsThrownHome && (isAtBase || IsInfieldPlay || (match.isWatched ? IsThrownForMover : IsRunIn && Mover != null));

    static bool IsRunIn => Scorer is { runState: RunDirection.OnBaseH };

    /// <summary>
    /// The ball is thrown to the base of him who still runs: however near he is, one wants to see them meet. Second base is in one picture with a run that
    /// comes in meanwhile, third base isn't.
    /// </summary>
    static bool IsThrownForMover => Foremost is { runState: RunDirection.RunTo2B or RunDirection.RunTo3B } runner
        && Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase == runner.targetBase && (runner.targetBase == MBaseType.Base3 || IsRunIn);

    public override void UpdateTrace()
    {
        bool wasAtBase = isAtBase;
        sinceCut += Time.Step;
        if (IsFree) sinceThrow += Time.Step;
        SeeWhere();
        if (IsFlyIn && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is { } catcher && StayWith(catcher)) return;
        if (sinceThrow != null && IsRunFirst || sinceThrow > FirstOfShort && Held != null || sinceThrow > FirstOfThrow && ScorerMeanwhile == null && IsRunnerDue)
        {
            CutToRunner();
            return;
        }
        if (sinceThrow != null && IsLeaving)
        {
            CutTo(behindPlate);
            return;
        }
        // From one runner to another it doesn't swing, and no shot is too short to be understood.
        if (isAtBase != wasAtBase && sinceCut < LeastShot) isAtBase = wasAtBase;
        if (sinceCut < float.PositiveInfinity ? isAtBase != wasAtBase || !isAtBase && Scorer != null && view.CurrentCameraPos() == besideThird
            : IsPickedUp && (NextScorer ?? Mover) != null) CutToRunner();
        var (aim, lens) = Scene();
        // What it shows now it leaves only as far as the lens is open for what comes.
        var (eye, now) = (view.CurrentCameraPos(), view.goCamera!.Ahead);
        Steer((Vector3.Lerp(eye + now * Vector3.Distance(eye, aim), aim, Math.Min(view.camera!.fieldOfView / lens, 1)), lens));
    }

    /// <summary>What the picture should have now: its middle and its lens.</summary>
    (Vector3 Aim, float Lens) Scene()
    {
        var (aim, lens) = Play(match.gameInfo.hitResult == HitResult.GroundDouble ? Utility.GetBasePos(MBaseType.Base2) : view.TargetPos);
        return (aim + aboveGround, Math.Min(lens, Infield));
    }

    /// <param name="ball">Where it is, or who has it.</param>
    (Vector3, float) Play(Vector3 ball)
    {
        if (IsPastPlate) return Hold(ball, Receiver ?? ball);
        if (sinceThrow != null) return ThrowIn(ball);
        if (isWide && !isAtBase) return Hold(default, default, Foremost?.GetFootStepPos() ?? default, ball);
        if (!isAtBase && (NextScorer ?? Scorer) is { } scorer) return IsPlayFor(scorer, ball) ? Before(default, scorer, ball) : Hold(default, default, scorer.GetFootStepPos());
        if (Goal is { } goal) return Around(Utility.GetBasePos(goal), AIFunc.GetBaseAheadRunner(goal, false), ball);
        if (IsOver) return LastOut(ball);
        if (isAtRunner && Foremost is { } runner) return Before(Utility.GetBasePos(runner.targetBase), runner, ball);
        if (Held is { } held) return Before(Receiver ?? ball, held, ball);
        return Hold(ball, Receiver ?? ball, Mover?.GetFootStepPos() ?? ball);
    }

    /// <summary>From the outfield.</summary>
    (Vector3, float) ThrowIn(Vector3 ball) => IsOver ? LastOut(ball)
        : ScorerMeanwhile is { } scorer ? Hold(default, default, scorer.GetFootStepPos(), Receiver ?? ball)
        : Incoming(ball);

    /// <summary>He who has made it.</summary>
    static (Vector3, float) LastOut(Vector3 man) => (man, LensFor(AroundOut, man));

    // --- How the play stands

    /// <summary>A fly has been caught, an infielder has the ball, and nobody has moved up.</summary>
    bool IsFlyIn => match is { isWatched: true, gameInfo.hitResult: HitResult.FlyOut } && sinceThrow > FirstOfThrow && !IsFree && Foremost == null && Scorer == null;

    /// <summary>Nobody has the ball: it is what the picture follows, and else he who has it.</summary>
    bool IsFree => view.TargetObj == match.ballMgr.ballObject;

    /// <summary>
    /// An infielder has had a batted ball, and it goes to first, second or third base: between two outs there is no time to look home,
    /// and with the third one nobody has scored.
    /// </summary>
    static bool IsInfieldPlay => Engine.DEFENSE_MANAGER is
        { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: true, THROW_MANAGER: { SetupDone: true, Info.TargetBase: >= MBaseType.Base1 and <= MBaseType.Base3 } };

    /// <summary>
    /// Who is on his way home or rounds third base, has just come in or been put out there, the last of them: the plate belongs into the
    /// picture, wherever the ball is thrown.
    /// </summary>
    static RunnerAI? Scorer
    {
        get
        {
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && IsForHome(runner)) return runner;
            return null;

            static bool IsForHome(RunnerAI runner) => runner switch
            {
                { isOut: true } => runner.targetBase == MBaseType.BaseH,
                { isScore: true } or { runState: RunDirection.RunToH or RunDirection.OnBaseH } => true,
                _ => runner.reserveBase == MBaseType.BaseH && IsAtThird(runner, 0.4f),
            };
        }
    }

    /// <summary>The first of those who are on their way home.</summary>
    static RunnerAI? NextScorer
    {
        get
        {
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, isScore: false, runState: RunDirection.RunToH } runner) return runner;
            return null;
        }
    }

    /// <summary>
    /// Who comes home as the last one while a throw from the outfield is taken elsewhere: there is no time for a picture of each, and one has both.
    /// Once he is in, a ball that still flies for a while gets its own.
    /// </summary>
    RunnerAI? ScorerMeanwhile
    {
        get
        {
            // Seconds at most by which the ball is taken earlier, and from when on the picture opens.
            const float earlier = 0.45f, before = 1.4f;
            if (LastRun is not var (scorer, left, flight)) return null;
            return left < before && flight - left is > -earlier and < Later && (left > -Taken || flight < LeastOfRun) ? scorer : null;
        }
    }

    /// <summary>Seconds after a run from which on a throw elsewhere isn't taken together with it any more.</summary>
    const float Later = 1.2f;

    /// <summary>The last run comes in so long before such a throw is taken that one can leave the ball for it.</summary>
    bool IsRunFirst => LastRun is var (_, left, flight) && left is > WorthCut and < LeastOfRun && flight - left >= Later;

    /// <summary>Who comes home as the last one, the seconds until then, and until a throw to another place is taken, unless that is the play.</summary>
    (RunnerAI Scorer, float Left, float Flight)? LastRun
    {
        get
        {
            var defense = Engine.DEFENSE_MANAGER;
            return !isAtBase && defense.THROW_CATCH_MANAGER is { SetupDone: true, Base: not MBaseType.BaseH, Time: var taken } && LastScorer is { runState: RunDirection.RunToH or RunDirection.OnBaseH } last
                ? (last, last.stateExitTime - last.curTime, taken - defense.CurTime) : null;
        }
    }

    /// <summary>The last of those who will come home, or have done so.</summary>
    static RunnerAI? LastScorer
    {
        get
        {
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, reserveBase: MBaseType.BaseH } runner) return runner;
            return null;
        }
    }

    /// <summary>He will be there within so many seconds.</summary>
    static bool IsAtThird(RunnerAI runner, float seconds) => runner.runState == RunDirection.RunTo3B && runner.stateExitTime - runner.curTime < seconds;

    /// <summary>The base to which an infielder throws, or has thrown, while somebody is to be put out there.</summary>
    MBaseType? Goal => Engine.DEFENSE_MANAGER switch
    {
        { THROW_MANAGER.Player.isInfielder: true, THROW_CATCH_MANAGER: { SetupDone: true, PlayDone: false, Base: >= MBaseType.Base1 and <= MBaseType.Base3 and var goal } }
            when IsFree && (Mover == null || AIFunc.GetBaseAheadRunner(goal, false) != null) => goal,
        { THROW_MANAGER: { IsRounding: false, Info.TargetBase: var goal } } when !IsFree && IsInfieldPlay && !IsPickedUp => goal,
        _ => null,
    };

    /// <summary>A throw has got away, and somebody has brought it back: the play isn't where it went, but where a runner has used that.</summary>
    bool IsPickedUp => !IsFree && Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { PlayDone: true, Info.IsCatchMiss: true };

    /// <summary>With nobody left to play for it stays with him who has made the out.</summary>
    bool IsOver => !IsFree && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0);

    /// <summary>Who has the ball is about to throw it, has just done so, or waits with it for a runner.</summary>
    bool IsPlaying => ballType == BallType.ThrowBall || IsInfieldPlay || Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, PlayDone: false }
        || IsAnyOnHisWay;

    /// <summary>For somebody who isn't there yet.</summary>
    static bool IsThrownHome => Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase == MBaseType.BaseH && Scorer is { runState: not RunDirection.OnBaseH };

    /// <summary>The ball may still be home before him, or somebody else runs: else the picture closes on how he comes in.</summary>
    static bool IsPlayFor(RunnerAI scorer, Vector3 ball) => IsAnyOnHisWay
        || !scorer.isScore && ball.Length() < Threat * (scorer.stateExitTime - scorer.curTime);

    /// <summary>To second or third base.</summary>
    static bool IsAnyOnHisWay => IsOnHisWay(0) || IsOnHisWay(1) || IsOnHisWay(2);
    static bool IsOnHisWay(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B };

    /// <summary>The foremost who runs to second or third base or back, or has moved up so far.</summary>
    static RunnerAI? Foremost
    {
        get
        {
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner
                    && (runner.runState is RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.Return2B or RunDirection.Return3B
                        || runner.runState is RunDirection.OnBase2B or RunDirection.OnBase3B && runner.currentBase > runner.startBase)) return runner;
            return null;
        }
    }

    /// <summary>The same while he has so far to run that it is worth to look at him.</summary>
    static RunnerAI? Mover => Foremost is { runState: RunDirection.RunTo2B or RunDirection.RunTo3B } runner && runner.stateExitTime - runner.curTime > 0.8f ? runner : null;

    /// <summary>Who stays at third base while an infielder throws a fly back that he has caught far out: he might have run home.</summary>
    public RunnerAI? Held
    {
        get
        {
            const float far = 50;
            return match is { isWatched: true, gameInfo: { hitResult: HitResult.FlyOut, outCount: < 3 } } && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { PlayDone: true, CatchPlayer.isInfielder: true, CatchPos: var place }
                && place.Length() > far && Engine.OFFENSE_MANAGER.GetRunner(3) is { isOut: false, currentBase: MBaseType.Base3, runState: not RunDirection.RunToH } runner ? runner : null;
        }
    }

    /// <summary>Where he is to whom the ball is thrown, or who runs after one that he has missed.</summary>
    static Vector3? Receiver => Engine.DEFENSE_MANAGER switch
    {
        { THROW_CATCH_MANAGER: { SetupDone: true, PlayDone: false, Player: { } player } } => player.FootStepPos,
        { LOSE_BALL_CATCH_MANAGER: { SetupDone: true, PlayDone: false, CatchPlayer: { } chaser } } => chaser.FootStepPos,
        _ => null,
    };

    /// <summary>A throw home has got away, and nobody else comes in with it.</summary>
    static bool IsPastPlate => NextScorer == null && Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { PlayDone: true, Base: MBaseType.BaseH, Info.IsCatchMiss: true };

    /// <summary>An outfielder has had a hit for a moment: until he throws there is time for the foremost runner.</summary>
    public bool IsTimeForRunner => match is { isWatched: true, gameInfo.hitResult: HitResult.GroundBall, ballMgr.ballType: BallType.CatchBall }
        && match.ballMgr.GetBallPos().Length() > Far && Engine.DEFENSE_MANAGER.CurTime - Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.Time > Taken && (AreRunsDue || Beside != null);

    /// <summary>Who is on his way home isn't the last one: they are seen to come in one after the other, rather than the throw to the relay man.</summary>
    static bool AreRunsDue => NextScorer is { } next && next != LastScorer;

    /// <summary>
    /// The foremost runner is on his way to second base, or near third, and runs for a while yet: from here one sees him with the outfield behind him, and
    /// how the ball comes in.
    /// </summary>
    Vector3? Beside
    {
        get
        {
            const float near = 14;
            if ((NextScorer ?? Foremost) is not { } runner || runner.stateExitTime - runner.curTime < LeastShot) return null;
            bool isLeft = match.ballMgr.GetBallPos().X < 0;
            if (runner.targetBase == MBaseType.Base2) return isLeft ? besideFirst : besideThird;
            if (Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base3)) > near) return null;
            // From the side he would run home away from a ball in left field.
            return isLeft && runner.reserveBase == MBaseType.BaseH ? behindPlate : besideThird;
        }
    }

    /// <summary>Who is seen from there runs out of the picture, home.</summary>
    bool IsLeaving => !isAtBase && IsBeside && view.curCamTime > LeastShot && NextScorer is { } runner && (ScorerMeanwhile != null || !view.IsInPicture(runner.GetFootStepPos() * 0.8f));

    static bool IsBeside => view.CurrentCameraPos() is var stand && (stand == besideFirst || stand == besideThird);

    // --- Who must be in the picture: its middle and its lens

    /// <summary>A base, him who runs there, and the ball while it is played. The lens closes on them as they come together.</summary>
    (Vector3, float) Around(Vector3 goal, RunnerAI? runner, Vector3 ball)
    {
        ball = IsPlaying ? ball : goal;
        return Hold(ball, goal, runner?.GetFootStepPos() ?? goal, Receiver ?? goal, IsFree ? goal : ball);
    }

    /// <summary>
    /// A throw from the outfield with some of the way before it, and the foremost runner with his base once it has gone to him: so wide that the picture
    /// follows it calmly.
    /// </summary>
    static (Vector3, float) Incoming(Vector3 ball)
    {
        const float lead = 25, least = 12;
        var goal = Receiver ?? ball;
        var next = ball + (goal - ball).Unit() * Math.Min(Vector3.Distance(goal, ball), lead);
        var (runner, bag) = (next, next);
        if ((IsBeside || view.CurrentCameraPos() == behindPlate) && (NextScorer ?? Foremost) is { } foremost)
        {
            runner = foremost.GetFootStepPos();
            bag = foremost.targetBase == MBaseType.BaseH ? runner : Utility.GetBasePos(foremost.targetBase);
        }
        var (middle, lens) = Hold(ball + aboveGround, next, runner, bag);
        return (middle, Receiver != null ? Math.Max(lens, least) : lens);
    }

    /// <summary>A base, him who runs there, the last of the ball's way to it, and who takes it near there.</summary>
    static (Vector3, float) Before(Vector3 goal, RunnerAI runner, Vector3 ball) =>
        Hold(goal + (ball - goal).Unit() * Math.Min(Vector3.Distance(ball, goal), Seen), goal, runner.GetFootStepPos(),
            Receiver is { } taker && Vector3.Distance(taker, goal) < Seen ? taker : goal);
}
