/*
 * Builds random but plausible request bodies for tests, and learns from the answers. Learn has to
 * run first, because it fills the lists of numbers, from the database and the tables, that most of
 * the listed requests draw on. Of then lets the request itself try to read a growing body, and
 * adds what is missing whenever a read runs out of bytes. It also returns the kinds of the fields,
 * for the caller to hand to Judge with the server's result code. Judge keeps the best combination
 * for each type of request, and Of prefers that one the next time.
 */
using System.Text;
using System.Text.RegularExpressions;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;

namespace Ballclub.Tests;

/// <summary>
/// Fills the fields of any request, mostly with numbers that make sense there: what an account has, and what the tables offer.
/// Combinations that have worked are used again.
/// </summary>
sealed class SensibleBodies(Chance chance, string member)
{
    /// <summary>
    /// This kind has no numbers of its own. A text field of this kind gets the name given to the
    /// constructor, and a number field gets 0.
    /// </summary>
    const string Member = "member";

    /// <summary>Possible values for a field, by the kind of field.</summary>
    readonly Dictionary<string, int[]> things = new()
    {
        [Member] = [], ["none"] = [0], ["one"] = [1], ["either"] = [0, 1], ["few"] = [.. Enumerable.Range(0, 7)], ["many"] = [.. Enumerable.Range(0, 30)],
        ["any"] = [.. Enumerable.Range(0, 300)], ["odd"] = [int.MinValue, -1, int.MaxValue], ["days"] = [7, 30, -1], ["trophy"] = [.. Enumerable.Range(1, 10)], ["points"] = [20, 40, 60, 80, 100],
    };

    /// <summary>
    /// For each request, the kinds of fields with which it has got furthest. The ones listed here would hardly ever be found by
    /// trying. If a request has more fields, they are of the last kind.
    /// </summary>
    readonly Dictionary<Type, (int Worth, string[] Kinds)> best = new()
    {
        [typeof(AccountLogin)] = (Done, [Member, "one"]),
        [typeof(MatchSignIn)] = (Done, [Member, "one", "one", "one", "one", "one", "one", "match"]),
        [typeof(ItemUse)] = (Done, ["pack", "few"]),
        [typeof(ItemUseByBadge)] = (Done, ["emblem", "one"]),
        [typeof(ItemPlayerExpUse)] = (Done, ["card", "notes", "few"]),
        [typeof(ItemUseJoker)] = (Done, ["any card"]),
        [typeof(ItemJokerExchangeCard)] = (Done, ["card", "joker", "few"]),
        [typeof(CardExchangeItemJoker)] = (Done, ["spare card"]),
        [typeof(PlayerEnchantUp)] = (Done, ["card"]),
        [typeof(PlayerCombineMake)] = (Done, ["spare card", "spare card", "spare card", "spare card", "none"]),
        [typeof(PlayerStuffMake)] = (Done, ["recipe"]),
        [typeof(PlayerStuffEquip)] = (Done, ["learned card", "equipment"]),
        [typeof(PlayerStuffRelease)] = (Done, ["equipment"]),
        [typeof(PlayerTendencyNew)] = (Done, ["card", "few"]),
        [typeof(PlayerTendencyLevelup)] = (Done, ["card", "few"]),
        [typeof(PlayerTendencyLineNew)] = (Done, ["card", "many"]),
        [typeof(PlayerTendencyClear)] = (Done, ["learned card", "none"]),
        [typeof(TeamUpgradeNew)] = (Done, ["next upgrade", "either"]),
        [typeof(TeamUpgradeFastProduct)] = (Done, ["own upgrade", "time saver", "few"]),
        [typeof(TeamUpgradeUpdate)] = (Done, ["own upgrade"]),
        [typeof(TeamBuffNew)] = (Done, ["next buff", "either"]),
        [typeof(TeamBuffFastProduct)] = (Done, ["own buff", "time saver", "few"]),
        [typeof(TeamBuffUpdate)] = (Done, ["own buff"]),
        [typeof(TeamLevelupReward)] = (Done, ["next level"]),
        [typeof(ShopPurchase)] = (Done, ["none", "daily product", "one"]),
        [typeof(ShopAttendReward)] = (Done, ["few"]),
        [typeof(LevelPassReward)] = (Done, ["pass", "many", "either"]),
        [typeof(UniformBuy)] = (Done, ["uniform", "days"]),
        [typeof(MissionReward)] = (Done, ["mission"]),
        [typeof(MissionPointReward)] = (Done, ["point counter", "points"]),
        [typeof(AchievementStepReward)] = (Done, ["goal", "few"]),
        [typeof(CampaignMatchStart)] = (Done, ["open stage", "none", "few"]),
        [typeof(CampaignStageReward)] = (Done, ["won stage"]),
        [typeof(CampaignStageClearReward)] = (Done, ["won stage"]),
        [typeof(CampaignChapterReward)] = (Done, ["chapter"]),
        [typeof(SeasonLevelOpen)] = (Done, ["one"]),
        [typeof(SeasonLevelSelect)] = (Done, ["one"]),
        [typeof(SeasonRewardTake)] = (Done, ["series", "season round", "one", "player"]),
        [typeof(TrophyReward)] = (Done, ["trophy"]),
        [typeof(RankedMatchStart)] = (Done, ["few", "none"]),
        [typeof(RankedRevengeStart)] = (Done, ["ranked round", "none"]),
        [typeof(RankedRewardTake)] = (Done, ["ranked round", "one", "player"]),
        [typeof(MailReceive)] = (Done, ["one", "mail"]),
        [typeof(EventExchangeUpdate)] = (Done, ["event", "few", "one"]),
        [typeof(EventAttendanceUpdate)] = (Done, ["event", "few"]),
        [typeof(TutorialNext)] = (Done, ["lesson"]),
    };

