using System.Numerics;
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>
/// Follows the batter and the runners through a play. Each must touch the bases in order and must not pass another runner. At
/// the end he is out, has scored, or is on a base of his own. The scoreboard must count the same outs and runs.
/// </summary>
sealed class RunnerRules(Action<string> say)
{
    /// <summary>
    /// A runner has touched a base if he was within this many metres of its middle. He may run round it in a curve, and a
    /// fielder may be standing on it.
    /// </summary>
    const float Touch = 2.2f;
    /// <summary>How many metres a runner may be away from his base when the play is over.</summary>
    const float Near = 6;
    /// <summary>While a runner rounds a base, he may seem to be ahead by this part of the distance between two bases.</summary>
    const float Rounding = 0.12f;

    sealed class Run
    {
        public RunnerAI? Man;
        /// <summary>How near he has come to each base since he touched the one before it.</summary>
        public readonly float[] Nearest = new float[5];
        public bool HasPassed;

        public bool IsRunning => Man is { model: not null, isOut: false, isScore: false };
    }

    /// <summary>The batter, then the runners by the base where they started.</summary>
    readonly Run[] runs = [new(), new(), new(), new()];

    /// <summary>Who must be on which base before the next pitch.</summary>
    public Bases Left { get; } = new();

    int outsBefore, runsBefore;

    public void Begin(GameInfo info)
    {
        (outsBefore, runsBefore) = (info.outCount, info.awayScore + info.homeScore);
        for (int start = 0; start < runs.Length; start++)
        {
            var run = runs[start];
            run.Man = Engine.OFFENSE_MANAGER.GetRunner(start);
            run.HasPassed = false;
            Array.Fill(run.Nearest, float.MaxValue);
            run.Nearest[start] = 0;
        }
    }

    // --- On the way

    /// <summary>Called after each tick of a play.</summary>
    public void Look()
    {
        float front = float.MaxValue;
        for (int start = 3; start >= 0; start--)
        {
            var run = runs[start];
            if (!run.IsRunning) continue;
            var place = run.Man!.GetFootStepPos();
            for (int b = start + 1; b <= 4 && run.Nearest[b - 1] <= Touch; b++)
                run.Nearest[b] = MathF.Min(run.Nearest[b], Vector3.Distance(place, Utility.GetBasePos((MBaseType)b)));
            if (IsPlacedAnew || Engine.INFO_CONTAINER.outCount > 2) continue;
            float way = Way(place, run.Man.currentBase);
            if (way > front + Rounding && !run.HasPassed)
            {
                run.HasPassed = true;
                say($"{run.Man.playerRole} passes the runner ahead of him");
            }
            front = way;
        }
    }

    /// <summary>After a home run, a walk and a hit by pitch, all runners are placed anew for the picture.</summary>
    static bool IsPlacedAnew => Engine.INFO_CONTAINER.hitResult is HitResult.Homerun or HitResult.Balls or HitResult.HitByPitch;

    /// <summary>True if the ball is dead, so that nobody has to reach his base before the next pitch.</summary>
    static bool IsGiven => IsPlacedAnew || Engine.INFO_CONTAINER.hitResult == HitResult.GroundDouble;

    /// <summary>How far a runner has come round the bases: 0 is the start at home plate, 4 the return to it.</summary>
    static float Way(Vector3 place, MBaseType behind)
    {
        float best = float.MaxValue, way = 0;
        for (int leg = Math.Max(0, (int)behind - 1); leg < Math.Min(4, (int)behind + 2); leg++)
        {
            var from = Utility.GetBasePos(leg == 0 ? MBaseType.BaseH : (MBaseType)leg);
            var line = Utility.GetBasePos((MBaseType)(leg + 1)) - from;
            float part = Math.Clamp(Vector3.Dot(place - from, line) / line.LengthSquared(), 0, 1), off = Vector3.Distance(place, from + part * line);
            if (off >= best) continue;
            (best, way) = (off, leg + part);
        }
        return way;
    }

    // --- The play is over

    public void End(GameManager match)
    {
        var info = match.gameInfo;
        int outs = 0, scored = 0, forced = 0, walked = 0, gained = info.awayScore + info.homeScore - runsBefore;
        // Once the winning run has scored, runners no longer have to reach their bases.
        bool isHalfOver = info.outCount > 2 || info.IsGameEnd();
        Left.Clear();
        for (int start = 0; start < runs.Length; start++)
        {
            var run = runs[start];
            if (run.Man is not { model: not null } man) continue;
            if (man.isOut)
            {
                outs++;
                if (man.isScore) say($"{man.playerRole} is out and has scored");
                if (start == 0 && info.hitResult == HitResult.FlyOut || info.IsForcedOut(E_PLAYER_POSITION.ePP_BATTER + start)) forced++;
            }
            else if (man.isScore)
            {
                scored++;
                if (!IsGiven) CheckTouched(run, start, 4);
            }
            else if (start == 0 && man.currentBase == MBaseType.None)
            {
                if (info.hitResult is HitResult.Balls or HitResult.HitByPitch) walked = man.actor!.cardTID;
                else if (info.IsNextBatter() && !isHalfOver) say("the batter is neither out nor on a base");
            }
            else if (!isHalfOver) CheckBase(run, start);
        }
        Left.Walk(walked);
        if (isHalfOver || match.isPractice) Left.Clear();

        if (info.isCountingOuts && info.outCount != Math.Min(3, outsBefore + outs)) say($"{outs} men are out, and the board goes from {outsBefore} to {info.outCount}");
        if (gained != scored && match.curModuleType != PlayModuleType.CampaignSingleBatter) say($"{scored} men have scored, and the board counts {gained}");
        if (info.outCount > 2 && gained > 0 && outs > 0 && outs == forced) say($"{gained} in although the third out was forced");
    }

    void CheckTouched(Run run, int start, int last)
    {
        for (int b = start + 1; b <= last; b++)
            if (run.Nearest[b] > Touch)
            {
                say($"{run.Man!.playerRole} has not touched {(MBaseType)b}{(run.Nearest[b] < float.MaxValue ? $", {run.Nearest[b]:f1} m" : "")}");
                return;
            }
    }

    void CheckBase(Run run, int start)
    {
        var (man, place) = (run.Man!, run.Man!.currentBase);
        if (place is < MBaseType.Base1 or > MBaseType.Base3)
        {
            say($"{man.playerRole} ends at {place}");
            return;
        }
        if (!IsGiven) CheckTouched(run, start, (int)place);
        if (Left[place] != 0) say($"two men on {place}");
        Left[place] = man.actor!.cardTID;
        // The batter may have run past first base, and after a foul all runners walk back.
        float off = Vector3.Distance(man.GetFootStepPos(), Utility.GetBasePos(place));
        if (off > Near && (start > 0 || place > MBaseType.Base1) && !IsGiven && Engine.INFO_CONTAINER.hitResult is not (HitResult.Foul or HitResult.BuntOut)) say($"{man.playerRole} has {place} and is {off:f1} m away");
    }
}
