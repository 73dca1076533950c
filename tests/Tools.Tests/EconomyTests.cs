using Ballclub.Platform.Base;
using Ballclub.Tools;
using Ballclub.Tools.Economy;

namespace Ballclub.Tests;

public sealed class EconomyTests
{
    /// <summary>Fails when a price, a reward or a waiting time stops a club for days. <c>./tool economy</c> shows the details.</summary>
    [Fact]
    public void Every_club_makes_progress_within_two_days_and_money_is_no_substitute_for_playing()
    {
        const int Days = 28;
        using var quiet = Log.Listen(static (_, _) => { });
        AppTables.Initialize();
        var games = new ReckonedGames();
        var ranked = new RankedSeason(games);
        var clubs = Habits.All.Select(habits => new Player(habits, games, ranked, 1).Play(Days).Days).ToList();
        foreach (var days in clubs)
        {
            var isDone = days.Zip(days.Skip(1), Step.Any.IsDone).ToList();
            Assert.DoesNotContain(isDone.Zip(isDone.Skip(1)), static two => !two.First && !two.Second);
        }
        // A player who pays a little is at most a few days ahead of one who plays as much without paying.
        // One who plays more is ahead of both.
        var (free, eager, paying) = (clubs[0], clubs[1], clubs[2]);
        Assert.InRange(paying[^7].Ability, 0, free[^1].Ability + 2);
        Assert.True(eager[^1].Ability > paying[^1].Ability);
    }
}
