using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tools.Hand;

/// <summary>
/// A season game or ranked match as the server sends it to a player who takes it over, at its beginning or at any later moment.
/// </summary>
static class JoinedMatch
{
    public static DataManager Make(GameMode mode, Chance chance)
    {
        var (home, away) = SeasonClubs.Pair(chance.Range(0, int.MaxValue));
        var setup = new MatchSetup
        {
            Mode = mode, UserSide = (FieldType)chance.Range(0, 2), Stadium = Draw([.. StadiumTBL.GetDicData().Keys.Order()]), Weather = Draw(Tables.Weathers.All).TID, Home = Team(home), Away = Team(away),
        };
        setup.Team(setup.UserSide).Owner = 1;
        var running = new RunningMatch { Mode = mode, Setup = setup, Seed = chance.Range(0, int.MaxValue) };
        int steps = chance.Range(0, 4) switch { < 2 => 0, 2 => chance.Range(0, running.CountStepsLeft()), _ => Draw([0, .. Tense(running.At(0))]) };
        // The server never hands over a half inning that is already over.
        while (running.At(steps).Outs == 3) steps--;
        var match = new DataManager(mode);
        match.SetModuleType(GameSubMode.Single, PlayType.Play);
        return Read(running.SetupAt(running.At(steps), MatchNetStatus.Wait), match);

        SetupTeam Team(int club) => MatchTeams.OfComputer(SeasonClubs.Team(club, chance.Range(1, SeasonClubs.Levels + 1)), chance.Range(0, 5));
        T Draw<T>(IReadOnlyList<T> rows) => rows[chance.Range(0, rows.Count)];
    }

    /// <summary>The steps after which rare things may happen: with three runners on base, or in an extra inning.</summary>
    static IEnumerable<int> Tense(ReckonedMatch match)
    {
        for (int steps = 1; match.Step() != ReckonedStep.End; steps++)
            if (match.Inning > MatchLength.Innings || match.RunnerAt(0).Card > 0 && match.RunnerAt(1).Card > 0 && match.RunnerAt(2).Card > 0) yield return steps;
    }

    /// <summary>Sets up the match by writing and reading the real message.</summary>
    public static DataManager Read(MatchSetup setup, DataManager match)
    {
        var body = new BodyWriter(new WireBuffer());
        setup.Write(body);
        return GProtocol.OnRecv_E_MATCH_DATA(new PacketRead(SERVER_TYPE.ASERVER, (ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA, body.Written.ToArray()), match).isOK
            ? match : throw new InvalidOperationException($"no match can be read of {setup.Mode}");
    }
}
