/*
 * Drives one account through server requests and direct database changes, with a clock of its own.
 * Live first hands out money, cards and items, then runs a random selection of steps in random
 * order, and last the ones that build on their results. Most steps go through Ask, which undoes a
 * refused request and returns false, so callers can simply try things and stop at the first
 * refusal. Do carries each call to the servers at the time Now, which moves only when a step calls
 * Wait. Race is separate and plays an existing season forward.
 */
using Ballclub.Development;
using Ballclub.Net;
using Ballclub.Platform.Base;
using Ballclub.PlayerTendency;
using Ballclub.Season;
using Ballclub.Servers;
using Ballclub.Servers.Clubs;
using Ballclub.Servers.Requests;
using Ballclub.Servers.Seasons;
using Ballclub.Stuff;

namespace Ballclub.Tests;

/// <summary>
/// Gives a club a past before its owner comes back to it: everything that he has bought, made and played, and things that he has
/// left unfinished. These are real requests to the servers, some days earlier. Whatever the servers refuse hasn't happened.
/// </summary>
sealed class ClubPast(LeagueServers servers, long account, Chance chance, Moment begin)
{
    /// <summary>How much time the past has taken.</summary>
    public TimeSpan Length { get; private set; }

    /// <summary>
    /// Both clocks of the moment move by the same Length, so seconds and date can't drift apart.
    /// </summary>
    Moment Now => begin with { Seconds = begin.Seconds + Length.TotalSeconds, Date = begin.Date + Length };

    void Wait(double seconds) => Length += TimeSpan.FromSeconds(seconds);

    /// <summary>
    /// A call that the servers don't take fails the test at once. A refusal by a game rule is a
    /// different matter and is handled in Ask.
    /// </summary>
    void Do(Action<Call> act) => Assert.True(servers.Game.Speak(account, Now, act));

    /// <summary>
    /// Sends a request as a client would: the body is written to bytes and read back before it
    /// runs. Returns whether it succeeded.
    /// </summary>
    bool Ask<T>(Action<BodyWriter>? write = null) where T : Request, new()
    {
        var code = ResultCode.Failed;
        Do(call =>
        {
            var body = new BodyWriter(new WireBuffer());
            write?.Invoke(body);
            var request = new T();
            request.Read(new PacketRead(SERVER_TYPE.GSERVER, 0, body.Written.ToArray()));
            // The answers are dropped, as no client is connected yet.
            var lost = new Call(servers.Game, call.Peer, account, servers.Publisher, Now);
            // Catching up comes before the savepoint, so what it changes stays even if the request
            // itself is refused.
            request.CatchUp(lost);
            call.Db.Run("SAVEPOINT asked");
            try { code = request.Run(lost); }
            catch (RefusedException e) { code = e.Code; }
            // A request may have changed some rows before it failed. Only the changes since the
            // savepoint are taken back.
            if (code != ResultCode.Success) call.Db.Run("ROLLBACK TO asked");
        });
        return code == ResultCode.Success;
    }

    /// <summary>
    /// The upper end of Range is exclusive, so each index fits. The list mustn't be empty.
    /// </summary>
    T Of<T>(IReadOnlyList<T> all) => all[chance.Range(0, all.Count)];

    /// <summary>
    /// Reads the first column of all rows, with the account as ?1. The list is complete before the
    /// caller loops over it, so the requests in that loop can change the same tables.
    /// </summary>
    List<int> Numbers(string sql)
    {
        List<int> found = [];
        Do(call => found = call.Db.Rows(sql, static r => r.GetInt32(0), account));
        return found;
    }

