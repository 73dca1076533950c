using System.Numerics;
using Ballclub.Platform.Flow;
using static Ballclub.Platform.Motion.StateHook;

namespace Ballclub.Platform.Motion;

/// <summary>
/// One running layer of an animator. During a cross-fade two states run; the old one is the "current" one until the fade ends.
/// </summary>
sealed class LayerRun
{
    // Shared by all layers: the world runs on one thread, and these are only used within a call.
    static readonly Pose seen = new(), seenBefore = new(), coming = new(), comingNext = new();

    readonly Animator animator;
    readonly Controller controller;
    readonly int number;
    readonly PoseEase ease = new();
    int current, next = -1;
    float time, nextTime, fade, fadeLength;
    bool begun;
    // Increases whenever code starts a state. If a hook does that, the code that has called the hook has nothing left to do.
    int version;
    /// <summary>
    /// The number of parameter changes when the transitions were last checked. What a hook sets after that counts in the next step.
    /// </summary>
    int changes = -1;
    Vector2 shift;

    public LayerRun(Animator animator, Controller controller, int number)
    {
        (this.animator, this.controller, this.number) = (animator, controller, number);
        Rewind();
    }

    public bool IsFading => next >= 0;
    public StateInfo Current => Info(current, time);
    public StateInfo? Next => next < 0 ? null : Info(next, nextTime);

    public float Weight
    {
        get;
        set
        {
            field = value;
            animator.ForgetPose();
        }
    } = 1;

    /// <summary>Returns to the first state. The old pose wasn't visible, so there is no transition from it.</summary>
    public void Rewind()
    {
        version++;
        (current, next, time, begun, shift, pace) = (controller.Layers[number].Start, -1, 0, false, default, default);
        ease.Stop();
        animator.ForgetPose();
    }

    StateInfo Info(int index, float at)
    {
        var state = controller.States[index];
        float clip = ClipLength(state);
        return new StateInfo(state.FullHash, state.ShortHash, at, clip / RateOf(state));
    }

    // --- Steps

    /// <summary>Runs one step: time, transitions, then the hooks. The root motion is passed to the animator.</summary>
    public void Step(float seconds)
    {
        int before = version;
        if (!begun)
        {
            begun = true;
            if (!Call(current, time, Uses.Enter)) return;
        }
        var state = controller.States[current];
        time = Advance(current, time, seconds, out var move, out float turn);
        if (next >= 0)
        {
            nextTime = Advance(next, nextTime, seconds, out var nextMove, out float nextTurn);
            fade += seconds;
            float share = fade < fadeLength ? fade / fadeLength : 1;
            move = Vector3.Lerp(move, nextMove, share);
            turn += (nextTurn - turn) * share;
        }
        if (ease.IsRunning) ease.Advance(seconds);
        animator.ForgetPose();

        Choose(next < 0 ? state : controller.States[next], next < 0 ? time : nextTime);
        if (version != before) return;
        if (number == 0) animator.OfferMotion(move, turn);

        if (!CallBoth(Uses.Update) || !CallBoth(Uses.Move) || !CallBoth(Uses.Body)) return;
        if (next >= 0 && fade >= fadeLength) EndFade();
    }

    float Advance(int index, float at, float seconds, out Vector3 move, out float turn)
    {
        var state = controller.States[index];
        if (pace.State != index || pace.Changes != animator.Changes || pace.Seconds != seconds)
            pace = new Pace(index, animator.Changes, seconds, seconds / LengthOf(state), number == 0 && Travels(state));
        float to = at + pace.Part;
        (move, turn) = (default, 0);
        if (pace.Travels) Travel(state, at, to, ref move, ref turn);
        if (state.Sets.Length > 0) SetOnTheWay(state, at, to);
        return to;
    }

    /// <summary>
    /// How far one step takes a state, and whether its root moves. PERF: this is kept for the next step, since for most people
    /// nothing changes.
    /// </summary>
    readonly record struct Pace(int State, int Changes, float Seconds, float Part, bool Travels);

    /// <summary>Reset when a state begins, as it may have got another clip.</summary>
    Pace pace;

