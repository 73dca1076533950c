using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>
    /// Runners who take a longer lead than is safe. Only a command makes them do so, never the computer, and no screen has a
    /// button for it.
    /// </summary>
    public sealed class OverLead(GameManager gameMgr) : Act(gameMgr)
    {
        readonly bool[] leads = new bool[3];

        public bool isOverLead1B => leads[0];
        public bool isOverLead2B => leads[1];
        public bool isOverLead3B => leads[2];

        public void SetOverLeadRunner(E_PLAYER_POSITION role, bool value)
        {
            if (!Utility.IsRunner(role)) return;
            leads[role - ePP_RUNNER_1B] = value;
            gameInfo.SetOverLeadBase(BaseType.Base_1 + (role - ePP_RUNNER_1B), value);
        }

        public void OnLeadRunner() => OnResetRunner();

        public void OnResetRunner()
        {
            Array.Clear(leads);
            Engine.INFO_CONTAINER.ResetRunnerOverLead();
        }

        public void OnOverLeadRunner()
        {
            for (int i = 0; i < leads.Length; i++) gameInfo.SetOverLeadBase(BaseType.Base_1 + i, leads[i]);
        }

        /// <summary>Leads are kept until the next pitch, so there is nothing to do here.</summary>
        public void Reset() { }
    }
}
