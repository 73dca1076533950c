/*
 * Puts the shop, the purchase box and the package-opening box into chosen states so that they can
 * be looked at. Shop and purchase cases go through MadeUpShop.Fill, which signs in a sample
 * account, empties the shared ProductManager and reloads it with one group of products from the
 * built-in table. Only then are Init and Apply called on the box, so that it reads the prepared
 * products. The package-opening cases sign in through MadeUpClub instead and hand the box their
 * cards directly.
 */
namespace Ballclub.Tools;

// The shop with the servers' own products: in its normal state, sold out, too expensive, and with a membership.

sealed class ShopBoxUIPreview
{
    public void Daily(ShopBoxUI shop) => MadeUpShop.Open(shop, ShopGroupType.Daily, static product =>
    {
        // One product is bought once, the second up to its own limit so that it shows as sold out,
        // and the rest not at all.
        product.buyNowCount = product.prdSeq switch { 1 => 1, 2 => product.buyMaxCount, _ => 0 };
        product.timer.Active(3 * 3600 + 120);
    });

    public void Month(ShopBoxUI shop) => MadeUpShop.Open(shop, ShopGroupType.Month, static product =>
    {
        // Only the first product gets a running membership, of 20 days and a minute (1728060
        // seconds); the others stay as the table has them.
        if (product.prdSeq == 1) product.monthlyMemberTimer.Active(20 * 86400 + 60);
    });

    public void MonthFull(ShopBoxUI shop) => MadeUpShop.Open(shop, ShopGroupType.Month, static product =>
    {
        product.timer.Active(3600);
        product.monthlyMemberTimer.Active(65 * 86400);
        product.monthlyRewardTimer.Active(3600);
    });

    public void Rubies(ShopBoxUI shop) => MadeUpShop.Open(shop, ShopGroupType.Ruby);
    public void Packages(ShopBoxUI shop) => MadeUpShop.Open(shop, ShopGroupType.Package);

    public void LevelPass(ShopBoxUI shop) => OpenPass(shop, isBought: false);
    public void LevelPassBought(ShopBoxUI shop) => OpenPass(shop, isBought: true);

    /// <summary>
    /// Steps 1 to 3 get their rewards marked, with isBought as the last flag, so the two cases
    /// differ only in what depends on the purchase.
    /// </summary>
    static void OpenPass(ShopBoxUI shop, bool isBought) => MadeUpShop.Open(shop, ShopGroupType.LevelUp, pass =>
    {
        pass.levelUpProductInfo = new LevelUpProductInfo(pass.attachTBLIndex);
        pass.levelUpProductInfo.SetPurchase(isBought);
        for (int step = 1; step < 4; step++) pass.levelUpProductInfo.SetRecvReward(step, true, true, isBought);
    });

    public void Vip(ShopBoxUI shop) => OpenVip(shop, 0);
    public void VipPoints(ShopBoxUI shop) => OpenVip(shop, 3);

    static void OpenVip(ShopBoxUI shop, int category)
    {
        ProductManager.Inst.SetVIPPoint(360);
        // The category doubles as the number of days left: 0 gives no time, 3 gives 259200
        // seconds.
        ProductManager.Inst.SetVIPRemainTime(category * 86400);
        MadeUpShop.Open(shop, ShopGroupType.VIP, category: category);
    }

    public void PackagesBought(ShopBoxUI shop)
    {
        // Fill reads this static count while Open runs, so it is set before and put back to 0
        // after, or later cases would show bought packages too.
        MadeUpShop.Steps = 3;
        MadeUpShop.Open(shop, ShopGroupType.Package);
        MadeUpShop.Steps = 0;
    }
}

sealed class ShopPurchaseBoxUIPreview
{
    public void Pack(ShopPurchaseBoxUI box) => Open(box, ShopGroupType.Daily, 1003);
    public void Free(ShopPurchaseBoxUI box) => Open(box, ShopGroupType.Daily, 1001);
    public void Rubies(ShopPurchaseBoxUI box) => Open(box, ShopGroupType.Ruby, 2005);
    public void Membership(ShopPurchaseBoxUI box) => Open(box, ShopGroupType.Month, 3001);
    public void Package(ShopPurchaseBoxUI box) => Open(box, ShopGroupType.Package, 4001);

    /// <summary>
    /// Fill loads a single group, so uid must be a product of that group.
    /// </summary>
    static void Open(ShopPurchaseBoxUI box, ShopGroupType group, int uid)
    {
        MadeUpShop.Fill(group);
        box.Init();
        box.Apply(uid);
    }
}

sealed class ItemPackageOpenBoxUIPreview
{
    public void One(ItemPackageOpenBoxUI box) => Open(box, 1);

    /// <summary>Skips the opening animation, as a tap does.</summary>
    public void Seven(ItemPackageOpenBoxUI box)
    {
        Open(box, 7);
        box.OnClickScreen();
    }

    static void Open(ItemPackageOpenBoxUI box, int count)
    {
        MadeUpClub.SignIn();
        box.Init();
        // The last card is the first of kind 4, and count - 1 others come before it: 1 gives that
        // card alone, 7 gives six more. First throws if the table has no such card.
        var cards = PlayerTBL.Inst.dicData.Values.Where(static card => card.cardKind > 1).Take(count - 1).Append(PlayerTBL.Inst.dicData.Values.First(static card => card.cardKind == 4));
        box.Apply([.. cards.Select(static card => new PackageContentInfo(PackageContentType.PlayerCard, card.playerTID, 1))], 202);
    }
}

static class MadeUpShop
{
    /// <summary>How many steps of each series of packages have been bought.</summary>
    public static int Steps;

    /// <summary>
    /// The change is applied before the product goes to the shelf, so the manager receives it
    /// already altered. A null change leaves the table's values.
    /// </summary>
    public static void Fill(ShopGroupType group, Action<Product>? change = null)
    {
        MadeUpAccount.SignIn(3, "Harbour Lights", 24, 1240, 1284500);
        var shelf = ProductManager.Inst;
        shelf.Clear();
        foreach (var product in TableReader.ReadAll<Product>("ShopProduct", TableReader.BuiltIn("TBL", "ShopProduct")!))
        {
            if (product.groupType != (int)group) continue;
            change?.Invoke(product);
            shelf.UpdateProduct(product);
            shelf.SetPackageStep(product.attachTBLIndex, Steps);
        }
    }

    public static void Open(ShopBoxUI shop, ShopGroupType group, Action<Product>? change = null, int category = 0)
    {
        Fill(group, change);
        shop.Init();
        shop.Apply(group, category);
        shop.Refresh(group);
        var bar = MadeUpAccount.AddBar<MainTopUI>(shop, "MainTopUI");
        bar.Show();
        bar.SetContentInfoModeName(Manage.Utility.GetString(1106053));
    }
}
