/*
 * Moves one ball per tick: gravity changes the speed, the speed moves the place, and grass and
 * fences correct both before the object receives them. The spin then follows from the corrected
 * speed. Yard sets the fields after creating a ball, and changes speed and place when balls
 * collide.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using Ballclub.Platform.Sound;
using Ballclub.Platform.World;

namespace Ballclub.Desktop.Demo;

/// <summary>A ball that flies, falls, and bounces off the grass and the fences.</summary>
sealed class Ball : Component, ITick
{
    const float Gravity = -9.81f, Bounce = 0.82f, Grip = 0.985f, Quiet = -1;

    internal Vector3 Speed;
    internal float Radius;
    internal SoundSource Sound = null!;

    public void Tick()
    {
        Speed.Y += Gravity * Time.Step;
        var place = Object.LocalPosition + Speed * Time.Step;
        if (place.Y < Radius)
        {
            place.Y = Radius;
            // A resting ball falls a little in each tick and lands here again; below a speed of 1
            // it stays silent.
            if (Speed.Y < Quiet) Knock(-Speed.Y);
            Speed = new Vector3(Speed.X * Grip, -Speed.Y * Bounce, Speed.Z * Grip);
        }
        Turn(ref place.X, ref Speed.X, Yard.HalfWidth - Radius);
        Turn(ref place.Z, ref Speed.Z, Yard.HalfDepth - Radius);
        Object.LocalPosition = place;
        // Rolls in the direction in which it moves.
        var axis = Speed.ToRight();
        if (axis.Unit() is var unit && unit != Vector3.Zero)
            Object.LocalRotation = Quaternion.Normalize(Quaternion.CreateFromAxisAngle(unit, axis.Length() / Radius * Time.Step) * Object.LocalRotation);
    }

    void Knock(float speed)
    {
        Sound.Volume = Math.Min(speed / 12, 1);
        Sound.Play();
    }

    static void Turn(ref float place, ref float speed, float fence)
    {
        if (MathF.Abs(place) <= fence) return;
        place = MathF.CopySign(fence, place);
        // The side decides the sign, so the ball always heads inwards: 5 at the right fence
        // becomes -4.1.
        speed = -MathF.CopySign(speed, place) * Bounce;
    }
}
