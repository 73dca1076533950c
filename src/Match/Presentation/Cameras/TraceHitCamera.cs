using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Follows a batted ball from the stand behind the plate: it stays there, turns to the fielder, and closes on him as he and the ball come
/// together. From the first throw on <see cref="ThrowCamera"/> steers.
/// </summary>
public class TraceHitCamera(GameManager match) : FieldCamera(match)
{
    /// <summary>Metres above the field: so low that an outfielder has wall and crowd behind him, so high that no infielder stands before him.</summary>
    const float Height = 13;
    /// <summary>For a fly that nobody catches it goes as high as the ball, which has trees and stands behind it rather than the sky. The most for each metre to where it comes down.</summary>
    const float Steepest = 0.4f;
    /// <summary>Degrees of the lens at most.</summary>
    const float Widest = 46;
    /// <summary>
    /// Degrees with which it begins at least, so that one sees where on the field the play is, and how many there may be for each
    /// second until somebody has the ball: who has it at once is large from the begin.
    /// </summary>
    const float First = 25, EachSecond = 20;
    /// <summary>Metres free around a fielder's feet: to his sides, where the buttons of whoever plays are, below them and above.</summary>
    readonly record struct Room(float Beside, float Below, float Above);

    /// <summary>A ball along the ground is thrown on at once: the picture needn't open much after it has closed on who picks it up.</summary>
    static readonly Room AtFly = new(5, 1.8f, 5.5f), AtGrounder = new(8, 4.5f, 7.5f), NearMan = new(2, 1.3f, 3.9f), NearFly = new(2, 1.3f, 3.5f);
    /// <summary>Metres above the field from which on a ball is in the middle, as long as he who runs for it stays in the picture.</summary>
    const float Centred = 20;
    /// <summary>Seconds by which it goes before a ball in the air. By all of its lag, one that falls steeply would leave it at the top.</summary>
    const float Ahead = Lag * 0.6f;
    /// <summary>Seconds for which one still sees where a ball has bounced out.</summary>
    const float LookAfter = 0.8f;

    readonly ThrowCamera throws = new(match);
    readonly RoundingCamera rounding = new(match);
    /// <summary>How few degrees the lens may have for the ball's distance.</summary>
    float longest;
    /// <summary>The ball comes down behind or beside the plate, right below the stand: it is above the picture until the last of its fall.</summary>
    bool isBehind;
    bool isThrown;
    /// <summary>Seconds since a ball has bounced out.</summary>
    float sinceOut;
    /// <summary>After the play an infielder throws the ball on to the next one: the picture stays with the out.</summary>
    bool isDone;
    /// <summary>Who is seen from near by then.</summary>
    DPlayer? maker;
    /// <summary>Whether he who has caught a fly is seen from near by; null until then.</summary>
    bool? isNear;
    /// <summary>Where somebody had to hurry back to as a liner was caught. He is seen until the play is over.</summary>
    Vector3? returning;

