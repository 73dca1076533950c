/*
 * Checks how an Animator plays clips through the states of a Controller, and how a Figure turns
 * the poses into a body that moves smoothly. Motions and Text are the shared clips and controller;
 * Clips and Make read them, and tests change Text by replacing words in it. The hooks at the top
 * are named in that text: Diary logs its calls into one static list, and the others move, steer or
 * turn the object. A host steps time by 1/60 s, and the tests compare the log, the state or the
 * places of bones after a number of steps.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Content;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Host;
using Ballclub.Platform.Motion;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Records every call that it gets, with its own name.</summary>
[Authored]
public class Diary : StateHook
{
    /// <summary>
    /// Set from the controller text, as in "Diary name=wait", so that the log tells the machine's
    /// diary from the state's.
    /// </summary>
    [Authored] public string name = "";
    [Authored] public float at;
    /// <summary>
    /// One list for all diaries, so that the order between different hooks can be seen. Make
    /// empties it; whoever needs an earlier log must copy it first.
    /// </summary>
    public static readonly List<string> Lines = [];

    static void Write(string line)
    {
        // A line that equals the one before is left out. Where two diaries take turns, their lines
        // differ and each step stays in the log.
        if (Lines.Count == 0 || Lines[^1] != line) Lines.Add(line);
    }

    public override void OnStateEnter(Animator animator, in StateInfo state, int layer) => Write($"{name} enter {Short(state)}");
    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer) => Write($"{name} update {Short(state)}");
    public override void OnStateExit(Animator animator, in StateInfo state, int layer) => Write($"{name} exit {Short(state)}");
    public override void OnStateMove(Animator animator, in StateInfo state, int layer) => Write($"{name} move {Short(state)}");
    public override void OnStateBody(Animator animator, in StateInfo state, int layer) => Write($"{name} body {Short(state)}");
    public override void OnMachineEnter(Animator animator, int path) => Write($"{name} machine enter");
    public override void OnMachineExit(Animator animator, int path) => Write($"{name} machine exit");

    /// <summary>
    /// A hash can't be turned back into a name, so the known words are hashed and compared. A state
    /// that is new in the text needs its word here, or it is logged as "?".
    /// </summary>
    static string Short(in StateInfo state)
    {
        foreach (var word in (string[])["stand", "catch", "low", "high", "walk"])
            if (PathHash.Of(word) == state.ShortHash) return word;
        return "?";
    }
}

/// <summary>The simplest hook that moves the object along with its motion.</summary>
[Authored]
public sealed class Follow : StateHook
{
    /// <summary>
    /// Takes place and direction from the animator's root, which follows the clip. Without such a
    /// hook the object stays where it is, even if the clip travels.
    /// </summary>
    public override void OnStateMove(Animator animator, in StateInfo state, int layer) =>
        (animator.Object.Position, animator.Object.Rotation) = (animator.RootPosition, animator.RootRotation);
}

/// <summary>Sets a parameter that leads from its own state to another one.</summary>
[Authored]
public sealed class Decide : StateHook
{
    /// <summary>
    /// The number is set during the update of a step, after which the transition that waits for it
    /// can only be taken in the next one.
    /// </summary>
    public override void OnStateUpdate(Animator animator, in StateInfo state, int layer) => animator.SetInt("Kind", 7);
}

/// <summary>Plays another state as soon as its machine is entered, as the catcher's waiting machine does.</summary>
[Authored]
public sealed class Restart : StateHook
{
    /// <summary>
    /// The call comes from inside a transition into the machine, so the animator has to bear a new
    /// Play while it is still changing states.
    /// </summary>
    public override void OnMachineEnter(Animator animator, int path) => animator.Play("WAIT.stand");
}

/// <summary>Turns its man into another direction when a state ends, as happens to a runner who is out at the end of his slide.</summary>
[Authored]
public sealed class SendOff : StateHook
{
    public override void OnStateExit(Animator animator, in StateInfo state, int layer)
    {
        // The old direction must be read before the turn, because ComeRound needs it to let the
        // body follow gradually from there.
        var before = animator.Object.Rotation;
        animator.Object.Rotation = Quaternion.CreateFromYawPitchRoll(1.8f, 0, 0);
        animator.ComeRound(before);
    }
}

public sealed class MotionTests
{
    /// <summary>
    /// Makes the hooks of this assembly known by name, so that a controller text can use them. This
    /// has to happen before Make reads one.
    /// </summary>
    public MotionTests() => Kinds.Register(typeof(MotionTests).Assembly);

    readonly HeadlessHost host = new();

    /// <summary>
    /// Lengths are in centimetres and the clips last one second: the hips of stretch go 60 forward,
    /// which is 0.6 in the world. The clip deep is stretch with the hips 10 lower at grab.
    /// </summary>
    const string Motions = """
        motion stand loop
          at 0
            hips 0 97 0
          at 1
            hips 0 97 0
        motion stretch travels
          at 0
            hips 0 97 0
            foot.R 12 0 0
          at 0.5
            event grab
            hips 0 60 30
            foot.R 12 0 0
          at 1
            hips 0 97 60
            foot.R 12 0 60
        motion walk loop
          at 0
            root 0 0 0 linear
            hips 0 97 0
          at 1
            root 0 0 150
        motion deep like stretch
          bend grab hips 0 -10 0
        """;

    /// <summary>
    /// WAIT comes first and is where an animator starts. Kind picks the state in CATCH: 1 or 2
    /// gives low, 3 gives high. Tests replace exact pieces such as " Follow" or "end -&gt; WAIT
    /// fade=0.1", and a replacement that finds nothing changes nothing without a word, so keep
    /// these pieces as they are. The last test also counts on the line numbers.
    /// </summary>
    const string Text = """
        test: Controller
          Go: Trigger
          Low: Trigger
          Kind: Int
          Fast: Float value=1
          Left: Bool
          WAIT: Machine Diary name=wait
            Go -> CATCH fade=0.1
            stand: State clip=stand Diary name=stand
          CATCH: Machine pick=Kind Diary name=catch
            end -> WAIT fade=0.1
            low: State key=1,2 clip=stretch speed=Fast mirror=Left Diary name=low at=@grab Follow
            high: State key=3 clip=deep Diary name=high
        """;

    /// <summary>
    /// Reads the text anew on each call, and fails at once if the reader reports a fault.
    /// </summary>
    static Dictionary<string, Clip> Clips(string text = Motions)
    {
        var faults = new List<Fault>();
        var clips = MotionText.Read([("test.motion", text)], MotionLibrary.Main.Skeleton, faults);
        Assert.Empty(faults);
        return clips;
    }

    static Animator Make(string text = Text)
    {
        var faults = new List<Fault>();
        var controller = Controller.Read("test", text, Clips(), faults);
        Assert.Empty(faults);
        var animator = new SceneObject("player").Add<Animator>();
        animator.Controller = controller;
        // Emptied last, so that the log begins with the first step or call of the test.
        Diary.Lines.Clear();
        return animator;
    }

    [Fact]
    public void Hooks_run_in_order_through_a_cross_fade()
    {
        var animator = Make();
        animator.SetInt("Kind", 3);
        host.Step();
        // Within one step the order is enter, update, move, body, and for each of them the
        // machine's hook comes before the state's.
        Assert.Equal(["wait enter stand", "stand enter stand", "wait update stand", "stand update stand", "wait move stand", "stand move stand", "wait body stand", "stand body stand"], Diary.Lines);

        Diary.Lines.Clear();
        animator.SetTrigger("Go");
        host.Step();
        // The new state is entered at the start of the fade, and then both are updated, the old
        // one first.
        Assert.Equal(["catch machine enter", "catch enter high", "high enter high", "wait update stand", "stand update stand", "catch update high", "high update high"], Diary.Lines.Take(7));
        Assert.True(animator.IsInTransition());
        // Until the fade is over, the old state still counts as the current one.
        Assert.Equal(PathHash.Of("stand"), animator.CurrentState().ShortHash);

        Diary.Lines.Clear();
        Assert.True(host.StepUntil(() => !animator.IsInTransition(), 0.2f));
        // The old state and its machine are left when the fade of 0.1 s ends, not when it begins.
        Assert.Equal(["wait exit stand", "stand exit stand", "wait machine exit"], Diary.Lines[^3..]);
        Assert.Equal(PathHash.Of("CATCH.high"), animator.CurrentState().FullHash);
    }

    [Fact]
    public void What_a_hook_decides_is_done_in_the_next_step()
    {
        // Adds a transition to WAIT that no parameter fulfils at the start. Decide sets Kind to 7
        // in the first step, and the second step takes the transition. The four spaces keep both
        // lines at the level of the states.
        var animator = Make(Text.Replace("stand: State clip=stand", "Kind=7 -> CATCH.high\n    stand: State clip=stand Decide"));
        host.Step(2);
        Assert.Equal(PathHash.Of("CATCH.high"), animator.CurrentState().FullHash);
    }

    [Fact]
    public void A_window_with_uneven_frames_gives_the_log_of_a_headless_run()
    {
        var animator = Make();
        animator.SetInt("Kind", 1);
        animator.SetTrigger("Go");
        host.Step(90);
        // The log is copied because the next Make empties the shared list.
        var (log, place) = (Diary.Lines.ToArray(), animator.Object.Position);
        // Makes sure that the run went to CATCH and back, so that the comparison covers both
        // transitions.
        Assert.Contains("catch machine exit", log);

        var window = new GameHost(new DateTime(2021, 4, 3));
        animator = Make();
        animator.SetInt("Kind", 1);
        animator.SetTrigger("Go");
        // Some frames are shorter than a step and others hold several. One round of the five lasts
        // 0.1 s, so 75 frames last 1.5 s.
        double[] frames = [0.011, 0.034, 0.0045, 0.0005, 0.05];
        for (int i = 0; i < 75; i++) window.Frame(frames[i % frames.Length]);
        // Brings the sum to 90.5 steps. The half step keeps rounding from turning the 90 whole
        // steps into 89 or 91.
        window.Frame(90.5 * Time.Step - 75 * frames.Average());
        Assert.Equal(log, Diary.Lines);
        Assert.Equal(place, animator.Object.Position);
    }

    [Fact]
    public void A_direct_play_calls_hooks_of_states_but_not_of_machines_and_a_hidden_object_starts_again()
    {
        var animator = Make();
        animator.SetBool("Left", true);
        host.Step();
        Diary.Lines.Clear();
        animator.Play("CATCH.low", 0, 0.25f);
        // The hooks run inside Play, without waiting for a step. The machine's diary still hears
        // of the states, but "machine enter" and "machine exit" are missing.
        Assert.Equal(["wait exit stand", "stand exit stand", "catch enter low", "low enter low"], Diary.Lines);
        Assert.Equal(0.25f, animator.CurrentState().Time);

        animator.Object.Active = false;
        // One step while hidden is enough to make the animator start again in WAIT.stand, whereas
        // its parameters are kept.
        host.Step();
        animator.Object.Active = true;
        Diary.Lines.Clear();
        host.Step();
        Assert.Equal("wait enter stand", Diary.Lines[0]);
        Assert.True(animator.GetBool("Left"));
    }

    [Fact]
    public void A_machine_may_play_its_own_state_when_it_is_entered()
    {
        var animator = Make(Text.Replace("WAIT: Machine", "WAIT: Machine Restart"));
        animator.SetInt("Kind", 1);
        animator.SetTrigger("Go");
        // Waits for low first. The animator starts in WAIT.stand, so the second wait alone would
        // be fulfilled at once.
        Assert.True(host.StepUntil(() => animator.CurrentState().FullHash == PathHash.Of("CATCH.low"), 1));
        Assert.True(host.StepUntil(() => animator.CurrentState().FullHash == PathHash.Of("WAIT.stand"), 2));
    }

    [Fact]
    public void After_a_wide_stretch_a_body_comes_back_no_faster_than_a_man_runs()
    {
        // Both are in the centimetres of a pose, and sprint is for one step: 17 in 1/60 s is about
        // 10 metres a second.
        const float wide = 120, sprint = 17;
        Pose shown = new(), next = new(), pose = new();
        shown.Rest();
        shown.Move(0, wide);
        next.Rest();
        var ease = new PoseEase();
        // Spread evenly over the 0.12 s asked for, 120 would be about 16.7 a step, so an ease that
        // starts or ends gently has to take longer to stay below the limit.
        ease.Begin(shown, shown, next, next, Time.Step, 0.12f);
        for (float before = wide; before > 0.1f;)
        {
            ease.Advance(Time.Step);
            // Back to rest before each Apply, so that the measured value is what the ease adds in
            // this step.
            pose.Rest();
            ease.Apply(pose, Channels.Hips);
            float now = pose.Of(Channel.Hips)[2];
            // The lower limit of 0 means that the body never moves away again on its way back.
            Assert.InRange(before - now, 0, sprint);
            before = now;
        }
    }

    [Fact]
    public void Only_a_hook_moves_the_object_along_with_its_clip()
    {
        var animator = Make();
        animator.Object.Euler = new Vector3(0, 90, 0);
        animator.Play("CATCH.high");
        host.Step(40);
        // The state high has no Follow, so its forward movement stays in the pose.
        Assert.Equal(Vector3.Zero, animator.Object.Position);

        animator.Play("CATCH.low");
        host.Step(60);
        // Low has Follow. Sixty steps play the whole clip, and its 60 centimetres forward point
        // along X because the object is turned by 90 degrees.
        Assert.Equal(0.6f, animator.Object.Position.X, 0.002f);
        Assert.Equal(0, animator.Object.Position.Z, 0.002f);
    }

    [Fact]
    public void Replaced_clips_speeds_and_events_belong_to_one_animator()
    {
        var animator = Make();
        var own = new ClipOverrides(animator.Controller!) { ["stretch"] = Clips()["walk"] };
        animator.Overrides = own;
        Assert.Equal("walk", own["stretch"]!.Name);
        // The override replaces stretch with walk, which has no event, yet the time taken from
        // stretch stays.
        Assert.Equal(0.5f, animator.AllHooks().ToArray().OfType<Diary>().Single(d => d.name == "low").at);
        animator.Play("CATCH.low");
        animator.SetFloat("Fast", 2);
        host.Step(24);
        // 24 steps are 0.4 s, and at double speed that is 0.8 of the clip. Its root has then gone
        // 0.8 of 150 centimetres, which is 1.2.
        Assert.Equal(0.8f, animator.CurrentState().Time, 0.01f);
        Assert.Equal(1.2f, animator.Object.Position.Z, 0.01f);
    }

    [Fact]
    public void A_motion_that_continues_with_a_turning_one_turns_the_body_too()
    {
        // The empty first line is needed: Motions ends without a line break, and the first motion
        // here must begin on its own line. The same goes for the parts in the next test.
        const string turning = """

            motion bend_off
              at 0
                root 0 0 0 turn 0
                hips 0 97 0
              at 1
                root 100 0 100 turn 45
                hips 0 97 0
            motion go travels
              like stretch
              then bend_off 0
            """;
        var pose = new Pose();
        Clips(Motions + turning)["go"].Sample(1, pose);
        // Value 3 of the hips is their turn in degrees. At the end, go must have taken over the 45
        // of bend_off, although stretch itself never turns.
        Assert.Equal(45, pose.Of(Channel.Hips)[3], 0.5f);
    }

    [Fact]
    public void A_swing_that_is_split_into_two_motions_doesn_t_stop_between_them()
    {
        const string parts = """

            motion swing
              at 0
                hand.R 0 -40 10
              at 0.4
                hand.R 20 0 10
              at 0.6
                hand.R 40 30 20
              at 1
                hand.R 60 40 60
            motion before like swing 0 0.6
            motion after like swing 0.6 1
              pace 2
            """;
        Pose whole = new(), part = new();
        var clips = Clips(Motions + parts);
        // 0.59 and 0.61 lie close on both sides of the cut, where a part that slowed down to a
        // stop would differ from the whole. Sample wants the share of a clip, so 0.5 of the swing
        // is 0.5 / 0.6 of the first part, and 0.8 is half of the second.
        foreach (float time in new[] { 0.5f, 0.59f, 0.61f, 0.8f })
        {
            clips["swing"].Sample(time, whole);
            if (time < 0.6f) clips["before"].Sample(time / 0.6f, part);
            else clips["after"].Sample((time - 0.6f) / 0.4f, part);
            Assert.Equal(0, Vector3.Distance(whole.Place(Channel.HandR), part.Place(Channel.HandR)), 0.001f);
        }
    }

    [Fact]
    public void A_transition_without_a_fade_shows_the_new_pose_at_once_even_after_steps()
    {
        var animator = Make(Text.Replace("end -> WAIT fade=0.1", "end -> WAIT").Replace(" Follow", ""));
        animator.SetInt("Kind", 1);
        animator.SetTrigger("Go");
        // Low has to be seen first, because stand is also the state in which the animator starts.
        host.StepUntil(() => animator.CurrentState().ShortHash == PathHash.Of("low"), 1);
        host.StepUntil(() => animator.CurrentState().ShortHash == PathHash.Of("stand"), 2);
        Pose shown = new(), expected = new();
        animator.Sample(shown);
        Clips()["stand"].Sample(animator.CurrentState().Time, expected);
        // Compared without a tolerance: no rest of the old pose may be mixed in.
        Assert.Equal(expected.Values, shown.Values);
    }

    [Fact]
    public void A_fade_into_the_middle_of_a_motion_begins_with_the_pose_that_is_seen()
    {
        var animator = Make();
        host.Step(10);
        Pose before = new(), after = new();
        animator.Sample(before);
        // Starts low at half of its clip, where the hips are at 60 instead of 97. No step follows,
        // so the fade has to show the old height still.
        animator.CrossFade("CATCH.low", 0.2f, 0, 0.5f);
        animator.Sample(after);
        Assert.Equal(before.Place(Channel.Hips).Y, after.Place(Channel.Hips).Y, 0.001f);
    }

    [Fact]
    public void Bones_follow_the_pose_and_a_body_stays_in_place_when_its_object_is_moved_below_it()
    {
        var animator = Make(Text.Replace(" Follow", ""));
        var figure = animator.Object.Add<Figure>();
        var hips = figure.Bone("hips");
        var foot = animator.Object.At("Root_Dummy/Bip001/Bip001 Pelvis/Bip001 R Thigh/Bip001 R Calf/Bip001 R Foot/Bip001 R Toe0")!;
        animator.Play("CATCH.low");
        host.Step(30);
        // Thirty steps reach the middle of the clip, where the hips are 60 centimetres high and
        // the right foot is 12 to the side.
        Assert.Equal(0.6f, hips.Position.Y, 0.01f);
        Assert.Equal(0.12f, foot.Position.X, 0.01f);

        // Actors do the same after a motion: they move the object below the hips, and then the hips back to the middle of the object.
        var before = hips.Position;
        animator.Object.Position = before with { Y = 0 };
        hips.LocalPosition = Vector3.Zero;
        host.Step();
        // The hips were about 0.3 ahead of the object, and now the object stands there itself. The
        // clip's way must not be added a second time; the tolerance leaves room for the movement
        // of one step.
        Assert.Equal(before.Z, hips.Position.Z, 0.02f);
    }

    /// <summary>The match turns people and sends them off within a single tick.</summary>
    [Fact]
    public void A_body_speeds_up_and_turns_smoothly_and_soon_catches_up_with_its_object()
    {
        // The object runs at its full pace from the first step. The body may change its speed by
        // at most 45 / 60 = 0.75 in a step, so it needs at least seven steps to get to 5.
        const float pace = 5, most = 45;
        var (animator, man, hips) = Stand();
        Vector3 place = hips.Position, speed = default;
        for (int i = 0; i < 90; i++)
        {
            animator.IsCarried = true;
            if (i == 0)
            {
                var before = man.Rotation;
                man.Rotation = Quaternion.CreateFromYawPitchRoll(1, 0, 0);
                animator.ComeRound(before);
            }
            man.Position += man.Ahead * (pace * Time.Step);
            host.Step();
            var now = (hips.Position - place) / Time.Step;
            // Compares two speeds as vectors, so a sudden change of direction counts as much as a
            // sudden start.
            Assert.InRange(Vector3.Distance(now, speed), 0, most * Time.Step);
            (place, speed) = (hips.Position, now);
        }
        Assert.Equal(pace, speed.Length(), 0.05f);
        // What the body lost while it gained speed must be made up by the end, to within two
        // centimetres.
        Assert.InRange(Vector3.Distance(place with { Y = 0 }, man.Position with { Y = 0 }), 0, 0.02f);
    }

    /// <summary>A time-out puts everybody back into his place, even a man who is already on his way there.</summary>
    [Fact]
    public void A_man_who_is_put_back_twice_walks_on()
    {
        const float pace = 5, seconds = 1;
        var (animator, man, hips) = Stand();
        Vector3 place = man.Position, start = place + man.Ahead * (pace * seconds);
        man.Position = start;
        // Lets the body arrive at the start before it is sent back.
        host.Step(2);
        var last = hips.Position;
        man.Position = place;
        // The object is already in its place; the body comes from start and has one second for the
        // five metres.
        animator.ComeAfter(start, seconds);
        for (int i = 0; i < 60; i++)
        {
            if (i == 20)
            {
                // A third of the way through, the object is put under the body and back again
                // within one step. ComeAfter gets the shorter time that the rest of the way takes
                // at the same pace.
                var under = hips.Position with { Y = 0 };
                man.Position = under;
                man.Position = place;
                animator.ComeAfter(under, Vector3.Distance(under, place) / pace);
            }
            host.Step();
            // At most double the walking pace, about 0.17 in a step, so a jump to either end of
            // the way would fail.
            Assert.InRange(Vector3.Distance(hips.Position, last), 0, 2 * pace * Time.Step);
            last = hips.Position;
        }
        Assert.InRange(Vector3.Distance(last with { Y = 0 }, place), 0, 0.1f);
    }

    /// <summary>
    /// A substitution puts everybody into his place twice within a moment. A man who came from far away must not fly there.
    /// </summary>
    [Fact]
    public void A_man_who_is_put_far_away_is_there_at_once_even_if_he_was_walking()
    {
        var (animator, man, hips) = Stand();
        man.Position += man.Ahead;
        animator.ComeAfter(man.Position - man.Ahead, 1);
        // Fewer than the 60 steps of the first walk, so the body is still on its way when the man
        // is moved.
        host.Step(50);
        man.Position += 20 * man.Ahead;
        // The point to come from is the new place itself, so there is nothing to walk, and what
        // was left of the first walk must be dropped.
        animator.ComeAfter(man.Position, 1);
        host.Step();
        Assert.InRange(Vector3.Distance(hips.Position with { Y = 0 }, man.Position), 0, 0.1f);
    }

    (Animator Animator, SceneObject Man, SceneObject Hips) Stand()
    {
        var animator = Make();
        var hips = animator.Object.Add<Figure>().Bone("hips");
        // The bones get their places from the pose in these steps, so that tests measure from a
        // standing body.
        host.Step(2);
        return (animator, animator.Object, hips);
    }

    [Fact]
    public void The_hand_of_a_running_man_reaches_a_point_that_moves_along_with_him()
    {
        const float pace = 9;
        // Both points are in the man's own space. After five steps the target jumps to the second
        // one, which leaves the hand 25 steps to get there.
        Vector3 first = new(0.1f, 1.3f, 0.5f), then = new(0.5f, 1.3f, 0.4f);
        var man = Make().Object;
        var figure = man.Add<Figure>();
        host.Step(2);
        for (int i = 0; i < 30; i++)
        {
            man.Position += man.Ahead * (pace * Time.Step);
            // Asked for anew in each step, after the man has moved. He covers 0.15 in a step, so a
            // hand that was one step late would miss the tolerance of 0.05.
            figure.Reach(right: true, man.ToWorld(i < 5 ? first : then), 1);
            host.Step();
        }
        Assert.InRange(Vector3.Distance(figure.Bone("catch.R").Position, man.ToWorld(then)), 0, 0.05f);
    }

    [Fact]
    public void A_man_who_is_turned_by_a_hook_turns_as_smoothly_as_others()
    {
        // In radians for one step. The turn of 1.8 therefore takes at least 12 steps, well within
        // the 60.
        const float most = 0.15f;
        var animator = Make(Text.Replace("clip=stand", "clip=stand SendOff"));
        var hips = animator.Object.Add<Figure>().Bone("hips");
        host.Step(2);
        animator.SetInt("Kind", 3);
        // SendOff turns the man when stand is left, which is at the end of the fade.
        animator.SetTrigger("Go");
        float facing = 0;
        for (int i = 0; i < 60; i++)
        {
            host.Step();
            float now = MathF.Atan2(hips.Ahead.X, hips.Ahead.Z);
            // The small negative limit allows for tiny movements back. The turn ends below half a
            // circle, so the angle can't jump from plus to minus.
            Assert.InRange(now - facing, -0.01f, most);
            facing = now;
        }
        Assert.Equal(1.8f, facing, 0.01f);
    }

    /// <summary>
    /// One case moves the man and the other turns him. In twelve steps that is 0.096 metres or 18
    /// degrees, which the foot has to bear without moving. After 72 steps it is 0.576 metres or 108
    /// degrees, and the foot must have stepped.
    /// </summary>
    [Theory]
    [InlineData(0.008f, 0)]
    [InlineData(0, 1.5f)]
    public void A_foot_stays_in_place_while_its_man_is_moved_or_turned_and_then_steps_after_him(float metres, float degrees)
    {
        var animator = Make();
        var man = animator.Object;
        var figure = man.Add<Figure>();
        var (toe, heel) = (figure.Bone("toe.L"), figure.Bone("foot.L"));
        // A body that isn't of size 1 shows whether the foot is held in world units.
        man.At("Root_Dummy")!.LocalScale = new Vector3(1.1f);
        man.World.IsSeen = true;
        host.Step(2);
        var (before, heelBefore) = (toe.Position, heel.Position);
        Go(12);
        Assert.InRange(Vector3.Distance(before, toe.Position), 0, 0.005f);
        Assert.InRange(Vector3.Distance(heelBefore, heel.Position), 0, 0.02f);
        Go(60);
        Assert.InRange(Vector3.Distance(before, toe.Position), 0.1f, 1);
        // Measured on the ground, so the foot must end up near the man and not just somewhere
        // else.
        Assert.InRange(((toe.Position - man.Position) with { Y = 0 }).Length(), 0, 0.45f);

        void Go(int steps)
        {
            for (int i = 0; i < steps; i++)
            {
                man.Position += new Vector3(0, 0, metres);
                man.Rotation *= Quaternion.CreateFromYawPitchRoll(degrees * MathF.PI / 180, 0, 0);
                host.Step();
            }
        }
    }

    /// <summary>
    /// Half-way through this movement, the hand is exactly where the elbow should point. The elbow used to be on the other side of
    /// the arm one tick later.
    /// </summary>
    [Fact]
    public void An_elbow_never_jumps_to_the_other_side_of_its_arm()
    {
        const string throws = """
            motion throw
            at 0
              hand.R 12 -44 2   elbow 0.8 0.2 -0.7
            at 0.24
              hand.R 38 16 -14  elbow 1 -0.9 0.1
            at 0.5
            """;
        var faults = new List<Fault>();
        var clips = MotionText.Read([("throw.motion", throws)], MotionLibrary.Main.Skeleton, faults);
        var animator = new SceneObject("pitcher").Add<Animator>();
        animator.Controller = Controller.Read("test", "arm: Controller\n  throw: State clip=throw\n", clips, faults);
        Assert.Empty(faults);
        var figure = animator.Object.Add<Figure>();
        int elbow = figure.Skeleton["forearm.R"];
        // The fourth value of 1 makes the shift in each row count when the joint is multiplied
        // with it.
        var joint = new Vector4(figure.Skeleton.Bones[elbow].Joint, 1);
        // Each bone takes three rows, one for each of x, y and z. The buffer is used again by each
        // call of Drawn.
        var rows = new Vector4[3 * figure.Skeleton.Count];
        var before = Drawn();
        // Thirty steps are 0.5 s, the length of the whole throw.
        for (int i = 0; i < 30; i++)
        {
            host.Step();
            var now = Drawn();
            Assert.InRange(Vector3.Distance(before, now), 0, 0.15f);
            before = now;
        }

        Vector3 Drawn()
        {
            // Takes the place from the rows that FillRows gives, not from the scene object of the
            // bone.
            figure.FillRows(rows);
            return new Vector3(Vector4.Dot(rows[elbow * 3], joint), Vector4.Dot(rows[elbow * 3 + 1], joint), Vector4.Dot(rows[elbow * 3 + 2], joint));
        }
    }

    [Fact]
    public void A_heel_stays_away_from_its_hip()
    {
        var figure = new SceneObject("man").Add<Figure>();
        // Puts the foot only 10 centimetres below the hips, closer than the leg may fold. The pose
        // is changed directly, so Changed has to be called before the bones are read.
        figure.Pose.Of(Channel.Hips)[1] = 50;
        (figure.Pose.Of(Channel.FootR)[1], figure.Pose.Of(Channel.FootR)[2]) = (40, 0);
        figure.Changed();
        // The lower limit shows that the foot was pushed away from the hip, and the upper one that
        // it wasn't pushed far.
        Assert.InRange(Vector3.Distance(figure.Bone("thigh.R").Position, figure.Bone("foot.R").Position), 0.29f, 0.4f);
    }

    [Fact]
    public void Mistakes_in_motions_and_controllers_name_their_place()
    {
        var faults = new List<Fault>();
        MotionText.Read([("a.motion", "motion a\nat 0\nhips 0 9o 0\nfeet 1\nat 1\nlike b\n")], MotionLibrary.Main.Skeleton, faults);
        // The reader goes on after a fault, so one reading names each bad line: a number with a
        // letter in it, an unknown word and a misplaced or unknown "like".
        Assert.Equal([3, 4, 6], faults.Select(f => f.Line));
        faults.Clear();
        // Breaks five things, two of them in the line of low, which is why 12 appears twice below.
        var broken = Text.Replace("Go ->", "Gone ->").Replace("clip=deep", "clip=dep").Replace("@grab", "@grap").Replace("Follow", "Folow").Replace("-> WAIT", "-> WAITT");
        // With faults there is no controller at all, not a half-built one.
        Assert.Null(Controller.Read("test", broken, Clips(), faults));
        Assert.Equal([8, 11, 12, 12, 13], faults.Select(f => f.Line).Order());
        // For an unknown event the message also lists those that the clip has.
        Assert.Contains("valid: grab", faults.Single(f => f.Text.Contains("grap")).Text);
    }
}
