/*
 * Sends the shop's requests and applies the answers to productMgr, the inventory and the money.
 * Request locks each message until its answer is read, so a second send before then returns
 * Locked. A list answer goes through ReadProducts, which refills productMgr, and the handler then
 * reads the rest of the message, which refers to the products just loaded. Purchases and reward
 * claims go through Answer instead and change nothing unless the result is OK. Message fields
 * carry no names, so they must be read in exactly this order. Lookups can return null, because an
 * answer may name a product of a page that is no longer loaded.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Net;

// The shop: its pages, purchases with the game's money, and the rewards of memberships and the level pass.
public static partial class GProtocol
{
    // --- Purchases

    public static Result OnSend_R_SHOPPRODUCT_PURCHASE(byte btGroupType, int prdUID, int purchaseCount) =>
        Request(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, new ProductOrder(btGroupType, prdUID, purchaseCount).Write);

    /// <summary>
    /// An unknown product is only logged: product is then null although the result is OK, and the
    /// items and money are still applied.
    /// </summary>
    public static Result OnRecv_A_SHOPPRODUCT_PURCHASE(PacketRead reader, out Product? product)
    {
        product = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var delivered = ProductDelivered.Read(reader);
        var (uid, count) = (delivered.Product, delivered.Count);
        if (delivered.Group == (int)ShopGroupType.CRM)
        {
            // The offer is fetched before it is removed, so that the caller still gets the object.
            product = productMgr.GetBoughtCRM(uid);
            if (product?.crmProductInfo is { } offer) offer.buyCount = count;
            productMgr.RemoveCRMProduct(uid);
        }
        else product = productMgr.FindProduct(uid);
        if (product != null)
        {
            // The delivered count is added to the earlier one: 1 bought before and 2 delivered
            // make 3. ReadBought instead stores the count from a list as it is.
            product.buyNowCount += count;
            product.isFirstBuy = false;
        }
        else Log.Error($"Product Error : Product NO.{uid} - NOT EXIST");
        // Unused places need no check here, as ReceiveItem ignores an ID or count below 1.
        foreach (var item in (ReadOnlySpan<ItemUnit>)[delivered.Item, delivered.Extra, delivered.Bonus]) ReceiveItem(item.itemTID, item.itemCount);
        // The totals come last because they already include the items. With 1000 gold and a 500
        // gold item, ReceiveItem makes 1500 and the total confirms 1500; in the other order the
        // player would see 2000.
        SetMoney(delivered.Gold, delivered.Cash);
        return result;
    }

    // --- Lists. The server can't refuse them. Each one replaces the last.

    public static Result OnSend_R_SHOPPRODUCT_DAILY_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST);
    public static Result OnSend_R_SHOPPRODUCT_RUBY_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST);
    public static Result OnSend_R_SHOPPRODUCT_MONTH_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MONTH_LIST);
    public static Result OnSend_R_SHOPPRODUCT_PACKAGE_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_PACKAGE_LIST);
    public static Result OnSend_R_SHOPPRODUCT_MISSION_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_LIST);
    public static Result OnSend_R_SHOPPRODUCT_VIP_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_VIP_LIST);

    /// <summary>
    /// Reads the part that the list answers share: a byte with the number of products, then each
    /// product with its seconds. It calls EndRequest and not Answer, because a list has no result,
    /// and reading one would take bytes of the products.
    /// </summary>
    static void ReadProducts(PacketRead reader)
    {
        // This must come before the repeated request below, which would otherwise be refused as
        // still locked.
        EndRequest(reader);
        // In a late answer the times are wrong, so the list is requested again. A request's number is one less than that of its answer.
        if (NetworkManager.Inst.IsCatchingUp(SERVER_TYPE.GSERVER)) Request((PROTOCOL_TYPE)(reader.GetPacketType() - 1));
        productMgr.Clear();
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var product = ReadProduct(reader, out int seconds);
            product.timer.Active(seconds);
            productMgr.UpdateProduct(product);
        }
    }

    /// <summary>
    /// Needs the products from ReadProducts. If the product isn't among them, the result is null,
    /// but the entry has been read, so the caller can go on with the next one.
    /// </summary>
    static Product? ReadBought(PacketRead reader)
    {
        var bought = ProductBought.Read(reader);
        var product = productMgr.FindProduct(bought.Product);
        if (product != null) product.buyNowCount = bought.Count;
        return product;
    }

    public static Result OnRecv_A_SHOPPRODUCT_DAILY_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        // Drops the times that ReadProducts has just set. On this page only the products in the
        // bought list below get a running timer.
        foreach (var product in productMgr.lstProduct) product.timer = default;
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var product = ReadBought(reader);
            // Read before the null check: skipping an unknown product without its seconds would
            // shift all later reads.
            int seconds = reader.ReadInt32();
            if (product == null) continue;
            product.timer.Active(seconds);
            product.isFirstBuy = false;
        }
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_RUBY_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        // Being in this list is enough to end the first-buy state, even with a count of 0. The VIP
        // list asks for a count above 0.
        for (int n = reader.ReadByte(); n > 0; n--)
            if (ReadBought(reader) is { } product) product.isFirstBuy = false;
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_MONTH_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        foreach (var membership in reader.ReadList(MembershipState.Read))
        {
            // Memberships are named by table index, not by product UID, so FindProduct would be
            // the wrong lookup here.
            if (productMgr.FindProductByTBLIndex(membership.Membership) is not { } product) continue;
            product.monthlyMemberTimer.Active(membership.SecondsLeft);
            product.monthlyRewardTimer.Active(membership.SecondsToReward);
            product.isFirstBuy = false;
        }
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_PACKAGE_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        foreach (var (line, step) in reader.ReadList(PackageState.Read)) productMgr.SetPackageStep(line, step);
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_MISSION_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        // The new objects must exist before the two lists below fill them. Created later, they
        // would wipe the purchases and received steps.
        foreach (var product in productMgr.lstProduct) product.levelUpProductInfo = new LevelUpProductInfo(product.attachTBLIndex);
        foreach (var (pass, isBought) in reader.ReadList(PassState.Read)) productMgr.FindProductByTBLIndex(pass)?.levelUpProductInfo?.SetPurchase(isBought);
        // One flag fills both free arguments: a step with IsFree true and IsPremium false is
        // passed as true, true, false.
        foreach (var step in reader.ReadList(PassStep.Read)) productMgr.FindProductByTBLIndex(step.Pass)?.levelUpProductInfo?.SetRecvReward(step.Step, step.IsFree, step.IsFree, step.IsPremium);
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_VIP_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        // Both numbers stand between the products and the bought list, so they are read here
        // although they are stored only after the loop.
        int points = reader.ReadInt32(), seconds = reader.ReadInt32();
        for (int n = reader.ReadByte(); n > 0; n--)
            if (ReadBought(reader) is { buyNowCount: > 0 } product) product.isFirstBuy = false;
        productMgr.SetVIPPoint(points);
        productMgr.SetVIPRemainTime(seconds);
        return Result.OK;
    }

    // --- Rewards

    /// <param name="nCondition">The membership's ID, or the VIP points.</param>
    public static Result OnSend_R_SHOPPRODUCT_ATTEND_REWARD(byte btGroupType, int nCondition) =>
        Request(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD, new MemberClaim(btGroupType, nCondition).Write);

    public static Result OnRecv_A_SHOPPRODUCT_ATTEND_REWARD(PacketRead reader, out ItemUnit? itemUnit)
    {
        itemUnit = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = MemberReward.Read(reader);
        // Set for each accepted claim, whatever its group; only the reward timer below depends on
        // the group.
        productMgr.SetVIPRemainTime(reward.VipSeconds);
        // This is an estimate. The next list has the exact time of the next reward.
        if (reward.Group == (int)ShopGroupType.Month && productMgr.FindProductByTBLIndex(reward.Membership) is { } membership)
            membership.monthlyRewardTimer.Active(TimeSpan.FromDays(1));
        itemUnit = reward.Item;
        ReceiveItem(itemUnit.itemTID, itemUnit.itemCount);
        return result;
    }

    public static Result OnSend_R_SHOPPRODUCT_MISSION_REWARD(int nProductUID, byte btStep, byte btIsFree, byte btIsMVP) =>
        Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_REWARD, new PassClaim(nProductUID, btStep, btIsFree != 0, btIsMVP != 0).Write);

    /// <summary>The server has already added these items, so the client always adds them too, whichever page is open.</summary>
    public static Result OnRecv_A_SHOPPRODUCT_MISSION_REWARD(PacketRead reader, out List<ItemBase> lstItem)
    {
        lstItem = [];
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = PassReward.Read(reader);
        foreach (var item in (ReadOnlySpan<ItemUnit>)[reward.Free, reward.SecondFree, reward.Premium])
        {
            // ReceiveItem might skip an empty reward by itself, but lstItem would still get an
            // entry for it.
            if (!item.isValid) continue;
            lstItem.Add(new ItemBase(item.itemTID, item.itemCount, 0));
            ReceiveItem(item.itemTID, item.itemCount);
        }
        // Either free reward marks the free side: with only SecondFree valid, free is true and
        // premium false. If the pass isn't loaded, only this mark is skipped.
        productMgr.FindProduct(reward.Product)?.levelUpProductInfo?.AddRecvReward(reward.Step, free: reward.Free.isValid || reward.SecondFree.isValid, premium: reward.Premium.isValid);
        return result;
    }

    // --- Offers

    /// <summary>The server sends new offers without a request.</summary>
    public static Result OnRecv_E_SHOPPRODUCT_CRM_UPDATE(PacketRead reader)
    {
        // There is no EndRequest, as this message answers no request. The products are added
        // before the states are read, because the isNew check looks them up.
        for (int n = reader.ReadByte(); n > 0; n--) productMgr.AddCRMProduct(ReadProduct(reader, out _));
        // An offer that was already listed before isn't marked as new.
        foreach (var offer in reader.ReadList(OfferState.Read)) UpdateOffer(offer, isNew: productMgr.GetCRMProduct(offer.Product)?.crmProductInfo == null);
        return Result.OK;
    }
}
