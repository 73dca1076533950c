/*
 * Hands messages written by the tests straight to the receiving methods of GProtocol, with no
 * server in between, and checks what ProductManager and ItemManager hold afterwards. Messages.Of
 * lets a callback write the body, so the order and width of the written values have to match what
 * the handler reads. The two Write helpers cover the repeated parts, which are product lists and
 * runs of ints. The managers are shared static state, which the constructor sets up through
 * AppData and Dispose destroys for the next test.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>How messages of the shop change the client's data, in cases that rarely happen with real servers.</summary>
public sealed class ShopMessageTests : GameTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);

    /// <summary>
    /// A property and not a field, so the manager is looked up at each use, after the constructor
    /// has initialised the data.
    /// </summary>
    static ProductManager Shelf => ProductManager.Inst;

    public ShopMessageTests()
    {
        MainUI.SettingUI();
        AppData.Initialize();
    }

    public void Dispose()
    {
        AppData.Destroy();
        listening.Dispose();
    }

    /// <summary>
    /// Writes the number of products as one byte, which allows 255 at most, and then each product
    /// followed by an int that isn't part of the product's own data.
    /// </summary>
    static void Write(BodyWriter to, params (int Uid, int Line, int Step)[] products)
    {
        to.Serialize((byte)products.Length);
        foreach (var (uid, line, step) in products)
        {
            new ShopProductData { prdUID = uid, attachTBLIndex = line, prdSeq = step }.Write(to);
            to.Serialize(60);
        }
    }

    /// <summary>
    /// Writes ints without a count in front. Fields of one byte need their own call with a cast, as
    /// otherwise everything after them would be read from the wrong place.
    /// </summary>
    static void Write(BodyWriter to, params int[] values)
    {
        foreach (int value in values) to.Serialize(value);
    }

    [Fact]
    public void Each_chain_of_packages_shows_its_next_step_and_the_last_one_when_all_are_bought()
    {
        GProtocol.OnRecv_A_SHOPPRODUCT_PACKAGE_LIST(Messages.Of(PROTOCOL_TYPE.A_SHOPPRODUCT_PACKAGE_LIST, static w =>
        {
            // Chain 4 begins with its second step, and product 11 is listed twice.
            Write(w, (11, 1, 1), (12, 1, 2), (21, 2, 1), (22, 2, 2), (31, 3, 1), (42, 4, 2), (11, 9, 1));
            // Three records follow, each with the chain first and the step bought so far second.
            // Chain 2 is bought up to its last step, so 22 stays and is marked as complete. Chain
            // 1 comes twice, with 0 and then 1, and shows step 2, which is 12. Chain 3 has no
            // record and shows its first step. Chain 4 has no first step and stays hidden, and the
            // repeated 11 opens no chain 9.
            w.Serialize((byte)3);
            Write(w, 2, 2, 0, 1, 0, 0, 1, 1, 0);
        }));
        Assert.Equal([(22, true), (12, false), (31, false)], Shelf.GetPackageList().Select(static product => (product.prdUID, product.isPackageMax)));
    }

    [Fact]
    public void Rewards_of_a_pass_are_added_up_and_always_received()
    {
        GProtocol.OnRecv_A_SHOPPRODUCT_MISSION_LIST(Messages.Of(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_LIST, static w =>
        {
            Write(w, (5001, 1, 1), (5002, 2, 1));
            w.Serialize((byte)0);
            w.Serialize((byte)0);
        }));
        var pass = Shelf.FindProduct(5001)!.levelUpProductInfo!;
        Claim(302, 0);
        // The second free reward is empty, yet it is marked as received together with the first.
        Assert.Equal((true, true, false), (pass.CheckRecvFree_1(1), pass.CheckRecvFree_2(1), pass.CheckRecvPremium(1)));
        Claim(0, 302);
        // Seven is 1 + 2 + 4: both free rewards and the premium one. The second claim must add its
        // mark without clearing the earlier ones.
        Assert.Equal(7, pass.GetRecvFlag(1));
        Assert.Equal(4, ItemManager.Inst.GetItemBase(302)!.itemCount);

        static void Claim(int free, int premium)
        {
            GProtocol.OnRecv_A_SHOPPRODUCT_MISSION_REWARD(Messages.Of(PROTOCOL_TYPE.A_SHOPPRODUCT_MISSION_REWARD, w =>
            {
                w.Serialize((byte)0);
                w.Serialize(5001);
                w.Serialize((byte)1);
                // Three pairs of item and count: two free rewards and the premium one. A pair with
                // item 0 gives nothing even if its count is 2, so each claim yields one item, and
                // two claims make 4 pieces.
                Write(w, free, 2, 0, 0, premium, 2);
            }), out var items);
            Assert.Single(items);
        }
    }

    [Fact]
    public void The_VIP_list_knows_whether_the_first_purchase_is_still_to_come()
    {
        GProtocol.OnRecv_A_SHOPPRODUCT_VIP_LIST(Messages.Of(PROTOCOL_TYPE.A_SHOPPRODUCT_VIP_LIST, static w =>
        {
            Write(w, (6001, 0, 1), (6002, 0, 2));
            Write(w, 50, 30);
            w.Serialize((byte)3);
            // Pairs of product and number of purchases. 6001 has none, so its first purchase is
            // still to come, while 6002 has 3. Product 77 isn't on the list and has to be passed
            // over.
            Write(w, 6001, 0, 77, 1, 6002, 3);
        }));
        Assert.Equal([(true, 0), (false, 3)], Shelf.lstProduct.Select(static product => (product.isFirstBuy, product.buyNowCount)));
        // A negative number must leave the 50 points as they are.
        Shelf.SetVIPPoint(-1);
        // Points that are exactly enough for the first level leave none for the second.
        Assert.Equal((50, 30, 2, 0), (Shelf.vipPoint, Shelf.vipRemainTime, Shelf.vipLevel, VIPLevelTBL.GetCurrPoint(Shelf.vipPoint)));
    }

    /// <summary>The answer from the store comes first. The next message says what the player has received.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void An_offer_that_was_paid_in_the_store_remains_until_its_products_arrive(bool runsOutMeanwhile)
    {
        Shelf.AddCRMProduct(new Product { prdUID = 7004, itemID = 203, itemCount = 2 });
        GProtocol.OnRecv_A_IAP_PURCHASE_CHECK(Messages.Of(PROTOCOL_TYPE.A_IAP_PURCHASE_CHECK, static w =>
        {
            w.Serialize((byte)0);
            w.Serialize(7004);
        }), out _);
        // The offer disappears between the check and the payment, so the paid product has to be
        // found without the list of offers.
        if (runsOutMeanwhile) Shelf.RemoveCRMProduct(7004);
        GProtocol.OnRecv_A_IAP_PURCHASE_PROGRESS(Messages.Of(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS, static w =>
        {
            w.Serialize((byte)0);
            new GoodsFetched(GoodsFetched.Bought, 7004).Write(w);
        }), out _, out var paid);
        Assert.Empty(Shelf.GetListCRMProduct());
        GProtocol.OnRecv_A_SHOPPRODUCT_PURCHASE(Messages.Of(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE, static w =>
        {
            w.Serialize((byte)0);
            new ProductDelivered((byte)ShopGroupType.CRM, 7004, 1, new(203, 2), new(), new(), 0, 0).Write(w);
        }), out var delivered);
        Assert.Equal((7004, 1), (delivered?.prdUID, delivered?.buyNowCount));
        // Both messages have to lead to the same object, even if the offer has left the list in
        // between.
        Assert.Same(paid, delivered);
    }
}
