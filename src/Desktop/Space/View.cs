using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Space;

/// <summary>
/// The view of a camera or a light. The game's coordinates are left-handed, and so are those of the graphics card (right, up,
/// ahead). So nothing is mirrored, and text on textures can be read.
/// </summary>
readonly struct View
{
    public readonly Vector3 Eye, Right, Up, Ahead;

    /// <summary>Place on the screen = four dot products with (x, y, z, 1).</summary>
    public readonly Rows Clip;

    /// <summary>At a distance of one metre, half of the picture's height shows 1 / Zoom metres.</summary>
    public readonly float Zoom;

    public readonly record struct Rows(Vector4 X, Vector4 Y, Vector4 Z, Vector4 W);

    public View(Camera camera, float aspect) : this(camera.Object.Position, camera.Object.Rotation, camera.fieldOfView, aspect, camera.near, camera.far, camera.Target == null) { }

    /// <param name="isShot">Whether it fills the window and not just an image on a screen.</param>
    public View(Vector3 eye, Quaternion turn, float fieldOfView, float aspect, float near, float far, bool isShot = true)
    {
        Eye = eye;
        (Right, Up, Ahead) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        Zoom = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        // Shots are composed for the usual shape of the window. A narrower one shows more above and below, and nothing less at the sides.
        if (isShot) Zoom *= MathF.Min(aspect / (Screen.Reference.X / Screen.Reference.Y), 1);
        Clip = new Rows(Row(Right * (Zoom / aspect)), Row(Up * Zoom), Depth(near, far), Row(Ahead));
    }

    View(in View other, float near, float far)
    {
        this = other;
        Clip = Clip with { Z = Depth(near, far) };
    }

    /// <summary>Returns the view of everything that is cut off because it is nearer than this.</summary>
    public View Before(float near) => new(this, 0.3f, near);

    Vector4 Depth(float near, float far) => Row(Ahead * ((far + near) / (far - near))) - new Vector4(0, 0, 0, 2 * far * near / (far - near));

    /// <summary>
    /// A parallel view in the direction of a light. Its size is half the width and height in metres, and how far
    /// it reaches in both directions.
    /// </summary>
    public View(Vector3 middle, Vector3 along, float half, float reach)
    {
        var turn = Turn.Look(along);
        Eye = middle;
        (Right, Up, Ahead) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        Zoom = 1;
        Clip = new Rows(Row(Right / half), Row(Up / half), Row(Ahead / reach), new Vector4(0, 0, 0, 1));
    }

    Vector4 Row(Vector3 axis) => new(axis, -Vector3.Dot(axis, Eye));

    public bool Sees(Vector3 middle, float radius)
    {
        var p = new Vector4(middle, 1);
        float w = Vector4.Dot(Clip.W, p) + radius * 2, edge = w + radius * Zoom;
        return w > radius && MathF.Abs(Vector4.Dot(Clip.X, p)) < edge && MathF.Abs(Vector4.Dot(Clip.Y, p)) < edge;
    }
}
