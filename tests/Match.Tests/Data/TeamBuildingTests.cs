/*
 * Builds teams from the computer clubs' tables and checks that they are complete, and that they
 * stay so while players are exchanged. Build takes the away side of a match that DataLoader sets
 * up between two clubs, and AssertWhole holds the rules that must be true after building and again
 * after a substitution. xUnit makes a new instance for each test case, so the constructor has
 * loaded the tables before any test body runs. Further tests cover the batting order, the module
 * type that follows from the game mode, and how a list of earlier changes is worked into a shown
 * team.
 */
using Ballclub.Match;

namespace Ballclub.Tests;

public class TeamBuildingTests : MatchTest
{
    /// <summary>
    /// Both are keys of the club table. Weak is also the opponent in Build, so Build(Weak) pairs
    /// the club with itself; only the away side is used.
    /// </summary>
    const int Weak = 3103, Strong = 4103;

    public TeamBuildingTests() => TestTables.Load();

    static Team Build(int aiTeamID)
    {
        var team = new Team(new GameManager());
        Assert.True(team.Initialize(DataLoader.BetweenClubs(aiTeamID, Weak)!.teamMgr.awayTeam));
        return team;
    }

    /// <summary>
    /// Nine distinct fielders prove that no position is empty and that nobody holds two. OfType
    /// drops empty places, so a gap in the batting order or on the bench lowers a count and fails.
    /// </summary>
    static void AssertWhole(Team team)
    {
        var field = Enumerable.Range(1, 9).Select(position => team.GetDefender((PlayerPosition)position)).ToList();
        Assert.DoesNotContain(null, field);
        Assert.Equal(9, field.Distinct().Count());
        Assert.Equal(9, team.batters.Take(9).OfType<Player>().Distinct().Count());
        Assert.Equal(TeamInfo.batterCount, team.batters.OfType<Player>().Distinct().Count());
        // All batters are also fielders, except the designated hitter.
        foreach (var batter in team.batters.Take(9)) Assert.Same(batter, team.GetDefender(batter!.batterPos));
        // A substitution that moves a player to another place must also renew his own index, or
        // this fails.
        for (int i = 0; i < team.batters.Length; i++) Assert.Equal(i, team.batters[i]!.batterIdx);
    }

    [Fact]
    public void Every_computer_club_has_a_complete_team()
    {
        foreach (var row in AiTeamTBL.GetDicData().Values)
        {
            var match = DataLoader.BetweenClubs(row.tID, Weak);
            Assert.NotNull(match);
            Assert.NotEmpty(match.GetStadiumRes());
            Assert.Equal(2, match.teamMgr.teamCount);
            var team = new Team(new GameManager());
            Assert.True(team.Initialize(match.teamMgr.awayTeam));
            AssertWhole(team);
            Assert.Equal(TeamInfo.pitcherCount, team.pitchers.OfType<Player>().Distinct().Count());
            Assert.All(team.pitchers, static pitcher => Assert.Equal(1, pitcher!.remainStaminaRate));
        }
    }

    [Fact]
    public void Cards_of_computer_clubs_have_the_levels_and_equipment_of_their_tables()
    {
        var team = Build(Strong);
        foreach (var place in AiTeamTBL.GetData(Strong)!.dicAiLineupData.Values)
        {
            // A place in the line-up leads to a player's row, and the playerID of that row leads
            // to the card in the team.
            var row = AiPlayerTBL.GetData(place.aiPlayerID)!;
            var card = team.FindPlayer(row.playerID)!.playerBase;
            Assert.Equal((row.exp_, place.posType, place.index_), (card.playerExp, card.lineupPosition, card.lineupIndex));
            // The row may list more levels than the card has skills, so it is cut to the card's
            // count first.
            Assert.Equal(row.lstSkillLv.Take(card.playerSkill!.skillCount), card.playerSkill.lstPlayerSkill.Select(static skill => skill.skillLevel));
            Assert.Equal(AiStuffSetTBL.GetData(row.aiStuffID)!.lstAiStuffs.Count, card.equipment!.equipCount);
            Assert.All(row.lstTendencyNodeNo, node => Assert.True(card.tendencyBase!.GetNodeBase(node)!.isComplete));
        }
        // The var patterns match null too and only give the two statuses names. The check itself
        // is IsHaveStatValue.
        Assert.All(team.batters, static player => Assert.True(player!.playerBase is { teamBuffStatus: var buffs, uniformBadgeStatus: var badge } && buffs!.IsHaveStatValue() && badge!.IsHaveStatValue()));
    }

    [Fact]
    public void Substitutions_leave_a_complete_team()
    {
        var team = Build(Strong);
        // Everybody is picked before the first change, because the places in these lists have
        // other owners afterwards. Index 10 lies behind the nine who bat, so the pinch hitter
        // comes from the bench.
        Player starter = team.pitcher!, reliever = team.pitchers[7]!, batter = team.batters[3]!, pinchHitter = team.batters[10]!;
        Player shortstop = team.GetDefender(PlayerPosition.SS)!, second = team.GetDefender(PlayerPosition.SB)!;

        Assert.True(team.ChangePlayer(7, starter.cardTID, reliever.cardTID));
        Assert.Same(reliever, team.pitcher);
        Assert.True(starter.isLineupSubPlayer);
        AssertWhole(team);

        Assert.True(team.ChangePlayer(8, batter.cardTID, pinchHitter.cardTID));
        Assert.Same(pinchHitter, team.batters[3]);
        AssertWhole(team);

        // The batter who just left may have been one of these two fielders. AssertWhole has shown
        // that his replacement fields the position he bats for, so the pinch hitter stands in for
        // him here too.
        if (shortstop == batter) shortstop = pinchHitter;
        if (second == batter) second = pinchHitter;
        // Both men are already on the field, so this call trades their positions instead of
        // bringing somebody in.
        Assert.True(team.ChangePlayer(8, shortstop.cardTID, second.cardTID));
        Assert.Same(second, team.GetDefender(PlayerPosition.SS));
        AssertWhole(team);

        // This batter has already left the game, and nobody can replace himself.
        Assert.False(team.ChangePlayer(9, batter.cardTID, second.cardTID));
        Assert.False(team.ChangePlayer(9, second.cardTID, second.cardTID));
    }

