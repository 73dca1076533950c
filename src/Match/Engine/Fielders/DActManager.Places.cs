/*
 * Plans how a fielder without the ball reaches a base, his position or the dugout, and how he
 * waits there. The helpers get their times and places from FieldFormationAct, cancel earlier plans
 * where these would interfere, and add acts to his timeline. Those that travel combine a movement
 * with a turn and a motion; those that wait mostly turn him to the ball, the mound or home.
 * StepOntoBase and AwaitThrow may shift his feet at the base and write the corrected place back to
 * the behaviour. A few settings, such as animator parameters and the pose for holding a runner,
 * take effect at once and not at the start time.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.DEFENSE_DIRECTION;

namespace Ballclub.Vell.Mechanism;

/// <summary>How a fielder without the ball gets to a base or another place, and what he does there.</summary>
public sealed partial class DActManager
{
    // --- To a base or another place

    static void Cover(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        // Clearing comes before the check of the times, so that even a fielder with no time to run
        // loses his old plans and stays where he is.
        ClearForCovering(p);
        if (start >= end) return;
        p.AddActMoveAccel(start, end, from, to);
        bool pitcher = p.DefenseRole == E_PLAYER_POSITION.ePP_P;
        // The pitcher may face any way after his delivery, so his run and the target of his turn
        // depend on where the base lies from his present direction. The others turn straight to
        // the base.
        int run = pitcher ? DPlayerFunc.GetDirectionalRunType(p, DEFENSE_RUN_TYPE.PitcherFast, to, p.forwardVector()) : RunMotion.FromReady;
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, pitcher ? DPlayerFunc.GetRotateTarget_ByRunType(run, from, to, p.isLeftHand) : to);
        p.AddActAnimation(start, "Run", "RunType", run);
    }

    static void CoverAtFullSpeed(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        p.ClearMovement();
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, -1);
        // A stop or a walk planned earlier would break into the sprint, so these motions are taken
        // out by name. Other waiting animations stay.
        p.RemoveActAnimation("RunStop");
        p.RemoveActAnimation("StartWalk");
        p.RemoveActAnimation("StopWalk");
        Run(p, start, end, from, to, DDefine.Fast_Rotation_Time, RunMotion.Straight);
    }

    /// <summary>
    /// The last steps to a base. If the runner is forced to come, they end on the side of the base from which the ball comes.
    /// </summary>
    static void StepOntoBase(DFieldFormationBehaviour behav, DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        p.ClearMovement();
        // A loose ball isn't considered here: the focus is a hit being caught, the thrower, the
        // holder or the ball.
        var ball = BallFocus(p, false);
        var own = Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER.GetOwnBase(p);
        // A value above BaseH means that he has no base of his own. With a forced runner the
        // corrected place goes both to the local variable, from which the acts below are made, and
        // to the behaviour, so that the two agree.
        if (own <= MBaseType.BaseH && Engine.GetRunner(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(own)) is { isForce: true })
            to = behav.endPos = CalculateUtility.CalcFeetAdjustBaseCoverPos(own, ball, p.isLeftHand, out p.OriginalFeetBaseCover);
        // The side of the ball is judged from the direction in which he runs, after the correction
        // of the destination, and picks the stopping motion. With 0 there is no fitting motion,
        // and he gets none.
        int stop = DPlayerFunc.CalcDirection_Narrow_Side(to - from, p.isLeftHand, ball - from, out _) switch
        {
            Front => StopMotion.BaseFront,
            Back => StopMotion.BaseBack,
            ForeHand => StopMotion.BaseForehand,
            BackHand => StopMotion.BaseBackhand,
            _ => 0,
        };
        if (stop != 0) p.AddActAnimation(start, "RunStop", "RunStopType", stop);
        p.AddActMove(start, end, from, to);
        // He turns to the ball on arrival, not on the way, since the stopping motion was chosen
        // for his running direction.
        p.AddActRotation(end, DDefine.Fast_Rotation_Time, to, ball);
    }

    static void RunToHelp(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        // Like Cover for a fielder other than the pitcher, but without the check that there is
        // time left to run.
        ClearForCovering(p);
        p.AddActMoveAccel(start, end, from, to);
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, from, to);
        p.AddActAnimation(start, "Run", "RunType", RunMotion.FromReady);
    }

    static void Jog(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        // Waiting animations and rotations stay here, whereas JogToPosition also cancels those due
        // from its start on.
        p.ClearMovement();
        Run(p, start, end, from, to, DDefine.Default_Rotation_Time, (int)DEFENSE_RUN_TYPE.Slow);
    }

    static void JogToPosition(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        ClearForMotion(p, start);
        Run(p, start, end, from, to, DDefine.Default_Rotation_Time, (int)DEFENSE_RUN_TYPE.Slow);
    }

    static void Walk(DPlayer p, float start, float end, Vector3 from, Vector3 to)
    {
        p.ClearMovement();
        p.AddActMove(start, end, from, to);
        p.AddActRotation(start, DDefine.Default_Rotation_Time, from, to);
        // The stop takes the last second of the walk. From 2.0 to 5.0 he starts at 2.0, stops at
        // 4.0 and stands at 5.0. From 2.0 to 2.5 there is no time to get going: StartWalk is left
        // out, StopWalk comes at 2.0 and he stands at 3.0.
        float stop = MathF.Max(end - 1, start);
        if (start <= end - 1) p.AddActAnimation(start, "StartWalk");
        p.AddActAnimation(stop, "StopWalk");
        p.AddActStandAndTurn(true, stop + 1);
    }

    /// <summary>The way he leaves the field: at a walk, some at a jog after a few steps. Pitchers come down from the mound first.</summary>
    static void GoToDugout(DPlayer p, float start, Vector3 from, Vector3 to)
    {
        p.RemoveStandAndTurn();
        p.ClearNotStartAct(D_ACT_TYPE.Animation, start);
        p.ClearNotStartAct(D_ACT_TYPE.Rotation, start);

        // A negative number means that no way was set for him. Then he gets the turning motion if
        // the dugout lies behind him, otherwise one of the first two types by chance.
        var type = (DEFENSE_GO_DUGOUT_TYPE)p.goDugoutType;
        if (type < 0)
            type = DPlayerFunc.CalcDirection_Narrow_Side(p.forwardVector(), p.isLeftHand, to - from, out _) == Back
                ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn : (DEFENSE_GO_DUGOUT_TYPE)Chance.Match.Range(0, 2);
        float turn = DDefine.InningEnd_Rotation_Time;
        // The pitcher's type replaces whatever was chosen above, and his turn has its own
        // duration. He skips the transition after a strikeout if MoundCheckYModify is 0.
        if (p.DefenseRole == E_PLAYER_POSITION.ePP_P)
        {
            bool onMound = Engine.INFO_CONTAINER.hitResult == HitResult.StrikeOut && p.MoundCheckYModify == 0;
            type = onMound ? DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition : DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher;
            turn = DDefine.InningEnd_Rotation_Time_P;
        }
        p.AddActAnimation(start, "GoDugOut", "GoDugOutType", (int)type);
        // The turn waits for the opening of the motion: with GoDugout_Turn and a start of 10.0 it
        // begins at 11.5. The arms are tried in order, so the one with <= gets the types up to
        // GoDugout_Pitcher_NoTransition that the first two haven't taken.
        float delay = type switch
        {
            DEFENSE_GO_DUGOUT_TYPE.GoDugout_Run => 1,
            DEFENSE_GO_DUGOUT_TYPE.GoDugout_Turn => 1.5f,
            <= DEFENSE_GO_DUGOUT_TYPE.GoDugout_Pitcher_NoTransition => DDefine.Fast_Rotation_Time,
            _ => 0,
        };
        p.AddActRotation(start + delay, turn, from, to);
    }

    // --- At his destination

    static void AwaitBall(DPlayer p, float start, Vector3 from, string motion)
    {
        p.ClearMovement();
        // A run still waiting on the timeline would otherwise carry him off in motion while he
        // stands.
        p.RemoveActAnimation("Run");
        p.AddActAnimation(start, motion);
        p.AddActRotation(start, DDefine.Default_Rotation_Time, from, BallFocus(p, true));
    }

    /// <summary>At the base, ready for the throw.</summary>
    static void AwaitThrow(DFieldFormationBehaviour behav, DPlayer p, float start, Vector3 from)
    {
        const float inPlace = 0.2f;
        var director = Engine.DEFENSE_MANAGER;
        var receive = director.THROW_CATCH_MANAGER;
        bool receives = receive.Player == p;
        p.ClearMovement();
        p.RemoveActAnimation("Run");
        // Set at once and for whoever waits at a base, whereas TagType is set just for the
        // receiver of a throw that needs a tag. Directions other than the two hands count as a
        // front tag.
        p.SetParameterBool("TagNeed", receive.Info.IsTagNeed);
        if (receives && receive.Info.IsTagNeed)
            p.SetParameter("TagType", (int)(receive.Info.Dir switch
            {
                ForeHand => TAG_TYPE.ForeHandTag,
                BackHand => TAG_TYPE.BackHandTag,
                _ => TAG_TYPE.FrontTag,
            }));
        p.AddActAnimation(start, "CatchWait");

        var ball = director.BallPos();
        // By default he stays in place and looks to the ball. If a throw to him is under way, he
        // looks to the thrower instead, and his feet are adjusted to the base, but not if a tag is
        // needed.
        behav.endPos = from;
        if (receives && receive.IsUnderWay && director.THROW_MANAGER.Player is { } thrower)
        {
            ball = thrower.FootStepPos;
            if (receive.Base <= MBaseType.BaseH && !receive.Info.IsTagNeed)
                behav.endPos = CalculateUtility.CalcFeetAdjustBaseCoverPos(receive.Base, ball, p.isLeftHand, out p.OriginalFeetBaseCover);
        }
        // Moves the feet to the corrected place within 0.2 s. Without a correction both ends are
        // the same, so he stays put.
        p.AddActMove(start, start + inPlace, from, behav.endPos);
        p.AddActRotation(start, DDefine.Fast_Rotation_Time, behav.endPos, ball with { Y = 0 });
    }

    static void HoldRunner(DPlayer p)
    {
        // Turned at once, without an act. A left-hander faces a point 5 farther out on the axis
        // through the mound.
        Utility.TurnTo(p.GetActor(), new Vector3(0, 0, DDefine.Mound_Dist + (p.isLeftHand ? 5 : 0)));
        p.SetReady(0, 0, ReadyMotion.HoldingRunner, false);
    }

    static void LeaveRunner(DPlayer p, float start)
    {
        ClearForMotion(p, start);
        p.AddActAnimation(start, "DefenseReady", "DefenseReadyType", ReadyMotion.LeavingRunner);
    }

    static void GetReady(DPlayer p, float start, Vector3 from)
    {
        p.ClearMovement();
        p.AddActAnimation(start, "DefenseReady");
        // The zero vector is home plate, the origin of the field, so he faces the batter.
        p.AddActRotation(start, DDefine.Default_Rotation_Time, from, Vector3.Zero);
    }

    static void StandBehindBase(DPlayer p, float start, Vector3 from)
    {
        p.ClearMovement();
        p.AddActAnimation(start, "StopWalk");
        p.AddActRotation(start, 0.5f, from, Utility.MoundPos);
        // Begins when the turn of 0.5 s to the mound is over.
        p.AddActStandAndTurn(true, start + 0.5f);
    }

    static void Stand(DPlayer p, float start)
    {
        p.ClearMovement();
        p.AddActAnimation(start, "StopWalk");
        p.AddActStandAndTurn(true, start + 0.5f);
    }

    static void DuckThrow(DPlayer p, float start)
    {
        ClearForMotion(p, start);
        p.AddActAnimation(start, "DefenseReady", "DefenseReadyType", PitcherMotion.DuckThrow);
        // Takes effect now, not at the start time, and slows the ducking motion until EndDuck sets
        // the speed back to 1. The two belong together, as the low speed would otherwise remain.
        p.SetParameterFloat("LineDriveMotionSpeed", NearlyStill);
    }

    static void EndDuck(DPlayer p, float start)
    {
        // Also cancels a duck that hasn't begun by this start, so that it can't follow at normal
        // speed.
        ClearForMotion(p, start);
        p.SetParameterFloat("LineDriveMotionSpeed", 1);
    }

    static void EndCatch(DPlayer p, float start, Vector3 from, Vector3 to)
    {
        // Nothing is cleared, so this adds to what is already planned. An outfielder gets the
        // motion alone and keeps his direction.
        p.AddActAnimation(start, "CatchEnd");
        if (p.isInfielder) p.AddActRotation(start, 1, from, to, bThrow: true);
    }
}