    /// <summary>Does a random part of everything, so that no two clubs are alike.</summary>
    public void Live()
    {
        Do(call =>
        {
            // Two billion still fits into an int, whose limit is 2,147,483,647. It pays for the
            // steps below and is replaced at the end of Live.
            call.Db.Run("UPDATE account SET gold = 2000000000, cash = 2000000000, experience = ?2, tutorial = 1000, vip_points = ?3 WHERE id = ?1", account, chance.Range(0, 60) * chance.Range(0, 30000), chance.Range(0, 3) * 5000);
            for (int n = chance.Range(0, 100); n > 0 && Goods.FreeCards(call) > 0; n--) Goods.GiveCard(call, Of(Tables.Players.All).playerTID, chance.Range(1, 30));
            foreach (var item in Tables.Items.All)
                if (chance.Range(0, 3) > 0) Goods.Give(call, item.TID, chance.Range(1, 60));
        });
        // Some steps call Wait, so the order also decides at what time the later ones happen.
        foreach (var step in Shuffled<Action>(Upgrade, Buffs, Cards, Clothes, Shopping, Campaign, Season, Ranked))
            if (chance.Range(0, 4) > 0) step();
        // Only cards that have reached certain levels can wear equipment.
        Gear();
        Rewards();
        // This has to come before the money is cut down, and Live doesn't wait afterwards, so no
        // time passes for the new works.
        BeginWorks();
        int gold = Of([0, 3000, 200000, 100000000]), cash = Of([0, 40, 3000, 1000000]);
        Do(call => call.Db.Run("UPDATE account SET gold = ?2, cash = ?3 WHERE id = ?1", account, gold, cash));
    }

    /// <summary>
    /// Swaps each place, from the last down, with a random one at or before it. With three entries,
    /// j is drawn from 0 to 2, then from 0 to 1. It works on a copy, so the tables keep their
    /// order.
    /// </summary>
    List<T> Shuffled<T>(params ReadOnlySpan<T> all)
    {
        var rest = new List<T>(all.ToArray());
        for (int i = rest.Count - 1; i > 0; i--)
        {
            int j = chance.Range(0, i + 1);
            (rest[i], rest[j]) = (rest[j], rest[i]);
        }
        return rest;
    }

    // --- The club

    void Upgrade()
    {
        // Takes rows from the start of the table. The update is only asked for if the upgrade was
        // accepted.
        foreach (var row in Tables.Upgrades.All.Take(chance.Range(0, Tables.Upgrades.All.Count)))
            if (Ask<TeamUpgradeNew>(new Begin(row.tID, (MoneyType)row.ImmediateCostType).Write)) Ask<TeamUpgradeUpdate>(to => to.Serialize(row.tID));
        // No update follows here, so whatever is accepted stays begun.
        foreach (var row in Shuffled(Tables.Upgrades.All.ToArray()).Take(40)) Ask<TeamUpgradeNew>(new Begin(row.tID, (MoneyType)row.upgradeCostType).Write);
        for (byte roster = 1; roster < 3; roster++) Ask<RosterCopy>(to => { to.Serialize((byte)0); to.Serialize(roster); });
    }

    void Buffs()
    {
        foreach (var deck in Tables.Decks.All) Ask<TeamDeckOpen>(to => to.Serialize(deck.teamGroupTID));
        // The limit, 1 to 4, is drawn again for each row. A remainder of 0 always passes, 2 passes
        // half the time and 4 never does. ToList ends the drawing before the first request is
        // sent.
        var rows = Tables.Buffs.All.Where(row => row.buffTID % 5 < chance.Range(1, 5)).Take(chance.Range(0, 200)).ToList();
        foreach (var row in rows)
            if (Ask<TeamBuffNew>(new Begin(row.buffTID, (MoneyType)row.completeCostType).Write)) Ask<TeamBuffUpdate>(to => to.Serialize(row.buffTID));
        foreach (var row in Shuffled(Tables.Buffs.All.ToArray()).Take(40)) Ask<TeamBuffNew>(new Begin(row.buffTID, (MoneyType)row.upgradeCostType).Write);
        foreach (int buff in Numbers("SELECT buff FROM buff WHERE account = ?1 AND ready IS NULL"))
            if (chance.Range(0, 4) == 0) Ask<TeamBuffSlotEquip>(new PlacedBuff(buff, new BuffPlace((byte)chance.Range(0, 2), (byte)chance.Range(0, 4))).Write);
    }

