namespace Ballclub;

public sealed partial class StadiumConfigTBL
{
    /// <summary>How far the light has changed during a half-inning. The type is 0 for the top and 1 for the bottom.</summary>
    public static float GetBlendingInningData(int inning, int type) =>
        GetData((StadiumConfigType)(2 * inning + (type == 0 ? 4 : 5)));
}

public sealed partial class IngameDirectionConstTBL
{
    public static new int GetData(eIngameDirectionConst type) =>
        (int)ConstTable<IngameDirectionConstTBL, eIngameDirectionConst>.GetData(type);
}
