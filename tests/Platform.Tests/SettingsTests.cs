/*
 * Checks that settings survive a restart, a damaged file, several writers at once and a process
 * killed while saving. Each test has its own temporary folder, which Dispose deletes. Set methods
 * change the values in memory, Flush writes them, and a new SettingsFile on the same path plays
 * the part of a restart. For the kill, one test starts this same test program again to run only
 * Writes_without_end, and the two processes share nothing but files in that folder.
 */
using System.Diagnostics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;

namespace Ballclub.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("settings").FullName;
    string FileName => Path.Combine(folder, "settings.txt");

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Values_are_there_at_once_and_after_a_restart()
    {
        var settings = new SettingsFile(FileName);
        Assert.Equal((7, 0.5f, "none"), (settings.GetInt("a", 7), settings.GetFloat("b", 0.5f), settings.GetText("c", "none")));
        settings.Flush();
        // Asking for a missing value returns the default without storing it, so Flush has nothing
        // to write.
        Assert.False(File.Exists(FileName));

        settings.SetInt("Registry.SystemUnit_touchSens", -30);
        settings.SetFloat("volume", 0.1f);
        settings.SetText("note", "두 \"줄\"\r\n= 2 lines");
        settings.SetInt("gone", 1);
        settings.Delete("gone");
        // A line of the file has the form "int name = value", so a name with an equals sign is
        // refused.
        Assert.Throws<ArgumentException>(() => settings.SetInt("a = b", 1));
        // The first pass reads the values from memory. The loop then flushes and opens the file
        // anew, so the second pass reads what was saved.
        for (int i = 0; i < 2; i++, settings.Flush(), settings = new SettingsFile(FileName))
        {
            Assert.Equal((-30, 0.1f, "두 \"줄\"\r\n= 2 lines"), (settings.GetInt("Registry.SystemUnit_touchSens"), settings.GetFloat("volume"), settings.GetText("note")));
            // "note" holds a text, so asking for it as a number gives the default, 5.
            Assert.Equal((true, false, 5), (settings.Has("note"), settings.Has("gone"), settings.GetInt("note", 5)));
        }
    }

    [Fact]
    public void When_two_programs_save_at_once_the_file_of_one_is_kept_complete()
    {
        // Each text has its own letter and length, so a mixture of two, or one cut short, would
        // match none of them.
        var texts = Enumerable.Range(0, 4).Select(static i => new string((char)('a' + i), 20000 + i)).ToArray();
        Parallel.For(0, 40, i => DataFolder.Replace(FileName, texts[i % texts.Length]));
        Assert.Contains(File.ReadAllText(FileName), texts);
        Assert.Equal([FileName], Directory.GetFiles(folder));
    }

    [Fact]
    public void A_damaged_file_is_reported_and_kept_and_its_good_lines_are_read()
    {
        const string broken = "int a = 1\nfloat b = much\nflaot c = 1\nint d\ntext e = \"open\ntext f = \"good\"\n";
        File.WriteAllText(FileName, broken);
        List<string> lines;
        SettingsFile settings;
        using (Log.Capture(out lines)) settings = new SettingsFile(FileName);
        Assert.Equal([
            "settings.txt(2,11): 'much' should be a number such as 0.5",
            "settings.txt(3,1): 'flaot' should be int, float or text",
            "settings.txt(4,5): expected 'int name = value'",
            "settings.txt(5,10): '\"open' should be a text in quotes such as \"Kim\"",
            "the rest of the settings counts; the file as it was is kept as settings.txt.broken1"], lines);
        settings.SetInt("a", 2);
        settings.Flush();
        Assert.Equal((2, "good"), (settings.GetInt("a"), settings.GetText("f")));
        // The flush above has written settings.txt anew, but the copy must still hold the damaged
        // text unchanged.
        Assert.Equal(broken, File.ReadAllText(FileName + ".broken1"));
    }

    /// <summary>
    /// Saves growing numbers until it is killed, and writes into a second file which of them are safe. Only the test
    /// below runs it, in a process of its own.
    /// </summary>
    [Fact(Explicit = true)]
    public void Writes_without_end()
    {
        var settings = new SettingsFile(Environment.GetEnvironmentVariable("BALLCLUB_TEST_SETTINGS")!);
        var safe = Environment.GetEnvironmentVariable("BALLCLUB_TEST_SETTINGS") + ".safe";
        for (int i = 1; ; i++)
        {
            // The length changes with each round, 37, 74 and so on below 20000, so that a kill can
            // meet files of many sizes.
            settings.SetText("padding", new string('x', i * 37 % 20000));
            settings.SetInt("count", i);
            settings.Flush();
            // Written only after Flush has returned, so the settings file must hold at least this
            // number. The semicolon comes last and shows that the number is complete.
            if (i % 5 == 0) File.WriteAllText(safe, $"{i};");
        }
    }

    [Fact]
    public void A_program_that_is_killed_while_it_saves_loses_no_settings()
    {
        var chance = new Random(5);
        for (int round = 0; round < 6; round++)
        {
            var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardOutput = true, RedirectStandardError = true };
            if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet") start.ArgumentList.Add(typeof(SettingsTests).Assembly.Location);
            foreach (var word in (string[])["-explicit", "only", "-method", $"{typeof(SettingsTests).FullName}.{nameof(Writes_without_end)}"]) start.ArgumentList.Add(word);
            start.Environment["BALLCLUB_TEST_SETTINGS"] = FileName;
            // Temporary files that the killed process leaves behind are deleted with the folder of this test.
            start.Environment["TMPDIR"] = folder;
            // Without this, the file of the round before would pass for a sign that the new writer
            // is already saving. The settings file itself stays, so each later writer starts from
            // what a kill left.
            File.Delete(FileName + ".safe");
            using var writer = Process.Start(start)!;
            // A whole minute, as the machine may be busy with all the other tests.
            Assert.True(SpinWait.SpinUntil(() => File.Exists(FileName + ".safe") || writer.HasExited, 60_000) && !writer.HasExited, "the writer never wrote");
            Thread.Sleep(chance.Next(30));
            writer.Kill();
            // Kill doesn't wait for the process to end, and the files mustn't change while they
            // are read below.
            writer.WaitForExit();

            List<string> lines;
            int count, last = 0;
            using (Log.Capture(out lines)) count = new SettingsFile(FileName).GetInt("count");
            Assert.Empty(lines);
            var safe = File.ReadAllText(FileName + ".safe");
            // The kill can also hit this file. "15;" gives 15, but an empty file or a "15" without
            // its semicolon leaves last at 0, and the check below then asks for nothing.
            if (safe.EndsWith(';')) last = int.Parse(safe[..^1]);
            // The count may be higher, as the writer notes only every fifth number: after "15;" it
            // may have saved 17.
            Assert.True(count >= last, $"the file has {count}, but {last} was already safe");
        }
    }
}
