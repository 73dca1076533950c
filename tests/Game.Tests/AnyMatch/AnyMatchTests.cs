using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Publishing;
using Ballclub.Season;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>
/// A player goes through matches of every kind and does anything with them: he watches, joins, changes his mind, plays, gives up
/// or leaves the page. Now and then his connection, the servers or his game die, everything hangs for a while, or a day ends.
/// Whatever happens, he has to see the data of the servers and get back into the game, and in the end all results have to add up.
/// </summary>
public sealed partial class AnyMatchTests : LeagueTest
{
    /// <summary>
    /// How many matches of each kind have to end. By default, a few of any kind are enough. BALLCLUB_GAMES=5 takes a minute,
    /// BALLCLUB_PLAYERS=100-139 chooses other players, and BALLCLUB_KIND=Revenge only plays matches of that kind.
    /// </summary>
    static readonly int games = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_GAMES"), out int n) ? n : 0;
    const int Few = 4;
    static readonly int[] players = [.. (Environment.GetEnvironmentVariable("BALLCLUB_PLAYERS") ?? "8").Split('-').Select(int.Parse)];
    static readonly string only = Environment.GetEnvironmentVariable("BALLCLUB_KIND") ?? "";

    public static TheoryData<int> Players => [.. Enumerable.Range(players[0], players[^1] - players[0] + 1)];

    /// <summary>If no match ends for so many seconds, the player is stuck.</summary>
    const double Patience = 600;

    Chance chance = new(1);
    MatchFan fan = null!;
    Mishaps mishaps = null!;
    /// <summary>Rare events.</summary>
    Func<string>[] news = [];
    readonly List<string> errors = [], faults = [];
    readonly List<(MatchKind Kind, string How)> ended = [];
    readonly Dictionary<string, int> troubles = [];
    string? failure;
    int read, looks, pitches, ends, compared, finals, player;
    double since, troubled = -100;
    GameStateType state;
    /// <summary>Nothing bad happens during this match.</summary>
    bool isCalm;

    [Theory]
    [MemberData(nameof(Players))]
    public void Whatever_happens_during_matches_a_player_sees_the_data_of_the_servers(int player)
    {
        (this.player, chance) = (player, new Chance((ulong)player));
        (fan, mishaps) = (new MatchFan(host, chance, new Hands(host, chance)), new Mishaps(host, league, chance) { SparesLines = player % 10 == 3 });
        using var device = new OtherDevice(league, chance, buys: false);
        using var tables = new OtherTables(league, chance, isReckoned: true);
        news = player % 2 == 0 ? [tables.Come] : [tables.Come, device.Come];
        host.World.Failed += (source, e) => failure ??= $"{source}: {e}";
        using var listening = Log.Listen((level, line) =>
        {
            log.Add(line);
            // Errors from the umpire of the program fail the test anyway.
            if (level == LogLevel.Error && WandererTests.IsFault(line) && !line.StartsWith("[MATCH]") && !line.StartsWith("[HAND]")) errors.Add(line);
        });
        SignIn(new AppNetwork());
        Speak(static call => RankedPlayer.Of(call));
        Speak(Advance);
        Speak(MatchBooks.Open);
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        Begin();
        host.Pace = mishaps.Next;
        while (Open() is { Count: > 0 } open)
        {
            var wanted = open[chance.Range(0, open.Count)];
            fan.Way.Add($"-- {wanted}");
            since = Time.RealNow;
            for (int before = ended.Count; ended.Count == before;)
            {
                bool isFree = !league.IsAway && AppScene.scene is not (LoginScene or GamePlayScene);
                if (isFree && wanted == MatchKind.Lesson && !UserInfo.Inst.isTutorial) BeginLessons();
                if (isFree && wanted == MatchKind.PostSeason && league.Servers.Game.PeerOf(1) != null && SeasonManager.Inst is { seriesType: SeriesType.PENNANT_RACE, seasonInfo.roundNo: < 5 }) PassRace();
                Live(wanted);
            }
        }
        Say();
        Assert.True(faults.Count == 0, string.Join("\n\n", faults));

        Net.Release();
        AppScene.Load(SceneType.None, force: true);
        Assert.True(host.StepUntil(() => league.IsQuiet, 100));
        // The servers may not know yet that he has gone, and as long as he watches, a match isn't played to its end at once.
        league.Servers.Match.SendAway(1, league.Now);
        // A match that he was playing himself when something died only goes on by the clock after the servers have looked at it once.
        for (int i = 0; i < 2; i++)
        {
            league.Passed += TimeSpan.FromHours(2);
            Speak(static call =>
            {
                Matches.Settle(call, GameMode.Season);
                Matches.Settle(call, GameMode.Pvp);
            });
        }
        Speak(call => MatchBooks.Check(call, [.. log.Distinct()], []));
    }

