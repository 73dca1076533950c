namespace Ballclub.Match;

/// <summary>Whom the last play has left on the bases, by his card; nothing is known before the first one.</summary>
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

    /// <summary>Somebody may have come in for a runner, on the same base.</summary>
    public void Change() => hasChanged = true;

    public bool Allows(MBaseType place, int man) => !isKnown || (hasChanged ? this[place] != 0 == (man != 0) : this[place] == man);

    /// <summary>Who stood there before anybody came in for him.</summary>
    public int Before(MBaseType place, int man) => isKnown && hasChanged ? this[place] : man;

    /// <summary>A batter is given first base: whoever stands in the way goes on by one.</summary>
    public void Walk(int batter)
    {
        for (var place = MBaseType.Base1; place <= MBaseType.Base3 && batter != 0; place++) (this[place], batter) = (batter, this[place]);
    }
}