    void Cards()
    {
        foreach (int card in Numbers("SELECT card FROM card WHERE account = ?1"))
        {
            if (chance.Range(0, 2) == 0) continue;
            // Some cards can't develop any further.
            bool isGrown = chance.Range(0, 8) == 0;
            // The extra copies let the next loop enchant the card until it is refused, or 100
            // times.
            if (isGrown) Do(call => call.Db.Run("UPDATE card SET copies = copies + 10000 WHERE account = ?1 AND card = ?2", account, card));
            for (int n = isGrown ? 100 : chance.Range(0, 6); n > 0 && Ask<PlayerEnchantUp>(to => to.Serialize(card)); n--) { }
            int fed = isGrown ? int.MaxValue : chance.Range(0, 60000);
            // The limit is read after the enchanting, from the card as it is now. A fed value of
            // 50000 with a limit of 20000 gives 20000, and int.MaxValue always gives the limit.
            Do(call => call.Db.Run("UPDATE card SET experience = min(?3, ?4) WHERE account = ?1 AND card = ?2", account, card, fed, GrownCard.Of(call, card).TopExperience));
            var nodes = Tables.Nodes.All.FindAll(node => node.tendencyID == Tables.Players[card].tendencyID);
            for (int n = chance.Range(0, 4); n > 0; n--) Ask<PlayerTendencyLineNew>(new NodeOfCard(card, Of(nodes).nodeNo).Write);
            // Most players want the nodes that open places for equipment.
            foreach (var node in nodes.FindAll(static node => TendencyRules.OpensPlace((TendencyType)node.kindType)))
                if (chance.Range(0, 2) == 0) Ask<PlayerTendencyLineNew>(new NodeOfCard(card, node.nodeNo).Write);
        }
    }

    /// <summary>
    /// Needs the nodes that Cards has bought. For each piece n starts at 0 to 9 but must be below
    /// 5, so about half are never tried. A start at 3 leaves two tries, each with a random card.
    /// </summary>
    void Gear()
    {
        for (int n = chance.Range(0, 60); n > 0; n--) Do(call => { if (Goods.FreeStuff(call) > 0) Equipment.Unpack(call, chance.Range(1, 5)); });
        var cards = Numbers("SELECT DISTINCT card FROM node WHERE account = ?1");
        // Without this, Of would fail on an empty list as soon as there is a piece.
        if (cards.Count == 0) return;
        // Some pieces stay in the inventory.
        foreach (int piece in Numbers("SELECT id FROM stuff WHERE account = ?1"))
            for (int n = chance.Range(0, 10); n < 5 && !Ask<PlayerStuffEquip>(new PieceOfCard(Of(cards), piece).Write); n++) { }
    }

    void Clothes()
    {
        for (int n = chance.Range(0, 5); n > 0; n--)
        {
            var uniform = Of(Tables.Uniforms.All);
            Ask<UniformBuy>(to => { to.Serialize(uniform.tID); to.Serialize(Of([7, 30, -1])); });
            // This is asked even if the purchase was refused, as a refusal here changes nothing
            // either.
            Ask<UniformEquip>(to => { to.Serialize(uniform.tID); to.Serialize((byte)0); });
        }
    }

    /// <summary>
    /// Delivers the products directly in a single call, without a request to buy them.
    /// </summary>
    void Shopping() => Do(call =>
    {
        foreach (var product in Tables.ShopProducts.All)
            if (product.groupType != (int)ShopGroupType.CRM && chance.Range(0, 4) == 0) Servers.Clubs.Shop.Send(call, product);
    });

    // --- What he has played

    /// <summary>The games of a regular season go on without him until so many rounds are left.</summary>
    public void Race(int left)
    {
        // Counts the rounds still to play, or 0 outside a pennant race. If 7 are ahead, Race asks
        // for 3, 3 and 1, with an hour after each.
        int Ahead()
        {
            int rounds = 0;
            Do(call =>
            {
                // Matches have to be settled first, or the round read below could be out of date.
                Servers.Games.Matches.Settle(call, Match.GameMode.Season);
                if (ClubSeason.Of(call) is { Series: SeriesType.PENNANT_RACE } season) rounds = season.Level.totalRound - season.Round - left;
            });
            return rounds;
        }
        while (Ahead() is > 0 and var rounds && Ask<SeasonMatchStart>(to => to.Serialize((byte)Math.Min(rounds, 3)))) Wait(3600);
    }

    /// <summary>
    /// Completes the stages in table order up to a random one. The reward of that last stage isn't
    /// collected, so at least one is always left open.
    /// </summary>
    void Campaign() => Do(call =>
    {
        int last = chance.Range(0, Tables.Stages.All.Count);
        foreach (var stage in Tables.Stages.All.Take(last + 1))
        {
            Stages.Enter(call, stage.chapterID);
            Stages.Complete(call, stage.stageID);
            if (stage != Tables.Stages.All[last]) Stages.ClearReward(call, stage);
        }
    });

