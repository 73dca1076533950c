using Ballclub.Match;

namespace Ballclub.Net;

// A match as its server describes it: both teams with all that was made of their cards, and where the match stands.
public static partial class GProtocol
{
    const int SkillPlaces = 5, BuffPlaces = 4;

    public static Result OnRecv_E_MATCH_DATA(PacketRead reader, DataManager dataMgr)
    {
        var data = new DataLoader();
        var game = new GameLoader();
        data.gameMode = (GameMode)reader.ReadByte();
        game.netStatus = (MatchNetStatus)reader.ReadByte();
        bool isUserAway = reader.ReadByte() == 0;
        (data.awayTeamData.isUserTeam, data.homeTeamData.isUserTeam) = (isUserAway, !isUserAway);
        data.gameRule = (Campaign.BallCountRule)reader.ReadByte();
        data.maxInning = reader.ReadInt32();
        game.playInning = reader.ReadByte();
        game.playInningType = (InningType)reader.ReadByte();
        data.stadiumTID = reader.ReadInt32();
        data.weatherTID = reader.ReadInt32();
        game.outCount = reader.ReadByte();
        game.strikeCount = reader.ReadByte();
        game.ballCount = reader.ReadByte();
        data.playSpeed = reader.ReadInt32();
        data.playTime = reader.ReadInt32();
        data.startDate = reader.ReadDouble();
        game.winPitcherID = reader.ReadInt32();
        game.losePitcherID = reader.ReadInt32();
        game.savePitcherID = reader.ReadInt32();

        OnRead_E_MATCH_DATA_TEAM(reader, data.awayTeamData, game.awayTeamInfo);
        OnRead_E_MATCH_DATA_TEAM(reader, data.homeTeamData, game.homeTeamInfo);
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            int inning = reader.ReadByte(), side = reader.ReadByte(), runs = reader.ReadByte();
            if (side == (int)FieldType.Home) game.homeTeamInfo.inningScore.Add(new xInningScore(inning, runs));
            else if (side == (int)FieldType.Away) game.awayTeamInfo.inningScore.Add(new xInningScore(inning, runs));
        }
        OnRead_E_MATCH_DATA_P_LIST(reader, out data.awayTeamData.players, game.awayTeamInfo);
        OnRead_E_MATCH_DATA_P_LIST(reader, out data.homeTeamData.players, game.homeTeamInfo);
        OnRead_E_MATCH_PLAYER_CHANGE_LIST(reader, out game.awayTeamInfo.changeDatas);
        OnRead_E_MATCH_PLAYER_CHANGE_LIST(reader, out game.homeTeamInfo.changeDatas);
        game.runner_01base = ReadRunner(reader);
        game.runner_02base = ReadRunner(reader);
        game.runner_03base = ReadRunner(reader);
        for (int left = reader.ReadByte(); left > 0; left--) data.lstCastSkill.Add(new CastSkill(reader.ReadByte(), reader.ReadInt32(), reader.ReadInt32()));

        // A match that lacks a team must not be entered.
        return data.ApplyMatchData(dataMgr) && dataMgr.ApplyGameLoader(game) ? Result.OK : Result.Failed;
    }

    static xRunnerData ReadRunner(PacketRead reader) => new(reader.ReadInt32(), reader.ReadInt32());

    public static void OnRead_E_MATCH_DATA_TEAM(PacketRead reader, xTeamLoadData teamData, xTeamLoadInfo teamInfo)
    {
        teamInfo.teamTID = teamData.teamGroupTID = reader.ReadInt32();
        teamData.rosterNo = reader.ReadByte();
        teamData.badgeTID = reader.ReadInt32();
        teamData.teamUniformTID = reader.ReadInt32();
        teamData.lstBuffTID = [];
        for (int i = 0; i < BuffPlaces; i++) teamData.lstBuffTID.Add(reader.ReadInt32());
        teamInfo.batterIndex = teamData.batterIndex = reader.ReadByte();
        teamInfo.pitcherIndex = teamData.pitcherIndex = reader.ReadByte();
        teamInfo.pitchCount = reader.ReadInt16();
        teamInfo.holdCondition = reader.ReadInt32();
        teamInfo.userID = teamData.userID = reader.ReadInt32();
        teamData.teamName = reader.ReadString();
    }

    public static void OnRead_E_MATCH_DATA_P_LIST(PacketRead reader, out List<xPlayerData> players, xTeamLoadInfo teamInfo)
    {
        players = [];
        (teamInfo.batterRecords, teamInfo.pitcherRecords) = ([], []);
        for (int left = reader.ReadByte(); left > 0; left--)
        {
            var player = new xPlayerData { cardTID = reader.ReadInt32(), cardExp = reader.ReadInt32(), cardEnchant = reader.ReadInt32(), cardCount = reader.ReadInt32() };
            players.Add(player);
            for (int i = 0; i < SkillPlaces; i++) player.lstSkillLv.Add(reader.ReadByte());
            player.remainStamina = reader.ReadInt32();
            player.position = ReadPosition(reader);
            player.lineupIndex = reader.ReadByte();
            for (int nodes = reader.ReadByte(); nodes > 0; nodes--) player.lstTendency.Add(new xPlayerTendency { nodeNo = reader.ReadInt32(), nodeLevel = reader.ReadByte() });
            for (int items = reader.ReadByte(); items > 0; items--)
            {
                var item = new xPlayerStuff { stuffTID = reader.ReadInt32() };
                for (int bonuses = reader.ReadByte(); bonuses > 0; bonuses--) item.SetAddStat(reader.ReadByte(), reader.ReadByte());
                player.lstStuff.Add(item);
            }
            bool isPitcher = Manage.Utility.IsPitcher(player.position);
            for (int records = reader.ReadByte(); records > 0; records--)
            {
                int type = reader.ReadByte(), value = reader.ReadByte();
                if (isPitcher) teamInfo.AddPitcherRecord(player.cardTID, player.cardTID, type, value);
                else teamInfo.AddBatterRecord(player.cardTID, player.cardTID, type, value);
            }
        }
    }

    public static void OnRead_E_MATCH_PLAYER_CHANGE_LIST(PacketRead reader, out List<xChangeData> changes)
    {
        changes = [];
        for (int left = reader.ReadByte(); left > 0; left--)
            changes.Add(new xChangeData { seqNO = reader.ReadInt32(), inning = reader.ReadByte(), inningType = (InningType)reader.ReadByte(), outCardTID = reader.ReadInt32(), inCardTID = reader.ReadInt32() });
        changes.Sort(xChangeData.Compare);
    }
}
