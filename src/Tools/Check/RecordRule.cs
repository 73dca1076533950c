using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tools.Check;

/// <summary>Lists of named records can be read: what people wear, the light of cards, the movements of camera shots.</summary>
sealed class RecordRule : IRule
{
    public static readonly Dictionary<string, Action<string, string, List<Fault>>> Files = new()
    {
        ["Models/Kits.tree"] = static (file, text, faults) => Records.Read<Kit>(file, text, faults),
        [CameraClip.File] = static (file, text, faults) => Records.Read<CameraClip>(file, text, faults),
        ["Models/Lights.tree"] = static (file, text, faults) => Records.Read<Daylight>(file, text, faults),
    };

    public void Check(CheckedContent content)
    {
        var faults = new List<Fault>();
        foreach (var (file, read) in Files)
            if (File.Exists(Path.Combine(content.Folder, file))) read(file, content.Read(file), faults);
        content.Report(faults);
    }
}
