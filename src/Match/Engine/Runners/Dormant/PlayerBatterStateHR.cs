using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>For the whole trot after a home run. Its parts have hooks of their own.</summary>
[Authored]
public sealed class PlayerBatterStateHR() : PlayerStateMachineBase("ATTACKER.EVENT.HR")
{
    /// <summary>Puts him on a base, facing the outfield.</summary>
    public void SetPosition(MBaseType place)
    {
        model?.SetRotation(Quaternion.Identity);
        model?.SetPosition(Utility.GetBasePos(place));
    }
}
