using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameInterface
{
    public delegate void dgOnInterface(params object?[] args);
    public GameInterface(GameManager gameMgr) { }
    public UIDelegaters uiDelegaters { get; private set; } = new();
    public byte paneltyType { get; set; }
    public bool isPanelty { get; private set; }
    public void Initialize() { }
    public void AttachDelegate(string name, dgOnInterface handler) { }
    public void DelDelegate(string name) { }
    public void ExeDelegate(string name, params object?[] args) { }
    public void OnThrowRelease() { }
    public void OnPitchStart() { }
    public void OnPitch(float x, float y, PitchType slot, PitchRelease release, float speedRatio, PitchVelocity velocity, bool toRelease) { }
    public void OnBatterReady() { }
    public void OnHold(BaseType baseType) { }
    public void OnIBBThrow() { }
    public void OnAdjustOption() { }
    public void OnSwitchDefenseFormation(int shiftFormTID) { }
    public void OnSwing(float x, float y, bool force) { }
    public void OnSwing(bool force) { }
    public void OnBunt(bool force) { }
    public void OnPressBunt(BuntType type) { }
    public void OnReleaseBunt(BuntType type) { }
    public void OnAutoContact() { }
    public void OnSteal(E_PLAYER_POSITION role, bool value) { }
    public void OnOverLead(E_PLAYER_POSITION role) { }
    public void OnRun(BaseType baseType, bool advance) { }
    public void OnRunAll(bool advance) { }
    public void OnThrow(BaseType baseType) { }
    public void OnStealThrow() { }
    public void OnPause(bool pause) { }
    public void OnChangePlayer() { }
    public void OnChangePlayerComplete(List<ChangeData> changes) { }
    public void OnChangePlayerCancel() { }
    public void OnChangePlayerMeToo() { }
    public void OnViewMode() { }
    public void OnManualMode() { }
    public void OnCancelModuleChange() { }
    public void OnViewCamChange() { }
    public void OnGamePause() { }
    public void OnGameEnd(GameMode gameMode, GameSubMode gameSubMode, PlayModuleType moduleType) { }
    public void OnGameExit() { }
    public void OnPlayerChange(List<ChangeData> changes) { }
    public void OnTurnResult(TurnResult result, Player? player = null) { }
    public void OnShowEmoticon(int emoticonID, bool isAttack) { }
    public void OnRefreshScoreBoard() { }
    public void OnShowExclamationError(Player player) { }
    public void OnSkillLog(string text) { }
    public void OnRefreshFormShift() { }
    public void OnAdjustOptionUI() { }
    public void OnResizeStrikeZone() { }
    public sealed partial class UIDelegaters
    {
        public bool isAvailable { get; private set; }
        public bool isExistData { get; private set; }
        public bool IsContain(string name) => default!;
        public void Attach(string name, dgOnInterface handler) { }
        public void Remove(string name) { }
        public void Execute(string name, params object?[] args) { }
        public void Clear() { }
    }
}
