using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>Shows a play from one place, most often behind home plate, and turns and zooms calmly.</summary>
public abstract class FieldCamera(GameManager match) : ACamera(match)
{
    // --- Where it stands in a play

    /// <summary>Behind the plate, above the net.</summary>
    protected static readonly Vector3 behindPlate = new(0, 11, -27);
    /// <summary>Beyond third base: who runs there or to second base comes towards it.</summary>
    protected static readonly Vector3 besideThird = new(-27, 7.5f, -6);
    /// <summary>Beyond first base: behind second base is left field.</summary>
    protected static readonly Vector3 besideFirst = besideThird with { X = -besideThird.X };

    protected static bool IsBehindPlate => view.CurrentCameraPos() == behindPlate;
    protected static bool IsBesideInfield => view.CurrentCameraPos() is var stand && (stand == besideFirst || stand == besideThird);

    /// <summary>Seconds for which a shot is seen at least.</summary>
    internal const float LeastShot = 1.2f;
    /// <summary>Metres from home plate beyond which a throw comes from the outfield.</summary>
    protected const float OutfieldFrom = 55;

    // --- How it moves

    /// <summary>How readily it turns and zooms: half of the way takes 1.7 of it, in parts of a second.</summary>
    const float Turning = 5, Zooming = 4.2f;
    /// <summary>How fast it may close: with 1 the lens is halved in 0.7 s.</summary>
    const float Closing = 1.4f;
    /// <summary>Metres from the lower to the upper edge round a man: he is a good quarter of the picture.</summary>
    const float AroundMan = 6.5f;
    /// <summary>Metres that must be free around the ball.</summary>
    internal const float AroundBall = 1.2f;

    /// <summary>How soon it takes up a new aim: one that jumps from ball to man doesn't jerk it.</summary>
    const float Easing = 9;

    /// <summary>How fast it turns and zooms.</summary>
    Vector3 turning;
    float zooming;
    /// <summary>Where it is about to look.</summary>
    Vector3 heading;

    /// <summary>A cut to a picture.</summary>
    protected void Cut((Vector3 Aim, float Lens) picture)
    {
        (turning, zooming) = (default, 0);
        view.SetLookAt(picture.Aim);
        heading = view.goCamera!.Ahead;
        view.camera!.fieldOfView = picture.Lens;
    }

    /// <summary>Seconds by which a picture comes after what moves evenly.</summary>
    internal const float Lag = 2 / Turning + 1 / Easing;

    /// <summary>It has come down to the field for who has the ball in the end. False where others would stand before him, null until it is tried.</summary>
    bool? isClose;

    public override void Setup(SceneObject? target) => isClose = null;

    /// <summary>A cut to somebody, with whom it stays then. False where others would stand before him.</summary>
    protected bool StayWith(DPlayer player)
    {
        const float middle = 1.1f, around = 3.6f;
        bool isCut = isClose == null;
        if (!(isClose ??= ComeClose(player))) return false;
        var man = player.FootStepPos with { Y = middle };
        var picture = (man, LensFor(around, man));
        if (isCut) Cut(picture);
        else Steer(picture);
        return true;
    }

