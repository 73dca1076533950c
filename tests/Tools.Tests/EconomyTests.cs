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
        // A single club may be lucky, so four of each kind play.
        var clubs = Habits.All.Select(habits => Enumerable.Range(1, 4).Select(seed => new Player(habits, games, ranked, (ulong)seed).Play(Days).Days).ToList()).ToList();
        foreach (var days in clubs.SelectMany(static alike => alike))
        {
            var isDone = days.Zip(days.Skip(1), Step.Any.IsDone).ToList();
            Assert.DoesNotContain(isDone.Zip(isDone.Skip(1)), static two => !two.First && !two.Second);
        }
        // A player who pays a little is at most a few days ahead of one who plays as much without paying.
        // One who plays more is ahead of both.
        const int Free = 0, Eager = 1, Paying = 2;
        Assert.InRange(Ability(Paying, daysAgo: 6), 0, Ability(Free) + 2);
        Assert.True(Ability(Eager) > Ability(Paying));

        double Ability(int habits, int daysAgo = 0) => clubs[habits].Average(days => days[Days - 1 - daysAgo].Ability);
    }
}
