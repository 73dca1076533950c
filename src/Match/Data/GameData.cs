using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public static partial class GameData
{
    public static Match.DataManager? matchDataMgr { get; private set; }
    public static Match.GameMode matchMode { get; private set; }
    public static Match.GameSubMode matchSubMode { get; private set; }
    public static void OnMatchMode(Match.GameMode mode) { }
    public static void SetMatchData(Match.DataManager? dataMgr) { }
}
