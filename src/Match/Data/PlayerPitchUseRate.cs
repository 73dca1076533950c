/*
 * Derives from PitchUseRate and is constructed from a match player.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerPitchUseRate : PitchUseRate
{
    public PlayerPitchUseRate(Match.Player player) { }
}
