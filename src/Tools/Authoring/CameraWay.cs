using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>Writes a curve from the editor into the file with the movements of shots.</summary>
static class CameraWay
{
    /// <summary>The shot begins where the curve does, and travels along it from the next build on.</summary>
    public static void Keep(ShotRow row, BSpline way, BSpline gaze, float seconds)
    {
        string name = $"{row.Type}".ToLowerInvariant();
        (row.Eye, row.Aim) = (way.FindPosition(0), gaze.IsCurve ? gaze.FindPosition(0) : row.Aim);
        // The places in the file are relative to the camera's direction at the beginning.
        var back = Quaternion.Inverse(Turn.Look(row.Aim - row.Eye));
        string text = $"{name}: CameraClip seconds={seconds} ease=InOutSine way=\"{Places(way)}\"{(gaze.IsCurve ? $" gaze=\"{Places(gaze)}\"" : "")}";

        string file = ContentFolder.File(CameraClip.File.Split('/'));
        var lines = File.ReadLines(file).Where(line => !line.StartsWith($"{name}:")).Append(text);
        DataFolder.Replace(file, string.Concat(lines.Select(static line => line + "\n").ToList()));
        row.Marks = string.Join(", ", [.. row.Marks.Split(", ", StringSplitOptions.RemoveEmptyEntries).Where(static mark => !mark.StartsWith("clip ")), $"clip {name}"]);

        string Places(BSpline curve) => string.Join(' ', curve.Points.Select(point => Vector3.Transform(point - row.Eye, back))
            .Select(static at => $"{ShotRow.Short(at.X)},{ShotRow.Short(at.Y)},{ShotRow.Short(at.Z)}"));
    }
}
