/*
 * Keeps the state of one match in one place. The mode is fixed by the constructor; SetModuleType
 * adds the sub mode and play type, and from these three GetModuleType derives the module that runs
 * the match. ApplyGameLoader takes over a saved or new starting state, after which the setters
 * fill in pitchers, records, campaign data and cast skills. Teams, settings, missions and the
 * result live in objects of their own, which are created with the manager and reused.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>Everything about one match: its mode and rules, both teams, its current state and its result.</summary>
public sealed partial class DataManager
{
    /// <summary>An earlier game of one of the two teams.</summary>
    public sealed class RecentRecordData
    {
        public int awayTeamTID, homeTeamTID, awayScore, homeScore, state;
    }

    /// <summary>
    /// The sub mode and play type still have their default values here, so the module is
    /// provisional until SetModuleType is called. Only Editor is settled at once, because it gives
    /// SinglePlay whatever the other two are.
    /// </summary>
    public DataManager(GameMode mode = GameMode.Editor)
    {
        gameMode = mode;
        RefreshModuleType();
    }

    public GameMode gameMode { get; }
    public GameSubMode gameSubMode { get; private set; }
    /// <summary>Whether the user plays the whole match, only pitches, only bats or just watches.</summary>
    public PlayType playType { get; private set; }
    public MatchNetStatus matchStatus { get; private set; }
    public PlayModuleType moduleType { get; private set; }
    /// <summary>
    /// SetModuleType changes playType but not this value, so the type the loader gave for the
    /// beginning can still be read later.
    /// </summary>
    public PlayType playTypeBegin { get; private set; }
    public GameLoader gameLoader { get; private set; } = new();
    public SetInfo setInfo { get; } = new();
    public TeamManager teamMgr { get; } = new();
    public GameResult gameResult { get; } = new();
    public List<RecentRecordData> awayTeamRecentRecords { get; } = [];
    public List<RecentRecordData> homeTeamRecentRecords { get; } = [];
    public GameMission gameMission { get; } = new();
    public CampaignInfo? campaignInfo { get; private set; }
    public CampaignResult? campaignResult { get; private set; }
    /// <summary>Skills that were still active when the player left the match.</summary>
    public List<CastSkill> lstCastSkill { get; private set; } = [];
    public GameReward? gameReward { get; set; }
    public int awayTeamTID => teamMgr.awayTeamTID;
    public int homeTeamTID => teamMgr.homeTeamTID;

    /// <summary>Clears everything for the next match.</summary>
    public bool Initialize()
    {
        // These calls reset the settings, the result and the teams. The loader, recent records and
        // cast skills aren't touched here, so set them again where the next match needs other
        // ones.
        setInfo.Reset();
        gameResult.Clear();
        teamMgr.Initialize();
        return true;
    }

    public void Destroy()
    {
        gameResult.Clear();
        teamMgr.Destroy();
    }

    // --- Who plays

    public void SetModuleType(GameSubMode subMode, PlayType type)
    {
        (gameSubMode, playType) = (subMode, type);
        // Must come after the assignment, because it reads both values. It also overwrites a
        // module that was set with SetModule.
        RefreshModuleType();
    }

    /// <summary>
    /// ApplyGameLoader and SetPlayType change playType without calling this, so moduleType keeps
    /// its old value until it is refreshed.
    /// </summary>
    public void RefreshModuleType() => moduleType = GetModuleType(gameMode, gameSubMode, playType);

    /// <summary>Replaces the module that follows from the kind of match.</summary>
    public void SetModule(PlayModuleType type) => moduleType = type;

    /// <summary>
    /// Depends only on its arguments and stores nothing. For example, Campaign with Single and
    /// Pitcher gives CampaignSinglePitcher, while Campaign with another sub mode gives
    /// CampaignSingleView even for Pitcher.
    /// </summary>
    public PlayModuleType GetModuleType(GameMode mode, GameSubMode subMode, PlayType type)
    {
        bool isWatched = subMode != GameSubMode.Single || type == PlayType.View;
        // Within a mode the watched case has to stay first. Below the Play case, a match with a
        // sub mode other than Single and the type Play would be taken for one the user plays.
        switch (mode)
        {
            case GameMode.Campaign when isWatched: return PlayModuleType.CampaignSingleView;
            case GameMode.Campaign when type == PlayType.Play: return PlayModuleType.CampaignSinglePlay;
            case GameMode.Campaign when type == PlayType.Pitcher: return PlayModuleType.CampaignSinglePitcher;
            case GameMode.Campaign when type == PlayType.Batter: return PlayModuleType.CampaignSingleBatter;
            case GameMode.Season when isWatched: return PlayModuleType.SeasonSingleView;
            case GameMode.Season when type == PlayType.Play: return PlayModuleType.SeasonSinglePlay;
            case GameMode.Pvp when isWatched: return PlayModuleType.PvpSingleView;
            case GameMode.Pvp when type == PlayType.Play: return PlayModuleType.PvpSinglePlay;
            case GameMode.Editor: return PlayModuleType.SinglePlay;
        }
        // Season and Pvp get here with Single and the type Pitcher or Batter, since just the
        // campaign has modules for half a match. Callers have to expect Max.
        Log.Error($"not exist gamemode : {gameMode}");
        return PlayModuleType.Max;
    }

    public void SetMatchStatus(MatchNetStatus status) => matchStatus = status;

    // --- What it starts from

    /// <summary>Takes over the state from which the match starts or is continued.</summary>
    public bool ApplyGameLoader(GameLoader? loader)
    {
        // Without a loader the present state stays as it is, and the caller learns of it by the
        // return value.
        if (loader == null) return false;
        // The loader is kept, not copied. SetSeasonRecord writes into it, so records set before
        // this call stay behind in the previous loader.
        gameLoader = loader;
        (playTypeBegin, playType, matchStatus) = (loader.playTypeBegin, loader.playType, loader.netStatus);
        return true;
    }

    public void SetStartPitcher(FieldType fieldType, int idx)
    {
        // A side that has no team yet is skipped silently, so the teams must exist before this has
        // an effect.
        if (teamMgr.GetTeam(fieldType) is { } team) team.starter = idx;
    }

    /// <summary>
    /// Appends without looking for duplicates, so loading the same records twice lists them twice.
    /// </summary>
    public void SetRecentRecords(bool away, RecentRecordData data) => (away ? awayTeamRecentRecords : homeTeamRecentRecords).Add(data);

    public void SetSeasonRecord(FieldType side, List<IRecord> records)
    {
        if (side == FieldType.Away) gameLoader.awayTeamInfo.seasonRecords = records;
        else if (side == FieldType.Home) gameLoader.homeTeamInfo.seasonRecords = records;
    }

    /// <summary>Name of the ballpark's scene. Empty if there is none.</summary>
    public string GetStadiumRes() => StadiumTBL.GetData(setInfo.stadiumTID)?.resource ?? "";

    // --- Missions

    public void SetCampaignInfo(Campaign.StageBase stage)
    {
        // Info and result are replaced together, so the result never belongs to an earlier stage.
        // Calling this again for the same stage drops what was recorded.
        campaignInfo = new CampaignInfo(stage);
        campaignResult = new CampaignResult();
    }

    public void UpdateInGameMission(GameManager gameMgr, bool isMatchEnd)
    {
        if (gameMission.isUseMission) gameMission.Update(gameMgr, isMatchEnd);
    }

    // --- Skills cast so far

    public void SetCastSkill(List<CastSkill> list) => lstCastSkill = [.. list];
    /// <summary>
    /// SetCastSkill copied its list, so adding here doesn't change the caller's. The same skill can
    /// be added twice and then needs two releases.
    /// </summary>
    public void AddSkill(CastSkill skill) => lstCastSkill.Add(skill);

    /// <summary>
    /// Compares the three IDs instead of the reference, so a newly built CastSkill finds the stored
    /// one. Returns the first match, or null.
    /// </summary>
    public CastSkill? FindSkill(CastSkill skill) =>
        lstCastSkill.Find(cast => cast.teamType == skill.teamType && cast.playerTID == skill.playerTID && cast.skillTID == skill.skillTID);

    public void ReleaseSkill(CastSkill skill)
    {
        // Looks up the stored object first, because the one passed in may be a different object
        // with the same IDs.
        if (FindSkill(skill) is { } cast) lstCastSkill.Remove(cast);
    }
}
