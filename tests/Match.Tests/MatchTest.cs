using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

/// <summary>A headless host that knows the game's content, without any screen.</summary>
public abstract class MatchTest
{
    protected readonly HeadlessHost host = new();

    protected MatchTest()
    {
        SettingsFile.Main = new SettingsFile(DataFolder.File($"{Guid.NewGuid():N}.txt"));
        Chance.Seed(1);
        GameContent.Into(host);
    }
}
