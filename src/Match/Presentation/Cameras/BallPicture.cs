using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>What the picture of a batted ball should be, from where the camera stands: its middle and its lens.</summary>
sealed class BallPicture(GameManager match)
{
    /// <summary>Degrees of the lens at most.</summary>
    const float Widest = 46;
    /// <summary>Metres free around a fielder's feet: to his sides, where the buttons of whoever plays are, below them and above.</summary>
    readonly record struct Room(float Beside, float Below, float Above);

    /// <summary>A ball along the ground is thrown on at once: the picture needn't open much after it has closed on who picks it up.</summary>
    static readonly Room AtFly = new(5, 1.8f, 5.5f), AtGrounder = new(8, 4.5f, 7.5f), NearMan = new(2, 1.3f, 3.9f), NearFly = new(2, 1.3f, 3.5f);
    /// <summary>Metres above the field from which on a ball is in the middle, as long as he who runs for it stays in the picture.</summary>
    const float Centred = 20;
    /// <summary>Seconds by which it goes before a ball in the air. By all of its lag, one that falls steeply would leave it at the top.</summary>
    public const float Ahead = FieldCamera.Lag * 0.6f;

    /// <summary>How few degrees the lens may have for the ball's distance.</summary>
    float longest;
    /// <summary>The ball comes down behind or beside the plate, right below the stand: it is above the picture until the last of its fall.</summary>
    public bool IsBehind { get; private set; }
    /// <summary>Where somebody had to hurry back to as a liner was caught. He is seen until the play is over.</summary>
    Vector3? returning;

    static GameCamera view => GameCamera.Inst;
    BallType ballType => match.ballMgr.ballType;

    /// <param name="place">Where the ball comes down, or somebody has it.</param>
    public void Setup(Vector3 place)
    {
        float least = Of(HitCameraMovementDataType.Distance_Lerp_Min), most = Of(HitCameraMovementDataType.Distance_Lerp_Max);
        longest = Maths.Lerp(Of(HitCameraMovementDataType.Cam_Fov_Min_Dist), Of(HitCameraMovementDataType.Cam_Fov_Max_Dist), (place.Length() - least) / (most - least));
        (IsBehind, returning) = (place.Z < Math.Abs(place.X) / 3, null);
    }

    static float Of(HitCameraMovementDataType type) => HitCameraMovementTBL.GetData(type);

    /// <summary>
    /// One that comes down behind the plate, until somebody has it. Many metres farther to the side than behind, and so farther from the stand, there is
    /// room for ball and man in one picture.
    /// </summary>
    public BallPhysics? FlyBehind => IsBehind && ballType == BallType.HitBall && match.ballMgr.ballPhysics is { } flight
        && flight.GetImpactPosition(0) is var place && Math.Abs(place.X) + place.Z < Aside ? flight : null;
    const float Aside = 8;

    /// <summary>Who has caught it, and where he looks.</summary>
    public (Vector3, float) Catcher(Vector3 man)
    {
        returning ??= FindReturning(man);
        return IsBehind ? Around(man, NearMan, 0, Widest, man) : Around(man, man, TowardsFirst(man), returning ?? man);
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
    public (Vector3, float) WithBall(float ahead)
    {
        // Above the ball of a home run its words are shown.
        const float way = 0.8f, beyond = 5;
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
            _ => null,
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
    public (Vector3, float) UnderFly(BallPhysics flight)
    {
        const float last = 0.3f, lag = 2.5f, ahead = 0.1f, open = 1, opening = 0.3f, least = 0.4f;
        var (defense, plan) = (Engine.DEFENSE_MANAGER, Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER);
        var (goal, end) = (plan.CatchPos, plan.Time);
        var man = plan.CatchPlayer?.FootStepPos ?? flight.GetImpactPosition(0);
        var fall = flight.GetPosition(Math.Clamp(defense.CurTime + ahead, end - last, end)) - flight.GetPosition(end) with { Y = 0 };
        // While he runs the picture comes after him: it aims before him.
        var way = (goal - man) with { Y = 0 };
        man += way * (lag / MathF.Max(way.Length(), lag));
        return Around(man, NearFly, 0, Widest, man + fall * Math.Clamp(1 - (end - open - defense.CurTime) * opening, least, 1));
    }

    /// <summary>Nobody can play a ball that bounces out, but he whose part of the field it is runs after it.</summary>
    static E_PLAYER_POSITION OutfielderAt(Vector3 place) =>
        (place.X / place.Z) switch { < -0.3f => E_PLAYER_POSITION.ePP_LF, > 0.3f => E_PLAYER_POSITION.ePP_RF, _ => E_PLAYER_POSITION.ePP_CF };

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
        foreach (var place in places) sight.Include(place, FieldCamera.AroundBall, ref low, ref high);
        sight.Include(ball, FieldCamera.AroundBall, ref low, ref high);
        float wanted = Math.Clamp(Sight.Lens((high - low) / 2), least, most);
        // What is left over of it lies above them: crowd and sky rather than grass. The higher a ball, the nearer it is to the middle, for beside it the score is shown.
        var corner = Sight.Corner(wanted);
        float middle = (low.X + high.X) / 2, free = Math.Max(corner.X - (high.X - low.X) / 2, 0);
        middle += Math.Clamp(sight.Find(ball).Slope.X - middle, -free, free) * Math.Min(ball.Y / Centred, 1);
        return (sight.At(new(middle, Math.Max(low.Y + corner.Y, high.Y - corner.Y)), far), wanted);
    }
}
