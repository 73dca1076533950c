namespace Ballclub;

// The lessons about developing a card: experience, the tendency tree, jokers and enchanting. The card is always that of
// the first starting pitcher.

/// <summary>The base of these steps. Its methods open the windows between the lobby and the card that a step needs.</summary>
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

/// <summary>Shows the menu that leads to the cards.</summary>
public sealed class Tutorial_Player_001(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenMenu();
}

/// <summary>Shows the roster.</summary>
public sealed class Tutorial_Player_002(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenSquad();
}

/// <summary>Shows the pitcher's card.</summary>
public sealed class Tutorial_Player_003(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenCard();
}

/// <summary>Shows the card's detail window.</summary>
public sealed class Tutorial_Player_004(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenDetail();
}

/// <summary>Uses items to give the card experience.</summary>
public sealed class Tutorial_Player_005(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open()
    {
        OpenDetail();
        With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.OnClickExp());
    }

    protected override void Press() => With<PlayerExpBoxUI>(UI.PlayerExpBoxUI, static box => box.OnClickUse());
}

/// <summary>Shows the new experience, then closes that window.</summary>
public sealed class Tutorial_Player_006(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 2)
{
    protected override void Open()
    {
        OpenDetail();
        if (!MainUI.IsActiveUI(UI.PlayerExpBoxUI)) With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.OnClickExp());
    }

    protected override void Press() => CloseTraining();
}

/// <summary>Shows the card again, with its new level.</summary>
public sealed class Tutorial_Player_006_1(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1)
{
    protected override void Open()
    {
        OpenDetail();
        CloseTraining();
    }
}

/// <summary>Shows the card's tendency tree.</summary>
public sealed class Tutorial_Player_007(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenTendency();
}

/// <summary>Spends a point on the tree's first node.</summary>
public sealed class Tutorial_Player_008(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    const int FirstNode = 1;

    protected override void Open() => OpenTendency();
    protected override void Prepare() => With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.getPlayerNodeItemUI(FirstNode)?.ForceClick());
    protected override void Press() => With<PlayerTendencyNodeDetailBoxUI>(UI.PlayerTendencyNodeDetailBoxUI, static node => node.OnClickNodeDevelopOK());
}

/// <summary>Closes the tendency tree.</summary>
public sealed class Tutorial_Player_009(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1.5f)
{
    protected override void Open() => OpenTendency();
    protected override void Press() => With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.Close());
}

/// <summary>Shows the card's detail window again.</summary>
public sealed class Tutorial_Player_010(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open()
    {
        OpenDetail();
        With<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI, static tree => tree.Close());
    }
}

/// <summary>Shows the page for enchanting the card.</summary>
public sealed class Tutorial_Player_011(TutorialUI tutorialUI) : PlayerStep(tutorialUI)
{
    protected override void Open() => OpenEnchant();
}

/// <summary>Turns jokers into copies of the card.</summary>
public sealed class Tutorial_Player_012(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 1)
{
    protected override void Open()
    {
        OpenEnchant();
        With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getEnchantGroupUI.OnClickJoker());
    }

    protected override void Press() => With<ChangeJokerBoxUI>(UI.ChangeJokerBoxUI, static box => box.OnClickChange());
}

/// <summary>Enchants the card.</summary>
public sealed class Tutorial_Player_013(TutorialUI tutorialUI) : PlayerStep(tutorialUI, 2)
{
    protected override void Open() => OpenEnchant();
    protected override void Press() => With<PlayerDetailBoxUI>(UI.PlayerDetailBoxUI, static detail => detail.getEnchantGroupUI.OnClickEnchant());
}

/// <summary>Shows the result. The coach only speaks after the effects for the new enchantment.</summary>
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

/// <summary>Closes the lineup, which ends these lessons.</summary>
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
