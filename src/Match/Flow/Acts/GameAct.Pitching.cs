/*
 * Carries a pitch from choice to result. SelectPitch, called directly or through CatcherLead,
 * stores the choice in the properties; OnPitchInfo then adds release, mistakes and scatter and
 * hands a finished PitchInfo to gameInfo. OnPitchInfoAtIBB does the same without mistakes or
 * scatter. Once the flight is known, OnCheckHitByPitch has to run before OnCheckWildPitch, because
 * the second reads the result of the first. Reset puts back the values that mean nothing has been
 * chosen.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>Turns the choice of the user or of the computer into the pitch that is thrown.</summary>
    public sealed partial class Pitching : Act
    {
        /// <summary>
        /// In metres from the middle of the plate. A pitch that crosses it between these two, on the batter's side, hits him.
        /// </summary>
        const float BodyNear = 0.48f, BodyFar = 0.98f;
        /// <summary>
        /// AtBody lies between BodyNear and BodyFar, so a pitch aimed there also falls in the range
        /// that hits the batter. InTheDirt is a height.
        /// </summary>
        const float AtBody = 0.55f, InTheDirt = 0.1f;

        /// <summary>Below 1 if no pitch has been chosen.</summary>
        public int pitchTID { get; set; }
        /// <summary>The target, in metres over the plate.</summary>
        public Vector2 pitchPos { get; set; }
        /// <summary>Max means that the computer decides.</summary>
        public PitchRelease pitchRelease { get; set; }
        /// <summary>
        /// Max, the value after Reset, counts as grade 0 in CalcBallReachTime.
        /// </summary>
        public PitchVelocity pitchVelocity { get; set; }
        /// <summary>
        /// Only passed on in PitchInfo; CalcBallReachTime doesn't take it into account.
        /// </summary>
        public float ballSpeedRatio { get; set; }

        public Pitching(GameManager gameMgr) : base(gameMgr) => Reset();

        public void Reset()
        {
            var centre = MatchUtility.strikeZoneCenter;
            (pitchTID, pitchPos) = (0, new Vector2(centre.X, centre.Y));
            (pitchRelease, pitchVelocity) = (PitchRelease.Max, PitchVelocity.Max);
        }

        /// <summary>Lets the computer choose a pitch and its target. How well it is released is decided with the pitch.</summary>
        public void CatcherLead()
        {
            var attribute = pitcher.playerAttribute;
            // Only a computer's defence can aim for the middle by this rule; otherwise the course
            // is drawn, depending on whether a strike is wanted.
            int course = defenseTeam.isAI && Play(AIPitcherPlayType.PITCHER_CENTERPITCH) > 0
                ? (int)strikezoneArea.mid_center
                : attribute.GetRandomPitchCourse(MatchUtility.IsAIStrikePitching());
            // The pitch is drawn before the point, because its control goes into the choice of the
            // point.
            int pitch = attribute.GetRandomPitchTID();
            SelectPitch(pitch, attribute.GetRandomPitchPos(course, PitchStat(pitch, PitchStatType.Control)), 1, PitchRelease.Max, PitchVelocity.Normal);
        }

        public void SelectPitch(int pitchTID, Vector2 pos, float speedRatio, PitchRelease release, PitchVelocity velocity) =>
            (this.pitchTID, pitchPos, ballSpeedRatio, pitchRelease, pitchVelocity) = (pitchTID, pos, speedRatio, release, velocity);

        float PitchStat(int pitchTID, PitchStatType type) => pitcher.playerAttribute.GetPitchStat(pitchTID, type, defenseTeam.isAI);

        // --- The decision

        public void OnPitchInfo()
        {
            // Works on copies, so that scatter and mistakes don't change the stored choice.
            var (pitch, point, release, careless) = (pitchTID, pitchPos, pitchRelease, CarelessPitchType.Max);
            // A forced pitch skips this block: it keeps its exact point, and careless stays Max.
            if (!GetPitchingByGameForce(ref pitch, ref point, ref release))
            {
                // A release that is already set skips this step, so only a Miss can still turn it
                // into a mistake below.
                if (release == PitchRelease.Max)
                {
                    release = CalcAIPitchRelease();
                    careless = CalcCarelessPitch(point);
                }
                if (careless == CarelessPitchType.Max) careless = CalcCarelessPitchRelease(release);
                // May also change the release to Miss, which alters time and movement, so it has
                // to come before PitchInfo is built.
                AdjustPitching(careless, ref point, ref release);
            }
            // Indicator, time and movement are looked up by this number, so the fallback comes
            // first.
            if (pitch < 1) pitch = pitcher.playerAttribute.GetFirstPitchTID();
            gameInfo.SetPitchInfo(new PitchInfo
            {
                pitchTID = pitch,
                pitchPos = point,
                indicatorPos = CalcPitchIndicatorPos(pitch, point),
                pitchRelease = release,
                carelessPitch = careless,
                ballSpeedRatio = ballSpeedRatio,
                ballReachTime = CalcBallReachTime(pitch, release, pitchVelocity),
                ballMovement = CalcBallMovement(pitch, release),
            });
        }

        /// <summary>Chance has no influence on the pitch of an intentional walk.</summary>
        public void OnPitchInfoAtIBB() => gameInfo.SetPitchInfo(new PitchInfo
        {
            pitchTID = pitchTID,
            pitchPos = pitchPos,
            indicatorPos = pitchPos,
            pitchRelease = PitchRelease.Normal,
            carelessPitch = CarelessPitchType.Max,
            ballSpeedRatio = 1,
            ballReachTime = CalcBallReachTime(pitchTID, PitchRelease.Normal, PitchVelocity.Normal),
            ballMovement = CalcBallMovement(pitchTID, PitchRelease.Normal),
        });

        public void SetIndicatorStartPos(float x, float y) => gameInfo.SetPitchIndicatorStartPos(x, y);

        PitchRelease CalcAIPitchRelease()
        {
            float mental = PitcherStat(PlayerDetailStat.P_Mental);
            float perfect = Play(AIPitcherPlayType.Pitcher_Release_Best_Max, mental)
                + Over(pitcher, PlayerDetailStat.P_Mental, OverStatValueData.Stat_Over_CarelessPitch_200);
            float good = perfect + Play(AIPitcherPlayType.Pitcher_Release_Good_Max, mental);
            float normal = good + Play(AIPitcherPlayType.Pitcher_Release_Normal_Max, mental);
            // The limits are running sums, so one draw decides. With shares of 10, 30 and 50 they
            // are 10, 40 and 90: a draw of 65 is Normal, one of 95 a Miss. A bonus on perfect
            // moves the later limits up too and so leaves less room for a Miss.
            float draw = Chance.Match.Range(0f, 100f);
            return draw < perfect ? PitchRelease.Perfect : draw < good ? PitchRelease.Good : draw < normal ? PitchRelease.Normal : PitchRelease.Miss;
        }

        /// <summary>
        /// Decides whether the computer's pitcher makes a mistake. Only a pitch far inside can hit the batter, and only a low
        /// one can get away from the catcher.
        /// </summary>
        CarelessPitchType CalcCarelessPitch(Vector2 point)
        {
            float mental = PitcherStat(PlayerDetailStat.P_Mental);
            // One draw is compared with a limit that grows by the share of each possible mistake,
            // so at most one happens. With shares of 0.02, 0.01 and 0.03, a draw of 0.025 hits the
            // batter if the pitch is far inside. If it is only low, the second share is left out,
            // the limit becomes 0.05, and the same draw is a wild pitch.
            float draw = Chance.Match.Value;
            float versus = MatchUtility.CorrectionStatVS(mental, BatterStat(PlayerDetailStat.B_BatControl)) * 0.01f;

            // The basic rate and the part from the mental stat are added and kept from falling
            // below 0; only then does the comparison with the batter scale the sum.
            float Share(DefaultPitcherData basis, AddPitcherData best, CorrectionStatValueData weight) =>
                MathF.Max(0, DefaultPitcherTBL.GetData(basis) + Add(best, mental)) * (1 + CorrectionStatValueTBL.GetData(weight) * versus);

            float limit = Share(DefaultPitcherData.PitchingCarelessPitchDefault, AddPitcherData.Add_CarelessPitch_Max, CorrectionStatValueData.CareLessPitch_Limit);
            if (draw < limit) return CarelessPitchType.CenterPitch;
            // Positive X is the side of a left-handed batter, so the sign is turned for a
            // right-handed one. OnCheckHitByPitch uses the same rule.
            float inside = batter.isLeftHand ? point.X : -point.X;
            if (inside > DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingHitByPitchLocationIncourse))
                limit += Share(DefaultPitcherData.PitchingHitByPitchDefault, AddPitcherData.Add_HitByPitch_Max, CorrectionStatValueData.HBPPitch_Limit);
            if (draw < limit) return CarelessPitchType.HitByPitch;
            if (point.Y < DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingPassedBallLocationHeight))
                limit += Share(DefaultPitcherData.PitchingPassedBallDefault, AddPitcherData.Add_PassedBall_Max, CorrectionStatValueData.PastPitch_Limit);
            return draw < limit ? CarelessPitchType.WildPitch : CarelessPitchType.Max;
        }

        /// <summary>
        /// A Miss ends in a mistake either way: wild at the table's percentage, otherwise down the
        /// middle.
        /// </summary>
        static CarelessPitchType CalcCarelessPitchRelease(PitchRelease release) =>
            release != PitchRelease.Miss ? CarelessPitchType.Max
            : MatchUtility.CheckRandomPer100(DefaultCommonTBL.GetData(DefaultCommonData.Miss_WildPitch_Rate)) ? CarelessPitchType.WildPitch
            : CarelessPitchType.CenterPitch;

        void AdjustPitching(CarelessPitchType careless, ref Vector2 point, ref PitchRelease release)
        {
            switch (careless)
            {
                // The release becomes Miss even if it was better, so that the speed and break
                // factors for a Miss apply to this pitch.
                case CarelessPitchType.CenterPitch:
                    var centre = MatchUtility.strikeZoneCenter;
                    (point, release) = (new Vector2(centre.X, centre.Y), PitchRelease.Miss);
                    break;
                case CarelessPitchType.HitByPitch:
                    // Only the side changes; the height of the target and the release are kept.
                    point.X = batter.isLeftHand ? AtBody : -AtBody;
                    break;
                case CarelessPitchType.WildPitch:
                    point.Y = InTheDirt;
                    break;
                // Scatter is for pitches without a mistake. A Miss doesn't get here, because
                // CalcCarelessPitchRelease has already turned it into one.
                default:
                    point += GetRandomInRange(release);
                    break;
            }
        }

        /// <summary>How far the pitch misses its target.</summary>
        Vector2 GetRandomInRange(PitchRelease release)
        {
            // A control of 80 with a Good release counts as 64 before limiting and rounding, and
            // that number selects the row.
            float control = PitchStat(pitchTID, PitchStatType.Control) * OfRelease(release);
            int grade = (int)MathF.Round(GameGlobal.LimitStat(control), MidpointRounding.AwayFromZero);
            // The chance is in ten-thousandths: with expandPitchPer at 2500, about a quarter of
            // the pitches scatter and the others arrive exactly on target. Without a row, there is
            // no scatter.
            if (PitcherDefineControlTBL.GetData(grade) is not { } row || Chance.Match.Range(0f, 10000f) >= row.expandPitchPer) return Vector2.Zero;
            return Chance.Match.InCircle() * Chance.Match.Range(0, row.expandSize * 0.5f);
        }

        /// <summary>The part of his control and stuff that the pitcher keeps with this release.</summary>
        public static float OfRelease(PitchRelease release) => release switch
        {
            PitchRelease.Normal => 0.7f,
            PitchRelease.Good => 0.8f,
            PitchRelease.Miss => 0.5f,
            _ => 1,
        };

        /// <summary>Returns where the pitch would arrive without its break. This is what the batter sees.</summary>
        public Vector2 CalcPitchIndicatorPos(int pitchTID, Vector2 pos)
        {
            // Both paths are needed to know the break; if one is missing, the target itself is
            // shown.
            if (pitcher.GetBallData(pitchTID, true) is not { } real || pitcher.GetBallData(pitchTID, false) is not { } shown) return pos;
            int last = real.count - 1;
            var (r, s) = (real.SPMax[last], shown.SPMax[last]);
            // Takes the real end point away and adds the shown one, with the signs reversed for Y.
            // For a target of (0, 0.8), ends of (0.2, 0.3) and (0.05, 0.1) give (-0.15, 1.0).
            return new Vector2(pos.X - r.X + s.X, pos.Y + r.Y - s.Y);
        }

        public float CalcBallReachTime(int pitchTID, PitchRelease release, PitchVelocity velocity) =>
            CalcBallReachTime(pitcher, pitchTID, release, velocity, defenseTeam.isAI);

        /// <summary>Seconds from the hand to the plate.</summary>
        public static float CalcBallReachTime(Player pitcher, int pitchTID, PitchRelease release, PitchVelocity velocity, bool isAI)
        {
            float most = pitcher.playerAttribute.GetPitchStat(pitchTID, PitchStatType.Velocity_Max, isAI);
            float least = pitcher.playerAttribute.GetPitchStat(pitchTID, PitchStatType.Velocity_Min, isAI);
            // Slow and Fast lie halfway between the middle and the ends: a range of 40 to 80 gives
            // 40, 50, 60, 70 and 80.
            float middle = (most + least) / 2;
            float grade = velocity switch
            {
                PitchVelocity.Worst => least,
                PitchVelocity.Slow => (least + middle) / 2,
                PitchVelocity.Normal => middle,
                PitchVelocity.Fast => (most + middle) / 2,
                PitchVelocity.Best => most,
                _ => 0,
            };
            // The speed is drawn anew from the row's range, so two calls with the same pitch can
            // differ, and the estimate in Steal isn't the time of the real pitch.
            var speeds = PitcherPitchSpeedTBL.GetData((int)MathF.Ceiling(grade));
            var ball = BallDataTBL.GetBallData(pitchTID, true);
            // Without a row, the pitch has the speed of an ordinary fastball, because the match must go on.
            float speed = speeds == null ? UsualSpeed : Chance.Match.Range(speeds.speedMin, speeds.speedMax);
            if (release == PitchRelease.Miss) speed *= DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingCarelessPitchBallSpeed);
            // The factor 3.6 turns km/h into metres per second: 18 metres at 140 km/h take about
            // 0.46 seconds. Without ball data, the ratio is 1.
            return DefaultCommonTBL.GetData(DefaultCommonData.Pitching_Distance) * 3.6f / speed * (ball?.throwSpeedRatio ?? 1);
        }

        const float UsualSpeed = 140;

        public float CalcBallMovement(int pitchTID, PitchRelease release)
        {
            float movement = MatchUtility.Ratio_Stat(PitchStat(pitchTID, PitchStatType.Movement));
            return release == PitchRelease.Miss ? movement * DefaultPitcherTBL.GetData(DefaultPitcherData.PitchingCarelessPitchBallBreaking) : movement;
        }

        // --- While it flies

        public void OnCheckHitByPitch(BallManager ballMgr)
        {
            // For a left-handed batter, an X of 0.6 is inside the range and hits him; for a
            // right-handed one it becomes -0.6 and misses. A forced hit or a HitByPitch mistake
            // counts wherever the ball crosses.
            float inside = batter.isLeftHand ? ballMgr.splineZeroPos.X : -ballMgr.splineZeroPos.X;
            gameInfo.SetHitByPitch(GetHitByPitchByGameForce() || gameInfo.carelessPitch == CarelessPitchType.HitByPitch || inside is >= BodyNear and <= BodyFar);
        }

        public void OnCheckWildPitch(BallManager ballMgr)
        {
            // Stored even if the pitch isn't wild, so that the info of an earlier pitch is
            // replaced.
            var info = new WildPitchInfo();
            if (IsWildPitch()) CalcWildPitch(ref info, ballMgr);
            gameInfo.SetWildPitchInfo(info);
        }

        bool IsWildPitch()
        {
            // The ball is dead if it hits the batter, and on ball four nobody runs.
            if (gameInfo.isHitByPitch || gameInfo.ballCount >= 3 && !gameInfo.isSwing) return false;
            if (gameInfo.carelessPitch != CarelessPitchType.WildPitch) return false;
            // The catcher's block is only tried if IsNoRunner_NoBlock is false; if he blocks, the
            // pitch isn't wild.
            return AIFunc.IsNoRunner_NoBlock() || !AIFunc.CalcWildPitchCatcherBlock();
        }

        static void CalcWildPitch(ref WildPitchInfo info, BallManager ballMgr)
        {
            static float Between(DefaultPitcherData from, DefaultPitcherData to) =>
                Chance.Match.Range(DefaultPitcherTBL.GetData(from), DefaultPitcherTBL.GetData(to));

            info.active = true;
            info.lh = Between(DefaultPitcherData.PitchingPassedBallHAngle_Min, DefaultPitcherData.PitchingPassedBallHAngle_Max);
            info.lr = Between(DefaultPitcherData.PitchingPassedBallLAngle, DefaultPitcherData.PitchingPassedBallRAngle);
            info.power = Between(DefaultPitcherData.PitchingPassedBallPower_Min, DefaultPitcherData.PitchingPassedBallPower_Max);
            // The ball bounces away from where it crossed the plate, at depth 0.
            info.pos = new Vector3(ballMgr.splineZeroPos, 0);
        }
    }
}
