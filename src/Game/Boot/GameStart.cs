using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Host;
using Ballclub.Platform.Settings;
using Ballclub.Registry;

namespace Ballclub;

/// <summary>What a start of the program may ask for; everything else is as the player left it.</summary>
public sealed record StartOptions
{
    /// <summary>Begins with an empty data folder of its own, like on the first day. It goes with the program.</summary>
    public bool Fresh { get; set; }
    /// <summary>Another data folder than the usual one.</summary>
    public string? Data { get; set; }
    /// <summary>The same seed gives the same chances.</summary>
    public ulong Seed { get; set; } = 1;
    /// <summary>"kor" or "int"; stays the player's choice afterwards, as if made in the options.</summary>
    public string? Language { get; set; }
    /// <summary>Keys for developers work, and the servers of this machine carry out their commands.</summary>
    public bool Developer { get; set; }
}

/// <summary>
/// Puts the game together, in one place for every host: what is said here holds in the window, in a headless run, in
/// tours and in tests.
/// </summary>
public static class GameStart
{
    public static void Into(GameHost host, StartOptions options)
    {
        if (options.Fresh) PassingFolder.Use();
        else if (options.Data is { } data) DataFolder.Path = data;
        Chance.Seed(options.Seed);
        if (options.Language is { } language) GameSetting.language = language == "kor" ? LanguageType.KOR : LanguageType.CHI;
        Kinds.Register(typeof(GameStart).Assembly);
        GameContent.Into(host);
        Forget();
        Platform.Tours.Tour.Words["play"] = PlayingHand.Walk;
        Platform.Tours.Tour.Words["coach"] = Pupil.Walk;
        // Whatever else fails is logged and the game goes on. A scene that doesn't even start has nothing to show, and a match
        // that has failed once can't be trusted any more.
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

    /// <summary>The client's part of what an earlier host has left; <see cref="GameContent"/> forgets the rest.</summary>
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
