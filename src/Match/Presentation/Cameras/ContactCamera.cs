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
    const float Back = 7, Aspect = 16f / 9;

    Quaternion turn;
    float lens;
    bool isAway;

    /// <summary>Another shot is on: where it stands is where this goes back to.</summary>
    public void Reset() => isAway = false;

    public void Update(Camera camera, bool follows)
    {
        if (!follows && !isAway) return;
        var stand = camera.Object;
        if (!isAway) (turn, lens, isAway) = (stand.Rotation, camera.fieldOfView, true);
        if (follows) Follow(camera, stand);
        else Return(camera, stand);
    }

    void Follow(Camera camera, SceneObject stand)
    {
        var ball = Vector3.Transform(Instance.Ball.position - stand.Position, Quaternion.Inverse(turn));
        // One that flies past the camera can't be followed.
        if (ball.Z < 1) return;
        var spot = new Vector2(ball.X, ball.Y) / ball.Z;
        float most = MathF.Tan(float.DegreesToRadians(Widest) / 2), half = Math.Max(Math.Abs(spot.X) / Aspect, Math.Abs(spot.Y)) / Inside;
        camera.fieldOfView = Math.Max(lens, float.RadiansToDegrees(2 * MathF.Atan(Math.Min(half, most))));
        var reach = new Vector2(Aspect, 1) * most * Inside;
        var beyond = spot - Vector2.Clamp(spot, -reach, reach);
        stand.Rotation = beyond == Vector2.Zero ? turn : turn * Turn.Look(new Vector3(beyond, 1));
    }

    void Return(Camera camera, SceneObject stand)
    {
        float part = Math.Min(Time.Step * Back, 1);
        camera.fieldOfView += (lens - camera.fieldOfView) * part;
        stand.Rotation = Quaternion.Slerp(stand.Rotation, turn, part);
        if (Math.Abs(camera.fieldOfView - lens) > 0.02f) return;
        (camera.fieldOfView, stand.Rotation, isAway) = (lens, turn, false);
    }
}
