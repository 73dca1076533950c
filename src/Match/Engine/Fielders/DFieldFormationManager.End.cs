using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using Event = Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>How a play and an inning end for the fielders.</summary>
public sealed partial class DFieldFormationManager
{
    /// <summary>A third of the time that two steps of a jog take: neighbours who set off so far apart aren't in step.</summary>
    const float OutOfStep = 0.24f;

    /// <summary>The third out: everybody to his dugout, each in his own time.</summary>
    void OnInningEnd()
    {
        const int cheer = 2;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
        {
            if (Fielder(role) is not { } player) continue;
            float side = Utility.Is1BDugOut(player.isHomeTeam) ? 1 : -1;
            // From the left of the field to the left end: no two ways cross.
            float end = Math.Clamp(0.45f + player.FootStepPos.X * side / 60, 0, 0.9f);
            var target = role == E_PLAYER_POSITION.ePP_C ? new Vector3(18 * side, 0, -10)
                : Maths.Lerp(new Vector3(24 * side, 0, 3), new Vector3(32 * side, 0, 11), end + Chance.Match.Value * 0.1f);
            float leave = MathF.Max(LeaveTime(player), player.EndMotionTime) + (int)role % 3 * OutOfStep;
            if (role == dManager.BallHavePlayer && HasWonWithBall)
            {
                player.AddActAnimation(MathF.Max(Now + 0.5f, player.CatchDelayEndTime), "tSituationD", "SituationType", cheer);
                leave += 2;
            }
            if (GetOwnBase(player) is var own and (MBaseType.Base2 or MBaseType.Base3) && RunnerAtFeet(own, player) != null)
            {
                // His way would lead through who has slid in.
                const float steps = 1.5f;
                AddFormationBehaviour(player, Walk_Near_Base, ClearOf(own, player), leave);
                ReserveFormationBehaviour(player, Go_Dugout, target, leave + steps);
            }
            else AddFormationBehaviour(player, Go_Dugout, target, leave);
        }
    }

    /// <summary>The last out of the match, and not by a strike-out: who has the ball jumps for joy.</summary>
    static bool HasWonWithBall => Instance.INFO_CONTAINER is { isHit: true } info && info.gameScore.IsGameEnd(info.outCount) && info.gameScore.homeScore != info.gameScore.awayScore;

    float LeaveTime(DPlayer player)
    {
        if (player.goDugoutTime >= 0) return player.goDugoutTime;
        if (dManager.TAG_MANAGER.Player == player && dManager.BallHavePlayer == player.DefenseRole) return Now + 2.5f;
        if (player.State == DEFENSE_STATE_TYPE.HitCatch) return Now + 1;
        if (player.DefenseRole == E_PLAYER_POSITION.ePP_P && Instance.INFO_CONTAINER.hitResult == HitResult.StrikeOut) return Now + 2;
        return Now + 0.3f;
    }

    // --- One man's own follow-ups

    public void OnEventPlayer(Event eType, DPlayer? p, MBaseType Base = MBaseType.None, float startDelay = 0)
    {
        if (p == null) return;
        if (eType == Event.BackupStop) AddLocalBeahviour(p, Stop_Dash_To_Ball, p.FootStepPos, Now);
        if (eType == Event.Catch_Miss_CatchPlayer) AddFormationBehaviour(p, LoseBall_CatchAct, dManager.LOSE_BALL_CATCH_MANAGER.CatchPos, Now + startDelay);
        if (eType is not (>= Event.Hit_Catch_End_Act and <= Event.LoseBall_Catch_End_Act) || !DFieldFormationFunction.IsEndMotionPlay(p)) return;

        // With the ball out of the air or off the ground he looks at once to a runner, else to the mound.
        const float turn = 0.3f;
        bool isFielded = eType is Event.Hit_Catch_End_Act or Event.LoseBall_Catch_End_Act;
        var target = isFielded && AIFunc.GetBaseAheadRunner(BaseToWatch(), false) is { isOut: false } runner ? runner.GetFootStepPos() : Utility.MoundPos;
        if (isFielded && p.isInfielder) p.AddActRotation(p.CatchDelayEndTime, turn, p.FootStepPos, target, bThrow: true);
        AddLocalBeahviour(p, (FIELD_FORMATION_BEHAVIOUR)eType, target, p.EndMotionTime);
    }

    /// <summary>Who still has the longest way to his base may yet be out; with nobody under way it is the runner who is farthest ahead.</summary>
    static MBaseType BaseToWatch()
    {
        var watched = AIFunc.GetFrontRunnerTargetBase();
        for (var b = watched - 1; b >= MBaseType.Base1; b--)
            if (Left(b) > Left(watched)) watched = b;
        return watched;

        static float Left(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false) is { isOut: false, isBaseReach: false } ? AIFunc.GetRunnerRemainTime(b) : 0;
    }
}
