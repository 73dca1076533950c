/*
 * Moves a loose part from the hand through falls and bounces until it lies still.
 * MovingPartsObject keeps one object for each state and uses it again. It sets the parameter and
 * momentum first; its next frame calls OnEnter, which works out the way from them, and then
 * OnUpdate until that returns true. Height and momentum of a fall are read back to size the
 * bounce.
 */
using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>A hand carries the part for some seconds.</summary>
public sealed class PartsObjectState_Attach(MovingPartsObject owner) : PartsObjectState(owner, MovingPartsState.Attach)
{
    float left;

    public override void SetParameter(float value) => left = value;
    public override float GetParameter() => left;

    public override bool OnUpdate()
    {
        // If the hand is gone, the part stays where it is, but the time runs on and it still
        // falls.
        if (partsObject is { TargetObject: not null, AttachTo: { IsAlive: true } hand }) partsObject.Object.Position = hand.Position;
        return (left -= Time.Delta) <= 0;
    }
}

/// <summary>What falling and bouncing have in common: a way through the air that ends after a time.</summary>
public abstract class PartsObjectState_InAir(MovingPartsObject owner, MovingPartsState state) : PartsObjectState(owner, state)
{
    protected Vector3 Momentum, startPos;
    protected Quaternion startQ, targetQ;
    protected float CurTime, TargetTime;

    public override void SetMomentum(Vector3 momentum, float momentumY) => Momentum = momentum;
    public override Vector3 GetMomentum() => Momentum;

    /// <summary>
    /// Must come first in OnEnter, as it resets targetQ to the start rotation. The pull must be
    /// above 0. For 1.7 m at 9.8 m/s² the time is √(3.4 / 9.8) ≈ 0.59 s.
    /// </summary>
    protected void Begin(float height, float pull)
    {
        base.OnEnter();
        CurTime = 0;
        // A part that is already below the end of its way doesn't fall: the time is 0.
        TargetTime = MathF.Sqrt(2 * MathF.Max(0, height) / pull);
        startPos = partsObject.Object.Position;
        startQ = targetQ = partsObject.Object.Rotation;
    }

    protected abstract float HeightAt(float part);

    public override bool OnUpdate()
    {
        CurTime += Time.Delta;
        float part = TargetTime > 0 ? CurTime / TargetTime : 1;
        // Momentum is a distance in metres, not a speed: sin 45° ≈ 0.71 of it is covered after
        // half the time.
        float along = MathF.Sin(part * MathF.PI / 2);
        partsObject.Object.Position = new Vector3(startPos.X + Momentum.X * along, HeightAt(part), startPos.Z + Momentum.Z * along);
        partsObject.Object.Rotation = Quaternion.Slerp(startQ, targetQ, Math.Clamp(part, 0, 1));
        return CurTime > TargetTime;
    }
}

public sealed class PartsObjectState_Fall(MovingPartsObject owner) : PartsObjectState_InAir(owner, MovingPartsState.Fall)
{
    float Start_Height, MomentumY;

    public override void SetParameter(float value) => Start_Height = value;
    public override float GetParameter() => Start_Height;

    public override void SetMomentum(Vector3 momentum, float momentumY)
    {
        base.SetMomentum(momentum, momentumY);
        MomentumY = momentumY;
    }

    public override void OnEnter()
    {
        Begin(Start_Height, MomentumY + Gravity);
        // Keeps only the heading of the start rotation, so a tilt in the hand doesn't affect how
        // the part lies.
        targetQ = Turn.FromEuler(0, Turn.ToEuler(startQ).Y, 0) * partsObject.Lying;
    }

    /// <summary>
    /// The square makes it fall faster and faster: from 1.7 m it is at 1.7 - 1.6 × 0.25 = 1.3 m
    /// after half the time.
    /// </summary>
    protected override float HeightAt(float part) => Maths.Lerp(Start_Height, Ground, part * part);
}

/// <summary>The way up after a part has hit the ground. It turns at random.</summary>
public sealed class PartsObjectState_Bounce(MovingPartsObject owner) : PartsObjectState_InAir(owner, MovingPartsState.Bounce)
{
    float Target_Height;

    public override void SetParameter(float value) => Target_Height = value;
    public override float GetParameter() => Target_Height;

    public override void OnEnter()
    {
        Begin(Target_Height, Gravity);
        var now = Turn.ToEuler(startQ);
        float pitch = Tumble();
        targetQ = Turn.FromEuler(pitch, now.Y + Tumble(), now.Z);
    }

    static float Tumble() => (Chance.Show.Range(0, 2) == 0 ? -1 : 1) * Chance.Show.Range(20f, 45f);

    /// <summary>
    /// Rises more and more slowly, the reverse of a fall.
    /// </summary>
    protected override float HeightAt(float part) => Maths.Lerp(Ground, Target_Height, MathF.Sin(part * MathF.PI / 2));
}

public sealed class PartsObjectState_Ground(MovingPartsObject owner) : PartsObjectState(owner, MovingPartsState.Ground)
{
    /// <summary>
    /// Never reports an end, so the part lies here until it is destroyed or given another state.
    /// </summary>
    public override bool OnUpdate()
    {
        partsObject.Object.Position = partsObject.Object.Position with { Y = Ground };
        return false;
    }
}
