/*
 * Gives the planned catch's speed type, or SafeSpeed without catch information.
 */
namespace Ballclub.Vell.Mechanism;

public sealed partial class DefenseManager
{
    public HIT_CATCH_SPEED_TYPE GetHitCatchSpeedType() =>
        HIT_CATCH_MANAGER.IsCatchInfoExist ? HIT_CATCH_MANAGER.CatchSpeedType : HIT_CATCH_SPEED_TYPE.SafeSpeed;
}
