/*
 * Brings the outcome of a match into the result objects and the user's own progress. The end
 * handlers release the lock taken by OnSend_N_MATCH_END and stop there if the result is not OK. A
 * campaign result goes into dataMgr.campaignResult and can complete a stage, while ranked and
 * revenge matches share ReadRanked. OnRecv_E_PVP_MATCH_DATA comes earlier and fills
 * pvpMgr.currMatch.
 */
using Ballclub.Match;

namespace Ballclub.Net;

// The results of a match, which are different for each game mode. The match server sends them after the client has reported the end.
public static partial class GProtocol
{
    public static Result OnRecv_E_CAMPAIGN_MATCH_END(PacketRead reader, DataManager dataMgr)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        // The lock is already released here, even if there is no campaign result to fill.
        if (!result.isOK || dataMgr.campaignResult is not { } verdict) return result;
        var end = StageMatchEnd.Read(reader);
        (verdict.stageID, verdict.isTimeClear, verdict.isStageClear, verdict.isClearAgain) = (end.Stage, end.IsInTime, end.IsMet, end.Again == StageMatchEnd.Repeated);
        foreach (var (goal, value) in end.Goals) verdict.AddRecord((Campaign.QuestType)goal, value);
        // Only a first clear touches the stage. isClear is not assigned here, so it is read after
        // the flags and goals have been filled in.
        if (end.Again == StageMatchEnd.First) campaignMgr.GetCurrChapterBase()?.GetStageBase(end.Stage)?.SetIsComplete(verdict.isClear);
        return result;
    }

    // --- Ranked matches

    /// <summary>Ranks and records of both sides before the match.</summary>
    public static Result OnRecv_E_PVP_MATCH_DATA(PacketRead reader)
    {
        var sides = RankedMatchData.Read(reader);
        Fill(FieldType.Away, sides.Away);
        Fill(FieldType.Home, sides.Home);
        return Result.OK;

        static void Fill(FieldType field, RankedSide side)
        {
            pvpMgr.currMatch.SetData(field, side.Rank, side.Score, side.Win, side.Loss, side.Draw);
            // The index of a value is its record type: the values 12 and 3 become type 0 with 12
            // and type 1 with 3.
            foreach (var line in side.Lines)
                for (int type = 0; type < line.Values.Length; type++) pvpMgr.currMatch.AddRecord(field, line.Player, type, line.Values[type]);
        }
    }

    public static Result OnRecv_E_PVP_MATCH_END(PacketRead reader, EffectPvpFluctuateInfo info) => ReadRanked(reader, info);
    public static Result OnRecv_E_PVP_REVENGE_END(PacketRead reader, EffectPvpFluctuateInfo info) => ReadRanked(reader, info);

    static Result ReadRanked(PacketRead reader, EffectPvpFluctuateInfo info)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        if (!result.isOK) return result;
        var end = RankedMatchEnd.Read(reader);
        (info.awayScore, info.homeScore, info.prevRank, info.currRank, info.seasonScore, info.getScore) = (end.AwayScore, end.HomeScore, end.RankBefore, end.Rank, end.Score, end.Gained);
        var mine = pvpMgr.info;
        // The message has an outcome but no totals, so the client counts up itself, for example
        // from 4 wins to 5. It therefore has to be handled once per match.
        if (end.Outcome == MatchOutcome.Win) mine.SetWin(mine.win + 1);
        else if (end.Outcome == MatchOutcome.Loss) mine.SetLose(mine.lose + 1);
        else if (end.Outcome == MatchOutcome.Draw) mine.SetDraw(mine.draw + 1);
        mine.myRank?.SetRank(end.Rank);
        mine.myRank?.SetScore(end.Score);
        // Set after the update, and null if the user has no rank entry.
        info.ranker = mine.myRank;
        return result;
    }
}
