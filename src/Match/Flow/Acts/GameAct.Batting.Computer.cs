using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.AIBatterPlayType;
using static Ballclub.DefaultCommonData;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    // The computer at bat. It decides before the pitch leaves the hand, and then gives the same commands as a human player.
    public sealed partial class Batting
    {
        /// <summary>Whether the pitch is a strike or a ball, and which of the two the batter takes it for.</summary>
        public enum AIBattingEye { S4S, S4B, B4S, B4B, Max }

        public bool aiSwing { get; set; }
        public bool aiBunt { get; set; }
        public BuntType aiBuntType { get; private set; }
        /// <summary>How many metres before the plate he wants to meet the ball.</summary>
        public float aiHitPosZ { get; set; }

        public void ResetBattingAI() => (aiSwing, aiBunt, aiBuntType, aiHitPosZ) = (false, false, BuntType.Left, 0);

        public void SetupBattingAI(BallManager ballMgr)
        {
            float control = BatterStat(PlayerDetailStat.B_BatControl);
            aiHitPosZ = Chance.Match.Range(Play(Swing_Timing_Max_Elaborate_Max, control), Play(Swing_Timing_Min_Elaborate_Max, control));
            aiBunt = IsActiveAIBunt();
            if (aiBunt) aiBuntType = AIFunc.GetBaseRunnerState() == BaseRunnerState.Base1B2B ? BuntType.Right : BuntType.Left;
            aiSwing = !aiBunt && IsActiveAISwing(ballMgr.splineZeroPos);
        }

        // --- Bunt or not

        bool IsActiveAIBunt()
        {
            int lead = ScoreOf(attackTeam) - ScoreOf(defenseTeam);
            var situation = AISituationTBL.GetData((int)AIFunc.GetBaseRunnerState(), gameInfo.outCount, gameInfo.ballCount, gameInfo.strikeCount, ScoreType(lead), lead, 0);
            if (situation == null) return false;
            var attribute = batter.playerAttribute;
            var row = AIBuntConditionTBL.GetData(attribute.GetStat(PlayerStat.B_Contact, attackTeam.isAI), attribute.GetStat(PlayerStat.B_Power, attackTeam.isAI),
                BatterStat(PlayerDetailStat.R_Speed), gameInfo.inning, situation.id);
            return row != null && MatchUtility.CheckRandomPer100(Chance.Match.Range(row.buntTryMax, row.buntTryMin));
        }

        // --- Swing or not

        bool IsActiveAISwing(Vector2 pitch)
        {
            if (forcedHit is { isActive: true } force) return !force.isNotSwing;
            var eye = CalcAISwingCase(pitch);
            bool strike = eye is AIBattingEye.S4S or AIBattingEye.S4B;
            float chance = Play(Swing_CASE1 + (int)eye)
                * (strike ? StrikeDistanceScale(pitch) : BallDistanceScale(pitch))
                * CountScale()
                * Play((strike ? Swing_PITCHING_BEST : Swing_PITCHING_BEST_BALL) + gameInfo.pitchRelease switch
                {
                    PitchRelease.Perfect => 0,
                    PitchRelease.Good => 1,
                    PitchRelease.Normal => 2,
                    _ => 3,
                })
                * Play(LocationRule(MatchUtility.GetPitchCourse(pitch.X, pitch.Y), batter.isLeftHand));
            return MatchUtility.CheckRandomPer100(chance * 100);
        }

        AIBattingEye CalcAISwingCase(Vector2 pitch)
        {
            var seen = pitch * Chance.Match.InCircle() * Play(Hit_Focus_Acuity_Concentration_Max, BatterStat(PlayerDetailStat.B_BatControl));
            bool strike = MatchUtility.CheckStrikeZone(pitch.X, pitch.Y), asStrike = MatchUtility.CheckStrikeZone(seen.X, seen.Y);
            return strike ? asStrike ? AIBattingEye.S4S : AIBattingEye.S4B : asStrike ? AIBattingEye.B4S : AIBattingEye.B4B;
        }

        /// <summary>Batters let strikes near the edge of the zone pass more often.</summary>
        float StrikeDistanceScale(Vector2 pitch)
        {
            float inside = -MatchUtility.DistanceFromZone(pitch), edge = Rule(Strike_Distance_Area1);
            return inside < edge ? Maths.Lerp(Play(SWING_STRIKE_DISTANCE_AREA1_MIN), Play(SWING_STRIKE_DISTANCE_AREA1_MAX), inside / edge) : 1;
        }

        /// <summary>The farther a pitch is outside the zone, the fewer batters swing at it.</summary>
        float BallDistanceScale(Vector2 pitch)
        {
            float outside = MatchUtility.DistanceFromZone(pitch);
            int band = Band(outside, Ball_Distance_Area1);
            float scale = Play(Swing_BALL_DISTANCE_AREA1 + band);
            return band > 0 ? scale : scale * Maths.Lerp(Play(SWING_BALL_DISTANCE_AREA1_MIN), Play(SWING_BALL_DISTANCE_AREA1_MAX), outside / Rule(Ball_Distance_Area1));
        }

        float CountScale() => (gameInfo.ballCount, gameInfo.strikeCount) switch
        {
            (0, 0) => Play(Swing_0B0S),
            (0, 2) => Play(Swing_0B2S),
            (3, 1) => Play(Swing_3B1S),
            (3, 2) => Play(Swing_3B2S),
            (2, 0) => Play(Swing_2B0S),
            (3, 0) => Play(Swing_3B0S),
            _ => 1,
        };

        /// <summary>
        /// The rules for the nine parts of the zone against a right-handed batter, for whom the left column is inside. For a
        /// left-handed one, they are mirrored.
        /// </summary>
        static readonly AIBatterPlayType[] Courses =
        [
            Swing_LOCATION_IN_H, Swing_LOCATION_CENTER_H, Swing_LOCATION_OUT_H,
            Swing_LOCATION_IN_C, Swing_LOCATION_CENTER_C, Swing_LOCATION_OUT_C,
            Swing_LOCATION_IN_L, Swing_LOCATION_CENTER_L, Swing_LOCATION_OUT_L,
        ];

        static AIBatterPlayType LocationRule(int course, bool leftHanded) =>
            Courses[leftHanded ? course / 3 * 3 + 2 - course % 3 : course];

        // --- During the flight

        public void CheckBattingAI(BallManager ballMgr)
        {
            if (!IsTimeToAct(ballMgr, out var aim)) return;
            if (aiSwing)
            {
                aiSwing = false;
                gameInterface.OnSwing(aim.X, aim.Y, true);
            }
            else
            {
                aiBunt = false;
                gameInterface.OnBunt(true);
            }
        }

        /// <summary>
        /// Returns whether a swing that starts now meets the ball where the computer wants to, and where the bat has to be
        /// aimed.
        /// </summary>
        public bool IsTimeToAct(BallManager ballMgr, out Vector2 aim)
        {
            aim = default;
            if (!aiSwing && !aiBunt) return false;
            float ahead = aiSwing ? GameGlobal.Inst.swingHitTiming : GameGlobal.Inst.buntHitTiming;
            float part = (ballMgr.pitchTiming + ahead) / gameInfo.ballReachTime;
            if (ballMgr.pitchRatio < 1 && ballMgr.splineBall!.FindPosition(part).Z > aiHitPosZ) return false;
            aim = Middle + (autoTrackingPos - Middle) * part;
            return true;
        }

        /// <summary>
        /// Returns whether the computer's batter misses the ball. The better the pitch was released, the more often he does.
        /// The table has two limits for each release.
        /// </summary>
        public bool CalcAIMissSwing() => MatchUtility.CheckRandomPer100(Play(gameInfo.pitchRelease switch
        {
            PitchRelease.Perfect => SWING_RELEASE_BEST_MAX,
            PitchRelease.Good => SWING_RELEASE_GOOD_MAX,
            PitchRelease.Normal => SWING_RELEASE_NORMAL_MAX,
            PitchRelease.Miss => SWING_RELEASE_BAD_MAX,
            _ => SWING_RELEASE_MISS_MAX,
        }, batter.playerAttribute.GetStat(PlayerStat.B_Contact, attackTeam.isAI)));

        public void CheckAIPredictionHit(Vector2 pitchPos)
        {
            // A card without a report guesses as if it had no favourite part of the zone.
            int liking = PlayerReportBatterTBL.GetData(batter.cardTID)?.courseAVG[(int)MatchUtility.GetStrikeZoneArea(pitchPos.X, pitchPos.Y)] ?? 1;
            isPredictionHit = MatchUtility.CheckRandomPer100(Play(Prediction_Success_Per_Max, ContactHit) * liking);
        }
    }
}
