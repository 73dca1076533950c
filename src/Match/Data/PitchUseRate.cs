using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class PitchUseRate
{
    public List<PitchUseRateData> pitchData { get; private set; } = [];
    public void AddPitchType(PitchType type, int pitchTID) { }
    public void AddPitchCount(PitchType type) { }
    public int GetAllPitchCount() => default!;
    public int GetPitchUseCount(PitchType type) => default!;
    public float GetPitchUseRate(PitchType type) => default!;
    public sealed partial class PitchUseRateData
    {
        public PitchType type = default!;
        public int pitchTID, count;
    }
}
