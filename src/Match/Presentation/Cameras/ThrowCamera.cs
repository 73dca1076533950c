using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>Goes along with the throws after a batted ball, and shows for whom they are.</summary>
sealed class ThrowCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Degrees that show runners and bases as a throw comes in; how fast the lens opens and closes in a second.</summary>
    const float Infield = 36, Opening = 45, Closing = 25;
    /// <summary>How much faster than after a batted ball it goes to where it sees the bases.</summary>
    const float Back = 2;
    /// <summary>The part of the picture that a thrown ball may use, and the part in which a place must be before the lens closes on it.</summary>
    const float Inside = 0.85f, Well = 0.4f;
    /// <summary>Metres from the lower to the upper edge round him who has made the last out, and whom he has put out.</summary>
    const float AroundOut = 9;
    /// <summary>The middle of the infield.</summary>
    static readonly Vector3 diamond = new(0, 0, 19);
    /// <summary>Low behind the plate: who comes home runs towards it, and the throw as well.</summary>
    static readonly Vector3 behindNet = new(0, 7, -24);

    /// <summary>The lens to which it goes.</summary>
    float opening;
    /// <summary>An infielder has thrown to a base: the picture stays there, whoever comes home, until the ball is thrown home too.</summary>
    bool isAtBase;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        isAtBase = false;
    }

    /// <param name="from">Who throws.</param>
    /// <param name="isAbove">From high above a foul it would lose the throw to a base, and end with nothing but the ground in the picture.</param>
    public void Begin(Vector3 from, bool isAbove)
    {
        lookAtTarget = from;
        if (isAbove) Cut(behindNet, lookAtTarget = match.ballMgr.GetBallPos());
    }

    /// <summary>No throw: the ball has bounced out, and it matters who is on which base.</summary>
    public void BeginAtBases() => Cut(behindNet with { Y = view.CurrentCameraPos().Y }, diamond + AboveGround);

    static void Cut(Vector3 place, Vector3 look)
    {
        view.MoveCamera(place);
        view.SetLookAt(look);
        view.camSmoothFov.least = view.camera!.fieldOfView = Infield;
    }

    public override void UpdateTrace()
    {
        isAtBase = Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase != MBaseType.BaseH && (isAtBase || IsInfieldPlay);
        var (at, scorer) = (view.TargetPos, isAtBase ? null : Scorer);
        var (aim, lens) = match.gameInfo.hitResult == HitResult.GroundDouble ? (diamond, Infield)
            : scorer != null ? Around(default, scorer, at)
            : Goal is { } goal ? Around(Utility.GetBasePos(goal), AIFunc.GetBaseAheadRunner(goal, false), at)
            : IsOver ? (at, LensFor(AroundOut, at))
            : WithRunners(at);
        opening = Math.Min(lens, Infield);
        if (ballType != BallType.ThrowBall) aim = Opened(at, aim);
        Move(at, aim, scorer != null);
        TurnTo(IsFree ? aim : aim + AboveGround);
    }

    /// <summary>Along with the ball; once somebody has it, back to where the bases are seen. For who comes home it waits behind the net.</summary>
    void Move(Vector3 at, Vector3 aim, bool isForHome)
    {
        var place = view.CurrentCameraPos();
        if (IsFree) place += (at - lookAtTarget) with { Y = 0 };
        if (isForHome || !IsFree) place = Step(place, isForHome ? behindNet : aim - Vector3.UnitZ * traceData.targetCameraGapPosZ, traceData.traceSpeed * Back);
        MoveTo(place, isForHome ? behindNet.Y : Lowest(place));
        lookAtTarget = at;
    }

    public override void UpdateFOV()
    {
        var lens = view.camSmoothFov;
        float now = Math.Max(lens.least, view.camera!.fieldOfView);
        lens.least = Maths.MoveTowards(now, opening, (opening > now ? Opening : Closing) * Platform.Flow.Time.Step);
        base.UpdateFOV();
    }

    // --- How the play stands

    /// <summary>Nobody has the ball: it is what the picture follows, and else he who has it.</summary>
    bool IsFree => view.TargetObj == match.ballMgr.ballObject;

    /// <summary>
    /// An infielder has had a batted ball, and it goes to first, second or third base: between two outs there is no time to look home,
    /// and with the third one nobody has scored.
    /// </summary>
    static bool IsInfieldPlay => Engine.DEFENSE_MANAGER is
        { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: true, THROW_MANAGER: { SetupDone: true, Info.TargetBase: >= MBaseType.Base1 and <= MBaseType.Base3 } };

    /// <summary>
    /// Who is on his way home, has just come in or been put out there, the last of them: the plate belongs into the picture, wherever
    /// the ball is thrown.
    /// </summary>
    static RunnerAI? Scorer
    {
        get
        {
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner
                    && (runner.isOut ? runner.targetBase == MBaseType.BaseH : runner.isScore || runner.runState == RunDirection.RunToH)) return runner;
            return null;
        }
    }

    /// <summary>The base to which an infielder throws, or has thrown, while somebody is to be put out there.</summary>
    MBaseType? Goal => Engine.DEFENSE_MANAGER switch
    {
        { THROW_MANAGER.Player.isInfielder: true, THROW_CATCH_MANAGER: { SetupDone: true, PlayDone: false, Base: >= MBaseType.Base1 and <= MBaseType.Base3 and var goal } } when IsFree => goal,
        { THROW_MANAGER: { IsRounding: false, Info.TargetBase: var goal } } when !IsFree && IsInfieldPlay => goal,
        _ => null,
    };

    /// <summary>With nobody left to play for it stays with him who has made the out.</summary>
    bool IsOver => !IsFree && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0);

    /// <summary>Who has the ball is about to throw it, has just done so, or waits with it for a runner.</summary>
    bool IsPlaying => ballType == BallType.ThrowBall || IsInfieldPlay || Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, PlayDone: false }
        || IsOnHisWay(0) || IsOnHisWay(1) || IsOnHisWay(2);

    static bool IsOnHisWay(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B };

    /// <summary>Where he stands to whom the ball is thrown.</summary>
    static Vector3? Receiver => Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: false, Player: { } player } ? player.FootStepPos : null;

    // --- Who must be in the picture: its middle and its lens

    /// <summary>A base, him who runs there, and the ball while it is played. The lens closes on them as they come together.</summary>
    (Vector3, float) Around(Vector3 goal, RunnerAI? runner, Vector3 ball) => Hold(IsPlaying ? ball : goal, goal, runner?.GetFootStepPos() ?? goal, Receiver ?? goal);

    /// <summary>The ball, him to whom it is thrown, who runs to a base, and a batter who has come farther than to first.</summary>
    static (Vector3, float) WithRunners(Vector3 ball)
    {
        return Hold(ball, Receiver ?? ball, Runner(0), Runner(1), Runner(2), Runner(3));

        Vector3 Runner(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false } man
            && (man.runState is >= RunDirection.RunTo1B and <= RunDirection.Return3B and not RunDirection.RunToH
                || number == 0 && man.runState is RunDirection.OnBase2B or RunDirection.OnBase3B)
            ? man.GetFootStepPos() : ball;
    }

    // --- The ball stays in it while the lens opens

    /// <summary>A ball in somebody's hand: the picture leaves it for its new middle only as far as the lens is open.</summary>
    Vector3 Opened(Vector3 ball, Vector3 middle)
    {
        float open = Math.Min(view.camera!.fieldOfView / opening, 1);
        return Vector3.Lerp(ball, middle, open * open);
    }

    /// <summary>A thrown ball: the picture turns ahead of it at once, but no farther than leaves it inside.</summary>
    Vector3 WithBall(Vector3 middle)
    {
        var eye = view.CurrentCameraPos();
        var sight = Sight.Towards(eye, middle);
        return sight.At(sight.Beyond(match.ballMgr.GetBallPos(), Sight.Corner(view.camera!.fieldOfView) * Inside), Vector3.Distance(eye, middle));
    }

    void TurnTo(Vector3 place)
    {
        var next = Turned(place);
        view.SetLookAt(ballType == BallType.ThrowBall ? WithBall(next) : next);
        // The lens closes no faster than the camera turns there.
        var (slope, _) = new Sight(view.CurrentCameraPos(), view.goCamera!.Rotation).Find(place);
        opening = Math.Max(opening, Math.Min(view.camera!.fieldOfView, Sight.Lens(slope / Well)));
    }
}
