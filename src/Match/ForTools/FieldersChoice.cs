using Ballclub.Vell.Mechanism;
using static Ballclub.Match.BattedPlay;

namespace Ballclub.Match;

/// <summary>
/// Reports what the fielder with the ball does and why: the seconds that the runner and the ball still needed to each base
/// when he decided. For tools and checks.
/// </summary>
public sealed class FieldersChoice
{
    (DPlayer? Who, float At) throws, runs, waits;
    DPlayer? keeper;
    /// <summary>Number of the last choice whose reasons have been reported.</summary>
    int told;

    static DefenseManager Field => Engine.DEFENSE_MANAGER;
    static DTimeExpectManager Plays => Field.TIME_EXPECT_MANAGER;

    /// <summary>Call this after each tick or frame. It reports what the fielder has just decided.</summary>
    public void Look(Action<string> tell)
    {
        var (ball, run, tag) = (Field.THROW_MANAGER.Info, Field.RUN_TO_BASE_MANAGER.Info, Field.TAG_MANAGER.Info);
        if (IsNew(ref throws, Field.THROW_MANAGER, ball.BallStartTime)) Tell(Throw(ball));
        if (IsNew(ref runs, Field.RUN_TO_BASE_MANAGER, run.StartTime)) Tell($"{Name(run.Player)} runs to {Places[(int)run.Base]} until {At(run.Time)}");
        if (IsNew(ref waits, Field.TAG_MANAGER, tag.StartTime)) Tell($"{Name(tag.Player)} waits at {Places[(int)tag.Base]} to tag {People[(int)(tag.TargetRunner?.playerRole ?? 0)]}");

        var idle = Field.CATCH_IDLE_MANAGER is { SetupDone: true, Player: { } player } && player == Field.Holder ? player : null;
        if (idle == keeper || idle != null && Reasons() == "") return;
        keeper = idle;
        if (idle != null) Tell($"{Name(idle)} keeps the ball");

        void Tell(string what)
        {
            tell(what);
            if (Reasons() is { Length: > 0 } why) tell($"  {why}");
            told = Plays.Choices;
        }
    }

    static bool IsNew(ref (DPlayer? Who, float At) known, FieldingStep step, float start)
    {
        var now = step.SetupDone ? (step.Player, start) : default;
        if (known == now) return false;
        known = now;
        return step.SetupDone;
    }

    static string Throw(DThrowInfo ball)
    {
        string target = ball.IsRounding ? Name(ball.TargetPlayer) : Places[(int)ball.TargetBase];
        return $"{Name(ball.Player)} {(ball.IsToss ? "tosses" : "throws")} to {target}: leaves at {At(ball.BallStartTime)}, there at {At(ball.BallStartTime + ball.RealReachTime)}"
            + $"{(ball.IsThrowWide ? ", wide" : "")}{(ball.IsThrowBound ? ", bounces" : "")}, {ball.MotionInfo?.MotionName}";
    }

    string Reasons() => told == Plays.Choices ? "" : string.Join("; ", Plays.Races.Index().Where(static race => race.Item.Runner != null).Select(static race => Reason((MBaseType)race.Index, race.Item)));

    static string Reason(MBaseType place, DTimeExpectManager.Race race)
    {
        bool isRelayed = Plays.GetExpectDefense(place) is { Type: DEFENSE_STATE_TYPE.ThrowToRelay };
        return $"{Places[(int)place]}: {People[(int)race.Runner!.playerRole]} in {At(race.Run)}, ball {(isRelayed ? "with the relay man " : "")}in {At(MathF.Max(0, race.Ball))}";
    }
}
