/*
 * Covers the login to the match server, the reports and requests of a running match, and the
 * mirroring of a match that the server plays. SendAx writes and sends a message, RequestAx takes a
 * lock first, and AnswerAx releases it when the answer comes. Joining starts with the address that
 * OnRecv_E_MATCH_SERVER stores in serverInfo, followed by the login and the new address and ticket
 * from its answer. Reports read the state from gameMgr, whereas handlers with a DataManager
 * parameter write what they receive into that object.
 */
using Ballclub.Match;

namespace Ballclub.Net;

// Messages of the match server: joining a match, and what is sent while it runs.
public static partial class GProtocol
{
    /// <summary>
    /// Looked up again on each access and null when there is no match, so code that uses it has to
    /// handle null.
    /// </summary>
    static GameManager? gameMgr => TheMatch.gameMgr;
    public static ServerInfo serverInfo => ServerInfo.Inst;

    /// <summary>
    /// Takes no lock, so it suits messages that expect no answer. OK only means that SendPacketAx
    /// accepted the message, not that the server agreed.
    /// </summary>
    static Result SendAx(PROTOCOL_TYPE_AX id, Action<PacketWriter>? write = null, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE)
    {
        var message = NetworkManager.Inst.PacketEx(id, kind);
        write?.Invoke(message);
        return message.SendPacketAx(false) ? Result.OK : Result.Failed;
    }

    /// <summary>
    /// Sends a request to the match server and locks it until the answer arrives. There is no waiting overlay, as the
    /// match goes on.
    /// </summary>
    static Result RequestAx(PROTOCOL_TYPE_AX id, Action<PacketWriter>? write = null, PACKET_ENCRYPT_TYPE kind = PACKET_ENCRYPT_TYPE.pET_NONE) =>
        Packet.Lock(id) ? SendAx(id, write, kind) : Result.Locked;

    /// <summary>
    /// The request parameter is the ID that was locked when sending, not the ID of the arriving
    /// message. The lock goes before the result is read, so a refused request can be sent again.
    /// Afterwards the reader stands at the body, which callers read only if the result is OK.
    /// </summary>
    static Result AnswerAx(PROTOCOL_TYPE_AX request, PacketRead reader)
    {
        Packet.Unlock(request);
        WaitingUI.Active(false);
        return new Result(reader, 0);
    }

    // --- Joining

    public static Result OnRecv_E_MATCH_SERVER(PacketRead reader)
    {
        var result = new Result(reader, 0);
        // A refusal leaves the previous address in place. This only stores the data and opens no
        // connection.
        if (result.isOK) (serverInfo.matchUID, serverInfo.matchMode, serverInfo.svrAddress, serverInfo.svrPort) = ReadAddress(MatchAddress.Read(reader));
        return result;

        static (int, int, string, ushort) ReadAddress(MatchAddress address) => (address.Number, (int)address.Mode, address.Host, address.Port);
    }

    public static Result OnSend_R_ACCOUNT_LOGIN_MATCH(string userID, string version, int market, string deviceName, int language, int pushOption, double deviceTime, int matchUID)
    {
        // Tested before the overlay is shown, so a repeated call returns without touching the
        // screen. The lock itself is taken later, in RequestAx.
        if (Packet.IsLock(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN)) return Result.Locked;
        WaitingUI.Active(true);
        return RequestAx(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN, new MatchLogin(new(userID, version, deviceName, market, language, pushOption, deviceTime), matchUID).Write, PACKET_ENCRYPT_TYPE.pET_AES);
    }

