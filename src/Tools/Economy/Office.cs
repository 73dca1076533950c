/*
 * Manages a simulated club between matches: it finishes and starts upgrades and buffs, opens
 * packs, sets the lineup, trains and enchants cards, makes equipment and combines spare cards.
 * Work runs these steps in an order in which each uses what the earlier ones produced. Cards,
 * items, gold and mission progress are kept by the shared club, while this class holds the running
 * developments, the buff trees and the progress on the combining track. NextCost is the gold that
 * MakeGear leaves untouched, and Wants and IsKept answer from the same state whether an item is
 * useful or needed.
 */
namespace Ballclub.Tools.Economy;

/// <summary>What a player does between the matches: cards, equipment, buffs and upgrades.</summary>
sealed class Office(Club club)
{
    /// <summary>
    /// Joker is the base of an item id, to which the card kind is added: 502 replaces copies of
    /// kind 2. An effect value above ClubPack marks a pack of one club, and the rest is its group:
    /// 13 stands for group 3.
    /// </summary>
    const int Notebook = 301, Joker = 500, Crowded = 12, Places = 6, ClubPack = 10;
    /// <summary>
    /// Turns seconds into minutes, the unit of the times passed as now.
    /// </summary>
    const double Minute = 60;

    /// <summary>
    /// The id of each running upgrade or buff with the time at which it ends. Develop starts one
    /// only when the dictionary is empty, so neither holds more than one entry.
    /// </summary>
    readonly Dictionary<int, double> developing = [], researching = [];
    readonly HashSet<int> trees = [club.Group];
    /// <summary>
    /// combineExp is the position on the reward track, and combinePoints are the points not yet
    /// spent on its next step.
    /// </summary>
    int combineExp, combinePoints;

    /// <summary>The cost of the next upgrade or buff. The player saves this amount and doesn't spend it elsewhere.</summary>
    public int NextCost => Math.Max(NextUpgrade?.upgradeCostValue ?? 0, NextBuff?.upgradeCostValue ?? 0);

    /// <summary>What couldn't be continued at the end of a day, and what was missing for it.</summary>
    public string Waits => $"{(developing.Count == 0 && NextUpgrade != null ? "upgrade: gold" : "")} {(researching.Count == 0 && NextBuff != null ? "buff: gold" : "")}".Trim();

    /// <summary>
    /// Develop comes first, because finished upgrades can open places that LineUp then fills. An
    /// enchant raises the level limit of a card, so Feed and Enchant alternate until no card can be
    /// enchanted. Combine can free room and bring new items, hence the second OpenPacks. Cards
    /// drawn that late stay out of the lineup until LineUp runs again.
    /// </summary>
    public void Work(double now)
    {
        Develop(now);
        OpenPacks();
        LineUp();
        for (bool isBetter = true; isBetter;)
        {
            Feed();
            isBetter = Enchant();
        }
        Learn();
        MakeGear();
        Combine();
        OpenPacks();
    }

    // --- Upgrades and buffs: one of each at a time

    TeamUpgradeData? NextUpgrade => Book.Upgrades.Where(row => !club.Upgrades.Contains(row.tID) && !developing.ContainsKey(row.tID) && (row.prevUID == 0 || club.Upgrades.Contains(row.prevUID)))
        .MinBy(static row => row.upgradeCostValue);

    /// <summary>
    /// Buffs that work with the current lineup come before all others, and only then does the price
    /// decide: one for 500 that works is chosen before one for 100 that doesn't. A running buff is
    /// excluded, so during research this is already the one to save for.
    /// </summary>
    TeamBuffData? NextBuff => Book.Buffs.Where(row => trees.Contains(row.teamGroupTID) && !club.Buffs.Contains(row.buffTID) && !researching.ContainsKey(row.buffTID)
            && (row.prevBuffTID == 0 || club.Buffs.Contains(row.prevBuffTID)) && IsOpen(row))
        .OrderBy(row => TeamBuff.Utility.IsEnableAtLineup(row, club.Roster.GetLineupPlayers()) ? 0 : 1).ThenBy(static row => row.upgradeCostValue).FirstOrDefault();

