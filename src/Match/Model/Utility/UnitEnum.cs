namespace Ballclub.UnitEnum;

/// <summary>The long or the short name of a club.</summary>
public enum Length { Full, Short }

/// <summary>Which position is shown: the one in the lineup, or the player's own.</summary>
public enum PositionType { LineupPos, MainPos }

public enum Language { English, Korean, Max }
