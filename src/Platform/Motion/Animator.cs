using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Runs a controller on its object, once a tick and in both hosts: pitches, catches and throws wait for its states.
/// One step is time, transitions, what the root does, then the hooks: update, move, body, each for the old state and
/// then for the new one. In a cross-fade machine-enter and enter come at its start, exit and machine-exit at its end;
/// until then the old state is the current one. The root's motion is offered; only a hook moves the object.
/// </summary>
[Authored]
public sealed class Animator : Component, IAnimated
{
    Controller? controller;
    ClipOverrides? overrides;
    LayerRun[] layers = [];
    StateHook?[] hooks = [];
    float[] values = [];
    Vector3 basePosition, move;
    Quaternion baseRotation;
    float turn;

    // --- Controller

    /// <summary>Installing one starts it anew with its own parameters.</summary>
    public Controller? Controller
    {
        get => controller;
        set
        {
            (controller, overrides) = (value, null);
            Clips = value?.ClipTable ?? [];
            Rebind();
        }
    }

    /// <summary>A controller with clips of one's own; null leaves the plain one.</summary>
    public ClipOverrides? Overrides
    {
        get => overrides;
        set
        {
            overrides = value;
            if (value == null) Clips = controller?.ClipTable ?? [];
            else
            {
                controller = value.Source;
                Clips = value.Table;
            }
            Rebind();
        }
    }

    /// <summary>Parameters, hooks and states as new.</summary>
    public void Rebind()
    {
        values = controller == null ? [] : [.. controller.Parameters.Select(static p => p.Start)];
        hooks = new StateHook?[controller?.Hooks.Length ?? 0];
        Triggers = 0;
        (blended, shares) = (null, new float[controller?.MostBlended ?? 0]);
        layers = controller == null ? [] : [.. controller.Layers.Select((l, i) => new LayerRun(this, controller, i) { Weight = l.Weight })];
        (move, turn) = (default, 0);
    }

    // Shown again it starts with its first state, but parameters stay: whether somebody is left-handed is set only once.
    protected override void OnEnabled()
    {
        foreach (var layer in layers) layer.Rewind();
    }

    /// <summary>
    /// All hooks, for whoever must tell them something. A hook is made when its state first plays, or now: then no state has to wait
    /// for memory later.
    /// </summary>
    public ReadOnlySpan<StateHook> AllHooks()
    {
        for (int i = 0; i < hooks.Length; i++) HookAt(i);
        return hooks!;
    }

    internal StateHook HookAt(int index) => hooks[index] ??= controller!.Hooks[index].Make();

    // --- Parameters. A name that the controller lacks is a mistake in one of both, so it is told.

    internal float[] Values => values;
    internal ulong Triggers;
    /// <summary>Counts how often a parameter has changed.</summary>
    internal int Changes { get; private set; }

    int Find(string name)
    {
        if (controller != null && controller.ParameterByName.TryGetValue(name, out int i)) return i;
        if (controller != null) Log.Error($"{Object.Name}: {controller.Name} has no parameter '{name}'; {Fault.Valid(name, controller.ParameterByName.Keys)}");
        return -1;
    }

    public void SetFloat(string name, float value)
    {
        if (Find(name) is var i and >= 0) Set(i, value);
    }

    internal void Set(int parameter, float value)
    {
        if (values[parameter] == value) return;
        values[parameter] = value;
        Changes++;
        ForgetPose();
    }

    public void SetInt(string name, int value) => SetFloat(name, value);
    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public float GetFloat(string name) => Find(name) is var i and >= 0 ? values[i] : 0;
    public int GetInt(string name) => (int)GetFloat(name);
    public bool GetBool(string name) => GetFloat(name) != 0;

    /// <summary>Stays set until a transition uses it.</summary>
    public void SetTrigger(string name)
    {
        if (Find(name) is var i and >= 0) Triggers |= controller!.TriggerBits[i];
    }

    public void ResetTrigger(string name)
    {
        if (Find(name) is var i and >= 0) Triggers &= ~controller!.TriggerBits[i];
    }

    public void ClearTriggers() => Triggers = 0;

    public bool IsTriggerSet(string name) => Find(name) is var i and >= 0 && (Triggers & controller!.TriggerBits[i]) != 0;

    public IReadOnlyList<Parameter> Parameters => controller?.Parameters ?? [];

    // --- States

    public StateInfo CurrentState(int layer = 0) => layer < layers.Length ? layers[layer].Current : default;
    /// <summary>The state that a cross-fade leads to.</summary>
    public StateInfo? NextState(int layer = 0) => layer < layers.Length ? layers[layer].Next : null;
    public bool IsInTransition(int layer = 0) => layer < layers.Length && layers[layer].IsFading;

