/*
 * Defines the small enums shared by pitching, batting and base running, whose numbers matter
 * because other code casts them and calculates with them.
 */
namespace Ballclub.Match;

/// <summary>
/// Bases 1 to 3 are added to ePP_BATTER to find the runner. Max also serves as "no pick-off" in
/// GameInfo and as the relay man in OnThrow.
/// </summary>
public enum BaseType { None = 0, Base_1 = 1, Base_2 = 2, Base_3 = 3, Base_H = 4, Max = 5 }

public enum BuntType { Left = 0, Right = 1 }

public enum SwingTiming { VeryFast = 0, Fast = 1, Normal = 2, Slow = 3, VerySlow = 4 }

public enum PitchVelocity { Worst = 0, Slow = 1, Normal = 2, Fast = 3, Best = 4, Max = 5 }

public enum CarelessPitchType { CenterPitch = 0, HitByPitch = 1, WildPitch = 2, Max = 3 }
