namespace Ballclub
{
    /// <summary>Something on offer in the shop.</summary>
    public sealed class GoodsData
    {
        public const int slotMaxCount = 3;

        public int shopUID, itemTID, mainCategory, buyType, elementType, buyMethodType;
        public readonly List<Shop.BuyOption> buyOptions = [];
        public readonly List<Shop.EventInfo> lstEvent = [];
        public int tag;
        public bool isOnTimer;
        public ExpireTimer remainTimer;
        public int personalLimit, personalBuy, slotSize;

        public Shop.EventInfo? GetEventValue(int type) => lstEvent.Find(info => info.eventType == type);
    }
}

namespace Ballclub.Shop
{
    /// <summary>A way to buy the goods.</summary>
    public sealed record BuyOption(int itemTID, int itemCount, int priceOrg, int priceDc, bool isRepeat, int repeatBuyPrice, int bonusItem);

    /// <summary>A special offer: 1 is a limit, 2 a sale, 3 a bonus.</summary>
    public sealed record EventInfo(int eventType, int eventValue1, int eventValue2);
}
