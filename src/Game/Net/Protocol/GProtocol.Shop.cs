using Ballclub.Platform.Base;

namespace Ballclub.Net;

// The shop: its parts, purchases with the money of the game, and what memberships and the level pass give.
public static partial class GProtocol
{
    // --- Purchases

    public static Result OnSend_R_SHOPPRODUCT_PURCHASE(byte btGroupType, int prdUID, int purchaseCount) => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, message =>
    {
        message.Serialize(btGroupType);
        message.Serialize(prdUID);
        message.Serialize(purchaseCount);
    });

    public static Result OnRecv_A_SHOPPRODUCT_PURCHASE(PacketRead reader, out Product? product)
    {
        product = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        byte group = reader.ReadByte();
        int uid = reader.ReadInt32(), count = reader.ReadInt32();
        if (group == (int)ShopGroupType.CRM)
        {
            product = productMgr.GetCRMProduct(uid);
            if (product?.crmProductInfo is { } offer) offer.buyCount = count;
            productMgr.RemoveCRMProduct(uid);
        }
        else product = productMgr.FindProduct(uid);
        if (product != null)
        {
            product.buyNowCount += count;
            product.isFirstBuy = false;
        }
        else Log.Error($"Product Error : Product NO.{uid} - NOT EXIST");
        for (int i = 0; i < 3; i++) ReceiveItem(reader.ReadInt32(), reader.ReadInt32());
        userInfo.SetMoney(MoneyType.Gold, reader.ReadInt32());
        userInfo.SetMoney(MoneyType.Cash, reader.ReadInt32());
        return result;
    }

    // --- Lists. They can't be refused; each takes the place of the one before.

    public static Result OnSend_R_SHOPPRODUCT_DAILY_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST);
    public static Result OnSend_R_SHOPPRODUCT_RUBY_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_RUBY_LIST);
    public static Result OnSend_R_SHOPPRODUCT_MONTH_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MONTH_LIST);
    public static Result OnSend_R_SHOPPRODUCT_PACKAGE_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_PACKAGE_LIST);
    public static Result OnSend_R_SHOPPRODUCT_MISSION_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_LIST);
    public static Result OnSend_R_SHOPPRODUCT_VIP_LIST() => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_VIP_LIST);

    static void ReadProducts(PacketRead reader)
    {
        EndRequest(reader);
        productMgr.Clear();
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var product = ReadProduct(reader, out int seconds);
            product.timer.Active(seconds);
            productMgr.UpdateProduct(product);
        }
    }

    static Product? ReadBought(PacketRead reader)
    {
        var product = productMgr.FindProduct(reader.ReadInt32());
        int count = reader.ReadInt32();
        if (product != null) product.buyNowCount = count;
        return product;
    }

    public static Result OnRecv_A_SHOPPRODUCT_DAILY_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        foreach (var product in productMgr.lstProduct) product.timer = default;
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            var product = ReadBought(reader);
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
        for (int n = reader.ReadByte(); n > 0; n--)
            if (ReadBought(reader) is { } product) product.isFirstBuy = false;
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_MONTH_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int index = reader.ReadInt32(), member = reader.ReadInt32(), reward = reader.ReadInt32();
            if (productMgr.FindProductByTBLIndex(index) is not { } product) continue;
            product.monthlyMemberTimer.Active(member);
            product.monthlyRewardTimer.Active(reward);
            product.isFirstBuy = false;
        }
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_PACKAGE_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            productMgr.SetPackageStep(reader.ReadInt32(), reader.ReadInt32());
            reader.ReadInt32();
        }
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_MISSION_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        foreach (var product in productMgr.lstProduct) product.levelUpProductInfo = new LevelUpProductInfo(product.attachTBLIndex);
        for (int n = reader.ReadByte(); n > 0; n--)
        {
            int index = reader.ReadInt32();
            bool isBought = reader.ReadByte() == 1;
            productMgr.FindProductByTBLIndex(index)?.levelUpProductInfo?.SetPurchase(isBought);
        }
        foreach (var step in reader.ReadList(PassStep.Read)) productMgr.FindProductByTBLIndex(step.Pass)?.levelUpProductInfo?.SetRecvReward(step.Step, step.IsFree, step.IsFree, step.IsPremium);
        return Result.OK;
    }

    public static Result OnRecv_A_SHOPPRODUCT_VIP_LIST(PacketRead reader)
    {
        ReadProducts(reader);
        int points = reader.ReadInt32(), seconds = reader.ReadInt32();
        for (int n = reader.ReadByte(); n > 0; n--)
            if (ReadBought(reader) is { buyNowCount: > 0 } product) product.isFirstBuy = false;
        productMgr.SetVIPPoint(points);
        productMgr.SetVIPRemainTime(seconds);
        return Result.OK;
    }

    // --- Rewards

    /// <param name="nCondition">The membership, or the VIP points.</param>
    public static Result OnSend_R_SHOPPRODUCT_ATTEND_REWARD(byte btGroupType, int nCondition) => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD, message =>
    {
        message.Serialize(btGroupType);
        message.Serialize(nCondition);
    });

    public static Result OnRecv_A_SHOPPRODUCT_ATTEND_REWARD(PacketRead reader, out ItemUnit? itemUnit)
    {
        itemUnit = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        reader.ReadByte();
        reader.ReadInt32();
        productMgr.SetVIPRemainTime(reader.ReadInt32());
        itemUnit = new ItemUnit(reader.ReadInt32(), reader.ReadInt32());
        ReceiveItem(itemUnit.itemTID, itemUnit.itemCount);
        return result;
    }

    public static Result OnSend_R_SHOPPRODUCT_MISSION_REWARD(int nProductUID, byte btStep, byte btIsFree, byte btIsMVP) => Request(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_REWARD, message =>
    {
        message.Serialize(nProductUID);
        message.Serialize(btStep);
        message.Serialize(btIsFree);
        message.Serialize(btIsMVP);
    });

    /// <summary>The server has given the items whatever is listed here, so they are taken in any case.</summary>
    public static Result OnRecv_A_SHOPPRODUCT_MISSION_REWARD(PacketRead reader, out List<ItemBase> lstItem)
    {
        lstItem = [];
        var result = Answer(reader);
        if (!result.isOK) return result;
        int uid = reader.ReadInt32();
        byte step = reader.ReadByte();
        Span<bool> given = stackalloc bool[3];
        for (int i = 0; i < given.Length; i++)
        {
            int item = reader.ReadInt32(), count = reader.ReadInt32();
            given[i] = item > 0;
            if (item < 1) continue;
            lstItem.Add(new ItemBase(item, count, 0));
            ReceiveItem(item, count);
        }
        productMgr.FindProduct(uid)?.levelUpProductInfo?.AddRecvReward(step, free: given[0] || given[1], premium: given[2]);
        return result;
    }

    // --- Offers

    /// <summary>Nobody has asked for them.</summary>
    public static Result OnRecv_E_SHOPPRODUCT_CRM_UPDATE(PacketRead reader)
    {
        for (int n = reader.ReadByte(); n > 0; n--) productMgr.AddCRMProduct(ReadProduct(reader, out _));
        // A renewed one was shown before.
        foreach (var offer in reader.ReadList(OfferState.Read)) UpdateOffer(offer, isNew: productMgr.GetCRMProduct(offer.Product)?.crmProductInfo == null);
        return Result.OK;
    }
}
