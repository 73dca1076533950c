/*
 * Sends one player's requests about a card's tree, its equipment, the making of pieces and jokers,
 * and checks the codes and results that come back. Arrange puts the needed items, money and pieces
 * into the database first, because the requests spend or use them. Try splits an answer into its
 * code and the rest, Code keeps only the code, and Complete finishes the nodes on the way to a
 * given one, which is how the tests open places for equipment.
 */
using Ballclub.Joker;
using Ballclub.Net;
using Ballclub.PlayerTendency;
using Ballclub.Stuff;

namespace Ballclub.Tests;

/// <summary>Trees, equipment and jokers: the server decides what a card may learn and wear.</summary>
public sealed class GearTests : PlayerTest
{
    /// <summary>The card of a catcher. The third node of his tree opens the place for a guard, the fifth one that for a bat.</summary>
    const int Card = 20211101, Guard = 3, Bat = 5;

    /// <summary>
    /// xUnit makes a new object for each test, so each one starts with this experience, which gives
    /// level 10 and ten points.
    /// </summary>
    public GearTests() => Arrange($"UPDATE card SET experience = 1880 WHERE account = ?1 AND card = {Card}");

    (ResultCode Code, PacketRead Body) Try(PROTOCOL_TYPE id, Action<BodyWriter> write)
    {
        var answer = Ask(id, write);
        return ((ResultCode)answer.ReadByte(), answer);
    }

    /// <summary>
    /// The same two numbers serve nodes and equipment: the second one is a node for tree requests
    /// and a piece for equipment requests.
    /// </summary>
    ResultCode Code(PROTOCOL_TYPE id, int card, int other) => Try(id, new NodeOfCard(card, other).Write).Code;

    NodeGrown? Complete(int node) =>
        Try(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LINE_NEW, new NodeOfCard(Card, node).Write) is (ResultCode.Success, var rest) ? NodeGrown.Read(rest) : null;

