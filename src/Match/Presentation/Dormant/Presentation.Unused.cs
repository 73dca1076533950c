namespace Ballclub;

public sealed partial class StadiumConfigTBL
{
    /// <summary>How far the light has gone over in a half inning: top 0, bottom 1.</summary>
    public static float GetBlendingInningData(int inning, int type) =>
        GetData((StadiumConfigType)(2 * inning + (type == 0 ? 4 : 5)));
}

public sealed partial class IngameDirectionConstTBL
{
    public static new int GetData(eIngameDirectionConst type) =>
        (int)ConstTable<IngameDirectionConstTBL, eIngameDirectionConst>.GetData(type);
}
