/*
 * Turns a delegate into a loading step; without one, Load gives false.
 */
namespace Ballclub.Match;

public sealed class GameResc(RescType type, Func<bool>? load) : IGameResc
{
    public RescType type { get; } = type;
    public bool Load() => load?.Invoke() ?? false;
}
