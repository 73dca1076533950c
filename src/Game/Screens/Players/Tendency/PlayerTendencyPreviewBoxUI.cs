/*
 * Fills a tooltip with the effect and total cost of reaching the selected node, and sends the
 * request to develop the whole way. The icon that opens the tooltip calls Apply with the shared
 * SetInfo, from which Adjust reads the selection and developPoint. Zooming is off meanwhile, and
 * OnDisabled gives it back.
 */
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The tooltip of a node that can't be developed yet. It shows the cost of the whole way there, and its button develops
/// all of these nodes.
/// </summary>
[Authored("the whole way to a node of a tendency tree")]
public sealed class PlayerTendencyPreviewBoxUI : UIBaseTooltip
{
    const int Enough = ColourId.Gold, Short = ColourId.Warning;

    [Authored] Label? label_NodeDesc = null;
    [Authored] Label? label_EffectTitle = null;
    [Authored] Label? label_EffectDesc = null;
    [Authored] Label? label_RatingValue = null;
    [Authored] Label? label_NeedPoint = null;
    [Authored] Label? Label_TendencyPointDesc = null;
    [Authored] Label? Label_Develop = null;
    [Authored] Label? Label_RatingDesc = null;
    [Authored] Button? button_Develop = null;

    PlayerTendency.SetInfo? setInfo;

    public override void Init()
    {
        UIUtil.SetText(Label_TendencyPointDesc, TextId.PointsNeeded);
        UIUtil.SetText(Label_Develop, TextId.DevelopUpToHere);
        UIUtil.SetText(Label_RatingDesc, TextId.TreeRating2);
    }

    public void Apply(PlayerTendency.SetInfo setInfo)
    {
        this.setInfo = setInfo;
        Adjust();
    }

    public void Adjust()
    {
        // Without a selected node and its data, the texts and the button keep their last state.
        if (setInfo?.selNode?.nodeData is not { } row) return;
        int need = setInfo.developPoint;
        // A missing tendencyBase gives null, which counts as too few points: the cost takes the
        // warning colour and the button is off.
        bool isEnough = setInfo.tendencyBase?.IsEnoughPoint(need) == true;
        UIUtil.SetText(label_NodeDesc, row.nodeDescID);
        UIUtil.SetText(label_EffectTitle, PlayerTendencyNodeDetailBoxUI.IsStat(row) ? TextId.Ability : TextId.SpecialEffect);
        UIUtil.SetText(label_EffectDesc, row.rangeDesc);
        UIUtil.SetText(label_RatingValue, TextId.GainPlusN, row.rating);
        UIUtil.SetText(label_NeedPoint, NumberTexts.Of(need));
        UIUtil.SetColor(label_NeedPoint, isEnough ? Enough : Short);
        UIUtil.SetButtonEnabled(button_Develop, isEnough);
    }

    [Authored]
    public void OnClickDevelop()
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        // Only the number of the last node is sent; the nodes before it aren't listed.
        if (setInfo is { player: { } card, selNode: { } node }) GProtocol.OnSend_R_PLAYER_TENDENCY_LINE_NEW(card.uniqueID, node.nodeNo);
        // Closes without waiting for an answer, even if there was nothing to send.
        ToolTipUI.Restore();
    }

    /// <summary>However the tooltip was closed, the tree can be moved again.</summary>
    protected override void OnDisabled() => PlayerTendencyBoxUI.ActiveTendencyUIZoom(true);

    public override bool Shuts()
    {
        ToolTipUI.Restore();
        return true;
    }
}
