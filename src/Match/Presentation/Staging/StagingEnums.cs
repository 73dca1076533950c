/*
 * Names the score situations, with Any at -1, outside the range 0 to 2.
 */
namespace Ballclub.Match;

public enum ScoreType { Any = -1, Draw = 0, Lead = 1, Chase = 2 }