    [Fact]
    public void A_reliever_who_began_the_match_can_be_relieved()
    {
        var info = DataLoader.BetweenClubs(Strong, Weak)!.teamMgr.awayTeam!;
        // This has to be set before Initialize, which builds the team from this info.
        info.starter = 6;
        var team = new Team(new GameManager());
        Assert.True(team.Initialize(info));
        foreach (int next in (int[])[7, 11])
        {
            var reliever = team.pitchers[next]!;
            // The pitcher is read anew on each pass, so the second change takes out number 7, who
            // had come in as a reliever himself.
            Assert.True(team.ChangePlayer(8, team.pitcher!.cardTID, reliever.cardTID));
            Assert.Same(reliever, team.pitcher);
        }
        AssertWhole(team);
    }

    [Fact]
    public void The_first_batter_follows_the_ninth()
    {
        var team = Build(Weak);
        for (int i = 0; i < 9; i++) team.IncBattingOrder();
        Assert.Equal(0, team.curBattingOrder);
        // An order beyond the ninth place goes to 0; it doesn't wrap to 12 - 9 = 3.
        team.SetBattingOrder(12);
        Assert.Equal(0, team.curBattingOrder);
        Assert.Same(team.batters[0], team.curBatter);
    }

    /// <summary>
    /// The sub mode can outweigh the play type: a campaign with None is only viewed although Play
    /// is asked for, and so is a season with Net. A season with Single and Pitcher yields Max.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Campaign, GameSubMode.None, PlayType.Play, PlayModuleType.CampaignSingleView)]
    [InlineData(GameMode.Campaign, GameSubMode.Single, PlayType.View, PlayModuleType.CampaignSingleView)]
    [InlineData(GameMode.Campaign, GameSubMode.Single, PlayType.Play, PlayModuleType.CampaignSinglePlay)]
    [InlineData(GameMode.Campaign, GameSubMode.Single, PlayType.Pitcher, PlayModuleType.CampaignSinglePitcher)]
    [InlineData(GameMode.Campaign, GameSubMode.Single, PlayType.Batter, PlayModuleType.CampaignSingleBatter)]
    [InlineData(GameMode.Season, GameSubMode.Net, PlayType.Pitcher, PlayModuleType.SeasonSingleView)]
    [InlineData(GameMode.Season, GameSubMode.Single, PlayType.Play, PlayModuleType.SeasonSinglePlay)]
    [InlineData(GameMode.Season, GameSubMode.Single, PlayType.Pitcher, PlayModuleType.Max)]
    [InlineData(GameMode.Pvp, GameSubMode.Single, PlayType.View, PlayModuleType.PvpSingleView)]
    [InlineData(GameMode.Pvp, GameSubMode.Single, PlayType.Play, PlayModuleType.PvpSinglePlay)]
    [InlineData(GameMode.Editor, GameSubMode.Net, PlayType.Batter, PlayModuleType.SinglePlay)]
    public void The_game_mode_decides_who_plays(GameMode mode, GameSubMode subMode, PlayType type, PlayModuleType module)
    {
        var match = new DataManager(mode);
        match.SetModuleType(subMode, type);
        Assert.Equal(module, match.moduleType);
    }

    /// <summary>A young club has empty places in its bullpen and on its bench, and players in the places after them.</summary>
    [Fact]
    public void A_player_after_an_empty_place_of_the_bench_is_shown_when_he_comes_in()
    {
        var match = DataLoader.BetweenClubs(Strong, Weak)!;
        var club = match.teamMgr.awayTeam!;
        PlayerBase closer = club.GetLineupPitcher(11)!, batter = club.GetLineupBatter(2)!, pinchHitter = club.GetLineupBatter(13)!;
        // Takes out the pitchers at 6 to 10 and the batters at 9 to 12. The closer at 11 and the
        // pinch hitter at 13 keep their indices, now behind a gap.
        club.players = [.. club.players.Where(static card => card is not { pitcherIndex: >= 6 and < 11 } and not { batterIndex: >= 9 and < 13 })];
        // The changes have to be there before SetMatchManager is called, as the teams it prepares
        // are expected to include them.
        match.gameLoader.awayTeamInfo.changeDataList =
        [
            new xChangeData { seqNO = 1, outCardTID = club.startPitcher!.playerTID, inCardTID = closer.playerTID },
            new xChangeData { seqNO = 2, outCardTID = batter.playerTID, inCardTID = pinchHitter.playerTID },
        ];
        var shown = new MatchDetailTeamManager();
        shown.SetMatchManager(match, null, null);
        Assert.Equal(closer.playerTID, shown.matchAwayTeam.startPitcher?.playerTID);
        Assert.Equal(pinchHitter.playerTID, shown.matchAwayTeam.GetLineupBatter(2)?.playerTID);
    }
}
