/*
 * Turns the shots of the Cameras source into numbered camera rows, and into focus rows for those
 * with blur. Both tables walk the same sequence from Shots, which puts a mirrored left-handed twin
 * behind a shot when Hand finds one, so their numbers agree. Hand works on the names of enum
 * members alone and also serves the staged scenes.
 */
using System.Numerics;

namespace Ballclub.Baker;

/// <summary>The shots of a match, drawn as an eye and a point to look at, and what of them is sharp.</summary>
sealed class CamerasRecipe() : TableRecipe("Cameras")
{
    const float Near = 0.3f, Far = 700, Shadows = 120, FocalLength = 85;

    protected override Dictionary<string, Action<TableText>> Tables(SourceFolder source) => new()
    {
        ["CameraData"] = table =>
        {
            table.Row($"Ver.{CameraData.Version}");
            int number = 0;
            foreach (var shot in Shots(source))
            {
                // Yaw is measured from the Z axis towards X, and pitch is negated so that looking
                // down is positive: a Way of (0, -1, 1) gives yaw 0 and pitch 45 degrees.
                float yaw = MathF.Atan2(shot.Way.X, shot.Way.Z), pitch = -MathF.Atan2(shot.Way.Y, new Vector2(shot.Way.X, shot.Way.Z).Length());
                table.Row(++number, shot.Type.ToString(), shot.Action.ToString(), shot.Type.ToString(), nameof(CameraLevel._00),
                    shot.Eye.X, shot.Eye.Y, shot.Eye.Z, float.RadiansToDegrees(pitch), float.RadiansToDegrees(yaw), 0,
                    shot.Angle, Near, Far, shot.Names.ToString(), shot.Arm.ToString(), "-", 0, 0, 0, shot.Turn, Shadows);
            }
        },
        ["CameraData_DOF"] = table =>
        {
            table.Row($"Ver.{CameraData.Version}");
            int number = 0;
            foreach (var shot in Shots(source))
            {
                // Counts shots without blur too, since the number must match the shot's row in
                // CameraData.
                number++;
                if (shot.Blur > 0) table.Row(number, shot.Type.ToString(), nameof(CameraData.DOF.FocusType.Distance), 0, 0, 0, shot.Way.Length(), shot.Blur, FocalLength);
            }
        },
    };

    /// <summary>Each shot of a right-hander is followed by its mirrored twin.</summary>
    static IEnumerable<Shot> Shots(SourceFolder source)
    {
        foreach (var shot in source.Read<Shot>("Cameras"))
        {
            yield return shot;
            if (Hand.Other(shot.Type) is { } twin) yield return shot.Mirrored(twin);
        }
    }

    sealed class Shot : IRow
    {
        public CameraType Type;
        public CameraActionType Action;
        public Vector3 Eye, Way;
        public float Angle, Blur, Turn = 3;
        public bool Names, Arm;

        public Shot Mirrored(CameraType type)
        {
            // A shallow copy is enough: the fields are plain values, so changing the twin's
            // vectors leaves this shot alone.
            var twin = (Shot)MemberwiseClone();
            twin.Type = type;
            twin.Eye.X = -Eye.X;
            twin.Way.X = -Way.X;
            return twin;
        }

        public void Read(ref Cells cells)
        {
            Type = cells.Enum<CameraType>();
            Eye = new(cells.Float(), cells.Float(), cells.Float());
            // The row holds the point looked at, but Way keeps the difference from the eye.
            // Mirroring can therefore negate X in both, and the distance stays the same.
            Way = new Vector3(cells.Float(), cells.Float(), cells.Float()) - Eye;
            Angle = cells.Float();
            while (!cells.IsEmpty)
            {
                // Marks may come in any order. One with an unreadable number, such as "blur x",
                // falls through to the action names and ends in the fault.
                var mark = cells.Text().Trim();
                if (mark == "names") Names = true;
                else if (mark == "arm") Arm = true;
                else if (mark.StartsWith("blur ") && float.TryParse(mark[5..], out float blur)) Blur = blur;
                else if (mark.StartsWith("turn ") && float.TryParse(mark[5..], out float turn)) Turn = turn;
                else if (!Enum.TryParse(mark, out Action)) throw cells.Fault($"'{mark}' is none of names, arm, blur N, turn N, {string.Join(", ", Enum.GetNames<CameraActionType>())}");
            }
        }
    }
}

/// <summary>Names that tell right-handers (_R) from left-handers (_L).</summary>
static class Hand
{
    /// <summary>The left-handed twin; none for a name without a hand.</summary>
    public static T? Other<T>(T type) where T : struct, Enum
    {
        var name = type.ToString();
        // A hand at the end of the name takes precedence: A_R_B_R becomes A_R_B_L, while A_R_B
        // becomes A_L_B.
        var twin = name.EndsWith("_R") ? name[..^1] + "L" : name.Replace("_R_", "_L_");
        // The twin must also exist in the enum; otherwise the result is null, as for a name
        // without a hand.
        return twin != name && Enum.TryParse(twin, out T other) ? other : null;
    }
}
