namespace Ballclub.Platform.Base;

/// <summary>The folder "content" with everything that the game shows and knows: beside the program, or above it in a checkout.</summary>
public static class ContentFolder
{
    static string? path;

    public static string Path
    {
        get => path ??= Search();
        set => path = value;
    }

    public static string File(params ReadOnlySpan<string> parts) => System.IO.Path.Combine([Path, .. parts]);

    static string Search()
    {
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder != null; folder = folder.Parent)
        {
            var content = System.IO.Path.Combine(folder.FullName, "content");
            if (Directory.Exists(content)) return content;
        }
        throw new DirectoryNotFoundException($"no folder 'content' beside or above {AppContext.BaseDirectory}");
    }
}
