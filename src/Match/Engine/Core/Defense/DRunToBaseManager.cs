/*
 * Turns an estimate into a plan in Info, which Time, Player and Base only read through. Setup
 * unpacks the estimate and passes it to Setup_Detail, which finds the fielder by position and
 * fills the plan. DefenseManager.StartPlay then starts the run and sends it only if SetupDone is
 * true.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Plans the run of a fielder who carries the ball to a base instead of throwing it.</summary>
public sealed class DRunToBaseManager : FieldingStep
{
    readonly DefenseManager dManager;

    public DRunToBaseInfo Info { get; } = new();
    public float Time => Info.Time;
    public override DPlayer? Player => Info.Player;
    public MBaseType Base => Info.Base;

    public DRunToBaseManager(DefenseManager cm) => dManager = cm;

    public void Reset()
    {
        (SetupDone, PlayDone) = (false, false);
        // Clears the same object instead of making a new one, so references to Info stay valid but
        // lose their values.
        Info.Init();
    }

    public void Setup(DBaseDefenseTimeInfo? info, float curTime)
    {
        // Must come before the check, so that an estimate that is null or has no player leaves an
        // empty plan and not the last run.
        Reset();
        // GetReachTime turns the duration into a time on the clock and ignores curTime: StartTime
        // 2 and ReachTime 1.5 give an end time of 3.5.
        if (info?.Player is { } player)
            Setup_Detail(player.DefenseRole, info.Base, info.StartTime, info.GetReachTime(curTime), player.FootStepPos, Utility.GetBasePos(info.Base), info.RunForTag ? 1 : 0);
    }

    public void Setup_Detail(E_PLAYER_POSITION role, MBaseType targetBase, float startTime, float endTime, Vector3 startPos, Vector3 endPos, int moveType)
    {
        Reset();
        // With nobody in that position, the plan stays empty and SetupDone stays false.
        if (dManager.GetDPlayer(role) is not { } player) return;
        (Info.Player, Info.Base, Info.MoveType) = (player, targetBase, moveType);
        (Info.StartTime, Info.Time, Info.Start_Pos, Info.End_Pos) = (startTime, endTime, startPos, endPos);
        SetupDone = true;
    }
}
