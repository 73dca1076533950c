/*
 * Compares what the client's open pages show with what a fresh load would give. Look comes first:
 * it fixes the shop page, the event ids and whether a season game is running, and both Ask and
 * List rely on these static fields. Ask then runs the matching server requests directly, undoes
 * their database changes and hands the answers to the client's own GProtocol readers, which fill
 * the managers. List turns the managers' contents into lines of text with an expiry time, so lists
 * taken before and after Ask can be compared. Other pages are judged open or closed at the moment
 * of each call.
 */
using System.Reflection;
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>Pages that load their data when they are opened. An open page has to show the same as if it were opened again now.</summary>
static class OpenPages
{
    /// <summary>The managers that are replaced while the answers are read.</summary>
    public static readonly Type[] Managers = [typeof(AchievementManager), typeof(MailManager), typeof(EventManager), typeof(CampaignManager)];

    /// <summary>
    /// Null while the page isn't active, so one call both tests for the page and fetches it.
    /// </summary>
    static T? Open<T>(UI page) where T : UIBase => MainUI.IsActiveUI(page) ? MainUI.GetUI<T>(page) : null;

    /// <summary>Reads a private field.</summary>
    static int Number(object of, string field) => (int)of.GetType().GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(of)!;

    /// <summary>
    /// The tab counts only when the box's list and its points both belong to the current tab. If
    /// currTab is 2 but pointTab is still 1, the result is 0, which Ask and List treat as no open
    /// page.
    /// </summary>
    static int MissionTab => !isPlaying && Open<MissionBoxUI>(UI.MissionBoxUI) is { } box && Number(box, "currTab") is var tab && tab == Number(box, "listedTab") && tab == Number(box, "pointTab") ? tab : 0;
    static bool HasAchievements => !isPlaying && Open<AchievementCategoryBoxUI>(UI.AchievementCategoryBoxUI) != null;
    static bool HasStages => AppScene.scene is CampaignScene { sceneUI: not null };
    static bool HasOpponents => AppScene.scene is PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Matching };
    /// <summary>
    /// Also true while choosing an opponent, so there both the refill counts and the opponents are
    /// loaded and listed; in the lobby only the counts are.
    /// </summary>
    static bool HasRank => AppScene.scene is PvpMatchScene { sceneMgr.currentScene: PvpMatchSubScene.Type.Lobby or PvpMatchSubScene.Type.Matching };

    static bool HasHistory => Open<PvpMatchHistoryBoxUI>(UI.PvpMatchHistoryBoxUI) != null;

    /// <summary>The open page of the shop. When limits have started again, only some of its tiles load the new ones.</summary>
    static ShopPage? shop;

    /// <summary>
    /// Makes a request from its number, needed for the shop because its request type is only known
    /// at run time.
    /// </summary>
    static readonly RequestBook requests = new(SERVER_TYPE.GSERVER, typeof(Request).Assembly);

    /// <summary>The events in the client's list. Others may have begun since it was loaded.</summary>
    static int[] events = [];

    /// <summary>
    /// Whether a game of the season may end while these pages are open. They only show its results when they are opened again.
    /// </summary>
    static bool isPlaying;

    /// <summary>
    /// One product whose set timer has run out is enough to make shop null, which leaves the whole
    /// shop out of both Ask and List. Event ids are taken only in the event scene; elsewhere the
    /// empty array switches events off.
    /// </summary>
    public static void Look(Call call) => (shop, events, isPlaying) = (
        ProductManager.Inst.lstProduct.Exists(static product => product.timer.expireTime != default && product.timer.isExpire) ? null : ShopBoxUI.PageOf(Open<ShopBoxUI>(UI.ShopBoxUI)?.currGroup ?? ShopGroupType.Max),
        AppScene.scene is EventScene ? [.. EventManager.Inst.lstBase.Select(static some => some.eventUID)] : [], Matches.Find(call, GameMode.Season) != null);

    /// <summary>Loads the data of the open pages again.</summary>
    public static void Ask(Func<Call> begin)
    {
        MissionManager.Inst.Initialize();
        AchievementManager.Inst.Initialize();
        if (MissionTab is > 0 and var tab)
        {
            // The tab is sent as a single byte. The points are asked for by the TID that
            // MissionManager gives for this tab, not by the tab itself.
            Ask<MissionList>(begin, GProtocol.OnRecv_A_MISSION_LIST, to => to.Serialize((byte)tab));
            int counter = MissionManager.Inst.GetMissionBase_PointTID(tab);
            Ask<MissionPointInfo>(begin, GProtocol.OnRecv_A_MISSION_POINT_INFO, to => to.Serialize(counter));
        }
        if (HasAchievements) Ask<AchievementList>(begin, GProtocol.OnRecv_A_ACHIEVEMENT_LIST);
        // A request's number is one below that of its answer, so the page's answer number is
        // enough to find the request. Its body stays empty.
        if (shop != null) Ask(requests.Make((ushort)(shop.Answer - 1)), begin, shop.Read);
        if (events.Length > 0) Ask<Servers.Requests.EventInfo>(begin, GProtocol.OnRecv_A_EVENT_INFO);
        if (HasStages)
        {
            // Unlike missions and achievements, the campaign is only initialised when its scene is
            // open.
            CampaignManager.Inst.Initialize();
            Ask<CampaignChapters>(begin, GProtocol.OnRecv_A_CAMPAIGN);
        }
        if (HasRank) Ask<RankedRefill>(begin, GProtocol.OnRecv_A_PVP_REFILL_COUNT);
        if (HasOpponents) Ask<RankedOpponents>(begin, GProtocol.OnRecv_A_PVP_MATCH_TEAM_LIST);
        if (HasHistory) Ask<RankedRounds>(begin, GProtocol.OnRecv_A_PVP_ROUND);
    }

    /// <summary>Lets the server answer a request, and takes back everything that it has changed.</summary>
    static void Ask<T>(Func<Call> begin, Func<PacketRead, Result> read, Action<BodyWriter>? write = null) where T : Request, new() => Ask(new T(), begin, read, write);

    /// <summary>
    /// The request must succeed, or the assertion fails and the client reads nothing; the rollback
    /// happens in either case.
    /// </summary>
    static void Ask(Request request, Func<Call> begin, Func<PacketRead, Result> read, Action<BodyWriter>? write = null)
    {
        var call = begin();
        var body = new BodyWriter(new WireBuffer());
        write?.Invoke(body);
        request.Read(new PacketRead(SERVER_TYPE.GSERVER, 0, body.Written.ToArray()));
        call.Db.Run("SAVEPOINT look");
        try { Assert.Equal(ResultCode.Success, request.Run(call)); }
        finally
        {
            // Rolling back to a savepoint leaves it in place, so it also has to be released. The
            // answer is already in call.Answer and outlives the rollback.
            call.Db.Run("ROLLBACK TO look");
            call.Db.Run("RELEASE look");
        }
        // The request class must carry ServesAttribute. Unless the answer is plain, a zero byte
        // goes in front as the result code for success, which the assertion above has established.
        var about = request.GetType().GetCustomAttribute<ServesAttribute>()!;
        read(new PacketRead(SERVER_TYPE.GSERVER, about.Answer, [.. about.PlainAnswer ? [] : new byte[1], .. call.Answer.Written]));
    }

    /// <summary>The contents of the open pages.</summary>
    public static void List(Action<string, DateTime> add)
    {
        // Lines without a timer of their own pass the expireTime of a default timer.
        void Add(string line, ExpireTimer until = default) => add(line, until.expireTime);
        if (MissionTab is > 0 and var tab)
        {
            foreach (var mission in MissionManager.Inst.GetMissionList(tab)) Add($"mission {mission.TID} {mission.currCount}{(mission.IsRecvReward ? " paid" : "")}");
            Add($"points {MissionManager.Inst.GetMissionBase_Point(tab)?.currCount} opened {string.Join(' ', MissionManager.Inst.GetPointRewardRecvList(tab)?.Order() ?? Enumerable.Empty<int>())}", MissionManager.Inst.GetResetTimer(tab));
        }
        if (HasAchievements)
            foreach (var goal in AchievementManager.Inst.lstBase) Add($"achievement {goal.groupID} step {goal.currStep}{(goal.IsReady ? " ready" : "")}{(goal.IsRecv ? " paid" : "")}");
        var shelf = ProductManager.Inst;
        if (shop != null)
        {
            // The time that goes with a product depends on the page: its own timer on the daily
            // page, the membership's on the monthly one, and none elsewhere.
            foreach (var product in shelf.lstProduct) Add($"product {product.prdUID} x{product.buyNowCount} first {product.isFirstBuy} {Describe(product.levelUpProductInfo)}", shop.Group switch
            {
                ShopGroupType.Daily => product.timer,
                ShopGroupType.Month => product.monthlyMemberTimer,
                _ => default,
            });
            foreach (var (line, step) in shelf.dicPackageStep) Add($"package {line} step {step}");
            if (shop.Group == ShopGroupType.VIP) Add($"VIP points {shelf.vipPoint}");
        }
        // Events that weren't in the list at Look, or have ended since, are skipped, so they can't
        // count as a difference.
        foreach (var some in EventManager.Inst.lstBase)
            if (events.Contains(some.eventUID) && !some.endTimer.isExpire) Add($"event {some.eventUID} day {some.attendDay}", some.endTimer);
        if (HasStages)
            foreach (var chapter in CampaignManager.Inst.lstChapter) Add($"chapter {chapter.chapterID} {chapter.clearStage}{(chapter.isEnterServer ? " entered" : "")}{(chapter.isRewardRecv ? " paid" : "")}");
        if (HasRank) Add($"{PvpMatchManager.Inst.ticketCount} free matches");
        if (HasOpponents) Add($"{PvpMatchManager.Inst.rerollCount} free searches");
        if (HasOpponents)
            foreach (var match in PvpMatchManager.Inst.matchList.lstMatch) Add($"opponent {match.slotNo} {match.ranker?.uID} {match.state}");
        if (HasHistory)
            foreach (var round in PvpMatchManager.Inst.historyList.lstHistory) Add($"round {round.roundNo} {round.awayScore}:{round.homeScore}, {round.revengeType}{(round.isReward ? " paid" : "")}");
    }

    /// <summary>
    /// Only steps from 0 to 99 with a flag above zero appear, each as a pair of step and flag. A
    /// bought pass with flag 1 at steps 0 and 3 gives "bought (0, 1) (3, 1)".
    /// </summary>
    static string Describe(LevelUpProductInfo? pass) => pass == null ? "" : $"{(pass.isPurchase ? "bought" : "free")} {string.Join(' ', Enumerable.Range(0, 100).Select(pass.GetRecvFlag).Index().Where(static step => step.Item > 0))}";
}
