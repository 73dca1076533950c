/*
 * Uses items over the game server's protocol and checks what they turn into. The constructor
 * stocks the account, and Use sends a request and reads the code, followed by the result on
 * success. Crates deliver their pieces in messages of their own, while an emblem names its gain in
 * the answer.
 */
using Ballclub.Items;
using Ballclub.Net;
using Ballclub.Stuff;

namespace Ballclub.Tests;

/// <summary>The contents of items that aren't packs of cards.</summary>
public sealed class ItemUseTests : PlayerTest
{
    const int RareCrate = 102, Emblem = 1401, EmblemId = 102, Notebook = 301;

    /// <summary>
    /// The counts matter to the tests: with 3 crates in stock, a request for 4 is refused and one
    /// for 2 succeeds.
    /// </summary>
    public ItemUseTests() => Arrange($"INSERT INTO item VALUES (?1, {RareCrate}, 3), (?1, {Emblem}, 2), (?1, {Notebook}, 5) ON CONFLICT DO NOTHING");

    (ResultCode Code, ItemUsed? Used) Use(int item, int count)
    {
        var answer = Ask(PROTOCOL_TYPE.R_ITEM_USE, w =>
        {
            w.Serialize(item);
            w.Serialize(count);
        });
        var code = (ResultCode)answer.ReadByte();
        // Only a success is followed by a body, so Used is null for each refusal.
        return (code, code == ResultCode.Success ? ItemUsed.Read(answer) : null);
    }

    [Fact]
    public void Each_crate_holds_a_piece_of_its_grade()
    {
        Assert.Equal(ResultCode.NotEnoughItems, Use(RareCrate, 4).Code);
        Assert.Equal(ResultCode.NotValid, Use(RareCrate, 0).Code);
        Assert.Equal(ResultCode.NotValid, Use(Notebook, 1).Code);
        var used = Use(RareCrate, 2).Used!;
        // Gains is empty because each of the two pieces follows as its own A_PLAYER_STUFF_MAKE
        // message.
        Assert.Equal((RareCrate, 2, 0), (used.Item, used.Count, used.Gains.Count));
        int[] pieces = new int[2];
        for (int i = 0; i < 2; i++)
        {
            var message = Receive(PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE);
            Assert.Equal(0, message.ReadByte());
            var piece = PieceMade.Read(message);
            Assert.Equal((int)StuffGrade.Rare, Servers.Clubs.Tables.Stuff[piece.Stuff].grade);
            Assert.NotEmpty(piece.Bonuses);
            pieces[i] = piece.Piece;
        }
        Assert.NotEqual(pieces[0], pieces[1]);
    }

    [Fact]
    public void A_second_copy_of_an_emblem_becomes_gold_leaf()
    {
        PacketRead Collect() => Ask(PROTOCOL_TYPE.R_ITEM_USE_BY_BADGE, static w =>
        {
            w.Serialize(Emblem);
            w.Serialize(1);
            w.Serialize((byte)0);
        });
        // The order counts: the first use brings the badge, the second finds it owned and brings 3
        // of item 608.
        ItemGain[] gains = [new(UseItemResult.Type.Badge, EmblemId, 1), new(UseItemResult.Type.Item, 608, 3)];
        foreach (var gain in gains)
        {
            var answer = Collect();
            Assert.Equal(0, answer.ReadByte());
            Assert.Equal([gain], ItemUsed.Read(answer).Gains);
        }
    }
}
