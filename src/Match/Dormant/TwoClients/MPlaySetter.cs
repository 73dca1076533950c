/*
 * Carries out runner and fielder events that the other client has decided. Roles arrive as numbers
 * and are looked up in the engine; where a handler finds nobody, it stops. Runner events go to the
 * offense manager, while runs, throws and tags first fill the matching part of the defense manager
 * and then start the action that reads it. Runs and throws are put in reserve if another fielder
 * has the ball here, but tags are checked against the tag that was set up before.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>Makes this client's runners and fielders do what the other client has decided for them.</summary>
public static class MPlaySetter
{
    /// <summary>
    /// Read from the engine at each use, so a replaced manager is picked up at once.
    /// </summary>
    static DefenseManager Defense => Engine.DEFENSE_MANAGER;
    static OffenseManager Offense => Engine.OFFENSE_MANAGER;

    // --- Runners

    public static void OnRunnerBaseReach(EventRunnerBaseReach info)
    {
        // Base 0 means that no base is reported and leaves the runner as he is. Otherwise only his
        // current base changes here; moves and motions come with events of their own.
        if (info.reachBase != 0 && Engine.GetRunner((E_PLAYER_POSITION)info.position) is { } runner) runner.currentBase = (MBaseType)info.reachBase;
    }

    public static void OnRunnerChangeState(RunnerStateEvent info, byte kind)
    {
        // The direction isn't part of the event but comes beside it as a byte.
        if (Engine.GetRunner((E_PLAYER_POSITION)info.playerRole) is { } runner) Offense.SetRunnerState_Network(runner, info, (RunDirection)kind);
    }

    public static void OnRunnerMoveEvent(RunnerMoveEvent info)
    {
        if (Engine.GetRunner((E_PLAYER_POSITION)info.playerRole) is { } runner) Offense.SetRunnerMove_Network(runner, info);
    }

    public static void OnRunnerMotionEvent(RunnerMotionEvent info)
    {
        if (Engine.GetRunner((E_PLAYER_POSITION)info.playerRole) is { } runner) Offense.SetRunnerMotion_Network(runner, info);
    }

    // --- Fielders. If a fielder doesn't have the ball on this client yet, his play waits until he has it.

    public static void OnDefenderRunToBase(EventDefenderRunToBase info)
    {
        var role = (E_PLAYER_POSITION)info.playerRole;
        if (role != Defense.BallHavePlayer)
        {
            Defense.ReserveDefensePacket(info);
            return;
        }
        if (Engine.GetDPlayer(role) is not { } fielder) return;
        Defense.SetBallHavePlayer(role);
        Defense.TIME_EXPECT_MANAGER.ExpectTime_Simple(fielder, MBaseType.None);
        // The setup has to come before RunToBase_Action. Both points are sent as X and Z, so the
        // run is laid out at height 0.
        Defense.RUN_TO_BASE_MANAGER.Setup_Detail(role, (MBaseType)info.TargetBase, info.fStartTime, info.fEndTime,
            new Vector3(info.fStartPosX, 0, info.fStartPosZ), new Vector3(info.fEndPosX, 0, info.fEndPosZ), info.MoveType);
        Defense.RunToBase_Action();
    }

    public static void OnDefenderThrow(EventDefenderThrow info)
    {
        var role = (E_PLAYER_POSITION)info.throwPlayerRole;
        if (role != Defense.BallHavePlayer)
        {
            // The log text says that the throwing player isn't the one who has the ball here, so
            // the throw waits. It names the role from the message first, then the local one.
            Platform.Base.Log.Error($"송구 공 소유 선수가 패킷과 달라서 대기함 패킷 : {role}, 로컬 : {Defense.BallHavePlayer}");
            Defense.ReserveDefensePacket(info);
            return;
        }
        // A fielder still waiting for a throw round the bases has to leave his ready pose now,
        // while the catch info still names him. The setups below may replace it.
        if (Defense.THROW_CATCH_MANAGER is { SetupDone: true, Info: { IsRounding: true, Player: { } waiting } }) waiting.RemoveActAnimation("RoundingReady");
        if (Engine.GetDPlayer(role) is not { } thrower || Engine.GetDPlayer((E_PLAYER_POSITION)info.throwTargetRole) is not { } receiver) return;
        Defense.SetBallHavePlayer(role);
        // Here the target base is a marker for a juggle and not a place to throw to. The juggle
        // has its own action, so the method returns before Throw_Action.
        if (info.targetBase == (int)MBaseType.Juggle)
        {
            Defense.THROW_MANAGER.Setup_Juggle(thrower, receiver, info.fThrowStartTime);
            Defense.Juggle_Action();
            return;
        }
        if (info.isRounding)
        {
            // The throw is set up first because the catch and the ready pose take their times from
            // it.
            Defense.THROW_MANAGER.Setup_Rounding_Network(thrower, receiver, info.motionParameter, info.fThrowStartTime);
            Defense.THROW_CATCH_MANAGER.Setup_Rounding(receiver, thrower, Defense.THROW_MANAGER.Info.BallStartTime);
            Defense.ACT_MANAGER.RoundingReadyAct(Defense.THROW_MANAGER.Time, receiver, thrower);
        }
        else
        {
            Defense.TIME_EXPECT_MANAGER.ExpectTime_Simple(thrower, MBaseType.None);
            // Throw and catch are filled from the same event, so that both are ready when the
            // shared Throw_Action below starts.
            Defense.THROW_MANAGER.Setup_By_Network(info);
            Defense.THROW_CATCH_MANAGER.Setup_By_Network(info);
        }
        Defense.Throw_Action();
    }

    /// <summary>
    /// A tag comes in steps: the cast sets it up, and a later action or cancel ends it.
    /// </summary>
    public static void OnDefenderTag(EventDefenderTag info)
    {
        if (Engine.GetDPlayer((E_PLAYER_POSITION)info.tagPlayer) is not { } fielder) return;
        var tag = Defense.TAG_MANAGER;
        switch ((BASE_TAG_TYPE)info.tagType)
        {
            case BASE_TAG_TYPE.Base_Tag_Cast:
                var place = (MBaseType)info.tagBase;
                // Fills the tag info that TagCastAct reads on the next line, and that the later
                // steps rely on.
                tag.Setup_By_Network(fielder, place, (E_PLAYER_POSITION)info.tagTargetPlayer, info.startTime, info.endTime, info.motionParameter);
                Defense.ACT_MANAGER.TagCastAct(tag.Info);
                AIFunc.SetRunnerMotionOnThrow(place);
                Engine.EVENT_MANAGER.OnEvent_Coach(COACH_EVENT_TYPE.StartDefense, place);
                break;
            // An action or cancel from a fielder who doesn't owe the tag matches no case and is
            // ignored.
            case BASE_TAG_TYPE.Base_Tag_Action when tag.IsDueFrom(fielder):
                Defense.ACT_MANAGER.TagAct(tag.Info);
                End();
                break;
            case BASE_TAG_TYPE.Base_Tag_Cancel when tag.IsDueFrom(fielder):
                End();
                // Ending the catch delay at the current time keeps a cancelled tag from holding
                // the fielder any longer.
                fielder.CatchDelayEndTime = Defense.CurTime;
                fielder.SetParameter("CatchEndType", (int)DEFENSE_CATCH_END_TYPE.STANDUP_END);
                Defense.FIELD_FORMATION_MANAGER.OnEventPlayer(FIELD_FORMATION_EVENT.Tag_End_Act, fielder);
                break;
        }

        // Both outcomes close the tag and leave the fielder with the ball.
        void End()
        {
            tag.PlayDone = true;
            fielder.State = DEFENSE_STATE_TYPE.HaveBall;
        }
    }

    public static void OnDefenderFormationBehaviour(EventFormationBehav info) => Defense.FIELD_FORMATION_MANAGER.ReceiveFormationBehaviour(info);
}
