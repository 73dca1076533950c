namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Charges a fielder with an error when a dropped or badly thrown ball has cost the defense its best play, or half of a
/// double play. The error only counts if it made a difference in the end: nobody is charged for a bad throw from which
/// no runner has gained anything.
/// </summary>
public sealed class DErrorJudgeManager(DefenseManager owner)
{
    /// <summary>
    /// A moment at which the ball gets away from a fielder. Each one is judged separately, so that nobody is charged for what
    /// another fielder's mistake has cost.
    /// </summary>
    sealed class Mishap
    {
        public DPlayer? By;
        /// <summary>
        /// For the batter and each runner: the last base that he had touched before the mishap, and the base that he
        /// would have reached without it.
        /// </summary>
        public readonly MBaseType[] Touched = new MBaseType[Men], Due = new MBaseType[Men];
        public bool IsError, IsOutLost;
        /// <summary>The lost out would have been the batter, or a runner whom the batter forced to leave his base.</summary>
        public bool IsTurnLost;
        /// <summary>With the lost out, no more runs would have scored, or the batter wouldn't have been credited with them.</summary>
        public bool IsRunLost;
    }

    const int Men = 4, Usual = 4;
    readonly Reused<Mishap> made = new(Usual);
    readonly List<Mishap> mishaps = new(Usual);
    bool isFirstPlay = true;
    /// <summary>Runs that had scored before the first mishap.</summary>
    int runsBefore;
    /// <summary>
    /// The base that each man had reached at the third out, since nothing counts after it. Home as long as there is no third out.
    /// </summary>
    readonly MBaseType[] atLastOut = new MBaseType[Men];

    public bool SetupDone { get; private set; }
    public DPlayer? targetPlayer { get; private set; }
    /// <summary>The base of the best play before the mishap, and the runner who would have been out there.</summary>
    public MBaseType targetBase { get; private set; }
    int targetRunner;
    /// <summary>Whether a double play over second base, or over home, was possible before the mishap.</summary>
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

    // --- For the scorebook, when the play is over

    /// <summary>Somebody would have been out without a mishap.</summary>
    public bool IsOutLost => mishaps.Exists(static one => one.IsOutLost);
    /// <summary>The batter, or a runner forced by him, would have been out without a mishap.</summary>
    public bool IsBatterLetOn => mishaps.Exists(static one => one.IsTurnLost);
    /// <summary>The same, and a fielder is charged with an error for it.</summary>
    public bool IsBatterOnByError
    {
        get
        {
            for (int i = 0; i < mishaps.Count; i++)
                if (mishaps[i] is { IsTurnLost: true, IsError: true } && HasCost(i)) return true;
            return false;
        }
    }
    /// <summary>The batter had reached a base before the first mishap, so he has a hit in any case.</summary>
    public bool IsBatterSafe => mishaps is [{ Touched: [> MBaseType.None, ..] }, ..];
    /// <summary>
    /// The first play was made at another base although the batter could have been put out, so he has no hit (a fielder's choice).
    /// </summary>
    public bool IsBatterSpared { get; private set; }

    /// <summary>
    /// Whether a mishap has saved a man from being out, or let him advance. Only then is it an error. Nobody is charged if the man
    /// is put out all the same, for the second out of a double play, or for a dive that comes too late.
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

    /// <summary>
    /// The same for a single mishap. If a man was still going to the same base when the ball got away once more, he has gained
    /// nothing by this mishap, but only by a later one.
    /// </summary>
    bool HasCost(int index)
    {
        var one = mishaps[index];
        if (one.IsOutLost && AIFunc.GetRunnerCount(RunnerCountType.dead) == 0) return true;
        for (int i = 0; i < Men; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner && runner.currentBase > one.Due[i] && atLastOut[i] > one.Due[i]
                && (index == mishaps.Count - 1 || mishaps[index + 1].Due[i] > one.Due[i])) return true;
        return false;
    }

    /// <summary>How many errors a fielder is charged with.</summary>
    public int ErrorsOf(DPlayer player)
    {
        int errors = 0;
        for (int i = 0; i < mishaps.Count; i++)
            if (mishaps[i].IsError && mishaps[i].By == player && HasCost(i)) errors++;
        return Math.Min(errors, player.ErrorCount);
    }

    /// <summary>
    /// Runs that scored in this play because of mishaps. A man who would have come home anyway, while only the batter
    /// would have been out, doesn't count.
    /// </summary>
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

    /// <summary>
    /// The base to which the batter's hit has brought him. Bases that he gained by a bad throw, or reached
    /// after the third out, don't count.
    /// </summary>
    public MBaseType BatterDue(MBaseType reached)
    {
        if (reached > MBaseType.Base1 && reached > atLastOut[0]) reached = Later(atLastOut[0], MBaseType.Base1);
        return mishaps is [{ Due: [> MBaseType.None and var due, ..] }, ..] && due < reached ? due : reached;
    }

