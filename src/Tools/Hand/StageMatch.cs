using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tools.Hand;

/// <summary>The match of a campaign's stage as the server sends it, for a player whose team is as good as the one that he meets.</summary>
static class StageMatch
{
    public static DataManager Make(CampaignStageData stage)
    {
        var setting = Tables.StageSettings[stage.stageID];
        int opponent = (setting.isMyHome ? setting.awayData : setting.homeData).aiTeamID;
        var setup = CampaignMatches.SetupOf(new StageStart(stage.stageID, 0, BestOf(opponent, setting.playRule)), club: 0, starter =>
        {
            var team = MatchTeams.OfComputer(opponent, starter);
            team.Owner = 1;
            return team;
        });
        setup.Mode = GameMode.Campaign;

        var match = new DataManager(GameMode.Campaign);
        match.SetCampaignInfo(new StageBase(stage));
        match.SetModuleType(GameSubMode.Single, setting.playRule switch { PlayRule.Batter => PlayType.Batter, PlayRule.Pitcher => PlayType.Pitcher, _ => PlayType.Play });
        return JoinedMatch.Read(setup, match);
    }

    /// <summary>In stages for a single player of the team, this is the best one, whom the stage's screen suggests.</summary>
    static byte BestOf(int team, PlayRule rule) => rule == PlayRule.Play ? (byte)0
        : (byte)MatchTeams.OfComputer(team).Players.Where(player => rule == PlayRule.Pitcher ? player.IsPitcher : player.Slot < LineupRules.Starters)
            .MaxBy(static player => Tables.Stats[player.Card].rating)!.Slot;
}
