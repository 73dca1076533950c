/*
 * Adds camera limits and a device ID made of product name and unique ID.
 */
using Ballclub.Platform.Host;

namespace Ballclub;

public sealed partial class GameGlobal
{
    const int LongestDeviceID = 64;
    public readonly float limitAngleX = 20, moveCameraY = 8;
    public readonly float fovSpeedMin = 3, fovSpeedMax = 6;
    public readonly float fovAttackMin = 3.5f, fovAttackMax = 14;
    public readonly float fovDefenseMin = 6, fovDefenseMax = 20;

    public static string GetDeviceID()
    {
        var id = $"{Device.ProductName}_{Device.UniqueId}";
        // Cuts from the end, so a long product name leaves less of the unique ID.
        return id.Length > LongestDeviceID ? id[..LongestDeviceID] : id;
    }
}
