using Ballclub.Platform.Base;
using Ballclub.Tools;
using Ballclub.Tools.Economy;

namespace Ballclub.Tests;

public sealed class EconomyTests
{
    /// <summary>A price, a reward or a term that stops a club for days shows here. ./tool economy tells more.</summary>
    [Fact]
    public void Nobody_plays_two_days_for_nothing_and_money_buys_no_rank_of_its_own()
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
        // Who pays a little is a few days ahead of who plays as much, no more; who plays more is far ahead of both.
        var (free, eager, paying) = (clubs[0], clubs[1], clubs[2]);
        Assert.InRange(paying[^7].Ability, 0, free[^1].Ability + 2);
        Assert.True(eager[^1].Ability > paying[^1].Ability);
    }
}
