namespace Ballclub;

/// <summary>All cards. They can also be found by the number of the player.</summary>
public sealed partial class PlayerTBL : KeyedTable<PlayerTBL, PlayerData>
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

    /// <summary>The players' faces, which match the photos.</summary>
    public static Faces faces => Inst.known ??= new Faces(Inst.dicData.Values.Select(static card => (card.playerNO, card.skin)));

    public static Dictionary<int, PlayerData> GetPlayerDataList() => Inst.dicData;
}
