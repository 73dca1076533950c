/*
 * Presents the change of a joker into the card that the user received. Apply finds that card by
 * contentID, draws it, and picks the joker picture, the edge light and the size by cardKind. The
 * window then ignores OnClose until the clip reports an event, which shows the closing hint and
 * sets isCanExit.
 */
using System.Numerics;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>Shows how the joker turns into a player's card. The window can be closed when the card is visible.</summary>
[Authored("a joker becomes a player")]
public sealed class JokerOpenBoxUI : BoxUI, IClipListener
{
    /// <summary>The width for which cards are designed.</summary>
    const float CardWidth = 200;

    static readonly Vector2 small = new(199, 267), large = new(250, 350);

    [Authored] Label? label_Close = null;
    [Authored] SceneObject cardRoot = null!;
    [Authored("the joker, and what flies away of it")] RawImage[] array_JokerItems = [];
    [Authored("light round the card, by its kind")] SceneObject[] array_CardKindEdges = [];
    [Authored("as large as the card")] SceneObject rect_CardBG = null!;

    bool isCanExit;

    public static JokerOpenBoxUI? Open(PackageContentInfo content)
    {
        var box = MainUI.ActiveUI<JokerOpenBoxUI>(eUIRootType.Overlay, UI.JokerOpenBoxUI, new UIResc("ItemUI/Joker", "JokerOpenBoxUI"), 950);
        box?.Apply(content);
        return box;
    }

    public override void Init() => UIUtil.SetText(label_Close, TextId.TouchToClose);
    public override void Clear() => HideEdges();

    public void Apply(PackageContentInfo content)
    {
        // The card must already be in CardManager, since it is looked up there and not built here.
        if (CardManager.Inst.FindCard2CardID(content.contentID) is not { } card) return;
        var shown = Card.CardObjects.LoadPlayerCard<PlayerCard>(cardRoot, card.cardKind);
        shown?.Apply(card);
        // A tap on the card must close the window too, so the card lets touches through.
        shown?.SetRaycast(false);
        UIUtil.SetActive(label_Close, false);
        SetCanExit(false);
        if (PlayerDefineKindTBL.GetData(card.cardKind) is not { } kind) return;
        foreach (var picture in array_JokerItems) UIUtil.SetRawImage(picture, AssetLoader.LoadAsset<Texture>("Texture/ItemIcon", kind.jokerLargeImage));
        // The edge of a kind shown earlier would stay lit, so all go off before one is lit.
        HideEdges();
        // Kinds count from 1: kind 3 lights element 2, so the array needs at least 3 elements.
        if (array_CardKindEdges.Length >= card.cardKind) UIUtil.SetActive(array_CardKindEdges[card.cardKind - 1], true);
        var size = card.cardKind == (int)CardKindType.Normal ? small : large;
        rect_CardBG.MakeRect().Size = size;
        // A width of 250 gives a scale of 1.25, and 199 gives 0.995.
        cardRoot.LocalScale = new Vector3(size.X / CardWidth);
    }

    void HideEdges()
    {
        foreach (var edge in array_CardKindEdges) UIUtil.SetActive(edge, false);
    }

    /// <summary>
    /// Any event of the clip counts as its end, whatever its number.
    /// </summary>
    void IClipListener.OnEvent(int number) => OnEndFx();

    public void OnEndFx()
    {
        UIUtil.SetActive(label_Close, true);
        SetCanExit(true);
    }

    public void SetCanExit(bool value) => isCanExit = value;

    public override void OnClose()
    {
        if (isCanExit) base.OnClose();
    }
}