    /// <summary>
    /// At the height of his eyes: behind him are the wall and the crowd rather than grass. Who is beside the field is seen from the mound, for towards
    /// the plate there are the dugouts. It goes round him a little, to the middle of the field if it can: from where it was he would only leap nearer.
    /// </summary>
    static bool ComeClose(DPlayer player)
    {
        const float away = 15, eyes = 1.6f, aside = 0.6f, far = 6, back = -0.7f, near = 9;
        var man = player.FootStepPos;
        var from = Math.Abs(man.X) > man.Z ? Utility.MoundPos : view.CurrentCameraPos();
        var way = ((from - man) with { Y = 0 }).Unit() * away;
        // Who is already on his way back to his place would show only his back until he turns there.
        if (Vector3.Dot(way, player.forwardVector()) < 0 && Vector3.Distance(man, Utility.GetDefaultPosition(player.DefenseRole, false)) > far) way = player.forwardVector() * away;
        // Who throws still looks after the ball when it has gone.
        var front = Engine.DEFENSE_MANAGER.THROW_MANAGER is { SetupDone: true, Player: var thrower, TargetPos: var goal } && thrower == player
            ? ((goal - man) with { Y = 0 }).Unit() : player.forwardVector();
        return TakeStand(man.X < 0 ? -aside : aside) || TakeStand(man.X < 0 ? aside : -aside);

        bool TakeStand(float turn)
        {
            var side = Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn));
            var stand = man with { Y = eyes } + side;
            if (Vector3.Dot(front, side) < back * away || !IsClear(stand, man) || IsBehindOffense(stand, man)) return false;
            view.MoveCamera(stand);
            // A ball on its way round the infield would be as large as his head.
            view.camSmoothNear.Stop();
            view.camera!.near = near;
            return true;
        }
    }

    /// <summary>Neither a fielder nor an umpire is between two places, or could soon walk in.</summary>
    internal static bool IsClear(Vector3 from, Vector3 to)
    {
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men())
            if (IsBetween(fielder.FootStepPos, from, to)) return false;
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (Engine.JUDGE_MANAGER.GetJudge(b) is { } umpire && IsBetween(umpire.GetPos(), from, to)) return false;
        return true;
    }

    /// <summary>A runner or a coach is between two places.</summary>
    static bool IsBehindOffense(Vector3 from, Vector3 to)
    {
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && IsBetween(runner.GetFootStepPos(), from, to)) return true;
        return IsThere(MBaseType.Base1) || IsThere(MBaseType.Base3);

        bool IsThere(MBaseType b) => Engine.COACH_MANAGER.GetCoach(b) is { } coach && IsBetween(coach.GetFootPos(), from, to);
    }

    static bool IsBetween(Vector3 other, Vector3 from, Vector3 to)
    {
        const float aside = 3.5f, himself = 1;
        other.Y = from.Y = to.Y = 0;
        var way = to - from;
        float along = Math.Clamp(Vector3.Dot(other - from, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(other, to) > himself && Vector3.Distance(other, from + way * along) < aside * (1 - along) + himself;
    }

    /// <summary>It turns and zooms on as another one has done until now.</summary>
    protected void Continue(FieldCamera before) => (turning, zooming, heading) = (before.turning, before.zooming, before.heading);

    /// <summary>A tick's turn and zoom towards a picture. Both begin and end gently.</summary>
    protected void Steer((Vector3 Aim, float Lens) wanted)
    {
        var (stand, camera, step) = (view.goCamera!, view.camera!, Time.Step);
        heading = Vector3.Lerp(heading, (wanted.Aim - stand.Position).Unit(), Easing * step);
        turning += ((heading - stand.Ahead) * Turning - 2 * turning) * Turning * step;
        zooming = Math.Max(zooming + (MathF.Log(wanted.Lens / camera.fieldOfView) * Zooming - 2 * zooming) * Zooming * step, -Closing);
        view.SetLookAt(stand.Position + stand.Ahead + turning * step);
        camera.fieldOfView *= MathF.Exp(zooming * step);
    }

    /// <summary>The middle of the picture that has the ball, men at all these places and what is around them, and its lens.</summary>
    protected static (Vector3 Middle, float Lens) Hold(Vector3 ball, params ReadOnlySpan<Vector3> places)
    {
        var eye = view.CurrentCameraPos();
        float far = Vector3.Distance(eye, places[0]);
        var (middle, lens) = (places[0], 0f);
        // Slopes far from the middle are too large: the second look, from the middle found first, is the true one.
        for (int i = 0; i < 2; i++)
        {
            var sight = Sight.Towards(eye, middle);
            var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            sight.Include(ball, AroundBall, ref low, ref high);
            foreach (var place in places) sight.Include(place, AroundMan / 2, ref low, ref high);
            (middle, lens) = (sight.At((low + high) / 2, far), Sight.Lens((high - low) / 2));
        }
        return (middle, lens);
    }
}
