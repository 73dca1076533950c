namespace Ballclub.Match;

/// <summary>What a scorer sees of a play: who is put out and who scores, in which order, and whether a fielder loses the ball.</summary>
sealed class PlaySight
{
    /// <summary>The batter, then the runners by the base where they started.</summary>
    readonly RunnerAI?[] men = new RunnerAI?[4];
    readonly bool[] isOut = new bool[4], isHome = new bool[4], hasSetOff = new bool[4], hasAdvanced = new bool[4];
    int outsBefore;
    /// <summary>True if the last out means that no run counts: the batter was out before first base, or a runner was forced out.</summary>
    bool isEndForced;
    /// <summary>One bit for each fielder who had the ball or was there to field it.</summary>
    int touched;
    /// <summary>True if somebody has had the ball since it was hit.</summary>
    bool isFielded;
    /// <summary>The base of a throw that is on its way and will pull its receiver off this base.</summary>
    MBaseType beside;
    E_PLAYER_POSITION receiver;
    /// <summary>
    /// To which base each runner was going before the ball got away, and at that very moment. The second value also includes
    /// a runner who set off right before it.
    /// </summary>
    readonly MBaseType[] due = new MBaseType[4], dueLast = new MBaseType[4];
    /// <summary>The batter's base at that moment.</summary>
    MBaseType batterBefore;

    static HitResult Result => Engine.INFO_CONTAINER.hitResult;

    public int Outs { get; private set; }
    /// <summary>How many of the outs were runners.</summary>
    public int RunnersOut { get; private set; }
    /// <summary>True if a runner who had to leave his base for the batter was out at the next one.</summary>
    public bool IsRunnerForced { get; private set; }
    public bool IsHalfOver => outsBefore + Outs > 2;
    /// <summary>The batter's base. After the last out, this is the one that he had before it.</summary>
    public MBaseType BatterBase { get; private set; }
    /// <summary>True if a fielder went for another runner while the batter was still on his way to first base.</summary>
    public bool IsChoice { get; private set; }
    /// <summary>True if the ball got away from a fielder who had it, or should have had it.</summary>
    public bool IsMishap { get; private set; }
    /// <summary>Runs that had scored before the ball got away.</summary>
    public int RunsBeforeMishap { get; private set; }
    /// <summary>True if only a bad throw to first base has saved the batter from being out.</summary>
    public bool IsBatterSpared { get; private set; }

    public bool IsOut(int start) => isOut[start];
    /// <summary>True if he started before the pitch arrived, and not only because another runner did.</summary>
    public bool HasSetOff(int start) => hasSetOff[start];
    public bool HasAdvanced(int start) => men[start] is { } man && man.currentBase > (MBaseType)start;
    /// <summary>True if he advanced before the last out, and not with it or after it.</summary>
    public bool HasAdvancedInTime(int start) => hasAdvanced[start];
    /// <summary>True if all bases behind him were occupied, so that he had to run when the batter did.</summary>
    public bool IsPushed(int start) => start == 0 || men[start - 1] != null && IsPushed(start - 1);
    public bool HasTouched(E_PLAYER_POSITION fielder) => (touched & 1 << (int)fielder) != 0;

    /// <summary>
    /// True if losing the ball has cost something: somebody has come further than he would have, or nobody was put out. This
    /// includes a batter who was on his way beyond first base, because he might have been out there.
    /// </summary>
    public bool IsCostly
    {
        get
        {
            bool isCostly = Outs == 0 || batterBefore > MBaseType.None && BatterBase > batterBefore;
            for (int i = 0; i < men.Length; i++) isCostly |= !isOut[i] && men[i]?.currentBase > due[i];
            return IsMishap && isCostly;
        }
    }

    /// <summary>The highest number of bases for which the batter can be credited with a hit.</summary>
    public int MostBases => Math.Max(1, (int)(IsMishap && dueLast[0] < BatterBase ? dueLast[0] : BatterBase));
    public bool WasComingHome(int start) => dueLast[start] == MBaseType.BaseH;

    public bool HasScored(int start) => men[start] != null && Result switch
    {
        HitResult.Homerun => true,
        HitResult.Balls or HitResult.HitByPitch when start == 3 && IsPushed(3) => true,
        _ => isHome[start] && !isEndForced,
    };

    // --- While it runs

    public void Begin(int outs)
    {
        for (int i = 0; i < men.Length; i++) (men[i], due[i]) = (Engine.OFFENSE_MANAGER.GetRunner(i), (MBaseType)i);
        Array.Clear(isOut);
        Array.Clear(isHome);
        Array.Clear(hasSetOff);
        Array.Clear(hasAdvanced);
        outsBefore = outs;
        Outs = RunnersOut = RunsBeforeMishap = touched = 0;
        IsRunnerForced = isEndForced = IsChoice = IsMishap = IsBatterSpared = false;
        BatterBase = beside = MBaseType.None;
    }

