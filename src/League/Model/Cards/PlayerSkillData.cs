namespace Ballclub;

/// <summary>The skills of a card, in five places. The kind of the card decides how many of them it can use.</summary>
public sealed class PlayerSkillData : IRow
{
    [Unique, RefersTo<PlayerData>, EachOf<PlayerData>] public int tID;
    [RefersTo<SkillData>(Or = "0")] public int[] skill = [];

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        skill = cells.Ints(5);
    }
}
