using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Reads records from a server's JSON. The keys are the names of the fields; a missing field keeps its default value.</summary>
public static class JsonText
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, RespectNullableAnnotations = true };

    /// <summary>Returns null if the text isn't such a record, and logs the reason.</summary>
    public static T? Read<T>(string text) where T : class
    {
        try { return JsonSerializer.Deserialize<T>(text, options); }
        catch (JsonException e)
        {
            Log.Error($"{typeof(T).Name}: {e.Message}");
            return null;
        }
    }
}
