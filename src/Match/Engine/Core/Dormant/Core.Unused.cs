/*
 * Offers a glove attachment for whoever had the ball last, and a catch speed that falls back to
 * SafeSpeed without catch information.
 */
namespace Ballclub.Vell.Mechanism;

public sealed partial class EventManager
{
    public void OnAttachBall2Glove() => Defense.AttachBall(E_PLAYER_POSITION.ePP_NONE, BallAttachType.Glove);
}

public sealed partial class DefenseManager
{
    public HIT_CATCH_SPEED_TYPE GetHitCatchSpeedType() =>
        HIT_CATCH_MANAGER.IsCatchInfoExist ? HIT_CATCH_MANAGER.CatchSpeedType : HIT_CATCH_SPEED_TYPE.SafeSpeed;
}
