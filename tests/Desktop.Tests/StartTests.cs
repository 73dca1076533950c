using System.Diagnostics;
using Ballclub.Desktop;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Servers.Store;

namespace Ballclub.Tests;

/// <summary>The program itself, from its start to the lobby, by the tours that anybody can watch in a window.</summary>
public class StartTests
{
    /// <summary>One in everyday runs, each time at another moment; BALLCLUB_KILLS=40 takes some minutes.</summary>
    static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("BALLCLUB_KILLS"), out int n) ? n : 1;

    static string FileOf(string tour) => Path.Combine(Path.GetDirectoryName(ContentFolder.Path)!, "tests", "tours", tour);

    // On the same day with the same chances: what is on at the park and how a match goes must not depend on when somebody tests.
    static Process Start(string file, string data, params string[] options) => Process.Start(new ProcessStartInfo("dotnet",
        [typeof(Options).Assembly.Location, "--headless", "--date", "2026-12-24", "--seed", $"{TestSeed.Value}", "--lang", "int", "--data", data, "--tour", file, .. options])
    {
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    /// <summary>Answers with the errors that were logged on the way.</summary>
    static string Walk(string tour, string data, params string[] options)
    {
        using var program = Start(FileOf(tour), data, options);
        var errors = program.StandardError.ReadToEndAsync();
        string said = program.StandardOutput.ReadToEnd();
        program.WaitForExit();
        int failed = said.IndexOf("FAILED", StringComparison.Ordinal);
        Assert.True(program.ExitCode == 0, failed < 0 ? errors.Result : said[failed..]);
        // A screen that asks for a row that isn't there shows something wrong, or nothing.
        Assert.DoesNotContain("is not exists", errors.Result);
        // The steps of the sign-in and what is to be downloaded are marked there, too.
        return string.Join('\n', errors.Result.Split('\n').Where(static line => !line.StartsWith("##Login_") && !line.StartsWith("#patch")));
    }

    [Theory]
    [InlineData("No folder can be made", "--data", "{file}/club")]
    [InlineData("no club 'Atlantis'; there are Quillport Kites", "--fresh", "--match", "--clubs", "1", "Atlantis")]
    public void What_cannot_be_opened_is_said_in_a_sentence(string sentence, params string[] options)
    {
        // The cases run side by side.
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

    /// <summary>Left to itself the window's library crashes without a screen.</summary>
    [Theory]
    [InlineData(":987", "", "No window can be opened on this screen")]
    [InlineData("", "wayland-0", "xwayland")]
    [InlineData("", "", "There is no screen here")]
    public void A_player_without_a_screen_for_the_window_is_told_so(string display, string wayland, string sentence)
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

    /// <summary>To the program a closed terminal is like a log on a full disk.</summary>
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

    /// <summary>The shell asks the game to end and then the system does, in the same moment; and here its servers are still starting.</summary>
    [Fact]
    public void A_game_whose_terminal_is_closed_takes_its_passing_folder_along()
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

    /// <summary>The game refuses a damaged bundle at each start, so the next start of the servers has to mend it.</summary>
    [Fact]
    public void A_bundle_that_the_disk_has_spoilt_is_packed_again()
    {
        string bundles = HomeServers.Pack(DataFolder.File("league", "bundles"))!;
        string[] files = Directory.GetFiles(bundles, "*.g", SearchOption.AllDirectories);
        File.WriteAllText(files[0], "noise");
        File.Delete(files[1]);
        Assert.Equal(bundles, HomeServers.Pack(bundles));
        Assert.Empty(PatchList.Check(bundles, PatchList.FileName));
    }

    [Fact]
    public void A_new_player_reaches_the_lobby_and_comes_back_without_a_press()
    {
        string data = DataFolder.File("player");
        Assert.Empty(Walk("first-start.txt", data));
        // The club is found again without the settings, too: the key of a guest is kept twice.
        File.Delete(Path.Combine(data, "settings.txt"));
        Walk("signed-in-again.txt", data);
        Walk("second-start.txt", data);
        Walk("mail.txt", data);
        Walk("team-and-options.txt", data);
        Walk("first-pack.txt", data);
        Walk("lineup.txt", data);
        Walk("combine.txt", data);
    }

    /// <summary>By presses alone: a half-inning in the field and one at bat; then the first stage of the campaign, which the server remembers.</summary>
    [Fact]
    public void A_match_can_be_played_and_a_stage_is_won()
    {
        string data = DataFolder.File("match");
        Walk("match.txt", data, "--match", "--seed", "7");
        Walk("first-start.txt", data);
        Walk("campaign.txt", data);
        Walk("campaign-again.txt", data);
    }

    /// <summary>Until the program has done that step of its tour; then it has no time to end anything.</summary>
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
    public void Whoever_reads_and_taps_briskly_soon_holds_a_bat()
    {
        string lessons = DataFolder.File("lessons-before-the-match.txt");
        File.WriteAllLines(lessons, [.. File.ReadLines(FileOf("tutorial.txt")).TakeWhile(static step => !step.StartsWith("coach")), "coach 43"]);
        Walk(lessons, DataFolder.File("brisk"));
    }

    [Fact]
    public void The_coach_leads_a_new_player_to_her_last_words_however_often_the_game_is_killed()
    {
        string data = DataFolder.File("pupil");
        string[] way = [.. File.ReadLines(FileOf("tutorial.txt")).TakeWhile(static step => !step.StartsWith("coach"))], back = ["within 40", "scene LobbyScene"];
        foreach (var (step, words) in ((int, string)[])[(6, "class of 2021"), (20, "Begin with the starter"), (45, "Now to the mound")])
        {
            Kill(way, data, $"coach {step}");
            // She says the same once more.
            way = [.. back, "within 20", $"see {words}", "within 1500"];
        }
        string rest = DataFolder.File("rest-of-lessons.txt");
        File.WriteAllLines(rest, [.. way, "coach end", "wait LobbySceneUI"]);
        Walk(rest, data);
    }

    [Fact]
    public void Whatever_is_done_with_players_stays_done()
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
    public void What_runs_at_the_park_and_what_a_good_customer_earns_is_paid()
    {
        string data = DataFolder.File("events");
        Walk("first-start.txt", data);
        Walk("events.txt", data, "--developer");
    }

    [Fact]
    public void A_new_player_may_press_everything_and_finds_back()
    {
        string data = DataFolder.File("hour");
        Walk("first-start.txt", data);
        Walk("first-hour.txt", data);
    }

    /// <summary>Changes of mind as well: another club, games called off, a season given up, other opponents.</summary>
    [Fact]
    public void Whoever_presses_everything_in_modes_events_and_shop_finds_back()
    {
        string data = DataFolder.File("modes");
        Walk("first-start.txt", data);
        Walk("season-given-up.txt", data);
        Walk("ranked-revenge.txt", data);
        Walk("second-hour.txt", data, "--developer");
        Walk("match-ways.txt", data, "--match", "--seed", "7");
    }

    [Fact]
    public void What_players_learn_and_wear_outlasts_a_restart()
    {
        string data = DataFolder.File("gear");
        Walk("first-start.txt", data);
        Arrange("gear.sql", data);
        // The same tours lead through the game in any language.
        Walk("gear.txt", data, "--lang", "kor");
        Walk("gear-again.txt", data, "--lang", "kor");
    }

    /// <summary>Gives the account what a tour needs, between two starts.</summary>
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
    public void A_season_is_played_from_its_choice_to_the_next_one()
    {
        string data = DataFolder.File("season");
        Walk("first-start.txt", data);
        Walk("season.txt", data);
    }

    [Fact]
    public void A_harder_season_can_be_looked_through_after_ten_rounds()
    {
        string data = DataFolder.File("later");
        Walk("first-start.txt", data);
        Arrange("season-later.sql", data);
        Walk("season-later.txt", data);
    }

    [Fact]
    public void A_season_game_is_joined_in_the_park_and_the_season_goes_on()
    {
        string data = DataFolder.File("joined");
        Walk("first-start.txt", data);
        Walk("season-joined.txt", data);
    }

    [Fact]
    public void A_ranked_match_is_watched_from_the_lobby_to_its_sheet()
    {
        string data = DataFolder.File("ranked");
        Walk("first-start.txt", data);
        Walk("ranked.txt", data);
    }

    [Fact]
    public void Ranks_are_paid_by_the_day_the_week_and_the_season()
    {
        string data = DataFolder.File("ranks");
        Walk("first-start.txt", data);
        Walk("ranked-later.txt", data);
    }

    [Fact]
    public void Killed_at_any_moment_of_the_first_start_the_next_one_goes_on()
    {
        var steps = File.ReadAllLines(FileOf("first-start.txt"));
        // Where a player may find himself when he comes back, the furthest place first.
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
