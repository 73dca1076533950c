namespace Ballclub.Match;

/// <summary>A step of loading a match.</summary>
public interface IGameResc
{
    RescType type { get; }
    /// <summary>Returns false if the step isn't done yet. It is then called again in the next frame.</summary>
    bool Load();
}
