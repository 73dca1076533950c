/*
 * Takes a signed-in club through a whole season, from creation and pennant race to awards and
 * post-season, and compares the labels on the screens with values asked from the server. Walk
 * drives the screens by script, Ask fetches the expected data, and Row, Rows and Text turn visible
 * labels into comparable strings. All steps share one world and one database, so each relies on
 * the page and the series that the step before has left. Some changes are written straight to the
 * server data, and the scene is then opened again before anything is read from it.
 */
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Tours;
using Ballclub.Season;
using Ballclub.Servers.Seasons;

namespace Ballclub.Tests;

/// <summary>
/// A player goes through a season on the screens, with his second roster. Everything that he reads has to match the data on the server.
/// </summary>
public sealed class SeasonNumbersTests : LeagueTest
{
    /// <summary>Opens the season, as the lobby would do.</summary>
    void Open(string page)
    {
        AppScene.Load(SceneType.SeasonScene, force: true);
        // The caller names the page, because the same scene starts on a different one as the
        // season advances: team choice before it exists, awards after the pennant race.
        Walk($"scene SeasonScene\nwait {page}\nseconds 1");
    }

    /// <summary>Orders games like a player, and comes back when they are over.</summary>
    void Play()
    {
        Walk("""
            tap SeasonLobbySceneUI.OnClickPlayStart
            wait SeasonPlayCountBoxUI
            seconds 0.5
            tap SeasonPlayCountBoxUI.OnGameStart
            wait SeasonPlaySceneUI
            """);
        // The player leaves first, then the clock jumps three hours. Only then is the scene opened
        // again, so the page shows the season after the ordered games.
        MatchServerLink.Leave();
        host.Step(10);
        league.Passed += TimeSpan.FromHours(3);
        Open("SeasonSceneUI");
    }

    /// <summary>
    /// Asked from the server at each use, so a loop over it notices when Play ends a series. Keep a
    /// copy if the earlier value is still needed.
    /// </summary>
    SeriesType Series => Ask(static call => ClubSeason.Of(call).Series);

    /// <summary>
    /// The answer leaves the callback through a captured local, so Speak must have run the callback
    /// before it returns. Otherwise the caller would get the default, such as 0 for an int.
    /// </summary>
    T Ask<T>(Func<Servers.Requests.Call, T> question)
    {
        T? answer = default;
        Speak(call => answer = question(call));
        return answer!;
    }

    // --- What can be read on the screens

    /// <summary>Each row of a kind with all its texts, which are sorted.</summary>
    List<string> Rows<T>() where T : UIBase =>
        [.. host.World.FindAll<T>().Where(static row => row.Object.Shown).Select(static row => Row(row.Object.GetAllBelow<Label>(shownOnly: true).Select(static label => label.PlainText)))];

    /// <summary>
    /// Empty texts are dropped and the rest sorted, so the order of labels in the object tree
    /// doesn't matter. The result tells which texts a row shows, not which label holds each.
    /// </summary>
    static string Row(IEnumerable<string> texts) => string.Join(" | ", texts.Where(static text => text.Length > 0).Order(StringComparer.Ordinal));
    /// <summary>
    /// Values are sorted as text, not as numbers: Row(9, "A", 10) gives "10 | 9 | A".
    /// </summary>
    static string Row(params object[] texts) => Row(texts.Select(static text => $"{text}"));

    /// <summary>
    /// A missing or hidden object counts as no text, which CheckBracket uses to skip items. A shown
    /// object must have a Label, or this throws.
    /// </summary>
    static string Text(UIBase row, string name) => row.Object.Find(name) is { Shown: true } o ? o.Get<Label>()!.PlainText : "";
    /// <summary>
    /// Expected names come from the game's own lookup, so a match proves that the right card is
    /// shown, not that its name is spelled correctly.
    /// </summary>
    static string NameOf(int card) => Manage.Utility.GetPlayerYearNameText(card);
    static string ClubOf(int team) => Manage.Utility.GetTeamNameFromTeamTID(team, bShort: false);

    /// <summary>How a player gets a second roster is tested elsewhere.</summary>
    void CopyRoster()
    {
        Speak(static call => call.Db.Run("INSERT INTO upgrade VALUES (1, 209000, NULL)"));
        Assert.True(GProtocol.OnSend_R_ROSTER_COPY(0, 1).isOK);
        // An accepted request is not enough: the client itself must count two rosters before the
        // script can choose the second one.
        Assert.True(host.StepUntil(static () => UserTeamManager.Inst.rosterCount == 2));
    }

