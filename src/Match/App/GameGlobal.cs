using System.Text;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>Values that hold for every match: limits of stats, the strike zone, distances in metres, camera angles.</summary>
public sealed class GameGlobal : Singleton<GameGlobal>
{
    const int LongestDeviceID = 64;

    public float strikeZonePosMinY { get; private set; }
    public float strikeZonePosMaxY { get; private set; }
    public float strikeZoneWidth { get; private set; }
    public float swingHitTiming { get; private set; }
    public float buntHitTiming { get; private set; }
    public float throwSpeedRatio { get; private set; }

    public readonly float inFieldDistance = 50, outFieldDistance = 70, bigHitDistance = 90, bigHomerunDistance = 130;
    public readonly float limitAngleX = 20, moveCameraY = 8;
    public readonly float fovSpeedMin = 3, fovSpeedMax = 6;
    public readonly float fovAttackMin = 3.5f, fovAttackMax = 14;
    public readonly float fovDefenseMin = 6, fovDefenseMax = 20;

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

    public static string GetDeviceID()
    {
        var id = $"{Device.ProductName}_{Device.UniqueId}";
        return id.Length > LongestDeviceID ? id[..LongestDeviceID] : id;
    }

    /// <summary>One more line in "GameLog.txt", with the local time. The file is closed after each, so a crash loses none.</summary>
    public static void LogFile(string logString) =>
        File.AppendAllText(DataFolder.File("GameLog.txt"), $"{Time.Date:yyyy-MM-dd HH:mm:ss}, {logString}{Environment.NewLine}", new UTF8Encoding(false));
}
