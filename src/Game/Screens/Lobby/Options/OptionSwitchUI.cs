using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A switch with its title and a description. It reports its new state when its handle has stopped moving.</summary>
[Authored("a switch with its title")]
public sealed class OptionSwitchUI : UIBase
{
    /// <summary>The distance from the middle of the switch to the handle's resting place.</summary>
    const float StickWay = 67;

    [Authored] Label label_Title = null!;
    [Authored] Label label_Desc = null!;
    [Authored("forward switches on, back off")] UnitTweener dtSwitch = null!;
    [Authored] Label label_Status = null!;
    [Authored] UISprite sprite_Status = null!;
    [Authored] SceneObject sprite_Stick = null!;

    int idx;

    public Action<int, bool>? onPushSwitch { get; set; }
    public bool isOn { get; private set; } = true;

    public override void Init()
    {
        base.Init();
        dtSwitch.onTweenComplete.Clear();
        dtSwitch.onTweenComplete += forward => OnCompleteSwitch(forward ? 1 : 0);
    }

    public void Apply(int index, int title, int desc, bool on)
    {
        (idx, isOn) = (index, on);
        UIUtil.SetText(label_Title, title);
        UIUtil.SetText(label_Desc, desc);
        UIUtil.SetText(label_Status, on ? TextId.On : TextId.Off);
        sprite_Status.UpdateState(on ? 1 : 0, false);
        sprite_Stick.MakeRect().Position = new(on ? StickWay : -StickWay, 1);
    }

    [Authored]
    public void OnClickSwitch()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        dtSwitch.Play(!isOn);
    }

    public void OnCompleteSwitch(int value)
    {
        isOn = value > 0;
        onPushSwitch?.Invoke(idx, isOn);
    }
}
