/*
 * Describes each kind of mail as a table row: Read fills the fields once from the row's cells, and
 * isUnlimited then interprets the storage time.
 */
namespace Ballclub;

/// <summary>A kind of mail: its texts, how long it is kept, and its icons.</summary>
public sealed class MailData : IRow
{
    [CountsUp(1)] public int mailTID;
    [TextId] public int titleStringID;
    [TextId] public int descStringID;
    /// <summary>Below 0 it never expires.</summary>
    [Valid("-1 3600..")] public int storageSeconds;
    [Asset("SpriteAtlas/Common_New")] public string onIcon = "";
    [Asset("SpriteAtlas/Common_New")] public string offIcon = "";
    public bool isBundleReceive;
    [Asset("SpriteAtlas/Common_New")] public string onBG = "";
    [Asset("SpriteAtlas/Common_New")] public string offBG = "";

    public void Read(ref Cells cells)
    {
        // Each call takes the next cell, so these lines must keep the order of the table's
        // columns.
        mailTID = cells.Int();
        titleStringID = cells.Int();
        descStringID = cells.Int();
        storageSeconds = cells.Int();
        onIcon = cells.Text();
        offIcon = cells.Text();
        // Only a positive number gives true; 0 and negative numbers give false.
        isBundleReceive = cells.Int() > 0;
        onBG = cells.Text();
        offBG = cells.Text();
    }

    /// <summary>
    /// With the permitted values only -1 makes this true; 3600, one hour, is the shortest limited
    /// time.
    /// </summary>
    public bool isUnlimited => storageSeconds < 0;
}
