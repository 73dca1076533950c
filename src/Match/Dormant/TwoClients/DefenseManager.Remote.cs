namespace Ballclub.Vell.Mechanism;

/// <summary>Fielders who do what the other client has decided.</summary>
public partial class DefenseManager
{
    public bool IsReplayRecording() => Info.DefenseControlType == MControlType.Replay_Recording;
    public bool IsReplayPlaying() => Info.DefenseControlType == MControlType.Replay_Playing;
    public bool IsMyClientControl() => IsAIControl() || IsPlayerControl() || IsReplayRecording();

    /// <summary>True if the other client controls this side. This never happens in the matches that game modes start.</summary>
    public bool IsRemote => !IsMyClientControl();

    // --- A play that arrives too early waits until its fielder has the ball on this client, too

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
    /// <summary>
    /// True if a recording of a play controls both sides. Then only caught flies are judged; everything else is in the
    /// recording. Nothing makes such recordings.
    /// </summary>
    public bool IsRecorded => (DefenseControlType, OffenseControlType) is (MControlType.Replay_Playing, MControlType.Replay_Playing);
}
