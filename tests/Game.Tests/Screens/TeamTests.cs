using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>The team at a glance and the change of its name, up to what is sent. The tours go on to the server.</summary>
public sealed class TeamTests : ScreenTest
{
    const int Price = 200;

    static UserInfo User => UserInfo.Inst;

    public TeamTests()
    {
        NetworkManager.Inst.Initialize(new NotedActions());
        User.SetAccountInfo(1, "[FF0000]Kites", 45);
        UserTeamManager.Inst.SetTeamListTID(3);
    }

    static Label Text(UIBase screen, string name) => screen.Object.Find(name)!.Get<Label>()!;

    [Theory]
    [InlineData(0, 0, "Change for free", true)]
    [InlineData(1, Price, "Change (200)", true)]
    [InlineData(1, Price - 1, "Change (200)", false)]
    public void Only_who_can_pay_asks_for_another_name(int changes, int cash, string button, bool isSent)
    {
        User.SetNameChangeCount(changes);
        User.SetMoney(MoneyType.Cash, cash);
        Press(TeamManagementBoxUI.Open(), "OnClickTeamNameChange");
        var box = MainUI.GetUI<TeamNameChangeBoxUI>(UI.TeamNameChangeBoxUI)!;
        Assert.Equal(button, Text(box, "label_Change").PlainText);
        Assert.Equal((changes == 0, changes > 0), (box.Object.Find("label_First")!.Active, box.Object.Find("img_ChangeIcon")!.Active));
        box.Object.Find("inputField")!.Get<InputField>()!.Text = "Anvils";
        Press(box, "OnClickChange");
        Assert.Equal((isSent, !isSent, true), (Packet.IsLock(PROTOCOL_TYPE.R_USER_NAME), ToastUI.main!.isActive, box.isActive));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Enter_asks_for_a_name_that_costs_nothing_and_leaves_who_has_pressed_it_writing(int changes)
    {
        User.SetNameChangeCount(changes);
        User.SetMoney(MoneyType.Cash, Price);
        Press(TeamManagementBoxUI.Open(), "OnClickTeamNameChange");
        var field = MainUI.GetUI<TeamNameChangeBoxUI>(UI.TeamNameChangeBoxUI)!.Object.Find("inputField")!.Get<InputField>()!;
        field.Text = "An-vils";
        Keys.Press(Key.Enter);
        host.Step(2);
        Keys.Release(Key.Enter);
        Assert.Equal((changes == 0, true), (Packet.IsLock(PROTOCOL_TYPE.R_USER_NAME), field.IsFocused));
    }

    [Fact]
    public void An_answer_renews_what_is_open_and_closes_the_question()
    {
        var team = TeamManagementBoxUI.Open()!;
        Assert.Equal("[FF0000]Kites", Text(team, "label_AccountName").PlainText);
        Assert.Equal(("50%", "45 / 90"), (Text(team, "label_TeamExpPercent").Text, Text(team, "label_TeamExpValue").Text));
        Assert.Equal([false, false, true, false, false], team.Object.Find("club")!.Children.Where(static c => c.Name == "arrayTeamLogoFx").Select(static c => c.Active));
        Press(team, "OnClickTeamNameChange");
        User.account.accountName = "Anvils";
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME);
        Assert.Equal(("Anvils", false), (Text(team, "label_AccountName").PlainText, MainUI.IsActiveUI(UI.TeamNameChangeBoxUI)));

        User.SetExp(TeamLevelTBL.maxExp + 7);
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_UNIFORM_BUY, new object());
        Assert.Equal(("100%", "7 / 7", 1f), (Text(team, "label_TeamExpPercent").Text, Text(team, "label_TeamExpValue").Text, team.Object.Find("slider_TeamExp")!.Get<Slider>()!.Part));
    }

    /// <summary>A double click would else use up all that he has.</summary>
    [Fact]
    public void After_one_item_that_saves_time_the_next_press_uses_one()
    {
        var row = ItemTBL.GetDataList(ItemEffectType.AccelItem)[0];
        ItemManager.Inst.AddItemBase(row.TID, 10, 0);
        var timer = new ExpireTimer();
        timer.Active(20 * row.itemEffectValue);
        var slider = AccelProgressBoxUI.Open(timer)!.Object.GetAllBelow<Slider>().First();
        Assert.Equal(10, slider.Value);
        slider.Value = 1;
        ItemManager.Inst.UseCount(row.TID, 1);
        AccelProgressBoxUI.Refresh(timer);
        Assert.Equal(1, slider.Value);
    }

    [Fact]
    public void The_name_of_a_new_account_is_marked_until_its_change_was_opened()
    {
        GameSetting.isUserInfoBoxNoti = true;
        var team = TeamManagementBoxUI.Open()!;
        var dot = team.Object.GetBelow<GameNotiIconUI>()!.MarkIcon;
        Assert.True(dot.Shown);
        Press(team, "OnClickTeamNameChange");
        Assert.False(dot.Shown);
    }

    [Fact]
    public void An_upgrade_that_is_finished_while_it_is_looked_at_closes_its_box()
    {
        var tree = TeamUpgradeBoxUI.Open()!;
        var node = TeamUpgradeManager.Inst.FindData(201000)!;
        node.SetState(0, 2);
        tree.Apply();
        TeamUpgradeDevelopBoxUI.Open(node);
        host.Step(60);
        Assert.True(MainUI.IsActiveUI(UI.TeamUpgradeDevelopBoxUI));
        Assert.True(host.StepUntil(static () => !MainUI.IsActiveUI(UI.TeamUpgradeDevelopBoxUI), 3));
        Assert.Equal(TeamUpgrade.State.DevelopComplete, node.state);
    }

    [Theory]
    [InlineData(3, 8, 37)]
    [InlineData(53, 100, 53)]
    [InlineData(0, 0, 0)]
    public void A_clubs_tree_counts_whole_percents(int complete, int all, int percent) => Assert.Equal(percent, TeamDeckSelectItemUI.Percent(complete, all));
}
