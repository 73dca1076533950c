namespace Ballclub.Match;

/// <summary>A step of loading a match.</summary>
public sealed class GameResc(RescType type, Func<bool>? load) : IGameResc
{
    public RescType type { get; } = type;
    public bool Load() => load?.Invoke() ?? false;
}
