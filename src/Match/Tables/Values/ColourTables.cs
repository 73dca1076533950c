using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The colours that screens and texts name by number.</summary>
public sealed class ContentsColorTBL : KeyedTable<ContentsColorTBL, ContentsColorData>
{
    ContentsColorTBL() { }

    protected override string KeyWord => nameof(ContentsColorData);

    public static Colour GetColor(int tid) => GetData(tid)?.color ?? Colour.White;
    public static UIColor GetUIColor(int tid) => GetData(tid)?.uiColor ?? UIColor.White;
    public static string GetHexColor(int tid) => GetData(tid)?.hexColor ?? "ffffff";
    public static string GetString(int tid, string text) => GetUIColor(tid).ToString(text);
}

public sealed class ContentsGradientTBL : KeyedTable<ContentsGradientTBL, ContentsGradientData>
{
    ContentsGradientTBL() { }

    public static new ContentsGradientData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

public sealed class ContentsOutLineTBL : KeyedTable<ContentsOutLineTBL, ContentsOutLineData>
{
    ContentsOutLineTBL() { }

    public static new ContentsOutLineData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

public sealed class ContentsShadowTBL : KeyedTable<ContentsShadowTBL, ContentsShadowData>
{
    ContentsShadowTBL() { }

    public static new ContentsShadowData? GetData(int tid) => EffectTables.Find(Inst.dicData, tid, Inst);
}

static class EffectTables
{
    /// <summary>These three tables report a missing row in a line of their own form.</summary>
    public static TRow? Find<TRow>(Dictionary<int, TRow> rows, int tid, ITable table) where TRow : class
    {
        if (rows.TryGetValue(tid, out var row)) return row;
        Log.Error($"[TBL{table} : {typeof(TRow).Name}({tid}) is not exists!");
        return null;
    }
}

/// <summary>Colours of the match. Not every number has one, so a miss is no mistake.</summary>
public sealed class InGameColorTBL : KeyedTable<InGameColorTBL, InGameColorData>
{
    InGameColorTBL() { }

    public static bool GetColor(int tid, out UIColor color)
    {
        bool any = GetData(tid, out var row);
        color = row?.color ?? UIColor.White;
        return any;
    }

    public static bool GetData(int tid, out InGameColorData? row) => Inst.dicData.TryGetValue(tid, out row);

    /// <summary>The first row of exactly this colour.</summary>
    public static bool GetData(UIColor color, out InGameColorData? row)
    {
        row = Inst.dicData.Values.FirstOrDefault(r => r.color == color);
        return row != null;
    }
}
