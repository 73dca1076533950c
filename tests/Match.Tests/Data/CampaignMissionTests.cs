/*
 * Checks how campaign goals get their values from a match. One test sets the state of a single
 * pitch by hand and never runs the match; the other plays a whole match and compares the goals
 * with the scoreboard and the recorder. In both, the values are compared only after Refresh, which
 * brings the goals up to date with the match.
 */
using Ballclub.Campaign;
using Ballclub.Match;
using HitResult = Ballclub.Vell.Mechanism.HitResult;

namespace Ballclub.Tests;

public sealed class CampaignMissionTests : MatchTest
{
    /// <summary>The user is one run ahead, which is no win before the match is over.</summary>
    [Theory]
    [InlineData(QuestType.Batting, true, HitResult.GroundBall, 1)]
    [InlineData(QuestType.Batting, false, HitResult.GroundBall, 0)]
    [InlineData(QuestType.MissHit, true, HitResult.StrikeOut, 0)]
    [InlineData(QuestType.MissHit, false, HitResult.StrikeOut, 1)]
    [InlineData(QuestType.Strike, false, HitResult.StrikeOut, 1)]
    [InlineData(QuestType.SubScore, false, HitResult.StrikeOut, 0)]
    [InlineData(QuestType.Win, false, HitResult.StrikeOut, 0)]
    public void A_pitch_counts_for_a_goal_if_the_user_has_done_it(QuestType type, bool isBatting, HitResult result, int value)
    {
        TestTables.Load();
        // The away club bats in the top half, so the user gets the away club to bat and the home
        // club to pitch. The run below goes to the same club.
        var match = new WatchedMatch(host, 1, 3103, 3203, 220001).Match;
        (match.awayTeam.teamInfo.myTeam, match.homeTeam.teamInfo.myTeam) = (isBatting, !isBatting);
        match.gameInfo.AddScore(1, isBatting ? InningType.Top : InningType.Bottom);
        // The result, the hit and the swing together describe one pitch. Whether it counts also
        // depends on the user's side: the same strikeout gives MissHit 1 when he pitches and 0
        // when he bats.
        match.gameInfo.SetHitResult(result);
        match.gameInfo.SetHitInfo(new HitInfo { active = result == HitResult.GroundBall });
        match.gameInfo.SetSwing(true);
        var goals = new CampaignMission(match);
        goals.Add(new QuestData { type = type }, 1);
        goals.Refresh();
        Assert.Equal(value, goals.lstMission[0].value);
    }

    [Fact]
    public void Goals_follow_the_scoreboard()
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 2, 3103, 3203, 220001);
        var match = played.Match;
        var goals = new CampaignMission(match);
        // If no club belongs to a user, the goals refer to the away club.
        Add(QuestType.GetScore, QuestOperationType.OrAbove, 1);
        // SubScore counts the runs of the other club, so it is the one goal that is already met at
        // 0 to 0.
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
        // The StrikeOut goal counts what the club's pitchers achieved, not how often its own
        // batters struck out.
        Assert.Equal(match.gameRecorder.awayTeam.playerRecorders.Sum(static player => player.GetRecord(PitcherRecord.Type.PStrikeOut)), goals.Find(QuestType.StrikeOut)!.value);
        Assert.Equal(goals.lstMission.Count, match.gameKeeper.awayTeamData.campaignMissions.Count);

        void Add(QuestType type, QuestOperationType operation, int target) => goals.Add(new QuestData { type = type, operationType = operation }, target);
    }
}
