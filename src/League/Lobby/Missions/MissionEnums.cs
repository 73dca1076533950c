namespace Ballclub
{
    /// <summary>What the server counts for a mission or an achievement. The client itself only knows MissionPoint.</summary>
    public enum MissionType
    {
        None = -1, Login = 1, SeasonPlayComplete, SeasonPlayStart, SeasonPlayWin, SeasonPlayLose, SeasonPlayDraw,
        SeasonPennantRaceVictory, SeasonKelvaraSeriesVictory, SeasonComplete, SeasonAwarded, SeasonTotalClear,
        SeasonClear_VeryEasy, SeasonClear_Easy, SeasonClear_Normal, SeasonClear_Hard, SeasonClear_VeryHard,
        SeasonClear_Nightmare, SeasonClear_Hell, SeasonClear_Myth, SeasonClear_Legend, SeasonClear_Transcendence,
        MatchPlayComplete, MatchPlayStart, MatchPlayWin, MatchPlayLose, MatchPlayDraw, TeamLevelUp, TeamUpgradeDevelop,
        TeamBuffDevelop, CardExchangeJoker, ItemExchangeJoker_TEN, ItemExchangeJoker, CampaignPlay, CampaignChapterClear,
        GoldUse, CashUse, ShopBuy, CardPackOpen, StuffMake, StuffResolve, ItemUseCardEXP, ItemUseAccel, CardEnchant,
        CardLevelUp, CardTendencyAdd, NormalCardMaxLevel, StarCardMaxLevel, MVPCardMaxLevel, LegendCardMaxLevel,
        MissionPoint, SeasonHit, Season2B, Season3B, SeasonRBI, SeasonBB, SeasonStealAttempt, SeasonStealSuccess,
        SeasonHomerun, SeasonRun, SeasonHold, SeasonSave, SeasonK, SeasonShutout, SeasonCompletedGame, SeasonPerfectGame,
        SeasonNoHitNoRun, CampaignStageClear, CampaignStageFail, GoldGet, CashGet, NormalPlayerGet, StarPlayerGet,
        MVPPlayerGet, LegendPlayerGet, TeamRatingUp, UniformBuy, CardCombineAttempt, DailyMissionClear,
        WeeklyMissionClear, AdvertisementWatch, NormalStuffMake, RareStuffMake, EpicStuffMake, LegendStuffMake,
        NormalStuffResolve, RareStuffResolve, EpicStuffResolve, LegendStuffResolve, NormalJokerUse10, NormalCardToJoker,
        StarJokerUse10, StarCardToJoker, MVPJokerUse10, MVPCardToJoker, LegendJokerUse10, LegendCardToJoker, VersusHit,
        VersusHomerun, VersusRun,
    }
}

namespace Ballclub.Mission
{
    public enum MissionTab { None = -1, Daily = 1, Weekly, Max }
}

namespace Ballclub.Achievement
{
    public enum Category { None = -1, SeasonMode = 1, VersusMode, TeamManage, Etc }
}
