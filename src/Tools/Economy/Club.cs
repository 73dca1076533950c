/*
 * Keeps the state of one simulated account and applies what every gain, payment or draw sets off.
 * Goods go through Give and Take, which change the bag and note it in the diary; Give then applies
 * the item's effect. Count and Reach turn events into progress of missions and achievements, whose
 * rewards go through Give again, so one call can run through many others. For this reason methods
 * store their progress before they hand out a reward. Today decides which day or week a mission
 * counts for, so it must be set before the events of that day.
 */
using Ballclub.Mission;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Economy;

/// <summary>
/// A simulated account with everything that it owns. Cards and roster use the game's own classes, so their values are the real ones.
/// </summary>
sealed class Club
{
    /// <summary>
    /// These are item numbers, the keys of the bag.
    /// </summary>
    public const int Gold = 901, Rubies = 1001, Experience = 10301;
    const int NoDay = -1;

    public readonly Diary Diary = new();
    public readonly Chance Luck;
    public readonly int Group;
    public readonly List<PlayerBase> Cards = [];
    public readonly Roster Roster = new(0);
    public readonly HashSet<int> Upgrades = [], Buffs = [];
    public readonly Dictionary<int, int> Bag = [];
    readonly Dictionary<MissionType, long> done = [];
    readonly Dictionary<int, (int Period, int Count)> missions = [];
    readonly Dictionary<(int Tab, int Period), int> points = [];
    int rewardedLevel = 1, vipPoints, vipDay = NoDay;

    public int Today { get; set; } = 1;

    public Club(int group, Chance luck)
    {
        (Group, Luck) = (group, luck);
        // The starting money is set directly, so it is neither in the diary nor counted for
        // missions.
        Bag[Gold] = Book.Common[(int)GameCommonType.BasicGold];
        Bag[Rubies] = Book.Common[(int)GameCommonType.BasicCash];
        foreach (var card in Book.Cards.Where(card => card.year == 2021 && card.teamGroupTID == group && card.cardKind == (int)CardKindType.Normal)) AddCard(card.playerTID);
        // The cards must have been added by now, because the lineup looks them up in Cards.
        foreach (var place in TableReader.ReadAll<TeamCreateLineupData>("", Book.Bytes("TeamCreateLineUp")).Where(row => row.teamGroupTID == group))
            Roster.ApplyLineup(place.lineupIndex, (PlayerPosition)place.position, Cards.Find(card => card.playerTID == place.playerTID), true);
        // Slots that the rows above left closed get their usual position without a card.
        for (int slot = 0; slot < LineupRules.Slots; slot++)
            if (!Roster.lineupPlayers[slot].isOpen) Roster.ApplyLineup(slot, LineupRules.PositionOf((PlayerLineupIndexType)slot), null, false);
        for (int i = 0; i < 2; i++) Roster.SetTeamBuffOpen(i, true);
    }

    // --- Goods

    public int Has(int item) => Bag.GetValueOrDefault(item);
    public int Level => LevelSteps.At(Book.Levels, Has(Experience)).Row!.level;
    public int Upgraded(TeamUpgradeType type) => Book.Upgrades.Where(row => row.type == (int)type && Upgrades.Contains(row.tID)).Sum(static row => row.value);
    /// <summary>
    /// Only different cards take room: AddCard raises the number of copies of a card that is
    /// already held.
    /// </summary>
    public int Room => Book.Common[(int)GameCommonType.PlayerInven_Default] + Upgraded(TeamUpgradeType.PlayerInvenSlotCount) - Cards.Count;

    /// <summary>The rating that chapters and seasons require.</summary>
    public int Rating => Cards.Sum(static card => card.GetRating()) + Book.Buffs.Where(row => Buffs.Contains(row.buffTID)).Sum(static row => row.TRating)
        + Book.Upgrades.Where(row => Upgrades.Contains(row.tID)).Sum(static row => row.rating) + Book.Levels[Level - 1].rating + Book.Uniforms[(Group - 1) * 3].rating;

    /// <summary>
    /// Adds goods and then applies their effect, after the bag and the diary are up to date. VIP
    /// points and crates are used up at once, so they don't stay in the bag: two items worth 10
    /// points each add 20 to vipPoints. A missing reward, with item or count 0, is ignored.
    /// </summary>
    public void Give(string why, int item, int count)
    {
        if (item <= 0 || count <= 0) return;
        Bag[item] = Has(item) + count;
        Diary.Note(item, why, count);
        switch ((ItemEffectType)Book.Items[item].itemEffectType)
        {
            case ItemEffectType.Gold: Count(MissionType.GoldGet, count); break;
            case ItemEffectType.Cash: Count(MissionType.CashGet, count); break;
            case ItemEffectType.VIPPoint: vipPoints += Book.Items[item].itemEffectValue * Take(why, item, count); break;
            case ItemEffectType.Box: OpenCrates(item); break;
            case ItemEffectType.AccountExp: TakeLevelRewards(); break;
        }
    }

