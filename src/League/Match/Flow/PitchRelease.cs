namespace Ballclub.Match;

/// <summary>How well the pitcher released the ball; Max as long as he hasn't.</summary>
public enum PitchRelease
{
    Normal, Good, Perfect, Miss, Max
}
