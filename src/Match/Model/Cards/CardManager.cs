/*
 * Holds the account's cards in one PlayerBaseList, with the inventory counts and the progress in
 * combining beside it. Initialize empties the list and sets the counts, and AddCard then either
 * raises the count of a held card or builds a new one. The finders and list methods pass a number
 * or a filter on to that list. Initialize and Destroy leave the combining values as they are.
 */
namespace Ballclub;

/// <summary>The account's cards, and its progress in combining. There is one object for each card, which also counts its copies.</summary>
public sealed partial class CardManager : Singleton<CardManager>
{
    CardManager() { }

    public PlayerBaseList cards { get; } = new(200);
    public int cardCount => cards.cardCount;
    public int invenCount { get; set; }
    public int maxPlayerInvenCount { get; set; }
    /// <summary>
    /// Goes by the count given to Initialize, not by the cards in the list, so Initialize(0)
    /// returns false.
    /// </summary>
    public bool isValid => invenCount > 0;

    public int combineExp { get; set; }
    public int combineRewardPoint { get; set; }
    /// <summary>
    /// Looked up from the total experience at each read, so it can't drift from combineExp. It is 0
    /// if no row fits.
    /// </summary>
    public int combineLevel => CombineRewardLevelTBL.GetDataByExp(combineExp)?.level ?? 0;
    public bool isMaxCombineLevel => combineLevel == CombineRewardLevelTBL.maxLevel;

    public bool Initialize(int invenCount)
    {
        cards.Cleanup();
        this.invenCount = invenCount;
        // Zero is below the default, so Math.Max brings the limit back to the default.
        SetPlayerInvenMaxCount(0);
        return isValid;
    }

    public void Destroy()
    {
        cards.Cleanup();
        invenCount = 0;
    }

    /// <summary>Never less than the number that every account has.</summary>
    public void SetPlayerInvenMaxCount(int count) => maxPlayerInvenCount = Math.Max(count, GameCommonTBL.GetData(GameCommonType.PlayerInven_Default));
    /// <summary>
    /// The default is applied after the sum. If it were 100, a limit of 120 would become 150 with
    /// +30, but 100 with -50.
    /// </summary>
    public void AddPlayerInvenCount(int count) => SetPlayerInvenMaxCount(maxPlayerInvenCount + count);

    public void SetCombineExp(int exp) => combineExp = exp;
    public void SetCombineRewardPoint(int point) => combineRewardPoint = point;
    public void AddCombineRewardPoint(int point) => combineRewardPoint += point;

    /// <summary>Adds copies of a card. A card that the user doesn't have yet knows its first skill.</summary>
    public PlayerBase? AddCard(int cardTID, int cardCount)
    {
        if (FindCard2CardID(cardTID) is { } held)
        {
            // The parameter cardCount hides the property of the same name, so this adds copies,
            // not the total of the list.
            held.playerCount += cardCount;
            held.SetNewCard(false);
            return held;
        }
        // Without a card there is nothing to count, and the caller gets null.
        if (BuildCard(cardTID) is not { } card) return null;
        card.playerCount = cardCount;
        card.SetNewCard(true);
        // Slot 0 goes from level 0 to 1, which makes the skill valid. AddSkill ignores the call if
        // the card has no slots.
        card.playerSkill?.AddSkill(0, 1);
        return card;
    }

    public PlayerBase? BuildCard(int cardTID) => cards.BuildCard(cardTID);
    public PlayerBase? FindCard(int uniqueID) => cards.FindCard(uniqueID);
    public PlayerBase? FindCard2CardID(int cardTID) => cards.FindCard2CardID(cardTID);
    public PlayerBase? RemoveCard(int uniqueID) => cards.RemoveCard(uniqueID);

    // --- Lists. Each call returns a new list, in the order of the cards

    public List<PlayerBase> GetPlayers() => cards.GetPlayers(PlayerBaseList.IsPlayer);
    public List<PlayerBase> GetRosterPlayers() => cards.GetPlayers(PlayerBaseList.IsRosterPlayer);
    public List<PlayerBase> GetNonRosterPlayers() => cards.GetPlayers(PlayerBaseList.IsNonRosterPlayer);
    /// <summary>
    /// The last argument separates this from GetNonRosterPlayers(int), which passes the same filter
    /// with false.
    /// </summary>
    public List<PlayerBase> GetRosterPlayers(int roster) => cards.GetPlayers(PlayerBaseList.IsPlayer, roster, true);
    public List<PlayerBase> GetRosterBatters(int roster) => cards.GetPlayers(PlayerBaseList.IsBatter, roster, true);
    public List<PlayerBase> GetRosterPitchers(int roster) => cards.GetPlayers(PlayerBaseList.IsPitcher, roster, true);
    public List<PlayerBase> GetNonRosterPlayers(int roster) => cards.GetPlayers(PlayerBaseList.IsPlayer, roster, false);
    public List<PlayerBase> GetNonRosterBatters(int roster) => cards.GetPlayers(PlayerBaseList.IsBatter, roster, false);
    public List<PlayerBase> GetNonRosterPitchers(int roster) => cards.GetPlayers(PlayerBaseList.IsPitcher, roster, false);
}
