/*
 * Tests the club's overview box, the box for a new name, and the boxes for saving time and for
 * upgrades. The constructor signs in an account in memory, and each test sets the money, counters
 * or timers it needs before it opens a box. No server answers here: a request shows as a lock on
 * its packet type, and an answer is imitated by changing the data and then calling
 * PacketHandler.PacketAction.
 */
using Ballclub.Net;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Input;

namespace Ballclub.Tests;

/// <summary>The overview of a club and the change of its name, up to the request. The tours also test the server.</summary>
public sealed class TeamTests : ScreenTest
{
    /// <summary>
    /// Has to equal the price that the box shows, since the rows below expect it in the button's
    /// text and test one unit less.
    /// </summary>
    const int Price = 200;

    static UserInfo User => UserInfo.Inst;

    public TeamTests()
    {
        // The managers are filled here because the boxes read their data from these shared
        // instances when they open.
        NetworkManager.Inst.Initialize(new NotedActions());
        User.SetAccountInfo(1, "[FF0000]Kites", 45);
        UserTeamManager.Inst.SetTeamListTID(3);
    }

    static Label Text(UIBase screen, string name) => screen.Object.Find(name)!.Get<Label>()!;

    /// <summary>
    /// The first change is free even without money. Later ones need the whole price: 200 is enough,
    /// 199 only brings up a toast.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "Change for free", true)]
    [InlineData(1, Price, "Change (200)", true)]
    [InlineData(1, Price - 1, "Change (200)", false)]
    public void Another_name_is_only_requested_with_enough_money(int changes, int cash, string button, bool isSent)
    {
        User.SetNameChangeCount(changes);
        User.SetMoney(MoneyType.Cash, cash);
        Press(TeamManagementBoxUI.Open(), "OnClickTeamNameChange");
        var box = MainUI.GetUI<TeamNameChangeBoxUI>(UI.TeamNameChangeBoxUI)!;
        Assert.Equal(button, Text(box, "label_Change").PlainText);
        Assert.Equal((changes == 0, changes > 0), (box.Object.Find("label_First")!.Active, box.Object.Find("img_ChangeIcon")!.Active));
        box.Object.Find("inputField")!.Get<InputField>()!.Text = "Anvils";
        Press(box, "OnClickChange");
        // The box stays open in both cases, since only the answer to a request closes it.
        Assert.Equal((isSent, !isSent, true), (Packet.IsLock(PROTOCOL_TYPE.R_USER_NAME), ToastUI.main!.isActive, box.isActive));
    }

    /// <summary>
    /// The player could pay in both rows, so the second one proves that Enter alone never spends
    /// money. The field keeps its focus either way.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void Enter_requests_a_free_name_and_otherwise_lets_the_player_go_on_typing(int changes)
    {
        User.SetNameChangeCount(changes);
        User.SetMoney(MoneyType.Cash, Price);
        Press(TeamManagementBoxUI.Open(), "OnClickTeamNameChange");
        var field = MainUI.GetUI<TeamNameChangeBoxUI>(UI.TeamNameChangeBoxUI)!.Object.Find("inputField")!.Get<InputField>()!;
        field.Text = "An-vils";
        Keys.Press(Key.Enter);
        // The key is held for two steps so that the field can notice it before the release.
        host.Step(2);
        Keys.Release(Key.Enter);
        Assert.Equal((changes == 0, true), (Packet.IsLock(PROTOCOL_TYPE.R_USER_NAME), field.IsFocused));
    }

    [Fact]
    public void An_answer_updates_open_boxes_and_closes_the_question()
    {
        var team = TeamManagementBoxUI.Open()!;
        // The colour code belongs to the name and has to appear as text instead of colouring the
        // label.
        Assert.Equal("[FF0000]Kites", Text(team, "label_AccountName").PlainText);
        Assert.Equal(("50%", "45 / 90"), (Text(team, "label_TeamExpPercent").Text, Text(team, "label_TeamExpValue").Text));
        // SetTeamListTID(3) in the constructor counts from one, so the third logo is the active
        // one.
        Assert.Equal([false, false, true, false, false], team.Object.Find("club")!.Children.Where(static c => c.Name == "arrayTeamLogoFx").Select(static c => c.Active));
        Press(team, "OnClickTeamNameChange");
        User.account.accountName = "Anvils";
        // The data has to change before the action runs, because the open box refreshes itself
        // from UserInfo.
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_USER_NAME);
        Assert.Equal(("Anvils", false), (Text(team, "label_AccountName").PlainText, MainUI.IsActiveUI(UI.TeamNameChangeBoxUI)));

        // Beyond the last level the surplus is shown as its own maximum, so 7 points too many read
        // 7 / 7 with a full bar.
        User.SetExp(TeamLevelTBL.maxExp + 7);
        PacketHandler.PacketAction(PROTOCOL_TYPE.A_UNIFORM_BUY, new object());
        Assert.Equal(("100%", "7 / 7", 1f), (Text(team, "label_TeamExpPercent").Text, Text(team, "label_TeamExpValue").Text, team.Object.Find("slider_TeamExp")!.Get<Slider>()!.Part));
    }

    /// <summary>Otherwise, a double click would use up all such items.</summary>
    [Fact]
    public void After_an_item_that_saves_time_the_next_press_uses_only_one_more()
    {
        var row = ItemTBL.GetDataList(ItemEffectType.AccelItem)[0];
        ItemManager.Inst.AddItemBase(row.TID, 10, 0);
        var timer = new ExpireTimer();
        // The timer could use up 20 items but only 10 are owned, so the slider starts at 10.
        timer.Active(20 * row.itemEffectValue);
        var slider = AccelProgressBoxUI.Open(timer)!.Object.GetAllBelow<Slider>().First();
        Assert.Equal(10, slider.Value);
        slider.Value = 1;
        ItemManager.Inst.UseCount(row.TID, 1);
        AccelProgressBoxUI.Refresh(timer);
        // Nine items are left, but the refresh has to keep the chosen 1 instead of going back to
        // the largest number.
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
    public void The_box_of_an_upgrade_closes_when_the_upgrade_is_finished()
    {
        var tree = TeamUpgradeBoxUI.Open()!;
        var node = TeamUpgradeManager.Inst.FindData(201000)!;
        node.SetState(0, 2);
        tree.Apply();
        TeamUpgradeDevelopBoxUI.Open(node);
        // The upgrade must still be running after these 60 steps, which shows that the box doesn't
        // close merely because it was opened.
        host.Step(60);
        Assert.True(MainUI.IsActiveUI(UI.TeamUpgradeDevelopBoxUI));
        Assert.True(host.StepUntil(static () => !MainUI.IsActiveUI(UI.TeamUpgradeDevelopBoxUI), 3));
        Assert.Equal(TeamUpgrade.State.DevelopComplete, node.state);
    }

    /// <summary>
    /// 3 of 8 is 37.5 % and gives 37. An empty tree, 0 of 0, gives 0 instead of a division by zero.
    /// </summary>
    [Theory]
    [InlineData(3, 8, 37)]
    [InlineData(53, 100, 53)]
    [InlineData(0, 0, 0)]
    public void The_progress_of_a_clubs_tree_is_rounded_down(int complete, int all, int percent) => Assert.Equal(percent, TeamDeckSelectItemUI.Percent(complete, all));
}
