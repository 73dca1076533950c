namespace Ballclub.Vell.Mechanism;

public static partial class DActFunc
{
    /// <summary>The motion of a fielder who dives for a ball that he won't reach. The height is in centimetres.</summary>
    public static int GetHustleCatchParameter(float ballHeight, float ballDist, DEFENSE_DIRECTION dir)
    {
        int height = ballHeight < DDefine.Hustle_Low_Height ? 0 : ballHeight < DDefine.Hustle_High_Height ? 1 : 2;
        if (dir == DEFENSE_DIRECTION.Front) return height switch { 0 => ChaseMotion.FrontLow, 1 => ChaseMotion.FrontWaist, _ => ChaseMotion.FrontHigh };
        int low = dir == DEFENSE_DIRECTION.ForeHand ? ChaseMotion.ForehandLow : ChaseMotion.BackhandLow;
        return low + (height < 2 && ballDist >= DDefine.Hustle_Diving_Dist ? ChaseMotion.ToDive : height);
    }

    /// <summary>The same for a short fly, forwards or backwards.</summary>
    public static int GetHustleCatchParameter_TexasFly(int runtype) => runtype == (int)DEFENSE_RUN_TYPE_DIR_VALUE.Back ? ChaseMotion.FlyBack : ChaseMotion.Fly;

    /// <summary>Cancels what he would have done after his catch, since he throws, tags or runs instead.</summary>
    public static void RemoveCatchEndBehaviour(DPlayer? p)
    {
        if (p == null || Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER is not { } formation) return;
        formation.RemoveReserveCatchEndBehaviour(p);
        p.ClearRotation(false);
        foreach (var trigger in (ReadOnlySpan<string>)["CatchEnd", "StopWalk", "Turn"])
        {
            p.ResetTrigger(trigger);
            p.RemoveActAnimation(trigger);
        }
        p.RemoveStandAndTurn();
    }
}
