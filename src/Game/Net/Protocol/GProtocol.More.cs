using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Net;

public partial class GProtocol
{
    public static Result OnRecv_E_MATCH_SERVER(PacketRead reader) => default!;
    public static Result OnSend_R_ACCOUNT_LOGIN_MATCH(string userID, string version, int market, string deviceName, int language, int pushOption, double deviceTime, int matchUID) => default!;
    public static Result OnRecv_A_ACCOUNT_LOGIN_MATCH(PacketRead reader) => default!;
    public static Result OnSend_N_USER_STATUS(Match.MatchPlayerStatus userState) => default!;
    public static Result OnSend_N_MATCH_SYNC() => default!;
    public static Result OnSend_N_MATCH_PITCH(Match.PitchRelease release) => default!;
    public static Result OnSend_N_MATCH_TURN() => default!;
    public static Result OnRecv_E_MATCH_TURN(PacketRead reader, Match.DataManager dataMgr) => default!;
    public static Result OnRecv_E_MATCH_INNING_CHANGE(PacketRead reader, Match.DataManager dataMgr) => default!;
    public static Result OnSend_R_MATCH_PLAYER_CHANGE(FieldType fieldType, List<Match.ChangeData> changes) => default!;
    public static Result OnRecv_A_MATCH_PLAYER_CHANGE(PacketRead reader) => default!;
    public static Result OnRecv_E_MATCH_PLAYER_CHANGE(PacketRead reader, out FieldType side, out List<Match.xChangeData> changes) { side = default!; changes = default!; return default!; }
    public static Result OnSend_R_MATCH_INNING_CHANGE() => default!;
    public static Result OnRecv_A_MATCH_INNING_CHANGE(PacketRead reader) => default!;
    public static Result OnSend_N_MATCH_SKILLCAST(List<Match.CastSkill> castSkills) => default!;
    public static Result OnRecv_E_MATCH_SKILLCAST(PacketRead reader, Match.DataManager dataMgr) => default!;
    public static Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader) => default!;
    public static Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader, Match.DataManager dataMgr) => default!;
    public static Result OnSend_N_MATCH_END() => default!;
    public static Result OnRecv_E_CAMPAIGN_MATCH_END(PacketRead reader, Match.DataManager dataMgr) => default!;
    public static Result OnRecv_E_SEASON_MATCH_END(PacketRead reader) => default!;
    public static Result OnRecv_E_SEASON_ROUND_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_ROUND_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_MATCH_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_SEED_END(PacketRead reader) => default!;
    public static Result OnRecv_E_POSTSEASON_SERIES_END(PacketRead reader) => default!;
    public static Result OnRecv_E_PVP_MATCH_END(PacketRead reader, EffectPvpFluctuateInfo info) => default!;
    public static Result OnRecv_E_PVP_REVENGE_END(PacketRead reader, EffectPvpFluctuateInfo info) => default!;
    public static Result OnRecv_E_PVP_MATCH_DATA(PacketRead reader) => default!;
}
