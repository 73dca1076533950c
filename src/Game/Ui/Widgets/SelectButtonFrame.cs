/*
 * Lets the player switch between a left and a right side and tells a screen which one is on. The
 * inner widget holds the state and shows it; the outer one finds the inner one below its own
 * object, names its sides and passes its event on. A tap flips isRight, recolours the switch, then
 * raises the inner signal, which OnAction repeats on the outer one. Setting a start state stops
 * after the recolouring.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>A switch between two sides. Each tap selects the other one.</summary>
[Authored("a switch between two sides")]
public sealed class SelectButtonFrameRC : UIBase
{
    [Authored] Image? image_LBG = null;
    [Authored] Image? image_RBG = null;
    [Authored] Label? text_LName = null;
    [Authored] Label? text_RName = null;

    [Authored("true for the right side")] public readonly Signal<bool> onButtonAction = new();

    public bool isRight { get; private set; }

    /// <summary>
    /// Drops all listeners, also the OnAction that SelectButtonFrameUI.Load added, so Load has to
    /// run after this for the outer signal to work.
    /// </summary>
    public override void Init() => onButtonAction.RemoveAll();

    public void SetButtonName(string left, string right)
    {
        UIUtil.SetText(text_LName, left);
        UIUtil.SetText(text_RName, right);
    }

    /// <summary>Selects a side without raising the event.</summary>
    public void SetStartState(bool bRight)
    {
        isRight = bRight;
        OnChangeState();
    }

    public void OnChangeState()
    {
        if (isRight) SetRightState();
        else SetLeftState();
    }

    public void SetRightState() => Show(image_RBG, ColorSetter.State.Custom1);
    public void SetLeftState() => Show(image_LBG, ColorSetter.State.Custom0);

    void Show(Image? chosen, ColorSetter.State state)
    {
        // The selected side is drawn last, so that it covers the other one's edge.
        if (chosen != null) chosen.Object.Index = int.MaxValue;
        // The setters of both sides get the same state, so any difference between the sides must
        // come from the colours each setter holds for it.
        foreach (var setter in Object.GetAllBelow<ColorSetter>()) setter.SetColor(state);
    }

    [Authored]
    public void OnClickButton()
    {
        isRight = !isRight;
        OnChangeState();
        // Raised last, so that a listener that reads isRight already sees the new side.
        onButtonAction.Invoke(isRight);
    }
}

/// <summary>Gives a screen access to such a switch, with the sides' names by number.</summary>
[Authored("a switch between two sides, named by texts")]
public sealed class SelectButtonFrameUI : UIBase
{
    [Authored("number of the left side's text")] int leftNameID = 0;
    [Authored("number of the right side's text")] int rightNameID = 0;
    [Authored("the right side is chosen at first")] bool isRightStart = false;
    [Authored] SelectButtonFrameRC? frameRC = null;

    [Authored("true for the right side")] public readonly Signal<bool> onButtonAction = new();

    protected override void OnCreated()
    {
        Load();
        // With a left number of 0 the names and the side wait for a later call of Apply.
        if (leftNameID > 0) Apply(leftNameID, rightNameID, isRightStart);
    }

    public override void Init() => Load();

    public void Load()
    {
        frameRC ??= Object.GetBelow<SelectButtonFrameRC>();
        // Load runs on creation and again from Init. Without the removal, OnAction could be added
        // twice and one tap would be reported twice.
        frameRC?.onButtonAction.Remove(OnAction);
        frameRC?.onButtonAction.Add(OnAction);
    }

    public void Apply(int LName, int RName, bool isRight) => Apply(Manage.Utility.GetString(LName), Manage.Utility.GetString(RName), isRight);

    public void Apply(string LName, string RName, bool isRight)
    {
        frameRC?.SetButtonName(LName, RName);
        frameRC?.SetStartState(isRight);
    }

    public void OnAction(bool bRight) => onButtonAction.Invoke(bRight);
}
