/*
 * Starts the game, gives it up to 500 cards, opens the player list and yields four figures about
 * it. ScrolledFrames owns the window: its Scroll fills the times behind Usual and Slow, so it must
 * run before they are read. The sort and filter buttons are then pressed by calling their click
 * methods.
 */
using System.Diagnostics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Unit;

namespace Ballclub.Tools.Bench;

/// <summary>
/// Measures the player list with 500 cards in its window: scrolling through it with a finger, and the slowest press of a button
/// that sorts or filters.
/// </summary>
sealed class PlayerList : IMeasurement
{
    const int Cards = 500, Rounds = 5;

    public IEnumerable<Figure> Measure()
    {
        var host = new GameHost(DateTime.Now);
        GameStart.Into(host, new StartOptions());
        using (Log.Capture(out _))
        {
            AppData.Initialize();
            MainUI.SettingUI();
        }
        using var frames = new ScrolledFrames(host);
        CardManager.Inst.Initialize(Cards);
        foreach (var row in PlayerTBL.GetPlayerDataList().Values.Take(Cards)) CardManager.Inst.AddCard(row.playerTID, 1);
        var box = PlayerInvenBoxUI.Open()!;
        frames.Scroll(box.Object.GetBelow<UnitScrollRectUI>()!.scrollRect!);
        yield return new("player-list-frame", frames.Usual, "ms", Most: 3);
        yield return new("player-list-slow-frame", frames.Slow, "ms", Most: 8);

        // The best of 5 rounds counts for each button, which drops chance delays, and then the
        // worst button: bests of 4 and 7 ms give 7. The clock starts before the press, so the time
        // includes the press and the frame after it.
        double Slowest(IEnumerable<Action> presses) => presses.Max(press => Enumerable.Range(0, Rounds).Min(_ =>
        {
            long start = Stopwatch.GetTimestamp();
            press();
            return frames.FrameSince(start);
        }));
        yield return new("player-list-order", Slowest(box.Object.GetAllBelow<PlayerInvenSortUI>().Select(static order => (Action)order.OnClickSort)), "ms", Most: 8);
        yield return new("player-list-filter", Slowest(box.Object.GetAllBelow<PlayerFilterItemUI>().Select(static filter => (Action)filter.OnClickItem)), "ms", Most: 8);
    }
}
