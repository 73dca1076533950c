/*
 * Puts a picture into one image element, given either as a sprite or as a name within an atlas;
 * isNativeSize is passed on to UIUtil.SetImage.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>A picture inside an area of its own.</summary>
[Authored("an icon")]
public sealed class UnitIconUI : UIBase
{
    [Authored] Image? imgIcon = null;

    public void Apply(Sprite? sprite, bool isNativeSize = false) => UIUtil.SetImage(imgIcon, sprite, isNativeSize);
    public void Apply(SpriteAtlas? atlas, string spriteName, bool isNativeSize = false) => UIUtil.SetImage(imgIcon, atlas, spriteName, isNativeSize);
}
