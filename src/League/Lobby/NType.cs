namespace Ballclub;

/// <summary>
/// Kinds of notices about something new. The server sends all but the last; some are counts, the others name what is
/// new by its number.
/// </summary>
public enum NType
{
    nINVEN_1, nINVEN_2, nINVEN_3, nINVEN_4,
    nMAIL,
    nSEASON_PENNANTRACE, nSEASON_PLAYOFF, nSEASON_FINAL,
    nCAMPAIGN_CHAPTER, nCAMPAIGN_STAGE,
    nACHIEVEMENT,
    nMISSION_DAILY, nMISSION_WEEKLY,
    nVIP_REWARD,
    nPLAYER_NEW,
    nTEAM_BUFF, nTEAM_UPGRADE,
    nBADGE_NEW,
    nPVP,
    nSVR_MAX,
    /// <summary>A card that can grow; the client finds out by itself.</summary>
    nPLAYER_UP = nSVR_MAX,
    nMAX,
}
