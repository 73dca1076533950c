/*
 * Builds the requests of the season mode, from loading and choosing a difficulty through games,
 * round rewards and trophies to the post-season and the end of the year. Each method only passes
 * its message type and, where needed, a body to Request. No season state changes here: that waits
 * for the OnRecv method of the same name, which updates SeasonManager. The width and order of the
 * fields written here are part of the message format, so they can't change on one side alone.
 */
using Ballclub.Season;

namespace Ballclub.Net;

// The season: requests to the game server.
public static partial class GProtocol
{
    public static Result OnSend_R_SEASON_LOAD() => Request(PROTOCOL_TYPE.R_SEASON_LOAD);
    public static Result OnSend_R_SEASON_LEVELLIST() => Request(PROTOCOL_TYPE.R_SEASON_LEVELLIST);
    /// <summary>
    /// Writes each level as one byte, so the numbers have to be within 0 to 255. The answer lists
    /// the opened levels as bytes too.
    /// </summary>
    public static Result OnSend_R_SEASON_LEVELOPEN(List<int> lstOpen) => Request(PROTOCOL_TYPE.R_SEASON_LEVELOPEN, message => message.SerializeList(lstOpen, static (to, level) => to.Serialize((byte)level)));
    public static Result OnSend_R_SEASON_UPDATE_TEAM(int teamID) => Request(PROTOCOL_TYPE.R_SEASON_UPDATE_TEAM, message => message.Serialize(teamID));
    public static Result OnSend_R_SEASON_LEVELSELECT(byte selectLv) => Request(PROTOCOL_TYPE.R_SEASON_LEVELSELECT, message => message.Serialize(selectLv));
    public static Result OnSend_R_SEASON_UPDATE_ROSTERNO(byte rosterNo) => Request(PROTOCOL_TYPE.R_SEASON_UPDATE_ROSTERNO, message => message.Serialize(rosterNo));

    // --- Games

    public static Result OnSend_R_SEASON_MATCHSTART(byte playCount) => Request(PROTOCOL_TYPE.R_SEASON_MATCHSTART, message => message.Serialize(playCount));
    public static Result OnSend_R_SEASON_MATCHSTOP() => Request(PROTOCOL_TYPE.R_SEASON_MATCHSTOP);
    /// <summary>
    /// The series goes out as a four-byte number, the same width in which ReadSeries reads it.
    /// </summary>
    public static Result OnSend_R_SEASON_ROUND(SeriesType seriesType) => Request(PROTOCOL_TYPE.R_SEASON_ROUND, message => message.Serialize((int)seriesType));
    public static Result OnSend_R_SEASON_ROUND_MATCHRESULT(int roundNo, SeriesType seriesType) => Request(PROTOCOL_TYPE.R_SEASON_ROUND_MATCHRESULT, new SeasonRound(seriesType, roundNo).Write);
    public static Result OnSend_R_SEASON_ROUNDREWARD(int roundNo, SeriesType seriesType) => Request(PROTOCOL_TYPE.R_SEASON_ROUNDREWARD, new SeasonRound(seriesType, roundNo).Write);

    /// <summary>
    /// Claims the reward that OnSend_R_SEASON_ROUNDREWARD only asks to see. The round and its
    /// series are sent together, and the chosen players follow.
    /// </summary>
    public static Result OnSend_R_SEASON_ROUNDREWARDUPDATE(int roundNo, List<int> playerIDs, SeriesType seriesType) =>
        Request(PROTOCOL_TYPE.R_SEASON_ROUNDREWARDUPDATE, new SeasonRewardClaim(new(seriesType, roundNo), playerIDs).Write);

    // --- The end of the year

    public static Result OnSend_R_SEASON_PANNENTRACE_END() => Request(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_END);
    public static Result OnSend_R_SEASON_PANNENTRACE_TROPHY() => Request(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY);

    /// <summary>
    /// The trophy type is written as one byte, unlike the series types above.
    /// </summary>
    public static Result OnSend_R_SEASON_PANNENTRACE_TROPHY_REWARD(SeasonTrophyReward.TrophyType trophyType) =>
        Request(PROTOCOL_TYPE.R_SEASON_PANNENTRACE_TROPHY_REWARD, message => message.Serialize((byte)trophyType));

    public static Result OnSend_R_POSTSEASON_LOAD() => Request(PROTOCOL_TYPE.R_POSTSEASON_LOAD);
    public static Result OnSend_R_POSTSEASON_END() => Request(PROTOCOL_TYPE.R_POSTSEASON_END);
    public static Result OnSend_R_SEASON_LOAD_CLEAR() => Request(PROTOCOL_TYPE.R_SEASON_LOAD_CLEAR);
    public static Result OnSend_R_SEASON_REWARD_CLEAR() => Request(PROTOCOL_TYPE.R_SEASON_REWARD_CLEAR);
    public static Result OnSend_R_SEASON_END() => Request(PROTOCOL_TYPE.R_SEASON_END);
    public static Result OnSend_R_SEASON_CANCEL() => Request(PROTOCOL_TYPE.R_SEASON_CANCEL);
}
