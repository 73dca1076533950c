/*
 * Keeps the state of a substitution in one object: the two players involved, who has paused, which
 * checks hold, and the teams on each side.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public static partial class MatchUI
{
    public sealed partial class ChangeCache
    {
        public PlayerChangeData? srcData, dstData;
        /// <summary>
        /// These flags can be written from outside, unlike the validity flags below, which only
        /// ChangeCache itself can set.
        /// </summary>
        public bool isMyPause, isOtherPause;
        public bool isControl;
        public bool isWait { get; private set; }
        public bool isSrcValid { get; private set; }
        public bool isDstValid { get; private set; }
        public bool isChangeable { get; private set; }
        public bool isOffense { get; private set; }
        public Match.Team? offenseTeam { get; private set; }
        public Match.Team? defenseTeam { get; private set; }
        public Match.Team? myTeam { get; private set; }
        public ChangeManager? changeMgr { get; private set; }
        public void Reset() { }
    }
}
