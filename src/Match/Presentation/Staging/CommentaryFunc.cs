/*
 * Holds one test for each kind of condition that a commentary line can have. A caller picks the
 * test from Conditions by its type and passes the line's number, whose meaning depends on that
 * type. The tests keep no state: the properties at the top read the running match anew each time
 * and turn scores and runs to the commentator's side. The same question can therefore get another
 * answer a moment later, so it has to be asked while the play it is about is still current.
 */
namespace Ballclub.Match;

/// <summary>
/// Decides whether a line of the commentary fits the play. Each condition gets the number that the table has beside the line.
/// The commentator is on the user's side: runs of his team are positive, those of the other team negative. In a match between
/// two computer clubs, he is on the side at bat, and at the end on the home team's.
/// </summary>
public static class CommentaryFunc
{
    /// <summary>
    /// Limits for info.impactDistance. A ball at exactly 60 still counts as infield, and one at
    /// exactly 50 as short.
    /// </summary>
    const float Infield = 60, Short = 50;

    /// <summary>
    /// Needs a match. Without a gameMgr, each test that reads the match throws.
    /// </summary>
    static GameManager match => TheMatch.gameMgr!;
    static GameInfo info => match.gameInfo;
    static GameGlobal limits => GameGlobal.Inst;
    /// <summary>
    /// Asks the defending team, so that with two computer clubs the answer is true and the side at
    /// bat becomes the commentator's.
    /// </summary>
    static bool isMyOffense => !match.defenseTeam.isMyTeam;
    /// <summary>
    /// First picks the commentator's team, then compares it with the away team. If the user's home
    /// team is at bat, that is attackTeam, which isn't awayTeam, so mine reads homeScore.
    /// </summary>
    static bool isAwayMine => match.awayTeam == (isMyOffense ? match.attackTeam : match.defenseTeam);

    static float LR => info.LRValue;
    static float LH => info.LHValue;
    static float D => info.impactDistance;
    /// <summary>
    /// False as soon as the ball is thrown or loose, so tests that need a batted ball stop being
    /// true then.
    /// </summary>
    static bool isBatted => match.ballMgr.ballType == BallType.HitBall;

    static int mine => isAwayMine ? info.awayScore : info.homeScore;
    static int theirs => isAwayMine ? info.homeScore : info.awayScore;
    static int ahead => mine - theirs;
    /// <summary>
    /// Two runs on this play give 2 if the commentator's side is at bat and -2 if the other is.
    /// ScoreType and LoseScoreType rely on the sign to tell whose runs they are.
    /// </summary>
    static int runs => AIFunc.GetRunnerCount(RunnerCountType.score) * (isMyOffense ? 1 : -1);
    static int inningRuns => info.inningScore * (isMyOffense ? 1 : -1);

    static RunnerAI? On(int place) => Engine.OFFENSE_MANAGER.GetRunner(place);
    /// <summary>
    /// An empty place counts as not out.
    /// </summary>
    static bool IsOut(int place) => On(place) is { isOut: true };

    /// <summary>Bases: 1, 2 and 4 for first, second and third.</summary>
    static int Bases => (On(1) != null ? 1 : 0) + (On(2) != null ? 2 : 0) + (On(3) != null ? 4 : 0);
    /// <summary>
    /// Translates the number in the table into the sum that Bases gives. The table goes by the
    /// number of runners, so 3 is third base alone (4) and 4 is first and second (1 + 2 = 3). The
    /// order is part of the table's meaning.
    /// </summary>
    static readonly int[] runnersOf = [0, 1, 2, 4, 3, 5, 6, 7];

    /// <summary>The strikes and balls that each parameter means.</summary>
    static readonly (int Strikes, int Balls)[] counts = [(0, 1), (0, 2), (0, 3), (1, 0), (1, 1), (1, 2), (1, 3), (2, 0), (2, 1), (2, 2), (2, 3)];

    /// <summary>For each number of at-bats in this match, the parameter that means no hits. With each hit, it is higher by one.</summary>
    static readonly (int Bats, int First)[] days = [(3, 0), (4, 4), (2, 9), (5, 12), (6, 18), (7, 25)];

