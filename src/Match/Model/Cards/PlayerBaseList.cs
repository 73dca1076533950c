/*
 * Keeps cards in a list and finds them by a linear search for playerTID. BuildCard gets new cards
 * from PlayerFactory, and the static predicates at the end match dgIsEqualCard, so they can be
 * passed to GetPlayers as filters.
 */
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Cards in the order in which they were added.</summary>
public sealed partial class PlayerBaseList(int capacity)
{
    public delegate bool dgIsEqualCard(PlayerBase card);

    const int LeastCapacity = 25;

    /// <summary>
    /// The capacity only reserves memory and is no upper limit: 10 reserves room for 25 cards, 40
    /// for 40.
    /// </summary>
    public List<PlayerBase> cards { get; set; } = new(Math.Max(LeastCapacity, capacity));
    public int cardCount => cards.Count;
    public PlayerBase this[int index] => cards[index];

    public void Cleanup() => cards.Clear();

    /// <summary>
    /// There is no check for duplicates, so two calls with the same number add two cards. An
    /// unknown number is logged and leaves the list unchanged.
    /// </summary>
    public PlayerBase? BuildCard(int cardTID)
    {
        if (PlayerFactory.BuildNewCard(cardTID) is not { } card)
        {
            Log.Error($"[CARD] build is failed! ({cardTID})");
            return null;
        }
        card.createData = Time.Date;
        cards.Add(card);
        return card;
    }

    /// <summary>
    /// Takes out only the first card with this number; later duplicates stay.
    /// </summary>
    public PlayerBase? RemoveCard(int cardTID)
    {
        var card = FindCard(cardTID);
        if (card != null) cards.Remove(card);
        return card;
    }

    public PlayerBase? FindCard(int cardTID)
    {
        foreach (var card in cards)
            if (card.playerTID == cardTID) return card;
        return null;
    }

    public PlayerBase? FindCard2CardID(int cardTID) => FindCard(cardTID);

    public List<PlayerBase> GetPlayers(dgIsEqualCard isEqual) => cards.FindAll(card => isEqual(card));

    /// <summary>Returns the cards that are in a roster, or those that aren't.</summary>
    public List<PlayerBase> GetPlayers(dgIsEqualCard isEqual, int roster, bool isInclude) =>
        cards.FindAll(card => isEqual(card) && card.IsIncludeToRoster(roster) == isInclude);

    public static bool IsPlayer(PlayerBase card) => true;
    public static bool IsBatter(PlayerBase card) => !card.isPitcher;
    public static bool IsPitcher(PlayerBase card) => card.isPitcher;
    public static bool IsRosterPlayer(PlayerBase card) => card.IsIncludeToRoster();
    public static bool IsNonRosterPlayer(PlayerBase card) => !IsRosterPlayer(card);
}
