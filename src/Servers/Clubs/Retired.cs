using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Servers.Games;
using Ballclub.Servers.Store;
using Microsoft.Data.Sqlite;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// A new version of the tables may lack things that players own, such as a card. They keep them, in case they come back. But
/// until then, the tables don't say what these things do, so something else replaces them wherever they are used.
/// </summary>
static class Retired
{
    /// <summary>Replaces them in all clubs and running matches. Called before anybody signs in.</summary>
    public static void Replace(Database db) => db.Transact(() =>
    {
        foreach (int card in Missing("SELECT DISTINCT card FROM lineup WHERE card > 0", Tables.Players))
            foreach (var (account, roster, slot, position) in db.Rows("SELECT account, roster, slot, position FROM lineup WHERE card = ?1",
                static r => (r.GetInt64(0), r.GetInt32(1), r.GetInt32(2), (PlayerPosition)r.GetInt32(3)), card))
                db.Run("UPDATE lineup SET card = ?4 WHERE account = ?1 AND roster = ?2 AND slot = ?3", account, roster, slot, StandIn(db, account, roster, slot, position, card));
        foreach (int card in Missing("SELECT DISTINCT wearer FROM stuff WHERE wearer > 0", Tables.Players))
            db.Run("UPDATE stuff SET wearer = 0 WHERE wearer = ?1", card);
        var matches = db.Rows("SELECT number, setup, progress FROM running",
            static r => (r.GetInt32(0), (byte[])r[1], r.IsDBNull(2) ? null : r.GetString(2)));
        foreach (var (number, setup, progress) in matches)
            try { Replace(db, number, MatchSetup.Read(new PacketRead(SERVER_TYPE.ASERVER, 0, setup)), progress); }
            catch (Exception e) when (e is not SqliteException)
            {
                Log.Error($"[MATCH] {number} can't be read and is given up: {e.Message}");
                GiveUp(db, number);
            }

        foreach (string place in (ReadOnlySpan<string>)["buff1", "buff2", "buff3", "buff4"])
            foreach (int buff in Missing($"SELECT DISTINCT {place} FROM roster WHERE {place} > 0", Tables.Buffs))
                db.Run($"UPDATE roster SET {place} = 0 WHERE {place} = ?1", buff);
        foreach (int uniform in Missing("SELECT DISTINCT uniform FROM roster", Tables.Uniforms))
            foreach (var (club, own) in Clubs())
                db.Run("UPDATE roster SET uniform = ?2 WHERE uniform = ?1 AND account IN (SELECT id FROM account WHERE club = ?3)", uniform, own.teamUniform, club);
        foreach (string managers in (ReadOnlySpan<string>)["account", "rival"])
            foreach (int badge in Missing($"SELECT DISTINCT badge FROM {managers} WHERE club > 0", Tables.Badges))
                foreach (var (club, own) in Clubs()) db.Run($"UPDATE {managers} SET badge = ?2 WHERE badge = ?1 AND club = ?3", badge, own.badgeID, club);

        List<int> Missing<T>(string sql, Rows<int, T> table) where T : class, IRow, new() => db.Rows(sql, static r => r.GetInt32(0)).FindAll(key => table.Find(key) == null);
        static IEnumerable<(int Club, TeamListData Own)> Clubs() => Tables.OfferedClubs.All.Select(static offer => (offer.teamGroupTID, Tables.Teams[offer.teamID]));
    });

    /// <summary>
    /// Returns the best card for the position that isn't in the roster yet. If the club has none left for a place
    /// on the field, it gets a new one.
    /// </summary>
    static int StandIn(Database db, long account, int roster, int slot, PlayerPosition position, int retired)
    {
        var busy = db.Rows("SELECT card FROM lineup WHERE account = ?1 AND roster = ?2", static r => r.GetInt32(0), account, roster);
        var owned = db.Rows("SELECT card FROM card WHERE account = ?1", static r => r.GetInt32(0), account);
        if (Best(owned.Select(Tables.Players.Find).OfType<PlayerData>(), busy, slot, position) is { } own) return own.playerTID;
        if (slot >= LineupRules.Starters && slot != LineupRules.FirstPitcher) return 0;
        int made = Newcomer(busy, slot, position);
        db.Run("INSERT INTO card (account, card, obtained) SELECT account, ?3, obtained FROM card WHERE account = ?1 AND card = ?2", account, retired, made);
        return made;
    }

