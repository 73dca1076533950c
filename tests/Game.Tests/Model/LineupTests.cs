/*
 * Checks the automatic lineup and the rules about who may stand where. Collection and Open supply
 * its two inputs, a list of cards and a roster whose places have positions but no players. The
 * optimizer reads both and returns a proposal of its own. The last test instead goes through the
 * shared CardManager, because the search for replacements takes no list of cards.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class LineupTests
{
    public LineupTests() => TestTables.Load();

    /// <summary>The 26 players of a club, and other cards at random.</summary>
    static List<PlayerBase> Collection(int seed, int size)
    {
        // The seed decides which cards are drawn, so a failure can be repeated with the seed in
        // its message.
        var chance = new Chance((ulong)seed);
        var all = PlayerTBL.GetDicData().Values.ToArray();
        // The set ignores a card that is drawn twice, and the loop goes on until the size is
        // reached. The size therefore must not exceed the number of cards in the table, or the
        // loop won't end. Below 26, it has no effect.
        var cards = Enumerable.Range(1, 26).Select(static n => 20211100 + n).ToHashSet();
        while (cards.Count < size) cards.Add(all[chance.Range(0, all.Length)].playerTID);
        return [.. cards.Select(static tid => PlayerFactory.BuildNewCard(tid)!)];
    }

    /// <summary>
    /// closed is the one place that stays shut. The default of -1 matches no place, so all are
    /// open.
    /// </summary>
    static Roster Open(int closed = -1)
    {
        var roster = new Roster(0);
        for (int i = 0; i < roster.lineupCount; i++) roster.ApplyLineup(i, LineupRules.PositionOf((PlayerLineupIndexType)i), null, i != closed);
        return roster;
    }

    [Fact]
    public void Sixty_cards_fill_every_place_and_nobody_has_two_places()
    {
        for (int seed = 0; seed < 40; seed++)
        {
            var lineup = LineupOptimizer.AllOptimize(Collection(seed, 60), Open().lineupPlayers)!;
            Assert.All(lineup, place => Assert.True(place.isValid, $"seed {seed}, place {place.index} is empty"));
            // playerNO stands for the man and playerTID for one of his cards, so two different
            // cards of one man fail here as well.
            Assert.Equal(26, lineup.Select(static place => place.playerBase!.playerNO).Distinct().Count());
            // Places 0 to 7 are the fielders. Place 8, the designated hitter, is left out because
            // it isn't a position in the field.
            Assert.All(lineup[..8], place => Assert.True(place.playerBase!.GetPositionStat(place.position) > 0));
        }
    }

    [Fact]
    public void Closed_places_stay_empty_and_the_roster_isn_t_changed()
    {
        var roster = Open(closed: 17);
        var lineup = LineupOptimizer.AllOptimize(Collection(1, 60), roster.lineupPlayers)!;
        Assert.Equal([17], lineup.Where(static place => !place.isValid).Select(static place => place.index));
        Assert.Empty(roster.GetLineupPlayers());
    }

    [Fact]
    public void Without_anybody_for_the_bench_there_is_no_proposal()
    {
        // One batter for each main position, at most nine, leaves neither a bench nor pitchers,
        // and the optimizer then gives up with null instead of a partly filled lineup.
        var nine = Collection(0, 26).Where(static card => !card.isPitcher).DistinctBy(static card => card.mainPosition).Take(9).ToList();
        Assert.Null(LineupOptimizer.AllOptimize(nine, Open().lineupPlayers));
    }

    [Fact]
    public void Every_place_only_accepts_certain_players()
    {
        var cards = Collection(0, 26);
        PlayerBase pitcher = cards.Find(static card => card.mainPosition == PlayerPosition.SP)!, catcher = cards.Find(static card => card.mainPosition == PlayerPosition.C)!;
        foreach (var (position, card, may) in ((PlayerPosition, PlayerBase?, bool)[])
            [(PlayerPosition.DH, pitcher, false), (PlayerPosition.BENCH, catcher, true), (PlayerPosition.None, catcher, false), (PlayerPosition.SP, catcher, false),
             (PlayerPosition.C, catcher, true), (PlayerPosition.SP, pitcher, true), (PlayerPosition.C, null, false), (PlayerPosition.Max, catcher, false)])
            Assert.Equal(may, Manage.Utility.IsEnablePosition(position, card));
    }

    [Fact]
    public void A_second_card_of_a_man_can_only_replace_his_first()
    {
        CardManager.Inst.Initialize(100);
        // Two cards with the same playerNO but different playerTIDs are needed: one goes into the
        // roster and the other stays outside.
        var twice = PlayerTBL.GetDicData().Values.Where(static p => !p.IsPitcher).GroupBy(static p => p.playerNO).First(static man => man.Count() > 1).ToArray();
        var other = PlayerTBL.GetDicData().Values.First(p => !p.IsPitcher && p.playerNO != twice[0].playerNO);
        PlayerBase inside = CardManager.Inst.AddCard(twice[0].playerTID, 1)!, same = CardManager.Inst.AddCard(twice[1].playerTID, 1)!, mate = CardManager.Inst.AddCard(other.playerTID, 1)!;
        var roster = new Roster(0);
        // ApplyLineup also marks the cards as members of roster 0. The queries below rely on that,
        // since they get the number and not the roster object.
        roster.ApplyLineup(9, PlayerPosition.BENCH, inside);
        roster.ApplyLineup(10, PlayerPosition.BENCH, mate);
        // Once the first card leaves, the second may enter. In place of the team mate, or with no
        // card to replace, it would bring the man in twice.
        Assert.Equal([same], Manage.Utility.GetNonRosterChangeBatters(inside, 0));
        Assert.Empty(Manage.Utility.GetNonRosterChangeBatters(mate, 0));
        Assert.Empty(Manage.Utility.GetNonRosterChangeBatters(0));
    }
}
