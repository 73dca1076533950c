using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class AccelData
{
    public AccelData(float reachTime, float distance, float startSpeed) { }
    public float accelPower { get; private set; }
    public float startSpeed { get; private set; }
    public float GetDistance(float t) => default!;
}
