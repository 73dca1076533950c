using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Team buffs and upgrades: the server takes the price, measures the time and opens what follows.</summary>
public sealed class DevelopmentTests : PlayerTest
{
    /// <summary>The first two buffs for the pitchers of the player's own club, and one of another club.</summary>
    const int First = 11011, Second = 11012, Elsewhere = 21011;

    ResultCode Try(PROTOCOL_TYPE id, Action<BodyWriter> write, out PacketRead answer) => (ResultCode)(answer = Ask(id, write)).ReadByte();
    ResultCode Try(PROTOCOL_TYPE id, Action<BodyWriter> write) => Try(id, write, out _);
    ResultCode Begin(int buff, MoneyType money) => Try(PROTOCOL_TYPE.R_TEAM_BUFF_NEW, new Begin(buff, money).Write);
    ResultCode Collect(int buff) => Try(PROTOCOL_TYPE.R_TEAM_BUFF_UPDATE, w => w.Serialize(buff));
    Hurried Hurry(PROTOCOL_TYPE id, int thing, int item, int count) => Try(id, new Hurry(thing, item, count).Write, out var answer) == ResultCode.Success ? Hurried.Read(answer) : default;

    [Fact]
    public void A_buff_takes_time_and_opens_the_next()
    {
        Assert.Equal(ResultCode.NotOpen, Begin(Elsewhere, MoneyType.Gold));
        Assert.Equal(ResultCode.NotOpen, Begin(Second, MoneyType.Gold));
        // Buffs for star cards only open after six others.
        Assert.Equal(ResultCode.NotOpen, Begin(12011, MoneyType.Gold));
        Assert.Equal(ResultCode.Success, Try(PROTOCOL_TYPE.R_TEAM_BUFF_NEW, new Begin(First, MoneyType.Gold).Write, out var answer));
        Assert.Equal(new Begun(First, new(MoneyType.Gold, 48000), 60), Begun.Read(answer));
        Assert.Equal(ResultCode.TooEarly, Begin(11021, MoneyType.Gold));
        // The notice for team buffs appears when the time is over, and disappears when the buff is collected.
        Assert.Equal((1, 60), marks[NType.nTEAM_BUFF]);
        Assert.Equal(ResultCode.TooEarly, Collect(First));
        rig.Now += 61;
        Assert.Equal(ResultCode.Success, Collect(First));
        Assert.Equal(ResultCode.AlreadyDone, Collect(First));
        Assert.Equal((0, 0), marks[NType.nTEAM_BUFF]);
        // A buff that is paid for with rubies is finished at once.
        Assert.Equal(ResultCode.Success, Begin(Second, MoneyType.Cash));
        Assert.Equal(ResultCode.Success, Collect(Second));
        // With the sixth buff, those for star cards open.
        int[] normal = [.. Tables.Buffs.All.Where(static buff => buff is { teamGroupTID: 1, cardKind: 1 }).Select(static buff => buff.buffTID).Except([First, Second])];
        Arrange(string.Join(';', normal.Take(3).Select(static buff => $"INSERT INTO buff VALUES (?1, {buff}, NULL)")) + "; UPDATE account SET gold = 1000000 WHERE id = ?1");
        Assert.Equal(ResultCode.NotOpen, Begin(12011, MoneyType.Gold));
        Arrange($"INSERT INTO buff VALUES (?1, {normal[3]}, NULL)");
        Assert.Equal(ResultCode.Success, Begin(12011, MoneyType.Gold));
    }

    [Fact]
    public void A_clock_that_was_ahead_makes_nobody_wait_longer()
    {
        rig.Passed = TimeSpan.FromHours(9);
        Assert.Equal(ResultCode.Success, Begin(First, MoneyType.Gold));
        rig.Passed = default;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        rig.Now += 61;
        Assert.Equal(ResultCode.Success, Collect(First));
    }

