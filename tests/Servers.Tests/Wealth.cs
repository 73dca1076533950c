using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>
/// How much an account has of everything that has a value, including deeds that lead to rewards. Skills and steps that a card has
/// taken count as negative numbers, since fewer are left to take.
/// </summary>
static class Wealth
{
    public const string Gold = "gold", Rubies = "rubies", Points = "combining points";

    /// <summary>The goals of these missions ask for a level that is reached, so reaching it again is worth nothing.</summary>
    static readonly MissionType[] heights = [MissionType.TeamLevelUp, MissionType.TeamRatingUp, MissionType.CampaignStageClear];

    static readonly string sql = $"""
        SELECT '{Gold}', gold FROM account WHERE id = ?1
        UNION ALL SELECT '{Rubies}', cash FROM account WHERE id = ?1
        UNION ALL SELECT 'experience', experience FROM account WHERE id = ?1
        UNION ALL SELECT 'VIP points', vip_points FROM account WHERE id = ?1
        UNION ALL SELECT '{Points}', combine_points FROM account WHERE id = ?1
        UNION ALL SELECT 'ranked matches', tickets FROM ranked WHERE account = ?1
        UNION ALL SELECT 'searches', rerolls FROM ranked WHERE account = ?1
        UNION ALL SELECT 'item ' || item, count FROM item WHERE account = ?1
        UNION ALL SELECT 'equipment', count(*) FROM stuff WHERE account = ?1
        UNION ALL SELECT 'card ' || card, copies FROM card WHERE account = ?1
        UNION ALL SELECT 'experience of cards', total(experience) FROM card WHERE account = ?1
        UNION ALL SELECT 'uniform ' || uniform, CAST(ifnull(until, 1000000) AS INTEGER) FROM uniform WHERE account = ?1
        UNION ALL SELECT 'membership ' || membership, CAST(until AS INTEGER) FROM membership WHERE account = ?1
        UNION ALL SELECT 'steps', -total(enchant) FROM card WHERE account = ?1
        UNION ALL SELECT 'talents', -total(points) FROM node WHERE account = ?1
        UNION ALL SELECT 'mission ' || mission, count FROM mission WHERE account = ?1 AND period IN (?2, ?3)
        UNION ALL SELECT 'goal ' || what, count FROM tally WHERE account = ?1 AND what IN ({string.Join(", ", Tables.Achievements.All.Select(static goal => goal.type).Except(heights.Select(static type => (int)type)))})
        """;

    public static Dictionary<string, long> Of(Rig rig, long account)
    {
        int day = Days.Number(rig.Moment);
        return rig.Servers.Game.Store.Db.Rows(sql, static r => (r.GetString(0), r.GetInt64(1)), account, day, Days.Week(day)).ToDictionary();
    }

    /// <summary>The differences between two moments.</summary>
    public static List<(string Thing, long By)> Changes(Dictionary<string, long> before, Dictionary<string, long> now) =>
        [.. now.Keys.Union(before.Keys).Select(thing => (thing, now.GetValueOrDefault(thing) - before.GetValueOrDefault(thing))).Where(static change => change.Item2 != 0)];
}
