namespace Ballclub.Vell.Mechanism;

/// <summary>The moments at which runners decide again about a batted ball.</summary>
public enum RunnerDecisionType { none = 0, HitTime = 1, BallDistTime = 2, CatchTime = 3 }

/// <summary>
/// The team at bat: the batter and the runners who started on first, second and third base, in this order, their clock, and
/// the time of their next decision.
/// </summary>
public sealed partial class OffenseManager
{
    const int Slots = 4;

    readonly RunnerAI?[] runnerAI = new RunnerAI?[Slots];
    /// <summary>Runners who have reached home before it is decided whether the batter is out.</summary>
    readonly E_PLAYER_POSITION[] JudgewaitScoreRunner = new E_PLAYER_POSITION[Slots];

    /// <summary>Seconds since the pitch began. A rewind sets it back to the time of the hit.</summary>
    public float curTime;
    public float hitTime { get; private set; }
    /// <summary>Outs when the ball was hit or got away.</summary>
    public int currOutCount { get; private set; }
    /// <summary>A fly that can be caught is in the air.</summary>
    public bool isTagupScene;
    /// <summary>While this is true, no runner is sent on before the ball is caught or missed.</summary>
    public bool isCatchHold;

    RunnerDecisionType decisionType;
    float decisionTime = -1;
    bool decisionSetup;

    static InfoContainer Info => Engine.INFO_CONTAINER;

    public bool isCatch => !Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsCatchFail();
    public bool isStealScene => !Info.isHit && Info.IsStealState();

    public void Initialize() => Reset(true);

    /// <summary>Puts everybody back on his base for the next pitch.</summary>
    /// <param name="bTurnEnd">False empties the bases too.</param>
    public void Reset(bool bTurnEnd)
    {
        isTagupScene = isCatchHold = decisionSetup = false;
        (decisionTime, decisionType) = (-1, RunnerDecisionType.none);
        curTime = 0;
        Info.ResetRunnerOverLead();
        Info.isMissSwing = false;
        foreach (var runner in runnerAI)
        {
            if (runner?.actor is not { } actor) continue;
            var before = runner.GetPosition();
            actor.Reset();
            Utility.ResetPosition(actor);
            runner.ComeFrom(before);
            AniParamFunc.SetBool(actor, "bLeft", runner.isLeftHand);
            runner.Reset();
        }
        ResetJudgewaitScoreRunner();
        if (!bTurnEnd) Array.Clear(runnerAI);
    }

    /// <summary>Called in each tick.</summary>
    public void OUpdate(bool bFixed)
    {
        curTime += bFixed ? Time.Step : Time.Delta;
        if (decisionSetup && curTime > decisionTime)
        {
            decisionSetup = false;
            if (decisionType == RunnerDecisionType.BallDistTime) AIFunc.OnExpectRunnerState();
            else if (decisionType == RunnerDecisionType.CatchTime) AIFunc.OnCatchRunnerState(isCatch);
        }
        foreach (var runner in runnerAI) runner?.Update(curTime);
    }

    public void LeaveToScene()
    {
        foreach (var runner in runnerAI) runner?.LeaveToScene();
    }

    /// <summary>Called when the ball has been hit.</summary>
    public void RunnerRecord()
    {
        hitTime = curTime;
        for (int i = 1; i < Slots; i++) runnerAI[i]?.RecordMotion();
    }

    /// <summary>Rewinds the runners to the hit. The batter starts again; the others repeat what they did.</summary>
    public void OnRewind()
    {
        curTime = hitTime;
        if (GetRunner(0) is { } batter) batter.SetPosition(Utility.GetDefaultPosition(E_PLAYER_POSITION.ePP_BATTER, batter.isLeftHand));
        AIFunc.SetBatterHitStep(batter_hitstep.swing, true);
        for (int i = 1; i < Slots; i++) runnerAI[i]?.RewindRunner(curTime);
    }

    // --- Who decides for this team

    public bool IsAIControl() => Info.OffenseControlType == MControlType.AI;

    // --- Runners by role

    /// <summary>Registers a runner under his role, 10 to 13. Other roles are ignored.</summary>
    public void SetRunner(RunnerAI runner)
    {
        if (AIFunc.ConvertPositionToRunnerIndex(runner.playerRole) is var index and >= 0) runnerAI[index] = runner;
    }

    public RunnerAI? GetRunner(E_PLAYER_POSITION role) => GetRunner(AIFunc.ConvertPositionToRunnerIndex(role));
    public RunnerAI? GetRunner(int index) => index is >= 0 and < Slots ? runnerAI[index] : null;