    static int Newcomer(List<int> busy, int slot, PlayerPosition position) =>
        Best(Tables.Players.All.Where(static card => card.cardKind == (int)CardKindType.Normal), busy, slot, position)!.playerTID;

    static PlayerData? Best(IEnumerable<PlayerData> cards, List<int> busy, int slot, PlayerPosition position)
    {
        var men = busy.Select(static card => Tables.Players.Find(card)?.playerNO ?? 0).ToHashSet();
        return cards.Where(card => card.IsPitcher == LineupRules.IsPitcherSlot(slot) && !men.Contains(card.playerNO))
            .MaxBy(card => (Tables.Positions[card.playerTID].position.ElementAtOrDefault((int)position), Tables.Stats[card.playerTID].rating));
    }

    /// <summary>
    /// Ends a match that can't be read. Otherwise every request that needs it would fail, even entering the lobby. If it is a
    /// game of a season, the player can order it again.
    /// </summary>
    static void GiveUp(Database db, int number)
    {
        db.Run("UPDATE season SET remaining = 0 WHERE account IN (SELECT account FROM running WHERE number = ?1 AND mode = ?2)", number, (int)GameMode.Season);
        db.Run("DELETE FROM running WHERE number = ?1", number);
    }

    /// <summary>Replaces cards in a running match. The replacement takes over the statistics of the old card.</summary>
    static void Replace(Database db, int number, MatchSetup setup, string? progress)
    {
        var stand = RunningMatch.Restore<MatchProgress>(progress);
        bool isChanged = false;
        // The same card may have been in both teams.
        var (away, home) = (Renew(setup.Away), Renew(setup.Home));
        if (!isChanged) return;
        var body = new BodyWriter(new WireBuffer());
        setup.Write(body);
        if (stand != null) progress = RunningMatch.Store(stand with { Away = Of(stand.Away, away), Home = Of(stand.Home, home) });
        db.Run("UPDATE running SET setup = ?2, progress = ?3 WHERE number = ?1", number, body.Written.ToArray(), progress);

        Dictionary<int, int> Renew(SetupTeam team)
        {
            var successors = new Dictionary<int, int>();
            for (int i = 0; i < team.Players.Count; i++)
            {
                var man = team.Players[i];
                if (Tables.Players.Find(man.Card) != null) continue;
                int card = successors[man.Card] = Newcomer(team.Players.ConvertAll(static player => player.Card), man.Slot, man.Position);
                team.Players[i] = new SetupPlayer { Card = card, Enchant = 1, Copies = 1, Stamina = man.Stamina, Position = man.Position, Place = man.Place };
                isChanged = true;
            }
            for (int i = 0; i < team.Buffs.Length; i++)
                if (team.Buffs[i] > 0 && Tables.Buffs.Find(team.Buffs[i]) == null) (team.Buffs[i], isChanged) = (0, true);
            if (Tables.Teams.Find(team.Team) is not { } own) return successors;
            if (Tables.Uniforms.Find(team.Uniform) == null) (team.Uniform, isChanged) = (own.teamUniform, true);
            if (Tables.Badges.Find(team.Badge) == null) (team.Badge, isChanged) = (own.badgeID, true);
            return successors;
        }

        static SideProgress Of(SideProgress side, Dictionary<int, int> successors)
        {
            int Now(int card) => successors.GetValueOrDefault(card, card);
            return side with
            {
                Changes = Array.ConvertAll(side.Changes, change => change with { Out = Now(change.Out), In = Now(change.In) }),
                Highlights = Array.ConvertAll(side.Highlights, highlight => highlight with { Card = Now(highlight.Card) }),
                LeadHit = side.LeadHit with { Card = Now(side.LeadHit.Card) },
            };
        }
    }
}
