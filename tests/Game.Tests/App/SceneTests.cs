/*
 * Drives AppScene through a headless host whose scenes are almost empty objects, so that only the
 * changes between scenes are tested. The constructor installs the maker of these scenes and enters
 * the lobby before each test. Go and Back ask for a change and step the host until it is done, and
 * Is compares the scene, the size of the stack and the world's active scene. Tests that need the
 * moment in between call AppScene.Load and step the host themselves. The last two tests let a
 * scene or a call fail and look at the log, the stopped time and the way out.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class SceneTests : GameTest
{
    /// <summary>
    /// Announces itself to AppScene at its start, since AppScene.scene is what the tests read.
    /// OnBack answers false, so the back key is left to the stack of scenes.
    /// </summary>
    sealed class Place : Component, IScene
    {
        protected override void OnStart() => AppScene.Push(this);
        public bool OnBack() => false;
        public bool OnMove(int subScene, int subTab) => false;
        /// <summary>
        /// While this is true, AppScene.isBetweenScenes stays true even after the scene has
        /// started.
        /// </summary>
        public bool isEmpty { get; set; } = true;
    }

    public SceneTests()
    {
        // Must be set before the first load. The object is named after the scene, but the scene
        // itself is the component, which is why the tests cast AppScene.scene to it.
        host.World.SceneMaker = scene => { new SceneObject(scene.Name).Add<Place>(); return true; };
        Go(SceneType.LobbyScene, force: true);
    }

    void Go(SceneType type, int part = 0, bool force = false)
    {
        AppScene.Load(type, part, force);
        // One step makes the scene, and the next one starts it. After a single step, AppScene
        // would still be changing.
        host.Step(2);
    }

    void Back()
    {
        AppScene.Back();
        host.Step(2);
    }

    void Is(SceneType type, int stack)
    {
        Assert.Equal((type, stack), (AppScene.sceneType, AppScene.Inst.stackCount));
        Assert.Equal(type.ToString(), host.World.ActiveScene.Name);
    }

    [Fact]
    public void The_back_key_leads_through_the_scenes_that_are_remembered()
    {
        // The lobby goes on the stack here, and the campaign with its part 3 when the match opens.
        // Going back takes them off in reverse order, and part 3 comes back with the campaign.
        Go(SceneType.CampaignScene, 3);
        Is(SceneType.CampaignScene, 1);
        Go(SceneType.GamePlayScene);
        Is(SceneType.GamePlayScene, 2);
        Back();
        Is(SceneType.CampaignScene, 1);
        Assert.Equal(3, AppScene.Inst.subSceneType);
        Back();
        Is(SceneType.LobbyScene, 0);
        Back();
        Is(SceneType.LobbyScene, 0);

        // A season isn't remembered in the way a campaign is: going back from the match leads past
        // it to the lobby and leaves the stack empty.
        Go(SceneType.SeasonScene);
        Go(SceneType.GamePlayScene);
        Back();
        Is(SceneType.LobbyScene, 0);
    }

    /// <summary>The window keeps its last picture meanwhile. Before, each change showed an empty background for a frame.</summary>
    [Fact]
    public void The_scenes_are_changing_until_the_next_one_has_something_to_show()
    {
        ((Place)AppScene.scene!).isEmpty = false;
        Assert.False(AppScene.isBetweenScenes);
        AppScene.Load(SceneType.SeasonScene);
        Assert.True(AppScene.isBetweenScenes);
        host.Step(2);
        // The new scene has started by now, but it still says that it is empty, so the change
        // isn't over.
        Assert.True(AppScene.isBetweenScenes);
        ((Place)AppScene.scene!).isEmpty = false;
        Assert.False(AppScene.isBetweenScenes);
    }

    [Fact]
    public void A_fatal_stop_works_while_a_scene_loads_and_a_press_doesn_t()
    {
        AppScene.Load(SceneType.CampaignScene);
        // Ignored, because the campaign is still loading. The stack of 1 below shows that only one
        // change took place.
        AppScene.Load(SceneType.EventScene);
        host.Step();
        // The new scene exists already, and begins with the next frame.
        AppScene.Load(SceneType.EventScene);
        host.Step(2);
        Is(SceneType.CampaignScene, 1);

        AppScene.Load(SceneType.EventScene);
        // Unlike a press, a break replaces the scene that is loading. The lobby asked for after it
        // is ignored in turn, and the stack is emptied.
        AppBreak.Break(BreakType.Break_NetworkDelay);
        AppScene.Load(SceneType.LobbyScene);
        host.Step(2);
        Is(SceneType.BreakScene, 0);
        Assert.Equal(BreakType.Break_NetworkDelay, AppBreak.bt);

        // The same applies to leaving a match that the servers have ended in the meantime.
        Go(SceneType.LobbyScene, force: true);
        AppScene.Load(SceneType.GamePlayScene);
        new AppNetwork().OnBreakGamePlay();
        LobbyScene.isMatchLost = false;
        host.Step(2);
        Is(SceneType.LobbyScene, 0);
    }

    [Fact]
    public void The_same_scene_is_only_loaded_again_by_force()
    {
        var before = AppScene.scene;
        Go(SceneType.LobbyScene);
        Assert.Same(before, AppScene.scene);
        // Stops the time, to show that a forced load sets it going again.
        Platform.Flow.Time.Scale = 0;
        Go(SceneType.LobbyScene, force: true);
        Assert.NotSame(before, AppScene.scene);
        Assert.Equal(1, Platform.Flow.Time.Scale);
        // There is no such scene, so the game stays where it is.
        Go(SceneType.ShopScene);
        Assert.Equal("LobbyScene", host.World.ActiveScene.Name);
    }

    sealed class Broken : Component, IScene
    {
        protected override void OnStart() => throw new InvalidOperationException("broken at its start");
        public bool OnBack() => false;
        public bool OnMove(int subScene, int subTab) => false;
    }

    [Fact]
    public void A_scene_that_fails_at_its_start_freezes_the_game_and_can_be_closed()
    {
        // The log is deleted first, because the check below counts its entries and must find only
        // this crash.
        var file = DataFolder.File("GameLog.txt");
        File.Delete(file);
        AppCrash.RestartGame(MsgID.Cancel);
        host.World.SceneMaker = scene => { new SceneObject(scene.Name).Add<Broken>(); return true; };
        using (Log.Capture(out _)) Go(SceneType.EventScene);
        Assert.Equal(0, Platform.Flow.Time.Scale);
        // Only the first line of an entry begins with the time, so one such line means one entry,
        // however long its stack trace is.
        Assert.Single(File.ReadAllLines(file), static l => l.StartsWith("2021-04-03"));
        host.End();
        Assert.True(host.IsEnding);
        AppCrash.RestartGame(MsgID.Cancel);
    }

    [Fact]
    public void One_crash_is_reported_once_and_leads_to_a_new_start()
    {
        var file = DataFolder.File("GameLog.txt");
        File.Delete(file);
        AppCrash.RestartGame(MsgID.Cancel);
        AppString.Initialize();
        MainUI.SettingUI();
        using (Log.Capture(out var lines))
        {
            for (int i = 0; i < 3; i++)
                try { throw new InvalidOperationException("broken"); }
                catch (Exception e) { AppCrash.CrashProcess(e); }
            Assert.Single(lines);
        }
        Assert.StartsWith("2021-04-03 12:00:0", File.ReadAllText(file));
        // The exceptions above are really thrown, since only a thrown one has a stack trace. The
        // name of this method can reach the file through it.
        Assert.Contains(nameof(One_crash_is_reported_once_and_leads_to_a_new_start), File.ReadAllText(file));
        Assert.Equal(0, Platform.Flow.Time.Scale);
        // Messages still arrive. If one of them replaced the notice, nothing would start the game again.
        new AppNetwork().OnException("unreadable");
        MessageBoxUI.main!.OnOk();
        host.Step(2);
        Is(SceneType.LoginScene, 1);
    }
}
