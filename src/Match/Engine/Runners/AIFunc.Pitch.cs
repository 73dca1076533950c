using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>The kinds of steps that a runner adds to his lead when the pitcher begins to move.</summary>
public enum RunnerLead { None, First, Normal, Fake, Slow, Max }

/// <summary>Runners around a pitch: leads, steals, pick-offs, and the bases that a rule gives them.</summary>
public static partial class AIFunc
{
    // --- Before the pitch

    public static void OnEnterPitchAndSteal()
    {
        Offense.curTime = 0;
        EachRunner(static runner => runner.SetRunnerState(RunnerState.Wait, 0, true));
    }

    public static void SetAILeadPosition(MBaseType Base) => Offense.GetRunner((int)Base)?.SetLeadPosition(
        DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.BaseLeadOffDistance) + Offense.GetRunner((int)Base)!.GetAttrib(ActorAttributeType.R_AddDist_Lead));

    /// <summary>The pitcher begins to throw, to the plate or to a base.</summary>
    public static void OnPitcherThrowMotionStart(bool bHold)
    {
        OnHold_RunnerSet();
        for (var role = E_PLAYER_POSITION.ePP_RUNNER_1B; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
        {
            if (Offense.GetRunner(role) is not { } runner) continue;
            if (bHold) OnHold_Steal(runner);
            else if (Info.GetIsSteal(role)) runner.SetRunnerState(RunnerState.Steal);
            else if (Info.GetIsDelayedSteal(role)) runner.SetRunnerState(RunnerState.DelayedSteal);
        }
    }

    /// <summary>
    /// For a pitcher's throw to a base: a runner who wants to steal from that base runs on, and so does the next runner ahead
    /// of him if he wants to steal too.
    /// </summary>
    static void OnHold_Steal(RunnerAI runner)
    {
        var role = runner.playerRole;
        bool runs = runner.startBase == Info.HoldBase ? Info.GetIsSteal(role)
            : runner.startBase > Info.HoldBase && Info.GetIsSteal(role - 1) && Info.OnReserveSteal(role);
        Info.SetStealType(role, runs ? RunnerLeadState.Steal : RunnerLeadState.None);
        if (!runs) return;
        Info.SetStealDelayTime(role, 0);
        runner.SetRunnerState(RunnerState.Steal);
    }

    /// <summary>All runners take their leads. A steal is called off if the runner ahead stays on his base.</summary>
    public static void OnHold_RunnerSet()
    {
        for (var role = E_PLAYER_POSITION.ePP_RUNNER_3B; role >= E_PLAYER_POSITION.ePP_RUNNER_1B; role--)
        {
            var runner = Offense.GetRunner(role);
            if (runner is { currState: RunnerState.Wait }) Offense.SetRunnerStateAtPitcherThrow(runner, true);
            if (runner == null || Offense.GetRunner(role + 1) != null && !Info.OnReserveSteal(role + 1)) Info.SetStealType(role, RunnerLeadState.None);
        }
    }

    // --- While the pitch is in the air

    public static void StartDelayedSteal() => EachRunner(static runner =>
    {
        if (runner.currState == RunnerState.DelayedSteal) runner.SetRunnerState(RunnerState.Run);
    });

    /// <summary>Runners who have only feinted a steal go back.</summary>
    public static void FakeStealAction()
    {
        for (int i = 2; i > 0; i--)
            if (Offense.GetRunner(i) is { } runner && HasFeinted(runner)) runner.SetRunnerState(RunnerState.Returnbase);
    }

    static bool HasFeinted(RunnerAI runner) => !Info.OnReserveSteal(runner.playerRole) && runner.CheckSecondLead() == RunnerLead.Fake;

    /// <summary>Called when the pitch has not been hit.</summary>
    public static void OnThrowEnd()
    {
        if (CheckInningChange()) OnDugOutMove(false);
        else
            EachRunner(static runner =>
            {
                if (!Info.OnReserveSteal(runner.playerRole) && (Info.GetIsOverLead(runner.playerRole) || !HasFeinted(runner)))
                    OffenseManager.ReturnToBase(runner);
            });
    }

    // --- Pick-off

    /// <summary>The ball has left the pitcher's hand.</summary>
    public static void OnHold_RunnerRun()
    {
        if (Info.HoldBase is < MBaseType.Base1 or > MBaseType.Base3) return;
        EachRunner(static runner =>
        {
            if (Info.OnReserveSteal(runner.playerRole)) return;
            if (runner.startBase != Info.HoldBase)
            {
                OffenseManager.ReturnToBase(runner);
                return;
            }
            Info.holdRunnerSpeed = CalcHoldReturnRunSpeed(runner, runner.GetFootStepPos(), Utility.GetBasePos(runner.startBase));
            runner.SetRunnerState(RunnerState.Hold);
        });
        if (Offense.GetRunner(3) != null) SetBatterOnHomeSteal();
    }

    /// <summary>The throw has missed its base, so the runners ahead of that base advance.</summary>
    public static void OnHold_Error() => EachRunner(static runner =>
    {
        if (Info.HoldBase > MBaseType.Base3 || runner.startBase > Info.HoldBase) GoToNextBase(runner);
    });

    // --- Bases by rule

    public static void OnBaseOnBalls()
    {
        for (int i = 3; i >= 0; i--)
        {
            if (Offense.GetRunner(i) is not { } runner || !IsPushed(runner, i)) continue;
            if (i > 0) runner.SetRunnerState(StopsRun(runner) ? RunnerState.MoveStop : RunnerState.Returnbase);
            PushOn(runner);
        }
        if (!Info.IsStealState()) return;
        // The walk gives the runners the base that they wanted to steal.
        bool first = Offense.GetRunner(1) != null;
        Info.SetStealType(E_PLAYER_POSITION.ePP_RUNNER_1B, RunnerLeadState.None);
        if (first) Info.SetStealType(E_PLAYER_POSITION.ePP_RUNNER_2B, RunnerLeadState.None);
        if (first && Offense.GetRunner(2) != null) Info.SetStealType(E_PLAYER_POSITION.ePP_RUNNER_3B, RunnerLeadState.None);
    }

    public static void OnHitByPitch()
    {
        Batter?.PlayBatterEventMotion(BatterMotion.HitByPitch, 0);
        for (int i = 3; i >= 0; i--)
        {
            if (Offense.GetRunner(i) is not { } runner) continue;
            bool isPushed = IsPushed(runner, i);
            if (runner.isSteal && !isPushed) runner.SetTargetBase(runner.startBase, true);
            if (StopsRun(runner)) runner.SetRunnerState(RunnerState.MoveStop);
            if (!isPushed) continue;
            if (i > 0 && runner.currState != RunnerState.MoveStop) runner.SetRunnerState(RunnerState.Returnbase);
            PushOn(runner);
        }
    }

    static bool StopsRun(RunnerAI runner) => runner.currState == RunnerState.Run && Info.OnReserveSteal(runner.playerRole);

    /// <summary>
    /// Whether the batter's way to first base pushes a runner on. A base stealer doesn't count as forced, but he has to make room
    /// too if all bases behind him are taken.
    /// </summary>
    static bool IsPushed(RunnerAI runner, int index)
    {
        if (runner.isForce) return true;
        if (!runner.isSteal) return false;
        for (int behind = index - 1; behind > 0; behind--)
            if (Offense.GetRunner(behind) == null) return false;
        return true;
    }

    static void PushOn(RunnerAI runner)
    {
        runner.SetTargetBase(runner.startBase + 1, true);
        runner.isScore = runner.startBase == MBaseType.Base3;
    }

    /// <summary>
    /// The ball has left the field. The runners still run to the bases that they are given, but those who will
    /// come home have scored already. Nobody scores after the winning run.
    /// </summary>
    public static void OnGroundDouble()
    {
        for (int i = 3; i > 1 && !Utility.IsWorkOff(true); i--)
            if (Offense.GetRunner(i) is { } runner) runner.isScore = true;
    }

    /// <summary>All runners are home. Only the batter still has to run round the bases.</summary>
    public static void OnHomerun()
    {
        for (int i = 3; i >= 0; i--)
        {
            if (Offense.GetRunner(i) is not { } runner) continue;
            if (i == 0) runner.Reset();
            else
            {
                // He may be shown greeting the others at the plate, so he must no longer be on his way to a base.
                runner.LeaveToScene();
                runner.SetActive(false);
            }
            runner.currentBase = MBaseType.BaseH;
            runner.SetTargetBase(MBaseType.BaseH, true);
            runner.isScore = true;
        }
    }

    /// <summary>Base stealers needn't slide any more.</summary>
    public static void OnHitHomerun() => EachRunner(static runner =>
    {
        if (runner.prevState is RunnerState.Steal or RunnerState.DelayedSteal)
            runner.ChangeReachMotion(runner.startBase == MBaseType.Base3 ? RReachMotion.HomeBaseStand : RReachMotion.Base23Normal);
    });

    // --- After the play

    /// <summary>Each runner now belongs to the base that he has reached.</summary>
    public static void OnTurnEnd()
    {
        for (int i = 3; i >= 0; i--)
        {
            if (Offense.GetRunner(i) is not { } runner) continue;
            // Everybody gets two bases, even if he hasn't reached them yet.
            if (Info.hitResult == HitResult.GroundDouble) runner.SetTargetBase((MBaseType)Math.Min(i + 2, (int)MBaseType.BaseH), true);
            if (Info.outCount < 3)
            {
                // A runner who was still running when the home run counted may have stopped at some base since, but he is home.
                if (runner.isOut || runner.isScore || runner.targetBase == MBaseType.BaseH)
                {
                    runner.SetActive(false);
                    Offense.RefreshRunnerRole(runner.playerRole, E_PLAYER_POSITION.ePP_NONE);
                    continue;
                }
                Offense.RefreshRunnerRole(runner.playerRole, E_PLAYER_POSITION.ePP_BATTER + (int)runner.targetBase);
            }
            runner.actor?.SwitchPartsRole();
        }
    }

    public static void OnDugOutMove(bool withBatter)
    {
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
        if (withBatter) SwitchBatterToRunnerParts();
        for (int i = 3; i >= (withBatter ? 0 : 1); i--)
        {
            if (Offense.GetRunner(i) is not { } runner) continue;
            if (Offense.IsRemote) runner.SetStateForce_Recv(RunnerState.MoveDugOut);
            else runner.SetRunnerState(RunnerState.MoveDugOut);
        }
    }

    public static void SwitchBatterToRunnerParts() => Offense.GetRunner(0)?.actor?.SwitchBatter2RunnerParts();

    /// <summary>The batter drops his bat when he runs. It falls out of his way and stays where it is.</summary>
    public static void DropBat()
    {
        // Metres by which the bat falls to the side, away from the plate, and back towards the backstop.
        const float aside = 0.5f, back = 0.9f;
        if (Offense.GetRunner(0)?.actor is not { } batter || !batter.SwitchBatter2RunnerParts() || batter.model?.gameObject is not { } owner) return;
        if (LooseParts.Take(owner, "bat") is { Object.Position: var at } bat) bat.DirectDetach(at.X, at.Y, at.Z, batter.isLeftHand ? aside : -aside, 0, -back);
    }

    /// <summary>Everybody on the field wears his cap or helmet again.</summary>
    public static void ReactiveCapAndHelmet()
    {
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++) Engine.GetActor(role)?.ReActiveCapAndHelmet(true);
    }
}
