using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

public class WorldTests
{
    readonly HeadlessHost host = new();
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
        o.Active = true;
        log.Clear();
        host.Step();
        Assert.Empty(log);
        Assert.False(child.Shown);
    }

    [Fact]
    public void Routines_end_with_hiding_and_free_what_they_hold()
    {
        var c = new SceneObject("o").Add<Noted>();
        bool held = false, later = false;
        IEnumerator<Wait> Steps()
        {
            held = true;
            try { yield return Wait.Seconds(0.5f); log.Add("too late"); }
            finally { held = false; }
        }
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
        host.World.Load("second");
        Assert.NotNull(host.World.Find("first"));
        host.Step();
        Assert.Equal(["first frame", "first late", "first disabled", "first destroyed", "second created", "second enabled"], log);
        Assert.Same(keep, host.World.Find("keep"));
    }
}
