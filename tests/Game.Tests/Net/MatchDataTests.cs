/*
 * Writes the body of E_MATCH_DATA by hand, field by field, and has GProtocol.OnRecv_E_MATCH_DATA
 * read it into a DataManager. Body appends to one buffer, and Head, Team and Players each add a
 * section, so they must be called in the order in which the parser reads. The fields carry no
 * names or tags: a missing or wider value shifts everything after it. Both tests therefore check
 * that no byte is left over.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

/// <summary>The body of the message in which the match server describes a match.</summary>
public sealed class MatchDataTests : GameTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);

    public MatchDataTests() => TestTables.Load();
    public void Dispose() => listening.Dispose();

    sealed class Body : BodyWriter
    {
        public Body() : base(new WireBuffer()) { }

        public Body Bytes(params ReadOnlySpan<int> values)
        {
            // The cast picks the overload for a single byte. Without it, each value would be
            // written as an int.
            foreach (int value in values) Serialize((byte)value);
            return this;
        }

        public Body Ints(params ReadOnlySpan<int> values)
        {
            foreach (int value in values) Serialize(value);
            return this;
        }

        public PacketRead Read() => new(SERVER_TYPE.ASERVER, (ushort)PROTOCOL_TYPE_AX.E_MATCH_DATA, Written.ToArray());
    }

    static void Head(Body body, int inning, InningType half, int outs, int strikes, int balls, params ReadOnlySpan<int> pitchersOfRecord)
    {
        body.Bytes((int)GameMode.Season, (int)MatchNetStatus.SinglePlay, 1, 0).Ints(9).Bytes(inning, (int)half).Ints(220001, 1).Bytes(outs, strikes, balls).Ints(1, 0);
        body.Serialize(0.0);
        body.Ints(pitchersOfRecord);
    }

    static void Team(Body body, AiTeamData? team, int batter, int pitchCount)
    {
        body.Ints(team?.teamID ?? 0).Bytes(0).Ints(team?.badgeID ?? 0, team?.uniformID ?? 0);
        // Four numbers without a count in front, so an absent team has to write four zeros.
        for (int i = 0; i < 4; i++) body.Ints(team?.lstTeamBuffs[i].teambuffID ?? 0);
        body.Bytes(batter, 0);
        body.Serialize((short)pitchCount);
        body.Ints(0, team?.tID ?? 0);
        body.Serialize("");
    }

    static void Players(Body body, AiTeamData team, int scorer)
    {
        body.Bytes(team.lineupCount);
        foreach (var place in team.dicAiLineupData.Values)
        {
            var card = AiPlayerTBL.GetData(place.aiPlayerID)!;
            body.Ints(card.playerID, card.exp_, card.playerEnchant, 1).Bytes([.. card.lstSkillLv]).Ints(10000);
            body.Bytes((int)place.posType, place.index_ >= LineupRules.FirstPitcher ? place.index_ - LineupRules.FirstPitcher : place.index_, 0, 0);
            // The count 2 leads two pairs of type and value: Bat 3 and Hit2 2. The other players
            // get a count of 0.
            if (place.index_ == scorer) body.Bytes(2, (int)BatterRecord.Type.Bat, 3, (int)BatterRecord.Type.Hit2, 2);
            else body.Bytes(0);
        }
    }

    [Fact]
    public void An_empty_match_takes_165_bytes_and_is_refused()
    {
        var body = new Body();
        Head(body, 1, InningType.Top, 0, 0, 0, 0, 0, 0);
        Team(body, null, 0, 0);
        Team(body, null, 0, 0);
        body.Bytes(0, 0, 0, 0, 0).Ints(0, 0, 0, 0, 0, 0).Bytes(0);
        var reader = body.Read();
        // The head takes 49 bytes and the end 30, which leaves 43 for each team: 49 + 2 * 43 + 30
        // = 165.
        Assert.Equal(165, reader.Left);
        var match = new DataManager(GameMode.Season);
        Assert.False(GProtocol.OnRecv_E_MATCH_DATA(reader, match).isOK);
        Assert.Equal(0, reader.Left);
    }

    [Fact]
    public void A_match_in_the_5th_inning_is_read_completely()
    {
        AiTeamData away = AiTeamTBL.GetData(4103)!, home = AiTeamTBL.GetData(4203)!;
        static int Card(AiTeamData team, int place) => AiPlayerTBL.GetData(team.GetAiLineupData(place)!.aiPlayerID)!.playerID;
        int pitcher = Card(away, 14);
        var body = new Body();
        Head(body, 5, InningType.Bottom, 1, 2, 3, Card(home, 14), pitcher, 0);
        Team(body, away, 4, 57);
        Team(body, home, 6, 41);
        // The count 3 leads three groups of three bytes. By the score checked below, 1, 0, 2 gives
        // the away team two runs and 3, 1, 1 the home team one, while the 9 counts for neither.
        body.Bytes(3, 1, 0, 2, 3, 1, 1, 4, 2, 9);
        Players(body, away, 0);
        Players(body, home, 5);
        // No changes for the away team, two for the home team. Number 2 is written before number
        // 1, but the check below expects them in ascending order.
        body.Bytes(0, 2).Ints(2).Bytes(5, 1).Ints(Card(home, 3), Card(home, 10)).Ints(1).Bytes(4, 1).Ints(Card(home, 2), Card(home, 9));
        // Pairs of runner and pitcher, one for each base. Nobody is on third.
        body.Ints(Card(home, 4), pitcher, Card(home, 5), pitcher, 0, 0).Bytes(0);

        var match = new DataManager(GameMode.Season);
        var reader = body.Read();
        Assert.True(GProtocol.OnRecv_E_MATCH_DATA(reader, match).isOK);
        Assert.Equal(0, reader.Left);
        Assert.True(match.teamMgr.homeTeam!.myTeam);
        Assert.All(match.teamMgr.gameTeams, static team => Assert.Equal(26, team.players.OfType<PlayerBase>().Count()));

        var game = match.gameLoader;
        Assert.Equal((5, InningType.Bottom, 1, 2, 3), (game.playInning, game.playInningType, game.outCount, game.strikeCount, game.ballCount));
        // In the bottom half the home team bats, so the pitch count 57 comes from the away team
        // and batter 6 from the home team.
        Assert.Equal((2, 1, 57, 6), (game.awayTeamInfo.score, game.homeTeamInfo.score, game.defTeam.pitchCount, game.atkTeam.batterIndex));
        Assert.Equal([1, 2], game.homeTeamInfo.changeDataList.Select(static change => change.seqNO));
        Assert.Equal(new xRunnerData(Card(home, 5), pitcher), game.runner_02base);
        Assert.Equal(2, game.homeTeamInfo.FindBatterRecord(Card(home, 5), (int)BatterRecord.Type.Hit2)!.recordValue);
        Assert.Equal((Card(home, 14), pitcher), (game.winPitcherID, game.losePitcherID));
    }
}
