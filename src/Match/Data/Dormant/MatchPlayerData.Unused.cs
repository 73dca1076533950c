/*
 * Adds a pitch count that other classes can only read.
 */
namespace Ballclub;

public sealed partial class MatchPlayerData
{
    public int modePitchCount { get; private set; }
}
