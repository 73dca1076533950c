using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>A club colour: main 1 to 5, second 101 to 105, symbol 201 to 205.</summary>
public sealed class TeamColorData : IKeyedRow
{
    [Unique, Needs("1..5")] public int nColorTID;
    public string szColorName = "";
    [Valid("0..1")] public Colour color;

    public int Key => nColorTID;

    public void Read(ref Cells cells)
    {
        nColorTID = cells.Int();
        szColorName = cells.Text();
        color = new Colour(cells.Float(), cells.Float(), cells.Float());
    }
}
