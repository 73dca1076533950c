namespace Ballclub.Card;

public static partial class CardObjects
{
    /// <summary>The cards directly below the object. Cards of a derived type aren't included.</summary>
    public static List<T> InactiveCards<T>(SceneObject root) where T : UIBase
    {
        var cards = new List<T>();
        foreach (var child in root.Children)
            if (child.Get<T>() is { } card && card.GetType() == typeof(T)) cards.Add(card);
        foreach (var card in cards) card.SetActive(false);
        return cards;
    }
}
