/*
 * Keeps an on/off state and shows it through a sprite and two optional objects. Changes through
 * IsOn, including a player's press, pass the group's rule, then update the picture, switch the
 * other toggles of the group off and notify listeners. The group does this by setting IsOn on its
 * other toggles, so the two classes call each other, and IsSwitching tells the setter which calls
 * come from the group.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Canvas;

/// <summary>A switch that is on or off. Listeners are notified of every change, by code or by the player.</summary>
[Authored("on or off")]
public class Toggle : PressControl
{
    bool isOn;
    ToggleGroup? group;

    [Authored] public readonly Signal<bool> Changed = new();
    [Authored("its picture while it is on")] public Sprite? OnSprite { get; set; }
    [Authored("shown while it is on")] SceneObject? mark = null;
    [Authored("shown while it is off")] SceneObject? unmark = null;

    [Authored]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value) return;
            // The last toggle that is on can't be switched off alone, unless the group allows
            // none.
            if (!value && group is { MayBeNone: false } && IsRunning && !group.IsSwitching) return;
            isOn = value;
            // Without an object only the value is stored; OnEnabled shows it later.
            if (Object == null) return;
            ShowMark();
            // The others notify their listeners of false before this one reports true.
            if (isOn) group?.SwitchOff(this);
            Changed.Invoke(isOn);
        }
    }

    /// <summary>Sets the state without notifying listeners.</summary>
    public void SetQuietly(bool on)
    {
        // The group isn't asked, and its other toggles stay as they are.
        isOn = on;
        ShowMark();
    }

    /// <summary>Only one toggle of a group can be on.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            group?.Add(this);
        }
    }

    protected override Sprite? SpriteNow => isOn && OnSprite != null ? OnSprite : base.SpriteNow;

    protected override void OnCreated()
    {
        base.OnCreated();
        // A group set beforehand wins over one found above.
        if (group == null) Group = Object.Parent?.GetAbove<ToggleGroup>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ShowMark();
    }

    protected override void OnDestroyed() => Group = null;

    void ShowMark()
    {
        if (mark != null) mark.Active = isOn;
        if (unmark != null) unmark.Active = !isOn;
        if (IsRunning) Show(atOnce: true);
    }

    public override void Press()
    {
        if (IsRunning && IsInteractable) IsOn = !IsOn;
    }
}

/// <summary>Switching on a toggle below it switches the others off.</summary>
[Authored("only one toggle below it can be on")]
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    [Authored("all toggles may be off")] public bool MayBeNone { get; set; }
    internal bool IsSwitching { get; private set; }

    internal void Add(Toggle toggle) => toggles.Add(toggle);
    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void SwitchOff(Toggle except)
    {
        IsSwitching = true;
        // Setting IsOn runs listeners; a foreach would throw if one of them changed the list.
        for (int i = 0; i < toggles.Count; i++)
            if (toggles[i] != except) toggles[i].IsOn = false;
        IsSwitching = false;
    }
}
