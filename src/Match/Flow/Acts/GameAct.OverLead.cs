using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>Runners farther off their base than they can safely come back from: sent there, or careless.</summary>
    public sealed class OverLead(GameManager gameMgr) : Act(gameMgr)
    {
        /// <summary>Percent of pitches before which the computer's runner on first goes too far: without them no pick-off would succeed.</summary>
        const float Careless = 5;

        readonly bool[] leads = new bool[3];

        public bool isOverLead1B => leads[0];
        public bool isOverLead2B => leads[1];
        public bool isOverLead3B => leads[2];

        public void OnLeadRunner() => OnResetRunner();

        public void OnResetRunner()
        {
            Array.Clear(leads);
            Vell.Mechanism.Instance.INFO_CONTAINER.ResetRunnerOverLead();
        }

        /// <summary>Who has second base free before him, and doesn't run with the pitch anyway, dreams of it.</summary>
        public void CheckOverLeadByAI()
        {
            if (Utility.CheckForceDelayedSteal() || IsOneRunNothing || gameMgr.gameAct.steal.runner1BStealType != 0) return;
            if (playerMgr.GetPlayer(ePP_RUNNER_1B) != null && playerMgr.GetPlayer(ePP_RUNNER_2B) == null && MatchUtility.CheckRandomPer100(Careless))
                SetOverLeadRunner(ePP_RUNNER_1B, true);
        }

        public void SetOverLeadRunner(E_PLAYER_POSITION role, bool value)
        {
            if (!Utility.IsRunner(role)) return;
            leads[role - ePP_RUNNER_1B] = value;
            gameInfo.SetOverLeadBase(BaseType.Base_1 + (role - ePP_RUNNER_1B), value);
        }

        public void OnOverLeadRunner()
        {
            for (int i = 0; i < leads.Length; i++) gameInfo.SetOverLeadBase(BaseType.Base_1 + i, leads[i]);
        }

        /// <summary>A lead lasts until the next pitch.</summary>
        public void Reset() { }
    }
}
