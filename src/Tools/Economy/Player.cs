/*
 * Plays a simulated player's days one after another and returns the diary of how his club got on.
 * Play sets the day, BeginDay pays what a new day brings, the sessions follow, and EndDay adds a
 * Day to the diary. A session turns its minutes into season games, campaign stages and ranked
 * matches; their pay goes to the club, and the office and the shopper get their turns with it. The
 * methods share the club, the clock in now, and the cards in team, which only Dress renews.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;

namespace Ballclub.Tools.Economy;

/// <summary>
/// A simulated player who follows his habits. He immediately spends what he earns on his club, the cheapest next step first. A
/// player who calculates would get further.
/// </summary>
sealed class Player
{
    const int DayMinutes = 24 * 60, StarPack = 202, WelcomeGold = 10000, Ticket = 1301, ClubRank = 3;

    /// <summary>Opponents are at most this many places away in the ranking.</summary>
    const int Near = 12;

    readonly Habits habits;
    readonly ReckonedGames games;
    readonly RankedSeason ranked;
    readonly Club club;
    readonly Chance luck;
    /// <summary>
    /// chapters holds the number of the last stage won in each chapter, so it also serves as the
    /// count of stages won; a chapter without an entry has 0. seasonsCleared holds the day on which
    /// a difficulty was first cleared, and MayPlay looks there for what opens the next one.
    /// </summary>
    readonly Dictionary<int, int> chapters = [], seasonsCleared = [];
    readonly Office office;
    readonly Shopper shopper;
    SeasonRun? season;
    MatchCard[] team = [];
    /// <summary>
    /// Both are minutes counted from the beginning of day 1. ticketsBack starts at 0, so the first
    /// ranked match fills the tickets.
    /// </summary>
    double now, ticketsBack;
    int score = Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_SCORE];
    int played, tickets = Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_TICKET_COUNT];

    public Player(Habits habits, ReckonedGames games, RankedSeason ranked, ulong seed)
    {
        (this.habits, this.games, this.ranked) = (habits, games, ranked);
        luck = new Chance(seed);
        club = new Club((int)(seed % 5) + 1, luck);
        office = new Office(club);
        shopper = new Shopper(club, office);
        // The row is found by its position, so the table must list the groups in order, beginning
        // with group 1.
        var offer = TableReader.ReadAll<TeamCreateListData>("", Book.Bytes("TeamCreateList"))[club.Group - 1];
        club.Give("beginning", offer.itemID, offer.itemCount);
        club.Give("beginning", Club.Gold, WelcomeGold);
        club.Give("beginning", StarPack, 1);
        foreach (var step in Book.Tutorial.Where(static step => step.addRewardType == 5)) club.Give("tutorial", step.rewardID, step.rewardCount);
    }

    public Diary Play(int days)
    {
        for (int day = 1; day <= days; day++)
        {
            club.Today = day;
            BeginDay(day);
            foreach (var (hour, minutes) in habits.Sessions)
            {
                // Day 2 at 8 o'clock is 1440 + 480 = 1920. The value stays the same during the
                // session, so the matches played in it don't bring the next tickets nearer.
                now = (day - 1) * DayMinutes + hour * 60;
                Session(minutes);
            }
            EndDay();
        }
        club.Diary.Left = club.Bag.Where(static entry => entry.Value > 0).ToDictionary();
        return club.Diary;
    }

    // --- A day

    void BeginDay(int day)
    {
        club.Count(MissionType.Login);
        shopper.Begin(habits.Buys);
        Attend(Amounts.NewcomerEvent, day);
        // The events take turns by week, and the first follows the last again. With two events,
        // day 9 gives 8 / 7 % 2 = 1, the second event, and 8 % 7 + 1 = 2, its second step.
        Attend(Amounts.Events[(day - 1) / 7 % Amounts.Events.Length], (day - 1) % 7 + 1);
        if (day > 1) PayRank(day);
        club.TakeVipReward();
    }

    void Attend(int id, int day)
    {
        foreach (var gift in Book.Attendance.Where(row => row.eventID == id && row.step == day)) club.Give("attendance", gift.rewardItemID, gift.rewardItemCount);
        // Collected items are exchanged on day 7 only, until the limit or the stock runs out. With
        // 25 items, a price of 10 and a limit of 5, he exchanges twice and has 5 left.
        foreach (var offer in Book.Exchange.Where(row => row.eventID == id && !office.IsKept(row.lstNeedItem)))
            for (int n = 0; n < offer.buyMaxCount && day == 7 && offer.lstNeedItem.All(unit => club.Has(unit.itemTID) >= unit.itemCount); n++)
            {
                foreach (var unit in offer.lstNeedItem) club.Take("exchange events", unit.itemTID, unit.itemCount);
                foreach (var unit in offer.lstRewardItem) club.Give("exchange events", unit.itemTID, unit.itemCount);
            }
    }

    int Rank => ranked.RankOf(club.Today, score);

    void PayRank(int day)
    {
        // Nothing is paid until he has played a ranked match, which PlayRanked notes in the diary
        // under this same name. Weekly rows pay on days 8, 15, 22 and so on, in addition to the
        // daily ones.
        if (club.Diary.First.ContainsKey("ranked match"))
            foreach (var row in Book.RankRewards.Where(row => row.rankMin <= Rank && Rank <= row.rankMax
                && (row.rewardType == Pvp.RewardType.Day || row.rewardType == Pvp.RewardType.Week && day % 7 == 1)))
                foreach (var unit in row.lstItemUnit) club.Give("ranks", unit.itemTID, unit.itemCount);
        if (day % Pvp.RankedRules.SeasonDays != 1) return;
        foreach (var unit in Book.ClubRankRewards[ClubRank - 1].lstItemUnit) club.Give("ranks", unit.itemTID, unit.itemCount);
        (score, played) = (Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_SCORE], 0);
    }

    void Session(int minutes)
    {
        office.Work(now);
        Dress();
        // Season games run by themselves beside everything else, so they get all the minutes and
        // take nothing from left.
        PlaySeason(minutes);
        double left = minutes - Amounts.Office;
        // Half of the time is for the campaign, as long as there is a stage to win.
        for (double half = left / 2; half > 0 && PlayStage(); half -= Amounts.Stage) left -= Amounts.Stage;
        for (; left > 0 && PlayRanked(); left -= Amounts.RankedMatch) { }
        while (left > 0 && PlayStage()) left -= Amounts.Stage;
        // The office works with the session's pay first, the shopper with what remains, and the
        // office's second turn can use the purchases. Dress isn't called again, so changes reach
        // the field in the next session.
        office.Work(now + minutes);
        shopper.Go();
        office.Work(now + minutes);
    }

    void Dress()
    {
        office.LineUp();
        team = ReckonedGames.CardsOf(club.Roster);
    }

    void EndDay()
    {
        // Level 27 is noted as "level 20". Only the level at the end of a day counts, so a jump
        // from 9 to 21 in one day leaves no entry for level 10.
        if (club.Level >= 10) First($"level {club.Level / 10 * 10}");
        club.Reach(MissionType.TeamRatingUp, club.Rating);
        var lineup = club.Roster.GetLineupPlayers();
        int[] cards = [.. Enumerable.Range(1, 4).Select(kind => club.Cards.Count(card => card.cardKind == kind))];
        // Ability.Of(team) describes the cards as the last session played them, while the layers
        // are read from the roster after the last purchases.
        club.Diary.Days.Add(new Day(club.Level, club.Rating, Ability.Of(team), Ability.Layers(club.Roster), club.Has(Club.Gold), club.Has(Club.Rubies), cards, club.Upgrades.Count, club.Buffs.Count,
            chapters.Values.Sum(), seasonsCleared.Count, Rank, lineup.Average(static card => card.playerLevel),
            club.Cards.Sum(static card => card.playerEnchant), lineup.Count(static card => card.playerLevel >= card.GetMaxLevel()),
            $"{SeasonWait} {ChapterWait} {office.Waits}".Trim()));
    }

    void First(string what) => club.Diary.First.TryAdd(what, club.Today);

    // --- Season

    bool MayPlay(SeasonDefineDifficultData row) =>
        (row.enterTerms.openType == Ballclub.EnterTerms.OpenType.None || seasonsCleared.ContainsKey(row.enterTerms.openValue)) && club.Level >= row.enterTerms.teamLevelTerms
        && club.Rating >= row.enterTerms.teamRatingTerms;

    /// <summary>
    /// Names what holds up the first season not yet cleared. The level is tested first, so a club
    /// that is short of both reports only the level.
    /// </summary>
    string SeasonWait => Book.Seasons.Find(row => !seasonsCleared.ContainsKey(row.difficult)) is not { } next ? ""
        : club.Level < next.enterTerms.teamLevelTerms ? $"season {next.difficult}: level" : club.Rating < next.enterTerms.teamRatingTerms ? $"season {next.difficult}: rating" : "";

    /// <summary>Season games are played automatically, several for each order. The last order goes on when the player has left.</summary>
    void PlaySeason(double minutes)
    {
        while (minutes > 0)
        {
            int ordered = Book.Common[(int)GameCommonType.SeasonAutoPlayCount] + club.Upgraded(TeamUpgradeType.SeasonAutoPlayCount);
            for (; ordered > 0; ordered--)
            {
                // The last row that he may play is taken, so the table must go from easy to hard
                // and at least one row must be open to a new club. A harder season that opens in
                // the meantime waits until this one is over.
                season ??= new SeasonRun(games, Book.Seasons.FindLast(MayPlay)!, club.Group - 1, luck);
                var level = season.Difficulty;
                if (season.Play(team) is { } game) PaySeasonGame(level.difficult, game.Side, game.Won);
                // A day off costs time too. The first product is in milliseconds: 500 for each of
                // 60 turns is 30000, or 0.5 minutes, and an upgrade of 20 percent cuts that to
                // 0.4.
                minutes -= Book.Common[(int)GameCommonType.SeasonAutoPlayTime] * level.simulTurn / 1000.0 / 60 * (100 - club.Upgraded(TeamUpgradeType.SeasonPlayerTime)) / 100;
                if (season.IsOver) EndSeason(season);
            }
        }
    }

    void PaySeasonGame(int difficulty, MatchSide side, bool won)
    {
        var (gold, exp, cardExp) = Season.SeasonAmounts.Game(difficulty, won);
        Pay("season games", gold, exp, cardExp, TeamUpgradeType.SeasonResultGoldTakeCount, TeamUpgradeType.SeasonResultExpTakeCount, TeamUpgradeType.SeasonPlayerAddExp);
        int Bats(BatterRecord.Type type) => Enumerable.Range(0, MatchSide.FirstPitcher).Sum(place => side.Of(place, type));
        club.Count(won ? MissionType.SeasonPlayWin : MissionType.SeasonPlayLose);
        club.Count(MissionType.SeasonPlayComplete);
        club.Count(MissionType.SeasonHit, side.Hits);
        club.Count(MissionType.SeasonHomerun, Bats(BatterRecord.Type.Homerun));
        club.Count(MissionType.SeasonStealAttempt, Bats(BatterRecord.Type.StealTry));
        club.Count(MissionType.SeasonStealSuccess, Bats(BatterRecord.Type.StealSuccess));
        club.Count(MissionType.SeasonK, side.Staff.Sum(place => side.Of(place, PitcherRecord.Type.PStrikeOut)));
    }

    void Pay(string why, int gold, int exp, int cardExp, TeamUpgradeType moreGold, TeamUpgradeType moreExp, TeamUpgradeType moreCardExp)
    {
        // Upgrades are percentages, and integer division drops the fraction: 250 gold with 15
        // percent more is 28750 / 100 = 287.
        club.Give(why, Club.Gold, gold * (100 + club.Upgraded(moreGold)) / 100);
        club.Give(why, Club.Experience, exp * (100 + club.Upgraded(moreExp)) / 100);
        // Luck is drawn for each starter separately, so one game can train none of them or
        // several.
        foreach (var card in club.Roster.GetLineupPlayers())
            // A starter plays every fifth game.
            if (card.mainPosition != PlayerPosition.SP || luck.Range(0, 5) == 0) office.Train(card, cardExp * (100 + club.Upgraded(moreCardExp)) / 100);
    }

    void EndSeason(SeasonRun run)
    {
        int level = run.Difficulty.difficult;
        season = null;
        foreach (var trophy in run.Trophies.ToList())
            if (Book.Trophies.Find(row => row.difficult == level && row.type == trophy) is { } reward) club.Give("trophies", reward.rewardItem, reward.itemCount);
        if (run.Rank == 1) club.Count(MissionType.SeasonPennantRaceVictory);
        if (run.IsChampion) club.Give("championships", run.Difficulty.seriesReward.itemID, run.Difficulty.seriesReward.count);
        First($"season {level} tried");
        var goals = Book.SeasonGoals.FindAll(goal => goal.difficult == level);
        bool[] met = run.Judge(goals);
        foreach (var (goal, isMet) in goals.Zip(met)) club.Diary.Judge($"{level}.{goal.step}", isMet);
        bool isClear = met.All(static isMet => isMet);
        // All is true for an empty list, so a difficulty without goals counts as cleared as soon
        // as its season is over.
        club.Diary.Judge($"season {level}", isClear);
        if (!isClear) return;
        // TryAdd succeeds only at the first clear, which earns firstReward. A repeat earns
        // clearReward and leaves the first day in place.
        var clear = seasonsCleared.TryAdd(level, club.Today) ? run.Difficulty.firstReward : run.Difficulty.clearReward;
        club.Give("seasons cleared", clear.itemID, clear.count);
        First($"season {level} cleared");
    }

    // --- Campaign and ranked matches

    CampaignChapterData? Chapter => Book.Chapters.Find(row => chapters.GetValueOrDefault(row.chapterID) < row.completeCount);
    string ChapterWait => Chapter is { } chapter && chapter.lstEnterTerms.Find(term => !term.IsSatisfy(new Terms(club.Level, club.Rating))) is { } term
        ? $"chapter {chapter.chapterID}: {(term.termsType == Campaign.EnterTermsType.TeamLevel ? "level" : "rating")}"
        : "";

    sealed record Terms(int teamLv, int teamRating) : Campaign.ITerms
    {
        public int chapterID => 0;
        public int clearStage => 0;
    }

    /// <summary>
    /// True means that a stage was played, won or not, and costs its time; false ends the loops in
    /// Session.
    /// </summary>
    bool PlayStage()
    {
        if (Chapter is not { } chapter || !chapter.IsEnterSatisfy(new Terms(club.Level, club.Rating))) return PlayAgain();
        // Chapter 3 with 4 stages won gives 3 * 1000 + 4 + 1 = 3005. This number finds the
        // settings and the rewards, and % 1000 turns it back into 5 after a win, so a chapter must
        // stay below 1000 stages.
        int stage = chapter.chapterID * 1000 + chapters.GetValueOrDefault(chapter.chapterID) + 1;
        var sides = Book.StageSettings[stage];
        club.Count(MissionType.CampaignPlay);
        First($"chapter {chapter.chapterID} begun");
        double gap = Ability.Of(team) - Ability.Of(games.TeamOf(Math.Max(sides.homeData.aiTeamID, sides.awayData.aiTeamID)));
        if (luck.Value > Amounts.StageChance(chapter.chapterID, gap)) return true;
        chapters[chapter.chapterID] = stage % 1000;
        club.Count(MissionType.CampaignStageClear);
        club.Reach(MissionType.CampaignStageClear, chapters.Values.Sum());
        var reward = Book.StageRewards[stage];
        club.Give("campaign", reward.costType == MoneyType.Cash ? Club.Rubies : Club.Gold, reward.costValue);
        club.Give("campaign", Club.Experience, reward.teamExp);
        foreach (var unit in reward.lstRewardItems) club.Give("campaign", unit.itemTID, unit.itemCount);
        if (reward.rewardType == CampaignStageRewardData.RewardType.Player) club.AddCard(reward.addRewardID, reward.addRewardCount);
        else club.Give("campaign", reward.addRewardID, reward.addRewardCount);
        if (chapters[chapter.chapterID] < chapter.completeCount) return true;
        club.Give("campaign", chapter.rewardItemID, chapter.rewardItemCount);
        club.Count(MissionType.CampaignChapterClear);
        First($"chapter {chapter.chapterID} done");
        return true;
    }

    /// <summary>Plays a stage again that he has already won, as long as a mission asks for it. Only the mission gives a reward.</summary>
    bool PlayAgain()
    {
        if (chapters.Count == 0) return false;
        // The pattern takes in both mission types before && applies, so either type counts only
        // while its progress is short of needCount.
        if (!Book.Missions.Exists(row => (MissionType)row.type is MissionType.CampaignPlay or MissionType.CampaignStageClear && club.Progress(row) < row.needCount)) return false;
        club.Count(MissionType.CampaignPlay);
        club.Count(MissionType.CampaignStageClear);
        return true;
    }

    bool PlayRanked()
    {
        // Tickets are set and not added, so unused ones lapse. A reset time of 14400 would give
        // 14400 / 60 = 240 minutes.
        if (now >= ticketsBack)
        {
            tickets = Book.Ranked[(int)PvpConfigType.PVP_DEFAULT_TICKET_COUNT] + club.Upgraded(TeamUpgradeType.VersusPlayCount);
            ticketsBack = now + Book.Ranked[(int)PvpConfigType.PVP_TICKET_RESET_TIME] / 60;
        }
        if (tickets > 0) tickets--;
        else if (club.Has(Ticket) > 0) club.Take("ranked", Ticket, 1);
        else return false;
        // Two of the opponents on offer are above him in the ranking. He takes the nearer one.
        var rival = ranked.Ahead(club.Today, score, Ability.Of(team), played++, Math.Min(luck.Range(1, Near + 1), luck.Range(1, Near + 1)));
        int opponent = Pvp.ComputerManagers.LevelOf(rival.Team), starter = luck.Range(0, 5);
        // He must be the first side, the away side, because OutcomeOf judges for it and the counts
        // below read match.Away as his.
        var match = games.Play(new MatchSide(0, team, starter), new MatchSide(0, games.TeamOf(rival.Team), starter), luck);
        var outcome = RankedSeason.OutcomeOf(match);
        bool won = outcome == MatchOutcome.Win;
        score = Math.Max(0, score + Pvp.RankedRules.Points(score, rival.Score, outcome));
        club.Diary.Judge("ranked matches", won);
        First("ranked match");
        var (gold, exp, cardExp) = Amounts.RankedGame(opponent, won);
        Pay("ranked games", gold, exp, cardExp, TeamUpgradeType.VersusResultGoldTakeCount, TeamUpgradeType.VersusResultExpTakeCount, TeamUpgradeType.PvpPlayerAddExp);
        club.Count(MissionType.MatchPlayComplete);
        if (won) club.Count(MissionType.MatchPlayWin);
        club.Count(MissionType.VersusHit, match.Away.Hits);
        club.Count(MissionType.VersusRun, match.Away.Runs);
        club.Count(MissionType.VersusHomerun, Enumerable.Range(0, MatchSide.FirstPitcher).Sum(i => match.Away.Of(i, BatterRecord.Type.Homerun)));
        return true;
    }
}
