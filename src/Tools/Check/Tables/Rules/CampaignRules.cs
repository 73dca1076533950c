/*
 * Finds campaign tables that contradict each other or themselves, from the order of the chapters
 * down to the goals of a stage. The rules for chapters, settings and goal types walk the lines of
 * a table and yield faults at a column given by its position, so a moved column has to be changed
 * here too. StageGoals is called row by row instead and names its fields; its Begin prepares the
 * tables that its Check joins to each stage.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Base;

namespace Ballclub.Tools;

/// <summary>The campaign can be played to its end: chapters open one after the other, and their stages have the right numbers.</summary>
sealed class ChapterRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        // A lookup gives an empty group for a chapter without stages, which then counts 0 instead
        // of throwing.
        var stages = tables.Rows<CampaignStageData>().ToLookup(static stage => stage.chapterID);
        foreach (var (chapter, line) in tables.Lines<CampaignChapterData>())
        {
            if (chapter.completeCount != stages[chapter.chapterID].Count()) yield return line.Fault(6, $"the chapter has {stages[chapter.chapterID].Count()} stages");
            // Chapter 3 may wait for 1 or 2, but not for itself or 4. So chapters can't wait for
            // each other in a circle.
            foreach (var terms in chapter.lstOpenTerms)
                if (terms.termsType == OpenTermsType.Chapter && terms.termsValue >= chapter.chapterID) yield return line.Fault(5, "a chapter is opened by one before it");
            if (chapter.chapterID == 1 && (chapter.lstEnterTerms.Count > 0 || chapter.lstOpenTerms.Exists(static terms => terms.termsType != OpenTermsType.None)))
                yield return line.Fault(4, "the first chapter is open to everyone");
        }
        // Stage 12 of chapter 3 has to be 3012.
        foreach (var (stage, line) in tables.Lines<CampaignStageData>())
            if (stage.stageID != stage.chapterID * 1000 + stage.StepNo) yield return line.Fault(0, $"stage {stage.StepNo} of chapter {stage.chapterID} has the number {stage.chapterID * 1000 + stage.StepNo}");
    }
}

/// <summary>A stage can be played: one side is the player's own, and the runners are other men than the batter.</summary>
sealed class StageRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        var stages = tables.Rows<CampaignStageData>().ToDictionary(static stage => stage.stageID);
        var clubs = tables.Rows<TeamListData>().ToDictionary(static team => team.teamTID, static team => team.teamGroupTID);
        // Leads from a computer's team over its teamID to its club; a teamID that isn't in the
        // list of teams gives club 0.
        var computers = tables.Rows<AiTeamData>().ToDictionary(static team => team.tID, team => clubs.GetValueOrDefault(team.teamID));
        foreach (var (setting, line) in tables.Lines<CampaignStageSettingData>())
        {
            var other = setting.isMyHome ? setting.awayData : setting.homeData;
            // Asks which team would face a player of the computer's own club. If that team is
            // unknown, the default is the same club, so it is reported as well.
            if (computers.TryGetValue(other.aiTeamID, out int club) && other.ComputerFor(club, team => computers[team]) is var guest && computers.GetValueOrDefault(guest, club) == club)
                yield return line.Fault(setting.isMyHome ? 2 : 1, $"players of club {club} need a team {guest} of another club");
            if (setting.homeData.aiTeamID < 0 != setting.isMyHome || setting.awayData.aiTeamID < 0 == setting.isMyHome) yield return line.Fault(1, "the player's own side has -1, the other one a team");
            bool homeBats = setting.inningType == 1;
            int batter = (homeBats ? setting.homeData : setting.awayData).startBatterIndex;
            // Bases without a runner are dropped first, or two empty ones would look like the same
            // man twice.
            int[] runners = [.. new[] { setting.base1_LineupIndex, setting.base2_LineupIndex, setting.base3_LineupIndex }.Where(static runner => runner > 0)];
            if (runners.Distinct().Count() != runners.Length || runners.Contains(batter)) yield return line.Fault(8, "nobody can be in two places at once");
            // The player bats if his side is the one at bat. When he is the guest and the home
            // side bats, Pitcher passes and Batter is a fault; Play covers both and isn't checked.
            if (setting.playRule != PlayRule.Play && (setting.playRule == PlayRule.Batter) != (homeBats == setting.isMyHome)) yield return line.Fault(3, "the other side is at bat");
            // Compares the enumerations by value, so the order of their members matters: a mode is
            // one above its play rule.
            if (stages.TryGetValue(setting.stageID, out var stage) && stage.modeType != ModeType.Tutorial && (int)stage.modeType != (int)setting.playRule + 1)
                yield return line.Fault(3, $"the stage is shown as {stage.modeType}");
        }
    }
}

/// <summary>The goals of a stage are possible in its kind of play, and neither reached nor missed when it begins.</summary>
sealed class StageGoals : RowRule<CampaignStageData>
{
    /// <summary>
    /// A goal in neither list, such as Win or GetScore, passes only where the player isn't limited
    /// to batting or pitching.
    /// </summary>
    static readonly QuestType[] atBat = [QuestType.Batting, QuestType.Hit, QuestType.Hit_1Base, QuestType.Hit_2Base, QuestType.Hit_3Base, QuestType.Bunt, QuestType.Homerun];
    static readonly QuestType[] onTheMound = [QuestType.PerfectPitching, QuestType.Strike, QuestType.MissHit, QuestType.StrikeOut];

    Dictionary<int, CampaignStageSettingData> settings = null!;
    Dictionary<int, CampaignStageTypeDefineData> types = null!;

    protected override void Begin()
    {
        settings = Tables.ByNumber<CampaignStageSettingData>(static setting => setting.stageID);
        types = Tables.ByNumber<CampaignStageTypeDefineData>(static type => type.situationID);
    }

    protected override void Check(CampaignStageData stage)
    {
        // Without its type or setting a stage can't be judged, and is passed over.
        if (!types.TryGetValue(stage.stageType, out var type) || !settings.TryGetValue(stage.stageID, out var setting)) return;
        foreach (var (index, quest) in type.lstQuests.Index())
        {
            var possible = setting.playRule switch { PlayRule.Batter => atBat, PlayRule.Pitcher => onTheMound, _ => null };
            Holds(nameof(stage.stageType), possible == null || possible.Contains(quest.type), $"{quest.type} can't be reached by {(setting.playRule == PlayRule.Batter ? "a batter" : "a pitcher")} alone");
            var (field, wanted) = index == 0 ? (nameof(stage.val1), stage.val1) : (nameof(stage.val2), stage.val2);
            // Turns home and away into the player's score and the opponent's, on which the limits
            // below depend.
            var (mine, theirs) = setting.isMyHome ? (setting.homeData.score, setting.awayData.score) : (setting.awayData.score, setting.homeData.score);
            // Runs that were scored before the stage begins count too.
            int least = quest.type switch { QuestType.GetScore => mine + 1, QuestType.SubScore => theirs, _ => 1 };
            // With 2 runs against 4, GetScore may ask for 3 to 5: at least one more than the
            // player has, at most one more than the opponent. A player who already leads leaves no
            // valid number. SubScore can't be below the runs that the opponent has, and Win takes
            // only 1.
            Holds(field, wanted >= least && (quest.type != QuestType.Win || wanted == 1), $"{wanted} is no goal for {quest.type} here, {least} is{(quest.type == QuestType.Win ? "" : " the lowest")}");
            // The match may end as soon as the player is one run ahead.
            Holds(field, quest.type != QuestType.GetScore || wanted <= theirs + 1, $"a player who wins with {theirs + 1} runs would fail");
        }
        Holds(nameof(stage.val2), type.lstQuests.Count > 1 || stage.val2 == -1, "a stage with a single goal has -1 for the second");
    }
}

/// <summary>A goal that is met from the start can't be the only one: the stage would be over after one play.</summary>
sealed class GoalRule : ITableRule
{
    public IEnumerable<Fault> Check(TableBook tables)
    {
        foreach (var (type, line) in tables.Lines<CampaignStageTypeDefineData>())
        {
            // A type without any goals is reported here too.
            if (!type.lstQuests.Exists(static quest => quest.operationType == QuestOperationType.OrAbove)) yield return line.Fault(2, "no goal here has to be reached");
            // The text is given two numbers, so it may have up to two places for them. A missing
            // text has no count, which fails the pattern like a count of 3. Without loaded texts
            // nothing is checked.
            foreach (var quest in type.lstQuests)
                if (!tables.Texts.IsEmpty && tables.Texts.Arguments(quest.conditionStringID) is not <= 2) yield return line.Fault(5, $"there is no text {quest.conditionStringID} for so many of so many");
        }
    }
}
