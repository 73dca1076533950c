using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>
/// Speaks up when a match gets stuck or leaves something behind, and says where to look. It changes nothing.
/// </summary>
public sealed class MatchWatch(GameManager match)
{
    /// <summary>Seconds of game time that no state needs, unless it waits for somebody.</summary>
    const float LongestState = 60;

    GameStateType watched;
    long since;

    /// <summary>How often something was wrong.</summary>
    public int Faults { get; private set; }

    /// <summary>Each tick.</summary>
    public void Tick()
    {
        var state = match.GetGameState();
        if (state != watched || IsWaiting(state)) (watched, since) = (state, Time.Ticks);
        if ((Time.Ticks - since) * Time.Step < LongestState) return;
        since = Time.Ticks;
        Report($"in {state} for {LongestState} s");
    }

    /// <summary>Some states last until the user has decided.</summary>
    bool IsWaiting(GameStateType state) => state switch
    {
        GameStateType.Ready2Hit or GameStateType.ThrowRelease => match.attackTeam.isControl || match.defenseTeam.isControl,
        GameStateType.None or GameStateType.Pause or GameStateType.GameEnd or GameStateType.GameExit => true,
        _ => false,
    };

    /// <summary>Everybody stands ready for the next pitch: nothing of the last play may be pending.</summary>
    public void CheckLeftovers()
    {
        foreach (var step in DInvokeManager.Pending) Report($"the step {step} is left of the last play");
        if (match.gameInfo.pause) Report("a pitch is due in a paused match");
        if (GameKeeper.IsPauseInningChange()) Report("the answer to the last change of sides is still awaited");
    }

    /// <summary>Tells of a fault with all that bears on it.</summary>
    public void Report(string fault)
    {
        Faults++;
        var info = match.gameInfo;
        Log.Error($"[MATCH] {fault}: inning {info.inning} {info.inningType}, {info.outCount} out, {info.ballCount}-{info.strikeCount}, {info.hitResult}"
            + $" ({info.LHValue:f0} up, {info.LRValue:f0} aside, force {info.hitForce:f2}){Runners()}{Fielders()}");
    }

    static string Runners()
    {
        string line = "";
        for (int i = 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner)
                line += $"\n  runner {runner.playerRole}: {runner.curState?.state} {runner.runState} base {runner.currentBase} to {runner.targetBase}{(runner.isOut ? " out" : "")}{(runner.isScore ? " scored" : "")}";
        return line;
    }

    static string Fielders()
    {
        var field = Engine.DEFENSE_MANAGER;
        string line = $"\n  clock {field.CurTime:f2}, ball with {field.BallHavePlayer}";
        Add("catch", field.HIT_CATCH_MANAGER);
        Add("loose ball", field.LOSE_BALL_CATCH_MANAGER);
        Add("throw", field.THROW_MANAGER);
        Add("its catch", field.THROW_CATCH_MANAGER);
        Add("tag", field.TAG_MANAGER);
        Add("run to base", field.RUN_TO_BASE_MANAGER);
        return line;

        void Add(string what, FieldingStep step)
        {
            if (step.SetupDone) line += $", {what} {(step.PlayDone ? "done" : "under way")}";
        }
    }
}
