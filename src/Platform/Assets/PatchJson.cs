using System.Text.Json;

namespace Ballclub.Platform.Assets;

/// <summary>One bundle of a patch list.</summary>
/// <param name="dir">Folder of the file on the server.</param>
/// <param name="bundleName">The packed folder in lower case with "_" for "/"; also the file's name without its ending.</param>
/// <param name="hash1">MD5 of the file, 32 lower-case digits: clients compare them as texts.</param>
/// <param name="hash2">MD5 of the unpacked content. Clients store it but don't check it.</param>
/// <param name="bytes">Size of the file.</param>
public sealed record PatchData(string dir, string bundleName, string hash1, string hash2, int bytes)
{
    /// <summary>True if the content is the same, even in another folder.</summary>
    public bool isEqual(PatchData other) => hash1 == other.hash1 && hash2 == other.hash2;
}

/// <summary>The list "patch.json": on a patch server the bundles that it offers, on a client those that it has downloaded.</summary>
public sealed class PatchJson
{
    /// <summary>Null until the first entry, so that an empty list is written as it was read.</summary>
    public List<PatchData>? patchData { get; set; }

    /// <summary>Null for the text "null". Throws a <see cref="JsonException"/> for a text that isn't JSON.</summary>
    public static PatchJson? Parse(string text) => JsonSerializer.Deserialize<PatchJson>(text);

    public string Write() => JsonSerializer.Serialize(this);

    public List<PatchData>? GetList() => patchData;
    public void Add(PatchData data) => (patchData ??= []).Add(data);
    public bool isExists(PatchData data) => GetData(data.bundleName) != null;
    public PatchData? GetData(string bundleName) => patchData?.Find(p => p.bundleName == bundleName);

    public void Delete(string bundleName)
    {
        if (GetData(bundleName) is { } entry) patchData!.Remove(entry);
    }

    public void UpdateData(PatchData data)
    {
        int known = patchData?.FindIndex(p => p.bundleName == data.bundleName) ?? -1;
        if (known < 0) Add(data);
        else patchData![known] = data;
    }
}
