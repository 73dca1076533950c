namespace Ballclub;

/// <summary>The number of a step. Only the steps of the two matches need names, as they refer to each other.</summary>
public enum TutorialIdx { None, Swing = 43, SwingAgain = 44, ChoosePitch = 47, Pitch = 48 }

/// <summary>What <see cref="TutorialUI"/> needs from a step.</summary>
public interface ITutorialSequence
{
    TStateManager<TutorialIdx> sequenceMgr { get; }
    void OnClickDesc();
    void OnClickFinger();
    void OnPressFinger();
    void OnReleaseFinger();
}

/// <summary>The base of all steps. It does nothing.</summary>
public abstract class TutorialState(TutorialUI tutorialUI) : IState, ITutorialSequence
{
    protected TutorialUI tutorialUI { get; } = tutorialUI;
    public TStateManager<TutorialIdx> sequenceMgr => tutorialUI.tutorialStateMgr;

    public virtual void Enter() { }
    public virtual void Execute() { }
    public virtual void Exit() { }
    public virtual void OnClickDesc() { }
    public virtual void OnClickFinger() { }
    public virtual void OnPressFinger() { }
    public virtual void OnReleaseFinger() { }
}

/// <summary>
/// An ordinary step: the coach says something and then points at something, and the player has to touch both. Derived
/// steps first open the windows that the coach speaks about. They always start from the lobby, so it makes no difference
/// whether the player comes from the step before or has restarted the game.
/// </summary>
public class Tutorial_Base(TutorialUI tutorialUI, float delaySecond = 0) : TutorialState(tutorialUI)
{
    bool isClickDesc, isClickFinger;

    /// <summary>Which of the finger's controls it points at; -1 if there is only one.</summary>
    protected int fingerId { get; set; } = -1;

    public override void Enter()
    {
        isClickDesc = isClickFinger = false;
        Show(delaySecond);
        Open();
    }

    public override void Exit() => tutorialUI.CancelAfter(nameof(Init));

    /// <summary>Shows the coach's text, after some seconds in which the player can look at the screen.</summary>
    protected void Show(float delay)
    {
        if (delay > 0) tutorialUI.After(delay, nameof(Init), Init);
        else Init();
    }

    protected virtual void Init()
    {
        if (TutorialStepTBL.GetData(UserInfo.Inst.tutorialIDX) is not { } row) return;
        isClickFinger |= !row.isFinger;
        if (row.descString > 0) tutorialUI.ApplyDesc();
        else isClickDesc = true;
    }

    /// <summary>Opens the windows that the coach speaks about.</summary>
    protected virtual void Open() { }

    /// <summary>Called after the text and before the finger appears, to open what it points at.</summary>
    protected virtual void Prepare() { }

    /// <summary>Called when the player has touched the finger. Does what the control would do.</summary>
    protected virtual void Press() { }

    public override void OnClickDesc()
    {
        Prepare();
        isClickDesc = true;
        OnNext();
    }

    public override void OnClickFinger()
    {
        Press();
        isClickFinger = true;
        OnNext();
    }

    protected void OnNext()
    {
        if (isClickDesc && isClickFinger) tutorialUI.OnNextStep();
        else tutorialUI.ApplyFinger(fingerId);
    }

    /// <summary>Ends the step, even if the player hasn't touched everything.</summary>
    protected void Finish()
    {
        isClickDesc = isClickFinger = true;
        OnNext();
    }

    // --- Helpers for windows. They do nothing if the window isn't open.

    protected static void With<T>(UI slot, Action<T> act) where T : UIBase
    {
        if (MainUI.GetUI<T>(slot) is { isActive: true } screen) act(screen);
    }

    protected static void Hide(UI slot) => With<UIBase>(slot, static screen => screen.SetActive(false));
}
