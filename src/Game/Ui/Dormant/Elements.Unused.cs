namespace Ballclub.Vell.UI;

public sealed partial class ColorOptions
{
    public void SetNormal() => mNormal.Set(mTarget);
    public void SetPressed() => mPressed.Set(mTarget);
    public void SetDisabled() => mDisable.Set(mTarget);
}

public sealed partial class UILabel
{
    /// <summary>Switches on the effects for this state, and switches off those for other states.</summary>
    public void SetEffectOption(EffectUnit.State state)
    {
        foreach (var unit in mEffects)
            if (unit.state != state) unit.Set(Object, false);
        foreach (var unit in mEffects)
            if (unit.state == state) unit.Set(Object, true);
    }
}
