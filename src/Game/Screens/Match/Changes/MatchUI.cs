using Ballclub.Match;

namespace Ballclub;

public static class MatchUI
{
    /// <summary>What the player is about to do in the substitutions: who goes, and who comes for him.</summary>
    public sealed class ChangeCache
    {
        public PlayerChangeData? srcData, dstData;
        public bool isMyPause, isOtherPause;
        /// <summary>One of the teams is played on this machine.</summary>
        public bool isControl = true;

        /// <summary>The other side has called the time.</summary>
        public bool isWait => !isMyPause && isOtherPause;
        public bool isSrcValid => srcData is { isValid: true };
        public bool isDstValid => dstData is { isValid: true };
        public bool isChangeable => isSrcValid && isDstValid;

        public Team? offenseTeam => TheMatch.attackTeam;
        public Team? defenseTeam => TheMatch.defenseTeam;
        public bool isOffense => offenseTeam is { isMyTeam: true };
        public Team? myTeam => isOffense ? offenseTeam : defenseTeam;
        public GameManager? gameMgr => TheMatch.gameMgr;
        public ChangeManager? changeMgr => gameMgr?.gameAct.change.manager;

        public void Reset() => (srcData, dstData) = (null, null);
    }
}
