/*
 * Looks up play settings by game mode, row id or rule type. Each lookup reports a miss and then
 * returns 0 or null instead of throwing, so callers must be ready for that value.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class PlaySettingDefineTBL
{
    public static int GetPlaySettingType(GameMode mode)
    {
        if (Inst.dicData.TryGetValue((int)mode, out var row)) return row.typeId;
        Log.Warning($"[Warning] Not contained Key. Mode : {mode}");
        return 0;
    }
}

public sealed partial class PlaySettingTypeTBL
{
    public static new PlaySettingData? GetData(int tid)
    {
        if (Inst.dicData.TryGetValue(tid, out var row)) return row;
        Log.Warning($"[Warning] Not contained Key. tid : {tid}");
        return null;
    }
}

public sealed partial class PlayTypeSettingTBL
{
    public static PlayTypeSettingData? GetData(PlayRuleType type)
    {
        // Searches the rows themselves, not their keys. If several share the rule type, the first
        // one enumerated wins.
        if (Inst.dicData.Values.FirstOrDefault(row => row.playRuleType == type) is { } row) return row;
        TableManager.Missing(Inst, Inst.KeyWord, type);
        return null;
    }
}
