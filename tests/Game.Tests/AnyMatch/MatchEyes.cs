using Ballclub.Match;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>
/// Describes the situation of a match and everybody's statistics. The words are the same for the server, a watched match and a
/// played one, so that they can be compared.
/// </summary>
static class MatchEyes
{
    /// <summary>
    /// Wins, losses and similar numbers aren't compared. They are only final at the end, and a watched match
    /// isn't told when a hold is taken back.
    /// </summary>
    static readonly PitcherRecord.Type[] credits =
        [PitcherRecord.Type.Win, PitcherRecord.Type.Lose, PitcherRecord.Type.Save, PitcherRecord.Type.Hold, PitcherRecord.Type.QS, PitcherRecord.Type.CG, PitcherRecord.Type.SHO];

    // --- On the server

    public static string Standing(RunningMatch match)
    {
        var play = match.At(0);
        return $"{play.Half} {play.Inning}, {play.Outs} out, {match.Balls}-{match.Strikes}, {play.Away.Runs}:{play.Home.Runs}, {play.Defence.Cards[play.Defence.Pitcher].Id} pitches to {play.Attack.Cards[play.Attack.Next].Id}, on base {play.RunnerAt(0).Card} {play.RunnerAt(1).Card} {play.RunnerAt(2).Card}";
    }

    public static string Lines(ReckonedMatch match) => Lines(match.Away) + Lines(match.Home);

    static string Lines(MatchSide side) => $"{side.Runs} runs, {side.Hits} hits, {side.Walks} walks\n" + string.Concat(Enumerable.Range(0, MatchSide.Places)
        .Where(place => side.Line(place)[0] > 0).OrderBy(place => side.Cards[place].Id).Select(place => Line(side.Cards[place].Id, side.Line(place).ToArray(), place >= MatchSide.FirstPitcher)));

    static string Line(int card, int[] values, bool isPitcher)
    {
        if (isPitcher)
            foreach (var credit in credits) values[(int)credit] = 0;
        return $"{card}: {string.Join(' ', values)}\n";
    }

    // --- In a match that is played

    public static string Standing(GameManager match)
    {
        var info = match.gameInfo;
        int On(E_PLAYER_POSITION role) => match.playerMgr.GetPlayer(role)?.cardTID ?? 0;
        return $"{info.inningType} {info.inning}, {info.outCount} out, {info.ballCount}-{info.strikeCount}, {info.awayScore}:{info.homeScore}, {match.defenseTeam.pitcher!.cardTID} pitches to {match.attackTeam.curBatter!.cardTID}, "
            + $"on base {On(E_PLAYER_POSITION.ePP_RUNNER_1B)} {On(E_PLAYER_POSITION.ePP_RUNNER_2B)} {On(E_PLAYER_POSITION.ePP_RUNNER_3B)}";
    }

    public static string Lines(GameManager match) => Lines(match.gameRecorder.awayTeam) + Lines(match.gameRecorder.homeTeam);

    /// <summary>
    /// Errors are compared for each player. The scoreboard counts only one error for each fielder and play, even if he made several.
    /// </summary>
    static string Lines(TeamRecorder side) => $"{side.record!.runs} runs, {side.record.hits} hits, {side.record.balls} walks\n"
        + string.Concat(side.playerRecorders.Where(static player => player.isGamePlay).OrderBy(static player => player.cardTID)
            .Select(static player => Line(player.cardTID, [.. player.pitcherRecord.isGamePlay ? player.pitcherRecord.record : player.batterRecord.record], player.pitcherRecord.isGamePlay)));

    // --- In a match that is watched

    /// <param name="teams">Where the screens find the pitcher and the batter.</param>
    public static string Watched(GameLoader match, MatchDetailTeamManager teams)
    {
        var (attack, defence) = match.playInningType == InningType.Top ? (teams.matchAwayTeam, teams.matchHomeTeam) : (teams.matchHomeTeam, teams.matchAwayTeam);
        return Watched(match.playInningType, match.playInning, match.outCount, attack.GetLineupBatter(match.atkTeam.batterIndex)?.playerTID, defence.startPitcher?.playerTID, match.defTeam.pitchCount,
            match.runner_01base.cardTID, match.runner_02base.cardTID, match.runner_03base.cardTID) + Lines(match.awayTeamInfo) + Lines(match.homeTeamInfo);
    }

    public static string Watched(ReckonedMatch match) => Watched(match.Half, match.Inning, match.Outs, match.Attack.Cards[match.Attack.Next].Id, match.Defence.Cards[match.Defence.Pitcher].Id, match.Defence.PitchCount,
        match.RunnerAt(0).Card, match.RunnerAt(1).Card, match.RunnerAt(2).Card)
        + Records(match.Away) + Records(match.Home);

    static string Watched(InningType half, int inning, int outs, int? batter, int? pitcher, int pitches, int first, int second, int third) =>
        $"{half} {inning}, {outs} out, {pitcher} pitches to {batter}, {pitches} pitches, on base {first} {second} {third}\n";

    static string Lines(xTeamLoadInfo side)
    {
        var pitchers = side.pitcherRecords.ToHashSet();
        return $"{side.score} runs\n" + string.Concat(side.batterRecords.Concat(side.pitcherRecords).GroupBy(static record => record.cardTID).OrderBy(static card => card.Key).Select(card =>
        {
            int[] values = new int[RecordCount.Max];
            foreach (var record in card) values[record.recordType] += record.recordValue;
            return Line(card.Key, values, pitchers.Contains(card.First()));
        }));
    }

    static string Records(MatchSide side) => $"{side.Runs} runs\n" + Lines(side)[(Lines(side).IndexOf('\n') + 1)..];
}
