namespace Ballclub.Platform.Settings;

/// <summary>A data folder for one run: new and empty, and gone with the program or when the next one is made.</summary>
public static class PassingFolder
{
    static string? folder;

    public static void Use()
    {
        if (folder == null) AppDomain.CurrentDomain.ProcessExit += static (_, _) => Drop();
        else Drop();
        folder = DataFolder.Path = Directory.CreateTempSubdirectory("ballclub-").FullName;
        SettingsFile.Main = new SettingsFile(DataFolder.File("settings.txt"));
    }

    static void Drop()
    {
        // What is still on its way to the disk would bring the folder back.
        SettingsFile.Main.Flush();
        try { Directory.Delete(folder!, true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"{folder} stays: {e.Message}"); }
    }
}
