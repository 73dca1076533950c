/*
 * Shows the catalogue of uniforms beside a large view of the selected one. Open activates the
 * window and calls Apply, which reloads the uniform data in setInfo and redraws everything through
 * Refresh. A click on a cell comes back through onClickEvent to OnSelect, which changes the
 * selection in setInfo and redraws. The answer to a purchase reloads and redraws in the same way.
 * Between redraws, the window, the large view and each cell watch the expiry in their own Frame
 * methods, so a uniform that runs out updates its buttons, time text and brightness without a
 * Refresh.
 */
using Ballclub.Net;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamUniform;

namespace Ballclub;

/// <summary>Lists all uniforms and shows the selected one in a large view, with the time for which the player has it.</summary>
[Authored("the wardrobe of the club")]
public sealed class TeamUniformBoxUI : BoxUI, IFrame
{
    [Authored] UniformViewUI uiSelectedInfo = null!;
    [Authored("the catalogue")] Unit.UnitScrollRectUI uiUniformList = null!;
    [Authored] Button? button_Prolong = null;
    [Authored] Button? button_BuyUniform = null;

    readonly PacketRegister packetEvent = new();
    SetInfo? setInfo;
    /// <summary>
    /// Kept from frame to frame for HasTicked, whose result decides whether the buttons are set
    /// again.
    /// </summary>
    double shown;

    public static TeamUniformBoxUI? Open()
    {
        var box = MainUI.ActiveUI<TeamUniformBoxUI>(eUIRootType.Overlay, UI.TeamUniformBoxUI, new UIResc("TeamManagement", "TeamUniformBoxUI"), 920);
        box?.Apply();
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(Object, "Label_Prolong", TextId.Extend);
        UIUtil.SetText(Object, "Label_UniformBuy", TextId.Buy);
        uiUniformList.Init();
        // The answer's content is ignored, because setInfo reloads the uniforms itself. Before the
        // first Apply setInfo is null, and both calls then do nothing.
        packetEvent.Register<TeamUniformBase>(PROTOCOL_TYPE.A_UNIFORM_BUY, UI.TeamUniformBoxUI, _ =>
        {
            setInfo?.RefreshUniformBase();
            Refresh();
        });
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply()
    {
        // Created at the first Apply and reused later, while its uniform data is reloaded each
        // time.
        setInfo ??= new SetInfo();
        setInfo.RefreshUniformBase();
        Refresh();
    }

    void Refresh()
    {
        if (setInfo == null) return;
        uiSelectedInfo.Apply(setInfo.selUniInfo);
        uiUniformList.Show<TeamUniformIconItemUI>(setInfo.lstData.Count, Fill, stay: true);
        SetButtons();
    }

    void Fill(TeamUniformIconItemUI item, int index)
    {
        // Fill runs again for a cell at later redraws, so the handler is set just once per cell.
        // Refresh has returned by now if setInfo is null.
        item.onClickEvent ??= OnSelect;
        item.Apply(setInfo!.lstData[index], setInfo.selUniformID);
    }

    /// <summary>
    /// Offers buying or prolonging by the state of the selected uniform. Owned for good: Buy is
    /// disabled and Prolong hidden. Days left: Buy is disabled and Prolong shown. Expired: Buy is
    /// enabled and Prolong hidden. Without a selection, the buttons stay as they are.
    /// </summary>
    void SetButtons()
    {
        if (setInfo?.selUniInfo is not { } chosen) return;
        UIUtil.SetButtonEnabled(button_BuyUniform, !chosen.isUnlimited && chosen.isExpire);
        UIUtil.SetActive(button_Prolong, !chosen.isUnlimited && !chosen.isExpire);
    }

    /// <summary>The uniform's time may end while the window is open.</summary>
    void IFrame.Frame()
    {
        if (setInfo?.selUniInfo is { isUnlimited: false } chosen && chosen.expireTimer.HasTicked(ref shown)) SetButtons();
    }

    void OnSelect(UniformInfo info)
    {
        // SetUniformInfo returns false when no redraw is needed.
        if (setInfo!.SetUniformInfo(info)) Refresh();
    }

    [Authored]
    public void OnClickBuy()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Nothing is bought here. The price window sends the request, and its answer reaches the
        // handler registered in Init.
        if (setInfo?.selUniInfo is { } chosen) TeamUniformBuyBoxUI.Open(chosen);
    }
}

