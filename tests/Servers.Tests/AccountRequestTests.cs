/*
 * Checks what a signed-in player gets in answer to requests about his name, tutorial, level
 * rewards, cards and notices. Each test first writes rows with Arrange, where ?1 is the player's
 * account, then sends requests with Ask and reads the answers field by field, beginning with the
 * result code. The requests of a test share one account, so their order is part of what is
 * expected. The tests about signing in do so on a second connection.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Everything that a player does with his account outside the game modes, and when it is refused.</summary>
public sealed class AccountRequestTests : PlayerTest
{
    [Fact]
    public void A_new_name_is_checked_and_only_the_first_is_free()
    {
        (string Name, int Code)[] cases =
        [
            ("K", 1), ("Fifteenletters1", 1), ("", 1), ("여덟글자나되는이름", 1), ("two words", 2), ("'; DROP TABLE account", 2), ("ㅋㅋㅋ", 2), ("OhDamnClub", 3),
            ("  Ace1 ", 0), ("Ace1", 4), ("다람쥐구단", 0), ("Ace3", (int)ResultCode.NotEnoughMoney),
        ];
        // The cases depend on their order. The spaces around Ace1 are dropped, so the plain Ace1
        // after it is refused with 4. That first name costs nothing, and the next accepted one
        // takes 200 of the 300 in cash that a new account has, so 100 are left and Ace3 can't be
        // paid.
        foreach (var (name, code) in cases) Assert.Equal((name, code), (name, Ask(PROTOCOL_TYPE.R_USER_NAME, w => w.Serialize(name)).ReadByte()));

        Arrange("UPDATE account SET cash = 200 WHERE id = ?1");
        var answer = Ask(PROTOCOL_TYPE.R_USER_NAME, w => w.Serialize("Ace4"));
        // Exactly the price is enough: 200 in cash become 0, and the gold stays at 50000. The last
        // number counts the accepted names, here Ace1, 다람쥐구단 and Ace4. Refused ones don't add to
        // it.
        Assert.Equal((0, "Ace4", 0, 50000, 3), (answer.ReadByte(), answer.ReadString(), answer.ReadInt32(), answer.ReadInt32(), answer.ReadInt32()));
    }

    [Fact]
    public void The_tutorial_gives_each_reward_once_and_ends_beyond_its_last_step()
    {
        var steps = new List<int>();
        int gold = 50000, cash = 300, items = 0;
        // The server names the next step, and the loop follows it up to 52. A step that named
        // itself would be refused as already done in the next round, so the loop can't hang on it.
        for (int step = 1; step < 52;)
        {
            steps.Add(step);
            var answer = Ask(PROTOCOL_TYPE.R_TUTORIAL_NEXT, w => w.Serialize(step));
            Assert.Equal(0, answer.ReadByte());
            int next = answer.ReadInt32(), kind = answer.ReadInt32(), id = answer.ReadInt32(), count = answer.ReadInt32();
            if (id == 901) gold += count;
            else if (id == 1001) cash += count;
            else if (kind == 5) items++;
            Assert.Equal((0, gold, cash), (answer.ReadInt32(), answer.ReadInt32(), answer.ReadInt32()));
            Assert.Equal((int)ResultCode.AlreadyDone, Ask(PROTOCOL_TYPE.R_TUTORIAL_NEXT, w => w.Serialize(step)).ReadByte());
            step = next;
        }
        Assert.Equal(Enumerable.Range(1, 51).Except([44, 48]), steps);
        Assert.True(gold > 50000 && cash > 300);
        // The club began with a pack of cards, so another pack isn't marked as new.
        Assert.Equal(items - 1, news.Count);

        Arrange("UPDATE account SET tutorial = 5 WHERE id = ?1");
        var skipped = Ask(PROTOCOL_TYPE.R_TUTORIAL_SKIP);
        Assert.Equal((0, 52), (skipped.ReadByte(), skipped.ReadInt32()));
    }

    /// <summary>Here, a later version has removed these cards and items from its tables.</summary>
    [Fact]
    public void An_account_with_things_that_the_tables_no_longer_have_can_still_sign_in()
    {
        const int Gone = 99999999;
        Arrange($"""
            INSERT INTO card (account, card, obtained) VALUES (?1, {Gone}, 44000);
            INSERT INTO node VALUES (?1, {Gone}, 1, 1);
            INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, {Gone}, 20211101, x'0203');
            INSERT INTO uniform VALUES (?1, {Gone}, NULL);
            INSERT INTO upgrade VALUES (?1, {Gone}, NULL);
            INSERT INTO buff VALUES (?1, {Gone}, NULL);
            INSERT INTO item VALUES (?1, {Gone}, 1)
            """);
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
    }

    [Fact]
    public void If_there_is_no_room_for_a_card_nothing_of_the_reward_is_given()
    {
        var step = Tables.TutorialSteps[3];
        var others = Tables.Players.All.Where(static player => player.teamGroupTID != 1).Take(74).Select(static player => $"INSERT INTO card (account, card, obtained) VALUES (?1, {player.playerTID}, 44000)");
        Arrange($"UPDATE account SET tutorial = 3 WHERE id = ?1; {string.Join(';', others)}");
        (step.addRewardType, step.rewardID, step.rewardCount) = (4, 20051401, 1);
        // The step is the row of the shared table itself, so its reward has to be set back even if
        // an assertion fails, or later tests would get a card here.
        try
        {
            Assert.Equal((int)ResultCode.Full, Ask(PROTOCOL_TYPE.R_TUTORIAL_NEXT, w => w.Serialize(3)).ReadByte());
            Arrange("INSERT INTO upgrade VALUES (?1, 210000, NULL)");
            // The upgrade makes room, and the same step now succeeds, which shows that the refusal
            // left the tutorial at step 3.
            Assert.Equal(0, Ask(PROTOCOL_TYPE.R_TUTORIAL_NEXT, w => w.Serialize(3)).ReadByte());
        }
        finally { (step.addRewardType, step.rewardID, step.rewardCount) = (0, 0, 0); }
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Contains(20051401, news);
    }

    [Fact]
    public void A_level_is_rewarded_once_and_only_after_the_one_before()
    {
        int Claim(byte level) => Ask(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD, w => w.Serialize(level)).ReadByte();
        Assert.Equal((int)ResultCode.NotOpen, Claim(2));
        Arrange("UPDATE account SET experience = 90 + 130 WHERE id = ?1");
        // The claims run from left to right. 220 points are enough for levels 2 and 3 but not for
        // 4. Still, level 3 is refused until level 2 has been claimed.
        Assert.Equal(
            [(int)ResultCode.AlreadyDone, (int)ResultCode.NotOpen, 0, (int)ResultCode.AlreadyDone, 0, (int)ResultCode.NotOpen],
            [Claim(1), Claim(3), Claim(2), Claim(2), Claim(3), Claim(4)]);
    }

    [Fact]
    public void A_card_develops_as_far_as_its_step_allows()
    {
        const int Card = 20211101, Foreign = 20212101, Notes = 301, Joker = 501, StarJoker = 502;
        const PROTOCOL_TYPE Feed = PROTOCOL_TYPE.R_ITEM_PLAYER_EXP_USE, Fill = PROTOCOL_TYPE.R_ITEM_JOKER_EXCHANGE_CARD, Raise = PROTOCOL_TYPE.R_PLAYER_ENCHANT_UP;
        // Turns an answer into text: the name of the result code, then ints as long as four bytes
        // are left, then single bytes. A refusal that carries nothing else becomes just its name.
        // At most three single bytes may follow the ints, as four would be read as one more int.
        string Try(PROTOCOL_TYPE id, params int[] fields)
        {
            var answer = Ask(id, w => Array.ForEach(fields, w.Serialize));
            string text = $"{(ResultCode)answer.ReadByte()}";
            while (answer.Left >= 4) text += $" {answer.ReadInt32()}";
            while (answer.Left > 0) text += $" {answer.ReadByte()}";
            return text;
        }

        Assert.Equal("NotEnoughItems", Try(Feed, Card, Notes, 1));
        Arrange($"INSERT INTO item VALUES (?1, {Notes}, 20); INSERT INTO item VALUES (?1, {Joker}, 3); INSERT INTO item VALUES (?1, {StarJoker}, 1)");
        Assert.Equal(["NotValid", "NotValid", "NotOwned"], [Try(Feed, Card, Notes, 0), Try(Feed, Card, Joker, 1), Try(Feed, Foreign, Notes, 1)]);
        // 17 notebooks are 10 points too few for level 10. So 18 are used, and their last 90 points are lost. The other two remain.
        Assert.Equal([$"Success {Card} 1710 {Notes} 18", "AlreadyDone"], [Try(Feed, Card, Notes, 20), Try(Feed, Card, Notes, 1)]);

        Assert.Equal(["NotEnoughItems", "NotOwned"], [Try(Raise, Card), Try(Raise, Foreign)]);
        Assert.Equal(["NotValid", "NotValid", "NotValid"], [Try(Fill, Card, StarJoker, 1), Try(Fill, Card, Joker, 2), Try(Fill, Card, Joker, -1)]);
        // One joker replaces the one copy that is missing for the next step. That is why two were
        // too many, and why another one is refused now.
        Assert.Equal([$"Success {Card} {Joker} 2 2", "NotValid"], [Try(Fill, Card, Joker, 1), Try(Fill, Card, Joker, 1)]);
        Assert.Equal($"Success {Card} 1 2 1 1", Try(Raise, Card));
        // The raised step lifts the limit that stopped the card at 1710, so the two notebooks that
        // were left add 100 each.
        Assert.Equal($"Success {Card} 1910 {Notes} 2", Try(Feed, Card, Notes, 2));

        Arrange($"UPDATE card SET copies = 9, enchant = 4, skill1 = 2, skill2 = 2 WHERE account = ?1 AND card = {Card}");
        Assert.Equal([$"Success {Card} 5 5 0 3", "AlreadyDone", "AlreadyDone"], [Try(Raise, Card), Try(Raise, Card), Try(Fill, Card, Joker, 1)]);
    }

    [Fact]
    public void Things_that_were_seen_are_not_marked_as_new_at_the_next_sign_in()
    {
        Arrange("INSERT INTO notice VALUES (?1, 14, 20211101, NULL); INSERT INTO notice VALUES (?1, 14, 20211102, NULL)");
        client.Send(PROTOCOL_TYPE.N_NOTIFY_UPDATE, w =>
        {
            w.Serialize((byte)2);
            // Zero seconds report a notice as seen, while 60 leave a new one behind that is still
            // listed at the next sign-in.
            foreach (var (type, key, seconds) in new[] { (14, 20211101, 0), (3, 201, 60) })
            {
                w.Serialize((byte)type);
                w.Serialize(key);
                w.Serialize(seconds);
            }
        });
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
        var notices = Enumerable.Range(0, 6).Select(_ => again.Receive()!).Single(m => m.GetPacketType() == (ushort)PROTOCOL_TYPE.E_LOAD_NOTIFY);
        // The other notices are the numbers of mails, of missions with rewards and of VIP rewards.
        Assert.Equal([(NType.nINVEN_4, 201, 60), (NType.nPLAYER_NEW, 20211102, 0)], notices.ReadNotices().Take(2));
    }

    /// <summary>200 cards that have begun every branch of their trees, and more gold than fits into a message.</summary>
    [Fact]
    public void The_richest_account_still_signs_in()
    {
        var cards = Tables.Players.All.Take(200).Select(static player => player.playerTID).ToList();
        Arrange($"""
            UPDATE account SET gold = 5000000000, cash = 5000000000 WHERE id = ?1;
            INSERT OR IGNORE INTO card (account, card, obtained) VALUES {string.Join(',', cards.Select(static card => $"(?1, {card}, 44000)"))};
            INSERT INTO node VALUES {string.Join(',', cards.SelectMany(static card => new[] { 4, 5, 6 }, static (card, node) => $"(?1, {card}, {node}, 1)"))}
            """);
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
        var messages = Enumerable.Range(0, 6).Select(_ => again.Receive()!).ToDictionary(static m => (PROTOCOL_TYPE)m.GetPacketType());
        // 5000000000 is more than an int can hold, so both amounts arrive as the largest int,
        // 2147483647, instead of wrapping round.
        Assert.Equal((int.MaxValue, int.MaxValue), messages[PROTOCOL_TYPE.E_LOAD_GAMEDATA].ReadMoney());

        var held = messages[PROTOCOL_TYPE.E_LOAD_CARDDATA];
        // A card takes 20 + 1 + 8 + 6 = 35 bytes. The loop reads its number and jumps over the
        // other 31, so this sum has to follow the layout of the message, or all that comes after
        // is read at the wrong place.
        const int CardBytes = 5 * sizeof(int) + 1 + sizeof(double) + 6;
        var order = new List<int>();
        for (int left = held.ReadByte(); left > 0; left--)
        {
            order.Add(held.ReadInt32());
            held.ReadBytes(CardBytes - sizeof(int));
        }
        // The best cards come first in the inventory.
        Assert.Equal(order.OrderByDescending(static card => ClubRating.CardWorth(card, [1, 0, 0, 0, 0])), order);
        // 200 cards with the nodes 4, 5 and 6 each. The number is sent in two bytes, as one byte
        // ends at 255.
        Assert.Equal(600, held.ReadUInt16());
    }
}
