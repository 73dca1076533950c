using Ballclub.Season;

namespace Ballclub.Net;

/// <summary>What the lobby says about the player's way through each mode. The server sends it at every entry.</summary>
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

    /// <summary>Rank 0: not ranked.</summary>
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

        /// <summary>A side of a pairing: the first or the second.</summary>
        public sealed record PostseasonTeam(int seedNo, int primaryNo, int teamID, int win, int lose, int draw) : IResult
        {
            public int getWin => win;
            public int getLose => lose;
            public int getDraw => draw;
        }

        /// <summary>The difficulty, which has a schedule of its own.</summary>
        public int seasonLevel;
        public int seriesType;
        public int seasonTeamID;
        /// <summary>Rounds played.</summary>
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

        /// <summary>The round to be played next; 0 when there is none.</summary>
        public int getRoundNo() =>
            series == SeriesType.PENNANT_RACE ? roundNo + 1
            : isPostseason && getPostseasonMyTeam() is { } mine ? getPostseasonRoundNo(mine.seedNo) + 1
            : 0;

        public IResult? getResult() => series == SeriesType.PENNANT_RACE ? getMyTeam() : isPostseason ? getPostseasonMyTeam() : null;

        /// <summary>Who plays the next round at home or away; 0 when nobody does.</summary>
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