    /// <summary>A state at once, by its path and a normalised time. Hooks of machines are not called.</summary>
    public void Play(string path, int layer = 0, float time = 0, float ease = PlayEase)
    {
        if (!Play(PathHash.Of(path), layer, time, ease) && controller != null)
            Log.Error($"{Object.Name}: {controller.Name} has no state '{path}'; {Fault.Valid(path, controller.StatePaths)}");
    }

    public bool Play(int pathHash, int layer = 0, float time = 0, float ease = PlayEase)
    {
        if (controller == null || !controller.StateByHash.TryGetValue(pathHash, out int state)) return false;
        layers[layer].Play(state, time, ease);
        return true;
    }

    // The logic is in the new state at once; the body needs an instant to get there.
    public const float PlayEase = 0.12f;

    /// <summary>For a cut: what began before it has come to its place when the next shot shows it.</summary>
    public void Settle()
    {
        behind = 0;
        lag = lagSpeed = wayLeft = default;
        // Where he has just been put he stands: he hasn't run there.
        (place, speed) = (Object.Position, null);
        foreach (var layer in layers) layer.Settle();
        Object.Get<Figure>()?.Settle();
    }

    /// <summary>A cross-fade of so many seconds, into the new state at a time in seconds.</summary>
    public void CrossFade(string path, float seconds, int layer = 0, float time = 0)
    {
        if (controller == null) return;
        if (controller.StateByHash.TryGetValue(PathHash.Of(path), out int state)) layers[layer].Fade(state, seconds, time);
        else Log.Error($"{Object.Name}: {controller.Name} has no state '{path}'; {Fault.Valid(path, controller.StatePaths)}");
    }

    /// <summary>Of the whole animator; 0 stands still.</summary>
    public float Speed { get; set; } = 1;

    void IAnimated.Animate() => Advance(Time.Delta);

    /// <summary>One step of so many seconds. The tick does it; code that needs a pose at once may too.</summary>
    public void Advance(float seconds)
    {
        // Hooks would move him on.
        if (layers.Length == 0 || Speed == 0) return;
        basePosition = Object.Position;
        (move, turn) = (default, 0);
        (bodyShift, bodyTurn) = (default, Quaternion.Identity);
        seconds *= Speed;
        isStepping = true;
        foreach (var layer in layers) layer.Step(seconds);
        isStepping = false;
        if (behind != 0)
        {
            behind = Maths.MoveTowards(behind, 0, RoundPace * seconds);
            bodyTurn = Turn.FromEuler(0, behind, 0) * bodyTurn;
        }
        if (seconds > 0) Carry(seconds);
        Stepped?.Invoke();
    }

    /// <summary>After each step, for the body that wears the pose.</summary>
    internal Action? Stepped;

    /// <summary>
    /// Time has passed or another state plays: what a body has worked out of its pose is old. Said at once, or it would depend on
    /// who had asked before, a picture perhaps, where somebody stands.
    /// </summary>
    internal Action? PoseForgotten;

    internal void ForgetPose() => PoseForgotten?.Invoke();

    // --- Root and body

    /// <summary>Off, the clips offer no motion.</summary>
    public bool ApplyRootMotion { get; set; } = true;

    internal void OfferMotion(Vector3 localMove, float degrees)
    {
        baseRotation = Object.Rotation;
        if (!ApplyRootMotion) return;
        turn = degrees;
        if (localMove != default) move = Vector3.Transform(localMove, baseRotation);
    }

    /// <summary>Where the object would be if it followed the clip through this step.</summary>
    public Vector3 RootPosition => basePosition + move;
    public Quaternion RootRotation => turn == 0 ? baseRotation : baseRotation * DeltaRotation;
    public Vector3 DeltaPosition => move;
    public Quaternion DeltaRotation => Turn.FromEuler(0, turn, 0);

    /// <summary>What the clip of a state has still before it, in the world.</summary>
    public Vector3 WayLeft(in StateInfo info)
    {
        if (controller == null || !controller.StateByHash.TryGetValue(info.FullHash, out int index)) return default;
        var state = controller.States[index];
        Clips[state.Clips[0].Clip].Way(info.Time, 1, out var way, out _);
        if (IsMirrored(state)) way.X = -way.X;
        return Vector3.Transform(way, Object.Rotation);
    }

    // --- Shifts of the body for one step, by the last of the hooks

    Vector3 bodyShift;
    Quaternion bodyTurn = Quaternion.Identity;

    /// <summary>Degrees in a second.</summary>
    const float RoundPace = 450;
    /// <summary>Degrees that the body has still to come round.</summary>
    float behind;
    /// <summary>Hooks speak now, and what they have turned this step still brings round.</summary>
    bool isStepping;

