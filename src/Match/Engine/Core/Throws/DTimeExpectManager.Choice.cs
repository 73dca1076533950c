using System.Numerics;
using static Ballclub.MBaseType;

namespace Ballclub.Vell.Mechanism;

/// <summary>Chooses the base at which to make a play.</summary>
public sealed partial class DTimeExpectManager
{
    // --- Runners as the defense sees them

    static RunnerAI? RunnerTo(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false);
    static bool IsLive(RunnerAI? runner) => runner is { isOut: false, isScore: false };
    static bool IsRunning(RunnerAI? runner) => IsLive(runner) && !runner!.isBaseReach;

    /// <summary>The batter counts as a runner from the moment at which he has hit the ball.</summary>
    static bool IsRunningToFirst(RunnerAI? runner) => IsLive(runner) && (!runner!.isBaseReach || runner.runState == RunDirection.OnBatterBox);

    static float Remain(MBaseType b) => AIFunc.GetRunnerRemainTime(b);
    float Reach(MBaseType b, bool forced) => Expect(b).GetReachTimeFromNow(dManager.CurTime, forced);
    bool InfielderPlays(MBaseType b) => Expect(b).Player is { isInfielder: true };

    /// <summary>A runner on his way to a base, and the seconds that he and the ball still need to get there.</summary>
    public readonly record struct Race(RunnerAI? Runner, float Run, float Ball);

    /// <summary>The races to each base when a play was last chosen. If nobody runs to a base, its runner is null.</summary>
    public Race[] Races { get; } = new Race[(int)BaseH + 1];
    /// <summary>How often a play has been chosen.</summary>
    public int Choices { get; private set; }

    void SeeRaces()
    {
        Choices++;
        for (var b = Base1; b <= BaseH; b++)
            Races[(int)b] = RunnerTo(b) is { } runner && (b == Base1 ? IsRunningToFirst(runner) : IsRunning(runner)) ? new Race(runner, Remain(b), Reach(b, runner.isForce)) : default;
    }

    /// <summary>The ball reaches a base before the runner, by more than <paramref name="by"/> seconds.</summary>
    bool Wins(MBaseType b, float by = 0) => Races[(int)b] is { Runner: not null } race && race.Run > race.Ball + by;

    /// <summary>Somebody runs to first, or back to it.</summary>
    public static bool IsFirstOpen => IsRunningToFirst(RunnerTo(Base1));

    /// <summary>Whether a throw to first would be there before the batter.</summary>
    public bool CanBeatBatter => RunnerTo(Base1) is { } batter && IsRunningToFirst(batter) && InfielderPlays(Base1) && Reach(Base1, batter.isForce) < Remain(Base1);

    DBaseDefenseTimeInfo Play(MBaseType b)
    {
        BestDefense = b;
        return Expect(b);
    }

    /// <summary>
    /// The play to make now, or null if the fielder should hold the ball and wait. For the judgement of errors, only a play counts
    /// that would surely have succeeded.
    /// </summary>
    public DBaseDefenseTimeInfo? SelectBestDefense_Situation(bool userControl, MBaseType arriveBase, bool checkforError)
    {
        if (Expect(BaseH) is { HomeTagBangBangPlay: true, Type: DEFENSE_STATE_TYPE.Tag } close) return close;
        tightTargetMargin = checkforError ? 0 : DDefine.Defense_Tight_Margin;
        BestDefense = None;
        int outs = Engine.INFO_CONTAINER.outCount;
        if (outs > 2) return null;
        SeeRaces();

        if (userControl && arriveBase is >= Base1 and <= BaseH && RunnerTo(arriveBase) is { isForce: false } comer && IsRunning(comer) &&
            Expect(arriveBase).Type == DEFENSE_STATE_TYPE.Tag && Wins(arriveBase, -tightTargetMargin)) return Expect(arriveBase);

        RunnerAI? toHome = RunnerTo(BaseH), toThird = RunnerTo(Base3), toSecond = RunnerTo(Base2), toFirst = RunnerTo(Base1);
        if (!Engine.INFO_CONTAINER.StealOrHoldOrWildPitch)
        {
            if (outs == 2 && InfielderPlays(Base1) && Wins(Base1)) return Play(Base1);
            if (SetupDouble && SetupDoubleThrower == Expect(Base1).Player)
            {
                (SetupDouble, SetupDoubleThrower) = (false, null);
                if (Wins(Base1)) return Play(Base1);
            }
            if (SelectDoublePlay(outs, toFirst, toSecond, toHome) is { } first) return first;
            if (checkforError) return SelectBestDefense_General();
            if (CheckWaitForFakeRunning(toFirst, toThird, toHome)) return null;
        }
        else if (checkforError) return SelectBestDefense_General();

        if (CheckOnlyRunnerToHomeThrow(toHome) && InfielderPlays(BaseH) && Wins(BaseH, -DDefine.Defense_Tight_Margin_Home)) return Play(BaseH);
        if (CheckOnlyRunnerTag(toFirst, toSecond, toThird, toHome, out var target) && InfielderPlays(target)) return Play(target);
        return SelectBestDefense_General();
    }

    /// <summary>The first out of a double play, if there is time for the second too.</summary>
    DBaseDefenseTimeInfo? SelectDoublePlay(int outs, RunnerAI? toFirst, RunnerAI? toSecond, RunnerAI? toHome)
    {
        b21Double = IsDouble(Base2, toSecond, toFirst, out float over2);
        b41Double = IsDouble(BaseH, toHome, toFirst, out float overHome);
        if (!b21Double && !b41Double) return null;
        // With one out, a double play ends the inning, so the run at home doesn't count and the usual way over second base is better.
        bool overSecond = b21Double && (!b41Double || outs > 0 || over2 <= overHome);
        var first = Play(overSecond ? Base2 : BaseH);
        (SetupDouble, SetupDoubleThrower) = (true, first.Target);
        return first;
    }

