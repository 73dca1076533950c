using Ballclub.Platform.Canvas;

namespace Ballclub.Tests;

/// <summary>Choosing the first club: the test goes through the pages like a new player, and back again.</summary>
public sealed class TeamCreateTests : ScreenTest
{
    public TeamCreateTests()
    {
        AppScene.Load(SceneType.TeamCreateScene, force: true);
        Walk("scene TeamCreateScene\nwait TeamCreateListSceneUI");
    }

    static TeamCreateLineupSceneUI Players => MainUI.GetUI<TeamCreateSceneUI>(UI.TeamCreateScene)!.GetUI<TeamCreateLineupSceneUI>((int)TeamCreateSubScene.Type.LineUp)!;

    /// <summary>The labels below the visible cards.</summary>
    static string Labels()
    {
        var labels = new List<TeamCreateCardLabelUI>();
        Players.Object.GetAllBelow(labels);
        return string.Join(' ', labels.Where(static label => label.isActiveInHierarchy).Select(static label =>
            label.Object.Find("label_Index")!.Get<Label>()!.Text + label.Object.Find("label_Position")!.Get<Label>()!.Text));
    }

    [Fact]
    public void A_press_on_a_banner_opens_its_players_and_the_back_key_returns_to_the_banners()
    {
        // A second press while the page is already turning changes nothing.
        Walk("tap TeamCreateListSceneUI.sprite_BGimg[3]\ntap TeamCreateLineupSceneUI.btnNext\nwait TeamCreateBoxUI\nkey Escape");
        var scene = (TeamCreateScene)AppScene.scene!;
        Assert.Equal((3, "Saltmarch Lanterns"), (scene.setInfo.selTeamTID, Players.Object.Find("label_TeamName")!.Get<Label>()!.Text));
        Assert.Equal("SP1 SP2 SP3 SP4 SP5 LR MR1 CP", Labels());

        Walk("tap TeamCreateLineupSceneUI.OnChangeBatter");
        var places = Labels().Split(' ');
        Assert.Equal(["DH", "C", "1B", "2B", "3B", "SS", "LF", "CF", "RF", "SUB1"], places.Select(static place => place.Split('.')[^1]));
        Assert.Equal(Enumerable.Range(1, 9), places[..9].Select(static place => int.Parse(place.Split('.')[0])).Order());

        Walk("seconds 1\nkey Escape");
        Assert.Equal("SP1 SP2 SP3 SP4 SP5 LR MR1 CP", Labels());
        Walk("seconds 1\nkey Escape\nwait TeamCreateListSceneUI");
        // All banners can be pressed again, and the back key leads no further.
        Walk("seconds 1\nkey Escape\ntap TeamCreateListSceneUI.sprite_BGimg[1]\nwait TeamCreateLineupSceneUI");
        Assert.Equal(1, scene.setInfo.selTeamTID);
    }
}
