using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>
/// How an element looks in one state: its colour from the table of colours, and for pictures also the sprite and whether
/// it is grey.
/// </summary>
public sealed partial class ColorUnit
{
    [Authored("the state, unless it is one of the screen's own")] State mState;
    [Authored("number of the colour")] int mID;
    [Authored("0 to 255")] int mAlpha = 255;
    [Authored("it belongs to a state of the screen's own")] bool mCustom = false;
    [Authored("number of that state")] int mCustomState = 0;
    [Authored("it changes the sprite too")] bool mUseAtlas = false;
    [Authored("name in the element's atlas")] string mSpriteName = "";
    [Authored("without colour")] bool mGrayScale = false;

    public ColorUnit() { }
    public ColorUnit(State state) => mState = state;

    public State state => mState;
    public int alpha => mAlpha;
    public int customState => mCustomState;
    public bool useAtlas => mUseAtlas;
    public string spriteName => mSpriteName;
    public bool grayScale => mGrayScale;

    public bool IsFor(State state) => !mCustom && mState == state;
    public bool IsFor(int state) => mCustom && mCustomState == state;

    public void Set(SceneObject? o) => Set(o?.Get<Image>() ?? o?.Get<Label>() ?? (Graphic?)o?.Get<RawImage>());

    /// <summary>Until the table of colours is loaded, an element keeps the colour of its template.</summary>
    public void Set(Graphic? element)
    {
        if (element != null && ColorRegister.colorSize > 0) element.Colour = ColorRegister.GetColor(mID).WithAlpha(mAlpha / 255f);
    }
}
