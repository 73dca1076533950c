/*
 * Lets the player pick one uniform from those in TeamUniformManager for the roster given to Open.
 * Apply builds lstInfo, marks which rosters wear each uniform, and starts with no choice. Choose
 * is where the selection changes, and it updates the panel, the button and the list together.
 * OnClickEquip passes the result to onClickEquip. An item with a time limit redraws its remaining
 * time in its own Frame.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Lets the player choose one of his uniforms for a roster. The window that opens this one sends the request.</summary>
[Authored("what a roster wears")]
public sealed class PlayerUniformBoxUI : UIBase
{
    [Authored("what it wears")] PlayerUniformItemUI uiEquipUniform = null!;
    [Authored] Label? label_EquipUniformDesc = null;
    [Authored("nothing is chosen yet")] SceneObject? openGroup = null;
    [Authored("what it would wear")] SceneObject? selectUniformGroup = null;
    [Authored] PlayerUniformItemUI uiSelectUniform = null!;
    [Authored] Label? label_selectUniformDesc = null;
    [Authored] Unit.UnitScrollRectUI go_Item = null!;
    [Authored] Button? button_Equip = null;

    readonly List<TeamUniformInfo> lstInfo = [];
    /// <summary>
    /// Taken from the roster in Apply and not updated later, so Apply has to run again after a
    /// change.
    /// </summary>
    int equipUniformID;
    TeamUniformInfo? selectUniformInfo;

    public Action<int>? onClickEquip { get; set; }

    public static PlayerUniformBoxUI? Open(Roster roster)
    {
        var box = MainUI.ActiveUI<PlayerUniformBoxUI>(eUIRootType.Overlay, UI.PlayerUniformBoxUI, new UIResc("PlayerManagement", "PlayerUniformBoxUI"), 930);
        box?.Apply(roster);
        return box;
    }

    public static void OnClose() => MainUI.GetUI<PlayerUniformBoxUI>(UI.PlayerUniformBoxUI)?.Close();

    [Authored] public void Close() => SetActive(false);

    public override bool Shuts()
    {
        Close();
        return true;
    }

    public override void Init() => go_Item.Init();

    public void Apply(Roster roster)
    {
        equipUniformID = roster.uniformID;
        lstInfo.Clear();
        // The objects are new each time, so the roster marks set on them in the next line don't
        // build up from one opening to the next.
        foreach (var uniform in TeamUniformManager.Inst.lstData) lstInfo.Add(new TeamUniformInfo(uniform));
        // Several rosters can wear the same uniform, and each adds its number to it. A roster
        // whose uniform isn't in the list is passed over.
        foreach (var other in UserTeamManager.Inst.rosters.rosters) lstInfo.Find(info => info.uniformID == other.uniformID)?.OnActiveRoster(other.rosterNo);
        if (lstInfo.Find(info => info.uniformID == equipUniformID) is { } worn)
        {
            uiEquipUniform.Apply(worn, isEquip: true, isChosen: false);
            UIUtil.SetText(label_EquipUniformDesc, worn.uniformData?.uniformDesc ?? 0);
        }
        // Comes last because it draws the list, which needs lstInfo and equipUniformID.
        Choose(null);
    }

    void Choose(TeamUniformInfo? info)
    {
        selectUniformInfo = info;
        UIUtil.SetActive(openGroup, info == null);
        UIUtil.SetActive(selectUniformGroup, info != null);
        UIUtil.SetButtonEnabled(button_Equip, info != null);
        if (info != null)
        {
            uiSelectUniform.Apply(info, isEquip: false, isChosen: false);
            UIUtil.SetText(label_selectUniformDesc, info.uniformData?.uniformDesc ?? 0);
        }
        Refresh();
    }

    void Refresh() => go_Item.Show<PlayerUniformItemUI>(lstInfo.Count, (item, i) =>
    {
        item.onClickUniform = OnClickUniform;
        item.Apply(lstInfo[i], lstInfo[i].uniformID == equipUniformID, lstInfo[i] == selectUniformInfo);
    }, stay: true);

    void OnClickUniform(TeamUniformInfo info)
    {
        // A tap on the uniform that the roster already wears leaves the choice as it is.
        if (info.uniformID != equipUniformID) Choose(info);
    }

    [Authored]
    public void OnClickEquip()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (selectUniformInfo is not { } chosen) return;
        // The time is checked at the tap, as a uniform can expire while the window is open. The
        // uniform of the team itself is passed on as 0: if teamUniformID is 12, choosing 12 gives
        // 0 and choosing 15 gives 15.
        if (!chosen.isUnlimited && chosen.expireTimer.isExpire) ToastUI.Active(TextId.ThisUniformHasExpired);
        else onClickEquip?.Invoke(chosen.uniformID == UserTeamManager.Inst.teamUniformID ? 0 : chosen.uniformID);
    }
}

[Authored("a uniform that a roster can wear")]
public sealed class PlayerUniformItemUI : UIBase, IFrame
{
    [Authored] RawImage? texture_Uniform = null;
    [Authored] Label? label_State = null;
    [Authored("a mark for each roster")] SceneObject[] sprite_Roster = [];
    [Authored] SceneObject? selectGroup = null;

    TeamUniformInfo? info;
    bool isUpdate;
    /// <summary>
    /// Belongs to HasTicked, which gets it by reference on each frame to tell whether the text is
    /// out of date.
    /// </summary>
    double shown;

    public Action<TeamUniformInfo>? onClickUniform { get; set; }

    public void Apply(TeamUniformInfo info, bool isEquip, bool isChosen)
    {
        this.info = info;
        UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", info.uniformData?.icon ?? ""));
        // The index of a mark is the number given to IsIncludeToRoster, so the array must be in
        // the order of the roster numbers, from 0.
        for (int i = 0; i < sprite_Roster.Length; i++) UIUtil.SetActive(sprite_Roster[i], info.IsIncludeToRoster(i));
        UIUtil.SetActive(selectGroup, isChosen);
        // Only a limited uniform that isn't displayed as worn shows its time. isUpdate can be true
        // only after info is set, which is why ShowTime and Frame use info without a null check.
        isUpdate = !isEquip && !info.isUnlimited;
        if (isUpdate) ShowTime();
        else UIUtil.SetText(label_State, isEquip ? TextId.UniformInUse : TextId.UniformOwnedForGood);
    }

    void ShowTime() => UIUtil.SetText(label_State, info!.expireTimer.isExpire ? Manage.Utility.GetString(TextId.Expired) : Manage.Utility.ToExpireTimerString(info.expireTimer));

    void IFrame.Frame()
    {
        if (isUpdate && info!.expireTimer.HasTicked(ref shown)) ShowTime();
    }

    [Authored]
    public void OnClickUniform()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (info != null) onClickUniform?.Invoke(info);
    }
}
