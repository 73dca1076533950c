/*
 * Turns numbered match events into calls on the managers held by Engine. Overloads for bases,
 * runners and flags reduce their argument to an int and end in one switch per receiver, which
 * turns it back into the type the event needs; the umpires' switch takes a base and an out flag
 * instead. An event without a case is dropped silently, and nothing is returned to the sender. The
 * class itself keeps just the pitch vector, which must be set before the throw starts; other play
 * state lives in Info and the managers, so Engine must have these ready before the first event.
 */
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// The match drives the play engine through this class. It passes each event on to the fielders, the team at bat, the
/// base coaches or the umpires. The order matters: of two events at the same moment, the match sends that for the
/// defense before that for the offense.
/// </summary>
public sealed partial class EventManager
{
    /// <summary>
    /// Both ends are included in the loops over the fielders. Those loops expect that GetActor may
    /// give null for a role, and pass over it.
    /// </summary>
    const E_PLAYER_POSITION FirstFielder = E_PLAYER_POSITION.ePP_P, LastFielder = E_PLAYER_POSITION.ePP_DEF_MAX;

    /// <summary>The parameter of an event that has none, and the values of flags.</summary>
    const int Nothing = -1, No = 0, Yes = 1;

    /// <summary>
    /// Stays as it is after use, so a later throw start gets the same place unless a new one is set
    /// first. It is zero until the first call.
    /// </summary>
    Vector3 parameterVector;

    /// <summary>
    /// These properties ask Engine again at each use, so a manager that is replaced there is picked
    /// up without any change here.
    /// </summary>
    static DefenseManager Defense => Engine.DEFENSE_MANAGER;
    static OffenseManager Offense => Engine.OFFENSE_MANAGER;
    static CoachManager Coaches => Engine.COACH_MANAGER;
    static JudgeManager Umpires => Engine.JUDGE_MANAGER;
    static InfoContainer Info => Engine.INFO_CONTAINER;

    /// <summary>
    /// Sets the place at which the pitch is shown to arrive, for the next
    /// <see cref="DEFENSE_EVENT_TYPE.PitcherThrowMotionStart"/>.
    /// </summary>
    public void SetEventParameterVector(float x, float y, float z) => parameterVector = new Vector3(x, y, z);

    /// <summary>Sets who decides for each team: the user, the computer, or nobody if neither is in charge.</summary>
    public void OnSetup_ControlType(bool dControl, bool dAi, bool dAuto, bool oControl, bool oAi, bool oAuto)
    {
        // The two teams are worked out separately, so both may be under the same kind of control.
        Info.DefenseControlType = ControlOf(dControl, dAi, dAuto);
        Info.OffenseControlType = ControlOf(oControl, oAi, oAuto);
    }

    /// <summary>
    /// The user's flag is tested first and hides the computer's. Auto counts only together with the
    /// user's flag: (true, false, true) gives AI, but (false, false, true) gives None.
    /// </summary>
    static MControlType ControlOf(bool user, bool computer, bool auto) => user
        ? auto ? MControlType.AI : MControlType.Player
        : computer ? MControlType.AI : MControlType.None;

    /// <summary>
    /// Gives 1 or 0, while an event sent without a parameter carries -1. Handlers that test == Yes
    /// therefore treat a left-out flag as false, and those that test != No treat it as true.
    /// </summary>
    static int Number(bool flag) => flag ? Yes : No;

    /// <summary>The player who had the ball last takes it from his glove into his hand.</summary>
    public void OnAttachBall2Hand() => Defense.AttachBall(E_PLAYER_POSITION.ePP_NONE, BallAttachType.Hand);

    // --- The fielders

    public void OnEvent_Defense(DEFENSE_EVENT_TYPE eventType) => OnEvent_Defense(eventType, Nothing);
    /// <summary>
    /// The base travels as its enum number and is cast back in the switch.
    /// </summary>
    public void OnEvent_Defense(DEFENSE_EVENT_TYPE eventType, MBaseType place) => OnEvent_Defense(eventType, (int)place);
    public void OnEvent_Defense(DEFENSE_EVENT_TYPE eventType, bool flag) => OnEvent_Defense(eventType, Number(flag));

