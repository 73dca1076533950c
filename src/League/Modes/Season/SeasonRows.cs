using Ballclub.Season;

namespace Ballclub;

/// <summary>An item that a season gives, and how many.</summary>
public sealed class RewardData
{
    [RefersTo<ItemData>] public int itemID;
    [Valid("1..")] public int count;
}

/// <summary>What an account needs to play a season at a difficulty.</summary>
public sealed class EnterTerms
{
    public enum OpenType { None, PrevClear }

    /// <summary>None: open from the start. PrevClear: opened by clearing another difficulty.</summary>
    [Valid("0 1")] public OpenType openType;
    [RefersTo<SeasonDefineDifficultData>(Or = "0")] public int openValue;
    [Valid("0..")] public int teamLevelTerms;
    [Valid("0..500000")] public int teamRatingTerms;

    /// <summary>Checks level and rating only. Whether the difficulty is open has to be checked separately.</summary>
    public bool IsEnterSatisfy(ITerms? terms) => terms != null && terms.teamLv >= teamLevelTerms && terms.teamRating >= teamRatingTerms;
}

/// <summary>A difficulty of the season: who can play it, its rewards and its schedule.</summary>
[Rows(5)]
public sealed class SeasonDefineDifficultData : IRow
{
    [CountsUp(1)] public int difficult;
    [TextId] public int name;
    [Asset("Texture/ItemIcon")] public string icon = "";
    [Asset("Texture/Season")] public string BG = "";
    public int totalRound;
    public readonly EnterTerms enterTerms = new();
    public readonly RewardData seriesReward = new(), clearReward = new(), firstReward = new();
    /// <summary>The file of its schedule.</summary>
    public string scheduleTBL = "";
    /// <summary>The duration of a simulated game, in thousandths of the usual one.</summary>
    [Valid("1..")] public int simulTurn;
    [Valid("1..4")] public int aiDifficulty;

    public void Read(ref Cells cells)
    {
        difficult = cells.Int();
        name = cells.Int();
        icon = cells.Text();
        BG = cells.Text();
        totalRound = cells.Int();
        enterTerms.openType = (EnterTerms.OpenType)cells.Int();
        enterTerms.openValue = cells.Int();
        enterTerms.teamLevelTerms = cells.Int();
        enterTerms.teamRatingTerms = cells.Int();
        foreach (var reward in (ReadOnlySpan<RewardData>)[seriesReward, clearReward, firstReward]) (reward.itemID, reward.count) = (cells.Int(), cells.Int());
        scheduleTBL = cells.Text();
        simulTurn = cells.Int();
        aiDifficulty = cells.Int();
    }
}

/// <summary>A game of the regular season.</summary>
public sealed class SeasonScheduleData : IRow
{
    [CountsUp(1)] public int matchNo;
    [Rises(OrStays = true)] public int roundNo;
    [RefersTo<SeasonTeamCreateData>] public int awayTeamID;
    [RefersTo<SeasonTeamCreateData>] public int homeTeamID;
    /// <summary>The starting pitcher's place in the rotation.</summary>
    [Valid("0..4")] public int awayPitcherID, homePitcherID;
    [RefersTo<StadiumData>] public int stadiumID;

    public void Read(ref Cells cells)
    {
        matchNo = cells.Int();
        roundNo = cells.Int();
        awayTeamID = cells.Int();
        homeTeamID = cells.Int();
        awayPitcherID = cells.Int();
        homePitcherID = cells.Int();
        stadiumID = cells.Int();
    }
}

/// <summary>A club that can be chosen for a season. All of these clubs also play in every season.</summary>
[Rows(5)]
public sealed class SeasonTeamCreateData : IRow
{
    [Unique, RefersTo<TeamListData>] public int teamID;
    [RefersTo<AiTeamData>] public int aiTeamID;
    /// <summary>Always rubies, as the price is compared with the account's rubies.</summary>
    [Valid("1")] public MoneyType moneyType = MoneyType.Max;
    [Valid("0..")] public int moneyValue;
    public string imgString = "";

    public void Read(ref Cells cells)
    {
        teamID = cells.Int();
        aiTeamID = cells.Int();
        moneyType = (MoneyType)cells.Int();
        moneyValue = cells.Int();
        imgString = cells.Text();
    }
}

/// <summary>One of the goals that clear a difficulty.</summary>
public sealed partial class SeasonDifficultClearData : IRow
{
    public enum ClearType
    {
        None, SeriesWin, TeamHitCount, TeamHomerunCount, TeamRunScored, TeamRuns, TeamAVG, Avg_BatterCount,
        HomeRun_BatterCount, Safe_PitcherCount, ERA_Pitcher, SeasonTeamWinCount, SeasonTeamLoseCount, Season1stCount,
        SeasonTeamERACount
    }

    [RefersTo<SeasonDefineDifficultData>, EachOf<SeasonDefineDifficultData>] public int difficult;
    [CountsUp(1, Per = [nameof(difficult)])] public int step;
    [Valid("1..14"), Unique(nameof(difficult))] public ClearType type;
    /// <summary>The value that a single player must reach to be counted.</summary>
    public float value1;
    [Valid("1..")] public float value2;
    [TextId] public int clearString;

    public void Read(ref Cells cells)
    {
        difficult = cells.Int();
        step = cells.Int();
        type = (ClearType)cells.Int();
        value1 = cells.Int();
        value2 = cells.Int();
        clearString = cells.Int();
        // The file has whole numbers: an average of .285 as 285, an ERA of 3.50 as 350.
        switch (type)
        {
            case ClearType.TeamAVG: value2 /= 1000; break;
            case ClearType.Avg_BatterCount: value1 /= 1000; break;
            case ClearType.ERA_Pitcher: value1 /= 100; break;
            case ClearType.SeasonTeamERACount: value2 /= 100; break;
        }
    }
}

/// <summary>The computer's team for a club at a difficulty.</summary>
[Rows(25)]
public sealed class SeasonDifficultTeamData : IRow
{
    [RefersTo<SeasonDefineDifficultData>] public int difficult;
    [RefersTo<SeasonTeamCreateData>, Unique(nameof(difficult))] public int teamListID;
    [RefersTo<AiTeamData>] public int aiTeamID;

    public void Read(ref Cells cells)
    {
        difficult = cells.Int();
        teamListID = cells.Int();
        aiTeamID = cells.Int();
    }
}

/// <summary>The awards for the best players of a season.</summary>
[Rows(50)]
public sealed class SeasonTrophyReward : IRow
{
    /// <summary>Players' files contain these numbers, so they must not change.</summary>
    public enum TrophyType
    {
        None = 0, ERA = 1, WIN = 2, HOLD = 3, SAVE = 4, STRIKEOUT = 5, AVG = 6, HIT = 7, HOMERUN = 8, STEALBASE = 9,
        SLUGGER = 10, Max,
    }

    [RefersTo<SeasonDefineDifficultData>] public int difficult;
    /// <summary>1 pitching, 2 batting.</summary>
    [Valid("1 2")] public byte PH;
    [CountsUp(1, To = 10, Per = [nameof(difficult)])] public TrophyType type;
    [RefersTo<ItemData>] public int rewardItem;
    [Valid("1..")] public int itemCount;

    public bool isPitcher => PH < 2;

    public void Read(ref Cells cells)
    {
        difficult = cells.Int();
        PH = cells.Byte();
        type = (TrophyType)cells.Int();
        rewardItem = cells.Int();
        itemCount = cells.Int();
    }
}
