/*
 * Drives the team picker with ten teams and simulated touches. Apply fills it, taps beside the
 * centre move the choice, and State reads the chosen team, its group and both arrows after each
 * stage.
 */
using Ballclub.Platform.Input;
using Ballclub.TeamSelect;

namespace Ballclub.Tests;

/// <summary>The picker for a team begins in the middle. A press on a neighbour moves that team to the centre.</summary>
public sealed class TeamSelectTests : ScreenTest
{
    [Fact]
    public void A_press_moves_a_team_to_the_centre()
    {
        var info = new SetInfo();
        for (int i = 0; i < 10; i++) info.lstTeams.Add(new TeamBase { teamTID = 100 + i, teamGroupTID = i % 5 + 1 });
        var picker = MainUI.ActiveUI<TeamSelectUI>(eUIRootType.Camera, UI.LobbyScene, new UIResc("TeamManagement", "TeamSelectUI"))!;
        picker.Apply(info, changed: true);
        // Index 4 is the middle of 0 to 9, so team 104 with group 4 % 5 + 1 = 5.
        Assert.Equal((104, 5, true, true), State());

        host.Step(60);
        for (int i = 0; i < 3; i++) Tap(1280 / 2 + 246);
        Assert.Equal((107, 3, true, false), State());
        for (int i = 0; i < 5; i++) Tap(1280 / 2 - 246);
        // An arrow is already hidden with two teams left on its side: 107 has no right arrow, 102
        // no left one.
        Assert.Equal((102, 3, false, true), State());

        // A start team replaces the present choice even when changed is false.
        info.startTeam.Set(info.lstTeams[9]);
        picker.Apply(info, changed: false);
        Assert.Equal((109, 5, true, false), State());

        (int, int, bool, bool) State() => (picker.selectTeamTID, picker.selectGroupTID, picker.Object.Find("goLeftArrow")!.Active, picker.Object.Find("goRightArrow")!.Active);

        void Tap(float x)
        {
            var at = new System.Numerics.Vector2(x / 1280, 0.54f) * Screen.Size;
            Touches.Set(new Touch(0, TouchPhase.Began, at));
            host.Step();
            Touches.Set(new Touch(0, TouchPhase.Ended, at));
            host.Step(60);
        }
    }
}
