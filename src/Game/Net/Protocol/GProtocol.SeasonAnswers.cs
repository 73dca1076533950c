/*
 * Applies season messages to SeasonManager: the schedule, standings, records, awards, post-season
 * pairings and the current phase. Answers to requests start with a result taken by Answer, and
 * nothing more is read if it failed. Messages from the match server then move the same state
 * forward as games, rounds, pairings and series end. Their order matters, because the handlers
 * find a game or pairing through the round and series that earlier messages have set. Rewards are
 * shown by one message and booked by another; SetReward does the first, ReceiveItem and Receive
 * the second.
 */
using Ballclub.Match;
using Ballclub.Season;

namespace Ballclub.Net;

// The season: answers of both servers, which update <see cref="SeasonManager"/>.
public static partial class GProtocol
{
    static SeasonManager seasonMgr => SeasonManager.Inst;

    static TeamRankList.Team TeamOf(TeamStanding standing)
    {
        var team = new TeamRankList.Team(standing.Team);
        team.SetRank(standing.Rank);
        SetGames(team, standing.Win, standing.Lose, standing.Draw);
        return team;
    }

    /// <summary>
    /// The order here is win, lose, draw, while SetScore in OnRecv_A_SEASON_LEVELLIST is given win,
    /// draw, lose. All are plain numbers, so the compiler won't notice a mix-up.
    /// </summary>
    static void SetGames(TeamRankList.Team team, int win, int lose, int draw)
    {
        team.SetWinCount(win);
        team.SetLoseCount(lose);
        team.SetDrawCount(draw);
    }

    // --- The season as a whole

