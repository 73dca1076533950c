/*
 * Reaches through the pitcher's and the batter's controls; any missing link gives null or a zero
 * position.
 */
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GamePlaySceneUI
{
    public StrikeZoneUI? GetPitcherStrikeZoneUI() => uiPitcher?.strikeZoneUI;
    public StrikeZoneUI? GetBatterStrikeZoneUI() => uiBatter?.strikeZoneUI;
    public Vector3 GetPitcherPointPickerPos() => uiPitcher?.pitchPointUI?.pickerPos ?? default;
    public Vector3 GetBatterPointPickerPos() => uiBatter?.pitchPointUI?.pickerPos ?? default;
}
