/*
 * Fills the elements of screens with pictures, colours, ranges, states and copies of templates.
 * Overloads that take an object, a name or a colour number look up the component or value and pass
 * it to the one that does the assignment, so a failed lookup arrives there as null and is skipped.
 * Sprites come by path through AssetLoader or by name from an atlas. The generic GetPrefab reuses
 * a component below the parent if it can, and otherwise copies the template and starts the new
 * screen.
 */
using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Sets the content of screen elements. Does nothing if an element is missing.</summary>
public static partial class UIUtil
{
    // --- Showing and enabling

    public static void SetActive(SceneObject? o, bool value) => GameObjectUtil.SetActive(o, value);
    public static void SetActive(Component? component, bool value) => SetActive(component?.Object, value);
    public static void SetActive(UIBase? screen, bool value) => screen?.SetActive(value);

    public static void SetButtonEnabled(Control? control, bool value)
    {
        if (control != null) control.Interactable = value;
    }

    /// <summary>
    /// An object without a Button gives null here, so nothing changes.
    /// </summary>
    public static void SetButtonEnabled(SceneObject? o, bool value) => SetButtonEnabled(o?.Get<Button>(), value);
    public static void SetToggleEnabled(Toggle? toggle, bool value) => SetButtonEnabled(toggle, value);
    public static void SetToggleEnabled(SceneObject? o, bool value) => SetButtonEnabled(o?.Get<Toggle>(), value);

    /// <summary>Replaces all actions that code has added to the button. Those from the template stay.</summary>
    public static void SetButtonAction(Button? button, Action call)
    {
        // The old actions go first because Add only appends: setting up a reused row twice would
        // otherwise run both actions on one click.
        if (button == null) return;
        button.Click.RemoveAll();
        button.Click.Add(call);
    }

    public static void SetSlider(Slider? slider, float rate)
    {
        if (slider != null) slider.Value = rate;
    }

    public static void SetSlider(Slider? slider, float value, float min, float max)
    {
        if (slider == null) return;
        // Both limits are set before the value, so the value is never assigned while the range of
        // an earlier use still applies.
        slider.Max = max;
        slider.Min = min;
        slider.Value = value;
    }

    // --- Pictures

    public static SpriteAtlas? GetAtlas(string atlasName) => AssetLoader.LoadAsset<SpriteAtlas>("SpriteAtlas", atlasName);

    public static void SetImage(Image? image, string contents, string path, string name, bool isNativeSize = false) =>
        SetImage(image, AssetLoader.LoadAsset<Sprite>($"Texture/{contents}/{path}", name), isNativeSize);

    public static void SetImage(Image? image, Sprite? sprite, bool isNativeSize = false)
    {
        // A missing sprite leaves the previous picture in place, unlike the overload for atlases.
        if (image == null || sprite == null) return;
        image.Sprite = sprite;
        if (isNativeSize) image.SetNativeSize();
    }

    public static void SetImage(Image? image, SpriteAtlas? atlas, string spriteName, bool isNativeSize = false)
    {
        if (image == null) return;
        // Without an atlas this assigns null, so the previous picture is removed rather than kept.
        image.Sprite = atlas?[spriteName];
        if (isNativeSize) image.SetNativeSize();
    }

    public static void SetRawImage(RawImage? rawImage, Texture? texture)
    {
        // A missing texture keeps the previous one, which also covers a null sprite passed to the
        // overload below.
        if (rawImage != null && texture != null) rawImage.Texture = texture;
    }

    public static void SetRawImage(RawImage? rawImage, Sprite? sprite) => SetRawImage(rawImage, sprite?.Texture);

    public static bool SetSpriteImage(UISpriteAtlas? image, string spriteName, bool isNativeSize = false)
    {
        // False means that the element or its atlas is missing; the name isn't stored in that
        // case, so set the atlas first.
        if (image?.spriteAtlas == null) return false;
        image.spriteName = spriteName;
        if (isNativeSize) image.SetNativeSize();
        return true;
    }

    public static bool SetSpriteImage(UISpriteAtlas? image, SpriteAtlas? atlas, string spriteName, bool isNativeSize = false)
    {
        // A null atlas keeps the one that the element already has, and the name is then used with
        // that one.
        if (image != null && atlas != null) image.spriteAtlas = atlas;
        return SetSpriteImage(image, spriteName, isNativeSize);
    }

