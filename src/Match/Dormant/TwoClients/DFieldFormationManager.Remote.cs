using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>In a match between two clients, one of them decides for the fielders and the other one repeats what it receives.</summary>
public sealed partial class DFieldFormationManager
{
    sealed class Received(EventFormationBehav info)
    {
        public readonly EventFormationBehav info = info;
        public bool played;
    }

    readonly List<Received> ReceivedPacket = [];

    /// <summary>From now on, the decisions of the host count for both clients.</summary>
    bool Set_Behaviour_ByHost;

    /// <summary>True if the other client decides what the fielders do. This never happens in the matches that game modes start.</summary>
    bool IsRemote => Set_Behaviour_ByHost && !IsFormationHost();

    public void SetFieldFormation_ByHost(bool flag) => Set_Behaviour_ByHost = flag;

    /// <summary>After these events the play is final, so it must be the same on both clients.</summary>
    void ShareFrom(FIELD_FORMATION_EVENT eType)
    {
        if (eType is Steal_Defense or Wild_Pitch or NotOut or Batter_Hit_Rewind) SetFieldFormation_ByHost(true);
    }

    void Send(DFieldFormationBehaviour behaviour)
    {
        if (Set_Behaviour_ByHost) Engine.CALLBACK_MANAGER.OnSend_N_MATCH_FORMATION_BEHAV(behaviour);
    }

    public bool IsFormationHost() => dManager.IsMyClientControl() || dManager.IsReplayPlaying();
    public void ReceiveFormationBehaviour(EventFormationBehav eFBehav) => ReceivedPacket.Add(new Received(eFBehav));

    /// <summary>Carries out received behaviours in the order of their arrival, but only one for each fielder in a step.</summary>
    void Update_ReceivedPacket(float CurTime)
    {
        if (ReceivedPacket.Count == 0 || !IsRemote || !dManager.isAfterRewind && !Engine.INFO_CONTAINER.StealOrHoldOrWildPitch) return;
        int handled = 0;
        foreach (var packet in ReceivedPacket)
        {
            int role = 1 << packet.info.defenseRole;
            if (packet.played || (handled & role) != 0 || packet.info.startTime > CurTime && packet.info.actionType != (byte)Hustle_To_Ball) continue;
            PlayReceiveFormationBehav(packet.info);
            packet.played = true;
            handled |= role;
        }
    }

    void PlayReceiveFormationBehav(EventFormationBehav info)
    {
        if (dManager.GetDPlayer((E_PLAYER_POSITION)info.defenseRole) is not { } player) return;
        var target = new Vector3(info.posX, 0, info.posZ);
        var behaviour = Create(player, (FIELD_FORMATION_BEHAVIOUR)info.actionType, target, info.startTime, 0);
        (behaviour.startTime, behaviour.endTime, behaviour.endPos) = (info.startTime, info.endTime, target);
        RecheckBaseOwner(behaviour);
        OnSecondCoverSetup(behaviour);
        dManager.ACT_MANAGER.FieldFormationAct(behaviour);
    }

    /// <summary>A fielder who runs to a base also covers it.</summary>
    void RecheckBaseOwner(DFieldFormationBehaviour behaviour)
    {
        if (behaviour.actionType is not (Cover_To_Base or Cover_To_Base_Full_Speed or Cover_Near_Base)) return;
        var nearest = MBaseType.Base1;
        for (var b = MBaseType.Base2; b <= MBaseType.BaseH; b++)
            if (Vector3.Distance(Utility.GetBasePos(b), behaviour.endPos) < Vector3.Distance(Utility.GetBasePos(nearest), behaviour.endPos)) nearest = b;
        SetBaseOwner(nearest, behaviour.Player);
        SetSecondaryBaseOwner(nearest, null);
    }
}
