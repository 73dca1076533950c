using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Runs a controller on its object, once a tick, with a window and without one: pitches, catches and throws wait for its
/// states. Each step advances the time, checks the transitions, calculates the root motion and calls the hooks: update, move
/// and body, each for the old state and then for the new one. In a cross-fade, the enter hooks of machines and states are
/// called at its start, their exit hooks at its end; until then the old state is the current one. The root motion only moves
/// the object if a hook applies it.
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

    /// <summary>Setting a controller resets parameters, hooks and states.</summary>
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

    /// <summary>The controller with some clips replaced. Null restores its own clips.</summary>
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

    /// <summary>Resets parameters, hooks and states.</summary>
    public void Rebind()
    {
        values = controller == null ? [] : [.. controller.Parameters.Select(static p => p.Start)];
        hooks = new StateHook?[controller?.Hooks.Length ?? 0];
        Triggers = 0;
        (blended, shares) = (null, new float[controller?.MostBlended ?? 0]);
        layers = controller == null ? [] : [.. controller.Layers.Select((l, i) => new LayerRun(this, controller, i) { Weight = l.Weight })];
        (move, turn) = (default, 0);
    }

    // When the object is shown again, the animator starts with its first state but keeps its parameters: whether a player is
    // left-handed, for example, is set only once.
    protected override void OnEnabled()
    {
        foreach (var layer in layers) layer.Rewind();
    }

    /// <summary>
    /// All hooks, for code that has to set something in them. A hook is normally created when its state first plays. This
    /// creates all of them now, so that nothing is allocated later.
    /// </summary>
    public ReadOnlySpan<StateHook> AllHooks()
    {
        for (int i = 0; i < hooks.Length; i++) HookAt(i);
        return hooks!;
    }

    internal StateHook HookAt(int index) => hooks[index] ??= controller!.Hooks[index].Make();

    // --- Parameters. A name that the controller doesn't have is a mistake in the code or in the controller, so it is logged.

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

    /// <summary>Starts a state at once, by its path and at a normalised time. The hooks of machines are not called.</summary>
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

    // The animator is in the new state at once; the body takes this many seconds to get there.
    public const float PlayEase = 0.12f;

    /// <summary>
    /// Call this at a cut between cameras. It completes all movements of the body that are still under way, so that the next
    /// shot doesn't show them.
    /// </summary>
    public void Settle()
    {
        behind = 0;
        lag = lagSpeed = wayLeft = default;
        // The person was put in this place. That must not count as running there.
        (place, speed) = (Object.Position, null);
        foreach (var layer in layers) layer.Settle();
        Object.Get<Figure>()?.Settle();
    }

    /// <summary>
    /// Starts a cross-fade that takes <paramref name="seconds"/>. The new state begins at <paramref name="time"/>, also in seconds.
    /// </summary>
    public void CrossFade(string path, float seconds, int layer = 0, float time = 0)
    {
        if (controller == null) return;
        if (controller.StateByHash.TryGetValue(PathHash.Of(path), out int state)) layers[layer].Fade(state, seconds, time);
        else Log.Error($"{Object.Name}: {controller.Name} has no state '{path}'; {Fault.Valid(path, controller.StatePaths)}");
    }

    /// <summary>The speed of the whole animator; 0 pauses it.</summary>
    public float Speed { get; set; } = 1;

    void IAnimated.Animate() => Advance(Time.Delta);

    /// <summary>
    /// Runs one step of <paramref name="seconds"/>. Each tick does this; code that needs a new pose at once may call it too.
    /// </summary>
    public void Advance(float seconds)
    {
        // A paused animator must not call its hooks either, as they would move the person.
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

    /// <summary>Called after each step, for the <see cref="Figure"/> that shows the pose.</summary>
    internal Action? Stepped;

    /// <summary>
    /// Called when time has passed or another state plays, so that the <see cref="Figure"/> calculates its bones again. This must
    /// happen at once: otherwise the place of a bone would depend on whether something, such as a drawn frame, has read it before.
    /// </summary>
    internal Action? PoseForgotten;

    internal void ForgetPose() => PoseForgotten?.Invoke();

    // --- Root and body

    /// <summary>If false, the root motion of the clips is ignored.</summary>
    public bool ApplyRootMotion { get; set; } = true;

    internal void OfferMotion(Vector3 localMove, float degrees)
    {
        baseRotation = Object.Rotation;
        if (!ApplyRootMotion) return;
        turn = degrees;
        if (localMove != default) move = Vector3.Transform(localMove, baseRotation);
    }

    /// <summary>Where the object would be if it followed the clip in this step.</summary>
    public Vector3 RootPosition => basePosition + move;
    public Quaternion RootRotation => turn == 0 ? baseRotation : baseRotation * DeltaRotation;
    public Vector3 DeltaPosition => move;
    public Quaternion DeltaRotation => Turn.FromEuler(0, turn, 0);

    /// <summary>The way that the root still travels until the end of a state's clip, as a vector in the world.</summary>
    public Vector3 WayLeft(in StateInfo info)
    {
        if (controller == null || !controller.StateByHash.TryGetValue(info.FullHash, out int index)) return default;
        var state = controller.States[index];
        Clips[state.Clips[0].Clip].Way(info.Time, 1, out var way, out _);
        if (IsMirrored(state)) way.X = -way.X;
        return Vector3.Transform(way, Object.Rotation);
    }

    // --- Shift and rotation of the body relative to its object, for one step. Body hooks may set them.

    Vector3 bodyShift;
    Quaternion bodyTurn = Quaternion.Identity;

    /// <summary>The fastest that a body turns, in degrees a second.</summary>
    const float RoundPace = 450;
    /// <summary>Degrees by which the body still has to turn until it faces the same way as its object.</summary>
    float behind;
    /// <summary>True while the hooks are called. If they turn the object, the rest of the same step takes care of the body.</summary>
    bool isStepping;

    /// <summary>Call this after the object was turned, perhaps faster than a person can turn. The body then follows more slowly.</summary>
    public void TurnAfter(Quaternion from) => behind = MathF.IEEERemainder(behind + Turn.ToEuler(from).Y - Turn.ToEuler(Object.Rotation).Y, 360);

    /// <summary>Call this after the object was turned in an instant. The body stays over its feet and follows in the next steps.</summary>
    public void ComeRound(Quaternion from)
    {
        TurnAfter(from);
        var hips = HipsNow with { Y = 0 };
        var way = Vector3.Transform(hips, from) - Vector3.Transform(hips, Object.Rotation);
        lag += way;
        if (isStepping) return;
        // The player's input is handled between two steps, and a frame may be drawn before the next step. So the body is corrected at once.
        (bodyShift, bodyTurn) = (bodyShift + way, bodyTurn * from * Quaternion.Inverse(Object.Rotation));
        BodyMoved?.Invoke();
    }

    /// <summary>Called when the body has moved between two steps, for the <see cref="Figure"/> that shows the pose.</summary>
    internal Action? BodyMoved;

    // --- Weight

    /// <summary>How quickly a body catches up with its object: after half a second it has done 70 % of the way.</summary>
    const float CatchUpPace = 5;
    /// <summary>
    /// In metres a second. Easy: a body can change its speed by this much in one step without falling behind. Fastest: an
    /// object that moves faster than this hasn't moved but was put somewhere else.
    /// </summary>
    const float Easy = 0.25f, Fastest = 25;

    /// <summary>
    /// Set this when the rules of the match move the object in this step, and not the animation. The body then takes up a new
    /// speed or direction only as fast as a person can, and soon catches up with its object.
    /// </summary>
    public bool IsCarried { get; set; }

    /// <summary>The distance from the object to the body in metres, and how fast it changes.</summary>
    Vector3 lag, lagSpeed;
    /// <summary>
    /// Where the object was after the last step, and its speed in that step. The speed is null if the object was put there.
    /// </summary>
    Vector3 place;
    Vector3? speed;

    /// <summary>
    /// For <see cref="ComeAfter"/>: how far the body still has to go, in metres, and the seconds that it has left for that.
    /// </summary>
    Vector3 wayLeft;
    float timeLeft;

    /// <summary>Nobody moves this far in one step, in metres.</summary>
    const float Apart = 0.3f;

    /// <summary>Call this after the object was put a short way off. The body then moves there within <paramref name="seconds"/>.</summary>
    public void ComeAfter(Vector3 from, float seconds)
    {
        // The root bone is scaled to the person's height, so distances are divided by it.
        float tall = Object.Get<Figure>()?.RootBone.LocalScale.Y ?? 1;
        // If the body was still on its way from an earlier call, "from" may be the place of the body instead of the object.
        // Then the object's last place counts.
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
        Maths.ComeBack(ref lag, ref lagSpeed, CatchUpPace, seconds);
        if (lag.Length() < 0.001f && lagSpeed.Length() < 0.01f) lag = lagSpeed = default;
        bodyShift += lag;
    }

    /// <summary>The position of the hips in the world. Setting it in a body hook moves the whole body for this step.</summary>
    public Vector3 BodyPosition
    {
        get => Object.ToWorld(HipsNow) + bodyShift;
        set => bodyShift = value - Object.ToWorld(HipsNow);
    }

    /// <summary>The rotation of the hips in the world.</summary>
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

    /// <summary>
    /// The shift and rotation as local values for the object that contains the body: a rotation about the hips, then the shift.
    /// </summary>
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

    /// <summary>The pose that is shown now, from all layers together.</summary>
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

    /// <summary>Moves the body relative to its root, in metres, for as long as this state lasts.</summary>
    internal void MoveBody(float x, float z)
    {
        place -= Vector3.Transform(new Vector3(x, 0, z), Object.Rotation);
        if (layers.Length > 0) layers[0].MoveBody(x, z);
    }

    // --- Used by the layers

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
                // The match can go on with the first child, but there is no motion for this value, which is a mistake.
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
        // Mirroring swaps the channels of both hands and feet, so all of them are needed.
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

    /// <summary>The share of a clip in a blend: 1 at the clip's own point, 0 at those of its neighbours.</summary>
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
