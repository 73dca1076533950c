/*
 * Takes a game's progress, which may be null, and the user's side.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class SeasonScoreBoardUI : UIBase
{
    public void Apply(GameLoader? progress, bool isMyHomeTeam) { }
}
