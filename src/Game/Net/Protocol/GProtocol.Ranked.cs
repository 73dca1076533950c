/*
 * Sends the ranked-mode requests and applies the answers to PvpMatchManager, which holds the
 * player's standing, the rankings, the opponents and the past matches. An OnSend method hands
 * Request a message type and, if there is a body, a writer for it. The matching OnRecv method
 * takes the result with Answer and reads the body only if that result is OK, in the order in which
 * its fields arrive. The two reward events at the end start directly with their body. SetStock,
 * RankerOf, TeamOf and ReadTicket hold the steps that several handlers share.
 */
using Ballclub.Match;
using Ballclub.Pvp;

namespace Ballclub.Net;

// Ranked matches: the player's own standing, the rankings, opponents, past matches, and the rewards for ranks.
public static partial class GProtocol
{
    static PvpMatchManager pvpMgr => PvpMatchManager.Inst;

    // --- The player's standing

    public static Result OnSend_R_PVP_LOAD() => Request(PROTOCOL_TYPE.R_PVP_LOAD);

    /// <summary>
    /// Rebuilds the player's ranked state from one message. Only his rank and score are taken from
    /// it for his own entry; his name, badge, club and rating come from the client's account and
    /// team data. A failed answer changes nothing.
    /// </summary>
    public static Result OnRecv_A_PVP_LOAD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var state = RankedState.Read(reader);
        var info = pvpMgr.info;
        info.SetRosterNo(state.Roster);
        var mine = new Ranker();
        mine.SetUser(userInfo.accountID, userInfo.accountName ?? "");
        mine.SetTeam(userTeamMgr.teamGroupTID, userInfo.accountBadgeID, state.Rank, userTeamMgr.GetRating(), state.Score);
        info.SetMyRank(mine);
        info.SetWDL(state.Win, state.Draw, state.Loss);
        SetStock(state.Stock);
        info.seasonTime.Active(state.SeasonSeconds);
        // Empties the list first, because ReadTicket can request this message again at any time.
        // Otherwise each load would add the same rankers once more.
        pvpMgr.rankingList.Clear();
        foreach (var ranker in state.Ranking) pvpMgr.rankingList.AddRanker(RankerOf(ranker));
        pvpMgr.rankingList.lstRanker.Sort(RankingList.CompareToRank);
        pvpMgr.SetPlay(state.IsPlaying);
        return result;
    }

    /// <summary>
    /// Sets tickets and rerolls together with their times, which are in seconds. The full load and
    /// the refill answer both end here, so a new field of the stock has to be handled in just one
    /// place.
    /// </summary>
    static void SetStock(RankedStock stock)
    {
        var info = pvpMgr.info;
        info.SetTicker(stock.Tickets);
        info.SetReroll(stock.Rerolls);
        info.ticketTime.Active(stock.TicketSeconds);
        info.rerollTime.Active(stock.RerollSeconds);
    }

    /// <summary>Takes the player's own rating from the client, where it is always up to date.</summary>
    static Ranker RankerOf(RankerEntry entry)
    {
        var ranker = new Ranker();
        ranker.SetUser(entry.User, entry.Name);
        // The player's own entry is recognised by its account ID. Everyone else keeps the rating
        // from the message.
        ranker.SetTeam(entry.Club, entry.Badge, entry.Rank, entry.User == userInfo.accountID ? Manage.Rating.Utility.GetRatingByTeamManage() : entry.Rating, entry.Score);
        return ranker;
    }

    public static Result OnSend_R_PVP_REFILL_COUNT() => Request(PROTOCOL_TYPE.R_PVP_REFILL_COUNT);

    /// <summary>
    /// The answer has the same stock block as the full load, so the rest of the ranked state stays
    /// as it is.
    /// </summary>
    public static Result OnRecv_A_PVP_REFILL_COUNT(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) SetStock(RankedStock.Read(reader));
        return result;
    }

    public static Result OnSend_R_PVP_UPDATE_ROSTERNO(byte rosterNo) => Request(PROTOCOL_TYPE.R_PVP_UPDATE_ROSTERNO, message => message.Serialize(rosterNo));

    /// <summary>
    /// Applies the number in the answer, not the one requested, so the client's roster changes only
    /// once the server has accepted it.
    /// </summary>
    public static Result OnRecv_A_PVP_UPDATE_ROSTERNO(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) pvpMgr.info.SetRosterNo(reader.ReadByte());
        return result;
    }

    // --- Rankings

    public static Result OnSend_R_PVP_RANKING(int pageNo) => Request(PROTOCOL_TYPE.R_PVP_RANKING, message => message.Serialize(pageNo));

    /// <summary>
    /// Adds one page to the end of the list. Only the page itself is sorted, so the whole list
    /// stays in order only if the pages arrive in the order of their ranks, each of them once.
    /// </summary>
    public static Result OnRecv_A_PVP_RANKING(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var page = RankingPage.Read(reader).Ranking.ConvertAll(RankerOf);
        page.Sort(RankingList.CompareToRank);
        pvpMgr.rankingList.lstRanker.AddRange(page);
        return result;
    }

    public static Result OnSend_R_PVP_TEAM_LIST() => Request(PROTOCOL_TYPE.R_PVP_TEAM_LIST);

    /// <summary>
    /// Clears the list before the result is checked, so it is empty after a failed answer.
    /// OnRecv_A_PVP_MATCH_TEAM_LIST does the opposite and keeps the old opponents.
    /// </summary>
    public static Result OnRecv_A_PVP_TEAM_LIST(PacketRead reader)
    {
        pvpMgr.teamList.Clear();
        var result = Answer(reader);
        if (!result.isOK) return result;
        foreach (var club in reader.ReadList(ClubStanding.Read)) pvpMgr.teamList.SetAddTeam(TeamOf(club));
        return result;
    }

    /// <summary>
    /// Serves the club rankings as well as the final standings in OnRecv_E_PVP_SEASON_REWARD.
    /// </summary>
    static TeamRankList.Team TeamOf(ClubStanding club)
    {
        var team = new TeamRankList.Team();
        team.SetTeam(club.Club, club.Rank, club.Score);
        team.SetWLD(club.Win, club.Draw, club.Loss);
        return team;
    }

    // --- Opponents

    public static Result OnSend_R_PVP_MATCH_TEAM_LIST() => Request(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_LIST);

    /// <summary>
    /// Replaces the opponents only after a successful answer, so the page still has its old list if
    /// the request fails.
    /// </summary>
    public static Result OnRecv_A_PVP_MATCH_TEAM_LIST(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        pvpMgr.matchList.Clear();
        foreach (var opponent in reader.ReadList(RankedOpponent.Read))
        {
            var match = new MatchingList.MatchData();
            match.SetRanker(opponent.Slot, RankerOf(opponent.Ranker));
            match.SetState(opponent.State);
            pvpMgr.matchList.AddMatch(match);
        }
        // Sorts once after all matches are in, so the order in the message doesn't matter.
        pvpMgr.matchList.lstMatch.Sort(MatchingList.CompareToSlotNo);
        return result;
    }

    public static Result OnSend_R_PVP_MATCH_TEAM_REROLL() => Request(PROTOCOL_TYPE.R_PVP_MATCH_TEAM_REROLL);

    /// <summary>
    /// Updates only the money and the number of rerolls left. The opponents stay the same until
    /// OnRecv_A_PVP_MATCH_TEAM_LIST replaces them.
    /// </summary>
    public static Result OnRecv_A_PVP_MATCH_TEAM_REROLL(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var searched = RankedSearch.Read(reader);
        SetMoney(searched.Gold, searched.Cash);
        pvpMgr.info.SetReroll(searched.Left);
        return result;
    }

    // --- Matches. The server sends the match server's address in another message.

    public static Result OnSend_R_PVP_MATCH_START(int slotNo, int useItemID) => Request(PROTOCOL_TYPE.R_PVP_MATCH_START, new RankedStart(slotNo, useItemID).Write);
    /// <summary>
    /// Uses the same body as a normal start, but with the number of the past round where the other
    /// one has the opponent's slot.
    /// </summary>
    public static Result OnSend_R_PVP_REVENGE_START(int roundNo, int useItemID) => Request(PROTOCOL_TYPE.R_PVP_REVENGE_START, new RankedStart(roundNo, useItemID).Write);

    public static Result OnRecv_A_PVP_MATCH_START(PacketRead reader) => ReadTicket(reader);
    public static Result OnRecv_A_PVP_REVENGE_START(PacketRead reader) => ReadTicket(reader);

    /// <summary>
    /// Handles the answers to normal and revenge starts, which have the same layout. After a
    /// failure it requests a new load but still returns the failed result, so that the caller can
    /// react to it.
    /// </summary>
    static Result ReadTicket(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK)
        {
            // On a slow connection, a match that the player left may end after his page was loaded. The page then offers
            // a match that isn't possible any more, so it is loaded again.
            OnSend_R_PVP_LOAD();
            return result;
        }
        var used = RankedTicket.Read(reader);
        pvpMgr.info.SetTicker(used.Tickets);
        // The item is only used up if both numbers are above 0. A match started without an item,
        // for example with item 0, leaves the inventory alone.
        if (used is { Item: > 0, Count: > 0 }) itemMgr.UseCount(used.Item, used.Count);
        return result;
    }

    // --- Past matches

    public static Result OnSend_R_PVP_ROUND() => Request(PROTOCOL_TYPE.R_PVP_ROUND);

    /// <summary>
    /// Resets the history before the result is checked, then fills it with one entry for each round
    /// in the answer.
    /// </summary>
    public static Result OnRecv_A_PVP_ROUND(PacketRead reader)
    {
        pvpMgr.historyList.Reset();
        var result = Answer(reader);
        if (!result.isOK) return result;
        foreach (var played in reader.ReadList(RankedRound.Read))
        {
            var round = new HistoryList.History();
            round.SetRoundNo(played.Number);
            round.SetPlayTime(played.PlayTime);
            round.SetIsReward(played.IsRewarded);
            round.SetRevenge(played.Revenge);
            round.SetAwayRanker(SideOf(played.Away));
            round.SetAwayScore(played.Away.Runs);
            round.SetHomeRanker(SideOf(played.Home));
            round.SetHomeScore(played.Home.Runs);
            // This call only gets the player's ID. Whatever else it needs must already be in the
            // round, so both sides and their scores are set before it.
            round.SetResult(pvpMgr.userID);
            round.SetPassTime(played.Passed);
            pvpMgr.historyList.AddHistory(round);
        }
        return result;

        // Builds one side as it was in that match. Unlike RankerOf, it takes the rating from the
        // message for the player himself too, and it passes 0 as the rank.
        static Ranker SideOf(RoundSide side)
        {
            var ranker = new Ranker();
            ranker.SetUser(side.User, side.Name);
            ranker.SetTeam(side.Club, side.Badge, 0, side.Rating, side.Score);
            ranker.SetGetScore(side.Gained);
            return ranker;
        }
    }

    public static Result OnSend_R_PVP_ROUND_REWARD(int roundNo) => Request(PROTOCOL_TYPE.R_PVP_ROUND_REWARD, message => message.Serialize(roundNo));

    /// <summary>
    /// Fills the caller's info with what the round offers. Nothing is added to the account here;
    /// that happens in OnRecv_A_PVP_ROUND_REWARD_UPDATE, after the player's claim.
    /// </summary>
    public static Result OnRecv_A_PVP_ROUND_REWARD(PacketRead reader, SeasonRoundRewardInfo info)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var offer = RankedPayOffer.Read(reader);
        info.SetRoundNo(offer.Round);
        info.SetGoldExp(offer.Gold, offer.Experience);
        SetReward(info, offer.Reward);
        return result;
    }

    public static Result OnSend_R_PVP_ROUND_REWARD_UPDATE(int roundNo, List<int> playerIDs) => Request(PROTOCOL_TYPE.R_PVP_ROUND_REWARD_UPDATE, new RankedPayClaim(roundNo, playerIDs).Write);

    /// <summary>
    /// Books the claimed reward: items, money, experience, and the experience of single cards.
    /// </summary>
    public static Result OnRecv_A_PVP_ROUND_REWARD_UPDATE(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var taken = RankedPayTaken.Read(reader);
        // The round may be missing from the history. It is then not marked, but the reward is
        // booked all the same.
        pvpMgr.historyList.FindHistory(taken.Round)?.SetIsReward(true);
        foreach (var (item, count) in taken.Reward.Items) ReceiveItem(item, count);
        SetMoney(taken.Gold, taken.Cash);
        userInfo.SetExp(taken.Experience);
        foreach (var (card, more) in taken.Reward.Cards) cardMgr.FindCard(card)?.AddExp(more);
        return result;
    }

    public static Result OnSend_R_PVP_ROUND_MATCHRESULT(int roundNo) => Request(PROTOCOL_TYPE.R_PVP_ROUND_MATCHRESULT, message => message.Serialize(roundNo));

    public static Result OnRecv_A_PVP_ROUND_MATCHRESULT(PacketRead reader, RoundRecord record)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        // The round's number comes once, ahead of the list, so it has to be read first. Each match
        // then gets it.
        int round = reader.ReadInt32();
        foreach (var sheet in reader.ReadList(static game => MatchSheet.Read(game, isRanked: true)))
        {
            var match = new Season.MatchRecord();
            match.SetRoundMatch(round, sheet.Match);
            match.SetSheet(sheet);
            record.SetRecord(match);
        }
        return result;
    }

    // --- Rewards for ranks. The server sends both without a request, so they have no result byte.

    public static Result OnRecv_E_PVP_DAY_REWARD(PacketRead reader, EffectPvpRewardInfo info)
    {
        var reward = RankReward.Read(reader);
        // The day decides the kind of reward: Monday gives RewardType.Week, while Tuesday, for
        // example, gives RewardType.Day.
        info.rankingRewardInfo = Receive(reward.Rank, reward.Items, reward.Day, reward.Day == WeekDay.Monday ? RewardType.Week : RewardType.Day, RewardGroupType.User);
        return Result.OK;
    }

    /// <summary>
    /// Books the items for the player's rank and for his club's rank, then adds three events to the
    /// end of the caller's list: his own reward, the final standings, and the club's reward. The
    /// order of the array is the order of the events.
    /// </summary>
    public static Result OnRecv_E_PVP_SEASON_REWARD(PacketRead reader, Pvp.SetInfo setInfo, List<IEventAction> events)
    {
        var end = RankedSeasonEnd.Read(reader);
        var user = new EffectPvpRewardInfo { rankingRewardInfo = Receive(end.Rank, end.Items, WeekDay.Monday, RewardType.Week, RewardGroupType.User) };
        var club = new EffectPvpRewardInfo { rankingRewardInfo = Receive(end.ClubRank, end.ClubItems, WeekDay.Monday, RewardType.Season, RewardGroupType.Team) };
        var ranks = new PvpSeasonEndRankInfo { teamCount = end.Clubs.Count };
        foreach (var standing in end.Clubs) ranks.AddInfo(TeamOf(standing));
        events.AddRange([user, new EffectPvpSeasonEndInfo { rankInfo = ranks, setInfo = setInfo }, club]);
        return Result.OK;
    }

    /// <summary>
    /// Books the items and returns a description of them. The count is the number of entries, not
    /// of items: two entries of 5 items each give 2. The description refers to the list that was
    /// passed in, so that list must not be changed afterwards.
    /// </summary>
    static RankingRewardInfo Receive(int rank, List<ItemUnit> items, WeekDay day, RewardType type, RewardGroupType group)
    {
        foreach (var item in items) ReceiveItem(item.itemTID, item.itemCount);
        return new RankingRewardInfo { rank = rank, rewardCount = items.Count, rewardWeekDay = day, rewardType = type, rewardGroupType = group, lstItemUnit = items };
    }
}
