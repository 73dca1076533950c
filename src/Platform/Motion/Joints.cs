using System.Numerics;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Keeps elbows and knees from jumping. A motion says in which direction a joint points. When the limb itself passes through
/// that direction, the joint would be on its other side one tick later. So it only gets there as fast as a person can move it.
/// This only changes the picture, and hands and feet stay where they are.
/// </summary>
sealed class Joints(Skeleton skeleton, BodySolver solver)
{
    /// <summary>The fastest that an elbow or a knee swings round the line from shoulder to hand or from hip to foot, in metres a second.</summary>
    const float Fastest = 5;
    /// <summary>A limb that is nearly straight hardly shows where its joint points. In metres.</summary>
    const float Straight = 0.04f;

    sealed class Limb(Skeleton s, bool isArm, string end, string joint, params string[] moved)
    {
        /// <summary>The bone that carries the joint along when it turns: the chest for an arm. A knee doesn't follow the hips.</summary>
        public readonly int Trunk = isArm ? s["chest"] : -1;
        public readonly int Root = s[moved[0]], Joint = s[joint], End = s[end];
        public readonly int[] Moved = [.. moved.Select(name => s[name])];
        /// <summary>Where the joint was last drawn, from the beginning of the limb and as seen from the trunk.</summary>
        public Vector3 Last;
    }

    readonly Limb[] limbs =
    [
        new(skeleton, true, "hand.R", "forearm.R", "arm.R", "armLow.R", "elbow.R", "forearm.R", "wrist.R"),
        new(skeleton, true, "hand.L", "forearm.L", "arm.L", "armLow.L", "elbow.L", "forearm.L", "wrist.L"),
        new(skeleton, false, "foot.R", "shin.R", "thigh.R", "shin.R"),
        new(skeleton, false, "foot.L", "shin.L", "thigh.L", "shin.L"),
    ];

    /// <summary>The body as it is drawn.</summary>
    public readonly Vector3[] At = new Vector3[skeleton.Count];
    public readonly Quaternion[] Turn = new Quaternion[skeleton.Count];

    /// <summary>Takes over the solved body, <paramref name="seconds"/> after the last time.</summary>
    public void Follow(float seconds)
    {
        solver.At.CopyTo(At, 0);
        solver.Turn.CopyTo(Turn, 0);
        for (int i = 0; i < limbs.Length; i++)
            if (Swing(limbs[i], seconds) && i < 2) solver.TurnWrist(right: i == 0, Turn);
    }

    /// <summary>Returns whether the joint is somewhere else than in the motion.</summary>
    bool Swing(Limb limb, float seconds)
    {
        var (root, trunk) = (At[limb.Root], limb.Trunk < 0 ? Quaternion.Identity : Turn[limb.Trunk]);
        Vector3 way = (At[limb.End] - root).Unit(), joint = At[limb.Joint] - root, last = Vector3.Transform(limb.Last, trunk);
        Vector3 bend = Aside(joint), kept = Aside(last);
        float radius = bend.Length(), angle = MathF.Atan2(Vector3.Dot(Vector3.Cross(kept, bend), way), Vector3.Dot(kept, bend));
        // The hand may already move the joint by itself.
        float gone = Vector3.Distance(last, joint - bend + kept.Unit() * radius), most = MathF.Max(Fastest * seconds - gone, 0) / radius;
        bool isLate = limb.Last != default && radius > Straight && MathF.Abs(angle) > most;
        if (isLate)
        {
            var turn = Quaternion.CreateFromAxisAngle(way, MathF.CopySign(most, angle) - angle);
            foreach (int bone in limb.Moved) (At[bone], Turn[bone]) = (root + Vector3.Transform(At[bone] - root, turn), turn * Turn[bone]);
        }
        limb.Last = Vector3.Transform(At[limb.Joint] - root, Quaternion.Inverse(trunk));
        return isLate;

        Vector3 Aside(Vector3 place) => place - way * Vector3.Dot(place, way);
    }

    /// <summary>Lets all joints take their places at once, as after a cut.</summary>
    public void Forget()
    {
        foreach (var limb in limbs) limb.Last = default;
    }
}