    /// <summary>The kinds of matches that haven't been played often enough.</summary>
    List<MatchKind> Open() => [.. Enumerable.Range(0, (int)MatchKind.Max).Select(static kind => (MatchKind)kind)
        .Where(kind => games == 0 ? ended.Count < Few : $"{kind}".Contains(only) && ended.Count(one => one.Kind == kind) < games)];

    void Say() => TestContext.Current.SendDiagnosticMessage("{0}", $"player {player}: {string.Join(", ", ended.GroupBy(static one => one).OrderBy(static one => one.Key).Select(static one => $"{one.Count()} x {one.Key}"))}"
        + $"; {pitches} pitches, {ends} ends, {finals} finals, {looks} looks, {compared} compared; {string.Join(", ", troubles.Select(static one => $"{one.Value} x {one.Key}"))}");

    static GameManager? match => AppScene.sceneType == SceneType.GamePlayScene ? TheMatch.gameMgr : null;

    /// <summary>
    /// Prepares the account for all kinds of matches: the tutorial is finished, every chapter of the campaign has been played up
    /// to some stage, and there is a season.
    /// </summary>
    void Advance(Call call)
    {
        foreach (var chapter in Tables.Chapters.All)
        {
            int won = chance.Range(0, chapter.completeCount);
            Stages.Enter(call, chapter.chapterID);
            call.Db.Run("UPDATE chapter SET cleared = ?3 WHERE account = ?1 AND chapter = ?2", call.Account, chapter.chapterID, won);
            foreach (var stage in Tables.Stages.All.Where(stage => stage.chapterID == chapter.chapterID).Take(won)) Stages.Complete(call, stage.stageID);
        }
        call.Db.Run("UPDATE stage SET clear_rewarded = 1 WHERE account = ?1", call.Account);
        call.Db.Run("UPDATE account SET tutorial = 1000 WHERE id = ?1", call.Account);
        // The player himself could only choose the hardest season after weeks.
        int difficulty = chance.Range(1, Tables.Seasons.All.Count + 1);
        for (int level = 1; level <= difficulty; level++) call.Db.Run("INSERT OR IGNORE INTO difficulty (account, difficulty) VALUES (?1, ?2)", call.Account, level);
        ClubSeason.Of(call).Begin(call, difficulty);
    }

    /// <summary>The coach starts again with the two matches of the tutorial.</summary>
    void BeginLessons()
    {
        Speak(static call =>
        {
            call.Db.Run("UPDATE account SET tutorial = 40 WHERE id = ?1", call.Account);
            call.Db.Run("DELETE FROM stage WHERE account = ?1 AND stage / 1000 = 1", call.Account);
            call.Db.Run("UPDATE chapter SET cleared = 0 WHERE account = ?1 AND chapter = 1", call.Account);
        });
        Net.Release();
        Begin();
    }

    /// <summary>Play-offs are rare, so most of the regular season is played while the player is away.</summary>
    void PassRace()
    {
        // As long as he watches, no match is played to its end at once.
        league.Servers.Match.SendAway(1, league.Now);
        var past = new ClubPast(league.Servers, 1, chance, league.Now);
        past.Race(chance.Range(0, 4));
        Time.Start += past.Length;
        // These matches don't count, as he hasn't seen them.
        int seen = ended.Count;
        ReadLog();
        ended.RemoveRange(seen, ended.Count - seen);
        Net.Release();
        Begin();
    }

