namespace Ballclub;

/// <summary>A part of the game that is downloaded as a patch, with its name, description and icon.</summary>
public sealed class PatchListData : IKeyedRow
{
    [CountsUp(1)] public int TID;
    [TextId] public int nameTID, descTID;
    public string resIcon = "";

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        nameTID = cells.Int();
        descTID = cells.Int();
        resIcon = cells.Text();
    }
}
