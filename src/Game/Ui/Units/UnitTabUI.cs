/*
 * Shows one tab from its SetInfo and reports taps through the callback in it. A tap doesn't change
 * the tab's look directly: it goes to UnitTabListUI, which switches the former tab off and this
 * one on.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>One tab of a row.</summary>
[Authored("a tab of a strip")]
public sealed class UnitTabUI : UIBase
{
    public sealed class SetInfo
    {
        /// <summary>
        /// Has to equal the place of this SetInfo in the list given to UnitTabListUI, which finds
        /// the tapped tab by this number.
        /// </summary>
        public int index;
        public string title = "";
        /// <summary>True if the tab contains something new.</summary>
        public bool notiSwitch;
        public Sprite? sprite_Icon;
        /// <summary>
        /// UnitTabListUI replaces this with its own Select, so a screen listens to the list's
        /// onSelect instead.
        /// </summary>
        public Action<int>? onSelect;
    }

    [Authored] Label? text_Title = null;
    [Authored] SceneObject? go_NotiIcon = null;
    [Authored] Image? image_Icon = null;
    [Authored] ColorSetter? colorSetter = null;
    [Authored] ColorSetter.State offColorState = ColorSetter.State.Normal;
    [Authored] ColorSetter.State onColorState = ColorSetter.State.Custom0;
    [Authored("shown while it is chosen")] SceneObject? go_On = null;

    public SetInfo? setInfo { get; private set; }

    public void Apply(SetInfo info)
    {
        setInfo = info;
        UIUtil.SetText(text_Title, info.title);
        UIUtil.SetActive(go_NotiIcon, info.notiSwitch);
        UIUtil.SetImage(image_Icon, info.sprite_Icon);
        // A tab from the pool may still look selected from its last use.
        Select(false);
    }

    public void Select(bool isOn)
    {
        colorSetter?.SetColor(isOn ? onColorState : offColorState);
        UIUtil.SetActive(go_On, isOn);
    }

    [Authored]
    public void OnSelect() => setInfo?.onSelect?.Invoke(setInfo.index);
}