    /// <summary>The panel for a better kind of card opens when the tree has a certain number of buffs.</summary>
    bool IsOpen(TeamBuffData buff) =>
        club.Buffs.Count(id => id / 10000 == buff.teamGroupTID) >= Book.BuffPanels.Find(panel => panel.teamID == buff.teamGroupTID && panel.cardKind == buff.cardKind)!.openValue;

    void Develop(double now)
    {
        // The ids are copied to a list, because the loop removes entries from the dictionary it
        // was filled from.
        foreach (int id in developing.Where(entry => entry.Value <= now).Select(static entry => entry.Key).ToList())
        {
            developing.Remove(id);
            club.Upgrades.Add(id);
            var row = Book.Upgrades.Find(row => row.tID == id)!;
            // Only upgrades that open places must be applied to the roster. Others, such as
            // shorter times, are looked up through club.Upgraded when they matter.
            switch ((TeamUpgradeType)row.type)
            {
                case TeamUpgradeType.SubBatterSlotCount: club.Roster.SetLineupOpen(isPitcher: false, row.value); break;
                case TeamUpgradeType.SubPitcherSlotCount: club.Roster.SetLineupOpen(isPitcher: true, row.value); break;
                case TeamUpgradeType.TeamBuffSlotCount: club.Roster.SetTeamBuffOpen(row.value); break;
            }
        }
        foreach (int id in researching.Where(entry => entry.Value <= now).Select(static entry => entry.Key).ToList())
        {
            researching.Remove(id);
            club.Buffs.Add(id);
        }
        // Pay stands last, so gold is spent only if nothing is running and an upgrade is
        // available. Without enough gold nothing starts, and Waits reports it.
        if (developing.Count == 0 && NextUpgrade is { } upgrade && club.Pay("upgrades", MoneyType.Gold, upgrade.upgradeCostValue))
        {
            // The time is shortened by upgrades first and by items second. Even if nothing is left
            // of it, the upgrade is finished by the next call of Develop, as the loop above has
            // already run.
            developing[upgrade.tID] = now + Hurry(upgrade.RemainTimeAfter(club.Upgraded(TeamUpgradeType.TeamEffectTimeReduction))) / Minute;
            club.Count(MissionType.TeamUpgradeDevelop);
        }
        // The player buys the trees of other clubs when his own is complete.
        if (researching.Count == 0 && NextBuff == null && Book.Trees.Find(row => !trees.Contains(row.teamGroupTID)) is { } tree
            && tree.IsPossible(club.Level, trees.Count) && club.Pay("buffs", MoneyType.Gold, tree.costValue)) trees.Add(tree.teamGroupTID);
        // NextBuff is evaluated again here, so the first buff of a tree bought just above can
        // start in the same call.
        if (researching.Count == 0 && NextBuff is { } buff && club.Pay("buffs", MoneyType.Gold, buff.upgradeCostValue))
        {
            researching[buff.buffTID] = now + Hurry(buff.RemainTimeAfter(club.Upgraded(TeamUpgradeType.TeamBuffTimeReduction))) / Minute;
            club.Count(MissionType.TeamBuffDevelop);
        }
    }

    /// <summary>Uses up items that save time, but none that would save more than the time that is left.</summary>
    int Hurry(int seconds)
    {
        // Larger items go first, so that small ones fill the rest. With enough of both, 5000
        // seconds use one item of 3600 and two of 600, and 200 seconds remain.
        foreach (var item in Book.Items.Values.Where(static row => row.itemEffectType == (int)ItemEffectType.AccelItem).OrderByDescending(static row => row.itemEffectValue))
            for (; club.Has(item.TID) > 0 && item.itemEffectValue <= seconds; seconds -= item.itemEffectValue)
            {
                club.Take("used", item.TID, 1);
                club.Count(MissionType.ItemUseAccel);
            }
        return seconds;
    }

    // --- Cards

