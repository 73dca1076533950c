/*
 * Sends the fielders to the dugout after an inning and gives a single fielder his follow-up once
 * his own action is over. OnInningEnd runs through Act on Inning_End and starts each man at his
 * own time, which LeaveTime derives from the play he was in. OnEventPlayer is called for one man
 * at a time and doesn't pass through OnEvent.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using Event = Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>How a play and an inning end for the fielders.</summary>
public sealed partial class DFieldFormationManager
{
    /// <summary>After the third out, everybody goes to his dugout, each one when he is ready.</summary>
    void OnInningEnd()
    {
        foreach (var player in dManager.Men())
        {
            float side = Utility.Is1BDugOut(player.isHomeTeam) ? 1 : -1;
            var target = player.DefenseRole == E_PLAYER_POSITION.ePP_C ? new Vector3(18 * side, 0, -10)
                : Maths.Lerp(new Vector3(25 * side, 0, 5), new Vector3(30 * side, 0, 10), Chance.Match.Value);
            // A goDugoutTime of 0 or more wins. Otherwise he waits for the later of LeaveTime and
            // the end of his motion, so 10.5 and 12 give 12.
            AddFormationBehaviour(player, Go_Dugout, target, player.goDugoutTime >= 0 ? player.goDugoutTime : MathF.Max(LeaveTime(player), player.EndMotionTime));
        }
    }

    float LeaveTime(DPlayer player)
    {
        // The first case that fits decides, so a tagger who holds the ball waits 2.5 even if his
        // state is HitCatch.
        if (dManager.TAG_MANAGER.Player == player && dManager.BallHavePlayer == player.DefenseRole) return Now + 2.5f;
        if (player.State == DEFENSE_STATE_TYPE.HitCatch) return Now + (Plan.IsToEndMotion ? 1.5f : 1);
        return Now + (player.DefenseRole == E_PLAYER_POSITION.ePP_P && Engine.INFO_CONTAINER.hitResult == HitResult.StrikeOut ? 2 : 0.5f);
    }

    // --- What a single fielder does after his own action

    public void OnEventPlayer(Event eType, DPlayer? p, MBaseType Base = MBaseType.None, float startDelay = 0)
    {
        if (p == null) return;
        if (eType == Event.BackupStop) AddLocalBehaviour(p, Stop_Dash_To_Ball, p.FootStepPos, Now);
        if (eType == Event.Catch_Miss_CatchPlayer) AddFormationBehaviour(p, LooseBall_CatchAct, dManager.LOSE_BALL_CATCH_MANAGER.CatchPos, Now + startDelay);
        // A man who still has a throw, a play or a loose ball to deal with gets no follow-up here.
        if (eType is not (>= Event.Hit_Catch_End_Act and <= Event.LooseBall_Catch_End_Act) || !DFieldFormationFunction.IsEndMotionPlay(p)) return;

        var target = Utility.MoundPos;
        if (eType == Event.Hit_Catch_End_Act)
        {
            if (!p.isInfielder) target = Vector3.Zero;
            else if (Base is >= MBaseType.Base1 and <= MBaseType.BaseH && AIFunc.GetFrontRunnerTargetBase() is not MBaseType.None and var lead && lead != Base) target = Utility.GetBasePos(lead);
        }
        // The event's number becomes the behaviour's number, so both enums must keep matching
        // values from Hit_Catch_End_Act to LooseBall_Catch_End_Act.
        AddLocalBehaviour(p, (FIELD_FORMATION_BEHAVIOUR)eType, target, p.EndMotionTime);
    }
}
