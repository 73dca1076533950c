/*
 * Sends requests as the player and checks when a card may be exchanged for jokers and how games
 * add up in its career. The constructor gives the account a spare card, Arrange edits rows
 * directly, and Serve runs server code inside a call. The first test depends on its order: it
 * takes away one reason for a refusal after another until the exchange succeeds.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>A card that can't develop any further, and what happens to it.</summary>
public sealed class CardEndTests : PlayerTest
{
    const int Spare = 20212101, Playing = 20211101, NormalJoker = 501, Worth = 11;

    public CardEndTests() => Arrange($"INSERT INTO card (account, card, obtained) VALUES (?1, {Spare}, 40000)");

    PacketRead Convert(int card) => Ask(PROTOCOL_TYPE.R_CARD_EXCHANGE_ITEM_JOKER, w => w.Serialize(card));
    ResultCode Refused(int card) => (ResultCode)Convert(card).ReadByte();

    [Fact]
    public void Only_a_fully_developed_card_that_isn_t_needed_becomes_jokers()
    {
        Assert.Equal(ResultCode.NotOwned, Refused(20213101));
        Assert.Equal(ResultCode.NotValid, Refused(Spare));
        Arrange($"UPDATE card SET enchant = 5 WHERE account = ?1 AND card = {Spare}");
        // The limit comes from the server, so the next step is exactly one point short of it.
        int top = Serve(static call => GrownCard.Of(call, Spare).TopExperience);
        Arrange($"UPDATE card SET experience = {top - 1} WHERE account = ?1 AND card = {Spare}");
        Assert.Equal(ResultCode.NotValid, Refused(Spare));
        Arrange($"UPDATE card SET enchant = 5, experience = {top}, locked = 1 WHERE account = ?1 AND card IN ({Spare}, {Playing})");
        Assert.Equal(ResultCode.InUse, Refused(Spare));
        // With the lock gone, the place in the lineup is what still holds back the second card,
        // which is developed just as far.
        Arrange($"UPDATE card SET locked = 0 WHERE account = ?1");
        Assert.Equal(ResultCode.InUse, Refused(Playing));

        // Worn equipment doesn't stop the exchange. It has to outlive the card, with 0 as its
        // wearer.
        Arrange($"INSERT INTO stuff (account, stuff, wearer, bonuses) VALUES (?1, 1, {Spare}, x'')");
        var answer = Convert(Spare);
        Assert.Equal((0, Spare, NormalJoker, Worth), (answer.ReadByte(), answer.ReadInt32(), answer.ReadInt32(), answer.ReadInt32()));
        Assert.Equal(Worth, Serve(static call => Goods.Held(call, NormalJoker)));
        Assert.Equal(ResultCode.NotOwned, Refused(Spare));
        Assert.Equal(1, Serve(call => call.Db.Value<long>("SELECT count(*) FROM stuff WHERE account = ?1 AND wearer = 0", call.Account)));
    }

    [Fact]
    public void A_career_has_the_numbers_of_the_season_and_of_all_seasons()
    {
        int[][] Lines(int card)
        {
            var answer = Ask(PROTOCOL_TYPE.R_PLAYER_RECORD, w => w.Serialize(card));
            Assert.Equal(0, answer.ReadByte());
            return CardCareer.Read(answer, static _ => true).Lines;
        }
        int[] Games(int card) => [.. Lines(card).Select(static line => line[0])];
        long Play(CareerMode mode, int games) => Serve(call =>
        {
            Careers.Add(call, mode, Spare, [games, 3]);
            Careers.Add(call, mode, 20213101, [games]);
            return 0L;
        });

        Assert.Equal([0, 0, 0, 0], Games(Spare));
        Play(CareerMode.Season, 2);
        Play(CareerMode.Ranked, 1);
        Serve(static call =>
        {
            Careers.BeginSeason(call, CareerMode.Season);
            return 0L;
        });
        Play(CareerMode.Season, 5);
        // The new season has 5 games and all seasons have 2 + 5 = 7. Only the season mode began
        // anew, so both ranked lines stay at 1.
        Assert.Equal([5, 7, 1, 1], Games(Spare));
        // Two additions of 3 in the season mode make 6. The 3 from the ranked game don't count
        // here.
        Assert.Equal(6, Lines(Spare)[1][1]);
        Assert.Equal([0, 0, 0, 0], Games(Playing));
    }

    /// <summary>Does what the servers would do by themselves.</summary>
    T Serve<T>(Func<Call, T> act)
    {
        // If the call fails, the assertion stops the test before this unset value could be
        // returned.
        T? result = default;
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => result = act(call)));
        return result!;
    }
}
