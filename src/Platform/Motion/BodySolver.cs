using System.Numerics;

namespace Ballclub.Platform.Motion;

/// <summary>
/// Calculates all bones of a pose: the trunk from its angles, arms and legs by inverse kinematics. Positions are in metres from
/// the root, which faces +z.
/// </summary>
public sealed class BodySolver
{
    const float Degree = MathF.PI / 180;
    /// <summary>Metres from the hip to the ankle of a leg that is bent as far as possible.</summary>
    const float NearestHeel = 0.3f;

    readonly Skeleton skeleton;
    readonly Vector3[] joint;
    readonly int hips, waist, chest, neck, head, bat;
    readonly ArmBones[] arms;
    readonly LegBones[] legs;
    readonly (int Bone, int Parent)[] rigid;

    /// <summary>Where each joint is.</summary>
    public readonly Vector3[] At;
    /// <summary>The rotation of each bone relative to the model.</summary>
    public readonly Quaternion[] Turn;

    /// <summary>How far the worst target of the last pose was out of reach, in metres.</summary>
    public float Short { get; private set; }

    /// <summary>
    /// Where the right and the left hand should go instead of their place in the pose, and how much of the way there (0 to 1).
    /// This brings a hand to the real ball.
    /// </summary>
    public readonly (Vector3 At, float Share)[] Wish = new (Vector3, float)[2];

    /// <summary>The bones of a limb with their lengths and their directions in the model, which never change.</summary>
    sealed class ArmBones(Skeleton s, string side, int sign)
    {
        public readonly int Sign = sign, Shoulder = s["shoulder" + side], Upper = s["arm" + side], UpperLow = s["armLow" + side], Elbow = s["elbow" + side], Lower = s["forearm" + side],
            Wrist = s["wrist" + side], Hand = s["hand" + side], Fingers = s["fingers" + side], Tips = s["tips" + side], Thumb = s["thumb" + side];
        public readonly Vector3 Along = Vector3.Normalize(s.Bones[s["hand" + side]].Joint - s.Bones[s["forearm" + side]].Joint);
        public Vector3 Palm => Vector3.Normalize(new Vector3(Along.Y * Sign, -Along.X * Sign, 0));
        public Vector3 Hinge => Vector3.Cross(Along, Vector3.UnitZ);
        public float UpperLength => s.Length(Upper, Lower);
        public float LowerLength => s.Length(Lower, Hand);
    }

    sealed class LegBones(Skeleton s, string side, int sign)
    {
        public readonly int Sign = sign, Thigh = s["thigh" + side], Shin = s["shin" + side], Foot = s["foot" + side], Toe = s["toe" + side];
        public float ThighLength => s.Length(Thigh, Shin);
        public float ShinLength => s.Length(Shin, Foot);
    }

    public BodySolver(Skeleton skeleton)
    {
        this.skeleton = skeleton;
        At = new Vector3[skeleton.Count];
        Turn = new Quaternion[skeleton.Count];
        joint = [.. skeleton.Bones.Select(static b => b.Joint)];
        (hips, waist, chest, neck, head, bat) = (skeleton["hips"], skeleton["waist"], skeleton["chest"], skeleton["neck"], skeleton["head"], skeleton["bat"]);
        arms = [new(skeleton, ".R", 1), new(skeleton, ".L", -1)];
        legs = [new(skeleton, ".R", 1), new(skeleton, ".L", -1)];
        var solved = new HashSet<int>([hips, waist, chest, neck, head, bat]);
        foreach (var a in arms) solved.UnionWith([a.Shoulder, a.Upper, a.UpperLow, a.Elbow, a.Lower, a.Wrist, a.Hand, a.Fingers, a.Tips, a.Thumb]);
        foreach (var l in legs) solved.UnionWith([l.Thigh, l.Shin, l.Foot, l.Toe]);
        rigid = [.. Enumerable.Range(0, skeleton.Count).Where(b => !solved.Contains(b)).Select(b => (b, skeleton.Bones[b].Parent))];
    }

    public void Solve(Pose pose)
    {
        Short = 0;
        Trunk(pose);
        var grip = pose.Of(Channel.Bat);
        var along = BatAlong(grip[3], grip[4]);
        At[bat] = pose.Place(Channel.Bat);
        Turn[bat] = Reach.Turn(Vector3.UnitY, Vector3.UnitZ, along, MathF.Abs(along.Y) > 0.99f ? Vector3.UnitZ : Vector3.UnitY);
        // The right hand is the upper one on the bat. For a left-handed batter it is the left one.
        float upper = 0.045f - 0.09f * Math.Clamp(grip[7], 0, 1);
        Arm(pose, Channel.HandR, arms[0], Wish[0], along, grip[5], upper);
        Arm(pose, Channel.HandL, arms[1], Wish[1], along, grip[6], -upper);
        Leg(pose, Channel.FootR, legs[0]);
        Leg(pose, Channel.FootL, legs[1]);
        foreach (var (bone, parent) in rigid)
            if (parent >= 0) Follow(bone, parent, Turn[parent]);
            else (At[bone], Turn[bone]) = (joint[bone], Quaternion.Identity);
    }

