using Ballclub.Platform.Base;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

/// <summary>The game in a headless host with settings of its own. Nothing here touches the data of whoever runs the tests.</summary>
public abstract class GameTest
{
    protected readonly HeadlessHost host = new();

    protected GameTest()
    {
        SettingsFile.Main = new SettingsFile(DataFolder.File($"{Guid.NewGuid():N}.txt"));
        GameStart.Into(host, new StartOptions());
        GameSetting.language = Registry.LanguageType.CHI;
    }
}
