/*
 * Lets the player switch to another roster or copy one into a free place. RosterChangeBoxUI gives
 * each RosterChangeUI panel its number and state, takes the panels' callbacks and sends the
 * requests; the handlers registered in Init finish the work when the answer arrives. A panel draws
 * its roster or the sources to copy, and keeps the selected source in selectedRoster. The box
 * makes sure that one panel at a time has a selection, as a panel doesn't know the others.
 */
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// Shows the player's rosters side by side. One of them is in use. A free place can get a copy of another roster, and the
/// remaining places need an upgrade.
/// </summary>
[Authored("the choice of a roster")]
public sealed class RosterChangeBoxUI : BoxUI
{
    [Authored("a panel for each place")] RosterChangeUI[] lstRoster = [];

    readonly PacketRegister pk = new();

    public static RosterChangeBoxUI? Open()
    {
        var box = MainUI.ActiveUI<RosterChangeBoxUI>(eUIRootType.Overlay, UI.RosterChangeBoxUI, new UIResc("PlayerManagement", "RosterChangeBoxUI"), 920);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        foreach (var place in lstRoster)
        {
            place.Init();
            (place.onChangeRoster, place.onCopyRoster, place.onSelectRoster) = (OnChangeRoster, OnCopyRoster, OnSelectRoster);
        }
        pk.Register(PROTOCOL_TYPE.A_ROSTER_CHANGE, UI.RosterChangeBoxUI, () =>
        {
            ToastUI.Active(TextId.ThisRosterIsNowInUse);
            // A change of roster ends the choice and closes the box, whereas a copy keeps it open
            // and draws the panels again with the new counts.
            OnClose();
        });
        pk.Register(PROTOCOL_TYPE.A_ROSTER_COPY, UI.RosterChangeBoxUI, () =>
        {
            ToastUI.Active(TextId.TheRosterWasCopied);
            Apply();
        });
    }

    /// <summary>
    /// Removes the handlers that Init registered, so that answers no longer reach this box.
    /// </summary>
    public override void Clear() => pk.Clear();

    public void Apply()
    {
        var team = UserTeamManager.Inst;
        int owned = team.rosterCount, open = team.openRosterCount;
        // Places below owned are Active, those from there up to open are Copy, the rest Lock. With
        // 2 owned and 3 open, places 0 and 1 are Active, 2 is Copy and 3 is Lock.
        for (int i = 0; i < lstRoster.Length; i++)
            lstRoster[i].Apply(i, owned, team.FindRoster(i), i < owned ? RosterChangeUI.State.Active : i < open ? RosterChangeUI.State.Copy : RosterChangeUI.State.Lock);
    }

    void OnChangeRoster(int rosterNo)
    {
        // A roster that is already in use needs no request: the player gets the same message at
        // once and the box closes.
        if (rosterNo != UserInfo.Inst.selectRosterNo)
        {
            GProtocol.OnSend_R_ROSTER_CHANGE((byte)rosterNo);
            return;
        }
        ToastUI.Active(TextId.ThisRosterIsNowInUse);
        OnClose();
    }

    /// <summary>Only one place has a selected source at a time: the one that was touched last.</summary>
    void OnSelectRoster(int rosterNo)
    {
        foreach (var place in lstRoster) place.SetSelectRoster(place.rosterNo == rosterNo);
    }

    /// <summary>Copies a roster. The places have to be filled in order.</summary>
    static void OnCopyRoster(int source, int target)
    {
        // The target may be at most the first free place. With 2 rosters, target 2 is sent, but
        // target 3 gives the message because place 2 is still empty.
        if (UserTeamManager.Inst.rosterCount < target) ToastUI.Active(TextId.FillTheRosterBeforeItFirst);
        else GProtocol.OnSend_R_ROSTER_COPY((byte)source, (byte)target);
    }
}

/// <summary>A place for a roster, in one of three states.</summary>
[Authored("a place for a roster")]
public sealed class RosterChangeUI : UIBase, IFrame
{
    public enum State { Active, Copy, Lock, Max }

    /// <summary>A roster that can be copied here.</summary>
    public sealed class SourceUI
    {
        [Authored] Button? button_Roster = null;
        [Authored] Label? label_Roster = null;
        [Authored("it is chosen")] SceneObject? selectGroup = null;

        public bool isThere { get; private set; }

        public void Apply(int name, bool isThere)
        {
            this.isThere = isThere;
            UIUtil.SetText(label_Roster, name);
            UIUtil.SetButtonEnabled(button_Roster, isThere);
            // Must follow the assignment of isThere, which SetSelect reads.
            SetSelect(false);
        }

        public void SetSelect(bool isChosen) => UIUtil.SetActive(selectGroup, isThere && isChosen);
    }

    /// <summary>
    /// Not 0, since 0 is the number of the first roster.
    /// </summary>
    const int None = -1;

    [Authored("by State")] SceneObject[] goState = [];
    [Authored] Label? label_Letter = null;
    [Authored("it plays now")] SceneObject? playsGroup = null;
    [Authored] Label? label_RosterRating = null;
    [Authored] Label? label_PitcherRatingTitle = null;
    [Authored] Label? label_PitcherRating = null;
    [Authored] Label? label_BatterRatingTitle = null;
    [Authored] Label? label_BatterRating = null;
    [Authored] Label? label_UniformTitle = null;
    [Authored] Label? label_UniformLimit = null;
    [Authored] RawImage? txt_Uniform = null;
    [Authored] Label? label_TeamBuffTitle = null;
    [Authored] PlayerTeamBuffSlotItemUI[] teamBuffItems = [];
    [Authored] Label? label_CopyRoster = null;
    [Authored("in the order of the rosters")] SourceUI[] sources = [];
    [Authored] Button? btn_Copy = null;
    [Authored] Label? label_CopyRosterOK = null;
    [Authored] Label? label_Lock = null;