    /// <param name="param">The comment of the event says what it means.</param>
    public void OnEvent_Defense(DEFENSE_EVENT_TYPE eventType, int param)
    {
        // The cast does not check the number. HoldBase and DefenseBase test the range themselves;
        // RunnerRun and RunnerArrive pass the value on as it comes.
        var place = (MBaseType)param;
        switch (eventType)
        {
            // Prepares the umpires as well, and clears the additional objects before the fielders
            // are set up.
            case DEFENSE_EVENT_TYPE.Setup:
                Umpires.Initialize();
                Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
                Defense.SetupDefensePlayer();
                break;
            case DEFENSE_EVENT_TYPE.Clear:
                Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
                // Only switches the fielders off; their state and positions are put back by Reset.
                for (var role = FirstFielder; role <= LastFielder; role++) Engine.GetActor(role)?.SetActive(false);
                break;
            case DEFENSE_EVENT_TYPE.Reset: ResetDefense(); break;
            case DEFENSE_EVENT_TYPE.SetFormation: Defense.SetFormationShift(Info.formationID, false); break;
            // Any number other than 1 counts as false, including the -1 of an event without a
            // parameter.
            case DEFENSE_EVENT_TYPE.Catcher_Camera_Parts_Set: Engine.GetActor(E_PLAYER_POSITION.ePP_C)?.ExceptActiveParts_Camera(param == Yes); break;
            // Shares its handler with Ready2Hit; the flag alone tells the two stages apart.
            case DEFENSE_EVENT_TYPE.PitcherThrowWait: Defense.OnEnterThrowWait(false); break;
            case DEFENSE_EVENT_TYPE.Ready2Hit: Defense.OnEnterThrowWait(true); break;
            case DEFENSE_EVENT_TYPE.HoldBase:
                // Runs for any hold event; the throw below follows only if a base from first to
                // third is named.
                Defense.OnHold_Event();
                if (place is >= MBaseType.Base1 and <= MBaseType.Base3) Defense.OnHold_Throw(place);
                break;
            // Uses the vector stored by SetEventParameterVector, so that call has to come first.
            case DEFENSE_EVENT_TYPE.PitcherThrowMotionStart: Defense.OnEnterThrowStart(parameterVector); break;
            case DEFENSE_EVENT_TYPE.PitcherThrowEnd:
                // The catcher gets the ball only while it is still a pitch or has no type. With
                // any other type, the end of the pitch must not pull the ball into his glove.
                if (Engine.BALL_MANAGER.ballType is BallType.PitchBall or BallType.None) Defense.AttachBall(E_PLAYER_POSITION.ePP_C, BallAttachType.Glove);
                break;
            case DEFENSE_EVENT_TYPE.RunnerSteal: Defense.OnSteal(); break;
            case DEFENSE_EVENT_TYPE.Pitching_Catcher_Catch_Ready: Defense.OnCatcherCatchSetup(); break;
            case DEFENSE_EVENT_TYPE.Pitching_Catcher_Return: Defense.OnCatcherReturnBall(param); break;
            case DEFENSE_EVENT_TYPE.StrikeOut: Defense.OnStrikeOut(); break;
            case DEFENSE_EVENT_TYPE.WildPitch: Defense.OnWildPitch(); break;
            case DEFENSE_EVENT_TYPE.NotOut_Blocked: Defense.OnNotOut_Blocked(); break;
            case DEFENSE_EVENT_TYPE.NotOut_WildPitch: Defense.OnNotOut_WildPitch(); break;
            case DEFENSE_EVENT_TYPE.Hit: Defense.OnHit(); break;
            case DEFENSE_EVENT_TYPE.Hit_Defense_Setup:
                Defense.OnHitDefenseSetup();
                // The fielders start at the swing, unless the hit is only shown at first and played after a rewind.
                if (Utility.IsNoRewind()) BeginFielding();
                // The ball leaves the bat a moment later.
                Defense.WaitForContact(BatterConstTBL.GetData(BatterConst.HitEventDelayTime));
                break;
            // The other half of Hit_Defense_Setup: when IsNoRewind was false there, fielding
            // begins with this event.
            case DEFENSE_EVENT_TYPE.HitRewind: BeginFielding(); break;
            case DEFENSE_EVENT_TYPE.Hit_Pitcher_Reaction: ReactToHit(); break;
            case DEFENSE_EVENT_TYPE.RunnerRun: Defense.OnRunnerRun(place); break;
            case DEFENSE_EVENT_TYPE.RunnerArrive: Defense.OnRunnerArrive(place); break;
            case DEFENSE_EVENT_TYPE.HomeRun: Defense.OnHomeRun(); break;
            case DEFENSE_EVENT_TYPE.DefenseBase:
                // Accepts bases up to Relay, a different upper limit from that of HoldBase.
                if (place is >= MBaseType.Base1 and <= MBaseType.Relay) Defense.OnBaseButton(place);
                break;
            // The flag tells DUpdate which of the two update events it is serving.
            case DEFENSE_EVENT_TYPE.Update: Defense.DUpdate(false); break;
            case DEFENSE_EVENT_TYPE.FixedUpdate: Defense.DUpdate(true); break;
        }
    }

