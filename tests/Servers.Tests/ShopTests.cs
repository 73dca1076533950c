/*
 * Tests purchases with gold and rubies, the contents of packs, and payments with real money, on
 * the servers and the clock of the rig. Requests go out through Ask, and the answers are taken
 * apart field by field, so each helper has to read in the order in which the server writes. A
 * payment takes three steps: Pay books it with the publisher, Progress makes the game server look
 * for it, and Receive fetches the delivery. The expected sums start from 50000 gold and 300
 * rubies, unless Arrange has changed them.
 */
using Ballclub.Net;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>What the shop sells to whom. Nothing may be charged or delivered twice.</summary>
public sealed class ShopTests : PlayerTest
{
    /// <summary>
    /// NothingBooked is what Progress returns when no payment is waiting.
    /// </summary>
    const int Done = 0, NothingBooked = 2;
    const int DailyPack = 1002, WeeklyJoker = 1009;

    /// <summary>The result code. After a purchase, also the goods, and the gold and rubies that are left.</summary>
    static (int Code, string Goods, int Gold, int Cash) Read(PacketRead answer)
    {
        int code = answer.ReadByte();
        // Of a refusal only the code is read. The zeros say nothing about what the player has.
        if (code != Done) return (code, "", 0, 0);
        answer.ReadByte();
        answer.ReadInt32();
        Assert.Equal(1, answer.ReadInt32());
        // An answer has three places for goods. All six numbers must be read to get to the gold
        // and rubies, so places without an item are dropped only after reading.
        var goods = Enumerable.Range(0, 3).Select(_ => (Item: answer.ReadInt32(), Count: answer.ReadInt32())).Where(static got => got.Item > 0).ToList();
        return (code, string.Join(" ", goods.Select(static got => $"{got.Count}x{got.Item}")), answer.ReadInt32(), answer.ReadInt32());
    }

