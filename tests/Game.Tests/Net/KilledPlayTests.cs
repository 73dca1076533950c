using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Input;
using Ballclub.Platform.Settings;
using Ballclub.Platform.Tours;
using Ballclub.Publishing;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>
/// A player plays and watches matches of every mode. Again and again his game, one of his lines or the servers die at some
/// moment. He presses what he sees, gets back to play, and in the end the books add up.
/// </summary>
public sealed class KilledPlayTests : LeagueTest
{
    /// <summary>A few in everyday runs; BALLCLUB_KILLS=50 takes a minute or two, BALLCLUB_SEED=2 chooses other moments.</summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 3;

    /// <summary>Seconds until he is back.</summary>
    const double Patience = 120;

    /// <summary>What helps wherever it is seen.</summary>
    static readonly string[] helps =
    [
        "NetworkUI.OnClickTouch", "TutorialUI.OnSkip", "MessageBoxUI.OnOk", "NoticeDialogUI.close", "ItemReceiveBoxUI.btnOK", "MatchCampaignResultUI.OnClickTouch", "EffectPvpFluctuateBoxUI.OnClose", "PvpMatchRankingRewardUI.OnClose", "CRMPopupBoxUI.OnClose", "TeamLevelUpFxBoxUI.btnScreen", "SeasonTournamentBoxUI.btnClose",
    ];

    /// <summary>The way into a match of each mode, the last step first.</summary>
    static readonly (SceneType Scene, string[] Way)[] modes =
    [
        (SceneType.SeasonScene, [
            "SeasonPlayCountBoxUI.OnGameStart", "SeasonLobbySceneUI.OnClickPlayStart", "SeasonDifficultBoxUI.OnClickCreate", "SeasonDifficultItemUI.OnClickItem", "SeasonTeamSceneUI.OnClickNext", "PlaySimulationUI.OnEnterAction",
            "AwardPlayerRankGroupUI.btn_RecvItem", "AwardPlayerRankGroupUI.btn_Next", "SeasonAwardSceneUI.OnClickNext", "SeasonPostResultSceneUI.btnOK", "SeasonClearSceneUI.btnNext", "SeasonEndSceneUI.btn_NewSeason", "LobbySceneUI.OnClickSeason"]),
        (SceneType.PvpMatchScene, ["PlaySimulationUI.OnEnterAction", "MessageCostBoxUI.OnUseCash", "PvpMatchMatchingItemUI.OnClickPlay", "PvpMatchingSceneUI.OnClickReroll", "PvpMatchLobbySceneUI.OnClickMating", "LobbySceneUI.OnClickVersus"]),
        (SceneType.CampaignScene, ["CampaignStageBoxUI.OnGameStart", "CampaignStageSceneUI.goNext", "CampaignChapterSceneUI.goNext", "LobbySceneUI.OnClickCampaign"]),
    ];

    readonly Chance chance = new(TestSeed.Value);
    PlayingHand hand = null!;
    double rest;
    readonly List<string> pressed = [];

    /// <summary>A frame in which he plays, or looks for the next thing to press.</summary>
    void Live(SceneType goal, string[] way, bool isPatient)
    {
        Touches.Set();
        if (AppScene.sceneType == SceneType.GamePlayScene && Instance.gameMgr != null) hand.Move();
        else if (Time.RealNow > rest)
        {
            rest = Time.RealNow + 0.4;
            foreach (string name in (string[])[.. helps, .. AppScene.sceneType == goal || AppScene.sceneType == SceneType.LobbyScene ? way : [$"{AppScene.sceneType}UI.btnBack"]])
            {
                if (isPatient && name == "PlaySimulationUI.OnEnterAction" || Sight.Touch(host.World, name, out var place) != null) continue;
                Touches.Set(new Touch(0, TouchPhase.Began, place));
                host.Step();
                Touches.Set(new Touch(0, TouchPhase.Ended, place));
                pressed.Add(name);
                break;
            }
        }
        // Nobody has to watch in real time.
        if (isPatient) league.Passed += TimeSpan.FromSeconds(0.2);
        host.Step();
    }

    [Fact]
    public void Whoever_dies_the_player_gets_back_to_play()
    {
        SignIn(new AppNetwork());
        Speak(static call => Servers.Games.RankedPlayer.Of(call));
        Speak(MatchBooks.Open);
        SettingsFile.Main.SetInt("isAgree", 1);
        SettingsFile.Main.SetInt("Publisher_login", LoginKind.Guest);
        hand = new PlayingHand(host);
        Begin();
        var ways = new Dictionary<string, int>();
        for (int i = 0; i < kills; i++)
        {
            var (goal, way) = modes[i % modes.Length];
            bool isPatient = chance.Range(0, 3) == 0;
            pressed.Clear();
            bool IsThere() => AppScene.sceneType == goal || AppScene.sceneType == SceneType.GamePlayScene;
            double end = Time.RealNow + Patience;
            while (!IsThere() && Time.RealNow < end) Live(goal, way, isPatient);
            Assert.True(IsThere(), $"{i}: on the way to {goal} he is still in {AppScene.sceneType}: {string.Join(", ", pressed.TakeLast(12))}\n{string.Join('\n', log.TakeLast(15))}\n{Sight.Describe(host.World)}");
            for (int left = chance.Range(1, 60 * 300); left > 0; left--) Live(goal, way, isPatient);
            string where = $"{AppScene.sceneType}";
            string who = chance.Range(0, 4) switch { 0 => "match line", 1 => "game line", 2 => "game", _ => "servers" };
            ways[$"{who} in {where}"] = ways.GetValueOrDefault($"{who} in {where}") + 1;
            switch (who)
            {
                case "match line": Cut(league.Servers.Match); break;
                case "game line": Cut(league.Servers.Game); break;
                case "servers": league.Restart(); break;
                default:
                    Net.Release();
                    Begin();
                    break;
            }
            league.Passed += TimeSpan.FromSeconds(chance.Range(0, 200));
        }
        TestContext.Current.SendDiagnosticMessage(string.Join(", ", ways.Select(static way => $"{way.Value} x {way.Key}")));

        Net.Release();
        AppScene.Load(SceneType.None, force: true);
        host.Step(10);
        // What he had taken over himself when somebody died goes on by the clock only from the first look on.
        for (int i = 0; i < 2; i++)
        {
            league.Passed += TimeSpan.FromHours(2);
            Speak(static call =>
            {
                Matches.Settle(call, GameMode.Season);
                Matches.Settle(call, GameMode.Pvp);
            });
        }
        Speak(call => MatchBooks.Check(call, log, []));
    }

    /// <summary>The program starts.</summary>
    static void Begin()
    {
        MatchServerLink.Release();
        Packet.UnlockAll();
        Packet.UnlockAllAX();
        AppScene.Load(SceneType.LoginScene, force: true);
    }

    static void Cut(Servers.Wire.MessageServer server)
    {
        foreach (var peer in server.Peers) peer.Expel("somebody has cut the line");
    }
}
