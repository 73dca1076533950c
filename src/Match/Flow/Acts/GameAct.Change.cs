using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>Relief pitchers and pinch hitters of a computer team, and the substitutions of the current turn.</summary>
public sealed partial class GameAct
{
    const int FirstOnBench = 9, LastOnBench = 13, CloserSlot = 11;

    /// <summary>Runs by which the fielding side is ahead. Decisions about pinch hitters use it, too.</summary>
    static int Margin(GameManager gameMgr)
    {
        int home = gameMgr.gameInfo.homeScore - gameMgr.gameInfo.awayScore;
        return gameMgr.defenseTeam == gameMgr.homeTeam ? home : -home;
    }

    // --- Relievers

    /// <summary>
    /// The chance of a new pitcher, in percent. It rises if he is tired or gives up many hits, and if the situation calls for
    /// another pitcher.
    /// </summary>
    public static float GetPitcherChangePercentage(GameManager gameMgr)
    {
        if (gameMgr.defenseTeam.pitcher is not { } pitcher) return 0;
        var (info, position) = (gameMgr.gameInfo, pitcher.playerBase.mainPosition);
        int runners = 0;
        for (int i = 0; i < 3; i++)
            if (gameMgr.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i) != null) runners |= 1 << i;
        var now = new ReliefMoment(info.inning, info.outCount, info.ballCount, Margin(gameMgr), runners, 1 - pitcher.remainStaminaRate);
        return AiPitcherChangeDefineTBL.GetData(ReliefRules.Points(type => AiPitcherChangeTBL.GetData(type, position), type => Record(pitcher, type), now), position);
    }

    static int Record(Player player, PitcherRecord.Type type) => player.recorder?.GetRecord(type) ?? 0;
    static int Record(Player player, BatterRecord.Type type) => player.recorder?.GetRecord(type) ?? 0;

    public static Player? GetPitcherChange(GameManager gameMgr)
    {
        if (gameMgr.defenseTeam.pitcher is not { playerBase.isPitcher: true, pitchCount: > 0 } current) return null;
        if (Record(current, PitcherRecord.Type.OpponentBat) < 1) return null;
        return Reliever(gameMgr, gameMgr.gameInfo.inning) ?? Reliever(gameMgr, inning: 0);
    }

    static Player? Reliever(GameManager gameMgr, int inning)
    {
        if (AiPitcherChangeConditionTBL.GetData(inning)?.getCondition(Margin(gameMgr)) is not { } condition) return null;
        foreach (int slot in condition.pitcherIndex)
            if (Changeable(gameMgr.defenseTeam.pitchers, slot) is { } reliever) return reliever;
        return null;
    }

    static Player? Changeable(Player?[] players, int slot) => (uint)slot < (uint)players.Length && players[slot] is { isChangeable: true } player ? player : null;

    /// <summary>In an all-star game, each pitcher pitches one inning, and the closer the last one.</summary>
    public static Player? GetPitcherChange_AllStar(GameManager gameMgr)
    {
        var team = gameMgr.defenseTeam;
        if (team.pitcher is not { } current) return null;
        if (current is { playerBase.isPitcher: true, pitchCount: 0 } || Record(current, PitcherRecord.Type.Outs) < 3) return null;
        if (gameMgr.gameInfo.inning == MatchLength.Innings && Changeable(team.pitchers, CloserSlot) is { } closer) return closer;
        for (int slot = 1; slot <= CloserSlot; slot++)
            if (Changeable(team.pitchers, slot) is { } next) return next;
        return null;
    }

    // --- Pinch hitters

    /// <summary>The chance of a pinch hitter, in percent. It rises late in the game, and for a batter who has had no success in it.</summary>
    public static float GetBatterChangePercentage(GameManager gameMgr) => gameMgr.attackTeam.curBatter is { } batter
        ? AiBatterChangeDefineTBL.GetData(PinchRules.Points(AiBatterChangeTBL.GetData, type => Record(batter, type), gameMgr.gameInfo.inning)) : 0;

    public static Player? GetBatterChange(GameManager gameMgr)
    {
        var team = gameMgr.attackTeam;
        if (team.curBatter is not { } batter || gameMgr.defenseTeam.pitcher is not { } pitcher || Record(batter, BatterRecord.Type.Bat) < 1) return null;
        if (AIBatterChangeConditionTBL.GetData(gameMgr.gameInfo.inning) is not { } conditions) return null;
        int margin = Margin(gameMgr);
        foreach (var condition in conditions.lstData)
        {
            if (!condition.IsOk(margin, (int)gameMgr.gameInfo.inningType)) continue;
            for (int slot = FirstOnBench; slot <= LastOnBench; slot++)
                if (Changeable(team.batters, slot) is { } candidate && IsBetter(candidate, batter, pitcher, condition)) return candidate;
        }
        return null;
    }

    static bool IsBetter(Player candidate, Player batter, Player pitcher, AIBatterChangeConditionTBL.Condition condition)
    {
        // Anybody may bat for the designated hitter, as he has no place in the field.
        if (condition.nSamePos > 0 && batter.batterPos != PlayerPosition.DH && candidate.playerBase.GetPositionStat(batter.batterPos) < GameGlobal.minStatusLimit) return false;
        if (condition.nDiffHand > 0 && candidate.playerBase.isLeftHit == pitcher.playerBase.isLeftThrowHand) return false;
        return IsAhead(PlayerStat.B_Contact, condition.nStatGap[0]) && IsAhead(PlayerStat.B_Power, condition.nStatGap[1]);

        bool IsAhead(PlayerStat stat, int gap) =>
            gap <= 0 || candidate.playerAttribute.GetStat(stat, false) - batter.playerAttribute.GetStat(stat, false) >= gap;
    }

    public sealed partial class Change : Act
    {
        bool isRefused;

        public Change(GameManager gameMgr) : base(gameMgr) { }

        /// <summary>Substitutions that have been made since the last <see cref="Clear"/>. The one to be shown is the first.</summary>
        public List<ChangeInfo> offenseTeamChangeList { get; } = [];
        public List<ChangeInfo> defenseTeamChangeList { get; } = [];
        /// <summary>The current role of the player who is shown coming in.</summary>
        public E_PLAYER_POSITION offenseTeamChangeRole { get; private set; }
        public E_PLAYER_POSITION defenseTeamChangeRole { get; private set; }
        public ChangeManager manager { get; } = new();

        /// <summary>
        /// Called before each plate appearance. Returns true if a substitution has begun: then the batter waits, and the
        /// match goes on when the server has answered.
        /// </summary>
        public bool CheckChangeAIPlayer()
        {
            if (isRefused) return isRefused = false;
            if (defenseTeam.isAI && (CheckPitcher() || CheckDefender())) return true;
            return attackTeam.isAI && (CheckBatter() || CheckRunner());
        }

        public bool CheckPitcher() => MatchUtility.CheckRandomPer100(GetPitcherChangePercentage(gameMgr)) &&
            Substitute(gameMgr.isAllStar ? GetPitcherChange_AllStar(gameMgr) : GetPitcherChange(gameMgr), defenseTeam.pitcher, isAttack: false);

        public bool CheckBatter() => MatchUtility.CheckRandomPer100(GetBatterChangePercentage(gameMgr)) &&
            Substitute(GetBatterChange(gameMgr), attackTeam.curBatter, isAttack: true);

        // The computer never changes fielders or runners.
        public bool CheckDefender() => false;
        public bool CheckRunner() => false;

        bool Substitute(Player? inPlayer, Player? outPlayer, bool isAttack)
        {
            if (inPlayer == null || outPlayer == null) return false;
            manager.Clear();
            manager.Start(isAttack);
            List<ChangeData> changes = [];
            bool isPlanned = manager.Change(inPlayer.cardTID, outPlayer.cardTID) && manager.ChangeComplete(out changes);
            // If the plan stayed open, the next batter wouldn't come to bat.
            manager.Clear();
            if (!isPlanned) return false;

            var team = isAttack ? attackTeam : defenseTeam;
            gameMgr.gameSound?.PlaySound(EffectSoundType.CallTime);
            if (gameMgr.gameKeeper == null || GameKeeper.onSendPlayerChange == null)
            {
                ChangePlayer(team, changes, null);
                gameMgr.SetGameState(GameStateType.ChangePlayer);
                return true;
            }
            if (!GameKeeper.OnSend_INGAME_PLAYER_CHANGE(team.fieldType, changes).isOK) return false;
            (gameInfo.isMyPause, gameInfo.isOtherPause) = (team.isMyTeam, !team.isMyTeam);
            gameMgr.SetGameState(GameStateType.Pause, force: true);
            return true;
        }

        /// <summary>
        /// Called if the server has refused the substitution. The batter comes to bat as usual, and the computer doesn't ask
        /// again for him.
        /// </summary>
        public void OnRefused()
        {
            Clear();
            (gameInfo.isMyPause, gameInfo.isOtherPause, isRefused) = (false, false, true);
            gameInterface.OnPause(false);
            gameMgr.SetGameState(GameStateType.BatterAdmission, force: true);
        }

        public void ChangePlayer(FieldType side, List<ChangeData> changes, int[]? runnerTIDs) =>
            ChangePlayer(side == FieldType.Away ? gameMgr.awayTeam : gameMgr.homeTeam, changes, runnerTIDs);

        public void ChangePlayer(Team team, List<ChangeData> changes, int[]? runnerTIDs)
        {
            bool isAttack = team == attackTeam;
            foreach (var change in changes)
            {
                // Plans and the server's answers don't contain the inning.
                int inning = change.inning > 0 ? change.inning : gameInfo.inning;
                if (!team.ChangePlayer(inning, change.outCardTID, change.inCardTID) || !isAttack || runnerTIDs == null) continue;
                int onBase = Array.IndexOf(runnerTIDs, change.outCardTID);
                if (onBase >= 0) SynchRunner(E_PLAYER_POSITION.ePP_RUNNER_1B + onBase, change.inCardTID);
            }
            if (isAttack) Sort(offenseTeamChangeList, ChangeInfo.SortOffense);
            else Sort(defenseTeamChangeList, ChangeInfo.SortDefense);
        }

        /// <summary>Puts the changes that are to be shown first. Apart from that, their order stays the same.</summary>
        static void Sort(List<ChangeInfo> changes, Comparison<ChangeInfo> order)
        {
            ChangeInfo[] sorted = [.. changes.Order(Comparer<ChangeInfo>.Create(order))];
            changes.Clear();
            changes.AddRange(sorted);
        }

        public void SynchRunner(E_PLAYER_POSITION role, int cardTID)
        {
            if (role is < E_PLAYER_POSITION.ePP_RUNNER_1B or > E_PLAYER_POSITION.ePP_RUNNER_3B) return;
            if (playerMgr.GetPlayer(role) is not { } runner || runner.cardTID == cardTID) return;
            Engine.DestroyRunner(role);
            playerMgr.CreateRunner(role, cardTID);
        }

        /// <summary>Creates all three runners anew if there is a difference on any base.</summary>
        public static void SynchRunner(int runner1B, int runner2B, int runner3B)
        {
            if (TheMatch.gameMgr?.playerMgr is not { } players) return;
            ReadOnlySpan<int> wanted = [runner1B, runner2B, runner3B];
            bool isSame = true;
            for (int i = 0; i < wanted.Length; i++)
                isSame &= (players.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i)?.cardTID ?? 0) == wanted[i];
            if (isSame) return;
            Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner);
            for (int i = 0; i < wanted.Length; i++) players.CreateRunner(E_PLAYER_POSITION.ePP_RUNNER_1B + i, wanted[i]);
        }

        public void AddData(Team? team, ChangeInfo? info)
        {
            if (team == null || info == null) return;
            (team == attackTeam ? offenseTeamChangeList : defenseTeamChangeList).Add(info);
        }

        public void SetChangePlayerRole(bool isAttack, E_PLAYER_POSITION role)
        {
            if (isAttack) offenseTeamChangeRole = role;
            else defenseTeamChangeRole = role;
        }

        public void Clear()
        {
            offenseTeamChangeList.Clear();
            defenseTeamChangeList.Clear();
            offenseTeamChangeRole = defenseTeamChangeRole = E_PLAYER_POSITION.ePP_NONE;
            manager.Clear();
        }
    }
}
