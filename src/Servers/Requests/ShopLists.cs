using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Servers.Requests;

/// <summary>Returns a page of the shop: its products, then the account's state for that page.</summary>
abstract class ShopList(ShopGroupType group) : Request
{
    public override ResultCode Run(Call call)
    {
        var products = Shop.Group(group).ToList();
        call.Answer.SerializeList(products, (to, product) =>
        {
            product.Write(to);
            to.Serialize(Shop.SecondsToNext(call, product));
        });
        Tell(call, products);
        return ResultCode.Success;
    }

    protected abstract void Tell(Call call, List<ShopProductData> products);

    /// <summary>Writes how often products were bought, leaving out those that never were.</summary>
    protected static void TellBought(Call call, List<ShopProductData> products, Action<BodyWriter, ShopProductData>? more = null) =>
        call.Answer.SerializeList(products.FindAll(product => Shop.Bought(call, product).Ever > 0), (to, product) =>
        {
            new ProductBought(product.prdUID, Shop.Bought(call, product).Now).Write(to);
            more?.Invoke(to, product);
        });
}

[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST, PlainAnswer = true)]
sealed class ShopDailyList() : ShopList(ShopGroupType.Daily)
{
    protected override void Tell(Call call, List<ShopProductData> products) =>
        TellBought(call, products, (to, product) => to.Serialize(Shop.SecondsToNext(call, product)));
}

[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST, PlainAnswer = true)]
sealed class ShopRubyList() : ShopList(ShopGroupType.Ruby)
{
    protected override void Tell(Call call, List<ShopProductData> products) => TellBought(call, products);
}

/// <summary>Memberships, with the seconds until they end and until the next reward.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_MONTH_LIST, PlainAnswer = true)]
sealed class ShopMonthList() : ShopList(ShopGroupType.Month)
{
    protected override void Tell(Call call, List<ShopProductData> products) => call.Answer.SerializeList(
        call.Db.Rows("SELECT membership, rewarded FROM membership WHERE account = ?1 ORDER BY membership", static r => (Id: r.GetInt32(0), Rewarded: r.GetInt32(1)), call.Account),
        (to, row) => new MembershipState(row.Id, Shop.MemberSeconds(call, row.Id), row.Rewarded < call.Today ? 0 : Days.SecondsToNext(call)).Write(to));
}

/// <summary>Package lines, with the last step that was bought of each.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_PACKAGE_LIST, PlainAnswer = true)]
sealed class ShopPackageList() : ShopList(ShopGroupType.Package)
{
    protected override void Tell(Call call, List<ShopProductData> products) =>
        call.Answer.SerializeList([.. products.Select(static product => product.attachTBLIndex).Distinct()], (to, line) => new PackageState(line, Shop.StepsBought(call, line)).Write(to));
}

/// <summary>The level pass: whether it was bought, and which rewards have been taken.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_LIST, PlainAnswer = true)]
sealed class ShopLevelPassList() : ShopList(ShopGroupType.LevelUp)
{
    protected override void Tell(Call call, List<ShopProductData> products)
    {
        call.Answer.SerializeList(products, (to, product) => new PassState(product.attachTBLIndex, LevelPass.IsBought(call, product)).Write(to));
        call.Answer.SerializeList([.. products.SelectMany(product => LevelPass.Received(call, product.attachTBLIndex))], static (to, step) => step.Write(to));
    }
}

/// <summary>Products for VIPs, with the account's VIP points and the seconds until the next reward.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_VIP_LIST, PlainAnswer = true)]
sealed class ShopVipList() : ShopList(ShopGroupType.VIP)
{
    protected override void Tell(Call call, List<ShopProductData> products)
    {
        call.Answer.Serialize(Vip.Points(call));
        call.Answer.Serialize(Vip.SecondsToReward(call));
        TellBought(call, products);
    }
}

/// <summary>Gives the daily reward of a membership, or the weekly one of a VIP level.</summary>
[Serves(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD)]
sealed class ShopAttendReward : Request
{
    /// <summary>Tells the client to keep its time until the next VIP reward.</summary>
    const int Unchanged = -1;

    byte group;
    int membership;

    public override void Read(PacketRead body) => (group, membership) = MemberClaim.Read(body);

    public override ResultCode Run(Call call)
    {
        if (group == (int)ShopGroupType.VIP)
        {
            var level = Vip.Reward(call);
            return Tell(call, Vip.SecondsToReward(call), level.rewardItemID, level.rewardItemCount);
        }
        if (group != (int)ShopGroupType.Month || Tables.Memberships.Find(membership) is not { } terms) return ResultCode.NotValid;
        if (Shop.MemberSeconds(call, membership) == 0) return ResultCode.NotOwned;
        int taken = call.Db.Run("UPDATE membership SET rewarded = ?3 WHERE account = ?1 AND membership = ?2 AND rewarded < ?3",
            call.Account, membership, call.Today);
        if (taken == 0) return ResultCode.AlreadyDone;
        Goods.Give(call, terms.rewardItemID, terms.rewardItemCount);
        return Tell(call, Unchanged, terms.rewardItemID, terms.rewardItemCount);
    }

    ResultCode Tell(Call call, int vipSeconds, int item, int count)
    {
        new MemberReward(group, membership, vipSeconds, new(item, count)).Write(call.Answer);
        return ResultCode.Success;
    }
}
