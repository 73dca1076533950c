using Ballclub.Net;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// Rewards for the levels of an account: some are free, and buyers of the pass get more. Somebody who buys it later also gets the
/// rewards for the levels that he has already reached.
/// </summary>
static class LevelPass
{
    public static bool IsBought(Call call, ShopProductData product) => Shop.Bought(call, product).Ever > 0;

    public static List<PassStep> Received(Call call, int pass) => call.Db.Rows("SELECT step, free, premium FROM pass_step WHERE account = ?1 AND pass = ?2 ORDER BY step",
        r => new PassStep(pass, r.GetByte(0), r.GetBoolean(1), r.GetBoolean(2)), call.Account, pass);

    /// <summary>Gives either the two free rewards of a step, or the one for buyers of the pass.</summary>
    public static PassReward Reward(Call call, ShopProductData product, byte step, bool free, bool premium)
    {
        int pass = product.attachTBLIndex;
        if (free == premium || Tables.PassSteps.All.Find(row => row.tblIndex == pass && row.step == step) is not { } row) throw new RefusedException(ResultCode.NotValid);
        int level = LevelSteps.At(Tables.Levels.All, Goods.Experience(call)).Row!.level;
        if (level < row.typeCondition || premium && !IsBought(call, product)) throw new RefusedException(ResultCode.NotOpen);
        var before = Received(call, pass).Find(some => some.Step == step);
        if (free ? before.IsFree : before.IsPremium) throw new RefusedException(ResultCode.AlreadyDone);
        call.Db.Run("INSERT OR REPLACE INTO pass_step VALUES (?1, ?2, ?3, ?4, ?5)", call.Account, pass, step, free || before.IsFree, premium || before.IsPremium);

        var given = free
            ? new PassReward(product.prdUID, step, new(row.freeItemID_1, row.freeItemCount_1), new(row.freeItemID_2, row.freeItemCount_2), new())
            : new PassReward(product.prdUID, step, new(), new(), new(row.cashItemID, row.cashItemCount));
        foreach (var item in (ReadOnlySpan<ItemUnit>)[given.Free, given.SecondFree, given.Premium])
            if (item.isValid) Goods.Give(call, item.itemTID, item.itemCount);
        return given;
    }
}
