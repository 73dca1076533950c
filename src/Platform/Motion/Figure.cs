using System.Numerics;
using Ballclub.Platform.Flow;
using Ballclub.Platform.World;

namespace Ballclub.Platform.Motion;

/// <summary>
/// A person's body: his bones are objects below "Root_Dummy". The <see cref="Animator"/> of the same object positions them, or
/// code that sets <see cref="Pose"/>. Nothing is calculated until code reads the position of a bone; if it only reads the hips,
/// only they are calculated.
/// </summary>
[Authored]
public sealed class Figure : Component
{
    public const string Root = "Root_Dummy", Body = "Bip001";

    /// <summary>Heads are a little larger than in reality, so that faces and caps can be recognised from afar.</summary>
    const float HeadSize = 1.12f;

    SceneObject[] bones = [];
    /// <summary>The bones directly below the body. When they are calculated again, all others are too.</summary>
    SceneObject[] roots = [];
    Vector3[] axes = [];
    /// <summary>For the right and the left hand: the bone in the pocket of its glove, and the hand itself.</summary>
    (int Pocket, int Hand)[] gloves = [];
    Animator? animator;
    bool hipsKnown, allKnown;
    (Vector3 At, Quaternion Turn) hips;

    public Skeleton Skeleton { get; private set; } = null!;
    public BodySolver Solver { get; private set; } = null!;

    /// <summary>The pose that is shown. Call <see cref="Changed"/> after setting its values directly.</summary>
    public Pose Pose { get; } = new();

    /// <summary>The object that contains the whole body. Its scale is the height of the person.</summary>
    public SceneObject RootBone { get; private set; } = null!;
    SceneObject body = null!;

