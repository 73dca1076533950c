namespace Ballclub;

/// <summary>A kind of mail: its words, how long it is kept and how it is marked.</summary>
public sealed class MailData : IRow
{
    [Unique] public int mailTID;
    [TextId] public int titleStringID;
    [TextId] public int descStringID;
    /// <summary>Below 0 it never expires.</summary>
    [Valid("-1 3600..")] public int storageSeconds;
    [Asset("SpriteAtlas/Mail")] public string onIcon = "";
    [Asset("SpriteAtlas/Mail")] public string offIcon = "";
    public bool isBundleReceive;
    [Asset("SpriteAtlas/Mail")] public string onBG = "";
    [Asset("SpriteAtlas/Mail")] public string offBG = "";

    public void Read(ref Cells cells)
    {
        mailTID = cells.Int();
        titleStringID = cells.Int();
        descStringID = cells.Int();
        storageSeconds = cells.Int();
        onIcon = cells.Text();
        offIcon = cells.Text();
        isBundleReceive = cells.Int() > 0;
        onBG = cells.Text();
        offBG = cells.Text();
    }

    public bool isUnlimited => storageSeconds < 0;
}
