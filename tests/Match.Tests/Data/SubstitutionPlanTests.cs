/*
 * Checks that a substitution plan, however it was edited, becomes a list of single changes that
 * the team accepts one by one and that leads to the planned lineup. A test starts the plan for the
 * attacking or the fielding side, exchanges cards with Change and takes the list from
 * ChangeComplete. Mind the order of arguments: the plan takes the incoming card first, the team
 * takes the outgoing card first.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public sealed class SubstitutionPlanTests : MatchTest, IDisposable
{
    readonly IDisposable listening = Log.Capture(out _);
    readonly GameManager match;
    readonly ChangeManager plan = new();

    public SubstitutionPlanTests()
    {
        TestTables.Load();
        match = new WatchedMatch(host, 1, 4103, 4203, 220001).Match;
    }

    public void Dispose() => listening.Dispose();

    Team Field => match.defenseTeam;
    /// <summary>
    /// This array and the planned one both run by fielding position, with the pitcher at index 0,
    /// so they can be compared directly.
    /// </summary>
    int[] Standing => [.. Enumerable.Range(1, 9).Select(position => Field.GetDefender((PlayerPosition)position)!.cardTID)];
    int[] Planned => [.. plan.mainPlayers!.Select(static slot => slot.cardTID)];

    /// <summary>Starts again with the original lineup.</summary>
    void BeginAnew()
    {
        // Team, recorder and plan all carry traces of the last round, so all three are reset. The
        // plan comes last, because it starts from the lineup that the team has by then.
        Field.Initialize(Field.teamInfo);
        match.gameRecorder.Initialize();
        match.gameRecorder.GameStart();
        plan.Clear();
        plan.Start(isAttack: false);
    }

    void Apply(List<ChangeData> changes)
    {
        // The order of the list must be kept, since a later change can refer to a card that an
        // earlier one has brought in.
        foreach (var change in changes) Assert.True(Field.ChangePlayer(7, change.outCardTID, change.inCardTID), $"{change} was refused");
    }

    [Fact]
    public void Any_plan_leads_to_the_planned_lineup()
    {
        var chance = new Chance(5);
        for (int round = 0; round < 400; round++)
        {
            BeginAnew();
            // Range leaves out its upper end, so this makes 1 to 8 changes, and the cards going
            // out are drawn from index 1 to 8. The pitcher at index 0 isn't among them.
            for (int step = chance.Range(1, 9); step > 0; step--)
            {
                int outCard = plan.mainPlayers![chance.Range(1, 9)].cardTID;
                int inCard = chance.Range(0, 3) switch
                {
                    0 => plan.subBatters[chance.Range(0, plan.subBatters.Count)].cardTID,
                    1 => plan.mainPlayers[chance.Range(1, 9)].cardTID,
                    _ => 0,
                };
                // A 0 stands for a change of pitchers. The fielder drawn above is then dropped,
                // and the pitcher in the plan goes out instead.
                if (inCard == 0) (inCard, outCard) = (plan.subPitchers[chance.Range(0, plan.subPitchers.Count)].cardTID, plan.mainPlayers[0].cardTID);
                Assert.True(plan.Change(inCard, outCard));
            }
            int[] planned = Planned;
            // Random changes can cancel each other, and then ChangeComplete has to return false.
            bool isNew = !planned.SequenceEqual(Standing);
            int[] bench = [.. plan.GetChangeableSubBatters(Field).Select(static player => player.cardTID)];
            Assert.Equal(isNew, plan.ChangeComplete(out var changes));
            Apply(changes);
            // Players who were in the plan for a while, but not at the end, can still come into the game later.
            Assert.Equal(bench.Except(planned).Order(), plan.GetChangeableSubBatters(Field).Select(static player => player.cardTID).Order());
            Assert.DoesNotContain(Field.pitcher, plan.GetChangeableSubPitchers(Field)!);
            Assert.Equal(planned, Standing);
            // OfType drops empty places and Distinct drops repeats, so 9 means that nobody is
            // missing and nobody bats twice.
            Assert.Equal(9, Field.batters.Take(9).OfType<Player>().Distinct().Count());
            for (int i = 0; i < 9; i++) Assert.Same(Field.batters[i], Field.GetDefender(Field.batters[i]!.batterPos));
        }
    }

    [Fact]
    public void A_chain_of_changes_is_made_in_an_order_that_works()
    {
        BeginAnew();
        // The leading 0 makes each index equal to the position number. Card 10 is the first batter
        // on the bench.
        int[] card = [0, .. Standing, plan.subBatters[0].cardTID];
        Assert.True(plan.Change(card[10], card[2]));
        // Card 10 is in the plan by now, so this call and the next make two planned players change
        // places instead of bringing somebody in.
        Assert.True(plan.Change(card[3], card[10]));
        Assert.True(plan.Change(card[4], card[10]));
        Assert.Equal([card[1], card[3], card[4], card[10], card[5]], Planned.Take(5));
        Assert.True(plan.ChangeComplete(out var changes));
        // Traced from 1 2 3 4: 10 for 2 gives 1 10 3 4, then 4 and 10 change places for 1 4 3 10,
        // then 3 and 4 for the planned 1 3 4 10.
        Assert.Equal([(card[10], card[2]), (card[4], card[10]), (card[3], card[4])], changes.Select(static change => (change.inCardTID, change.outCardTID)));

        // Two changes that cancel each other leave nothing to do. And the pitcher can't change places with a fielder.
        BeginAnew();
        Assert.True(plan.Change(card[3], card[5]));
        Assert.True(plan.Change(card[3], card[5]));
        Assert.False(plan.ChangeComplete(out _));
        Assert.False(plan.Change(card[3], card[1]));
        Assert.False(plan.Change(card[1], card[3]));
    }

    [Fact]
    public void A_pinch_hitter_is_a_single_change()
    {
        plan.Start(isAttack: true);
        int batter = match.attackTeam.curBatter!.cardTID, hitter = plan.subBatters[2].cardTID;
        Assert.True(plan.Change(hitter, batter));
        Assert.True(plan.ChangeComplete(out var changes));
        var change = Assert.Single(changes);
        Assert.Equal((hitter, batter), (change.inCardTID, change.outCardTID));
        // Completing the plan doesn't clear it, so the change is still reported until Reset.
        Assert.True(plan.IsChangedPlayer(batter) && plan.IsChanged());
        plan.Reset();
        Assert.False(plan.IsChanged());
    }
}
