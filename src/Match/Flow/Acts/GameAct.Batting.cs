using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.DefaultBatterData;
using static Ballclub.DefaultCommonData;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>Decides what a swing or a bunt does to the pitch, for people and for the computer.</summary>
    public sealed partial class Batting : Act
    {
        /// <summary>How the bat meets the ball. The four cut zones and Power are no longer used.</summary>
        public enum HitZone { None, CutZone_Top, CutZone_Bottom, CutZone_Left, CutZone_Right, Fixed, Rand, Hit, Power, Foul }

        /// <summary>Where the bat is aimed, in metres over the plate.</summary>
        public Vector2 hitIndicatorPos { get; private set; }
        /// <summary>Where the pitch will cross the plate.</summary>
        public Vector2 autoTrackingPos { get; private set; }
        /// <summary>The area in which the bat can meet the ball, and the sweet spot, which is half as wide and half as high.</summary>
        public PredictionZone predictionZone { get; } = new();
        public PredictionZone predictionPowerZone { get; } = new();
        /// <summary>True if the batter has guessed where the pitch goes.</summary>
        public bool isPredictionHit { get; private set; }

        public Batting(GameManager gameMgr) : base(gameMgr) => Reset();

        public void Reset()
        {
            hitIndicatorPos = autoTrackingPos = Middle;
            ResetBattingAI();
            ResetPrediction();
        }

        static Vector2 Middle => new(MatchUtility.strikeZoneCenter.X, MatchUtility.strikeZoneCenter.Y);
        static float Rule(DefaultBatterData rule) => DefaultBatterTBL.GetData(rule);
        static float Rule(DefaultCommonData rule) => DefaultCommonTBL.GetData(rule);
        static float Between(DefaultBatterData from, DefaultBatterData to) => Chance.Match.Range(Rule(from), Rule(to));

        public void SetHitIndicatorPos(Vector2 pos) => hitIndicatorPos = pos;

        public void CalcAutoTrackingPos(Vector2 pitchPos) => (hitIndicatorPos, autoTrackingPos) = (Middle, pitchPos);

        // --- The zone of the bat

        public void ResetPrediction()
        {
            foreach (var zone in (ReadOnlySpan<PredictionZone>)[predictionZone, predictionPowerZone])
                (zone.centerPos, zone.fWidth, zone.fHeight) = (Vector2.Zero, 0, 0);
            isPredictionHit = false;
        }

        public void CalcPredictionSize()
        {
            int contact = (int)MathF.Round(ContactHit);
            if (BatterDefineContactSizeTBL.GetData(contact) is not { } size) return;
            (predictionZone.fWidth, predictionZone.fHeight) = (size.contactBoxWidth * 0.0001f, size.contactBoxHeight * 0.0001f);
            (predictionPowerZone.fWidth, predictionPowerZone.fHeight) = (predictionZone.fWidth / 2, predictionZone.fHeight / 2);
        }

        float ContactHit => batter.playerAttribute.GetStat(PlayerDetailStat.B_ContactHit, false);

        public void SetPredictionPos(Vector2 pos) => predictionZone.centerPos = predictionPowerZone.centerPos = pos;

        /// <summary>Checks whether the area that the user has guessed contains the pitch.</summary>
        public void CheckPredictionHit(Vector2 pitchPos)
        {
            predictionZone.SetCoordinate();
            isPredictionHit = predictionZone.CheckPosInZone(pitchPos.X, pitchPos.Y);
        }

        // --- The swing

        /// <param name="ago">Seconds since the command was given.</param>
        public void OnSwing(BallManager ballMgr, float ago = 0)
        {
            if (ballMgr.ballType != BallType.PitchBall) return;
            gameInfo.SetSwing(true);

            // The ball flies on while the bat comes round.
            var point = ballMgr.PitchAt((GameGlobal.Inst.swingHitTiming + MathF.Max(ballMgr.pitchTiming - ago, 0)) / gameInfo.ballReachTime);
            float ratio = MatchUtility.Ratio(Rule(Distance_Pull_Hit), Rule(Distance_Push_Hit), point.Z, unclamped: true), hitTiming = 2 * ratio - 1;
            gameInfo.SetSwingTiming(GameUtil.ConvertTiming(ratio));
            SetPredictionPos(hitIndicatorPos);
            var zone = CheckHitZone(hitTiming, point);
            if (zone == HitZone.None)
            {
                gameInfo.SetHitInfo(new HitInfo { hitTiming = hitTiming });
                return;
            }
            var offset = new Vector2(point.X, point.Y) - hitIndicatorPos;
            LaunchBall(ballMgr, CalcHitInfo(point, offset, hitTiming, zone == HitZone.Fixed, zone == HitZone.Foul));
        }

        /// <summary>Calculates the whole flight of the ball at once, and from it the result of the hit.</summary>
        public void LaunchBall(BallManager ballMgr, in HitInfo hit)
        {
            gameInfo.SetHitInfo(hit);
            ballMgr.MakeHitBall(hit.hitPos, hit.LHValue, hit.LRValue, hit.hitForce, hit.hitSlice, hit.sliceAngle, hit.slicePoint);
            var ball = ballMgr.ballPhysics!;
            gameInfo.SetFoul(Vell.BallUtility.CheckFoulBall(ball, -1));
            gameInfo.SetHitDistance(ball.GetImpactPosition(0).Length());
            gameInfo.SetHitResult(CalcHitResult(gameInfo, ball));
        }

        HitZone CheckHitZone(float hitTiming, Vector3 point)
        {
            if (forcedHit is { isHitMiss: true }) return HitZone.None;
            if (forcedHit is { isForceHit: true }) return HitZone.Hit;
            if (attackTeam.isAI && CalcAIMissSwing()) return HitZone.None;
            predictionZone.SetCoordinate();
            if (!predictionZone.CheckPosInZone(point.X, point.Y)) return HitZone.None;
            if (hitTiming < -1) return Rule(Distance_Pull_Foul_Min) < point.Z && point.Z < Rule(Distance_Pull_Foul_Max) ? HitZone.Foul : HitZone.None;
            if (hitTiming > 1) return Rule(Distance_Push_Foul_Max) < point.Z && point.Z < Rule(Distance_Push_Foul_Min) ? HitZone.Foul : HitZone.None;

            predictionPowerZone.SetCoordinate();
            if (predictionPowerZone.CheckPosInZone(point.X, point.Y))
                return !IsSlowedDown && GameUtil.IsStrike(new Vector2(point.X, point.Y)) ? HitZone.Fixed : HitZone.None;

            float contact = BatterStat(PlayerDetailStat.B_ContactHit);
            if (!isPredictionHit && !MatchUtility.CheckRandomPer100(Rule(NormalZoneHittingProb) * 100 + Add(AddBatterData.Add_NormalZoneHittingProb_Max, contact)))
                return HitZone.None;
            return MatchUtility.CheckRandomPer100(Rule(NormalZoneFoulProb) * 100 + Add(AddBatterData.Add_NormalZoneFoulProb_Max, contact)) ? HitZone.Foul : HitZone.Rand;
        }

        /// <summary>True if the match balances the score and the side at bat is ahead. It can't hit with the sweet spot then.</summary>
        bool IsSlowedDown => gameInfo.isCorrectionScore && CorrectionScoreConfirmTBL.GetData(CorrectionScoreConfirmData.Confirm_Batting_On) == 1
            && ScoreOf(attackTeam) > ScoreOf(defenseTeam);

        // --- The swing on the field

        public void OnSwingMotion(bool isBunt)
        {
            AIFunc.GetSwingMotion(isBunt, new Vector3(hitIndicatorPos, 0), out var swing, out var area);
            gameInfo.SetSwingMotion(swing, area);
        }

        /// <summary>The fielders start as soon as the bat comes round. This must happen before the batter's own clock is set.</summary>
        public void OnPreDefense()
        {
            var events = Engine.EVENT_MANAGER;
            events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit);
            events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit_Defense_Setup);
        }
    }
}
