/*
 * Decodes the message that ends a match between two clients and those that describe the teams
 * joining one. The result handler fills a GameLoader in the order of the bytes, adds what the
 * DataManager knows about both teams, applies the result and then leaves the match. The card
 * readers share two helpers and differ in the bytes they skip before a card's places. A read whose
 * value is dropped still moves the reader on, so it has to stay where it is.
 */
using Ballclub.Platform.Base;

namespace Ballclub.Match;

// The result of a match between two clients, and the teams that join one. No server sends these messages yet.
public sealed partial class MatchProtocol
{
    public static Net.Result OnRecv_E_MATCH_GAME_RESULT(PacketRead reader, DataManager dataMgr)
    {
        var loader = new GameLoader();
        var (away, home) = (loader.awayTeamInfo, loader.homeTeamInfo);
        reader.ReadBytes(4);
        (loader.playInningType, loader.playInning) = ((InningType)reader.ReadByte(), reader.ReadByte());
        reader.ReadByte();
        ReadInnings(reader, away, home);
        (away.players, home.players) = (OnRead_E_MATCH_GAME_RESULT_P_LIST(reader), OnRead_E_MATCH_GAME_RESULT_P_LIST(reader));
        (away.changeDataList, home.changeDataList) = (ReadMade(reader), ReadMade(reader));
        // Here the order is away pitchers, away batters, home pitchers, home batters, because a
        // tuple's right side is evaluated from left to right.
        foreach (var team in (ReadOnlySpan<xTeamLoadInfo>)[away, home])
            (team.pitcherRecords, team.batterRecords) = (OnRead_E_MATCH_PLAYER_RECORD(reader), OnRead_E_MATCH_PLAYER_RECORD(reader));
        (loader.winPitcherID, loader.losePitcherID, loader.savePitcherID) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        OnRead_E_MATCH_GAME_SITUATION(reader, loader.gameSituation = new GameSituation());
        // An existing reward object is reused, so values that aren't set below keep what they
        // held.
        var reward = dataMgr.gameReward ??= new GameReward();
        reward.Set_RankPoint(reader.ReadInt32());
        reward.Set_GoldenBalls(reader.ReadInt32());
        loader.mvpPlayerID = reader.ReadInt32();
        reward.SetStreakWinBonusPoint(reader.ReadInt32());
        reward.SetStreakWin(reader.ReadInt32());

        (away.teamTID, away.userID) = (dataMgr.awayTeamTID, dataMgr.teamMgr.awayTeam?.userCode ?? 0);
        (home.teamTID, home.userID) = (dataMgr.homeTeamTID, dataMgr.teamMgr.homeTeam?.userCode ?? 0);
        // Needs the complete loader, so it runs after the last read and after the team and user
        // IDs are filled in. A missing team has given user ID 0.
        loader.ApplyMatchResult(dataMgr);
        Log.Info($"[MATCH] {away.userID} {away.score} - {home.userID} {home.score} in the {loader.playInningType} of {loader.playInning}");
        MatchLink.Leave?.Invoke();
        return Net.Result.OK;
    }

    static void ReadInnings(PacketRead reader, xTeamLoadInfo away, xTeamLoadInfo home)
    {
        for (int left = reader.ReadInt16(); left > 0; left--)
        {
            // An entry is read whole before its side is tested. One with a side above Home is
            // ignored, yet the next entry still starts at the right byte.
            int inning = reader.ReadByte(), side = reader.ReadByte(), runs = reader.ReadInt16();
            if (side <= (int)FieldType.Home) (side == (int)FieldType.Home ? home : away).inningScore.Add(new xInningScore(inning, runs));
        }
    }

    static List<xChangeData> ReadMade(PacketRead reader)
    {
        var made = reader.ReadList(static body =>
            new xChangeData { seqNO = body.ReadInt32(), inning = body.ReadByte(), inningType = (InningType)body.ReadByte(), outCardTID = body.ReadInt32(), inCardTID = body.ReadInt32() });
        // Callers get the changes in the order of xChangeData.Compare, not in that of the packet.
        made.Sort(xChangeData.Compare);
        return made;
    }