    [Fact]
    public void The_screens_show_the_data_of_the_server()
    {
        SignIn();
        Open("SeasonTeamSceneUI");
        CopyRoster();
        // The season is created before the roster is changed, so the check after this script shows
        // that the change has reached a season already stored on the server.
        Walk("""
            tap SeasonTeamSceneUI.OnClickNext
            wait SeasonLevelSceneUI
            seconds 0.5
            tap SeasonDifficultItemUI.OnClickItem
            wait SeasonDifficultBoxUI
            seconds 0.5
            tap SeasonDifficultBoxUI.OnClickCreate
            wait SeasonLobbySceneUI
            seconds 1
            tap SeasonMenuUI.OnClickRosterOpen
            seconds 0.5
            tap RosterButtonsUI.btn_Rosters[2]
            seconds 0.5
            tap RosterPreviewToolTipUI.OnClickChange
            seconds 1
            """);
        // Rosters count from 0 on the server, so button 2 on the screen means roster 1 here.
        Assert.Equal(1, Ask(static call => ClubSeason.Of(call).Roster));
        Play();

        Walk("""
            tap SeasonTeamScoreUI.OnClickTeamRank
            wait SeasonRankViewBoxUI
            seconds 0.5
            """);
        var standings = Ask(Standings.Of);
        var leader = standings[0];
        // Draws count as games but not in the winning rate. With a leader at 10-4-1, a club at
        // 8-6-1 has 15 games, a rate of 8/14 = 0.571 and is (10 - 8 + 6 - 4) / 2 = 2 games behind.
        Assert.Equal(standings.Select(team => Row(team.Rank, ClubOf(team.Team), team.Win + team.Lose + team.Draw, team.Win, team.Lose, team.Draw,
            $"{(team.Win + team.Lose == 0 ? 0 : team.Win / (float)(team.Win + team.Lose)):0.000}", $"{(leader.Win - team.Win + team.Lose - leader.Lose) / 2f:0.#}")), Rows<SeasonTeamRankItemUI>());

        // First the five best of each category, without those who have nothing in it, then everybody who has played enough.
        Walk("tap SeasonRankViewBoxUI.tabMVP\nseconds 0.5");
        // These records serve the leaders and both player tables, so no game may be played until
        // those checks are done.
        var (batters, pitchers) = Ask(SeasonBook.Records);
        int mine = Ask(static call => ClubSeason.Of(call).Team);
        (batters, pitchers) = (batters.FindAll(SeasonLeaders.IsQualified), pitchers.FindAll(SeasonLeaders.IsQualified));
        // Categories follow the numeric order of LeaderType, and the rows on the screen must come
        // in the same order.
        Assert.Equal(Enum.GetValues<LeaderType>().SelectMany(type =>
        {
            var best = SeasonLeaders.IsPitching(type)
                ? SeasonLeaders.Sort(pitchers, type, mine).Select(line => (line.cardTID, SeasonLeaders.ValueOf(type, line)))
                : SeasonLeaders.Sort(batters, type, mine).Select(line => (line.cardTID, SeasonLeaders.ValueOf(type, line)));
            // A value of 0 drops a man from a category, except for ERA, where 0 is a real result.
            var rows = best.Where(man => type == LeaderType.ERA || man.Item2 > 0).Take(5).Select((man, i) => Row(i + 1, NameOf(man.cardTID), Shown(type, man.Item2))).ToList();
            // Each category fills five rows: three men are followed by two rows with the
            // placeholder text.
            return rows.Concat(Enumerable.Repeat(Manage.Utility.GetString(TextId.NoPlayerQualifiesYet), 5 - rows.Count));
        }), Rows<SeasonMVPPlayerItemUI>());
        Walk("tap SeasonRankViewBoxUI.tabPlayerRank\nseconds 0.5");
        // The lowest ERA comes first here, while the batters below start with the highest average.
        // The value is kept apart from the full row because CheckPlayers compares values in order
        // but rows as a set.
        CheckPlayers<SeasonPitcherRankItemUI>("label_ERA", [.. pitchers.OrderBy(static line => line.ERA).Select(static line => ($"{line.ERA:0.00}", Row(NameOf(line.cardTID), $"{line.ERA:0.00}", line.InningString, line.BSD, $"{line.OBA:0.000}", $"{line.WHIP:0.00}",
            line[(int)PitcherRecord.Type.Game], line[(int)PitcherRecord.Type.Win], line[(int)PitcherRecord.Type.Lose], line[(int)PitcherRecord.Type.Save], line[(int)PitcherRecord.Type.Hold],
            line[(int)PitcherRecord.Type.PStrikeOut], line[(int)PitcherRecord.Type.PHit], line[(int)PitcherRecord.Type.PHomerun], line[(int)PitcherRecord.Type.ER])))]);
        Walk("tap SeasonPlayerRankGroupUI.OnClickAllBatter\nseconds 0.5");
        CheckPlayers<SeasonBatterRankItemUI>("label_AVG", [.. batters.OrderByDescending(static line => line.AVG).Select(static line => ($"{line.AVG:0.000}", Row(NameOf(line.cardTID), $"{line.AVG:0.000}", line.AB, line.HIT, line.BSD, $"{line.OBP:0.000}", $"{line.SLG:0.000}", $"{line.OPS:0.000}",
            line[(int)BatterRecord.Type.Game], line[(int)BatterRecord.Type.Homerun], line[(int)BatterRecord.Type.RBI], line[(int)BatterRecord.Type.Runs], line[(int)BatterRecord.Type.StealSuccess], line[(int)BatterRecord.Type.StrikeOut])))]);
        Walk("tap SeasonRankViewBoxUI.btnOK\nseconds 0.5\ntap SeasonMenuUI.btn_Pennant\nwait SeasonRoundBoxUI\nseconds 0.5");
        CheckRounds<SeasonRoundItemUI>(SeriesType.PENNANT_RACE, mine);
        Walk("tap SeasonRoundBoxUI.OnClickOk\nseconds 0.5");

        // Plays the rest of the season.
        while (Series == SeriesType.PENNANT_RACE) Play();
        // Four clubs reach the post-season. This one has to be among them, however good it was.
        Speak(call => call.Db.Run("UPDATE standing SET rank = 9 - rank WHERE rank > 3 AND (SELECT rank FROM standing WHERE team = ?1) = 5", mine));
        Open("SeasonAwardSceneUI");
        Assert.Equal($"No. {Ask(Standings.Of).Find(team => team.Team == mine).Rank}", Sight.Text(host.World, "AwardMyTeamRankGroupUI.label_Rank", out _));
        // The lookup keeps the server's order of types and places. The loop below needs it, since
        // it moves through the award pages one by one.
        var trophies = Ask(static call => Awards.Of(call, ClubSeason.Of(call))).ToLookup(static place => place.Type);
        (batters, pitchers) = Ask(SeasonBook.Records);
        Walk("tap SeasonAwardSceneUI.OnClickNext\nseconds 0.5");
        foreach (var trophy in trophies)
        {
            // Trophy types are one higher than the category numbers, so type 3 is the LeaderType
            // with value 2.
            var category = (LeaderType)(trophy.Key - 1);
            // A line is found by card and club together. The records were read again after the
            // pennant race and are not filtered by qualification here.
            float ValueOf(TrophyPlace place) => SeasonLeaders.IsPitching(category)
                ? SeasonLeaders.ValueOf(category, pitchers.Find(line => line.cardTID == place.Player && line.teamTID == place.Team)!)
                : SeasonLeaders.ValueOf(category, batters.Find(line => line.cardTID == place.Player && line.teamTID == place.Team)!);
            // Nobody is listed for a category in which he has nothing.
            Assert.All(trophy.Skip(1), place => Assert.True(category == LeaderType.ERA || ValueOf(place) > 0));
            Assert.Equal(trophy.Select(place => $"No. {place.Rank}: {Shown(category, ValueOf(place))}"),
                host.World.FindAll<AwardRankItemUI>().Where(static row => row.Object.Shown).Select(static row => $"{Text(row, "label_Rank")}: {Text(row, "label_Value")}"));
            // The item is received and its box closed before the next page is requested, so the
            // next turn of the loop finds the next category.
            Walk("""
                answer AwardPlayerRankGroupUI.btn_RecvItem
                seconds 0.7
                answer ItemReceiveBoxUI.btnOK
                seconds 0.4
                tap AwardPlayerRankGroupUI.btn_Next
                seconds 0.6
                """);
        }

        // Wins the play-off without playing it, since only a finalist sees everything.
        Assert.Equal(SeriesType.POSTSEASON_PLAYOFF, Series);
        // The other play-off may be over while his own goes on.
        Speak(static call => Bracket.PlayOthers(call, ClubSeason.Of(call), SeriesType.POSTSEASON_PLAYOFF, toEnd: true));
        Open("SeasonSceneUI");
        Walk("tap SeasonLobbySceneUI.OnOpenTournamentBox");
        CheckBracket();
        Speak(call =>
        {
            var season = ClubSeason.Of(call);
            // Add returns the pairing with the new result, and the loop must go on with that one,
            // or it would never see a winner. Winner is 0 while the pairing is undecided.
            for (var own = Bracket.OwnOf(call, season)!; own.Winner == 0;) own = Bracket.Add(call, own, mine, 3, 2);
            season.GoOn(SeriesType.POSTSEASON_FINAL);
            season.Save(call);
        });
        Open("SeasonSceneUI");
        // The play-off is over, so no further game of it is counted.
        var won = Ask(Bracket.Of).Find(pairing => pairing.Series == SeriesType.POSTSEASON_PLAYOFF && pairing.Has(mine))!.First;
        // Both clubs of a pairing have played the same games, so the first one's totals are
        // enough: 3 wins, 1 loss and no draw give "Rounds: 4".
        Assert.Equal($"Rounds: {won.Win + won.Lose + won.Draw}", Sight.Text(host.World, "SeasonMenuUI.label_playOffGame", out _));
        while (Series is SeriesType.POSTSEASON_PLAYOFF or SeriesType.POSTSEASON_FINAL)
        {
            // Play may move the season on, so the series is remembered to tell afterwards whether
            // it has ended and which list of rounds to open.
            var series = Series;
            Walk("tap SeasonLobbySceneUI.OnOpenTournamentBox");
            CheckBracket();
            Play();
            if (Series != series) continue;
            Walk($"tap SeasonMenuUI.{(series == SeriesType.POSTSEASON_PLAYOFF ? "btn_PlayOff" : "btn_Post")}\nwait SeasonPostRoundBoxUI\nseconds 0.5");
            CheckRounds<SeasonPostRoundItemUI>(series, mine);
            Walk("tap SeasonPostRoundBoxUI.OnClickOk\nseconds 0.5");
        }
        Walk("wait SeasonPostResultSceneUI");
        int place = Ask(call => Bracket.PlaceOf(call, mine));
        // Places start at 1 and the array at 0, so second place reads element 1.
        Assert.Equal(Manage.Utility.GetString(TextId.PostseasonPlaces[place - 1]), Sight.Text(host.World, "SeasonPostResultSceneUI.label_Result", out _));
    }

