using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub;

public static class JsonFileWriter
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, WriteIndented = true };

    /// <summary>
    /// Writes a record to a JSON file and replaces an older one. Returns false if that fails. For null it does nothing and
    /// returns true.
    /// </summary>
    public static bool Write<T>(T? target, string path, string fileName)
    {
        if (target == null) return true;
        try
        {
            DataFolder.Replace(Path.Combine(path, fileName), JsonSerializer.Serialize(target, options) + Environment.NewLine);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or NotSupportedException)
        {
            Log.Error($"{fileName} can't be written: {e.Message}");
            return false;
        }
    }
}
