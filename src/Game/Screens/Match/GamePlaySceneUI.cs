using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub.Match;

public enum UIType
{
    GamePlayUI = 0, ActionPlayUI = 1, BatterUI = 2, RunnerUI = 3, PitcherUI = 4, DefenderUI = 5, StadiumDisplay = 6, StadiumTime = 7,
    StadiumHR = 8, GameMatchCamUI = 9, CampaignResult = 10, Max = 11,
}

/// <summary>
/// All screens of a match, in groups. Each group has a slot and is loaded when the play module needs it. The groups are
/// told about the match's states in the order in which they were loaded.
/// </summary>
[Authored("the screens of a match")]
public sealed partial class GamePlaySceneUI : UIManager, IGameStateUI
{
    public GameStateUI? gameStateUI { get; private set; }
    /// <summary>Covers the whole picture and is drawn behind all other screens, so it isn't in a slot.</summary>
    public MatchGameCamUI? gameMatchCamUI { get; private set; }

    public MatchGamePlayUI? uiGamePlay => Get<MatchGamePlayUI>(UIType.GamePlayUI);
    public MatchActionPlayUI? uiActionPlay => Get<MatchActionPlayUI>(UIType.ActionPlayUI);
    public MatchBatterUI? uiBatter => Get<MatchBatterUI>(UIType.BatterUI);
    public MatchRunnerUI? uiRunner => Get<MatchRunnerUI>(UIType.RunnerUI);
    public MatchPitcherUI? uiPitcher => Get<MatchPitcherUI>(UIType.PitcherUI);
    public MatchDefenderUI? uiDefender => Get<MatchDefenderUI>(UIType.DefenderUI);
    public MatchCampaignResultUI? uiCampaignResult => Get<MatchCampaignResultUI>(UIType.CampaignResult);

    T? Get<T>(UIType type) where T : UIBase => isValid ? At<T>((int)type) : null;

    public override void Init()
    {
        if (isValid) return;
        NewBases((int)UIType.Max);
        base.Init();
        gameStateUI = new GameStateUI();
        // The name cards are behind all other screens, so that they never cover a control. They move all the time, so
        // they have their own layer, which can be drawn without the others.
        var cards = new SceneObject("NameCards", Object);
        cards.MakeRect().Fill();
        cards.Add<CanvasLayer>().OwnOrder = true;
        NameCardUI.Show(cards);
    }

    public override void Clear()
    {
        NameCardUI.Show(null);
        gameStateUI?.Clear();
        gameStateUI = null;
        base.Clear();
    }

    public IModuleUI? CreateModuleUI(PlayModuleType type) => type switch
    {
        PlayModuleType.CampaignSingleView => new CampaignSingleViewModuleUI(this),
        PlayModuleType.CampaignSinglePlay => new CampaignSinglePlayModuleUI(this),
        PlayModuleType.CampaignSinglePitcher => new CampaignSinglePitcherModuleUI(this),
        PlayModuleType.CampaignSingleBatter => new CampaignSingleBatterModuleUI(this),
        PlayModuleType.SeasonSingleView => new SeasonSingleViewModuleUI(this),
        PlayModuleType.SeasonSinglePlay => new SeasonSinglePlayModuleUI(this),
        PlayModuleType.PvpSingleView => new PvpSingleViewModuleUI(this),
        PlayModuleType.PvpSinglePlay => new PvpSinglePlayModuleUI(this),
        _ => null,
    };

    // --- Groups

    public void ActiveGamePlayUI() => Load<MatchGamePlayUI>(UIType.GamePlayUI, new UIResc("GamePlay", "GamePlayUI"));
    public void ActiveActionPlayUI() => Load<MatchActionPlayUI>(UIType.ActionPlayUI, new UIResc("GamePlay", "ActionPlayUI"));
    public void ActiveBatterUI() => Load<MatchBatterUI>(UIType.BatterUI, new UIResc("GamePlay", "BatterUI"));
    public void ActiveRunnerUI() => Load<MatchRunnerUI>(UIType.RunnerUI, new UIResc("GamePlay", "RunnerUI"));
    public void ActivePitcherUI() => Load<MatchPitcherUI>(UIType.PitcherUI, new UIResc("GamePlay", "PitcherUI"));
    public void ActiveDefenderUI() => Load<MatchDefenderUI>(UIType.DefenderUI, new UIResc("GamePlay", "DefenderUI"));
    public void ActiveResultUI() => Load<MatchCampaignResultUI>(UIType.CampaignResult, new UIResc("GamePlay/Campaign", "MatchCampaignResultUI"));

    /// <summary>Loads the scoreboard in the ballpark.</summary>
    public void ActiveDisplayUI()
    {
        if (TheMatch.gameMgr?.stadiumMgr is { stadiumData: { } park, stadiumObject: { } root } && park.display.displayPath.Length > 0)
            Load<StadiumDisplay>(UIType.StadiumDisplay, new UIResc(park.display.displayPath), root);
    }

    public void ActiveGameMatchCamUI()
    {
        gameMatchCamUI = MainUI.ActiveUI<MatchGameCamUI>(eUIRootType.Camera, UI.GameMatchCamUI, new UIResc("GamePlay", "MatchGameCamUI"), 9000);
        gameStateUI?.Add(gameMatchCamUI);
    }

    void Load<T>(UIType type, UIResc resc, SceneObject? parent = null) where T : UIBase, IGameStateUI, new() =>
        gameStateUI?.Add(Active<T>((int)type, resc, parent, _find: false));

    // --- For the tutorial and the campaign

    public void ApplyCampaignResultUI() => uiCampaignResult?.Apply();

    // --- States

    public void OnEnter(GameStateType state) => gameStateUI?.OnEnter(state);
    public void OnExit(GameStateType state) => gameStateUI?.OnExit(state);

    public void OnUpdate(GameStateType state)
    {
        gameStateUI?.OnUpdate(state);
        if (state == GameStateType.Ready2Hit) CheckTimeLimit();
    }

    /// <summary>Ends a stage whose time is up. This happens before the next pitch, never in the middle of a play.</summary>
    void CheckTimeLimit()
    {
        if (TheMatch.gameMgr is not { campaignMission: { } mission } match || !mission.IsTimerExpire()) return;
        if (uiCampaignResult is { isActive: false }) match.SetGameState(GameStateType.GameEnd);
    }
}
