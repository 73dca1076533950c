using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public static partial class IUtility
{
    public static GameManager? gameMgr { get; set; }
}
