/*
 * Offers one method for each match event that can be sent, from runner moves and throws to player
 * changes and pauses. The overrides take the events of the mechanism through its Sender base
 * class, and the others take events that are passed by a direct call. The bodies here are empty or
 * return a default, so a call sends nothing and changes no state.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class MatchProtocol : Vell.Mechanism.CallBackManager.Sender
{
    /// <summary>
    /// Doesn't store its argument, so gameMgr isn't set by constructing the object.
    /// </summary>
    public MatchProtocol(GameManager gameMgr) { }
    public GameManager gameMgr { get; private set; } = default!;
    public bool isAttackControl { get; private set; }
    public bool isDefenseControl { get; private set; }
    /// <summary>
    /// Returns false and leaves the reader where it is.
    /// </summary>
    public bool OnRecvMessageAx(Net.PROTOCOL_TYPE_AX type, PacketRead reader) => default!;
    /// <summary>
    /// The signatures down to OnSend_N_MATCH_FORMATION_BEHAV have to match those of Sender, or the
    /// overrides no longer compile.
    /// </summary>
    public override void OnSend_N_MATCH_ATTACKER_CHANGE_TOBASE(Vell.Mechanism.OChangeToBaseInfo Info) { }
    public override void OnSend_N_MATCH_ATTACKER_SET_STATE(Vell.Mechanism.ORunnerStateInfo Info) { }
    public override void OnSend_N_MATCH_ATTACKER_MOVE(Vell.Mechanism.ORunnerMoveInfo Info) { }
    public override void OnSend_N_MATCH_ATTACKER_MOTION(Vell.Mechanism.ORunnerMotionInfo Info) { }
    public override void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(Vell.Mechanism.DRunToBaseInfo Info) { }
    public override void OnSend_N_MATCH_DEFENDER_THROW(Vell.Mechanism.DThrowInfo Info, Vell.Mechanism.DThrowCatchInfo catchInfo) { }
    public override void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(Vell.Mechanism.DThrowRoundingInfo Info) { }
    public override void OnSend_N_MATCH_TAG(Vell.Mechanism.DTagInfo Info, BASE_TAG_TYPE tagType) { }
    public override void OnSend_N_MATCH_FORMATION_BEHAV(Vell.Mechanism.DFieldFormationBehaviour behav) { }
    /// <summary>
    /// From here on the methods aren't overrides, so the mechanism can't reach them through Sender.
    /// </summary>
    public void OnSend_N_MATCH_STATUS(MatchStatus status) { }
    public void OnSend_N_PLAYER_STATUS(MatchPlayerStatus status) { }
    public void OnSend_N_MATCH_BALL_COUNT(bool decreaseStamina) { }
    public void OnSend_N_MATCH_PREPARE2THROW_BATTER_COMPLETE() { }
    public void OnSend_N_MATCH_PREPARE2THROW_PITCHER_COMPLETE() { }
    public void OnSend_N_MATCH_THROWEND() { }
    public void OnSend_N_MATCH_BUNT() { }
    public void OnSend_N_MATCH_SWING() { }
    public void OnSend_N_MATCH_HIT() { }
    public void OnSend_N_MATCH_ATTACKER_BASE_REACH(E_PLAYER_POSITION role) { }
    public void OnSend_N_MATCH_DEFENDER_BASE_REACH(E_PLAYER_POSITION role, E_PLAYER_POSITION throwErrorPlayer, bool isOut) { }
    public void OnSend_N_MATCH_DEFENDER_BASE_TAG(E_PLAYER_POSITION role, E_PLAYER_POSITION throwErrorPlayer, bool isOut) { }
    public void OnSend_N_MATCH_SWITCH_DEFFORM() { }
    public void OnSend_N_MATCH_PAUSE(bool pause, bool away, bool decrease) { }
    public void OnSend_N_MATCH_PLAYER_CHANGE(bool away, List<ChangeData> changes) { }
    public void OnSend_N_MATCH_EMOTICON(int emoticonID, bool attackSide) { }
    public void OnSend_N_MATCH_DEFENDER_ERROR(int cardTID) { }
    public void OnSend_N_MATCH_SITUATION() { }
    public void OnSend_N_MATCH_PLAYPATTERN(UserPlayPattern pattern) { }
    /// <summary>
    /// These last three return a Net.Result, unlike the void notices above, and the value is the
    /// default of that type.
    /// </summary>
    public Net.Result OnSend_N_MATCH_INGAME_TURNEND() => default!;
    public Net.Result OnSend_R_MATCH_INGAME_INNING_CHANGE() => default!;
    public Net.Result OnSend_R_MATCH_INGAME_PLAYER_CHANGE(FieldType fieldType, List<ChangeData> changes) => default!;
}
