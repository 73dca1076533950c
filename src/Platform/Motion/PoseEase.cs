namespace Ballclub.Platform.Motion;

/// <summary>
/// Moves a body smoothly from one motion into the next. The difference between the old pose and the new one fades out, and
/// begins with the speed that it had. Only the new motion has to be calculated meanwhile, and the transition can be interrupted
/// at any moment. Feet that are on the ground in both poses don't slide: each takes a step, one after the other.
/// </summary>
sealed class PoseEase
{
    const float StepTime = 0.24f, SecondStep = 0.17f, OnGround = 2.5f, WorthAStep = 3;
    /// <summary>The fastest that a person turns, in degrees a second. If necessary, the transition takes longer than requested.</summary>
    const float RoundPace = 450;
    /// <summary>
    /// The fastest that the hips return over the root, in centimetres a second, so that nobody is snatched out of a stretch.
    /// </summary>
    const float HipsPace = 500;

    readonly float[] offset = new float[Pose.Size], speed = new float[Pose.Size];
    float length, passed;
    // For each foot when its step begins; below 0 it takes none.
    float stepRight = -1, stepLeft = -1;

    public bool IsRunning => passed < length || passed < LastStep;
    float LastStep => Math.Max(stepRight, stepLeft) is var last and >= 0 ? last + StepTime : 0;

    public void Stop()
    {
        length = passed = 0;
        stepRight = stepLeft = -1;
    }

    /// <param name="shown">The pose that was shown last; <paramref name="before"/> is the one a tick earlier.</param>
    /// <param name="next">The first pose of the new motion; <paramref name="after"/> is the one a tick later.</param>
    public void Begin(Pose shown, Pose before, Pose next, Pose after, float tick, float seconds)
    {
        const int turn = (int)Channel.Hips * Pose.Width + 3;
        for (int i = 0; i < Pose.Size; i++)
        {
            float away = shown.Values[i] - next.Values[i];
            offset[i] = Pose.IsCircle(i) ? Pose.Shorter(away) : away;
        }
        seconds = MathF.Max(seconds, MathF.Max(MathF.Abs(offset[turn]) / RoundPace, Far(Channel.Hips) / HipsPace));
        (length, passed) = (seconds, 0);
        for (int i = 0; i < Pose.Size; i++)
        {
            float old = shown.Values[i] - before.Values[i], coming = after.Values[i] - next.Values[i];
            if (Pose.IsCircle(i)) (old, coming) = (Pose.Shorter(old), Pose.Shorter(coming));
            speed[i] = Calm(offset[i], (old - coming) / tick, seconds);
        }
        stepRight = Steps(Channel.FootR, shown, next) ? 0 : -1;
        stepLeft = Steps(Channel.FootL, shown, next) ? stepRight < 0 ? 0 : SecondStep : -1;
        // The foot that has farther to go goes first, while the other one carries the weight.
        if (stepRight == 0 && stepLeft > 0 && Far(Channel.FootL) > Far(Channel.FootR)) (stepRight, stepLeft) = (stepLeft, stepRight);
    }

    /// <summary>
    /// Limits the speed. If it led away from the new pose, the difference could otherwise become larger than it was at first.
    /// </summary>
    static float Calm(float away, float speed, float seconds)
    {
        if (seconds <= 0) return 0;
        float most = MathF.Abs(away) * 2 / seconds;
        return Math.Clamp(speed, -most, most);
    }

    bool Steps(Channel foot, Pose shown, Pose next) =>
        shown.Of(foot)[1] < OnGround && next.Of(foot)[1] < OnGround && Far(foot) > WorthAStep;

    float Far(Channel part)
    {
        int i = (int)part * Pose.Width;
        return MathF.Sqrt(offset[i] * offset[i] + offset[i + 2] * offset[i + 2]);
    }

    public void Advance(float seconds) => passed += seconds;

    public void Apply(Pose pose, Channels channels)
    {
        if (!IsRunning) return;
        // How much is left of the difference and of its speed: a polynomial of the fifth degree at whose end both are 0.
        float t = passed < length ? passed / length : 1, t2 = t * t, t3 = t2 * t;
        float away = 1 - t3 * (10 - 15 * t + 6 * t2), drift = t - t3 * (6 - 8 * t + 3 * t2);
        for (int c = 0; c < channels.End() && t < 1; c++)
            if (channels.Has((Channel)c))
                for (int i = c * Pose.Width; i < (c + 1) * Pose.Width; i++) pose.Values[i] += Left(i);
        if (stepRight >= 0 && channels.Has(Channel.FootR)) Step(Channel.FootR, stepRight);
        if (stepLeft >= 0 && channels.Has(Channel.FootL)) Step(Channel.FootL, stepLeft);

        float Left(int i) => offset[i] * away + speed[i] * length * drift;

        void Step(Channel foot, float begin)
        {
            float done = Math.Clamp((passed - begin) / StepTime, 0, 1), left = 1 - done * done * (3 - 2 * done), lift = 4 * done * (1 - done);
            int first = (int)foot * Pose.Width;
            var v = pose.Of(foot);
            for (int n = 0; n < 4; n++) v[n] += offset[first + n] * left - Left(first + n);
            v[1] += lift * MathF.Min(9, 3 + Far(foot) * 0.12f);
            v[4] += lift * 14;
        }
    }

    /// <summary>
    /// Call this after the body was shifted relative to its root, in cm, so that the visible pose stays where it was in the world.
    /// </summary>
    public void Shift(float x, float z)
    {
        foreach (var channel in (ReadOnlySpan<Channel>)[Channel.Hips, Channel.FootR, Channel.FootL, Channel.Bat])
        {
            offset[(int)channel * Pose.Width] += x;
            offset[(int)channel * Pose.Width + 2] += z;
        }
    }
}