    /// <summary>
    /// In many entries 0 sets no further condition, and numbers that an entry doesn't know give
    /// false. BallCount and Runner use the number as an index, and the cast to uint also turns away
    /// negative ones: 10 in counts is two strikes and three balls. Homerun takes the runs that the
    /// hit brings, so with two runners on base 3 fits. Score packs both scores into one number: 3
    /// to 2 for the away team is 302.
    /// </summary>
    public static readonly IReadOnlyDictionary<CommentatorFuncType, Func<int, bool>> Conditions = new Dictionary<CommentatorFuncType, Func<int, bool>>
    {
        [CommentatorFuncType.Random] = static _ => true,
        [CommentatorFuncType.MatchType] = static p => p == 0 || p != 1 && ConditionStadium(p),
        [CommentatorFuncType.PreInningScored] = PreInningScored,
        [CommentatorFuncType.OverTime] = static _ => info.inning == MatchLength.Innings && info.inningType == InningType.Bottom,
        [CommentatorFuncType.GameResult] = static p => p switch { 0 => match.result > 0, 1 => match.result < 0, 2 => match.result == 0, _ => false },
        [CommentatorFuncType.OutCount] = static p => info.outCount == p,
        [CommentatorFuncType.Runner] = static p => (uint)p < (uint)runnersOf.Length && Bases == runnersOf[p],
        [CommentatorFuncType.BatterAdmission] = static p => p == 0 || match.attackTeam.curBatter?.playerBase.playerNO == p,
        [CommentatorFuncType.ThreeBA_OrMore] = HitsToday,
        [CommentatorFuncType.HomerunBefore] = static p => p == 0 && info.hitResult == HitResult.Homerun,
        [CommentatorFuncType.RunnerExist] = static p => p switch
        {
            0 => AIFunc.GetRunnerCount(RunnerCountType.dead) == 0,
            1 => AIFunc.GetRunnerCount(RunnerCountType.dead) > 0,
            _ => match.attackTeam.curBatter?.playerBase.playerNO == p || match.defenseTeam.pitcher?.playerBase.playerNO == p,
        },
        [CommentatorFuncType.FirstBall] = static p => p == 0 || p is >= 1 and <= 3 && info.listPitching.Count == p - 1,
        [CommentatorFuncType.BallCount] = static p => (uint)p < (uint)counts.Length && counts[p] == (info.strikeCount, info.ballCount),
        [CommentatorFuncType.BallJudge] = static p => p switch
        {
            0 => info.hitResult == HitResult.Ball,
            1 => info.hitResult == HitResult.Balls,
            2 => info.hitResult == HitResult.HitByPitch,
            3 => info.hitResult == HitResult.Strike,
            4 => info is { hitResult: HitResult.Strike, isSwing: true },
            5 => info is { hitResult: HitResult.StrikeOut, isSwing: true },
            6 => info is { hitResult: HitResult.StrikeOut, isSwing: false },
            7 => info.isWildPitch,
            _ => false,
        },
        [CommentatorFuncType.HoldBase] = static p => p == 0 || p is >= 1 and <= 3 && (int)info.holdBase == p,
        [CommentatorFuncType.FoulDirection] = IsFoulTo,
        [CommentatorFuncType.BuntDirection] = static p => p switch { 0 => true, 1 => LR is >= 22.5f and < 50, 2 => LR is > -22.5f and < 22.5f, 3 => LR is > -50 and <= -22.5f, _ => false },
        [CommentatorFuncType.InFieldHitDirection] = InFieldHit,
        [CommentatorFuncType.OutFieldHitDirection] = static p => p == 0 || isBatted && (D > limits.bigHitDistance ? p == 6 : p == OutfieldPart(1, 4, 2, 5, 3)),
        [CommentatorFuncType.DefenderCatch] = DefenderCatch,
        [CommentatorFuncType.Hit] = HitTo,
        [CommentatorFuncType.Homerun] = static p => p == 0 || p is >= 1 and <= 4 && (On(1) != null ? 1 : 0) + (On(2) != null ? 1 : 0) + (On(3) != null ? 1 : 0) == p - 1,
        [CommentatorFuncType.FoulCall] = static p => p == 0 || (p == 1 ? info.hitResult == HitResult.FlyOut : IsFoulTo(p - 2)),
        [CommentatorFuncType.Error] = static p => p switch { 0 => true, 1 => match.ballMgr.ballType == BallType.LooseBall, 2 => match.ballMgr.ballType == BallType.ThrowBall, _ => false },
        [CommentatorFuncType.HustlePlay] = static p => p is 0 or 1 && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.IsOnDivingCatch() == (p == 1),
        [CommentatorFuncType.DefenderThrow] = static p => p == 0 || (int)Engine.DEFENSE_MANAGER.THROW_MANAGER.Info.TargetBase == p,
        [CommentatorFuncType.DefenderThrowResult] = static p => p == 0 || p == 1 && info.turnResult == TurnResult.Out || p == 2 && info.turnResult == TurnResult.Safe,
        [CommentatorFuncType.HoldJudge] = static p => p is 0 or 1 && info.turnResult == TurnResult.Out == (p == 1),
        [CommentatorFuncType.Steal] = static p => IsStealing(p),
        // True if somebody was stealing and none of those who did is out.
        [CommentatorFuncType.StealSuccess] = static p => p == 0 || p == 1 && info.isSteal && !Enumerable.Range(0, 3).Any(static from => IsStealing(from) && IsOut(from + 1)),
        [CommentatorFuncType.StealFail] = static p => p == 0 || p is >= 1 and <= 3 && IsStealing(p - 1) && IsOut(p),
        [CommentatorFuncType.ScoreType] = static p => runs >= 1 && Scored(p, runs, mine, theirs, ahead),
        [CommentatorFuncType.LoseScoreType] = static p => runs <= -1 && (p == 3 ? ahead < 0 && ahead >= runs && mine - runs + theirs > 2 : Scored(p, -runs, theirs, mine, -ahead)),
        [CommentatorFuncType.Score] = static p => info.inningScore > 0 && info.awayScore * 100 + info.homeScore == p,
    };