    [Fact]
    public void Items_and_rubies_save_time()
    {
        Arrange("UPDATE account SET cash = 1000 WHERE id = ?1; INSERT INTO item VALUES (?1, 401, 2); INSERT INTO buff VALUES (?1, 11011, NULL)");
        Assert.Equal(ResultCode.Success, Begin(Second, MoneyType.Gold));
        // Half an hour is left. Two items save ten minutes each, and the third one costs ten rubies. A fourth item wouldn't save anything.
        Assert.Equal(new Hurried(Second, 401, 1, new(MoneyType.Cash, 1000), 1200), Hurry(PROTOCOL_TYPE.R_TEAM_BUFF_FAST_PRODUCT, Second, 401, 1));
        Assert.Equal(new Hurried(Second, 401, 1, new(MoneyType.Cash, 990), 0), Hurry(PROTOCOL_TYPE.R_TEAM_BUFF_FAST_PRODUCT, Second, 401, 9));
        // If no time is left, this costs nothing.
        Assert.Equal(new Hurried(Second, 401, 0, new(MoneyType.Cash, 990), 0), Hurry(PROTOCOL_TYPE.R_TEAM_BUFF_FAST_PRODUCT, Second, 401, 1));
        Assert.Equal(ResultCode.Success, Collect(Second));

        // An hour costs sixty rubies.
        Arrange("INSERT INTO upgrade VALUES (?1, 201000, NULL)");
        Assert.Equal(ResultCode.Success, Try(PROTOCOL_TYPE.R_TEAM_UPGRADE_NEW, new Begin(201001, MoneyType.Gold).Write));
        Assert.Equal(ResultCode.NotValid, Try(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT, new Hurry(201001, 301, 1).Write));
        Assert.Equal(new Hurried(201001, 0, 0, new(MoneyType.Cash, 930), 0), Hurry(PROTOCOL_TYPE.R_TEAM_UPGRADE_FAST_PRODUCT, 201001, 0, 0));
    }

    [Fact]
    public void A_roster_can_use_finished_buffs_of_different_kinds()
    {
        Arrange("INSERT INTO buff VALUES (?1, 11011, NULL), (?1, 11012, NULL), (?1, 11021, NULL)");
        ResultCode Place(int buff, byte roster, byte slot) => Try(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_EQUIP, new PlacedBuff(buff, new(roster, slot)).Write);
        Assert.Equal(ResultCode.NotOwned, Place(11031, 0, 0));
        Assert.Equal(ResultCode.NotOpen, Place(First, 0, 3));
        Assert.Equal(ResultCode.NotValid, Place(First, 0, 4));
        Assert.Equal(ResultCode.NotValid, Place(First, 7, 0));
        Assert.Equal(ResultCode.Success, Place(First, 0, 0));
        Assert.Equal(ResultCode.InUse, Place(Second, 0, 1));
        Assert.Equal(ResultCode.Success, Place(Second, 0, 0));
        Assert.Equal(ResultCode.Success, Place(11021, 0, 1));
        Assert.Equal(ResultCode.Success, Try(PROTOCOL_TYPE.R_TEAM_BUFF_SLOT_UNEQUIP, new BuffPlace(0, 0).Write));
        Assert.Equal(ResultCode.Success, Place(First, 0, 0));
    }

    [Fact]
    public void Other_clubs_open_at_a_certain_level()
    {
        ResultCode Open(int club) => Try(PROTOCOL_TYPE.R_TEAM_DECK_OPEN, w => w.Serialize(club));
        Assert.Equal(ResultCode.AlreadyDone, Open(1));
        Assert.Equal(ResultCode.NotOpen, Open(2));
        Assert.Equal(ResultCode.NotValid, Open(9));
        Arrange("UPDATE account SET experience = 100000 WHERE id = ?1");
        Assert.Equal(ResultCode.Success, Open(2));
        Assert.Equal(ResultCode.Success, Begin(Elsewhere, MoneyType.Gold));
        Arrange("UPDATE account SET gold = 19999 WHERE id = ?1");
        Assert.Equal(ResultCode.NotEnoughMoney, Open(3));
    }
}