    /// <summary>Converts a hand's position (cm) and directions from coordinates on the ground to those of the solved chest.</summary>
    internal float[] FromChest(float[] hand, string side)
    {
        var back = Quaternion.Inverse(Turn[chest]);
        var shoulder = At[chest] + Vector3.Transform(joint[skeleton["arm" + side]] - joint[chest], Turn[chest]);
        var seen = (float[])hand.Clone();
        for (int i = 0; i < 12; i += 3)
        {
            var v = new Vector3(hand[i], hand[i + 1], hand[i + 2]);
            v = Vector3.Transform(i == 0 ? v - shoulder * 100 : v, back);
            (seen[i], seen[i + 1], seen[i + 2]) = (v.X, v.Y, v.Z);
        }
        return seen;
    }

    /// <summary>The position of a shoulder in metres, without calculating the limbs.</summary>
    internal Vector3 ShoulderOf(Pose pose, Channel hand)
    {
        Trunk(pose);
        return At[chest] + Vector3.Transform(joint[arms[hand == Channel.HandR ? 0 : 1].Upper] - joint[chest], Turn[chest]);
    }

    /// <summary>
    /// Moves hips and trunk until a hand reaches a point with a slightly bent arm. Like a real person, it bends the back first
    /// and then the knees. The feet stay where they are.
    /// </summary>
    internal void Approach(Pose pose, Channel hand, Vector3 target)
    {
        const float armLength = 0.47f, lowestHips = 44;
        const int hipsAt = (int)Channel.Hips * Pose.Width, spineAt = (int)Channel.Spine * Pose.Width;
        // The numbers of the pose that may change, and how readily: the hips sideways, down and ahead, then the turn, lean and
        // tilt of hips and spine.
        ReadOnlySpan<(int Number, float Ease)> helpers =
            [(hipsAt, 1.2f), (hipsAt + 1, 1.6f), (hipsAt + 2, 0.8f), (hipsAt + 3, 0.5f), (hipsAt + 4, 1.1f), (hipsAt + 5, 0.6f), (spineAt + 3, 0.7f), (spineAt + 4, 1.1f), (spineAt + 5, 0.9f)];
        Span<float> slopes = stackalloc float[9];
        float begun = pose.Values[hipsAt + 1];
        for (int round = 0; round < 24; round++)
        {
            float far = Vector3.Distance(ShoulderOf(pose, hand), target), missing = far - armLength, sum = 0;
            if (missing < 0.01f) return;
            for (int i = 0; i < helpers.Length; i++)
            {
                ref float value = ref pose.Values[helpers[i].Number];
                value += 1;
                slopes[i] = Vector3.Distance(ShoulderOf(pose, hand), target) - far;
                value -= 1;
                sum += slopes[i] * slopes[i] * helpers[i].Ease;
            }
            for (int i = 0; i < helpers.Length; i++)
                pose.Values[helpers[i].Number] -= Math.Clamp(slopes[i] * helpers[i].Ease * missing / (sum + 1e-6f), -6, 6);
            pose.Values[hipsAt + 1] = MathF.Min(MathF.Max(pose.Values[hipsAt + 1], lowestHips), MathF.Max(begun, HighestHips(pose)));
        }
    }

    /// <summary>
    /// The greatest height of the hips that the standing legs allow, in cm. In the air it is a little above their present height.
    /// </summary>
    float HighestHips(Pose pose)
    {
        // A foot that leaves the ground stops limiting the hips gradually, within a few centimetres.
        const float slack = 6;
        float highest = pose.Of(Channel.Hips)[1] + 8;
        foreach (var (foot, leg) in (ReadOnlySpan<(Channel, LegBones)>)[(Channel.FootR, legs[0]), (Channel.FootL, legs[1])])
        {
            var way = pose.Place(foot) - pose.Place(Channel.Hips) - new Vector3(leg.Sign * 0.09f, 0, 0);
            float length = (leg.ThighLength + leg.ShinLength) * 0.985f, flat = way.X * way.X + way.Z * way.Z;
            highest = MathF.Min(highest, (MathF.Sqrt(MathF.Max(0.04f, length * length - flat)) + 0.11f + pose.Place(foot).Y * slack) * 100);
        }
        return highest;
    }

