/*
 * Measures one card object that shows a hundred players in turn, then the reading of their photos.
 * The game, the tables and the colours are set up before the first card is made. The counter next
 * runs on through Show and the photo reads without a reset; a remainder turns it into an index.
 */
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures the cost of cards that scroll into a list: showing another player on an existing card, and reading a photo for the first time.
/// </summary>
sealed class CardFaces : IMeasurement
{
    const int Count = 100;

    public IEnumerable<Figure> Measure()
    {
        GameStart.Into(new HeadlessHost(), new StartOptions());
        using (Log.Capture(out _)) AppTables.Initialize();
        ColorRegister.Initialize();
        // Show uses the indices 0 to 99, so at least 100 normal cards are needed.
        var cards = PlayerTBL.GetPlayerDataList().Values.Where(static row => row.cardKind == (int)CardKindType.Normal).Take(Count).Select(static row => new PlayerBase(row)).ToList();
        var shown = Card.CardObjects.CreatePlayerCard(new SceneObject("place"), cards[0])!;
        int next = 0;
        void Show()
        {
            shown.Apply(cards[next++ % Count]);
            shown.SetSelected(true, Card.SelectType.Enable);
        }
        // Shows each player once, which keeps first-time work out of the next two figures.
        for (int i = 0; i < Count; i++) Show();
        yield return new("card-face", Clock.Microseconds(Count, Show), "µs", Most: 50);
        yield return new("card-face-memory", Clock.Bytes(() => { for (int i = 0; i < Count; i++) Show(); }), "bytes", Most: 0);

        // Cards without a photo drop out, so the index below wraps at photos.Count, not at Count.
        var photos = cards.Select(Card.Utility.GetPlayerPhoto).OfType<Texture>().ToList();
        yield return new("card-photo", Clock.Microseconds(Count, () => photos[next++ % photos.Count].ReadPixels()) / 1000, "ms", Most: 2);
    }
}
