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

    /// <summary>Clear, cloudy, rain: the sky closes, and the sun loses to it.</summary>
    static Daylight Under(int weather, Daylight clear)
    {
        float cover = weather switch { 2 => 0.5f, 3 => 0.9f, _ => 0 };
        if (cover == 0) return clear;
        var grey = clear.skyLight;
        clear.sunLight *= 1 - 0.55f * cover;
        clear.skyLight *= 1 + 0.35f * cover;
        clear.zenith = System.Numerics.Vector3.Lerp(clear.zenith, grey * 0.8f, cover * 0.8f);
        clear.horizon = System.Numerics.Vector3.Lerp(clear.horizon, grey, cover * 0.8f);
        clear.clouds = Maths.Lerp(clear.clouds, 0.95f, cover);
        clear.haze *= 1 + 2 * cover;
        clear.shadow *= 1 - 0.6f * cover;
        clear.stars *= 1 - cover;
        return clear;
    }
}
