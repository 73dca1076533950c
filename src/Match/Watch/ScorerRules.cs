using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>
/// Scores every play independently. It decides from what can be seen whose hit, run, out or error it was and which pitcher is
/// responsible, and the match's statistics must say the same.
/// </summary>
sealed class ScorerRules
{
    /// <summary>Who let a runner on base. A run after an error is charged to no pitcher.</summary>
    readonly record struct Debt(PlayerRecorder? Pitcher, bool IsError);

    readonly Action<string> say;
    readonly PlaySight play = new();
    readonly OwnBook book;
    readonly TurnScore turn;
    readonly CreditRules credits;
    /// <summary>The keys are the numbers of the runners' cards.</summary>
    readonly Dictionary<int, Debt> debts = [];
    /// <summary>For the batter and the runners of this play.</summary>
    readonly Debt[] owed = new Debt[4];
    bool isBegun;
    int balls, strikes, awayBefore, homeBefore;

    public ScorerRules(Action<string> say)
    {
        this.say = say;
        book = new OwnBook(say);
        turn = new TurnScore(play, book, say);
        credits = new CreditRules(say);
    }

    /// <summary>Takes the current statistics as correct.</summary>
    public void Renew()
    {
        isBegun = false;
        debts.Clear();
        credits.Renew();
    }

    static PlayerRecorder? At(GameManager match, int start) => match.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_BATTER + start)?.recorder;

    public void Begin(GameManager match, Bases left)
    {
        var (info, books) = (match.gameInfo, match.gameRecorder);
        // In a lesson of the tutorial, the teams have no players.
        if (books is { awayTeam.Staff.Count: 0 } or { homeTeam.Staff.Count: 0 }) return;
        if (!isBegun) book.Copy(books);
        isBegun = true;
        (balls, strikes, awayBefore, homeBefore) = (info.ballCount, info.strikeCount, info.awayScore, info.homeScore);
        play.Begin(info.outCount);
        credits.See(books, info.inningType == InningType.Top ? books.homeTeam : books.awayTeam, Enumerable.Range(1, 3).Count(start => At(match, start) != null));
        for (int i = 1; i < owed.Length; i++)
            if (At(match, i) is { } runner) owed[i] = debts.TryGetValue(left.Before((MBaseType)i, runner.cardTID), out var debt) ? debt : new Debt(runner.opponentPitcher, runner.isBaseOfError);
    }

    public void Look(GameStateType state)
    {
        if (isBegun) play.Look(state);
    }

    /// <summary>Called when the play is over and its statistics are written.</summary>
    public void End(GameManager match)
    {
        if (!isBegun) return;
        play.Look(GameStateType.TurnEnd);
        var info = match.gameInfo;
        var (batter, pitcher) = (match.attackTeam.curBatter?.recorder, match.defenseTeam.pitcher?.recorder);
        // Only the winning run ends a match before the third out.
        bool isWon = info.outCount < 3 && info.IsGameEnd();
        bool isEarned = turn.Score(info, batter, pitcher, balls, strikes, isWon);
        int errors = CountErrors(match);
        if (!isEarned && errors == 0 && play.Outs == 0) say("the batter is on base without a hit, and nobody has made an error");
        // Even with an error in the play, the batter may have reached base without it, because the fielders played on a runner.
        owed[0] = new Debt(pitcher, errors > 0 && batter is { isBaseOfError: true });
        book.Count(pitcher, Pitch.Outs, Math.Min(play.Outs, 3));
        // Steals only count if the pitch wasn't hit and doesn't give the runner the next base anyway.
        if (!info.isHit && info.hitResult is not (HitResult.NotOut or HitResult.HitByPitch))
            for (int i = 1; i < 4; i++)
                if (info.hitResult != HitResult.Balls || !play.IsPushed(i)) CountSteal(At(match, i), i, info.holdBase != BaseType.Max);
        CountRuns(match, batter, isWon);
        book.Compare();
        for (int i = 0; i < 4; i++)
            if (At(match, i) is { } man) debts[man.cardTID] = owed[i];
    }

    public void EndMatch(GameRecorder books)
    {
        if (isBegun) credits.End(books);
    }

    /// <summary>An error needs a fielder who had the ball, a ball that got away, and somebody who gained by it.</summary>
    int CountErrors(GameManager match)
    {
        int errors = 0;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX && play.IsCostly; role++)
        {
            if (!play.HasTouched(role) || match.playerMgr.GetPlayer(role)?.recorder is not { } fielder) continue;
            const int most = 2;
            errors += role == E_PLAYER_POSITION.ePP_P ? book.Count(fielder, Pitch.PError, 0, most) : book.Count(fielder, Bat.BError, 0, most);
        }
        return errors;
    }

    /// <summary>A runner who starts during a pick-off may not be stealing: he may just have been caught off his base.</summary>
    void CountSteal(PlayerRecorder? runner, int start, bool isPickOff)
    {
        if (!play.HasSetOff(start) && !isPickOff) return;
        bool isInTime = !isPickOff && play.HasAdvancedInTime(start);
        book.Count(runner, Bat.StealTry, isInTime || !isPickOff && play.IsOut(start) ? 1 : 0, 1);
        book.Count(runner, Bat.StealSuccess, isInTime ? 1 : 0, play.HasAdvanced(start) ? 1 : 0);
    }

    void CountRuns(GameManager match, PlayerRecorder? batter, bool isWon)
    {
        var info = match.gameInfo;
        // If the user only bats, runs in the park don't count on the scoreboard. Nobody wins by them, and they aren't batted in.
        bool isTold = match.curModuleType != PlayModuleType.CampaignSingleBatter || info.hitResult == HitResult.Homerun;
        int runs = 0, own = 0;
        for (int i = 3; i >= 0; i--)
        {
            // Everybody scores on a home run. Otherwise the match ends with the winning run.
            if (isWon && info.hitResult != HitResult.Homerun && MatchLength.IsOver(info.inning, info.inningType, outs: 0, awayBefore, homeBefore + runs)) break;
            if (!play.HasScored(i)) continue;
            runs++;
            // In the same play as a walk, a runner may have stolen home.
            if (info.hitResult is HitResult.Balls or HitResult.HitByPitch ? i == 3 && play.IsPushed(3) : !play.IsCostly || play.WasComingHome(i)) own++;
            book.Count(i == 0 ? batter : At(match, i), Bat.Runs);
            if (!owed[i].IsError) book.Count(owed[i].Pitcher, Pitch.ER);
            if (isTold) credits.Score(match.gameRecorder, info.inningType, owed[i].Pitcher);
        }
        bool isBattedIn = play.Outs < 2
            && info.hitResult is HitResult.Balls or HitResult.HitByPitch or HitResult.GroundBall or HitResult.GroundDouble or HitResult.Homerun or HitResult.FlyOut;
        int least = !isTold ? 0 : play.IsCostly ? Math.Min(own, play.RunsBeforeMishap) : own;
        if (isBattedIn) book.Count(batter, Bat.RBI, least, own);
    }
}