    /// <summary>
    /// MatchType comes here with numbers other than 0 and 1, which are stadium numbers. Without a
    /// dataMgr the comparison is with null, which gives false.
    /// </summary>
    public static bool ConditionStadium(int stadiumTID) => TheMatch.dataMgr?.setInfo.stadiumTID == stadiumTID;

    /// <summary>
    /// Counts from 0 for the steal of second, whereas On and IsOut count from 1 for the runner on
    /// first. Callers have to shift by one between them.
    /// </summary>
    static bool IsStealing(int from) => from switch { 0 => info.reserveSteal1Bto2B, 1 => info.reserveSteal2Bto3B, 2 => info.reserveSteal3BtoHB, _ => false };

    /// <summary>
    /// What the runs mean for the team that scored: the first runs of the match, a tie, the lead, still far behind, or far
    /// ahead already before.
    /// </summary>
    static bool Scored(int param, int runs, int own, int other, int ahead) => param switch
    {
        0 => true,
        1 => own == runs && other == 0,
        2 => ahead == 0,
        3 => ahead > 0 && ahead <= runs && own - runs + other > 2,
        4 => ahead < 0 && ahead - runs < -4,
        5 => ahead > 0 && ahead - runs > 4,
        _ => false,
    };

    /// <summary>
    /// Numbers 0 to 10 are for regular innings and 11 to 15 for extra ones. Several can fit the
    /// same inning, as 1 and 3 do when the lead changes, but only the one asked for is tested.
    /// </summary>
    static bool PreInningScored(int param)
    {
        // Negative if the other side scored, so ahead - scored is the lead before these runs. With
        // scored at -3 and ahead at -1, the commentator's side led by 2 before, which fits 8.
        int scored = inningRuns;
        bool isExtra = info.inning > MatchLength.Innings;
        // The comparison with 11 binds first: a number from the wrong group never fits, whatever
        // the score.
        if (isExtra != param >= 11) return false;
        return param switch
        {
            0 or 11 => scored == 0,
            1 or 12 => scored > 0,
            2 or 13 => scored >= 1 && ahead == 0,
            3 => scored >= 1 && theirs > 0 && ahead > 0 && ahead <= scored,
            4 => scored >= 1 && ahead > 0 && ahead - scored > 4,
            5 => scored >= 1 && ahead < 0 && ahead - scored < -4,
            6 or 14 => scored < 0,
            7 or 15 => scored < 0 && ahead == 0,
            8 => scored < 0 && mine > 0 && ahead < 0 && scored <= ahead,
            9 => scored < 0 && ahead < 0 && ahead - scored < -2,
            10 => scored < 0 && ahead > 0 && ahead - scored > 4,
            _ => false,
        };
    }

    static bool HitsToday(int param)
    {
        if (match.attackTeam.curBatter?.batterRec is not { } today) return false;
        var (bats, hits) = (today.AB, today.HIT);
        // Two hits in four at-bats fit 4 + 2 = 6. The limit on hits keeps a group from running
        // into the next one's numbers, since 4 already means no hits in four. Fewer than two or
        // more than seven at-bats fit nothing.
        foreach (var (atBats, first) in days)
            if (bats == atBats && hits <= atBats && param == first + hits) return true;
        return false;
    }

