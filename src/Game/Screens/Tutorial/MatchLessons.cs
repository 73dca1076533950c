using Ballclub.Match;

namespace Ballclub;

/// <summary>
/// A lesson in a running match, in two steps that only the client tells apart: the server hears of both together, once the
/// stage is won. The match stands still while she speaks. To a stage that was lost or left she leads once more.
/// </summary>
public abstract class MatchLesson(TutorialUI tutorialUI, TutorialIdx first, int stage) : CampaignStep(tutorialUI)
{
    const float Often = 0.1f, AfterResult = 2.5f;

    /// <summary>So long a match that was just started may take to come, and a player may look at the stages after one.</summary>
    const float StartTime = 4, BeforeNextTry = 1;

    /// <summary>Whether she has had her say at this pitch, and her words at any.</summary>
    bool isShwoDesc, isTold;

    /// <summary>She points at the stage's button, or will after so many seconds without a match.</summary>
    bool isOffered;
    float wait;

    protected TutorialIdx first { get; } = first;
    protected bool isFirst => sequenceMgr.currentState == first;

    protected static GameManager? gameMgr => AppScene.sceneType == SceneType.GamePlayScene ? Instance.gameMgr : null;
    protected static GamePlaySceneUI? Screens => MainUI.GetUI<GamePlaySceneUI>(UI.GamePlayScene);

    /// <summary>The moments at which she speaks.</summary>
    protected abstract bool IsMoment(GameStateType state);

    public override void Enter()
    {
        isShwoDesc = isOffered = false;
        wait = AppScene.sceneType == SceneType.CampaignScene ? StartTime : BeforeNextTry;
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
        while (true)
        {
            // She doesn't talk into a time out.
            if (gameMgr is { pause: true })
            {
                yield return Wait.Seconds(Often);
                continue;
            }
            if (gameMgr is { } match)
            {
                wait = BeforeNextTry;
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
            else if (AppScene.sceneType is SceneType.LobbyScene or SceneType.CampaignScene && !isOffered && (wait -= Often) < 0)
            {
                isOffered = true;
                Go(CampaignSubScene.Type.Stage, Offer);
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

    /// <summary>He begins it himself: the finger points at the button until there is a match.</summary>
    void Offer(CampaignSubScene page)
    {
        OpenStage(page, stage);
        tutorialUI.ApplyFinger(fingerId);
    }

    /// <summary>True when there was no match yet.</summary>
    protected bool Begins()
    {
        if (gameMgr != null) return false;
        (isOffered, wait) = (false, StartTime);
        tutorialUI.DestroyFinger();
        StartStage();
        return true;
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

    public override void OnClickFinger() => Begins();
}

/// <summary>At the plate: press when ready for the pitch, then again as the ring closes on the ball.</summary>
public sealed class Tutorial_Campaign_003(TutorialUI tutorialUI) : MatchLesson(tutorialUI, TutorialIdx.Swing, 0)
{
    /// <summary>The second time while the pitcher winds up: once the ball flies nobody finds the button any more.</summary>
    protected override bool IsMoment(GameStateType state) => isFirst ? state == GameStateType.Ready2Hit : state is GameStateType.ThrowWait or GameStateType.ThrowStart;

    /// <summary>The ring that she speaks of shows at such pitches only.</summary>
    protected override void OnWatch(GameStateType state) => gameMgr!.gameAct.pitching.computerRelease = PitchRelease.Normal;

    public override void OnPressFinger()
    {
        if (gameMgr == null) return;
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
        gameMgr!.gameAct.batting.missesPerfect = true;
        // The finger shows the first pitch; whoever likes another one better has chosen, too.
        if (isFirst && state == GameStateType.Ready2Hit && gameMgr is { pause: false } && Controls?.FirstPitch?.toggle is { IsOn: false }) Change(TutorialIdx.Pitch);
        if (isThrowStart || state != GameStateType.ThrowStart) return;
        isThrowStart = true;
        tutorialUI.DestroyFinger();
    }

    public override void OnClickFinger()
    {
        if (Begins() || !isFirst) return;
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
