/*
 * Checks the rules for rosters by the result codes of requests, and looks into the servers with
 * Speak where a code alone proves too little. Arrange prepares what a rule depends on, such as an
 * upgrade or a uniform that is about to expire. The order of the requests in a test matters, since
 * later ones build on the rosters that earlier ones have made.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Games;

namespace Ballclub.Tests;

/// <summary>All rosters after the first one are copies. Upgrades open the places for them.</summary>
public sealed class RosterTests : PlayerTest
{
    ResultCode Copy(byte source, byte target) => (ResultCode)Ask(PROTOCOL_TYPE.R_ROSTER_COPY, w =>
    {
        w.Serialize(source);
        w.Serialize(target);
    }).ReadByte();

    ResultCode Choose(byte roster) => (ResultCode)Ask(PROTOCOL_TYPE.R_ROSTER_CHANGE, w => w.Serialize(roster)).ReadByte();

    [Fact]
    public void A_copy_of_a_roster_needs_a_free_place_and_a_roster_with_players()
    {
        // Roster 1 doesn't exist yet, so it can't be chosen, and its place is still closed for a
        // copy.
        Assert.Equal(ResultCode.NotValid, Choose(1));
        Assert.Equal(ResultCode.NotOpen, Copy(0, 1));
        Arrange("INSERT INTO upgrade VALUES (?1, 209000, NULL)");
        // The upgrade opens one place, which is for roster 1. Roster 2 is NotValid as long as
        // roster 1 is missing, and only NotOpen once it exists.
        Assert.Equal(ResultCode.NotValid, Copy(0, 2));
        Assert.Equal(ResultCode.NotValid, Copy(1, 0));
        Assert.Equal(ResultCode.Success, Copy(0, 1));
        Assert.Equal(ResultCode.NotOpen, Copy(0, 2));
        Assert.Equal(ResultCode.Success, Choose(1));
        long same = 0;
        // Counts the slots in which both rosters have the same card at the same position. Only a
        // complete copy reaches the number of all slots.
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => same = call.Db.Value<long>("""
            SELECT count(*) FROM lineup a JOIN lineup b USING (account, slot, position, card) WHERE account = ?1 AND a.roster = 0 AND b.roster = 1
            """, call.Account)));
        Assert.Equal(LineupRules.Slots, same);
    }

    [Fact]
    public void Ranked_matches_are_played_with_the_roster_that_was_chosen_for_them()
    {
        ResultCode ChooseForRanked(byte roster) => (ResultCode)Ask(PROTOCOL_TYPE.R_PVP_UPDATE_ROSTERNO, w => w.Serialize(roster)).ReadByte();
        Arrange("INSERT INTO upgrade VALUES (?1, 209000, NULL)");
        Copy(0, 1);
        Assert.Equal([ResultCode.NotValid, ResultCode.Success], [ChooseForRanked(2), ChooseForRanked(1)]);
        // The league and the opponents have to be loaded before a match can start.
        Ask(PROTOCOL_TYPE.R_PVP_LOAD);
        Ask(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST);
        Ask(PROTOCOL_TYPE.R_PVP_MATCH_START, new Pvp.RankedStart(1, 0).Write);
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, static call =>
        {
            var setup = Matches.Find(call, GameMode.Pvp)!.Setup;
            // The player's side can be either one, so it is taken from the setup.
            Assert.Equal(1, setup.Team(setup.UserSide).Roster);
        }));
    }

    /// <summary>A player can own several cards of the same man.</summary>
    [Fact]
    public void Nobody_is_in_a_roster_twice()
    {
        ResultCode Put(int card, int slot) => (ResultCode)Ask(PROTOCOL_TYPE.R_LINEUP_CHANGE_PLAYER, new PlacedCard(card, 0, (byte)slot, 0).Write).ReadByte();
        int slot = 0, second = 0;
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call =>
        {
            // Looks for a starter of whom another card exists: the same playerNO with a different
            // playerTID. A 0 means that there is none, and First skips it.
            var lineup = new Lineup(call, 0);
            (slot, second) = Enumerable.Range(0, LineupRules.Starters)
                .Select(slot => (slot, Tables.Players.All.Find(card => card.playerTID != lineup.CardAt(slot) && card.playerNO == Tables.Players[lineup.CardAt(slot)].playerNO)?.playerTID ?? 0))
                .First(static found => found.Item2 > 0);
            // The player has to own the second card, or it could be refused for that reason.
            Goods.GiveCard(call, second, 1);
        }));
        // In the next slot, the man would be in the roster twice. In his own slot, the new card
        // replaces the old one. The remainder leads from the last starter back to slot 0.
        Assert.Equal([ResultCode.NotValid, ResultCode.Success], [Put(second, (slot + 1) % LineupRules.Starters), Put(second, slot)]);
    }

    /// <summary>
    /// With a gap in the batting order, no game could be calculated to its end, and every later request for the season would fail.
    /// </summary>
    [Theory, InlineData(0, ResultCode.NotValid), InlineData(9, ResultCode.Success)]
    public void Only_the_bench_has_empty_places(byte slot, ResultCode code)
    {
        // The position stays as it is, so only the missing card can be the reason for a refusal.
        byte position = 0;
        Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => position = (byte)new Lineup(call, 0).PositionAt(slot)));
        Assert.Equal(code, (ResultCode)Ask(PROTOCOL_TYPE.R_LINEUP_OPTIMIZE, w =>
        {
            // Sends one change for roster 0: the slot, card 0 for an empty place, and the
            // position.
            w.Serialize((byte)0);
            w.Serialize((byte)1);
            w.Serialize(slot);
            w.Serialize(0);
            w.Serialize(position);
        }).ReadByte());
    }

    /// <summary>
    /// Otherwise its badge would go on improving the cards, since the client only takes the uniform off while it is running.
    /// </summary>
    [Fact]
    public void Nobody_plays_in_a_uniform_that_has_expired()
    {
        Arrange("INSERT INTO uniform SELECT id, 102, created + 1 FROM account WHERE id = ?1; UPDATE roster SET uniform = 102 WHERE account = ?1");
        Assert.Equal(102, Worn());
        // A day and a second later the uniform has expired, and 101 is worn instead.
        rig.Now += 86401;
        Assert.Equal(101, Worn());

        // Asks for the team as matches get it, since the roster's own row doesn't tell whether the
        // uniform has expired.
        int Worn()
        {
            int worn = 0;
            Assert.True(rig.Servers.Game.Speak(1, rig.Moment, call => worn = MatchTeams.OfAccount(call, 0).Uniform));
            return worn;
        }
    }
}
