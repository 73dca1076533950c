using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub;

/// <summary>How one player of the match looks: his build, what he wears in his role, and the marks around him.</summary>
public sealed partial class PlayerObject : ActorGraphic
{
    ActorObject? aObj;

    public SceneObject? goPlayer => aObj?.gameObject;
    public bool isLeftHand => aObj is { isLeftHand: true };
    public PlayerObject.Model model { get; private set; } = new();
    public PlayerObject.Shadow shadow { get; private set; } = new();
    public NameMark nameMark { get; } = new();
    public PlayerParts? playerParts => model.parts;
    public PlayerBiped? playerBiped => model.biped;

    public void Setting(ActorObject? aObj, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role)
    {
        this.aObj = aObj;
        model.Setting(goPlayer, card, uniformTID, isLeftHand, role);
        shadow.Setting(goPlayer, role, isLeftHand);
        nameMark.Setting(aObj, card);
        RepositionFootStep(true);
    }

    public void Setting(ActorObject? aObj, int playerTID, int cardTID, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role) { }

    public void Remove()
    {
        aObj = null;
        shadow.Remove();
        nameMark.Remove();
    }

    public void RefreshShadow(E_PLAYER_POSITION role) => shadow.Apply(role, isLeftHand);
    public SceneObject? GetBody() => aObj?.body;
    public void ActiveErrorMark(CarelessPitchType type) { }
    public void ActivePitchPowerEffect(bool active) { }
    public void ActiveHitPowerEffect(bool active) { }
    public void SetPlayerInfoHud(Match.Player player, bool isMyPlayer, bool isPitcher) => nameMark.SetPlayerInfo(player, isMyPlayer, isPitcher);
    public void ActivePlayerInfoHud(bool active) => nameMark.ActiveInfo(active);
    public void ActivePlayerSkillHud(Match.Player player, bool active) => nameMark.ActiveSkill(player, active);

    public void RepositionFootStep(bool flag)
    {
        if (aObj?.footStep_byPelvis != null) shadow.Reposition(aObj.GetFootStepPos(), flag);
    }

    public void SwitchPartsRole(int role)
    {
        playerParts?.SwitchPartsRole((E_PLAYER_POSITION)role, isLeftHand);
        RefreshShadow((E_PLAYER_POSITION)role);
    }

    public void SwitchBatter2RunnerParts()
    {
        playerParts?.ActiveParts(partsType.bat_R, false);
        playerParts?.ActiveParts(partsType.bat_L, false);
        shadow.Apply(E_PLAYER_POSITION.ePP_RUNNER_1B, false);
    }

    /// <summary>The camera at the catcher's arm must not see the rest of him.</summary>
    public void ActiveCacherParts_Camera(bool active)
    {
        if (active) SwitchPartsRole((int)E_PLAYER_POSITION.ePP_C);
        else playerParts?.ExceptActiveParts_Camera(E_PLAYER_POSITION.ePP_C, isLeftHand, false);
    }

    public void ActiveRunnerHelmet(bool active) => playerParts?.ActiveParts(partsType.helmet, active);
    public void ActiveCatcherHelmet(bool active) => playerParts?.ActiveParts(partsType.catcher_helmet, active);
    public void ActiveDefenderCap(bool active) => playerParts?.ActiveParts(partsType.cap, active);
    public void ActiveHair(bool active) => playerParts?.ActiveParts(partsType.hair, active);

    public enum EffectType { powder_B = 0, powder_P = 1, Max = 2 }

    /// <summary>Bones and clothes, each made once.</summary>
    public sealed partial class Model
    {
        public PlayerParts? parts { get; private set; }
        public PlayerBiped? biped { get; private set; }

        public void Setting(SceneObject? go, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role)
        {
            CreateBiped(go, card.playerTID, card.playerNO);
            CreateParts();
            parts!.Initialize(new PlayerParts.PartsSource(card, uniformTID), isLeftHand, role, go);
        }

        public void CreateBiped(SceneObject? go, int cardTID, int playerNO)
        {
            if (biped != null) return;
            biped = new PlayerBiped();
            biped.LoadBiped(go, true);
            biped.ApplyPlayerScale(playerNO, PlayerPartsTBL.GetDicData().GetValueOrDefault(cardTID)?.scaleTID ?? -1);
        }

        public void CreateParts() => parts ??= new PlayerParts();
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
