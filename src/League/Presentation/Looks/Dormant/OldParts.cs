namespace Ballclub;

// Rows of old files, from before each part had its own model.

/// <summary>The name of a part.</summary>
public sealed class DefinePartsItemData : IKeyedRow
{
    public int TID;
    public string name = "";
    public int type, race;
    public string resource = "";

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        name = cells.Text();
        type = cells.Int();
        race = cells.Int();
        resource = cells.Text();
    }
}

/// <summary>A part with up to three versions of its materials.</summary>
public sealed class PartsItemData_old : IKeyedRow
{
    public int nPartsTID;
    public string szName = "";
    public int eType, nSex;
    public string szMesh = "";
    public readonly PartsItemOption[] option = new PartsItemOption[3];

    public int Key => nPartsTID;

    public void Read(ref Cells cells)
    {
        nPartsTID = cells.Int();
        szName = cells.Text();
        eType = cells.Int();
        nSex = cells.Int();
        szMesh = cells.Text();
        for (int i = 0; i < option.Length; i++) option[i] = PartsItemOption.Read(ref cells);
    }
}

/// <summary>Two materials, of which a part may use only the first.</summary>
public readonly record struct PartsItemOption(int eOption, int nMaterialCount,
    string szMaterial1, string szNormal1, string szCube1, string szTexture1Path, string szTexture1, int nColor1,
    string szMaterial2, string szNormal2, string szCube2, string szTexture2Path, string szTexture2, int nColor2)
{
    public static PartsItemOption Read(ref Cells cells) => new(cells.Int(), cells.Int(),
        cells.Text(), cells.Text(), cells.Text(), cells.Text(), cells.Text(), cells.Int(),
        cells.Text(), cells.Text(), cells.Text(), cells.Text(), cells.Text(), cells.Int());
}

/// <summary>The icon on a card for a player's condition.</summary>
public sealed class PlayerCardConditionResourceData : IKeyedRow
{
    public int state;
    public string rescID = "";

    public int Key => state;

    public void Read(ref Cells cells)
    {
        state = cells.Int();
        rescID = cells.Text();
    }
}
