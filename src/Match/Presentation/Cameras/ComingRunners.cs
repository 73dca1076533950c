namespace Ballclub.Match;

/// <summary>Which runners a picture of the bases is about, and how soon they are there.</summary>
static class ComingRunners
{
    /// <summary>Seconds that a runner is seen for before he is at his base, and for how long he must still run to be worth a cut.</summary>
    public const float Soon = 1.4f, WorthCut = 0.25f;
    /// <summary>Seconds for which a runner is still seen at his base.</summary>
    public const float Arrived = 0.4f;
    /// <summary>Seconds that somebody must still run for to be worth a look while a fielder has the ball.</summary>
    public const float WorthLook = 0.8f;

    /// <summary>Seconds until he is at his base, negative once he is there. Who has scored is next on his way to the dugout.</summary>
    public static float Left(RunnerAI runner) => runner.currState == RunnerState.MoveDugOut ? float.NegativeInfinity : runner.TimeLeft;

    public static bool IsDue(RunnerAI? runner) => runner != null && Left(runner) is > WorthCut and < Soon;

    /// <summary>The first of those who are on their way home.</summary>
    public static RunnerAI? NextScorer => Find(static runner => runner is { isOut: false, isScore: false, runState: RunDirection.RunToH });

    /// <summary>The foremost who runs to second or third base or back, or has moved up so far.</summary>
    public static RunnerAI? Foremost => Find(static runner => runner is { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.Return2B or RunDirection.Return3B }
        || runner is { isOut: false, runState: RunDirection.OnBase2B or RunDirection.OnBase3B } && runner.currentBase > runner.startBase);

    /// <summary>The same while he has so far to run that it is worth to look at him.</summary>
    public static RunnerAI? Mover => Foremost is { runState: RunDirection.RunTo2B or RunDirection.RunTo3B } runner && Left(runner) > WorthLook ? runner : null;

    /// <summary>Who has scored, if nobody has come to second or third base after him or still runs there.</summary>
    public static RunnerAI? Scorer
    {
        get
        {
            RunnerAI? last = null;
            for (int i = 0; i < 4; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, targetBase: > MBaseType.Base1 } runner && runner.targetBase > runner.startBase
                    && (last == null || Left(runner) > Left(last))) last = runner;
            return last is { runState: RunDirection.OnBaseH } ? last : null;
        }
    }

    /// <summary>The foremost of whom this is true.</summary>
    public static RunnerAI? Find(Func<RunnerAI, bool> isHe)
    {
        for (int i = 3; i >= 0; i--)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && isHe(runner)) return runner;
        return null;
    }
}