    /// <summary>
    /// Flushes the additional objects before preparing them again, and resets each fielder before
    /// placing him. The manager's own reset comes last, when all fielders present are back in
    /// position.
    /// </summary>
    static void ResetDefense()
    {
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
        Engine.ADDITIONAL_OBJECT_MANAGER.Prepare();
        for (var role = FirstFielder; role <= LastFielder; role++)
        {
            if (Engine.GetActor(role) is not { } actor) continue;
            actor.Reset();
            Utility.ResetPosition(actor);
        }
        Defense.Reset();
    }

    /// <summary>
    /// Shared by a direct hit and a rewound one, so that both start alike: additional objects
    /// flushed, each fielder's cap reset, and only then the manager's rewind to the moment of the
    /// hit.
    /// </summary>
    static void BeginFielding()
    {
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
        for (var role = FirstFielder; role <= LastFielder; role++) Engine.GetActor(role)?.ResetDropCap(false);
        Defense.OnRewind(DEFENSE_REWIND_TIMING.Timing_Ball_Hit);
    }

    /// <summary>
    /// The formation hears of the hit first and may then be told at once that the inning is over.
    /// </summary>
    static void ReactToHit()
    {
        var formation = Defense.FIELD_FORMATION_MANAGER;
        formation.OnEvent(FIELD_FORMATION_EVENT.Batter_Hit_Pitcher_Reaction);
        // A bunt out with two already out makes the third, so the inning ends: outCount 2 passes
        // the test, 1 does not.
        if (Info.outCount >= 2 && Info.hitResult == HitResult.BuntOut) formation.OnEvent(FIELD_FORMATION_EVENT.Inning_End);
        // A foul is given up only while no catch has been set up; once SetupDone is true, the
        // fielders play on for it.
        if (Info.hitResult == HitResult.Foul && !Defense.HIT_CATCH_MANAGER.SetupDone) Defense.LeaveFoul();
    }

    // --- The side at bat

    public void OnEvent_Offense(OFFENSE_EVENT_TYPE eventType) => OnEvent_Offense(eventType, Nothing);
    /// <summary>
    /// The runner's role travels as a number; the out and safe events cast it back and look him up.
    /// </summary>
    public void OnEvent_Offense(OFFENSE_EVENT_TYPE eventType, E_PLAYER_POSITION runner) => OnEvent_Offense(eventType, (int)runner);
    public void OnEvent_Offense(OFFENSE_EVENT_TYPE eventType, bool flag) => OnEvent_Offense(eventType, Number(flag));

