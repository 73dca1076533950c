using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class CameraTraceTBL
{
    /// <summary>Replaces the row with the same number. If there is none, the row is added in the right order.</summary>
    public static bool SetData(CameraTraceData? row)
    {
        if (row == null) return false;
        if (GetData(row.uID) is { } old) old.Set(row);
        else
        {
            Inst.lstData.Add(row);
            Inst.lstData.Sort(CameraTraceData.CompareByData);
        }
        return true;
    }

    /// <summary>Changes a row and writes the whole table to its file, for trying values while the game runs.</summary>
    public static void Export(CameraTraceData? row)
    {
        if (SetData(row)) DataFolder.Replace(DataFolder.File("Resources", "TBL", "CameraTraceTBL.txt"), string.Concat(Inst.lstData.Select(static one => $"{one}\n")));
    }
}
