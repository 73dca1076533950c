using System.Numerics;

namespace Ballclub;

/// <summary>Rewinds a runner to the moment of the hit.</summary>
public partial class RunnerAI
{
    (Vector3 Place, Quaternion Rotation) atHit;

    /// <summary>Called when the ball has been hit.</summary>
    public void RecordMotion()
    {
        atHit = (GetPosition(), model?.gameObject?.Rotation ?? Quaternion.Identity);
        runnerMotion?.RecordMotion();
    }

    /// <summary>Puts him where he stood at the hit. He then repeats what his records contain.</summary>
    public void RewindRunner(float time)
    {
        if (move == null || runnerMotion == null) return;
        // Motions may have moved him without any planned way.
        SetPosition(atHit.Place);
        var turned = model?.gameObject?.Rotation ?? atHit.Rotation;
        model?.SetRotation(atHit.Rotation);
        actor?.animator?.ComeRound(turned);
        var target = move.RewindMove(time);
        HeadFor(target == MBaseType.None ? startBase : target);
        runnerMotion.RewindMotion(time);
        RewindRunnerState(time);
        Update(time);
    }

    void RewindRunnerState(float time)
    {
        currentBase = startBase;
        if (stateList.Count == 0) return;
        int then = 0;
        while (then < stateList.LastIdx && !(stateList[then].enterTime <= time && stateList[then].exitTime > time)) then++;
        if (then == stateList.currIdx) return;
        stateList.currIdx = then;
        OnEnterState(true);
    }
}
