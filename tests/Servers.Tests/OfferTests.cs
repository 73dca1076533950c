/*
 * Tests the shop through the messages of a client: offers with a time limit, the level pass, VIP
 * products and, besides these, developer commands. The base class has already created a club, so
 * each test starts with the welcome offer made. Time passes only when a test moves the clock of
 * the rig, and Arrange changes stored data directly where playing would take too long. The small
 * helpers send one request and reduce its answer to a code, an item or a text that can be
 * compared.
 */
using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>What the shop offers to some players only: offers, the level pass and VIP levels.</summary>
public sealed class OfferTests : PlayerTest
{
    const int Welcome = 7001, WelcomeBack = 7007, Pass = 5001, Hour = 3600;

    /// <summary>
    /// Buys one piece and returns the result code, where 0 means sold.
    /// </summary>
    int Buy(byte group, int uid) => Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, w =>
    {
        w.Serialize(group);
        w.Serialize(uid);
        w.Serialize(1);
    }).ReadByte();

    /// <summary>
    /// The message holds a list of products before the list of offers. The products aren't needed,
    /// but they have to be read to the end to reach the offers.
    /// </summary>
    static List<OfferState> Read(PacketRead message)
    {
        message.ReadList(static body =>
        {
            new ShopProductData().Read(body);
            return body.ReadInt32();
        });
        return message.ReadList(OfferState.Read);
    }

    [Fact]
    public void An_offer_is_made_once_and_is_valid_for_some_hours()
    {
        // This offer was made when the base class created the club, and its message is still
        // waiting to be received.
        Assert.Equal([new OfferState(ShopProductData.CRMType.NEW_USER, 0, Welcome, 0, 72 * Hour)], Read(Receive(PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE)));
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
        // A sign-in to an existing club is followed by six messages in which the offers come
        // again, so the client doesn't depend on the earlier notice.
        var load = Enumerable.Range(0, 6).Select(_ => again.Receive()!).Single(static message => message.GetPacketType() == (ushort)PROTOCOL_TYPE.E_LOAD_CRM);
        Assert.Equal([Welcome], Read(load).Select(static offer => offer.Product));
    }

    [Fact]
    public void A_delayed_message_about_an_offer_says_how_long_it_is_still_valid()
    {
        using var lost = rig.Connect();
        var ticket = lost.Login(rig.SignIn()).Ticket!;
        Assert.True(rig.Servers.Game.Speak(ticket.Account, rig.Moment, static call => Offers.Make(call, ShopProductData.CRMType.RETURN_USER, 0)));
        // The connection ends before the notice about the offer has been read, so it has to arrive
        // after a reconnection.
        lost.Dispose();
        rig.Now += 71 * Hour;
        Assert.Equal(Hour, SecondsLeft());
        rig.Now += Hour;
        Assert.Equal(0, SecondsLeft());

        // Each reconnection replaces the ticket, and the next call needs the new one. Messages of
        // other kinds are skipped until the one about the offer comes. After 71 of 72 hours it
        // must say 3600 seconds, and an hour later 0.
        int SecondsLeft()
        {
            using var line = rig.Connect();
            ticket = line.Reconnect(ticket)!.Value.Ticket;
            while (true)
                if (line.Receive()! is var message && message.GetPacketType() == (ushort)PROTOCOL_TYPE.E_SHOPPRODUCT_CRM_UPDATE)
                    return Read(message).Find(static offer => offer.Product == WelcomeBack).SecondsLeft;
        }
    }

    /// <summary>
    /// The limit lies between the two cases: 29 days away give nothing, 30 days give the full 72
    /// hours.
    /// </summary>
    [Theory, InlineData(29, 0), InlineData(30, 72 * Hour)]
    public void A_player_who_comes_back_after_a_month_gets_an_offer(int days, int seconds)
    {
        rig.Passed += TimeSpan.FromDays(days);
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => Assert.Equal(seconds, Offers.SecondsLeft(call, WelcomeBack))));
    }

    [Fact]
    public void An_offer_is_sold_once_in_its_time_and_to_nobody_else()
    {
        // The third product was never offered to this player, and is refused in the same way as an
        // offer that has run out.
        Assert.Equal([0, (int)ResultCode.AlreadyDone, (int)ResultCode.TooLate], [Buy(6, Welcome), Buy(6, Welcome), Buy(6, Welcome + 1)]);
        // Without the earlier purchase, only the time can decide the next answer: the offer is
        // sold in its last second and refused one second later.
        Arrange("DELETE FROM bought WHERE account = ?1");
        rig.Now += 72 * Hour - 1;
        Assert.Equal(0, Buy(6, Welcome));
        Arrange("DELETE FROM bought WHERE account = ?1");
        rig.Now += 1;
        Assert.Equal((int)ResultCode.TooLate, Buy(6, Welcome));
    }

    /// <summary>
    /// Returns the name of the error, or the rewards as "5000x901 5x301", which is count and item.
    /// The answer has room for three rewards, and unused places with item 0 are left out.
    /// </summary>
    string Claim(byte step, bool free, bool premium)
    {
        var answer = Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_REWARD, w =>
        {
            w.Serialize(Pass);
            w.Serialize(step);
            w.Serialize(free);
            w.Serialize(premium);
        });
        if (answer.ReadByte() is var code and > 0) return $"{(ResultCode)code}";
        Assert.Equal((Pass, step), (answer.ReadInt32(), answer.ReadByte()));
        return string.Join(" ", Enumerable.Range(0, 3).Select(_ => (Item: answer.ReadInt32(), Count: answer.ReadInt32())).Where(static got => got.Item > 0).Select(static got => $"{got.Count}x{got.Item}"));
    }

    [Fact]
    public void A_pass_that_is_bought_late_gives_the_rewards_of_earlier_levels()
    {
        Assert.Equal("NotOpen", Claim(1, true, false));
        Arrange("UPDATE account SET experience = 1000 WHERE id = ?1");
        // The order matters: the free reward is taken, then refused as a repetition. The premium
        // one isn't open without the pass, and asking for both at once isn't valid.
        Assert.Equal(["5000x901 5x301", "AlreadyDone", "NotOpen", "NotValid"], [Claim(1, true, false), Claim(1, true, false), Claim(1, false, true), Claim(1, true, true)]);
        var member = rig.Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, "a device with its secret", "1.0.0")).Member!;
        // The pass is paid for at the publisher. The game server delivers it only on the request
        // that follows.
        Assert.Equal(StoreResult.Success, rig.Servers.Publisher.Buy(new BuyQuestion(member.Token, "ballclub.level_pass", $"{Pass}", "1", member.Id, member.Name, false)).Result);
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS, static w => w.Serialize((byte)0)).ReadByte());
        // This message has to be taken off the line, since the next Ask would otherwise find it in
        // place of its own answer and fail.
        Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE);
        Assert.Equal(["50x1001", "AlreadyDone"], [Claim(1, false, true), Claim(1, false, true)]);

        var list = Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_MISSION_LIST);
        list.ReadList(static body =>
        {
            new ShopProductData().Read(body);
            return body.ReadInt32();
        });
        Assert.Equal([(1, true)], list.ReadList(static body => (body.ReadInt32(), body.ReadBoolean())));
        Assert.Equal([new PassStep(1, 1, true, true)], list.ReadList(PassStep.Read));

        Arrange("UPDATE account SET experience = 100000 WHERE id = ?1");
        Assert.Equal("8000x901", Claim(2, true, false));
    }

    [Fact]
    public void VIP_points_open_products_and_give_a_reward_each_week()
    {
        // Returns the item of the reward, or the error code as a negative number, so that one
        // value can tell both. The sum only serves to read past the three fields before the item.
        int Reward()
        {
            var answer = Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD, static w =>
            {
                w.Serialize((byte)ShopGroupType.VIP);
                w.Serialize(99999);
            });
            return answer.ReadByte() is var code and > 0 ? -code : answer.ReadByte() + answer.ReadInt32() + answer.ReadInt32() > 0 ? answer.ReadInt32() : 0;
        }

        const int opens = 5102, points = 1203;
        Assert.Equal((int)ResultCode.NotOpen, Buy(5, opens));
        Arrange($"INSERT INTO item VALUES (?1, {points}, 1)");
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_ITEM_USE, static w =>
        {
            w.Serialize(points);
            w.Serialize(1);
        }).ReadByte());
        // 200 points are enough for the third level.
        Assert.Equal((0, 1001, -(int)ResultCode.AlreadyDone), (Buy(5, opens), Reward(), Reward()));
        // One week later, the same reward can be taken again.
        rig.Now += 7 * 86400;
        Assert.Equal(1001, Reward());
    }

    [Fact]
    public void Commands_are_for_developers_only()
    {
        // Returns the name of the error, or the command as the server repeats it with missing
        // numbers filled in: "/gold 500" comes back as "/gold 500 0".
        string Say(string command)
        {
            var answer = Ask(PROTOCOL_TYPE.R_CHEAT, w => w.SerializeA(command));
            return answer.ReadByte() is var code and > 0 ? $"{(ResultCode)code}" : answer.ReadStringA();
        }

        Assert.Equal("NotOpen", Say("/gold 500"));
        Arrange("UPDATE account SET developer = 1 WHERE id = ?1");
        // The commands build on each other: 3 pieces less 2 leave 1, so taking 2 more fails, and
        // the added player has to exist before he can be removed. The last three are an unknown
        // item, an empty text and a command without its slash.
        Assert.Equal(["/gold 500 0", "/item 301 3", "/item 301 -2", "NotEnoughItems", "NotEnoughMoney", "/addplayer 20054401 1", "/delplayer 20054401 0", "InUse", "NotValid", "NotValid", "NotValid"],
            [Say("/gold 500"), Say("/item 301 3"), Say("/item 301 -2"), Say("/item 301 -2"), Say("/gold -99999999"), Say("/addplayer 20054401 1"), Say("/delplayer 20054401"), Say("/delplayer 20211101"), Say("/item 77 1"), Say(""), Say("gold")]);
    }
}