    [Fact]
    public void Points_pay_for_all_nodes_on_the_way_to_another()
    {
        // At level 10, the card has ten points. The first node costs 3 of them and the third one 1.
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, Card, 1));
        Assert.Equal(ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, Card, 1));
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LEVELUP, Card, 1));
        Assert.Equal(new NodeGrown(Card, Guard, 1), Complete(Guard));
        // The way to the third node has also completed the first one: 3 and 1 points are spent,
        // and 6 are left.
        Assert.Equal(ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LEVELUP, Card, 1));
        Assert.Equal(ResultCode.AlreadyDone, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LINE_NEW, Card, Guard));
        // The second node costs 3 and the fifth one 2, so one point is left.
        Assert.Equal(new NodeGrown(Card, Bat, 2), Complete(Bat));
        // One point isn't enough to complete the fourth node, and the refusal spends nothing. The
        // point can still open the node, but not raise it further.
        Assert.Null(Complete(4));
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, Card, 4));
        Assert.Equal(ResultCode.NotEnoughItems, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_LEVELUP, Card, 4));
        Assert.Equal(ResultCode.NotValid, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, Card, 16));
        Assert.Equal(ResultCode.NotOwned, Code(PROTOCOL_TYPE.R_PLAYER_TENDENCY_NEW, 20212101, 1));
    }

    [Fact]
    public void A_tree_can_be_reset_for_money_or_an_item_and_equipment_comes_off()
    {
        // 0 asks to pay with rubies, and another number names an item to pay with.
        var reset = (int item) => Try(PROTOCOL_TYPE.R_PLAYER_TENDENCY_CLEAR, new TreeReset(Card, item).Write);
        Assert.Equal(ResultCode.AlreadyDone, reset(0).Code);
        Complete(Guard);
        // 99 rubies are one short of the price: at the end of the test, 130 become 30. The piece
        // is written as worn by the card already, without a request.
        Arrange($"UPDATE account SET cash = 99 WHERE id = ?1; INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 911, {Card}, x'')");
        Assert.Equal(ResultCode.NotEnoughMoney, reset(0).Code);
        Assert.Equal(ResultCode.NotEnoughItems, reset(1).Code);
        Assert.Equal(ResultCode.NotValid, reset(301).Code);
        Arrange("INSERT INTO item VALUES (?1, 1, 2)");
        Assert.Equal(new TreeCleared(Card, 1, 1, 50000, 99), TreeCleared.Read(reset(1).Body));
        Assert.Equal(ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 1));
        Complete(Guard);
        // A piece that is still worn would be refused with InUse, so Success shows that the reset
        // took it off.
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 1));
        Arrange("UPDATE account SET cash = 130 WHERE id = ?1");
        Assert.Equal(new TreeCleared(Card, 0, 0, 50000, 30), TreeCleared.Read(reset(0).Body));
    }

    [Fact]
    public void A_card_wears_equipment_that_fits_into_an_open_place()
    {
        // Two guards, a bat and a rosin bag for pitchers, which is worn in the same place as a guard.
        Arrange("INSERT INTO stuff (account, stuff, bonuses) VALUES (?1, 911, x''), (?1, 922, x''), (?1, 611, x''), (?1, 411, x'')");
        // The pieces are numbered from 1 in the order of the insert, so 3 is the bat, 4 is the
        // rosin bag, and 5 doesn't exist. Only the guard's place is opened here.
        Complete(Guard);
        Assert.Equal(ResultCode.NotOpen, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 3));
        Assert.Equal(ResultCode.NotValid, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 4));
        Assert.Equal(ResultCode.NotOwned, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 5));
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 1));
        // The other guard replaces the first one, which is free again.
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 2));
        Assert.Equal(ResultCode.InUse, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_EQUIP, Card, 2));
        Assert.Equal(ResultCode.NotValid, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP, Card, 1));
        Assert.Equal(ResultCode.Success, Code(PROTOCOL_TYPE.R_PLAYER_STUFF_UNEQUIP, Card, 2));
    }

    [Fact]
    public void Equipment_is_made_from_materials_and_gives_back_half_of_them()
    {
        const int Recipe = 62, Room = 100;
        var make = (int recipe) => Try(PROTOCOL_TYPE.R_PLAYER_STUFF_MAKE, w => w.Serialize(recipe));
        Assert.Equal(ResultCode.NotValid, make(5).Code);
        // A rare bat needs its recipe, 8 pieces of ash and 4 of resin.
        Arrange("INSERT INTO item VALUES (?1, 702, 3), (?1, 603, 7), (?1, 607, 12)");
        Assert.Equal(ResultCode.NotEnoughItems, make(Recipe).Code);
        // Before this, a single piece of ash was missing, and now it is a single gold coin: the
        // price is 6000, as 6700 leave 700 below.
        Arrange("UPDATE item SET count = 24 WHERE account = ?1 AND item = 603; UPDATE account SET gold = 5999 WHERE id = ?1");
        Assert.Equal(ResultCode.NotEnoughMoney, make(Recipe).Code);
        Arrange("UPDATE account SET gold = 6700 WHERE id = ?1");
        var made = PieceMade.Read(make(Recipe).Body);
        Assert.True(made is { Stuff: > 620 and < 630, Gold: 700, Bonuses: [{ Stat: 2, Value: >= 3 and <= 5 }, { Stat: 0, Value: 2 }] });
        Assert.Equal([(702, 1), (603, 8), (607, 4)], made.Used.Select(static item => (item.itemTID, item.itemCount)));

        var release = () => Try(PROTOCOL_TYPE.R_PLAYER_STUFF_RELEASE, w => w.Serialize(made.Piece));
        var released = PieceReleased.Read(release().Body);
        Assert.Equal((made.Piece, 100), (released.Piece, released.Gold));
        Assert.Equal([(603, 4), (607, 2)], released.Received.Select(static item => (item.itemTID, item.itemCount)));
        Assert.Equal(ResultCode.NotOwned, release().Code);

        Arrange($"""
            UPDATE account SET gold = 50000 WHERE id = ?1;
            INSERT INTO stuff (account, stuff, bonuses) WITH n AS (SELECT 1 AS i UNION ALL SELECT i + 1 FROM n WHERE i < {Room}) SELECT ?1, 611, x'' FROM n
            """);
        // The player has 2 recipes, 20 pieces of ash and 10 of resin left and enough gold, so the
        // hundred pieces alone are the reason for the refusal.
        Assert.Equal(ResultCode.Full, make(Recipe).Code);
    }

    [Fact]
    public void A_joker_becomes_a_new_card_of_its_kind()
    {
        const int Star = 20212201;
        var use = (int card) => Try(PROTOCOL_TYPE.R_ITEM_USE_JOKER, w => w.Serialize(card));
        Arrange("INSERT INTO item VALUES (?1, 502, 1)");
        Assert.Equal(ResultCode.AlreadyDone, use(Card).Code);
        // Item 502 doesn't serve for this card, so the answer is the same as without a joker.
        Assert.Equal(ResultCode.NotEnoughItems, use(20212101).Code);
        Assert.Equal(ResultCode.NotValid, use(1).Code);
        Assert.Equal(new JokerUsed(502, 1, Star, 1, 0), JokerUsed.Read(use(Star).Body));
        // The only joker is spent by now, but the answer is AlreadyDone, so whether the player has
        // the card is checked before the joker.
        Assert.Equal(ResultCode.AlreadyDone, use(Star).Code);
    }
}
