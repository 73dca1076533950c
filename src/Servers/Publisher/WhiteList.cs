using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub.Servers.Publisher;

/// <summary>The members who play while the game is closed for all others: { "whiteList": ["123456789012"] }.</summary>
static class WhiteList
{
    public const string Name = "whitelist";

    sealed record Members(string[]? whiteList);

    /// <summary>Read anew each time, so an operator may change it at any moment.</summary>
    public static bool Has(string folder, string member)
    {
        string file = Path.Combine(folder, $"{Name}.json");
        if (!File.Exists(file)) return false;
        try { return JsonSerializer.Deserialize<Members>(File.ReadAllText(file))?.whiteList?.Contains(member) == true; }
        catch (Exception e) when (e is JsonException or IOException)
        {
            Log.Error($"{file}: {e.Message}");
            return false;
        }
    }
}
