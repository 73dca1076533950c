using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>The edition of this build, and the configuration that the login has read from the patch host.</summary>
public static partial class Config
{
    /// <summary>The league edition of a build.</summary>
    public enum ProjectType { NON, ZEV, RUA, OYT, TALU }

    static Uri? server;

    /// <summary>Used when there is no web server. Nothing listens at this address, so the sign-in reports that it can't connect.</summary>
    const string Nowhere = "http://127.0.0.1:9";

    /// <summary>
    /// Returns the address of the web server, or null while there is none; the code that starts the program sets this
    /// function. It is called when the address is first needed, because the servers start at the same time as the game, and
    /// again until it returns an address.
    /// </summary>
    public static Func<Uri?> FindServer { get; set; } = static () => new Uri("http://127.0.0.1:8080");

    /// <summary>True while <see cref="FindServer"/> would stop the picture, as the servers on this machine are still starting.</summary>
    public static Func<bool> IsServerStarting { get; set; } = static () => false;

    /// <summary>The disk fault, if any, that keeps the servers on this machine from starting.</summary>
    public static Publishing.DiskFault DiskFault { get; set; }

    /// <summary>Base address of the configuration, the patches and the publisher's services.</summary>
    public static string svrName
    {
        get => (server ??= FindServer())?.AbsoluteUri.TrimEnd('/') ?? Nowhere;
        set => server = new Uri(value);
    }

    public const string name = "config";
    public const string extName = "json";

    public static CFG.CommonData? commonConfig { get; set; }

    public static ProjectType project { get; private set; }
    /// <summary>True if the configuration and the server list come with the program and not from the patch host.</summary>
    public static bool isLocalConfig { get; private set; }
    public static bool isWithoutDH { get; private set; }
    public static int gameMaxInning { get; private set; } = Match.MatchLength.WithExtraInnings;

    public static bool isPatchMode => commonConfig is { patchMode: true };

    public static void OnProjectType(ProjectType type)
    {
        LOG("ProjectType : '{0}' > '{1}'", project, type);
        project = type;
    }

    public static void OnWithoutDH(bool value)
    {
        LOG("WithoutDH : {0} > {1}", isWithoutDH, value);
        isWithoutDH = value;
    }

    public static void OnGameMaxInning(int value)
    {
        LOG("GameMaxInning : {0} > {1}", gameMaxInning, value);
        gameMaxInning = value;
    }

    public static void LOG(string format, params ReadOnlySpan<object?> args) => Log.Info("[CONFIG] " + string.Format(format, args));
}

/// <summary>The only place that decides which edition this build is.</summary>
public static class AppConfig
{
    public static void Setting()
    {
        Config.OnProjectType(Config.ProjectType.ZEV);
        Config.OnWithoutDH(false);
        Config.OnGameMaxInning(Match.MatchLength.WithExtraInnings);
    }
}
