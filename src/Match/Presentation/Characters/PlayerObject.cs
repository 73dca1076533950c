using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerObject : ActorGraphic
{
    public SceneObject? goPlayer { get; private set; }
    public bool isLeftHand { get; private set; }
    public PlayerObject.Model model { get; private set; } = new();
    public PlayerObject.Shadow shadow { get; private set; } = new();
    public PlayerParts? playerParts { get; private set; }
    public PlayerBiped? playerBiped { get; private set; }
    public void Setting(ActorObject? aObj, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role) { }
    public void Setting(ActorObject? aObj, int playerTID, int cardTID, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role) { }
    public void Remove() { }
    public void RefreshShadow(E_PLAYER_POSITION role) { }
    public SceneObject? GetBody() => default!;
    public void ActiveErrorMark(CarelessPitchType type) { }
    public void ActivePitchPowerEffect(bool active) { }
    public void ActiveHitPowerEffect(bool active) { }
    public void SetPlayerInfoHud(Match.Player player, bool isMyPlayer, bool isPitcher) { }
    public void ActivePlayerInfoHud(bool active) { }
    public void ActivePlayerSkillHud(Match.Player player, bool active) { }
    public void RepositionFootStep(bool flag) { }
    public void SwitchPartsRole(int role) { }
    public void SwitchBatter2RunnerParts() { }
    public void ActiveCacherParts_Camera(bool active) { }
    public void ActiveRunnerHelmet(bool active) { }
    public void ActiveCatcherHelmet(bool active) { }
    public void ActiveDefenderCap(bool active) { }
    public void ActiveHair(bool active) { }
    public enum EffectType { powder_B = 0, powder_P = 1, Max = 2 }
    public sealed partial class Model
    {
        public PlayerParts? parts { get; private set; }
        public PlayerBiped? biped { get; private set; }
        public void Setting(SceneObject? go, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role) { }
        public void CreateBiped(SceneObject? go, int cardTID, int playerNO) { }
        public void CreateParts() { }
    }
    public sealed partial class Shadow
    {
        public void Setting(SceneObject? go, E_PLAYER_POSITION role, bool isLeftHand) { }
        public void Apply(E_PLAYER_POSITION role, bool isLeftHand, bool isSunshine = true) { }
        public void Reposition(Vector3 footStep, bool force) { }
        public void Remove() { }
        public partial class ShadowUnit
        {
            public enum Type { Body = 0, LeftBat = 1, RightBat = 2, LeftGlove = 3, RightGlove = 4 }
        }
    }
}
