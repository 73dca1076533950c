/*
 * Turns a bunt command into a batted ball, or into nothing when the bat does not meet the pitch.
 * OnBunt finds where the ball is at the moment of contact and passes that point to
 * CalcHitInfoByBunt, which draws force and direction at random from table ranges. Whether the
 * batter guessed the pitch (isPredictionHit) picks the set of ranges, and his bat control shifts
 * them. A forced hit or miss replaces the draws, so isPredictionHit and forcedHit must be set
 * before the call.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.AddBatterData;
using static Ballclub.DefaultBatterData;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    public sealed partial class Batting
    {
        const float FoulSide = -60, FoulDown = -10;

        /// <summary>Returns whether the bunt has put the ball in play. Only strikes can be bunted.</summary>
        public bool OnBunt(float buntTiming, BallManager ballMgr)
        {
            if (ballMgr.ballType != BallType.PitchBall) return false;
            // Set before the other checks, so a bunt that ends in a hit batter or meets no strike
            // still counts as a swing.
            gameInfo.SetSwing(true);
            if (gameInfo.isHitByPitch)
            {
                gameInfo.SetHitResult(HitResult.HitByPitch);
                return false;
            }
            // The spline takes a share of the flight, not a time: 0.1 + 0.3 with a reach time of
            // 0.5 gives the point 0.8 of the way.
            var point = ballMgr.splineBall!.FindPosition((GameGlobal.Inst.buntHitTiming + buntTiming) / gameInfo.ballReachTime);
            gameInfo.SetSwingTiming(SwingTiming.Normal);
            if (!GameUtil.IsStrike(new Vector2(point.X, point.Y))) return false;
            var hit = CalcHitInfoByBunt(batter, point);
            if (hit.active) LaunchBall(ballMgr, hit);
            return hit.active;
        }

        public HitInfo CalcHitInfoByBunt(Player batter, Vector3 point)
        {
            // The default has active false, so OnBunt launches nothing and returns false.
            if (forcedHit is { isHitMiss: true }) return default;
            var hit = new HitInfo { active = true, hitPos = point };
            if (forcedHit is { isForceHit: true } force)
            {
                TakeForce(ref hit, force);
                return hit;
            }
            var bunt = isPredictionHit ? Guessed : Other;
            float control = batter.playerAttribute.GetStat(PlayerDetailStat.B_BatControl, false);
            // Control moves only one end of the range: a rule of 10 with an addition of 4 draws
            // between 14 and 10.
            hit.hitForce = Chance.Match.Range(Rule(bunt.Force) + Add(bunt.AddForce, control), Rule(bunt.Force));
            // A guessed pitch skips this roll. A foul keeps the force drawn above, but its
            // direction is fixed.
            if (!isPredictionHit && MatchUtility.CheckRandomPer100(Rule(NormalBuntedFoulProb) + Add(Add_NormalBuntedFoulProb_Max, control)))
            {
                (hit.LRValue, hit.LHValue) = (FoulSide, FoulDown);
                return hit;
            }
            // Each side is equally likely. Here the added value is itself one end of the range,
            // not an offset to the rule.
            hit.LRValue = MatchUtility.CheckRandomPer100(50)
                ? Chance.Match.Range(Add(bunt.AddLeft, control), Rule(bunt.Left))
                : Chance.Match.Range(Add(bunt.AddRight, control), Rule(bunt.Right));
            // The bat is held level, so it meets high pitches below their middle and low ones above it.
            float centre = Rule(bunt.Centre) + Add(bunt.AddCentre, control);
            hit.LHValue = point.Y > MatchUtility.strikeZoneCenter.Y
                ? Chance.Match.Range(centre, Rule(bunt.Up) + Add(bunt.AddUp, control))
                : Chance.Match.Range(Rule(bunt.Down) + Add(bunt.AddDown, control), centre);
            return hit;
        }

        /// <summary>The rules for a kind of bunt, and what the batter's control of the bat adds to each of them.</summary>
        readonly record struct BuntRules(
            DefaultBatterData Force, DefaultBatterData Left, DefaultBatterData Right, DefaultBatterData Up, DefaultBatterData Centre, DefaultBatterData Down,
            AddBatterData AddForce, AddBatterData AddLeft, AddBatterData AddRight, AddBatterData AddUp, AddBatterData AddCentre, AddBatterData AddDown);

        /// <summary>
        /// The order must match the record's parameters, because swapped entries of the same enum
        /// still compile. Add also reads the entry after each one named here.
        /// </summary>
        static readonly BuntRules Guessed = new(
            GuessBallBuntedSpeed, GuessBallBuntedAngleL, GuessBallBuntedAngleR, GuessBallBuntedAngleVMax, GuessBallBuntedAngleVCenter, GuessBallBuntedAngleVMin,
            Add_GuessBallBuntedSpeedMin_Max, Add_GuessBallBuntedAngleLMin_Max, Add_GuessBallBuntedAngleRMin_Max,
            Add_GuessBallBuntedAngleVMax_Max, Add_GuessBallBuntedAngleVCenter_Max, Add_GuessBallBuntedAngleVMin_Max);

        static readonly BuntRules Other = new(
            NormalBuntedSpeed, NormalBuntedAngleL, NormalBuntedAngleR, NormalBuntedAngleVMax, NormalBuntedAngleVCenter, NormalBuntedAngleVMin,
            Add_NormalBuntedSpeedMin_Max, Add_NormalBuntedAngleLMin_Max, Add_NormalBuntedAngleRMin_Max,
            Add_NormalBuntedAngleVMax_Max, Add_NormalBuntedAngleVCenter_Max, Add_NormalBuntedAngleVMin_Max);
    }
}
