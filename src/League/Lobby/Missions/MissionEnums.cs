/*
 * Numbers the things that missions and achievements refer to: what is counted, the tab of a
 * mission and the category of an achievement. The data tables store these as plain integers and
 * name the enum in an attribute, so a changed number would give existing rows another meaning.
 */
namespace Ballclub
{
    /// <summary>
    /// What the server counts for missions and achievements. The client itself only uses MissionPoint. Players' files contain
    /// these numbers, so they must not change.
    /// </summary>
    public enum MissionType
    {
        /// <summary>
        /// A name here isn't enough to make a type usable in a goal: its number must also lie in
        /// MissionData.Counted, which both missions and achievements check. A new type therefore
        /// needs an unused number and, once a server counts it, a place in that list.
        /// </summary>
        None = -1, Login = 1, SeasonPlayComplete = 2, SeasonPlayStart = 3, SeasonPlayWin = 4, SeasonPlayLose = 5,
        SeasonPlayDraw = 6, SeasonPennantRaceVictory = 7, SeasonKelvaraSeriesVictory = 8, SeasonComplete = 9,
        SeasonAwarded = 10, SeasonTotalClear = 11, SeasonClear_VeryEasy = 12, SeasonClear_Easy = 13,
        SeasonClear_Normal = 14, SeasonClear_Hard = 15, SeasonClear_VeryHard = 16, SeasonClear_Nightmare = 17,
        SeasonClear_Hell = 18, SeasonClear_Myth = 19, SeasonClear_Legend = 20, SeasonClear_Transcendence = 21,
        MatchPlayComplete = 22, MatchPlayStart = 23, MatchPlayWin = 24, MatchPlayLose = 25, MatchPlayDraw = 26,
        /// <summary>
        /// 30 and 31 are outside MissionData.Counted, whose first range ends at 29 and whose second
        /// begins at 32.
        /// </summary>
        TeamLevelUp = 27, TeamUpgradeDevelop = 28, TeamBuffDevelop = 29, CardExchangeJoker = 30,
        ItemExchangeJoker_TEN = 31, ItemExchangeJoker = 32, CampaignPlay = 33, CampaignChapterClear = 34, GoldUse = 35,
        CashUse = 36, ShopBuy = 37, CardPackOpen = 38, StuffMake = 39, StuffResolve = 40, ItemUseCardEXP = 41,
        ItemUseAccel = 42, CardEnchant = 43, CardLevelUp = 44, CardTendencyAdd = 45, NormalCardMaxLevel = 46,
        StarCardMaxLevel = 47, MVPCardMaxLevel = 48, LegendCardMaxLevel = 49, MissionPoint = 50, SeasonHit = 51,
        Season2B = 52, Season3B = 53, SeasonRBI = 54, SeasonBB = 55, SeasonStealAttempt = 56, SeasonStealSuccess = 57,
        SeasonHomerun = 58, SeasonRun = 59, SeasonHold = 60, SeasonSave = 61, SeasonK = 62, SeasonShutout = 63,
        SeasonCompletedGame = 64, SeasonPerfectGame = 65, SeasonNoHitNoRun = 66, CampaignStageClear = 67,
        CampaignStageFail = 68, GoldGet = 69, CashGet = 70, NormalPlayerGet = 71, StarPlayerGet = 72, MVPPlayerGet = 73,
        LegendPlayerGet = 74, TeamRatingUp = 75, UniformBuy = 76, CardCombineAttempt = 77, DailyMissionClear = 78,
        WeeklyMissionClear = 79, AdvertisementWatch = 80, NormalStuffMake = 81, RareStuffMake = 82, EpicStuffMake = 83,
        LegendStuffMake = 84, NormalStuffResolve = 85, RareStuffResolve = 86, EpicStuffResolve = 87,
        /// <summary>
        /// 89 to 96 aren't in MissionData.Counted either; it resumes at 97 with VersusHit.
        /// </summary>
        LegendStuffResolve = 88, NormalJokerUse10 = 89, NormalCardToJoker = 90, StarJokerUse10 = 91,
        StarCardToJoker = 92, MVPJokerUse10 = 93, MVPCardToJoker = 94, LegendJokerUse10 = 95, LegendCardToJoker = 96,
        VersusHit = 97, VersusHomerun = 98, VersusRun = 99,
    }
}

namespace Ballclub.Mission
{
    /// <summary>
    /// Weekly is 2 and Max is 3. Mission rows accept only 1 and 2, so Max is no tab of its own.
    /// </summary>
    public enum MissionTab { None = -1, Daily = 1, Weekly, Max }
}

namespace Ballclub.Achievement
{
    /// <summary>
    /// The values run on from 1, so Etc is 4. Inserting a name before it would shift the later ones
    /// away from their rows in AchievementDefineCategoryData.
    /// </summary>
    public enum Category { None = -1, SeasonMode = 1, VersusMode, TeamManage, Etc }
}
