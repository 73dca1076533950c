using Ballclub.Match;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Tools;

/// <summary>
/// Prints whose skills take effect, and what happens in a play: who has the ball, where he throws it and why, which step of the
/// play the fielders have reached, and what the runners do.
/// </summary>
sealed class PlayLog
{
    readonly List<string> pending = [], now = [];
    readonly string[] runners = new string[4];
    readonly FieldersChoice choice = new();
    E_PLAYER_POSITION holder;
    string over = "";
    CastSkill? cast;

    /// <summary>Called after each tick.</summary>
    public void Look()
    {
        var (field, match) = (Engine.DEFENSE_MANAGER, TheMatch.gameMgr!);
        // All skills that take effect with a pitch are added together.
        if (match.skillMgr.lstCastSkill is [.., var last] skills && last != cast)
        {
            cast = last;
            foreach (var skill in skills) Say($"skill {skill.skillTID} of {PlayerTBL.GetData(skill.playerTID)?.fullName}");
        }
        if (match.GetGameState() is not (GameStateType.Hit or GameStateType.Control or GameStateType.Hold or GameStateType.Score))
        {
            pending.Clear();
            return;
        }
        now.Clear();
        now.AddRange(DInvokeManager.Pending);
        foreach (var step in pending)
            if (!now.Contains(step)) Say(step);
        pending.Clear();
        pending.AddRange(now);
        if (holder != field.BallHavePlayer) Say($"ball: {holder = field.BallHavePlayer}");
        choice.Look(Say);
        string ready = $"over: {(AIFunc.IsRunnerTurnEnd() ? "runners" : "")} {(field.IsEnableTurnEnd() ? "fielders" : "")} {(Utility.IsEnableTurnEnd(false) ? "play" : "")}";
        if (ready != over) Say(over = ready);
        for (int i = 0; i < runners.Length; i++)
        {
            var runner = Engine.OFFENSE_MANAGER.GetRunner(i);
            string doing = runner == null ? "" : $"runner {i}: {runner.curState?.state} {runner.runState} on {runner.currentBase} to {runner.targetBase}" +
                $"{(runner.isForce ? " forced" : "")}{(runner.isOut ? " OUT" : "")}{(runner.isScore ? " SCORED" : "")}";
            if (doing != runners[i] && runner != null) Say(doing + BattedPlay.Prospect(runner));
            runners[i] = doing;
        }
    }

    static void Say(string what) => Console.WriteLine($"{Platform.Flow.Time.Now,8:f2}   {Engine.DEFENSE_MANAGER.CurTime,5:f2} {what}");
}
