using Ballclub.Match;

namespace Ballclub;

public static class MatchUI
{
    /// <summary>The substitution that the player is planning: who leaves, and who comes in for him.</summary>
    public sealed class ChangeCache
    {
        public PlayerChangeData? srcData, dstData;
        public bool isMyPause, isOtherPause;
        /// <summary>True if somebody on this machine controls one of the teams.</summary>
        public bool isControl = true;

        /// <summary>True if the other side has called the time-out.</summary>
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
