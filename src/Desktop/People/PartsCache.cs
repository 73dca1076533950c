using System.Security.Cryptography;
using System.Text;
using Ballclub.Platform.Base;

namespace Ballclub.Desktop.People;

/// <summary>Stores the finished meshes of people in a file, so that the next start is fast. A damaged file is ignored.</summary>
sealed class PartsCache(string file)
{
    /// <summary>Returns each piece with its levels of detail; null if everything must be created again.</summary>
    public List<(string Part, PartMesh[] Levels)>? Read()
    {
        if (!File.Exists(file)) return null;
        try
        {
            var data = File.ReadAllBytes(file);
            const int head = SHA256.HashSizeInBytes;
            if (data.Length > head && SHA256.HashData(data.AsSpan(head)).AsSpan().SequenceEqual(data.AsSpan(0, head)))
            {
                using var reader = new BinaryReader(new MemoryStream(data, head, data.Length - head));
                return [.. Enumerable.Range(0, reader.ReadInt32()).Select(_ => (reader.ReadString(), Enumerable.Range(0, Wardrobe.Levels).Select(_ => PartMesh.Read(reader)).ToArray()))];
            }
            Log.Warning($"{file} is damaged and is made anew");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"{file} can't be read: {e.Message}"); }
        return null;
    }

    /// <summary>Writes the file, and deletes those of older versions.</summary>
    public void Keep(IReadOnlyDictionary<string, List<PartMesh[]>> parts)
    {
        using var memory = new MemoryStream();
        using (var writer = new BinaryWriter(memory, Encoding.UTF8, leaveOpen: true))
        {
            writer.Write(parts.Values.Sum(static p => p.Count));
            foreach (var (name, pieces) in parts)
                foreach (var levels in pieces)
                {
                    writer.Write(name);
                    foreach (var mesh in levels) mesh.Write(writer);
                }
        }
        var data = memory.ToArray();
        try
        {
            if (Directory.Exists(Path.GetDirectoryName(file)))
                foreach (var old in Directory.GetFiles(Path.GetDirectoryName(file)!, "parts-*.bin")) File.Delete(old);
            DataFolder.Replace(file, [.. SHA256.HashData(data), .. data]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Without the file, the next start just takes some seconds longer.
            Log.Warning($"the shapes of people could not be kept: {e.Message}");
        }
    }
}
