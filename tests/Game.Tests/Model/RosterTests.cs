/*
 * Checks how Roster and the cards in it keep track of each other. A roster holds places by index,
 * while each card notes for every roster whether it belongs to it, and one lineup index that the
 * roster read last sets. ApplyLineup changes both sides, so moving a card takes effect at its old
 * place too. The last two tests cover the opening of places and the way through a RosterList.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Tests;

public class RosterTests
{
    public RosterTests() => TestTables.Load();

    static PlayerBase Card(int number) => PlayerFactory.BuildNewCard(20211100 + number)!;

    [Fact]
    public void Two_calls_swap_two_cards()
    {
        var roster = new Roster(1);
        PlayerBase x = Card(1), y = Card(2);
        roster.ApplyLineup(3, PlayerPosition.TB, x);
        roster.ApplyLineup(7, PlayerPosition.DH, y);

        // Half of the swap: x leaves place 3, which stays empty but keeps its position, and y
        // drops out of the roster. The second call puts y there.
        roster.ApplyLineup(7, PlayerPosition.DH, x);
        Assert.Equal((true, false, null, PlayerPosition.TB),
            (x.IsIncludeToRoster(1), y.IsIncludeToRoster(1), roster.GetLineupPlayerByIndex(3), roster.GetLineupInfoByIndex(3)!.position));
        roster.ApplyLineup(3, PlayerPosition.TB, y);
        Assert.Equal((x, y, true, true), (roster.GetLineupPlayerByIndex(7), roster.GetLineupPlayerByIndex(3), x.IsIncludeToRoster(1), y.IsIncludeToRoster(1)));

        using var log = Log.Capture(out var lines);
        // The last place is 25, so 26 is refused with exactly one line in the log.
        roster.ApplyLineup(26, PlayerPosition.CP, x);
        Assert.Equal($"[ROSTER(1)] player is error! ( {x.playerTID}, 26, CP )", Assert.Single(lines));
    }

    [Fact]
    public void A_card_is_in_the_place_that_was_read_last()
    {
        Roster first = new(0), second = new(1);
        var card = Card(20);
        first.ApplyLineup(14, PlayerPosition.SP, card);
        second.ApplyLineup(19, PlayerPosition.RP, card);
        // Reading writes the places into the cards. Pitchers count from place 14, so 19 gives
        // pitcherIndex 5, and batterIndex is -1.
        second.GetLineupPitchers();
        Assert.Equal((19, 5, -1), (card.lineupIndex, card.pitcherIndex, card.batterIndex));
        first.GetLineupPlayerByIndex(14);
        Assert.Equal((14, 0), (card.lineupIndex, card.pitcherIndex));

        var copy = new Roster(2);
        // The copy makes the card a member of roster 2 without taking it out of the others.
        copy.Clone(second);
        Assert.Equal((true, true, true), (card.IsIncludeToRoster(0), card.IsIncludeToRoster(1), card.IsIncludeToRoster(2)));
        copy.ClearLineup();
        Assert.False(card.IsIncludeToRoster(2));
    }

    [Fact]
    public void Places_open_in_order_from_the_first_closed_one()
    {
        var roster = new Roster(0);
        for (int i = 14; i < 17; i++) roster.SetLineupOpen(i, true);
        // 14 to 16 are open already, so this opens 17 and 18. The 0 in the next call still opens
        // one place, the first of the batters.
        roster.SetLineupOpen(isPitcher: true, 2);
        roster.SetLineupOpen(isPitcher: false, 0);
        Assert.Equal([0, 14, 15, 16, 17, 18], roster.lineupPlayers.Where(static p => p.isOpen).Select(static p => p.index));

        // -1 leaves the place closed, while 0 opens it without a buff. That gives one open place
        // and none in use.
        roster.SetTeamBuff(2, -1);
        roster.SetTeamBuff(0, 0);
        Assert.Equal((1, 0), (roster.teamBuffs.openCount, roster.teambuffEquipCount));
        roster.SetTeamBuffOpen(2);
        Assert.Equal([true, true, true, false], roster.teamBuffs.teamBuffs.Select(static s => s.isOpen));
        // A place that has just opened is empty, as it will be after the next sign-in.
        Assert.Equal(0, roster.teamBuffs[2]!.teamBuffTID);
        // Open places without a buff hold 0 too, but a search for 0 must not find them.
        Assert.Null(roster.teamBuffs.GetTeamBuffByTID(0));
    }

    [Fact]
    public void The_first_roster_follows_the_last()
    {
        var list = new RosterList(3);
        for (int i = 0; i < 3; i++) list.BuildRoster(i);
        Assert.Same(list[1], list.BuildRoster(1));
        // With true, the last roster is followed by the first, and an unknown number such as 7
        // leads there as well. With false, the end gives null.
        Assert.Equal((0, 0, 2), (list.NextRoster(2, true)!.rosterNo, list.NextRoster(7, true)!.rosterNo, list.NextRoster(1, false)!.rosterNo));
        Assert.Null(list.NextRoster(2, false));
    }
}
