/*
 * Reads and marks the current catch plan, and copes with there being none.
 */
namespace Ballclub.Vell.Mechanism;

public partial class DHitCatchManager
{
    public void SetIsLinedrive(bool flag)
    {
        // Without a plan the flag is dropped and not kept for a later one.
        if (Info != null) Info.IsLinedrive = flag;
    }

    public HIT_CATCH_SPEED_TYPE CatchSpeedType => Info?.CatchSpeedType ?? HIT_CATCH_SPEED_TYPE.None;
    public HIT_CATCH_MOVE_TYPE MoveType => Info?.MoveType ?? HIT_CATCH_MOVE_TYPE.AT_BALL_REACH_TIME;
}
