using System.Diagnostics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;

namespace Ballclub.Tools.Bench;

/// <summary>The player list with 500 cards: what the slowest press of an order or a filter takes, with the frame that shows it.</summary>
sealed class PlayerList : IMeasurement
{
    const int Cards = 500, Rounds = 5;

    public IEnumerable<Figure> Measure()
    {
        var host = new HeadlessHost();
        GameStart.Into(host, new StartOptions());
        using (Log.Capture(out _))
        {
            AppData.Initialize();
            MainUI.SettingUI();
        }
        CardManager.Inst.Initialize(Cards);
        foreach (var row in PlayerTBL.GetPlayerDataList().Values.Take(Cards)) CardManager.Inst.AddCard(row.playerTID, 1);
        var box = PlayerInvenBoxUI.Open()!;
        var orders = box.Object.GetAllBelow<PlayerInvenSortUI>();
        var filters = box.Object.GetAllBelow<PlayerFilterItemUI>();

        double Slowest(IEnumerable<Action> presses) => presses.Max(press =>
        {
            double best = double.MaxValue;
            for (int i = 0; i < Rounds; i++)
            {
                long start = Stopwatch.GetTimestamp();
                press();
                host.Step();
                best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            return best;
        });
        yield return new("player-list-order", Slowest(orders.Select(static order => (Action)order.OnClickSort)), "ms", Most: 8);
        yield return new("player-list-filter", Slowest(filters.Select(static filter => (Action)filter.OnClickItem)), "ms", Most: 8);
    }
}
