namespace Ballclub.Vell.Mechanism;

/// <summary>One of the throws with which the ball goes around the infield after a play.</summary>
public readonly record struct DThrowRoundingInfo(E_PLAYER_POSITION throwPlayer, E_PLAYER_POSITION targetPlayer, float time, int motionParam);
