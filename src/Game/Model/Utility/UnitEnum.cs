namespace Ballclub.UnitEnum;

/// <summary>The form of a club's name.</summary>
public enum Length { Short, Full }
