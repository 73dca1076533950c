using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball from the stand behind the plate: it turns at once, climbs with a fly, closes on the fielder as it comes
/// down, and goes on with the throws.
/// </summary>
public sealed class TraceHitCamera(GameManager match) : ACamera(match)
{
    const float AboveAim = 2;
    /// <summary>
    /// It comes down from the stand as it leaves it: metres from home plate where it begins to, metres in which it does, and how
    /// far beside the foul lines there are no stands.
    /// </summary>
    const float Leaving = -22, Descent = 24, Aside = 12;
    /// <summary>How much faster it goes back to where it sees the bases.</summary>
    const float Back = 2;
    /// <summary>Degrees that show runners and bases as a throw comes in; how fast the lens opens and closes in a second.</summary>
    const float Infield = 36, Opening = 45, Closing = 25;
    /// <summary>How fast the camera turns, and how many heights of its picture in a second at most.</summary>
    const float Turning = 7, Fastest = 3;
    /// <summary>The part of the picture that a thrown ball may use: while the lens opens, the picture goes no farther ahead of it.</summary>
    const float Inside = 0.85f;
    /// <summary>The part in which a place must be before the lens closes on it.</summary>
    const float Well = 0.4f;
    static readonly Vector3 middle = new(0, 0, 19);
    /// <summary>How far from the ball towards the bases the picture has its middle while men run.</summary>
    const float Inwards = 0.45f;
    const float Widest = 46, Aspect = 16f / 9;
    /// <summary>
    /// Where it looks from at a ball that comes down behind or beside the plate, in heights of that ball: above it, towards the mound. The
    /// least such height.
    /// </summary>
    const float Over = 1.9f, Off = 1.6f, LeastHeight = 8;
    /// <summary>
    /// In heights of a fly, how high it climbs with it: from there ball and fielder are close together, and he can be large. How fast
    /// it climbs and sinks, in metres a second.
    /// </summary>
    const float OverBall = 1.7f, Climbing = 20;
    /// <summary>Metres from the lower to the upper edge round him who catches the ball: he is a good quarter of the picture.</summary>
    const float Closest = 6.5f;
    /// <summary>The same round him who has made the last out, and whom he has put out.</summary>
    const float AroundOut = 9;
    /// <summary>Metres that must be free around the ball.</summary>
    const float AroundBall = 1.2f;

    /// <summary>Low behind the plate: who comes home runs towards it, and the throw as well.</summary>
    static readonly Vector3 BehindNet = new(0, 7, -24);

    Vector3 lookAtTarget;
    CameraTraceData traceData = new();
    float fDelta, longest;
    /// <summary>How high it climbs with this fly.</summary>
    float crest;
    /// <summary>The lens to which it goes once the ball is thrown.</summary>
    float opening;
    /// <summary>It looks down from the infield: from the stand behind the plate a foul that comes down there or beside it would pass over the picture.</summary>
    bool isFacing;
    bool isThrown;
    /// <summary>After the play an infielder throws the ball on to the next one: the picture stays with the out.</summary>
    bool isDone;

    public override void Setup(SceneObject? target)
    {
        traceData = CameraTraceTBL.GetData() ?? traceData;
        Utility.CalcHitBallCam(out var place, out float time);
        float least = Of(HitCameraMovementDataType.Distance_Lerp_Min), most = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        float share = Math.Clamp((place.Length() - least) / (most - least), 0, 1);
        view.camSmoothNear.Set(3, 5, Of(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        longest = float.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), share);
        view.camSmoothFov.Set(-1, longest, Of(HitCameraMovementDataType.Cam_Fov_Time_Delay), Math.Max(time * Of(HitCameraMovementDataType.Cam_Fov_Time_Rate), Of(HitCameraMovementDataType.Cam_Fov_Time_Min)));
        (fDelta, isThrown, isDone, isFacing) = (0, false, false, place.Z < Math.Abs(place.X) / 3);
        if (isFacing)
        {
            view.MoveCamera(place + Math.Max(Top.Y, LeastHeight) * (Over * Vector3.UnitY - Off * place.Unit()));
            view.camSmoothFov.Stop();
        }
        crest = isFacing ? 0 : Top.Y * OverBall;
        view.SetLookAt(new Vector3(0, 1, 3));
    }

