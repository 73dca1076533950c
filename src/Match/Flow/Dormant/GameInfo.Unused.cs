/*
 * Lets callers take back a count, read the score, wild pitch and delayed steals, and test for a
 * correction score. Most members only forward to the object that holds the value, so they follow
 * its changes.
 */
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameInfo
{
    /// <summary>
    /// The three decrements stop at 0 and go through the same setters as other changes to the
    /// counts.
    /// </summary>
    public void DecOutCount() => SetOutCount(Math.Max(outCount - 1, 0));
    public void DecStrikeCount() => ApplyStrikes(Math.Max(strikeCount - 1, 0));
    public void DecBallCount() => ApplyBalls(Math.Max(ballCount - 1, 0));
    public int endInning => gameScore.endInning;
    public int inningLimit => gameScore.inningLimit;
    public float ballSpeedRatio => _pitchInfo.ballSpeedRatio;
    public WildPitchInfo wildPitchInfo => _wildPitchInfo;
    public Vector3 wildPitchStartPos => _wildPitchInfo.pos;
    public float wildPitchLHDegree => _wildPitchInfo.lh;
    public float wildPitchLRDegree => _wildPitchInfo.lr;
    public float wildPitchPower => _wildPitchInfo.power;
    public bool delayedSteal1Bto2B => engine.GetIsDelayedSteal(StealType.Base1ToBase2);
    public bool delayedSteal2Bto3B => engine.GetIsDelayedSteal(StealType.Base2ToBase3);
    public bool delayedSteal3BtoHB => engine.GetIsDelayedSteal(StealType.Base3ToBaseH);
    public bool CheckAvailableHold() => remainHoldCount > 0;

    /// <summary>
    /// All three tests must pass. If the table held 10 and 3, a score of 12 to 2 would need an
    /// inningScore of at least 3.
    /// </summary>
    public bool IsCorrectionScore() =>
        CorrectionScoreConfirmTBL.GetData(CorrectionScoreConfirmData.Correction_inn_win) == 1
        && Math.Abs(awayScore - homeScore) >= CorrectionScoreConfirmTBL.GetData(CorrectionScoreConfirmData.Correction_inn_Score)
        && inningScore >= CorrectionScoreConfirmTBL.GetData(CorrectionScoreConfirmData.Correction_inn_Score_Plus);

    /// <summary>
    /// Stores the answer for the scores at the moment of the call, so call it after they change.
    /// </summary>
    public void CalcCorrectionScoreBalance() => isCorrectionScore = IsCorrectionScore();

    public int passInning { get; set; }
    public bool isContactMiss { get; set; }
    public float playerStatusTime { get; set; }
    public float hrModeStartTime { get; set; }
}
