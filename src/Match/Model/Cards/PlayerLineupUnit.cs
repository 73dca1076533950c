namespace Ballclub;

/// <summary>The place in a lineup from which a card was last read.</summary>
public sealed class PlayerLineupUnit
{
    const int FirstPitcher = (int)PlayerLineupIndexType.SP1;

    public int lineupIndex = -1;
    public PlayerPosition lineupPosition = PlayerPosition.None;

    public bool IsPitcher => lineupPosition is PlayerPosition.SP or PlayerPosition.RP or PlayerPosition.CP;
    public int pitcherIndex => IsPitcher ? lineupIndex - FirstPitcher : -1;
    public int batterIndex => IsPitcher ? -1 : lineupIndex;
}
