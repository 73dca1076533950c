using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// The bar at the top of the lobby and the game modes. It shows the player's team or the current mode, and his money. It
/// is created once and survives changes of the scene, which only show or hide it.
/// </summary>
[Authored("the bar at the upper edge")]
public sealed class MainTopUI : UIBase
{
    static Kept<MainTopUI> bar;

    [Authored] UserTeamInfoGroupUI uiUserTeamInfo = null!;
    [Authored] UserMoneyInfoUI uiUserMoneyInfo = null!;
    [Authored] ContentAccountGroupUI uiContentAccount = null!;
    [Authored] MoneyFxGroupUI uiMoneyFX = null!;

    /// <summary>True if the bar shows the current mode, false if it shows the team.</summary>
    bool isContentinfo;

    public static MainTopUI? instance
    {
        get => bar.Value;
        private set => bar = value;
    }

    // --- For everyone

    public static void Active(bool value)
    {
        instance ??= MainUI.ActiveUI<MainTopUI>(eUIRootType.Camera, UI.MainTopUI, new UIResc("Common", "MainTopUI"), 950, true, true);
        instance?.SetActive(value);
        if (!value) return;
        // The bar is older than the new scene's screen, which would cover it.
        Raise();
        instance?.Show();
    }

    public static void Hide() => instance?.SetActive(false);

    /// <summary>Draws the bar in front of all screens, which leave room for it.</summary>
    public static void Raise()
    {
        if (instance != null) instance.Object.Index = int.MaxValue;
    }

    /// <summary>Shows the account as it is now. Numbers that have grown count up.</summary>
    public static void Refresh() => RefreshMoney(0, 0, 0);

    /// <param name="x">Together with y and z, the place from which gained money flies to the bar. If all are 0, it starts
    /// in the middle.</param>
    public static void RefreshMoney(float x, float y, float z)
    {
        if (instance is not { } top) return;
        var from = new Vector3(x, y, z);
        top.uiUserMoneyInfo.SetCash(UserInfo.Inst.cash, from);
        top.uiUserMoneyInfo.SetGold(UserInfo.Inst.gameMoney, from);
        top.SetActiveSceneType();
    }

    public static void ShowGoldFX(int gain) => instance?.uiMoneyFX.ShowGold(gain);
    public static void ShowCashFX(int gain) => instance?.uiMoneyFX.ShowCash(gain);
    public static SceneObject? GetGoldTransform() => instance?.uiUserMoneyInfo.transform_Gold;
    public static SceneObject? GetCashTransform() => instance?.uiUserMoneyInfo.transform_Cash;

    // --- The bar

    public override void Init() => uiUserMoneyInfo.Reset();

    /// <summary>Shows everything as it is now, without counting up.</summary>
    public void Show()
    {
        uiUserMoneyInfo.SetImmediately(UserInfo.Inst.cash, UserInfo.Inst.gameMoney);
        SetActiveSceneType();
        if (!UserInfo.Inst.isTutorial) CRMPopupBoxUI.Open();
    }

    void SetActiveSceneType() => SetActiveContentInfo(isShopOpen || ContentName() != 0, null);

    /// <summary>Shows the name of the current part of a game mode.</summary>
    public void SetContentInfoModeName(string name) => SetActiveContentInfo(true, name);

    void SetActiveContentInfo(bool isContent, string? name)
    {
        isContentinfo = isContent;
        if (isContentinfo) uiContentAccount.Apply(name ?? (isShopOpen ? Manage.Utility.GetString(TextId.Shop) : Manage.Utility.GetString(ContentName())));
        else uiUserTeamInfo.Apply();
        UIUtil.SetActive(uiUserTeamInfo.goTeamInfo, !isContentinfo);
        UIUtil.SetActive(uiContentAccount.goContentGroup, isContentinfo);
    }

    static bool isShopOpen => MainUI.IsActiveUI(UI.ShopBoxUI);

    static int ContentName() => AppScene.sceneType switch
    {
        SceneType.SeasonScene => TextId.Season,
        SceneType.CampaignScene => TextId.Campaign,
        SceneType.PvpMatchScene => TextId.RankedMatch2,
        SceneType.EventScene => TextId.Events,
        _ => 0,
    };

    // --- Buttons

    [Authored]
    public void OnClickMoveShop()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (!isShopOpen) ShopBoxUI.Open(ShopGroupType.Daily);
    }

    [Authored]
    public void OnClickVIPInfo()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        VIPInfoBoxUI.Open();
    }

    [Authored]
    public void OnClickAccount()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        TeamManagementBoxUI.Open();
    }
}