    /// <summary>Called when a fielder begins a play with the ball. Only the first play after a hit matters here.</summary>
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
        // The batter has hit the ball and is about to run.
        if (owner.HIT_CATCH_MANAGER.SetupDone && one.Due[0] == MBaseType.None) one.Due[0] = MBaseType.Base1;
        mishaps.Add(one);
        if (mishaps.Count == 1) runsBefore = CountRuns();
    }

    static MBaseType Later(MBaseType one, MBaseType other) => one > other ? one : other;

    /// <summary>
    /// Runners score officially only when the batter has reached a base. Those who are home already are counted here before that,
    /// unless the batter could still be the third out on his way to first.
    /// </summary>
    int CountRuns()
    {
        if (!IsBatterSafe && Engine.INFO_CONTAINER.outCount > 1) return AIFunc.GetRunnerCount(RunnerCountType.score);
        int runs = 0;
        for (int i = 1; i < Men; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false, currentBase: MBaseType.BaseH }) runs++;
        return runs;
    }

    // --- During the play

    public void RecordBeforeError(DPlayer? player)
    {
        if (player == null) return;
        (SetupDone, targetPlayer, targetBase) = (true, player, MBaseType.None);
        if (Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is not { } best) return;
        (b21DoublePossible, b41DoublePossible, targetBase) = (Plays.b21Double, Plays.b41Double, BaseOf(best));
        targetRunner = RunnerTo(targetBase) is { } runner ? AIFunc.ConvertPositionToRunnerIndex(runner.playerRole) : -1;
    }

    /// <summary>Who runs to a base or stands on it. For home, only a runner who is still on his way, whoever is there already.</summary>
    static RunnerAI? RunnerTo(MBaseType place) =>
        AIFunc.GetBaseAheadRunner(place, false) is { } runner && (place != MBaseType.BaseH || !runner.isBaseReach) ? runner : null;

    /// <summary>If he will bobble the throw, the play has <see cref="MBaseType.Juggle"/> in place of its base.</summary>
    MBaseType BaseOf(DBaseDefenseTimeInfo play) => play.Base == MBaseType.Juggle ? Plays.BestDefense : play.Base;

    /// <summary>Called when the fielder is about to have the ball again. It is an error if his best play isn't possible any more.</summary>
    public void Judge(DPlayer? player)
    {
        if (!SetupDone || player == null || player != targetPlayer || targetBase == MBaseType.None || mishaps is not [.., { } last]) return;
        bool isSame = Plays.SelectBestDefense_Situation(false, MBaseType.None, true) is { } best && BaseOf(best) == targetBase;
        if (isSame && (!b21DoublePossible || Plays.b21Double) && (!b41DoublePossible || Plays.b41Double)) return;
        // No out is lost if nobody was on his way to that base, or if the runner had arrived there already.
        if (!isSame && targetRunner >= 0 && last.Touched[targetRunner] < targetBase) LoseOut(last, targetBase, targetRunner, isForced: true);
        last.IsError = true;
        player.AddErrorCount();
    }

    /// <param name="runner">The index of the runner, with 0 for the batter.</param>
    void LoseOut(Mishap last, MBaseType place, int runner, bool isForced)
    {
        last.IsOutLost = true;
        last.IsTurnLost = isForced && !IsBatterSafe;
        last.IsRunLost = place == MBaseType.BaseH || b21DoublePossible || b41DoublePossible || Engine.INFO_CONTAINER.outCount > 1 || AIFunc.GetRunnerCount(RunnerCountType.dead) > 0;
        if (runner > 0) return;
        // The batter would have been out at this base, so his hit only counts for the base before it.
        foreach (var one in mishaps)
            if (one.Touched[0] > MBaseType.None && one.Touched[0] < place && one.Due[0] >= place) one.Due[0] = place - 1;
    }

    /// <summary>
    /// Judges a throw that was missed while somebody ran to its base. A thrower who has an error already gets no second one.
    /// </summary>
    public void ThrowErrorJudge(DPlayer? player, MBaseType baseType)
    {
        NoteMishap(player);
        if (baseType > MBaseType.BaseH || player == null || RunnerTo(baseType) is not { } runner) return;
        var last = mishaps[^1];
        // Throws at base stealers and pick-off throws often fail, so no out counts as lost there. Only the further bases that
        // such a throw costs are an error.
        if (owner.HIT_CATCH_MANAGER.SetupDone && runner is { isOut: false, isBaseReach: false })
            LoseOut(last, baseType, AIFunc.ConvertPositionToRunnerIndex(runner.playerRole), runner.isForce);
        last.IsError = true;
        if (player.ErrorCount < 1) player.AddErrorCount();
    }
}
