using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

// When bases are covered. It is noted in each play, and nobody asks.
public sealed partial class DFieldFormationManager
{
    /// <summary>On the clock of the defense; the greatest number while nobody is on his way.</summary>
    readonly float[] OnBaseTime = [.. Enumerable.Repeat(float.MaxValue, Bases)];

    public void SetOnBaseTime(MBaseType Base, float Time)
    {
        if (IsCovered(Base)) OnBaseTime[(int)Base] = Time;
    }

    public float GetOnBaseTime(MBaseType Base) => IsCovered(Base) ? OnBaseTime[(int)Base] : float.MaxValue;

    void NoteArrival(DFieldFormationBehaviour behaviour)
    {
        if (behaviour.actionType is not (>= Cover_To_Base and <= Jog_Near_Base or Move_To_Relay)) return;
        // From there it is some steps more.
        float last = behaviour.actionType == Cover_To_Base ? DDefine.Approaching_Base_Time : 0;
        SetOnBaseTime(GetOwnBase(behaviour.Player), behaviour.endTime + last);
    }

    /// <summary>The base for which he is the second man.</summary>
    public MBaseType GetSecondaryOwnBase(DPlayer? player) =>
        player == null ? MBaseType.None : (MBaseType)Math.Max(Array.LastIndexOf(SecondaryBaseOwner, player), 0);
}
