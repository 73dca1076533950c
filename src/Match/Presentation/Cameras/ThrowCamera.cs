using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.Match.ComingRunners;

namespace Ballclub.Match;

/// <summary>
/// Shows the throws after a batted ball, and for whom they are. In the infield the picture goes with the ball to the base where somebody may be put out.
/// A throw from the outfield is followed on its way in, until somebody is about to come to a base: then the picture cuts to behind the plate, and has from
/// there whatever happens at the bases within a moment.
/// </summary>
sealed class ThrowCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>From the feet of men to the middle of their picture.</summary>
    static readonly Vector3 aboveGround = new(0, 2, 0);
    /// <summary>Degrees at most, which show all bases, and with which two things are still seen in one picture.</summary>
    const float Infield = 36, Both = 24;
    /// <summary>Metres from the lower to the upper edge round him who has made the last out, and whom he has put out, or round the plate after the last run.</summary>
    const float AroundEnd = 9;
    /// <summary>Metres before a base from which on a throw to it is in the picture.</summary>
    const float Seen = 17;

    /// <summary>Seconds for which one sees at least that an outfielder throws back a fly, and that any throw of his is followed for.</summary>
    const float Begun = 0.25f, FirstOfThrow = 0.5f;
    /// <summary>Seconds from picking a ball up to standing upright with it.</summary>
    const float Upright = 0.3f;

    /// <summary>Seconds for which a throw from the outfield has been followed; null once it isn't any more.</summary>
    float? followed;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        followed = null;
    }

    /// <param name="before">Has followed the batted ball.</param>
    /// <param name="isBehind">The ball was batted behind the plate: the picture would have to swing up from him who has it after a throw to a base.</param>
    public void Begin(FieldCamera before, bool isBehind)
    {
        followed = !isBehind && match.ballMgr.GetBallPos().Length() > OutfieldFrom ? 0 : null;
        if (isBehind || IsWinnerDue || followed != null && IsRunnerDue) ShowRunners();
        else if (IsTimeForRunner) CutTo(Beside!.Value);
        else Continue(before);
    }

    /// <summary>After a hit the run that ends the match is about to come in: wherever the ball is, it doesn't matter any more.</summary>
    public bool IsWinnerDue => Utility.IsWinningRunNext && match is { isWatched: true, gameInfo.hitResult: HitResult.GroundBall } && !ComingThrow.IsInfieldPlay && NextScorer is { } winner && Left(winner) < LeastShot;

    /// <summary>A cut to what happens at the bases.</summary>
    public void ShowRunners()
    {
        followed = null;
        CutTo(behindPlate);
    }

    void CutTo(Vector3 stand)
    {
        view.MoveCamera(stand);
        Cut(Scene());
    }

    public override void UpdateTrace()
    {
        if (IsFree) followed += Time.Step;
        if (IsFlyIn && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is { } catcher && StayWith(catcher)) return;
        if (AreBasesDue)
        {
            if (!IsBehindPlate && !IsSeenBeside)
            {
                ShowRunners();
                return;
            }
            // From the same place, or to the same man, a cut would only jolt the picture: it turns.
            followed = null;
        }
        var (aim, lens) = Scene();
        // What it shows now it leaves only as far as the lens is open for what comes.
        var (eye, now) = (view.CurrentCameraPos(), view.goCamera!.Ahead);
        Steer((Vector3.Lerp(eye + now * Vector3.Distance(eye, aim), aim, Math.Min(view.camera!.fieldOfView / lens, 1)), lens));
    }

    /// <summary>
    /// What happens at the bases matters more than the ball: a throw from the outfield comes down there or lets somebody come in, or one that has
    /// got away in the infield is brought back while a runner uses that.
    /// </summary>
    bool AreBasesDue => followed != null ? IsRunnerDue || followed > FirstOfThrow && ComingThrow.IsDueForRunner : IsPickedUp && (NextScorer ?? Mover) != null;

    /// <summary>What the picture should have now: its middle and its lens.</summary>
    (Vector3 Aim, float Lens) Scene()
    {
        var ball = match.gameInfo.hitResult == HitResult.GroundDouble ? Utility.GetBasePos(MBaseType.Base2) : view.TargetPos;
        var (aim, lens) = ComingThrow.Chaser is { } chaser ? Hold(ball, chaser)
            : IsOver ? Near(ball)
            : IsWon ? Near(Utility.GetBasePos(MBaseType.BaseH))
            : followed != null ? Incoming(ball)
            : Goal is { } goal ? Around(Utility.GetBasePos(goal), AIFunc.GetBaseAheadRunner(goal, false), ball)
            : AtBases(ball);
        return (aim + aboveGround, Math.Min(lens, Infield));
    }

    // --- How the play stands

    /// <summary>Seconds for which he is still seen at his base: who has scored with a fly until he has his own scene.</summary>
    float SeenThere(RunnerAI runner) => match.gameInfo.hitResult == HitResult.FlyOut && runner.runState == RunDirection.OnBaseH ? float.PositiveInfinity : Arrived;

    /// <summary>Somebody is about to come in, or to second or third base once one has seen the throw.</summary>
    bool IsRunnerDue
    {
        get
        {
            if (match.gameInfo.hitResult == HitResult.FlyOut && !(followed > Begun)) return false;
            if (IsDue(NextScorer)) return true;
            // While another one is still on his way home both are seen from beside the infield already.
            bool isInPicture = NextScorer != null && IsBesideInfield;
            return followed > FirstOfThrow && !isInPicture && Foremost is { } runner && IsDue(runner) && !IsLeftAlone(runner);
        }
    }

    /// <summary>He has moved up with a hit and goes no farther, and the ball is thrown elsewhere: it isn't left in the air for him.</summary>
    bool IsLeftAlone(RunnerAI runner) => match.gameInfo.hitResult == HitResult.GroundBall && runner != Engine.OFFENSE_MANAGER.GetRunner(0)
        && runner.reserveBase == runner.targetBase && Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, Base: var goal } && goal != runner.targetBase;

    /// <summary>The picture has already come beside the infield for the foremost runner, who goes no farther than to his next base.</summary>
    static bool IsSeenBeside => IsBesideInfield && NextScorer == null && Foremost is { } runner && runner.reserveBase == runner.targetBase;

    /// <summary>A fly has been caught, an infielder has the ball, and nobody has moved up.</summary>
    bool IsFlyIn => match is { isWatched: true, gameInfo.hitResult: HitResult.FlyOut } && followed > FirstOfThrow && !IsFree && Foremost == null && NextScorer == null
        && !AIFunc.HasScored;

    /// <summary>Nobody has the ball: it is what the picture follows, and else he who has it.</summary>
    bool IsFree => view.TargetObj == match.ballMgr.ballObject;

    /// <summary>The base to which a ball that an infielder has had is thrown, or has been, while somebody is to be put out there.</summary>
    MBaseType? Goal => Engine.DEFENSE_MANAGER switch
    {
        { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: true } when IsFree && ComingThrow.Goal is { } goal and not MBaseType.BaseH && (Mover == null || AIFunc.GetBaseAheadRunner(goal, false) != null) => goal,
        { THROW_MANAGER: { IsRounding: false, Info.TargetBase: var goal } } when !IsFree && ComingThrow.IsInfieldPlay && !IsPickedUp => goal,
        _ => null,
    };

    /// <summary>A throw has got away, and somebody has brought it back: the play isn't where it went, but where a runner has used that.</summary>
    bool IsPickedUp => !IsFree && ComingThrow.IsMissed && ComingThrow.Chaser == null;

    /// <summary>With nobody left to play for it stays with him who has made the out.</summary>
    bool IsOver => !IsFree && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0);

    /// <summary>The run that ends the match is in: nobody looks at those behind him any more.</summary>
    static bool IsWon => Utility.IsWorkOff(true);

    /// <summary>An outfielder has picked up a hit and stands upright again: until he throws there is time for the foremost runner.</summary>
    public bool IsTimeForRunner => view.curCamTime > LeastShot && match is { isWatched: true, gameInfo.hitResult: HitResult.GroundBall, ballMgr.ballType: BallType.CatchBall }
        && match.ballMgr.GetBallPos().Length() > OutfieldFrom && Engine.DEFENSE_MANAGER.CurTime - Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.Time > Upright && (IsRunnerDue || Beside != null);

    /// <summary>
    /// The foremost runner is on his way to second base, or near third, and runs for a while yet: from here one sees him with the outfield behind him, and
    /// how the ball comes in.
    /// </summary>
    Vector3? Beside
    {
        get
        {
            const float near = 14;
            if ((NextScorer ?? Foremost) is not { } runner || Left(runner) < WorthLook) return null;
            bool isLeft = match.ballMgr.GetBallPos().X < 0;
            if (runner.targetBase == MBaseType.Base2) return isLeft ? besideFirst : besideThird;
            if (Left(runner) < LeastShot || Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(MBaseType.Base3)) > near) return null;
            // From the side he would run home away from a ball in left field.
            return isLeft && runner.reserveBase == MBaseType.BaseH ? behindPlate : besideThird;
        }
    }

    // --- Who must be in the picture: its middle and its lens

    /// <summary>Who has made the last out, or the plate.</summary>
    static (Vector3, float) Near(Vector3 place) => (place, LensFor(AroundEnd, place));

    /// <summary>A base, him who runs there, the ball and who takes it. The lens closes on them as they come together.</summary>
    static (Vector3, float) Around(Vector3 goal, RunnerAI? runner, Vector3 ball) => Hold(ball, goal, runner?.GetFootStepPos() ?? goal, ComingThrow.Receiver ?? goal);

    /// <summary>
    /// A throw from the outfield with some of the way before it, and the foremost runner with his base once it has gone to him: so wide that the picture
    /// follows it calmly.
    /// </summary>
    static (Vector3, float) Incoming(Vector3 ball)
    {
        const float lead = 25, least = 12;
        var goal = ComingThrow.Receiver ?? ball;
        var next = ball + (goal - ball).Unit() * Math.Min(Vector3.Distance(goal, ball), lead);
        var (runner, bag) = (next, next);
        if ((IsBesideInfield || IsBehindPlate) && (NextScorer ?? Foremost) is { } foremost)
        {
            runner = foremost.GetFootStepPos();
            bag = foremost.targetBase == MBaseType.BaseH ? runner : Utility.GetBasePos(foremost.targetBase);
        }
        var (middle, lens) = Hold(ball + aboveGround, next, runner, bag);
        return (middle, ComingThrow.Receiver != null ? Math.Max(lens, least) : lens);
    }

    /// <summary>
    /// Where ball and runner meet, and nobody else. Without such a play whoever is about to come to his base or has just done so, the foremost first: as many
    /// of them as leave each other tall enough.
    /// </summary>
    (Vector3, float) AtBases(Vector3 ball)
    {
        var picture = default((Vector3 Middle, float Lens));
        Span<Vector3> places = stackalloc Vector3[8];
        int count = 0;
        if (ComingThrow.IsPlayedHome || ComingThrow.IsCallDue || ComingThrow.IsDueForRunner && !ComingThrow.IsRunFirst)
        {
            var goal = Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER.Base;
            var bag = Utility.GetBasePos(goal);
            Add(places, bag, AIFunc.GetBaseAheadRunner(goal, false)?.GetFootStepPos() ?? bag);
            Add(places, bag, bag + (ball - bag).Unit() * Math.Min(Vector3.Distance(ball, bag), Seen));
        }
        else
        {
            // After a throw that has got away there is time to see who runs on.
            var coming = NextScorer ?? (IsPickedUp ? Mover : null);
            for (int i = 3; i >= 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, targetBase: > MBaseType.Base1 } runner && Left(runner) > -SeenThere(runner)
                    && (runner == coming || Left(runner) < Soon)) Add(places, Utility.GetBasePos(runner.targetBase), runner.GetFootStepPos());
        }
        // It stays with him until he has his own scene.
        if (count == 0 && Scorer?.GetFootStepPos() is { } scorer) Add(places, scorer, scorer);
        else if (count == 0)
        {
            // With nobody left who runs one sees the ball come in.
            Add(places, ball, ComingThrow.Receiver ?? ball);
            if (Foremost is { } next) Add(places, Utility.GetBasePos(next.targetBase), next.GetFootStepPos());
        }
        // Below is who has slid past the plate.
        return (picture.Middle - Vector3.UnitY, picture.Lens);

        void Add(Span<Vector3> places, Vector3 one, Vector3 other)
        {
            (places[count], places[count + 1]) = (one, other);
            var wider = Hold(places[0], places[..(count + 2)]);
            if (count > 0 && wider.Lens > Both) return;
            (picture, count) = (wider, count + 2);
        }
    }
}
