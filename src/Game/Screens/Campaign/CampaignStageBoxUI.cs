/*
 * Keeps the player's choices for a stage in one StageBoxSetInfo, which the window and its pages
 * share. Open passes the stage to Apply, which stores it there, picks the page for its mode and
 * enters that page's state, and this fills the page from the same object. Choosing another roster
 * or card changes the object and runs Apply again, so the window is filled anew. The start button
 * hands the object to onGameStart. Init has to run before Apply, since it adds the pages as
 * states.
 */
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows a stage before its match: the goals, the players and the rewards. Its button starts the match.</summary>
[Authored("a stage before its match")]
public sealed class CampaignStageBoxUI : UIManager
{
    public enum Page { Team, Player, Tutorial, Max }

    /// <summary>A page as a state: entering the state shows the page.</summary>
    sealed class PageState(UIBase page, Action onEnter) : IState
    {
        public void Enter()
        {
            page.SetActive(true);
            onEnter();
        }

        public void Execute() { }
        public void Exit() => page.SetActive(false);
    }

    /// <summary>
    /// The index is the roster number, counted from 0, so the order matters.
    /// </summary>
    static readonly int[] rosterNames = [TextId.CampaignRosterA, TextId.RosterB, TextId.RosterC];

    [Authored] BoxFrameUI frameUI = null!;
    [Authored("the line with the task; the coach says it himself")] SceneObject? desc = null;
    [Authored] Label? label_Desc = null;
    [Authored] Label? label_GameStart = null;
    [Authored("the time limit")] SceneObject? time = null;
    [Authored] Label? label_Time = null;
    [Authored] StageRewardGroupUI rewardGroupUI = null!;

    readonly TStateManager<Page> stateMgr = new();
    readonly StageBoxSetInfo setInfo = new();

    StageTeamGroupUI? teamGroupUI => At<StageTeamGroupUI>((int)Page.Team);
    StagePlayerGroupUI? playerGroupUI => At<StagePlayerGroupUI>((int)Page.Player);

    /// <summary>
    /// Receives the window's own object, not a copy. OnClose clears the picked card in it, so a
    /// handler must read the card before it closes the window.
    /// </summary>
    public Action<StageBoxSetInfo>? onGameStart { get; set; }

    public static CampaignStageBoxUI? Open(StageBase? stage)
    {
        var box = MainUI.ActiveUI<CampaignStageBoxUI>(eUIRootType.Overlay, UI.StageBoxUI, new UIResc("Campaign", "CampaignStageBoxUI"), 930);
        if (stage != null) box?.Apply(stage);
        return box;
    }

    public override void Init()
    {
        // Max is 3 here, one place for each page, so a new page must be declared before Max.
        NewBases((int)Page.Max);
        base.Init();
        AddPage<StageTeamGroupUI>(Page.Team, "TeamGroupUI", page => page.Apply(setInfo));
        AddPage<StagePlayerGroupUI>(Page.Player, "PlayerGroupUI", page => page.Apply(setInfo));
        AddPage<StageTutorialGroupUI>(Page.Tutorial, "TutorialGroupUI", page => page.Apply(setInfo));
        if (teamGroupUI != null) teamGroupUI.onChangeRoster = OnChangeRoster;
        if (playerGroupUI != null) (playerGroupUI.onChangeRoster, playerGroupUI.onClickChange) = (OnChangeRoster, OnClickChange);
        rewardGroupUI.Init();
        UIUtil.SetText(label_GameStart, TextId.PlayBall);
    }

    void AddPage<T>(Page page, string name, Action<T> fill) where T : UIBase, new()
    {
        // A page that isn't found gets no state, which is why Init checks the groups for null.
        if (Active<T>((int)page, new UIResc("Campaign", name), _make: false) is not { } ui) return;
        ui.Init();
        ui.SetActive(false);
        stateMgr.Add(page, new PageState(ui, () => fill(ui)));
    }

    public void Apply(StageBase? stage)
    {
        if (stage == null) return;
        // This comes first, since the mode below and the pages read the stage from setInfo.
        setInfo.SetStageBase(stage);
        frameUI.SetTitle(Manage.Utility.GetStringFormat(TextId.NStageN, setInfo.GetChapterString(), stage.stageData?.StepNo ?? 0));
        UIUtil.SetText(label_Desc, stage.stageData?.nameID ?? 0);
        var page = ConvertType(setInfo.type);
        UIUtil.SetActive(desc, page != Page.Tutorial);
        // Forced, because after a change of roster or card the page is usually the same one and
        // still has to be filled again.
        stateMgr.ChangeState(page, forced: true);
        rewardGroupUI.Apply(stage);
        int seconds = stage.stageData?.expireSec ?? 0;
        UIUtil.SetActive(time, seconds > 0);
        if (seconds > 0) UIUtil.SetText(label_Time, Manage.Utility.ToExpireTimerString_Colon(seconds));
    }

