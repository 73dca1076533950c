using System.Text;
using System.Text.Json;
using Ballclub.Platform.Base;

namespace Ballclub.Baker;

/// <summary>
/// "slices.json" beside the drawings of an atlas: which part of a sprite keeps its size when it is stretched, one number
/// or top, right, bottom and left, in units.
/// </summary>
public static class Slices
{
    public const string FileName = "slices.json";

    public static Dictionary<string, Margins> Read(string content, string folder, List<Fault> faults)
    {
        var found = new Dictionary<string, Margins>();
        var file = $"{folder}/{FileName}";
        var path = Path.Combine(content, file);
        if (!File.Exists(path)) return found;

        // ReadAllText removes the byte order mark that some editors write.
        var text = Encoding.UTF8.GetBytes(File.ReadAllText(path));
        var drawings = Directory.GetFiles(Path.Combine(content, folder), "*.svg").Select(static f => Path.GetFileNameWithoutExtension(f)).ToHashSet();
        var reader = new Utf8JsonReader(text);
        long start = 0;
        void Fault(long at, string message)
        {
            var before = text.AsSpan(0, (int)at);
            lock (faults) faults.Add(new Fault(file, before.Count((byte)'\n') + 1, before.Length - before.LastIndexOf((byte)'\n'), message));
        }
        try
        {
            if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw new JsonException("a list of names in {} belongs here");
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                start = reader.TokenStartIndex;
                var name = reader.GetString()!;
                if (!drawings.Contains(name)) Fault(start, $"no drawing '{name}' in this folder; {Platform.Base.Fault.Valid(name, drawings)}");
                if (found.ContainsKey(name)) Fault(start, $"'{name}' appears twice");
                reader.Read();
                var numbers = JsonSerializer.Deserialize<JsonElement>(ref reader);
                if (numbers.ValueKind == JsonValueKind.Number) found[name] = new(numbers.GetSingle(), numbers.GetSingle(), numbers.GetSingle(), numbers.GetSingle());
                else if (numbers.ValueKind == JsonValueKind.Array && numbers.EnumerateArray().ToArray() is { Length: 4 } four && four.All(static n => n.ValueKind == JsonValueKind.Number))
                    found[name] = new(four[0].GetSingle(), four[1].GetSingle(), four[2].GetSingle(), four[3].GetSingle());
                else Fault(start, $"'{name}' takes one number, or four: top, right, bottom, left");
            }
        }
        catch (JsonException e)
        {
            // The reader's own message ends with the line and column, which the fault already has.
            Fault(Math.Max(start, reader.TokenStartIndex), e.Message.Split(" LineNumber")[0]);
        }
        return found;
    }
}
