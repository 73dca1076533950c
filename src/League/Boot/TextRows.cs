namespace Ballclub;

/// <summary>A player's names, and the one on the back of his shirt. Both languages use the same text.</summary>
public sealed class StringPlayerData : IKeyedRow
{
    public int TID;
    public readonly Dictionary<StringPlayerType, StringData> dicStringData = [];

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        for (var kind = StringPlayerType.BaseName; kind < StringPlayerType.Max; kind++)
        {
            var name = StringData.Marked(cells.Text());
            dicStringData.Add(kind, new StringData { stringID = TID, szString = { [0] = name, [1] = name } });
        }
    }

    public string? GetString(StringPlayerType nameType, int language) => dicStringData[nameType].GetString(language);
}

/// <summary>A tip for a loading page.</summary>
[Rows(12, int.MaxValue)]
public sealed class StringTipData : IRow
{
    [CountsUp(1)] public int guideNum;
    public readonly string[] szString = new string[2];

    public void Read(ref Cells cells)
    {
        guideNum = cells.Int();
        szString[0] = cells.Text();
        szString[1] = cells.Text();
    }
}

/// <summary>The text for a refused request. The same number has another meaning in each message.</summary>
public sealed class PacketErrorStringData : IRow
{
    /// <summary>A member of <see cref="Net.PROTOCOL_TYPE"/>.</summary>
    [Unique(nameof(errorNo))] public string packetName = "";
    public int errorNo;
    public readonly string?[] szString = new string?[2];

    public Net.PROTOCOL_TYPE packetType => Enum.Parse<Net.PROTOCOL_TYPE>(packetName);

    public void Read(ref Cells cells)
    {
        packetName = cells.Text();
        errorNo = cells.Int();
        szString[0] = StringData.Marked(cells.Text());
        szString[1] = StringData.Marked(cells.Text());
    }
}

/// <summary>The text for a result code that all messages share.</summary>
public sealed class ServerAlertStringData : IKeyedRow
{
    public int TID;
    public string value = "";
    public int type;

    public int Key => TID;

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        value = cells.Text();
        type = cells.Int();
    }
}

/// <summary>A word that isn't allowed in names.</summary>
public sealed class CommonSlangData : IRow
{
    [CountsUp(1)] public int TID;
    public string value = "";

    public void Read(ref Cells cells)
    {
        TID = cells.Int();
        value = cells.Text();
    }
}
