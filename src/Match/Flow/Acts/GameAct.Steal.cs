using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>
    /// Decides who steals with the next pitch. In a straight steal, the runner starts with the delivery, in a delayed one a
    /// little later.
    /// </summary>
    public sealed partial class Steal(GameManager gameMgr) : Act(gameMgr)
    {
        /// <summary>Most pitches are slower than the first one of the repertoire, so the estimate multiplies its time by this.</summary>
        const float SlowerPitch = 1.1f;
        const float DelaySpread = 0.3f;

        struct Plan
        {
            public bool Straight, Delayed, Enable;
            public float Delay;
            public readonly int Type => Straight ? 1 : Delayed ? 2 : 0;
        }

        /// <summary>For the runners on first, second and third base.</summary>
        readonly Plan[] plans = new Plan[3];

        public bool isSteal1Bto2B { get => plans[0].Straight; set => plans[0].Straight = value; }
        public bool isSteal2Bto3B { get => plans[1].Straight; set => plans[1].Straight = value; }
        public bool isSteal3BtoHB { get => plans[2].Straight; set => plans[2].Straight = value; }
        public bool isDelayedSteal1Bto2B { get => plans[0].Delayed; set => plans[0].Delayed = value; }
        public bool isDelayedSteal2Bto3B { get => plans[1].Delayed; set => plans[1].Delayed = value; }
        public bool isDelayedSteal3BtoHB { get => plans[2].Delayed; set => plans[2].Delayed = value; }

        /// <summary>0 stays, 1 steals, 2 steals late.</summary>
        public int runner1BStealType => plans[0].Type;
        public int runner2BStealType => plans[1].Type;
        public int runner3BStealType => plans[2].Type;

        /// <summary>Plans are kept until the next pitch, so there is nothing to do here.</summary>
        public void Reset() { }

        public void SetStealRunner(E_PLAYER_POSITION role, bool value)
        {
            if (Utility.IsRunner(role)) plans[role - ePP_RUNNER_1B].Straight = value;
        }

        /// <summary>The runners take their leads, and the computer decides for each of them whether he steals.</summary>
        public void OnLeadRunner()
        {
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.CalcRunnerLead);
            OnResetRunner();
            for (int i = 0; i < plans.Length; i++) plans[i].Enable = IsEnableStealAI(ePP_RUNNER_1B + i);
            for (int i = 0; i < plans.Length; i++) plans[i].Delayed = IsForceDelayedSteal(ePP_RUNNER_1B + i);
            for (int i = 0; i < plans.Length; i++) plans[i].Delay = CalcStealDelayTime(ePP_RUNNER_1B + i);
        }

        public void OnResetRunner()
        {
            Array.Clear(plans);
            Engine.INFO_CONTAINER.ResetStealInfo();
            gameMgr.gameAct.overLead.OnResetRunner();
        }

        public void CheckStealBaseByAI()
        {
            if (Engine.OPTION.GetFlag(Option.Flag.Disable_AI_Steal)) return;
            foreach (ref var plan in plans.AsSpan()) plan.Straight = plan.Enable;
        }

        public void OnStealRunner()
        {
            for (int i = 0; i < plans.Length; i++) gameInfo.SetStealBase(BaseType.Base_2 + i, plans[i].Type, plans[i].Delay);
            gameMgr.gameAct.overLead.OnOverLeadRunner();
        }

        /// <summary>With two outs and a full count, all runners who are forced start when the ball has left the hand.</summary>
        public bool IsForceDelayedSteal(E_PLAYER_POSITION role) =>
            Utility.IsRunner(role) && Utility.CheckForceDelayedSteal() && Engine.GetRunner(role) is { isForce: true };

        public float CalcStealDelayTime(E_PLAYER_POSITION role)
        {
            if (Engine.GetActor(role) is not { } actor) return 0;
            float delay = DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_DelayTime) + actor.actorAttrib.GetAttrib(ActorAttributeType.R_AddStat_Steal_DelayTime);
            return delay + delay * Chance.Match.Range(-DelaySpread, DelaySpread);
        }

        // --- The computer's judgement

        public bool IsEnableStealAI(E_PLAYER_POSITION role)
        {
            if (Engine.INFO_CONTAINER.OffenseControlType == MControlType.Replay_Playing) return false;
            if (playerMgr.GetPlayer(role) is not { } player || Engine.GetActor(role) is not { aiRunner: { } runner } actor) return false;

            int stealChance = StealChance(StealMargin(runner));
            int scoreUnit = actor.isHomeTeam ? gameInfo.homeScore - gameInfo.awayScore : gameInfo.awayScore - gameInfo.homeScore;
            int scoreType = ScoreType(scoreUnit);
            if (Utility.CheckForceDelayedSteal()) scoreUnit = scoreType = stealChance = -1;

            int runnerState = (int)AIFunc.GetBaseRunnerState();
            if (AISituationTBL.GetData(runnerState, gameInfo.outCount, gameInfo.ballCount, gameInfo.strikeCount, scoreType, scoreUnit, 0) is not { } situation)
            {
                Log.Info($"AI도루 시도 상황 없음 / {gameInfo.outCount}O {gameInfo.strikeCount}S {gameInfo.ballCount}B / runnerState({runnerState}) / scoreType({scoreType}) / scoreUnit({scoreUnit})");
                return false;
            }
            int speed = player.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false);
            if (AIRunnerConditionTBL.GetData((int)runner.startBase, speed, stealChance, situation.id) is not { } condition)
            {
                Log.Info($"AI도루 시도 주자 상태 없음 : startBase({(int)runner.startBase}, speed({speed} / stealchance({stealChance} / situationTID({situation.id})");
                return false;
            }
            int sense = player.playerAttribute.GetStat(PlayerDetailStat.R_StealSense, false);
            bool steal = MatchUtility.CheckRandomPer100(MatchUtility.LerpByStat(condition.stealTryMin, condition.stealTryMax, sense) * 100);
            Log.Info($"AI도루 시도 정보 : 확률({condition.stealTryMin * 100}%) ~ ({condition.stealTryMax * 100}%), 주력({speed}), 도루센스({sense}), 결과({steal})");
            return steal;
        }

        /// <summary>1 if the steal is sure to succeed, 2 if it is hopeless, 0 if it is open.</summary>
        int StealChance(float margin) =>
            margin <= -AIRunnerTBL.GetValue(AIRunnerType.Steal_Success, attackTeam.isMyTeam) ? 1
            : margin >= AIRunnerTBL.GetValue(AIRunnerType.Steal_Impossible, attackTeam.isMyTeam) ? 2 : 0;

        /// <summary>By how many seconds the ball arrives before the runner. Below 0, the runner is first.</summary>
        float StealMargin(RunnerAI runner)
        {
            var from = runner.GetPosition();
            float run = AIFunc.CalcExpectedRunTime(runner, from, MatchUtility.GetBasePos((BaseType)runner.currentBase + 1))
                + DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_Judgement_Delay);
            return run - PitchTime() - CatcherTime(runner.startBase + 1);
        }

        float PitchTime()
        {
            if (playerMgr.GetPlayer(ePP_P) is not { } thrower) return 0;
            float delivery = Utility.GetPlayerAnimationPlayTime(ePP_P, "throw_1");
            if (delivery < 0) delivery = Utility.GetPlayerAnimationPlayTime(ePP_P, "SetPosition_Throw");
            return delivery + SlowerPitch * Pitching.CalcBallReachTime(thrower, thrower.playerAttribute.GetFirstPitchTID(), PitchRelease.Normal, PitchVelocity.Normal, false);
        }

        static float CatcherTime(MBaseType target)
        {
            if (Engine.GetDPlayer(ePP_C) is not { } catcher) return 0;
            DThrowFunc.CalcThrowTime(catcher, catcher.FootStepPos, Utility.GetBasePos(target), target, out float flight, false);
            return flight + DThrowFunc.GetGeneralThrowTime() + DDefine.Default_Tag_Ready_Time;
        }
    }
}
