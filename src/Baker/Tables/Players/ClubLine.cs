namespace Ballclub.Baker;

/// <summary>A club as the source has it.</summary>
sealed class ClubLine : IKeyedRow
{
    public int No, Founded;

    /// <summary>The name that the files of the art use.</summary>
    public string Name = "";

    /// <summary>Shirt and its shade, trim, cap and its shade, brim.</summary>
    public readonly string[] Colours = new string[6];

    public int Key => No;

    public void Read(ref Cells cells)
    {
        No = cells.Int();
        Name = cells.Text().Trim();
        Founded = cells.Int();
        for (int i = 0; i < Colours.Length; i++)
        {
            Colours[i] = cells.Text().Trim();
            if (Colours[i] is not ['#', .. { Length: 6 } digits] || !digits.All(char.IsAsciiHexDigit)) throw cells.Fault($"'{Colours[i]}' should be a colour such as #F6F0FF");
        }
    }
}
