namespace Ballclub.Match;

/// <summary>What a match is played for.</summary>
public enum GameMode { None, Campaign, Season, Pvp }
