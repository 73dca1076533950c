namespace Ballclub;

/// <summary>The colours that screens and texts name by number.</summary>
public sealed partial class ContentsColorTBL : KeyedTable<ContentsColorTBL, ContentsColorData>
{
    ContentsColorTBL() { }

    protected override string KeyWord => nameof(ContentsColorData);

    public static UIColor GetUIColor(int tid) => GetData(tid)?.uiColor ?? UIColor.White;
    public static string GetHexColor(int tid) => GetData(tid)?.hexColor ?? "ffffff";
    public static string GetString(int tid, string text) => GetUIColor(tid).ToString(text);
}

public sealed partial class ContentsGradientTBL : KeyedTable<ContentsGradientTBL, ContentsGradientData>
{
    ContentsGradientTBL() { }
}

public sealed partial class ContentsOutLineTBL : KeyedTable<ContentsOutLineTBL, ContentsOutLineData>
{
    ContentsOutLineTBL() { }
}

public sealed partial class ContentsShadowTBL : KeyedTable<ContentsShadowTBL, ContentsShadowData>
{
    ContentsShadowTBL() { }
}

/// <summary>Colours of the match. Not every number has one, so a missing row isn't an error.</summary>
public sealed partial class InGameColorTBL : KeyedTable<InGameColorTBL, InGameColorData>
{
    InGameColorTBL() { }
}
