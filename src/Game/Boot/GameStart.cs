using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;
using Ballclub.Registry;

namespace Ballclub;

/// <summary>Options for the start of the program. Without them, everything is as the player left it.</summary>
public sealed record StartOptions
{
    /// <summary>Starts with an empty data folder, as on the first day. The folder is deleted at the end of the program.</summary>
    public bool Fresh { get; set; }
    /// <summary>The data folder, if not the usual one.</summary>
    public string? Data { get; set; }
    /// <summary>Also writes the log into a file of the data folder.</summary>
    public bool KeepsLog { get; set; }
    /// <summary>The seed of all random numbers. The same seed repeats the same game.</summary>
    public ulong Seed { get; set; } = 1;
    /// <summary>"kor" or "int". This also becomes the player's setting.</summary>
    public string? Language { get; set; }
    /// <summary>Enables the keys for developers, and lets the servers on this machine carry out developers' commands.</summary>
    public bool Developer { get; set; }
}

/// <summary>Sets the game up for a host. The window, headless runs, tours and tests all use this, so they run the same game.</summary>
public static class GameStart
{
    public static void Into(GameHost host, StartOptions options)
    {
        if (options.Fresh) PassingFolder.Use();
        else if (options.Data is { } data) DataFolder.Path = data;
        // A passing folder is deleted at the end, so nobody could read the file.
        if (options.KeepsLog && !options.Fresh) ConsoleLog.Keep();
        Chance.Seed(options.Seed);
        if (options.Language is { } language) GameSetting.language = language == "kor" ? LanguageType.KOR : LanguageType.CHI;
        Kinds.Register(typeof(GameStart).Assembly);
        GameContent.Into(host);
        Forget();
        Platform.Tours.Tour.Words["play"] = PlayingHand.Walk;
        Platform.Tours.Tour.Words["coach"] = Pupil.Walk;
        // Other exceptions are only logged, and the game goes on. But a scene that can't start leaves nothing to show,
        // and a match that has failed once can't be trusted any more.
        host.World.Failed = static (source, e) =>
        {
            if (source is GamePlayScene or IScene and Component { HasStarted: false }) AppCrash.CrashProcess(e);
        };
        host.Ending += SettingsFile.Main.Flush;
        if (options.Developer)
        {
            AppMaster.appMgr.Object.Add<AppEditor>();
            DevLogManager.Active(AppMaster.appMgr.Object);
        }
    }

    /// <summary>Clears static data that an earlier host has left in the client. <see cref="GameContent"/> clears the rest.</summary>
    static void Forget()
    {
        AppData.Forget();
        RefreshUI.Destroy();
        Packet.UnlockAll();
        Packet.UnlockAllAX();
        MatchServerLink.Release();
        MissionNoticeUI.Forget();
        LocalMatch.Forget();
    }
}