    /// <summary>The object has been turned, faster perhaps than a man can turn: then the body comes after it.</summary>
    public void TurnAfter(Quaternion from) => behind = MathF.IEEERemainder(behind + Turn.ToEuler(from).Y - Turn.ToEuler(Object.Rotation).Y, 360);

    /// <summary>The object has been turned at once; the body stays over its feet and follows in the next steps.</summary>
    public void ComeRound(Quaternion from)
    {
        TurnAfter(from);
        var hips = HipsNow with { Y = 0 };
        var way = Vector3.Transform(hips, from) - Vector3.Transform(hips, Object.Rotation);
        lag += way;
        if (isStepping) return;
        // Who presses something does so between two steps, and a picture may come before the next one.
        (bodyShift, bodyTurn) = (bodyShift + way, bodyTurn * from * Quaternion.Inverse(Object.Rotation));
        BodyMoved?.Invoke();
    }

    /// <summary>Between two steps, for the body that wears the pose.</summary>
    internal Action? BodyMoved;

    // --- Weight

    /// <summary>The larger, the sooner a body is where its object is: after one part of a second most of the way.</summary>
    const float CatchUpPace = 5;
    /// <summary>By how many metres a second a body gets faster or slower in one step without effort, and with how many it isn't moved but put somewhere.</summary>
    const float Easy = 0.25f, Fastest = 25;

    /// <summary>
    /// Somebody else moves the object in this step, as he has to: the body takes up a new speed or another way only as fast as a man can,
    /// and is with its object again soon after.
    /// </summary>
    public bool IsCarried { get; set; }

    /// <summary>Metres that the body is off its object, and how fast they change.</summary>
    Vector3 lag, lagSpeed;
    /// <summary>Where the object was after the last step, and its speed in it; nothing when it has been put there.</summary>
    Vector3 place;
    Vector3? speed;

    /// <summary>Metres from the object to the body that still comes after it, and its seconds for them.</summary>
    Vector3 wayLeft;
    float timeLeft;

    /// <summary>Metres that nobody makes in a step.</summary>
    const float Apart = 0.3f;

    /// <summary>The object has been put some steps on at once; the body goes there in so many seconds.</summary>
    public void ComeAfter(Vector3 from, float seconds)
    {
        // The body hangs on a root that is as tall as he is.
        float tall = Object.Get<Figure>()?.RootBone.LocalScale.Y ?? 1;
        // Whoever still came from elsewhere may have been taken to where his body was, before he was put back.
        if (Vector3.Distance(from, place) > Apart && Vector3.Distance(from, place + tall * wayLeft) < Apart) from = place;
        var way = from - Object.Position;
        place -= way;
        (wayLeft, timeLeft) = (wayLeft + way / tall, seconds);
    }

    void Carry(float seconds)
    {
        // PERF: most people stand most of the time.
        if (Object.Position == place && speed == Vector3.Zero && lag == default && lagSpeed == default && wayLeft == default)
        {
            IsCarried = false;
            return;
        }
        var now = (Object.Position - place) / seconds;
        place = Object.Position;
        if (now.Length() > Fastest)
        {
            (speed, lag, lagSpeed, wayLeft) = (null, default, default, default);
            return;
        }
        if (wayLeft != default)
        {
            wayLeft *= MathF.Max(0, 1 - seconds / timeLeft);
            timeLeft -= seconds;
            bodyShift += wayLeft;
        }
        if (IsCarried && speed is { } before && (now - before).Length() is var much && much > Easy) lagSpeed -= (now - before) * (1 - Easy / much);
        (speed, IsCarried) = (now, false);
        if (lag == default && lagSpeed == default) return;

        // A spring that doesn't swing.
        var pull = lagSpeed + CatchUpPace * lag;
        float left = MathF.Exp(-CatchUpPace * seconds);
        (lag, lagSpeed) = ((lag + pull * seconds) * left, (lagSpeed - CatchUpPace * seconds * pull) * left);
        if (lag.Length() < 0.001f && lagSpeed.Length() < 0.01f) lag = lagSpeed = default;
        bodyShift += lag;
    }

    /// <summary>The hips in the world. Setting it in a body hook moves the whole body for this step.</summary>
    public Vector3 BodyPosition
    {
        get => Object.ToWorld(HipsNow) + bodyShift;
        set => bodyShift = value - Object.ToWorld(HipsNow);
    }

    /// <summary>How the hips are turned in the world.</summary>
    public Quaternion BodyRotation
    {
        get => bodyTurn * (Object.Rotation * HipsTurn);
        set => bodyTurn = value * Quaternion.Inverse(Object.Rotation * HipsTurn);
    }

    Vector3 HipsNow
    {
        get
        {
            Sample(upper, Channels.Hips);
            return upper.Place(Channel.Hips);
        }
    }

