namespace Ballclub;

// A card grows: training, the tendency tree, jokers and enchanting. All of it happens to the first starting pitcher.

/// <summary>The way from the lobby to the card's window, as far as a step needs it.</summary>
public abstract class PlayerStep(TutorialUI tutorialUI, float delaySecond = 0) : Tutorial_Base(tutorialUI, delaySecond)
{
    protected static void OpenMenu()
    {
        if (MainBottomUI.instance is { isOpenMenu: false } bar) bar.OnToggleMenuOpen();
    }

    protected static PlayerManagementBoxUI? OpenSquad()
    {
        OpenMenu();
        return MainUI.IsActiveUI(UI.PlayerManagementBoxUI) ? MainUI.GetUI<PlayerManagementBoxUI>(UI.PlayerManagementBoxUI) : PlayerManagementBoxUI.Open();
    }

    protected static void OpenCard()
    {
        if (!MainUI.IsActiveUI(UI.PlayerInfoBoxUI)) OpenSquad()?.getPlayerManagementUI.getRosterPitcherCardUI(0).OnClickCard();
    }

    protected static void OpenDetail()
    {
        if (MainUI.IsActiveUI(UI.PlayerDetailBoxUI)) return;
        OpenCard();
        With<PlayerInfoBoxUI>(UI.PlayerInfoBoxUI, static card => card.OnClickDetail());
    }

    protected static void OpenTendency()
    {
        OpenDetail();
        if (!MainUI.IsActiveUI(UI.PlayerTendencyBoxUI)) With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getPlayerDetailMainGroupUI.OnClickProperty());
    }

    protected static void OpenEnchant()
    {
        OpenDetail();
        With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getPlayerDetailMainGroupUI.OnClickEnchant());
    }

    protected static void CloseTraining() => With<PlayerExpBoxUI>(UI.PlayerExpBoxUI, static box => box.OnClose());
}

/// <summary>The menu that leads to the cards.</summary>
public sealed class Tutorial_Player_001(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenMenu();
}

/// <summary>The roster.</summary>
public sealed class Tutorial_Player_002(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenSquad();
}

/// <summary>His card.</summary>
public sealed class Tutorial_Player_003(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenCard();
}

/// <summary>His window, from which he is trained.</summary>
public sealed class Tutorial_Player_004(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenDetail();
}

/// <summary>Notebooks are used.</summary>
public sealed class Tutorial_Player_005(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open()
    {
        OpenDetail();
        With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.OnClickExp());
    }

    protected override void Press() => With<PlayerExpBoxUI>(UI.PlayerExpBoxUI, static box => box.OnClickUse());
}

/// <summary>The bar has climbed; the training is over.</summary>
public sealed class Tutorial_Player_006(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 2)
{
    protected override void Open()
    {
        OpenDetail();
        if (!MainUI.IsActiveUI(UI.PlayerExpBoxUI)) With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.OnClickExp());
    }

    protected override void Press() => CloseTraining();
}

/// <summary>He looks stronger.</summary>
public sealed class Tutorial_Player_006_1(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1)
{
    protected override void Open()
    {
        OpenDetail();
        CloseTraining();
    }
}

/// <summary>The tree of his tendencies.</summary>
public sealed class Tutorial_Player_007(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenTendency();
}

/// <summary>Its first node takes a point.</summary>
public sealed class Tutorial_Player_008(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    const int FirstNode = 1;

    protected override void Open() => OpenTendency();
    protected override void Prepare() => With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.getPlayerNodeItemUI(FirstNode)?.ForceClick());
    protected override void Press() => With<PlayerTendencyNodeDetailBoxUI>(UI.PlayerTendencyNodeDetailBoxUI, static node => node.OnClickNodeDevelopOK());
}

/// <summary>Enough of the tree.</summary>
public sealed class Tutorial_Player_009(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1.5f)
{
    protected override void Open() => OpenTendency();
    protected override void Press() => With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.Close());
}

/// <summary>Back in his window.</summary>
public sealed class Tutorial_Player_010(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open()
    {
        OpenDetail();
        With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.Close());
    }
}

/// <summary>The page that enchants him.</summary>
public sealed class Tutorial_Player_011(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenEnchant();
}

/// <summary>Jokers become copies of him.</summary>
public sealed class Tutorial_Player_012(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1)
{
    protected override void Open()
    {
        OpenEnchant();
        With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getEnchantGroupUI.OnClickJoker());
    }

    protected override void Press() => With<ChangeJokerBoxUI>(UI.ChangeJokerBoxUI, static box => box.OnClickChange());
}

/// <summary>He is enchanted.</summary>
public sealed class Tutorial_Player_013(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 2)
{
    protected override void Open() => OpenEnchant();
    protected override void Press() => With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getEnchantGroupUI.OnClickEnchant());
}

/// <summary>He has become better, which is celebrated before she speaks.</summary>
public sealed class Tutorial_Player_014(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 4)
{
    protected override void Open() => OpenEnchant();
    protected override void Prepare() => With<SkillUpFxBoxUI>(UI.SkillUpFxBoxUI, static news => news.Close());

    protected override void Press()
    {
        With<SkillUpFxBoxUI>(UI.SkillUpFxBoxUI, static news => news.Close());
        With<EffectPlayerEnchantBoxUI>(UI.EffectPlayerEnchantBoxUI, static news => news.Close());
        Hide(UI.PlayerDetailBoxUI);
    }
}

/// <summary>The squad can look after itself.</summary>
public sealed class Tutorial_Player_015(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open()
    {
        Hide(UI.PlayerDetailBoxUI);
        Hide(UI.PlayerInfoBoxUI);
        OpenSquad();
    }

    protected override void Press() => With<PlayerManagementBoxUI>(UI.PlayerManagementBoxUI, static squad => squad.OnClose());
}