    /// <summary>
    /// Formats a value as its label does: an ERA of 3.456 becomes "3.46", an average of 0.3333
    /// becomes "0.333", and other values lose their fraction.
    /// </summary>
    static string Shown(LeaderType type, float value) => type switch { LeaderType.ERA => $"{value:0.00}", LeaderType.AVG => $"{value:0.000}", _ => $"{(int)value}" };

    /// <summary>
    /// The caller must already have tapped the button that opens the bracket. The box is closed
    /// again at the end.
    /// </summary>
    void CheckBracket()
    {
        Walk("wait SeasonTournamentBoxUI\nseconds 0.5");
        var pairings = Ask(Bracket.Of);
        // Both sides are sorted, since the order of the items in the world need not follow the
        // pairings. Items without a visible score are left out.
        Assert.Equal(pairings.Where(static pairing => pairing.Series == SeriesType.POSTSEASON_PLAYOFF).SelectMany(static pairing => new[] { pairing.First, pairing.Second }).Select(static team => $"{team.Win}W {team.Lose}L {team.Draw}T").Order(),
            host.World.FindAll<SeedTeamItemUI>().Where(static item => item.Object.Shown).Select(static item => Text(item, "label_WinLose")).Where(static text => text.Length > 0).Order());
        // Each decided pairing, in either series, must have exactly one item with its effect
        // shown.
        Assert.Equal(pairings.Count(static pairing => pairing.Winner != 0), host.World.FindAll<SeedTeamItemUI>().Count(static item => item.Object.Find("fx_Group") is { Shown: true }));
        if (pairings.Find(static pairing => pairing.Series == SeriesType.POSTSEASON_FINAL) is { } final)
            Assert.Equal($"{final.First.Win} - {final.First.Lose} {final.Second.Win} - {final.Second.Lose}", string.Join(' ', new[] { 1, 2 }.Select(i => Sight.Text(host.World, $"SeasonTournamentBoxUI.label_Wins[{i}]", out _))));
        Walk("tap SeasonTournamentBoxUI.btnClose\nseconds 0.5");
    }

