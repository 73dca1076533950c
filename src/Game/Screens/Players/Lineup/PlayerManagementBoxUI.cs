/*
 * Controls the lineup screen: it turns taps into requests and redraws when answers arrive. setInfo
 * is the shared state, holding the roster, the kind of change in progress and the cards involved.
 * A swap takes two taps: the first opens PlayerInfoBoxUI, whose buttons call Begin, and the next
 * tap on a card names the target and sends the request. A replacement goes through
 * PlayerChangeBoxUI with copies made by Preview. RegisterAnswers ties the server's answers to
 * Apply, which drops any change in progress and draws the roster anew.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Shows and changes the lineup of the selected roster. Each change is a request. The screen is updated by the server's
/// answer, even if another window sent the request or covers this one.
/// </summary>
[Authored("the lineup and its changes")]
public sealed class PlayerManagementBoxUI : BoxUI
{
    [Authored] PlayerManagementUI uiPlayerManagement = null!;

    readonly PacketRegister pRegister = new();
    /// <summary>
    /// Passed to PlayerManagementUI for each drawing, so what is set here decides what the next
    /// Refresh shows.
    /// </summary>
    readonly RosterSetInfo setInfo = new();

    public PlayerManagementUI getPlayerManagementUI => uiPlayerManagement;
    static UserTeamManager userTeamMgr => UserTeamManager.Inst;
    /// <summary>
    /// The requests carry the roster's number in one byte, so it has to stay within 0 to 255.
    /// </summary>
    byte rosterNo => (byte)setInfo.rosterNo;

    public static PlayerManagementBoxUI? Open()
    {
        var box = MainUI.ActiveUI<PlayerManagementBoxUI>(eUIRootType.Camera, UI.PlayerManagementBoxUI, new UIResc("PlayerManagement", "PlayerManagementBoxUI"), 960);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        uiPlayerManagement.Init();
        uiPlayerManagement.onClickRoster = OnClickRoster;
        uiPlayerManagement.onClickCard = OnClickCard;
        uiPlayerManagement.onClickOpenCard = OnClickOpenCard;
        uiPlayerManagement.onClickChangeCancel = OnClickChangeCancel;
        uiPlayerManagement.onClickBuff = OnClickBuff;
        uiPlayerManagement.onClickUniform = OnClickUniform;
        uiPlayerManagement.onClickMenu = OnClickMenu;
        setInfo.SetLineupType(RosterSetInfo.LineupType.Pitcher);
        RegisterAnswers();
    }

    void RegisterAnswers()
    {
        // Closing the choice window runs its cancel callback, which is Reset for a replacement.
        // That does no harm, as Apply resets and redraws right after it.
        pRegister.Register(PROTOCOL_TYPE.A_LINEUP_CHANGE_PLAYER, UI.PlayerManagementBoxUI, () =>
        {
            PlayerInfoBoxUI.OnClose();
            PlayerChangeBoxUI.OnClose();
            Apply();
        });
        pRegister.Register(PROTOCOL_TYPE.A_UNIFORM_EQUIP, UI.PlayerManagementBoxUI, () =>
        {
            PlayerUniformBoxUI.OnClose();
            Apply();
        });
        pRegister.Register(PROTOCOL_TYPE.A_TEAM_BUFF_SLOT_EQUIP, UI.PlayerManagementBoxUI, () =>
        {
            PlayerTeamBuffBoxUI.Close();
            Apply();
        });
        // The buff window is refreshed here instead of closed, so the player can go on and put
        // another buff into the place.
        pRegister.Register(PROTOCOL_TYPE.A_TEAM_BUFF_SLOT_UNEQUIP, UI.PlayerManagementBoxUI, () =>
        {
            PlayerTeamBuffBoxUI.OnRefresh();
            Apply();
        });
        // These answers have no window of their own to close here, so a plain Apply is enough.
        pRegister.Notice(
        [
            PROTOCOL_TYPE.A_LINEUP_SWAP_LINEINDEX, PROTOCOL_TYPE.A_LINEUP_SWAP_PLAYER, PROTOCOL_TYPE.A_LINEUP_SWAP_POSITION, PROTOCOL_TYPE.A_LINEUP_OPTIMIZE,
            PROTOCOL_TYPE.A_ROSTER_CHANGE, .. PlayerChanges.All, PROTOCOL_TYPE.A_PLAYER_STUFF_MAKE, PROTOCOL_TYPE.A_PLAYER_STUFF_RELEASE,
        ], UI.PlayerManagementBoxUI, Apply);
    }

    /// <summary>
    /// Ends the registrations, so later answers no longer reach this window through pRegister.
    /// </summary>
    public override void Clear() => pRegister.Clear();

    // --- Drawing

    public void Apply()
    {
        // Reset comes first because Refresh draws from setInfo. Any registered answer thus ends a
        // change that was waiting for its second tap.
        Reset();
        Refresh();
    }

    /// <summary>Cancels the change that the player has started, and reads the selected roster again.</summary>
    public void Reset()
    {
        // If the selected roster isn't found, the one read before stays, but the change in
        // progress is still cancelled.
        if (userTeamMgr.FindRoster(UserInfo.Inst.selectRosterNo) is { } roster) setInfo.SetRoster(roster);
        setInfo.ResetCardInfo();
    }

    /// <summary>
    /// Redraws without Reset, so a change that has just begun stays in force and can be shown.
    /// </summary>
    public void Refresh() => uiPlayerManagement.Apply(setInfo);

    protected override UIEffectSound? closeSound => UIEffectSound.Back;

    // --- A tap on a card opens its information, or completes a change

    /// <summary>
    /// Cards store their place in the roster that was read last, which may be another one by now. This reads the selected
    /// roster again.
    /// </summary>
    void ReadPlaces() => setInfo.roster?.RefreshLineup();

    void OnClickCard(PlayerBase card)
    {
        ReadPlaces();
        // What a tap means depends on the change in progress. ChangeType.Player has no case, as
        // its second card comes from PlayerChangeBoxUI.
        switch (setInfo.changeType)
        {
            case RosterSetInfo.ChangeType.None: OpenInfo(card); break;
            case RosterSetInfo.ChangeType.Position: OnActionSwapPosition(card); break;
            case RosterSetInfo.ChangeType.LineupIndex: OnActionSwapLineup(card); break;
        }
    }

    void OpenInfo(PlayerBase card)
    {
        if (setInfo.roster == null || PlayerInfoBoxUI.Open(setInfo.roster, card) is not { } box) return;
        box.onClickDetail = static man =>
        {
            PlayerInfoBoxUI.OnClose();
            PlayerDetailBoxUI.Open(man);
        };
        box.onClickChangePosition = OnClickChangePosition;
        box.onClickChangeLineup = OnClickChangeLineup;
        box.onClickChangePlayer = OnClickChangePlayer;
    }

    /// <summary>
    /// Stores the kind of change and the first card. The change then waits in setInfo until a
    /// target is chosen or Reset clears it.
    /// </summary>
    void Begin(RosterSetInfo.ChangeType change, PlayerBase card)
    {
        setInfo.SetChangeType(change);
        setInfo.SetSrcInfo(card, RosterSetInfo.SelectCardType.Lineup);
    }

    public void OnClickChangePosition(PlayerBase card)
    {
        ReadPlaces();
        // Checked before Begin, so a refusal starts no change and leaves the information window
        // open.
        if (!Manage.Utility.IsEnableSwapPositionByRoster(card, rosterNo))
        {
            ToastUI.Active(TextId.NoOneCanSwapPositions);
            return;
        }
        Begin(RosterSetInfo.ChangeType.Position, card);
        PlayerInfoBoxUI.OnClose();
        // Apply would be wrong here: it calls Reset and would cancel the change that Begin has
        // just stored.
        Refresh();
    }

    public void OnClickChangeLineup(PlayerBase card)
    {
        Begin(RosterSetInfo.ChangeType.LineupIndex, card);
        PlayerInfoBoxUI.OnClose();
        Refresh();
    }

    void OnActionSwapPosition(PlayerBase target)
    {
        // A second tap on the same card does nothing, and the change keeps waiting for another
        // target.
        if (setInfo.srcPlayer is not { } source || source.playerNO == target.playerNO) return;
        // Both men move, so both are checked: each against the position that the other has now.
        // One weak fit is enough for the question.
        if (source.IsPenaltyPosition(target.lineupPosition) || target.IsPenaltyPosition(source.lineupPosition))
            MessageBoxUI.Open(MsgType.OkCancel, answer =>
            {
                if (answer == MsgID.Ok) SendSwapPosition(source, target);
            }, TextId.HeIsWeakAtThisPosition, TextId.ChangePosition, TextId.MessageOK, TextId.MessageCancel);
        else SendSwapPosition(source, target);
    }

    /// <summary>
    /// Sends the change. It sets both cards again, as the change may have been cancelled while the player was asked, for
    /// example by a uniform whose time was over.
    /// </summary>
    void SendSwapPosition(PlayerBase source, PlayerBase target)
    {
        ReadPlaces();
        setInfo.SetSrcInfo(source, RosterSetInfo.SelectCardType.Lineup);
        setInfo.SetDestInfo(target, RosterSetInfo.SelectCardType.Lineup);
        // Must follow the setting of both cards, because isSwapPlayer and the two numbers are read
        // from setInfo.
        if (setInfo.isSwapPlayer) GProtocol.OnSend_R_LINEUP_SWAP_PLAYER(rosterNo, setInfo.srcPlayerTID, setInfo.destPlayerTID);
        else GProtocol.OnSend_R_LINEUP_SWAP_POSITION(rosterNo, setInfo.srcPlayerTID, setInfo.destPlayerTID);
    }

    void OnActionSwapLineup(PlayerBase target)
    {
        if (setInfo.srcPlayerUID == target.playerNO) return;
        // destLineupIndex in the request is read from setInfo, so the target has to be stored
        // before sending.
        setInfo.SetDestInfo(target, RosterSetInfo.SelectCardType.Lineup);
        GProtocol.OnSend_R_LINEUP_SWAP_LINEINDEX(rosterNo, (byte)setInfo.srcLineupIndex, (byte)setInfo.destLineupIndex);
    }

    void OnClickChangeCancel()
    {
        ToastUI.Active(TextId.TheChangeWasCancelled);
        Apply();
    }

    // --- Replacing a player with one from outside the roster

    public void OnClickChangePlayer(PlayerBase card)
    {
        ReadPlaces();
        var others = card.isPitcher ? Manage.Utility.GetNonRosterChangePitchers(card, rosterNo) : Manage.Utility.GetNonRosterChangeBatters(card, rosterNo);
        // For the bench and the DH any candidate will do, so counting them is enough. Other
        // positions need the test that takes the position into account.
        bool isAnybody = card.lineupPosition is PlayerPosition.BENCH or PlayerPosition.DH ? others.Count > 0 : Manage.Utility.IsEnableChangePositionByNonRoster(card, rosterNo);
        if (!isAnybody)
        {
            ToastUI.Active(TextId.NoOneElseCanTake);
            return;
        }
        // Only cards allowed at the leaving player's position remain, so the choice window can
        // offer them without a check of its own for batters.
        others.RemoveAll(other => !Manage.Utility.IsEnablePosition(card.lineupPosition, other));
        Begin(RosterSetInfo.ChangeType.Player, card);
        if (PlayerChangeBoxUI.Open(card.lineupIndex, card, Preview(others, card.lineupIndex)) is not { } box) return;
        box.onClickChange = chosen => OnActionChangePlayer(card, chosen);
        // Giving up the choice must also end the change started by Begin, or the next tap on a
        // card would be ignored by OnClickCard.
        box.onClickCancel = Reset;
    }

    /// <summary>Sends the change. It may have been cancelled while the player made his choice, so both cards are set again.</summary>
    void OnActionChangePlayer(PlayerBase leaving, PlayerBase chosen)
    {
        ReadPlaces();
        setInfo.SetSrcInfo(leaving, RosterSetInfo.SelectCardType.Lineup);
        // The chosen card is marked as coming from the lineup or from the inventory, by whether it
        // already belongs to a roster.
        setInfo.SetDestInfo(chosen, chosen.IsIncludeToRoster() ? RosterSetInfo.SelectCardType.Lineup : RosterSetInfo.SelectCardType.Inven);
        // The chosen card is a copy from Preview, so only its playerTID is sent, never its
        // previewed effects.
        GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(rosterNo, (byte)setInfo.srcLineupIndex, (byte)setInfo.srcPosition, chosen.playerTID);
    }

    /// <param name="name">The place as the screen names it, by its position. The roster uses the number in the batting order.</param>
    void OnClickOpenCard(int name)
    {
        ReadPlaces();
        // Looks for the place whose position and index give this name. If none does, the tap has
        // no effect.
        if (setInfo.roster?.lineupPlayers.FirstOrDefault(info => (int)PlayerDefineLineupPositionTBL.GetLineupType(info.position, info.index) == name) is not { } place) return;
        bool isPitcher = Manage.Utility.IsPitcher(place.index);
        if (!Manage.Utility.IsEnableChangePositionByNonRoster(isPitcher, rosterNo))
        {
            ToastUI.Active(TextId.NoOneElseCanTake);
            return;
        }
        var others = isPitcher ? Manage.Utility.GetNonRosterChangePitchers(rosterNo) : Manage.Utility.GetNonRosterChangeBatters(rosterNo);
        // No Begin is needed, as nobody leaves the place. The callback ignores the index it is
        // given, because the captured place also holds the position that the request needs.
        if (PlayerChangeBoxUI.Open(place.index, null, Preview(others, place.index)) is { } box)
            box.onClickRegister = (_, chosen) => GProtocol.OnSend_R_LINEUP_CHANGE_PLAYER(rosterNo, (byte)place.index, (byte)place.position, chosen.playerTID);
    }

    /// <summary>
    /// Returns copies of the cards with the effects of the buffs and the uniform that they would have in this place of
    /// the roster.
    /// </summary>
    List<PlayerBase> Preview(List<PlayerBase> cards, int place)
    {
        // The effects are written into the cards, so clones keep them out of the player's real
        // cards. OfType also drops a clone that came back null.
        var copies = cards.Select(static card => card.Clone()).OfType<PlayerBase>().ToList();
        foreach (var copy in copies)
        {
            // Each copy gets its new place and loses its old buffs before any buff is tested on
            // it.
            copy.SetLineupIndex(place);
            copy.teamBuff.Reset();
            // The card may still have the buffs of another roster.
            copy.teamBuffStatus?.Reset();
            // Only filled places count, and a buff is applied only if the preview test accepts
            // this copy. Without a roster there are no places to go through.
            foreach (var slot in setInfo.roster?.teamBuffs.teamBuffs ?? [])
                if (slot.isEquip && TeamBuff.Utility.PreviewTeamBuff(slot.teamBuffTID, rosterNo, copy)) TeamBuff.Utility.ApplyTeamBuff(slot.teamBuffTID, copy);
        }
        // The badge is applied once to the whole list, after the buffs, and only while the
        // roster's uniform is valid.
        if (setInfo.roster is { isTeamUniformValid: true } roster) TeamBadge.Utility.ApplyBadge(roster.badgeData, roster.uniformID, copies);
        return copies;
    }

    // --- The automatic lineup

    void OnClickAutoLineup() => MessageBoxUI.Open(MsgType.OkCancel, answer =>
    {
        if (answer == MsgID.Ok) ActionAutoLineup();
    }, TextId.SetTheBestLineupAutomatically, TextId.AutoLineup, TextId.OK, TextId.Cancel);

    void ActionAutoLineup()
    {
        var cards = CardManager.Inst.GetPlayers();
        if (cards.Count == 0 || setInfo.roster is not { } roster) return;
        var best = LineupOptimizer.AllOptimize(cards, roster.lineupPlayers);
        // Places that aren't valid count as settled. With three places, one invalid and two
        // already matching, the player only gets the message; if one of them differs, the whole
        // proposal is sent.
        if (best == null || Array.TrueForAll(best, place => !place.isValid || IsSatisfyByOptimizeLineup(roster, place))) ToastUI.Active(TextId.ThisIsAlreadyTheBestLineup);
        else GProtocol.OnSend_R_LINEUP_OPTIMIZE(rosterNo, best);
    }

    /// <summary>
    /// The same man at the same index still counts as a difference if his position would change.
    /// </summary>
    static bool IsSatisfyByOptimizeLineup(Roster roster, LineupOptimizerData place) =>
        roster.GetLineupPlayerByIndex(place.index) is { } card && card.playerTID == place.playerTID && card.lineupPosition == place.position;

    // --- Opening other windows

    void OnClickRoster() => RosterChangeBoxUI.Open();

    void OnClickBuff(Roster.TeamBuffSlotInfo slot)
    {
        // Without a completed buff there is nothing to put in, so the window doesn't open.
        if (TeamBuffManager.Inst.GetTeamBuffBaseList(TeamBuff.BuffState.Complete).Count < 1)
        {
            ToastUI.Active(TextId.YouHaveNoFinishedTeamBuff);
            return;
        }
        if (setInfo.roster is not { } roster || PlayerTeamBuffBoxUI.Open(slot, roster) is not { } box) return;
        box.onClickEquip = (place, buff) =>
        {
            // Tested at the moment of choosing, against the roster that was shown when the window
            // opened. A refusal only shows a message, and the window stays open.
            if (TeamBuff.Utility.IsEnableEquipList(roster, buff, place)) GProtocol.OnSend_R_TEAM_BUFF_SLOT_EQUIP(buff, rosterNo, (byte)place);
            else ToastUI.Active(TextId.ThisBuffCantGoInto);
        };
        box.onClickRelease = place => GProtocol.OnSend_R_TEAM_BUFF_SLOT_UNEQUIP(rosterNo, (byte)place);
    }

    void OnClickUniform()
    {
        // With fewer than two uniforms there is none to change to.
        if (TeamUniformManager.Inst.lstData.Count < 2) ToastUI.Active(TextId.YouHaveNoOtherUniform);
        else if (setInfo.roster != null && PlayerUniformBoxUI.Open(setInfo.roster) is { } box) box.onClickEquip = uniform => GProtocol.OnSend_R_UNIFORM_EQUIP(uniform, rosterNo);
    }

    void OnClickMenu(PlayerManagement.MenuIconType type)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        switch (type)
        {
            case PlayerManagement.MenuIconType.Lineup: OnClickAutoLineup(); break;
            case PlayerManagement.MenuIconType.Combine: PlayerCombineBoxUI.Open(); break;
            case PlayerManagement.MenuIconType.Equip: StuffManagerBoxUI.Open(); break;
            case PlayerManagement.MenuIconType.Inven: PlayerInvenBoxUI.Open(); break;
        }
    }
}
