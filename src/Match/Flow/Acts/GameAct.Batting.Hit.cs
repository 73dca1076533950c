using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.AddBatterData;
using static Ballclub.DefaultBatterData;
using static Ballclub.DefaultCommonData;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    public sealed partial class Batting
    {
        /// <summary>Calculates how the ball leaves the bat. The offset is how far the ball is from the middle of the bat.</summary>
        HitInfo CalcHitInfo(Vector3 point, Vector2 offset, float hitTiming, bool isFixedHit, bool isFoulHit)
        {
            Log.Info($"<color=magenta>Offset : {offset.X}, {offset.Y}</color>");
            var hit = new HitInfo { active = true, hitPos = point, hitSlice = true, hitTiming = hitTiming };
            if (forcedHit is { isForceHit: true } force) TakeForce(ref hit, force);
            else
            {
                hit.LHValue = CalcHitLHAngle(offset.Y, isFixedHit);
                hit.LRValue = CalcHitLRAngle(offset.X, hitTiming, isFixedHit);
                if (isFoulHit) AdjustHitAngleByFoul(ref hit.LHValue, ref hit.LRValue);
                if (hit.LHValue > 90) hit.LRValue = Mirror(hit.LRValue);
                hit.hitForce = CalcHitForce(hit, offset, isFixedHit);
            }
            hit.sliceAngle = BallPhysicsUtil.CalculateHitBallSliceValue(hit.LHValue, hit.LRValue, hit.hitForce, batter.isLeftHand);
            hit.slicePoint = BallPhysicsUtil.CalculateHitBallSliceTimeRate(hit.hitForce);
            return hit;
        }

        /// <summary>A ball that goes back over the batter flies away on the other side.</summary>
        static float Mirror(float angle) => angle > 90 ? angle - 180 : angle < -90 ? angle + 180 : -angle;

        // --- Angles

        /// <summary>The middle of the bat drives the ball level, its lower half up and its upper half down.</summary>
        float CalcHitLHAngle(float offset, bool isFixedHit)
        {
            float level = Rule(HitBallVAngleSpot), control = BatterStat(PlayerDetailStat.B_BatControl);
            float ratio = 2 * offset / (isFixedHit ? predictionPowerZone : predictionZone).fHeight;
            float end = (isFixedHit, ratio >= 0) switch
            {
                (true, true) => Rule(HitBallVAngleSpotHeightUp) + Add(Add_HitBallVAngleSpotHeightUp_Max, control),
                (true, false) => Rule(HitBallVAngleSpotHeightDown) + Add(Add_HitBallVAngleSpotHeightDown_Max, control),
                (false, true) => Rule(HitBallVAngleNormalHeightUp) + Add(Add_HitBallVAngleNormalHeightUp_Max, control),
                _ => Rule(HitBallVAngleNormalHeightDown) + Add(Add_HitBallVAngleNormalHeightDown_Max, control),
            };
            float angle = Maths.Lerp(level, end, MathF.Abs(ratio));
            return isFixedHit ? angle : angle + Over(batter, PlayerDetailStat.B_BatControl, OverStatValueData.Stat_Over_Elaborate_200);
        }

        /// <summary>An early swing pulls the ball to the batter's side, a late one pushes it to the other.</summary>
        float CalcHitLRAngle(float offset, float hitTiming, bool isFixedHit)
        {
            float control = BatterStat(PlayerDetailStat.B_BatControl);
            float timing = Maths.Lerp(0, Rule(hitTiming < 0 ? HitTimingPull : HitTimingPush), MathF.Abs(hitTiming));
            float ratio = 2 * offset / (isFixedHit ? predictionPowerZone : predictionZone).fWidth;
            float end = (isFixedHit, ratio >= 0) switch
            {
                (true, true) => Rule(HitBallHAngleSpotWidthOut) + Add(Add_HitBallHAngleSpotWidthOut_Max, control),
                (true, false) => Rule(HitBallHAngleSpotWidthIn) + Add(Add_HitBallHAngleSpotWidthIn_Max, control),
                (false, true) => Rule(HitBallHAngleNormalWidthOut) + Add(Add_HitBallHAngleNormalWidthOut_Max, control),
                _ => Rule(HitBallHAngleNormalWidthIn) + Add(Add_HitBallHAngleNormalWidthIn_Max, control),
            };
            float angle = timing + Maths.Lerp(0, end, MathF.Abs(ratio));
            return batter.isLeftHand ? -angle : angle;
        }

        static void AdjustHitAngleByFoul(ref float LHValue, ref float LRValue)
        {
            if (MatchUtility.CheckRandomPer100(Rule(NormalZoneFoulProbBackNet) * 100)) LHValue = Between(FoulBackNetPlusAngleDefaultV, FoulBackNetPlusAngleVMax);
            else if (LRValue < 0) LRValue = Between(FoulPullPlusAngleDefaultH, FoulPullPlusAngleHMax);
            else LRValue = Between(FoulPushPlusAngleDefaultH, FoulPushPlusAngleHMax);
        }

        // --- Force

        /// <summary>The force of a clean hit, multiplied by what the stats of the batter and the pitcher make of it.</summary>
        float CalcHitForce(in HitInfo hit, Vector2 offset, bool isFixedHit)
        {
            bool fast = MatchUtility.IsFastBall(gameInfo.pitchTID);
            float stuff = CalcBallPower();
            return Rule(HitBallPowerSpot)
                * Add(Add_HitBallPowerSpot_Max, BatterStat(PlayerDetailStat.B_FollowSwing))
                * Maths.Lerp(Rule(HitBallPowerPullBatting), Rule(HitBallPowerPushBatting), (hit.hitTiming + 1) / 2)
                * GetHitScale_xHitPoint(offset, isFixedHit)
                * GetHitScale_xHitAngle(hit.LHValue)
                * GetHitScale_xBallHit(new Vector2(hit.hitPos.X, hit.hitPos.Y))
                * (isPredictionHit ? Rule(GuessBallHitSpeed) + Add(Add_GuessBallHitSpeed_Max, ContactHit) : 1)
                * GetHitScale_xPitchForce(fast, stuff)
                * GetHitScale_xCorrection(fast, stuff)
                * (isFixedHit ? 1 : 1 + Over(batter, PlayerDetailStat.B_BatControl, OverStatValueData.Stat_Over_Judgment_200) * 0.01f)
                * (1 + Over(batter, PlayerDetailStat.B_FollowSwing, OverStatValueData.Stat_Over_HitPower_200) * 0.01f);
        }

        /// <summary>How strong the pitch is, by the pitcher's stats and his release.</summary>
        float CalcBallPower()
        {
            float stuff = pitcher.playerAttribute.GetPitchStat(gameInfo.pitchTID, PitchStatType.BallPower, defenseTeam.isAI)
                * (1 + Over(pitcher, PlayerDetailStat.P_Mental, OverStatValueData.Stat_Over_PitchingBallPowerRand_200) * 0.01f)
                * Pitching.OfRelease(gameInfo.pitchRelease)
                * Play(AIPitcherPlayType.Pitcher_Stuff_Percentage);
            if (gameInfo.pitchRelease == PitchRelease.Perfect && MatchUtility.IsLinePitch(gameInfo.pitchPos.X, gameInfo.pitchPos.Y))
                stuff *= Play(AIPitcherPlayType.PITCHER_LINEPITCH1_BEST_STUFF);
            return GameGlobal.LimitStat(stuff);
        }

        /// <summary>The force that is lost away from the middle of the bat. The loss is different at its two ends.</summary>
        float GetHitScale_xHitPoint(Vector2 offset, bool isFixedHit)
        {
            float impact = BatterStat(PlayerDetailStat.B_Impact);
            return HitPointScale(offset, new Vector2(predictionPowerZone.fWidth, predictionPowerZone.fHeight), new Vector2(predictionZone.fWidth, predictionZone.fHeight),
                isFixedHit, batter.isLeftHand, new HitPointLoss(
                    Rule(HitBallPowerSpotWidthOut) * Add(Add_HitBallPowerSpotWidthOut_Max, impact), Rule(HitBallPowerSpotWidthIn) * Add(Add_HitBallPowerSpotWidthIn_Max, impact),
                    Rule(HitBallPowerSpotHeight) * Add(Add_HitBallPowerSpotHeight_Max, impact),
                    Rule(HitBallPowerNormalWidthOut) * Add(Add_HitBallPowerNormalWidthOut_Max, impact), Rule(HitBallPowerNormalWidthIn) * Add(Add_HitBallPowerNormalWidthIn_Max, impact),
                    Rule(HitBallPowerNormalHeight) * Add(Add_HitBallPowerNormalHeight_Max, impact)));
        }

        /// <summary>
        /// The part of the force that is left at the ends of the sweet spot and at the ends of the bat: towards the outside,
        /// towards the inside, and up or down.
        /// </summary>
        public readonly record struct HitPointLoss(float SpotOut, float SpotIn, float SpotHeight, float Out, float In, float Height);

        public static float HitPointScale(Vector2 offset, Vector2 spot, Vector2 bat, bool inSpot, bool leftHanded, in HitPointLoss loss)
        {
            var (x, y) = (offset.X * 2, offset.Y * 2);
            if (inSpot)
                return Maths.Lerp(1, x < 0 == leftHanded ? loss.SpotOut : loss.SpotIn, MathF.Abs(x / spot.X)) * Maths.Lerp(1, loss.SpotHeight, MathF.Abs(y / spot.Y));
            // 0 at the end of the sweet spot, 1 at the end of the bat.
            static float Beyond(float at, float spot, float bat) => MathF.Abs(at) <= spot ? 0 : (at - MathF.CopySign(spot, at)) / (bat - spot);
            var (aside, above) = (Beyond(x, spot.X, bat.X), Beyond(y, spot.Y, bat.Y));
            bool outer = aside < 0 == leftHanded;
            return Maths.Lerp(outer ? loss.SpotOut : loss.SpotIn, outer ? loss.Out : loss.In, MathF.Abs(aside))
                * Maths.Lerp(loss.SpotHeight, loss.Height, MathF.Abs(above));
        }

        /// <summary>A ball that leaves the bat steeply is never hit with full force.</summary>
        static float GetHitScale_xHitAngle(float LHValue) => LHValue switch
        {
            < -50 => Rule(HitBallVAnglePowerMinus50),
            < -40 => Rule(HitBallVAnglePowerMinus40),
            < -30 => Rule(HitBallVAnglePowerMinus30),
            < -20 => Rule(HitBallVAnglePowerMinus20),
            < -10 => Rule(HitBallVAnglePowerMinus10),
            > 90 => Rule(HitBallVAnglePowerPlus90),
            > 80 => Rule(HitBallVAnglePowerPlus80),
            > 70 => Rule(HitBallVAnglePowerPlus70),
            > 60 => Rule(HitBallVAnglePowerPlus60),
            > 50 => Rule(HitBallVAnglePowerPlus50),
            > 40 => Rule(HitBallVAnglePowerPlus40),
            > 30 => Rule(HitBallVAnglePowerPlus30),
            _ => 1,
        };

        /// <summary>Pitches down the middle are hit harder than those on the edge, and those harder than balls.</summary>
        static float GetHitScale_xBallHit(Vector2 point)
        {
            float outside = MatchUtility.DistanceFromZone(point);
            return outside > 0
                ? Rule(Ball_Area1_Decrease + Band(outside, Ball_Distance_Area1))
                : Rule(Strike_Area1_Decrease + Band(-outside, Strike_Distance_Area1));
        }

        /// <summary>Returns the index of the first of four distances that is larger than this one, or 4 if none is.</summary>
        static int Band(float distance, DefaultCommonData first)
        {
            int band = 0;
            while (band < 4 && distance >= Rule(first + band)) band++;
            return band;
        }

        static float GetHitScale_xPitchForce(bool fast, float stuff) => 1 - (fast
            ? DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingFastBallPowerDefault) + Add(AddPitcherData.Add_FastBallPower_Max, stuff)
            : DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingBreakingBallPowerDefault) + Add(AddPitcherData.Add_BreakingBallPower_Max, stuff));

        /// <summary>
        /// Compares the strength of the pitch with the batter's impact. The pitcher's mental strength decides how much of the
        /// difference counts.
        /// </summary>
        float GetHitScale_xCorrection(bool fast, float stuff)
        {
            float least = DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingBallPowerRand);
            float share = Chance.Match.Range(least, least + Add(AddPitcherData.Add_PitchingBallPowerRand_Max, PitcherStat(PlayerDetailStat.P_Mental)));
            float weight = CorrectionStatValueTBL.GetData(fast
                ? CorrectionStatValueData.HitFastBallSpeed_Limit : CorrectionStatValueData.HitBreakingBallSpeed_Limit);
            return 1 + share * weight * 0.01f * MatchUtility.CorrectionStatVS(stuff, BatterStat(PlayerDetailStat.B_Impact));
        }
    }
}
