/*
 * Checks the money, experience and items of an account at their limits: zero, the largest int,
 * unknown kinds and the last level. UserInfo and ItemManager are singletons, so the constructor
 * initializes them for each test after the tables, from which the tests take levels and item
 * numbers.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class AccountTests
{
    public AccountTests()
    {
        TestTables.Load();
        UserInfo.Initialize();
        ItemManager.Inst.Initialize();
    }

    [Fact]
    public void The_last_amount_of_money_is_remembered_when_it_changes()
    {
        var user = UserInfo.Inst;
        user.SetMoney(MoneyType.Cash, 120);
        user.SetMoney(MoneyType.Cash, 500);
        // The previous amount is 120 and the change is 500 - 120 = 380.
        Assert.Equal((500, 120, 380), (user.cash, user.accountMoney.GetPreviousValue(MoneyType.Cash), user.accountMoney.GetChangedValue(MoneyType.Cash)));
        user.SetMoney(MoneyType.Charge, 7);
        Assert.Equal(7, user.GetMoney(MoneyType.Charge));

        using var log = Log.Capture(out var lines);
        // Max and -1 are both outside the kinds of money. Setting one and reading the other logs
        // one line each, and reading gives 0.
        user.SetMoney(MoneyType.Max, 3);
        Assert.Equal(0, user.GetMoney((MoneyType)(-1)));
        Assert.All(lines, line => Assert.Contains("Money Type erorr", line));
        Assert.Equal(2, lines.Count);
    }

    /// <summary>The server adds no more either. A sum beyond it would be a debt, and the item would leave the inventory.</summary>
    [Fact]
    public void Nobody_has_more_than_a_message_can_hold()
    {
        const int Item = 201;
        UserInfo.Inst.SetMoney(MoneyType.Gold, int.MaxValue - 5);
        // The plain sum would pass int.MaxValue by 5 and wrap to a negative number, so the amount
        // stops at the limit.
        UserInfo.Inst.AddMoney(MoneyType.Gold, 10);
        ItemManager.Inst.SetCount(Item, int.MaxValue - 5);
        ItemManager.Inst.AddCount(Item, 10);
        Assert.Equal((int.MaxValue, int.MaxValue), (UserInfo.Inst.gameMoney, ItemManager.Inst.GetItemBase(Item)?.itemCount));
    }

    [Fact]
    public void Experience_that_completes_a_level_counts_as_the_next()
    {
        var user = UserInfo.Inst;
        var third = TeamLevelTBL.GetDataByLevel(3)!;
        // The totalExp of a level is the first point of the next: one point less is still level 3,
        // and the exact value is level 4. At maxExp there is no next level, so maxLevel stays.
        foreach (var (exp, level) in ((long, int)[])[(0, 1), (third.totalExp - 1, 3), (third.totalExp, 4), (TeamLevelTBL.maxExp, TeamLevelTBL.maxLevel)])
        {
            user.SetExp(exp);
            Assert.Equal(level, user.accountLevel);
            Assert.Equal(TeamLevelTBL.GetDataByLevel(level)!.rating, user.GetRating());
        }
        user.Reset();
        Assert.Null(user.accountName);
        Assert.True(user.IsFreeNameChange);
    }

    [Fact]
    public void Items_that_run_out_leave_the_inventory()
    {
        var items = ItemManager.Inst;
        int item = ItemTBL.GetDataList(ItemEffectType.AccelItem)[0].TID;
        // Adding none of an item must not create an empty entry.
        items.AddCount(item, 0);
        Assert.Equal(0, items.count);
        items.AddCount(item, 5);
        items.AddCount(item, 2);
        items.UseCount(item, 3);
        Assert.Equal(4, items.GetItemBase(item)!.itemCount);
        // 5 + 2 - 3 leaves 4, so this use empties the pile and removes it. The next use finds no
        // item and must change nothing.
        items.UseCount(item, 4);
        items.UseCount(item, 1);
        Assert.Equal(0, items.count);

        items.SetCount(999_999, 3);
        Assert.False(items.isValid);
        // Cash is added before gold, but the list gives gold first, so its order is not the order
        // of adding.
        items.AddCount(ItemTBL.cashTID, 1);
        items.AddCount(ItemTBL.goldTID, 1);
        Assert.Equal([ItemTBL.goldTID, ItemTBL.cashTID], items.GetItemBaseList(ItemCategory.Cost).Select(static i => i.itemID));
    }

    [Fact]
    public void Piles_of_items()
    {
        var pile = new ItemUnit(5, 3);
        Assert.False(pile.AddCount(0));
        // Taking 5 from a pile of 3 succeeds and stops at 0, not at -2.
        Assert.True(pile.SubCount(5));
        Assert.Equal(0, pile.itemCount);
        var list = new ItemUnits([pile, null]);
        // Remove looks for the same object, so a clone with equal contents is not found.
        Assert.False(list.Remove(pile.Clone()));
        Assert.Null(list.At(1));
        Assert.NotSame(pile, list.Clone()[0]);
        Assert.True(list.Remove(pile));
    }
}
