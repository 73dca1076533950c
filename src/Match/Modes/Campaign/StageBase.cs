using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Campaign;

public partial class StageBase
{
}
