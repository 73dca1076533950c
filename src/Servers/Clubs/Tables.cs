/*
 * Serves the game's CSV tables to the server code and parses each one only when it is first
 * needed. The first use of a table or of the hash reads the bytes of all files into one snapshot,
 * and parsing works on that, so later changes on disk have no effect. Each table field wraps a
 * file name in a Rows object, which parses it to a list; the keyed kind also builds a dictionary
 * from that list. Schedules, card levels and common values have caches of their own. Callers share
 * the lists and rows, so they must treat them as read-only.
 */
using System.Security.Cryptography;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The tables that the servers use. These are always the built-in ones, even if a client has downloaded others.
/// Rows are read at their first use.
/// </summary>
static class Tables
{
    /// <summary>
    /// Creating a Rows object only stores the file name. That is why these fields can stand above
    /// the snapshot field, which is still null while they are being initialised; reading a table
    /// here would fail.
    /// </summary>
    public static readonly Rows<TeamCreateListData> OfferedClubs = new("TeamCreateList");
    public static readonly Rows<TeamCreateLineupData> FirstLineups = new("TeamCreateLineUp");
    /// <summary>
    /// Searched as a whole with the club's experience, so it has no key. Stages falls back to level
    /// 1 if no row fits.
    /// </summary>
    public static readonly Rows<TeamLevelData> Levels = new("TeamLevel");
    public static readonly Rows<CommonSlangData> BadWords = new("CommonSlang");
    public static readonly Rows<int, StringData> Texts = new("String", static row => row.stringID);
    public static readonly Rows<int, TutorialStepData> TutorialSteps = new("TutorialStep", static row => row.tutorialIdx);
    public static readonly Rows<int, TeamGroupData> Clubs = new("TeamGroup", static row => row.teamGroupNo);
    public static readonly Rows<int, TeamListData> Teams = new("TeamList", static row => row.teamTID);
    public static readonly Rows<int, ItemData> Items = new("Item", static row => row.TID);
    public static readonly Rows<int, ShopProductData> ShopProducts = new("ShopProduct", static row => row.prdUID);
    public static readonly Rows<int, IAPProductData> StoreProducts = new("IAPProduct", static row => row.productNo);
    public static readonly Rows<int, MonthlyShopData> Memberships = new("MonthlyShop", static row => row.TID);
    public static readonly Rows<int, MailData> Mails = new("MailBox", static row => row.mailTID);
    public static readonly Rows<int, MissionData> Missions = new("Mission", static row => row.missionTID);
    public static readonly Rows<MissionPointData> MissionPoints = new("MissionPoint");
    public static readonly Rows<MissionRecordDateData> MissionRecords = new("MissionRecordDate");
    public static readonly Rows<int, AchievementListData> Achievements = new("AchievementList", static row => row.groupTID);
    public static readonly Rows<AchievementStepData> AchievementSteps = new("AchievementStep");
    public static readonly Rows<int, EventData> Events = new("Event", static row => row.uid);
    public static readonly Rows<EventRunData> EventRuns = new("EventRun");
    public static readonly Rows<EventAttendanceData> AttendanceDays = new("EventAttendance");
    public static readonly Rows<EventExchangeData> ExchangeOffers = new("EventExchange");
    public static readonly Rows<OfferData> Offers = new("ShopOffer");
    public static readonly Rows<MissionShopData> PassSteps = new("MissionShop");
    /// <summary>
    /// Vip takes for granted that a row is found for any number of points, so the table has to
    /// cover 0 points too.
    /// </summary>
    public static readonly Rows<VIPLevelData> VipLevels = new("VIPLevel");
    public static readonly Rows<int, UniformListData> Uniforms = new("UniformList", static row => row.tID);
    public static readonly Rows<int, TeamBuffData> Buffs = new("TeamBuff", static row => row.buffTID);
    public static readonly Rows<WeatherSettingData> Weathers = new("WeatherSetting");
    /// <summary>
    /// Neither column is unique alone, so the key is the pair. Lookups must pass the values in this
    /// order; both are integers, so the compiler wouldn't notice a swap.
    /// </summary>
    public static readonly Rows<(int Club, int CardKind), TeamBuffCardKindData> BuffPanels = new("TeamBuffCardKind", static row => (row.teamID, row.cardKind));
    public static readonly Rows<int, TeamDeckData> Decks = new("TeamDeck", static row => row.teamGroupTID);
    public static readonly Rows<int, TeamUpgradeData> Upgrades = new("TeamUpgrade", static row => row.tID);