    bool Travels(State state)
    {
        foreach (var (index, _) in state.Clips)
            if (animator.Clips[index].Travels) return true;
        return false;
    }

    void Travel(State state, float at, float to, ref Vector3 move, ref float turn)
    {
        foreach (var (index, _) in state.Clips)
        {
            if (animator.Clips[index] is not { Travels: true } clip) continue;
            clip.Way(at, to, out var clipMove, out float clipTurn);
            float share = state.Clips.Length == 1 ? 1 : animator.ShareOf(state, index);
            if (animator.IsMirrored(state)) (clipMove.X, clipTurn) = (-clipMove.X, -clipTurn);
            move += clipMove * share;
            turn += clipTurn * share;
        }
    }

    void SetOnTheWay(State state, float at, float to)
    {
        float length = LengthOf(state);
        foreach (var (parameter, value, due) in state.Sets)
            if (due / length is var when && when <= to && (when > at || at == 0)) animator.Set(parameter, value);
    }

    /// <summary>Seconds that a state takes at its present speed.</summary>
    float LengthOf(State state) => ClipLength(state) / RateOf(state);

    /// <summary>Never exactly 0: at a rate of 0 a state stands still, and its length would be infinite.</summary>
    float RateOf(State state) => MathF.Max(state.RateBy < 0 ? state.Rate : state.Rate * animator.Values[state.RateBy], 1e-6f);

    float ClipLength(State state) => state.Clips.Length == 1 ? animator.Clips[state.Clips[0].Clip].Length : animator.LengthOfBlend(state);

    // --- Transitions

    void Choose(State state, float at)
    {
        // PERF: nearly all steps end here. Comparing the triggers at once and looking at plain conditions only after a change
        // takes 5 ns; checking every transition took 60.
        bool hasChanged = animator.Changes != changes;
        changes = animator.Changes;
        if (at < state.FirstEnd && (animator.Triggers & state.Triggers) == 0 && !(hasChanged && state.HasPlain)) return;
        foreach (var transition in state.Transitions)
            if (at >= transition.End && Holds(transition))
            {
                animator.Triggers &= ~transition.Triggers;
                int to = animator.Resolve(transition.To);
                if (to >= 0) Begin(to, transition.Fade);
                return;
            }
    }

    bool Holds(Transition transition)
    {
        if ((animator.Triggers & transition.Triggers) != transition.Triggers) return false;
        foreach (var (test, parameter, value) in transition.When)
        {
            float now = animator.Values[parameter];
            bool holds = test switch
            {
                Test.Is => now == value,
                Test.IsNot => now != value,
                Test.Less => now < value,
                Test.More => now > value,
                _ => true,
            };
            if (!holds) return false;
        }
        return true;
    }

    void Begin(int to, float seconds, float at = 0)
    {
        int before = version;
        if (next >= 0) EndFade();
        if (version != before) return;
        Ease(to, at, seconds);
        (next, nextTime, fade, fadeLength, pace) = (to, at, 0, seconds, default);
        animator.ForgetPose();
        if (CallMachines(controller.States[current].Machine, controller.States[to].Machine, Uses.MachineEnter)) Call(to, at, Uses.Enter);
    }

    void EndFade()
    {
        int old = current;
        float oldTime = time;
        (current, time, next) = (next, nextTime, -1);
        if (Call(old, oldTime, Uses.Exit)) CallMachines(controller.States[current].Machine, controller.States[old].Machine, Uses.MachineExit);
    }

    /// <summary>
    /// Starts a state at once, without a cross-fade. The hooks of machines aren't called: one that plays a state of its own
    /// machine whenever the machine is entered would call itself for ever.
    /// </summary>
    public void Play(int state, float at, float seconds)
    {
        version++;
        int before = version;
        Ease(state, at, seconds);
        bool wasBegun = begun;
        int old = current, oldNext = next;
        float oldTime = time, oldNextTime = nextTime;
        (current, time, next, begun, pace) = (state, at, -1, true, default);
        animator.ForgetPose();
        if (wasBegun && !Call(old, oldTime, Uses.Exit)) return;
        if (oldNext >= 0 && version == before && !Call(oldNext, oldNextTime, Uses.Exit)) return;
        Call(state, at, Uses.Enter);
    }

