using Ballclub.Platform.Base;

namespace Ballclub.Card;

// A place for cards keeps one object for each kind that it has shown, and shows the one that is wanted.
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

    /// <summary>Hides all cards of the type and shows the one of the kind again, if there is one.</summary>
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

    /// <summary>The template of a kind. Copies take the number that is written into it here.</summary>
    public static T? LoadPlayerCardResc<T>(int cardKind) where T : PlayerCardUI, ICardFace
    {
        var name = T.GetTemplateName(cardKind);
        var template = name.Length == 0 ? null : AssetLoader.LoadAsset<SceneObject>(Templates, name)?.Get<T>();
        if (template != null) template.cardKind = cardKind;
        return template;
    }
}
