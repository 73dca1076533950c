/*
 * Shows the tendency tree of a card and leads a click on a node to the right reaction. Apply sets
 * the card, removes the old tree and calls Adjust, which draws the points and then either updates
 * the existing tree or loads its template asynchronously. setInfo is shared by the tree and the
 * windows opened from here, and holds the card, the nodes and the selection. Server answers come
 * in through packetEvent and end in Adjust, too. Adjust always enables zooming, so code that wants
 * it disabled has to do that afterwards.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// A card's tendency tree. Its template defines where the nodes are. If a selected node can be developed at once, its
/// window opens; otherwise the way to it is shown. Those windows send the requests, and the tree is updated by the
/// answers.
/// </summary>
[Authored("a card's tendency tree")]
public sealed class PlayerTendencyBoxUI : BoxUI
{
    /// <summary>The tree's card, and the points that are left.</summary>
    public sealed class TendencyInfoUI
    {
        [Authored] Label? label_CardKind = null;
        [Authored] Label? label_TendencyStyle = null;
        [Authored] Label? label_TendencyPoint = null;
        [Authored] Label? label_remainPointTitle = null;
        [Authored] Label? label_tendencyPreview = null;

        public void Init()
        {
            UIUtil.SetText(label_remainPointTitle, TextId.PointsLeft);
            UIUtil.SetText(label_tendencyPreview, TextId.Summary);
        }

        public void Apply(PlayerBase? card)
        {
            // A card without a tree leaves the labels as they are.
            if (card?.tendencyBase is not { } tree) return;
            if (PlayerDefineKindTBL.GetData(card.cardKind) is { } kind) UIUtil.SetText(label_CardKind, kind.kindString);
            if (TendencyDefineTBL.GetData(tree.tendencyID) is { } style) UIUtil.SetText(label_TendencyStyle, style.tendencyName);
            UIUtil.SetText(label_TendencyPoint, NumberTexts.Of("{0}", tree.remainPoint));
        }
    }

    [Authored("the tree is made below it")] SceneObject rootNodeList = null!;
    [Authored] UIZoomInOut uiZoom = null!;
    [Authored] TendencyInfoUI uiTendencyInfo = null!;

    /// <summary>
    /// Null until the template has been loaded, and again after DestroyTendency. SetNodeList uses
    /// this to decide between updating and loading.
    /// </summary>
    PlayerTendencyNodeListUI? uiNodeList;
    readonly PlayerTendency.SetInfo setInfo = new();
    readonly PacketRegister packetEvent = new();
    AsyncAsset asyncLoader = null!;

    public static PlayerTendencyBoxUI? OpenBox(PlayerBase? card)
    {
        var box = MainUI.ActiveUI<PlayerTendencyBoxUI>(eUIRootType.Overlay, UI.PlayerTendencyBoxUI, new UIResc("PlayerTendency", "PlayerTendencyBoxUI"), 930);
        box?.Apply(card);
        return box;
    }

    public override void Init()
    {
        asyncLoader = new AsyncAsset(this);
        uiTendencyInfo.Init();
        packetEvent.Register(PROTOCOL_TYPE.A_PLAYER_TENDENCY_CLEAR, UI.PlayerTendencyBoxUI, () =>
        {
            // The selection has to go before Adjust, or the tree would be drawn with the old
            // selection and the way to it.
            setInfo.ResetNode();
            Adjust();
            PlayerTendencyResetBoxUI.CloseBox();
        });
        // These answers keep the selection. The nodes in setInfo needn't be rebuilt to give the
        // new points, because NodeInfo reads them from the card each time.
        foreach (var id in (PROTOCOL_TYPE[])[PROTOCOL_TYPE.A_PLAYER_TENDENCY_NEW, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LEVELUP, PROTOCOL_TYPE.A_PLAYER_TENDENCY_LINE_NEW])
            packetEvent.Register(id, UI.PlayerTendencyBoxUI, Adjust);
        packetEvent.Register(PROTOCOL_TYPE.A_TUTORIAL_SKIP, UI.PlayerTendencyBoxUI, () => ActiveUIZoom(true));
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(PlayerBase? card)
    {
        setInfo.SetPlayer(card);
        // Without this, SetNodeList would find the old tree and draw the new card on it, even if
        // the card has another tendency with another template.
        DestroyTendency();
        Adjust();
    }

    void DestroyTendency()
    {
        uiZoom.ResetZoom(uiZoom.minZoom);
        // The root stays when the tree is destroyed, so the place to which the player moved it
        // would otherwise carry over to the next card.
        rootNodeList.LocalPosition = default;
        uiNodeList?.Object.Destroy();
        uiNodeList = null;
    }

    public void Adjust()
    {
        uiTendencyInfo.Apply(setInfo.player);
        SetNodeList();
        ActiveUIZoom(true);
    }

    /// <summary>
    /// Enables moving and zooming the tree. They are disabled while a window covers the tree, and during the tutorial,
    /// which points at certain places.
    /// </summary>
    public void ActiveUIZoom(bool on) => uiZoom.SetIsZoom(on);
    /// <summary>
    /// For callers that don't have the window at hand. Does nothing if MainUI returns none.
    /// </summary>
    public static void ActiveTendencyUIZoom(bool on) => MainUI.GetUI<PlayerTendencyBoxUI>(UI.PlayerTendencyBoxUI)?.ActiveUIZoom(on);

    // --- The tree

    void SetNodeList()
    {
        if (TendencyDefineTBL.GetData(setInfo.tendencyID) is not { } style) return;
        if (uiNodeList != null)
        {
            uiNodeList.Apply(setInfo);
            return;
        }
        asyncLoader.Reset();
        // The lambda reads setInfo.tendencyID when the load finishes, while style is still the one
        // from the request. If tree 3 was requested and a card with tree 5 was opened meanwhile,
        // OnLoadResult gets 5 and the style of 3, and drops the result.
        asyncLoader.RequestAsset(0, "UI/PlayerTendency", style.tendencyPrefab, result => OnLoadResult(setInfo.tendencyID, style, result));
        asyncLoader.StartAsyncLoad();
    }

    /// <summary>Creates the tree when its template is loaded. By then, another card may be open.</summary>
    void OnLoadResult(int shown, PlayerTendencyDefineData style, AsyncAssetData result)
    {
        // The check of uiNodeList prevents a second tree: Adjust can run again while the template
        // is loading, for example on a server answer, and request it once more.
        if (shown != style.tendencyID || uiNodeList != null || result.LoadAsset<SceneObject>() is not { } template) return;
        uiNodeList = UIUtil.GetPrefab<PlayerTendencyNodeListUI>(rootNodeList, template);
        if (uiNodeList == null) return;
        uiNodeList.onClickNode = OnClickNode;
        // Draws from setInfo as it is now, so changes made during the load are included.
        uiNodeList.Apply(setInfo);
    }

    /// <summary>Used by the tutorial, which presses a node itself.</summary>
    public PlayerTendencyNodeItemUI? getPlayerNodeItemUI(int nodeNo) => uiNodeList?.Find(nodeNo);

    void OnClickNode(IPlayerTendencyNode node)
    {
        // SetNode returns false if the node was already selected, and then only the redraw below
        // follows. It is the same if the way is incomplete: with the node and one before it still
        // open, lstPreviews has 2 entries, isPreview is true, and the tree shows the way instead
        // of opening the window.
        if (setInfo.SetNode(node) && !setInfo.isPreview)
        {
            if (PlayerTendencyNodeDetailBoxUI.OpenBox(setInfo) is { } box) box.onClickClose = ActiveUIZoom;
            Adjust();
            // Has to come after Adjust, which enables zooming again.
            ActiveUIZoom(false);
            return;
        }
        Adjust();
    }

    // --- Buttons

    [Authored]
    public void OnClickResetTendency()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (setInfo.tendencyBase is not { } tree) return;
        // With no completed node there is nothing to reset, so the player gets a message instead
        // of the window.
        if (tree.lstCompleteNodes.Count == 0)
        {
            ToastUI.Active(TextId.NoTendencyIsCompleteYet);
            return;
        }
        ActiveUIZoom(false);
        // Zooming stays disabled until the window calls this back with true.
        if (PlayerTendencyResetBoxUI.OpenBox(setInfo) is { } box) box.onClickClose = ActiveUIZoom;
    }

    [Authored]
    public void OnClickTendencyDetail()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (setInfo.tendencyBase is not { } tree) return;
        ActiveUIZoom(false);
        // Unlike the reset, this also opens if the list of completed nodes is empty.
        if (PlayerTendencyCompleteBoxUI.OpenBox(tree.lstCompleteNodes) is { } box) box.onClickClose = ActiveUIZoom;
    }

    protected override UIEffectSound? closeSound => UIEffectSound.Back;

    public void Close() => OnClose();
}