    /// <summary>
    /// Doesn't check the stock; Pay does that before it calls this. The count is returned so that
    /// callers can go on reckoning with it.
    /// </summary>
    public int Take(string why, int item, int count)
    {
        Bag[item] = Has(item) - count;
        Diary.Note(item, why, -count);
        return count;
    }

    /// <summary>Takes money. If there isn't enough, it takes nothing and returns false.</summary>
    public bool Pay(string why, MoneyType money, int amount)
    {
        // Any kind of money except Cash is paid in gold.
        int item = money == MoneyType.Cash ? Rubies : Gold;
        if (Has(item) < amount) return false;
        Take(why, item, amount);
        Count(money == MoneyType.Cash ? MissionType.CashUse : MissionType.GoldUse, amount);
        return true;
    }

    void TakeLevelRewards()
    {
        // A jump over several levels gives the rewards of each one in turn.
        while (rewardedLevel < Level)
        {
            // Levels counts from 0, so index 1 is the row of level 2, the first with a reward to
            // take. The level is raised before Give, because a reward with experience calls this
            // method again and must not find the same level open.
            foreach (var reward in Book.Levels[rewardedLevel++].lstRewards) Give("levels", reward.itemTID, reward.itemCount);
            Reach(MissionType.TeamLevelUp, rewardedLevel);
        }
    }

    // --- Cards

    public PlayerBase AddCard(int id, int copies = 1)
    {
        // A card is held only once, and the caller gets the held one back with more copies.
        if (Cards.Find(card => card.playerTID == id) is { } held)
        {
            held.playerCount += copies;
            return held;
        }
        var card = PlayerFactory.BuildNewCard(id)!;
        card.playerCount = copies;
        card.playerSkill!.AddSkill(0, 1);
        Cards.Add(card);
        return card;
    }

    /// <summary>
    /// Draws one of the cards of a kind with equal chances; group 0 means all teams. The mission
    /// types for getting cards follow the order of the kinds, so kind 1 counts as NormalPlayerGet
    /// and kind 2 as the type after it.
    /// </summary>
    public PlayerBase DrawCard(int kind, int group = 0)
    {
        var cards = Book.Cards.FindAll(card => card.cardKind == kind && (group == 0 || card.teamGroupTID == group));
        Count(MissionType.NormalPlayerGet + kind - 1);
        return AddCard(cards[Luck.Range(0, cards.Count)].playerTID);
    }

    /// <summary>
    /// Opens crates. Each gives a piece of equipment of its grade to the player whom it helps most. A piece that helps
    /// nobody is taken apart.
    /// </summary>
    void OpenCrates(int item)
    {
        // The whole stock is taken before the first crate is opened, so crates that come in as
        // rewards meanwhile are opened by their own call and not twice.
        for (int n = Take("opened", item, Has(item)); n > 0; n--) Wear((StuffKind)Luck.Range(1, 11), (StuffGrade)Book.Items[item].itemEffectValue);
    }

    /// <summary>
    /// Finds who gets a piece: a pitcher or batter in the lineup, as the kind demands, whose slot
    /// is unlocked and holds a lower grade. An empty slot counts as grade 0, and an equal grade is
    /// no gain. Among these the highest rating decides, not the largest gain; null if there is
    /// nobody.
    /// </summary>
    public PlayerBase? Wearer(StuffKind kind, StuffGrade grade)
    {
        bool isPitching = kind < StuffKind.Bat;
        // Five kinds share five slots for pitchers, and five for batters: kinds 2 and 7 both give
        // slot 1.
        int slot = ((int)kind - 1) % 5;
        return Roster.GetLineupPlayers().Where(card => card.isPitcher == isPitching && !card.equipment!.IsLock(slot)
            && (card.equipment.GetStuffUnitBySlot(slot)!.stuffUnit?.stuffGrade ?? 0) < grade).MaxBy(static card => card.GetRating());
    }

    public void Wear(StuffKind kind, StuffGrade grade)
    {
        if (Wearer(kind, grade) is not { } card)
        {
            Dismantle(kind, grade);
            return;
        }
        // The key joins the group and the grade: grade 3 is row 13 for pitchers and 23 for
        // batters.
        var piece = AiStuffSetTBL.GetData((kind < StuffKind.Bat ? 10 : 20) + (int)grade)!.lstAiStuffs[((int)kind - 1) % 5];
        if (card.equipment!.GetStuffUnitBySlot(((int)kind - 1) % 5)!.stuffUnit is { } old) Dismantle(kind, old.stuffGrade);
        card.OnEquipStuff(new StuffUnit(1, piece.stuffID, piece.lstAddStat));
    }

