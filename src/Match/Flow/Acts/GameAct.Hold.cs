using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>A pick-off: a throw to a base instead of a pitch.</summary>
    public sealed class Hold(GameManager gameMgr) : Act(gameMgr)
    {
        /// <summary>Max if there is no pick-off.</summary>
        public BaseType holdBase { get; private set; } = BaseType.Max;

        public void Reset() => holdBase = BaseType.Max;

        public void SelectHoldBase(BaseType baseType) => holdBase = baseType;

        public void CheckHoldBaseByAI()
        {
            if (Engine.OPTION.GetFlag(Option.Flag.Disable_AI_Hold)) return;
            var target = FindRunnerHoldTarget(out var runner);
            holdBase = target != BaseType.Max && CalcExecuteAIRunnerHold(runner) ? target : BaseType.Max;
        }

        /// <summary>
        /// Finds the runner for a pick-off: the one on second base if third base is empty, or else the one on first base if
        /// second base is empty.
        /// </summary>
        public BaseType FindRunnerHoldTarget(out Player? runner)
        {
            runner = null;
            if (Utility.CheckForceDelayedSteal()) return BaseType.Max;
            if (playerMgr.GetPlayer(ePP_RUNNER_2B) is { } second)
            {
                if (playerMgr.GetPlayer(ePP_RUNNER_3B) != null) return BaseType.Max;
                runner = second;
                return BaseType.Base_2;
            }
            runner = playerMgr.GetPlayer(ePP_RUNNER_1B);
            return runner != null ? BaseType.Base_1 : BaseType.Max;
        }

        public bool CalcExecuteAIRunnerHold(Player? runner)
        {
            if (runner?.actorPosition is not (ePP_RUNNER_1B or ePP_RUNNER_2B)) return false;
            var best = runner.actorPosition == ePP_RUNNER_1B ? AIPitcherPlayType.Pitcher_Pickoff_1B_Max : AIPitcherPlayType.Pitcher_Pickoff_2B_Max;
            return MatchUtility.CheckRandomPer100(Play(best, runner.playerAttribute.GetStat(PlayerDetailStat.R_Speed, false)));
        }

        public void OnHoldBase() => gameInfo.SetHoldBase(holdBase);

        /// <summary>If there is a pick-off, tells the fielders and the umpires about it, and returns true.</summary>
        public bool OnActive()
        {
            if (gameInfo.holdBase is < BaseType.Base_1 or > BaseType.Base_3) return false;
            var events = Engine.EVENT_MANAGER;
            events.OnEvent_Defense(DEFENSE_EVENT_TYPE.HoldBase, (MBaseType)gameInfo.holdBase);
            events.OnEvent_Judgement(JUDGE_EVENT_TYPE.HoldBase, (MBaseType)gameInfo.holdBase);
            return true;
        }
    }
}