    TeamUniformBase? uniformBase;
    /// <summary>
    /// True only while uniformBase is set and its time is running; Frame relies on this when it
    /// reads uniformBase without a null check.
    /// </summary>
    bool isUpdate;
    /// <summary>
    /// Passed by reference to HasTicked, so that the timer text is written on a tick and not in
    /// each frame.
    /// </summary>
    double shown;
    int selectedRoster = None;

    public int rosterNo { get; private set; }
    public Action<int>? onChangeRoster { get; set; }
    public Action<int, int>? onCopyRoster { get; set; }
    public Action<int>? onSelectRoster { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_PitcherRatingTitle, TextId.RosterPitchers);
        UIUtil.SetText(label_BatterRatingTitle, TextId.RosterBatters);
        UIUtil.SetText(label_UniformTitle, TextId.RosterUniform);
        UIUtil.SetText(label_TeamBuffTitle, TextId.RosterTeamBuffs);
        UIUtil.SetText(label_CopyRoster, TextId.CopyARosterToHere);
        UIUtil.SetText(label_CopyRosterOK, TextId.RosterOK);
        UIUtil.SetText(label_Lock, TextId.RosterLocked);
    }

    /// <param name="owned">How many rosters there are to copy.</param>
    public void Apply(int number, int owned, Roster? roster, State state)
    {
        (rosterNo, isUpdate) = (number, false);
        // The groups are indexed by the number of the State, so their order in the layout must be
        // Active, Copy, Lock.
        for (int i = 0; i < goState.Length; i++) UIUtil.SetActive(goState[i], i == (int)state);
        UIUtil.SetText(label_Letter, RosterPreviewToolTipUI.LetterOf(number));
        UIUtil.SetActive(label_Letter?.Object.Parent, state != State.Lock);
        for (int i = 0; i < sources.Length; i++) sources[i].Apply(TextId.CopySources[i], i < owned);
        // Also drops a selection from before this Apply and disables the copy button.
        SetSelectRoster(false);
        if (state == State.Active && roster != null) SetRoster(roster);
    }

    // --- A place with a roster

    void SetRoster(Roster roster)
    {
        UIUtil.SetActive(playsGroup, rosterNo == UserInfo.Inst.selectRosterNo);
        UIUtil.SetText(label_RosterRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(rosterNo)));
        UIUtil.SetText(label_PitcherRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterPitchers(rosterNo)));
        UIUtil.SetText(label_BatterRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterBatters(rosterNo)));
        // A null slot is skipped, and its item isn't redrawn.
        for (int i = 0; i < teamBuffItems.Length; i++)
            if (roster.teamBuffs[i] is { } slot) teamBuffItems[i].Apply(slot, roster);
        uniformBase = TeamUniformManager.Inst.GetUniform(roster.uniformID);
        // Without uniform data, the image and the limit text aren't touched, and isUpdate stays
        // false from Apply.
        if (uniformBase?.uniformData is not { } uniform) return;
        UIUtil.SetRawImage(txt_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniform.icon));
        isUpdate = !uniformBase.isUnlimited;
        if (isUpdate) SetUniformTimer();
        else UIUtil.SetText(label_UniformLimit, TextId.UniformOwnedForGood);
    }

    void SetUniformTimer()
    {
        // Once the uniform is no longer held, this writes the expired text and turns the updates
        // off, so Frame does nothing more until the next Apply.
        isUpdate = uniformBase!.isHave;
        if (isUpdate) UIUtil.SetText(label_UniformLimit, Manage.Utility.ToExpireTimerString(uniformBase.expireTimer));
        else UIUtil.SetText(label_UniformLimit, TextId.Expired);
    }

    void IFrame.Frame()
    {
        // Tests isHave before the tick, so that the end of the time is shown at once and doesn't
        // wait for HasTicked.
        if (isUpdate && (!uniformBase!.isHave || uniformBase.expireTimer.HasTicked(ref shown))) SetUniformTimer();
    }

    [Authored]
    public void OnClickRoster()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onChangeRoster?.Invoke(rosterNo);
    }

    // --- A free place

    /// <summary>Selects the roster to copy. Pressing the same one again removes the selection.</summary>
    [Authored]
    public void OnRosterSelectChangeValue(int source)
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        bool isChosen = selectedRoster != source;
        // Set before the callback, because the box answers by calling SetSelectRoster on each
        // panel, and this one then draws the new value. With source 1 selected, pressing 1 gives
        // None and pressing 0 moves the selection to 0.
        selectedRoster = isChosen ? source : None;
        if (isChosen) onSelectRoster?.Invoke(rosterNo);
        else SetSelectRoster(false);
    }

    /// <summary>Shows the selection, or removes it if it belongs to another place.</summary>
    public void SetSelectRoster(bool isHere)
    {
        // With isHere true the stored source is kept and just drawn; with false it is cleared
        // first, which also disables the copy button.
        if (!isHere) selectedRoster = None;
        for (int i = 0; i < sources.Length; i++) sources[i].SetSelect(i == selectedRoster);
        UIUtil.SetButtonEnabled(btn_Copy, selectedRoster != None);
    }

    [Authored]
    public void OnCopyRoster()
    {
        if (selectedRoster == None) return;
        AppSound.PlayUISound(UIEffectSound.Ok);
        // The order is source, then target: this place is the one that gets the copy.
        onCopyRoster?.Invoke(selectedRoster, rosterNo);
    }
}
