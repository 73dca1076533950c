using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A lesson in a running match, in two steps that only the client tells apart: the server hears of both together, once the
/// stage is won. The match stands still while she speaks. A stage that was lost or left begins again.
/// </summary>
public abstract class MatchLesson(TutorialUI tutorialUI, TutorialIdx first, int stage) : CampaignStep(tutorialUI)
{
    const float Often = 0.1f, AfterResult = 2.5f;

    /// <summary>So long a match that was just started may take to come.</summary>
    const float StartTime = 4;

    /// <summary>Whether she has had her say at this pitch, and her words at any.</summary>
    bool isShwoDesc, isTold;

    protected TutorialIdx first { get; } = first;
    protected bool isFirst => sequenceMgr.currentState == first;

    protected static GameManager? gameMgr => AppScene.sceneType == SceneType.GamePlayScene ? Instance.gameMgr : null;
    protected static GamePlaySceneUI? Screens => MainUI.GetUI<GamePlaySceneUI>(UI.GamePlayScene);

    /// <summary>The moments at which she speaks.</summary>
    protected abstract bool IsMoment(GameStateType state);

    public override void Enter()
    {
        isShwoDesc = false;
        tutorialUI.Stop(nameof(Watch));
        tutorialUI.Run(Watch(), nameof(Watch));
    }

    public override void Exit()
    {
        base.Exit();
        tutorialUI.Stop(nameof(Watch));
        gameMgr?.gameInterface.OnPause(false);
    }

    IEnumerator<Wait> Watch()
    {
        float waited = 0;
        while (true)
        {
            if (gameMgr is { } match)
            {
                waited = 0;
                var state = match.GetGameState();
                if (state == GameStateType.GameEnd)
                {
                    // Whoever taps the result away at once has won all the same.
                    bool isWon = false;
                    for (float seen = 0; gameMgr != null && !(isWon && seen >= AfterResult); seen += Often)
                    {
                        isWon |= IsWon();
                        yield return Wait.Seconds(Often);
                    }
                    if (isWon)
                    {
                        Report();
                        yield break;
                    }
                    isShwoDesc = false;
                    continue;
                }
                if (!isShwoDesc && IsMoment(state)) Speak(match);
                // Each batter begins with the first step again, as long as something is left to do.
                else if (state == GameStateType.TurnEnd && !isFirst && !match.campaignMission.IsEnd() && !match.campaignMission.IsSatisfy()) Change(first);
                OnWatch(state);
            }
            else if (AppScene.sceneType is SceneType.LobbyScene or SceneType.CampaignScene && (waited += Often) > StartTime)
            {
                waited = 0;
                Go(CampaignSubScene.Type.Stage, Begin);
            }
            yield return Wait.Seconds(Often);
        }
    }

    protected virtual void OnWatch(GameStateType state) { }

    void Speak(GameManager match)
    {
        isShwoDesc = true;
        // From the second time on a finger will do: nobody wants to hear the same before every pitch.
        if (isTold)
        {
            tutorialUI.ApplyFinger(fingerId);
            return;
        }
        isTold = true;
        tutorialUI.ApplyDesc();
        match.gameInterface.OnPause(true);
    }

    void Begin(CampaignSubScene page)
    {
        OpenStage(page, stage);
        StartStage();
    }

    static bool IsWon() => Instance.dataMgr?.campaignResult is { } result && CampaignManager.Inst.GetCurrChapterBase()?.GetStageBase(result.stageID) is { isComplete: true };

    void Report()
    {
        UserInfo.Inst.SetTutorialIDX((int)first);
        tutorialUI.OnNextStep();
    }

    /// <summary>Between the two steps of the lesson, without the server.</summary>
    protected void Change(TutorialIdx to)
    {
        UserInfo.Inst.SetTutorialIDX((int)to);
        tutorialUI.DestroyFinger();
        sequenceMgr.ChangeState(to);
    }

    public override void OnClickDesc()
    {
        tutorialUI.HideDesc();
        tutorialUI.ApplyFinger(fingerId);
        gameMgr?.gameInterface.OnPause(false);
    }

    public override void OnClickFinger() { }
}

/// <summary>At the plate: press when ready for the pitch, then again as the ball reaches the ring.</summary>
public sealed class Tutorial_Campaign_003(TutorialUI tutorialUI) : MatchLesson(tutorialUI, TutorialIdx.Swing, 0)
{
    protected override bool IsMoment(GameStateType state) => state is GameStateType.Ready2Hit or GameStateType.Throw;

    public override void OnPressFinger()
    {
        Screens?.uiBatter?.controlButtonUI?.OnSwingPress();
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
        if (!isFirst) return;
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
