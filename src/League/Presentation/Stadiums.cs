namespace Ballclub;

/// <summary>A ballpark.</summary>
public sealed class StadiumData : IKeyedRow
{
    [Unique] public int TID;
    [TextId] public int nameStringTID;
    /// <summary>Name of the stadium's scene and of its root object.</summary>
    [Unique, Asset("Stadiums")] public string resource = "";
    [Asset("Texture/GameMatch")] public string icon = "";
    public bool isUsed;
    public readonly StadiumInfoData info = new();
    public readonly StadiumDisplayData display = new();
    public readonly StadiumLensFlareData lens = new();

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        info.name = cells.Text();
        info.regionName = cells.Text();
        nameStringTID = cells.Int();
        resource = cells.Text();
        icon = cells.Text();
        info.seatCount = cells.Int();
        info.penceL = cells.Float();
        info.penceC = cells.Float();
        info.penceR = cells.Float();
        info.length = cells.Float();
        info.home = cells.Int();
        info.szInitial = cells.Text();
        isUsed = cells.Flag();
        info.isDome = cells.Flag();
        display.HRFlashPath = cells.Text();
        display.HRFirePath = cells.Text();
        display.displayPath = cells.Text();
        display.timePath = cells.Text();
        lens.path_day = cells.Text();
        lens.path_night = cells.Text();
        lens.changeInning = cells.Int();
    }
}

public sealed class StadiumInfoData
{
    public string name = "", regionName = "";
    [Valid("5000..100000")] public int seatCount;
    /// <summary>The distance from home plate to the fence in metres: left, centre, right.</summary>
    [Valid("90..130")] public float penceL, penceC, penceR;
    [Valid("100..160")] public float length;
    /// <summary>0: the home team sits on the first-base side.</summary>
    [Valid("0 1")] public int home;
    /// <summary>The names of the ballpark's dugout objects begin with this text.</summary>
    public string szInitial = "";
    public bool isDome;
}

public sealed class StadiumDisplayData
{
    public string HRFlashPath = "", HRFirePath = "";
    /// <summary>Screen of the electronic scoreboard.</summary>
    [Asset("UI", "Screens")] public string displayPath = "";
    public string timePath = "";
}

public sealed partial class StadiumLensFlareData
{
    public string path_day = "", path_night = "";
    public int changeInning;
}

/// <summary>The default ballpark of each edition, then how much the light has changed in each half-inning.</summary>
public enum StadiumConfigType
{
    DefaultTID_RUA, DefaultTID_ZEV, DefaultTID_TALU, BlendSpeed, EndInning, Day2NightInning, Blend_Top_1,
    Blend_Bottom_1, Blend_Top_2, Blend_Bottom_2, Blend_Top_3, Blend_Bottom_3, Blend_Top_4, Blend_Bottom_4, Blend_Top_5,
    Blend_Bottom_5, Blend_Top_6, Blend_Bottom_6, Blend_Top_7, Blend_Bottom_7, Blend_Top_8, Blend_Bottom_8, Blend_Top_9,
    Blend_Bottom_9, total
}

public enum WeatherType { Sunny, Clouding, Drizzle, Max }

/// <summary>A kind of weather, and how likely it is in a match.</summary>
public sealed class WeatherSettingData : IKeyedRow
{
    [Valid("1..3", Each = true), Unique] public int TID;
    [Valid("1..")] public int prob;
    [AtMost(nameof(temp_Max))] public int temp_Min;
    [Valid("-20..45")] public int temp_Max;
    public bool weatherActive;
    [Asset("SpriteAtlas/GameMatch_New")] public string weatherIcon = "";
    [TextId] public int nameTID;
    public WeatherType weatherType;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        prob = cells.Int();
        temp_Min = cells.Int();
        temp_Max = cells.Int();
        weatherActive = cells.Flag();
        weatherIcon = cells.Text();
        nameTID = cells.Int();
        weatherType = ConvertWeatherType(TID);
    }

    public static WeatherType ConvertWeatherType(int type) => type is >= 1 and <= 3 ? (WeatherType)(type - 1) : WeatherType.Max;
}
