using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Games;
using static Ballclub.Tests.MatchEyes;

namespace Ballclub.Tests;

/// <summary>A real client plays a match on a real server.</summary>
public sealed class PlayedMatchTests : LeagueTest
{
    public PlayedMatchTests()
    {
        TestMode.Ended.Clear();
        TestMode.Left = WhenLeft.GoesOn;
    }

    /// <summary>The router of a scene with matches.</summary>
    sealed class ModeRouter : MatchSceneProtocol<LobbyScene>
    {
        public DataManager? Match;
        public int Turns;

        public ModeRouter()
        {
            handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_DATA, reader =>
            {
                var match = new DataManager(GameMode.Season);
                Assert.True(GProtocol.OnRecv_E_MATCH_DATA(reader, match).isOK);
                Assert.Equal(0, reader.Left);
                Match = match;
            });
            // The scenes of the season and of ranked matches do the same with a match that they show.
            handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_TURN, reader =>
            {
                GProtocol.OnRecv_E_MATCH_TURN(reader, Match!);
                Turns++;
            });
            handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_INNING_CHANGE, reader => GProtocol.OnRecv_E_MATCH_INNING_CHANGE(reader, Match!));
            handlersAx.Add(PROTOCOL_TYPE_AX.E_MATCH_PLAYER_CHANGE, reader =>
            {
                GProtocol.OnRecv_E_MATCH_PLAYER_CHANGE(reader, out var side, out var changes);
                (side == FieldType.Home ? Match!.gameLoader.homeTeamInfo : Match!.gameLoader.awayTeamInfo).changeDataList.AddRange(changes);
            });
        }

        protected override string SceneName => "test";
    }

    /// <summary>Joins the match, and waits until its data has arrived.</summary>
    /// <param name="isRich">The club has a full bench.</param>
    ModeRouter Join(bool isRich = false)
    {
        SignIn();
        var router = new ModeRouter();
        Assert.True(router.Initialize(new LobbyScene()));
        Speak(call =>
        {
            var home = isRich ? MatchTeams.OfComputer(3103) : MatchTeams.OfAccount(call, 0);
            home.Owner = (int)call.Account;
            Matches.Begin(call, new MatchOrder(GameMode.Editor, 1, new MatchSetup { Stadium = 220001, UserSide = FieldType.Home, Away = MatchTeams.OfComputer(3203), Home = home }, 120));
            Matches.Announce(call, GameMode.Editor);
        });
        Assert.True(host.StepUntil(() => router.Match != null), string.Join('\n', log.TakeLast(5)));
        return router;
    }

    /// <summary>
    /// A watched match is taken over and played to its end. Then the client and the server must have the same statistics.
    /// </summary>
    [Theory, InlineData(0), InlineData(67)]
    // This match doesn't belong to a season.
    [BreaksRules("SeasonRound")]
    public void The_statistics_of_the_server_match_the_scoreboard(int watched)
    {
        var router = Join();
        if (watched > 0)
        {
            GProtocol.OnSend_N_MATCH_SYNC();
            for (int i = 0; i < 120 * 60 && router.Turns < watched; i++) host.Step();
            Assert.InRange(router.Turns, watched, watched + 3);
        }
        GProtocol.OnSend_N_USER_STATUS(MatchPlayerStatus.Play);
        // The last steps of the watched match arrive during the countdown.
        host.Step(5 * 60);
        Assert.True(new GamePlaySceneProtocol().Initialize(new GamePlayScene()));
        MatchServerLink.Bind();
        router.Match!.SetModule(PlayModuleType.SeasonSingleView);
        var match = new WatchedMatch(host, router.Match);
        // Before every pitch, the server has to know the situation, as it may have to continue from there.
        var state = GameStateType.None;
        List<string> behind = [];
        match.Stepped = () =>
        {
            var now = match.Match.GetGameState();
            if (now == state) return;
            state = now;
            if (now != GameStateType.Ready2Hit) return;
            string known = "";
            Speak(call => known = Standing(Matches.Find(call, GameMode.Editor)!));
            if (Standing(match.Match) is var real && known != real) behind.Add($"{known} for {real}");
        };
        string left = "";
        Speak(call => left = Standing(Matches.Find(call, GameMode.Editor)!));
        Assert.Equal(left, Standing(match.Match));
        Assert.True(match.RunTo(GameStateType.GameEnd), $"{match.Failure}");
        Assert.True(behind.Count == 0, string.Join('\n', behind.Take(12)));
        host.Step(60);
        Assert.False(Packet.IsLock(PROTOCOL_TYPE_AX.N_MATCH_END));
        var ended = Assert.Single(TestMode.Ended).Result!;
        Assert.Equal(Board(match.Match), Sheet(ended));
    }

    /// <summary>
    /// The player uses the controls of the game. After each pitch, the server must have the same situation as the scoreboard. He
    /// also sends in three men at once, who must be in the right places on the field and on the server.
    /// </summary>
    [Fact]
    public void Field_scoreboard_and_server_agree_during_a_played_match()
    {
        var router = Join(isRich: true);
        GProtocol.OnSend_N_USER_STATUS(MatchPlayerStatus.Play);
        host.Step(5 * 60);
        router.Match!.SetModule(PlayModuleType.SeasonSinglePlay);
        GameData.SetMatchData(router.Match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
        static GameManager match() => TheMatch.gameMgr!;
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.StadiumIntro, 60));

        var hand = new PlayingHand(host);
        host.Loop.ReadInput += hand.Move;
        var state = GameStateType.None;
        int pitches = 0;
        void Play(Func<bool> until) => Assert.True(host.StepUntil(() =>
        {
            if (match().GetGameState() == state) return false;
            state = match().GetGameState();
            if (state != GameStateType.Ready2Hit) return false;
            pitches++;
            string known = "";
            Speak(call => known = Standing(Matches.Find(call, GameMode.Editor)!));
            Assert.Equal(Standing(match()), known);
            Assert.Equal(PlayingHand.Standing, PlayingHand.ReadBoard(host));
            return until();
        }, 3600), $"stands in {match().GetGameState()}");

        Play(static () => match().defenseTeam.isMyTeam && match().defenseTeam.pitcher!.recorder!.GetRecord(PitcherRecord.Type.OpponentBat) > 1);
        host.Loop.ReadInput -= hand.Move;
        Platform.Input.Touches.Set();
        int[] before = Standing9();
        var missed = Platform.Tours.Tour.Play(host, """
            key Escape
            seconds 0.5
            tap MatchPausePopupUI.OnPlayerChange
            seconds 0.5
            tap GamePlayerChangeSubPlayerUI.item_SubPlayers[1]
            tap GamePlayerChangeUI.OnClickChange
            seconds 0.5
            answer MessageBoxUI.btnOK
            tap GamePlayerChangeUI.OnClickChangeOutPlayer
            seconds 0.5
            tap GamePlayerChangeLineupUI.go_CardGroup[7]
            seconds 0.5
            tap GamePlayerChangeSubPlayerUI.item_SubPlayers[2]
            tap GamePlayerChangeUI.OnClickChange
            seconds 0.5
            answer MessageBoxUI.btnOK
            tap GamePlayerChangeUI.OnClickChangeOutPlayer
            seconds 0.5
            tap GamePlayerChangeLineupUI.go_CardGroup[9]
            seconds 0.5
            tap GamePlayerChangeSubPlayerUI.item_SubPlayers[3]
            tap GamePlayerChangeUI.OnClickChange
            seconds 0.5
            answer MessageBoxUI.btnOK
            tap GamePlayerChangeUI.OnClickComplete
            seconds 0.5
            """);
        Assert.True(missed == null, missed + "\n" + Platform.Tours.Sight.Text(host.World, "GamePlayerChangeUI", out _));
        // The answer takes some time. Until then, he can't play on without the new men.
        league.Rests = true;
        Walk("tap MessageBoxUI.btnOK\nseconds 1\nkey Escape\nseconds 1");
        Assert.Equal(GameStateType.Pause, match().GetGameState());
        league.Rests = false;
        host.Loop.ReadInput += hand.Move;
        Play(static () => true);
        int[] now = Standing9();
        Assert.Equal(3, now.Where((card, i) => card != before[i]).Count());
        Assert.NotEqual(before[0], now[0]);
        Speak(call =>
        {
            var side = Matches.Find(call, GameMode.Editor)!.At(0).Home;
            Assert.Equal(before.Where((card, i) => card != now[i]).Order(), side.Changes.Select(static change => change.Out).Order());
            Assert.Equal(now.Where((card, i) => card != before[i]).Order(), side.Changes.Select(static change => change.In).Order());
        });
        Play(static () => match().gameInfo.inning == 2);
        host.Loop.ReadInput -= hand.Move;
        Platform.Input.Touches.Set();
        Assert.InRange(pitches, 6, 200);

        // The men on the field by their positions. The team and its statistics must have the same.
        static int[] Standing9() => [.. Enumerable.Range(0, 9).Select(static i =>
        {
            int card = TheMatch.GetPlayer(E_PLAYER_POSITION.ePP_P + i)!.cardTID;
            Assert.Contains(match().defenseTeam.defender.Values, player => player.cardTID == card);
            return card;
        })];
    }

    /// <summary>
    /// The player uses the screens of a ranked match: he goes from the ranking into the fifth inning, and from there onto the
    /// field. While his connection stalls, the match goes on.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(9)]
    public void A_match_that_is_joined_in_the_fifth_inning_goes_on_from_there(int stalled)
    {
        SignIn();
        AppScene.Load(SceneType.PvpMatchScene, force: true);
        Walk(ToRankedMatch);
        Walk("seconds 8");
        for (int i = 0; i < 60 * 60 && PvpMatchManager.Inst.matchDataMgr!.gameLoader.playInning < 5; i++)
        {
            league.Passed += TimeSpan.FromSeconds(0.1);
            host.Step();
        }
        league.Match.Stall(stalled);
        Walk("tap PlaySimulationUI.OnEnterAction\nwithin 60\nscene GamePlayScene");
        Assert.True(host.StepUntil(static () => TheMatch.gameMgr?.GetGameState() == GameStateType.Ready2Hit, 200));
        string known = "";
        Speak(call => known = Standing(Matches.Find(call, GameMode.Pvp)!));
        Assert.Contains(" 5, ", known);
        Assert.Equal(known, Standing(TheMatch.gameMgr!));
    }

    static string Board(GameManager match)
    {
        var score = match.gameInfo.gameScore;
        var recorder = match.gameRecorder;
        return string.Join('\n', new[] { (recorder.awayTeam, score.awayRecord), (recorder.homeTeam, score.homeRecord) }.Select(static side =>
            $"{side.Item2.runs} runs, {side.Item2.hits} hits\n" + string.Join('\n', side.Item1.playerRecorders.Where(static player => player.isGamePlay).OrderBy(static player => player.cardTID)
                .Select(static player => $"{player.cardTID}: {string.Join(' ', player.pitcherRecord.record.Sum() > 0 ? player.pitcherRecord.record : player.batterRecord.record)}"))));
    }

    static string Sheet(ReckonedMatch match) => string.Join('\n', new[] { match.Away, match.Home }.Select(static side =>
        $"{side.Runs} runs, {side.Hits} hits\n" + string.Join('\n', Enumerable.Range(0, MatchSide.Places).Where(place => side.Line(place)[0] > 0).OrderBy(place => side.Cards[place].Id)
            .Select(place => $"{side.Cards[place].Id}: {string.Join(' ', side.Line(place).ToArray())}"))));
}
