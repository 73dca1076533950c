namespace Ballclub.Platform.Canvas;

/// <summary>Finds the fonts on this machine that the game can use.</summary>
public static class FontFiles
{
    static readonly string[] folders =
        [Path.Combine(AppContext.BaseDirectory, "fonts"), "/usr/share/fonts/truetype/nanum", "/usr/share/fonts", "/usr/local/share/fonts", "/Library/Fonts", "/System/Library/Fonts",
         Of(Environment.SpecialFolder.Fonts), Path.Combine(Of(Environment.SpecialFolder.LocalApplicationData), "fonts"),
         Path.Combine(Of(Environment.SpecialFolder.LocalApplicationData), "Microsoft", "Windows", "Fonts")];
    static readonly EnumerationOptions everywhere = new() { RecurseSubdirectories = true };

    static string Of(Environment.SpecialFolder folder) => Environment.GetFolderPath(folder, Environment.SpecialFolderOption.DoNotVerify);

    /// <summary>Replacements for the game's own fonts. Those with Hangul come first.</summary>
    internal static string[] Others { get; } =
        ["malgunbd.ttf", "malgun.ttf", "AppleGothic.ttf", "NanumGothicBold.ttf", "NanumGothic.ttf", "UnDotumBold.ttf", "DejaVuSans-Bold.ttf", "LiberationSans-Bold.ttf", "NotoSans-Bold.ttf"];

    /// <summary>Why no text can be shown on this machine; null if a font was found.</summary>
    public static string? Obstacle { get; } =
        Array.Exists(["NanumSquareB.ttf", "NanumSquareEB.ttf", .. Others], static name => Locate(name) != null)
            ? null
            : "This machine has no font that the game can use. Install NanumSquareB.ttf and NanumSquareEB.ttf; on Debian, they are in the packages fonts-nanum and fonts-nanum-extra.";

    /// <summary>Finds the file of a font. Subfolders are searched too, since each system has its own.</summary>
    public static string? Locate(string name)
    {
        foreach (var folder in folders)
            if (File.Exists(Path.Combine(folder, name))) return Path.Combine(folder, name);
        foreach (var folder in folders)
            if (Directory.Exists(folder) && Directory.EnumerateFiles(folder, name, everywhere).FirstOrDefault() is { } file) return file;
        return null;
    }
}
