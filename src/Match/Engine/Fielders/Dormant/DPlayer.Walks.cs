using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

// Acts that no play needs so far.
public partial class DPlayer
{
    public bool IsStandTurnOnPlay() => Find<DActStandTurn>() is { Start: true, End: false };

    public void AddActRotationToBall(float StartTime, float Duration) =>
        ActList.Add((Spare<DActRotationToBall>() ?? new(this)).Setup(StartTime, Duration));

    /// <summary>Adds a walk, or removes it if <paramref name="bActive"/> is false. It ends when he has arrived, not at a time.</summary>
    public void AddActCatchWalk(bool bActive, Vector3 TargetPos, float StartTime, float EndTime)
    {
        var act = Find<DActCatchWalk>();
        if (!bActive)
        {
            if (act != null) ActList.Remove(act);
            return;
        }
        if (act == null) ActList.Add(act = Spare<DActCatchWalk>() ?? new(this));
        act.Setup(StartTime, TargetPos);
    }
}
