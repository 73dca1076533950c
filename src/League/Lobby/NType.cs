namespace Ballclub;

/// <summary>
/// Kinds of notices about something new. The server sends all but the last one. Some contain a count, the others the number of
/// what is new. Players' files contain these numbers, so they must not change.
/// </summary>
public enum NType
{
    nINVEN_1 = 0, nINVEN_2 = 1, nINVEN_3 = 2, nINVEN_4 = 3,
    nMAIL = 4,
    nSEASON_PENNANTRACE = 5, nSEASON_PLAYOFF = 6, nSEASON_FINAL = 7,
    nCAMPAIGN_CHAPTER = 8, nCAMPAIGN_STAGE = 9,
    nACHIEVEMENT = 10,
    nMISSION_DAILY = 11, nMISSION_WEEKLY = 12,
    nVIP_REWARD = 13,
    nPLAYER_NEW = 14,
    nTEAM_BUFF = 15, nTEAM_UPGRADE = 16,
    nBADGE_NEW = 17,
    nPVP = 18,
    nSVR_MAX,
    /// <summary>A card that can be improved. The client finds this out by itself.</summary>
    nPLAYER_UP = nSVR_MAX,
    nMAX,
}
