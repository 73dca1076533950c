using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public readonly partial record struct DThrowRoundingInfo(E_PLAYER_POSITION throwPlayer, E_PLAYER_POSITION targetPlayer, float time, int motionParam)
{
}
