using Ballclub.Match;

namespace Ballclub.Net;

// How a match ends, in the terms of its mode. Each of these answers the client's word that it is over.
public static partial class GProtocol
{
    public static Result OnRecv_E_CAMPAIGN_MATCH_END(PacketRead reader, DataManager dataMgr)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        if (!result.isOK || dataMgr.campaignResult is not { } verdict) return result;
        var end = StageMatchEnd.Read(reader);
        (verdict.stageID, verdict.isTimeClear, verdict.isStageClear, verdict.isClearAgain) = (end.Stage, end.IsInTime, end.IsMet, end.IsAgain);
        foreach (var (goal, value) in end.Goals) verdict.AddRecord((Campaign.QuestType)goal, value);
        if (!end.IsAgain) campaignMgr.GetCurrChapterBase()?.GetStageBase(end.Stage)?.SetIsComplete(verdict.isClear);
        return result;
    }

    /// <summary>A refusal has nothing behind its code.</summary>
    static Result ReadEnd<T>(Result result, PacketRead reader, Func<PacketRead, T> read, out T? end)
    {
        end = result.isOK ? read(reader) : default;
        return result;
    }

    // --- Ranked matches

    /// <summary>Both sides before the match.</summary>
    public static Result OnRecv_E_PVP_MATCH_DATA(PacketRead reader, out RankedMatchData? sides) => ReadEnd(Result.OK, reader, RankedMatchData.Read, out sides);

    public static Result OnRecv_E_PVP_MATCH_END(PacketRead reader, EffectPvpFluctuateInfo info) => ReadRanked(reader, info);
    public static Result OnRecv_E_PVP_REVENGE_END(PacketRead reader, EffectPvpFluctuateInfo info) => ReadRanked(reader, info);

    static Result ReadRanked(PacketRead reader, EffectPvpFluctuateInfo info)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.N_MATCH_END, reader);
        if (!result.isOK) return result;
        var end = RankedMatchEnd.Read(reader);
        (info.awayScore, info.homeScore, info.prevRank, info.currRank, info.seasonScore, info.getScore) = (end.AwayScore, end.HomeScore, end.RankBefore, end.Rank, end.Score, end.Gained);
        return result;
    }
}