    public static readonly Rows<int, PlayerData> Players = new("Player", static row => row.playerTID);
    public static readonly Rows<int, PlayerPositionData> Positions = new("PlayerPosition", static row => row.TID);
    public static readonly Rows<int, PlayerStatData> Stats = new("PlayerStat", static row => row.cardTID);
    public static readonly Rows<int, PlayerSkillData> CardSkills = new("PlayerSkill", static row => row.tID);
    /// <summary>
    /// The enum is cast so that callers can look up with a plain number.
    /// </summary>
    public static readonly Rows<int, PlayerDefineKindData> CardKinds = new("PlayerDefineKind", static row => (int)row.kind);
    public static readonly Rows<(int Kind, int Step), PlayerEnchantData> EnchantSteps = new("PlayerEnchant", static row => (row.cardKind, row.enchant));
    public static readonly Rows<(int Kind, int Step, int Level), CombineDefinePointData> CombinePoints = new("CombineDefinePoint", static row => (row.cardKind, row.enchant, row.cardLevel));
    public static readonly Rows<(int Kind, int Count), CombinePlayerKindBuffData> CombineKinds = new("CombinePlayerKindBuff", static row => (row.cardKind, row.needCount));
    public static readonly Rows<int, CombinePointGroupData> CombineSpans = new("CombinePointGroup", static row => row.groupID);
    public static readonly Rows<CombinePlayerRewardData> CombineChances = new("CombinePlayerReward");
    public static readonly Rows<CombineItemData> CombineItems = new("CombineItem");
    public static readonly Rows<CombineRewardLevelData> CombineLevels = new("CombineRewardLevel");
    public static readonly Rows<(int Id, int Level), SkillData> Skills = new("SkillList", static row => (row.skillID, row.skillLevel));
    /// <summary>
    /// Node numbers are only unique within a tree. The tree comes from the tendencyID of the card's
    /// player row, as in NodeOf.
    /// </summary>
    public static readonly Rows<(int Tree, int Node), PlayerTendencyNodeData> Nodes = new("TendencyList", static row => (row.tendencyID, row.nodeNo));
    /// <summary>
    /// TendencyTree.Clear takes its price from the first row, so the table can't be empty and its
    /// first row matters.
    /// </summary>
    public static readonly Rows<PlayerTendencyResetData> TreeResets = new("TendencyReset");
    public static readonly Rows<int, PlayerDefineRatingData> StatWorth = new("PlayerDefineRating", static row => row.addStatType);
    public static readonly Rows<int, StuffData> Stuff = new("StuffList", static row => row.stuffID);
    public static readonly Rows<int, StuffMakingData> Recipes = new("StuffMaking", static row => row.tID);
    public static readonly Rows<(int Grade, int Kind), StuffRemoveData> Dismantling = new("StuffRemove", static row => (row.grade, row.kind));
    public static readonly Rows<int, StuffSetData> StuffSets = new("StuffSetItem", static row => row.setID);

    public static readonly Rows<int, TeamBadgeData> Badges = new("TeamBadge", static row => row.badgeID);
    public static readonly Rows<int, AiTeamData> ComputerTeams = new("AiTeam", static row => row.tID);
    public static readonly Rows<int, AiPlayerData> ComputerPlayers = new("AiPlayer", static row => row.aiID);
    public static readonly Rows<int, AiStuffSetDataList> ComputerStuff = new("AiStuffSet", static row => row.tID);

    public static readonly Rows<int, CampaignChapterData> Chapters = new("CampaignChapter", static row => row.chapterID);
    public static readonly Rows<int, CampaignStageData> Stages = new("CampaignStage", static row => row.stageID);
    public static readonly Rows<int, CampaignStageTypeDefineData> StageGoals = new("CampaignStageTypeDefine", static row => row.situationID);
    public static readonly Rows<int, CampaignStageSettingData> StageSettings = new("CampaignStageSetting", static row => row.stageID);
    /// <summary>
    /// Stages.Mark accepts a stage without a row here, but Stages.ClearReward uses the indexer and
    /// throws for one.
    /// </summary>
    public static readonly Rows<int, CampaignStageRewardData> StageRewards = new("CampaignStageReward", static row => row.stageID);

