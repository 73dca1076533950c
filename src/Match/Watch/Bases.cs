namespace Ballclub.Match;

/// <summary>
/// The runners whom the last play has left on the bases, by the numbers of their cards. Nothing is known before the first
/// play.
/// </summary>
sealed class Bases
{
    readonly int[] men = new int[4];

    bool isKnown, hasChanged;

    public int this[MBaseType place]
    {
        get => men[(int)place];
        set => men[(int)place] = value;
    }

    public void Clear()
    {
        Array.Clear(men);
        (isKnown, hasChanged) = (true, false);
    }

    public void Forget() => isKnown = false;

    /// <summary>Called when a pinch runner may have come in. He takes the base of the runner whom he replaces.</summary>
    public void Change() => hasChanged = true;

    public bool Allows(MBaseType place, int man) => !isKnown || (hasChanged ? this[place] != 0 == (man != 0) : this[place] == man);

    /// <summary>Returns the runner who was on this base before any substitution.</summary>
    public int Before(MBaseType place, int man) => isKnown && hasChanged ? this[place] : man;

    /// <summary>Puts the batter on first base after a walk. Runners who are in the way move on by one base.</summary>
    public void Walk(int batter)
    {
        for (var place = MBaseType.Base1; place <= MBaseType.Base3 && batter != 0; place++) (this[place], batter) = (batter, this[place]);
    }
}
