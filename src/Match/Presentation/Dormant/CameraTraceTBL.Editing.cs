using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class CameraTraceTBL
{
    /// <summary>Takes the place of the row with its number, or stands where its number belongs.</summary>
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

    /// <summary>Sets a row and writes the whole table, for whoever tries values while the game runs.</summary>
    public static void Export(CameraTraceData? row)
    {
        if (SetData(row)) DataFolder.Replace(DataFolder.File("Resources", "TBL", "CameraTraceTBL.txt"), string.Concat(Inst.lstData.Select(static one => $"{one}\n")));
    }
}
