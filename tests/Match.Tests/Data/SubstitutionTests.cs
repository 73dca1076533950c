/*
 * Plays matches in which the computer wants to substitute and checks how they go on. A handler set
 * on GameKeeper plays the server: it notes which side asks for which changes, and the match then
 * waits in Pause. The test answers by refusing, or by making the change, lifting the pause and
 * sending the match into ChangePlayer. Other tests look at the choice of the closer and at a
 * change of pitchers that is due when a scene is skipped.
 */
using Ballclub.Match;

namespace Ballclub.Tests;

/// <summary>If a server keeps the match, it decides whether the computer's substitutions are allowed.</summary>
public sealed class SubstitutionTests : MatchTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_match_goes_on_whatever_its_server_decides(bool isAllowed)
    {
        TestTables.Load();
        var played = new WatchedMatch(host, 1, 3103, 3203, 220001);
        var match = played.Match;
        var (side, asked, requests) = (FieldType.Max, new List<ChangeData>(), 0);
        // OK only says that the request has arrived. The decision follows in the loop below, which
        // needs the side and the changes noted here.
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
                // The change is made while the match still pauses. Then the pause is lifted, and
                // last the match is sent on to ChangePlayer.
                match.gameAct.change.ChangePlayer(side, asked, [0, 0, 0]);
                match.gameInterface.OnPause(false);
                match.SetGameState(GameStateType.ChangePlayer, true);
            }
        }
        Assert.Null(played.Failure);
        // This holds for a refusing server too: a refusal neither stops the match nor keeps the
        // computer from asking again.
        Assert.True(requests > 2);
        // Each staff includes the starter, so two are taken off: staffs of 3 and 2 pitchers make 3
        // relievers.
        int relievers = match.gameRecorder.awayTeam.Staff.Count + match.gameRecorder.homeTeam.Staff.Count - 2;
        if (isAllowed) Assert.True(relievers > 2);
        else Assert.Equal(0, relievers);
    }

    /// <summary>Either club is in the field with a narrow lead in the last inning, and then far behind.</summary>
    [Theory, InlineData(InningType.Top), InlineData(InningType.Bottom)]
    public void The_closer_comes_in_to_keep_a_lead(InningType half)
    {
        TestTables.Load();
        var match = new WatchedMatch(host, 1, 3103, 3203, 220001).Match;
        match.gameInfo.SetInning(MatchLength.Innings);
        match.gameInfo.SetInningType(half);
        var pitcher = match.defenseTeam.pitcher!;
        // With one pitch and one batter on record, he is judged as a pitcher who has already been
        // at work.
        pitcher.pitchCount = 1;
        pitcher.recorder!.AddRecord(PitcherRecord.Type.OpponentBat, 1);
        // The run goes to the club in the field, which bats in the other half. In the top half
        // that is the home club, which then leads 1:0.
        match.gameInfo.AddScore(1, half == InningType.Top ? InningType.Bottom : InningType.Top);
        Assert.Equal(PlayerPosition.CP, GameAct.GetPitcherChange(match)!.pitcherPos);
        // The club in the field is now behind 1:6. A change is still proposed, but it must not be
        // the closer.
        match.gameInfo.AddScore(6, half);
        Assert.NotEqual(PlayerPosition.CP, GameAct.GetPitcherChange(match)!.pitcherPos);
    }

    /// <summary>
    /// While the computer's substitution waits for the server, the window keeps showing the last frame. During a player's own
    /// substitution it must go on drawing, or he would see it stutter.
    /// </summary>
    [Fact]
    public void The_window_goes_on_drawing_during_a_players_own_substitution()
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
        // This first pause belongs to the computer's substitution. It is answered in full, so that
        // the match can reach a pitch where the player asks for his own.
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
        // The change is due here but not yet entered. Skipping has to leave it as the next state,
        // so that a single step leads into it.
        match.gameJumper.OnSkip();
        played.Step();
        Assert.Equal(GameStateType.ChangePlayer, match.GetGameState());
    }
}
