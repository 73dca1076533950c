/*
 * Applies selectable and canvas group colours to the units of a ColorSetter. The static methods
 * find the setter on an object, the State overloads pick its units with FindUnits, and the list
 * overloads do the work. A missing object, setter or list means that nothing happens.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

public sealed partial class ColorSetter
{
    public bool isInteractable => mIsInteractable;
    public List<ColorUnit> colors => mList;
    public void SetColorSelectable(State state) => SetColorSelectable(FindUnits(state));
    public void SetColorSelectable(List<ColorUnit>? units) => units?.ForEach(static u => u.ApplySelectable());
    public void SetColorCanvasGroup(State state) => SetColorCanvasGroup(FindUnits(state));
    public void SetColorCanvasGroup(List<ColorUnit>? units) => units?.ForEach(static u => u.ApplyCanvasGroup());
    public static void SetColorSelectable(SceneObject? o, State state) => o?.Get<ColorSetter>()?.SetColorSelectable(state);
    public static void SetColorCanvasGroup(SceneObject? o, State state) => o?.Get<ColorSetter>()?.SetColorCanvasGroup(state);
    /// <summary>
    /// Only sets the flag on each unit; no colour is applied here.
    /// </summary>
    public void SetRegisteredColorAll(bool isUse) => mList.ForEach(u => u.isRegisterColor = isUse);
    public void SetRegisteredEffectAll(bool isUse) => mList.ForEach(u => u.isRegisterEffect = isUse);

    public sealed partial class ColorUnit
    {
        /// <summary>
        /// Stores the state without applying a colour.
        /// </summary>
        public void SetState(State state) => mState = state;

        /// <summary>
        /// The id stays stored after the call, so this is more than a lookup.
        /// </summary>
        public Colour SetColor(int id)
        {
            mID = id;
            return GetColor();
        }
    }
}

public static partial class ColorSetterUtil
{
    public static void SetColorSetter_Graphics(Component? element, ColorSetter.State state) => ColorSetter.SetColorGraphics(element?.Object, state);
}
