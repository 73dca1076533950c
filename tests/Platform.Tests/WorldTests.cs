/*
 * Checks the life of scene objects, components, routines and scenes. Most tests attach Noted,
 * which writes a line to a shared log for each hook that is called, then step the host and compare
 * the log with the expected order. Hooks may run at once or wait for the next step, so it matters
 * where a test clears the log and where it steps. Small components that hide, remove or destroy
 * themselves inside a hook test that the world copes with changes while it is calling.
 */
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class WorldTests
{
    readonly HeadlessHost host = new();
    /// <summary>
    /// Static because the nested components have no reference to the test object. It therefore
    /// outlives a test, and the constructor has to empty it before the next one.
    /// </summary>
    static readonly List<string> log = [];

    public WorldTests() => log.Clear();

    class Noted : Component, ITick, IFrame, ILate
    {
        protected override void OnCreated() => log.Add($"{Object.Name} created");
        protected override void OnEnabled() => log.Add($"{Object.Name} enabled");
        protected override void OnStart() => log.Add($"{Object.Name} start");
        protected override void OnDisabled() => log.Add($"{Object.Name} disabled");
        protected override void OnDestroyed() => log.Add($"{Object.Name} destroyed");
        public void Tick() => log.Add($"{Object.Name} tick");
        public void Frame() => log.Add($"{Object.Name} frame");
        public void Late() => log.Add($"{Object.Name} late");
    }

    [Fact]
    public void Hooks_run_in_order_and_templates_stay_silent()
    {
        // Neither object gets a hook while the template sleeps. Waking it creates both, but b is
        // inactive and so gets no enabled, start or tick.
        var template = SceneObject.Sleeping("a");
        template.Add<Noted>();
        var hidden = new SceneObject("b", template) { Active = false };
        hidden.Add<Noted>();
        host.Step();
        Assert.Empty(log);

        template.Wake();
        host.Step();
        Assert.Equal(["a created", "b created", "a enabled", "a start", "a tick", "a frame", "a late"], log);

        log.Clear();
        // The object counts as dead and can't be found at once, while its hooks wait for the next
        // step. There b is destroyed without being disabled, since it was never enabled.
        template.Destroy();
        Assert.False(template.IsAlive);
        Assert.Null(host.World.Find("a"));
        Assert.Empty(log);
        host.Step();
        Assert.Equal(["a disabled", "a destroyed", "b destroyed"], log);
    }

    class Hider : Component
    {
        protected override void OnEnabled() => Object.Active = false;
    }

    [Fact]
    public void A_hook_that_hides_its_object_leaves_nothing_running()
    {
        var o = new SceneObject("o") { Active = false };
        o.Add<Hider>();
        o.Add<Noted>();
        var child = new SceneObject("c", o);
        child.Add<Noted>();
        // Hider is added first and hides the object while it is being enabled. The log is cleared
        // afterwards, so the test covers what runs in the next step: nothing, neither on the
        // object nor on its child, whose own Active was not changed.
        o.Active = true;
        log.Clear();
        host.Step();
        Assert.Empty(log);
        Assert.False(child.Shown);
    }

    [Fact]
    public void Hiding_an_object_ends_its_routines_and_releases_what_they_hold()
    {
        var c = new SceneObject("o").Add<Noted>();
        bool held = false, later = false;
        IEnumerator<Wait> Steps()
        {
            held = true;
            try { yield return Wait.Seconds(0.5f); log.Add("too late"); }
            finally { held = false; }
        }
        // Run carries out the routine up to its first wait at once, so held is already true.
        // Hiding the object ends the routine and runs its finally block straight away, without a
        // step. The call planned with After is still made.
        c.Run(Steps(), "steps");
        c.After(0.1f, "call", () => later = true);
        Assert.True(held);
        c.Object.Active = false;
        Assert.False(held);
        host.Step(60);
        Assert.True(later);
        Assert.DoesNotContain("too late", log);
    }

    [Fact]
    public void The_old_scene_is_gone_before_the_new_one_begins()
    {
        host.World.SceneMaker = scene => { new SceneObject(scene.Name).Add<Noted>(); return true; };
        host.World.Load("first");
        host.Step(2);
        var keep = new SceneObject("keep");
        host.World.Keep(keep);
        log.Clear();
        // Load only asks for the change: the first scene is still there until the step. In that
        // step it gets its last frame and is destroyed before anything of the second is created.
        // The second gets as far as enabled; its start comes later. Kept objects survive.
        host.World.Load("second");
        Assert.NotNull(host.World.Find("first"));
        host.Step();
        Assert.Equal(["first frame", "first late", "first disabled", "first destroyed", "second created", "second enabled"], log);
        Assert.Same(keep, host.World.Find("keep"));
    }

    /// <summary>The code that held the scene back is gone with the old scene, so nothing would ever release it.</summary>
    [Fact]
    public void A_scene_that_is_held_back_is_dropped_when_another_one_is_loaded()
    {
        host.World.SceneMaker = static _ => true;
        var park = host.World.Load("park", additive: true);
        // Holds the scene back, so the load isn't done after a step. Loading the lobby drops it,
        // and the load then ends as done but without a scene, so code that waits for IsDone
        // doesn't wait for ever.
        park.MayEnter = false;
        host.Step();
        Assert.False(park.IsDone);
        host.World.Load("lobby");
        host.Step();
        park.MayEnter = true;
        host.Step();
        Assert.Equal((true, null), (park.IsDone, park.Scene));
    }

    [Fact]
    public void A_scene_that_loads_the_next_one_at_once_still_runs_for_a_frame()
    {
        host.World.SceneMaker = scene =>
        {
            new SceneObject(scene.Name).Add<Noted>();
            // Asks for the next scene while the hall is still being made. The hall must become
            // active in the first step and get a frame in the second, before the room replaces it.
            if (scene.Name == "hall") host.World.Load("room");
            return true;
        };
        var load = host.World.Load("hall");
        host.Step();
        Assert.True(load.IsDone);
        Assert.Equal("hall", host.World.ActiveScene.Name);
        log.Clear();
        host.Step();
        Assert.Contains("hall frame", log);
        Assert.Equal(["room"], host.World.Scenes.Select(s => s.Name));
    }

    class Once : Component
    {
        protected override void OnEnabled() => Remove();
    }

    [Fact]
    public void The_component_after_one_that_removes_itself_is_not_skipped()
    {
        // Once leaves the list of components while the list is being gone through, and Noted moves
        // from place 1 to place 0. Going on at place 1 would miss it, and its tick would never
        // come.
        var o = SceneObject.Sleeping("o");
        o.Add<Once>();
        o.Add<Noted>();
        o.Wake();
        host.Step();
        Assert.Contains("o tick", log);
        Assert.Single(o.Components);
    }

    class Breaking : Component, ITick
    {
        public void Tick()
        {
            // The object is destroyed before the error is thrown, so the report has to name the
            // object and component although the object is already gone.
            Object.Destroy();
            throw new InvalidOperationException("broken");
        }
    }

    [Fact]
    public void A_failing_component_is_named_and_the_others_go_on()
    {
        new SceneObject("bad").Add<Breaking>();
        new SceneObject("good").Add<Noted>();
        using (Platform.Base.Log.Capture(out var lines))
        {
            host.Step();
            Assert.Contains("bad.Breaking", Assert.Single(lines));
        }
        Assert.Contains("good tick", log);
    }

    [Fact]
    public void Destroyed_objects_never_return_to_the_world()
    {
        var parent = new SceneObject("parent") { LocalPosition = new(1, 2, 3) };
        var child = new SceneObject("child", parent) { LocalPosition = new(1, 0, 0) };
        parent.Destroy();
        // Moving or keeping the child would bring it back, so both throw. Its position can still
        // be read, as 1 + 1 = 2 along x. New components on it and new objects below it are
        // accepted but never come alive.
        Assert.Throws<InvalidOperationException>(() => child.SetParent(null));
        Assert.Throws<InvalidOperationException>(() => host.World.Keep(child));
        Assert.Equal(new(2, 2, 3), child.Position);
        child.Add<Noted>();
        Assert.False(new SceneObject("late", child).IsAlive);
        host.Step(2);
        Assert.Empty(log);
    }

    [Fact]
    public void Templates_stay_asleep_when_they_are_moved_and_copies_wake_in_their_place()
    {
        var list = new SceneObject("list") { LocalPosition = new(5, 0, 0) };
        // The template has a place in the world while asleep: its own position is 0, so X is the 5
        // of the list. Moving it below an object that is awake doesn't wake it.
        var template = SceneObject.Sleeping("row", list, template: true);
        template.Add<Noted>();
        Assert.Equal(5, template.Position.X);
        template.SetParent(new SceneObject("other"));
        Assert.True(template.Asleep);

        // Has the same name as the template, so if the template woke too, its lines would appear
        // in the log a second time.
        var row = SceneObject.Sleeping("row", list);
        row.Add<Noted>();
        row.Wake(list);
        host.Step();
        Assert.Equal(["row created", "row enabled", "row start", "row tick", "row frame", "row late"], log);
    }

    [Fact]
    public void Calls_keep_the_order_of_creation_whatever_was_hidden()
    {
        var objects = "abcd".Select(c => new SceneObject(c.ToString())).ToArray();
        foreach (var o in objects) o.Add<Noted>();
        host.Step();
        objects[0].Active = objects[2].Active = false;
        host.Step();
        // The inner assignment runs first, so a comes back before c. If objects that return were
        // put at the end, the ticks would come as b, d, a, c instead of in the order of creation.
        objects[2].Active = objects[0].Active = true;
        log.Clear();
        host.Step();
        Assert.Equal(["a tick", "b tick", "c tick", "d tick"], log.Where(l => l.EndsWith("tick")));
    }
}