    /// <summary>
    /// ModeType.None, which a stage without data gives, also leads to the tutorial page.
    /// </summary>
    public static Page ConvertType(ModeType type) => type switch
    {
        ModeType.Team => Page.Team,
        ModeType.Batter or ModeType.Pitcher => Page.Player,
        _ => Page.Tutorial,
    };

    // --- The players

    void OnChangeRoster(int rosterNo)
    {
        setInfo.SetRoster(rosterNo);
        // The cast to uint turns a negative number into a huge one, so one comparison checks both
        // ends: -1 becomes 4294967295, which isn't below 3, and the name stays empty.
        ToastUI.Active(Manage.Utility.GetStringFormat(TextId.NIsNowInUse, (uint)rosterNo < (uint)rosterNames.Length ? Manage.Utility.GetString(rosterNames[rosterNo]) : ""));
        Apply(setInfo.stageBase);
    }

    void OnClickChange()
    {
        // Without a picked card and with no card in the roster, there is nothing to exchange.
        if (setInfo.pBase is not { } player) return;
        // The cards still have the buffs of the roster that was shown last, so those of the chosen roster are applied.
        if (UserTeamManager.Inst.FindRoster(setInfo.currRoster) is { } roster)
        {
            roster.ApplyTeamBuff();
            roster.ApplyTeamUniformBadge();
        }
        if (PlayerChangeBoxUI.Open(PlayerChangeBoxUI.OwnPlace, player, setInfo.lstPlayer) is { } box) box.onClickChange = PlayerGroupAdjust;
    }

    void PlayerGroupAdjust(PlayerBase player)
    {
        PlayerChangeBoxUI.OnClose();
        setInfo.SetPlayerBase(player);
        Apply(setInfo.stageBase);
    }

    // --- Buttons

    [Authored]
    public void OnGameStart()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        onGameStart?.Invoke(setInfo);
    }

    [Authored]
    public void OnClose()
    {
        // Drops the pick, so the window next starts with the best card of the roster.
        setInfo.SetPlayerBase(null);
        SetActive(false);
    }

    public override bool Shuts()
    {
        base.Shuts();
        OnClose();
        return true;
    }
}

/// <summary>What the player has chosen in the window. The roster stays chosen when it closes.</summary>
public sealed partial class StageBoxSetInfo
{
    public StageBase? stageBase { get; private set; }
    /// <summary>The card that the player picked. If he picked none, the best one of the roster plays.</summary>
    public PlayerBase? playerBase { get; private set; }
    /// <summary>
    /// Read from the manager once, when this object is created; afterwards only SetRoster changes
    /// it.
    /// </summary>
    public int currRoster { get; private set; } = CampaignManager.Inst.currRoster;

    public CampaignStageData? stageData => stageBase?.stageData;
    public CampaignStageSettingData? settingData => stageBase?.settingData;
    /// <summary>
    /// The player's side is the home team only if isMyHome is set; without settings, both teams are
    /// null.
    /// </summary>
    public TeamSettingData? myTeamData => settingData is { isMyHome: true } ? settingData.homeData : settingData?.awayData;
    public TeamSettingData? aiTeamData => settingData is { isMyHome: true } ? settingData.awayData : settingData?.homeData;
    public ModeType type => stageData?.modeType ?? ModeType.None;
    public bool isPitcherStage => settingData?.playRule == PlayRule.Pitcher;
    public List<PlayerBase> lstPlayer => GetPlayerList();
    public PlayerBase? pBase => playerBase ?? GetPlayerList().FirstOrDefault();

    public void SetStageBase(StageBase stage) => stageBase = stage;
    public void SetPlayerBase(PlayerBase? player) => playerBase = player;
    /// <summary>
    /// The picked card belongs to the old roster, so it is dropped together with it.
    /// </summary>
    public void SetRoster(int roster) => (playerBase, currRoster) = (null, roster);

    /// <summary>The cards of the roster that can play the stage, the best first.</summary>
    public List<PlayerBase> GetPlayerList()
    {
        // For an unknown roster the list is empty, and pBase is then null unless a card was
        // picked.
        if (UserTeamManager.Inst.FindRoster(currRoster) is not { } roster) return [];
        var players = isPitcherStage ? roster.GetLineupPitchers() : roster.GetStartLineupBatters();
        players.Sort(CompareByRating);
        return players;
    }

    /// <summary>
    /// List.Sort doesn't keep the order of equal elements, so cards with the same rating are
    /// ordered by their TID. This keeps the default card the same each time.
    /// </summary>
    static int CompareByRating(PlayerBase left, PlayerBase right) =>
        Manage.Utility.CompareByRating(left, right) is var order and not 0 ? order : Manage.Utility.CompareByCardTID(left, right);

    /// <summary>
    /// Uses the campaign's current chapter, not the stage's own, so that must be set before Apply
    /// writes the title.
    /// </summary>
    public string GetChapterString() => CampaignManager.Inst.GetCurrChapterBase() is { } chapter ? Manage.Utility.GetString(chapter.chapterName) : "";
}
