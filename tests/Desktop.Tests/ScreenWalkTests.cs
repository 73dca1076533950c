using Ballclub.Desktop;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;
using Ballclub.Platform.Tours;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Scenes, popups and the back key, walked with a window and without one.</summary>
public class ScreenWalkTests
{
    const string Output = "BALLCLUB_TEST_WALK";

    const string Way = """
        scene LobbyScene
        tap Stop.CampaignScene
        scene CampaignScene
        tap Stop.GamePlayScene
        scene GamePlayScene
        seconds 0.6
        key Escape
        scene CampaignScene
        # The box of the lower slot closes first, though it lies on top.
        tap Stop.boxes
        wait Upper
        wait Lower
        seconds 0.6
        key Escape
        seconds 0.6
        key Escape
        seconds 0.6
        key Escape
        scene LobbyScene
        seconds 0.6
        key Escape
        see Quit the game?
        tap MessageBoxUI.btnCancel
        tap Stop.boxes
        tap Upper.go_CloseButton
        """;

    /// <summary>A scene with a button for each of the three scenes, and one that opens two boxes.</summary>
    sealed class Stop : UIBase, IScene
    {
        protected override void OnStart()
        {
            MainUI.SettingUI();
            AppScene.Push(this);
            Object.SetParent(MainUI.rootScene, keepWorldPlace: false);
            float y = 200;
            foreach (var scene in (SceneType[])[SceneType.LobbyScene, SceneType.CampaignScene, SceneType.GamePlayScene]) Button(scene.ToString(), y -= 100, () => AppScene.Load(scene));
            Button("boxes", y - 100, () =>
            {
                Open<Upper>(UI.OptionBoxUI, 1000);
                Open<Lower>(UI.MailBoxUI, 930);
            });
        }

        void Button(string name, float y, Action click)
        {
            var button = new SceneObject(name, Object).Add<Image>().Object.Add<Button>();
            button.Rect.Size = new(300, 80);
            button.Rect.Position = new(-450, y);
            button.Click.Add(click);
        }

        static void Open<T>(UI slot, int depth) where T : Box, new() => MainUI.ActiveUI<T>(eUIRootType.Overlay, slot, new UIResc("Common", "BoxFrameSmall"), depth)!.Arrange();

        public bool OnBack()
        {
            if (AppScene.sceneType == SceneType.LobbyScene) AppMaster.ShowGameExit();
            return false;
        }

        public bool OnMove(int subScene, int subTab) => false;
        protected override void OnDestroyed() => MainUI.CleanUIs();
    }

    class Box : UIBase
    {
        public void Arrange() => rectTransform.Fill(new Margins(200, 100, 200, 500));

        public override bool Shuts()
        {
            Log.Info($"[WALK] {GetType().Name} closes");
            SetActive(false);
            return true;
        }
    }

    sealed class Upper : Box;
    sealed class Lower : Box;

    /// <summary>
    /// Starts the game, and collects the lines of its log about scenes and boxes. The steps of the tour aren't among them: with a
    /// window, the effect of a press may come a frame earlier or later.
    /// </summary>
    static List<string> Begin(GameHost host)
    {
        var lines = new List<string>();
        Log.Listen((_, line) =>
        {
            if (line.StartsWith("[SCENE]") || line.StartsWith("[WALK]")) lines.Add(line);
        });
        GameStart.Into(host, new StartOptions { Language = "int" });
        AppMaster.Initialize();
        _ = AppMaster.appMgr;
        // As in the game, the last scene is destroyed when the next one is loaded.
        Stop? last = null;
        host.World.SceneMaker = scene =>
        {
            last?.Object.Destroy();
            last = new SceneObject(scene.Name).Add<Stop>();
            return true;
        };
        AppScene.Load(SceneType.LobbyScene, force: true);
        return lines;
    }

    [Fact(Explicit = true)]
    public void Walks_in_a_window()
    {
        var host = new GameHost(DateTime.Now);
        var lines = Begin(host);
        // The tour has to be created after the window, so that its fingers replace the mouse.
        using var window = new GameWindow(host, new(1280, 720));
        var tour = new Tour(host, Way);
        window.Painters.Add(new CanvasPainter(host.World));
        host.Loop.Draw += () =>
        {
            if (tour.IsDone) host.End();
        };
        window.Run();
        Assert.Null(tour.Failure);
        File.WriteAllLines(Environment.GetEnvironmentVariable(Output)!, lines);
    }

    [Fact(DisableParallelization = true)]
    public void A_tour_gives_the_same_log_with_and_without_a_window()
    {
        var host = new HeadlessHost();
        var lines = Begin(host);
        Assert.Null(Tour.Play(host, Way));
        Assert.Equal(["Upper", "Lower"], lines.Where(static l => l.StartsWith("[WALK]")).Select(static l => l.Split(' ')[1]));

        var file = DataFolder.File("walk.txt");
        Environment.SetEnvironmentVariable(Output, file);
        Windowed.RunTest(typeof(ScreenWalkTests), nameof(Walks_in_a_window));
        Assert.Equal(lines, File.ReadAllLines(file));
    }
}
