namespace Ballclub;

/// <summary>All cards, also by the man they show.</summary>
public sealed class PlayerTBL : KeyedTable<PlayerTBL, PlayerData>
{
    readonly Dictionary<int, List<PlayerData>> dicPlayerNO = [];
    Faces? known;

    PlayerTBL() { }

    protected override string KeyWord => "player";

    protected override void Add(PlayerData row)
    {
        base.Add(row);
        if (!dicPlayerNO.TryGetValue(row.playerNO, out var cards)) dicPlayerNO.Add(row.playerNO, cards = []);
        cards.Add(row);
    }

    public override void Destroy()
    {
        base.Destroy();
        dicPlayerNO.Clear();
        known = null;
    }

    /// <summary>All cards of a player, in the order of the file.</summary>
    public static List<PlayerData>? FindUniqueTID(int playerNO)
    {
        if (Inst.dicPlayerNO.TryGetValue(playerNO, out var cards)) return cards;
        TableManager.Missing(Inst, "playerTID", playerNO);
        return null;
    }

    public static bool IsHasUniqueTID(int playerNO) => Inst.dicPlayerNO.ContainsKey(playerNO);
    /// <summary>As on the photos.</summary>
    public static Faces faces => Inst.known ??= new Faces(Inst.dicData.Values.Select(static card => (card.playerNO, card.skin)));

    public static int GetCount() => Inst.dicData.Count;
    public static Dictionary<int, PlayerData> GetPlayerDataList() => Inst.dicData;
}
