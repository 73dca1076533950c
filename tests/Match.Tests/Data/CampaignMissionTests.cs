using Ballclub.Campaign;
using Ballclub.Match;

namespace Ballclub.Tests;

public sealed class CampaignMissionTests : MatchTest
{
    [Fact]
    public void Goals_follow_the_scoreboard()
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 2, 3103, 3203, 220001);
        var match = played.Match;
        var goals = new CampaignMission(match);
        // If no club belongs to a user, the goals refer to the away club.
        Add(QuestType.GetScore, QuestOperationType.OrAbove, 1);
        Add(QuestType.SubScore, QuestOperationType.OrUnder, 1);
        Add(QuestType.Win, QuestOperationType.OrAbove, 1);
        Add(QuestType.Hit, QuestOperationType.OrAbove, 1);
        Add(QuestType.StrikeOut, QuestOperationType.OrAbove, 1);
        goals.Refresh();
        Assert.Equal([false, true, false, false, false], goals.lstMission.Select(static goal => goal.IsSatisfy()));
        Assert.False(goals.IsSatisfy());

        Assert.True(played.RunTo(GameStateType.GameEnd));
        goals.Refresh();
        var score = match.gameInfo.gameScore;
        Assert.Equal([score.awayScore, score.homeScore, score.awayScore > score.homeScore ? 1 : 0, score.awayRecord.hits], goals.lstMission.Take(4).Select(static goal => goal.value));
        Assert.Equal(match.gameRecorder.awayTeam.playerRecorders.Sum(static player => player.GetRecord(PitcherRecord.Type.PStrikeOut)), goals.Find(QuestType.StrikeOut)!.value);
        Assert.Equal(goals.lstMission.Count, match.gameKeeper.awayTeamData.campaignMissions.Count);

        void Add(QuestType type, QuestOperationType operation, int target) => goals.Add(new QuestData { type = type, operationType = operation }, target);
    }
}
