using Bat = Ballclub.BatterRecord.Type;
using Pitch = Ballclub.PitcherRecord.Type;

namespace Ballclub.Match;

/// <summary>Counts the result of a turn at bat for the batter and the pitcher.</summary>
sealed class TurnScore(PlaySight play, OwnBook book, Action<string> say)
{
    PlayerRecorder? batter, pitcher;

    /// <summary>Called after each pitch, which may have ended the turn at bat.</summary>
    /// <param name="balls">Balls before this pitch. The strikes are also those before it.</param>
    /// <param name="isWon">True if the winning run has scored, so that the batter needs no more bases.</param>
    /// <returns>False if the batter is on base only because of a fielder's mistake.</returns>
    public bool Score(GameInfo info, PlayerRecorder? batter, PlayerRecorder? pitcher, int balls, int strikes, bool isWon)
    {
        (this.batter, this.pitcher) = (batter, pitcher);
        if (info.hitResult is HitResult.None or HitResult.Strike or HitResult.Ball or HitResult.Foul) return true;
        Both(Bat.Bat, Pitch.OpponentBat);
        switch (info.hitResult)
        {
            case HitResult.Balls:
                if (balls < 3 && !info.isIBB) say($"a walk after {balls} balls");
                Both(Bat.Balls, Pitch.Balls);
                return true;
            case HitResult.HitByPitch:
                Both(Bat.BallD, Pitch.BallD);
                return true;
            case HitResult.StrikeOut or HitResult.NotOut or HitResult.BuntOut:
                if (strikes < 2) say($"a strikeout after {strikes} strikes");
                Both(Bat.StrikeOut, Pitch.PStrikeOut);
                return true;
            case HitResult.Homerun: return CountHit(4, 4);
            case HitResult.GroundDouble: return CountHit(isWon ? 1 : 2, 2);
        }
        bool isFly = info.hitResult == HitResult.FlyOut;
        // A bunt that advances a runner is a sacrifice, even if the batter is put out after passing first base.
        if ((isFly || play.IsOut(0)) && IsSacrifice(isFly, info.swingType == batter_swing.bunt_swing))
        {
            Both(Bat.SacrificeHit, Pitch.SacrificeHit);
            return true;
        }
        if (isFly || play.IsOut(0) && play.BatterBase == MBaseType.None || play.IsRunnerForced) return true;
        // If the ball got away or was thrown for another runner first, the number of bases is a matter of judgement.
        int most = play.IsBatterSpared ? 0 : play.MostBases;
        return CountHit(play.IsMishap || play.IsChoice || play.BatterBase == MBaseType.None ? 0 : isWon ? 1 : most, most) || play.IsChoice;
    }

    void Both(Bat of, Pitch by)
    {
        book.Count(batter, of);
        book.Count(pitcher, by);
    }

    /// <summary>True if a runner scores on the batter's fly or advances on his bunt.</summary>
    bool IsSacrifice(bool isFly, bool isBunt)
    {
        isBunt &= play is { RunnersOut: 0, IsHalfOver: false };
        for (int i = 1; i < 4; i++)
            if (isFly && play.HasScored(i) || isBunt && play.HasAdvanced(i)) return true;
        return false;
    }

    bool CountHit(int least, int most)
    {
        int bases = 0;
        for (int i = 1; i <= 4; i++)
            if (book.Written(batter, Bat.Hit1 + i - 1) > 0) bases = i;
        bases = Math.Clamp(bases, least, most);
        if (bases == 0) return false;
        Both(Bat.Hit1 + bases - 1, Pitch.PHit);
        if (bases == 4) book.Count(pitcher, Pitch.PHomerun);
        return true;
    }
}
