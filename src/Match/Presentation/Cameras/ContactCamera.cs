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
    /// <summary>Metres of height that a picture from far away shows at home plate before it leaves people for a ball that flies to the side.</summary>
    const float Readable = 15;
    const float Back = 7, Aspect = 16f / 9;
    /// <summary>
    /// Metres that a camera over the outfield goes back for each one that a ball comes towards it, and back and up for each one
    /// that it rises. From near by the ball would soar, and the picture show either the crowd alone or dots at home.
    /// </summary>
    const float GivesWay = 1.5f, BacksOff = 0.5f, Rises = 1.1f;
    /// <summary>How steeply it looks after a foul, as a slope: behind one that goes straight up there is nothing but sky.</summary>
    const float Steepest = 0.25f;

    Quaternion turn;
    Vector3 place;
    float lens;
    bool isAway;

    /// <summary>Another shot is on: where it stands is where this goes back to.</summary>
    public void Reset() => isAway = false;

    /// <param name="ball">Where it is; null while nobody has hit it.</param>
    public void Update(Camera camera, Vector3? ball, bool isFoul)
    {
        if (ball == null && !isAway) return;
        var stand = camera.Object;
        if (!isAway) (place, turn, lens, isAway) = (stand.Position, stand.Rotation, camera.fieldOfView, true);
        if (ball != null) Follow(camera, stand, ball.Value, isFoul);
        else Return(camera, stand);
    }

    void Follow(Camera camera, SceneObject stand, Vector3 at, bool isFoul)
    {
        var (ahead, level) = (Vector3.Transform(Vector3.UnitZ, turn), turn);
        if (ahead.Z < 0)
        {
            float height = Math.Max(at.Y - place.Y, 0);
            stand.Position = place + new Vector3(0, height * Rises, Math.Max(at.Z, 0) * GivesWay + height * BacksOff);
            level = Turn.Look(place + ahead * Vector3.Dot(-place, ahead) - stand.Position);
        }
        var ball = Vector3.Transform(at - stand.Position, Quaternion.Inverse(level));
        // One that flies past the camera into the stands can't be followed.
        if (ball.Z < 1) return;
        // The picture grows to the side of the ball alone: opened evenly, it would let in whoever stands right before the camera.
        var spot = new Vector2(ball.X, ball.Y) / ball.Z / Inside;
        float half = float.DegreesToRadians(lens) / 2, below = Math.Max(half, MathF.Atan(-spot.Y)), above = Math.Max(half, MathF.Atan(spot.Y));
        float aside = Math.Min(2 * MathF.Atan(Math.Abs(spot.X) / Aspect), 2 * MathF.Atan(Readable / 2 / stand.Position.Length()));
        float open = Math.Min(Math.Max(below + above, aside), Math.Max(float.DegreesToRadians(Widest), 2 * half));
        camera.fieldOfView = float.RadiansToDegrees(open);
        float lift = MathF.Tan(open / 2 - below);
        var aim = level * Turn.Look(new Vector3(0, lift, 1));

        var seen = Vector3.Transform(Vector3.Transform(ball, level), Quaternion.Inverse(aim));
        spot = new Vector2(seen.X, seen.Y) / seen.Z;
        var reach = new Vector2(Aspect, 1) * MathF.Tan(open / 2) * Inside;
        var beyond = spot - Vector2.Clamp(spot, -reach, reach);
        float steepest = Math.Max(Steepest - lift, 0);
        if (isFoul && beyond.Y > steepest) beyond *= steepest / beyond.Y;
        // Turned about its own axes, a camera that looks up would tilt the horizon.
        stand.Rotation = beyond == Vector2.Zero ? aim : Turn.Look(Vector3.Transform(new Vector3(beyond, 1), aim));
    }

    void Return(Camera camera, SceneObject stand)
    {
        float part = Math.Min(Time.Step * Back, 1);
        stand.Position = Vector3.Lerp(stand.Position, place, part);
        camera.fieldOfView += (lens - camera.fieldOfView) * part;
        stand.Rotation = Quaternion.Slerp(stand.Rotation, turn, part);
        if (Math.Abs(camera.fieldOfView - lens) > 0.02f) return;
        (camera.fieldOfView, stand.Position, stand.Rotation, isAway) = (lens, place, turn, false);
    }
}
