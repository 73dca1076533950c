using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DPlayerFunc
{
    const float BackupStart = 0.1f;

    public static bool CalcBackupPosition(DPlayer? player, BallPhysics? ball, float HitCatchTime, out Vector3 BackupPos) =>
        CalcBackupPosition(player, ball, HitCatchTime, out BackupPos, out _, out _);

    /// <summary>
    /// How far he gets towards the ball until somebody else catches it. An infielder doesn't follow it into the outfield.
    /// </summary>
    public static bool CalcBackupPosition(DPlayer? player, BallPhysics? ball, float HitCatchTime, out Vector3 BackupPos, out float StartTime, out float EndTime)
    {
        (BackupPos, StartTime, EndTime) = (Vector3.Zero, BackupStart, HitCatchTime - BackupStart);
        if (player == null || ball == null || EndTime < StartTime) return false;
        var at = ball.GetPosition(player.GetBestBackupTime()) with { Y = 0 };
        if (player.isInfielder && at.Length() > DDefine.Infielder_Backup_Max_Dist) return false;
        float time = EndTime - StartTime;
        BackupPos = Utility.GetAwayPosition(player.FootStepPos, at, player.Safe_Speed_By_Time(time) * time);
        return true;
    }
}
