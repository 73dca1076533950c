using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tests.Data;

public class TeamBuildingTests : MatchTest
{
    public TeamBuildingTests() => TestTables.Load();

    [Fact]
    public void EveryComputerClubBringsWholeTeam()
    {
        foreach (var row in AiTeamTBL.GetDicData().Values)
        {
            var match = DataLoader.BetweenClubs(row.tID, 3103);
            Assert.NotNull(match);
            var info = match.teamMgr.awayTeam!;
            Assert.Equal(26, info.players.OfType<PlayerBase>().Count());
            Assert.NotNull(info.startPitcher);
            Assert.NotEmpty(match.GetStadiumRes());

            var team = new Team(new GameManager());
            Assert.True(team.Initialize(info));
            Assert.All(team.batters, Assert.NotNull);
            Assert.All(team.pitchers, Assert.NotNull);
            var field = Enumerable.Range(1, 9).Select(position => team.GetDefender((PlayerPosition)position)).ToList();
            Assert.All(field, Assert.NotNull);
            Assert.Equal(9, field.Distinct().Count());
            Assert.All(team.pitchers, static pitcher => Assert.Equal(0, pitcher!.useStamina));
        }
    }
}
