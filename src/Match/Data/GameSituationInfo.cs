/*
 * One entry of the play-by-play; its fields are open, so a change shows for everyone who holds the
 * same object.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class GameSituationInfo
{
    public int sequence, inning;
    public InningType inningType = default!;
    public int cardTID;
    public GameSituationType situation;
    public PlayerPosition position = default!;
    public int index, overall, extraValue;
    public GameSituationInfo Clone() => default!;
    /// <summary>
    /// Fits List.Sort, which may reorder entries that compare as equal.
    /// </summary>
    public static int CompareBySequence(GameSituationInfo left, GameSituationInfo right) => default!;
}
