namespace Ballclub;

/// <summary>How loud each group of sounds is at full volume, in percent. A group without a row is silent.</summary>
public sealed class SoundGroupTBL : KeyedTable<SoundGroupTBL, SoundGroupData>
{
    SoundGroupTBL() { }

    protected override string KeyWord => "type";

    protected override void Add(SoundGroupData row)
    {
        var type = (SoundGroupType)row.type;
        if (!AddData(type, row.volumePercent)) TableManager.LogError("{0} : data({1}) add failed!", this, type);
    }

    /// <summary>Only the first row of a group counts.</summary>
    public bool AddData(SoundGroupType type, int value) => dicData.TryAdd((int)type, new SoundGroupData { type = (int)type, volumePercent = value });

    public static int GetData(SoundGroupType type)
    {
        if (Inst.dicData.TryGetValue((int)type, out var row)) return row.volumePercent;
        TableManager.Missing(Inst, Inst.KeyWord, type);
        return 0;
    }
}