    /// <summary>Called after each tick.</summary>
    public void Look(GameStateType state)
    {
        if (state is GameStateType.ThrowStart or GameStateType.Throw)
            for (int i = 1; i < men.Length; i++)
                hasSetOff[i] |= men[i] is { runState: >= RunDirection.RunTo2B and <= RunDirection.RunToH } man && Engine.INFO_CONTAINER.GetIsSteal(man.playerRole);
        for (int i = 0; i < men.Length; i++)
            if (men[i] is { isOut: true } && !isOut[i]) SeeOut(i);
        if (IsHalfOver) return;
        if (state is GameStateType.Throw or GameStateType.Hit) isFielded = false;
        // This comes first, so that a runner who reaches his base in the same tick as the ball gets away counts as too late for it.
        SeeBall();
        if (!isOut[0]) BatterBase = men[0]?.currentBase ?? MBaseType.None;
        for (int i = 0; i < men.Length; i++)
        {
            isHome[i] = !isOut[i] && men[i] is { currentBase: MBaseType.BaseH };
            // Somebody who was tagged in front of a base slides on to it.
            if (!isOut[i]) hasAdvanced[i] = men[i]?.currentBase > (MBaseType)i;
        }
    }

    void SeeOut(int start)
    {
        // A runner is no longer forced once somebody behind him is out.
        bool isForced = Result is HitResult.GroundBall or HitResult.NotOut && men[start]!.currentBase == (MBaseType)start && IsPushed(start) && !isOut.AsSpan(0, start).Contains(true);
        isOut[start] = true;
        Outs++;
        if (start > 0) RunnersOut++;
        IsRunnerForced |= isForced && start > 0;
        if (outsBefore + Outs == 3) isEndForced = isForced || start == 0 && (Result == HitResult.FlyOut || men[0]!.currentBase == MBaseType.None);
    }

    void SeeBall()
    {
        var field = Engine.DEFENSE_MANAGER;
        touched |= 1 << (int)field.BallHavePlayer;
        IsChoice |= BatterBase == MBaseType.None && (field.THROW_MANAGER is { SetupDone: true, Info.TargetBase: >= MBaseType.Base2 and <= MBaseType.BaseH }
            || field.RUN_TO_BASE_MANAGER is { SetupDone: true, Info.Base: >= MBaseType.Base2 and <= MBaseType.BaseH });
        // This uses the throw of the last tick, because the next one may be planned in the moment of the catch.
        bool isBeside = beside != MBaseType.None && field.BallHavePlayer == receiver;
        var taken = field.THROW_CATCH_MANAGER;
        bool isFirstLost = isBeside && beside == MBaseType.Base1 || taken is { PlayDone: true, Info: { IsCatchMiss: true, TargetBase: MBaseType.Base1, IsRounding: false } };
        IsBatterSpared |= isFirstLost && Result == HitResult.GroundBall && men[0] is { currentBase: MBaseType.None, isBaseReach: false };
        (beside, receiver) = taken is { IsUnderWay: true, Info: { IsOffTarget: true, IsTagNeed: false, TargetBase: <= MBaseType.BaseH, Player: { } player } } ? (taken.Info.TargetBase, player.DefenseRole) : default;
        isFielded |= field.BallHavePlayer != E_PLAYER_POSITION.ePP_NONE;
        // An outfielder who dives and misses, or runs into the fence, never had the ball.
        bool isLost = field.LOSE_BALL_CATCH_MANAGER.IsUnderWay && (isFielded || field.HIT_CATCH_MANAGER.CatchPlayer is not { isInfielder: false });
        if (IsMishap) return;
        if (!isLost && !isBeside)
        {
            // Runners who start after this moment do so because the ball got away.
            for (int i = 0; i < men.Length; i++) due[i] = GoingTo(men[i]);
            return;
        }
        IsMishap = true;
        batterBefore = BatterBase;
        for (int i = 0; i < men.Length; i++) dueLast[i] = (MBaseType)Math.Max((int)due[i], (int)GoingTo(men[i]));
        if (field.HIT_CATCH_MANAGER is { IsOutFielderDivingFail: false, IsFenceHitCatchFail: false, CatchPlayer: { } fielder }) touched |= 1 << (int)fielder.DefenseRole;
        // If the batter had been the third out, no run would have counted.
        if (outsBefore + Outs < 2 || BatterBase > MBaseType.None) RunsBeforeMishap = isHome.AsSpan().Count(true);
    }

    static MBaseType GoingTo(RunnerAI? man) => man == null ? MBaseType.None
        : man is { isAdvance: true, isBaseReach: false } ? (MBaseType)Math.Max((int)man.targetBase, (int)man.reserveBase) : man.currentBase;
}
