using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Input;
using Ballclub.Platform.World;
using Ballclub.Registry;
using Ballclub.Vell.Model;

namespace Ballclub.Tools;

/// <summary>Sets the light for a picture: "--hour dusk --weather drizzle --quality low".</summary>
static class ParkHour
{
    /// <summary>
    /// The light is that of the loaded ballpark at this hour; on a bare lawn it is the common light of all ballparks. "card" is
    /// the light of cards.
    /// </summary>
    public static void Set(string hour, string? weather = null, string? quality = null)
    {
        if (hour == "card")
        {
            Daylight.Now = Records.Read<Daylight>("Lights.tree", File.ReadAllText(ContentFolder.File("Models", "Lights.tree")), [])[hour];
            return;
        }
        // What a ballpark logs about its light is only useful in a match. On a bare lawn, it warns of missing lamps and windows.
        var least = Log.Least;
        Log.Least = LogLevel.Error;
        if (Graphics.setting == null) Library.Main.Build("Stadiums/Hours")!.Wake();
        var level = Named<GraphicQualityType>(quality ?? "High");
        Graphics.SetQuality((int)level);
        // The quality also applies to people and their shadows.
        if (quality != null) (Screen.Quality, Screen.Shadows) = (GameSetting.ConvertByQuality(level), level == 0 ? ShadowKind.All : ShadowKind.HardOnly);
        // The table of the weather begins with 1.
        Graphics.SetWeather((int)Named<WeatherType>(weather ?? "Sunny") + 1);
        float time = (float)Named<Daytime>(hour);
        Graphics.Change(Graphics.setting!.timeSteps.TakeWhile(step => step.keyTime < time).Count(), 0, true);
        Log.Least = least;
        GameWorld.Current.RunLates();
    }

    static T Named<T>(string word) where T : struct, Enum => (T)(Values.Read(typeof(T), word, out var fault) ?? throw new UseException(fault!));
}
