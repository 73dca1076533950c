namespace Ballclub;

// The club grows: a buff for its kind of players, then an upgrade.

/// <summary>The way from the lobby to the club's boxes, as far as a step needs it.</summary>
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

/// <summary>Where the club is looked after.</summary>
public sealed class Tutorial_Team(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    protected override void Open() => OpenClub();
}

/// <summary>The doors to the buffs; she points at the one of his club.</summary>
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

/// <summary>The tree of his club's buffs.</summary>
public class Tutorial_Team_002(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    const int CardKind = 1, Group = 2021;

    protected override void Open() => OpenBuffs();

    protected static void PressGroup() =>
        With<TeamBuffBoxUI>(UI.TeamBuffBoxUI, static buffs => buffs.getBuffCardKindUI(0)?.getTeamBuffGroupUI(CardKind, Group)?.OnClickGroup());
}

/// <summary>A group of buffs shows what is in it.</summary>
public sealed class Tutorial_Team_003(TutorialUI tutorialUI) : Tutorial_Team_002(tutorialUI)
{
    protected override void Prepare() => PressGroup();
}

/// <summary>Its first buff is developed.</summary>
public sealed class Tutorial_Team_004(TutorialUI tutorialUI) : Tutorial_Team_002(tutorialUI)
{
    protected override void Prepare()
    {
        PressGroup();
        With<TeamBuffBoxUI>(UI.TeamBuffBoxUI, static buffs => buffs.getTeamBuffSelectGroupUI.getList(0)?.OnClickBuff());
    }

    protected override void Press() => With<TeamBuffDevelopBoxUI>(UI.TeamBuffDevelopBoxUI, static box => box.OnClickDevelop());
}

/// <summary>Enough of buffs.</summary>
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

/// <summary>Back among the club's boxes.</summary>
public class Tutorial_Team_006(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    protected override void Open() => OpenClub();
}

/// <summary>The same once the news of its level have been seen.</summary>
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

/// <summary>The tree of upgrades.</summary>
public sealed class Tutorial_Team_007_0(TutorialUI tutorialUI, float delaySecond = 0) : TeamStep(tutorialUI, delaySecond)
{
    protected override void Open() => OpenUpgrades();
}

/// <summary>Its first node is finished at once.</summary>
public sealed class Tutorial_Team_007(TutorialUI tutorialUI) : TeamStep(tutorialUI, 1)
{
    const int FirstNode = 201000;

    protected override void Open() => OpenUpgrades()?.getNodeItem(FirstNode)?.OnClickItem();
    protected override void Press() => With<TeamUpgradeDevelopBoxUI>(UI.TeamUpgradeDevelopBoxUI, static box => box.OnClickImmediate());
}

/// <summary>The club can look after itself.</summary>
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
