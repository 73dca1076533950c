using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>Reads records from the JSON of a server: keys are the names of the fields, what is missing keeps its default.</summary>
public static class JsonText
{
    static readonly JsonSerializerOptions options = new() { IncludeFields = true, RespectNullableAnnotations = true };

    /// <summary>Null for a text that holds no such record; the log says why.</summary>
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
