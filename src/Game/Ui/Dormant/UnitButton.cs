/*
 * Runs an action and plays a sound when its button is clicked, and shows a name with an optional
 * price. Init connects the click handlers, and Apply fills in the content. The handlers read
 * onAction and uiSound at the time of the click, so Apply can be called again without connecting
 * anything anew.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub.Unit;

/// <summary>A button with a name and, if it costs something, a price.</summary>
[Authored("a button with a name and perhaps a price")]
public sealed class UnitButton : UIBase
{
    [Authored] UIButton? button_Object = null;
    [Authored] Label? text_Name = null;
    [Authored("around the price")] SceneObject? go_MoneyGroup = null;
    [Authored] Image? image_MoneyIcon = null;
    [Authored] Label? text_MoneyText = null;

    public UIEffectSound uiSound { get; set; } = UIEffectSound.Ok;
    public Action? onAction { get; set; }

    public override void Init()
    {
        base.Init();
        if (button_Object == null) return;
        // Removes earlier handlers, so that a second Init doesn't make one click act twice.
        button_Object.Click.RemoveAll();
        button_Object.Click.Add(OnClickButton);
        button_Object.Click.Add(OnClickSound);
    }

    public void Apply(string name, Action? onAction, UIEffectSound sound)
    {
        (this.onAction, uiSound) = (onAction, sound);
        UIUtil.SetText(text_Name, name);
        // Hides a price left over from an earlier Apply.
        ShowMoney(false);
    }

    public void Apply(string name, int moneyType, long moneyValue, Action? onAction, UIEffectSound sound)
    {
        Apply(name, onAction, sound);
        // Has to follow the shorter Apply, which has just hidden the price.
        ShowMoney(true);
        UIUtil.SetMoneyIcon(image_MoneyIcon, moneyType, isNativeSize: true);
        UIUtil.SetText(text_MoneyText, NumberTexts.Of(moneyValue));
    }

    void ShowMoney(bool isShown)
    {
        UIUtil.SetActive(go_MoneyGroup, isShown);
        UIUtil.SetActive(image_MoneyIcon, isShown);
        UIUtil.SetActive(text_MoneyText, isShown);
    }

    public void SetEnable(bool isEnabled) => UIUtil.SetButtonEnabled(button_Object, isEnabled);
    /// <summary>
    /// Without an action the click still plays its sound.
    /// </summary>
    public void OnClickButton() => onAction?.Invoke();
    public void OnClickSound() => AppSound.PlayUISound(uiSound, forcePlay: true);
}