    (int Code, string Goods, int Gold, int Cash) Buy(int uid, int count = 1, int group = -1) => Read(Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, w =>
    {
        // Without a group, the page follows from the product: 1001 gives 0, and 4011 gives 3.
        w.Serialize((byte)(group >= 0 ? group : uid / 1000 - 1));
        w.Serialize(uid);
        w.Serialize(count);
    }));

    [Fact]
    public void The_server_sets_the_price_and_the_limit()
    {
        // The first pack of the day is free, the next two cost 12000 gold each, and the fourth is
        // refused.
        Assert.Equal((Done, "1x201", 50000, 300), Buy(1001));
        Assert.Equal((Done, "1x201", 38000, 300), Buy(1001));
        Assert.Equal((Done, "1x201", 26000, 300), Buy(1001));
        Assert.Equal((int)ResultCode.AlreadyDone, Buy(1001).Code);
        Assert.Equal((int)ResultCode.NotEnoughMoney, Buy(1005).Code);
        // This costs 120 rubies and brings 80000 gold: 26000 + 80000 = 106000. So the two refusals
        // before it charged nothing.
        Assert.Equal((Done, "80000x901", 106000, 180), Buy(1004));
        // These are refused: several at once, a negative number, another page of the shop, and a product
        // that has to be paid for in a store.
        foreach (var (uid, count, group) in new[] { (1002, 5, 0), (1002, -1, 0), (1002, 1, 1), (2001, 1, 1), (77, 1, 0) })
            Assert.Equal((uid, (int)ResultCode.NotValid), (uid, Buy(uid, count, group).Code));

        // The next day begins with a free pack again.
        Arrange("UPDATE bought SET period = period - 1 WHERE account = ?1");
        // The sums are the same as before the refused purchases, so none of those was charged
        // either.
        Assert.Equal((Done, "1x201", 106000, 180), Buy(1001));
    }

    [Fact]
    public void A_limit_starts_again_at_the_time_that_the_shop_shows()
    {
        // With enough money, the loop below ends at the limit and not at a lack of gold or rubies.
        Arrange("UPDATE account SET gold = 200000, cash = 2000 WHERE id = ?1");
        foreach (int uid in new[] { DailyPack, WeeklyJoker })
        {
            while (Buy(uid) is var (code, _, _, _) && code != (int)ResultCode.AlreadyDone) Assert.Equal(Done, code);
            var list = Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_DAILY_LIST);
            // For each entry, ToDictionary calls the first function before the second. That is the
            // order in the answer: a product, then its seconds.
            var seconds = Enumerable.Range(0, list.ReadByte()).ToDictionary(_ =>
            {
                ShopProductData product = new();
                product.Read(list);
                return product.prdUID;
            }, _ => list.ReadInt32());
            // A minute before the time shown, the limit must still hold, and at that time it must
            // be gone. The clock isn't set back, so the second product needs a new list.
            rig.Now += seconds[uid] - 60;
            Assert.Equal((uid, (int)ResultCode.AlreadyDone), (uid, Buy(uid).Code));
            rig.Now += 60;
            Assert.Equal((uid, Done), (uid, Buy(uid).Code));
        }
    }

    [Fact]
    public void Packages_can_be_bought_one_after_the_other_and_only_once()
    {
        Arrange("UPDATE account SET cash = 1000 WHERE id = ?1");
        // The second package opens only after the first is bought. They cost 150 and 400 rubies:
        // 1000, 850, 450.
        Assert.Equal((int)ResultCode.NotOpen, Buy(4012).Code);
        Assert.Equal((Done, "20x302 5x402", 50000, 850), Buy(4011));
        Assert.Equal((int)ResultCode.AlreadyDone, Buy(4011).Code);
        Assert.Equal((Done, "10x303 5x403", 50000, 450), Buy(4012));
    }

    /// <summary>
    /// With None, the cards are not checked for one kind, but for club 3 and the card kinds 1 or 2.
    /// </summary>
    [Theory]
    [InlineData(201, CardKindType.Normal)]
    [InlineData(204, CardKindType.Legend)]
    [InlineData(213, CardKindType.None)]
    public void A_pack_holds_the_cards_that_it_promises(int pack, CardKindType kind)
    {
        // A code above 0 is returned as it is. Otherwise Check reads the rest of the same answer
        // and returns Done.
        int Open(int count) => Ask(PROTOCOL_TYPE.R_ITEM_USE, w =>
        {
            w.Serialize(pack);
            w.Serialize(count);
        }) is var answer && answer.ReadByte() is var code and > 0 ? code : Check(answer, count);

        int Check(PacketRead answer, int count)
        {
            Assert.Equal((pack, count), (answer.ReadInt32(), answer.ReadInt32()));
            // Each card is listed once, with all its copies.
            var copies = new Dictionary<int, int>();
            for (int left = answer.ReadByte(); left > 0; left--)
            {
                Assert.Equal(4, answer.ReadByte());
                var card = Tables.Players[answer.ReadInt32()];
                // Add throws if a card is listed a second time.
                copies.Add(card.playerTID, answer.ReadInt32());
                Assert.True(kind == CardKindType.None ? card is { teamGroupTID: 3, cardKind: 1 or 2 } : card.cardKind == (int)kind);
            }
            Assert.Equal(count, copies.Values.Sum());
            return Done;
        }

        // From 1 to 10 packs can be opened at once. Of the 12 packs, 10 are opened, then 3 are too
        // many for the 2 that are left, and after these 2 there is none. The calls depend on this
        // order.
        Arrange($"INSERT OR REPLACE INTO item VALUES (?1, {pack}, 12)");
        Assert.Equal([(int)ResultCode.NotValid, (int)ResultCode.NotValid, Done, (int)ResultCode.NotEnoughItems, Done, (int)ResultCode.NotEnoughItems],
            [Open(0), Open(11), Open(10), Open(3), Open(2), Open(1)]);
    }

    /// <summary>
    /// If a pack were refused after its contents are chosen, the player could try again until it has a
    /// copy of exactly the card that he wants.
    /// </summary>
    [Fact]
    public void A_player_without_room_can_t_influence_the_contents_of_a_pack()
    {
        const int LegendPack = 204;
        int Open(int count) => Ask(PROTOCOL_TYPE.R_ITEM_USE, w =>
        {
            w.Serialize(LegendPack);
            w.Serialize(count);
        }).ReadByte();

        // Gives the player normal cards until no more than the given number of places is free. The
        // room is checked again before each card.
        void Fill(int free) => Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
        {
            foreach (var card in Tables.Players.All.Where(static card => card.cardKind == (int)CardKindType.Normal))
                if (Goods.FreeCards(call) > free) Goods.GiveCard(call, card.playerTID, 1);
        }));

        var legends = Tables.Players.All.FindAll(static card => card.cardKind == (int)CardKindType.Legend).ConvertAll(static card => card.playerTID);
        // The player already has one of the legends, so some packs would hold only a copy that
        // needs no room.
        Arrange($"INSERT INTO item VALUES (?1, {LegendPack}, 20); INSERT INTO card (account, card, obtained) VALUES (?1, {legends[0]}, 40000)");
        Fill(free: 3);
        // Each pack needs a free place, whatever it would contain.
        Assert.Equal([(int)ResultCode.Full, Done], [Open(4), Open(3)]);
        Fill(free: 0);
        // If the contents mattered, one of 50 attempts would probably succeed with a copy of the
        // legend he has. The refusals use up no packs either: 17 of the 20 are left, enough for
        // the 10 below.
        Assert.All(Enumerable.Range(0, 50), _ => Assert.Equal((int)ResultCode.Full, Open(1)));
        // A player who has all these cards needs no room.
        Arrange($"DELETE FROM card WHERE account = ?1 AND card NOT IN (SELECT card FROM lineup); {string.Join(';', legends.Select(static card => $"INSERT INTO card (account, card, obtained) VALUES (?1, {card}, 40000)"))}");
        // The deletion has made room, so it is filled again. Otherwise the last purchase would
        // prove nothing about a full account.
        Fill(free: 0);
        Assert.Equal(Done, Open(10));
    }

    // --- Real money

    int Check(int uid) => Ask(PROTOCOL_TYPE.R_IAP_PURCHASE_CHECK, w => w.Serialize(uid)).ReadByte();

    /// <summary>
    /// Books a payment with the publisher only. The product is what was paid for, while the uid is
    /// merely what the client claims to have bought.
    /// </summary>
    void Pay(string product, int uid)
    {
        var member = rig.Servers.Publisher.Login(new LoginQuestion(LoginKind.Guest, "a device with its secret", "1.0.0")).Member!;
        Assert.Equal(StoreResult.Success, rig.Servers.Publisher.Buy(new BuyQuestion(member.Token, product, $"{uid}", "1", member.Id, member.Name, false)).Result);
    }

    (int Code, int Uid) Progress()
    {
        // After code 0, the first number returned is the byte that follows it. So (1, 2002) means
        // a delivery, and not an error with code 1.
        var answer = Ask(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS, w => w.Serialize((byte)0));
        int code = answer.ReadByte();
        return code > 0 ? (code, 0) : (answer.ReadByte(), answer.ReadInt32());
    }

    [Fact]
    public void A_paid_product_is_delivered_once_and_no_other()
    {
        Assert.Equal((NothingBooked, 0), Progress());
        // Only products for real money pass this check. 1001 is sold for gold.
        Assert.Equal((Done, (int)ResultCode.NotValid), (Check(2002), Check(1001)));
        Pay("ballclub.ruby_450", 2002);
        Assert.Equal((1, 2002), Progress());
        // The first purchase counts twice: 300 + 2 * 450 = 1200.
        Assert.Equal((Done, "450x1001 450x1001", 50000, 1200), Read(Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE)));
        Assert.Equal((NothingBooked, 0), Progress());

        // The bonus for a first purchase is given once. And if a client names the most expensive product after the cheapest
        // payment, it gets the cheapest product.
        Pay("ballclub.ruby_450", 2002);
        Pay("ballclub.web.ruby_80", 2006);
        // A single request delivers both payments, each with a message of its own.
        Progress();
        Assert.Equal("450x1001", Read(Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE)).Goods);
        // The bonus belongs to each product, so this one is doubled although another was bought
        // before: 1200 + 450 + 2 * 80 = 1810.
        Assert.Equal((Done, "80x1001 80x1001", 50000, 1810), Read(Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE)));
    }

    [Fact]
    public void A_player_who_lost_his_connection_after_a_payment_finds_the_product_in_his_mail()
    {
        // The mail with the product. It is a long because the request expects eight bytes here.
        const long Purchase = 2;
        Pay("ballclub.ruby_450", 2002);
        using var again = rig.Connect();
        Assert.Equal(0, again.Login(rig.SignIn()).Code);
        // Signing in has put the product into the mail, but not yet into the account. So the
        // rubies are unchanged, and Progress finds nothing booked.
        Assert.Equal((50000, 300), again.Receive(PROTOCOL_TYPE.E_LOAD_GAMEDATA).ReadMoney());
        // Five more messages follow a sign-in and have to be taken out before the answers.
        for (int i = 0; i < 5; i++) again.Receive();
        again.Send(PROTOCOL_TYPE.R_IAP_PURCHASE_PROGRESS, static w => w.Serialize((byte)0));
        Assert.Equal(NothingBooked, again.Receive(PROTOCOL_TYPE.A_IAP_PURCHASE_PROGRESS).ReadByte());
        again.Send(PROTOCOL_TYPE.R_MAIL_RECV, static w =>
        {
            w.Serialize((byte)1);
            w.Serialize(Purchase);
        });
        Assert.Equal(0, again.Receive(PROTOCOL_TYPE.A_MAIL_RECV).ReadByte());
        // This includes the bonus for a first purchase.
        using var later = rig.Connect();
        later.Login(rig.SignIn());
        Assert.Equal((50000, 1200), later.Receive(PROTOCOL_TYPE.E_LOAD_GAMEDATA).ReadMoney());
    }

    [Fact]
    public void A_membership_gives_a_reward_every_day_and_can_be_extended_until_it_ends()
    {
        int Claim()
        {
            var answer = Ask(PROTOCOL_TYPE.R_SHOPPRODUCT_ATTEND_REWARD, w =>
            {
                w.Serialize((byte)ShopGroupType.Month);
                w.Serialize(1);
            });
            return answer.ReadByte();
        }

        void Buy()
        {
            Assert.Equal(Done, Check(3001));
            Pay("ballclub.monthly_ruby", 3001);
            Assert.Equal((1, 3001), Progress());
            Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE);
        }

        // Claims once a day until it is refused, and returns the number of rewards. The second
        // claim on each day must fail. The clock stays at the day of the refusal.
        int Days()
        {
            int days = 0;
            for (int code = Claim(); code == Done; code = Claim(), days++)
            {
                Assert.Equal((int)ResultCode.AlreadyDone, Claim());
                rig.Passed += TimeSpan.FromDays(1);
            }
            return days;
        }

        Assert.Equal((int)ResultCode.NotOwned, Claim());
        // This must not depend on the hour, though days change at four o'clock.
        foreach (int hour in new[] { 3, 10 })
        {
            // Sets the clock to an hour before the change of day, then to one after it. The
            // difference may be negative.
            rig.Passed += TimeSpan.FromHours(hour - rig.Moment.Local.Hour);
            Buy();
            Assert.Equal(30, Days());
        }
        // Unused days are kept: 3 * 30 = 90. With 60 days left a further purchase is still
        // allowed, with 90 it is too early.
        for (int i = 0; i < 3; i++) Buy();
        Assert.Equal((int)ResultCode.TooEarly, Check(3001));
        Assert.Equal(90, Days());
    }
}
