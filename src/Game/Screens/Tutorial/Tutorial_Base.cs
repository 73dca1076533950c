namespace Ballclub;

/// <summary>Steps are named by their place in the tutorial; only those of the two matches know each other.</summary>
public enum TutorialIdx { None, Swing = 43, SwingAgain = 44, ChoosePitch = 47, Pitch = 48 }

/// <summary>What the box asks of a step.</summary>
public interface ITutorialSequence
{
    TStateManager<TutorialIdx> sequenceMgr { get; }
    void OnClickDesc();
    void OnClickFinger();
    void OnPressFinger();
    void OnReleaseFinger();
}

/// <summary>A step that does nothing yet.</summary>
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
/// A usual step: the coach says something, then she points at something, and both have to be touched. Others bring the
/// screens first of which she speaks, the whole way from the lobby on, so that it makes no difference whether the step
/// before or a new start of the program leads here.
/// </summary>
public class Tutorial_Base(TutorialUI tutorialUI, float delaySecond = 0) : TutorialState(tutorialUI)
{
    bool isClickDesc, isClickFinger;

    /// <summary>Which of the things that the finger knows; -1 for the only one.</summary>
    protected int fingerId { get; set; } = -1;

    public override void Enter()
    {
        isClickDesc = isClickFinger = false;
        Show(delaySecond);
        Open();
    }

    public override void Exit() => tutorialUI.CancelAfter(nameof(Init));

    /// <summary>Her words, after some seconds in which the player may look.</summary>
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

    /// <summary>Brings what she speaks of to the screen.</summary>
    protected virtual void Open() { }

    /// <summary>Her words were read: what has to be open before she points.</summary>
    protected virtual void Prepare() { }

    /// <summary>The thing was touched: what it does.</summary>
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

    /// <summary>Both were touched, whatever has been seen of it.</summary>
    protected void Finish()
    {
        isClickDesc = isClickFinger = true;
        OnNext();
    }

    // --- What steps do with screens. One that isn't open is passed by.

    protected static void With<T>(UI slot, Action<T> act) where T : UIBase
    {
        if (MainUI.GetUI<T>(slot) is { isActive: true } screen) act(screen);
    }

    protected static void Hide(UI slot) => With<UIBase>(slot, static screen => screen.SetActive(false));
}
