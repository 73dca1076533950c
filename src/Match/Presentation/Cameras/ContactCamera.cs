using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The views of play from contact on: the lens opens, and then turns, only as far as a batted ball needs to stay in the
/// picture. After a foul it goes back, for the next pitch is seen in the same shot.
/// </summary>
sealed class ContactCamera
{
    /// <summary>Degrees of the lens before it turns as well; the part of the picture that the ball may use.</summary>
    const float Widest = 44, Inside = 0.86f;
    /// <summary>
    /// Metres of height that a picture from the outfield shows at home plate at most. Whoever has hit stays in it, and a ball that
    /// needs more flies out of it: the next shot has its whole flight.
    /// </summary>
    const float Readable = 5;
    /// <summary>The part of the way from the camera to the plate on which it would have to look down after a grounder.</summary>
    const float Passing = 0.6f;
    /// <summary>How near to its edge the men at home may come then.</summary>
    const float Aside = 0.25f;
    /// <summary>How fast it turns after the ball at most, from the outfield, and how fast it goes back.</summary>
    const float Turning = 9, Returning = 4;
    /// <summary>How steeply it looks after a foul, as a slope: behind one that goes straight up there is nothing but sky.</summary>
    const float Steepest = 0.25f;

    static float Part(float speed) => Math.Min(Time.Step * speed, 1);

    Quaternion turn;
    float lens;
    bool isAway;

    /// <summary>Another shot is on: how it looks is what this goes back to.</summary>
    public void Reset() => isAway = false;

    /// <param name="ball">Where it is; null while nobody has hit it.</param>
    public void Update(Camera camera, Vector3? ball, bool isFoul)
    {
        if (ball == null && !isAway) return;
        var stand = camera.Object;
        if (!isAway) (turn, lens, isAway) = (stand.Rotation, camera.fieldOfView, true);
        if (ball != null) Follow(camera, stand, ball.Value, isFoul);
        else Return(camera, stand);
    }

    void Follow(Camera camera, SceneObject stand, Vector3 ball, bool isFoul)
    {
        var sight = new Sight(stand.Position, turn);
        var (spot, ahead) = sight.Find(ball);
        float far = sight.Find(default).Ahead;
        bool isFromOutfield = Vector3.Transform(Vector3.UnitZ, turn).Z < 0;
        // One that flies past the camera can't be followed. Nor, from the outfield, one that flies away from it: those who look after it are seen.
        if (ahead < (isFromOutfield ? far * Passing : 1) || isFromOutfield && isFoul) return;
        float most = isFromOutfield ? Sight.Lens(new(0, Readable / 2 / far)) : Widest;
        var (open, lift) = Open(spot / Inside, Math.Max(most, lens));

        sight = sight with { Rotation = turn * Turn.Look(new Vector3(0, lift, 1)) };
        var edge = Sight.Corner(open) * Inside;
        var beyond = sight.Beyond(ball, edge);
        if (isFromOutfield)
        {
            float home = sight.Find(default).Slope.X;
            beyond = new(Math.Clamp(beyond.X, home - Aside * edge.X, home + Aside * edge.X), 0);
        }
        float steepest = Math.Max(Steepest - lift, 0);
        if (isFoul && beyond.Y > steepest) beyond *= steepest / beyond.Y;
        // Turned about its own axes, a camera that looks up would tilt the horizon.
        var aim = beyond == Vector2.Zero ? sight.Rotation : Turn.Look(sight.At(beyond, 1) - sight.Eye);
        float part = isFromOutfield ? Part(Turning) : 1;
        (camera.fieldOfView, stand.Rotation) = (float.Lerp(camera.fieldOfView, open, part), Quaternion.Slerp(stand.Rotation, aim, part));
    }

    /// <summary>
    /// The lens that has a spot in its picture, and the slope to its middle. The picture grows to the side of the ball alone: opened
    /// evenly, it would let in whoever stands right before the camera.
    /// </summary>
    (float Lens, float Lift) Open(Vector2 spot, float most)
    {
        float below = Math.Max(lens / 2, Degrees(-spot.Y)), above = Math.Max(lens / 2, Degrees(spot.Y));
        float open = Math.Min(Math.Max(below + above, Sight.Lens(spot with { Y = 0 })), most);
        return (open, MathF.Tan(float.DegreesToRadians(open / 2 - below)));

        static float Degrees(float slope) => float.RadiansToDegrees(MathF.Atan(slope));
    }

    void Return(Camera camera, SceneObject stand)
    {
        float part = Part(Returning);
        (camera.fieldOfView, stand.Rotation) = (float.Lerp(camera.fieldOfView, lens, part), Quaternion.Slerp(stand.Rotation, turn, part));
        if (Math.Abs(camera.fieldOfView - lens) > 0.02f) return;
        (camera.fieldOfView, stand.Rotation, isAway) = (lens, turn, false);
    }
}
