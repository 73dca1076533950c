/*
 * Lets a colour unit change its state or id, and offers shortcuts to show one screen or close the
 * active ones.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

partial class ColorSetter
{
    public sealed partial class ColorUnit
    {
        public void SetState(State state) => mState = state;

        public Colour SetColor(int id)
        {
            // Stored first, because GetColor takes no id.
            mID = id;
            return GetColor();
        }
    }
}

public static partial class MainUI
{
    /// <summary>Shows a screen that has been open before.</summary>
    public static T? ActiveUI<T>(UI type) where T : UIBase
    {
        var screen = GetUI<T>(type);
        screen?.SetActive(true);
        return screen;
    }

    public static void ShutsUIs() => Manager?.ShutsAll();
}
