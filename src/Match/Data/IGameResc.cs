namespace Ballclub.Match;

public interface IGameResc
{
    RescType type { get; }
    /// <summary>False: not yet, call again.</summary>
    bool Load();
}
