using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The coach who leads a new player through his club. It outlives the scenes, for her steps lead through several of them;
/// how far he has come is kept by the server, so he goes on there after any end of the program.
/// </summary>
[Authored("the coach of a new player")]
public sealed class TutorialUI : UIBase, IFrame
{
    const int ItemReward = 5;

    [Authored("where fingers go")] SceneObject root_Safe = null!;
    [Authored("a dot for each step of the lesson")] SceneObject root_Dot = null!;
    [Authored("the lessons")] SceneObject root_Menu = null!;
    [Authored("her words with a present")] SceneObject? root_Item = null;
    [Authored("her words")] SceneObject go_Desc = null!;
    [Authored] SceneObject? go_Menu = null;
    [Authored("keeps other fingers away while she leads")] SceneObject? go_Block = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_Desc2 = null;
    [Authored] ItemIconUI? itemUI = null;

    readonly PacketRegister packetRegister = new();
    /// <summary>When her last words came.</summary>
    double told;
    GameObjectPool goPoolDot = null!, goPoolMenu = null!;
    TutorialFinger? fingerUI;

    public TStateManager<TutorialIdx> tutorialStateMgr { get; } = new();

    ITutorialSequence? Step => tutorialStateMgr.currentObject as ITutorialSequence;

    public static TutorialUI? Open()
    {
        var box = MainUI.ActiveUI<TutorialUI>(eUIRootType.Overlay, UI.TutorialUI, new UIResc("TutorialUI", "TutorialUI"), 969, true, true);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        HideDesc();
        packetRegister.Register(PROTOCOL_TYPE.A_TUTORIAL_NEXT, UI.TutorialUI, Apply);
        packetRegister.Register(PROTOCOL_TYPE.A_TUTORIAL_SKIP, UI.TutorialUI, Apply);
        goPoolDot = GameObjectPool.MakeComponent(Object, new UIResc("TutorialUI", "Tutorial_Dot").GetObject(), 10, 10);
        goPoolMenu = GameObjectPool.MakeComponent(Object, new UIResc("TutorialUI", "Tutorial_Menu").GetObject(), 10, 10);
        foreach (var (index, step) in TutorialSteps.Make(this)) tutorialStateMgr.Add((TutorialIdx)index, step);
    }

    public override void Clear() => packetRegister.Clear();

    // --- The way through the steps

    /// <summary>To the step where the player stands. One that runs already goes on.</summary>
    public void Apply()
    {
        int index = UserInfo.Inst.isTutorial ? UserInfo.Inst.tutorialIDX : 0;
        if (!tutorialStateMgr.IsState((TutorialIdx)index)) Leave();
        tutorialStateMgr.ChangeState((TutorialIdx)index);
        if (index == 0) OnClose();
    }

    /// <summary>What belongs to a step goes with it, not before: should the server fail, the player can try once more.</summary>
    void Leave()
    {
        DestroyFinger();
        HideDesc();
    }

