namespace Ballclub.Match;

/// <summary>A step of loading a match.</summary>
public interface IGameResc
{
    RescType type { get; }
    /// <summary>False: it isn't done and runs again in the next frame.</summary>
    bool Load();
}
