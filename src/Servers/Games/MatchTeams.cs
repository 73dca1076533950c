/*
 * Builds the two kinds of team that a match can have, and works out what their cards are worth in
 * it. OfAccount reads a roster from the database, OfComputer reads a lineup from the tables, and
 * both return the same SetupTeam, so that Cards can treat them alike. Cards takes such a team with
 * its nodes, gear and buffs already filled in, and adds their bonuses to the basic stats of each
 * card. It needs the complete team even for one card, because a buff depends on how many players
 * fit it.
 */
using Ballclub.Match;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Games;

/// <summary>Creates the teams for a match, and the values of their cards in it.</summary>
static class MatchTeams
{
    /// <summary>More stamina than any pitcher has.</summary>
    const int Rested = int.MaxValue;

    /// <summary>Returns a team with the current state of an account's roster. Refuses a roster without a starting pitcher.</summary>
    /// <param name="starter">The place in the rotation, from 0. If it is empty, the next pitcher starts.</param>
    public static SetupTeam OfAccount(Call call, int roster, int starter = 0) => OfAccount(call, call.Account, roster, starter);

    /// <summary>The account may belong to another player, for a match against him.</summary>
    public static SetupTeam OfAccount(Call call, long account, int roster, int starter)
    {
        var db = call.Db;
        // The third parameter is today's date. If the uniform has expired or isn't owned, the left
        // join still returns the row, but with null in column 3. No row at all means that the
        // account doesn't have this roster, and the request is refused.
        var team = db.Row("""
            SELECT club, name, badge, worn.uniform, buff1, buff2, buff3, buff4 FROM account a JOIN roster r ON r.account = a.id
            LEFT JOIN uniform worn ON worn.account = a.id AND worn.uniform = r.uniform AND (until IS NULL OR until > ?3) WHERE a.id = ?1 AND r.roster = ?2
            """, r =>
        {
            int own = TeamOf(r.GetInt32(0));
            // An expired uniform stays in the roster until the owner's client puts on another one. But no team plays in it.
            var made = new SetupTeam
            {
                Team = own, Roster = (byte)roster, Owner = (int)account, Name = r.GetString(1), Badge = r.GetInt32(2),
                Uniform = r.IsDBNull(3) ? Tables.Teams[own].teamUniform : r.GetInt32(3),
            };
            for (int i = 0; i < SetupTeam.BuffPlaces; i++) made.Buffs[i] = r.GetInt32(4 + i);
            return made;
        }, account, roster, call.Now.Date.ToOADate()) ?? throw new RefusedException(Net.ResultCode.NotValid);

        // The order by slot matters below, where the first pitcher in the list is the substitute
        // for an empty place in the rotation.
        team.Players = db.Rows("""
            SELECT card, experience, enchant, copies, skill1, skill2, skill3, skill4, skill5, position, slot
            FROM lineup JOIN card USING (account, card) WHERE account = ?1 AND roster = ?2 ORDER BY slot
            """, static r =>
        {
            int slot = r.GetInt32(10);
            var player = new SetupPlayer
            {
                Card = r.GetInt32(0), Experience = r.GetInt32(1), Enchant = r.GetInt32(2), Copies = r.GetInt32(3), Stamina = Rested,
                Position = (PlayerPosition)r.GetInt32(9), Place = PlaceOf(slot),
            };
            // The skill levels are in columns 4 to 8, directly before the position in column 9. A
            // change to the selected columns must keep these numbers in step.
            for (int i = 0; i < SetupPlayer.SkillPlaces; i++) player.Skills[i] = r.GetByte(4 + i);
            return player;
        }, account, roster);
        var byCard = team.Players.ToDictionary(static player => player.Card);
        // This reads the nodes of all cards of the account, also of those outside the roster. The
        // lookup in byCard drops the latter; the same goes for the gear below.
        var nodes = db.Rows("SELECT card, node, points FROM node WHERE account = ?1 ORDER BY card, node",
            static r => (r.GetInt32(0), r.GetInt32(1), r.GetByte(2)), account);
        foreach (var (card, node, points) in nodes)
            if (byCard.TryGetValue(card, out var player)) player.Nodes.Add((node, points));
        var gear = db.Rows("SELECT wearer, stuff, bonuses FROM stuff WHERE account = ?1 AND wearer > 0 ORDER BY id",
            static r => (r.GetInt32(0), r.GetInt32(1), (byte[])r[2]), account);
        // The bonuses are stored as pairs of bytes, first the stat and then its value. So 6 bytes
        // make three bonuses, and the length must be even.
        foreach (var (wearer, stuff, bonuses) in gear)
            if (byCard.TryGetValue(wearer, out var player)) player.Stuff.Add((stuff, [.. bonuses.Chunk(2).Select(static pair => new StatBonus(pair[0], pair[1]))]));

        var rotation = team.Players.FindAll(static player => player.IsPitcher).ConvertAll(static player => player.Place);
        if (rotation.Count == 0) throw new RefusedException(Net.ResultCode.NotValid);
        // With the places 0, 2 and 3 filled, starter 2 stays 2, while starter 1 gives 0, the first
        // one filled. The check above guarantees that there is one.
        team.Starter = rotation.Contains((byte)starter) ? (byte)starter : rotation[0];
        return team;
    }

