/*
 * Combines cards through the player's requests and checks what is refused, what it costs and what
 * the club has afterwards. The constructor adds the spare cards, Make sends a choice of them and
 * returns the code with the outcome, and Progress asks for the points. Arrange puts obstacles and
 * amounts directly into the database. The last test checks the formula for the price without a
 * request.
 */
using Ballclub.Combine;
using Ballclub.Net;

namespace Ballclub.Tests;

/// <summary>
/// Several cards are combined into another one. Only cards that nobody needs can be used, and the tables decide on the price.
/// </summary>
public sealed class CombineTests : PlayerTest
{
    /// <summary>
    /// Four spare cards give 4 * 14 = 56 points and cost 56 * 60 = 3360 gold, so a club with 50000
    /// keeps 46640.
    /// </summary>
    const int Normal = 14, GoldPerPoint = 60, Gold = 50000;

    /// <summary>Cards of other clubs that aren't in the lineup.</summary>
    readonly List<int> spare = [20212101, 20212102, 20212103, 20212104, 20212105, 20212106];

    public CombineTests() =>
        Arrange(string.Join(';', spare.Select(static card => $"INSERT INTO card (account, card, obtained) VALUES (?1, {card}, 40000)")));

    (ResultCode Code, CombineOutcome? Made) Make(params IEnumerable<int> cards)
    {
        var answer = Ask(PROTOCOL_TYPE.R_PLAYER_COMBINE_MAKE, w =>
        {
            new CombineCards([.. cards]).Write(w);
            w.Serialize(1);
        });
        var code = (ResultCode)answer.ReadByte();
        // The outcome follows the code only on success, so it isn't read after a refusal.
        return (code, code == ResultCode.Success ? CombineOutcome.Read(answer) : null);
    }

    CombineProgress Progress() => CombineProgress.Read(Ask(PROTOCOL_TYPE.R_PLAYER_COMBINE_INFO));

    [Fact]
    public void Only_free_cards_can_be_combined_and_only_for_the_full_price()
    {
        var four = spare[..4];
        // Three cards are too few, and a card that is named twice doesn't count as two. Five are
        // refused with a code of their own.
        Assert.Equal(ResultCode.NotValid, Make(spare[..3]).Code);
        Assert.Equal(ResultCode.NotValid, Make([.. spare[..3], spare[0]]).Code);
        Assert.Equal(ResultCode.NotOpen, Make(spare[..5]).Code);
        Assert.Equal(ResultCode.NotOwned, Make([.. spare[..3], 20213101]).Code);
        // This card is in the lineup.
        Assert.Equal(ResultCode.InUse, Make([.. spare[..3], 20211101]).Code);
        // One obstacle is removed before the next is added, so that it alone explains the refusal.
        // Refused cards must also stay with the club, since the same four are combined at the end.
        foreach (var (begin, end) in new[]
        {
            ($"UPDATE card SET locked = 1 WHERE account = ?1 AND card = {four[1]}", "UPDATE card SET locked = 0 WHERE account = ?1"),
            ($"INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 1, {four[2]}, x'')", "DELETE FROM stuff WHERE account = ?1"),
        })
        {
            Arrange(begin);
            Assert.Equal(ResultCode.InUse, Make(four).Code);
            Arrange(end);
        }
        // With 3359 gold the price is missed by one. Exactly 3360 is enough and leaves 0.
        Arrange($"UPDATE account SET gold = {4 * Normal * GoldPerPoint - 1} WHERE id = ?1");
        Assert.Equal(ResultCode.NotEnoughMoney, Make(four).Code);
        Arrange($"UPDATE account SET gold = {4 * Normal * GoldPerPoint} WHERE id = ?1");
        Assert.Equal((ResultCode.Success, 0), (Make(four) is var (code, made) ? code : default, made!.Gold));
    }

    [Fact]
    public void Combined_cards_become_one_and_their_points_lead_to_rewards()
    {
        // This has to be taken before the combination, because the cards that were used up are
        // found by comparing both states.
        var before = Wealth.Of(rig, 1);
        var made = Make(spare[..4]).Made!;
        Assert.Equal(Gold - 4 * Normal * GoldPerPoint, made.Gold);
        Assert.Equal(spare[..4], made.Used.Cards);
        // The points are either 56 or 112, so the checks below count from made.Points and not from
        // a fixed number.
        Assert.True(made is { Card: > 0, Copies: 1 } && made.Points is 4 * Normal or 8 * Normal);
        // Materials from the cards' equipment go to the club, as the result says.
        Assert.Equal([(601, 2)], made.Items.Select(static item => (item.itemTID, item.itemCount)));
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, static call => Assert.Equal(2, call.Db.Value<long>("SELECT count FROM item WHERE account = 1 AND item = 601"))));
        Assert.Equal(new CombineProgress(made.Points, 0), Progress());
        // These cards are used up and no others. The new card may be one of them.
        Assert.Equal(spare[..4].Where(card => card != made.Card).Select(static card => $"card {card}"),
            Wealth.Changes(before, Wealth.Of(rig, 1)).Where(static change => change.By < 0 && change.Thing.StartsWith("card ")).Select(static change => change.Thing).Order());

        CombineReward? Claim(byte level) => Ask(PROTOCOL_TYPE.R_PLAYER_COMBINE_REWARD, w => w.Serialize(level)) is var answer && answer.ReadByte() == 0 ? CombineReward.Read(answer) : null;
        Assert.Null(Claim(2));
        Assert.Equal(new CombineReward(45, 45, 201, 1), Claim(1));
        // The reward takes 45 points: 56 would become 11, and the second number rises from 0 to
        // 45.
        Assert.Equal(new CombineProgress(made.Points - 45, 45), Progress());
        Arrange("UPDATE account SET combine_points = 44 WHERE id = ?1");
        Assert.Null(Claim(1));
    }

    [Fact]
    public void Equipment_comes_off_and_stays_with_the_club()
    {
        Arrange($"INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 1, {spare[0]}, x'')");
        var answer = Ask(PROTOCOL_TYPE.R_PLAYER_COMBINE_STUFF_UNEQUIP, new CombineCards([spare[0], spare[1]]).Write);
        Assert.Equal(0, answer.ReadByte());
        var off = answer.ReadList(TakenOff.Read);
        Assert.Equal([(spare[0], 1), (spare[1], 0)], off.Select(static card => (card.Card, card.Pieces.Count)));
        // With the equipment still on, this choice would be refused as InUse.
        Assert.Equal(ResultCode.Success, Make(spare[..4]).Code);
    }

    /// <summary>
    /// The third number is a discount in percent. 1001 points with 15 percent off are 850.85, which
    /// becomes 851. With 16 percent off, 300 and 1000 would be exactly 252 and 840, but one more is
    /// expected, so exact arithmetic would fail here.
    /// </summary>
    [Theory]
    [InlineData(1000, 1, 15, 850)]
    [InlineData(1001, 1, 15, 851)]
    [InlineData(300, 1, 16, 253)]
    [InlineData(1000, 1, 16, 841)]
    [InlineData(56, 60, 0, 3360)]
    public void The_cost_is_the_one_that_the_button_shows(int points, int gold, int reduce, int cost) => Assert.Equal(cost, CombineRules.Cost(points, gold, reduce));
}
