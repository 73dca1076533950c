using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>
/// The screen for substitutions during a time-out: who leaves, who comes in, and a comparison of both. The player can
/// plan several changes. The match only makes them when he has finished.
/// </summary>
[Authored("the substitutions of a match")]
public sealed class GamePlayerChangeUI : UIBase, IGameStateUI
{
    const int OutText = TextId.OutN, OkText = TextId.MessageOK, CancelText = TextId.MessageCancel;

    [Authored] BoxFrameRC? frameUI = null;
    [Authored("shown while the other side decides")] SceneObject? goWaitGroup = null;
    [Authored] SceneObject? goChangeGroup = null;
    [Authored("who could go")] GamePlayerChangeLineupUI? uiLineup = null;
    [Authored("the bench")] GamePlayerChangeSubPlayerUI? uiSubPlayers = null;
    [Authored("who goes beside who comes")] GamePlayerChangeCompareUI? uiCompare = null;
    [Authored] Button? button_Complete = null, button_Change = null, button_OutPlayerChange = null;
    [Authored("the empty place of who comes")] Image? img_InPlayerSlot = null;
    [Authored] Label? txt_OutName = null;
    [Authored] UnitStringUI? unit_Strings = null;
    [Authored("says whether he may go")] SceneObject? go_ChangeableDesc = null, go_NotChangeableDesc = null;

    MatchUI.ChangeCache? changeCache;
    bool isWaitMode, isChangeablePlayer = true;
    int selectedOutPlayerIdx;

    static GameManager? gameMgr => TheMatch.gameMgr;
    static ChangeManager? changeMgr => gameMgr?.gameAct.change.manager;

    public override void Init()
    {
        base.Init();
        unit_Strings?.Apply();
        frameUI?.onClickClose?.Add(OnClickClose);
        if (uiLineup != null) uiLineup.onSelectPlayer = OnSelectMainPlayer;
    }

    // --- States

    public void OnEnter(GameStateType state)
    {
        if (state != GameStateType.Pause)
        {
            SetActive(false);
            return;
        }
        selectedOutPlayerIdx = 0;
        uiLineup?.ResetSelectedIndex();
        uiLineup?.SetActive(false);
        SetActive(true);
        Apply();
    }

    public void OnUpdate(GameStateType state)
    {
        if (changeCache is not { } cache || gameMgr is not { } match) return;
        bool isMine = match.gameInfo.isMyPause;
        if (isMine && !cache.isMyPause)
        {
            TakePauses(cache, match);
            ApplyChange();
        }
        else if (!isMine && !isWaitMode)
        {
            TakePauses(cache, match);
            ApplyWait();
        }
    }

    public void OnExit(GameStateType state) { }

    static void TakePauses(MatchUI.ChangeCache cache, GameManager match) => (cache.isMyPause, cache.isOtherPause) = (match.gameInfo.isMyPause, match.gameInfo.isOtherPause);

    // --- What is shown

    public void Apply()
    {
        if (gameMgr is not { } match) return;
        changeCache ??= new MatchUI.ChangeCache();
        changeCache.Reset();
        TakePauses(changeCache, match);
        changeCache.isControl = match.awayTeam.isControl || match.homeTeam.isControl;
        if (changeCache.isWait)
        {
            if (IsOtherPerson(match.awayTeam) || IsOtherPerson(match.homeTeam)) ApplyWait();
        }
        else if (changeCache.isControl)
        {
            ApplyChange();
            ApplyButton();
        }

        static bool IsOtherPerson(Team team) => team is { controlType: ControlType.Player, isMyTeam: false };
    }

    void ApplyChange()
    {
        ApplyGroup(false);
        RefreshChange();
    }

    void ApplyWait() => ApplyGroup(true);

    void ApplyGroup(bool isWait)
    {
        isWaitMode = isWait;
        UIUtil.SetActive(goWaitGroup, isWait);
        UIUtil.SetActive(goChangeGroup, !isWait);
    }

    /// <summary>
    /// Hides the button that chooses another player to replace: while the own team bats with no runners, only the batter
    /// can be replaced.
    /// </summary>
    void ApplyButton() =>
        UIUtil.SetActive(button_OutPlayerChange, changeCache is { isOffense: false } || AIFunc.GetBaseRunnerState() != BaseRunnerState.None);

    /// <summary>Shows the chosen place again after a change, with the player who has it now. Nobody is chosen to come in.</summary>
    void RefreshChange()
    {
        if (changeCache is not { } cache || changeMgr?.mainPlayers is not { } standing) return;
        cache.srcData = standing[selectedOutPlayerIdx];
        SetOutPlayerRoleName();
        if (uiSubPlayers != null)
        {
            uiSubPlayers.onSelectPlayer = OnSelectSubPlayer;
            uiSubPlayers.Apply(cache);
        }
        uiCompare?.Apply(cache);
        Refresh();
    }

    void Refresh()
    {
        CheckChangeCondition();
        uiCompare?.Refresh();
        uiSubPlayers?.Refresh();
        uiSubPlayers?.SetEnabled(isChangeablePlayer);
        uiSubPlayers?.RefreshSelectState();
        RefreshButton();
    }

