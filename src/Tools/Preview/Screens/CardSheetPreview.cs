/*
 * Fills a sheet of named places with player cards, to check their looks. Each case gives Fill a
 * test for the cards it wants. Fill builds new cards from the table, keeps those that pass and
 * lays them out in three groups: front and back in three sizes, one place per kind, and one per
 * state.
 */
using Ballclub.Platform.World;

namespace Ballclub.Tools;

/// <summary>Cards of every kind, size and state: with normal names, with the longest one, and pitchers with their pitches.</summary>
sealed class CardSheetPreview
{
    const int BonusRating = 96;

    public void Usual(SceneObject sheet) => Fill(sheet, static card => !card.isPitcher && card.name.Length is > 6 and < 12);
    public void Long(SceneObject sheet) => Fill(sheet, static card => card.name.Length >= LongestName);
    public void Pitchers(SceneObject sheet) => Fill(sheet, static card => card.isPitcher);

    /// <summary>
    /// The maximum comes from the same table as the cards, so Long finds at least one.
    /// </summary>
    static int LongestName => PlayerTBL.GetPlayerDataList().Values.Max(static row => row.name.Length);

    static void Fill(SceneObject sheet, Func<PlayerBase, bool> isWanted)
    {
        var all = PlayerTBL.GetPlayerDataList().Values.Select(static row => new PlayerBase(row)).ToList();
        var wanted = all.Where(isWanted).ToList();
        // Picks a card of the kind, or another wanted one if there is none. At least one card must
        // be wanted, because the fallback with % wanted.Count is worked out in either case. The
        // number spreads the choice: 2 among seven cards gives 10 % 7 = 3.
        PlayerBase Of(int kind, int number = 0)
        {
            var ofKind = wanted.Where(card => card.cardKind == kind).DefaultIfEmpty(wanted[number % wanted.Count]).ToList();
            return ofKind[number * 5 % ofKind.Count];
        }

        var best = Of((int)CardKindType.MVP);
        best.playerEnchant = 3;
        best.teamBuffStatus?.Add(6);
        foreach (var (front, back) in ((string, string)[])[("large", "largeBack"), ("middle", "middleBack"), ("small", "smallBack")])
        {
            Show(sheet.Find(front), best)?.SetAddRating(true, BonusRating, 1050018);
            var turned = Card.CardObjects.LoadPlayerCard<PlayerBackCard>(sheet.Find(back), best.cardKind);
            turned?.Apply(best);
            if (front == "middle") turned?.OnNext();
        }

        var kinds = sheet.Find("kinds")!.Children;
        for (int i = 0; i < kinds.Count; i++)
        {
            var card = Of(i + 1, i);
            card.playerEnchant = i + 2;
            card.SetExp(900 * (i + 1));
            Show(kinds[i].Find("place"), card);
        }

        var states = sheet.Find("states")!.Children;
        for (int i = 0; i < states.Count; i++)
        {
            // The first three places show select types 1, 2 and 0; the fourth has a locked Star
            // card instead.
            var card = Of(i == 3 ? (int)CardKindType.Star : (int)CardKindType.Normal, i + 2);
            card.isLock = i == 3;
            var shown = Show(states[i].Find("place"), card);
            if (i < 3) shown?.SetSelected(true, (Card.SelectType)((i + 1) % 3));
        }
    }

    static PlayerCard? Show(SceneObject? place, PlayerBase card) => Card.CardObjects.CreatePlayerCard(place, card);
}
