namespace Ballclub.Platform.Settings;

/// <summary>A temporary data folder for one run. It is empty at first, and deleted when the program ends or creates another one.</summary>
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
        // Settings that are still being written to the disk would create the folder again.
        SettingsFile.Main.Flush();
        try { Directory.Delete(folder!, true); }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException) { Log.Warning($"{folder} stays: {e.Message}"); }
    }
}
