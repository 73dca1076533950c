namespace Ballclub;

/// <summary>A class of players by name. The game doesn't load this table.</summary>
public sealed class PlayerDefineClassData : IKeyedRow
{
    public int tID;
    public string name = "";
    public int classStringID;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        name = cells.Text();
    }
}

/// <summary>A group of players by name. The game doesn't load this table.</summary>
public sealed class PlayerDefineGroupData : IKeyedRow
{
    public int tID;
    public int groupStringID;

    public int Key => tID;

    public void Read(ref Cells cells)
    {
        tID = cells.Int();
        groupStringID = cells.Int();
    }
}
