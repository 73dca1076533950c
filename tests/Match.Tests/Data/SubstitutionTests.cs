using Ballclub.Match;

namespace Ballclub.Tests;

/// <summary>A server that keeps the match has the last word on the computer's substitutions.</summary>
public sealed class SubstitutionTests : MatchTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_match_goes_on_whatever_its_server_says(bool isAllowed)
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 1, 3103, 3203, 220001);
        var match = played.Match;
        var (side, asked, requests) = (FieldType.Max, new List<ChangeData>(), 0);
        GameKeeper.onSendPlayerChange = (field, changes) =>
        {
            (side, asked) = (field, changes);
            requests++;
            return Net.Result.OK;
        };
        while (match.GetGameState() != GameStateType.GameEnd && played.Failure == null)
        {
            played.Step();
            if (match.GetGameState() != GameStateType.Pause) continue;
            if (!isAllowed) match.gameAct.change.OnRefused();
            else
            {
                match.gameAct.change.ChangePlayer(side, asked, [0, 0, 0]);
                match.gameInterface.OnPause(false);
                match.SetGameState(GameStateType.ChangePlayer, true);
            }
        }
        Assert.Null(played.Failure);
        Assert.True(requests > 2);
        int relievers = match.gameRecorder.awayTeam.Staff.Count + match.gameRecorder.homeTeam.Staff.Count - 2;
        if (isAllowed) Assert.True(relievers > 2);
        else Assert.Equal(0, relievers);
    }

    /// <summary>In the computer's pause the window holds its picture until the server has answered. In his own the player saw it stutter, too.</summary>
    [Fact]
    public void A_player_sees_his_own_substitutions_also_after_those_of_the_computer()
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 1, 3103, 3203, 220001);
        var match = played.Match;
        var (side, asked) = (FieldType.Away, new List<ChangeData>());
        GameKeeper.onSendPlayerChange = (field, changes) =>
        {
            (side, asked) = (field, changes);
            return Net.Result.OK;
        };
        Assert.True(played.RunTo(GameStateType.Pause));
        Assert.True(match.isBetweenScenes);
        match.gameAct.change.ChangePlayer(side, asked, [0, 0, 0]);
        match.gameInterface.OnPause(false);
        match.SetGameState(GameStateType.ChangePlayer, true);
        Assert.True(played.RunTo(GameStateType.Ready2Hit));
        match.gameInterface.OnChangePlayer();
        Assert.Equal((GameStateType.Pause, false), (match.GetGameState(), match.isBetweenScenes));
    }

    [Fact]
    public void Skipping_a_scene_skips_no_change_of_pitchers()
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 1, 3103, 3203, 220001);
        var match = played.Match;
        while (match.GetNextGameState() != GameStateType.ChangePlayer && match.GetGameState() != GameStateType.GameEnd) played.Step();
        match.gameJumper.OnSkip();
        played.Step();
        Assert.Equal(GameStateType.ChangePlayer, match.GetGameState());
    }
}
