/*
 * Checks that ListSort takes its rules in order and returns the first answer that isn't zero, and
 * that CompareByRating_Sum puts the higher rating in front.
 */
namespace Ballclub.Tests;

public class ListSortTests
{
    [Fact]
    public void The_first_rule_that_makes_a_difference_decides()
    {
        Assert.Equal(5, new ListSort<int>([(a, b) => 0, (a, b) => 5, (a, b) => 7]).Compare(1, 2));
        Assert.Equal(0, new ListSort<int>().Compare(1, 2));
    }

    [Fact]
    public void The_better_card_comes_first()
    {
        TestTables.Load();
        var cards = PlayerTBL.Inst.dicData.Keys.Take(200).Select(tid => PlayerFactory.BuildNewCard(tid)!).ToList();
        // Cards of equal rating fall through to the second rule, the lower playerTID, so ties have
        // a fixed order too.
        cards.Sort(new ListSort<PlayerBase>([ListSort.CompareByRating_Sum, (a, b) => a.playerTID - b.playerTID]).Compare);
        var ratings = cards.Select(card => card.GetRating()).ToArray();
        Assert.Equal(ratings.OrderByDescending(rating => rating), ratings);
        Assert.True(ratings[0] > ratings[^1]);
        Assert.Equal((0, -1, 1), (ListSort.CompareByRating_Sum(cards[0], cards[0]), ListSort.CompareByRating_Sum(cards[0], cards[^1]), ListSort.CompareByRating_Sum(cards[^1], cards[0])));
    }
}
