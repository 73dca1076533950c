/*
 * Sets colours, states and visibility of an item's parts, which are kept in arrays by kind.
 * Methods with an index change one part, the others go through the whole array.
 */
using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

public sealed partial class CommonControlItemUI
{
    /// <summary>
    /// Also false if there is no button.
    /// </summary>
    public bool isEnable => button_Object is { Enabled: true };
    public void SetImageColor(int colorID, int index = 0) => UIUtil.SetColor(At(img_image, index), colorID);
    public void SetImageColor(Colour color, int index = 0) => UIUtil.SetColor(At(img_image, index), color);
    /// <summary>
    /// Images that aren't a UISpriteAtlas are left as they are.
    /// </summary>
    public void SetSpriteState(int state, int index) => (At(img_image, index) as UISpriteAtlas)?.UpdateState(state, false);

    public void SetSpriteState(int state)
    {
        for (int i = 0; i < img_image.Length; i++) SetSpriteState(state, i);
    }

    public void SetColorUnit_Image(Vell.UI.State state)
    {
        // The cast chooses the sprite overload and gives null for other images, which that
        // overload ignores.
        foreach (var image in img_image) ColorUnitUtility.SetColorUnit(image as UISprite, state);
    }

    public void SetColorUnit_Text(Vell.UI.State state)
    {
        foreach (var text in txt_text) ColorUnitUtility.SetColorUnit(text as UILabel, state);
    }

    public void SetColorSetter(int index, ColorSetter.State colorState) => At(cs_color, index)?.SetColor(colorState);

    public void SetActiveItemObjectAll(bool bActive)
    {
        foreach (var o in obj_object) o.Active = bActive;
    }
}
