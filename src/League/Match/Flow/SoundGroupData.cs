namespace Ballclub;

/// <summary>How loud a group of sounds is at full volume.</summary>
[Rows(4)]
public sealed class SoundGroupData : IKeyedRow
{
    [Unique, Valid("1..4", Each = true)] public int type;
    [Valid("1..100")] public int volumePercent;

    public int Key => type;

    public void Read(ref Cells cells)
    {
        type = cells.Int();
        volumePercent = cells.Int();
    }
}
