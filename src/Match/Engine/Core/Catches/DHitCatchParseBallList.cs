namespace Ballclub.Vell.Mechanism;

/// <summary>Where a batted ball can be caught: in reach of somebody who stands, and of one who jumps.</summary>
public sealed partial class DHitCatchParseBallList
{
    // Each part of the flight may pass the height that can be reached twice, on its way up and down.
    public List<DHitCatchParseBall> CatchableBoundBallList { get; } = new(2 * BallPhysicsUtil.cfBallImpactCount);
    public List<DHitCatchParseBall> Jump_CatchableBallList { get; } = new(2);

    public List<DHitCatchParseBall> GetBoundBallList() => CatchableBoundBallList;

    public void Parse_Ball_Catchable_Range(BallPhysics ball)
    {
        CatchableBoundBallList.Clear();
        Jump_CatchableBallList.Clear();
        for (int i = 0; i < BallPhysicsUtil.cfBallImpactCount; i++)
        {
            var flight = ball.GetBallBounceItem(i);
            if (!flight.IsUse || float.IsNaN(flight.StartPos.Y)) continue;
            if (i == 0 && DHitCatchFunc.GetCatchableRange(flight, DDefine.CatchableBoundBall_Height, DDefine.Jump_Catch_Height, out float s1, out float e1, out float s2, out float e2))
                Add(Jump_CatchableBallList, flight, i, s1, e1, s2, e2);
            if (flight.GetCatchableRange(DDefine.CatchableBoundBall_Height, out s1, out e1, out s2, out e2))
                Add(CatchableBoundBallList, flight, i, s1, e1, s2, e2);
        }
    }

    /// <summary>Adds the rising part of a flight, if it is separate, and the falling one.</summary>
    static void Add(List<DHitCatchParseBall> list, BallBounceItem flight, int index, float s1, float e1, float s2, float e2)
    {
        if (s1 < s2) list.Add(Window(s1, e1, BOUNDBALL_LINE_TYPE.BOUNDBALL_LINE_TYPE_UP));
        list.Add(Window(s2, e2, s2 <= s1 ? BOUNDBALL_LINE_TYPE.BOUNDBALL_LINE_TYPE_FULL : BOUNDBALL_LINE_TYPE.BOUNDBALL_LINE_TYPE_DOWN));

        DHitCatchParseBall Window(float start, float end, BOUNDBALL_LINE_TYPE type) =>
            new(flight.StartTime + start, flight.StartTime + end, flight.CalcPosition(start), flight.CalcPosition(end), index, type);
    }
}
