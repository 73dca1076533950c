using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.DefaultBatterData;
using static Ballclub.DefaultCommonData;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>Decides what a swing or a bunt does to the pitch, for people and for the computer.</summary>
    public sealed partial class Batting : Act
    {
        /// <summary>How the bat meets the ball. The others belong to parts of the zone that nothing tells apart any more.</summary>
        public enum HitZone { None, CutZone_Top, CutZone_Bottom, CutZone_Left, CutZone_Right, Fixed, Rand, Hit, Power, Foul }

        /// <summary>Where the bat is aimed, in metres over the plate.</summary>
        public Vector2 hitIndicatorPos { get; private set; }
        /// <summary>Where the pitch will cross the plate.</summary>
        public Vector2 autoTrackingPos { get; private set; }
        /// <summary>Where the bat can meet the ball, and its middle half, the sweet spot.</summary>
        public PredictionZone predictionZone { get; } = new();
        public PredictionZone predictionPowerZone { get; } = new();
        /// <summary>The batter guessed the place of the pitch.</summary>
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

        /// <summary>Metres that a person's bat stays above the ball: who only has to press in time would hit nothing but flies else.</summary>
        const float AboveBall = 0.064f;

        /// <summary>What the full gap between the pitcher's control and the batter's contact adds to that and to the spread round it, and the least that the worst pitcher leaves.</summary>
        const float MoreAbove = 0.75f, MoreSpread = 4, Least = 0.4f;

        /// <summary>What the earliest and the latest swing that can stay fair add to both, and how much of the pitch's fall the bat follows with them.</summary>
        const float Hasty = 0.9f, Follows = 0.68f;

        /// <summary>How much of a person's error in time turns the ball to the side. No hand is as even as the computer's: all of it would be a foul.</summary>
        const float Turning = 0.88f;

        /// <summary>How far a person's bat is off the ball with this pitch, when he swings in time.</summary>
        Vector2 offBall;

        /// <summary>
        /// The better his contact, the truer he meets it, and the better the pitcher controls the pitch, the less. Timing alone
        /// would beat every club else, whatever its players and his own can do.
        /// </summary>
        void DrawOffBall()
        {
            float contact = batter.playerAttribute.GetStat(PlayerStat.B_Contact, attackTeam.isAI);
            float gap = MatchUtility.CorrectionStatVS(pitcher.playerAttribute.GetPitchStat(gameInfo.pitchTID, PitchStatType.Control, defenseTeam.isAI), contact);
            float spread = MatchUtility.LerpByStat(Rule(HitzoneSpot_Random_Max), Rule(HitzoneSpot_Random_Min), contact);
            offBall = new Vector2(0, AboveBall * MathF.Max(Least, 1 + MoreAbove * gap)) + Chance.Match.InCircle() * spread * MathF.Max(Least, 1 + MoreSpread * gap);
        }

        /// <summary>The part of its way that the guess box has gone when a pitch has flown all of its own, for each unit of its speed.</summary>
        public const float ChasePart = 0.0003f;

        /// <summary>The part of a pitch's flight before which nobody swings.</summary>
        const float TooEarly = 0.3f;

        /// <summary>Where the guess box began, and its speed.</summary>
        Vector2 guess;
        float chaseSpeed;
        /// <summary>For how many seconds it has been under way.</summary>
        public float chased { get; private set; }

        void StartChase() => (guess, chaseSpeed, chased) = (predictionZone.centerPos,
            BatterDefineContactSpeedTBL.GetData(batter.playerAttribute.GetStat(PlayerDetailStat.B_BatControl, false))?.contactBoxMoveSpeed ?? 0, Time.Step);

        /// <summary>The part of its way that the box had gone so many seconds ago.</summary>
        float Gone(float ago) => MathF.Min(1, MathF.Max((chased - ago) / gameInfo.ballReachTime, TooEarly) * chaseSpeed * ChasePart);

        /// <summary>
        /// A slow bat hasn't quite left the place of the guess when it is time to swing. It aims as much higher as a low guess
        /// would keep it down: who guessed a little too low each time would hit three times as many home runs else.
        /// </summary>
        float AimHigher(float gone) => gone > 0 ? (Middle.Y - guess.Y) * (1 - gone) / gone : 0;

        public void FollowPitch(BallManager ballMgr)
        {
            chased += Time.Step;
            autoTrackingPos = Goal(ballMgr, 0);
        }

        /// <summary>
        /// A person's bat goes to where a swing that begins now, or began some seconds ago, meets the ball, nearly: a pitch falls by
        /// a hand's breadth in a metre, so an early swing passes a little below it and a late one above.
        /// </summary>
        Vector2 Goal(BallManager ballMgr, float ago)
        {
            float now = (GameGlobal.Inst.swingHitTiming + ballMgr.pitchTiming - ago) / gameInfo.ballReachTime;
            var met = ballMgr.PitchAt(MathF.Max(now, WhenAt(ballMgr.splineBall!, Rule(Distance_Pull_Hit))));
            float hasty = MathF.Min(1, MathF.Abs(Timing(met.Z)));
            return Vector2.Lerp(gameInfo.pitchPos, new Vector2(met.X, met.Y), Follows) + offBall * (1 + Hasty * hasty) + new Vector2(0, AimHigher(Gone(ago)));
        }

        /// <summary>Where the box was then.</summary>
        Vector2 Box(BallManager ballMgr, float ago) => Vector2.Lerp(guess, Goal(ballMgr, ago), Gone(ago));

        /// <summary>From -1 for the earliest swing that can stay fair to 1 for the latest, by the metres before the plate at which the bat comes round.</summary>
        static float Timing(float z) => 2 * MatchUtility.Ratio(Rule(Distance_Pull_Hit), Rule(Distance_Push_Hit), z, unclamped: true) - 1;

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

        /// <summary>Whether the place that the user has guessed covers the pitch.</summary>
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

            // The bat needs a moment to come round; the ball flies on until then.
            var point = ballMgr.PitchAt((GameGlobal.Inst.swingHitTiming + MathF.Max(ballMgr.pitchTiming - ago, 0)) / gameInfo.ballReachTime);
            float hitTiming = Timing(point.Z);
            gameInfo.SetSwingTiming(GameUtil.ConvertTiming((hitTiming + 1) / 2));
            if (!attackTeam.isAI) hitTiming *= Turning;

            // The box has gone on with the ball since then.
            if (ago != 0 && !attackTeam.isAI) hitIndicatorPos += Box(ballMgr, ago) - Box(ballMgr, 0);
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

        /// <summary>The ball's whole flight is known at once, and with it what the hit is worth.</summary>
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

        /// <summary>A side that runs away with an inning meets nothing cleanly any more, where the score is balanced.</summary>
        bool IsSlowedDown => gameInfo.isCorrectionScore && CorrectionScoreConfirmTBL.GetData(CorrectionScoreConfirmData.Confirm_Battion_On) == 1
            && ScoreOf(attackTeam) > ScoreOf(defenseTeam);

        // --- The swing on the field

        public void OnSwingMotion(bool isBunt)
        {
            AIFunc.GetSwingMotion(isBunt, new Vector3(hitIndicatorPos, 0), out var swing, out var area);
            gameInfo.SetSwingMotion(swing, area);
        }

        /// <summary>The fielders start when the bat comes round, before the batter's own clock is set.</summary>
        public void OnPreDefense()
        {
            var events = Vell.Mechanism.Instance.EVENT_MANAGER;
            events.OnEvent_Defense(Vell.Mechanism.DEFENSE_EVENT_TYPE.Hit, -1);
            events.OnEvent_Defense(Vell.Mechanism.DEFENSE_EVENT_TYPE.Hit_Defense_Setup, -1);
        }
    }
}
