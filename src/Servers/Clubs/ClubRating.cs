/*
 * Adds up ratings by looking up stored ids in the game's tables, without writing anything. An
 * account's cards, nodes, gear, buffs, upgrades and uniforms are read from the database at each
 * call, while a computer's team brings its cards in memory. Both ways use the same helpers for
 * cards, nodes and gear, so their results can be compared. Achievements.Count calls this for the
 * team rating goal and stores the result only if it exceeds the stored count.
 */
using Ballclub.Match;
using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// The strength of a club, calculated in the same way as in its owner's client: cards with all their upgrades, complete buffs and
/// upgrades of the team, the account's level, and its uniforms. Whatever is no longer in the tables doesn't count.
/// </summary>
static class ClubRating
{
    public static int Of(Call call)
    {
        long account = call.Account;
        double now = call.Now.Date.ToOADate();
        var db = call.Db;
        int sum = LevelSteps.At(Tables.Levels.All, db.Value<long>("SELECT experience FROM account WHERE id = ?1", account)).Row?.rating ?? 0;

        var cards = db.Rows("SELECT card, skill1, skill2, skill3, skill4, skill5 FROM card WHERE account = ?1",
            static r => (Id: r.GetInt32(0), Skills: new[] { r.GetByte(1), r.GetByte(2), r.GetByte(3), r.GetByte(4), r.GetByte(5) }), account);
        sum += cards.Sum(static card => CardWorth(card.Id, card.Skills));
        var nodes = db.Rows("SELECT card, node FROM node WHERE account = ?1", static r => (Card: r.GetInt32(0), Number: r.GetInt32(1)), account);
        sum += nodes.Sum(static node => NodeWorth(node.Card, node.Number));
        var gear = db.Rows("SELECT wearer, stuff, bonuses FROM stuff WHERE account = ?1 AND wearer > 0",
            static r => (Wearer: r.GetInt32(0), Stuff: r.GetInt32(1), Bonuses: (byte[])r[2]), account);
        // Gear is grouped by wearer because a set must be complete on one card; pieces on
        // different cards don't add up. The stored bytes are pairs of stat and value: 3, 20, 5, 10
        // means 20 of stat 3 and 10 of stat 5.
        foreach (var worn in gear.GroupBy(static piece => piece.Wearer))
            sum += GearWorth([.. worn.Select(static piece => (piece.Stuff, piece.Bonuses.Chunk(2).Select(static pair => new StatBonus(pair[0], pair[1])).ToList()))]);

        // A row with a date doesn't count even if its time is over: Developments.Complete must
        // clear the date first.
        sum += Numbers("SELECT buff FROM buff WHERE account = ?1 AND ready IS NULL", account).Sum(static buff => Tables.Buffs.Find(buff)?.TRating ?? 0);
        sum += Numbers("SELECT upgrade FROM upgrade WHERE account = ?1 AND ready IS NULL", account).Sum(static upgrade => Tables.Upgrades.Find(upgrade)?.rating ?? 0);
        sum += Numbers("SELECT uniform FROM uniform WHERE account = ?1 AND (until IS NULL OR until > ?2)", account, now).Sum(static uniform => Tables.Uniforms.Find(uniform)?.rating ?? 0);
        return sum;

        List<int> Numbers(string sql, params ReadOnlySpan<object?> values) => db.Rows(sql, static r => r.GetInt32(0), values);
    }

    /// <summary>The rating of a computer's team: only its cards count.</summary>
    public static int Of(SetupTeam team) =>
        team.Players.Sum(static player => CardWorth(player.Card, player.Skills) + player.Nodes.Sum(node => NodeWorth(player.Card, node.Node)) + GearWorth(player.Stuff));

    public static int CardWorth(int card, byte[] skills)
    {
        if (Tables.Stats.Find(card) is not { } values || Tables.Players.Find(card) is not { } row) return 0;
        int sum = values.rating + (row.isLivePlay ? values.ratingGap : 0);
        // Skills beyond the limit of the card's kind are ignored: with a limit of 3, the last two
        // of five stored values add nothing.
        int places = Math.Min(Tables.CardKinds[row.cardKind].skillMaxCount, skills.Length);
        for (int i = 0; i < places; i++)
            if (skills[i] > 0) sum += Tables.Skills.Find((Tables.CardSkills.Find(card)?.skill[i] ?? 0, skills[i]))?.rating ?? 0;
        return sum;
    }

    static int NodeWorth(int card, int node) => Tables.NodeOf(card, node)?.rating ?? 0;

    /// <summary>The rating of everything that one card wears.</summary>
    static int GearWorth(List<(int Stuff, List<StatBonus> Bonuses)> worn)
    {
        int sum = worn.Sum(static piece => piece.Bonuses.Sum(static bonus => Worth(bonus.Stat, bonus.Value)));
        // Distinct keeps duplicates from completing a set: pieces 11, 11 and 12 count as two,
        // which isn't enough for a set of three.
        foreach (var set in worn.Select(static piece => piece.Stuff).Distinct().GroupBy(static stuff => Tables.Stuff.Find(stuff)?.setID ?? 0))
            if (Tables.StuffSets.Find(set.Key) is { } row && set.Count() >= row.count) sum += Worth(row.addStat.statType, row.addStat.statValue);
        return sum;
    }

    static int Worth(int stat, int value) => value * (Tables.StatWorth.Find(stat)?.rating ?? 0);
}