    /// <summary>
    /// Where the barrel of the bat should be, and how far it is moved there (0 to 1). This changes a swing so that it meets the ball.
    /// </summary>
    public (Vector3 At, float Share) BatWish
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Changed();
        }
    }

    /// <summary>Keeps the feet from sliding. It only exists in a world that is drawn.</summary>
    Footing? footing;
    /// <summary>Keeps elbows and knees from jumping. It only exists for people who have been drawn.</summary>
    Joints? joints;
    /// <summary>Seconds for which he has moved since he was last drawn.</summary>
    float undrawn;

    /// <summary>
    /// Returns whether he may run on as far as a place when the match stops him in the middle of a run. He is then drawn
    /// running out for a step and coming back. For the match, he stands where he stopped.
    /// </summary>
    public Func<Vector3, bool>? CanRunOut { get; set; }
    /// <summary>
    /// In metres a second: what anybody can lose or gain within a tick, and how fast a run is.
    /// </summary>
    const float Easy = 0.4f, Running = 4;
    /// <summary>How quickly he stops and comes back. At a pace of 5, a sprinter runs out by 75 cm.</summary>
    const float StopPace = 5;
    /// <summary>Somebody who moves faster than this, in metres a second, was put somewhere else.</summary>
    const float Fastest = 12.5f;
    /// <summary>How far he is drawn from where the match has him, and how fast this changes.</summary>
    Vector3 ahead, aheadSpeed;
    Vector3 hipsBefore, speed;

    /// <summary>
    /// Targets of the right and the left hand, and how much of the way they go (0 to 1): the first array has the latest
    /// request, the second one what the hands have reached of it.
    /// </summary>
    readonly (Vector3 At, float Share)[] handAsked = new (Vector3, float)[2], handWish = new (Vector3, float)[2];

    protected override void OnCreated()
    {
        Skeleton = MotionLibrary.Main.Skeleton;
        Solver = new BodySolver(Skeleton);
        RootBone = Child(Object, Root);
        body = Child(RootBone, Body);
        bones = new SceneObject[Skeleton.Count];
        axes = new Vector3[Skeleton.Count];
        for (int i = 0; i < bones.Length; i++)
        {
            var bone = Skeleton.Bones[i];
            bones[i] = Child(bone.Parent < 0 ? body : bones[bone.Parent], bone.Title);
            int child = Enumerable.Range(0, Skeleton.Count).FirstOrDefault(c => Skeleton.Bones[c].Parent == i, -1);
            axes[i] = child < 0 ? Vector3.Zero : (Skeleton.Bones[child].Joint - bone.Joint).Unit();
            bones[i].PlaceSource = new BonePlace(this, i);
        }
        roots = [.. bones.Where(b => b.Parent == body)];
        gloves = [(Skeleton["catch.R"], Skeleton["hand.R"]), (Skeleton["catch.L"], Skeleton["hand.L"])];
        bones[Skeleton["head"]].LocalScale = new Vector3(HeadSize);
        animator = Object.GetOrAdd<Animator>();
        animator.Stepped += Step;
        animator.BodyMoved += () =>
        {
            Hang();
            Changed();
        };
        animator.PoseForgotten += Changed;
    }

    static SceneObject Child(SceneObject parent, string name) => parent.At(name) ?? new SceneObject(name, parent);

    public SceneObject Bone(string name) => bones[Skeleton[name]];

    void Step()
    {
        Hang();
        MoveHands(Time.Delta);
        undrawn += Time.Delta;
        if (World.IsSeen) KeepFooting();
        Changed();
    }

    void Hang()
    {
        // PERF: after most steps, the body isn't shifted and wasn't before, so nothing has to change.
        if (!animator!.IsBodyOff && !isOff) return;
        (body.LocalPosition, body.LocalRotation) = animator.BodyChange;
        isOff = animator.IsBodyOff;
    }

    /// <summary>True if the body is shifted or rotated relative to its root.</summary>
    bool isOff;

    void KeepFooting()
    {
        if (animator!.Controller == null || Time.Delta <= 0) return;
        animator.Sample(bent);
        if (CanRunOut != null) RunOut(body.ToWorld(bent.Place(Channel.Hips)) with { Y = 0 }, Time.Delta);
        (footing ??= new Footing()).Follow(body, ahead, bent, animator, Time.Delta);
    }

    void RunOut(Vector3 at, float seconds)
    {
        var (before, now) = (speed, (at - hipsBefore) / seconds);
        (hipsBefore, speed) = (at, now);
        if (now.Length() > Fastest)
        {
            ahead = aheadSpeed = speed = default;
            return;
        }
        float much = Vector3.Distance(before, now);
        bool stops = before.Length() > Running && now.Length() < before.Length();
        if (much > Easy && (aheadSpeed != default || stops && CanRunOut!(at + before / StopPace))) aheadSpeed += (before - now) * (1 - Easy / much);
        if (aheadSpeed == default) return;
        Maths.ComeBack(ref ahead, ref aheadSpeed, StopPace, seconds);
        if (ahead.Length() < 0.005f && aheadSpeed.Length() < 0.05f) ahead = aheadSpeed = default;
    }

    /// <summary>Where a thing is drawn that he holds in his hand or glove.</summary>
    public Vector3 DrawnPlace(SceneObject held)
    {
        int bone = -1;
        for (var part = held.Parent; part != null && bone < 0; part = part.Parent) bone = Array.IndexOf(bones, part);
        if (bone < 0 || joints == null || ahead == default) return held.Position;
        var inHand = Vector3.Transform(held.Position - bones[bone].Position, Quaternion.Inverse(bones[bone].Rotation));
        return ahead + body.Position + Vector3.Transform(joints.At[bone] * body.Scale.Y + Vector3.Transform(inHand, joints.Turn[bone]), body.Rotation);
    }

    /// <summary>Puts hands and feet in their places at once, as if the person had always been here.</summary>
    public void Settle()
    {
        handAsked.CopyTo(handWish, 0);
        place = body.Position;
        ahead = aheadSpeed = speed = default;
        footing?.Forget();
        joints?.Forget();
        Changed();
    }

    /// <summary>Call this when the pose has changed, so that the bones are calculated again.</summary>
    public void Changed()
    {
        // PERF: this is called several times in a step, often without any bone having been calculated since the last call.
        if (!hipsKnown) return;
        hipsKnown = allKnown = false;
        foreach (var bone in roots) bone.ForgetPlace();
    }

    /// <summary>Moves a hand to a point in the world. With a share of 0, it only follows the motion.</summary>
    public void Reach(bool right, Vector3 world, float share)
    {
        ref var asked = ref handAsked[right ? 0 : 1];
        asked = share > 0 ? (world, share) : asked with { Share = 0 };
    }

    /// <summary>
    /// Moves the hands gradually to their targets, even if a target is set late, changes or is cancelled, since back and knees
    /// move too. A cancelled target moves along with the person, so that his hand doesn't stay behind.
    /// </summary>
    void MoveHands(float seconds)
    {
        const float reachOut = 0.15f, letGo = 0.25f, fast = 7;
        // PERF: most hands only follow the motion.
        if (!IsAny(handAsked) && !IsAny(handWish)) return;
        var moved = body.Position - place;
        place = body.Position;
        for (int i = 0; i < 2; i++)
        {
            ref var asked = ref handAsked[i];
            ref var wish = ref handWish[i];
            if (asked.Share <= 0) (asked.At, wish.At) = (asked.At + moved, wish.At + moved);
            // If the target moves along with the person, the hand does too.
            else if (Vector3.Distance(wish.At + moved, asked.At) < Vector3.Distance(wish.At, asked.At)) wish.At += moved;
            wish = (wish.Share > 0 ? Maths.MoveTowards(wish.At, asked.At, fast * seconds) : asked.At,
                Math.Clamp(asked.Share, wish.Share - seconds / letGo, wish.Share + seconds / reachOut));
        }
    }

    /// <summary>Where the body was in the last step in which a hand had a target.</summary>
    Vector3 place;

    static bool IsAny((Vector3, float Share)[] hands) => hands[0].Share > 0 || hands[1].Share > 0;

    /// <summary>Puts one foot on a spot of the size of a base. With a share of 0, the foot only follows the motion.</summary>
    public void StepOn(Vector3 spot, float share)
    {
        footing?.StepOn(spot, share);
        Changed();
    }

    void Solve()
    {
        if (allKnown) return;
        allKnown = hipsKnown = true;
        if (animator!.Controller != null) animator.Sample(Pose);
        hips = (Pose.Place(Channel.Hips), Pose.Rotation(Channel.Hips));
        if (Object.Get<HeadLook>() is { } look) look.Apply(Pose, body.ToLocal(look.Target));
        if (BatWish.Share > 0) MeetBall();
        Bend(default);
    }

    /// <summary>Calculates the bones. If he is drawn elsewhere than the match has him, hands and feet stay in their places.</summary>
    void Bend(Vector3 off)
    {
        Solver.Wish[0] = Solver.Wish[1] = default;
        bool reaches = IsAny(handWish);
        if (!reaches && footing == null)
        {
            Solver.Solve(Pose);
            return;
        }
        bent.CopyFrom(Pose);
        if (reaches) ReachOut(off);
        footing?.Apply(body, off, bent);
        Solver.Solve(bent);
    }

    readonly Pose bent = new(), whole = new();

    /// <summary>
    /// Moves a glove to its ball; back and knees help if the arm is too short. This only changes the visible body. The motion
    /// itself stays the same, since the place of a person must not depend on whether he is drawn.
    /// </summary>
    void ReachOut(Vector3 off)
    {
        Solver.Solve(Pose);
        // Moving the arm also turns the hand, which shifts the pocket of the glove. So this is repeated; after two rounds, the
        // error is only a few millimetres.
        for (int round = 0; round < 3; round++)
        {
            if (round > 0) Solver.Solve(bent);
            Span<Vector3> pocket = [PocketOf(0), PocketOf(1)];
            bent.CopyFrom(Pose);
            for (int i = 0; i < 2; i++)
            {
                float share = handWish[i].Share;
                if (share <= 0) continue;
                var target = body.ToLocal(handWish[i].At - off) - pocket[i];
                whole.CopyFrom(bent);
                Solver.Approach(whole, i == 0 ? Channel.HandR : Channel.HandL, target);
                bent.Blend(whole, share);
                Solver.Wish[i] = (target, share);
            }
        }
    }

    Vector3 PocketOf(int side) => Solver.At[gloves[side].Pocket] - Solver.At[gloves[side].Hand];

    void MeetBall()
    {
        const float thick = 0.62f;
        var bat = Pose.Of(Channel.Bat);
        var miss = (body.ToLocal(BatWish.At) - Pose.Place(Channel.Bat) - BodySolver.BatAlong(bat[3], bat[4]) * thick) * (100 * BatWish.Share);
        (bat[0], bat[1], bat[2]) = (bat[0] + miss.X, bat[1] + miss.Y, bat[2] + miss.Z);
    }

    sealed class BonePlace(Figure figure, int bone) : IPlaceSource
    {
        public void Place(SceneObject o) => figure.Place(o, bone);

        public void Moved(SceneObject o)
        {
            if (bone != figure.Skeleton["hips"]) return;
            // Code has moved the hips, so the body is shifted relative to its root, and the motion goes on from there.
            var now = figure.Pose.Place(Channel.Hips);
            figure.animator!.MoveBody(o.LocalPosition.X - now.X, o.LocalPosition.Z - now.Z);
            figure.Changed();
        }
    }

    void Place(SceneObject o, int bone)
    {
        int parent = Skeleton.Bones[bone].Parent;
        if (parent < 0 && bone == 0)
        {
            if (!hipsKnown)
            {
                hipsKnown = true;
                if (animator!.Controller != null) animator.Sample(Pose, Channels.Hips);
                hips = (Pose.Place(Channel.Hips), Pose.Rotation(Channel.Hips));
            }
            o.TakeSourced(hips.At, hips.Turn);
            return;
        }
        Solve();
        if (parent < 0)
        {
            o.TakeSourced(Solver.At[bone], Solver.Turn[bone]);
            return;
        }
        // The object of the hips stays where the motion has it, even while the visible body reaches for something.
        var (at, turn) = parent == 0 ? hips : (Solver.At[parent], Solver.Turn[parent]);
        var back = Quaternion.Inverse(turn);
        var place = Vector3.Transform(Solver.At[bone] - at, back);
        // The scale of a bone only changes its own breadth, not the distances to the next bones: a broad chest must not push the arms out.
        var scale = bones[parent].Scale / body.Scale;
        o.TakeSourced(place / Vector3.Max(scale, new Vector3(0.01f)), back * Solver.Turn[bone]);
    }

    /// <summary>Writes a matrix of three rows for each bone, which transforms the model into the world.</summary>
    public void FillRows(Span<Vector4> rows)
    {
        Solve();
        joints ??= new Joints(Skeleton, Solver);
        // A pose that was set directly doesn't follow from the last one.
        if (animator!.Controller == null) joints.Forget();
        if (ahead != default) Bend(ahead);
        joints.Follow(undrawn);
        // The match reads the bones too, and needs them where it has him.
        if (ahead != default) Bend(default);
        undrawn = 0;
        var turn = body.Rotation;
        var origin = body.Position + ahead;
        float tall = body.Scale.Y;
        for (int i = 0; i < bones.Length; i++)
        {
            var scale = bones[i].LocalScale;
            var axis = axes[i];
            var rotation = Matrix4x4.CreateFromQuaternion(turn * joints.Turn[i]);
            Vector3 x = Stretch(Vector3.UnitX), y = Stretch(Vector3.UnitY), z = Stretch(Vector3.UnitZ), joint = Skeleton.Bones[i].Joint;
            var at = origin + Vector3.Transform(joints.At[i] * tall, turn) - (x * joint.X + y * joint.Y + z * joint.Z);
            rows[i * 3] = new Vector4(x.X, y.X, z.X, at.X);
            rows[i * 3 + 1] = new Vector4(x.Y, y.Y, z.Y, at.Y);
            rows[i * 3 + 2] = new Vector4(x.Z, y.Z, z.Z, at.Z);

            // A bone is scaled at a right angle to its own direction and keeps its length. One without a next joint, such as
            // the head, is scaled in all directions.
            Vector3 Stretch(Vector3 v)
            {
                var grown = v * scale;
                return Vector3.TransformNormal(grown + axis * Vector3.Dot(axis, v - grown), rotation) * tall;
            }
        }
    }
}
