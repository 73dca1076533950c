namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Charges an error when a dropped or badly thrown ball has cost the defense its best play, or half of a double play. What the
/// play came to in the end decides whether it stands in the book: nobody is charged for a bad throw by which nobody gains.
/// </summary>
public sealed class DErrorJudgeManager(DefenseManager owner)
{
    /// <summary>The ball gets away from somebody. Each time is judged for itself: what one man has cost is no other man's error.</summary>
    sealed class Mishap
    {
        public DPlayer? By;
        /// <summary>For the batter and the runners: the last base that each had touched then, and the one to which he would have come without it.</summary>
        public readonly MBaseType[] Touched = new MBaseType[Men], Due = new MBaseType[Men];
        public bool IsError, IsOutLost;
        /// <summary>The out would have been the batter's, or that of a runner who had to leave his base for him.</summary>
        public bool IsTurnLost;
        /// <summary>With the out nobody would have come home any more, or not by the batter's doing.</summary>
        public bool IsRunLost;
    }

    const int Men = 4, Usual = 4;
    readonly Reused<Mishap> made = new(Usual);
    readonly List<Mishap> mishaps = new(Usual);
    bool isFirstPlay = true;
    /// <summary>Runs that were in before the first mishap.</summary>
    int runsBefore;
    /// <summary>How far each had come at the third out; he may run on, but it counts no more. Home while there is none.</summary>
    readonly MBaseType[] atLastOut = new MBaseType[Men];

    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    /// <summary>Where the best play was before the mishap, and on whom.</summary>
    public MBaseType targetBase { get; private set; }
    int targetRunner;
    /// <summary>The double plays over second base and over home that were to be had then.</summary>
    bool b21DoublePossible, b41DoublePossible;

    DTimeExpectManager Plays => owner.TIME_EXPECT_MANAGER;

    public void Reset()
    {
        (SetupDone, targetPlayer, targetBase) = (false, null, MBaseType.None);
        b21DoublePossible = b41DoublePossible = IsBatterSpared = false;
        mishaps.Clear();
        made.FreeAll();
        Array.Fill(atLastOut, MBaseType.BaseH);
        isFirstPlay = true;
    }

    // --- What the book asks when the play is over

    /// <summary>Somebody would have been out.</summary>
    public bool IsOutLost => mishaps.Exists(static one => one.IsOutLost);
    /// <summary>The batter would have been put out, or somebody else for him.</summary>
    public bool IsBatterLetOn => mishaps.Exists(static one => one.IsTurnLost);
    /// <summary>The same, and somebody is charged for it.</summary>
    public bool IsBatterOnByError
    {
        get
        {
            for (int i = 0; i < mishaps.Count; i++)
                if (mishaps[i] is { IsTurnLost: true, IsError: true } && HasCost(i)) return true;
            return false;
        }
    }
    /// <summary>The batter stood on a base before the first mishap: whatever it has cost, his hit is a hit.</summary>
    public bool IsBatterSafe => mishaps is [{ Touched: [> MBaseType.None, ..] }, ..];
    /// <summary>The first play went to another base, though the batter could have been put out: he has no hit.</summary>
    public bool IsBatterSpared { get; private set; }

    /// <summary>
    /// An error lets somebody live or go further. Whoever puts a man out all the same has made none, and nobody is blamed for
    /// the second half of a double play, or for a dive that comes too late.
    /// </summary>
    public bool IsCostly
    {
        get
        {
            for (int i = 0; i < mishaps.Count; i++)
                if (HasCost(i)) return true;
            return false;
        }
    }

    bool HasCost(int index)
    {
        var one = mishaps[index];
        if (one.IsOutLost && AIFunc.GetRunnerCount(RunnerCountType.dead) == 0) return true;
        for (int i = 0; i < Men; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner && runner.currentBase > one.Due[i] && atLastOut[i] > one.Due[i]
                && (index == mishaps.Count - 1 || mishaps[index + 1].Due[i] > one.Due[i])) return true;
        return false;
    }

    /// <summary>The errors that stand in the book for him.</summary>
    public int ErrorsOf(DPlayer player)
    {
        int errors = 0;
        for (int i = 0; i < mishaps.Count; i++)
            if (mishaps[i].IsError && mishaps[i].By == player && HasCost(i)) errors++;
        return Math.Min(errors, player.ErrorCount);
    }

    /// <summary>Runs of this play that the defense owes to its mishaps: not that of a man who was coming home while only the batter would have been out.</summary>
    public int RunsLetIn
    {
        get
        {
            if (!IsCostly) return 0;
            if (mishaps.Exists(static one => one.IsRunLost)) return AIFunc.GetRunnerCount(RunnerCountType.score) - runsBefore;
            int runs = 0;
            for (int i = 0; i < Men; i++)
                if (mishaps[0].Due[i] < MBaseType.BaseH && Engine.OFFENSE_MANAGER.GetRunner(i) is { isScore: true }) runs++;
            return runs;
        }
    }

