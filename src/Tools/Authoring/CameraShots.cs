using System.Numerics;

namespace Ballclub.Tools;

/// <summary>The camera shots of a match in their source file, for tools that show and change them.</summary>
sealed class CameraShots
{
    readonly SourceText<ShotRow> text = new("Cameras", static row => row.Write());
    readonly Dictionary<ShotRow, CameraData> made = [];

    public List<ShotRow> Rows { get; }

    public CameraShots()
    {
        CameraDataTBL.Inst.Destroy();
        CameraDataTBL.Inst.Initialize();
        Rows = [.. text.Rows];
        // The build has made the shots in the table from these rows, in the same order.
        var all = CameraDataTBL.GetDataList().ToLookup(static shot => shot.type);
        foreach (var same in Rows.GroupBy(static row => row.Type))
            foreach (var (row, shot) in same.Zip(all[same.Key])) made[row] = shot;
    }

    public string Columns => text.Columns;

    public List<ShotRow> Of(CameraType type) => Rows.FindAll(row => row.Type == type);

    /// <summary>All versions of the shot with this name, otherwise all shots whose names contain the word.</summary>
    public List<ShotRow> Like(string word) =>
        Enum.TryParse(word, true, out CameraType type) && Of(type) is { Count: > 0 } ways ? ways : Rows.FindAll(row => $"{row.Type}".Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>The shot as the match would show it. Changed marks only take effect after the next build.</summary>
    public CameraData DataOf(ShotRow row)
    {
        var way = row.Aim - row.Eye;
        float across = new Vector2(way.X, way.Z).Length();
        var shot = made.GetValueOrDefault(row) ?? new CameraData { type = row.Type, near = 0.3f, far = 700, activeCatcherArm = true };
        (shot.position, shot.fov) = (row.Eye, row.Angle);
        shot.rotation = new Vector3(-MathF.Atan2(way.Y, across), MathF.Atan2(way.X, way.Z), 0) * 180 / MathF.PI;
        return shot;
    }

    /// <summary>Adds another version of the same shot below it.</summary>
    public ShotRow Copy(ShotRow row)
    {
        var copy = row.Copy();
        text.Add(copy, row);
        Rows.Insert(Rows.IndexOf(row) + 1, copy);
        return copy;
    }

    public void Delete(ShotRow row)
    {
        text.Remove(row);
        Rows.Remove(row);
    }

    public void Save() => text.Save();
}
