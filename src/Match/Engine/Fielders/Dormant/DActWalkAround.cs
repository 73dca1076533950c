using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Lets a fielder walk to a place while he stays turned to home plate.</summary>
public class DActWalkAround(DPlayer player) : DAct
{
    const float Near = 0.5f;
    /// <summary>Degrees that he may look past home plate.</summary>
    const float Askance = 5;

    float startTime, beforeTime, recheckTime;
    Vector3 target;

    public override D_ACT_TYPE type => D_ACT_TYPE.WalkAround;

    /// <summary>What he looks at on his way.</summary>
    public Vector3 RotateTargetPos => Vector3.Zero;

    /// <summary>Whether he comes to a stop with a motion of its own when he is there.</summary>
    protected virtual bool IsCatchStop => false;

    /// <param name="away">If above 0, he doesn't go to the place but this many metres away from it.</param>
    internal void Setup(float start, Vector3 place, float away = 0)
    {
        target = (away > 0 ? Utility.GetAwayPosition(player.FootStepPos, place, -away) : place) with { Y = 0 };
        (startTime, recheckTime, Start, End) = (start, float.MinValue, false, false);
    }

    /// <summary>Returns true when he has to turn again to what he looks at.</summary>
    internal bool Play(float time)
    {
        if (time <= startTime) return false;
        if (!Start)
        {
            Start = true;
            beforeTime = time;
            player.SetParameterFloat("InputMagnitude", 1);
            player.SetTrigger("WalkSeq");
        }
        var place = player.GetPlayerPosNoY();
        var ahead = RotateTargetPos - place;
        DPlayerFunc.CalcDirection(ahead, player.isLeftHand, target - place, out float angle);
        player.SetParameterFloat("InputDirection", -angle);
        if (Vector3.Distance(place, target) < Near)
        {
            End = true;
            player.SetParameterBool("IsCatchStop", IsCatchStop);
            player.SetParameterFloat("InputMagnitude", 0);
            player.SetTrigger("StopWalk");
            return false;
        }
        player.SetPosition(Utility.GetAwayPosition(place, target, DDefine.WalkSpeed * (time - beforeTime)));
        beforeTime = time;
        if (time < recheckTime || MathF.Abs(CalculateUtility.GetAngleXZ(player.forwardVector(), ahead)) < Askance) return false;
        recheckTime = time + DDefine.Stand_Turn_Recheck_Time;
        return true;
    }

    internal override bool IsDueFrom(float time) => true;
    internal override void ReCalcCurTime(float offset) => (startTime, beforeTime, recheckTime) = (startTime - offset, beforeTime - offset, recheckTime - offset);
}

/// <summary>The walk of a fielder to a place where he will wait for the ball.</summary>
public sealed class DActCatchWalk(DPlayer player) : DActWalkAround(player)
{
    public override D_ACT_TYPE type => D_ACT_TYPE.CatchWalk;
    protected override bool IsCatchStop => true;
}
