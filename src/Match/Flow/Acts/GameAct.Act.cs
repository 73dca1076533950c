namespace Ballclub.Match;

public sealed partial class GameAct
{
    /// <summary>
    /// The base of all acts, with the parts of the match that they need. The teams change sides, so the manager is asked for
    /// them each time.
    /// </summary>
    public abstract class Act(GameManager gameMgr)
    {
        public GameManager gameMgr { get; } = gameMgr;
        public GameInfo gameInfo => gameMgr.gameInfo;
        public GameInterface gameInterface => gameMgr.gameInterface;
        public GameForceSystem? gameForce => gameMgr.gameForce;
        public PlayerManager playerMgr => gameMgr.playerMgr;
        public Team attackTeam => gameMgr.attackTeam;
        public Team defenseTeam => gameMgr.defenseTeam;

        /// <summary>Never null, because acts only run while batter and pitcher face each other.</summary>
        public Player batter => attackTeam.curBatter!;
        public Player pitcher => defenseTeam.pitcher!;

        protected float BatterStat(PlayerDetailStat stat) => batter.playerAttribute.GetStat(stat, attackTeam.isAI);
        protected float PitcherStat(PlayerDetailStat stat) => pitcher.playerAttribute.GetStat(stat, defenseTeam.isAI);

        protected int ScoreOf(Team team) => team == gameMgr.homeTeam ? gameInfo.homeScore : gameInfo.awayScore;

        /// <summary>How tables write the lead: 0 for a tie, 1 for ahead, 2 for behind.</summary>
        protected static int ScoreType(int lead) => lead == 0 ? 0 : lead > 0 ? 1 : 2;

        // Tables have pairs of values that depend on a stat: the first is for the best stat, the second for the worst.

        protected static float Add(AddBatterData best, float stat) =>
            MatchUtility.LerpByStat(AddBatterTBL.GetData(best + 1), AddBatterTBL.GetData(best), stat);

        protected static float Add(AddPitcherData best, float stat) =>
            MatchUtility.LerpByStat(AddPitcherTBL.GetData(best + 1), AddPitcherTBL.GetData(best), stat);

        /// <summary>A value for the computer's batters.</summary>
        protected float Play(AIBatterPlayType type) => AIBatterPlayTBL.GetValue(type, attackTeam.isMyTeam);
        protected float Play(AIBatterPlayType best, float stat) => MatchUtility.LerpByStat(Play(best + 1), Play(best), stat);

        /// <summary>A value for the computer's pitchers.</summary>
        protected float Play(AIPitcherPlayType type) => AIPitcherPlayTBL.GetValue(type, defenseTeam.isMyTeam);
        protected float Play(AIPitcherPlayType best, float stat) => MatchUtility.LerpByStat(Play(best + 1), Play(best), stat);

        /// <summary>The bonus for a stat above the normal maximum. 0 for all others.</summary>
        protected static float Over(Player player, PlayerDetailStat stat, OverStatValueData highest) =>
            !player.playerAttribute.IsOverStat(stat) ? 0
            : Platform.Base.Maths.Lerp(OverStatValueTBL.GetData(highest + 1), OverStatValueTBL.GetData(highest), player.playerAttribute.GetOverStatRatio(stat));
    }
}