    static readonly string[] texts = ["Kites", "1.0.0", "/gold 5", "/item 402 1", "/addplayer 20211101 1", "/campaign 1001"];

    /// <summary>Reads the possible values from the account and the tables.</summary>
    public void Learn(Call call)
    {
        // Each text completes a SELECT, and its result replaces the list of an earlier call. An
        // empty table leaves an empty list, for which Add writes 0. Kinds that no request above
        // names, such as "opponent", are still reached by the random choice in Add.
        foreach (var (kind, own) in new[]
        {
            ("card", "card FROM card"), ("spare card", "card FROM card WHERE card NOT IN (SELECT card FROM lineup)"), ("learned card", "card FROM node"), ("player", "card FROM lineup WHERE card > 0"),
            ("item", "item FROM item"), ("equipment", "id FROM stuff"), ("mail", "id FROM mail"), ("own buff", "buff FROM buff"), ("own upgrade", "upgrade FROM upgrade"),
            ("match", "number FROM running"), ("opponent", "user FROM opponent"), ("ranked round", "round FROM ranked_round"), ("won stage", "stage FROM stage"),
            ("series", "series FROM season_game WHERE players NOT NULL"), ("season round", "round FROM season_game WHERE players NOT NULL"),
            ("lesson", "tutorial FROM account"), ("next level", "rewarded_level + 1 FROM account"),
        }) things[kind] = [.. call.Db.Rows($"SELECT {own}", static r => r.GetInt32(0))];

        // These are all the items in the table with that effect, whether or not the account has
        // one.
        foreach (var (kind, effect) in new[]
        {
            ("pack", ItemEffectType.CardDraft), ("notes", ItemEffectType.ExpItem), ("joker", ItemEffectType.JokerCard), ("time saver", ItemEffectType.AccelItem), ("emblem", ItemEffectType.Badge),
        }) Offer(kind, Tables.Items, item => item.itemEffectType == (int)effect, static item => item.TID);

        // Needed for "next buff", which is limited to the account's own club. Upgrades have no
        // such condition.
        long club = call.Db.Value<long>("SELECT club FROM account WHERE id = ?1", call.Account);
        Offer("upgrade", Tables.Upgrades, null, static row => row.tID);
        // A row with 0 as its predecessor is offered at once, any other only when its predecessor
        // is complete. Upgrades that the account already has are not filtered out.
        Offer("next upgrade", Tables.Upgrades, row => row.prevUID == 0 || Developments.Upgrades.IsComplete(call, row.prevUID), static row => row.tID);
        Offer("buff", Tables.Buffs, null, static row => row.buffTID);
        Offer("next buff", Tables.Buffs, row => row.teamGroupTID == club && (row.prevBuffTID == 0 || Developments.Buffs.IsComplete(call, row.prevBuffTID)), static row => row.buffTID);
        Offer("mission", Tables.Missions, null, static row => row.missionTID);
        Offer("point counter", Tables.Missions, static row => row.type == (int)MissionType.MissionPoint, static row => row.missionTID);
        Offer("product", Tables.ShopProducts, null, static row => row.prdUID);
        Offer("daily product", Tables.ShopProducts, static row => row.groupType == (int)ShopGroupType.Daily, static row => row.prdUID);
        Offer("pass", Tables.ShopProducts, static row => row.groupType == (int)ShopGroupType.LevelUp, static row => row.prdUID);
        Offer("uniform", Tables.Uniforms, null, static row => row.tID);
        Offer("badge", Tables.Badges, null, static row => row.badgeID);
        Offer("recipe", Tables.Recipes, null, static row => row.tID);
        Offer("stage", Tables.Stages, null, static row => row.stageID);
        // This reflects the progress at the time of the call. The list can become outdated when
        // stages are won, until Learn runs again.
        Offer("open stage", Tables.Stages, row => Stages.IsOpen(call, row), static row => row.stageID);
        Offer("chapter", Tables.Chapters, null, static row => row.chapterID);
        Offer("club", Tables.SeasonClubs, null, static row => row.teamID);
        Offer("goal", Tables.Achievements, null, static row => row.groupTID);
        Offer("any card", Tables.Players, null, static row => row.playerTID);
        things["event"] = [.. Events.Of(call).Select(static some => some.Uid)];

        // Without a condition, every row counts. A number that occurs in several rows stays in the
        // list several times and is drawn more often.
        void Offer<T>(string kind, Rows<T> rows, Func<T, bool>? isMeant, Func<T, int> number) where T : IRow, new() => things[kind] = [.. rows.All.Where(isMeant ?? (static _ => true)).Select(number)];
    }

