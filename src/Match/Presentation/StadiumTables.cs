/*
 * Binds the rows for stadiums, stadium rules and weather to their table types; a weather row's
 * prob is its weight in a draw.
 */
namespace Ballclub;

public sealed class StadiumTBL : KeyedTable<StadiumTBL, StadiumData>
{
    StadiumTBL() { }
    protected override string KeyWord => "stadium";

    public static List<int> GetUsableStadiumTIDs() => [.. Inst.dicData.Values.Where(row => row.isUsed).Select(row => row.TID)];
    /// <summary>
    /// Takes the first in the order of dicData, or null if no row is in use.
    /// </summary>
    public static StadiumData? GetFirstUsedData() => Inst.dicData.Values.FirstOrDefault(row => row.isUsed);
}

public sealed partial class StadiumConfigTBL : RuleTable<StadiumConfigTBL, StadiumConfigType>
{
    StadiumConfigTBL() { }
}

public sealed class WeatherSettingTBL : DrawTable<WeatherSettingTBL, WeatherSettingData>
{
    WeatherSettingTBL() { }
    protected override string KeyWord => "WeatherSetting";
    protected override int Weight(WeatherSettingData row) => row.prob;
}
