using Ballclub.Items;
using Ballclub.Net;
using Ballclub.Servers.Publisher;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Sells products to one account. Price, limit and content come from the servers' own table; the client only
/// sends the number of the product.
/// </summary>
static class Shop
{
    public static IEnumerable<ShopProductData> Group(ShopGroupType group) => Tables.ShopProducts.All.Where(product => product.groupType == (int)group);

    // --- What was bought

    /// <summary>How often a product was bought: ever, and in the current period of its limit.</summary>
    public readonly record struct Count(int Ever, int Now);

    public static Count Bought(Call call, ShopProductData product)
    {
        int now = PeriodOf(call, product);
        var rows = call.Db.Rows("SELECT ever, period, now FROM bought WHERE account = ?1 AND product = ?2",
            r => new Count(r.GetInt32(0), r.GetInt32(1) >= now ? r.GetInt32(2) : 0), call.Account, product.prdUID);
        return rows is [var count] ? count : default;
    }

    static int PeriodOf(Call call, ShopProductData product)
    {
        int day = call.Today;
        var date = DateTime.FromOADate(day);
        return (ShopProductData.PeriodType)product.prdType switch
        {
            ShopProductData.PeriodType.Daily or ShopProductData.PeriodType.FirstFree_Daily => day,
            ShopProductData.PeriodType.Week => Days.Week(day),
            ShopProductData.PeriodType.Month => date.Year * 12 + date.Month,
            _ => 0,
        };
    }

    /// <summary>Returns the seconds until a new period of the limit begins. Without a limit, returns those until the next day.</summary>
    public static int SecondsToNext(Call call, ShopProductData product)
    {
        var date = DateTime.FromOADate(call.Today);
        return (ShopProductData.PeriodType)product.prdType switch
        {
            ShopProductData.PeriodType.Week => Days.SecondsToNextWeek(call),
            ShopProductData.PeriodType.Month => Days.SecondsTo(call, call.Today + 1 + DateTime.DaysInMonth(date.Year, date.Month) - date.Day),
            _ => Days.SecondsToNext(call),
        };
    }

    /// <summary>Moves purchases from future periods to the current one, after the clock was set right.</summary>
    public static void ForgetLater(Call call)
    {
        foreach (var product in Tables.ShopProducts.All)
            call.Db.Run("UPDATE bought SET period = min(period, ?3) WHERE account = ?1 AND product = ?2", call.Account, product.prdUID, PeriodOf(call, product));
    }

    /// <summary>Returns the last step that was bought of a package line. The steps are sold one after another.</summary>
    public static int StepsBought(Call call, int line) =>
        Group(ShopGroupType.Package).Where(product => product.attachTBLIndex == line && Bought(call, product).Ever > 0).Select(static product => product.prdSeq).DefaultIfEmpty().Max();

    /// <summary>Seconds that a membership still lasts.</summary>
    public static int MemberSeconds(Call call, int membership) =>
        call.Now.SecondsTo(call.Db.Value<double>("SELECT until FROM membership WHERE account = ?1 AND membership = ?2", call.Account, membership));

    // --- Sales

    /// <summary>Refuses a product that this account can't buy at the moment, even if it could pay.</summary>
    public static void Check(Call call, ShopProductData product)
    {
        if (product.buyMaxCount > 0 && Bought(call, product).Now >= product.buyMaxCount) throw new RefusedException(ResultCode.AlreadyDone);
        switch ((ShopGroupType)product.groupType)
        {
            case ShopGroupType.VIP when Vip.Level(call) <= product.needVIPLevel:
                throw new RefusedException(ResultCode.NotOpen);
            case ShopGroupType.CRM when Offers.SecondsLeft(call, product.prdUID) == 0:
                throw new RefusedException(ResultCode.TooLate);
            case ShopGroupType.Package when product.prdSeq > StepsBought(call, product.attachTBLIndex) + 1:
                throw new RefusedException(ResultCode.NotOpen);
            case ShopGroupType.Month when Tables.Memberships[product.attachTBLIndex] is var terms && MemberSeconds(call, terms.TID) > (terms.maxDate - terms.addDate) * 86400:
                throw new RefusedException(ResultCode.TooEarly);
        }
    }