    /// <summary>
    /// Who is on his way home, has just come in or been put out there, the last of them: the plate belongs into the picture, wherever
    /// the ball is thrown.
    /// </summary>
    static RunnerAI? Scorer
    {
        get
        {
            if (IsInfieldPlay) return null;
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner
                    && (runner.isOut ? runner.targetBase == MBaseType.BaseH : runner.isScore || runner.runState == RunDirection.RunToH)) return runner;
            return null;
        }
    }

    /// <summary>
    /// An infielder has had a batted ball, and it goes to first, second or third base: between two outs there is no time to look home,
    /// and with the third one nobody has scored.
    /// </summary>
    static bool IsInfieldPlay => Engine.DEFENSE_MANAGER is
        { HIT_CATCH_MANAGER.CatchPlayer.isInfielder: true, THROW_MANAGER: { SetupDone: true, Info.TargetBase: >= MBaseType.Base1 and <= MBaseType.Base3 } };

    /// <summary>Who has the ball is about to throw it, has just done so, or waits with it for a runner.</summary>
    bool IsPlaying => ballType == BallType.ThrowBall || Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, PlayDone: false }
        || IsOnHisWay(0) || IsOnHisWay(1) || IsOnHisWay(2);

    /// <summary>
    /// A fly has been caught, nobody runs, and the ball isn't thrown to a base: how it comes back matters to nobody, and the picture stays
    /// with him who has caught it.
    /// </summary>
    bool IsIdle => match.gameInfo.hitResult == HitResult.FlyOut && !isThrown
        && Engine.DEFENSE_MANAGER is { HIT_CATCH_MANAGER: { PlayDone: true } caught, THROW_MANAGER.Info.TargetBase: MBaseType.None or MBaseType.Relay } defense
        && defense.BallHavePlayer != caught.CatchPlayerRole && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.running) == 0);

    static bool IsOnHisWay(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B };

    /// <summary>Where the ball is, or where it will turn while it still rises.</summary>
    Vector3 Top => match.ballMgr.ballPhysics is { } flight ? flight.GetPosition(Math.Max(Engine.DEFENSE_MANAGER.CurTime, flight.BallBounce_Array[0].Max_Height_Time)) : match.ballMgr.GetBallPos();

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    public override void UpdateTrace()
    {
        bool isHit = ballType == BallType.HitBall;
        isDone |= ballType == BallType.ThrowBall && Engine.DEFENSE_MANAGER.THROW_MANAGER is { Player.isInfielder: true, IsRounding: var isRounding }
            && (isRounding || match.GetGameState() == GameStateType.TurnEnd);
        if (isDone) return;
        if (IsIdle)
        {
            lookAtTarget = match.ballMgr.GetBallPos();
            view.camSmoothFov.Stop();
            view.camSmoothFov.target = view.camera!.fieldOfView;
            return;
        }
        opening = Infield;
        // A foul is caught and the play over: to see the ball go back to the pitcher it would have to turn right round.
        if (isFacing && !isHit && !isThrown && match.GetGameState() == GameStateType.TurnEnd) return;
        if (!isHit && view.TargetObj != null && view.TargetObj == match.ballMgr.ballObject)
        {
            FollowThrow();
            return;
        }
        var result = match.gameInfo.hitResult;
        bool isGone = result is HitResult.GroundDouble or HitResult.Homerun;
        // Where a ball has bounced out the picture stays until the runners have been given their bases; a cut shows them there.
        bool isCut = result == HitResult.GroundDouble && !isHit && !isThrown;
        if (isCut && match.GetGameState() == GameStateType.Control) return;
        // Once the ball has come in or is lost, it matters who is on which base.
        isThrown |= isGone && !isHit;
        var scorer = isThrown ? Scorer : null;
        // With nobody left to play for it stays with him who has made the out.
        bool isOver = isThrown && !isGone && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.GetRunnerCount(RunnerCountType.alive_include_batter) == 0);
        if (isOver) opening = LensFor(AroundOut, view.TargetPos);
        var aim = isHit ? isGone ? match.ballMgr.ballPhysics?.GetImpactPosition(0) ?? default : Utility.GetPosForCam()
            : isGone ? middle
            : scorer != null ? Home(scorer, view.TargetPos)
            : isThrown && IsInfieldPlay && Engine.DEFENSE_MANAGER.THROW_MANAGER is { IsRounding: false, Info.TargetBase: var goal } ? PlayAt(goal, view.TargetPos)
            : isThrown && !isOver ? WithRunners(view.TargetPos) : view.TargetPos;
        // The next throw begins where he stands who has the ball.
        lookAtTarget = isThrown && !isGone ? view.TargetPos : aim;
        if (isHit && fDelta < traceData.firstDelay) fDelta += Platform.Flow.Time.Step;
        else if ((isThrown || !isFacing) && view.CurrentCameraPos() is var now && Vector3.Distance(now, aim) is > 0 and var distance)
        {
            float step = isCut ? float.MaxValue : Platform.Flow.Time.Step * traceData.traceSpeed * (isThrown ? Back : distance <= traceData.slowDistance ? traceData.traceAddSpeed : 1);
            // From home plate's side, so that wall and stands are behind him who catches the ball.
            var way = !isThrown ? (aim with { Y = 0 }).Unit() : isFacing ? -Vector3.UnitZ : Vector3.UnitZ;
            var place = scorer != null ? BehindNet : aim - way * (isHit ? traceData.ballCameraGapPosZ : traceData.targetCameraGapPosZ);
            view.MoveCamera(Above(BeforePosts(Maths.MoveTowards(now, place with { Y = now.Y }, step)), scorer != null));
        }
        var look = aim with { Y = aim.Y + AboveAim };
        if (!isThrown && !isGone) view.camSmoothFov.target = Math.Min(longest, LensFor(Closest, look));
        if (isHit) view.SetLookAt(Between(look, match.ballMgr.GetBallPos()));
        else if (isCut) Cut(look);
        else TurnTo(look);
    }

    void Cut(Vector3 point)
    {
        view.SetLookAt(point);
        view.camSmoothFov.least = view.camera!.fieldOfView = Infield;
    }

    /// <summary>Over the field it goes down to the men; over the stands it can't, but for those behind the net, where it waits for who comes home.</summary>
    Vector3 Above(Vector3 place, bool isForHome = false)
    {
        float now = view.CurrentCameraPos().Y, high = view.GetCurrentCameraData()?.position.Y ?? now, inside = Math.Min(place.Z, place.Z - Math.Abs(place.X) + Aside);
        float y = isForHome ? BehindNet.Y : Math.Max(Maths.Lerp(high, high * traceData.traceY, (inside - Leaving) / Descent), isThrown ? 0 : Math.Min(crest, ballType == BallType.HitBall ? crest : now));
        return place with { Y = Maths.MoveTowards(now, y, Climbing * Platform.Flow.Time.Step) };
    }

    void TurnTo(Vector3 point)
    {
        var stand = view.goCamera!;
        float far = Vector3.Distance(stand.Position, point), step = Platform.Flow.Time.Step;
        var now = stand.Position + stand.Ahead * far;
        var next = Maths.MoveTowards(now, Maths.Lerp(now, point, Turning * step), Fastest * step * far * 2 * MathF.Tan(float.DegreesToRadians(view.camera!.fieldOfView) / 2));
        view.SetLookAt(ballType == BallType.ThrowBall ? WithBall(next) : next);
        opening = Math.Max(opening, Math.Min(view.camera!.fieldOfView, Reaching(point)));
    }

    /// <summary>The lens that has a place well inside the picture: it closes no faster than the camera turns there.</summary>
    static float Reaching(Vector3 point)
    {
        var stand = view.goCamera!;
        var seen = Vector3.Transform(point - stand.Position, Quaternion.Inverse(stand.Rotation));
        return seen.Z < 1 ? Infield : Degrees(Math.Max(Math.Abs(seen.X) / Aspect, Math.Abs(seen.Y)) / seen.Z / Well);
    }

    /// <summary>The middle of the picture, or as near to it as leaves the ball inside.</summary>
    Vector3 WithBall(Vector3 middle)
    {
        var eye = view.CurrentCameraPos();
        var ahead = Turn.Look(middle - eye);
        var ball = Vector3.Transform(match.ballMgr.GetBallPos() - eye, Quaternion.Inverse(ahead));
        if (ball.Z < 1) return middle;
        var (spot, reach) = (new Vector2(ball.X, ball.Y) / ball.Z, new Vector2(Aspect, 1) * MathF.Tan(float.DegreesToRadians(view.camera!.fieldOfView) / 2) * Inside);
        return eye + Vector3.Transform(new Vector3(spot - Vector2.Clamp(spot, -reach, reach), 1), ahead) * Vector3.Distance(eye, middle);
    }

    /// <summary>The ball, the place where it comes down, and him who runs there: as it falls the picture closes on him.</summary>
    Vector3 Between(Vector3 place, Vector3 ball)
    {
        var man = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } player } ? player.FootStepPos with { Y = AboveAim } : place;
        (var middle, view.camSmoothFov.least) = Hold(Widest, ball, place with { Y = 0 }, man);
        return middle;
    }

    /// <summary>The middle of the picture that has the ball, all these places and what is around them, and its lens.</summary>
    static (Vector3 Middle, float Lens) Hold(float widest, Vector3 ball, params ReadOnlySpan<Vector3> places)
    {
        var eye = view.CurrentCameraPos();
        var (ahead, far) = (Turn.Look(places[0] - eye), Vector3.Distance(eye, places[0]));
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        Add(ball, AroundBall);
        foreach (var place in places) Add(place, Closest / 2);
        var (middle, half) = ((low + high) / 2, (high - low) / 2);
        return (eye + Vector3.Transform(new Vector3(middle, 1), ahead) * far, Math.Min(widest, Degrees(Math.Max(half.X / Aspect, half.Y))));

        void Add(Vector3 place, float around)
        {
            var seen = Vector3.Transform(place - eye, Quaternion.Inverse(ahead));
            if (seen.Z < 1) return;
            var (at, room) = (new Vector2(seen.X, seen.Y) / seen.Z, new Vector2(around / seen.Z));
            (low, high) = (Vector2.Min(low, at - room), Vector2.Max(high, at + room));
        }
    }

    public override void UpdateFOV()
    {
        var lens = view.camSmoothFov;
        if (isThrown && Math.Max(lens.least, view.camera!.fieldOfView) is var now)
            lens.least = Maths.MoveTowards(now, opening, (opening > now ? Opening : Closing) * Platform.Flow.Time.Step);
        if (lens.duration <= 0) view.camera!.fieldOfView = Math.Max(lens.target, lens.least);
    }

    /// <summary>
    /// Moves along with a thrown ball, and with one that has got away from a fielder: there he stays in the picture, near enough to
    /// be seen getting up and going after it.
    /// </summary>
    void FollowThrow()
    {
        isThrown |= ballType != BallType.LoseBall;
        var ball = match.ballMgr.GetBallPos();
        // From high above a foul it would lose the throw to a base, and end with nothing but the ground in the picture.
        if (isFacing && isThrown)
        {
            isFacing = false;
            view.MoveCamera(BehindNet);
            Cut(lookAtTarget = ball);
        }
        var place = view.CurrentCameraPos() - (lookAtTarget - ball) with { Y = 0 };
        var scorer = isThrown ? Scorer : null;
        if (scorer != null) place = Maths.MoveTowards(place, BehindNet with { Y = place.Y }, Platform.Flow.Time.Step * traceData.traceSpeed * Back);
        view.MoveCamera(Above(BeforePosts(place), scorer != null));
        lookAtTarget = ball;
        TurnTo(scorer != null ? Home(scorer, ball) : isThrown ? FollowInfield(ball) : Between(ball, ball));
    }

    /// <summary>
    /// Out in the field, from where it has followed the ball, the camera has the plate behind it. With the play over it goes along with him
    /// who has scored.
    /// </summary>
    Vector3 Home(RunnerAI scorer, Vector3 ball) => view.CurrentCameraPos().Z > Leaving ? WithPlate(ball)
        : Play(scorer.isScore && match.GetGameState() is GameStateType.Score or GameStateType.TurnEnd ? scorer.GetFootStepPos() : default, scorer, ball);

    /// <summary>An infielder's throw to a base where somebody is to be put out.</summary>
    Vector3 FollowInfield(Vector3 ball) =>
        Engine.DEFENSE_MANAGER is { THROW_MANAGER.Player.isInfielder: true, THROW_CATCH_MANAGER: { SetupDone: true, PlayDone: false, Base: >= MBaseType.Base1 and <= MBaseType.Base3 } receive }
            ? PlayAt(receive.Base, ball) : WithRunners(ball);

    Vector3 PlayAt(MBaseType goal, Vector3 ball) => Play(Vell.Mechanism.Utility.GetBasePos(goal), AIFunc.GetBaseAheadRunner(goal, false), ball);

    /// <summary>Where he stands to whom the ball is thrown.</summary>
    static Vector3? Receiver => Engine.DEFENSE_MANAGER.THROW_CATCH_MANAGER is { SetupDone: true, PlayDone: false, Player: { } player } ? player.FootStepPos : null;

    /// <summary>The ball, him to whom it is thrown, who runs to a base, and a batter who has come farther than to first.</summary>
    Vector3 WithRunners(Vector3 ball)
    {
        (var middle, opening) = Hold(Infield, ball, Receiver ?? ball, Runner(0), Runner(1), Runner(2), Runner(3));
        return Towards(middle, ball);

        Vector3 Runner(int number) => Engine.OFFENSE_MANAGER.GetRunner(number) is { isOut: false } man
            && (man.runState is >= RunDirection.RunTo1B and <= RunDirection.Return3B and not RunDirection.RunToH
                || number == 0 && man.runState is RunDirection.OnBase2B or RunDirection.OnBase3B)
            ? man.GetFootStepPos() : ball;
    }

    /// <summary>The middle of a base, him who runs there, and the ball while it is played. The lens closes on them as they come together.</summary>
    Vector3 Play(Vector3 goal, RunnerAI? runner, Vector3 ball)
    {
        (var middle, opening) = Hold(Infield, IsPlaying || IsInfieldPlay ? ball : goal, goal, runner?.GetFootStepPos() ?? goal, Receiver ?? goal);
        return Towards(middle, ball);
    }

    /// <summary>While the ball is thrown the picture turns ahead of it at once: <see cref="WithBall"/> keeps it inside.</summary>
    Vector3 Towards(Vector3 middle, Vector3 ball) => ballType == BallType.ThrowBall ? middle : Opened(ball, middle, opening);

    static Vector3 WithPlate(Vector3 ball) => Opened(ball, Vector3.Lerp(ball, default, Inwards), Infield);

    /// <summary>From the ball to where the picture shall have its middle, as far as the lens is open yet: the ball stays in it.</summary>
    static Vector3 Opened(Vector3 ball, Vector3 middle, float lens)
    {
        float open = Math.Min(view.camera!.fieldOfView / lens, 1);
        return Vector3.Lerp(ball, middle, open * open);
    }

    /// <summary>Behind home plate the posts of the stand's roof begin where the shot does: it goes no farther back.</summary>
    static Vector3 BeforePosts(Vector3 place)
    {
        var (at, most) = (new Vector2(place.X, place.Z), Math.Abs(view.GetCurrentCameraData()?.position.Z ?? 0));
        if (at.Y >= 0 || at.Length() <= most) return place;
        at *= most / at.Length();
        return new Vector3(at.X, place.Y, at.Y);
    }
}