    public static readonly Rows<PvpRewardUserRankData> RankRewards = new("PvPRewardUserRank");
    public static readonly Rows<int, PvpRewardTeamRankData> ClubRankRewards = new("PvPRewardTeamRank", static row => row.rank);
    public static readonly Rows<int, SeasonDefineDifficultData> Seasons = new("SeasonDefineDifficult", static row => row.difficult);
    public static readonly Rows<int, SeasonTeamCreateData> SeasonClubs = new("SeasonTeamCreate", static row => row.teamID);
    public static readonly Rows<(int Difficulty, int Team), SeasonDifficultTeamData> SeasonTeams = new("SeasonDifficultTeam", static row => (row.difficult, row.teamListID));
    public static readonly Rows<SeasonDifficultClearData> SeasonGoals = new("SeasonDifficultClear");
    public static readonly Rows<(int Difficulty, SeasonTrophyReward.TrophyType Type), SeasonTrophyReward> Trophies = new("SeasonTrophyReward", static row => (row.difficult, row.type));
    public static readonly Rows<PostSeasonSeedData> Pairings = new("PostSeasonSeed");
    public static readonly Rows<PostSeasonScheduleData> PostSeasonGames = new("PostSeasonSchedule");
    public static readonly Rows<PostSeasonRuleData> Series = new("PostSeasonRule");

    /// <summary>Returns a node of a card's tendency tree; null if the card or the node is no longer in the tables.</summary>
    public static PlayerTendencyNodeData? NodeOf(int card, int node) => Players.Find(card) is { } row ? Nodes.Find((row.tendencyID, node)) : null;

    /// <summary>
    /// One entry for each difficulty asked for so far. Use it only under its lock.
    /// </summary>
    static readonly Dictionary<int, Rows<SeasonScheduleData>> schedules = [];

    /// <summary>Returns the schedule of the regular season for a difficulty.</summary>
    public static List<SeasonScheduleData> Schedule(int difficulty)
    {
        // Looking up and adding must happen as one step. Otherwise two threads could both miss the
        // same difficulty, and the second Add would throw.
        lock (schedules)
        {
            // The season's row names the file of its schedule. An unknown difficulty throws in the
            // indexer before Add runs, so no broken entry stays behind.
            if (!schedules.TryGetValue(difficulty, out var rows)) schedules.Add(difficulty, rows = new Rows<SeasonScheduleData>(Seasons[difficulty].scheduleTBL));
            return rows.All;
        }
    }

    /// <summary>
    /// Groups the rows of a single file by card kind, with one list for each kind that occurs.
    /// </summary>
    static readonly Lazy<Dictionary<int, PlayerLevelupExpList>> cardLevels = new(static () =>
    {
        var lists = new Dictionary<int, PlayerLevelupExpList>();
        foreach (var row in new Rows<PlayerLevelupExpData>("PlayerLevelupExp").All)
        {
            // The list is created at the first row of its kind, so the rows of a kind needn't
            // stand together in the file.
            if (!lists.TryGetValue(row.cardKind, out var list)) lists.Add(row.cardKind, list = new PlayerLevelupExpList(row.cardKind));
            list.Add(row);
        }
        // Has to wait until all rows are in, because a row of any kind may still come at the end
        // of the file.
        foreach (var list in lists.Values) list.SortData();
        return lists;
    });

    /// <summary>
    /// Throws KeyNotFoundException for a kind that has no rows in the file.
    /// </summary>
    public static PlayerLevelupExpList CardLevels(CardKindType kind) => cardLevels.Value[(int)kind];

    /// <summary>
    /// This table has no row type: its values are the cells of one line, and the number of the enum
    /// member is the position of its cell.
    /// </summary>
    static readonly Lazy<int[]> common = new(static () =>
    {
        TableReader.Of("GameCommon", Bytes("GameCommon")).ReadLine(out Cells cells);
        // Max serves as the count, so it must stay greater than the number of each real member.
        var values = new int[(int)GameCommonType.Max];
        // Cells are taken strictly in order: the fourth cell becomes the value of the member with
        // number 3. A member or column inserted in the middle on one side only would shift all
        // values after it.
        for (int i = 0; i < values.Length; i++) values[i] = cells.Int();
        return values;
    });

