namespace Ballclub;

/// <summary>How often a pitcher has thrown each of his pitches.</summary>
public partial class PitchUseRate
{
    public sealed class PitchUseRateData
    {
        public PitchType type;
        public int pitchTID, count;
    }

    public List<PitchUseRateData> pitchData { get; } = [];

    PitchUseRateData? Find(PitchType type) => pitchData.Find(pitch => pitch.type == type);

    public void AddPitchType(PitchType type, int pitchTID)
    {
        if (Find(type) == null) pitchData.Add(new PitchUseRateData { type = type, pitchTID = pitchTID });
    }
}

/// <summary>Starts with the pitches in a player's repertoire.</summary>
public sealed class PlayerPitchUseRate : PitchUseRate
{
    public PlayerPitchUseRate(Match.Player player)
    {
        for (var type = PitchType.Pitch01; type < PitchType.Max; type++)
            if (player.playerAttribute.GetPitchTID(type) is var pitchTID and > 0) AddPitchType(type, pitchTID);
    }
}
