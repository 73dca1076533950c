using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The missions of the day or the week. Each tab is asked for anew, and shown once its points have come as well.</summary>
[Authored("the missions of the day and the week")]
public sealed class MissionBoxUI : BoxUI
{
    [Authored] MissionListUI listUI = null!;
    [Authored] MissionPointGroupUI pointGroupUI = null!;
    [Authored("daily, weekly")] MissionTabUI[] lstTab = [];
    [Authored] Label? label_remainTime = null;

    readonly PacketRegister packetEvent = new();
    readonly MissionPointInfo pointInfo = new();

    /// <summary>-1 while the box is closed.</summary>
    int currTab = -1;

    /// <summary>The one that the list shows; -1 when it is to begin at its top.</summary>
    int listedTab = -1;

    /// <summary>The one whose boxes are shown. Those of another tab come after its missions, and the line may break between.</summary>
    int pointTab;
    ExpireTimer resetTimer;

    /// <summary>The bar jumps to the points of another tab, and climbs to those that were just won.</summary>
    bool isClearSlider = true;

    public static MissionBoxUI? Open(MissionTab tab)
    {
        var box = MainUI.ActiveUI<MissionBoxUI>(eUIRootType.Overlay, UI.MissionBoxUI, new UIResc("MissionUI", "MissionBoxUI"), 930);
        if (box == null) return null;
        (box.currTab, box.listedTab) = ((int)tab, -1);
        box.SetActiveUIGroup(false);
        GProtocol.OnSend_R_MISSION_LIST((byte)tab);
        return box;
    }

    public override void Init()
    {
        listUI.Init();
        listUI.onClickRecv = static mission => GProtocol.OnSend_R_MISSION_REWARD(mission.TID);
        pointGroupUI.Init();
        pointGroupUI.onClick = OnClickPointReward;
        for (int i = 0; i < lstTab.Length; i++) lstTab[i].Init((MissionTab)(i + 1), OnClickTab);
        packetEvent.Register(PROTOCOL_TYPE.A_MISSION_LIST, UI.MissionBoxUI, () =>
        {
            isClearSlider = true;
            Apply(currTab);
            if (listedTab != currTab) listUI.ResetPosition();
            listedTab = currTab;
        });
        // Games go on while he reads, and a new day begins.
        packetEvent.Register(PROTOCOL_TYPE.E_MISSION_REFRESH, UI.MissionBoxUI, () =>
        {
            if (currTab > 0) GProtocol.OnSend_R_MISSION_LIST((byte)currTab);
        });
        packetEvent.Register(PROTOCOL_TYPE.A_MISSION_REWARD, UI.MissionBoxUI, () =>
        {
            isClearSlider = false;
            // Before the points are asked for: should the line break, it would be offered once more.
            if (listedTab == currTab) ShowList();
            Apply(currTab);
            MainTopUI.RefreshMoney(0, 0, 0);
        });
        packetEvent.Register(PROTOCOL_TYPE.A_MISSION_POINT_INFO, UI.MissionBoxUI, Refresh);
        packetEvent.Register(PROTOCOL_TYPE.A_MISSION_POINT_REWARD, UI.MissionBoxUI, () =>
        {
            isClearSlider = false;
            Refresh();
        });
    }

    public override void Clear() => packetEvent.Clear();

    void SetActiveUIGroup(bool value)
    {
        UIUtil.SetActive(listUI, value);
        UIUtil.SetActive(pointGroupUI, value);
        UIUtil.SetActive(label_remainTime, value);
    }

    // --- Answers

    public void Apply(int tab)
    {
        currTab = tab < 0 ? (int)MissionTab.Daily : tab;
        foreach (var button in lstTab) button.SetState((int)button.tab == currTab);
        resetTimer = MissionManager.Inst.GetResetTimer(currTab);
        int counter = MissionManager.Inst.GetMissionBase_PointTID(currTab);
        if (counter > 0) GProtocol.OnSend_R_MISSION_POINT_INFO(counter);
        else Refresh();
    }

    public void Refresh()
    {
        ShowList();
        pointTab = currTab;
        pointInfo.SettingData(currTab, MissionManager.Inst.GetPointRewardRecvList(currTab));
        SetActiveUIGroup(true);
        pointGroupUI.Apply(pointInfo, isClearSlider);
        this.Stop(nameof(CountDown));
        this.Run(CountDown(), nameof(CountDown));
    }

    void ShowList() => listUI.Apply(SortList(MissionManager.Inst.GetMissionList(currTab)));

    /// <summary>What can be received, what is still to do, and what is over.</summary>
    static List<MissionBase> SortList(List<MissionBase> missions) => [.. missions.OrderBy(static mission => mission.IsRecvReward ? 2 : mission.IsClear ? 0 : 1)];

    /// <summary>What is over isn't offered. The server tells its time in whole seconds, so the old day ends at some moment of the last one.</summary>
    IEnumerator<Wait> CountDown()
    {
        for (double shown = -1; resetTimer.totalSeconds > 1;)
        {
            if (resetTimer.HasTicked(ref shown)) UIUtil.SetText(label_remainTime, TextId.NewMissionsInN, Manage.Utility.ToExpireTimerString(resetTimer));
            yield return Wait.Frame;
        }
        SetActiveUIGroup(false);
        while (!resetTimer.isExpire) yield return Wait.Frame;
        ToastUI.Active(currTab == (int)MissionTab.Daily ? TextId.TheDailyMissionsWereRenewed : TextId.TheWeeklyMissionsWereRenewed);
        Open((MissionTab)currTab);
    }

    // --- Buttons

    void OnClickTab(MissionTab tab)
    {
        if ((int)tab == currTab || !GProtocol.OnSend_R_MISSION_LIST((byte)tab).isOK) return;
        currTab = (int)tab;
        this.Stop(nameof(CountDown));
    }

    void OnClickPointReward(int point)
    {
        int counter = MissionManager.Inst.GetMissionBase_PointTID(pointTab);
        if (counter > 0) GProtocol.OnSend_R_MISSION_POINT_REWARD(counter, point);
    }

    public override void OnClose()
    {
        currTab = -1;
        SetActive(false);
    }
}

[Authored("a tab of the missions")]
public sealed class MissionTabUI : UIBase
{
    [Authored] Label? label_Name = null;
    [Authored("over the tab while it is chosen")] SceneObject? goOn = null;

    Action<MissionTab>? onClick;

    public MissionTab tab { get; private set; } = MissionTab.None;

    public void Init(MissionTab tab, Action<MissionTab> onClick)
    {
        (this.tab, this.onClick) = (tab, onClick);
        UIUtil.SetText(label_Name, tab == MissionTab.Daily ? TextId.MissionDaily : TextId.Weekly);
    }

    public void SetState(bool isChosen) => UIUtil.SetActive(goOn, isChosen);

    [Authored]
    public void OnClick()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onClick?.Invoke(tab);
    }
}
