/*
 * Chooses where the fielders stand and announces it. OnDefenseFormation keeps a number set through
 * SetShiftFormationTID, or has GetAutoShiftFormationTID search the table for a row that fits both
 * the state of the game and the runners. The result goes to the info container, and an event tells
 * the defence to take it up.
 */
using Ballclub.Vell.Mechanism;
using static Ballclub.E_PLAYER_POSITION;

namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>The formation of the nine fielders for the next pitch.</summary>
    public sealed class Shift(GameManager gameMgr) : Act(gameMgr)
    {
        /// <summary>Below 1 if none has been chosen.</summary>
        public int shiftFormTID { get; set; }

        /// <summary>
        /// With 0, the next OnDefenseFormation chooses automatically.
        /// </summary>
        public void Reset() => shiftFormTID = 0;

        public void SetShiftFormationTID(int tid) => shiftFormTID = tid;

        public void OnDefenseFormation()
        {
            // The computer chooses anew on each call. For a user's team the automatic choice is
            // stored like his own, so it stays until Reset or another choice.
            if (shiftFormTID < 1 || defenseTeam.isAI) shiftFormTID = GetAutoShiftFormationTID();
            // The event carries no number, so the formation has to be stored before it is sent.
            Engine.INFO_CONTAINER.formationID = shiftFormTID;
            Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.SetFormation);
        }

        /// <summary>Returns the formation that fits the situation. If there are several, the one with the lowest number is used.</summary>
        public int GetAutoShiftFormationTID()
        {
            AutoFormationData? found = null;
            // Comparing TID makes the order of the list irrelevant, and rows that couldn't win
            // skip the costlier checks.
            foreach (var row in AutoDefenseFormationTBL.GetDataList())
                if ((found == null || row.TID < found.TID) && CheckGameSituation(row) && CheckRunnerSituation(row)) found = row;
            return found?.formationGroupTID ?? (int)AIDefenseConstTBL.GetData(AIDefenseConstantsType.Default_Formation_ID);
        }

        bool CheckGameSituation(AutoFormationData row)
        {
            int lead = gameInfo.homeScore - gameInfo.awayScore;
            // The lead is seen from my team: at 3 to 5 for the away side, it is 2 if my team is
            // away and -2 if it is at home.
            if (!gameMgr.homeTeam.isMyTeam) lead = -lead;
            return Within(lead, row.scoreMin, row.scoreMax) && Within(gameInfo.inning, row.inningMin, row.inningMax)
                && Within(gameInfo.outCount, row.outCountMin, row.outCountMax)
                && Within(gameInfo.strikeCount, row.strikeCountMin, row.strikeCountMax)
                && Within(gameInfo.ballCount, row.ballCountMin, row.ballCountMax);
        }

        bool CheckRunnerSituation(AutoFormationData row)
        {
            var (first, second, third) = (playerMgr.GetPlayer(ePP_RUNNER_1B), playerMgr.GetPlayer(ePP_RUNNER_2B), playerMgr.GetPlayer(ePP_RUNNER_3B));
            // The occupied bases must match exactly: a runner on first and third only looks at
            // runner1B3B, not at runner1B.
            int wanted = (first != null, second != null, third != null) switch
            {
                (false, false, false) => row.runnerEmpty,
                (true, false, false) => row.runner1B,
                (false, true, false) => row.runner2B,
                (false, false, true) => row.runner3B,
                (true, true, false) => row.runner1B2B,
                (true, false, true) => row.runner1B3B,
                (false, true, true) => row.runner2B3B,
                _ => row.runnerFull,
            };
            // Power is the mean of two stats and isn't rounded: 60 and 71 give 65.5, which fits
            // neither 60 to 65 nor 66 to 70.
            return wanted == 1
                && Runs(first, row.runner1BSpeedMin, row.runner1BSpeedMax)
                && Runs(second, row.runner2BSpeedMin, row.runner2BSpeedMax)
                && Runs(third, row.runner3BSpeedMin, row.runner3BSpeedMax)
                && Runs(batter, row.hitterSpeedMin, row.hitterSpeedMax)
                && Within((Known(batter, PlayerDetailStat.B_Impact) + Known(batter, PlayerDetailStat.B_FollowSwing)) * 0.5f, row.hitterPowerMin, row.hitterPowerMax)
                && row.HitType switch { 0 => true, 1 => batter.isLeftHand, 2 => !batter.isLeftHand, _ => false };
        }

        /// <summary>
        /// An empty base sets no condition on speed.
        /// </summary>
        static bool Runs(Player? runner, int least, int most) => runner == null || Within(Known(runner, PlayerDetailStat.R_RunningSense), least, most);

        /// <summary>
        /// Returns a stat without what skills add to it. They only begin with the pitch, when the fielders are already in
        /// their places.
        /// </summary>
        static int Known(Player man, PlayerDetailStat stat)
        {
            // Clears the one bit of the Skill category and leaves the others set.
            const uint known = ~(1u << (int)PlayerBase.StatusCategory.Skill);
            return GameGlobal.LimitStat(man.playerBase.GetStat(stat, known) - man.playerAttribute.GetPositionPenaltyStatValue(stat));
        }

        static bool Within(float value, int least, int most) => least <= value && value <= most;
    }
}