    /// <summary>How far the batter's own hit has brought him: what he has gained by a bad throw isn't his hit's, nor a base that he reached after the third out.</summary>
    public MBaseType BatterDue(MBaseType reached)
    {
        if (reached > MBaseType.Base1 && reached > atLastOut[0]) reached = Later(atLastOut[0], MBaseType.Base1);
        return mishaps is [{ Due: [> MBaseType.None and var due, ..] }, ..] && due < reached ? due : reached;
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
        for (int i = 0; i < Men; i++) atLastOut[i] = Engine.OFFENSE_MANAGER.GetRunner(i)?.currentBase ?? MBaseType.None;
    }

    public void NoteMishap(DPlayer? player)
    {
        var one = made.Take();
        one.By = player;
        one.IsError = one.IsOutLost = one.IsTurnLost = one.IsRunLost = false;
        for (int i = 0; i < Men; i++)
        {
            var runner = Engine.OFFENSE_MANAGER.GetRunner(i);
            one.Touched[i] = runner?.currentBase ?? MBaseType.None;
            one.Due[i] = runner is { isAdvance: true, isBaseReach: false } ? Later(runner.targetBase, runner.reserveBase) : one.Touched[i];
        }
        // He has hit the ball and is about to run.
        if (owner.HIT_CATCH_MANAGER.SetupDone && one.Due[0] == MBaseType.None) one.Due[0] = MBaseType.Base1;
        mishaps.Add(one);
        if (mishaps.Count == 1) runsBefore = CountRuns();
    }

    static MBaseType Later(MBaseType one, MBaseType other) => one > other ? one : other;

    /// <summary>Runs are counted when the batter stands on a base. Those that wait for it are in all the same, unless he would be the third out on his way to first.</summary>
    int CountRuns()
    {
        if (!IsBatterSafe && Engine.INFO_CONTAINER.outCount > 1) return AIFunc.GetRunnerCount(RunnerCountType.score);
        int runs = 0;
        for (int i = 1; i < Men; i++)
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
        targetRunner = AIFunc.ConvertPositionToRunnerIndex(Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(targetBase));
    }

    /// <summary>A throw that he will bobble has lost its base.</summary>
    MBaseType BaseOf(DBaseDefenseTimeInfo play) => play.Base == MBaseType.Juggle ? Plays.BestDefense : play.Base;

    /// <summary>He is about to have the ball again: what can still be played now?</summary>
    public void Judge(DPlayer? player)
    {
        if (!SetupDone || player == null || player != targetPlayer || targetBase == MBaseType.None || mishaps is not [.., { } last]) return;
        bool isSame = Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is { } best && BaseOf(best) == targetBase;
        if (isSame && (!b21DoublePossible || Plays.b21Double) && (!b41DoublePossible || Plays.b41Double)) return;
        // Where nobody was on his way, or he had arrived, there was no out.
        if (!isSame && targetRunner >= 0 && last.Touched[targetRunner] < targetBase) LoseOut(last, targetBase, targetRunner, isForced: true);
        last.IsError = true;
        player.AddErrorCount();
    }

    /// <param name="runner">As the offense counts them, the batter first.</param>
    void LoseOut(Mishap last, MBaseType place, int runner, bool isForced)
    {
        last.IsOutLost = true;
        last.IsTurnLost = isForced && !IsBatterSafe;
        last.IsRunLost = place == MBaseType.BaseH || b21DoublePossible || b41DoublePossible || Engine.INFO_CONTAINER.outCount > 1 || AIFunc.GetRunnerCount(RunnerCountType.dead) > 0;
        if (runner > 0) return;
        // His hit has only brought him to the base before.
        foreach (var one in mishaps)
            if (one.Touched[0] > MBaseType.None && one.Touched[0] < place && one.Due[0] >= place) one.Due[0] = place - 1;
    }

    /// <summary>A throw that was missed while somebody ran for its base. One error a play is enough.</summary>
    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType)
    {
        NoteMishap(player);
        if (baseType > MBaseType.BaseH || player == null) return;
        if (Engine.OFFENSE_MANAGER.GetRunnerAheadToBase(baseType) == E_PLAYER_POSITION.ePP_NONE) return;
        var last = mishaps[^1];
        // A steal or a pick-off fails often enough: only what it costs beyond that is an error.
        if (owner.HIT_CATCH_MANAGER.SetupDone && AIFunc.GetBaseAheadRunner(baseType, false) is { isOut: false, isBaseReach: false } runner)
            LoseOut(last, baseType, AIFunc.ConvertPositionToRunnerIndex(runner.playerRole), runner.isForce);
        last.IsError = true;
        if (player.ErrorCount < 1) player.AddErrorCount();
    }
}
