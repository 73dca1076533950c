/*
 * Signs a client in to the test league, has the servers publish tables without certain rows, and
 * follows the client through the new download. The cards in `retired` connect the steps: they are
 * put into lineups and a stored match first, and only then taken out of the tables. Watch opens
 * the match and Join plays it. The second test is only about the download, which has to be offered
 * again if the tables change before the lobby is reached.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>The servers restart with tables that lack players, uniforms or buffs of a club, even during a match.</summary>
public sealed class RetiredTests : LeagueTest
{
    /// <summary>
    /// A batter and a pitcher of each of two clubs. No other table needs them, and nobody else in the lineups is the same man.
    /// </summary>
    static readonly int[] retired = [.. Retire(2, 2), .. Retire(1, 1)];

    /// <summary>A uniform with its emblem, and the last buff of a chain.</summary>
    const int Uniform = 103, Buff = 11014;

    /// <summary>
    /// The batters come first and the pitcher last, so the places in `retired` are fixed as long as
    /// both clubs have enough free cards: 0 and 1 are batters and 2 the pitcher of club 2, 3 is the
    /// batter and 4 the pitcher of club 1.
    /// </summary>
    static IEnumerable<int> Retire(int club, int batters)
    {
        string needed = string.Concat(new[] { "AiPlayer", "TeamCreateLineUp" }.Select(static file => System.Text.Encoding.UTF8.GetString(TableReader.BuiltIn("TBL", file)!)));
        // The tables are searched as plain text, and the commas around the number keep 101 from
        // being found inside 1012. Cards with the same playerNO are one man, so only one of them
        // is kept.
        var free = Tables.Players.All.FindAll(card => card.teamGroupTID == club && !needed.Contains($",{card.playerTID},")).DistinctBy(static card => card.playerNO).ToList();
        return free.Where(static card => !card.IsPitcher).Take(batters).Concat(free.Where(static card => card.IsPitcher).Take(1)).Select(static card => card.playerTID);
    }

    /// <summary>
    /// Opens the match that he watches. From the page of the season, the way is the same whether or not the match has begun.
    /// </summary>
    void Watch(GameMode mode)
    {
        AppScene.Load(mode == GameMode.Season ? SceneType.SeasonScene : SceneType.PvpMatchScene, force: true);
        // The buttons that start a match are tapped only if none is running. The second call in
        // the test therefore opens the match that the first one has started.
        if (Number("SELECT count(*) FROM running") == 0) Walk(mode == GameMode.Pvp ? ToRankedMatch : "wait SeasonLobbySceneUI\nseconds 1\ntap SeasonLobbySceneUI.OnClickPlayStart\nwait SeasonPlayCountBoxUI\nseconds 0.5\ntap SeasonPlayCountBoxUI.OnGameStart");
        Walk("wait PlaySimulationUI\nseconds 30");
    }

    /// <summary>The player joins the match and plays for a while.</summary>
    void Join()
    {
        Walk("tap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene");
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.Ready2Hit, 200));
        var hand = new PlayingHand(host, new PlayingHand.Skill(PlayingHand.Kind.Steady));
        for (int i = 0; i < 60 * 120; i++)
        {
            hand.Move();
            host.Step();
        }
        // Input that is still held would go on into the steps that follow.
        Platform.Input.Touches.Set();
        Platform.Input.Keys.ReleaseAll();
    }

    long Number(string sql)
    {
        long number = 0;
        Speak(call => number = call.Db.Value<long>(sql));
        return number;
    }

    /// <summary>
    /// The flag says whether the player has joined the match before the tables change. If so, he
    /// has to be told afterwards that he had to leave it. In all three cases he joins after the
    /// change.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Season, false), InlineData(GameMode.Season, true), InlineData(GameMode.Pvp, false)]
    public void Things_that_are_missing_in_the_tables_are_replaced_and_the_match_goes_on(GameMode mode, bool isPlayed)
    {
        using var tables = new OtherTables(league, new Chance(1));
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        SignIn(new AppNetwork());
        Speak(static call =>
        {
            call.Db.Run("UPDATE account SET tutorial = 1000 WHERE id = 1");
            foreach (int card in retired) Goods.GiveCard(call, card, 1);
            foreach (var (slot, card) in new[] { (2, retired[0]), ((int)PlayerLineupIndexType.DH, retired[1]), ((int)PlayerLineupIndexType.SP1, retired[2]) })
                call.Db.Run("UPDATE lineup SET card = ?2 WHERE account = 1 AND slot = ?1", slot, card);
            foreach (string sql in (ReadOnlySpan<string>)
            [
                $"INSERT INTO uniform VALUES (1, {Uniform}, NULL)", $"INSERT INTO badge VALUES (1, {Uniform})", $"INSERT INTO buff VALUES (1, {Buff}, NULL)",
                $"UPDATE roster SET uniform = {Uniform}, buff1 = {Buff}", $"UPDATE account SET badge = {Uniform}",
            ]) call.Db.Run(sql);
            Servers.Seasons.ClubSeason.Of(call).Begin(call, 1);
        });
        // The rows above were written past the client, which still has the data of its first
        // sign-in. It signs in again to load them.
        Net.Release();
        AppScene.Load(SceneType.LoginScene, force: true);
        Walk("within 60\nscene LobbyScene\ntap NoticeDialogUI.close\nseconds 1");
        Watch(mode);
        if (isPlayed) Join();
        Speak(static call => Matches.Begin(call, new MatchOrder(GameMode.Campaign, 1001, CampaignMatches.SetupOf(call, new Campaign.StageStart(1001, 0, 3)), Pace: 1)));
        int number = 0;
        // The opponents get retired cards too, a batter in slot 4 and a pitcher as SP1. The match
        // has already begun, so its stored setup and its progress both have to name them.
        Speak(call =>
        {
            var match = Matches.Find(call, mode)!;
            number = match.Number;
            var other = match.Setup.Team(match.Setup.UserSide == FieldType.Home ? FieldType.Away : FieldType.Home);
            foreach (var (slot, card) in new[] { (4, retired[3]), ((int)PlayerLineupIndexType.SP1, retired[4]) })
            {
                var man = other.Players.Find(man => man.Slot == slot)!;
                // This needs the old number, so it has to come before man.Card is overwritten.
                call.Db.Run("UPDATE running SET progress = replace(progress, ?1, ?2)", $"{man.Card}", $"{card}");
                man.Card = card;
            }
            var body = new BodyWriter(new WireBuffer());
            match.Setup.Write(body);
            call.Db.Run("UPDATE running SET setup = ?2 WHERE number = ?1", number, body.Written.ToArray());
        });
        // The checks at the end are only about what is logged from here on.
        log.Clear();

        tables.Publish([.. retired.Select(static card => $"Player {card}"), $"UniformList {Uniform}", $"TeamBuff {Buff}"]);
        Walk("tap NetworkUI.OnClickTouch\nscene LoginScene\nwithin 30\nsee new data will be downloaded\ntap MessageBoxUI.OnOk\nwithin 60\nscene LobbyScene\nseconds 2");
        if (isPlayed) Walk("see The connection was lost and you had to leave your match.\ntap MessageBoxUI.OnOk\nseconds 1");
        Assert.Equal("", Difference());
        Watch(mode);
        Join();
        Net.Release();
        host.Step(10);
        for (int i = 0; i < 2; i++)
        {
            league.Passed += TimeSpan.FromHours(2);
            Speak(static call => Matches.Settle(call, GameMode.Campaign));
            Speak(call => Matches.Settle(call, mode));
        }
        // The match is settled twice in the loop, but may be reported only once.
        Assert.Single(log, line => line.StartsWith($"[MATCH] {number} of account 1", StringComparison.Ordinal));
        Assert.DoesNotContain(log, static line => line.Contains("rror"));
    }

    [Fact]
    public void Tables_that_change_between_a_download_and_the_sign_in_are_downloaded_too()
    {
        using var tables = new OtherTables(league, new Chance(1));
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        SignIn(new AppNetwork());
        tables.Publish($"Player {retired[0]}");
        AppScene.Load(SceneType.LoginScene, force: true);
        const string Download = "within 30\nsee new data will be downloaded\ntap MessageBoxUI.OnOk";
        Walk(Download);
        // The first download is accepted, but the lobby isn't reached yet. The next tables have to
        // come in between.
        Assert.True(host.StepUntil(static () => AppScene.scene is LoginScene { sequence: LoginSequence.LOADRESC }, 30));
        tables.Publish($"Player {retired[1]}");
        Walk($"{Download}\nwithin 60\nscene LobbyScene");
        // The second Publish doesn't add to the first: the first card is back, and only the second
        // is missing.
        Assert.Equal([true, false], retired[..2].Select(static card => PlayerTBL.GetData(card) != null));
    }
}
