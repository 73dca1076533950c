using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Vell.UI;

/// <summary>
/// A text that looks different in each state. A template can give the text by its number, so that the player reads it in
/// his language.
/// </summary>
[Authored("a text with looks by state")]
public sealed partial class UILabel : Label, IStateHandler
{
    [Authored("colours by state")] List<ColorUnit> mColors = [];
    [Authored("effects by state")] List<EffectUnit> mEffects = [];
    [Authored("ready-made effects by state")] List<TextSetUnit> mTextSets = [];
    [Authored("number of its text")] int textID = 0;

    protected override void OnCreated()
    {
        base.OnCreated();
        if (textID > 0) UIUtil.SetText(this, textID);
        SetColorOption(State.Normal);
    }

    public void UpdateState(State state, bool applyChild)
    {
        SetColorOption(state);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    public void UpdateState(int state, bool applyChild)
    {
        foreach (var unit in mTextSets)
            if (unit.IsFor(state)) unit.Set(Object);
        foreach (var unit in mColors)
            if (unit.IsFor(state)) unit.Set(this);
        if (applyChild) UIUtil.UpdateChildState(Object, state, true);
    }

    /// <summary>If a state has several looks, the last one is used.</summary>
    internal void SetColorOption(State state)
    {
        foreach (var unit in mTextSets)
            if (unit.IsFor(state)) unit.Set(Object);
        foreach (var unit in mColors)
            if (unit.IsFor(state)) unit.Set(this);
    }
}
