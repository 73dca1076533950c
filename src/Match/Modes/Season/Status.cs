namespace Ballclub.Season;

/// <summary>What the scene of the season shows, or does before it shows something.</summary>
public enum Status { None, TeamSelect, LevelSelect, Lobby, Playing, InGamePlaying, Award, Clear, PostSeason, PostSeasonResult, PennantRaceEnd, SeasonEnd }
