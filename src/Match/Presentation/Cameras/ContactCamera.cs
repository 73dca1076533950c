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
    /// <summary>How near to its edge the men at home may come then.</summary>
    const float Aside = 0.25f;
    /// <summary>How fast it turns back; from the outfield it also turns after the ball no faster.</summary>
    const float Turning = 9;
    const float Aspect = 16f / 9;
    /// <summary>How steeply it looks after a foul, as a slope: behind one that goes straight up there is nothing but sky.</summary>
    const float Steepest = 0.25f;

    static float Part => Math.Min(Time.Step * Turning, 1);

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

    void Follow(Camera camera, SceneObject stand, Vector3 at, bool isFoul)
    {
        var (ball, home, before) = (Seen(at, turn), Seen(default, turn), (Lens: camera.fieldOfView, stand.Rotation));
        // One that flies past the camera into the stands can't be followed.
        if (ball.Z < 1) return;
        // The picture grows to the side of the ball alone: opened evenly, it would let in whoever stands right before the camera.
        var spot = new Vector2(ball.X, ball.Y) / ball.Z / Inside;
        float half = float.DegreesToRadians(lens) / 2, below = Math.Max(half, MathF.Atan(-spot.Y)), above = Math.Max(half, MathF.Atan(spot.Y));
        bool isFromOutfield = Vector3.Transform(Vector3.UnitZ, turn).Z < 0;
        float most = isFromOutfield ? 2 * MathF.Atan(Readable / 2 / home.Z) : float.DegreesToRadians(Widest);
        float open = Math.Min(Math.Max(below + above, 2 * MathF.Atan(Math.Abs(spot.X) / Aspect)), Math.Max(most, 2 * half));
        camera.fieldOfView = float.RadiansToDegrees(open);
        float lift = MathF.Tan(open / 2 - below);
        var aim = turn * Turn.Look(new Vector3(0, lift, 1));

        (ball, home) = (Seen(at, aim), Seen(default, aim));
        spot = new Vector2(ball.X, ball.Y) / ball.Z;
        var reach = new Vector2(Aspect, 1) * MathF.Tan(open / 2) * Inside;
        var beyond = spot - Vector2.Clamp(spot, -reach, reach);
        if (isFromOutfield) beyond = new(Math.Clamp(beyond.X, home.X / home.Z - Aside * reach.X, home.X / home.Z + Aside * reach.X), 0);
        float steepest = Math.Max(Steepest - lift, 0);
        if (isFoul && beyond.Y > steepest) beyond *= steepest / beyond.Y;
        // Turned about its own axes, a camera that looks up would tilt the horizon.
        stand.Rotation = beyond == Vector2.Zero ? aim : Turn.Look(Vector3.Transform(new Vector3(beyond, 1), aim));
        if (isFromOutfield) (camera.fieldOfView, stand.Rotation) = (float.Lerp(before.Lens, camera.fieldOfView, Part), Quaternion.Slerp(before.Rotation, stand.Rotation, Part));

        Vector3 Seen(Vector3 place, Quaternion turn) => Vector3.Transform(place - stand.Position, Quaternion.Inverse(turn));
    }

    void Return(Camera camera, SceneObject stand)
    {
        (camera.fieldOfView, stand.Rotation) = (float.Lerp(camera.fieldOfView, lens, Part), Quaternion.Slerp(stand.Rotation, turn, Part));
        if (Math.Abs(camera.fieldOfView - lens) > 0.02f) return;
        (camera.fieldOfView, stand.Rotation, isAway) = (lens, turn, false);
    }
}
