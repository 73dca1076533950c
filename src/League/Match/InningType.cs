namespace Ballclub.Match;

/// <summary>The half of an inning. The away team bats first. Players' files contain these numbers, so they must not change.</summary>
public enum InningType { Top = 0, Bottom = 1, Max }
