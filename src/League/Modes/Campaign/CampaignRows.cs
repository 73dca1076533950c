/*
 * Defines the campaign's tables: chapters, stages, goals, starting situations and rewards. Each
 * Read takes its cells in column order and passes optional entries through Add methods, which drop
 * the invalid ones. A stage ties the tables together: chapterID names its chapter, stageType the
 * row with its goals, and stageID is the key of its setting and its rewards. CampaignStageDataList
 * collects the stages of one chapter and refuses duplicates.
 */
using Ballclub.Campaign;

namespace Ballclub;

/// <summary>
/// A chapter, with two separate sets of conditions: those that open it and those that a team needs
/// to enter it. Only the second set is checked here, by IsEnterSatisfy.
/// </summary>
[Rows(6)]
public sealed class CampaignChapterData : IRow
{
    [CountsUp(1)] public int chapterID;
    [TextId] public int nameID;
    [Asset("SpriteAtlas/CampaignIcon")] public string icon = "", stageIcon = "";
    public readonly List<OpenTerms> lstOpenTerms = [];
    /// <summary>The number of cleared stages that completes the chapter.</summary>
    public int completeCount;
    public readonly List<Campaign.EnterTerms> lstEnterTerms = [];
    [RefersTo<ItemData>] public int rewardItemID;
    [Valid("1..")] public int rewardItemCount;
    [RefersTo<ContentsColorData>] public int bodyColorID, topColorID;
    [TextId] public int lobbyStringID;

    public void AddTerms(OpenTerms? terms)
    {
        // OpenTerms counts None as valid, so a termsID of 0 still adds an entry. Only numbers out
        // of range are dropped: 3 or -1 becomes Max, which isn't valid.
        if (terms is { isValid: true }) lstOpenTerms.Add(terms);
    }

    public void AddTerms(Campaign.EnterTerms? terms)
    {
        // Stricter than for OpenTerms: None is dropped too, so only conditions on level or rating
        // get into the list.
        if (terms is { isValid: true }) lstEnterTerms.Add(terms);
    }

    /// <summary>
    /// All conditions must hold, and an empty list passes. If level 10 and rating 500 are needed, a
    /// team with level 12 and rating 480 fails.
    /// </summary>
    public bool IsEnterSatisfy(Campaign.ITerms terms) => lstEnterTerms.TrueForAll(term => term.IsSatisfy(terms));

    public void Read(ref Cells cells)
    {
        chapterID = cells.Int();
        nameID = cells.Int();
        icon = cells.Text();
        stageIcon = cells.Text();
        // An initializer runs in written order, so the kind of condition is read before its value.
        AddTerms(new OpenTerms { termsID = cells.Int(), termsValue = cells.Int() });
        completeCount = cells.Int();
        for (int i = 0; i < 2; i++) AddTerms(new Campaign.EnterTerms { termsID = cells.Int(), termsValue = cells.Int() });
        rewardItemID = cells.Int();
        rewardItemCount = cells.Int();
        bodyColorID = cells.Int();
        topColorID = cells.Int();
        lobbyStringID = cells.Int();
    }
}

/// <summary>A stage: the numbers of its goal, and how it is played.</summary>
[Rows(48)]
public sealed class CampaignStageData : IRow
{
    [Unique] public int stageID;
    [RefersTo<CampaignChapterData>] public int chapterID;
    [CountsUp(1, Per = [nameof(chapterID)])] public int StepNo;
    [TextId] public int nameID;
    [RefersTo<CampaignStageTypeDefineData>] public int stageType;
    /// <summary>Seconds for the goal; 0 without a limit.</summary>
    [Valid("0..")] public int expireSec;
    public int val1, val2;
    [Asset("SpriteAtlas/CampaignIcon")] public string icon = "";
    [Valid("1..4")] public ModeType modeType;
    [Valid("1..4")] public int aiDifficulty;

    public void Read(ref Cells cells)
    {
        stageID = cells.Int();
        chapterID = cells.Int();
        StepNo = cells.Int();
        nameID = cells.Int();
        stageType = cells.Int();
        expireSec = cells.Int();
        val1 = cells.Int();
        val2 = cells.Int();
        icon = cells.Text();
        // The cast accepts any number. The range is stated only by the attribute of the field,
        // which leaves out None and Max.
        modeType = (ModeType)cells.Int();
        aiDifficulty = cells.Int();
    }
}

/// <summary>A chapter's stages in their order.</summary>
public sealed class CampaignStageDataList(int chapterID)
{
    /// <summary>
    /// Add doesn't compare a stage's chapter with this number, so the caller must choose the right
    /// stages and add them in their order.
    /// </summary>
    public readonly int chapterID = chapterID;
    public readonly List<CampaignStageData> lstStages = [];

    public int Count => lstStages.Count;

    public CampaignStageData? GetData(int stageID) => lstStages.Find(stage => stage.stageID == stageID);

    /// <summary>Adds a stage. Returns false if it is there already; then the first row stays.</summary>
    public bool Add(CampaignStageData stage)
    {
        if (GetData(stage.stageID) != null) return false;
        lstStages.Add(stage);
        return true;
    }
}