    /// <summary>
    /// Pitchers count from 0 again, other players keep their slot. So a pitcher and a fielder can
    /// have the same place, and only together with IsPitcher does it identify a player.
    /// </summary>
    static byte PlaceOf(int slot) => (byte)(LineupRules.IsPitcherSlot(slot) ? slot - LineupRules.FirstPitcher : slot);

    /// <summary>Returns the team in the table TeamList for an account of a club.</summary>
    public static int TeamOf(int club) => Tables.OfferedClubs.All.Find(offer => offer.teamGroupTID == club)?.teamID ?? 0;

    /// <summary>A team of the table AiTeam.</summary>
    /// <param name="starter">From 0, by place in the rotation.</param>
    public static SetupTeam OfComputer(int aiTeam, int starter = 0)
    {
        var row = Tables.ComputerTeams[aiTeam];
        // Unlike in OfAccount, the starter is taken as given, without a look at the lineup.
        var team = new SetupTeam { Team = row.teamID, Owner = row.tID, Badge = row.badgeID, Uniform = row.uniformID, Starter = (byte)starter };
        for (int i = 0; i < Math.Min(row.lstTeamBuffs.Count, SetupTeam.BuffPlaces); i++) team.Buffs[i] = row.lstTeamBuffs[i].teambuffID;
        foreach (var place in row.dicAiLineupData.Values)
        {
            // A lineup entry without a row for its player is left out, so the team can have fewer
            // players than the lineup has entries.
            if (Tables.ComputerPlayers.Find(place.aiPlayerID) is not { } man) continue;
            var player = new SetupPlayer { Card = man.playerID, Experience = man.exp_, Enchant = man.playerEnchant, Copies = 1, Stamina = Rested, Position = place.posType, Place = PlaceOf(place.index_) };
            for (int i = 0; i < SetupPlayer.SkillPlaces; i++) player.Skills[i] = (byte)man.lstSkillLv[i];
            foreach (int node in man.lstTendencyNodeNo) player.Nodes.Add((node, AiPlayerData.NodePoints));
            if (man.aiStuffID > 0 && Tables.ComputerStuff.Find(man.aiStuffID) is { } gear)
                foreach (var piece in gear.lstAiStuffs) player.Stuff.Add((piece.stuffID, piece.lstAddStat.ConvertAll(static stat => new StatBonus((byte)stat.statType, (byte)stat.statValue))));
            team.Players.Add(player);
        }
        return team;
    }

    // --- For matches without a ball

