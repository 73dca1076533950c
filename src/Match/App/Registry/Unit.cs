using System.Runtime.CompilerServices;
using Ballclub.Platform.Settings;

namespace Ballclub.Registry;

// Players' settings files contain the numbers of these three enumerations.

/// <summary>CHI means the international texts, which are English.</summary>
public enum LanguageType { KOR = 0, CHI = 1, Max }
public enum GraphicQualityType { High = 0, Middle = 1, Low = 2, Max }
public enum FrameRate { High = 0, Middle = 1, Low = 2, Max }

/// <summary>
/// A group of settings. Each value is stored in the settings file under the name of its group and its own name. It is read
/// from there every time, so it is never out of date.
/// </summary>
public abstract class Unit
{
    // PERF: the match reads some settings in every frame. Building their keys each time would create garbage.
    readonly Dictionary<string, string> keys = [];

    protected Unit()
    {
        foreach (var value in GetType().GetProperties()) Key(value.Name);
    }

    string Key(string name)
    {
        if (keys.TryGetValue(name, out var key)) return key;
        return keys[name] = $"Registry.{GetType().Name}_{name}";
    }

    protected int Number(int missing, [CallerMemberName] string name = "") => SettingsFile.Main.GetInt(Key(name), missing);
    protected bool Flag(bool missing, [CallerMemberName] string name = "") => Number(missing ? 1 : 0, name) > 0;
    protected float Volume([CallerMemberName] string name = "") => SettingsFile.Main.GetFloat(Key(name), 1);

    protected void Set(int value, [CallerMemberName] string name = "") => SettingsFile.Main.SetInt(Key(name), value);
    protected void Set(bool value, [CallerMemberName] string name = "") => Set(value ? 1 : 0, name);
    protected void Set(float value, [CallerMemberName] string name = "") => SettingsFile.Main.SetFloat(Key(name), value);
}
