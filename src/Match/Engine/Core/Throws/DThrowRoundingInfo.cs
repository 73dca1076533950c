namespace Ballclub.Vell.Mechanism;

/// <summary>A throw of the ball's way around the infield after a play.</summary>
public readonly record struct DThrowRoundingInfo(E_PLAYER_POSITION throwPlayer, E_PLAYER_POSITION targetPlayer, float time, int motionParam);
