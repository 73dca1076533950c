using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>All camera shots of a match. Their depth of field is in a second file.</summary>
public sealed class CameraDataTBL : ListTable<CameraDataTBL, CameraData>
{
    /// <summary>Versions of the two files that this program knows; others are read with a warning.</summary>
    public const int camDataVersion = CameraData.Version, dofDataVersion = CameraData.Version;

    CameraDataTBL() { }

    public override IEnumerable<(string File, Type Row)> Files => [("CameraData", typeof(CameraData)), ("CameraData_DOF", typeof(CameraData.DOF))];

    public override bool Initialize()
    {
        if (!LoadData("TBL", "CameraData")) return false;
        if (LoadData_DOF("TBL", "CameraData_DOF")) return true;
        TableManager.LogError("Table load failed! : {0}'s DOF( DepthOfField )", this);
        return false;
    }

    protected override bool Begin(TableReader reader)
    {
        CheckVersion(reader, camDataVersion, "CAM");
        return true;
    }

    public bool LoadData_DOF(string folder, string file)
    {
        var reader = new TableReader();
        if (!reader.Open(folder, file)) return false;
        CheckVersion(reader, dofDataVersion, "DOF");
        while (reader.ReadLine(out Cells cells))
        {
            var dof = new CameraData.DOF();
            dof.Read(ref cells);
            if (lstData.Find(row => row.no == dof.no && row.type == dof.type) is { } shot) shot.dof = dof;
        }
        reader.Close();
        return true;
    }

    static void CheckVersion(TableReader reader, int expected, string file)
    {
        if (reader.ReadVersion(out int found) && found != expected)
            Log.Warning($"[TBL] Versions do not match : {expected} != {found}.({file} file)");
    }

    /// <summary>Finds the shots of a type that this camera level may show.</summary>
    public static bool GatherFromTBL(CameraType type, CameraLevel level, List<CameraData> list)
    {
        list.Clear();
        foreach (var row in Inst.lstData)
            if (row.type == type && row.level <= level) list.Add(row);
        return list.Count > 0;
    }
}

/// <summary>Several versions of one shot. One of them is picked at random each time.</summary>
public sealed class CameraDataEx(List<CameraData> rows) : ICameraData
{
    public readonly List<CameraData> dataList = [.. rows];

    public bool isValid => dataList.Count > 0;
    public CameraType getType => isValid ? dataList[0].type : CameraType.None;
    public CameraData getData => dataList[Chance.Show.Range(0, dataList.Count)];
}
