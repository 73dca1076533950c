using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PitchingData
{
    public HitResult result = default!;
    public Vector2 pitchPos;
}
