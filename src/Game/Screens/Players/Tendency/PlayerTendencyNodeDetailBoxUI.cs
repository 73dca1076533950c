/*
 * Lets the player look at the selected node of a tendency tree and put a point into it. OpenBox
 * passes the tree's SetInfo to Apply, and Adjust fills the two nested views from its selNode. The
 * button only sends a request; the window closes when one of the two registered answers reaches
 * OnDeveloped. SetInfo is shared with the opener, so closing removes the selection there too.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>Shows the selected node and its effect. Its button spends one point on the node.</summary>
[Authored("develops a node of a tendency tree")]
public sealed class PlayerTendencyNodeDetailBoxUI : BoxUI
{
    /// <summary>The node's picture, name and points.</summary>
    public sealed class NodeDescInfoUI
    {
        [Authored] UnitPlayerTendencyNodeUI unitPlayerTendencyNode = null!;
        [Authored] Label? label_NodePoint = null;

        public void Init() => unitPlayerTendencyNode.Init();

        public void Apply(IPlayerTendencyNode? node)
        {
            if (node == null) return;
            unitPlayerTendencyNode.Apply(node);
            UIUtil.SetText(label_NodePoint, TextId.TreeNOfN, node.currPoint, node.maxPoint);
        }
    }

    /// <summary>The node's effect: an ability that goes up, or a text for anything else.</summary>
    public sealed class NodeEffectInfoUI
    {
        [Authored] Label? label_EffectTitle = null;
        [Authored] SceneObject? statRoot = null;
        [Authored] Label? label_StatDesc = null;
        [Authored] Label? label_currStat = null;
        [Authored] Label? label_nextStat = null;
        [Authored] SceneObject? stuffRoot = null;
        [Authored] Label? label_StuffDesc = null;

        public void Apply(PlayerTendencyNodeData? row)
        {
            if (row == null) return;
            bool isStat = IsStat(row);
            UIUtil.SetText(label_EffectTitle, isStat ? TextId.Ability : TextId.SpecialEffect);
            UIUtil.SetActive(statRoot, isStat);
            // B_AllStat is no single ability and gets no text here either, so both groups are
            // hidden for it.
            UIUtil.SetActive(stuffRoot, !isStat && row.kindType != (int)TendencyType.B_AllStat);
            UIUtil.SetText(isStat ? label_StatDesc : label_StuffDesc, row.rangeDesc);
            // The left number is fixed at 0 and the right one is the node's whole effectValue, so
            // a value of 3 reads as 0 and 3.
            UIUtil.SetText(label_currStat, "0");
            UIUtil.SetText(label_nextStat, NumberTexts.Of("{0}", row.effectValue));
        }
    }

    [Authored] NodeDescInfoUI uiNodeDescInfo = null!;
    [Authored] NodeEffectInfoUI uiNodeEffectInfo = null!;
    [Authored] Label? Label_DescText = null;
    [Authored] Label? Label_RatingDesc = null;
    [Authored] Label? Label_DevelopOK = null;
    [Authored] Label? label_RatingValue = null;
    [Authored] Button? button_DevelopOK = null;

    readonly PacketRegister packetEvent = new();
    PlayerTendency.SetInfo? setInfo;

    public Action<bool>? onClickClose { get; set; }

    /// <summary>Returns true if the node raises a single ability. Other effects need a text.</summary>
    public static bool IsStat(PlayerTendencyNodeData row) => (TendencyType)row.kindType is >= TendencyType.B_ContactHit and <= TendencyType.P_Mental;

    public static PlayerTendencyNodeDetailBoxUI? OpenBox(PlayerTendency.SetInfo setInfo)
    {
        var box = MainUI.ActiveUI<PlayerTendencyNodeDetailBoxUI>(eUIRootType.Overlay, UI.PlayerTendencyNodeDetailBoxUI, new UIResc("PlayerTendency", "PlayerTendencyNodeDetailBoxUI"), 940);
        box?.Apply(setInfo);
        return box;
    }

    public override void Init()
    {
        uiNodeDescInfo.Init();
        UIUtil.SetText(Label_DescText, TextId.TreeEffect);
        UIUtil.SetText(Label_RatingDesc, TextId.Rating);
        UIUtil.SetText(Label_DevelopOK, TextId.TreeDevelop);
        // Both answers lead to one handler, as the button can send either request. They stay
        // registered until Clear, which is why OnDeveloped checks isActive.
        packetEvent.Register(PROTOCOL_TYPE.A_PLAYER_TENDENCY_NEW, UI.PlayerTendencyNodeDetailBoxUI, OnDeveloped);
        packetEvent.Register(PROTOCOL_TYPE.A_PLAYER_TENDENCY_LEVELUP, UI.PlayerTendencyNodeDetailBoxUI, OnDeveloped);
    }

    public override void Clear() => packetEvent.Clear();

    public void Apply(PlayerTendency.SetInfo setInfo)
    {
        this.setInfo = setInfo;
        Adjust();
    }

    public void Adjust()
    {
        var node = setInfo?.selNode;
        uiNodeDescInfo.Apply(node);
        uiNodeEffectInfo.Apply(node?.nodeData);
        if (node?.nodeData is { } row) UIUtil.SetText(label_RatingValue, TextId.GainPlusN, row.rating);
        // A node that isn't null proves that setInfo is there, hence the "!". Without a
        // tendencyBase, or with 0 points left, the button is off.
        UIUtil.SetButtonEnabled(button_DevelopOK, node is { isComplete: false } && setInfo!.tendencyBase is { remainPoint: > 0 });
    }

    [Authored]
    public void OnClickNodeDevelopOK()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        if (setInfo is not { player: { } card, selNode: { } node }) return;
        // isDevelop picks the request: LEVELUP if it is set, NEW if not. Nothing changes in the
        // window until the answer comes.
        if (node.isDevelop) GProtocol.OnSend_R_PLAYER_TENDENCY_LEVELUP(card.uniqueID, node.nodeNo);
        else GProtocol.OnSend_R_PLAYER_TENDENCY_NEW(card.uniqueID, node.nodeNo);
    }

    void OnDeveloped()
    {
        // An answer may arrive when the window is closed or the selection is gone. Then there is
        // no name to show and nothing to close.
        if (!isActive || setInfo?.selNode is not { nodeData: { } row }) return;
        MessageUI.Active(Manage.Utility.GetStringFormat(TextId.NIsDeveloped, Manage.Utility.GetString(row.nodeNameID)), MessageUI.Type.Finish, 2);
        OnClose();
    }

    public override void OnClose()
    {
        // The selection goes before the callback, so that an owner who redraws the tree there
        // finds no selected node. OnDeveloped also ends here, so it reads the node's name first.
        setInfo?.ResetNode();
        onClickClose?.Invoke(true);
        base.OnClose();
    }
}
