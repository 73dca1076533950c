/*
 * Checks that a match rebuilt from stored data is the same as the one that was left.
 * LeftInTheMiddle plays until a suitable moment, the test adds two substitutions and an error, and
 * Save copies the state into a GameLoader as the server would hold it. A second match on its own
 * host is then created from the same clubs, starters and stored data. Describe turns each match
 * into text, and the two texts must be equal. The order matters: what is done to the first match
 * after Save and Describe is not part of the comparison.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tests;

public sealed class TakeOverTests : MatchTest, IDisposable
{
    const int Away = 4103, Home = 4203, Park = 220001;

    readonly IDisposable listening = Log.Capture(out _);

    public TakeOverTests() => TestTables.Load();

    public void Dispose() => listening.Dispose();

    /// <summary>
    /// The rosters can have empty places, which OfType leaves out.
    /// </summary>
    static IEnumerable<Player> Everybody(GameManager match) =>
        new[] { match.awayTeam, match.homeTeam }.SelectMany(static team => team.batters.Concat(team.pitchers)).OfType<Player>();

    /// <summary>What the match server has stored of a match.</summary>
    static GameLoader Save(GameManager match, List<(FieldType Side, xChangeData Change)> changes)
    {
        // Inning, count, runners and pitchers of record come from the keeper, while the figures of
        // each club are gathered from its team, recorder and players in the loop below.
        var keeper = match.gameKeeper!;
        var saved = new GameLoader
        {
            playInning = keeper.playInning, playInningType = keeper.playInningType,
            outCount = keeper.outCount, ballCount = keeper.ballCount, strikeCount = keeper.strikeCount,
            runner_01base = keeper.runner_01Base, runner_02base = keeper.runner_02Base, runner_03base = keeper.runner_03Base,
            winPitcherID = keeper.winPitcherID, losePitcherID = keeper.losePitcherID, savePitcherID = keeper.savePitcherID,
        };
        foreach (var (team, recorder, info) in new[] { (match.awayTeam, match.gameRecorder.awayTeam, saved.awayTeamInfo), (match.homeTeam, match.gameRecorder.homeTeam, saved.homeTeamInfo) })
        {
            info.pitchCount = team.pitcher!.pitchCount;
            info.batterIndex = team.curBattingOrder;
            info.holdCondition = recorder.holdCondition;
            // Innings are counted from 1 and stored up to the current one, for both clubs.
            for (int inning = 1; inning <= saved.playInning; inning++) info.SetInningScore(inning, match.gameInfo.gameScore.GetInningScore(inning, team == match.awayTeam));
            foreach (var player in team.batters.Concat(team.pitchers).OfType<Player>())
            {
                // Only values other than 0 are stored, so a record that is missing after loading
                // has to read as 0.
                for (var type = BatterRecord.Type.Game; type < BatterRecord.Type.RecordMax; type++)
                    if (player.recorder!.GetRecord(type) is not 0 and var value) info.AddBatterRecord(player.cardTID, player.cardTID, (int)type, value);
                for (var type = PitcherRecord.Type.Game; type < PitcherRecord.Type.RecordMax; type++)
                    if (player.recorder!.GetRecord(type) is not 0 and var value) info.AddPitcherRecord(player.cardTID, player.cardTID, (int)type, value);
            }
            // Each club gets its own changes, in the order in which they were made, since a later
            // one may build on an earlier one.
            info.changeDataList = [.. changes.Where(entry => entry.Side == team.fieldType).Select(static entry => entry.Change)];
        }
        return saved;
    }

    static string Describe(GameManager match)
    {
        // Everything that must survive goes into one text, so a single comparison covers it and a
        // failure shows the line that differs. A value not written here isn't compared.
        var (info, keeper) = (match.gameInfo, match.gameKeeper!);
        var text = new System.Text.StringBuilder();
        text.AppendLine($"inning {info.inning} {info.inningType}, {info.outCount} out, {info.ballCount}-{info.strikeCount}, {info.awayScore}:{info.homeScore}");
        text.AppendLine($"on base {keeper.runner_01Base} {keeper.runner_02Base} {keeper.runner_03Base}, at bat {match.attackTeam.curBatter!.cardTID}");
        text.AppendLine($"of record {keeper.winPitcherID} {keeper.losePitcherID} {keeper.savePitcherID}");
        foreach (var team in new[] { match.awayTeam, match.homeTeam })
        {
            var line = team == match.awayTeam ? info.gameScore.awayRecord : info.gameScore.homeRecord;
            text.AppendLine($"{team.fieldType}: {string.Join(' ', Enumerable.Range(1, info.inning).Select(inning => info.gameScore.GetInningScore(inning, team == match.awayTeam)))}, {line.hits} hits, {line.balls} walks, {line.errors} errors");
            text.AppendLine($"  pitching {team.pitcher!.cardTID} with {team.pitcher.pitchCount}, next {team.curBattingOrder}");
            text.AppendLine($"  field {string.Join(' ', Enumerable.Range(1, 9).Select(position => team.GetDefender((PlayerPosition)position)!.cardTID))}");
            text.AppendLine($"  order {string.Join(' ', team.batters.Select(static player => player!.cardTID))}");
        }
        // Players who haven't taken part are left out. Sorting by card makes the text independent
        // of the places in the roster, which substitutions can change.
        foreach (var player in Everybody(match).Where(static player => player.recorder!.isGamePlay).OrderBy(static player => player.cardTID))
            text.AppendLine($"  {player.cardTID}: {string.Join(' ', player.batterRec!.record)} / {string.Join(' ', player.pitcherRec!.record)}");
        return text.ToString();
    }

    [Fact]
    public void A_match_continues_exactly_as_it_was_left()
    {
        var match = LeftInTheMiddle();

        // A reliever and a new shortstop have just come in.
        var field = match.Match.defenseTeam;
        List<(FieldType, xChangeData)> changes = [];
        // The pairs are read before the first change is made. Both players coming in are from
        // places behind the starters, the seventh pitcher and the twelfth batter.
        foreach (var (outPlayer, inPlayer) in new[] { (field.pitcher!, field.pitchers[6]!), (field.GetDefender(PlayerPosition.SS)!, field.batters[11]!) })
        {
            Assert.True(field.ChangePlayer(match.Match.gameInfo.inning, outPlayer.cardTID, inPlayer.cardTID));
            // The numbers start at 1 and follow the order of the changes, so the reliever is 1 and
            // the shortstop 2.
            changes.Add((field.fieldType, new xChangeData { seqNO = changes.Count + 1, inning = (byte)match.Match.gameInfo.inning, inCardTID = inPlayer.cardTID, outCardTID = outPlayer.cardTID }));
        }
        // The error is made after the substitutions and before saving, so the stored match has an
        // error to restore.
        field.GetDefender(PlayerPosition.CF)!.recorder!.OnError(1);
        // The new match has to begin with the starters. The reliever then comes in through the
        // stored changes, as he did in the first match.
        int away = match.Match.awayTeam.teamInfo.starter, home = match.Match.homeTeam.teamInfo.starter;
        var saved = Save(match.Match, changes);
        var before = Describe(match.Match);
        // The pitcher of the club at bat is measured, who is resting and has already lost strength
        // in an earlier half.
        float strength = Resting(match.Match).remainStaminaRate;

        // A run after an error is charged to no pitcher, even if the server continues the match.
        int runner = match.Match.gameKeeper!.GetRunnersAfterTurn().First(static runner => runner.cardTID > 0).cardTID;
        // This comes after saving and describing, so it can't disturb the comparison. From here on
        // the runner is listed with 0 in place of a pitcher.
        match.Match.attackTeam.FindBatter(runner)!.recorder!.OnBaseByError();
        Assert.Contains(new xRunnerData(runner, 0), match.Match.gameKeeper.GetRunnersAfterTurn());

        var other = new HeadlessHost();
        GameContent.Into(other);
        var set = DataLoader.BetweenClubs(Away, Home, Park)!;
        // The starters are set before the stored data is applied and before the match is created
        // from the set.
        set.SetStartPitcher(FieldType.Away, away);
        set.SetStartPitcher(FieldType.Home, home);
        set.ApplyGameLoader(saved);
        match = new WatchedMatch(other, set);
        Assert.Equal(before, Describe(match.Match));
        // The stored changes are history. If they were still waiting here, the new match would
        // make them a second time.
        Assert.Empty(match.Match.gameAct.change.offenseTeamChangeList.Concat(match.Match.gameAct.change.defenseTeamChangeList));
        // The server only knows the number of his pitches, not how much strength each of them took.
        Assert.Equal(strength, Resting(match.Match).remainStaminaRate, 0.05f);
        // Equal values aren't enough: the rebuilt match must also be able to play on to the end of
        // the half inning.
        Assert.True(match.RunTo(GameStateType.ChangeInning));

        // A pitcher who has thrown more pitches than he has strength for has none left.
        saved.awayTeamInfo.pitchCount = saved.homeTeamInfo.pitchCount = 300;
        // The stored data is applied again, this time to the running match. 300 pitches must give
        // a rate of exactly 0, not a negative one.
        saved.ApplyMatchGame(match.Match);
        Assert.Equal(0, Resting(match.Match).remainStaminaRate);

        static Player Resting(GameManager match) => match.attackTeam.pitcher!;
    }

    /// <summary>
    /// The first match that reaches a pitch with balls, strikes, outs and runners, and with a tired pitcher on the bench, before anybody
    /// has been substituted.
    /// </summary>
    static WatchedMatch LeftInTheMiddle()
    {
        // Seeds 1 to 29 are tried in turn, each with a fresh host, so nothing from a rejected
        // match remains.
        for (ulong seed = 1; seed < 30; seed++)
        {
            var begun = new HeadlessHost();
            GameContent.Into(begun);
            var match = new WatchedMatch(begun, seed, Away, Home, Park);
            // Noted before the first step, to be compared with the lineup at the wanted moment. If
            // somebody was substituted by then, the next seed is tried, because Save would lack
            // that change.
            var starters = Playing(match.Match);
            while (!IsWanted(match.Match) && match.Match.GetGameState() != GameStateType.GameEnd && match.Failure == null) match.Step();
            Assert.Null(match.Failure);
            if (IsWanted(match.Match) && Playing(match.Match) == starters) return match;
        }
        throw new InvalidOperationException("the computer substitutes somebody in every match");

        // The first nine batters are listed in batting order and the pitcher comes last, so a
        // change of order counts as a difference too.
        static string Playing(GameManager match) => string.Join(' ', new[] { match.awayTeam, match.homeTeam }
            .SelectMany(static team => team.batters.Take(9).Append(team.pitcher)).Select(static player => player!.cardTID));

        // Outs, balls, strikes and at least one runner must all be present, so that a value lost
        // in loading shows up as a difference. A rate below 0.95 means that the resting pitcher
        // has visibly tired.
        static bool IsWanted(GameManager match) => match.GetGameState() == GameStateType.Ready2Hit && match.gameInfo is { inning: >= 2, outCount: > 0, ballCount: > 0, strikeCount: > 0 } &&
            Enumerable.Range(0, 3).Any(i => match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i) != null) && match.attackTeam.pitcher!.remainStaminaRate < 0.95f;
    }
}
