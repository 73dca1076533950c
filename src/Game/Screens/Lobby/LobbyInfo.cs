using Ballclub.Season;

namespace Ballclub.Net;

/// <summary>
/// The player's progress in each game mode, as the lobby shows it. The server sends it each time the player enters the
/// lobby.
/// </summary>
public sealed class LobbyInfo
{
    public Campaign campaign { get; private set; } = new();
    public SeasonInfo season { get; private set; } = new();
    public PvP? pvp { get; set; }

    public void Init() => (campaign, season) = (new Campaign(), new SeasonInfo());

    public sealed class Campaign
    {
        public readonly record struct Chapter(int chapterID, int clearStageCount);

        public readonly List<Chapter> lstChapter = [];

        public bool isClearChapter(CampaignChapterData row) =>
            lstChapter.Exists(chapter => chapter.chapterID == row.chapterID && chapter.clearStageCount >= row.completeCount);

        /// <summary>The chapter to play next; null when all are done.</summary>
        public CampaignChapterData? getCampaignChapter() => CampaignChapterTBL.GetDataList().Find(row => !isClearChapter(row));
    }

    /// <summary>The player's record in ranked matches. A rank of 0 means that he has none.</summary>
    public sealed record PvP(int rankNo, int win, int lose, int draw);

    public sealed class SeasonInfo
    {
        public interface IResult
        {
            int getWin { get; }
            int getLose { get; }
            int getDraw { get; }
        }

        public sealed record Team(int teamID, int rankNo, int win, int lose, int draw) : IResult
        {
            public int getWin => win;
            public int getLose => lose;
            public int getDraw => draw;
        }

        /// <summary>A pairing of the post-season and the games it has played.</summary>
        public sealed record PostseasonSeed(int seedNo, int roundNo);

        /// <summary>One team of a pairing. <c>primaryNo</c> is 1 for the first and 2 for the second.</summary>
        public sealed record PostseasonTeam(int seedNo, int primaryNo, int teamID, int win, int lose, int draw) : IResult
        {
            public int getWin => win;
            public int getLose => lose;
            public int getDraw => draw;
        }

        /// <summary>The difficulty. Each one has its own schedule.</summary>
        public int seasonLevel;
        public int seriesType;
        public int seasonTeamID;
        /// <summary>The number of rounds played.</summary>
        public int roundNo;
        public readonly List<Team> lstTeam = [];
        public readonly List<PostseasonSeed> lstPostSeasonSeed = [];
        public readonly List<PostseasonTeam> lstPostSeasonTeam = [];

        SeriesType series => (SeriesType)seriesType;
        bool isPostseason => series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL;

        public Team? getMyTeam() => getTeamID(seasonTeamID);
        public Team? getTeamID(int teamID) => lstTeam.Find(team => team.teamID == teamID);
        public PostseasonTeam? getPostseasonMyTeam() => lstPostSeasonTeam.Find(team => team.teamID == seasonTeamID);
        public PostseasonTeam? getPostseasonTeam(int seedNo, int primaryNo) => lstPostSeasonTeam.Find(team => team.seedNo == seedNo && team.primaryNo == primaryNo);
        public int getPostseasonRoundNo(int seedNo) => lstPostSeasonSeed.Find(seed => seed.seedNo == seedNo)?.roundNo ?? 0;

        /// <summary>The next round; 0 if there is none.</summary>
        public int getRoundNo() =>
            series == SeriesType.PENNANT_RACE ? roundNo + 1
            : isPostseason && getPostseasonMyTeam() is { } mine ? getPostseasonRoundNo(mine.seedNo) + 1
            : 0;

        public IResult? getResult() => series == SeriesType.PENNANT_RACE ? getMyTeam() : isPostseason ? getPostseasonMyTeam() : null;

        /// <summary>The home or away team of the next round; 0 if there is none.</summary>
        public int getTeam(bool isHome)
        {
            if (series == SeriesType.PENNANT_RACE)
                return SeasonScheduleTBL.GetScheduleByTeamID(seasonLevel, seasonTeamID, roundNo + 1) is { } game ? isHome ? game.homeTeamID : game.awayTeamID : 0;
            if (!isPostseason || getPostseasonMyTeam() is not { } mine) return 0;
            if (PostSeasonScheduleTBL.GetData(series, getRoundNo()) is not { } sides) return 0;
            return getPostseasonTeam(mine.seedNo, isHome ? sides.homePrimaryNo : sides.awayPrimaryNo)?.teamID ?? 0;
        }
    }
}
