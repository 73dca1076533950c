using Ballclub.Match;

namespace Ballclub;

// The lessons with two real matches: the first two stages of the campaign, one for batting and one for pitching.

/// <summary>
/// The base of steps that need a page of the campaign. It leads there from any scene, and waits for each answer of the
/// server on the way.
/// </summary>
public abstract class CampaignStep(TutorialUI tutorialUI, float delaySecond = 1) : Tutorial_Base(tutorialUI, delaySecond)
{
    const int Chapter = 1;
    const float Often = 0.25f, AskAgain = 3;

    protected static CampaignScene? Campaign => AppScene.sceneType == SceneType.CampaignScene ? AppScene.scene as CampaignScene : null;
    protected static CampaignSubScene? Page => Campaign?.sceneMgr?.currentObject as CampaignSubScene;

    /// <summary>Opens a page, then runs an action there.</summary>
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
                // Closes the result of the last lesson, as if the player had tapped it.
                else if (AppScene.sceneType == SceneType.GamePlayScene) GamePlayScene.Leave(GameMode.Campaign);
                // During a sign-in, the lobby has to open first.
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

/// <summary>Shows the campaign.</summary>
public sealed class Tutorial_Campaign_000(TutorialUI tutorialUI) : CampaignStep(tutorialUI)
{
    protected override void Open() => Go(CampaignSubScene.Type.Chapter);
}

/// <summary>Shows the stages of the first chapter. This step is also used between the two matches and after them.</summary>
public class Tutorial_Campaign_001(TutorialUI tutorialUI) : CampaignStep(tutorialUI)
{
    protected override void Open() => Go(CampaignSubScene.Type.Stage);
}

/// <summary>Opens a stage. The player's touch starts its match.</summary>
public sealed class Tutorial_Campaign_002(TutorialUI tutorialUI, int stage) : CampaignStep(tutorialUI)
{
    const float BeforeReport = 1;

    protected override void Open() => Go(CampaignSubScene.Type.Stage, page => OpenStage(page, stage));

    /// <summary>Starts the match. The step is reported to the server a little later, while the match loads.</summary>
    public override void OnClickFinger()
    {
        tutorialUI.After(BeforeReport, nameof(Finish), Finish);
        tutorialUI.DestroyFinger();
        StartStage();
    }
}

/// <summary>Leads back from the stages to the chapters.</summary>
public sealed class Tutorial_Campaign_007(TutorialUI tutorialUI) : Tutorial_Campaign_001(tutorialUI)
{
    protected override void Press()
    {
        if (Page is CampaignStageScene) Campaign?.OnBack();
    }
}

/// <summary>Leads back from the chapters to the lobby.</summary>
public sealed class Tutorial_Campaign_008(TutorialUI tutorialUI) : CampaignStep(tutorialUI, 0)
{
    protected override void Open() => Go(CampaignSubScene.Type.Chapter);

    protected override void Press()
    {
        if (Page is CampaignChapterScene) Campaign?.OnBack();
    }
}

/// <summary>The end of the tutorial, in the lobby.</summary>
public sealed class Tutorial_Campaign_009(TutorialUI tutorialUI) : Tutorial_Base(tutorialUI)
{
    protected override void Open()
    {
        if (AppScene.sceneType != SceneType.LobbyScene) AppScene.Load(SceneType.LobbyScene, force: true);
    }
}
