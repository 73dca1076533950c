/*
 * Holds the tables for waiting tips, refused requests, server result codes and forbidden words.
 * The rows arrive through Table.LoadData, which calls Add for each one, and the static methods
 * then search the loaded rows. Errors of requests are found in two steps, first by packet name and
 * then by error number.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Tips that are shown while the player has to wait.</summary>
public sealed class StringTipTBL : ListTable<StringTipTBL, StringTipData>
{
    StringTipTBL() { }

    public static bool TryGetRandom(out StringTipData? tip)
    {
        int index = Chance.Show.Range(0, Inst.lstData.Count);
        // No index is below a Count of 0, so an empty table gives null here instead of an
        // exception.
        tip = index < Inst.lstData.Count ? Inst.lstData[index] : null;
        return tip != null;
    }

    public static string GetRandomTip()
    {
        if (TryGetRandom(out var tip)) return tip!.szString[(int)GameSetting.language];
        TableManager.Missing(Inst, "data", "random");
        return "";
    }
}

/// <summary>The errors of one kind of message.</summary>
public sealed partial class PacketErrorStringDataList(string packetName)
{
    public readonly string packetName = packetName;
    public readonly Dictionary<int, PacketErrorStringData> dicData = [];

    public void Add(PacketErrorStringData row)
    {
        // TryAdd keeps the first row and doesn't throw, so a repeated number gives a warning and
        // not a TableFault. A row with another packetName is ignored without a log.
        if (row.packetName == packetName && !dicData.TryAdd(row.errorNo, row))
            TableManager.LogWarning("{0} : error {1} stands twice, the first text counts", packetName, row.errorNo);
    }

    /// <summary>
    /// An unknown number gives an empty text without a log.
    /// </summary>
    public string GetString(int errorNo, int language) => dicData.GetValueOrDefault(errorNo)?.szString[language] ?? "";
}

/// <summary>Texts that tell the player why a request was refused.</summary>
public sealed class PacketErrorStringTBL : Table<PacketErrorStringTBL, PacketErrorStringData>
{
    public readonly Dictionary<string, PacketErrorStringDataList> dicData = [];

    PacketErrorStringTBL() { }

    protected override int Count => dicData.Count;

    protected override void Add(PacketErrorStringData row)
    {
        // The first row with a packetName creates its list, and later ones join it even if other
        // names stand between them.
        if (!dicData.TryGetValue(row.packetName, out var list)) dicData.Add(row.packetName, list = new PacketErrorStringDataList(row.packetName));
        list.Add(row);
    }

    public override void Destroy() => dicData.Clear();

    public static PacketErrorStringDataList? GetStringList(string packetName)
    {
        if (Inst.dicData.TryGetValue(packetName, out var list)) return list;
        TableManager.Missing(Inst, "packetName", packetName);
        return null;
    }

    /// <summary>
    /// Only an unknown packetName is logged, by GetStringList.
    /// </summary>
    public static string GetString(string packetName, int errorNo, int language) => GetStringList(packetName)?.GetString(errorNo, language) ?? "";
}

/// <summary>Texts for the general result codes of the servers.</summary>
public sealed partial class ServerAlertStringTBL : KeyedTable<ServerAlertStringTBL, ServerAlertStringData>
{
    ServerAlertStringTBL() { }

    protected override string KeyWord => "ServerAlertString";
}

/// <summary>Words that names must not contain.</summary>
public sealed class CommonSlangTBL : Table<CommonSlangTBL, CommonSlangData>
{
    public readonly List<CommonSlangData> lst = [];

    CommonSlangTBL() { }

    protected override int Count => lst.Count;
    protected override void Add(CommonSlangData row) => lst.Add(row);
    public override void Destroy() => lst.Clear();

    /// <summary>
    /// The comparison is ordinal, so case counts: the word "abc" is found in "xabcx" but not in
    /// "ABC".
    /// </summary>
    public static bool IsContain(string text) => Inst.lst.Exists(word => text.Contains(word.value, StringComparison.Ordinal));
}
