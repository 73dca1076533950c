/*
 * Tests the goals through the requests that list them and claim their steps. List and Claim send a
 * new request at each call, so a test sees the server's present state between its actions.
 * Progress comes from rows that Arrange writes or from ordinary requests such as a purchase, a
 * sign-in or entering the lobby.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>Long-term goals count what a player does from his first day on, and give a reward for each step.</summary>
public sealed class AchievementTests : PlayerTest
{
    const int Combining = 306, Visits = 403, GoldSpent = 404, Levels = 301, Rating = 206;

    Dictionary<int, (byte Steps, int Count)> List() => Ask(PROTOCOL_TYPE.R_ACHIEVEMENT_LIST).ReadList(AchievementProgress.Read).ToDictionary(static goal => goal.Goal, static goal => (goal.Steps, goal.Count));

    /// <summary>
    /// Returns the name of the refusal, or the reward as count and item: 5000x901 is 5000 gold.
    /// </summary>
    string Claim(int goal, byte step)
    {
        var answer = Ask(PROTOCOL_TYPE.R_ACHIEVEMENT_REWARD, w =>
        {
            w.Serialize(goal);
            w.Serialize(step);
        });
        return answer.ReadByte() is var code and > 0 ? $"{(ResultCode)code}" : AchievementReward.Read(answer) is var got ? $"{got.Count}x{got.Item}" : "";
    }

    [Fact]
    public void A_step_is_reported_when_it_is_reached_and_rewarded_once()
    {
        Arrange("INSERT INTO tally VALUES (?1, 35, 49999)");
        Assert.Equal(((byte)0, 49999, "NotOpen"), (List()[GoldSpent].Steps, List()[GoldSpent].Count, Claim(GoldSpent, 1)));
        client.Send(PROTOCOL_TYPE.R_SHOPPRODUCT_PURCHASE, static w =>
        {
            w.Serialize((byte)0);
            w.Serialize(1006);
            w.Serialize(1);
        });
        // The purchase adds 20000 to 49999 and so passes the first step. Its answer has to arrive
        // before the report, where 0 steps means that no reward has been taken yet.
        Assert.Equal([new AchievementProgress(GoldSpent, 0, 69999)], Receive(PROTOCOL_TYPE.A_SHOPPRODUCT_PURCHASE) is { } ? Receive(PROTOCOL_TYPE.E_ACHIEVEMENT_COMPLETE).ReadList(AchievementProgress.Read) : []);
        // Step 2 is refused before and after step 1, because 69999 is too little for it. Step 6
        // and goal 77 don't exist.
        Assert.Equal(["NotOpen", "5000x901", "AlreadyDone", "NotOpen", "NotValid", "NotValid"],
            [Claim(GoldSpent, 2), Claim(GoldSpent, 1), Claim(GoldSpent, 1), Claim(GoldSpent, 2), Claim(GoldSpent, 6), Claim(77, 1)]);
        Assert.Equal([(GoldSpent, 1)], List().Where(static goal => goal.Value.Steps > 0).Select(static goal => (goal.Key, (int)goal.Value.Steps)));
    }

    [Fact]
    public void Each_day_counts_once_and_levels_count_by_their_number()
    {
        for (int i = 0; i < 3; i++) Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(1, List()[Visits].Count);
        rig.Now += 86400;
        Ask(PROTOCOL_TYPE.R_USER_LOGIN);
        Assert.Equal(2, List()[Visits].Count);

        Arrange("UPDATE account SET experience = 10000, rewarded_level = 2 WHERE id = ?1");
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_TEAM_LEVELUP_REWARD, static w => w.Serialize((byte)3)).ReadByte());
        // One claim brings the count above 3, as the level that the experience has reached is
        // counted and not the number of claims.
        Assert.True(List()[Levels].Count > 3);
        Assert.Equal(0, List()[Combining].Count);
    }

    /// <summary>
    /// Nothing reports each new card or level that raises the rating. Entering the lobby has to be enough to mark the goal.
    /// </summary>
    [Fact]
    public void A_rating_that_has_been_reached_is_marked_in_the_lobby()
    {
        for (int i = 0; i < 2; i++) Ask(PROTOCOL_TYPE.R_LOBBY_ENTER);
        Assert.False(marks.ContainsKey(NType.nACHIEVEMENT));
        Arrange("INSERT INTO card (account, card, copies, obtained) VALUES " + string.Join(", ", Tables.Players.All.Where(static card => card.cardKind == (int)CardKindType.Legend).Select(static card => $"(?1, {card.playerTID}, 1, 44000)")));
        for (int i = 0; i < 2; i++) Ask(PROTOCOL_TYPE.R_LOBBY_ENTER);
        // A rating that was reached once still counts when the cards are gone.
        Arrange("DELETE FROM card WHERE account = ?1 AND card NOT IN (SELECT card FROM lineup WHERE account = ?1)");
        // The rating is low again, with only the cards of the lineup left. Neither the mark nor
        // the right to the first reward may be lost by that.
        Ask(PROTOCOL_TYPE.R_LOBBY_ENTER);
        Assert.Equal((1, "5000x901"), (marks[NType.nACHIEVEMENT].Key, Claim(Rating, 1)));
    }
}