    /// <summary>Creates a body for a request. Fields are added until the request has read everything that it expects.</summary>
    /// <param name="kinds">The kinds of the fields.</param>
    public byte[] Of(Type request, out string[] kinds)
    {
        // The buffer only grows. Each attempt reads it from the start with a new request object,
        // so nothing is left over from an attempt that broke off. A request with an int and a byte
        // fails with 4 bytes missing, then with 1, and succeeds at the third attempt.
        var body = new WireBuffer();
        var to = new BodyWriter(body);
        var chosen = new List<string>();
        byte[] text = [];
        while (true)
            try
            {
                ((Request)Activator.CreateInstance(request, nonPublic: true)!).Read(new PacketRead(SERVER_TYPE.GSERVER, 0, body.Written.ToArray()));
                kinds = [.. chosen];
                return body.Written.ToArray();
            }
            catch (EndOfStreamException e)
            {
                // The size of the next field is known only from the wording of this exception. If
                // the wording changed, the group would be empty, and int.Parse would throw a
                // FormatException.
                int missing = int.Parse(Regex.Match(e.Message, @"(\d+) more were expected").Groups[1].Value);
                // After the length of a text, the reader asks for just as many bytes. The kind was
                // recorded with the length, so both together count as one field.
                if (text.Length == missing) body.Append(text);
                else Add(missing);
            }

        void Add(int size)
        {
            // About four times out of five the best known kinds are used. Otherwise any kind is
            // drawn, so that better combinations can still be found. The count of chosen kinds is
            // the index of this field: for ItemUse, field 0 is a "pack", and field 1 and any later
            // ones are "few".
            string kind = best.GetValueOrDefault(request).Kinds is { Length: > 0 } known && chance.Range(0, 5) > 0
                ? known[Math.Min(chosen.Count, known.Length - 1)] : things.Keys.ElementAt(chance.Range(0, things.Count));
            chosen.Add(kind);
            // An empty list gives 0. A kind that has no list at all throws here, as "card" does
            // before Learn.
            int thing = things[kind] is { Length: > 0 } of ? of[chance.Range(0, of.Length)] : 0;
            text = [];
            switch (size)
            {
                // A number that doesn't fit into a byte is not cut off, but replaced by one from 0
                // to 11.
                case 1: to.Serialize((byte)(thing is >= 0 and < 256 ? thing : chance.Range(0, 12))); break;
                // The length is in bytes: "Kites" gives 5 as ASCII and 10 as UTF-16. The text
                // itself is appended when the next read asks for it.
                case 2: // The length of a text.
                    text = kind == Member ? Encoding.ASCII.GetBytes(member) : (chance.Range(0, 2) == 0 ? Encoding.ASCII : Encoding.Unicode).GetBytes(texts[chance.Range(0, texts.Length)]);
                    to.Serialize((short)text.Length);
                    break;
                case 4: to.Serialize(thing); break;
                case 8: to.Serialize((long)thing); break;
                // Any other size is filled with a single repeated byte from 0 to 63.
                default: body.Take(size).Fill((byte)chance.Range(0, 64)); break;
            }
        }
    }

    /// <summary>
    /// The highest worth. The requests listed above start with it, so Judge never changes their
    /// kinds.
    /// </summary>
    const int Done = 5;

    /// <summary>Remembers the result of a request. The later it was refused, the more of its fields made sense.</summary>
    public void Judge(Type request, string[] kinds, ResultCode code)
    {
        // Codes below NotValid count as success. Those above it that have no case of their own
        // count 4.
        int worth = code switch { < ResultCode.NotValid => Done, ResultCode.NotValid => 1, ResultCode.NotOwned => 2, ResultCode.AlreadyDone => 3, _ => 4 };
        // A request without an entry has the worth 0, so its first result is stored. After a 2, a
        // 1 is ignored and a 4 is stored. An equal worth also replaces the kinds, so combinations
        // that get equally far take turns.
        if (best.GetValueOrDefault(request).Worth is var known && known < Done && worth >= known) best[request] = (worth, kinds);
    }
}