    /// <summary>The direction of a bat, starting from its knob.</summary>
    internal static Vector3 BatAlong(float aim, float up)
    {
        var (sinAim, cosAim) = MathF.SinCos(aim * Degree);
        var (sinUp, cosUp) = MathF.SinCos(up * Degree);
        return new Vector3(sinAim * cosUp, sinUp, cosAim * cosUp);
    }

    void Trunk(Pose pose)
    {
        At[hips] = pose.Place(Channel.Hips);
        Turn[hips] = pose.Rotation(Channel.Hips);
        Follow(waist, hips, Turn[hips] * pose.Rotation(Channel.Spine, 0.45f));
        Follow(chest, waist, Turn[waist] * pose.Rotation(Channel.Spine, 0.55f));
        // The head looks where the motion's text says, whatever the chest does. The neck is in between.
        var look = pose.Rotation(Channel.Head);
        Follow(neck, chest, Quaternion.Slerp(Turn[chest], look, 0.4f));
        Follow(head, neck, look);
    }

    void Follow(int child, int parent, Quaternion turn)
    {
        At[child] = At[parent] + Vector3.Transform(joint[child] - joint[parent], Turn[parent]);
        Turn[child] = turn;
    }

    void Arm(Pose pose, Channel hand, ArmBones arm, (Vector3 At, float Share) wish, Vector3 batAlong, float grip, float gripAt)
    {
        var chestTurn = Turn[chest];
        Vector3 along = arm.Along, palm = arm.Palm, hinge = arm.Hinge;
        grip = Math.Clamp(grip, 0, 1);

        var shoulder = At[chest] + Vector3.Transform(joint[arm.Upper] - joint[chest], chestTurn);
        var target = shoulder + Vector3.Transform(pose.Place(hand), chestTurn);
        var pole = Vector3.Transform(pose.Triple(hand, 3) + new Vector3(0, 0, -1e-3f), chestTurn);
        Quaternion held = default;
        if (grip > 0.01f)
        {
            // The fingers lie round the handle at a right angle and point away from the elbow.
            var at = At[bat] + batAlong * gripAt;
            var reach = at - (shoulder + Vector3.Normalize(pole) * 0.25f);
            held = Reach.Turn(Vector3.UnitZ, along, batAlong, reach - batAlong * Vector3.Dot(reach, batAlong));
            target = Vector3.Lerp(target, at - Vector3.Transform(along * 0.079f + palm * 0.031f, held), grip);
        }
        target = Vector3.Lerp(target, wish.At, wish.Share);

        // The shoulder blade follows a hand that reaches up or forwards.
        var way = Vector3.Transform(target - shoulder, Quaternion.Inverse(chestTurn));
        float far = MathF.Min(way.Length() / 0.5f, 1);
        way = way.LengthSquared() < 1e-6f ? -Vector3.UnitY : Vector3.Normalize(way);
        Follow(arm.Shoulder, chest, chestTurn * Pose.Turned(-arm.Sign * 20 * way.Z * far, 0, -arm.Sign * 26 * MathF.Max(way.Y + 0.1f, 0) * far));
        At[arm.Upper] = At[arm.Shoulder] + Vector3.Transform(joint[arm.Upper] - joint[arm.Shoulder], Turn[arm.Shoulder]);

        var bent = new Reach(At[arm.Upper], target, pole, arm.UpperLength, arm.LowerLength);
        Short = MathF.Max(Short, bent.Short);
        var full = Reach.Turn(along, hinge, bent.Upper, bent.Hinge);
        // Half of the twist is at the shoulder and all of it at the elbow, so that the sleeve doesn't look wrung.
        var straight = Reach.Turn(Vector3.Transform(along, Turn[arm.Shoulder]), bent.Upper) * Turn[arm.Shoulder];
        Turn[arm.Upper] = Quaternion.Slerp(straight, full, 0.5f);
        Turn[arm.UpperLow] = full;
        At[arm.UpperLow] = At[arm.Upper] + bent.Upper * skeleton.Length(arm.Upper, arm.UpperLow);
        At[arm.Lower] = At[arm.Upper] + bent.Upper * arm.UpperLength;
        Turn[arm.Lower] = Reach.Turn(along, hinge, bent.Lower, bent.Hinge);
        At[arm.Elbow] = At[arm.Lower];
        Turn[arm.Elbow] = Quaternion.Slerp(full, Turn[arm.Lower], 0.5f);
        At[arm.Wrist] = At[arm.Lower] + bent.Lower * skeleton.Length(arm.Lower, arm.Wrist);
        At[arm.Hand] = At[arm.Lower] + bent.Lower * arm.LowerLength;

        var turn = Turn[arm.Lower];
        Vector3 facing = pose.Triple(hand, 6), pointing = pose.Triple(hand, 9);
        if (facing.LengthSquared() > 0.01f)
        {
            var point = pointing.LengthSquared() > 0.01f ? Vector3.Transform(pointing, chestTurn) : bent.Lower;
            turn = Quaternion.Slerp(turn, Reach.Turn(along, palm, point, Vector3.Transform(facing, chestTurn)), MathF.Min(facing.Length(), 1));
        }
        if (grip > 0.01f) turn = Quaternion.Slerp(turn, held, grip);
        Turn[arm.Hand] = turn;
        TurnWrist(arm, Turn);
        Fingers(arm, turn, float.Lerp(pose.Of(hand)[12], 100, grip));
    }

