namespace Ballclub.Vell.Mechanism;

/// <summary>Fielders who do what the other client has decided.</summary>
public partial class DefenseManager
{
    public bool IsReplayRecording() => Info.DefenseControlType == MControlType.Replay_Recording;
    public bool IsReplayPlaying() => Info.DefenseControlType == MControlType.Replay_Playing;
    public bool IsMyClientControl() => IsAIControl() || IsPlayerControl() || IsReplayRecording();

    /// <summary>The other client drives this side. Never so in a match that a mode makes.</summary>
    public bool IsRemote => !IsMyClientControl();

    // --- Plays that are told too early wait until their man has the ball here too

    readonly List<DPlayReserveInfo> reservePlay = [];

    public void ReserveDefensePacket(EventDefenderThrow packet) => reservePlay.Add(new DPlayReserveInfo((E_PLAYER_POSITION)packet.throwPlayerRole, packet));
    public void ReserveDefensePacket(EventDefenderRunToBase packet) => reservePlay.Add(new DPlayReserveInfo((E_PLAYER_POSITION)packet.playerRole, packet));
    public void ClearReserve() => reservePlay.Clear();

    public void PlayReserve()
    {
        foreach (var play in reservePlay)
        {
            if (play.playDone || play.role != BallHavePlayer) continue;
            play.playDone = true;
            if (play.type == 2) MPlaySetter.OnDefenderRunToBase(play.runtobasePacket);
            else MPlaySetter.OnDefenderThrow(play.throwPacket);
            return;
        }
    }
}

public partial class InfoContainer
{
    /// <summary>A record of a play drives both sides: only a caught fly is judged, and the record brings the rest. Nothing records one.</summary>
    public bool IsRecorded => (DefenseControlType, OffenseControlType) is (MControlType.Replay_Playing, MControlType.Replay_Playing);
}
