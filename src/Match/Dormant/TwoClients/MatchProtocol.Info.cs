/*
 * Receives runner events and the full state of a running match. The runner messages differ only in
 * the kind that Hand passes on to PacketHandler. Recv_E_MATCH_INFO reads its message straight
 * through, so the order of its statements is the layout of the message. Most values are collected
 * in a GameLoader and applied at the end, but substitutions and pause counts go to the live teams
 * during the reading.
 */
using Ballclub.Vell.Mechanism;

namespace Ballclub.Match;

// Messages for which no server has a number.
public sealed partial class MatchProtocol
{
    // States, moves and motions of runners are sent as changes to a base. The engine ignores messages of these three kinds.

    public void Recv_E_MATCH_ATTACKER_SET_STATE(PacketRead reader) => Hand(MECHANISM_PACKET_TYPE.RUNNER_SET_STATE, reader);
    public void Recv_E_MATCH_ATTACKER_MOVE(PacketRead reader) => Hand(MECHANISM_PACKET_TYPE.RUNNER_MOVE, reader);
    public void Recv_E_MATCH_ATTACKER_MOTION(PacketRead reader) => Hand(MECHANISM_PACKET_TYPE.RUNNER_MOTION, reader);

    void Hand(MECHANISM_PACKET_TYPE kind, PacketRead reader)
    {
        BackToControl();
        PacketHandler.OnReceive(kind, reader);
    }

    /// <summary>Reads the whole state of a running match, for a client that joins it.</summary>
    public void Recv_E_MATCH_INFO(PacketRead reader)
    {
        const int Watching = 1;
        OnSend_N_PLAYER_STATUS(reader.ReadByte() == Watching ? MatchPlayerStatus.View : MatchPlayerStatus.Play);
        gameInfo.matchStatus = (MatchStatus)reader.ReadByte();
        // A match that is still getting ready is confirmed to the server and moved to StartWait,
        // but the rest of the message is read all the same.
        if (gameInfo.matchStatus == MatchStatus.Ready)
        {
            OnSend_N_MATCH_STATUS(MatchStatus.Ready);
            Force(GameStateType.StartWait);
        }
        // These eight bytes aren't used, but skipping them keeps the fields that follow in place.
        reader.ReadBytes(8);

        var state = new GameLoader();
        // In the tuple assignments below, the reads run from left to right. The first byte is
        // therefore the home batter index and the second the away one.
        var (away, home) = (state.awayTeamInfo, state.homeTeamInfo);
        (home.batterIndex, away.batterIndex) = (reader.ReadByte(), reader.ReadByte());
        (state.playInningType, state.playInning) = ((InningType)reader.ReadByte(), reader.ReadByte());
        (state.outCount, state.strikeCount, state.ballCount) = (reader.ReadByte(), reader.ReadByte(), reader.ReadByte());
        ReadInnings(reader, away, home);
        foreach (var team in (ReadOnlySpan<xTeamLoadInfo>)[home, away])
            (team.pitcherRecords, team.batterRecords) = (OnRead_E_MATCH_PLAYER_RECORD(reader), OnRead_E_MATCH_PLAYER_RECORD(reader));
        // Away comes first here, although the records above start with home.
        Seat(gameMgr.awayTeam, away);
        Seat(gameMgr.homeTeam, home);
        (state.runner_01base, state.runner_02base, state.runner_03base) = (ReadRunner(), ReadRunner(), ReadRunner());
        (state.winPitcherID, state.losePitcherID, state.savePitcherID) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32());
        (gameMgr.homeTeam.pauseCount, gameMgr.awayTeam.pauseCount) = (reader.ReadInt32(), reader.ReadInt32());
        state.ApplyState(gameMgr);
        // Must follow ApplyState, so that the at-bat is recorded with the batter and pitcher of
        // the loaded state.
        if (gameInfo.matchStatus == MatchStatus.Wait) GameRecorder.OnEnterAtBat(attackTeam.curBatter, defenseTeam.pitcher);

        void Seat(Team team, xTeamLoadInfo info)
        {
            // Each entry is an unused integer, a byte and two integers. The count is read once,
            // before the first entry.
            for (int left = reader.ReadByte(); left > 0; left--)
            {
                reader.ReadInt32();
                team.ChangePlayer(reader.ReadByte(), reader.ReadInt32(), reader.ReadInt32());
            }
            team.SetBattingOrder(info.batterIndex);
        }

        xRunnerData ReadRunner() => new(reader.ReadInt32(), reader.ReadInt32());
    }
}
