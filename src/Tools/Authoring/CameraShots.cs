using System.Numerics;

namespace Ballclub.Tools;

/// <summary>The shots of a match as their source has them, to be looked through and changed.</summary>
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
        // The build has made the table's shots of these, in the same order.
        var all = CameraDataTBL.GetDataList().ToLookup(static shot => shot.type);
        foreach (var same in Rows.GroupBy(static row => row.Type))
            foreach (var (row, shot) in same.Zip(all[same.Key])) made[row] = shot;
    }

    public string Columns => text.Columns;

    public List<ShotRow> Of(CameraType type) => Rows.FindAll(row => row.Type == type);

    /// <summary>All ways to show this, or the shots that have the word in their names.</summary>
    public List<ShotRow> Like(string word) =>
        Enum.TryParse(word, true, out CameraType type) && Of(type) is { Count: > 0 } ways ? ways : Rows.FindAll(row => $"{row.Type}".Contains(word, StringComparison.OrdinalIgnoreCase));

    /// <summary>As the match would show it. Marks that were changed count after the next build.</summary>
    public CameraData DataOf(ShotRow row)
    {
        var way = row.Aim - row.Eye;
        float across = new Vector2(way.X, way.Z).Length();
        var shot = made.GetValueOrDefault(row) ?? new CameraData { type = row.Type, near = 0.3f, far = 700, activeCatcherArm = true };
        (shot.position, shot.fov) = (row.Eye, row.Angle);
        shot.rotation = new Vector3(-MathF.Atan2(way.Y, across), MathF.Atan2(way.X, way.Z), 0) * 180 / MathF.PI;
        return shot;
    }

    /// <summary>Another way to show the same, next to it.</summary>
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