    void OpenPacks()
    {
        // Packs that find no room stay in the bag for a later call.
        foreach (var pack in Book.Items.Values.Where(static row => row.itemEffectType == (int)ItemEffectType.CardDraft))
            while (club.Has(pack.TID) > 0 && club.Room > 0)
            {
                club.Take("opened", pack.TID, 1);
                club.Count(MissionType.CardPackOpen);
                // One in ten cards from a club's pack is a star.
                if (pack.itemEffectValue > ClubPack) club.DrawCard(club.Luck.Range(0, 10) == 0 ? 2 : 1, pack.itemEffectValue - ClubPack);
                else club.DrawCard(pack.itemEffectValue);
            }
    }

    public void LineUp()
    {
        // Without a result from the optimizer the old lineup stays, but the buffs below are still
        // chosen anew.
        if (LineupOptimizer.AllOptimize(club.Cards, club.Roster.lineupPlayers) is { } places)
        {
            club.Roster.ClearLineup();
            foreach (var place in places)
                if (place.isOpen) club.Roster.ApplyLineup(place.index, place.position, place.playerBase);
        }
        // Read after the lineup is set, because the cards in it decide which buffs work.
        var cards = club.Roster.GetLineupPlayers();
        // Empties every slot first, since the search below takes only slots without a buff.
        for (int i = 0; i < LineupRules.TeamBuffs; i++) club.Roster.teamBuffs[i]!.SetTeamBuff(0);
        // The buffs with the highest rating choose first, and each takes the first free open slot.
        // If that slot refuses a buff, the next buff is tried there.
        foreach (var buff in Book.Buffs.Where(row => club.Buffs.Contains(row.buffTID) && TeamBuff.Utility.IsEnableAtLineup(row, cards)).OrderByDescending(static row => row.PRating))
            if (club.Roster.teamBuffs.teamBuffs.Find(static slot => slot is { isOpen: true, isEquip: false }) is { } slot
                && TeamBuff.Utility.IsEnableEquipList(club.Roster, buff.buffTID, slot.index)) slot.SetTeamBuff(buff.buffTID);
    }

    /// <summary>
    /// Sorted anew on each use, but the order stays fixed while a loop runs over it, even if
    /// training changes the ratings.
    /// </summary>
    IEnumerable<PlayerBase> Best => club.Roster.GetLineupPlayers().OrderByDescending(static card => card.GetRating());
    static bool IsCapped(PlayerBase card) => card.playerLevel >= card.GetMaxLevel();

    public void Train(PlayerBase card, int experience)
    {
        int before = card.playerLevel;
        card.AddExp(experience);
        // Counts levels gained, not calls: from level 7 to 9 adds 2, and too little experience
        // adds 0.
        club.Count(MissionType.CardLevelUp, card.playerLevel - before);
    }

    /// <summary>Uses notebooks to train players, but keeps a few for tomorrow's mission.</summary>
    void Feed()
    {
        // Notebooks are held back only once the mission's count is reached. If it needs 5, a
        // player with less progress may use up his stock, and one who has done it keeps the last
        // 5.
        int kept = Book.Missions.Find(static row => row.type == (int)MissionType.ItemUseCardEXP) is { } mission && club.Progress(mission) >= mission.needCount ? mission.needCount : 0;
        // The strongest items go first, and the best card is filled to its limit before the next
        // one gets any.
        foreach (var item in Book.Items.Values.Where(static row => row.itemEffectType == (int)ItemEffectType.ExpItem).OrderByDescending(static row => row.itemEffectValue))
            foreach (var card in Best)
                for (; club.Has(item.TID) > (item.TID == Notebook ? kept : 0) && !IsCapped(card); club.Count(MissionType.ItemUseCardEXP))
                {
                    club.Take("used", item.TID, 1);
                    Train(card, item.itemEffectValue);
                }
    }

    PlayerEnchantData? NextStep(PlayerBase card) => card.playerEnchant < PlayerEnchantTBL.GetMaxEnchant(card.cardKind) ? PlayerEnchantTBL.GetData(card.cardKind, card.playerEnchant + 1) : null;

