using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Shows the throws after a batted ball, and for whom they are: from one place behind home plate it turns and closes calmly on where
/// ball and runner meet. A throw from the outfield begins with a cut to a picture that has its whole way.
/// </summary>
sealed class ThrowCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Degrees at most, which show all bases.</summary>
    const float Infield = 36;
    /// <summary>Metres from home plate beyond which a throw comes from the outfield, and how many times wider a picture must be to be cut to.</summary>
    const float Far = 55, Wider = 2;
    /// <summary>Metres from the lower to the upper edge round him who has made the last out, and whom he has put out.</summary>
    const float AroundOut = 9;
    /// <summary>So many metres from home, for each second that a runner needs to it, the ball still matters to him. It flies half as fast.</summary>
    const float Threat = 60;
    /// <summary>From the feet of men to the middle of their picture.</summary>
    static readonly Vector3 aboveGround = new(0, 2, 0);
    /// <summary>Behind the plate, above the net.</summary>
    static readonly Vector3 behindPlate = new(0, 11, -27);

    /// <summary>
    /// An infielder has thrown to a base, or the run is in and somebody else still runs: the picture stays there, whoever comes home, until
    /// the ball is thrown home too.
    /// </summary>
    bool isAtBase;

    public override void Setup(SceneObject? target) => isAtBase = false;

    /// <param name="isBehind">From above the mound it would have to swing round after a throw to a base.</param>
    public void Begin(bool isBehind)
    {
        if (isBehind || match.ballMgr.GetBallPos().Length() > Far && IsElsewhere(Scene())) CutBehindPlate();
        // It goes on from where the batted ball was seen.
        else Cut((view.CurrentCameraPos() + view.goCamera!.Ahead, view.camera!.fieldOfView));
    }

    /// <summary>A picture that is much wider than the present one, or has its middle outside of that.</summary>
    static bool IsElsewhere((Vector3 Aim, float Lens) picture) => view.camera!.fieldOfView is var now
        && (picture.Lens > Wider * now || new Sight(view.CurrentCameraPos(), view.goCamera!.Rotation).Beyond(picture.Aim, Sight.Corner(now)) != default);

    /// <summary>Nobody throws, for the ball has bounced out: it matters who comes to second and third base. Who has scored is seen later.</summary>
    public void ShowRunners()
    {
        isAtBase = true;
        CutBehindPlate();
    }

    void CutBehindPlate()
    {
        view.MoveCamera(behindPlate);
        Cut(Scene());
    }

    public override void UpdateTrace()
    {
        isAtBase = Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase != MBaseType.BaseH && (isAtBase || IsInfieldPlay || IsAnyOnHisWay && Scorer is { isScore: true });
        var (aim, lens) = Scene();
        // What it shows now it leaves only as far as the lens is open for what comes.
        float open = Math.Min(view.camera!.fieldOfView / lens, 1);
        var (eye, now) = (view.CurrentCameraPos(), view.goCamera!.Ahead);
        Steer((Vector3.Lerp(eye + now * Vector3.Distance(eye, aim), aim, open * open), lens));
    }

    /// <summary>What the picture should have now: its middle and its lens.</summary>
    (Vector3 Aim, float Lens) Scene()
    {
        var at = match.gameInfo.hitResult == HitResult.GroundDouble ? Utility.GetBasePos(MBaseType.Base2) : view.TargetPos;
        var (aim, lens) = !isAtBase && Scorer is { } scorer ? IsPlayFor(scorer, at) ? Around(default, scorer, at) : Hold(default, default, scorer.GetFootStepPos())
            : Goal is { } goal ? Around(Utility.GetBasePos(goal), AIFunc.GetBaseAheadRunner(goal, false), at)
            : IsOver ? (at, LensFor(AroundOut, at))
            : WithRunners(at);
        return (aim + aboveGround, Math.Min(lens, Infield));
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
        || IsAnyOnHisWay;

    /// <summary>The ball may still be home before him, or somebody else runs: else the picture closes on how he comes in.</summary>
    static bool IsPlayFor(RunnerAI scorer, Vector3 ball) => IsAnyOnHisWay
        || !scorer.isScore && ball.Length() < Threat * (scorer.stateExitTime - scorer.curTime);

    /// <summary>To second or third base.</summary>
    static bool IsAnyOnHisWay => IsOnHisWay(0) || IsOnHisWay(1) || IsOnHisWay(2);
    static bool IsOnHisWay(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B };

    /// <summary>Where he stands to whom the ball is thrown.</summary>
    static Vector3? Receiver => Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: false, Player: { } player } ? player.FootStepPos : null;

    // --- Who must be in the picture: its middle and its lens

    /// <summary>A base, him who runs there, and the ball while it is played. The lens closes on them as they come together.</summary>
    (Vector3, float) Around(Vector3 goal, RunnerAI? runner, Vector3 ball) => Hold(IsPlaying ? ball : goal, goal, runner?.GetFootStepPos() ?? goal, Receiver ?? goal);

    /// <summary>The ball, him to whom it is thrown, who runs to second or third base or back, and a batter who has come so far.</summary>
    static (Vector3, float) WithRunners(Vector3 ball)
    {
        return Hold(ball, Receiver ?? ball, Runner(0), Runner(1), Runner(2), Runner(3));

        Vector3 Runner(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false } man
            && (man.runState is >= RunDirection.RunTo2B and <= RunDirection.Return3B and not RunDirection.RunToH
                || number == 0 && man.runState is RunDirection.OnBase2B or RunDirection.OnBase3B)
            ? man.GetFootStepPos() : ball;
    }
}
