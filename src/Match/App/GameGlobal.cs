using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Values that hold for every match: limits of stats, the strike zone, distances in metres, camera angles.</summary>
public sealed partial class GameGlobal : Singleton<GameGlobal>
{
    public float strikeZonePosMinY { get; private set; }
    public float strikeZonePosMaxY { get; private set; }
    public float strikeZoneWidth { get; private set; }
    public float swingHitTiming { get; private set; }
    public float buntHitTiming { get; private set; }
    public float throwSpeedRatio { get; private set; }

    public readonly float inFieldDistance = 50, outFieldDistance = 70, bigHitDistance = 90, bigHomerunDistance = 130;

    /// <summary>The speed that the match had before it was paused.</summary>
    public static float timeScale;

    GameGlobal() { }

    public static float minStatusLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Min);
    public static float maxStatusLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Max);
    public static float overStatLimit => DefaultCommonTBL.GetData(DefaultCommonData.Stat_Over);

    /// <summary>Takes what the tables say; before each match, since they may have been patched.</summary>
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

    /// <summary>One more line in "GameLog.txt", with the local time. The file is closed after each, so a crash loses none.</summary>
    public static void LogFile(string logString) =>
        File.AppendAllText(DataFolder.File("GameLog.txt"), $"{Time.Date:yyyy-MM-dd HH:mm:ss}, {logString}{Environment.NewLine}", new UTF8Encoding(false));
}
