using Ballclub.Mission;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The daily and weekly missions. Each tab is requested when it opens, and shown once its points have arrived too.</summary>
[Authored("the missions of the day and the week")]
public sealed class MissionBoxUI : BoxUI
{
    [Authored] MissionListUI listUI = null!;
    [Authored] MissionPointGroupUI pointGroupUI = null!;
    [Authored("daily, weekly")] MissionTabUI[] lstTab = [];
    [Authored] Label? label_remainTime = null;

    readonly PacketRegister packetEvent = new();
    readonly MissionPointInfo pointInfo = new();

    /// <summary>The open tab; -1 while the window is closed.</summary>
    int currTab = -1;

    /// <summary>The tab whose missions are in the list; -1 if the list should start at the top.</summary>
    int listedTab = -1;

    /// <summary>
    /// The tab whose reward boxes are shown. After a change of tabs this is still the old one for a moment, as the boxes
    /// arrive after the missions.
    /// </summary>
    int pointTab;
    ExpireTimer resetTimer;

    /// <summary>True if the bar jumps to the points of another tab. False if it grows, as after a reward.</summary>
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
        // Missions can change while this window is open, through games that the server plays or at the start of a new day.
        packetEvent.Register(PROTOCOL_TYPE.E_MISSION_REFRESH, UI.MissionBoxUI, () =>
        {
            if (currTab > 0) GProtocol.OnSend_R_MISSION_LIST((byte)currTab);
        });
        packetEvent.Register(PROTOCOL_TYPE.A_MISSION_REWARD, UI.MissionBoxUI, () =>
        {
            isClearSlider = false;
            // Updates the list before the points are requested. If the connection was lost in between, the list would
            // offer the reward again.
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

    /// <summary>Sorts the missions: first those with a reward to collect, then the unfinished ones, then the finished ones.</summary>
    static List<MissionBase> SortList(List<MissionBase> missions) => [.. missions.OrderBy(static mission => mission.IsRecvReward ? 2 : mission.IsClear ? 0 : 1)];

    /// <summary>
    /// Shows the time until there are new missions, then opens the new list. The old ones are already hidden during the
    /// last second: the server rounds to whole seconds, so they may end at any moment of it.
    /// </summary>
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
        base.OnClose();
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
