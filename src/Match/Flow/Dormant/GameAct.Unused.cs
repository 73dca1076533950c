/*
 * Adds ways to set the computer's swing and the steal plans from outside the acts. The steal
 * members all work on the plans array, which has one entry for each base that a runner starts
 * from.
 */
using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    public sealed partial class Batting
    {
        /// <summary>Makes the computer swing at this pitch, to meet it this many metres before the plate.</summary>
        public void ForceSwingAI(float depth) => (aiSwing, aiBunt, aiHitPosZ) = (true, false, depth);
    }

    public sealed partial class Change
    {
        public bool alreadyChangedDefender => false;
    }

    public sealed partial class Steal
    {
        /// <summary>
        /// The index is the starting base less one: 0 for first to second, 2 for third to home.
        /// </summary>
        public bool isEnable1Bto2B { get => plans[0].Enable; set => plans[0].Enable = value; }
        public bool isEnable2Bto3B { get => plans[1].Enable; set => plans[1].Enable = value; }
        public bool isEnable3BtoHB { get => plans[2].Enable; set => plans[2].Enable = value; }
        public float delayTime1Bto2B { get => plans[0].Delay; set => plans[0].Delay = value; }
        public float delayTime2Bto3B { get => plans[1].Delay; set => plans[1].Delay = value; }
        public float delayTime3BtoHB { get => plans[2].Delay; set => plans[2].Delay = value; }

        public void SetDelayedStealRunner(E_PLAYER_POSITION role, bool value)
        {
            // The role becomes an index by its distance from ePP_RUNNER_1B, so a runner on second
            // gives 1. Other roles must be stopped first, as they could point outside the array.
            if (Utility.IsRunner(role)) plans[role - ePP_RUNNER_1B].Delayed = value;
        }

        public void SetStealDelayTime(E_PLAYER_POSITION role, float seconds)
        {
            if (Utility.IsRunner(role)) plans[role - ePP_RUNNER_1B].Delay = seconds;
        }
    }
}
