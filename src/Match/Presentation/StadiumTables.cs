namespace Ballclub;

public sealed class StadiumTBL : KeyedTable<StadiumTBL, StadiumData>
{
    StadiumTBL() { }
    protected override string KeyWord => "stadium";

    public static List<int> GetUsableStadiumTIDs() => [.. Inst.dicData.Values.Where(row => row.isUsed).Select(row => row.TID)];
    public static StadiumData? GetFirstUsedData() => Inst.dicData.Values.FirstOrDefault(row => row.isUsed);
}

public sealed class StadiumConfigTBL : RuleTable<StadiumConfigTBL, StadiumConfigType>
{
    StadiumConfigTBL() { }

    /// <summary>How far the light has gone over in a half inning: top 0, bottom 1.</summary>
    public static float GetBlendingInningData(int inning, int type) =>
        GetData((StadiumConfigType)(2 * inning + (type == 0 ? 4 : 5)));
}

public sealed class WeatherSettingTBL : DrawTable<WeatherSettingTBL, WeatherSettingData>
{
    WeatherSettingTBL() { }
    protected override string KeyWord => "WeatherSetting";
    protected override int Weight(WeatherSettingData row) => row.prob;
}