    /// <summary>Sets a sprite from one of the atlases that the screens share.</summary>
    public static bool SetSpritePatchImage(UISpriteAtlas? image, SpriteAtlasType type, string spriteName, bool isNativeSize = false)
    {
        if (image == null) return false;
        // Replaces the element's atlas unconditionally, before the name is set, because the name
        // only has a meaning within its atlas.
        image.spriteAtlas = Manage.Utility.GetSpriteAtlas(type);
        return SetSpriteImage(image, spriteName, isNativeSize);
    }

    public static void SetColor(Graphic? graphic, int colorID) => SetColor(graphic, ColorRegister.GetColor(colorID));

    public static void SetColor(Graphic? graphic, Colour color)
    {
        if (graphic != null) graphic.Colour = color;
    }

    public static void SetColor(SceneObject? root, string childName, int colorID) => SetColor(root, childName, ColorRegister.GetColor(colorID));
    /// <summary>
    /// The search starts with root itself, and a name that isn't found changes nothing.
    /// </summary>
    public static void SetColor(SceneObject? root, string childName, Colour color) => SetColor(GameObjectUtil.FindChildComponentByName<Graphic>(root, childName), color);

    /// <summary>Turns a picture upside down, for example an arrow.</summary>
    public static void SetUpsideDown(Graphic? graphic, bool value)
    {
        // The rotation is set, not added, so repeating a call with the same value has no further
        // effect. True gives half a turn around the z axis; false gives no rotation at all,
        // whatever the template had.
        if (graphic != null) graphic.Object.LocalRotation = value ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI) : Quaternion.Identity;
    }

    public static void SetAlpha(Graphic? graphic, float alpha)
    {
        // Only the alpha is replaced; the colour that the element has now stays.
        if (graphic != null) graphic.Colour = graphic.Colour.WithAlpha(alpha);
    }

    // --- States

    /// <summary>
    /// Passes a state on to the elements below. An element that handles states decides itself whether to pass it on
    /// further.
    /// </summary>
    public static void UpdateChildState(SceneObject root, Vell.UI.State state, bool applyChild) => ForHandlers(root, h => h.UpdateState(state, applyChild));
    public static void UpdateChildState(SceneObject root, int state, bool applyChild) => ForHandlers(root, h => h.UpdateState(state, applyChild));

    /// <summary>
    /// Goes down the tree and stops at the first handler on each branch. With root &gt; A &gt; B,
    /// where A and B both handle states, only A is called, and B depends on A passing the state on.
    /// Root itself isn't asked.
    /// </summary>
    static void ForHandlers(SceneObject root, Action<IStateHandler> call)
    {
        foreach (var child in root.Children)
            if (child.Get<IStateHandler>() is { } handler) call(handler);
            else ForHandlers(child, call);
    }

    // --- Copies

    public static void DestroyChildren(SceneObject? root)
    {
        while (root is { Children.Count: > 0 }) root.Children[0].Destroy();
    }

    /// <summary>Creates a copy of a template below a parent, at its anchor.</summary>
    public static SceneObject? GetPrefab(SceneObject? root, SceneObject? template)
    {
        if (template == null)
        {
            Log.Error("GetCardItem Error : , ");
            return null;
        }
        var copy = template.Copy(root);
        // Reset puts position and scale right but doesn't touch the rotation, so that is cleared
        // separately afterwards.
        GameObjectUtil.Reset(copy);
        copy.LocalRotation = Quaternion.Identity;
        return copy;
    }

    /// <summary>
    /// Returns the component that exists below the parent already. If there is none, or if a new one is forced, adds a
    /// copy of the template and returns its component.
    /// </summary>
    public static T? GetPrefab<T>(SceneObject? root, SceneObject? template, bool force = false) where T : class
    {
        // Makes repeated calls return the same component instead of piling up copies. A component
        // found this way isn't initialised again; only a new copy gets Init.
        if (!force && GameObjectUtil.FindChildInComponent<T>(root) is { } known) return known;
        if (root == null || template == null) return null;
        var made = GameObjectUtil.FindChildInComponent<T>(GetPrefab(root, template));
        (made as UIBase)?.Init();
        return made;
    }

    /// <summary>
    /// The template is fetched before the search for an existing component, so it may be loaded
    /// even if no copy is made.
    /// </summary>
    public static T? GetPrefab<T>(SceneObject? root, UIResc template, bool force = false) where T : class => GetPrefab<T>(root, template.GetObject(), force);
    public static T? GetPrefab<T>(SceneObject? root, UIBase? template, bool force = false) where T : class => GetPrefab<T>(root, template?.Object, force);
}