    /// <summary>If a ball leaves the bat at more than 90 degrees, it flies back, opposite to what its sideways angle says.</summary>
    static bool IsFoulTo(int param) => param switch { 0 => LH <= 90 && LR is > -100 and <= -40, 1 => LH <= 90 && LR is >= 40 and < 100, 2 => LH > 90 || LR is <= -100 or >= 100, _ => false };

    static bool InFieldHit(int param)
    {
        // This comes before the test for 0, so even 0 demands that the ball comes down within the
        // infield.
        if (D > Infield) return false;
        if (param == 0) return true;
        if (!isBatted) return false;
        float force = info.hitForce;
        // The two overlap: with a force of 350, a ball at 8 degrees that lands within 50 is both
        // sharp and slow. The direction then decides which number fits.
        bool isSharp = LH is >= 5 and <= 10 && force >= 300, isSlow = D <= Short && LH is >= 5 and <= 10 && force <= 400;
        // The directions leave gaps on purpose of the ranges given: a sharp ball at 30 degrees
        // sideways fits none of 1 to 4. Number 8 is the high, short ball and takes any direction.
        return param switch
        {
            1 => isSharp && LR is >= 40 and <= 50,
            2 => isSharp && LR is >= 5 and <= 20,
            3 => isSharp && LR is >= -20 and <= -5,
            4 => isSharp && LR is >= -50 and <= -40,
            5 => D <= Short && LR is >= -5 and <= 5 && LH is >= 0 and <= 6,
            6 => isSlow && LR is >= 20 and <= 40,
            7 => isSlow && LR is >= -40 and <= -20,
            8 => D <= Short && LH is >= 40 and <= 90 && force > 100,
            _ => false,
        };
    }

    /// <summary>Picks one of five values by the direction of the ball.</summary>
    static int OutfieldPart(int left, int leftCentre, int centre, int rightCentre, int right) =>
        LR < -23 ? left : LR < -9 ? leftCentre : LR < 9 ? centre : LR < 23 ? rightCentre : right;

    static bool HitTo(int param)
    {
        if (param == 0) return true;
        if (!isBatted) return false;
        // Tested before the direction, so that a ball whose first bounce is off the fence fits 18
        // and nothing else but 0.
        if (match.ballMgr.ballPhysics?.GetBallBounceItem(0).IsFenceCollision == true) return param == 18;
        // Low balls that stay short of the outfield limit are sorted into seven sectors, mostly 10
        // degrees wide. At 25 degrees 2 fits, and exactly 30 still belongs to 2. Such a ball never
        // reaches the numbers from 8 on.
        if (LH <= 10 && D <= limits.outFieldDistance)
            return param == (LR > 30 ? 1 : LR > 20 ? 2 : LR > 10 ? 3 : LR > -10 ? 4 : LR > -20 ? 5 : LR > -30 ? 6 : 7);
        // These two overlap with the sectors below: at -45 degrees 16 fits, and so does 8 or 9.
        // They need their own line because OutfieldPart gives just one number per ball.
        if (param is 16 or 17) return param == 16 ? LR < -40 : LR > 40;
        // Left, centre and right have one number for shorter balls and one for those from
        // bigHitDistance on. The gaps between them, 14 and 15, have the same number for both.
        return param == (D < limits.bigHitDistance ? OutfieldPart(8, 14, 10, 15, 12) : OutfieldPart(9, 14, 11, 15, 13));
    }

    static bool DefenderCatch(int param)
    {
        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        // Applies to 0 as well, which therefore means a fair fly ball that any fielder is set to
        // catch.
        if (plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_NONE || info.isFoul || !plan.IsFly) return false;
        // Pitcher and infielders have two numbers each, catcher and outfielders one. These aren't
        // the usual scorebook numbers: 6 is the pitcher here, 4 the shortstop, 8 right field and 9
        // centre field.
        return param switch
        {
            0 => true,
            1 or 6 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_P,
            10 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_C,
            2 or 11 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_1B,
            3 or 12 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_2B,
            5 or 14 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_3B,
            4 or 13 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_SS,
            7 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_LF,
            9 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_CF,
            8 => plan.CatchPlayerRole == E_PLAYER_POSITION.ePP_RF,
            _ => false,
        };
    }
}