    Quaternion HipsTurn
    {
        get
        {
            Sample(upper, Channels.Hips);
            return upper.Rotation(Channel.Hips);
        }
    }

    internal bool IsBodyOff => bodyShift != default || bodyTurn != Quaternion.Identity;

    /// <summary>The same as a change of the object that the body hangs on: a turn about the hips, then the shift.</summary>
    internal (Vector3, Quaternion) BodyChange
    {
        get
        {
            if (!IsBodyOff) return (default, Quaternion.Identity);
            var back = Quaternion.Inverse(Object.Rotation);
            var turn = back * bodyTurn * Object.Rotation;
            var hips = HipsNow;
            return (hips - Vector3.Transform(hips, turn) + Vector3.Transform(bodyShift, back), turn);
        }
    }

    /// <summary>The pose that is seen now, all layers together.</summary>
    public void Sample(Pose pose, Channels channels = Channels.All)
    {
        if (layers.Length == 0) return;
        layers[0].Sample(pose, channels);
        for (int i = 1; i < layers.Length; i++)
        {
            var own = controller!.Layers[i].Channels & channels;
            if (layers[i].Weight <= 0 || own == Channels.None) continue;
            layers[i].Sample(upper, own);
            pose.Blend(upper, layers[i].Weight, own);
        }
    }

    static readonly Pose upper = new(), mixed = new();

    /// <summary>Moves the body against its root by metres, for this state.</summary>
    internal void MoveBody(float x, float z)
    {
        place -= Vector3.Transform(new Vector3(x, 0, z), Object.Rotation);
        if (layers.Length > 0) layers[0].MoveBody(x, z);
    }

    // --- What the layers ask

    internal Clip[] Clips { get; private set; } = [];

    internal int Resolve(Target target)
    {
        while (target.IsMachine)
        {
            var machine = controller!.Machines[target.Index];
            if (machine.PickBy >= 0)
            {
                int key = (int)values[machine.PickBy];
                if (machine.ByKey.TryGetValue(key, out var picked))
                {
                    target = picked;
                    continue;
                }
                // The first child keeps the play going, but somebody has a number that nobody moves for.
                Log.Error($"{Object.Name}: {machine.Path} has nothing for {controller.Parameters[machine.PickBy].Name} = {key}");
            }
            if (machine.Children.Count == 0) return -1;
            target = machine.Children[0];
        }
        return target.Index;
    }

    internal bool IsMirrored(State state) => state.Mirrored != (state.MirrorBy >= 0 && values[state.MirrorBy] != 0);

    internal void Sample(State state, float time, Pose pose, Channels channels)
    {
        bool mirrored = IsMirrored(state);
        // The other hand's channel becomes this one's.
        if (mirrored && channels != Channels.Hips) channels = Channels.All;
        Clips[state.Clips[0].Clip].Sample(time, pose, channels);
        float total = state.Clips.Length == 1 ? 1 : ShareOf(state, state.Clips[0].Clip);
        for (int i = 1; i < state.Clips.Length; i++)
        {
            float share = ShareOf(state, state.Clips[i].Clip);
            if (share <= 0) continue;
            Clips[state.Clips[i].Clip].Sample(time, mixed, channels);
            total += share;
            pose.Blend(mixed, share / total, channels);
        }
        if (mirrored) pose.Mirror(channels);
    }

    internal float LengthOfBlend(State state)
    {
        float length = 0;
        foreach (var (clip, _) in state.Clips) length += Clips[clip].Length * ShareOf(state, clip);
        return length;
    }

    // PERF: each step asks several times, and the answer only changes with a parameter.
    State? blended;
    int blendedAt;
    float[] shares = [];

    /// <summary>How much of a blend one clip has: all at its own point, nothing at those of its neighbours.</summary>
    internal float ShareOf(State state, int clip)
    {
        if (blended != state || blendedAt != Changes) Blend(state);
        float own = 0, all = 0;
        for (int i = 0; i < state.Clips.Length; i++)
        {
            all += shares[i];
            if (state.Clips[i].Clip == clip) own += shares[i];
        }
        return all > 0 ? own / all : 0;
    }

    void Blend(State state)
    {
        (blended, blendedAt) = (state, Changes);
        var at = new Vector2(values[state.BlendX], state.BlendY < 0 ? 0 : values[state.BlendY]);
        for (int i = 0; i < state.Clips.Length; i++)
        {
            var one = state.Clips[i].At;
            float share = 1;
            foreach (var (_, other) in state.Clips)
                if (other != one)
                {
                    var way = other - one;
                    share = MathF.Min(share, 1 - Vector2.Dot(at - one, way) / way.LengthSquared());
                }
            shares[i] = MathF.Max(share, 0);
        }
    }
}
