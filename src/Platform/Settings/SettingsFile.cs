namespace Ballclub.Platform.Settings;

/// <summary>
/// Named values that are kept in a file. A value can be read as soon as it is set; it is saved in the background, without a
/// wait for the caller. Reading never writes. A value that is read as another type counts as missing.
/// </summary>
public sealed class SettingsFile
{
    static SettingsFile? main;

    /// <summary>The settings in the data folder.</summary>
    public static SettingsFile Main
    {
        get => main ??= new SettingsFile(DataFolder.File("settings.txt"));
        set => main = value;
    }

    readonly Lock gate = new();
    readonly Dictionary<string, object> values;
    readonly string file;
    readonly ManualResetEventSlim idle = new(true);
    bool changed;

    public SettingsFile(string file)
    {
        this.file = file;
        values = Load();
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Flush();
    }

    public bool Has(string key)
    {
        lock (gate) return values.ContainsKey(key);
    }

    public int GetInt(string key, int missing = 0) => Get(key, missing);
    public float GetFloat(string key, float missing = 0) => Get(key, missing);
    public string GetText(string key, string missing = "") => Get(key, missing);

    public void SetInt(string key, int value) => Set(key, value);
    public void SetFloat(string key, float value) => Set(key, value);
    public void SetText(string key, string value) => Set(key, value);

    public void Delete(string key)
    {
        lock (gate)
            if (values.Remove(key)) Save();
    }

    /// <summary>Waits until everything is on the disk.</summary>
    public void Flush() => idle.Wait();

    T Get<T>(string key, T missing)
    {
        lock (gate) return values.TryGetValue(key, out var value) && value is T found ? found : missing;
    }

    void Set<T>(string key, T value) where T : notnull
    {
        if (key.Length == 0 || key.AsSpan().IndexOfAny("=\r\n") >= 0) throw new ArgumentException($"'{key}' can't name a setting: no line ends, no '='");
        lock (gate)
        {
            if (values.TryGetValue(key, out var old) && old.Equals(value)) return;
            values[key] = value;
            Save();
        }
    }

    // The disk may be slow, so another thread writes the file. All changes that are made meanwhile are written together afterwards.
    void Save()
    {
        changed = true;
        if (!idle.IsSet) return;
        idle.Reset();
        ThreadPool.UnsafeQueueUserWorkItem(static settings => settings.Write(), this, preferLocal: false);
    }

    void Write()
    {
        while (true)
        {
            string text;
            lock (gate)
            {
                if (!changed)
                {
                    idle.Set();
                    return;
                }
                changed = false;
                text = SettingsText.Write(values);
            }
            try { DataFolder.Replace(file, text); }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Error($"settings can't be saved: {e.Message}"); }
        }
    }

    Dictionary<string, object> Load()
    {
        if (!File.Exists(file)) return [];
        string text;
        try { text = File.ReadAllText(file); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the settings can't be read, so the usual ones count: {e.Message}");
            return [];
        }
        var faults = new List<Fault>();
        var read = SettingsText.Read(Path.GetFileName(file), text, faults);
        if (faults.Count == 0) return read;

        // The next time the file is written, lines that couldn't be read are lost. So this keeps a copy of the player's file.
        int number = 1;
        string copy;
        do copy = $"{file}.broken{number++}"; while (File.Exists(copy));
        foreach (var fault in faults) Log.Warning(fault.ToString());
        try { File.Copy(file, copy); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the rest of the settings counts; the file as it was can't be kept: {e.Message}");
            return read;
        }
        Log.Warning($"the rest of the settings counts; the file as it was is kept as {Path.GetFileName(copy)}");
        return read;
    }
}
