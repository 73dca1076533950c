using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

// When bases are covered. These times are noted in each play, but nothing reads them.
public sealed partial class DFieldFormationManager
{
    /// <summary>Seconds on the defense clock; <see cref="float.MaxValue"/> while nobody is on his way.</summary>
    readonly float[] OnBaseTime = [.. Enumerable.Repeat(float.MaxValue, Bases)];

    public void SetOnBaseTime(MBaseType Base, float Time)
    {
        if (IsCovered(Base)) OnBaseTime[(int)Base] = Time;
    }

    public float GetOnBaseTime(MBaseType Base) => IsCovered(Base) ? OnBaseTime[(int)Base] : float.MaxValue;

    void NoteArrival(DFieldFormationBehaviour behaviour)
    {
        if (behaviour.actionType is not (>= Cover_To_Base and <= Jog_Near_Base or Move_To_Relay)) return;
        // From there he still has to take some steps.
        float last = behaviour.actionType == Cover_To_Base ? DDefine.Approaching_Base_Time : 0;
        SetOnBaseTime(GetOwnBase(behaviour.Player), behaviour.endTime + last);
    }

    /// <summary>The base that he covers if its first fielder is away.</summary>
    public MBaseType GetSecondaryOwnBase(DPlayer? player) =>
        player == null ? MBaseType.None : (MBaseType)Math.Max(Array.LastIndexOf(SecondaryBaseOwner, player), 0);
}
