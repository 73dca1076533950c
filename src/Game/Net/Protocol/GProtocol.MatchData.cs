/*
 * Converts one setup message into the two objects that a match is loaded from: a DataLoader with
 * the rules and both rosters, and a GameLoader with the score, bases and counts. Each SetupTeam is
 * therefore converted twice, by TeamOf for the roster and by ProgressOf for what has happened so
 * far. The DataLoader is applied first, and the GameLoader only if that succeeded. RunnerOf and
 * ChangesOf also serve the handlers of a match that the server plays, so changes to them show up
 * there too.
 */
using Ballclub.Match;

namespace Ballclub.Net;

// The data with which a match starts or continues: both teams with everything that belongs to their cards, and the current situation.
public static partial class GProtocol
{
    public static Result OnRecv_E_MATCH_DATA(PacketRead reader, DataManager dataMgr)
    {
        var setup = MatchSetup.Read(reader);
        // Decides both flags, so exactly one team is the user's. Any value other than Home makes
        // it the away team.
        bool isUserHome = setup.UserSide == FieldType.Home;
        var data = new DataLoader
        {
            gameMode = setup.Mode, gameRule = setup.Rule, maxInning = setup.MaxInning, stadiumTID = setup.Stadium, weatherTID = setup.Weather,
            playSpeed = setup.PlaySpeed, playTime = setup.PlayTime, startDate = setup.StartDate,
            awayTeamData = TeamOf(setup.Away, !isUserHome), homeTeamData = TeamOf(setup.Home, isUserHome),
            lstCastSkill = setup.Skills.ConvertAll(static skill => new CastSkill(skill.Side, skill.Player, skill.Skill)),
        };
        // Runners has to hold three entries, for first, second and third base in that order.
        var game = new GameLoader
        {
            netStatus = setup.Status, playInning = setup.Inning, playInningType = setup.Half,
            outCount = setup.Outs, strikeCount = setup.Strikes, ballCount = setup.Balls,
            winPitcherID = setup.Winner, losePitcherID = setup.Loser, savePitcherID = setup.Saver,
            awayTeamInfo = ProgressOf(setup.Away), homeTeamInfo = ProgressOf(setup.Home),
            runner_01base = RunnerOf(setup.Runners[0]), runner_02base = RunnerOf(setup.Runners[1]), runner_03base = RunnerOf(setup.Runners[2]),
        };
        // A match without both teams must not start.
        return data.ApplyMatchData(dataMgr) && dataMgr.ApplyGameLoader(game) ? Result.OK : Result.Failed;
    }

    /// <summary>
    /// Creates an object for an empty base as well, so whether a base is taken has to be read from
    /// its IDs.
    /// </summary>
    static xRunnerData RunnerOf(BaseRunner runner) => new(runner.Card, runner.Pitcher);

    /// <summary>
    /// The batter and pitcher index are also set in ProgressOf from the same fields, so a change to
    /// one has to be made in both.
    /// </summary>
    static xTeamLoadData TeamOf(SetupTeam team, bool isUserTeam) => new()
    {
        userID = team.Owner, isUserTeam = isUserTeam, teamGroupTID = team.Team, rosterNo = team.Roster, teamName = team.Name, badgeTID = team.Badge, teamUniformTID = team.Uniform,
        lstBuffTID = [.. team.Buffs], batterIndex = team.Batter, pitcherIndex = team.Starter, players = team.Players.ConvertAll(PlayerOf),
    };

    static xPlayerData PlayerOf(SetupPlayer player)
    {
        var made = new xPlayerData
        {
            cardTID = player.Card, cardExp = player.Experience, cardEnchant = player.Enchant, cardCount = player.Copies, remainStamina = player.Stamina,
            position = player.Position, lineupIndex = player.Place, lstSkillLv = [.. player.Skills],
            lstTendency = player.Nodes.ConvertAll(static node => new xPlayerTendency { nodeNo = node.Node, nodeLevel = node.Points }),
        };
        // The pieces are added to a list that xPlayerData has to create itself. Each piece gets
        // its bonuses before it is added.
        foreach (var (stuff, bonuses) in player.Stuff)
        {
            var piece = new xPlayerStuff { stuffTID = stuff };
            foreach (var bonus in bonuses) piece.SetAddStat(bonus.Stat, bonus.Value);
            made.lstStuff.Add(piece);
        }
        return made;
    }

    static xTeamLoadInfo ProgressOf(SetupTeam team)
    {
        var info = new xTeamLoadInfo
        {
            teamTID = team.Team, userID = team.Owner, batterIndex = team.Batter, pitcherIndex = team.Starter, pitchCount = team.PitchCount, holdCondition = team.HoldCondition,
            inningScore = team.Innings.ConvertAll(static inning => new xInningScore(inning.Inning, inning.Runs)),
            changeDataList = ChangesOf(team.Changes),
        };
        // ChangesOf keeps the order of the message, so the list is sorted here before the match is
        // loaded from it.
        info.changeDataList.Sort(xChangeData.Compare);
        // A player's records all go to one side, pitching or batting, depending on the player's
        // role in the setup.
        foreach (var player in team.Players)
            foreach (var (type, value) in player.Records)
                if (player.IsPitcher) info.AddPitcherRecord(player.Card, player.Card, type, value);
                else info.AddBatterRecord(player.Card, player.Card, type, value);
        return info;
    }

    /// <summary>
    /// Fields are assigned by name, so the outgoing and incoming cards can't be swapped by their
    /// order in the message.
    /// </summary>
    static List<xChangeData> ChangesOf(List<MatchChange> changes) =>
        changes.ConvertAll(static change => new xChangeData { seqNO = change.Number, inning = change.Inning, inningType = change.Half, outCardTID = change.Out, inCardTID = change.In });
}
