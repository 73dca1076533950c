using System.Numerics;
using Ballclub.Platform.Base;
using Raylib_cs;
using Camera = Ballclub.Platform.World.Camera;

namespace Ballclub.Desktop.Space;

/// <summary>Draws marks on the view of a camera, for tools.</summary>
public static class CameraSight
{
    /// <summary>Returns the position of a point of the ballpark on a picture of 1280 x 720 pixels.</summary>
    static Vector2 Seen(this Camera camera, Vector3 point)
    {
        var at = Vector3.Transform(point - camera.Object.Position, Quaternion.Inverse(camera.Object.Rotation));
        float size = 360 / MathF.Tan(camera.fieldOfView * MathF.PI / 360) / at.Z;
        return new Vector2(640 + at.X * size, 360 - at.Y * size);
    }

    public static void DrawZone(this Camera camera, in Picture picture)
    {
        float unit = picture.Width / 1280f;
        var (one, other) = (camera.Seen(new Vector3(-0.25f, 1.08f, 0)), camera.Seen(new Vector3(0.25f, 0.52f, 0)));
        Raylib.DrawRectangleLinesEx(new(MathF.Min(one.X, other.X) * unit, one.Y * unit, MathF.Abs(other.X - one.X) * unit, (other.Y - one.Y) * unit), 3 * unit, Color.White);
    }

    /// <summary>Darkens a part of the picture. The numbers are for 1280 x 720 pixels.</summary>
    public static void Shade(in Picture picture, int x, int y, int width, int height)
    {
        float unit = picture.Width / 1280f;
        Raylib.DrawRectangleRec(new(x * unit, y * unit, width * unit, height * unit), new(10, 50, 40, 150));
    }

    /// <summary>Draws a path, without the parts behind the camera.</summary>
    public static void DrawWay(this Camera camera, in Picture picture, IReadOnlyList<Vector3> way, Colour colour)
    {
        float unit = picture.Width / 1280f;
        var ink = Raylib.ColorFromNormalized(new Vector4(colour.R, colour.G, colour.B, colour.A));
        bool IsAhead(Vector3 point) => Vector3.Dot(point - camera.Object.Position, Vector3.Transform(Vector3.UnitZ, camera.Object.Rotation)) > camera.near;
        for (int i = 1; i < way.Count; i++)
            if (IsAhead(way[i - 1]) && IsAhead(way[i])) Raylib.DrawLineEx(camera.Seen(way[i - 1]) * unit, camera.Seen(way[i]) * unit, 3 * unit, ink);
    }
}
