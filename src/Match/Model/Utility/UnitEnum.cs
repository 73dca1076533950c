namespace Ballclub.UnitEnum;

/// <summary>The form of a club's name.</summary>
public enum Length { Full, Short }

/// <summary>Which position a text shows: the one in the lineup or the player's own.</summary>
public enum PositionType { LineupPos, MainPos }

public enum Language { English, Korean, Max }