    // --- Cards with their places

    public static List<xPlayerData> OnRead_E_MATCH_GAME_RESULT_P_LIST(PacketRead reader) => reader.ReadList(static body => ReadPlaces(body, new xPlayerData { cardTID = body.ReadInt32() }, 0));
    public static List<xPlayerData> OnRead_A_USER_JOIN_P_LIST(PacketRead reader) => reader.ReadList(static body => ReadOwn(body, 1));
    public static List<xPlayerData> OnRead_A_MATCH_PLAYER_LIST_QUICK(PacketRead reader) => reader.ReadList(static body => ReadOwn(body, 6));

    static xPlayerData ReadOwn(PacketRead body, int unused) => ReadPlaces(body, new xPlayerData { uniqueID = body.ReadInt32(), cardTID = body.ReadInt32() }, unused);

    /// <summary>
    /// Four bytes give the places: pitcher position and index, then batter position and index. The
    /// cast through sbyte turns 255 into -1. The card must be set before, as the player itself
    /// converts each index.
    /// </summary>
    static xPlayerData ReadPlaces(PacketRead body, xPlayerData player, int unused)
    {
        body.ReadBytes(unused);
        (player.pitcher_pos, player.pitcher_idx) = Place();
        (player.batter_pos, player.batter_idx) = Place();
        return player;

        (PlayerPosition, int) Place() => ((PlayerPosition)(sbyte)body.ReadByte(), player.GetPlayerLineup(body.ReadByte()));
    }

    // --- Teams that join a match

    public static xTeamLoadData OnRead_E_NETWORKMATCH_MATCH_ENTER_TEAM_LOAD_DATA(PacketRead reader)
    {
        var team = new xTeamLoadData { userID = reader.ReadInt32(), teamName = reader.ReadString(), teamGroupTID = reader.ReadInt32(), teamUniformTID = reader.ReadInt32() };
        reader.ReadBytes(16);
        (team.countryCode, team.pitcherIndex, team.userStatus) = (reader.ReadByte(), reader.ReadByte(), reader.ReadByte());
        // If the table has no row for the uniform, the away and home uniforms keep their defaults.
        if (UniformListTBL.GetData(team.teamUniformTID) is { } uniform) (team.awayUniformTID, team.homeUniformTID) = (uniform.awayTID, uniform.homeTID);
        return team;
    }

    /// <param name="isWithDH">If false, the starter bats last.</param>
    public static List<xPlayerData> OnRead_E_NETWORKMATCH_MATCH_ENTER_PLAYER_DATA(PacketRead reader, bool isWithDH, int starter) => reader.ReadList(body =>
    {
        const int Last = 8, Stats = 18;
        var player = ReadOwn(body, 1);
        // Overrides the batting place just read: index 8 is the ninth, counted from zero.
        if (!isWithDH && player.pitcher_idx == starter) (player.batter_pos, player.batter_idx) = (PlayerPosition.P, Last);
        for (int i = 0; i < Stats; i++) player.SetAddStat(0, i, body.ReadByte());
        return player;
    });

    // These parts are sent as well, but the client doesn't need them.

    public static void OnRead_E_NETWORKMATCH_MATCH_ENTER_TEAM_SKILL(PacketRead reader) => reader.ReadBytes(reader.ReadByte() * 5);
    /// <summary>
    /// The first byte counts entries of 22 bytes, so 3 skips 66 bytes and 0 skips none.
    /// </summary>
    public static void OnRead_E_NETWORKMATCH_MATCH_ENTER_MATCH_HISTORY(PacketRead reader) => reader.ReadBytes(reader.ReadByte() * 22);
    public static void OnRead_E_NETWORKMATCH_MATCH_ENTER_PATTERN(PacketRead reader) => OnRead_A_MATCH_PLAYPATTERN(reader);
}
