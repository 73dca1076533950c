using Ballclub.Platform.Assets;

namespace Ballclub.Tools.Check;

/// <summary>Packed bundles can be opened, and the patch list beside them describes them correctly.</summary>
sealed class BundleRule : IRule
{
    public void Check(CheckedContent content)
    {
        foreach (var file in content.Files("", "*" + Bundle.Ending))
            try { _ = new Bundle(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(Path.Combine(content.Folder, file))); }
            catch (FormatException e) { content.Report(file, 1, 1, e.Message); }
        foreach (var file in content.Files("", PatchList.FileName))
            content.Report(PatchList.Check(content.Folder, file));
    }
}
