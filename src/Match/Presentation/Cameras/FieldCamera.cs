using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Shows a play from one place, most often behind home plate, and turns and zooms calmly.</summary>
public abstract class FieldCamera(GameManager match) : ACamera(match)
{
    /// <summary>How readily it turns and zooms: half of the way takes 1.7 of it, in parts of a second.</summary>
    const float Turning = 5, Zooming = 4.2f;
    /// <summary>How fast it may close: with 1 the lens is halved in 0.7 s.</summary>
    const float Closing = 1.4f;
    /// <summary>Metres from the lower to the upper edge round a man: he is a good quarter of the picture.</summary>
    const float AroundMan = 6.5f;
    /// <summary>Metres that must be free around the ball.</summary>
    protected const float AroundBall = 1.2f;

    /// <summary>How fast it turns and zooms.</summary>
    Vector3 turning;
    float zooming;

    /// <summary>A cut to a picture.</summary>
    protected void Cut((Vector3 Aim, float Lens) picture)
    {
        (turning, zooming) = (default, 0);
        view.SetLookAt(picture.Aim);
        view.camera!.fieldOfView = picture.Lens;
    }

    /// <summary>A tick's turn and zoom towards a picture. Both begin and end gently.</summary>
    protected void Steer((Vector3 Aim, float Lens) wanted)
    {
        var (stand, camera, step) = (view.goCamera!, view.camera!, Time.Step);
        turning += (((wanted.Aim - stand.Position).Unit() - stand.Ahead) * Turning - 2 * turning) * Turning * step;
        zooming = Math.Max(zooming + (MathF.Log(wanted.Lens / camera.fieldOfView) * Zooming - 2 * zooming) * Zooming * step, -Closing);
        view.SetLookAt(stand.Position + stand.Ahead + turning * step);
        camera.fieldOfView *= MathF.Exp(zooming * step);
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
