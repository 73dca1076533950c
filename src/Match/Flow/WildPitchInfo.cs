using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public partial struct WildPitchInfo
{
    public bool active;
    public float lh, lr, power;
    public Vector3 pos;
    public void Reset() { }
}
