/*
 * Shows one node of a tendency tree, with a row of marks for its points. Each mark knows its slot
 * and compares it with the node's points to decide whether it is visible and whether it is lit.
 * Apply refreshes the texts, pictures and marks from the node.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Vell.UI;

namespace Ballclub.Unit;

/// <summary>A node of a player's tendency tree, with its level and points.</summary>
[Authored("a node of a tendency tree")]
public sealed class UnitPlayerTendencyNodeUI : UIBase
{
    /// <summary>The mark for one of the points that a node can hold.</summary>
    public sealed class NodePointGroupUI
    {
        [Authored] public SceneObject? root = null;
        [Authored("shown when the point is in it")] public UISprite? sprite_PointON = null;

        /// <summary>
        /// Counted from 0, in the order of uiNodePoints.
        /// </summary>
        public int slotIndex { get; private set; }

        public void Init(int index) => slotIndex = index;

        public void Apply(IPlayerTendencyNode node)
        {
            SetActive(node);
            SetPoint(node);
        }

        /// <summary>
        /// With a maxPoint of 3, slots 0, 1 and 2 are shown and later ones hidden.
        /// </summary>
        public void SetActive(IPlayerTendencyNode node) => SetActive(slotIndex < node.maxPoint);
        public void SetActive(bool isActive) => UIUtil.SetActive(root, isActive);
        public void SetPoint(IPlayerTendencyNode node) => SetPoint(node.currPoint);
        /// <summary>
        /// With 2 points, slots 0 and 1 are lit, and slot 2 is not.
        /// </summary>
        public void SetPoint(int point) => SetPoint(slotIndex < point);
        public void SetPoint(bool isOn) => UIUtil.SetActive(sprite_PointON, isOn);
    }

    [Authored] UISpriteAtlas? sprite_NodeBG = null;
    [Authored] UISpriteAtlas? sprite_NodeIcon = null;
    [Authored] UISpriteAtlas? sprite_NodeLevel = null;
    [Authored] Label? label_NodeName = null;
    [Authored] Label? label_NodeDesc = null;
    [Authored] NodePointGroupUI[] uiNodePoints = [];

    public override void Init()
    {
        base.Init();
        for (int i = 0; i < uiNodePoints.Length; i++) uiNodePoints[i].Init(i);
    }

    public void Apply(IPlayerTendencyNode? node)
    {
        // A missing node, or one without data, leaves the display unchanged.
        if (node?.nodeData is not { } data) return;
        // Other colour numbers keep the present background.
        if (data.nodeColorID is 1 or 2) UIUtil.SetSpriteImage(sprite_NodeBG, data.nodeColorID == 1 ? "PF_PNL_NOR_001" : "PF_PNL_SP_001");
        UIUtil.SetText(label_NodeName, data.nodeNameID);
        UIUtil.SetText(label_NodeDesc, data.nodeDescID);
        UIUtil.SetSpritePatchImage(sprite_NodeIcon, SpriteAtlasType.PlayerTendencyIcon, node.iconName, isNativeSize: true);
        SetNodeLevel(node.nodeLevel);
        for (int i = 0; i < uiNodePoints.Length; i++)
        {
            // Without an index each mark would count as slot 0. Setting it again does no harm and
            // makes Apply independent of an earlier Init.
            uiNodePoints[i].Init(i);
            uiNodePoints[i].Apply(node);
        }
    }

    /// <summary>
    /// The level is padded to two digits after a fixed 0: level 3 gives PF_LV_003, and level 12
    /// gives PF_LV_012.
    /// </summary>
    public void SetNodeLevel(int level) => UIUtil.SetSpritePatchImage(sprite_NodeLevel, SpriteAtlasType.PlayerTendency, $"PF_LV_0{level:D2}", isNativeSize: true);
}
