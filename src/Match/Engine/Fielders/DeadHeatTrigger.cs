using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class DeadHeatTrigger : StateHook
{
    public float activeNorTime = 0.75f;
    public string triggerName = "DeadHeatForce";
}