    void Live(MatchKind wanted)
    {
        fan.Move(wanted);
        mishaps.Picture = fan.Picture;
        host.Step();
        // Every fifth player has far more trouble than the others.
        int luck = player % 5 == 0 ? 5 : 1;
        if (match == null ? chance.Range(0, 1500 / luck) == 0 : !isCalm && chance.Range(0, 4000 / luck) == 0) Trouble();
        if (!mishaps.SparesLines && chance.Range(0, match == null ? 5000 : 20000) == 0)
        {
            fan.Way.Add($"- {news[chance.Range(0, news.Length)]()}");
            troubled = since = Time.RealNow;
        }
        Look();
    }

    // --- Trouble

    void Trouble()
    {
        string where = $"{AppScene.sceneType}", what;
        if (mishaps.SparesLines || chance.Range(0, 10) > 0) what = mishaps.Come();
        else
        {
            Net.Release();
            Begin();
            what = "the game dies";
        }
        // The servers are back at once, but this still affects a player who was just signing in.
        if (what.StartsWith("the servers die")) troubled = Time.RealNow;
        fan.Way.Add($"- {what}");
        string kind = string.Concat(what.Where(static c => !char.IsDigit(c)));
        troubles[$"{kind} in {where}"] = troubles.GetValueOrDefault($"{kind} in {where}") + 1;
    }

    /// <summary>Starts the game.</summary>
    void Begin()
    {
        MatchServerLink.Release();
        Packet.UnlockAll();
        Packet.UnlockAllAX();
        AppScene.Load(SceneType.LoginScene, force: true);
    }

    // --- What the player sees

    string Last => $"player {player} after\n{string.Join('\n', fan.Way.TakeLast(25))}\n--\n{string.Join('\n', log.TakeLast(25))}";

    void Check(bool isSo, string? what)
    {
        if (isSo) return;
        Say();
        Assert.Fail($"{what}\n{Last}{string.Concat(faults.Select(static fault => $"\n\nbefore: {fault}"))}");
    }

    /// <summary>Records a fault, and lets the test go on.</summary>
    void Fault(string what)
    {
        if (!faults.Exists(known => Kind(known) == Kind(what))) faults.Add($"{what}\n{Last}");

        static string Kind(string what) => string.Concat(what.Split('\n')[0].Split(": play")[0].Where(static c => !char.IsDigit(c)));
    }

    void Look()
    {
        Check(failure == null, failure);
        ReadLog();
        if (!league.IsQuiet) troubled = since = Time.RealNow;
        // If the player has a second device, his own sign-in there may end the game here, and this game may notice it late.
        Check(AppScene.sceneType != SceneType.BreakScene || AppBreak.bt == BreakType.Break_LoginOverlap && news.Length > 1 || Time.RealNow < troubled + 60, $"the game has stopped: {AppBreak.bt}");
        if (Time.RealNow - since > Patience) Check(false, $"no match has ended for {Patience} s: {match?.GetGameState()}{(match is { pause: true } ? " rests" : "")}, he could press {string.Join(", ", Sight.Controls(host.World).Select(static one => one.Control.Describe()))}");
        if (match == null)
        {
            state = default;
            ReadScore();
            Listen();
            Watch();
            if (chance.Range(0, 150) == 0) CompareAll();
        }
        else if (match.GetGameState() is var now && now != state)
        {
            if (state == default) isCalm = chance.Range(0, 2) == 0;
            (state, since) = (now, Time.RealNow);
            if (now == GameStateType.Ready2Hit && Net.IsConnected(SERVER_TYPE.ASERVER)) Compare(match);
        }
        else if (now == GameStateType.GameEnd) ReadVerdict(match);
        foreach (string error in errors) Fault(error);
        errors.Clear();
    }
}
