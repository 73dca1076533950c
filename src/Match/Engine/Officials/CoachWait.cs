using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using System.Numerics;

namespace Ballclub;

[Authored] public sealed partial class CoachWait : StateHook
{
}
