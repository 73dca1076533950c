/*
 * Registers the handlers for the shop's purchases, offers and rewards, and for using items. The
 * readers fill captured locals, and the follow-ups show the gains and fire the message. Using an
 * item takes the longest path: OnItemUsed gathers cards and items for a box, and leaves money to
 * TellMoney and VIP points to OnVipPoints.
 */
using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleShop()
    {
        Product? product = null;
        On(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, reader => GProtocol.OnRecv_A_SHOPPRODUCT_PURCHASE(reader, out product), () =>
        {
            MainTopUI.Refresh();
            Fire(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, product);
            // A missing product is looked up as ID 0. Without a table row, the purchase goes
            // through without a toast.
            if (ItemTBL.GetData(product?.itemID ?? 0) is { } item) ToastUI.Active(Manage.Utility.GetStringFormat(TextId.YouBoughtN, item.itemName));
        });
        // Each page brings its own message and reader, so a page that is added to ShopBoxUI.Pages
        // needs no line here.
        foreach (var page in ShopBoxUI.Pages) On(page.Answer, page.Read);
        On(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE, GProtocol.OnRecv_E_SHOPPRODUCT_CRM_UPDATE, static () =>
        {
            // Nothing pops up during the tutorial or a match. The bar in the lobby shows the offer later.
            if (UserInfo.Inst.isTutorial) return;
            // The popup needs a visible top bar, but the screens are told of the offer even
            // without one.
            if (MainTopUI.instance is { isActive: true }) CRMPopupBoxUI.Open();
            Fire(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE);
        });

        ItemUnit? reward = null;
        On(PROTOCOL_TYPE.A_SHOPPRODUCT_ATTEND_REWARD, reader => GProtocol.OnRecv_A_SHOPPRODUCT_ATTEND_REWARD(reader, out reward), () =>
        {
            MainTopUI.Refresh();
            if (ItemTBL.GetData(reward!.itemTID) is { } item) ToastUI.Active(Manage.Utility.GetStringFormat(TextId.YouReceivedN, item.itemName));
            Fire(PROTOCOL_TYPE.A_SHOPPRODUCT_ATTEND_REWARD);
        });
        List<ItemBase> items = [];
        On(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_REWARD, reader => GProtocol.OnRecv_A_SHOPPRODUCT_MISSION_REWARD(reader, out items), () =>
        {
            MainTopUI.Refresh();
            if (items.Count > 0) ItemReceiveBoxUI.Open(items);
            Fire(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_REWARD);
        });
        // Shared by both ways of using an item, and replaced by the reader each time.
        UseItemResultInfo used = new();
        On(PROTOCOL_TYPE.A_ITEM_USE, reader => GProtocol.OnRecv_A_ITEM_USE(reader, out used), () => OnItemUsed(used));
        On(PROTOCOL_TYPE.A_ITEM_USE_BY_BADGE, reader => GProtocol.OnRecv_A_ITEM_USE_BY_BADGE(reader, out used), () =>
        {
            foreach (var got in used.lstItems) ToastUI.Active(NameOf(got));
            Fire(PROTOCOL_TYPE.A_ITEM_USE_BY_BADGE);
        });
    }

    /// <summary>
    /// Badges and items have separate tables, so the type decides where the ID is looked up. An ID
    /// without a row gives an empty text, and only the text for items includes the count.
    /// </summary>
    static string NameOf(UseItemResult got) => got.getItemType == (int)UseItemResult.Type.Badge
        ? TeamBadgeTBL.GetData(got.getItemID) is { } badge ? Manage.Utility.GetStringFormat(TextId.YouReceivedTheEmblemN, Manage.Utility.GetString(badge.nameID)) : ""
        : ItemTBL.GetData(got.getItemID) is { } item ? Manage.Utility.GetStringFormat(TextId.ItemYouReceivedNXN, item.itemName, got.getItemCount) : "";

    /// <summary>Shows the cards and items that the player received, with equal ones added up.</summary>
    static void OnItemUsed(UseItemResultInfo used)
    {
        Manage.Utility.UpdatePlayerGrowUpCheck();
        Net.GProtocol.UpdateTeamExpReward();
        var contents = new List<PackageContentInfo>();
        foreach (var got in used.lstItems)
        {
            bool isCard = got.getItemType == (int)UseItemResult.Type.Player;
            // Keeps only cards and items that have a table row. Gold, cash, VIP points and badges
            // are skipped here, and the first three are dealt with below.
            if (!(isCard ? PlayerTBL.GetData(got.getItemID) != null : got.getItemType == (int)UseItemResult.Type.Item && ItemTBL.GetData(got.getItemID) != null)) continue;
            // The kind is compared as well as the ID, because a card and an item may have the same
            // number. Two results for item 7 with counts 2 and 3 become one line with 5.
            if (contents.Find(line => line.isCard == isCard && line.contentID == got.getItemID) is { } same) same.AddCount(got.getItemCount);
            else contents.Add(new PackageContentInfo(isCard ? PackageContentType.PlayerCard : PackageContentType.Item, got.getItemID, got.getItemCount));
        }
        if (contents.Exists(static line => line.isCard)) RefreshUI.Action(RefreshType.RefreshRating);
        // The box takes precedence: money is mentioned only if there is nothing to put in it, and
        // then only the last such result.
        if (contents.Count > 0) ItemPackageOpenBoxUI.Open(contents, used[0]?.useItemID ?? 0);
        else if (used.lstItems.FindLast(static got => got.getItemType is (int)UseItemResult.Type.Gold or (int)UseItemResult.Type.Cash) is { } money) TellMoney(money);
        // Looks only at the first result, and runs whether or not a box or a toast was shown
        // above.
        if (used[0] is { getItemType: (int)UseItemResult.Type.VIPPoint } points) OnVipPoints(points);
        MainTopUI.Refresh();
        Fire(PROTOCOL_TYPE.A_ITEM_USE);
    }

    /// <summary>
    /// The amount is worked out from the item's table row and the number used, not from the count
    /// in the answer. The cast comes before the multiplication, so 3,000 items worth 1,000,000 each
    /// give 3,000,000,000, which an int couldn't hold. Without a row, nothing is shown.
    /// </summary>
    static void TellMoney(UseItemResult money)
    {
        if (ItemTBL.GetData(money.getItemID) is { } item)
            ToastUI.Active(Manage.Utility.GetStringFormat(TextId.NXNUsedNN, item.itemDesc, money.useItemCount, NumberTexts.Of((long)item.itemEffectValue * money.useItemCount),
                Manage.Utility.GetString(money.getItemType == (int)UseItemResult.Type.Gold ? TextId.Gold : TextId.GoodsRubies)));
    }

    /// <summary>Adds VIP points, which may raise the VIP level.</summary>
    static void OnVipPoints(UseItemResult points)
    {
        var shelf = ProductManager.Inst;
        // Must be read before the points are set, as the comparison below detects a new level by
        // the difference.
        int before = shelf.vipLevel;
        // SetVIPPoint takes the new total, not the increase: with 90 points and 20 received, it is
        // given 110.
        shelf.SetVIPPoint(shelf.vipPoint + points.getItemCount);
        if (shelf.vipLevel > before) EventActionManager.Inst.PushEvent(new EffectVIPLevelUpInfo(shelf.vipLevel));
        else ToastUI.Active(Manage.Utility.GetStringFormat(TextId.NXNUsedNN, ItemTBL.GetData(points.useItemID)?.itemName, points.useItemCount, points.getItemCount, Manage.Utility.GetString(TextId.VIPPoints)));
    }
}
