using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The tutorial: a coach leads a new player through the game. This object survives changes of the scene, as the steps
/// lead through several scenes. The server stores the player's progress, so he can continue after a restart.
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
    /// <summary>When the coach's last text appeared.</summary>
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

    // --- Changing the step

    /// <summary>Starts the player's current step. If it is already running, nothing changes.</summary>
    public void Apply()
    {
        int index = UserInfo.Inst.isTutorial ? UserInfo.Inst.tutorialIDX : 0;
        if (!tutorialStateMgr.IsState((TutorialIdx)index)) Leave();
        tutorialStateMgr.ChangeState((TutorialIdx)index);
        if (index == 0) OnClose();
    }

    /// <summary>
    /// Removes the text and the finger of the last step. This only happens when the next step starts: if the server
    /// doesn't answer, the player can try again.
    /// </summary>
    void Leave()
    {
        DestroyFinger();
        HideDesc();
    }

    public void OnNextStep()
    {
        // If the player has skipped the tutorial, there is no next step, but the last one may still call this.
        if (Packet.IsLock(PROTOCOL_TYPE.R_TUTORIAL_SKIP) || !UserInfo.Inst.isTutorial) return;
        Log.Info($"#OnSend_R_TUTORIAL_NEXT next step : {UserInfo.Inst.tutorialIDX}");
        GProtocol.OnSend_R_TUTORIAL_NEXT(UserInfo.Inst.tutorialIDX);
    }

    void OnClose()
    {
        SetActive(false);
        if (AppScene.sceneType != SceneType.GamePlayScene) CRMPopupBoxUI.Open();
    }

    // --- The coach's texts

    public void ApplyDesc()
    {
        // A short message about the last action would cover the text.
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

    /// <summary>
    /// Called when the player touches the text. It stays until the finger or the next step appears. The second half of a
    /// double click is ignored, as it might close a text that the player hasn't read.
    /// </summary>
    [Authored]
    public void OnClickDesc()
    {
        if (Time.RealNow >= told + Pointers.DoubleClick) Step?.OnClickDesc();
    }

    // --- The finger

    /// <summary>True if the finger can't find the control that it should point at.</summary>
    public bool isLost => fingerUI is { IsLost: true };

    /// <param name="number">Which of the finger's controls it points at. Below 1, it is the first visible one.</param>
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

    /// <summary>
    /// Blocks touches outside the tutorial. They aren't blocked during a match, while the player looks at items that he
    /// has received, or if he has left the match of a lesson and has to find the way back to it.
    /// </summary>
    void IFrame.Frame()
    {
        bool plays = AppScene.sceneType is SceneType.GamePlayScene or SceneType.LoadScene;
        UIUtil.SetActive(go_Block, !plays && Step is not MatchLesson && !MainUI.IsActiveUI(UI.ItemReceiveBoxUI) && !MainUI.IsActiveUI(UI.ItemPackageOpenBoxUI));
    }

    // --- Skipping the tutorial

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
