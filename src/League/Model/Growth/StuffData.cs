namespace Ballclub;

/// <summary>A piece of equipment.</summary>
[Rows(80)]
public sealed class StuffData : IKeyedRow
{
    /// <summary>Kind, grade and number: 612 is the second normal bat.</summary>
    [Unique] public int stuffID;
    [NumberOf<StuffKind>, Valid("1..10")] public int kind;
    [NumberOf<StuffGrade>, Valid("1..4")] public int grade;
    [NumberOf<StuffPosition>, Valid("1 2")] public int position;
    /// <summary>The slot of a card into which the piece fits.</summary>
    [Valid("0..4")] public int index;
    [TextId] public int nameStr;
    [Asset("Texture/StuffIcon")] public string icon = "";
    /// <summary>The models that the player wears or holds; 0 for a piece that is too small to be seen.</summary>
    [RefersTo<PartsPrefab>(Or = "0")] public int partsItem_L, partsItem_R, partsItem_LS, partsItem_RS;
    [RefersTo<StuffSetData>(Or = "0")] public int setID;
    [Asset("SpriteAtlas/Item")] public string iconBG = "";

    public int Key => stuffID;

    public void Read(ref Cells cells)
    {
        stuffID = cells.Int();
        kind = cells.Int();
        grade = cells.Int();
        position = cells.Int();
        index = cells.Int();
        nameStr = cells.Int();
        icon = cells.Text();
        partsItem_L = cells.Int();
        partsItem_R = cells.Int();
        partsItem_LS = cells.Int();
        partsItem_RS = cells.Int();
        setID = cells.Int();
        iconBG = cells.Text();
    }

    /// <summary>Returns the model for a left-handed or a right-handed player. A batter wears gloves and guards on the other side.</summary>
    public int getPartsID(bool isLeft)
    {
        bool swapped = kind is (int)StuffKind.BatterGlove or (int)StuffKind.BatterGuard;
        return isLeft != swapped ? partsItem_L : partsItem_R;
    }

    public static int CompareBySlotIndex(StuffData left, StuffData right) => left.index.CompareTo(right.index);
}

/// <summary>Pieces that give a bonus if enough of them are worn together.</summary>
public sealed class StuffSetData : IRow
{
    [Unique, EachOf<StuffData>(nameof(StuffData.setID), Except = "0")] public int setID;
    [TextId] public int nameStr;
    [Valid("2..5")] public int count;
    public AddStatData addStat = new(0, 0);

    public void Read(ref Cells cells)
    {
        setID = cells.Int();
        nameStr = cells.Int();
        count = cells.Int();
        addStat = new AddStatData(cells.Int(), cells.Int());
    }
}
