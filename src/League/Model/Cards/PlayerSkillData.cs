namespace Ballclub;

/// <summary>The skills in a card's five places; how many of them it may use depends on its kind.</summary>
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
