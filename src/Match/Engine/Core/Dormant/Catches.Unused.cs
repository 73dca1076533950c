/*
 * Opens single values of the catch plans to other classes and marks fence plays.
 */
namespace Ballclub.Vell.Mechanism;

public sealed partial class DHitCatchParseBallList
{
    public List<DHitCatchParseBall> GetJumpCatchBallList() => Jump_CatchableBallList;
}

public sealed partial class DLooseBallCatchManager
{
    public HIT_CATCH_MOVE_TYPE MoveType => Info.MoveType;
}

public sealed partial class DHitCatchInfo
{
    /// <summary>
    /// An impact time of 0 or less counts as no impact; an impact exactly at the given time doesn't
    /// count either.
    /// </summary>
    public void CheckFencePlay(float fenceImpactTime, float time) => IsFencePlay = fenceImpactTime > 0 && fenceImpactTime < time;
}
