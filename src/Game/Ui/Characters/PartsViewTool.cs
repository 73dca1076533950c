using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class PartsViewTool : UIBase
{
}