    /// <summary>Enchants a card: the cheapest step first, and of equal ones that of the best card. Jokers replace missing copies.</summary>
    bool Enchant()
    {
        // OrderBy is stable, so cards that lack equally many copies keep the order of Best.
        foreach (var card in Best.OrderBy(card => Missing(card)))
        {
            // Missing is also 0 for a card without a next step, so that case must be ruled out
            // here.
            if (!IsCapped(card) || NextStep(card) is not { } next) continue;
            int missing = Missing(card), joker = Joker + card.cardKind;
            if (missing > club.Has(joker)) continue;
            // Jokers are turned into copies before the price is taken. A card with 3 copies that
            // needs 5 takes two jokers, and then usedCount is subtracted, which is a separate
            // value from needCount.
            if (missing > 0) card.playerCount += club.Take("used", joker, missing);
            card.playerCount -= next.usedCount;
            card.playerEnchant++;
            // The weakest skill gains one level, up to 5.
            var skill = card.playerSkill!.lstPlayerSkill.MinBy(static skill => skill.skillLevel)!;
            skill.SetLevel(Math.Min(5, skill.skillLevel + 1));
            club.Count(MissionType.CardEnchant);
            // Stops after one step, so that Work can feed the card up to its new limit before the
            // next choice.
            return true;
        }
        return false;
    }

    int Missing(PlayerBase card) => NextStep(card) is { } next ? Math.Max(0, next.needCount - card.playerCount) : 0;

    /// <summary>Learns the nodes of the tendency tree from the top, as far as the points allow.</summary>
    void Learn()
    {
        foreach (var card in club.Roster.GetLineupPlayers())
        {
            var tree = card.tendencyBase!;
            foreach (var node in TendencyListTBL.GetDataList(tree.tendencyID)!.lstData)
            {
                if (tree.GetNodeBase(node.nodeNo) is { isComplete: true }) continue;
                // Stops instead of trying later nodes, which saves the points for this one: with 2
                // points left and a node that takes 3, a later node for 1 isn't learned.
                if (tree.remainPoint < node.maxCount) break;
                card.SetTendencyNodeBase(node.nodeNo, node.maxCount, Match.GameMode.Season);
                club.Count(MissionType.CardTendencyAdd, node.maxCount);
            }
        }
    }

    // --- Equipment

    void MakeGear()
    {
        // Higher grades come first, so they get scarce materials before lower ones. A material
        // with id 0 is an empty place in the recipe. The gold must cover the price and NextCost: a
        // piece for 2000 with an upgrade for 5000 ahead takes 7000.
        foreach (var recipe in Book.Recipes.OrderByDescending(static row => row.grade))
            while (recipe.lstMaterials.All(material => material.tID == 0 || club.Has(material.tID) >= material.count) && club.Wearer((StuffKind)recipe.kind, (StuffGrade)recipe.grade) != null
                && club.Has(Club.Gold) >= recipe.moneyValue + NextCost && club.Pay("equipment", MoneyType.Gold, recipe.moneyValue))
            {
                // Reached only after Pay has succeeded, so no materials are lost when gold is
                // short.
                foreach (var material in recipe.lstMaterials.Where(static material => material.tID > 0)) club.Take("equipment", material.tID, material.count);
                club.Wear((StuffKind)recipe.kind, (StuffGrade)recipe.grade);
                club.Count(MissionType.StuffMake);
            }
    }

    /// <summary>True for materials that the next piece of equipment needs. They aren't exchanged.</summary>
    public bool IsKept(IEnumerable<ItemUnit> units) => club.Bag.Any(static entry => entry.Key / 100 == 7 && entry.Value > 0)
        && units.Any(unit => Book.Items[unit.itemTID].itemEffectType == (int)ItemEffectType.EquipItem && club.Has(unit.itemTID) < 2 * unit.itemCount);

    // --- Combining

    int Materials => Math.Min(Places, Book.Common[(int)GameCommonType.CombineSlotCount] + club.Upgraded(TeamUpgradeType.CombineBonusSlot));

