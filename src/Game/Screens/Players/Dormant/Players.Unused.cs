namespace Ballclub;

public sealed partial class PlayerStatUI
{
    public static bool CheckArrayInvalid(StatUI[]? rows) => rows is not { Length: > 0 };

    /// <summary>Shows the card's complete values. The text is ignored; it only exists to match the other overload.</summary>
    public void ApplyStat(PlayerBase card, string? desc = null)
    {
        foreach (var row in stats) row.ApplyStat(card);
    }

    public void ApplyPitch(PlayerBase card, PitchType pitch, string? desc = null)
    {
        foreach (var row in pitches) row.ApplyPitch(card, pitch);
    }
}

public sealed partial class PlayerTeamBuffItemUI
{
    public int buffTID => data?.buffTID ?? 0;
}

public sealed partial class StuffItemUI
{
    public int uniqueID => stuffBase?.uID ?? 0;
}

public sealed partial class StuffSlotItemUI
{
    public StuffKind GetSlotKind(bool isPitcher) => Place(slot, isPitcher).Kind;
}
