using Ballclub.Platform.Settings;

namespace Ballclub;

/// <summary>All values of a store in one object.</summary>
public abstract class DBBase;

/// <summary>A value, and the name of the setting in which it is saved.</summary>
public abstract class Cell<T>(string key, T value)
{
    public string key { get; private set; } = key;
    public T value { get; private set; } = value;

    public void Set(string key, T value) => (this.key, this.value) = (key, value);
    public void Set(Cell<T> other) => Set(other.key, other.value);
}

public sealed class IntDB(string key, int value) : Cell<int>(key, value);
public sealed class FloatDB(string key, float value) : Cell<float>(key, value);

public sealed class TestDBData(IntDB index, FloatDB value) : DBBase
{
    public readonly IntDB testValue_I = index;
    public readonly FloatDB testValue_F = value;
}

/// <summary>A store with two values, for tests.</summary>
public sealed class TestDB : IClientDB
{
    const string Index = "index", Value = "value";

    readonly string uniqueKey;

    public event GenerateKeyHandler genkey;
    public TestDBData data { get; }

    public TestDB(string uniqueKey, GenerateKeyHandler handle)
    {
        this.uniqueKey = uniqueKey;
        genkey = handle;
        data = new TestDBData(new IntDB(genkey(uniqueKey, Index), 0), new FloatDB(genkey(uniqueKey, Value), 0));
    }

    public void Load(int flag)
    {
        var (index, value) = (genkey(uniqueKey, Index), genkey(uniqueKey, Value));
        data.testValue_I.Set(index, SettingsFile.Main.GetInt(index));
        data.testValue_F.Set(value, SettingsFile.Main.GetFloat(value));
    }

    public void Save(int flag)
    {
        SettingsFile.Main.SetInt(data.testValue_I.key, data.testValue_I.value);
        SettingsFile.Main.SetFloat(data.testValue_F.key, data.testValue_F.value);
    }

    public void Clear(int flag)
    {
        SettingsFile.Main.Delete(data.testValue_I.key);
        SettingsFile.Main.Delete(data.testValue_F.key);
    }

    /// <summary>Takes over the names of the settings as well, so the values are saved where those of the record come from.</summary>
    public void Apply(DBBase record, int flag)
    {
        if (record is not TestDBData other) return;
        data.testValue_I.Set(other.testValue_I);
        data.testValue_F.Set(other.testValue_F);
    }

    public void Apply(IReadOnlyList<DBBase> records, int flag) { }
    public void OverLay(DBBase record, int flag) { }
}