    /// <param name="param">The comment of the event says what it means.</param>
    public void OnEvent_Offense(OFFENSE_EVENT_TYPE eventType, int param)
    {
        switch (eventType)
        {
            // Tests != No, so a Reset sent without a parameter passes true.
            case OFFENSE_EVENT_TYPE.Reset: Offense.Reset(param != No); break;
            case OFFENSE_EVENT_TYPE.EnterPitchAndSteal:
                AIFunc.OnEnterPitchAndSteal();
                // Here the parameter is the batter's place in the order, stored unchecked; an
                // event without one stores -1.
                Info.LastBatterOrder = param;
                break;
            case OFFENSE_EVENT_TYPE.CalcRunnerLead:
                // Visits first, second and third base in that order, whether or not anyone stands
                // there.
                for (var start = MBaseType.Base1; start <= MBaseType.Base3; start++) AIFunc.SetAILeadPosition(start);
                break;
            case OFFENSE_EVENT_TYPE.PitcherThrowMotionStart: AIFunc.OnPitcherThrowMotionStart(param == Yes); break;
            case OFFENSE_EVENT_TYPE.EnterThrow:
                // The batter is made ready before the delayed and fake steals are started.
                AIFunc.SetBatterHitStep(batter_hitstep.ready);
                AIFunc.StartDelayedSteal();
                AIFunc.FakeStealAction();
                break;
            case OFFENSE_EVENT_TYPE.BatterWait: AIFunc.SetBatterHitStep(batter_hitstep.wait); break;
            case OFFENSE_EVENT_TYPE.PressBunt: Offense.OnBunt(true); break;
            case OFFENSE_EVENT_TYPE.ReleaseBunt: Offense.OnBunt(false); break;
            case OFFENSE_EVENT_TYPE.BatterHitCancel:
                // The cancel is ignored during a steal or after a wild pitch, and the batter keeps
                // his present step.
                if (!Info.IsStealState() && Info.hitBallCatchType != HITBALL_CATCH_TYPE.WildPitch) AIFunc.SetBatterHitStep(batter_hitstep.cancel);
                break;
            case OFFENSE_EVENT_TYPE.WildPitch:
                Offense.OnWildPitchRunnerState();
                AIFunc.SetBatterOnWildPitch();
                break;
            case OFFENSE_EVENT_TYPE.BaseOnBalls: AIFunc.OnBaseOnBalls(); break;
            case OFFENSE_EVENT_TYPE.HitByPitch: AIFunc.OnHitByPitch(); break;
            case OFFENSE_EVENT_TYPE.ThrowEnd:
                // The batter's reaction to a steal comes before the general end of the throw. A
                // wild pitch skips it, since the WildPitch event has already set the batter, but
                // OnThrowEnd runs in either case.
                if (Info.hitBallCatchType != HITBALL_CATCH_TYPE.WildPitch && Info.IsStealState()) AIFunc.SetBatterOnHomeSteal();
                AIFunc.OnThrowEnd();
                break;
            case OFFENSE_EVENT_TYPE.BatterHit: AIFunc.SetBatterHitStep(batter_hitstep.hit); break;
            case OFFENSE_EVENT_TYPE.Hit: OnBatMeetsBall(); break;
            case OFFENSE_EVENT_TYPE.HitRewind: Offense.OnRewind(); break;
            case OFFENSE_EVENT_TYPE.ChangeBatter2Runner: AIFunc.DropBat(); break;
            case OFFENSE_EVENT_TYPE.OnBaseOut or OFFENSE_EVENT_TYPE.OnFlyOut:
                // Nothing happens if the role has no runner. The flag is true for a fly out and
                // false for an out at a base.
                if (Engine.GetRunner((E_PLAYER_POSITION)param) is { } beaten) Offense.OnOut(beaten, eventType == OFFENSE_EVENT_TYPE.OnFlyOut);
                break;
            case OFFENSE_EVENT_TYPE.OnBaseSafe:
                if (Engine.GetRunner((E_PLAYER_POSITION)param) is { } safe) Offense.OnSafe(safe);
                break;
            case OFFENSE_EVENT_TYPE.HomeRun: AIFunc.OnHomerun(); break;
            case OFFENSE_EVENT_TYPE.GroundDouble: AIFunc.OnGroundDouble(); break;
            case OFFENSE_EVENT_TYPE.Update: Offense.OUpdate(false); break;
            case OFFENSE_EVENT_TYPE.FixedUpdate: Offense.OUpdate(true); break;
            // Opposite default to Reset: without a parameter this passes false.
            case OFFENSE_EVENT_TYPE.ClearRunner: Offense.ClearRunner(param == Yes); break;
            case OFFENSE_EVENT_TYPE.DeactivateRunner: Offense.LeaveToScene(); break;
            case OFFENSE_EVENT_TYPE.TurnEnd:
                // Only an explicit true holds this back; false and a left-out parameter both run
                // it.
                if (param != Yes) AIFunc.OnTurnEnd();
                break;
            case OFFENSE_EVENT_TYPE.ChangeInning:
                AIFunc.ReactiveCapAndHelmet();
                AIFunc.OnDugOutMove(true);
                break;
            case OFFENSE_EVENT_TYPE.NotOut:
                Offense.OnNotOutRunnerState();
                AIFunc.SetBatterNotOut();
                break;
        }
    }