    public void DestroyRunner(E_PLAYER_POSITION role)
    {
        if (GetRunner(role) is not { } runner) return;
        runnerAI[AIFunc.ConvertPositionToRunnerIndex(role)] = null;
        runner.playerRole = E_PLAYER_POSITION.ePP_NONE;
        runner.SetActive(false);
    }

    public void ClearRunner(bool includeBatter)
    {
        for (int i = includeBatter ? 0 : 1; i < Slots; i++) DestroyRunner(E_PLAYER_POSITION.ePP_BATTER + i);
    }

    /// <summary>
    /// Moves a runner to the slot of his new role. If that is
    /// <see cref="E_PLAYER_POSITION.ePP_NONE"/>, he only leaves his old slot.
    /// </summary>
    public void RefreshRunnerRole(E_PLAYER_POSITION src, E_PLAYER_POSITION dst)
    {
        int from = AIFunc.ConvertPositionToRunnerIndex(src), to = AIFunc.ConvertPositionToRunnerIndex(dst);
        if (from < 0 || from == to || to < 0 && dst != E_PLAYER_POSITION.ePP_NONE) return;
        var runner = runnerAI[from];
        runnerAI[from] = null;
        if (runner == null || to < 0) return;
        runnerAI[to] = runner;
        runner.playerRole = dst;
        if (runner.model?.gameObject is { } o) o.Name = dst.ToString();
    }

    /// <summary>The runner who runs to a base or stands on it. For home, nobody is returned any more once a runner is home.</summary>
    public E_PLAYER_POSITION GetRunnerAheadToBase(MBaseType Base)
    {
        if (Base > MBaseType.BaseH) return E_PLAYER_POSITION.ePP_NONE;
        if (Base == MBaseType.Base1 && Info.isHit && runnerAI[0] is { isOut: false, runState: RunDirection.OnBatterBox or RunDirection.RunTo1B })
            return E_PLAYER_POSITION.ePP_BATTER;
        for (int i = Slots - 1; i >= 0; i--)
        {
            if (runnerAI[i] is not { } runner) continue;
            if (Base == MBaseType.BaseH && runner.runState == RunDirection.OnBaseH) break;
            if (!runner.isOut && runner.targetBase == Base) return runner.playerRole;
        }
        return E_PLAYER_POSITION.ePP_NONE;
    }

    /// <param name="isJudge">At home, also finds a runner whose run already counts.</param>
    public RunnerAI? GetRunnerByCurrentTargetBase(MBaseType Base, bool isJudge)
    {
        if (Base != MBaseType.BaseH)
        {
            // On his way to it, back to it, or on it.
            RunDirection ahead = RunDirection.None + (int)Base, back = RunDirection.RunToH + (int)Base, on = RunDirection.OnBatterBox + (int)Base;
            foreach (var runner in runnerAI)
                if (runner?.runState is { } state && (state == ahead || state == back || state == on)) return runner;
            return null;
        }
        // Somebody who is home may still have to wait until his run counts. Whoever is on his way matters more.
        RunnerAI? home = null, scored = null;
        for (int i = Slots - 1; i >= 0; i--)
        {
            if (runnerAI[i] is not { isOut: false, runState: RunDirection.RunToH or RunDirection.OnBaseH } runner) continue;
            if (runner.isScore) scored = isJudge ? runner : null;
            else if (runner.runState == RunDirection.RunToH) return runner;
            else home ??= runner;
        }
        return home ?? scored ?? (runnerAI[3] is { isSteal: true } thief ? thief : null);
    }

    /// <param name="isReach">Only finds him if he stands on the base.</param>
    public E_PLAYER_POSITION GetOnBaseRunner(MBaseType Base, bool isReach)
    {
        foreach (var runner in runnerAI)
            if (runner is { isOut: false } && runner.currentBase == Base)
                return !isReach || runner.isBaseReach ? runner.playerRole : E_PLAYER_POSITION.ePP_NONE;
        return E_PLAYER_POSITION.ePP_NONE;
    }

    public RunnerAI? GetNextBasePlayer(MBaseType Base) => Array.Find(runnerAI, runner => runner?.reserveBase == Base);

    public void SetJudgewaitScoreRunner(E_PLAYER_POSITION role)
    {
        if (AIFunc.ConvertPositionToRunnerIndex(role) is var index and >= 0) JudgewaitScoreRunner[index] = role;
    }

    public E_PLAYER_POSITION GetJudgewaitScoreRunner(int index) => JudgewaitScoreRunner[index];

    /// <param name="index">-1 for all.</param>
    public void ResetJudgewaitScoreRunner(int index = -1)
    {
        if (index < 0) Array.Clear(JudgewaitScoreRunner);
        else JudgewaitScoreRunner[index] = E_PLAYER_POSITION.ePP_NONE;
    }
}
