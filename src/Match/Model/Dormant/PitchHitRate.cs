namespace Ballclub;

/// <summary>How often each pitch of a pitcher is hit.</summary>
public sealed class PitchHitRate
{
    public sealed class PitchHitRateData(PitchType type)
    {
        public PitchType type = type;
        public float rate;
    }

    public List<PitchHitRateData> pitchData { get; } = [];

    PitchHitRateData? Find(PitchType type) => pitchData.Find(pitch => pitch.type == type);

    public void AddPitchType(PitchType type)
    {
        if (Find(type) == null) pitchData.Add(new PitchHitRateData(type));
    }

    public void SetHitRate(PitchType type, float rate)
    {
        if (Find(type) is { } pitch) pitch.rate = rate;
    }

    /// <summary>-1 if he doesn't throw this pitch.</summary>
    public float GetPitchHitRate(PitchType type) => Find(type)?.rate ?? -1;
}
