using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Tools;

namespace Ballclub.Tests;

public sealed class BatTests
{
    /// <summary>
    /// Fails when tuning has led to results that aren't like baseball, or when the values on the cards no longer make a difference.
    /// </summary>
    [Fact]
    public void Pitching_and_batting_come_out_as_in_a_real_game()
    {
        using var quiet = Log.Listen(static (_, _) => { });
        var host = new HeadlessHost();
        GameContent.Into(host);
        AppTables.Initialize();
        var tally = new BatTally();
        foreach (var pitch in new BattingCage(new WatchedMatch(host, 1, 3103, 3203, 220001).Match).Play(16000)) tally.Add(pitch);

        foreach (var (name, value, least, most) in tally.Figures())
        {
            // Rare events vary by chance, and may leave their range a little.
            float room = (most - least) * 0.75f;
            Assert.True(least - room <= value && value <= most + room, $"{name}: {value}");
        }
        var cards = tally.Cards().ToDictionary(static card => card.What);
        Assert.True(cards["exit speed by power"].High > cards["exit speed by power"].Low + 1.5f);
        Assert.True(cards["off the aim by control"].High < cards["off the aim by control"].Low);
        Assert.True(cards["off the aim by strength left"].High < cards["off the aim by strength left"].Low);
    }
}
