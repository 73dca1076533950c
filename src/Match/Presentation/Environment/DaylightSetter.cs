using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Model;

public sealed partial class DaylightSetter : Graphics.EnvSetter
{
    [Authored] public bool changeImmediately;
    [Authored] public List<Daylight> hours = [];
}
