using System.Numerics;
using static Ballclub.MBaseType;

namespace Ballclub.Vell.Mechanism;

/// <summary>Which base to play.</summary>
public sealed partial class DTimeExpectManager
{
    // --- Runners as the defense sees them

    static RunnerAI? RunnerTo(MBaseType b) => AIFunc.GetBaseAheadRunner(b, false);
    static bool IsLive(RunnerAI? runner) => runner is { isOut: false, isScore: false };
    static bool IsRunning(RunnerAI? runner) => IsLive(runner) && !runner!.isBaseReach;

    /// <summary>The batter counts from the moment he has hit the ball.</summary>
    static bool IsRunningToFirst(RunnerAI? runner) => IsLive(runner) && (!runner!.isBaseReach || runner.runState == RunDirection.OnBatterBox);

    static float Remain(MBaseType b) => AIFunc.GetRunnerRemainTime(b);
    float Reach(MBaseType b, bool forced) => Expect(b).GetReachTimeFromNow(dManager.CurTime, forced);
    bool InfielderPlays(MBaseType b) => Expect(b).Player is { isInfielder: true };

    /// <summary>Somebody runs to a base: the seconds that he still needs, and the ball.</summary>
    public readonly record struct Race(RunnerAI? Runner, float Run, float Ball);

    /// <summary>By base, as they stood when a play was last chosen. Where nobody runs there is no runner.</summary>
    public Race[] Races { get; } = new Race[(int)BaseH + 1];
    /// <summary>How often one has been chosen.</summary>
    public int Choices { get; private set; }

    void SeeRaces()
    {
        Choices++;
        for (var b = Base1; b <= BaseH; b++)
            Races[(int)b] = RunnerTo(b) is { } runner && (b == Base1 ? IsRunningToFirst(runner) : IsRunning(runner)) ? new Race(runner, Remain(b), Reach(b, runner.isForce)) : default;
    }

    /// <summary>The ball is at a base first, by more than so many seconds.</summary>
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
    /// The play to make now, or none: then he holds the ball and waits. The error judge asks for what was surely won.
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

    /// <summary>The first half of a double play, when the second can be won too.</summary>
    DBaseDefenseTimeInfo? SelectDoublePlay(int outs, RunnerAI? toFirst, RunnerAI? toSecond, RunnerAI? toHome)
    {
        b21Double = IsDouble(Base2, toSecond, toFirst, out float over2);
        b41Double = IsDouble(BaseH, toHome, toFirst, out float overHome);
        if (!b21Double && !b41Double) return null;
        // With an out already the way over second ends the inning.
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
    /// A runner far off his base wants the throw, and would be out by far: better to wait while another can be played.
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

    /// <summary>One runner is left, and somebody receives the ball at his base.</summary>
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

    /// <summary>By time alone: the most advanced base that can be won, else one that is nearly won.</summary>
    DBaseDefenseTimeInfo? SelectBestDefense_General()
    {
        var close = None;
        if (InfielderPlays(Base1) && (!Engine.INFO_CONTAINER.StealOrHoldOrWildPitch || RunnerTo(Base1) is not { runState: RunDirection.OnBatterBox }))
            close = CheckBestDefenseBase(Base1, close);
        for (var b = Base2; b <= BaseH; b++) close = CheckBestDefenseBase(b, close);
        if (BestDefense != None) return Expect(BestDefense);

        if (dManager.Holder is not { isInfielder: true } holder)
        {
            // He ends his catch in peace, unless the ball lay loose.
            if (!dManager.LOSE_BALL_CATCH_MANAGER.SetupDone && dManager.HIT_CATCH_MANAGER.IsToEndMotion) return null;
            return Play(Relay);
        }
        if (close != None) return Play(close);
        for (var b = BaseH; b >= Base1; b--)
            if (Expect(b) is { HoldThrowCatch: true, Type: DEFENSE_STATE_TYPE.Tag }) return Play(b);
        return Expect(Relay).Target == holder ? SelectForRelayMan(holder) : null;
    }

    /// <summary>The relay man throws home before the lead runner, or from far out to second base when others run behind him.</summary>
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

    /// <summary>Notes a base that is won as the best; answers with the last that is nearly won.</summary>
    MBaseType CheckBestDefenseBase(MBaseType b, MBaseType previous)
    {
        if (!Wins(b)) return Wins(b, -tightTargetMargin) ? b : previous;
        BestDefense = b;
        return previous;
    }
}
