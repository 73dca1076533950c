namespace Ballclub.Match;

/// <summary>Whom the last play has left on the bases, by his card; nothing is known before the first one, and after a change.</summary>
sealed class Bases
{
    readonly int[] men = new int[4];

    public bool IsKnown { get; private set; }

    public int this[MBaseType place]
    {
        get => men[(int)place];
        set => men[(int)place] = value;
    }

    public void Clear()
    {
        Array.Clear(men);
        IsKnown = true;
    }

    public void Forget() => IsKnown = false;

    /// <summary>A batter is given first base: whoever stands in the way goes on by one.</summary>
    public void Walk(int batter)
    {
        for (var place = MBaseType.Base1; place <= MBaseType.Base3 && batter != 0; place++) (this[place], batter) = (batter, this[place]);
    }
}
