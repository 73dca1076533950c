/*
 * Looks up colours and text effects by row number. The gradient, outline and shadow tables share
 * one search that logs a missing row and returns null, while InGameColorTBL reports a miss only
 * through its return value.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

static class EffectTables
{
    /// <summary>Finds a row of one of these three tables. They log a missing row in a format of their own.</summary>
    public static TRow? Find<TRow>(Dictionary<int, TRow> rows, int tid, ITable table) where TRow : class
    {
        if (rows.TryGetValue(tid, out var row)) return row;
        Log.Error($"[TBL{table} : {typeof(TRow).Name}({tid}) is not exists!");
        return null;
    }
}

public sealed partial class ContentsColorTBL
{
    /// <summary>
    /// A missing row gives white, so a caller can't tell it from a row that is white.
    /// </summary>
    public static Colour GetColor(int tid) => GetData(tid)?.color ?? Colour.White;
}

public sealed partial class ContentsGradientTBL
{
    /// <summary>
    /// Hides the inherited GetData, so a call through this class logs a miss in the format of
    /// EffectTables.
    /// </summary>
    public static new ContentsGradientData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

public sealed partial class ContentsOutLineTBL
{
    public static new ContentsOutLineData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

public sealed partial class ContentsShadowTBL
{
    public static new ContentsShadowData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

public sealed partial class InGameColorTBL
{
    public static bool GetColor(int tid, out UIColor color)
    {
        bool any = GetData(tid, out var row);
        // On a miss the colour is still set, to white, and only the result false tells the
        // difference.
        color = row?.color ?? UIColor.White;
        return any;
    }

    public static bool GetData(int tid, out InGameColorData? row) => Inst.dicData.TryGetValue(tid, out row);

    /// <summary>Finds the first row with exactly this colour.</summary>
    public static bool GetData(UIColor color, out InGameColorData? row)
    {
        // Compares row by row, because the dictionary is keyed by number and not by colour.
        row = Inst.dicData.Values.FirstOrDefault(r => r.color == color);
        return row != null;
    }
}