/// <summary>
/// Shared by the catalogue window and the price window. Each calls Apply with a uniform, and the
/// view then keeps the time text current by itself.
/// </summary>
[Authored("a uniform shown large")]
public sealed class UniformViewUI : UIBase, IFrame
{
    const int ForGood = ColourId.Sky, ForAWhile = ColourId.Gain;

    [Authored] RawImage? texture_TeamEmblem = null;
    [Authored] Label? label_RemainTime = null;
    [Authored] RawImage? texture_UniformIcon = null;
    [Authored] Label? label_UniformName = null;
    [Authored] Label? label_UniformDesc = null;

    UniformInfo? info;
    double shown;

    public void Apply(UniformInfo? info)
    {
        // Stored before the null check, so that a null uniform also stops the updates in Frame.
        this.info = info;
        if (info == null) return;
        UIUtil.SetRawImage(texture_TeamEmblem, Manage.Utility.GetBadgeImage(info.uniData.teamEmblemIcon));
        UIUtil.SetRawImage(texture_UniformIcon, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", info.uniData.icon));
        UIUtil.SetText(label_UniformName, info.uniData.uniformName);
        UIUtil.SetText(label_UniformDesc, info.uniData.uniformDesc);
        ApplyTime(info);
    }

    void IFrame.Frame()
    {
        if (info is { isUnlimited: false } && info.expireTimer.HasTicked(ref shown)) ApplyTime(info);
    }

    /// <summary>
    /// A uniform owned for good gets a fixed text and its own colour. A lent one shows the time
    /// left, or an empty text once it has expired.
    /// </summary>
    void ApplyTime(UniformInfo info)
    {
        if (info.isUnlimited) UIUtil.SetText(label_RemainTime, TextId.OwnedForGood);
        else UIUtil.SetText(label_RemainTime, info.isExpire ? "" : Manage.Utility.ToExpireTimerString_Remain(info.expireTimer));
        UIUtil.SetColor(label_RemainTime, info.isUnlimited ? ForGood : ForAWhile);
    }
}

/// <summary>A uniform in the list. Those that the player doesn't have are dark.</summary>
[Authored("a uniform of the catalogue")]
public sealed class TeamUniformIconItemUI : UIBase, IFrame
{
    const float Dark = 0.5f;

    [Authored] RawImage texture_Uniform = null!;
    [Authored] SceneObject? sprite_Selected = null;

    UniformInfo? info;
    /// <summary>
    /// The brightness applied last. Frame reads it to darken an expired cell once, not in each
    /// frame.
    /// </summary>
    bool isLight;

    public Action<UniformInfo>? onClickEvent { get; set; }

    public void Apply(UniformInfo info, int chosenTID)
    {
        this.info = info;
        UIUtil.SetRawImage(texture_Uniform, AssetLoader.LoadAsset<Texture>("Texture/TeamUniform", info.uniData.icon));
        ApplyLight(info.isUnlimited || !info.isExpire);
        UIUtil.SetActive(sprite_Selected, info.tID == chosenTID);
    }

    void ApplyLight(bool isLight)
    {
        this.isLight = isLight;
        float light = isLight ? 1 : Dark;
        // The fourth component gets the same value as the others, so a dark cell has 0.5 in all
        // four.
        texture_Uniform.Colour = new(light, light, light, light);
    }

    void IFrame.Frame()
    {
        // This goes from light to dark only. A cell becomes light again through Apply, for example
        // when the list is redrawn after a purchase.
        if (isLight && info is { isUnlimited: false, isExpire: true }) ApplyLight(false);
    }

    [Authored]
    public void OnClickItem()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (info != null) onClickEvent?.Invoke(info);
    }
}
