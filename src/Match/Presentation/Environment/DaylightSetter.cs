using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;

namespace Ballclub.Vell.Model;

/// <summary>Sun, sky, haze and floodlights of the park, by the hour and the weather.</summary>
public sealed class DaylightSetter : Graphics.EnvSetter
{
    static readonly Lazy<Daylight[]> hours = new(static () =>
    {
        var all = Records.Read<Daylight>("Hours.tree", File.ReadAllText(ContentFolder.File("Stadiums", "Hours.tree")), []);
        return [all["day"], all["dusk"], all["night"]];
    });

    Daylight from = Daylight.Now, to = Daylight.Now;
    float changeTime, left;

    public override void Setting(float time, int weather, float changeTime)
    {
        int hour = Math.Clamp((int)time, 0, hours.Value.Length - 2);
        (from, to) = (Daylight.Now, Under(weather, Daylight.Between(hours.Value[hour], hours.Value[hour + 1], time - hour)));
        (this.changeTime, left) = (changeTime, changeTime);
        Daylight.Now = changeTime <= 0 ? to : Daylight.Between(from, to, 0);
    }

    public override void Changing(float deltaTime)
    {
        if (left <= 0) return;
        left = Math.Max(0, left - deltaTime);
        Daylight.Now.Mix(from, to, 1 - left / changeTime);
    }

    /// <summary>
    /// Clouds close the sky: light comes from all of it, and the sun throws hardly a shadow. The masts shine below them as ever.
    /// </summary>
    static Daylight Under(int weather, Daylight clear)
    {
        float cover = WeatherSettingData.ConvertWeatherType(weather) switch { WeatherType.Clouding => 0.85f, WeatherType.Drizzle => 1, _ => 0 };
        if (cover == 0) return clear;
        float sunless = cover * (1 - clear.lamps), bright = Vector3.Dot(clear.cloudLight, new(0.3f, 0.6f, 0.1f)) * (1.1f - 0.35f * cover);
        // The hour's own colour is hardly left in it.
        var grey = Vector3.Lerp(new Vector3(0.95f, 1, 1.06f) * bright, clear.cloudLight * bright, 0.15f);
        clear.skyLight = Vector3.Lerp(clear.skyLight, grey * 1.4f, sunless);
        clear.groundLight = Vector3.Lerp(clear.groundLight, grey * 0.7f, sunless);
        clear.sunLight *= 1 - 0.85f * sunless;
        clear.shadow *= 1 - 0.7f * sunless;
        clear.zenith = Vector3.Lerp(clear.zenith, grey * 0.5f, cover);
        clear.horizon = Vector3.Lerp(clear.horizon, grey * 0.75f, cover);
        clear.hazeLight = Vector3.Lerp(clear.hazeLight, grey * 0.7f, cover);
        clear.cloudLight = grey;
        clear.clouds = cover;
        clear.haze *= 1 + 2 * cover;
        clear.rain = cover < 1 ? 0 : 1;
        return clear;
    }
}
