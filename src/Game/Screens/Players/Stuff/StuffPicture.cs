/*
 * Loads equipment icons by name and puts them on picture controls; Show also sets the background
 * from the piece's row, and leaves both controls unchanged if the row is null.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Draws a piece of equipment on the background for its grade.</summary>
static class StuffPicture
{
    public static void Show(StuffData? row, RawImage? picture, UISpriteAtlas? tile)
    {
        if (row == null) return;
        ShowIcon(row.icon, picture);
        UIUtil.SetSpritePatchImage(tile, SpriteAtlasType.Item, row.iconBG);
    }

    public static void ShowIcon(string name, RawImage? picture) => UIUtil.SetRawImage(picture, AssetLoader.LoadAsset<Texture>("Texture/StuffIcon", name));
}