    /// <summary>Returns the cards by their place in the roster, with all bonuses that apply in such a match.</summary>
    public static MatchCard[] Cards(SetupTeam team, GameMode mode, int opponent)
    {
        int group = Tables.Teams.Find(opponent)?.teamGroupTID ?? 0;
        // Unknown buffs are dropped, and so are those that too few players fit. If conditionValue
        // is 9 and 8 players fit, nobody gets the buff. This is decided once for the team, before
        // the values of single cards.
        var buffs = team.Buffs.Where(static buff => buff > 0).Select(static buff => Tables.Buffs.Find(buff)).OfType<TeamBuffData>()
            .Where(buff => team.Players.Count(player => Row(player) is var row && buff.Accepts(row, Tables.CardKinds.Find(row.cardKind))) >= buff.conditionValue).ToList();
        var badge = Tables.Badges.Find(team.Badge);
        var cards = new MatchCard[MatchSide.Places];
        // Slots without a player keep this value, so the array has the same length for each team.
        cards.AsSpan().Fill(MatchCard.None);
        int penalty = Tables.Common(GameCommonType.PositionPenalty_Stat);
        foreach (var player in team.Players)
        {
            var places = new CardPlaces((PlayerPosition)Row(player).mainposition, Tables.Positions[player.Card].position, penalty);
            cards[player.Slot] = new MatchCard(player.Card, player.Position, Values(player), Row(player).IsLeftHand, places);
        }
        return cards;

        static PlayerData Row(SetupPlayer player) => Tables.Players[player.Card];

        int[] Values(SetupPlayer player)
        {
            var row = Row(player);
            // The spread makes a new array. Without this copy, the bonuses would be added to the
            // table itself and pile up from match to match.
            int[] values = [.. Tables.Stats[player.Card].detailStats];
            foreach (var node in CompleteNodes(row.tendencyID, player.Nodes))
                if (TendencyRules.Lifts((TendencyType)node.kindType, mode, group) is var (first, last)) Lift((int)first, (int)last, node.effectValue);
            foreach (var (_, bonuses) in player.Stuff)
                foreach (var bonus in bonuses) Add(new AddStatData(bonus.Stat, bonus.Value));
            // Equal pieces count once towards a set: if it needs 3, two of one piece and one of
            // another make only 2. More pieces than needed don't give the bonus twice.
            foreach (var set in player.Stuff.Select(static piece => piece.Stuff).Distinct().GroupBy(static stuff => Tables.Stuff.Find(stuff)?.setID ?? 0))
                if (Tables.StuffSets.Find(set.Key) is { } about && set.Count() >= about.count) Add(about.addStat);
            var kind = Tables.CardKinds.Find(row.cardKind);
            foreach (var buff in buffs)
                foreach (var effect in buff.effectData)
                    if (effect.Reaches(row, kind)) Add(effect.addStat);
            if (badge?.Reaches(row, team.Uniform) == true) Add(badge.addStat);
            return values;

            void Add(AddStatData bonus)
            {
                if (bonus.isValid && bonus.Stats is var (first, last)) Lift(first, last, bonus.statValue);
            }

            void Lift(int first, int last, int value)
            {
                // Both ends are included: 3 to 5 with value 2 raises the stats 3, 4 and 5 by 2
                // each.
                for (int stat = first; stat <= last; stat++) values[stat] += value;
            }
        }
    }

    /// <summary>Returns the complete nodes. If a node has points, all nodes before it are complete.</summary>
    static IEnumerable<PlayerTendencyNodeData> CompleteNodes(int tree, List<(int Node, byte Points)> nodes)
    {
        var complete = new Dictionary<int, PlayerTendencyNodeData>();
        foreach (var (number, points) in nodes)
        {
            if (Tables.Nodes.Find((tree, number)) is not { } node) continue;
            if (points >= node.maxCount) complete.TryAdd(number, node);
            // This also runs for a node that isn't complete itself. With 1 of 3 points it is not
            // returned, but the nodes before it are.
            Before(node);
        }
        return complete.Values;

        void Before(PlayerTendencyNodeData node)
        {
            // TryAdd fails for a node that is already included, and the recursion stops there. So
            // a node that several paths lead to gives its bonus once.
            foreach (var before in node.prevNodes.lstPrevNode)
                if (Tables.Nodes.Find((tree, before.prevNodeNo)) is { } found && complete.TryAdd(found.nodeNo, found)) Before(found);
        }
    }
}