    internal void TurnWrist(bool right, Quaternion[] turn) => TurnWrist(arms[right ? 0 : 1], turn);

    /// <summary>The wrist takes its share of the hand's twist, as the two bones of a forearm do.</summary>
    static void TurnWrist(ArmBones arm, Quaternion[] turn)
    {
        var twisted = Reach.Turn(arm.Along, arm.Palm, Vector3.Transform(arm.Along, turn[arm.Lower]), Vector3.Transform(arm.Palm, turn[arm.Hand]));
        turn[arm.Wrist] = Quaternion.Slerp(turn[arm.Lower], twisted, 0.55f);
    }

    /// <summary>Closes a hand: 0 is flat, 100 a fist round a handle.</summary>
    void Fingers(ArmBones arm, Quaternion hand, float curl)
    {
        var across = Vector3.Normalize(Vector3.Cross(arm.Along, arm.Palm));
        Follow(arm.Fingers, arm.Hand, hand * Quaternion.CreateFromAxisAngle(across, curl * 0.82f * Degree));
        Follow(arm.Tips, arm.Fingers, Turn[arm.Fingers] * Quaternion.CreateFromAxisAngle(across, curl * 0.95f * Degree));
        // The thumb comes round in front of the fingers.
        var thumb = Quaternion.CreateFromAxisAngle(arm.Along, -arm.Sign * curl * 0.55f * Degree) * Quaternion.CreateFromAxisAngle(across, curl * 0.35f * Degree)
            * Quaternion.CreateFromAxisAngle(arm.Palm, -arm.Sign * curl * 0.55f * Degree);
        Follow(arm.Thumb, arm.Hand, hand * thumb);
    }

    void Leg(Pose pose, Channel foot, LegBones leg)
    {
        var v = pose.Of(foot);
        var flat = Pose.Turned(v[3], 0, 0);
        Turn[leg.Foot] = Pose.Turned(v[3], v[4], 0);
        // The motion's text gives the position of the ball of the foot. A lifted heel turns about it, lifted toes turn about the heel.
        Vector3 ankle = joint[leg.Foot], ball = joint[leg.Toe] with { Y = 0 }, heel = new(ankle.X, 0, ankle.Z - 0.05f);
        var place = pose.Place(foot);
        var target = v[4] >= 0
            ? place + Vector3.Transform(ankle - ball, Turn[leg.Foot])
            : place + Vector3.Transform(heel - ball, flat) + Vector3.Transform(ankle - heel, Turn[leg.Foot]);

        At[leg.Thigh] = At[hips] + Vector3.Transform(joint[leg.Thigh] - joint[hips], Turn[hips]);
        // A knee points between the direction of its foot and that of the hips.
        var pole = Vector3.Transform(Vector3.UnitZ, flat) + Vector3.Transform(new Vector3(leg.Sign * v[5] / 45, 0, 1), Turn[hips]);
        var bent = new Reach(At[leg.Thigh], target, pole, leg.ThighLength, leg.ShinLength, NearestHeel);
        Short = MathF.Max(Short, bent.Short);
        Vector3 thigh = Vector3.Normalize(joint[leg.Shin] - joint[leg.Thigh]), shin = Vector3.Normalize(joint[leg.Foot] - joint[leg.Shin]);
        Turn[leg.Thigh] = Reach.Turn(thigh, Vector3.Cross(thigh, -Vector3.UnitZ), bent.Upper, bent.Hinge);
        Turn[leg.Shin] = Reach.Turn(shin, Vector3.Cross(shin, -Vector3.UnitZ), bent.Lower, bent.Hinge);
        At[leg.Shin] = At[leg.Thigh] + bent.Upper * leg.ThighLength;
        At[leg.Foot] = At[leg.Shin] + bent.Lower * leg.ShinLength;
        float inAir = Math.Clamp(place.Y / 0.06f, 0, 1);
        Follow(leg.Toe, leg.Foot, v[4] > 0 ? Quaternion.Slerp(flat, Turn[leg.Foot], inAir) : Turn[leg.Foot]);
    }
}
