using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>The user's rosters: one of them plays, and each can be made like another.</summary>
[Authored("the choice of a roster")]
public sealed class RosterChangeBoxUI : BoxUI
{
    [Authored("a panel for each roster")] RosterChangeUI[] lstRoster = [];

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
            place.onChangeRoster = OnChangeRoster;
        }
        pk.Regist(PROTOCOL_TYPE.A_ROSTER_CHANGE, UI.RosterChangeBoxUI, () =>
        {
            if (!isActive) return;
            ToastUI.Active(1100011);
            OnClose();
        });
    }

    public override void Clear() => pk.Clear();

    public void Apply()
    {
        var team = UserTeamManager.Inst;
        for (int i = 0; i < lstRoster.Length; i++) lstRoster[i].Apply(i, team.FindRoster(i));
    }

    void OnChangeRoster(int rosterNo)
    {
        if (rosterNo != UserInfo.Inst.selectRosterNo)
        {
            GProtocol.OnSend_R_ROSTER_CHANGE((byte)rosterNo);
            return;
        }
        ToastUI.Active(1100011);
        OnClose();
    }
}

[Authored("a roster to choose")]
public sealed class RosterChangeUI : UIBase
{
    static readonly string[] letters = ["A", "B", "C"];

    [Authored] Label? label_Letter = null;
    [Authored("it plays now")] SceneObject? selectGroup = null;
    [Authored] Label? label_RosterRating = null;
    [Authored] Label? label_PitcherRatingTitle = null;
    [Authored] Label? label_PitcherRating = null;
    [Authored] Label? label_BatterRatingTitle = null;
    [Authored] Label? label_BatterRating = null;
    [Authored] Label? label_UniformTitle = null;
    [Authored] Label? label_UniformLimite = null;
    [Authored] RawImage? txt_Uniform = null;
    [Authored] PlayerTeamBuffSlotItemUI[] teamBuffItems = [];

    int rosterNo;

    public Action<int>? onChangeRoster { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_PitcherRatingTitle, 1100001);
        UIUtil.SetText(label_BatterRatingTitle, 1100002);
        UIUtil.SetText(label_UniformTitle, 1100003);
    }

    public void Apply(int number, Roster? roster)
    {
        rosterNo = number;
        SetActive(roster != null);
        if (roster == null) return;
        UIUtil.SetText(label_Letter, letters[number]);
        UIUtil.SetActive(selectGroup, number == UserInfo.Inst.selectRosterNo);
        UIUtil.SetText(label_RosterRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(number)));
        UIUtil.SetText(label_PitcherRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterPitchers(number)));
        UIUtil.SetText(label_BatterRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterBatters(number)));
        for (int i = 0; i < teamBuffItems.Length; i++)
            if (roster.teamBuffs[i] is { } slot) teamBuffItems[i].Apply(slot);
        if (TeamUniformManager.Inst.GetUniform(roster.uniformID) is not { uniformData: { } uniform } worn) return;
        UIUtil.SetRawImage(txt_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", uniform.icon));
        UIUtil.SetText(label_UniformLimite, worn.isUnlimited ? Manage.Utility.GetString(1101024)
            : worn.isHave ? Manage.Utility.ToExpireTimerString(worn.expireTimer) : Manage.Utility.GetString(1101072));
    }

    [Authored]
    public void OnClickRoster()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        onChangeRoster?.Invoke(rosterNo);
    }
}
