using Ballclub.Servers.Requests;

namespace Ballclub.Servers.Clubs;

/// <summary>
/// How strong a club is, by the same sum that its owner's client shows: cards with all that was made of them, finished
/// buffs and upgrades, the account's level and its uniforms.
/// </summary>
static class ClubRating
{
    public static int Of(Call call)
    {
        long account = call.Account;
        double now = call.Now.Date.ToOADate();
        var db = call.Db;
        int sum = LevelSteps.At(Tables.Levels.All, db.Value<long>("SELECT experience FROM account WHERE id = ?1", account)).Row?.rating ?? 0;

        foreach (var (card, skills) in db.Rows("SELECT card, skill1, skill2, skill3, skill4, skill5 FROM card WHERE account = ?1",
            static r => (r.GetInt32(0), new[] { r.GetInt32(1), r.GetInt32(2), r.GetInt32(3), r.GetInt32(4), r.GetInt32(5) }), account))
        {
            var values = Tables.Stats[card];
            sum += values.rating + (Tables.Players[card].isLivePlay ? values.ratingGap : 0);
            int places = Tables.CardKinds[Tables.Players[card].cardKind].skillMaxCount;
            for (int i = 0; i < Math.Min(places, skills.Length); i++)
                if (skills[i] > 0) sum += Tables.Skills.Find((Tables.CardSkills.Find(card)?.skill[i] ?? 0, skills[i]))?.rating ?? 0;
        }
        foreach (var (card, node) in db.Rows("SELECT card, node FROM node WHERE account = ?1", static r => (r.GetInt32(0), r.GetInt32(1)), account))
            sum += Tables.Nodes.Find((Tables.Players[card].tendencyID, node))?.rating ?? 0;
        foreach (var worn in db.Rows("SELECT wearer, stuff, bonuses FROM stuff WHERE account = ?1 AND wearer > 0",
            static r => (Wearer: r.GetInt32(0), Stuff: r.GetInt32(1), Bonuses: (byte[])r[2]), account).GroupBy(static piece => piece.Wearer))
        {
            foreach (var piece in worn)
                for (int i = 0; i + 1 < piece.Bonuses.Length; i += 2) sum += Worth(piece.Bonuses[i], piece.Bonuses[i + 1]);
            foreach (var set in worn.Select(static piece => piece.Stuff).Distinct().GroupBy(static stuff => Tables.Stuff[stuff].setID))
                if (Tables.StuffSets.Find(set.Key) is { } row && set.Count() >= row.count) sum += Worth(row.addStat.statType, row.addStat.statValue);
        }

        foreach (int buff in db.Rows("SELECT buff FROM buff WHERE account = ?1 AND ready IS NULL", static r => r.GetInt32(0), account)) sum += Tables.Buffs[buff].TRating;
        foreach (int upgrade in db.Rows("SELECT upgrade FROM upgrade WHERE account = ?1 AND ready IS NULL", static r => r.GetInt32(0), account)) sum += Tables.Upgrades[upgrade].rating;
        foreach (int uniform in db.Rows("SELECT uniform FROM uniform WHERE account = ?1 AND (until IS NULL OR until > ?2)", static r => r.GetInt32(0), account, now)) sum += Tables.Uniforms[uniform].rating;
        return sum;
    }

    static int Worth(int stat, int value) => value * (Tables.StatWorth.Find(stat)?.rating ?? 0);
}
