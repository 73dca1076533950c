/*
 * Draws one node of a tendency tree with its background, points and incoming lines, and handles a
 * press on it. Apply stores the shared SetInfo and the node, and Adjust redraws from them. A press
 * clears the selection, lets onClickNode choose the new one, and then PreviewBox reads SetInfo to
 * decide about a tooltip. Init must run before Apply, as it gives each line the direction by which
 * it finds its earlier node.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.PlayerTendency;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>A node of the tree, with its lines to the nodes before it. A press selects it.</summary>
[Authored("a drawn node of a tendency tree")]
public sealed class PlayerTendencyNodeIconUI : UIBase
{
    /// <summary>The node's background, which shows its progress and whether it is selected.</summary>
    public sealed class NodeBackgroundUI
    {
        const int Plain = 1, Special = 2;

        [Authored] UISpriteAtlas? sprite_NodeBG = null;
        [Authored("nothing learned yet")] SceneObject? sprite_MaskBG = null;
        [Authored("complete")] SceneObject? sprite_DevelopBG = null;
        [Authored] SceneObject? sprite_SelectedBG = null;
        [Authored("on the way to the selected node")] SceneObject? sprite_PreviewBG = null;

        public void Apply(PlayerTendency.SetInfo setInfo, IPlayerTendencyNode node)
        {
            // The number alone isn't enough; the tree's ID has to match too.
            bool isSelected = setInfo.selNode?.Equals(node.tendencyID, node.nodeNo) == true;
            // Any other colour ID, or a node without data, leaves the present sprite as it is.
            if (node.nodeData?.nodeColorID is Plain or Special) UIUtil.SetSpriteImage(sprite_NodeBG, node.nodeData.nodeColorID == Plain ? "PF_PNL_NOR_001" : "PF_PNL_SP_001");
            // A node that has points but isn't complete shows neither this mask nor the complete
            // mark.
            UIUtil.SetActive(sprite_MaskBG, node.currPoint < 1);
            UIUtil.SetActive(sprite_DevelopBG, node.isComplete);
            UIUtil.SetActive(sprite_SelectedBG, isSelected);
            UIUtil.SetActive(sprite_PreviewBG, setInfo.IsPreviewNode(node) && !isSelected);
        }
    }

    [Authored("never drawn")] bool isNone = false;
    [Authored] SceneObject? rootIcon = null;
    [Authored] NodeBackgroundUI uiNodeBG = null!;
    [Authored] UISpriteAtlas? sprite_NodeIcon = null;
    [Authored] UISpriteAtlas? sprite_NodeLevel = null;
    [Authored] Label? label_NodeName = null;
    [Authored("one for each point")] UnitPlayerTendencyNodeUI.NodePointGroupUI[] uiNodePoints = [];
    [Authored("by the way they leave: 1, 3, 5, 7, 9, 11 o'clock")] PlayerTendencyNodeLineUI[] uiNodeLines = [];

    ToolTipUI? uiToolTip;
    PlayerTendency.SetInfo? setInfo;
    IPlayerTendencyNode? node;

    public Action<IPlayerTendencyNode>? onClickNode { get; set; }

    public override void Init()
    {
        for (int i = 0; i < uiNodePoints.Length; i++) uiNodePoints[i].Init(i);
        // The index is the direction, so the array's order must match NodeLineDirectType. A line
        // in the wrong slot would look up another neighbour.
        for (int i = 0; i < uiNodeLines.Length; i++) uiNodeLines[i].type = (NodeLineDirectType)i;
    }

    public void Apply(PlayerTendency.SetInfo setInfo, IPlayerTendencyNode node)
    {
        (this.setInfo, this.node) = (setInfo, node);
        Adjust();
    }

    public void Adjust()
    {
        UIUtil.SetActive(rootIcon, !isNone && node != null);
        if (node == null || setInfo == null) return;
        uiNodeBG.Apply(setInfo, node);
        foreach (var point in uiNodePoints) point.Apply(node);
        UIUtil.SetSpritePatchImage(sprite_NodeIcon, SpriteAtlasType.PlayerTendencyIcon, node.iconName, isNativeSize: true);
        // D2 pads the level to two digits after a fixed 0: level 3 gives PF_LV_003 and level 12
        // gives PF_LV_012.
        UIUtil.SetSpritePatchImage(sprite_NodeLevel, SpriteAtlasType.PlayerTendency, $"PF_LV_0{node.nodeLevel:D2}", isNativeSize: true);
        UIUtil.SetText(label_NodeName, node.nodeData?.nodeNameID ?? 0);
        foreach (var line in uiNodeLines) line.Apply(setInfo, node);
    }

    /// <summary>Selects the node. The old selection is removed first, as pressing a selected node would only deselect it.</summary>
    [Authored]
    public void OnClickNode()
    {
        AppSound.PlayUISound(UIEffectSound.Select);
        if (setInfo == null || node == null) return;
        setInfo.ResetNode();
        // The handler is expected to select the node in setInfo. PreviewBox has to come after it,
        // as it tests the result.
        onClickNode?.Invoke(node);
        PreviewBox();
    }

    /// <summary>Opens a tooltip with the cost of the whole way to the node. A second press closes it.</summary>
    void PreviewBox()
    {
        // A tooltip needs both a tree in preview and a handler that has really selected this node.
        if (!setInfo!.isPreview || setInfo.selNode != node)
        {
            // A second finger may just have opened a tooltip at another node. Its button would now refer to this one, so it is closed.
            ToolTipUI.Restore();
            return;
        }
        if (uiToolTip?.IsAt(Object) == true)
        {
            uiToolTip.Close(true);
            return;
        }
        uiToolTip = ToolTipUI.Active(Object, new UIResc("PlayerTendency", "PlayerTendencyPreviewBoxUI"));
        uiToolTip?.Except(Object);
        foreach (var content in uiToolTip?.Contents.OfType<PlayerTendencyPreviewBoxUI>() ?? []) content.Apply(setInfo);
        // Stops zooming while the tooltip is open. PlayerTendencyPreviewBoxUI turns it on again in
        // OnDisabled.
        PlayerTendencyBoxUI.ActiveTendencyUIZoom(false);
    }
}

/// <summary>A line from a node to one before it.</summary>
[Authored("a line of a tendency tree")]
public sealed class PlayerTendencyNodeLineUI : UIBase
{
    [Authored] SceneObject? sprite_LineOff = null;
    [Authored] SceneObject? sprite_LinePreview = null;
    [Authored] SceneObject? sprite_LineComplete = null;

    public NodeLineDirectType type { get; set; }

    public void Apply(PlayerTendency.SetInfo setInfo, IPlayerTendencyNode root)
    {
        // Each line asks for the link in its own direction. No link, or no node for its number,
        // gives null and hides the whole line.
        var before = root.prevNodes?.Get(type) is { } link ? setInfo.GetNodeInfo(link.prevNodeNo) : null;
        SetActive(before != null);
        if (before == null) return;
        // Both ends must be on the way, or a branch that merely touches it would light up too.
        bool isPreview = setInfo.IsPreviewNode(before) && setInfo.IsPreviewNode(root);
        // Only the earlier node counts, so the line can be complete while root has no points yet.
        // It can show together with the preview line; the off line appears only when neither does.
        UIUtil.SetActive(sprite_LineComplete, before.isComplete);
        UIUtil.SetActive(sprite_LinePreview, isPreview);
        UIUtil.SetActive(sprite_LineOff, !before.isComplete && !isPreview);
    }
}
