namespace Ballclub;

// The lessons about developing the club: a team buff, then an upgrade.

/// <summary>The base of these steps. Its methods open the windows between the lobby and the one that a step needs.</summary>
public abstract class TeamStep(TutorialUI tutorialUI, float delaySecond = 0) : Tutorial_Base(tutorialUI, delaySecond)
{
    protected static TeamManagementBoxUI? OpenClub() =>
        MainUI.IsActiveUI(UI.TeamManagementBoxUI) ? MainUI.GetUI<TeamManagementBoxUI>(UI.TeamManagementBoxUI) : TeamManagementBoxUI.Open();

    protected static void CloseClub() => With<TeamManagementBoxUI>(UI.TeamManagementBoxUI, static club => club.OnClose());

    protected static TeamBuffBoxUI? OpenBuffs()
    {
        OpenClub();
        With<TeamDeckSelectBoxUI>(UI.TeamDeckSelectBoxUI, static doors => doors.OnClose());
        return MainUI.IsActiveUI(UI.TeamBuffBoxUI) ? MainUI.GetUI<TeamBuffBoxUI>(UI.TeamBuffBoxUI) : TeamBuffBoxUI.Open(UserTeamManager.Inst.teamGroupTID);
    }

    protected static TeamUpgradeBoxUI? OpenUpgrades()
    {
        CloseClub();
        return MainUI.IsActiveUI(UI.TeamUpgradeBoxUI) ? MainUI.GetUI<TeamUpgradeBoxUI>(UI.TeamUpgradeBoxUI) : TeamUpgradeBoxUI.Open();
    }

    protected static void CloseNews() => With<TeamLevelUpFxBoxUI>(UI.TeamLevelUpFxBoxUI, static news => news.OnClose());
}

/// <summary>Shows the window for managing the club.</summary>
public sealed class Tutorial_Team(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    protected override void Open() => OpenClub();
}

/// <summary>Shows the list of clubs with buffs, and points at the player's own club.</summary>
public sealed class Tutorial_Team_001(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    const int AllStars = 99, LastOfFirstPage = 3;
    const float SecondPage = -232;

    protected override void Open()
    {
        OpenClub();
        TeamDeckSelectBoxUI.Open();
    }

    protected override void Prepare() => With<TeamDeckSelectBoxUI>(UI.TeamDeckSelectBoxUI, doors =>
    {
        int group = UserTeamManager.Inst.teamGroupTID;
        if (group is not (>= 1 and <= 5 or AllStars)) return;
        doors.MoveScroll(group <= LastOfFirstPage ? 0 : SecondPage);
        fingerId = group == AllStars ? 6 : group;
    });
}

/// <summary>Shows the buffs of the player's club.</summary>
public class Tutorial_Team_002(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    const int CardKind = 1, Group = 2021;

    protected override void Open() => OpenBuffs();

    protected static void PressGroup() =>
        With<TeamBuffBoxUI>(UI.TeamBuffBoxUI, static buffs => buffs.getBuffCardKindUI(0)?.getTeamBuffGroupUI(CardKind, Group)?.OnClickGroup());
}

/// <summary>Opens a group of buffs.</summary>
public sealed class Tutorial_Team_003(TutorialUI tutorialUI) : Tutorial_Team_002(tutorialUI)
{
    protected override void Prepare() => PressGroup();
}

/// <summary>Develops the first buff of the group.</summary>
public sealed class Tutorial_Team_004(TutorialUI tutorialUI) : Tutorial_Team_002(tutorialUI)
{
    protected override void Prepare()
    {
        PressGroup();
        With<TeamBuffBoxUI>(UI.TeamBuffBoxUI, static buffs => buffs.getTeamBuffSelectGroupUI.getList(0)?.OnClickBuff());
    }

    protected override void Press() => With<TeamBuffDevelopBoxUI>(UI.TeamBuffDevelopBoxUI, static box => box.OnClickDevelop());
}

/// <summary>Closes the buffs.</summary>
public sealed class Tutorial_Team_005(TutorialUI tutorialUI) : Tutorial_Team_002(tutorialUI, 2)
{
    protected override void Open()
    {
        base.Open();
        TeamBuffDevelopBoxUI.Close();
        TeamBuffProgressBoxUI.Close();
    }

    protected override void Press() => With<TeamBuffBoxUI>(UI.TeamBuffBoxUI, static buffs => buffs.OnClose());
}

/// <summary>Shows the window for managing the club again.</summary>
public class Tutorial_Team_006(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    protected override void Open() => OpenClub();
}

/// <summary>The same, after the popup with the team's new level.</summary>
public sealed class Tutorial_Team_006_News(TutorialUI tutorialUI) : Tutorial_Team_006(tutorialUI, 3)
{
    protected override void Open() { }

    protected override void Init()
    {
        CloseNews();
        base.Open();
        base.Init();
    }
}

/// <summary>Shows the tree of upgrades.</summary>
public sealed class Tutorial_Team_007_0(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    protected override void Open() => OpenUpgrades();
}

/// <summary>Develops the first upgrade, which is finished at once.</summary>
public sealed class Tutorial_Team_007(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    const int FirstNode = 201000;

    protected override void Open() => OpenUpgrades()?.getNodeItem(FirstNode)?.OnClickItem();
    protected override void Press() => With<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI, static box => box.OnClickImmediate());
}

/// <summary>Closes the club's window, which ends these lessons.</summary>
public sealed class Tutorial_Team_009(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    protected override void Open()
    {
        OpenClub();
        With<TeamUpgradeBoxUI>(UI.TeamUpgradeBoxUI, static tree => tree.OnClose());
    }

    protected override void Init()
    {
        CloseNews();
        base.Init();
    }

    protected override void Press() => CloseClub();
}
