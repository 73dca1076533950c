namespace Ballclub;

public sealed partial class PlayerStatUI
{
    public static bool CheckArrayInvalid(StatUI[]? rows) => rows is not { Length: > 0 };

    /// <summary>With everything that counts for the card; the text is for the other form alone.</summary>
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