    /// <summary>Starts a cross-fade that code has requested. The new state begins at <paramref name="at"/>, in seconds.</summary>
    public void Fade(int state, float seconds, float at) => Begin(state, seconds, at / LengthOf(controller.States[state]));

    // --- Hooks

    bool CallBoth(Uses use) => Call(current, time, use) && (next < 0 || Call(next, nextTime, use));

    /// <summary>
    /// False if a hook has started another state. PERF: most states have no hook for most calls, and this check alone is small
    /// enough to be inlined.
    /// </summary>
    bool Call(int index, float at, Uses use) => (controller.States[index].HookUses & use) == 0 || CallHooks(index, at, use);

    bool CallHooks(int index, float at, Uses use)
    {
        var state = controller.States[index];
        int before = version;
        var info = Info(index, at);
        foreach (int i in state.Hooks)
        {
            if ((controller.Hooks[i].Uses & use) == 0) continue;
            var hook = animator.HookAt(i);
            switch (use)
            {
                case Uses.Enter: hook.OnStateEnter(animator, info, number); break;
                case Uses.Update: hook.OnStateUpdate(animator, info, number); break;
                case Uses.Exit: hook.OnStateExit(animator, info, number); break;
                case Uses.Move: hook.OnStateMove(animator, info, number); break;
                default: hook.OnStateBody(animator, info, number); break;
            }
            if (version != before) return false;
        }
        return true;
    }

    /// <summary>
    /// Calls the hooks of the machines that contain only one of the two states: from the outside in when they are entered, from
    /// the inside out when they are left.
    /// </summary>
    bool CallMachines(int from, int to, Uses use)
    {
        if (to < 0 || Contains(to, from)) return true;
        var machine = controller.Machines[to];
        if (use == Uses.MachineEnter && !CallMachines(from, machine.Parent, use)) return false;
        int before = version;
        foreach (int i in machine.Hooks)
        {
            if ((controller.Hooks[i].Uses & use) == 0) continue;
            if (use == Uses.MachineEnter) animator.HookAt(i).OnMachineEnter(animator, machine.PathHash);
            else animator.HookAt(i).OnMachineExit(animator, machine.PathHash);
            if (version != before) return false;
        }
        return use == Uses.MachineEnter || CallMachines(from, machine.Parent, use);
    }

    bool Contains(int machine, int inner)
    {
        for (; inner >= 0; inner = controller.Machines[inner].Parent)
            if (inner == machine) return true;
        return false;
    }

    // --- Poses

    /// <summary>The state that is shown. In a cross-fade it is the new one, to which the rest of the old pose is added.</summary>
    State Shown(out float at)
    {
        at = next < 0 ? time : nextTime;
        return controller.States[next < 0 ? current : next];
    }

    /// <param name="earlier">Seconds before now, for an earlier pose.</param>
    public void Sample(Pose pose, Channels channels, float earlier = 0)
    {
        var state = Shown(out float at);
        animator.Sample(state, earlier == 0 ? at : MathF.Max(0, at - earlier / LengthOf(state)), pose, channels);
        if (shift != default) pose.Move(shift.X * 100, shift.Y * 100);
        ease.Apply(pose, channels);
    }

    void Ease(int to, float at, float seconds)
    {
        if (!begun || seconds <= 0)
        {
            ease.Stop();
            shift = default;
            return;
        }
        Sample(seen, Channels.All);
        Sample(seenBefore, Channels.All, Time.Step);
        shift = default;
        var state = controller.States[to];
        animator.Sample(state, at, coming, Channels.All);
        animator.Sample(state, at + Time.Step / LengthOf(state), comingNext, Channels.All);
        ease.Begin(seen, seenBefore, coming, comingNext, Time.Step, seconds);
    }

    /// <summary>Puts the body into the pose of its state at once, without a transition.</summary>
    public void Settle()
    {
        ease.Stop();
        animator.ForgetPose();
    }

    /// <summary>Moves the body relative to the root, in metres. The next state begins without this shift.</summary>
    public void MoveBody(float x, float z)
    {
        if (ease.IsRunning) ease.Shift(x * 100, z * 100);
        else shift += new Vector2(x, z);
    }
}
