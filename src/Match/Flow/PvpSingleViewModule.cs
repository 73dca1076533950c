using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PvpSingleViewModule : SingleViewModule
{
}