    bool IsDouble(MBaseType b, RunnerAI? runner, RunnerAI? toFirst, out float time)
    {
        time = float.MaxValue;
        if (runner is not { isForce: true } || toFirst is not { isForce: true } || !IsRunningToFirst(toFirst) || !Wins(b)) return false;
        if (!DThrowFunc.CalcThrowTime(Expect(b).Target, Utility.GetBasePos(b), Utility.GetBasePos(Base1), Base1, out float flight, true)) return false;
        time = Races[(int)b].Ball + DDefine.Defense_Tight_Margin + DDefine.General_Throw_Time + flight;
        return time < Races[(int)Base1].Run;
    }

    /// <summary>
    /// A runner who is still far from his next base and would clearly be out only wants to draw a throw. It is better to wait
    /// while another runner can be put out.
    /// </summary>
    bool CheckWaitForFakeRunning(RunnerAI? toFirst, RunnerAI? toThird, RunnerAI? toHome)
    {
        const float farOff = 10;
        bool isFirstWon = IsRunning(toFirst) && Wins(Base1);
        return fakes(BaseH, toHome) ? isFirstWon || Wins(Base2) : fakes(Base3, toThird) && isFirstWon;

        bool fakes(MBaseType b, RunnerAI? runner) => runner is { isForce: false } && Wins(b, DDefine.FakeRunnerCheckTimeMargin) &&
            Vector3.Distance(runner.GetFootStepPos(), Utility.GetBasePos(b)) > farOff;
    }

    bool CheckOnlyRunnerToHomeThrow(RunnerAI? toHome) =>
        Expect(BaseH) is { Type: DEFENSE_STATE_TYPE.Throw, Player: not null } && IsRunning(toHome) && toHome is { isForce: false, runState: RunDirection.RunToH };

    /// <summary>Whether only one runner is still in play, and a fielder at his base is about to receive the ball and tag him.</summary>
    bool CheckOnlyRunnerTag(RunnerAI? toFirst, RunnerAI? toSecond, RunnerAI? toThird, RunnerAI? toHome, out MBaseType target)
    {
        var found = None;
        int count = IsRunning(toFirst) ? 1 : 0;
        Count(Base2, toSecond);
        Count(Base3, toThird);
        Count(BaseH, toHome);
        target = found;
        return found != None && count == 1;

        void Count(MBaseType b, RunnerAI? runner)
        {
            bool held = IsLive(runner) && !runner!.isBaseCatchOutState &&
                Expect(b) is { Type: DEFENSE_STATE_TYPE.Tag, Player.State: DEFENSE_STATE_TYPE.ThrowCatch };
            if (held) found = b;
            if (held || IsRunning(runner)) count++;
        }
    }

    /// <summary>
    /// Chooses by time alone: the most advanced base where the ball would be first, otherwise one where it would be
    /// almost as early as the runner.
    /// </summary>
    DBaseDefenseTimeInfo? SelectBestDefense_General()
    {
        var close = None;
        if (InfielderPlays(Base1) && (!Engine.INFO_CONTAINER.StealOrHoldOrWildPitch || RunnerTo(Base1) is not { runState: RunDirection.OnBatterBox }))
            close = CheckBestDefenseBase(Base1, close);
        for (var b = Base2; b <= BaseH; b++) close = CheckBestDefenseBase(b, close);
        if (BestDefense != None) return Expect(BestDefense);

        if (dManager.Holder is not { isInfielder: true } holder)
        {
            // An outfielder finishes the motion of a catch that ends the play, but not if he has picked up a loose ball.
            if (!dManager.LOSE_BALL_CATCH_MANAGER.SetupDone && dManager.HIT_CATCH_MANAGER.IsToEndMotion) return null;
            return Play(Relay);
        }
        if (close != None) return Play(close);
        for (var b = BaseH; b >= Base1; b--)
            if (Expect(b) is { HoldThrowCatch: true, Type: DEFENSE_STATE_TYPE.Tag }) return Play(b);
        return Expect(Relay).Target == holder ? SelectForRelayMan(holder) : null;
    }

    /// <summary>
    /// The relay man throws home if nobody runs behind the lead runner. If others do, he throws to second base when he is far out.
    /// </summary>
    DBaseDefenseTimeInfo? SelectForRelayMan(DPlayer relay)
    {
        bool isBehind = false;
        for (var b = Base1; b <= BaseH; b++)
        {
            if (!IsLive(RunnerTo(b))) continue;
            if (b >= Base3)
            {
                if (!isBehind) BestDefense = BaseH;
                else if (relay.FootStepPos.Length() > 2 * DDefine.Relay_Dist_From_Mound) BestDefense = Base2;
            }
            isBehind = true;
        }
        return BestDefense == None ? null : Expect(BestDefense);
    }

    /// <summary>
    /// Notes a base as the best one if the ball would be there first. Returns the last base where it would be
    /// almost as early as the runner.
    /// </summary>
    MBaseType CheckBestDefenseBase(MBaseType b, MBaseType previous)
    {
        if (!Wins(b)) return Wins(b, -tightTargetMargin) ? b : previous;
        BestDefense = b;
        return previous;
    }
}
