using Ballclub.Match;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Input;

namespace Ballclub.Tools.Hand;

/// <summary>Plays a match with all its screens in a host without a window, by touching their controls.</summary>
static class PlayedMatch
{
    /// <summary>The longest that a match may take, in seconds of game time.</summary>
    const double Longest = 5 * 3600;

    /// <param name="set">Creates the data of the match, once the tables are loaded.</param>
    /// <param name="look">Called after each step.</param>
    /// <param name="isComputer">True if the computer plays for the player, who only skips scenes.</param>
    /// <returns>What stopped the match before its end, or null.</returns>
    public static string? Play(ulong seed, Func<DataManager> set, Action<GameManager> look, PlayingHand.Skill bat = default, PlayingHand.Skill? mound = null, bool isComputer = false) =>
        Play(seed, set, look, host => new PlayingHand(host, bat, mound, seed).Move, isComputer);

    /// <param name="hand">Creates the hand that plays: returns what it does in each frame.</param>
    /// <param name="frame">Returns the seconds of the next frame. Without it, each frame is one tick.</param>
    public static string? Play(ulong seed, Func<DataManager> set, Action<GameManager> look, Func<GameHost, Action> hand, bool isComputer = false, Func<double>? frame = null)
    {
        var host = new HeadlessHost();
        GameStart.Into(host, new StartOptions { Seed = seed, Fresh = true });
        Exception? failure = null;
        host.World.Failed += (_, e) => failure ??= e;
        AppScene.Load(SceneType.None, force: true);
        AppMaster.Initialize();
        AppData.Initialize();
        MainUI.SettingUI();
        GameData.SetMatchData(set());
        AppScene.Load(SceneType.GamePlayScene, force: true);
        if (!host.StepUntil(static () => TheMatch.gameMgr is { } begun && begun.GetGameState() != GameStateType.None && AppScene.scene is GamePlayScene { loadScene: null }, 60)) return "the match doesn't begin";
        var match = TheMatch.gameMgr!;
        if (isComputer) (match.awayTeam.controlType, match.homeTeam.controlType) = (ControlType.AI, ControlType.AI);
        host.Loop.ReadInput += hand(host);
        double end = Time.Now + Longest;
        while (match.GetGameState() != GameStateType.GameEnd && failure == null)
        {
            host.Frame(frame?.Invoke() ?? Time.Step);
            look(match);
            if (Time.Now > end) return $"still in {match.GetGameState()} of inning {match.gameInfo.inning}";
        }
        look(match);
        GameData.SetMatchData(null);
        AppScene.Inst.Destroy();
        AppScene.Inst.Initialize();
        Touches.Set();
        Keys.ReleaseAll();
        return failure?.ToString();
    }
}
