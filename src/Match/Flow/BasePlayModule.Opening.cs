/*
 * Leads the match from waiting through the presentation of stadium and teams to the admission of
 * pitcher and batter and on to the first pitch, and brings substitutes on. The enter steps set up
 * players, camera, sound and panels, and most update steps use HandOver to name the state that
 * follows. Players are created before the events, records and panels that need them. Two flags,
 * cleared at the end of a turn, remember whose admission has been seen. A substitution joins the
 * usual way again at PlayerCompare.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

/// <summary>The opening, a batter's way to the plate, and substitutions.</summary>
public abstract partial class BasePlayModule
{
    // --- Before the presentation

    protected virtual void OnEnterWait() => gameDirection.PlayDirection(IngameDirectionType.Wait_01);

    // --- The opening

    protected virtual void OnEnterStadiumInfo()
    {
        gameSound.PlaySound(EffectSoundType.InGameStart);
        HearCrowd();
        StartRecords();
        // Pitcher and fielders have to exist before Setup goes out to the defence and before
        // status and records are refreshed.
        playerMgr.CreatePitcher();
        playerMgr.CreateDefender();
        Defense(DEFENSE_EVENT_TYPE.Setup);
        match.OnReset();
        match.RefreshPlayerStatus();
        match.RefreshPlayerRecord();
        gameDirection.PlayDirection(IngameDirectionType.Start);
        gameSound.PlayCommentary(CommentarySituation.Opening);
        SetupCoaches();
    }

    /// <summary>A restored match already has its statistics, and with them the pitchers who may win or lose it.</summary>
    static void StartRecords()
    {
        // OnGameStart also runs when there is no dataMgr at all. Only an existing gameLoader holds
        // it back.
        if (TheMatch.dataMgr?.gameLoader == null) GameRecorder.OnGameStart();
    }

    /// <summary>
    /// The coaches are those of the side at bat: in the bottom half the home team bats, so Bottom
    /// leads to SetupHome. Half inning and attacking team are both read here, so after a change of
    /// sides this must be called last, as OnExitChangeInning does.
    /// </summary>
    static void SetupCoaches() =>
        Engine.EVENT_MANAGER.OnEvent_Coach(gameInfo.inningType == InningType.Bottom ? COACH_EVENT_TYPE.SetupHome : COACH_EVENT_TYPE.SetupAway, attackTeam.teamInfo.uniformTID);

    protected virtual void OnUpdateStadiumInfo() => HandOver(GameStateType.StadiumIntro, GameStateType.TeamIntro);

    protected virtual void OnEnterTeamIntro() => gameDirection.PlayDirection(IngameDirectionType.Lineup_Def);
    protected virtual void OnUpdateTeamIntro() => HandOver(GameStateType.TeamIntro, GameStateType.DefenseLineupInfo);

    protected virtual void OnEnterDefenseLineupInfo() => gameDirection.PlayDirection(IngameDirectionType.Lineup_Def);
    protected virtual void OnUpdateDefenseLineupInfo() => HandOver(GameStateType.DefenseLineupInfo, GameStateType.AttackLineupInfo);

    protected virtual void OnEnterAttackLineupInfo() => gameDirection.PlayDirection(IngameDirectionType.Lineup_Def);
    protected virtual void OnUpdateAttackLineupInfo() => HandOver(GameStateType.AttackLineupInfo, GameStateType.PitcherAdmission);

    // --- Pitcher and batter come on

    protected virtual void OnEnterPitcherAdmission()
    {
        match.OnReset();
        gameDirection.PlayDirection(isPitcherLeft ? IngameDirectionType.PitcherAdmission_L : IngameDirectionType.PitcherAdmission_R);
        gameCamera.SetDefaultPitcherCamera();
        // Keeps CheckPitcherAdmission from showing the same panel again when the batter comes on.
        isAppearPitcherAdmission = true;
        ShowHud(pitcher, defenseTeam);
        HearCrowd();
    }

    protected virtual void OnUpdatePitcherAdmission() => HandOver(GameStateType.PitcherAdmission, GameStateType.BatterAdmission, isStopping: true);

    protected virtual void OnExitPitcherAdmission()
    {
        // In a tie-break the runner is on his base before the batter is introduced.
        if (gameInfo.isTieBreaking) ActState.SetTieBreakingRunner();
    }

    protected virtual void OnEnterBatterAdmission()
    {
        // The substitution asks for the next state itself when it is complete.
        if (gameAct.change.CheckChangeAIPlayer() || gameAct.change.manager.IsChanged())
        {
            // The stopped timer keeps this state from running out during the substitution. Nothing
            // below is done in that case; OnEnterChangePlayer creates the batter and opens his
            // at-bat in the records itself.
            timer.Active = false;
            return;
        }
        // Stays true until this batter's first Ready2Hit, which hands it to the pitcher's camera
        // and clears it afterwards.
        gameInfo.batterFirstBall = true;
        match.RefreshPlayerStatus();
        gameInfo.ClearPitchingData();
        // The batter must be there before the panels are prepared, the at-bat is recorded and his
        // side of the plate chooses the direction.
        playerMgr.CreateBatter();
        match.playerHudManager.PrepareHuds();
        GameRecorder.OnEnterAtBat(batter, pitcher);
        match.OnReset();
        match.RefreshPlayerRecord();
        gameInfo.ResetHoldCount();
        gameDirection.PlayDirection(isBatterLeft ? IngameDirectionType.BatterAdmission_L : IngameDirectionType.BatterAdmission_R);
        gameSound.StopCheer();
        ActState.PlayCheer();
        HearCrowd();
        gameSound.PlayCommentary(CommentarySituation.BatterAdmission);
        // The shift against the last batter is dropped before the formation for this one is set.
        gameAct.shift.Reset();
        gameAct.shift.OnDefenseFormation();
        TheMatch.dataMgr!.UpdateInGameMission(match, false);
        SettleFielders();
        isAppearBatterAdmission = true;
        CheckPitcherAdmission();
        IntroduceBatter();
    }

    protected abstract void OnUpdateBatterAdmission();
    protected virtual void OnExitBatterAdmission() => gameSound.StopSound(EffectSoundType.InGameStart, 0.5f);

    /// <summary>
    /// Shows the pitcher where a turn began without PitcherAdmission, as for the second batter of a
    /// half inning. It reads the flag but doesn't set it, so until the next PitcherAdmission each
    /// call shows the panel again.
    /// </summary>
    public void CheckPitcherAdmission()
    {
        if (!isAppearPitcherAdmission) ShowHud(pitcher, defenseTeam);
    }

    /// <summary>
    /// When the same batter stays up after a ball or a foul, there is no new admission, and
    /// Ready2Hit introduces him through this.
    /// </summary>
    public void CheckBatterAdmission()
    {
        if (!isAppearBatterAdmission) IntroduceBatter();
    }

    static void IntroduceBatter()
    {
        match.playerHudManager.SetBatter(batter);
        ShowHud(batter, attackTeam);
    }

    static void ShowHud(Player? player, Team team) => match.playerHudManager.ActivePlayerInfoHud(player, team.isMyTeam, true);

    /// <summary>Shows pitcher and batter before the first pitch.</summary>
    protected virtual void OnEnterPlayerCompare()
    {
        ShowBatter();
        match.OnReset();
        match.RefreshPlayerRecord();
        ActState.PlayCheer();
        HearCrowd();
        AimCamera();
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterPitchAndSteal, attackTeam.curBattingOrder);
        SettleFielders();
    }

    protected virtual void OnUpdatePlayerCompare() => HandOver(GameStateType.PlayerCompare, GameStateType.Ready2Hit);

    /// <summary>
    /// Creates the batter only if none is active, so it can be called before every pitch without
    /// replacing the one at the plate.
    /// </summary>
    protected static void ShowBatter()
    {
        if (!Engine.IsActorActive(E_PLAYER_POSITION.ePP_BATTER)) playerMgr.CreateBatter();
    }

    /// <summary>
    /// Fits the crowd to the count: at three balls and two strikes the full-count sound runs, at
    /// any other count, such as 3-1, the usual one. The other sound is stopped first, so that the
    /// two don't overlap. Call it again whenever the count may have changed.
    /// </summary>
    static void HearCrowd()
    {
        bool isFullCount = gameInfo is { strikeCount: 2, ballCount: 3 };
        gameSound.StopSound(isFullCount ? EffectSoundType.CrowdIdle : EffectSoundType.CrowdIdleFullcount);
        gameSound.PlaySound(isFullCount ? EffectSoundType.CrowdIdleFullcount : EffectSoundType.CrowdIdle);
    }

    /// <summary>
    /// Puts the fielders into their final poses. Otherwise a new shot would show them on their way back from the last play.
    /// </summary>
    static void SettleFielders()
    {
        foreach (var fielder in defenseTeam.defender.Values) fielder.actor?.animator?.Settle();
    }

    /// <summary>The batter has only just been told to get ready. This puts him into that pose at once.</summary>
    static void SettleBatter()
    {
        if (batter?.actor?.animator is not { } animator) return;
        // No time passes in this step. It comes before Settle because the new pose has only just
        // been asked for.
        animator.Advance(0);
        animator.Settle();
    }

    /// <summary>Chooses the shot for the next pitch.</summary>
    protected virtual void AimAtPitch() => AimCamera();

    /// <summary>The view from behind the player whom the user controls.</summary>
    static void AimCamera()
    {
        // Only the attacking side is asked about, so if neither team is the user's, the pitcher's
        // view is taken.
        if (attackTeam.isMyTeam) gameCamera.ActiveBatterCamera(isBatterLeft);
        else gameCamera.ActivePitcherCamera(isPitcherLeft, gameInfo.batterFirstBall, GameStateType.Ready2Hit);
    }

    // --- Substitutions

    /// <summary>The substitution has been made. Everybody takes his place, and one of the new players is shown.</summary>
    protected virtual void OnEnterChangePlayer()
    {
        gameSound.PlaySound(EffectSoundType.InGamePlayerChange);
        ballMgr.Reset();
        gameSound.StopCheer(1);
        // The old figures go before the new ones are made. All roles are created again, because
        // either side may have changed, and Setup and the at-bat record need the new players.
        Engine.SetActorActive(E_PLAYER_POSITION.ePP_BATTER, false);
        Engine.SetAllActorActive(false, true);
        playerMgr.CreatePitcher();
        playerMgr.CreateBatter();
        playerMgr.CreateDefender();
        Defense(DEFENSE_EVENT_TYPE.Setup);
        Umpires(JUDGE_EVENT_TYPE.Reset);
        match.OnReset();
        GameRecorder.OnEnterAtBat(batter, pitcher);

        var change = gameAct.change;
        // Only the first change of one side is presented. If both sides have changed, the user's
        // team decides: when it is in the field the new fielder is shown, otherwise the new batter
        // or runner. If only one side has changed, its player is shown whoever controls it.
        if (change.defenseTeamChangeList.Count > 0 && (change.offenseTeamChangeList.Count == 0 || defenseTeam.isMyTeam)) PresentFielder(change.defenseTeamChangeList[0]);
        else if (change.offenseTeamChangeList.Count > 0) PresentBatter(change.offenseTeamChangeList[0]);
    }

    /// <summary>
    /// Only a new pitcher gets commentary and a panel; a catcher or another fielder has just his
    /// scene. Without an inPlayer nothing is presented.
    /// </summary>
    void PresentFielder(ChangeInfo info)
    {
        if (info.inPlayer is not { } player) return;
        var role = player.actorPosition;
        gameAct.change.SetChangePlayerRole(false, role);
        if (role == E_PLAYER_POSITION.ePP_P)
        {
            if (defenseTeam.isMyTeam) gameCamera.SetDefaultPitcherCamera();
            gameDirection.PlayDirection(player.isLeftHand ? IngameDirectionType.ChangePitcher_L : IngameDirectionType.ChangePitcher_R);
            gameSound.PlayCommentary(CommentarySituation.PitcherChange);
            ShowHud(player, defenseTeam);
        }
        else if (role == E_PLAYER_POSITION.ePP_C) gameDirection.PlayDirection(IngameDirectionType.ChangeCatcher);
        else gameDirection.PlayDirection(IngameDirectionType.ChangeDefender, false, role);
    }

    void PresentBatter(ChangeInfo info)
    {
        if (info.inPlayer is not { } player) return;
        GameRecorder.OnSituation(GameSituationType.CHANGE_OUT, info.outPlayer, 0);
        GameRecorder.OnSituation(GameSituationType.CHANGE_IN, player, 0);
        var role = player.actorPosition;
        gameAct.change.SetChangePlayerRole(true, role);
        // A new runner leaves the batter as he is, so the formation stays and there is neither
        // commentary nor a panel. For a new batter the shift is worked out afresh below.
        if (role != E_PLAYER_POSITION.ePP_BATTER)
        {
            gameDirection.PlayDirection(IngameDirectionType.ChangeRunner, false, role);
            return;
        }
        gameDirection.PlayDirection(player.isLeftHand ? IngameDirectionType.ChangeBatter_L : IngameDirectionType.ChangeBatter_R);
        gameSound.PlayCommentary(CommentarySituation.BatterChange);
        ShowHud(player, attackTeam);
        gameAct.shift.Reset();
        gameAct.shift.OnDefenseFormation();
    }

    protected virtual void OnUpdateChangePlayer() => HandOver(GameStateType.ChangePlayer, GameStateType.PlayerCompare);

    protected virtual void OnExitChangePlayer()
    {
        gameSound.StopSound(EffectSoundType.InGamePlayerChange);
        // The lists are cleared only on leaving, because OnEnterChangePlayer chooses from them
        // whom to present.
        gameAct.change.Clear();
    }

    /// <summary>Opens the substitutions. The state lasts until the user or the server has decided.</summary>
    protected virtual void OnEnterPause()
    {
        // Whatever an earlier pause has left is dropped before the new one starts. Start is told
        // whether the user's team is at bat.
        gameAct.change.manager.Clear();
        gameAct.change.manager.Start(attackTeam.isMyTeam);
        match.RefreshPlayerStatus();
    }
}