/// <summary>What must be done in a kind of stage: one goal or two.</summary>
public sealed class CampaignStageTypeDefineData : IKeyedRow
{
    [Unique] public int situationID;
    public readonly List<QuestData> lstQuests = [];

    public int Key => situationID;

    public void AddQuest(QuestData? quest)
    {
        if (quest is { isValid: true }) lstQuests.Add(quest);
    }

    public void Read(ref Cells cells)
    {
        situationID = cells.Int();
        // A type of -1 stands for no goal and is dropped by AddQuest. The operation has no part in
        // that check.
        for (int i = 0; i < 2; i++) AddQuest(new QuestData { type = (QuestType)cells.Int(), operationType = (QuestOperationType)cells.Int() });
        // The texts belong to the valid goals, in their order.
        int first = cells.Int(), second = cells.Int();
        // The index counts the goals kept, not the columns. If the first type were -1 and the
        // second valid, the second goal would be at 0 and get the first text.
        for (int i = 0; i < lstQuests.Count; i++) lstQuests[i].conditionStringID = i == 0 ? first : second;
    }
}

/// <summary>The situation in which a stage begins.</summary>
[Rows(48)]
public sealed class CampaignStageSettingData : IKeyedRow
{
    [Unique, RefersTo<CampaignStageData>] public int stageID;
    public readonly TeamSettingData homeData = new(FieldType.Home), awayData = new(FieldType.Away);
    [Valid("0..2")] public PlayRule playRule;
    [Valid("0..3")] public BallCountRule ballCountRule;
    [Valid("0..3")] public int ballCount;
    [Valid("0..2")] public int strikeCount;
    [Valid("0..2")] public int outCount;
    /// <summary>The places of the runners in the batting order; 0 for an empty base.</summary>
    [Valid("0..8")] public int base1_LineupIndex, base2_LineupIndex, base3_LineupIndex;
    [Valid("0 1")] public int myHome;
    [Valid("1..12")] public int startInning;
    /// <summary>0 top, 1 bottom.</summary>
    [Valid("0 1")] public int inningType;

    public int Key => stageID;
    public bool isMyHome => myHome > 0;

    /// <summary>
    /// Keeps three things in step: the number and the flags of both teams. With 1 the player
    /// controls the home team and the computer the away team; with 0 it is the reverse. Setting
    /// myHome directly would leave the flags as they were.
    /// </summary>
    public void SetMyTeam(int myHome)
    {
        this.myHome = myHome;
        homeData.SetMyTeam(myHome != 0);
        awayData.SetMyTeam(myHome == 0);
    }

    /// <summary>
    /// The columns of the two teams are spread over the row, with home before away each time:
    /// teams, scores, then the starting batter and pitcher of each side.
    /// </summary>
    public void Read(ref Cells cells)
    {
        stageID = cells.Int();
        homeData.aiTeamID = cells.Int();
        awayData.aiTeamID = cells.Int();
        playRule = (PlayRule)cells.Int();
        ballCountRule = (BallCountRule)cells.Int();
        ballCount = cells.Int();
        strikeCount = cells.Int();
        outCount = cells.Int();
        base1_LineupIndex = cells.Int();
        base2_LineupIndex = cells.Int();
        base3_LineupIndex = cells.Int();
        homeData.score = cells.Int();
        awayData.score = cells.Int();
        SetMyTeam(cells.Int());
        startInning = cells.Int();
        inningType = cells.Int();
        (homeData.startBatterIndex, homeData.startPitcherIndex) = (cells.Int(), cells.Int());
        (awayData.startBatterIndex, awayData.startPitcherIndex) = (cells.Int(), cells.Int());
    }
}

[Rows(48)]
public sealed class CampaignStageRewardData : IKeyedRow
{
    /// <summary>
    /// The table contains these numbers, from 1 for Gold to 5 for Item. A new kind belongs between
    /// Item and Max, and the range of rewardType must grow with it.
    /// </summary>
    public enum RewardType { Gold = 1, Cash, UserExp, Player, Item, Max }

    [Unique, RefersTo<CampaignStageData>] public int stageID;
    [Valid("0 1")] public MoneyType costType;
    [Valid("1..")] public int costValue;
    [Valid("1..")] public int teamExp;
    public readonly List<ItemUnit> lstRewardItems = [];
    [Valid("1..5")] public RewardType rewardType;
    public int addRewardID, addRewardCount;

    public int Key => stageID;

    /// <summary>The extra reward: an item, or a card if the type is Player.</summary>
    public ItemUnit addRewardItem => new(addRewardID, addRewardCount);

    public void Add(ItemUnit? item)
    {
        if (item is { isValid: true }) lstRewardItems.Add(item);
    }

    public void SetAddReward(int id, int count) => (addRewardID, addRewardCount) = (id, count);

    public void Read(ref Cells cells)
    {
        stageID = cells.Int();
        costType = (MoneyType)cells.Int();
        costValue = cells.Int();
        teamExp = cells.Int();
        // Invalid pairs leave no gap. If only the first and third are valid, the third is at index
        // 1, so a place in the list doesn't tell the column.
        for (int i = 0; i < 4; i++) Add(new ItemUnit(cells.Int(), cells.Int()));
        rewardType = (RewardType)cells.Int();
        SetAddReward(cells.Int(), cells.Int());
    }
}
