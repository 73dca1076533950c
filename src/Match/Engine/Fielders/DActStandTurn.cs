using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Keeps a waiting fielder turned towards the ball, or the man who will catch it.</summary>
public sealed class DActStandTurn(DPlayer player) : DAct
{
    float startTime, recheckTime;

    public override D_ACT_TYPE type => D_ACT_TYPE.StandTurn;

    internal void Setup(float time)
    {
        (startTime, recheckTime) = (time, float.MinValue);
        Start = End = false;
    }

    /// <summary>Returns true when he has begun to turn his feet. The caller then turns his body.</summary>
    internal bool Play(float time, Func<Vector3> target)
    {
        if (time <= startTime) return false;
        Start = true;
        if (time < recheckTime) return false;
        recheckTime = time + DDefine.Stand_Turn_Recheck_Time;
        DPlayerFunc.CalcDirection(player.forwardVector(), player.isLeftHand, (target() - player.Object.Position) with { Y = 0 }, out float angle);
        if (!(MathF.Abs(angle) >= DDefine.Stand_Turn_Minimum_Angle)) return false;
        player.SetTrigger("Turn");
        player.SetParameterFloat("TurnAngle", angle);
        recheckTime = time + DDefine.Stand_Turn_Restart_Time;
        return true;
    }

    internal override bool IsDueFrom(float time) => true;
}
