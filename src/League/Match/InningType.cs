namespace Ballclub.Match;

/// <summary>Half of an inning. The away team bats first. Players' files have these numbers.</summary>
public enum InningType { Top = 0, Bottom = 1, Max }
