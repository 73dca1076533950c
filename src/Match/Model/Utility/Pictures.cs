/*
 * Loads atlases and team emblems by name through the asset loader; an emblem's ID first leads to
 * the table row with its picture names.
 */
using Ballclub.Platform.Assets;

namespace Ballclub.Manage;

public static partial class Utility
{
    /// <summary>
    /// The enum member's name is the atlas's name, so renaming a member changes which asset is
    /// requested.
    /// </summary>
    public static SpriteAtlas? GetSpriteAtlas(SpriteAtlasType type) => GetSpriteAtlas(Enum.GetName(type) ?? "");

    public static SpriteAtlas? GetSpriteAtlas(string name) => AssetLoader.LoadAsset<SpriteAtlas>("SpriteAtlas", name);

    // --- Emblems of teams

    public static Texture? GetBadgeImage(string? name) => string.IsNullOrEmpty(name) ? null : AssetLoader.LoadAsset<Texture>("Texture/TeamBadge", name);
    public static Texture? GetBadgeByBadgeID(int badgeID) => GetBadgeImage(GetBadgeData(badgeID)?.rescName);
    public static Texture? GetLargeBadgeByBadgeID(int badgeID) => GetBadgeImage(GetBadgeData(badgeID)?.rescLarge);
    static TeamBadgeData? GetBadgeData(int badgeID) => badgeID < 1 ? null : TeamBadgeTBL.GetData(badgeID);
}