    public static Result OnRecv_A_SEASON_LOAD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var state = SeasonState.Read(reader);
        // Starts with a new SetInfo instead of changing the current one, so no value of an earlier
        // season is carried over.
        var info = new Season.SetInfo();
        info.SetSeriesType(state.Series);
        info.SetTeamID(state.Team);
        info.SetSeasonDifficult(state.Difficulty);
        info.SetRound(state.Round);
        info.SetMatch(state.Match);
        info.SetOriginal(state.Ordered);
        info.SetRemainCount(state.Remaining);
        info.SetSpeed(state.Speed);
        info.SetRosterNo(state.Roster);
        // This clears the standings and records, so they have to be filled afterwards.
        seasonMgr.Apply(info);
        foreach (var standing in state.Standings) seasonMgr.seasonTeamRank.Add(TeamOf(standing));
        // A line whose player isn't in the table is skipped, because ToRecord has to know whether
        // he is a pitcher.
        foreach (var line in state.Lines)
            if (PlayerTBL.GetData(line.Line.Player) is { } player) seasonMgr.seasonRecord.RefreshRecord(line.ToRecord(player.IsPitcher));
        return result;
    }

    /// <summary>
    /// Updates the difficulties that the answer lists. Others keep their state, and numbers unknown
    /// to the client are skipped.
    /// </summary>
    public static Result OnRecv_A_SEASON_LEVELLIST(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        foreach (var progress in reader.ReadList(DifficultyProgress.Read))
        {
            if (seasonMgr.seasonDifficult.GetBaseInfo(progress.Difficulty) is not { } info) continue;
            info.SetPlayCount(progress.Plays);
            info.SetClearCount(progress.Clears);
            info.SetVictoryCount(progress.Titles);
            // The message has minutes, the client keeps seconds: 90 minutes become 5400.
            info.SetPlayTime(progress.Minutes * 60);
            info.SetScore(progress.Win, progress.Draw, progress.Lose);
            info.SetServerOpen(true);
            info.SetClientOpen(true);
            // One clear is enough: 0 clears give false, 1 or more give true.
            info.SetFirstClearReward(progress.Clears > 0);
            info.isFirst = false;
        }
        return result;
    }

    /// <summary>
    /// Opens difficulties on the server's side only and marks them with isFirst.
    /// OnRecv_A_SEASON_LEVELLIST later sets both open flags and removes that mark.
    /// </summary>
    public static Result OnRecv_A_SEASON_LEVELOPEN(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        foreach (byte difficulty in reader.ReadList(static body => body.ReadByte()))
        {
            if (seasonMgr.seasonDifficult.GetBaseInfo(difficulty) is not { } info) continue;
            info.SetServerOpen(true);
            info.isFirst = true;
        }
        return result;
    }

    /// <summary>
    /// Takes the gold and cash along with the new club, so the money shown stays in step with the
    /// server after the change.
    /// </summary>
    public static Result OnRecv_A_SEASON_UPDATE_TEAM(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var club = SeasonClub.Read(reader);
        seasonMgr.seasonInfo.SetTeamID(club.Team);
        SetMoney(club.Gold, club.Cash);
        return result;
    }

    /// <summary>
    /// Starts a season at the chosen difficulty, with the pennant race as its first phase.
    /// </summary>
    public static Result OnRecv_A_SEASON_LEVELSELECT(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        seasonMgr.seasonInfo.SetSeasonDifficult(reader.ReadByte());
        seasonMgr.seasonInfo.SetSeriesType(SeriesType.PENNANT_RACE);
        seasonMgr.clearSetInfo.ResetInfo();
        // Passes the current info back in, as Apply also clears the standings and records. The
        // difficulty and series have to be set before it.
        seasonMgr.Apply(seasonMgr.seasonInfo);
        return result;
    }

    public static Result OnRecv_A_SEASON_UPDATE_ROSTERNO(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) seasonMgr.seasonInfo.SetRosterNo(reader.ReadByte());
        return result;
    }

    /// <summary>Reads the season's new phase.</summary>
    static Result ReadSeries(PacketRead reader)
    {
        var result = Answer(reader);
        if (result.isOK) seasonMgr.seasonInfo.SetSeriesType((SeriesType)reader.ReadInt32());
        return result;
    }

    /// <summary>
    /// These three answers only contain the next phase. The server decides which one it is, and the
    /// client just stores it.
    /// </summary>
    public static Result OnRecv_A_SEASON_PANNENTRACE_END(PacketRead reader) => ReadSeries(reader);
    public static Result OnRecv_A_SEASON_END(PacketRead reader) => ReadSeries(reader);
    public static Result OnRecv_A_SEASON_CANCEL(PacketRead reader) => ReadSeries(reader);

    // --- Orders

    public static Result OnRecv_A_SEASON_MATCHSTART(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var info = seasonMgr.seasonInfo;
        info.SetRemainCount(reader.ReadByte());
        info.SetSpeed(reader.ReadInt32());
        // At the start of an order, both counts are equal: if the server confirms 10 games, 10
        // remain out of 10.
        info.SetOriginal(info.remainCount);
        return result;
    }

    /// <summary>The player has cancelled the other games that he had ordered. The current one is the last.</summary>
    public static Result OnRecv_A_SEASON_MATCHSTOP(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var info = seasonMgr.seasonInfo;
        // Shortens the order to the play count reached so far. This is read before the remaining
        // count is changed on the next line.
        info.SetOriginal(info.GetPlayCount());
        info.SetRemainCount(1);
        // Reads the play count again after both changes, so that the match detail shows the
        // shortened order.
        seasonMgr.matchDetail.SetPlayCount(info.GetPlayCount(), info.originalPlayCount);
        return result;
    }

    // --- Rounds

    public static Result OnRecv_A_SEASON_ROUND(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var rounds = RoundResults.Read(reader);
        foreach (var game in rounds.Games)
        {
            // Set inside the loop, so an answer without games leaves the flag as it was.
            seasonMgr.SetRecvRound(true);
            // Searches by the match's number, as these are also games of other clubs.
            if (seasonMgr.FindMatchByMatchNo(game.Round, game.Match, rounds.Series, isForce: false) is not { } match) continue;
            (match.awayTeamID, match.homeTeamID, match.awayScore, match.homeScore) = (game.AwayTeam, game.HomeTeam, game.AwayScore, game.HomeScore);
            (match.status, match.roundNo, match.playSecond, match.isRecvReward) = (SeasonMatch.Status.MatchEnd, game.Round, game.Seconds, game.IsRewarded);
        }
        return result;
    }

    /// <summary>Only shows what the player can get. Nothing is added to the account yet.</summary>
    public static Result OnRecv_A_SEASON_ROUNDREWARD(PacketRead reader, SeasonRoundRewardInfo info)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var offer = RoundRewardOffer.Read(reader);
        // The round, gold and experience are filled in only if the client knows the round. The
        // items and cards below are added either way.
        if (seasonMgr.FindRoundMatch(offer.Series, offer.Round) != null)
        {
            info.SetRoundNo(offer.Round);
            info.SetGoldExp(offer.Gold, offer.Experience);
        }
        SetReward(info, offer.Reward);
        // Has to come after SetReward, when all items and cards are in the list.
        info.SortList();
        return result;
    }

    /// <summary>
    /// Lists a reward without booking it, for season rounds as well as ranked ones. It adds to what
    /// the info already contains, and leaves out cards that the player doesn't have.
    /// </summary>
    static void SetReward(SeasonRoundRewardInfo info, RoundReward reward)
    {
        foreach (var (item, count) in reward.Items) info.AddItem(new ItemBase(item, count, 0));
        foreach (var (card, experience) in reward.Cards)
            if (cardMgr.FindCard(card) is { } own) info.AddCard(own, experience);
    }

    /// <summary>
    /// Books what OnRecv_A_SEASON_ROUNDREWARD has only shown. If the round isn't found, just its
    /// mark is missing; items, money and experience are still added.
    /// </summary>
    public static Result OnRecv_A_SEASON_ROUNDREWARDUPDATE(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var taken = RoundRewardTaken.Read(reader);
        if (seasonMgr.FindRoundMatch(taken.Series, taken.Round) is { } match) match.isRecvReward = true;
        foreach (var (item, count) in taken.Reward.Items) ReceiveItem(item, count);
        SetMoney(taken.Gold, taken.Cash);
        userInfo.SetExp(taken.Experience);
        foreach (var (card, experience) in taken.Reward.Cards) cardMgr.FindCard(card)?.AddExp(experience);
        return result;
    }

    public static Result OnRecv_A_SEASON_ROUND_MATCHRESULT(PacketRead reader, RoundRecord record)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var round = RoundSheets.Read(reader);
        record.round = round.Round;
        foreach (var sheet in round.Games)
        {
            var match = new MatchRecord();
            match.SetRoundMatch(round.Round, sheet.Match);
            // The result is null if the client's schedule doesn't have this game. The sheet is
            // recorded even then, and only the score below is skipped.
            match.SetSeasonMatch(seasonMgr.FindMatchByMatchNo(round.Round, sheet.Match, round.Series, isForce: false));
            // Copies the runs from the sheet into the schedule, so that both show the same score.
            if (match.seasonMatch is { } game) (game.awayScore, game.homeScore) = (sheet.Away.Runs, sheet.Home.Runs);
            match.SetSheet(sheet);
            record.SetRecord(match);
        }
        return result;
    }

    // --- Awards

    public static Result OnRecv_A_SEASON_PANNENTRACE_TROPHY(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var awards = seasonMgr.pennantAwardInfo;
        // The answer contains the complete list of places, so the old awards are removed before
        // the new ones are added.
        awards.Reset();
        foreach (var place in reader.ReadList(TrophyPlace.Read))
        {
            var award = new SeasonAward(seasonMgr.seasonInfo.seasonDifficult, place.Type);
            award.SetRank(place.Rank);
            award.SetTeamID(place.Team);
            award.SetIsMyTeam(place.Team == seasonMgr.myTeamID);
            // Without a known player, the award keeps only its rank and club. Otherwise its value
            // is worked out from the client's own records, as it isn't part of the message, so
            // those records have to be loaded before.
            if (PlayerTBL.GetData(place.Player) is { } player)
            {
                award.SetPlayer(player);
                award.SetValue(awards.ConvertByRecord(place.Type, place.Team, place.Player, player.IsPitcher));
            }
            // Only the first place can have its reward collected, so the flag is ignored for all
            // other ranks.
            if (place.Rank == 1) award.SetIsRecv(place.IsReceived);
            awards.AddData(award.type, award);
        }
        return result;
    }

    /// <param name="iBase">The trophy's reward. Null if another club has won it, or if the player has already received it.</param>
    public static Result OnRecv_A_SEASON_PANNENTRACE_TROPHY_REWARD(PacketRead reader, out ItemBase? iBase)
    {
        // An out parameter must be set before every return, so the early return below also needs
        // this.
        iBase = null;
        var result = Answer(reader);
        if (!result.isOK) return result;
        var taken = TrophyTaken.Read(reader);
        seasonMgr.seasonInfo.SetSeriesType(taken.Series);
        // As long as the series is still the trophy phase, the awards stay open. Any other series
        // means that this phase is over.
        if (taken.Series != SeriesType.PENNANT_RACE_TROPHY) seasonMgr.pennantAwardInfo.Close();
        if (taken.IsGiven) iBase = Receive(taken.Item, taken.Count);
        return result;
    }

    /// <summary>
    /// Books a single reward and returns it for display. An item or count below 1 means that there
    /// is none: item 0 with count 5 gives null, and nothing is booked.
    /// </summary>
    static ItemBase? Receive(int item, int count)
    {
        if (item < 1 || count < 1) return null;
        ReceiveItem(item, count);
        return new ItemBase(item, count, 0);
    }

    // --- The post-season

    public static Result OnRecv_A_POSTSEASON_LOAD(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var state = PostSeasonState.Read(reader);
        var post = seasonMgr.postSeason;
        // Each entry has a series and the number of its pairings that are over. A count of 3 marks
        // seeds 1, 2 and 3, and a count of 0 marks none.
        foreach (var (series, count) in state.Ended)
            for (int seed = 1; seed <= count; seed++)
                if (post.FindSeed(series, seed) is { } ended) ended.isEnd = true;
        // Looked up between the two steps: the seeds above are already marked as ended, while the
        // pairings below may still mark more.
        var current = post.FindCurrSeed();
        foreach (var pairing in state.Pairings)
        {
            if (post.FindSeed(pairing.Series, pairing.Seed) is not { } seed) continue;
            (seed.roundNo, seed.victoryTeam) = (pairing.Round, pairing.Winner);
            // The list above ends with the first play-off that goes on, but the one after it may be over.
            if (pairing.Winner > 0) seed.isEnd = true;
            // Uses the pairing's own series, as the season may already be in a later one.
            if (pairing.Winner > 0) seasonMgr.FindNextSeedTeam(pairing.Series, pairing.Seed)?.SetTeamID(pairing.Winner);
            // The season has a single round number, so only the pairing with the current seed type
            // may set it. If there is no current seed, the round stays unchanged.
            if (seed.seedType == current?.seedType) seasonMgr.seasonInfo.SetRound(pairing.Round);
        }
        foreach (var place in state.Places)
        {
            // Searches by place and not by club, since the club's ID is only set on the next line.
            if (post.FindSeed(place.Series, place.Seed)?.GetTeamByPrimaryNo(place.Place) is not { } team) continue;
            team.SetTeamID(place.Team);
            SetGames(team, place.Win, place.Lose, place.Draw);
            // The rank comes from the regular season's standings, so OnRecv_A_SEASON_LOAD has to
            // fill these first.
            team.SetRank(seasonMgr.seasonTeamRank.GetTeamRank(place.Team));
        }
        return result;
    }

    public static Result OnRecv_A_POSTSEASON_END(PacketRead reader, SeasonPostResultInfo info)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var place = PostSeasonPlace.Read(reader);
        info.SetRank(place.Place);
        seasonMgr.seasonInfo.SetSeriesType(place.Series);
        // Receive books the item and returns null if there is none, so the info then gets no item.
        info.SetItemBase(Receive(place.Item, place.Count));
        return result;
    }

    // --- Clearing the difficulty

    public static Result OnRecv_A_SEASON_LOAD_CLEAR(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        int step = 0;
        // Goals are numbered 1, 2, 3 by their order in the message. Their values are whole
        // numbers, scaled by goal type: with a scale of 100, 250 becomes 2.5. The cast to float
        // comes before the division, which would otherwise drop the fraction.
        foreach (var goal in reader.ReadList(GoalResult.Read))
            seasonMgr.clearSetInfo.SetClearInfo(seasonMgr.seasonInfo.seasonDifficult, ++step, (float)goal.Value / SeasonGoals.Scale(goal.Type), goal.IsMet);
        return result;
    }

    public static Result OnRecv_A_SEASON_REWARD_CLEAR(PacketRead reader)
    {
        var result = Answer(reader);
        if (!result.isOK) return result;
        var reward = ClearRewardTaken.Read(reader);
        seasonMgr.clearSetInfo.SetRecv(true);
        seasonMgr.seasonInfo.SetSeriesType(reward.Series);
        // If no item was given, the one set earlier stays in place.
        if (Receive(reward.Item, reward.Count) is { } item) seasonMgr.clearSetInfo.SetClearItem(item);
        // The reward is already booked at this point, so a missing difficulty only skips its flags
        // and the result is still OK.
        if (seasonMgr.GetCurrDifficult() is not { } difficulty) return result;
        difficulty.SetFirstClearReward(reward.HasFirst);
        // Needs both: an item in the message and a difficulty that was cleared.
        difficulty.SetClearReward(reward.Item > 0 && reward.IsCleared);
        return result;
    }

    // --- From the match server: how games, rounds and pairings end

    public static Result OnRecv_E_SEASON_MATCH_END(PacketRead reader)
    {
        // The result is taken with AnswerAx and the match server's message type, not with Answer
        // as for the game server.
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        if (!result.isOK) return result;
        var end = SeasonMatchEnd.Read(reader);
        var info = seasonMgr.seasonInfo;
        info.SetMatch(end.Match);
        // The round's number only goes up with the next message.
        if (seasonMgr.pennantRace.FindMatchByMatchNo(info.roundNo + 1, end.Match) is not { } match) return result;
        (match.status, match.awayScore, match.homeScore) = (SeasonMatch.Status.MatchEnd, end.AwayScore, end.HomeScore);
        // The records change only if the game was found above. Each side's lines are added under
        // the club from the client's schedule.
        Add(match.awayTeamID, end.Away);
        Add(match.homeTeamID, end.Home);
        return result;

        // The index in a player's array is the type of the record, so values[2] is added as type
        // 2. The order of the values in the message must therefore match the record types.
        static void Add(int team, List<PlayerLine> lines)
        {
            foreach (var (player, values) in lines)
                for (int type = 0; type < values.Length; type++) seasonMgr.RefreshRecord(team, player, type, values[type]);
        }
    }

    public static Result OnRecv_E_SEASON_ROUND_END(PacketRead reader)
    {
        var result = new Result(reader, 0);
        if (!result.isOK) return result;
        var end = SeasonRoundEnd.Read(reader);
        seasonMgr.seasonInfo.SetSeriesType(end.Series);
        // OnRecv_E_SEASON_MATCH_END searches in round roundNo + 1, so it has to be handled before
        // this raises the number. With 4 stored, it finds the game in round 5, and this then
        // stores 5.
        seasonMgr.seasonInfo.SetRound(end.Round);
        seasonMgr.seasonInfo.SetRemainCount(end.Remaining);
        foreach (var standing in end.Standings) seasonMgr.seasonTeamRank.Add(TeamOf(standing));
        return result;
    }

    public static Result OnRecv_E_POSTSEASON_ROUND_END(PacketRead reader)
    {
        // Unlike the other handlers around it, this one reads no result first. The body starts
        // with the first byte, so an added read would shift every field.
        var end = PostSeasonRoundEnd.Read(reader);
        seasonMgr.seasonInfo.SetRound(end.Round);
        seasonMgr.seasonInfo.SetRemainCount(end.Remaining);
        return Result.OK;
    }

    public static Result OnRecv_E_POSTSEASON_MATCH_END(PacketRead reader)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        if (!result.isOK) return result;
        var end = PostSeasonMatchEnd.Read(reader);
        seasonMgr.seasonInfo.SetRound(end.Round);
        var match = seasonMgr.postSeason.FindMatch(seasonMgr.seriesType, end.Round);
        // After a reconnect, this message can arrive twice. The game must only count once.
        bool isNew = match is { status: not SeasonMatch.Status.MatchEnd };
        // This sets the status that isNew depends on, so isNew has to be worked out before it. A
        // game that wasn't found isn't new either, and therefore isn't counted.
        if (match != null)
            (match.roundNo, match.awayTeamID, match.homeTeamID, match.status, match.awayScore, match.homeScore) =
                (end.Round, end.AwayTeam, end.HomeTeam, SeasonMatch.Status.MatchEnd, end.AwayScore, end.HomeScore);
        // Wins are only counted in the pairing of the player's own club. If it has none in this
        // series, the handler ends here.
        if (seasonMgr.postSeason.FindSeedByTeamID(seasonMgr.seriesType, seasonMgr.myTeamID) is not { } seed) return result;
        seed.roundNo = end.Round;
        if (!isNew || seed.GetTeamByTeamID(end.AwayTeam) is not { } away || seed.GetTeamByTeamID(end.HomeTeam) is not { } home) return result;
        // A tie counts as a draw for both clubs and as a win for neither.
        if (end.AwayScore == end.HomeScore)
        {
            away.SetDrawCount(away.drawCount + 1);
            home.SetDrawCount(home.drawCount + 1);
            return result;
        }
        // At 5 to 3 the away club is the winner, at 2 to 4 the home club. Equal scores have
        // already returned above.
        var (winner, loser) = end.AwayScore > end.HomeScore ? (away, home) : (home, away);
        winner.SetWinCount(winner.winCount + 1);
        loser.SetLoseCount(loser.loseCount + 1);
        return result;
    }

    /// <summary>
    /// Closes a pairing and sends its winner on to the next one. If the pairing isn't found in the
    /// current series, nothing changes, not even the round.
    /// </summary>
    public static Result OnRecv_E_POSTSEASON_SEED_END(PacketRead reader)
    {
        var result = new Result(reader, 0);
        if (!result.isOK) return result;
        var end = PostSeasonSeedEnd.Read(reader);
        if (seasonMgr.postSeason.FindSeed(seasonMgr.seriesType, end.Seed) is not { } seed) return result;
        (seed.isEnd, seed.victoryTeam) = (true, end.Winner);
        // The next pairing counts its rounds from the beginning again.
        seasonMgr.seasonInfo.SetRound(0);
        // Replaces the counts that OnRecv_E_POSTSEASON_MATCH_END has added up game by game with
        // the server's own, so any difference ends here.
        foreach (var side in (ReadOnlySpan<PairingTeam>)[end.First, end.Second])
            if (seed.GetTeamByTeamID(side.Team) is { } team) SetGames(team, side.Win, side.Lose, side.Draw);
        seasonMgr.FindNextSeedTeam(seed.type, seed.seedNo)?.SetTeamID(end.Winner);
        return result;
    }

    /// <summary>
    /// Moves the season to its next series. The handlers for games and pairings search in the
    /// current series, so their messages have to be handled before this one.
    /// </summary>
    public static Result OnRecv_E_POSTSEASON_SERIES_END(PacketRead reader)
    {
        var result = new Result(reader, 0);
        if (!result.isOK) return result;
        var end = PostSeasonSeriesEnd.Read(reader);
        seasonMgr.seasonInfo.SetSeriesType(end.Series);
        seasonMgr.seasonInfo.SetRemainCount(end.Remaining);
        return result;
    }
}
