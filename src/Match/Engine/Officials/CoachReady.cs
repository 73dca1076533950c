using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class CoachReady : StateHook
{
    public bool move = true, rotate;
    public float changeTypeNorTime;
    public CoachReadyType readyType;
}
