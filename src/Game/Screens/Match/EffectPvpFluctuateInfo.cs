/*
 * Carries the scores, ranks and season points of a PvP match as an effect's data.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class EffectPvpFluctuateInfo : EffectInfo
{
    public int awayScore, homeScore, prevRank, currRank, seasonScore, getScore;
    public override EventActionType type => default!;
    public override void Action() { }
}