    /// <summary>
    /// Taking apart costs gold. If there isn't enough, no parts are given and nothing is counted.
    /// </summary>
    void Dismantle(StuffKind kind, StuffGrade grade)
    {
        if (!Pay("taking apart", MoneyType.Gold, Book.Dismantling.Find(row => row.kind == (int)kind && row.grade == (int)grade)!.moneyValue)) return;
        foreach (var part in Book.Recipes.Find(row => row.kind == (int)kind && row.grade == (int)grade)!.Remains) Give("taken apart", part.itemTID, part.itemCount);
        Count(MissionType.StuffResolve);
    }

    // --- Missions and achievements

    int PeriodOf(int tab) => tab == (int)MissionTab.Daily ? Today : (Today - 1) / 7;

    /// <summary>
    /// A count from an earlier day or week reads as 0, so nothing has to be reset when the period
    /// changes. Weeks begin on days 1, 8, 15 and so on.
    /// </summary>
    public int Progress(MissionData mission) => missions.GetValueOrDefault(mission.missionTID) is var at && at.Period == PeriodOf(mission.missionTab) ? at.Count : 0;

    /// <summary>
    /// Adds to the total for achievements and to the missions of the current period. With 2 of 3
    /// done, 5 more times store 3 and complete the mission; after that it is skipped until the next
    /// period.
    /// </summary>
    public void Count(MissionType what, int times = 1)
    {
        if (times < 1) return;
        long before = done.GetValueOrDefault(what);
        done[what] = before + times;
        // Achievements ask how many stages were won, not how often.
        if (what != MissionType.CampaignStageClear)
            foreach (var goal in Book.Achievements.Where(row => row.type == (int)what)) Achieve(goal.groupTID, before + times);
        foreach (var mission in Book.Missions.Where(row => row.type == (int)what))
        {
            int period = PeriodOf(mission.missionTab), had = Progress(mission);
            if (had >= mission.needCount) continue;
            // Stored before Complete, whose rewards may count for this same mission again.
            missions[mission.missionTID] = (period, Math.Min(had + times, mission.needCount));
            if (had + times >= mission.needCount) Complete(mission, period);
        }
    }

    void Complete(MissionData mission, int period)
    {
        Diary.MissionsDone[mission.missionTID] = Diary.MissionsDone.GetValueOrDefault(mission.missionTID) + 1;
        bool isDaily = mission.missionTab == (int)MissionTab.Daily;
        int more = Upgraded(isDaily ? TeamUpgradeType.DayMissionGoldExp : TeamUpgradeType.WeekMissionGoldExpCount);
        Give(isDaily ? "daily missions" : "weekly missions", mission.rewardMoneyType == (int)MoneyType.Cash ? Rubies : Gold, mission.rewardMoneyValue + mission.Bonus(more));
        // Points belong to a tab and a period, so each day or week starts from 0. A box opens when
        // the points reach or pass its mark: from 30 to 50 opens the box at 50, but not again the
        // one at 30.
        int before = points.GetValueOrDefault((mission.missionTab, period)), now = points[(mission.missionTab, period)] = before + mission.missionPoint;
        foreach (var box in Book.Boxes.Where(box => box.missionTab == mission.missionTab && before < box.needPoint && box.needPoint <= now))
            Give("mission boxes", box.rewardItemID, box.rewardItemCount);
        var clear = isDaily ? MissionType.DailyMissionClear : MissionType.WeeklyMissionClear;
        // A mission that counts completed missions doesn't count itself, but for achievements it is one more completed mission.
        if ((MissionType)mission.type is MissionType.DailyMissionClear or MissionType.WeeklyMissionClear) Reach(clear, ++done[clear]);
        else Count(clear);
    }

    /// <summary>Updates achievements that ask how far the club has come, not how often something was done.</summary>
    public void Reach(MissionType what, long value)
    {
        foreach (var goal in Book.Achievements.Where(row => row.type == (int)what)) Achieve(goal.groupTID, value);
    }

    /// <summary>
    /// Gives the next step of an achievement if the value reaches it, then calls itself for the one
    /// after: a value of 100 passes steps at 10, 50 and 100 in turn.
    /// </summary>
    void Achieve(int goal, long value)
    {
        // ToList fixes the matches before the loop raises the step that the condition compares
        // with.
        foreach (var step in Book.AchievementSteps.Where(row => row.groupID == goal && row.step == Diary.Steps.GetValueOrDefault(goal) + 1 && row.needCount <= value).ToList())
        {
            Diary.Steps[goal] = step.step;
            Give("achievements", step.rewardItemID, step.rewardItemCount);
            Achieve(goal, value);
        }
    }

    public int VipLevel => LevelSteps.At(Book.Vip, vipPoints).Row!.level;

    public void TakeVipReward()
    {
        // The first reward is due as soon as there are points, each later one VipDays after the
        // last. Calls in between do nothing.
        if (vipPoints == 0 || vipDay != NoDay && Today < vipDay + Amounts.VipDays) return;
        vipDay = Today;
        var row = LevelSteps.At(Book.Vip, vipPoints).Row!;
        Give("VIP", row.rewardItemID, row.rewardItemCount);
    }
}
