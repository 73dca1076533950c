using Ballclub.Campaign;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>
/// The matches of the campaign's stages: each begins at a moment of its own, and is won when its goals are met in time.
/// Nobody but the player can play one, so whoever leaves has lost it.
/// </summary>
sealed class CampaignMatches : MatchMode
{
    /// <summary>Seconds for the play that was under way when the time ran out, and for its report.</summary>
    const double LastPlay = 30;

    public override GameMode Mode => GameMode.Campaign;
    public override WhenLeft WhenLeft => WhenLeft.Fails;
    public override PROTOCOL_TYPE_AX EndOf(RunningMatch match) => PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END;

    // --- The beginning

    /// <summary>The stage's match with a roster of the player, and with the man of his choice where one does it all.</summary>
    public static MatchSetup SetupOf(Call call, StageStart start) => SetupOf(start, Founding.ClubOf(call), starter => MatchTeams.OfAccount(call, start.Roster, starter));

    /// <param name="club">The player's, which he never meets; 0 for none.</param>
    /// <param name="own">The player's side, with this place in the rotation to start.</param>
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
        // Whoever bats second has had one turn less.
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

    /// <summary>Runs so far, over the innings that a side has batted in.</summary>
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
        // Whoever goes away before the first pitch has played nothing.
        if (match.Match.Progress != null) Missions.Count(call, MissionType.CampaignPlay);
        Missions.Count(call, isMet && isInTime ? MissionType.CampaignStageClear : MissionType.CampaignStageFail);
        if (match.IsLeft) return;
        var to = call.Push(PROTOCOL_TYPE_AX.E_CAMPAIGN_MATCH_END);
        to.Serialize((byte)ResultCode.Success);
        new StageMatchEnd(stage.stageID, isInTime, isMet, match.Match.Goals, isAgain ? StageMatchEnd.Repeated : StageMatchEnd.First).Write(to);
    }

    /// <summary>Every goal by the value that the client told last.</summary>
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
