namespace Ballclub.Season;

/// <summary>What the season's scene shows, or does on its way there.</summary>
public enum Status { None, TeamSelect, LevelSelect, Lobby, Playing, InGamePlaying, Award, Clear, PostSeason, PostSeasonResult, PennantRaceEnd, SeasonEnd }
