using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Values that are the same in every match: limits of stats, the strike zone, distances in metres.</summary>
public sealed partial class GameGlobal : Singleton<GameGlobal>
{
    public float strikeZonePosMinY { get; private set; }
    public float strikeZonePosMaxY { get; private set; }
    public float strikeZoneWidth { get; private set; }
    public float swingHitTiming { get; private set; }
    public float buntHitTiming { get; private set; }
    public float throwSpeedRatio { get; private set; }

    public readonly float inFieldDistance = 50, outFieldDistance = 70, bigHitDistance = 90, bigHomerunDistance = 130;

    /// <summary>The speed of the match before it was paused.</summary>
    public static float timeScale;

    GameGlobal() { }

    public static float minStatusLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Min);
    public static float maxStatusLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Max);
    public static float overStatLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Over);

    /// <summary>Reads the values from the tables. This is done before each match, since a patch may have changed them.</summary>
    public void Initialize()
    {
        strikeZonePosMinY = DefaultCommonTBL.GetData(DefaultCommonData.Szone_YPos);
        strikeZonePosMaxY = strikeZonePosMinY + DefaultCommonTBL.GetData(DefaultCommonData.Szone_Height);
        strikeZoneWidth = DefaultCommonTBL.GetData(DefaultCommonData.Szone_Width);
        swingHitTiming = DefaultCommonTBL.GetData(DefaultCommonData.Swing_Time_Variable);
        buntHitTiming = 0.17f;
        throwSpeedRatio = DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingSpeedControl);
    }

    public static int LimitStat(int stat) => Math.Clamp(stat, (int)minStatusLimit, (int)maxStatusLimit);
    public static float LimitStat(float stat) => Math.Clamp(stat, minStatusLimit, maxStatusLimit);

    /// <summary>Adds an exception to "GameLog.txt". This file has nothing else, and it is never cut or put aside.</summary>
    public static void LogFile(string logString) =>
        File.AppendAllText(DataFolder.File("GameLog.txt"), $"{Time.Date:yyyy-MM-dd HH:mm:ss}, {logString}{Environment.NewLine}", new UTF8Encoding(false));
}