    public static int Common(GameCommonType rule) => common.Value[(int)rule];

    /// <summary>
    /// The files as they were when the servers started. A build may change them while the game runs, and a table of the new
    /// version wouldn't fit the others, nor those of the clients.
    /// </summary>
    static readonly Lazy<SortedDictionary<string, byte[]>> files = new(static () =>
    {
        // Ordinal order is the same for every culture and file system, which the hash relies on.
        // It also makes names case-sensitive, so the names given to Rows must match the files
        // exactly.
        var files = new SortedDictionary<string, byte[]>(StringComparer.Ordinal);
        // The order of the folders decides: TryAdd keeps the first file of a name, so one in Path
        // hides its namesake in Baked.
        foreach (string folder in (ReadOnlySpan<string>)[ContentFolder.Path, ContentFolder.Baked])
            foreach (string file in ContentFolder.Files(Path.Combine(folder, "Tables"), "*.csv")) files.TryAdd(Path.GetFileNameWithoutExtension(file), ContentFolder.Bytes(file));
        return files;
    });

    static readonly Lazy<string> agreed = new(static () =>
    {
        // The hash only tells whether two sides are equal. It is fed piece by piece, so the files
        // needn't be joined in memory.
        using var all = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        // This ID belongs to the built module that declares PROTOCOL_TYPE. A different build of it
        // can thus change the hash even if all tables are equal.
        all.AppendData(typeof(PROTOCOL_TYPE).Module.ModuleVersionId.ToByteArray());
        // Goes through the files in the order of their names. Every CSV file found counts, even
        // one that no field above uses.
        foreach (byte[] file in files.Value.Values) all.AppendData(file);
        return Convert.ToHexStringLower(all.GetHashAndReset());
    });

    /// <summary>A hash of everything that must be the same on client and servers: all tables, and the messages.</summary>
    public static string Agreed => agreed.Value;

    /// <summary>
    /// Returns the array of the snapshot itself, not a copy. Changing it would also change a hash
    /// that is computed later.
    /// </summary>
    internal static byte[] Bytes(string file) => files.Value.GetValueOrDefault(file) ?? throw new FileNotFoundException($"the servers need the table {file}");
}

/// <summary>All rows of a table in the order of its file.</summary>
class Rows<TRow>(string file) where TRow : IRow, new()
{
    /// <summary>
    /// If several threads ask at once, one parses and the others wait. A failure is kept as well:
    /// after a missing file, each later use throws the same exception again.
    /// </summary>
    readonly Lazy<List<TRow>> rows = new(() => TableReader.ReadAll<TRow>(file, Tables.Bytes(file)));

    /// <summary>
    /// The same list each time, so sorting or changing it would affect all other callers.
    /// </summary>
    public List<TRow> All => rows.Value;
}

/// <summary>Rows that can be found by a unique key.</summary>
sealed class Rows<TKey, TRow> : Rows<TRow> where TKey : notnull where TRow : class, IRow, new()
{
    /// <summary>
    /// Holds the same row objects as the list. Reading only All never builds it.
    /// </summary>
    readonly Lazy<Dictionary<TKey, TRow>> byKey;

    /// <summary>
    /// Two rows with the same key make ToDictionary throw, but only at the first lookup, not here.
    /// All can still be read then.
    /// </summary>
    public Rows(string file, Func<TRow, TKey> keyOf) : base(file) => byKey = new(() => All.ToDictionary(keyOf));

    /// <summary>
    /// Returns null for an unknown key. Fits keys that come from requests or stored data, as in
    /// TendencyTree.Add, which refuses an unknown node.
    /// </summary>
    public TRow? Find(TKey key) => byKey.Value.GetValueOrDefault(key);
    /// <summary>
    /// Throws KeyNotFoundException for an unknown key, so it is for keys that must exist.
    /// </summary>
    public TRow this[TKey key] => byKey.Value[key];
}
