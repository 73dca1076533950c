using Ballclub.Match;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub;

/// <summary>A match that the command line asks for: on this machine alone, without account and server.</summary>
public sealed class LocalMatch
{
    const int FirstTeam = 3003, TeamStep = 100, Clubs = 5;

    /// <summary>What was asked for; null in a game that began as usual.</summary>
    public static LocalMatch? wanted { get; private set; }

    /// <summary>Clubs by number, or by a word of their names.</summary>
    public string away { get; init; } = "1";
    public string home { get; init; } = "2";
    /// <summary>Where it is played; by the home club's habit when null.</summary>
    public string? park { get; init; }
    /// <summary>A row of its table; drawn like that of any match when 0.</summary>
    public int weather { get; init; }
    /// <summary>The computer plays both sides; else the player has the home club.</summary>
    public bool isWatched { get; init; }

    public void Open()
    {
        wanted = this;
        AppMaster.Initialize();
        AppData.Initialize();
        MainUI.SettingUI();
        var match = DataLoader.BetweenClubs(Team(away), Team(home), Park(park), weather > 0 ? weather : WeatherSettingTBL.GetRandomData()?.TID ?? 1) ?? throw new FormatException($"no match between '{away}' and '{home}'");
        if (!isWatched) match.teamMgr.homeTeam!.myTeam = true;
        // The screens of a played match tell a watcher more than those of a watched one.
        match.SetModule(PlayModuleType.SeasonSinglePlay);
        GameData.SetMatchData(match);
        AppScene.Load(SceneType.GamePlayScene, force: true);
    }

    public static void Forget() => wanted = null;

    /// <summary>
    /// After the match there is nothing to go back to. The final score stands until somebody presses; who leaves before, or plays without
    /// a window, doesn't wait.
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

    /// <summary>Its number; 0, for the home club's own, without a name.</summary>
    public static int Park(string? name)
    {
        if (name == null) return 0;
        var parks = StadiumTBL.GetDicData().Values;
        return parks.FirstOrDefault(park => park.resource.Equals(name, StringComparison.OrdinalIgnoreCase))?.TID
            ?? throw new FormatException($"no park '{name}'; there are {string.Join(", ", parks.Select(static park => park.resource))}");
    }

    /// <summary>A row of the computer's teams: that of a club's number from 1 on or a word of its name, or any by its own number.</summary>
    public static int Team(string club)
    {
        string[] names = [.. Enumerable.Range(1, Clubs).Select(static i => Manage.Utility.GetString(TeamGroupTBL.GetData(i)!.teamNameFullNo))];
        if (!int.TryParse(club, out int number)) number = Array.FindIndex(names, name => name.Contains(club, StringComparison.OrdinalIgnoreCase)) + 1;
        else if (AiTeamTBL.GetDicData().ContainsKey(number)) return number;
        return number is > 0 and <= Clubs ? FirstTeam + number * TeamStep : throw new FormatException($"no club '{club}'; there are {string.Join(", ", names)}");
    }
}
