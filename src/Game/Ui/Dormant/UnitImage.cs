/*
 * Shows a sprite that is looked up by name in an atlas. The instance overloads of SetSprite all
 * end in the one without arguments, which first makes sure there is an atlas and then asks it for
 * mSpriteName. The atlas reference decides; mAtlasName is only used to load one while the
 * reference is null, and OnChangedAtlas overwrites it. The static overloads do the same for the
 * UnitImage found on another object.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A picture whose sprite is given by the names of an atlas and of the sprite.</summary>
[Authored("a picture by the names of atlas and sprite")]
public sealed class UnitImage : Image
{
    [Authored("name of the sprite")] string mSpriteName = "";
    [Authored("name of the atlas")] string mAtlasName = "";
    SpriteAtlas? mAtlas;

    /// <summary>
    /// Setting this swaps only the reference. The picture keeps its sprite until SetSprite runs,
    /// and mAtlasName keeps its old value until OnChangedAtlas does.
    /// </summary>
    public SpriteAtlas? spriteAtlas { get => mAtlas; set => mAtlas = value; }
    public string spriteName { get => mSpriteName; set => mSpriteName = value; }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetSprite();
    }

    public void SetSprite()
    {
        SetAtlas();
        // An empty name keeps a sprite that is already there, such as one from the template. A
        // name without an atlas sets the sprite to null.
        if (mSpriteName.Length > 0 || Sprite == null) Sprite = mAtlas?[mSpriteName];
    }

    public void SetSprite(string spriteName)
    {
        mSpriteName = spriteName;
        SetSprite();
    }

    public void SetSprite(string atlasName, string spriteName)
    {
        LoadAtlas(atlasName);
        SetSprite(spriteName);
    }

    public void SetSprite(SpriteAtlas? atlas, string spriteName)
    {
        mAtlas = atlas;
        OnChangedAtlas();
        SetSprite(spriteName);
    }

    public void SetAtlas()
    {
        if (mAtlas == null && mAtlasName.Length > 0) LoadAtlas(mAtlasName);
    }

    public void LoadAtlas(string atlasName)
    {
        mAtlas = UIUtil.GetAtlas(atlasName);
        OnChangedAtlas();
    }

    /// <summary>
    /// A null atlas empties the name too, so SetAtlas doesn't bring the previous atlas back.
    /// </summary>
    public void OnChangedAtlas() => mAtlasName = mAtlas?.Name ?? "";

    // --- For any object that may have such a picture; false if it has none

    public static bool SetSprite(SceneObject? target, string spriteName) => Set(target, image => image.SetSprite(spriteName));
    public static bool SetSprite(SceneObject? target, SpriteAtlas? atlas, string spriteName) => Set(target, image => image.SetSprite(atlas, spriteName));
    public static bool SetSprite(Rect? target, string spriteName) => SetSprite(target?.Object, spriteName);
    public static bool SetSprite(Rect? target, SpriteAtlas? atlas, string spriteName) => SetSprite(target?.Object, atlas, spriteName);

    static bool Set(SceneObject? target, Action<UnitImage> change)
    {
        if (target?.Get<UnitImage>() is not { } image) return false;
        change(image);
        return true;
    }
}
