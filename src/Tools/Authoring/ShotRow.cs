using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>A row of the source of camera shots: where the camera is, where it aims, its angle and its marks.</summary>
sealed class ShotRow : IRow
{
    public CameraType Type;
    public Vector3 Eye, Aim;
    public float Angle;
    public string Marks = "";

    public void Read(ref Cells cells)
    {
        Type = cells.Enum<CameraType>();
        Eye = new(cells.Float(), cells.Float(), cells.Float());
        Aim = new(cells.Float(), cells.Float(), cells.Float());
        Angle = cells.Float();
        var marks = new List<string>();
        while (!cells.IsEmpty) marks.Add(cells.Text().Trim());
        Marks = string.Join(", ", marks);
    }

    /// <summary>The row as text, in the columns of the file.</summary>
    public string Write()
    {
        string numbers = string.Concat(((float[])[Eye.X, Eye.Y, Eye.Z, Aim.X, Aim.Y, Aim.Z]).Select(static n => $"{Short(n)},".PadRight(9)));
        return $"{Type + ",",-42}{numbers}{Short(Angle)}{(Marks.Length > 0 ? $", {Marks}" : "")}";
    }

    /// <summary>A number with two digits at most. Adding 0 avoids "-0".</summary>
    public static string Short(float number) => (MathF.Round(number, 2) + 0).ToString("0.##");

    /// <summary>Takes over the position and direction of a camera. The point at which it aims stays at the same distance.</summary>
    public void Take(CameraData shot)
    {
        float far = Vector3.Distance(Eye, Aim);
        (Eye, Aim, Angle) = (shot.position, shot.position + Vector3.Transform(Vector3.UnitZ, Turn.FromEuler(shot.rotation)) * far, shot.fov);
    }

    public ShotRow Copy() => (ShotRow)MemberwiseClone();
}
