using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A lesson in a running match, in two steps that only the client tells apart: the server hears of both together, once the
/// stage is won. The match stands still while she speaks.
/// </summary>
public abstract class MatchLesson(TutorialUI tutorialUI, TutorialIdx first, int stage) : CampaignStep(tutorialUI)
{
    const float Often = 0.5f, AfterResult = 2.5f, StartTime = 4;

    /// <summary>She has spoken since the step began.</summary>
    bool isDescShown;

    protected bool isFirst => sequenceMgr.currentState == first;

    static GameManager? gameMgr => AppScene.sceneType == SceneType.GamePlayScene ? TheMatch.gameMgr : null;
    protected static GamePlaySceneUI? Screens => MainUI.GetUI<GamePlaySceneUI>(UI.GamePlayScene);

    /// <summary>The moments at which she speaks.</summary>
    protected abstract bool IsMoment(GameStateType state);

    public override void Enter()
    {
        isDescShown = false;
        // As a rule the step before has begun the match, which may take some seconds to come. Begun twice, it would be left.
        if (AppScene.sceneType == SceneType.CampaignScene) tutorialUI.After(StartTime, nameof(Begin), Begin);
        else Begin();
        tutorialUI.Stop(nameof(Watch));
        tutorialUI.Run(Watch(), nameof(Watch));
    }

    void Begin()
    {
        if (AppScene.sceneType is not (SceneType.GamePlayScene or SceneType.LoadScene)) Go(CampaignSubScene.Type.Stage, page =>
        {
            OpenStage(page, stage);
            StartStage();
        });
    }

    public override void Exit()
    {
        base.Exit();
        tutorialUI.CancelAfter(nameof(Begin));
        tutorialUI.Stop(nameof(Watch));
        // Whoever skips the lessons meanwhile has nothing to report.
        tutorialUI.CancelAfter(nameof(Report));
        gameMgr?.gameInterface.OnPause(false);
    }

    IEnumerator<Wait> Watch()
    {
        for (bool isOver = false; !(isOver && IsWon()); isOver |= gameMgr?.GetGameState() == GameStateType.GameEnd)
        {
            // She doesn't talk into a time out.
            if (gameMgr is { pause: false } match)
            {
                var state = match.GetGameState();
                if (!isDescShown && IsMoment(state))
                {
                    isDescShown = true;
                    tutorialUI.ApplyDesc();
                    match.gameInterface.OnPause(true);
                }
                // Each batter begins with the first step again, as long as something is left to do.
                else if (state == GameStateType.TurnEnd && !isFirst && !match.campaignMission.IsEnd() && !match.campaignMission.IsSatisfy())
                {
                    Change(first);
                    yield break;
                }
                OnWatch(state);
            }
            // What she has pointed at was in the match.
            else if (gameMgr == null) tutorialUI.DestroyFinger();
            yield return Wait.Seconds(Often);
        }
        tutorialUI.After(AfterResult, nameof(Report), Report);
    }

    protected virtual void OnWatch(GameStateType state) { }

    /// <summary>Whoever taps the result away at once has won all the same.</summary>
    bool IsWon() => CampaignManager.Inst.GetStageBaseList() is { } stages && stage < stages.Count && stages[stage].isComplete;

    void Report()
    {
        UserInfo.Inst.SetTutorialIDX((int)first);
        tutorialUI.OnNextStep();
    }

    /// <summary>Between the two steps of the lesson, without the server.</summary>
    protected void Change(TutorialIdx to)
    {
        UserInfo.Inst.SetTutorialIDX((int)to);
        sequenceMgr.ChangeState(to);
        tutorialUI.DestroyFinger();
    }

    public override void OnClickDesc()
    {
        tutorialUI.ApplyFinger(fingerId);
        gameMgr?.gameInterface.OnPause(false);
    }

    public override void OnClickFinger() { }
}

/// <summary>At the plate: press when ready for the pitch, then again to swing.</summary>
public sealed class Tutorial_Campaign_003(TutorialUI tutorialUI) : MatchLesson(tutorialUI, TutorialIdx.Swing, 0)
{
    protected override bool IsMoment(GameStateType state) => state is GameStateType.Ready2Hit or GameStateType.Throw;

    public override void OnPressFinger()
    {
        if (Screens is not { } screens) return;
        screens.uiBatter?.controlButtonUI?.OnSwingPress();
        if (isFirst) Change(TutorialIdx.SwingAgain);
        else tutorialUI.DestroyFinger();
    }
}

/// <summary>On the mound: choose a pitch, then hold the button and let go in time.</summary>
public sealed class Tutorial_Campaign_006(TutorialUI tutorialUI) : MatchLesson(tutorialUI, TutorialIdx.ChoosePitch, 1)
{
    bool isThrowStart;

    static PitcherControlUI? Controls => Screens?.uiPitcher?.pitcherControlUI;

    protected override bool IsMoment(GameStateType state) => state == GameStateType.Ready2Hit;

    public override void Enter()
    {
        isThrowStart = false;
        base.Enter();
    }

    protected override void OnWatch(GameStateType state)
    {
        if (isThrowStart || state != GameStateType.ThrowStart) return;
        isThrowStart = true;
        tutorialUI.DestroyFinger();
    }

    public override void OnClickFinger()
    {
        if (Screens == null || !isFirst) return;
        if (Controls?.FirstPitch?.toggle is { } pitch) pitch.IsOn = true;
        Change(TutorialIdx.Pitch);
    }

    public override void OnPressFinger()
    {
        if (!isFirst) Controls?.OnPitchPress();
    }

    public override void OnReleaseFinger()
    {
        if (isFirst || isThrowStart) return;
        isThrowStart = true;
        Controls?.OnPitchRelease();
        tutorialUI.DestroyFinger();
    }
}
