/*
 * Holds one game's result: both teams' numbers and scores, a state and a date.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class xTeamRecentRecord
{
    public int awayTeamTID, homeTeamTID, awayScore, homeScore, state;
    public double date;
    public static int CompareByDate(xTeamRecentRecord? left, xTeamRecentRecord? right) => default!;
}
