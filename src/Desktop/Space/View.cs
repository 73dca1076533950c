using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Space;

/// <summary>
/// What a camera or a light sees. The game's world is left-handed, and so is what the graphics card expects to the right,
/// up and ahead: nothing is mirrored, and letters on textures read as painted.
/// </summary>
readonly struct View
{
    public readonly Vector3 Eye, Right, Up, Ahead;

    /// <summary>Place on the screen = four dot products with (x, y, z, 1).</summary>
    public readonly Rows Clip;

    /// <summary>Half the picture's height at a distance of one metre shows 1 / this many metres.</summary>
    public readonly float Zoom;

    public readonly record struct Rows(Vector4 X, Vector4 Y, Vector4 Z, Vector4 W);

    public View(Camera camera, float aspect) : this(camera.Object.Position, camera.Object.Rotation, camera.fieldOfView, aspect, camera.near, camera.far) { }

    public View(Vector3 eye, Quaternion turn, float fieldOfView, float aspect, float near = 0.3f, float far = 900)
    {
        Eye = eye;
        (Right, Up, Ahead) = (Vector3.Transform(Vector3.UnitX, turn), Vector3.Transform(Vector3.UnitY, turn), Vector3.Transform(Vector3.UnitZ, turn));
        Zoom = 1 / MathF.Tan(fieldOfView * MathF.PI / 360);
        float a = (far + near) / (far - near), b = -2 * far * near / (far - near);
        Clip = new Rows(Row(Right * (Zoom / aspect)), Row(Up * Zoom), Row(Ahead * a) + new Vector4(0, 0, 0, b), Row(Ahead));
    }

    /// <summary>What the camera cuts away because it is too near.</summary>
    public static View Before(Camera camera, float aspect) => new(camera.Object.Position, camera.Object.Rotation, camera.fieldOfView, aspect, far: camera.near);

    /// <summary>A parallel view along a light: half its breadth and height in metres, and how far it reaches to both sides.</summary>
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
