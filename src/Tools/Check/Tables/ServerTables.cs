namespace Ballclub.Tools;

/// <summary>Tables that only the servers load. They are checked with those of the game, whose rows they name.</summary>
sealed class ServerTables : IRowTable
{
    /// <summary>Every table there is; those of the game have to be registered.</summary>
    public static List<ITable> AndGame => [.. TableManager.Inst.Tables, new ServerTables()];

    public IEnumerable<(string File, Type Row)> Files => [("ShopProduct", typeof(ShopProductData)), ("ShopOffer", typeof(OfferData)), ("EventRun", typeof(EventRunData)), ("CombineItem", typeof(CombineItemData))];

    public override string ToString() => "tables of the servers";
    public bool Initialize() => true;
    public void Destroy() { }
}
