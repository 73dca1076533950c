using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Unit;

/// <summary>A column of the scoreboard: an inning or a total.</summary>
public sealed class UnitScoreBoardUI
{
    [Authored] public Label? text_Label = null;
    [Authored] public Label? text_Away = null;
    [Authored] public Label? text_Home = null;

    public void Apply(string label, int away, int home)
    {
        Apply(label);
        Apply(away, home);
    }

    public void Apply(string label) => UIUtil.SetText(text_Label, label);

    public void Apply(int away, int home)
    {
        Apply(InningType.Top, away);
        Apply(InningType.Bottom, home);
    }

    public void Apply(InningType type, int value) => Apply(type, NumberTexts.Of("{0}", value));

    /// <summary>Sets the value of the team that bats in this half: the away team bats in the top half.</summary>
    public void Apply(InningType type, string value)
    {
        if (type == InningType.Top) UIUtil.SetText(text_Away, value);
        else if (type == InningType.Bottom) UIUtil.SetText(text_Home, value);
    }

    public void Reset()
    {
        foreach (var text in (ReadOnlySpan<Label?>)[text_Label, text_Away, text_Home]) UIUtil.SetText(text, "");
    }

    public override string ToString() => $"[ScoreUI] Label : {text_Label?.Text}, Away : {text_Away?.Text}, Home : {text_Home?.Text}";
}
