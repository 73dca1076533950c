using Ballclub.Match;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>A match that is started from the command line. It runs on this machine, without an account or a server.</summary>
public sealed class LocalMatch
{
    const int FirstTeam = 3003, TeamStep = 100, Clubs = 5;

    /// <summary>The requested match; null if the game was started normally.</summary>
    public static LocalMatch? wanted { get; private set; }

    /// <summary>Both clubs, by number or by a word of their names.</summary>
    public string away { get; init; } = "1";
    public string home { get; init; } = "2";
    /// <summary>The ballpark; null for the home club's own.</summary>
    public string? park { get; init; }
    /// <summary>The row of the weather's table; 0 for a random one.</summary>
    public int weather { get; init; }
    /// <summary>True if the computer plays both clubs. Otherwise the player has the home club.</summary>
    public bool isWatched { get; init; }

    public void Open()
    {
        wanted = this;
        AppMaster.Initialize();
        AppData.Initialize();
        MainUI.SettingUI();
        var match = DataLoader.BetweenClubs(Team(away), Team(home), Park(park), weather > 0 ? weather : WeatherSettingTBL.GetRandomData()?.TID ?? 1) ?? throw new FormatException($"no match between '{away}' and '{home}'");
        if (!isWatched) match.teamMgr.homeTeam!.myTeam = true;
        // Uses the screens for playing a match, as they show more than those for watching one.
        match.SetModule(PlayModuleType.SeasonSinglePlay);
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }

    public static void Forget() => wanted = null;

    /// <summary>
    /// Ends the program after the match, as there is no scene to go back to. The final score stays until the player
    /// presses something. If he leaves early, or if there is no window, the program ends at once.
    /// </summary>
    public static void End()
    {
        var host = GameHost.Current;
        if (host is HeadlessHost || TheMatch.gameMgr?.GetGameState() != GameStateType.GameExit) host.End();
        else host.Loop.ReadInput += () =>
        {
            if (Touches.AnyBegan || Keys.Began(Key.Space) || Keys.Began(Key.Enter) || Keys.Began(Key.Escape)) host.End();
        };
    }

    /// <summary>Returns the number of a ballpark; 0 for the home club's own if there is no name.</summary>
    public static int Park(string? name)
    {
        if (name == null) return 0;
        var parks = StadiumTBL.GetDicData().Values;
        return parks.FirstOrDefault(park => park.resource.Equals(name, StringComparison.OrdinalIgnoreCase))?.TID
            ?? throw new FormatException($"no park '{name}'; there are {string.Join(", ", parks.Select(static park => park.resource))}");
    }

    /// <summary>
    /// Returns a row of the table with the computer's teams. The text can be a club's number from 1 on, a word of its
    /// name, or the number of the row itself.
    /// </summary>
    public static int Team(string club)
    {
        string[] names = [.. Enumerable.Range(1, Clubs).Select(static i => Manage.Utility.GetString(TeamGroupTBL.GetData(i)!.teamNameFullNo))];
        if (!int.TryParse(club, out int number)) number = Array.FindIndex(names, name => name.Contains(club, StringComparison.OrdinalIgnoreCase)) + 1;
        else if (AiTeamTBL.GetDicData().ContainsKey(number)) return number;
        return number is > 0 and <= Clubs ? FirstTeam + number * TeamStep : throw new FormatException($"no club '{club}'; there are {string.Join(", ", names)}");
    }
}
