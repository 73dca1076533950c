/*
 * Shows the team's name, badge, rating, level and experience, and opens the windows that develop
 * the team. Apply reads everything afresh from UserInfo, UserTeamManager and the rating utility,
 * so calling it again is enough to redraw. Open calls it, and so do the handlers that
 * BoxPacketEvent registers in Init and drops in Clear. The window keeps no copy of the user's
 * data, and a change becomes visible after the server's answer.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.User;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>An overview of the player's team, with buttons for everything that develops it.</summary>
[Authored("the user's team at a glance")]
public sealed class TeamManagementBoxUI : BoxUI
{
    /// <summary>Updates the window after answers of the server, even while it is hidden.</summary>
    public sealed class BoxPacketEvent(TeamManagementBoxUI ui)
    {
        readonly PacketRegister packetReg = new();

        public void Register()
        {
            // The new name is drawn first, and then the name window is closed. If the player has
            // already closed that window, TeamNameChangeBoxUI.OnClose does nothing.
            packetReg.Register(PROTOCOL_TYPE.A_USER_NAME, UI.TeamManagementBoxUI, () =>
            {
                ui.Apply();
                TeamNameChangeBoxUI.OnClose();
            });
            packetReg.Register(PROTOCOL_TYPE.A_BADGE_EQUIP, UI.TeamManagementBoxUI, ui.Apply);
            // This answer and the next one carry an object, which is ignored because Apply reads
            // the current data itself.
            packetReg.Register<object>(PROTOCOL_TYPE.A_UNIFORM_BUY, UI.TeamManagementBoxUI, _ => ui.Apply());
            packetReg.Register<object>(PROTOCOL_TYPE.A_TEAM_UPGRADE_UPDATE, UI.TeamManagementBoxUI, _ => ui.Apply());
            packetReg.Register(PROTOCOL_TYPE.A_TEAM_BUFF_UPDATE, UI.TeamManagementBoxUI, ui.Apply);
        }

        public void Clear() => packetReg.Clear();
    }

    [Authored("the club's colours")] UISpriteAtlas sprite_TeamTopLogo = null!;
    [Authored] RawImage texture_TeamBadge = null!;
    [Authored] Label label_AccountName = null!;
    [Authored] Label label_RatingValue = null!;
    [Authored] Label label_TeamLevel = null!;
    [Authored] Label label_TeamExpValue = null!;
    [Authored] Label label_TeamExpPercent = null!;
    [Authored] Slider slider_TeamExp = null!;
    [Authored] Label label_AccountCreate = null!;
    [Authored("one for each club, from the first on")] SceneObject[] arrayTeamLogoFx = [];

    readonly BoxPacketEvent packetEvent;

    /// <summary>
    /// Created here because a field initializer can't refer to this.
    /// </summary>
    public TeamManagementBoxUI() => packetEvent = new BoxPacketEvent(this);

    public static TeamManagementBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamManagementBoxUI>(eUIRootType.Overlay, UI.TeamManagementBoxUI, new UIResc("TeamManagement", "TeamManagementBoxUI"), 920);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        base.Init();
        packetEvent.Register();
        // These labels have no fields. They are found by name below Object, so the names must
        // match those in the scene.
        UIUtil.SetText(Object, "Label_TeamBuff", TextId.TeamMenuBuffs);
        UIUtil.SetText(Object, "Label_TeamUpgrade", TextId.Upgrades);
        UIUtil.SetText(Object, "Label_TeamUniform", TextId.Uniforms);
        UIUtil.SetText(Object, "Label_Achievement", TextId.Achievements);
        UIUtil.SetText(Object, "Label_Setting", TextId.Options);
    }

    public override void Clear()
    {
        packetEvent.Clear();
        base.Clear();
    }

    // --- Content

    public void Apply()
    {
        var user = UserInfo.Inst;
        int club = UserTeamManager.Inst.teamGroupTID;
        // The club number is padded to three digits: club 7 gives MT_TEAMBG_007.
        UIUtil.SetSpriteImage(sprite_TeamTopLogo, $"MT_TEAMBG_{club:D3}");
        // Clubs count from 1 and the array from 0, so club 3 turns on element 2. Club 0 leaves all
        // elements off.
        for (int i = 0; i < arrayTeamLogoFx.Length; i++) UIUtil.SetActive(arrayTeamLogoFx[i], i == club - 1);
        // The player writes this name, so it is passed as literal text and not as markup.
        UIUtil.SetText(label_AccountName, RichText.Literal(user.accountName ?? ""));
        texture_TeamBadge.Texture = Manage.Utility.GetLargeBadgeByBadgeID(user.accountBadgeID);
        UIUtil.SetText(label_RatingValue, TextId.LobbyRatingN, NumberTexts.Of(Manage.Rating.Utility.GetRatingByTeamManage()));
        UIUtil.SetText(label_TeamLevel, TextId.LobbyLvN, NumberTexts.Of(user.accountLevel));
        UIUtil.SetText(label_AccountCreate, TextId.SinceNNN, user.createDate.Year, user.createDate.Month, user.createDate.Day);
        Apply(new LevelProgress(user.accountExp), user.accountExp);
    }

    /// <summary>
    /// The slider gets the total experience with the limits of the level, not the part gained: with
    /// limits 1000 and 1500, a total of 1200 stands at 40 percent. If the progress isn't known, the
    /// value label shows dashes instead of numbers.
    /// </summary>
    void Apply(LevelProgress progress, long experience)
    {
        UIUtil.SetText(label_TeamExpPercent, $"{progress.Percent}%");
        UIUtil.SetText(label_TeamExpValue, progress.IsKnown ? $"{NumberTexts.Of(progress.Gained)} / {NumberTexts.Of(progress.Needed)}" : "- / -");
        UIUtil.SetSlider(slider_TeamExp, experience, progress.From, progress.To);
    }

    // --- Buttons

    [Authored]
    public void OnClickTeamBuff()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        TeamDeckSelectBoxUI.Open();
    }

    [Authored]
    public void OnClickTeamUpgrade()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        TeamUpgradeBoxUI.Open();
    }

    [Authored]
    public void OnClickTeamUniform()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        TeamUniformBoxUI.Open();
    }

    [Authored]
    public void OnClickBadge()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        TeamBadgeBoxUI.Open();
    }

    [Authored]
    public void OnClickAchievement()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        AchievementCategoryBoxUI.Open();
    }

    [Authored]
    public void OnClickOption()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        OptionBoxUI.Open();
    }

    [Authored]
    public void OnClickTeamNameChange()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        GameNotiManager.ReadData(GameNotiType.Account_New);
        // Open may give null, and then there is nothing to connect. The name window doesn't send
        // anything itself; it hands the name to SendNameChange.
        if (TeamNameChangeBoxUI.Open() is { } box) box.onClickChange = SendNameChange;
    }

    /// <summary>
    /// Requests a new name. The server checks the price; if the player clearly can't afford it, the request isn't sent.
    /// </summary>
    public void SendNameChange(string name)
    {
        // The price is read again at this moment. Only a change that costs something and is too
        // dear is stopped, so a free change is sent even if the player has no money.
        if (NameChangePrice.Now is { IsFree: false, IsAffordable: false }) ToastUI.Active(TextId.NotEnoughRubiesToChange);
        else GProtocol.OnSend_R_USER_NAME(name);
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Cancel;
}
