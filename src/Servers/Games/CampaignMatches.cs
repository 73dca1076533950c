using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>
/// The matches of the campaign. Each stage begins in its own situation, and is won when its goals are reached in time. Nobody
/// else can play it for the player, so if he leaves, he loses.
/// </summary>
sealed class CampaignMatches : MatchMode
{
    /// <summary>Additional seconds for the play that was running when the time ran out, and for its report.</summary>
    const double LastPlay = 30;

    public override GameMode Mode => GameMode.Campaign;
    public override WhenLeft WhenLeft => WhenLeft.Fails;
    public override PROTOCOL_TYPE_AX EndOf(RunningMatch match) => PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END;

    // --- The beginning

    /// <summary>
    /// Returns the set-up of a stage with one of the player's rosters. If the player only controls one man, he can choose him.
    /// </summary>
    public static MatchSetup SetupOf(Call call, StageStart start) => SetupOf(start, Founding.ClubOf(call), starter => MatchTeams.OfAccount(call, start.Roster, starter));

    /// <param name="club">The player's club, since he never plays against it; 0 for none.</param>
    /// <param name="own">Returns the player's team with this starting pitcher.</param>
    public static MatchSetup SetupOf(StageStart start, int club, Func<int, SetupTeam> own)
    {
        var stage = Tables.StageSettings[start.Stage];
        var setup = new MatchSetup
        {
            UserSide = stage.isMyHome ? FieldType.Home : FieldType.Away,
            Rule = stage.ballCountRule,
            Inning = (byte)stage.startInning,
            Half = (InningType)stage.inningType,
            Outs = (byte)stage.outCount,
            Strikes = (byte)stage.strikeCount,
            Balls = (byte)stage.ballCount,
            Home = TeamOf(own, club, start, stage, stage.homeData),
            Away = TeamOf(own, club, start, stage, stage.awayData),
        };
        setup.Stadium = Tables.Teams[setup.Home.Team].stadiumID;
        // The team that bats second has batted in one inning less.
        setup.Away.Innings = Spread(stage.awayData.score, stage.startInning - (setup.Half == InningType.Top ? 1 : 0));
        setup.Home.Innings = Spread(stage.homeData.score, stage.startInning - 1);
        var (attack, defence) = setup.Half == InningType.Top ? (setup.Away, setup.Home) : (setup.Home, setup.Away);
        int pitcher = defence.Players.Find(player => player.IsPitcher && player.Place == defence.Starter)?.Card ?? 0;
        int[] runners = [stage.base1_LineupIndex, stage.base2_LineupIndex, stage.base3_LineupIndex];
        for (int i = 0; i < runners.Length; i++)
            if (runners[i] > 0 && attack.Players.Find(player => player.Slot == runners[i]) is { } runner) setup.Runners[i] = new BaseRunner(runner.Card, pitcher);
        return setup;
    }

    static SetupTeam TeamOf(Func<int, SetupTeam> own, int club, StageStart start, CampaignStageSettingData stage, TeamSettingData side)
    {
        bool isOwn = side.aiTeamID < 0;
        int slot = isOwn && stage.playRule == PlayRule.Pitcher && LineupRules.IsPitcherSlot(start.LineupIndex) ? start.LineupIndex : side.startPitcherIndex;
        int starter = slot - LineupRules.FirstPitcher;
        var team = isOwn ? own(starter) : MatchTeams.OfComputer(side.ComputerFor(club, static team => Tables.Teams[Tables.ComputerTeams[team].teamID].teamGroupTID), starter);
        team.Batter = (byte)(isOwn && stage.playRule == PlayRule.Batter && start.LineupIndex < LineupRules.Starters ? start.LineupIndex : side.startBatterIndex);
        return team;
    }

    /// <summary>Distributes the runs at the start over the innings in which a team has already batted.</summary>
    static List<InningRuns> Spread(int runs, int innings)
    {
        var board = new byte[Math.Max(innings, 0)];
        for (int i = 0; i < runs && board.Length > 0; i++) board[(i * 3 + 1) % board.Length]++;
        return [.. board.Select(static (scored, i) => new InningRuns((byte)(i + 1), scored))];
    }

    // --- The end

    public override void End(Call call, FinishedMatch match)
    {
        var stage = Tables.Stages[match.Match.Place];
        bool isAgain = Stages.Find(call, stage.stageID) != null;
        bool isMet = !match.IsLeft && IsMet(stage, match.Match.Goals);
        bool isInTime = stage.expireSec <= 0 || (match.Date - match.Match.Since) * 86400 <= stage.expireSec + (isMet ? LastPlay : 0);
        if (isMet && isInTime) Stages.Complete(call, stage.stageID);
        // Somebody who leaves before the first pitch hasn't played.
        if (match.Match.Progress != null) Missions.Count(call, MissionType.CampaignPlay);
        Missions.Count(call, isMet && isInTime ? MissionType.CampaignStageClear : MissionType.CampaignStageFail);
        if (match.IsLeft) return;
        var to = call.Push(PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END);
        to.Serialize((byte)ResultCode.Success);
        new StageMatchEnd(stage.stageID, isInTime, isMet, match.Match.Goals, isAgain ? StageMatchEnd.Repeated : StageMatchEnd.First).Write(to);
    }

    /// <summary>Checks each goal with the latest value that the client has reported.</summary>
    static bool IsMet(CampaignStageData stage, List<(int Type, int Value)> told)
    {
        var goals = Tables.StageGoals[stage.stageType].lstQuests;
        for (int i = 0; i < goals.Count; i++)
        {
            int at = told.FindIndex(goal => goal.Type == (int)goals[i].type), target = i == 0 ? stage.val1 : stage.val2;
            if (at < 0 || (goals[i].operationType == QuestOperationType.OrAbove ? told[at].Value < target : told[at].Value > target)) return false;
        }
        return true;
    }
}
