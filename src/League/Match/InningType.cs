namespace Ballclub.Match;

/// <summary>Half of an inning. The away team bats first.</summary>
public enum InningType { Top, Bottom, Max }
