using System.Diagnostics;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;

namespace Ballclub.Tests;

/// <summary>
/// A player without a plan presses whatever there is, drags, types and goes back. Meanwhile connections break, servers die and
/// days end. Whatever happens, nothing may fail, no button may send a request that the servers refuse, there must be a way to go
/// on, and he must see the same data as after a new sign-in. BALLCLUB_PRESSES sets how long he goes on. BALLCLUB_PLAYERS=100-139
/// chooses other players. Each of them has his own club and always does the same things. Several processes can share them.
/// </summary>
public sealed class WandererTests(WandererTests.Atlas atlas) : LeagueTest, IClassFixture<WandererTests.Atlas>
{
    /// <summary>The pages that some player has seen. After long runs, it reports the pages that nobody has seen.</summary>
    public sealed class Atlas : IDisposable
    {
        readonly Stopwatch watch = Stopwatch.StartNew();

        public HashSet<string> Seen { get; } = [];
        public int Presses { get; set; }
        public int Comparisons { get; set; }

        public void Dispose()
        {
            if (chosen == null) return;
            var pages = typeof(UIBase).Assembly.GetTypes().Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(UIBase)) && (type.Name.EndsWith("BoxUI") || type.Name.EndsWith("SceneUI")));
            Console.WriteLine($"{Presses} presses, {Presses / watch.Elapsed.TotalSeconds:0} a second, {Comparisons} times compared. Never seen: {string.Join(' ', pages.Select(static type => type.Name).Except(Seen).Order())}");
        }
    }

    static readonly int presses = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_PRESSES"), out int n) ? n : 300;
    static readonly string? chosen = Environment.GetEnvironmentVariable("BALLCLUB_PLAYERS");

    /// <summary>If there is nothing to press for so many seconds, the player is stuck. No match takes that long to load.</summary>
    const int Patience = 60;

    public static TheoryData<int> Players
    {
        get
        {
            int[] ends = [.. (chosen ?? "1-2").Split('-').Select(int.Parse)];
            return [.. Enumerable.Range(ends[0], ends[^1] - ends[0] + 1)];
        }
    }

    readonly List<string> way = [];
    string? failure;
    /// <summary>The number of presses since the last trouble. Requests just before it may be refused for good reasons.</summary>
    int calm;

    // This test looks for refused requests itself, even while a match is loading.
    [Theory]
    [BreaksRules("OnRecv_")]
    [MemberData(nameof(Players))]
    public void Nothing_fails_whatever_is_pressed(int player)
    {
        var chance = new Chance((ulong)player);
        var hands = new Hands(host, chance);
        var errands = new Errands(host, chance, hands);
        var mishaps = new Mishaps(host, league, chance) { SparesLines = player % 10 == 3 };
        using var device = new OtherDevice(league, chance);
        using var tables = new OtherTables(league, chance);
        Func<string>[] news = player % 2 == 0 ? [tables.Come] : [tables.Come, device.Come];
        Come(chance, player);
        host.Pace = mishaps.Next;
        // Every fifth player has far more trouble than the others.
        int luck = player % 5 == 0 ? 8 : 40;
        host.World.Failed += (source, e) => failure ??= $"{source}: {e}";
        using var listening = Log.Listen((level, line) =>
        {
            log.Add(line);
            // A player who signs in just as the tables change still has the old ones. He downloads the
            // new ones before he reaches the lobby.
            bool isLate = line.Contains("OnRecv_") || AppScene.scene is LoginScene && (line.StartsWith("[TBL]") || line.StartsWith("[CARD]"));
            if (mishaps.SparesLines && line.StartsWith("##Network disconnected")) failure ??= line;
            if (level == LogLevel.Error && IsFault(line) && (calm > 3 || !isLate)) failure ??= line;
        });

        for (int i = 1; i <= presses; i++, atlas.Presses++)
        {
            int wait = chance.Range(0, 6);
            host.Step(1 + wait * wait);
            Press(hands, all => errands.Go() ?? hands.Act(all));
            calm++;
            if (chance.Range(0, luck) == 0)
            {
                calm = 0;
                way.Add($"- {mishaps.Come()}");
            }
            // Rare events.
            if (!mishaps.SparesLines && chance.Range(0, 300) == 0)
            {
                calm = 0;
                way.Add($"- {news[chance.Range(0, news.Length)]()}");
            }
            if (i % 20 == 0) Compare();
            if (i % 300 == 0) GoHome(hands);
        }
    }

    void Press(Hands hands, Func<List<Hands.Place>, string> act)
    {
        List<Hands.Place> all = [];
        Check(host.StepUntil(() => (all = hands.Places()).Count > 0, Patience), "nothing can be pressed any more");
        foreach (var page in host.World.FindAll<UIBase>())
            if (page.isActiveInHierarchy) atlas.Seen.Add(page.GetType().Name);
        var scene = AppScene.sceneType;
        hands.Vain = null;
        way.Add($"{scene} {act(all)}");
        Check(failure == null, failure);
        Check(hands.Vain == null || calm <= 3 || !league.IsQuiet, $"{hands.Vain} had no effect");
    }

    void Check(bool isSo, string? what)
    {
        if (!isSo) Assert.Fail($"{what}\nafter\n{string.Join('\n', way.TakeLast(40))}\n{LastWords}");
    }

    /// <summary>
    /// If the servers refuse a request after a press, this is a fault: the button should have been disabled, or have said why. There are
    /// exceptions. Servers judge the texts that he types, they know whether there is room, and for three things they decide whether he
    /// has enough money. When the lineup is changed, cards that can't take part are dark but can still be pressed.
    /// </summary>
    internal static bool IsFault(string line)
    {
        // These messages follow from missing servers, or from a roster that nobody else could join.
        foreach (string usual in (ReadOnlySpan<string>)["~~~", "##Login_", "#patch", "[state:", "the publisher's services don't answer", "[Error] lineup("])
            if (line.StartsWith(usual, StringComparison.Ordinal)) return false;
        return !line.Contains("A_USER_NAME") && !Says(ResultCode.NotValid, PROTOCOL_TYPE.A_LINEUP_SWAP_LINEINDEX) && !Says(ResultCode.NotValid, PROTOCOL_TYPE.A_LINEUP_SWAP_POSITION) && !Says(ResultCode.Full) && !Says(ResultCode.Full, PROTOCOL_TYPE.A_ITEM_USE) && !(Says(ResultCode.NotEnoughMoney) && (line.Contains("A_UNIFORM_BUY") || line.Contains("A_TEAM_UPGRADE_NEW") || line.Contains("A_TEAM_BUFF_FAST_PRODUCT")));

        bool Says(ResultCode code, PROTOCOL_TYPE answer = PROTOCOL_TYPE.A_MAIL_RECV) => AppTables.isValid && line.EndsWith($"{new Result((int)code, 0) { packetNo = (int)answer }}", StringComparison.Ordinal);
    }

    // --- Where he begins

    /// <summary>Some players are in the tutorial, some begin without it, and most have played for a while.</summary>
    void Come(Chance chance, int player)
    {
        SignIn(new AppNetwork());
        if (player % 6 > 1)
        {
            var past = new ClubPast(league.Servers, 1, chance, league.Now);
            past.Live();
            Time.Start += past.Length;
        }
        else if (player % 6 == 0) Speak(static call => call.Db.Run("UPDATE account SET tutorial = 1000 WHERE id = ?1", call.Account));
        _ = AppMaster.appMgr;
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        AppScene.Load(SceneType.LoginScene, force: true);
        Assert.True(host.StepUntil(static () => AppScene.scene is LobbyScene, Patience), LastWords);
        log.Clear();
    }

    // --- What always has to be true

    bool IsQuiet => AppScene.scene is not (LoginScene or TeamCreateScene or GamePlayScene or BreakScene) && UserInfo.Inst.accountID > 0 && !Packet.IsDisorder(0)
        && Net.IsConnected(SERVER_TYPE.GSERVER) && !Net.IsReconnect(SERVER_TYPE.GSERVER) && league.IsQuiet;

    void Compare()
    {
        string difference = "";
        // The latest changes may still be on their way, and the client notices a new day a little late. Another change may follow
        // at once. The client needs up to 10 s to notice that a connection is slow.
        for (double end = Time.RealNow + 14; Time.RealNow < end;)
        {
            host.Step(40);
            if (!IsQuiet) return;
            atlas.Comparisons++;
            if ((difference = Difference()) == "") return;
        }
        Check(false, difference);
    }

    /// <summary>
    /// Buttons lead back to the lobby from everywhere except a match and the tutorial, as not everybody knows the back key.
    /// </summary>
    void GoHome(Hands hands)
    {
        Assert.True(host.StepUntil(() => league.IsQuiet, Patience));
        // For example, ten crates contain ten pieces, and each of them is shown.
        for (double end = Time.RealNow + 5 * Patience; Time.RealNow < end && (AppScene.scene is not LobbyScene || hands.IsInBox);)
        {
            if (AppScene.scene is GamePlayScene || UserInfo.Inst.isTutorial) return;
            Press(hands, hands.Leave);
            host.Step(20);
        }
        Check(AppScene.scene is LobbyScene, "no button leads back to the lobby");
    }
}
