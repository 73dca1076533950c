using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>Runs the real program from its start on, with tours that can also be watched in a window.</summary>
public class StartTests
{
    /// <summary>
    /// How often the game is killed during its first start, each time at another moment. BALLCLUB_KILLS=40 takes some minutes.
    /// </summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 1;

    static string FileOf(string tour) => Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "tours", tour);

    // The date and the seed are fixed, because events and matches depend on them. So the result doesn't depend on the day of the test.
    static Process Start(string file, string data, params string[] options) => Process.Start(new ProcessStartInfo("dotnet",
        [typeof(Options).Assembly.Location, "--headless", "--date", "2026-12-24", "--seed", $"{TestSeed.Value}", "--lang", "int", "--data", data, "--tour", file, .. options])
    {
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    /// <summary>Plays a tour to its end, and returns the errors that were logged.</summary>
    static string Walk(string tour, string data, params string[] options)
    {
        using var program = Start(FileOf(tour), data, options);
        var errors = program.StandardError.ReadToEndAsync();
        string said = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        int failed = said.IndexOf("FAILED", StringComparison.Ordinal);
        Assert.True(program.ExitCode == 0, failed < 0 ? errors.Result : said[failed..]);
        // The program logs this when a screen asks a table for a missing row. The screen then shows something wrong or nothing.
        Assert.DoesNotContain("is not exists", errors.Result);
        // The steps of signing in and downloading are written there too, though they aren't errors.
        return string.Join('\n', errors.Result.Split('\n').Where(static line => !line.StartsWith("##Login_") && !line.StartsWith("#patch")));
    }

    [Theory]
    [InlineData("No folder can be made", "--data", "{file}/club")]
    [InlineData("no club 'Atlantis'; there are Quillport Kites", "--fresh", "--match", "--clubs", "1", "Atlantis")]
    public void A_mistake_in_the_options_is_explained_in_a_sentence(string sentence, params string[] options)
    {
        // The cases run at the same time, so each needs a file of its own.
        string file = DataFolder.File(Path.GetRandomFileName());
        File.WriteAllText(file, "");
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--headless", .. options.Select(o => o.Replace("{file}", file))]) { RedirectStandardError = true, RedirectStandardOutput = true })!;
        _ = program.StandardOutput.ReadToEndAsync();
        string said = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(2, program.ExitCode);
        Assert.Contains(sentence, said);
        Assert.DoesNotContain("   at ", said);
    }

    /// <summary>Without a screen, the window library would simply crash.</summary>
    [Theory]
    [InlineData(":987", "", "No window can be opened on this screen")]
    [InlineData("", "wayland-0", "xwayland")]
    [InlineData("", "", "There is no screen here")]
    public void A_player_without_a_screen_is_told_why_no_window_opens(string display, string wayland, string sentence)
    {
        if (!OperatingSystem.IsLinux()) return;
        var start = new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--fresh"]) { RedirectStandardError = true };
        (start.Environment["DISPLAY"], start.Environment["WAYLAND_DISPLAY"]) = (display, wayland);
        using var program = Process.Start(start)!;
        string said = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(1, program.ExitCode);
        Assert.Contains(sentence, said);
    }

    /// <summary>For the program, writing to a closed terminal fails in the same way as writing to a full disk.</summary>
    [Fact]
    public void A_game_whose_log_cannot_be_written_goes_on()
    {
        if (!File.Exists("/dev/full")) return;
        using var program = Process.Start("sh", ["-c", "exec dotnet \"$0\" --headless --fresh --demo 60 > /dev/full 2>&1", typeof(Options).Assembly.Location]);
        bool hasEnded = program.WaitForExit(TimeSpan.FromMinutes(1));
        if (!hasEnded) program.Kill();
        Assert.True(hasEnded);
        Assert.Equal(0, program.ExitCode);
    }

    /// <summary>
    /// When a terminal is closed, the game is asked to end twice within a moment: by the shell and by the system. In this test,
    /// that happens while its servers are still starting.
    /// </summary>
    [Fact]
    public void A_game_whose_terminal_is_closed_deletes_its_temporary_folder()
    {
        if (OperatingSystem.IsWindows()) return;
        string folder = Directory.CreateDirectory(DataFolder.File("passing")).FullName;
        var start = new ProcessStartInfo("dotnet", [typeof(Options).Assembly.Location, "--headless", "--fresh"]) { RedirectStandardOutput = true };
        start.Environment["TMPDIR"] = folder;
        using var program = Process.Start(start)!;
        while (program.StandardOutput.ReadLine() is { } line && !line.Contains("[SCENE]")) { }
        Assert.Single(Directory.GetDirectories(folder, "ballclub-*"));
        using var closing = Process.Start("kill", ["-HUP", $"{program.Id}", $"{program.Id}"]);
        program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        Assert.Equal(0, program.ExitCode);
        Assert.Empty(Directory.GetDirectories(folder, "ballclub-*"));
    }

    /// <summary>A log that has grown long is moved away at the next start, but not while its game is still running.</summary>
    [Fact]
    public void A_second_start_with_the_same_club_ends_and_leaves_the_log_to_the_first()
    {
        string data = DataFolder.File("twice"), log = Path.Combine(data, "ConsoleLog.txt");
        ProcessStartInfo Game() => new("dotnet", [typeof(Options).Assembly.Location, "--headless", "--data", data]) { RedirectStandardOutput = true, RedirectStandardError = true };
        using var first = Process.Start(Game())!;
        _ = first.StandardError.ReadToEndAsync();
        while (first.StandardOutput.ReadLine() is { } line && !line.Contains("[SCENE]")) { }
        using (var file = File.Open(log, FileMode.Open, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete)) file.SetLength(5 << 20);

        using var second = Process.Start(Game())!;
        _ = second.StandardOutput.ReadToEndAsync();
        Assert.Contains("This club is already open", second.StandardError.ReadToEnd());
        second.WaitForExit();
        Assert.Equal(1, second.ExitCode);
        first.Kill();
        first.WaitForExit();
        Assert.Contains("[SCENE]", File.ReadAllText(log));
        Assert.Single(File.ReadLines(log), static line => line.Contains("Ballclub 1.0.0"));
    }

    /// <summary>The game refuses a damaged bundle at each start, so the servers have to repair it the next time they start.</summary>
    [Fact]
    public void A_damaged_bundle_is_packed_again()
    {
        string bundles = HomeServers.Pack(DataFolder.File("league", "bundles"))!;
        string[] files = Directory.GetFiles(bundles, "*.g", SearchOption.AllDirectories);
        File.WriteAllText(files[0], "noise");
        File.Delete(files[1]);
        Assert.Equal(bundles, HomeServers.Pack(bundles));
        Assert.Empty(PatchList.Check(bundles, PatchList.FileName));
    }

    [Fact]
    public void A_new_player_reaches_the_lobby_and_later_returns_there_without_a_press()
    {
        string data = DataFolder.File("player");
        Assert.Empty(Walk("first-start.txt", data));
        // Players send this file when something has gone wrong.
        string log = File.ReadAllText(Path.Combine(data, "ConsoleLog.txt"));
        foreach (string part in (string[])["Ballclub 1.0.0, commit ", "[PRESS] TermsDialogUI/agree", "#Network Send R_LOBBY_ENTER"]) Assert.Contains(part, log);
        // This one only has exceptions.
        Assert.False(File.Exists(Path.Combine(data, "GameLog.txt")));
        // The club is found even without the settings, since the key of a guest's account is stored in two places.
        File.Delete(Path.Combine(data, "settings.txt"));
        Walk("signed-in-again.txt", data);
        Walk("second-start.txt", data);
        Walk("mail.txt", data);
        Walk("team-and-options.txt", data);
        Walk("first-pack.txt", data);
        Walk("lineup.txt", data);
        Walk("combine.txt", data);
    }

    /// <summary>
    /// Everything is done with presses: first half an inning in the field and half an inning at bat, then the first stage of the
    /// campaign. After a restart, the server still has its result.
    /// </summary>
    [Fact]
    public void A_match_can_be_played_and_a_stage_is_won()
    {
        string data = DataFolder.File("match");
        Walk("match.txt", data, "--match", "--seed", "7");
        Walk("first-start.txt", data);
        Walk("campaign.txt", data);
        Walk("campaign-again.txt", data);
    }

    /// <summary>Kills the program as soon as it has done the given step of its tour, so that it can't finish anything.</summary>
    static void Kill(string[] tour, string data, string lastStep)
    {
        var file = DataFolder.File("killed.txt");
        File.WriteAllLines(file, [.. tour, lastStep, "seconds 600"]);
        using var program = Start(file, data);
        _ = program.StandardError.ReadToEndAsync();
        var said = new List<string>();
        while (program.StandardOutput.ReadLine() is { } line && line != lastStep) said.Add(line);
        Assert.False(program.HasExited, string.Join('\n', said.SkipWhile(static line => !line.StartsWith("FAILED"))));
        program.Kill();
        program.WaitForExit();
    }

    [Fact]
    public void A_player_who_reads_and_taps_quickly_soon_comes_to_bat()
    {
        string lessons = DataFolder.File("lessons-before-the-match.txt");
        File.WriteAllLines(lessons, [.. File.ReadLines(FileOf("tutorial.txt")).TakeWhile(static step => !step.StartsWith("coach")), "coach 43"]);
        Walk(lessons, DataFolder.File("brisk"));
    }

    [Fact]
    public void The_coach_finishes_her_lessons_however_often_the_game_is_killed()
    {
        string data = DataFolder.File("pupil");
        string[] way = [.. File.ReadLines(FileOf("tutorial.txt")).TakeWhile(static step => !step.StartsWith("coach"))], back = ["within 40", "scene LobbyScene"];
        foreach (var (step, words) in ((int, string)[])[(6, "class of 2021"), (20, "Begin with the starter"), (45, "Now to the mound")])
        {
            Kill(way, data, $"coach {step}");
            // The coach repeats the words at which she was interrupted.
            way = [.. back, "within 20", $"see {words}", "within 1500"];
        }
        string rest = DataFolder.File("rest-of-lessons.txt");
        File.WriteAllLines(rest, [.. way, "coach end", "wait LobbySceneUI"]);
        Walk(rest, data);
    }

    [Fact]
    public void Changes_to_players_are_still_there_after_a_restart()
    {
        string data = DataFolder.File("players");
        Walk("first-start.txt", data);
        Arrange("players.sql", data);
        Walk("players.txt", data);
        Walk("players-again.txt", data);
    }

    [Fact]
    public void A_club_keeps_what_it_has_developed_and_bought()
    {
        string data = DataFolder.File("club");
        Walk("first-start.txt", data);
        Walk("club.txt", data, "--developer");
        Walk("club-again.txt", data);
        Assert.Empty(Walk("shop.txt", data, "--developer"));
        Walk("shop-again.txt", data);
    }

    [Fact]
    public void Events_long_term_goals_and_VIP_levels_give_their_rewards()
    {
        string data = DataFolder.File("events");
        Walk("first-start.txt", data);
        Walk("events.txt", data, "--developer");
    }

    [Fact]
    public void A_new_player_who_presses_everything_finds_his_way_back()
    {
        string data = DataFolder.File("hour");
        Walk("first-start.txt", data);
        Walk("first-hour.txt", data);
    }

    /// <summary>
    /// This player also changes his mind: he takes another club, cancels games, gives up a season and looks for other opponents.
    /// </summary>
    [Fact]
    public void A_player_who_presses_everything_in_game_modes_events_and_the_shop_finds_his_way_back()
    {
        string data = DataFolder.File("modes");
        Walk("first-start.txt", data);
        Walk("season-given-up.txt", data);
        Walk("ranked-revenge.txt", data);
        Walk("second-hour.txt", data, "--developer");
        Walk("match-ways.txt", data, "--match", "--seed", "7");
    }

    [Fact]
    public void Tendencies_and_equipment_of_players_are_still_there_after_a_restart()
    {
        string data = DataFolder.File("gear");
        Walk("first-start.txt", data);
        Arrange("gear.sql", data);
        // The same tours work in any language.
        Walk("gear.txt", data, "--lang", "kor");
        Walk("gear-again.txt", data, "--lang", "kor");
    }

    /// <summary>Between two starts of the program, gives the account what the next tour needs.</summary>
    static void Arrange(string script, string data)
    {
        using var store = new GameStore(Path.Combine(data, "league", "league.db"));
        store.Db.Run(File.ReadAllText(FileOf(script)));
    }

    [Fact]
    public void A_stage_is_won_from_the_lobby_to_its_reward()
    {
        string data = DataFolder.File("campaign");
        Walk("first-start.txt", data);
        Walk("campaign.txt", data);
    }

    [Fact]
    public void A_season_is_played_from_the_choice_of_a_club_to_the_next_season()
    {
        string data = DataFolder.File("season");
        Walk("first-start.txt", data);
        Walk("season.txt", data);
    }

    [Fact]
    public void All_pages_of_a_harder_season_can_be_opened_after_ten_rounds()
    {
        string data = DataFolder.File("later");
        Walk("first-start.txt", data);
        Arrange("season-later.sql", data);
        Walk("season-later.txt", data);
    }

    [Fact]
    public void A_season_game_is_joined_and_played_and_the_season_goes_on()
    {
        string data = DataFolder.File("joined");
        Walk("first-start.txt", data);
        Walk("season-joined.txt", data);
    }

    [Fact]
    public void A_ranked_match_is_watched_from_the_lobby_to_its_result()
    {
        string data = DataFolder.File("ranked");
        Walk("first-start.txt", data);
        Walk("ranked.txt", data);
    }

    [Fact]
    public void Ranks_are_rewarded_each_day_each_week_and_each_season()
    {
        string data = DataFolder.File("ranks");
        Walk("first-start.txt", data);
        Walk("ranked-later.txt", data);
    }

    [Fact]
    public void When_the_first_start_is_killed_at_any_moment_the_next_one_goes_on()
    {
        var steps = File.ReadAllLines(FileOf("first-start.txt"));
        // The steps from which the next start may go on, the latest one first.
        string[] places = ["scene LobbyScene", "wait LoginSceneUI.goGameStart", "wait MessageBoxUI", "wait LoginSceneUI.loginObj", "wait TermsDialogUI"];
        var chance = new Chance(7);
        for (int i = 0; i < kills; i++)
        {
            string data = DataFolder.File($"killed-{i}"), rest = DataFolder.File("rest.txt");
            int line = chance.Range(1, 400);
            using (var program = Start(FileOf("first-start.txt"), data))
            {
                _ = program.StandardError.ReadToEndAsync();
                for (int read = 0; read < line && program.StandardOutput.ReadLine() != null; read++) { }
                program.Kill();
                program.WaitForExit();
            }
            Assert.True(Array.Exists(places, place =>
            {
                File.WriteAllLines(rest, ["within 40", .. steps.SkipWhile(step => step != place), "see 50,000"]);
                using var program = Start(rest, data);
                _ = program.StandardError.ReadToEndAsync();
                program.StandardOutput.ReadToEnd();
                program.WaitForExit();
                return program.ExitCode == 0;
            }), $"killed after line {line} of its log, the game no longer reaches the lobby");
        }
    }
}