    public static Result OnRecv_A_ACCOUNT_LOGIN_MATCH(PacketRead reader)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.R_ACCOUNT_LOGIN, reader);
        if (!result.isOK)
        {
            // A refused login also gives up the connection, so another attempt has to connect
            // first.
            NetworkManager.Inst.Disconnect(SERVER_TYPE.ASERVER);
            return result;
        }
        var welcome = MatchWelcome.Read(reader);
        // The answer replaces both the address and the user key held for this server. They are
        // only in the body of a successful answer, so this has to stay below the check.
        NetworkManager.Inst.UpdateAddress(SERVER_TYPE.ASERVER, welcome.Host, welcome.Port);
        NetworkManager.Inst.UpdateTicket(SERVER_TYPE.ASERVER, welcome.UserKey, 0);
        return result;
    }

    public static Result OnSend_N_USER_STATUS(MatchPlayerStatus userState) => SendAx(PROTOCOL_TYPE_AX.N_USER_STATUS, message => message.Serialize((byte)userState));

    // --- Reports to the server

    public static Result OnSend_N_MATCH_SYNC() => SendAx(PROTOCOL_TYPE_AX.N_MATCH_SYNC);
    public static Result OnSend_N_MATCH_PITCH(PitchRelease release) => SendAx(PROTOCOL_TYPE_AX.N_MATCH_PITCH, message => message.Serialize((byte)release));

    /// <summary>Reports everything since the last report. If it can't be sent, it stays in the next one.</summary>
    public static Result OnSend_N_MATCH_TURN()
    {
        // Without a running match there is nothing to report, and nothing is sent.
        if (gameMgr?.gameKeeper is not { } keeper) return Result.Failed;
        // Score, batter index and counts are narrowed to one byte each, so they have to stay
        // within 0 to 255. The pitch count and the pitcher IDs are passed on unchanged.
        var state = new TurnState((byte)keeper.playInningScore, (byte)keeper.batterIndex, (byte)keeper.outCount, (byte)keeper.strikeCount, (byte)keeper.ballCount,
            keeper.pitchCount, keeper.winPitcherID, keeper.losePitcherID, keeper.savePitcherID);
        // The bases are picked by index below, so the keeper has to return at least three entries,
        // with one for an empty base too.
        var runners = Array.ConvertAll(keeper.GetRunnersAfterTurn(), static runner => new BaseRunner(runner.cardTID, runner.pitcherTID));
        var turn = new MatchTurn(state, runners[0], runners[1], runners[2], Records(keeper.awayTeamData), Records(keeper.homeTeamData),
            keeper.userTeamData.campaignMissions.ConvertAll(static mission => ((int)mission.type, mission.value)));
        var result = SendAx(PROTOCOL_TYPE_AX.N_MATCH_TURN, turn.Write);
        if (result.isOK) keeper.Reset();
        return result;

        // The number of entries has to fit into one byte. A real turn has far fewer.
        static List<RecordEntry> Records(TeamKeepData side) =>
            [.. side.batterRecords.Concat(side.pitcherRecords).Take(byte.MaxValue).Select(static record => new RecordEntry(record.cardTID, (byte)record.recordType, (byte)record.recordValue))];
    }

    /// <summary>
    /// Empties the caller's list whether or not the message could be sent, so the same cast is not
    /// reported twice.
    /// </summary>
    public static Result OnSend_N_MATCH_SKILLCAST(List<CastSkill> castSkills)
    {
        // The spread copies the values right away. A lazy query would find the list already empty
        // when the message is written.
        List<SkillCast> cast = [.. castSkills.Take(byte.MaxValue).Select(static skill => new SkillCast(skill.teamType, skill.playerTID, skill.skillTID))];
        castSkills.Clear();
        return SendAx(PROTOCOL_TYPE_AX.N_MATCH_SKILLCAST, message => message.SerializeList(cast, static (to, skill) => skill.Write(to)));
    }

    public static Result OnSend_N_MATCH_LATENCY(uint echo) => SendAx(PROTOCOL_TYPE_AX.N_MATCH_LATENCY, message => message.Serialize(echo));
    /// <summary>
    /// Sent as a request despite the N in its ID: the lock stays until a match end handler passes
    /// the same ID to AnswerAx.
    /// </summary>
    public static Result OnSend_N_MATCH_END() => RequestAx(PROTOCOL_TYPE_AX.N_MATCH_END);

    /// <summary>Sends a message from a match between two clients, which writes the content itself.</summary>
    public static Result OnSend_MATCH(PROTOCOL_TYPE_AX id, PACKET_ENCRYPT_TYPE kind, Action<BodyWriter> write) => SendAx(id, write, kind);

    // These two send such messages to the game server.
    public static Result OnSend_N_INGAME(PROTOCOL_TYPE id, Action<BodyWriter> write) => Send(id, write);
    public static Result OnSend_R_INGAME(PROTOCOL_TYPE id, Action<BodyWriter> write) => Request(id, write);
    /// <summary>
    /// Ends the wait for the request and nothing more. It gets no reader, so the caller has to read
    /// the content itself.
    /// </summary>
    public static void OnRecv_A_INGAME(PROTOCOL_TYPE id) => EndRequest(id);

    // --- Requests

    public static Result OnSend_R_MATCH_PLAYER_CHANGE(FieldType fieldType, List<ChangeData> changes) =>
        RequestAx(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE, new ChangeRequest(fieldType, changes.ConvertAll(static change => (change.outCardTID, change.inCardTID))).Write);

    /// <summary>Makes the substitution if the server has agreed to it.</summary>
    public static Result OnRecv_A_MATCH_PLAYER_CHANGE(PacketRead reader)
    {
        var result = AnswerAx(PROTOCOL_TYPE_AX.R_MATCH_PLAYER_CHANGE, reader);
        // Even if the match is gone by now, the lock has been released above. Only the body is
        // ignored.
        if (!result.isOK || gameMgr == null) return result;
        var made = MatchChanges.Read(reader);
        // Holds the card IDs on first, second and third base, with 0 for an empty base. With a
        // runner on second only, it is 0, that card's ID, 0. The loop relies on the three runner
        // positions being consecutive enum values, and it has to run before the substitution
        // changes the players.
        var runners = new int[3];
        for (int i = 0; i < runners.Length; i++) runners[i] = gameMgr.playerMgr.GetPlayer(E_PLAYER_POSITION.ePP_RUNNER_1B + i)?.cardTID ?? 0;
        gameMgr.gameAct.change.ChangePlayer(made.Side, made.Changes.ConvertAll(static change => new ChangeData(change.In, change.Out)), runners);
        return result;
    }

    /// <summary>
    /// Names the half inning that the keeper is in. Without a keeper it fails before a lock is
    /// taken.
    /// </summary>
    public static Result OnSend_R_MATCH_INNING_CHANGE() =>
        gameMgr?.gameKeeper is { } keeper ? RequestAx(PROTOCOL_TYPE_AX.R_MATCH_INNING_CHANGE, new HalfInning(keeper.playInningType, (byte)keeper.playInning).Write) : Result.Failed;

    /// <summary>The match goes on even if the server refuses.</summary>
    public static Result OnRecv_A_MATCH_INNING_CHANGE(PacketRead reader)
    {
        // Stands before the answer is examined, so that a refusal can't leave the match paused.
        GameKeeper.UnPauseInningChange();
        var result = AnswerAx(PROTOCOL_TYPE_AX.R_MATCH_INNING_CHANGE, reader);
        // Reads past the body; the value is not used.
        if (result.isOK) HalfInning.Read(reader);
        return result;
    }

    /// <summary>Ends the effect of skills whose time is over.</summary>
    public static Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader)
    {
        // The list is read in full even without a match, in which case the entries have no effect.
        foreach (var skill in reader.ReadList(SkillCast.Read)) gameMgr?.skillMgr.Clear(skill.Player, skill.Side == CastSkill.Home, skill.Skill);
        return Result.OK;
    }

    // --- A match that the server plays

    public static Result OnRecv_E_MATCH_TURN(PacketRead reader, DataManager dataMgr)
    {
        var turn = WatchedTurn.Read(reader);
        var (state, game) = (turn.State, dataMgr.gameLoader);
        // The batter and the runs belong to the attacking team, so they are taken over only in the
        // top or bottom half. The remaining values apply in any state.
        if (game.playInningType is InningType.Top or InningType.Bottom)
        {
            game.atkTeam.batterIndex = state.Batter;
            game.atkTeam.SetInningScore(game.playInning, state.Runs);
        }
        (game.outCount, game.strikeCount, game.ballCount) = (state.Outs, state.Strikes, state.Balls);
        game.defTeam.pitchCount = state.PitchCount;
        (game.winPitcherID, game.losePitcherID, game.savePitcherID) = (state.Winner, state.Loser, state.Saver);
        (game.awayTeamInfo.holdCondition, game.homeTeamInfo.holdCondition) = (turn.AwayHold, turn.HomeHold);
        (game.runner_01base, game.runner_02base, game.runner_03base) = (RunnerOf(turn.First), RunnerOf(turn.Second), RunnerOf(turn.Third));
        Add(turn.Away, dataMgr.teamMgr.awayTeam, game.awayTeamInfo);
        Add(turn.Home, dataMgr.teamMgr.homeTeam, game.homeTeamInfo);
        return Result.OK;

        static void Add(List<RecordEntry> records, TeamInfo? team, xTeamLoadInfo info)
        {
            foreach (var record in records)
            {
                // Records of cards that are not in the team are left out, and so are all records
                // of a side whose team is missing.
                if (team?.FindPlayer(record.Card) is not { } card) continue;
                // An entry doesn't say whether it is for batting or pitching, so the role of the
                // card decides where it goes.
                if (card.isPitcher) info.AddPitcherRecord(0, record.Card, record.Type, record.Value);
                else info.AddBatterRecord(0, record.Card, record.Type, record.Value);
            }
        }
    }

    public static Result OnRecv_E_MATCH_INNING_CHANGE(PacketRead reader, DataManager dataMgr)
    {
        // OnRecv_E_MATCH_TURN books runs under the inning stored here, so this has to be handled
        // before the first turn of the new half.
        var now = HalfInning.Read(reader);
        (dataMgr.gameLoader.playInningType, dataMgr.gameLoader.playInning) = (now.Half, now.Inning);
        return Result.OK;
    }

    public static Result OnRecv_E_MATCH_PLAYER_CHANGE(PacketRead reader, out FieldType side, out List<xChangeData> changes)
    {
        (side, var made) = MatchChanges.Read(reader);
        // The changes are only handed out, in the order of the message; applying them is up to the
        // caller.
        changes = ChangesOf(made);
        return Result.OK;
    }

    public static Result OnRecv_E_MATCH_SKILLCAST(PacketRead reader, DataManager dataMgr)
    {
        foreach (var skill in reader.ReadList(SkillCast.Read)) dataMgr.AddSkill(new CastSkill(skill.Side, skill.Player, skill.Skill));
        return Result.OK;
    }

    public static Result OnRecv_E_MATCH_SKILLRELEASE(PacketRead reader, DataManager dataMgr)
    {
        // Builds a new CastSkill, so the running one has to be found by its side, player and
        // skill, not by reference.
        foreach (var skill in reader.ReadList(SkillCast.Read)) dataMgr.ReleaseSkill(new CastSkill(skill.Side, skill.Player, skill.Skill));
        return Result.OK;
    }
}