    public void OnNextStep()
    {
        // Who skips the lessons has no next one, though a step may still be about to end.
        if (Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_SKIP) || !UserInfo.Inst.isTutorial) return;
        Log.Info($"#OnSend_R_TUTORIAL_NEXT next step : {UserInfo.Inst.tutorialIDX}");
        GProtocol.OnSend_R_TUTORIAL_NEXT(UserInfo.Inst.tutorialIDX);
    }

    void OnClose()
    {
        SetActive(false);
        if (AppScene.sceneType != SceneType.GamePlayScene) CRMPopupBoxUI.Open();
    }

    // --- What she says

    public void ApplyDesc()
    {
        // A short message of what has just been done would lie over her words.
        MessageUI.Break();
        told = Time.RealNow;
        UIUtil.SetActive(go_Desc, true);
        UIUtil.SetActive(go_Menu, true);
        if (TutorialStepTBL.GetData(UserInfo.Inst.tutorialIDX) is not { } row) return;
        bool isPresent = row.addRewardType == ItemReward;
        UIUtil.SetText(label_Desc, row.descString);
        UIUtil.SetText(label_Desc2, row.descString);
        UIUtil.SetActive(label_Desc, !isPresent);
        UIUtil.SetActive(root_Item, isPresent);
        if (isPresent) itemUI?.Apply(new ItemBase(row.rewardID, row.rewardCount, 0), ItemIconUI.Type.Tooltip_World, isDisplayCount: true);
        if (TutorialTBL.GetData(row.tutorialID) is not { } lesson) return;
        goPoolMenu.Remove(root_Menu);
        goPoolDot.Remove(root_Dot);
        int n = 0;
        foreach (var each in TutorialTBL.GetDataList()) goPoolMenu.AddChild<TutorialMenu>(root_Menu)?.Apply(each, StateOf(++n, row.tutorialID));
        for (int i = 1; i <= lesson.stepCount; i++) goPoolDot.AddChild<TutorialDot>(root_Dot)?.Apply(StateOf(i, row.tutorialStep));
    }

    static TutorialDot.State StateOf(int n, int now) => n == now ? TutorialDot.State.Ing : n > now ? TutorialDot.State.ToBe : TutorialDot.State.Complete;

    public void HideDesc()
    {
        UIUtil.SetActive(go_Desc, false);
        UIUtil.SetActive(go_Menu, false);
    }

    /// <summary>Her words stay until something follows them: a finger, or the next step. A double click doesn't take the next ones away unread.</summary>
    [Authored]
    public void OnClickDesc()
    {
        if (Time.RealNow >= told + Pointers.DoubleClick) Step?.OnClickDesc();
    }

    // --- Where she points

    /// <summary>What she would point at isn't there.</summary>
    public bool isLost => fingerUI is { IsLost: true };

    /// <param name="number">Which of the things that the finger knows; below 1 the first.</param>
    public void ApplyFinger(int number)
    {
        if (TutorialStepTBL.GetData(UserInfo.Inst.tutorialIDX) is not { isFinger: true } row) return;
        HideDesc();
        DestroyFinger();
        fingerUI = MakeUI<TutorialFinger>(row.isSafeArea ? root_Safe : Object, new UIResc("TutorialUI", row.fingerObject));
        if (fingerUI == null) return;
        fingerUI.onClickFinger = () => Step?.OnClickFinger();
        fingerUI.onPressFinger = () => Step?.OnPressFinger();
        fingerUI.onReleaseFinger = () => Step?.OnReleaseFinger();
        if (number > 0) fingerUI.ApplyFingers(number);
    }

    public void DestroyFinger()
    {
        fingerUI?.Object.Destroy();
        fingerUI = null;
    }

    /// <summary>Whoever plays needs his own fingers and sees all of the match, and what he has just received lies below her. To a stage that was left he finds back himself.</summary>
    void IFrame.Frame()
    {
        bool plays = AppScene.sceneType is SceneType.GamePlayScene or SceneType.LoadScene;
        UIUtil.SetActive(go_Block, !plays && Step is not MatchLesson && !MainUI.IsActiveUI(UI.ItemReceiveBoxUI) && !MainUI.IsActiveUI(UI.ItemPackageOpenBoxUI));
    }

    // --- The way out

    [Authored]
    public void OnSkip() => MessageBoxUI.Open(MsgType.OkCancel, static answer =>
    {
        if (answer != MsgID.Cancel) GProtocol.OnSend_R_TUTORIAL_SKIP();
    }, TextId.SkipTheTutorial, TextId.BoxNotice, TextId.MessageOK, TextId.MessageCancel);

    public override bool Shuts()
    {
        OnSkip();
        return true;
    }
}

[Authored("a step of the lesson")]
public sealed class TutorialDot : UIBase
{
    public enum State { Complete, Ing, ToBe }

    [Authored] SceneObject? goOn = null;
    [Authored] SceneObject? goNow = null;

    public void Apply(State state)
    {
        UIUtil.SetActive(goOn, state == State.Complete);
        UIUtil.SetActive(goNow, state == State.Ing);
    }
}

[Authored("a lesson")]
public sealed class TutorialMenu : UIBase
{
    [Authored] Label? label_Menu = null;
    [Authored] SceneObject? goOn = null;
    [Authored] SceneObject? goNow = null;

    public void Apply(TutorialData lesson, TutorialDot.State state)
    {
        UIUtil.SetText(label_Menu, lesson.nameString);
        UIUtil.SetActive(goOn, state == TutorialDot.State.Complete);
        UIUtil.SetActive(goNow, state == TutorialDot.State.Ing);
    }
}
