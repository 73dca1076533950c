/*
 * Spreads a tendency tree over the places laid out below this object and shows the card at its
 * root. Init collects the places and must come before Apply, which would otherwise find none. Each
 * place looks up its own node by number and creates its icon when it first needs one. A press
 * travels from the icon through the place and the list to onClickNode.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The places of a tree's nodes, with the tree's card at the root.</summary>
[Authored("the places of a tendency tree")]
public sealed class PlayerTendencyNodeListUI : UIBase
{
    /// <summary>The card at the root.</summary>
    public sealed class PlayerNodeUI
    {
        [Authored] UnitPlayerUI? unit_Player = null;
        [Authored] UISpriteAtlas? sprite_TeamBG = null;

        public void Apply(PlayerBase card)
        {
            UIUtil.SetSpritePatchImage(sprite_TeamBG, SpriteAtlasType.TeamBuff, PlayerDefineKindTBL.GetTendencyBGName(card.cardKind));
            unit_Player?.Apply(card);
            unit_Player?.SetAlignRatingLabel(Align.Center);
        }
    }

    [Authored] PlayerNodeUI uiPlayerNode = null!;

    PlayerTendencyNodeItemUI[] lstNodeItems = [];

    public Action<IPlayerTendencyNode>? onClickNode { get; set; }

    public override void Init()
    {
        lstNodeItems = [.. Object.GetAllBelow<PlayerTendencyNodeItemUI>()];
        foreach (var place in lstNodeItems)
        {
            place.Init();
            // The lambda reads the list's onClickNode at the time of the press, so a handler set
            // after Init works too.
            place.onClickNode = node => onClickNode?.Invoke(node);
        }
    }

    public void Apply(PlayerTendency.SetInfo setInfo)
    {
        foreach (var place in lstNodeItems) place.Apply(setInfo);
        if (setInfo.player is { } card) uiPlayerNode.Apply(card);
    }

    public PlayerTendencyNodeItemUI? Find(int nodeNo) => lstNodeItems.FirstOrDefault(place => place.nodeNo == nodeNo);
}

/// <summary>A place for a node. Trees of the same shape use the same places.</summary>
[Authored("a place of a tendency tree")]
public sealed class PlayerTendencyNodeItemUI : UIBase
{
    [Authored("the tree that it belongs to; 0 for the one that is shown")] int tendencyID = 0;
    [Authored("the node that stands here")] public int nodeNo;

    PlayerTendencyNodeIconUI? uiNodeIcon;
    IPlayerTendencyNode? node;

    public Action<IPlayerTendencyNode>? onClickNode { get; set; }

    public override void Init() => Object.Name = $"TendencyNodeNo_{nodeNo:D3}";

    public void Apply(PlayerTendency.SetInfo setInfo)
    {
        // An ID above 0 ties the place to that tree. With 0 it follows the shown tree, so one
        // place can serve several.
        node = setInfo.GetNode(tendencyID > 0 ? tendencyID : setInfo.tendencyID, nodeNo);
        if (node == null) return;
        // Loaded once and reused by later calls. A place without a node has returned above and
        // loads nothing.
        uiNodeIcon ??= UIUtil.GetPrefab<PlayerTendencyNodeIconUI>(Object, new UIResc("PlayerTendency", "PlayerTendencyNodeIconUI"));
        if (uiNodeIcon == null) return;
        // Assigned rather than added, so repeated calls don't report a press twice.
        uiNodeIcon.onClickNode = OnClickNode;
        uiNodeIcon.Apply(setInfo, node);
    }

    void OnClickNode(IPlayerTendencyNode node) => onClickNode?.Invoke(node);

    /// <summary>Does the same as a press by the player.</summary>
    public void ForceClick()
    {
        // Enters the chain above the icon, so the icon's sound, deselection and tooltip step don't
        // run. Without a node nothing happens.
        if (node != null) OnClickNode(node);
    }
}
