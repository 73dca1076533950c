using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A lesson in a running match. It has two steps, which the server doesn't distinguish: both are reported together when
/// the stage is won. The match is paused while the coach speaks.
/// </summary>
public abstract class MatchLesson(TutorialUI tutorialUI, TutorialIdx first, int stage) : CampaignStep(tutorialUI)
{
    const float Often = 0.5f, AfterResult = 2.5f, StartTime = 4;

    /// <summary>True if the coach has already spoken in this step.</summary>
    bool isDescShown;

    protected bool isFirst => sequenceMgr.currentState == first;

    static GameManager? gameMgr => AppScene.sceneType == SceneType.GamePlayScene ? TheMatch.gameMgr : null;
    protected static GamePlaySceneUI? Screens => MainUI.GetUI<GamePlaySceneUI>(UI.GamePlayScene);

    /// <summary>Returns true in the states in which the coach speaks.</summary>
    protected abstract bool IsMoment(GameStateType state);

    public override void Enter()
    {
        isDescShown = false;
        // The step before has usually started the match, which takes some seconds to load. Starting it a second time
        // would leave the first one.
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
        // If the player skips the tutorial, there is nothing to report any more.
        tutorialUI.CancelAfter(nameof(Report));
        gameMgr?.gameInterface.OnPause(false);
    }

    IEnumerator<Wait> Watch()
    {
        for (bool isOver = false; !(isOver && IsWon()); isOver |= gameMgr?.GetGameState() == GameStateType.GameEnd)
        {
            // The coach doesn't speak while the match is paused.
            if (gameMgr is { pause: false } match)
            {
                var state = match.GetGameState();
                if (!isDescShown && IsMoment(state))
                {
                    isDescShown = true;
                    tutorialUI.ApplyDesc();
                    match.gameInterface.OnPause(true);
                }
                // After each pitch, the lesson starts again with its first step, until the stage's goal is reached.
                else if (state == GameStateType.TurnEnd && !isFirst && !match.campaignMission.IsEnd() && !match.campaignMission.IsSatisfy())
                {
                    Change(first);
                    yield break;
                }
                OnWatch(state);
            }
            // The finger pointed at something in the match, which is over.
            else if (gameMgr == null) tutorialUI.DestroyFinger();
            yield return Wait.Seconds(Often);
        }
        tutorialUI.After(AfterResult, nameof(Report), Report);
    }

    protected virtual void OnWatch(GameStateType state) { }

    /// <summary>Returns true if the stage is won, even if the player has already closed the result.</summary>
    bool IsWon() => CampaignManager.Inst.GetStageBaseList() is { } stages && stage < stages.Count && stages[stage].isComplete;

    void Report()
    {
        UserInfo.Inst.SetTutorialIDX((int)first);
        tutorialUI.OnNextStep();
    }

    /// <summary>Changes between the two steps of the lesson. The server isn't told.</summary>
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

/// <summary>The lesson for batting: press the button when ready for the pitch, then press it again to swing.</summary>
public sealed class Tutorial_Campaign_003(TutorialUI tutorialUI) : MatchLesson(tutorialUI, TutorialIdx.Swing, 0)
{
    // The ball is at the plate half a second after its release. If the coach only spoke then, every swing would be late.
    protected override bool IsMoment(GameStateType state) => state is GameStateType.Ready2Hit or GameStateType.ThrowStart or GameStateType.Throw;

    public override void OnPressFinger()
    {
        if (Screens is not { } screens) return;
        screens.uiBatter?.controlButtonUI?.OnSwingPress();
        if (isFirst) Change(TutorialIdx.SwingAgain);
        // Before the ball is thrown, a press has no effect, and the finger still points at the button.
        else if (TheMatch.gameInfo is { isSwing: true }) tutorialUI.DestroyFinger();
    }
}

/// <summary>The lesson for pitching: choose a pitch, then hold the button and release it at the right moment.</summary>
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
