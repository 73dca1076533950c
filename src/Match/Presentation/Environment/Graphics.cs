namespace Ballclub.Vell.Model;

/// <summary>
/// How a park looks. This depends on the quality that the player has chosen, on the weather of the match, and on the time of
/// day, which moves on with each half-inning. <see cref="EnvSetting"/> knows the hours, and setters apply them.
/// </summary>
public static partial class Graphics
{
    internal const string tag = "[M.GRPC]";

    public static EnvSetting? setting { get; set; }
    /// <summary>0 is the best quality.</summary>
    public static int quality { get; private set; }
    public static int weather { get; private set; }

    /// <summary>Called when a park has been loaded.</summary>
    public static void Register(EnvSetting obj)
    {
        if (setting != null) Log.Warning(tag, "Models.Grphics's Registered Setting object exists. It is overwritten.");
        setting = obj;
        (obj.quality, obj.weather) = (quality, weather);
        Tell("register", obj);
    }

    public static void Remove()
    {
        if (setting != null) Tell("remove", setting);
        setting = null;
    }

    static void Tell(string what, EnvSetting obj) => Log.Output(tag, $"Models.Grphics's Setting object {what}! : Key({obj.cfgKey}), Count({obj.timeSteps.Count})");

    public static void Search() => Registered()?.Search();

    /// <summary>
    /// Changes to the light of a half-inning. A time below 0 means the step's own time. <paramref name="force"/> applies the
    /// current step again.
    /// </summary>
    public static void Change(int step, float chgTime, bool force) => Registered()?.Apply(step, chgTime, force);

    static EnvSetting? Registered()
    {
        if (setting == null) Log.Error(tag, "Models.Grphics's Setting object isn't exists.");
        return setting;
    }

    // Quality and weather only take effect with the next change.
    public static void SetQuality(int v)
    {
        Log.Output(tag, $"Models.Grphics's Quality setting! ({quality} > {v})");
        quality = v;
        if (setting != null) setting.quality = v;
    }

    public static void SetWeather(int v)
    {
        Log.Output(tag, $"Models.Grphics's Weather setting! ({weather} > {v})");
        weather = v;
        if (setting != null) setting.weather = v;
    }
}
