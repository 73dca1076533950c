using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>
/// The views from behind the plate from contact on: the lens opens, and then turns, only as far as a batted ball needs to stay in the
/// picture. After a foul it goes back, for the next pitch is seen in the same shot. From the outfield the picture holds until the next
/// shot, which has the ball's whole flight.
/// </summary>
sealed class ContactCamera
{
    /// <summary>Degrees of the lens before it turns as well; the part of the picture that the ball may use.</summary>
    const float Widest = 44, Inside = 0.86f;
    /// <summary>How fast it goes back.</summary>
    const float Returning = 4;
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
        // One that flies past the camera can't be followed.
        if (ahead < 1 || Vector3.Transform(Vector3.UnitZ, turn).Z < 0) return;
        var (open, lift) = Open(spot / Inside, Math.Max(Widest, lens));

        sight = sight with { Rotation = turn * Turn.Look(new Vector3(0, lift, 1)) };
        var edge = Sight.Corner(open) * Inside;
        var beyond = sight.Beyond(ball, edge);
        float steepest = Math.Max(Steepest - lift, 0);
        if (isFoul && beyond.Y > steepest) beyond *= steepest / beyond.Y;
        // Turned about its own axes, a camera that looks up would tilt the horizon.
        (camera.fieldOfView, stand.Rotation) = (open, beyond == Vector2.Zero ? sight.Rotation : Turn.Look(sight.At(beyond, 1) - sight.Eye));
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