    public override void Setup(SceneObject? target)
    {
        base.Setup(target);
        throws.Setup(target);
        rounding.Setup(target);
        Utility.CalcHitBallCam(out var place, out _);
        float least = Of(HitCameraMovementDataType.Distance_Lerp_Min), most = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        view.camSmoothNear.Set(3, 5, Of(HitCameraMovementDataType.Cam_Move_Time_Delay), 0.5f);
        longest = Maths.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), (place.Length() - least) / (most - least));
        (isThrown, isDone, maker, isNear, returning, sinceOut, isBehind) = (false, false, null, null, null, 0, place.Z < Math.Abs(place.X) / 3);
        view.MoveCamera(view.CurrentCameraPos() with { Y = HeightFor(place) });
        if (FlyBehind is { } flight)
        {
            Cut(UnderFly(flight));
            return;
        }
        var (aim, lens) = WithBall(0);
        float left = Engine.DEFENSE_MANAGER is { HIT_CATCH_MANAGER: { SetupDone: true, Time: var end }, CurTime: var now } ? end - now : 1;
        Cut((aim, Math.Max(lens, Math.Min(First, left * EachSecond))));
    }

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    float HeightFor(Vector3 landing)
    {
        const float lower = 0.7f;
        float top = match.ballMgr.ballPhysics?.BallBounce_Array[0].GetMaxY() ?? 0;
        // Behind him who waits for it are the wall and the crowd rather than grass.
        if (!isBehind && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFly) top *= lower;
        float most = Vector3.Distance(view.CurrentCameraPos() with { Y = 0 }, landing) * Steepest;
        return Math.Max(Math.Min(top, most), Height);
    }

    public override void UpdateTrace()
    {
        if ((maker ??= Maker) is { } player && StayWith(player)) return;
        isDone |= IsThrownOn;
        if (isDone) return;
        if (isThrown) throws.UpdateTrace();
        else if (FlyBehind is { } flight) Steer(UnderFly(flight));
        else if (throws.IsWinnerDue) BeginThrow();
        else if (rounding.IsDue) rounding.UpdateTrace();
        else if (rounding.End()) Cut(WithBall(0));
        else if (ballType is BallType.HitBall or BallType.LoseBall) Steer(WithBall(Ahead));
        else if (match.gameInfo.hitResult == HitResult.GroundDouble) AwaitBases();
        else if (IsIdle) StayWithCatcher(Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer!);
        else if (view.TargetObj != match.ballMgr.ballObject && !ComingThrow.IsWindingUp && !throws.IsTimeForRunner) Steer(Catcher(view.TargetPos));
        else BeginThrow();
    }

    /// <summary>
    /// One that comes down behind the plate, until somebody has it. Many metres farther to the side than behind, and so farther from the stand, there is
    /// room for ball and man in one picture.
    /// </summary>
    BallPhysics? FlyBehind => isBehind && ballType == BallType.HitBall && match.ballMgr.ballPhysics is { } flight
        && flight.GetImpactPosition(0) is var place && Math.Abs(place.X) + place.Z < Aside ? flight : null;
    const float Aside = 8;

    /// <summary>
    /// After an out in the infield the ball only goes around it. One sees him who has made the play: after a fly as he throws, else as the ball is about to
    /// come to the next one.
    /// </summary>
    DPlayer? Maker
    {
        get
        {
            const float before = 0.35f;
            if (!match.isWatched || match.GetGameState() != GameStateType.Control || Engine.DEFENSE_MANAGER is not
                { HIT_CATCH_MANAGER: { PlayDone: true, CatchPlayer: { } catcher }, THROW_CATCH_MANAGER: { SetupDone: true, Info.IsRounding: true } receive } defense || !IsInInfield(catcher)) return null;
            float time = match.gameInfo.hitResult == HitResult.FlyOut ? defense.THROW_MANAGER.Info.BallStartTime : receive.Time;
            return time - defense.CurTime is > 0 and < before ? catcher : null;
        }
    }

    bool IsThrownOn => ballType == BallType.ThrowBall && Engine.DEFENSE_MANAGER.THROW_MANAGER is { Player: var thrower, IsRounding: var isRounding } && IsInInfield(thrower)
        && (isRounding || match.GetGameState() == GameStateType.TurnEnd);

    // --- Whom it follows

    /// <summary>Who has caught it, and where he looks.</summary>
    (Vector3, float) Catcher(Vector3 man)
    {
        returning ??= FindReturning(man);
        return isBehind ? Around(man, NearMan, 0, Widest, man) : Around(man, man, TowardsFirst(man), returning ?? man);
    }

    /// <summary>
    /// An infielder has caught a liner, for which somebody has gone so far that he must hurry back: a little beyond his base, if that isn't far away.
    /// </summary>
    static Vector3? FindReturning(Vector3 man)
    {
        const float hurries = 1, beyond = 3;
        float nearest = 26;
        Vector3? found = null;
        if (Engine.INFO_CONTAINER is not { hitResult: HitResult.FlyOut, outCount: < 3 } || Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPlayer is not { isInfielder: true }) return null;
        for (int i = 1; i < 4; i++)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { isOut: false, runState: >= RunDirection.Return1B and <= RunDirection.Return3B } runner) continue;
            var bag = Utility.GetBasePos(runner.targetBase);
            float far = Vector3.Distance(man, bag);
            if (far < nearest && Vector3.Distance(runner.GetFootStepPos(), bag) > hurries) (found, nearest) = (bag + (bag - man).Unit() * beyond, far);
        }
        return found;
    }

    /// <summary>The ball, the place where it comes down, and who goes after it.</summary>
    /// <param name="ahead">Seconds by which the picture goes before a ball in the air: it turns and closes so much later, but for a cut.</param>
    (Vector3, float) WithBall(float ahead)
    {
        // Above the ball of a home run its words are shown.
        const float way = 0.8f, near = 10, beyond = 5;
        float room = match.gameInfo.hitResult == HitResult.Homerun ? 6 : 2;
        var (ball, defense) = (match.ballMgr.GetBallPos(), Engine.DEFENSE_MANAGER);
        var landing = ball;
        bool isDown = false;
        if (ballType == BallType.HitBall && match.ballMgr.ballPhysics is { IsActive: true } flight)
        {
            float now = defense.CurTime, end = flight.GetImpactTime(0);
            isDown = now >= end;
            float caught = defense.HIT_CATCH_MANAGER is { SetupDone: true, Time: var time } ? time : float.PositiveInfinity;
            // Along the ground it has room before it, as far as it comes.
            (ball, landing) = isDown ? (flight.GetPosition(Math.Min(now + way, caught)), ball)
                : (flight.GetPosition(Math.Min(TimeShown(now, ahead, caught), end)), flight.GetImpactPosition(0));
        }
        var man = match.gameInfo.hitResult switch
        {
            HitResult.Homerun or HitResult.GroundDouble => defense.GetDPlayer(OutfielderAt(landing)),
            _ when defense.LOSE_BALL_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } chaser } => chaser,
            _ when defense.HIT_CATCH_MANAGER is { SetupDone: true } plan => plan.CatchPlayer,
            // Who runs after a foul in vain, if he comes near it.
            _ => match.gameInfo.isFoul && Vector3.Distance(defense.FIELD_FORMATION_MANAGER.FoulChase, landing) < near ? defense.FIELD_FORMATION_MANAGER.FoulChaser : null,
        };
        var place = man?.FootStepPos ?? landing;
        // One sees past a ball that rolls away from an outfielder: at the wall it isn't at the edge of the picture.
        if (isDown && man is { isInfielder: false }) landing += ((landing - place) with { Y = 0 }).Unit() * beyond;
        return Around(place, ball + room * Vector3.UnitY, landing, TowardsFirst(place));
    }

    /// <summary>
    /// When the ball is where the picture has it. From a fly that somebody will catch the picture comes down sooner than the ball: he is large while he
    /// waits under it, and it falls into his picture, which stands still for it.
    /// </summary>
    static float TimeShown(float now, float ahead, float caught)
    {
        const float down = 2.9f, haste = 5, last = 0.2f;
        float left = caught - now;
        return left is > down or < 0 || !Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFly ? now + ahead : caught - Math.Max(left - ahead - (down - left) * haste, last);
    }

    /// <summary>
    /// He who runs for a fly behind the plate and looks up, seen from above with the field behind him. He is large at first; slowly the picture opens for
    /// the last of its fall, and closes on him as the ball comes into his glove.
    /// </summary>
    (Vector3, float) UnderFly(BallPhysics flight)
    {
        const float last = 0.3f, lag = 2.5f, ahead = 0.1f, open = 1, opening = 0.3f, least = 0.4f;
        var (defense, plan) = (Engine.DEFENSE_MANAGER, Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER);
        var (player, goal, end) = plan is { SetupDone: true, CatchPlayer: { } catcher } ? (catcher, plan.CatchPos, plan.Time)
            : (defense.FIELD_FORMATION_MANAGER.FoulChaser, flight.GetPosition(flight.DownTime), flight.DownTime);
        var man = player?.FootStepPos ?? flight.GetImpactPosition(0);
        var fall = flight.GetPosition(Math.Clamp(defense.CurTime + ahead, end - last, end)) - flight.GetPosition(end) with { Y = 0 };
        // While he runs the picture comes after him: it aims before him.
        var way = (goal - man) with { Y = 0 };
        man += way * (lag / MathF.Max(way.Length(), lag));
        return Around(man, NearFly, 0, Widest, man + fall * Math.Clamp(1 - (end - open - defense.CurTime) * opening, least, 1));
    }

    /// <summary>Nobody can play a ball that bounces out, but he whose part of the field it is runs after it.</summary>
    static E_PLAYER_POSITION OutfielderAt(Vector3 place) =>
        (place.X / place.Z) switch { < -0.3f => E_PLAYER_POSITION.ePP_LF, > 0.3f => E_PLAYER_POSITION.ePP_RF, _ => E_PLAYER_POSITION.ePP_CF };

    /// <summary>
    /// A fly has been caught, and nobody is on base, that was the last out, or an infielder has it, who throws to no base: how the ball comes back
    /// matters to nobody, and the picture stays with him who has caught it.
    /// </summary>
    bool IsIdle => match.gameInfo.hitResult == HitResult.FlyOut
        && Engine.DEFENSE_MANAGER is { CurTime: var now, HIT_CATCH_MANAGER: { PlayDone: true, Time: var caught, CatchPlayer: var catcher }, THROW_MANAGER.Info.TargetBase: MBaseType.None or MBaseType.Relay } && now - caught > CatchSeen
        && (Engine.INFO_CONTAINER.outCount > 2 || AIFunc.IsEmptyRunner() || match.isWatched && IsInInfield(catcher));

    /// <summary>Who has gone far out for a fly throws it in like an outfielder.</summary>
    static bool IsInInfield(DPlayer? player) => player is { isInfielder: true } && player.FootStepPos.Length() < ThrowCamera.Far;

    /// <summary>Seconds for which one sees a catch before anything else.</summary>
    const float CatchSeen = 0.65f;

    /// <summary>Where a ball has bounced out the picture stays for a moment; a cut shows how the runners come to their bases.</summary>
    void AwaitBases()
    {
        if ((sinceOut += Time.Step) < LookAfter) return;
        isThrown = true;
        throws.ShowRunners();
    }

    /// <summary>
    /// From near by, if one sees his face there. An infielder who only gets rid of the ball does so in the wide picture.
    /// </summary>
    void StayWithCatcher(DPlayer catcher)
    {
        const float facing = 0.5f;
        var man = catcher.FootStepPos;
        isNear ??= !isBehind && (Engine.INFO_CONTAINER.outCount > 2 || !catcher.isInfielder) && Vector3.Dot(catcher.forwadVector(), ((view.CurrentCameraPos() - man) with { Y = 0 }).Unit()) > facing;
        if (isNear != true || !StayWith(catcher)) Steer(Catcher(man));
    }

    void BeginThrow()
    {
        isThrown = true;
        throws.Begin(this, isBehind);
        throws.UpdateTrace();
    }

    // --- What the picture should be: its middle and its lens

    /// <summary>A fielder, or where one is expected, the ball and the other places.</summary>
    (Vector3 Aim, float Lens) Around(Vector3 man, Vector3 ball, params ReadOnlySpan<Vector3> places)
    {
        bool isFly = match.gameInfo.hitResult == HitResult.Homerun || Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsFly;
        return Around(man, isFly ? AtFly : AtGrounder, isFly ? 0 : longest, Widest, ball, places);
    }

    /// <summary>As far there is room already for the throw to first base of an infielder who has a grounder, or runs for it.</summary>
    static Vector3 TowardsFirst(Vector3 man) => Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { IsFly: false, CatchPlayer.isInfielder: true }
        ? Vector3.Lerp(man, Utility.GetBasePos(MBaseType.Base1), 0.4f) : man;

    /// <param name="least">Degrees of the lens, like the next one. With too few the picture has the highest place rather than him.</param>
    static (Vector3 Aim, float Lens) Around(Vector3 man, Room room, float least, float most, Vector3 ball, params ReadOnlySpan<Vector3> places)
    {
        man.Y = 0;
        var eye = view.CurrentCameraPos();
        var sight = Sight.Towards(eye, man);
        float far = Vector3.Distance(eye, man);
        var (low, high) = (new Vector2(-room.Beside, -room.Below) / far, new Vector2(room.Beside, room.Above) / far);
        foreach (var place in places) sight.Include(place, AroundBall, ref low, ref high);
        sight.Include(ball, AroundBall, ref low, ref high);
        float wanted = Math.Clamp(Sight.Lens((high - low) / 2), least, most);
        // What is left over of it lies above them: crowd and sky rather than grass. The higher a ball, the nearer it is to the middle, for beside it the score is shown.
        var corner = Sight.Corner(wanted);
        float middle = (low.X + high.X) / 2, free = Math.Max(corner.X - (high.X - low.X) / 2, 0);
        middle += Math.Clamp(sight.Find(ball).Slope.X - middle, -free, free) * Math.Min(ball.Y / Centred, 1);
        return (sight.At(new(middle, Math.Max(low.Y + corner.Y, high.Y - corner.Y)), far), wanted);
    }
}
