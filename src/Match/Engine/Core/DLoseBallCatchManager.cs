/*
 * Holds the state of a loose ball play: progress flags, the start time and the plan in Info. Time,
 * CatchPlayer, CatchPos, MotionData and MoveType are stored beside Info, not read from it, so a
 * change to one side doesn't show on the other.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DLoseBallCatchManager
{
    public DLoseBallCatchManager(DefenseManager cm) { }
    public bool SetupDone, PlayDone, OnJuggle, IsWildPitch;
    public float StartTime;
    public DHitCatchInfo Info { get; private set; } = new();
    public float Time { get; private set; }
    public DPlayer? CatchPlayer { get; private set; }
    public Vector3 CatchPos { get; private set; }
    public DHitCatchMotionInfo? MotionData { get; private set; }
    public HIT_CATCH_MOVE_TYPE MoveType { get; private set; }
    public void Reset() { }
    public void Setup_CatchMiss(DPlayer player, BallPhysics ball, float delay, bool isWildPitch) { }
    public void Setup_CatchMiss_Action(DPlayer player, float endTime, Vector3 endPos) { }
    public void Setup_Fumble(DPlayer player, BallPhysics ball) { }
    public void ReSetup_Motion(DPlayer player, BallPhysics ball) { }
}
