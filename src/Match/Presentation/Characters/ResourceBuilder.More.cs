/*
 * Answers each call with null and does nothing else: no object, material or shadow is created, no
 * bone is attached, and no child or path is looked up. The arguments aren't read, so null or
 * unknown values make no difference.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public partial class ResourceBuilder
{
    public static SceneObject? BuildPartsItem(SceneObject? root, int tID, PlayerParts.PartsSource src) => default!;
    public static SceneObject? NewPartsItem(int tID, PlayerParts.PartsSource src) => default!;
    public static Material? BuildMateiral(PartsSettingData row, PlayerParts.PartsSource src) => default!;
    public static SceneObject? AttachPlayerBone(SceneObject root, SceneObject part) => default!;
    public static SceneObject? FindChildByName(string name, SceneObject node) => default!;
    public static List<SceneObject>? BuildShadow(SceneObject? model) => default!;
    public static string? RescName(string? path) => default!;
    public static string? RescPath(string? path) => default!;
}