    /// <summary>Compares the players of a table and their order. Players with the same value may be in any order.</summary>
    /// <param name="column">The column by which the table is sorted.</param>
    void CheckPlayers<TRow>(string column, List<(string Value, string Row)> expected) where TRow : UIBase
    {
        // A long list has only created the rows that are visible, and one or two more.
        var rows = host.World.FindAll<TRow>().Where(static row => row.Object.Shown).ToList();
        // At least four rows are required, so an empty table can't pass. More rows than expected
        // players fail as well.
        Assert.InRange(rows.Count, 4, expected.Count);
        Assert.Equal(expected.Take(rows.Count).Select(static (line, i) => $"{i + 1}. {line.Value}"), rows.Select(row => $"{Text(row, "label_Rank")}. {Text(row, column)}"));
        // Full rows are compared as a set and without the rank, because players with equal values
        // may swap places and ranks.
        Assert.Subset(expected.Select(static line => line.Row).ToHashSet(), rows.Select(static row => Row(row.Object.GetAllBelow<Label>(shownOnly: true).Where(static label => label.Object.Name != "label_Rank").Select(static label => label.PlainText))).ToHashSet());
    }

    /// <summary>Opens the statistics of every game of the club in the list, and compares them with the data on the server.</summary>
    void CheckRounds<TRow>(SeriesType series, int team) where TRow : SeasonGameRowUI
    {
        var games = Ask(call => SeasonBook.Games(call, series)).FindAll(game => game.AwayTeam == team || game.HomeTeam == team);
        var rows = host.World.FindAll<TRow>().Where(static row => row.Object.Shown && row.match is { status: SeasonMatch.Status.MatchEnd, isDayOff: false }).ToList();
        // Without this, a list with no finished games would pass, as the loop would do nothing.
        Assert.NotEmpty(rows);
        foreach (var row in rows)
        {
            var game = games.Find(game => game.Round == row.roundNo);
            Assert.Equal($"{game.AwayScore} - {game.HomeScore}", $"{Text(row, "label_AwayScore")} - {Text(row, "label_HomeScore")}");
            // The handler is called with the row's own round, so each finished game can be opened
            // in turn.
            row.onClickRecord!(row.match!.status, row.roundNo, series);
            Walk("wait SeasonRoundRecordBoxUI\nseconds 0.5");
            // The round may hold several games, and all its sheets are checked, not only the one
            // of this club.
            var sheets = Ask(call => SeasonBook.Sheets(call, series, row.roundNo));
            // Unlike in Row, the texts keep the order of the tree, because the innings must be
            // read in sequence.
            var lines = host.World.FindAll<SeasonMatchScoreGroupUI>().Where(static line => line.Object.Shown).Select(static line => string.Join(' ', line.Object.GetAllBelow<Label>(shownOnly: true).Select(static label => label.PlainText))).ToList();
            foreach (var sheet in sheets)
                foreach (var (side, club) in new[] { (FieldType.Away, sheet.Away), (FieldType.Home, sheet.Home) })
                {
                    string innings = string.Join(' ', sheet.Innings.Where(inning => inning.Side == side).OrderBy(static inning => inning.Inning).Select(static inning => $"{inning.Runs}"));
                    // The space before the totals keeps numbers whole: " 3 7 0 2" doesn't match a
                    // line ending in "13 7 0 2".
                    Assert.Contains(lines, line => line.Contains(innings) && line.EndsWith($" {club.Runs} {club.Hits} {club.Errors} {club.Walks}"));
                }
            // The box has to close before the next row is opened, or the next wait could find the
            // old one.
            Walk("tap SeasonRoundRecordBoxUI.OnClickOk\nseconds 0.5");
        }
    }
}
