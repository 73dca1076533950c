/*
 * Compares the bodies of server answers with fixed bytes, in both directions. Each line of the
 * test gives the expected hex, a message with known values and the reader of the same type to Is,
 * which writes the message, reads the bytes back and writes the result again. Numbers are
 * little-endian, lists begin with a count of one byte, and texts with their length in bytes.
 */
using Ballclub.Pvp;
using Ballclub.Season;

namespace Ballclub.Tests;

/// <summary>
/// Clients that players already have read these answers in exactly this form. If a field moved, somebody could lose money.
/// </summary>
public class GoodsMessageTests
{
    const UseItemResult.Type Card = UseItemResult.Type.Player, Item = UseItemResult.Type.Item;
    /// <summary>
    /// In hex this is 0131f5c9, so it appears as c9f53101 in the bytes below.
    /// </summary>
    const int Somebody = 20051401;

    /// <summary>
    /// An empty reward is still written, as eight zero bytes, so that the fields behind it keep
    /// their places.
    /// </summary>
    static ItemUnit None => new();

    /// <summary>
    /// The fixed text is compared twice. Writing and reading alone would not notice if both sides
    /// changed in the same way.
    /// </summary>
    static void Is(string bytes, Action<BodyWriter> write, Func<PacketRead, Action<BodyWriter>> read)
    {
        Assert.Equal(bytes, Hex(write));
        var body = new PacketRead(SERVER_TYPE.GSERVER, 0, Convert.FromHexString(bytes));
        // The message that was read is written again, so a field that is read in the wrong order
        // or width shows up as different bytes.
        Assert.Equal(bytes, Hex(read(body)));
        // Bytes left over would mean that the reader stops before the end of the answer, which the
        // comparison above can miss if a field isn't kept.
        Assert.Equal(0, body.Left);
    }

    /// <summary>
    /// Gives lower-case digits, so the expected texts must be in lower case too.
    /// </summary>
    static string Hex(Action<BodyWriter> write)
    {
        var body = new BodyWriter(new WireBuffer());
        write(body);
        return Convert.ToHexStringLower(body.Written);
    }

    [Fact]
    public void Answers_about_money_and_items_have_exactly_these_bytes()
    {
        // 0600 is the length of "Ace" in bytes, as UTF-16 takes two for each letter. Then follow
        // 300 (2c010000), 5000 (88130000) and 1.
        Is("06004100630065002c0100008813000001000000", new Renamed("Ace", 300, 5000, 1).Write, static body => Renamed.Read(body).Write);
        Is("020259020000020000008403000088130000", new LevelReward(2, [new(601, 2), new(900, 5000)]).Write, static body => LevelReward.Read(body).Write);
        Is("0700000001012c01000080510100", new UniformBought(7, UniformBought.ForAWhile, new(MoneyType.Cash, 300), 86400).Write, static body => UniformBought.Read(body).Write);
        // The type of the reward takes four bytes here (05000000), but only one in the mails
        // below.
        Is("040000000500000059020000020000004600000038c700002c010000", new TutorialDone(4, Item, 601, 2, 70, 51000, 300).Write, static body => TutorialDone.Read(body).Write);

        // The number of a mail takes eight bytes, while the value 11 behind it takes four. The
        // three flags take one byte each: 01, 00, 01.
        Is("0200000000000000018b000000000000000b000000010001ffffff7f", new MailPage(2, [new(139, 11, IsReceived: true, HasContents: false, IsUnlimited: true, int.MaxValue)]).Write, static body => MailPage.Read(body).Write);
        // The time is a double of eight bytes, 0000000090a5e640 for 46380.5.
        Is("8b000000000000000000000090a5e64004004800690001055902000003000000", new MailOpened(139, 46380.5, "Hi", [new(Item, 601, 3)]).Write, static body => MailOpened.Read(body).Write);
        Is("028b000000000000008c000000000000000104c9f5310101000000", new MailsReceived([139, 140], [new(Card, Somebody, 1)]).Write, static body => MailsReceived.Read(body).Write);

        Is("01dc37000001e90300000300000001", new MissionTabState(1, 14300, [new(1001, 3, IsRewarded: true)]).Write, static body => MissionTabState.Read(body).Write);
        Is("e90300000a00000038c700002c010000", new MissionPaid(1001, 10, 51000, 300).Write, static body => MissionPaid.Read(body).Write);
        Is("1a040000020a00000028000000", new OpenedBoxes(1050, [10, 40]).Write, static body => OpenedBoxes.Read(body).Write);
        Is("1a040000280000005902000002000000", new BoxReward(1050, 40, 601, 2).Write, static body => BoxReward.Read(body).Write);

        Is("01d20700000100000059020000020000008403000088130000000000000000000038c700002c010000", new ProductDelivered(1, 2002, 1, new(601, 2), new(900, 5000), None, 51000, 300).Write, static body => ProductDelivered.Read(body).Write);
        Is("01d2070000", new GoodsFetched(GoodsFetched.Bought, 2002).Write, static body => GoodsFetched.Read(body).Write);
        Is("010000008051010000000000", new MembershipState(1, 86400, 0).Write, static body => MembershipState.Read(body).Write);
        // The second value takes eight bytes, although 2 would fit into one. Shortening it would
        // move the end of the answer.
        Is("030000000200000000000000", new PackageState(3, 2).Write, static body => PackageState.Read(body).Write);
        Is("0201000000ffffffff5902000002000000", new MemberReward(2, 1, -1, new(601, 2)).Write, static body => MemberReward.Read(body).Write);
        Is("d207000003590200000200000084030000881300000000000000000000", new PassReward(2002, 3, new(601, 2), new(900, 5000), None).Write, static body => PassReward.Read(body).Write);

        Is("c9f53101840300006302000002000000", new ExperienceFed(Somebody, 900, 611, 2).Write, static body => ExperienceFed.Read(body).Write);
        Is("c9f531016d0200000300000005000000", new CopiesFromJokers(Somebody, 621, 3, 5).Write, static body => CopiesFromJokers.Read(body).Write);
        // The last two steps, 3 and 4, take one byte each, unlike the numbers before them.
        Is("c9f5310101000000020000000304", new StepRaised(Somebody, 1, 2, 3, 4).Write, static body => StepRaised.Read(body).Write);

        Is("0200000038c700002c010000", new RankedSearch(2, 51000, 300).Write, static body => RankedSearch.Read(body).Write);
        // An empty list is just its count, 00. The second list is 01, then the card and 25
        // (19000000).
        Is("09000000bc0200001e0000000001c9f5310119000000", new RankedPayOffer(9, 700, 30, new([], [(Somebody, 25)])).Write, static body => RankedPayOffer.Read(body).Write);
        Is("0900000038c700002c010000460000000001c9f5310119000000", new RankedPayTaken(9, 51000, 300, 70, new([], [(Somebody, 25)])).Write, static body => RankedPayTaken.Read(body).Write);
        Is("0100000038c700002c010000", new SeasonClub(1, 51000, 300).Write, static body => SeasonClub.Read(body).Write);
    }
}
