using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class LineupData
{
    public LineupData(PlayerBase? card = null) { }
    public int cardTID;
    public int batter_idx = -1;
    public PlayerPosition batter_pos = PlayerPosition.Max;
    public int pitcher_idx = -1;
    public PlayerPosition pitcher_pos = PlayerPosition.Max;
    public void Clear() { }
    public void CopyTo(LineupData destination) { }
    public bool IsPitcherPosition() => default!;
    public bool IsSubPosition() => default!;
    public static void SwapPlayer(LineupData? a, LineupData? b) { }
    public static void SwapPitcher(LineupData a, LineupData b) { }
    public static void SwapDefensePosition(LineupData? a, LineupData? b) { }
}
