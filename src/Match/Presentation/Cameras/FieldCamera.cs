using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Goes along with a play, from the stand behind the plate down over the field, and turns calmly.</summary>
public abstract class FieldCamera(GameManager match) : ACamera(match)
{
    /// <summary>
    /// It comes down from the stand as it leaves it: metres from home plate where it begins to, metres in which it does, and how
    /// far beside the foul lines there are no stands.
    /// </summary>
    const float Leaving = -22, Descent = 24, Aside = 12;
    /// <summary>How fast it climbs and sinks, in metres a second.</summary>
    const float Climbing = 20;
    /// <summary>How fast it turns, and how many heights of its picture in a second at most.</summary>
    const float Turning = 7, Fastest = 3;
    /// <summary>Metres from the lower to the upper edge round a man: he is a good quarter of the picture.</summary>
    const float AroundMan = 6.5f;
    /// <summary>Metres that must be free around the ball.</summary>
    protected const float AroundBall = 1.2f;

    /// <summary>From the place where something happens to the middle of its picture.</summary>
    protected static readonly Vector3 AboveGround = new(0, 2, 0);

    protected CameraTraceData traceData { get; private set; } = new();

    /// <summary>What it was about a tick ago: the place where the ball comes down, the ball itself, or who has it.</summary>
    protected Vector3 lookAtTarget;

    public override void Setup(SceneObject? target) => traceData = CameraTraceTBL.GetData() ?? traceData;

    public override void UpdateFOV()
    {
        var lens = view.camSmoothFov;
        if (lens.duration <= 0) view.camera!.fieldOfView = Math.Max(lens.target, lens.least);
    }

    // --- Where it stands

    /// <summary>A tick's way towards a place, as high as before.</summary>
    protected static Vector3 Step(Vector3 from, Vector3 to, float speed) => Maths.MoveTowards(from, to with { Y = from.Y }, speed * Time.Step);

    /// <summary>It climbs and sinks only slowly. Behind home plate the posts of the stand's roof begin where the shot does: it goes no farther back.</summary>
    protected static void MoveTo(Vector3 place, float height)
    {
        var (at, most) = (new Vector2(place.X, place.Z), Math.Abs(view.GetCurrentCameraData()!.position.Z));
        if (at.Y < 0 && at.Length() > most) at *= most / at.Length();
        view.MoveCamera(new Vector3(at.X, Maths.MoveTowards(view.CurrentCameraPos().Y, height, Climbing * Time.Step), at.Y));
    }

    /// <summary>Over the field it goes down to the men; over the stands it can't.</summary>
    protected float Lowest(Vector3 place)
    {
        float high = view.GetCurrentCameraData()!.position.Y, inside = Math.Min(place.Z, place.Z - Math.Abs(place.X) + Aside);
        return Maths.Lerp(high, high * traceData.traceY, (inside - Leaving) / Descent);
    }

    // --- Where it looks

    /// <summary>A tick's turn towards a place: what it looks at then.</summary>
    protected static Vector3 Turned(Vector3 place)
    {
        var stand = view.goCamera!;
        float far = Vector3.Distance(stand.Position, place);
        var now = stand.Position + stand.Ahead * far;
        return Maths.MoveTowards(now, Maths.Lerp(now, place, Turning * Time.Step), Fastest * Time.Step * far * 2 * Sight.Corner(view.camera!.fieldOfView).Y);
    }

    /// <summary>The middle of the picture that has the ball, men at all these places and what is around them, and its lens.</summary>
    protected static (Vector3 Middle, float Lens) Hold(Vector3 ball, params ReadOnlySpan<Vector3> places)
    {
        var eye = view.CurrentCameraPos();
        var sight = Sight.Towards(eye, places[0]);
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        sight.Include(ball, AroundBall, ref low, ref high);
        foreach (var place in places) sight.Include(place, AroundMan / 2, ref low, ref high);
        return (sight.At((low + high) / 2, Vector3.Distance(eye, places[0])), Sight.Lens((high - low) / 2));
    }
}
