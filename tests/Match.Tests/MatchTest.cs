using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

/// <summary>A host without a window that has the game's content.</summary>
public abstract class MatchTest
{
    protected readonly HeadlessHost host = new();

    /// <summary>In hours of the game's time. Many tests wait for a state of the match, and would never end if it didn't come.</summary>
    const int Longest = 24;

    protected MatchTest()
    {
        host.Pace = static () => Time.Now < Longest * 3600 ? Time.Step : throw new TimeoutException($"{TheMatch.gameMgr?.GetGameState()} has not ended in a whole day");
        SettingsFile.Main = new SettingsFile(DataFolder.File($"{Guid.NewGuid():N}.txt"));
        Chance.Seed(1);
        GameContent.Into(host);
    }
}
