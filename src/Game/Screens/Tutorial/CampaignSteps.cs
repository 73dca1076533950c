using Ballclub.Match;

namespace Ballclub;

// Two real matches: the first stages of the campaign, one at the plate and one on the mound.

/// <summary>The way to a page of the campaign, from wherever the player is. It waits for each answer on its way.</summary>
public abstract class CampaignStep(TutorialUI tutorialUI, float delaySecond = 1) : Tutorial_Base(tutorialUI, delaySecond)
{
    const int Chapter = 1;
    const float Often = 0.25f, AskAgain = 3;

    protected static CampaignScene? Campaign => AppScene.sceneType == SceneType.CampaignScene ? AppScene.scene as CampaignScene : null;
    protected static CampaignSubScene? Page => Campaign?.sceneMgr?.currentObject as CampaignSubScene;

    /// <summary>Leads to a page, then does something there.</summary>
    protected void Go(CampaignSubScene.Type page, Action<CampaignSubScene>? then = null)
    {
        tutorialUI.Stop(nameof(Lead));
        tutorialUI.Run(Lead(page, then), nameof(Lead));
    }

    IEnumerator<Wait> Lead(CampaignSubScene.Type page, Action<CampaignSubScene>? then)
    {
        for (float asked = AskAgain; Page is not { } at || at.sceneType != page; asked += Often)
        {
            if (asked >= AskAgain)
            {
                asked = 0;
                if (Page is CampaignChapterScene chapters) chapters.OnClickItem(Chapter);
                else if (Page is CampaignStageScene) Campaign?.OnBack();
                // Out of the result of a lesson, as if he had tapped it away.
                else if (AppScene.sceneType == SceneType.GamePlayScene) GamePlayScene.Leave(GameMode.Campaign);
                // Not from a sign-in, which leads to the lobby first.
                else if (AppScene.sceneType >= SceneType.LobbyScene && AppScene.sceneType is not (SceneType.LoadScene or SceneType.CampaignScene)) AppScene.Load(SceneType.CampaignScene, force: true);
            }
            yield return Wait.Seconds(Often);
        }
        then?.Invoke(Page);
    }

    public override void Exit()
    {
        base.Exit();
        tutorialUI.Stop(nameof(Lead));
    }

    protected static void OpenStage(CampaignSubScene page, int number)
    {
        if (page is CampaignStageScene stages && CampaignManager.Inst.GetStageBaseList() is { } list && number < list.Count) stages.OnClickStage(list[number], true);
    }

    protected static void StartStage() => With<CampaignStageBoxUI>(UI.StageBoxUI, static box => box.OnGameStart());
}

/// <summary>The campaign.</summary>
public sealed class Tutorial_Campaign_000(TutorialUI tutorialUI) : CampaignStep(tutorialUI)
{
    protected override void Open() => Go(CampaignSubScene.Type.Chapter);
}

/// <summary>The stages of its first chapter; also between the two matches and after them.</summary>
public class Tutorial_Campaign_001(TutorialUI tutorialUI) : CampaignStep(tutorialUI)
{
    protected override void Open() => Go(CampaignSubScene.Type.Stage);
}

/// <summary>A stage is opened, and started by the player's finger.</summary>
public sealed class Tutorial_Campaign_002(TutorialUI tutorialUI, int stage) : CampaignStep(tutorialUI)
{
    const float BeforeReport = 1;

    protected override void Open() => Go(CampaignSubScene.Type.Stage, page => OpenStage(page, stage));

    /// <summary>The server hears of it while the match is loaded.</summary>
    public override void OnClickFinger()
    {
        tutorialUI.After(BeforeReport, nameof(Finish), Finish);
        tutorialUI.DestroyFinger();
        StartStage();
    }
}

/// <summary>Back from the stages to the chapters.</summary>
public sealed class Tutorial_Campaign_007(TutorialUI tutorialUI) : Tutorial_Campaign_001(tutorialUI)
{
    protected override void Press()
    {
        if (Page is CampaignStageScene) Campaign?.OnBack();
    }
}

/// <summary>And from the chapters to the lobby.</summary>
public sealed class Tutorial_Campaign_008(TutorialUI tutorialUI) : CampaignStep(tutorialUI, 0)
{
    protected override void Open() => Go(CampaignSubScene.Type.Chapter);

    protected override void Press()
    {
        if (Page is CampaignChapterScene) Campaign?.OnBack();
    }
}

/// <summary>The club is his.</summary>
public sealed class Tutorial_Campaign_009(TutorialUI tutorialUI) : Tutorial_Base(tutorialUI)
{
    protected override void Open()
    {
        if (AppScene.sceneType != SceneType.LobbyScene) AppScene.Load(SceneType.LobbyScene, force: true);
    }
}
