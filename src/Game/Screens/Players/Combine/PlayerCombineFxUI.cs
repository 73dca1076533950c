using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>
/// The effect of a combination: the cards fly into the ball as emblems, and it opens. It starts each time this object is
/// shown.
/// </summary>
[Authored("cards go into the ball")]
public sealed class PlayerCombineFxUI : UIBase, IClipListener
{
    [Authored("one for each place round the ball")] PlayerCombineEmblemFxUI[] array_Emblem = [];

    List<PackageContentInfo> lstInfo = [];

    public Action? onEndFx { get; set; }

    public void SetListInfo(List<PackageContentInfo> contents) => lstInfo = contents;

    public void SetEmblems(IReadOnlyList<PlayerBase?> cards)
    {
        for (int i = 0; i < array_Emblem.Length; i++)
        {
            array_Emblem[i].SetActive(cards[i] != null);
            array_Emblem[i].Apply(cards[i]?.cardEmblemID ?? 0);
        }
    }

    void IClipListener.OnEvent(int number) => OnEndAnimation();

    public void OnEndAnimation()
    {
        PlayerCombineResultBoxUI.Open(lstInfo);
        onEndFx?.Invoke();
        SetActive(false);
    }
}

/// <summary>A card's emblem on its way into the ball. It depends on the kind of card.</summary>
[Authored("the emblem of a card on its way into the ball")]
public sealed class PlayerCombineEmblemFxUI : UIBase
{
    [Authored] Image[] atlas_Emblems = [];
    [Authored] RawImage[] rawImage_Edges = [];
    [Authored("the light that runs out of it")] SceneObject? stream = null;

    public override void SetActive(bool value)
    {
        base.SetActive(value);
        UIUtil.SetActive(stream, value);
    }

    public void Apply(int cardEmblemID)
    {
        if (cardEmblemID <= 0) return;
        if (AssetLoader.LoadAsset<Texture>("Texture/PlayerCombine", $"edge_{cardEmblemID}") is { } edge)
            foreach (var image in rawImage_Edges) UIUtil.SetRawImage(image, edge);
        foreach (var emblem in atlas_Emblems)
            UIUtil.SetImage(emblem, Manage.Utility.GetSpriteAtlas(Card.Utility.GetCardKindAtlasType(cardEmblemID)), Card.Utility.GetCardEmblem(cardEmblemID));
    }
}