    /// <summary>Combines cards that aren't in the lineup, if there is little room for cards or the week's mission asks for it.</summary>
    void Combine()
    {
        // Each round combines one set of cards, until cards or gold run out or there is no more
        // reason to combine.
        while (true)
        {
            var lineup = club.Roster.GetLineupPlayers().ToHashSet();
            // Cards of the same kind give more than a mix. Cards that are better than stars are kept.
            var spare = club.Cards.Where(card => !lineup.Contains(card) && card.cardKind <= 2).GroupBy(static card => card.cardKind)
                .Where(group => group.Count() >= Materials).MinBy(static group => group.Key)?.OrderBy(static card => card.GetRating()).Take(Materials).ToList();
            // The spare cards are the lowest rated of the lowest kind that has enough of them.
            // With 12 or more free places, only an open mission keeps the loop going.
            if (spare == null || club.Room >= Crowded && !IsMissionOpen) return;
            int kind = spare[0].cardKind, points = spare.Sum(static card => CombineDefinePointTBL.GetPoint(card.cardKind, card.playerEnchant, card.playerLevel));
            // Multiplies before dividing, so fractions are cut only once: 30 points at 50 gold
            // with a reduction of 5 % cost 1425.
            int cost = points * Book.Common[(int)GameCommonType.CombinePointPerGold] * (100 - club.Upgraded(TeamUpgradeType.CombineCostReduce)) / 100;
            if (!club.Pay("combining", MoneyType.Gold, cost)) return;
            foreach (var card in spare) club.Cards.Remove(card);
            var chances = CombinePlayerRewardTBL.GetListData(CombinePlayerKindBuffTBL.GetData(kind, Materials)!.rewardGroupID, points);
            foreach (var row in Book.CombineItems.Where(row => row.pointGroupID == chances[0].pointGroupID)) club.Give("combining", row.itemID, row.itemCount);
            // Each row takes its probability off the roll, and the first to push it below zero
            // wins. With rows of 7000, 2500 and 500, a roll of 8000 falls to 1000 and then to
            // -1500, so the second row is drawn.
            int roll = club.Luck.Range(0, 10000);
            foreach (var row in chances)
                if ((roll -= row.probabilityUnit.probability) < 0)
                {
                    club.DrawCard(row.probabilityUnit.cardKind);
                    // Both lines count every draw as a try, so a card of the same kind is a
                    // success in neither.
                    club.Diary.Judge($"{(CardKindType)kind} into better", row.probabilityUnit.cardKind > kind);
                    club.Diary.Judge($"{(CardKindType)kind} into worse", row.probabilityUnit.cardKind < kind);
                    break;
                }
            club.Count(MissionType.CardCombineAttempt);
            // One combination can pass several steps, and the remainder is kept: 250 points on
            // steps of 100 give two rewards and leave 50. The loop also ends when the track has no
            // further step.
            for (combinePoints += points; LevelSteps.At(Book.CombineTrack, combineExp).Row is { } step && combinePoints >= step.needRewardExp; combineExp += step.needRewardExp)
            {
                combinePoints -= step.needRewardExp;
                club.Give("combining", step.rewardItemID, step.rewardItemCount);
            }
        }
    }

    /// <summary>
    /// True while a combining mission is short of its count, which lets Combine run even with
    /// plenty of room.
    /// </summary>
    bool IsMissionOpen => Book.Missions.Exists(row => row.type == (int)MissionType.CardCombineAttempt && club.Progress(row) < row.needCount);

    // --- Shopping

    /// <summary>Whether the player has a use for an item today.</summary>
    public bool Wants(int item, int count) => item > 0 && (ItemEffectType)Book.Items[item].itemEffectType switch
    {
        ItemEffectType.CardDraft => club.Room > 0 && (Book.Items[item].itemEffectValue < ClubPack || Book.Items[item].itemEffectValue == ClubPack + club.Group),
        ItemEffectType.ExpItem => club.Roster.GetLineupPlayers().Count(static card => !IsCapped(card)) > 3 && club.Has(item) < count,
        ItemEffectType.JokerCard => club.Roster.GetLineupPlayers().Exists(card => card.cardKind == Book.Items[item].itemEffectValue && IsCapped(card) && NextStep(card) != null),
        ItemEffectType.EquipRecipe or ItemEffectType.EquipItem => club.Has(item) < count,
        ItemEffectType.Gold => NextCost > club.Has(Club.Gold),
        _ => false,
    };
}
