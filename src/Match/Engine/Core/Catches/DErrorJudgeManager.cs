namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Charges an error when a dropped or badly thrown ball has cost the defense its best play, or half of a double play. What the
/// play came to in the end decides whether it stands in the book: nobody is charged for a bad throw by which nobody gains.
/// </summary>
public sealed class DErrorJudgeManager(DefenseManager owner)
{
    bool isMishap, isFirstPlay = true;
    /// <summary>For the batter and the runners: the base to which each would have come without the first mishap.</summary>
    readonly MBaseType[] due = new MBaseType[4];
    /// <summary>The base on which the batter stood then, and the runs that were in.</summary>
    MBaseType batterBefore;
    int runsBefore;
    /// <summary>How far each had come at the third out; he may run on, but it counts no more. Home while there is none.</summary>
    readonly MBaseType[] atLastOut = new MBaseType[4];

    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    /// <summary>Where the best play was before the mishap.</summary>
    public MBaseType targetBase { get; private set; }
    /// <summary>The double plays over second base and over home that were to be had then.</summary>
    bool b21DoublePossible, b41DoublePossible;

    DTimeExpectManager Plays => owner.TIME_EXPECT_MANAGER;

    public void Reset()
    {
        (SetupDone, targetPlayer, targetBase) = (false, null, MBaseType.None);
        b21DoublePossible = b41DoublePossible = isMishap = IsOutLost = IsBatterSpared = false;
        batterBefore = MBaseType.None;
        Array.Fill(atLastOut, MBaseType.BaseH);
        isFirstPlay = true;
    }

    // --- What the book asks when the play is over

    /// <summary>Somebody would have been out.</summary>
    public bool IsOutLost { get; private set; }
    /// <summary>The batter stood on a base before the first mishap: whatever it has cost, his hit is a hit.</summary>
    public bool IsBatterSafe => batterBefore > MBaseType.None;
    /// <summary>The first play went to another base, though the batter could have been put out: he has no hit.</summary>
    public bool IsBatterSpared { get; private set; }

    /// <summary>
    /// An error lets somebody live or go further. Whoever puts a man out all the same has made none, and nobody is blamed for
    /// the second half of a double play, or for a dive that comes too late.
    /// </summary>
    public bool IsCostly => IsOutLost && AIFunc.GetRunnerCount(RunnerCountType.dead) == 0 || HasAnybodyGained;

    bool HasAnybodyGained
    {
        get
        {
            for (int i = 0; isMishap && i < due.Length; i++)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner && runner.currentBase > due[i] && atLastOut[i] > due[i]) return true;
            return false;
        }
    }

    /// <summary>Runs of this play that the defense owes to its mishaps: once an out is lost, all that come after it.</summary>
    public int RunsLetIn
    {
        get
        {
            if (!isMishap || !IsCostly) return 0;
            if (IsOutLost) return AIFunc.GetRunnerCount(RunnerCountType.score) - runsBefore;
            int runs = 0;
            for (int i = 0; i < due.Length; i++)
                if (due[i] < MBaseType.BaseH && Engine.OFFENSE_MANAGER.GetRunner(i) is { isScore: true }) runs++;
            return runs;
        }
    }

    /// <summary>How far the batter's own hit has brought him: what he has gained by a bad throw isn't his hit's, nor a base that he reached after the third out.</summary>
    public MBaseType BatterDue(MBaseType reached)
    {
        if (reached > MBaseType.Base1 && reached > atLastOut[0]) reached = Later(atLastOut[0], MBaseType.Base1);
        return isMishap && due[0] > MBaseType.None && due[0] < reached ? due[0] : reached;
    }

    /// <summary>A play begins with the ball just fielded.</summary>
    public void NoteChoice(MBaseType target)
    {
        if (!isFirstPlay) return;
        isFirstPlay = false;
        IsBatterSpared = target is >= MBaseType.Base2 and <= MBaseType.BaseH && owner.HIT_CATCH_MANAGER is { SetupDone: true, IsFly: false } && Plays.CanBeatBatter;
    }

    public void NoteLastOut()
    {
        for (int i = 0; i < atLastOut.Length; i++) atLastOut[i] = Engine.OFFENSE_MANAGER.GetRunner(i)?.currentBase ?? MBaseType.None;
    }

    /// <summary>The ball gets away from somebody.</summary>
    public void NoteMishap()
    {
        if (isMishap) return;
        isMishap = true;
        for (int i = 0; i < due.Length; i++)
            due[i] = Engine.OFFENSE_MANAGER.GetRunner(i) is not { } runner ? MBaseType.None
                : runner.isAdvance && !runner.isBaseReach ? Later(runner.targetBase, runner.reserveBase) : runner.currentBase;
        batterBefore = Engine.OFFENSE_MANAGER.GetRunner(0)?.currentBase ?? MBaseType.None;
        runsBefore = CountRuns();
        // He has hit the ball and is about to run.
        if (owner.HIT_CATCH_MANAGER.SetupDone && due[0] == MBaseType.None) due[0] = MBaseType.Base1;
    }

    static MBaseType Later(MBaseType one, MBaseType other) => one > other ? one : other;

    /// <summary>Runs are counted when the batter stands on a base. Those that wait for it are in all the same, unless he would be the third out on his way to first.</summary>
    int CountRuns()
    {
        if (!IsBatterSafe && Engine.INFO_CONTAINER.outCount > 1) return AIFunc.GetRunnerCount(RunnerCountType.score);
        int runs = 0;
        for (int i = 1; i < due.Length; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, currentBase: MBaseType.BaseH }) runs++;
        return runs;
    }

    // --- While it runs

    public void RecordBeforeError(DPlayer? player)
    {
        if (player == null) return;
        (SetupDone, targetPlayer, targetBase) = (true, player, MBaseType.None);
        if (Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is not { } best) return;
        (b21DoublePossible, b41DoublePossible, targetBase) = (Plays.b21Double, Plays.b41Double, BaseOf(best));
    }

    /// <summary>A throw that he will bobble has lost its base.</summary>
    MBaseType BaseOf(DBaseDefenseTimeInfo play) => play.Base == MBaseType.Juggle ? Plays.BestDefense : play.Base;

    /// <summary>He is about to have the ball again: what can still be played now?</summary>
    public void Judge(DPlayer? player)
    {
        if (!SetupDone || player == null || player != targetPlayer || targetBase == MBaseType.None) return;
        bool isSame = Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is { } best && BaseOf(best) == targetBase;
        if (isSame && (!b21DoublePossible || Plays.b21Double) && (!b41DoublePossible || Plays.b41Double)) return;
        if (!isSame && targetBase <= MBaseType.BaseH) LoseOut(targetBase);
        player.AddErrorCount();
    }

    void LoseOut(MBaseType place)
    {
        IsOutLost = true;
        // It was the batter who ran there: his hit has only brought him to the base before.
        if (IsBatterSafe && batterBefore < place && due[0] == place) due[0]--;
    }

    /// <summary>A throw that was missed while somebody ran for its base. One error a play is enough.</summary>
    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType)
    {
        NoteMishap();
        if (baseType > MBaseType.BaseH || player == null) return;
        if (Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(baseType) == E_PLAYER_POSITION.ePP_NONE) return;
        // A steal or a pick-off fails often enough: only what it costs beyond that is an error.
        if (owner.HIT_CATCH_MANAGER.SetupDone && AIFunc.GetBaseAheadRunner(baseType, false) is { isOut: false, isBaseReach: false }) LoseOut(baseType);
        if (player.ErrorCount < 1) player.AddErrorCount();
    }
}
