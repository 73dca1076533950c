using Ballclub.Platform.Base;

namespace Ballclub.Card;

// Creates the objects of cards. A parent keeps one card object for each kind of card that it has shown, and shows the one needed now.
public static partial class CardObjects
{
    const string Templates = "UI/PlayerCard";

    public static PlayerCard? CreatePlayerCard(SceneObject? root, int cardTID) => CreatePlayerCard(root, PlayerFactory.BuildNewCard(cardTID));

    public static PlayerCard? CreatePlayerCard(SceneObject? root, PlayerBase? card)
    {
        if (root == null || card == null) return null;
        var shown = LoadPlayerCard<PlayerCard>(root, card.cardKind);
        if (shown == null) Log.Error($"Failed CreatePlayerCard_Big!! CardTID ({card.playerTID})");
        shown?.Apply(card);
        return shown;
    }

    public static T? LoadPlayerCard<T>(SceneObject? root, int cardKind) where T : PlayerCardUI, ICardFace =>
        root == null ? null : FindPlayerCard<T>(root, cardKind) ?? AppendPlayerCard<T>(root, cardKind);

    /// <summary>Shows the parent's card of this kind, if it has one already, and hides its other cards of the type.</summary>
    public static T? FindPlayerCard<T>(SceneObject root, int cardKind) where T : PlayerCardUI
    {
        // PERF: lists ask for each card that they scroll past, so there is no list of cards here.
        T? found = null;
        for (int i = 0; i < root.Children.Count; i++)
        {
            if (root.Children[i].Get<T>() is not { } card || card.GetType() != typeof(T)) continue;
            bool isWanted = found == null && card.cardKind == cardKind;
            if (isWanted) found = card;
            card.SetActive(isWanted);
        }
        return found;
    }

    public static T? AppendPlayerCard<T>(SceneObject root, int cardKind) where T : PlayerCardUI, ICardFace =>
        UIUtil.GetPrefab<T>(root, LoadPlayerCardResc<T>(cardKind), force: true);

    /// <summary>The template for a kind of card. The kind is written into the template, so that its copies have it too.</summary>
    public static T? LoadPlayerCardResc<T>(int cardKind) where T : PlayerCardUI, ICardFace
    {
        var name = T.GetTemplateName(cardKind);
        var template = name.Length == 0 ? null : AssetLoader.LoadAsset<SceneObject>(Templates, name)?.Get<T>();
        if (template != null) template.cardKind = cardKind;
        return template;
    }
}