    void Season()
    {
        byte level = 1;
        Ask<SeasonLevelOpen>(to => to.SerializeList([level], static (to, level) => to.Serialize(level)));
        for (int season = chance.Range(1, 3); season > 0; season--)
        {
            Ask<SeasonLevelSelect>(to => to.Serialize(level));
            // Each order asks for three rounds and takes an hour. The loop ends early when an
            // order is refused.
            for (int orders = chance.Range(0, season > 1 ? 60 : 30); orders > 0 && Ask<SeasonMatchStart>(static to => to.Serialize((byte)3)); orders--) Wait(3600);
            Ask<SeasonLoad>();
            // The order matters, as each step continues from the one before. The last season runs
            // 0 to 6 of these seven, so SeasonEnd is never among them. PlayOffs appears twice so
            // that the cut can also fall after a single order.
            Action[] end = [() => Ask<PennantRaceEnd>(), Trophies, () => PlayOffs(1), () => PlayOffs(100), () => Ask<PostSeasonEnd>(), () => Ask<SeasonClearReward>(), () => Ask<SeasonEnd>()];
            // The last season may have ended at any of these steps.
            foreach (var step in season > 1 ? end : end[..chance.Range(0, end.Length)]) step();
        }
    }

    void Trophies()
    {
        for (var type = SeasonTrophyReward.TrophyType.ERA; type < SeasonTrophyReward.TrophyType.Max; type++) Ask<TrophyReward>(to => to.Serialize((byte)type));
    }

    void PlayOffs(int orders)
    {
        // The number of orders is only an upper limit: 100 means playing until the servers refuse.
        for (; orders > 0 && Ask<SeasonMatchStart>(static to => to.Serialize((byte)3)); orders--) Wait(3600);
    }

    void Ranked()
    {
        Ask<RankedLoad>();
        for (int n = chance.Range(0, 20); n > 0; n--)
        {
            Ask<RankedOpponents>();
            // The time passes whether or not the match starts, so up to 19 turns take at most 38
            // hours.
            if (!Ask<RankedMatchStart>(new Pvp.RankedStart(chance.Range(1, 6), 0).Write)) Ask<RankedReroll>();
            Wait(7200);
        }
        Ask<RankedLoad>();
        for (int n = chance.Range(0, 12); n > 0; n--) Ask<RankedReroll>();
    }

    /// <summary>He has taken some of the rewards that were available.</summary>
    void Rewards()
    {
        // Progress is counted before any reward is asked for, since otherwise fewer missions could
        // be complete. The + 1 includes VersusRun itself.
        for (int n = chance.Range(0, 60); n > 0; n--)
            Do(call => Missions.Count(call, (MissionType)chance.Range(1, (int)MissionType.VersusRun + 1), chance.Range(1, 200)));
        foreach (var mission in Tables.Missions.All)
            if (chance.Range(0, 4) == 0) Ask<MissionReward>(to => to.Serialize(mission.missionTID));
        foreach (var goal in Tables.Achievements.All)
            if (chance.Range(0, 2) == 0) Ask<AchievementStepReward>(to => { to.Serialize(goal.groupTID); to.Serialize((byte)1); });
        for (int n = chance.Range(0, 12); n > 0; n--) Do(call => Post.Send(call, Post.Purchase, "", new Items.ItemGain(UseItemResult.Type.Item, Of(Tables.Items.All).TID, 1)));
        // He may not have seen the messages about his last levels yet.
        for (int level = 2, last = chance.Range(0, 60); level <= last && Ask<TeamLevelupReward>(to => to.Serialize((byte)level)); level++) { }
    }

    /// <summary>Work that he began just before he left still takes time.</summary>
    void BeginWorks()
    {
        // Exists stops at the first row that is accepted, so at most one upgrade begins here. Its
        // result doesn't matter.
        if (chance.Range(0, 3) > 0) _ = Shuffled(Tables.Upgrades.All.ToArray()).Exists(row => Ask<TeamUpgradeNew>(new Begin(row.tID, (MoneyType)row.upgradeCostType).Write));
        // Works the same way, but in table order, so the first acceptable buff is the one that
        // begins.
        if (chance.Range(0, 3) > 0) _ = Tables.Buffs.All.ToList().Exists(row => Ask<TeamBuffNew>(new Begin(row.buffTID, (MoneyType)row.upgradeCostType).Write));
    }
}
