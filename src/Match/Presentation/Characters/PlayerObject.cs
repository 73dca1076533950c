/*
 * Ties one actor to all that is drawn for him, and passes each request on to the part that handles
 * it: model, powder, name card or ring. Setting comes first and may be repeated for a new role,
 * which keeps the bones and the parts object but initializes the parts again. Remove lets go of
 * everything, and after it most requests do nothing because the actor, bones and parts are null.
 */
using System.Numerics;
using Ballclub.Match;

namespace Ballclub;

/// <summary>How a player looks in the match: his build, his clothes in each role, and the signs around him.</summary>
public sealed partial class PlayerObject : ActorGraphic
{
    const string Bat = "Bip001 Prop1";
    /// <summary>The thickest part of the bat, in metres along it.</summary>
    static readonly Vector3 barrel = new(0, 0.62f, 0);

    ActorObject? aObj;

    public SceneObject? goPlayer => aObj?.gameObject;
    /// <summary>
    /// False without an actor. Later changes of role read the hand from here and not from the value
    /// given to Setting, so the two must agree.
    /// </summary>
    public bool isLeftHand => aObj is { isLeftHand: true };
    public Model model { get; } = new();
    public Effects effects { get; } = new();
    public NameMark nameMark { get; } = new();
    public ErrorMark errorMark { get; } = new();
    public PlayerParts? playerParts => model.parts;
    public PlayerBiped? playerBiped => model.biped;

    public void Setting(ActorObject? aObj, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role)
    {
        // Set first, because goPlayer, which the next steps use, is read from it.
        this.aObj = aObj;
        model.Setting(goPlayer, card, uniformTID, isLeftHand, role);
        if (goPlayer != null) effects.Setting(goPlayer);
        nameMark.Setting(aObj, card);
        // Hides a ring left over from the previous role.
        errorMark.Active(CarelessPitchType.Max, goPlayer);
    }

    public void Remove()
    {
        aObj = null;
        model.Remove();
        effects.Remove();
        nameMark.Remove();
        errorMark.Remove();
    }

    public void ActiveErrorMark(CarelessPitchType type)
    {
        errorMark.Active(type, goPlayer);
        // Puts the ring at his feet at once, without waiting for the next move.
        RepositionFootStep(true);
    }

    public void ActivePitchPowerEffect(bool active) => Powder(EffectType.powder_P, active, aObj?.throwHand, default);
    public void ActiveHitPowerEffect(bool active) => Powder(EffectType.powder_B, active, playerBiped?.FindBone(Bat), barrel);

    void Powder(EffectType type, bool active, SceneObject? at, Vector3 offset)
    {
        // Showing needs a place, and without one the request is dropped. Hiding works even if the
        // bone can't be found.
        if (active) effects.Active(type, at, offset);
        else effects.Inactive(type);
    }

    public void SetPlayerInfoHud(Match.Player player, bool isMyPlayer, bool isPitcher) => nameMark.SetPlayerInfo(player, isMyPlayer, isPitcher);
    public void ActivePlayerInfoHud(bool active) => nameMark.ActiveInfo(active);
    public void ActivePlayerSkillHud(Match.Player player, bool active) => nameMark.ActiveSkill(player, active);

    /// <summary>Moves the ring at his feet. His shadow and his name card follow him by themselves.</summary>
    public void RepositionFootStep(bool flag)
    {
        if (aObj?.footStep_byPelvis != null) errorMark.Reposition(aObj);
    }

    public void SwitchPartsRole(int role) => playerParts?.SwitchPartsRole((E_PLAYER_POSITION)role, isLeftHand);
    public bool SwitchBatter2RunnerParts() => playerParts?.SwitchBatter2Runner() ?? false;

    /// <summary>The camera at the catcher's arm must not show the rest of him.</summary>
    public void ActiveCatcherParts_Camera(bool active)
    {
        // True dresses him fully for the catcher's role again, which undoes what the false case
        // hid.
        if (active) SwitchPartsRole((int)E_PLAYER_POSITION.ePP_C);
        else playerParts?.ExceptActiveParts_Camera(E_PLAYER_POSITION.ePP_C, isLeftHand, false);
    }

    public void ActiveRunnerHelmet(bool active) => playerParts?.ActiveParts(partsType.helmet, active);
    public void ActiveCatcherHelmet(bool active) => playerParts?.ActiveParts(partsType.catcher_helmet, active);
    public void ActiveDefenderCap(bool active) => playerParts?.ActiveParts(partsType.cap, active);
    public void ActiveHair(bool active) => playerParts?.ActiveParts(partsType.hair, active);

    /// <summary>Bones and clothes. Each is created once.</summary>
    public sealed class Model
    {
        public PlayerParts? parts { get; private set; }
        public PlayerBiped? biped { get; private set; }

        public void Setting(SceneObject? go, PlayerBase card, int uniformTID, bool isLeftHand, E_PLAYER_POSITION role)
        {
            CreateBiped(go, card.playerTID, card.playerNO);
            CreateParts();
            // Runs at every call, unlike the creation above, because role, hand and uniform may
            // have changed.
            parts!.Initialize(new PlayerParts.PartsSource(card, uniformTID), isLeftHand, role, go);
        }

        public void CreateBiped(SceneObject? go, int cardTID, int playerNO)
        {
            // The bones are read from the first body given, so another body needs Remove first.
            if (biped != null) return;
            biped = new PlayerBiped();
            biped.LoadBiped(go, true);
            // Comes after LoadBiped, because sizes are applied to bones found by name. A build
            // listed under playerNO wins over the scaleTID of the card's parts row. If neither has
            // a row in the scale table, the model keeps its own proportions.
            biped.ApplyPlayerScale(playerNO, PlayerPartsTBL.GetDicData().GetValueOrDefault(cardTID)?.scaleTID ?? -1);
        }

        public void CreateParts() => parts ??= new PlayerParts();
        /// <summary>
        /// Drops the references and destroys no scene object.
        /// </summary>
        public void Remove() => (parts, biped) = (null, null);
    }
}
