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
        return result;
    }
}
