using Ballclub.Publishing;

namespace Ballclub.Servers.Publisher;

/// <summary>The products of the store, from the game's own table, with their IDs in each market.</summary>
static class StoreShelf
{
    public static StoreItem[] Load()
    {
        const string table = "IAPProduct";
        if (TableReader.BuiltIn("TBL", table) is not { } data) return [];
        var items = new Dictionary<string, StoreItem>();
        var reader = TableReader.Of(table, data);
        while (reader.ReadLine(out Cells cells))
        {
            var row = new IAPProductData();
            row.Read(ref cells);
            foreach (string id in new[] { row.productID_AOS, row.productID_WebPay })
                items[id] = new StoreItem(id, "inapp", row.price, IAPProductData.currencyCode, row.getPriceWithCurrency(), Title(id), "");
        }
        return [.. items.Values];
    }

    /// <summary>"ballclub.ruby_80" is sold as "Ruby 80".</summary>
    static string Title(string id)
    {
        string name = id[(id.LastIndexOf('.') + 1)..].Replace('_', ' ');
        return name.Length > 0 ? char.ToUpperInvariant(name[0]) + name[1..] : id;
    }
}
