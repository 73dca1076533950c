/*
 * Looks up texts and player names by number and language. StringTBL leaves loading and searching
 * to its StringList, while StringPlayerTBL keeps its rows in the dictionary of KeyedTable.
 */
namespace Ballclub;

/// <summary>Every text of the game by its number.</summary>
public sealed class StringTBL : Singleton<StringTBL>, IRowTable
{
    public readonly StringList lstString = new("String", false);

    StringTBL() { }

    public IEnumerable<(string File, Type Row)> Files => [("String", typeof(StringData))];

    public bool Initialize() => lstString.Load("TBL", "String");
    public void Destroy() => lstString.Clear();
    public override string ToString() => lstString.ToString();

    public static string? GetString(int id, int language) => Inst.lstString.GetString(id, language);
}

/// <summary>Names of the players.</summary>
public sealed class StringPlayerTBL : KeyedTable<StringPlayerTBL, StringPlayerData>
{
    StringPlayerTBL() { }

    protected override void Add(StringPlayerData row)
    {
        // base.Add throws on a repeated key, and LoadData turns that into a TableFault, so this
        // log has to come first.
        if (dicData.ContainsKey(row.TID)) Platform.Base.Log.Error($" [TBL] Same key already exists in the dictionary. ( key = {row.TID} )");
        base.Add(row);
    }

    /// <summary>
    /// Goes round GetData, so an unknown id gives null without a log.
    /// </summary>
    public static string? GetString(int id, StringPlayerType nameType, int language) =>
        Inst.dicData.GetValueOrDefault(id)?.GetString(nameType, language);
}
