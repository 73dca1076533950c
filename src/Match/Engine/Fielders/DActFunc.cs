using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class DActFunc
{
    public static int GetHustleCatchParameter(float ballHeight, float ballDist, DEFENSE_DIRECTION dir) => default!;
    public static int GetHustleCatchParameter_TexasFly(int runtype) => default!;
    public static void RemoveCatchEndBehaviour(DPlayer? p) { }
}
