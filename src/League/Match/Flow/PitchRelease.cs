namespace Ballclub.Match;

/// <summary>How well a pitch left the hand; Max while that is open.</summary>
public enum PitchRelease
{
    Normal, Good, Perfect, Miss, Max
}