    /// <summary>A pitcher has to face a batter before he may go.</summary>
    void CheckChangeCondition()
    {
        isChangeablePlayer = changeCache?.srcData is not { isValid: true } going || !going.lineupData.IsPitcherPosition()
            || (going.player!.recorder?.GetRecord(PitcherRecord.Type.OpponentBat) ?? 0) > 0;
        UIUtil.SetImage(img_InPlayerSlot, Manage.Utility.GetSpriteAtlas(SpriteAtlasType.PlayerCardCommon), isChangeablePlayer ? "card_empty" : "card_closed");
        UIUtil.SetActive(go_ChangeableDesc, isChangeablePlayer);
        UIUtil.SetActive(go_NotChangeableDesc, !isChangeablePlayer);
    }

    /// <summary>
    /// Shows the role of the player who leaves. It is taken from the chosen place, since a player who was just put there
    /// has no role on the field yet.
    /// </summary>
    void SetOutPlayerRoleName()
    {
        var role = changeCache is { isOffense: true } ? E_PLAYER_POSITION.ePP_BATTER + selectedOutPlayerIdx : E_PLAYER_POSITION.ePP_P + selectedOutPlayerIdx;
        UIUtil.SetText(txt_OutName, OutText, Manage.Utility.GetPlayerRoleName(role));
    }

    void RefreshButton()
    {
        bool isPicked = changeCache is { isChangeable: true };
        UIUtil.SetActive(button_Change, isPicked);
        UIUtil.SetActive(button_Complete, !isPicked);
    }

    // --- Choosing players

    [Authored]
    public void OnClickChangeOutPlayer()
    {
        if (changeCache == null || uiLineup == null) return;
        uiLineup.SetActive(true);
        uiLineup.Apply(changeCache);
    }

    public void OnSelectMainPlayer(PlayerChangeData? data, int index)
    {
        if (changeCache is not { } cache || data is not { isValid: true }) return;
        bool wasPitcher = cache.srcData is { } before && before.lineupData.IsPitcherPosition();
        cache.srcData = data;
        selectedOutPlayerIdx = index;
        SetOutPlayerRoleName();
        // Only a pitcher can replace a pitcher.
        if (wasPitcher != data.lineupData.IsPitcherPosition() && cache.dstData != null)
        {
            cache.dstData = null;
            AppSound.PlayUISound(UIEffectSound.Select);
        }
        Refresh();
    }

    public void OnSelectSubPlayer(PlayerChangeData? data)
    {
        if (changeCache is not { } cache || !isChangeablePlayer) return;
        if (data is { isValid: true } && cache.dstData?.cardTID == data.cardTID) cache.dstData = null;
        else
        {
            cache.dstData = data;
            AppSound.PlayUISound(UIEffectSound.Select);
        }
        Refresh();
    }

    [Authored]
    public void OnClickChange()
    {
        if (changeCache is not { } cache || !isChangeablePlayer) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (!cache.isChangeable) return;
        var position = cache.srcData!.position;
        if (position == PlayerPosition.DH || cache.dstData!.player!.playerBase.GetPositionStat(position) > 0) PlayerChange();
        else Ask(TextId.HeIsWeakAtThisPosition, TextId.ChangePosition, PlayerChange);
    }

    void PlayerChange()
    {
        // If the change isn't possible, the choice stays.
        if (changeCache is not { isChangeable: true } cache || changeMgr?.Change(cache.dstData!.cardTID, cache.srcData!.cardTID) != true) return;
        cache.Reset();
        RefreshChange();
    }

    // --- Leaving

    [Authored]
    public void OnClickComplete()
    {
        if (changeCache == null || changeMgr is not { } manager) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (manager.ChangeComplete(out var changes)) Ask(TextId.MakeTheseSubstitutions, TextId.OK, () => TheMatch.gameInterface?.OnPlayerChange(changes));
        else Ask(TextId.NothingWasChangedLeave, TextId.MatchNotice, OnCancel);
    }

    [Authored]
    public void OnClickReset()
    {
        Ask(TextId.UndoAllChanges, TextId.MatchNotice2, () =>
        {
            changeMgr?.Reset();
            changeCache?.Reset();
            RefreshChange();
        });
        AppSound.PlayUISound(UIEffectSound.Ok);
    }

    void OnClickClose() => Ask(TextId.LeaveWithoutSavingTheChanges, TextId.MatchNotice, OnCancel);

    static void Ask(int message, int title, Action onOk) => MessageBoxUI.Open(MsgType.OkCancel, answer =>
    {
        if (answer == MsgID.Ok) onOk();
    }, message, title, OkText, CancelText);

    /// <summary>The back key closes the list of players who can be replaced. If that isn't open, it closes this screen.</summary>
    public override bool Shuts()
    {
        if (uiLineup is { isActive: true }) uiLineup.SetActive(false);
        else OnCancel();
        return true;
    }

    public void OnCancel()
    {
        // A request for a change is under way, perhaps one of the computer's team. The match waits for the answer.
        if (Packet.IsLock(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE)) return;
        Close();
        changeMgr?.Clear();
        TheMatch.gameInterface?.OnChangePlayerCancel();
    }

    public void Close()
    {
        if (gameMgr is not { isNetworkGame: true }) SetActive(false);
    }
}