    public static void Pay(Call call, ShopProductData product)
    {
        bool isFree = product.buyMethod == (int)ShopProductData.BuyMethod.FREE
            || product.prdType == (int)ShopProductData.PeriodType.FirstFree_Daily && Bought(call, product).Now == 0;
        if (isFree) return;
        var money = (ShopProductData.BuyMethod)product.buyMethod switch
        {
            ShopProductData.BuyMethod.Gold => MoneyType.Gold,
            ShopProductData.BuyMethod.Cash => MoneyType.Cash,
            // Products for real money are only sold by the publisher.
            _ => throw new RefusedException(ResultCode.NotValid),
        };
        if (!Goods.Pay(call, money, product.buyCost)) throw new RefusedException(ResultCode.NotEnoughMoney);
    }

    /// <summary>Gives the player a product that is already paid for, and writes the answer to a purchase.</summary>
    public static void Deliver(Call call, ShopProductData product, BodyWriter to)
    {
        var goods = Book(call, product);
        foreach (var unit in goods)
            if (unit.isValid) Goods.Give(call, unit.itemTID, unit.itemCount);
        new ProductDelivered(product.groupType, product.prdUID, 1, goods[0], goods[1], goods[2], Goods.Gold(call), Goods.Cash(call)).Write(to);
    }

    /// <summary>
    /// Sends a product by mail. This is for purchases where the game ended after the payment but before the delivery,
    /// so that the player notices it.
    /// </summary>
    public static void Send(Call call, ShopProductData product)
    {
        var goods = Book(call, product).Where(static unit => unit.isValid)
            .GroupBy(static unit => unit.itemTID, static (item, units) => new ItemGain(UseItemResult.Type.Item, item, units.Sum(static unit => unit.itemCount))).ToArray();
        Post.Send(call, Post.Purchase, "", goods);
    }

    /// <summary>
    /// Counts a purchase, and returns the content of the product: its items, the additional ones, and the bonus for the first purchase.
    /// </summary>
    static ItemUnit[] Book(Call call, ShopProductData product)
    {
        bool isFirst = Bought(call, product).Ever == 0;
        call.Db.Run("""
            INSERT INTO bought VALUES (?1, ?2, 1, ?3, 1)
            ON CONFLICT DO UPDATE SET ever = ever + 1, now = CASE WHEN period >= ?3 THEN now + 1 ELSE 1 END, period = max(period, ?3)
            """, call.Account, product.prdUID, PeriodOf(call, product));
        if (product.groupType == (int)ShopGroupType.Month) Extend(call, Tables.Memberships[product.attachTBLIndex]);
        return [Unit(product.itemID, product.itemCount), Unit(product.addItemID, product.addItemCount), Unit(isFirst ? product.bonusItemID : 0, product.bonusItemCount)];

        static ItemUnit Unit(int item, int count) => item > 0 ? new(item, count) : new();
    }

    /// <summary>
    /// Extends a membership by whole days, including the day of the purchase. Each day gives a reward, so the number of days must be exact.
    /// </summary>
    static void Extend(Call call, MonthlyShopData terms)
    {
        double today = call.Now.DateOf(Days.Begin(call.Today)).ToOADate();
        call.Db.Run("INSERT INTO membership VALUES (?1, ?2, ?3 + ?4, 0) ON CONFLICT DO UPDATE SET until = max(until, ?3) + ?4", call.Account, terms.TID, today, terms.addDate);
    }

    // --- Real money

    /// <summary>
    /// Returns the product for a payment at the publisher. The client has sent both the number of the product and what it paid
    /// for. If they don't match, the payment counts, so that nobody gets an expensive product for a cheap one.
    /// </summary>
    public static ShopProductData? Find(Purchase purchase)
    {
        bool isPaid(ShopProductData product) => product.buyMethod == (int)ShopProductData.BuyMethod.IAP
            && Tables.StoreProducts[product.buyCost] is var row && (row.productID_AOS == purchase.ProductId || row.productID_WebPay == purchase.ProductId);
        return Tables.ShopProducts.All.Find(product => isPaid(product) && $"{product.prdUID}" == purchase.UniqueId) ?? Tables.ShopProducts.All.Find(isPaid);
    }

    /// <summary>Returns all products that are paid for but not yet delivered. The limits were checked before the payment.</summary>
    public static IEnumerable<(Purchase Purchase, ShopProductData Product)> TakePaid(Call call)
    {
        while (call.TakePurchase(static purchase => Find(purchase) != null) is { } purchase) yield return (purchase, Find(purchase)!);
    }
}
