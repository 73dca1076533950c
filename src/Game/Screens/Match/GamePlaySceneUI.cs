using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GamePlaySceneUI : UIManager, IGameStateUI
{
    public GameStateUI? gameStateUI { get; private set; }
    public MatchGameCamUI? gameMatchCamUI { get; private set; }
    public MatchGamePlayUI? uiGamePlay { get; private set; }
    public MatchActionPlayUI? uiActionPlay { get; private set; }
    public MatchBatterUI? uiBatter { get; private set; }
    public MatchRunnerUI? uiRunner { get; private set; }
    public MatchPitcherUI? uiPitcher { get; private set; }
    public MatchDefenderUI? uiDefender { get; private set; }
    public MatchCampaignResultUI? uiCampaignResult { get; private set; }
    public IModuleUI? CreateModuleUI(PlayModuleType type) => default!;
    public void ApplyCampaignResultUI() { }
    public void ActiveGamePlayUI() { }
    public void ActiveActionPlayUI() { }
    public void ActiveBatterUI() { }
    public void ActiveRunnerUI() { }
    public void ActivePitcherUI() { }
    public void ActiveDefenderUI() { }
    public void ActiveDisplayUI() { }
    public void ActiveResultUI() { }
    public void ActiveGameMatchCamUI() { }
    public StrikeZoneUI? GetPitcherStrikeZoneUI() => default!;
    public StrikeZoneUI? GetBatterStrikeZoneUI() => default!;
    public Vector2 GetPitcherPointPickerPos() => default!;
    public Vector2 GetBatterPointPickerPos() => default!;
    public void OnEnter(GameStateType state) { }
    public void OnUpdate(GameStateType state) { }
    public void OnExit(GameStateType state) { }
}