    /// <summary>
    /// Settles the catch type first, so that the runner and home run steps after it see the decided
    /// value. The record is made last, after those steps have run.
    /// </summary>
    static void OnBatMeetsBall()
    {
        // The second argument is worked out from the old catch type before the method is entered,
        // so both arguments start from the same value.
        Info.SetHitBallCatchType(Info.hitBallCatchType, AIFunc.Hit_Catch_Type_First_Decision(Info.hitBallCatchType));
        // Pitcher and catcher get the same animator flag, false as well as true, so a value left
        // from an earlier pitch is overwritten.
        Engine.SetParameterBool(E_PLAYER_POSITION.ePP_P, "bHit", Info.isHit);
        Engine.SetParameterBool(E_PLAYER_POSITION.ePP_C, "bHit", Info.isHit);
        Offense.OnHitRunnerState(Info.isFoul);
        if (Info.hitResult == HitResult.Homerun) AIFunc.OnHitHomerun();
        Offense.RunnerRecord();
    }

    // --- The base coaches

    public void OnEvent_Coach(COACH_EVENT_TYPE eventType) => OnEvent_Coach(eventType, Nothing);
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, MBaseType place) => OnEvent_Coach(eventType, (int)place);
    /// <summary>
    /// Sends the whole reach value as one number; the runner events below take from it what they
    /// need.
    /// </summary>
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, BaseReachParam reach) => OnEvent_Coach(eventType, (int)reach);
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, RunDirection way) => OnEvent_Coach(eventType, (int)way);
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, bool flag) => OnEvent_Coach(eventType, Number(flag));

    /// <param name="param">The comment of the event says what it means.</param>
    public void OnEvent_Coach(COACH_EVENT_TYPE eventType, int param)
    {
        switch (eventType)
        {
            case COACH_EVENT_TYPE.Reset: Coaches.Reset(); break;
            case COACH_EVENT_TYPE.Clear: Coaches.OnClearCoach(); break;
            case COACH_EVENT_TYPE.FixedUpdate: Coaches.Update(); break;
            case COACH_EVENT_TYPE.Rewind: Coaches.OnRewind(); break;
            // Both setups share one call: the flag is true for the away team, and the parameter
            // goes through unchanged.
            case COACH_EVENT_TYPE.SetupAway or COACH_EVENT_TYPE.SetupHome: Coaches.OnCreateCoach(eventType == COACH_EVENT_TYPE.SetupAway, param); break;
            case COACH_EVENT_TYPE.RunnerLead: Coaches.OnRunnerLead(); break;
            case COACH_EVENT_TYPE.BatterReady: Coaches.OnBatterReady(); break;
            case COACH_EVENT_TYPE.PitchEnd: Coaches.OnPitchEnd(); break;
            case COACH_EVENT_TYPE.BatterHit:
                // The reaction to the hit comes before the record.
                Coaches.OnBatterHit();
                Coaches.OnRecord();
                break;
            case COACH_EVENT_TYPE.NotOut: Coaches.OnNotOut(); break;
            case COACH_EVENT_TYPE.Hold: Coaches.OnHold((MBaseType)param); break;
            // The flag is turned round: an event sent with false passes true. An event without a
            // parameter carries -1 and passes false.
            case COACH_EVENT_TYPE.CatchFlyBall: Coaches.OnFlyBallCatch(param == No); break;
            case COACH_EVENT_TYPE.StartDefense: Coaches.OnStartDefense((MBaseType)param); break;
            case COACH_EVENT_TYPE.DefenseError: Coaches.OnLooseBall((MBaseType)param); break;
            case COACH_EVENT_TYPE.TurnEnd: Coaches.OnTurnEnd(); break;
            case COACH_EVENT_TYPE.RunnerOut: Coaches.OnRunnerOut((BaseReachParam)param); break;
            // Takes only the base out of the packed reach value, whereas RunnerOut hands the whole
            // value on.
            case COACH_EVENT_TYPE.RunnerSafe: Coaches.OnRunnerSafe(BaseReach.BaseOf(param)); break;
            case COACH_EVENT_TYPE.RunnerSafeReach: Coaches.OnSafeReach(BaseReach.BaseOf(param)); break;
            case COACH_EVENT_TYPE.RunnerTurn: Coaches.OnRunnerReturn((RunDirection)param); break;
            case COACH_EVENT_TYPE.InningEnd: Coaches.OnInningEnd(); break;
        }
    }

    // --- The umpires

    public void OnEvent_Judgement(JUDGE_EVENT_TYPE eventType, MBaseType place = MBaseType.None) => OnEvent_Judgement(eventType, place, false);

    /// <summary>
    /// HoldBase, BaseJudgement and TimeSign use the base, and BaseJudgement alone uses isOut. The
    /// shorter overload sends false for it, which BaseJudgement would take as safe.
    /// </summary>
    public void OnEvent_Judgement(JUDGE_EVENT_TYPE eventType, MBaseType param, bool isOut)
    {
        switch (eventType)
        {
            case JUDGE_EVENT_TYPE.Setup: Umpires.SetupPosition(); break;
            case JUDGE_EVENT_TYPE.TurnEnd: Umpires.OnTurnEnd(); break;
            case JUDGE_EVENT_TYPE.Reset:
                // Reset comes before placing, so the umpires end up in their starting positions.
                Umpires.Reset();
                Umpires.SetupPosition();
                break;
            case JUDGE_EVENT_TYPE.PitcherThrowWait: Umpires.OnEnterThrowEnd(); break;
            case JUDGE_EVENT_TYPE.WildPitch: Umpires.OnWildPitch(); break;
            case JUDGE_EVENT_TYPE.Hit: Umpires.OnHit(false); break;
            case JUDGE_EVENT_TYPE.HitRewind: Umpires.OnHit_Rewind(); break;
            case JUDGE_EVENT_TYPE.HoldBase: Umpires.OnHold(param); break;
            // A home run is shown in the same way as any other turn result.
            case JUDGE_EVENT_TYPE.HomeRun or JUDGE_EVENT_TYPE.TurnResult: Umpires.OnTurnResult(); break;
            case JUDGE_EVENT_TYPE.FixedUpdate: Umpires.FixedUpdate(); break;
            case JUDGE_EVENT_TYPE.BaseJudgement: Umpires.OnBaseJudgement(param, isOut); break;
            case JUDGE_EVENT_TYPE.InningEnd: Umpires.OnInningEnd(); break;
            case JUDGE_EVENT_TYPE.DeActive: Umpires.SetAllActive(false); break;
            case JUDGE_EVENT_TYPE.TimeSign: Umpires.OnTimeSign(param); break;
        }
    }

    /// <summary>Sends a call for the base that this runner is heading for.</summary>
    public void OnEvent_Judgement(JUDGE_EVENT_TYPE eventType, E_PLAYER_POSITION runnerPos, bool isOut)
    {
        // The call is dropped if the role has no runner or his target lies outside first base to
        // home. Otherwise the base is read at this moment, so send the event before the runner is
        // given a new target.
        if (Engine.GetRunner(runnerPos) is { targetBase: >= MBaseType.Base1 and <= MBaseType.BaseH } runner)
            OnEvent_Judgement(eventType, runner.targetBase, isOut);
    }
}
