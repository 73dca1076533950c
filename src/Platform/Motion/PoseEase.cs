namespace Ballclub.Platform.Motion;

/// <summary>
/// Carries a body from one motion into the next: what the old pose differs from the new one dies away, with the speed
/// that it had. Only one motion has to be worked out while it lasts, and it may be interrupted at any moment.
/// Feet that stand in both poses don't slide: they take a step each, one after the other.
/// </summary>
sealed class PoseEase
{
    const float StepTime = 0.24f, SecondStep = 0.17f, OnGround = 2.5f, WorthAStep = 3;
    /// <summary>Degrees in a second that nobody turns faster than, however soon his next motion is due.</summary>
    const float RoundPace = 450;
    /// <summary>Centimetres in a second by which his hips come back over his root: nobody is snatched out of a stretch.</summary>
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

    /// <param name="shown">What was seen last, and what one tick before.</param>
    /// <param name="next">What the new motion begins with, and what it has a tick later.</param>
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
        // The foot that has farther to go goes first; the other one carries him meanwhile.
        if (stepRight == 0 && stepLeft > 0 && Far(Channel.FootL) > Far(Channel.FootR)) (stepRight, stepLeft) = (stepLeft, stepRight);
    }

    /// <summary>A speed that leads away from the new pose would overshoot by more than it started with.</summary>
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
        // What is left of a number's difference and of its speed: a fifth-degree curve that arrives without any.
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

    /// <summary>The body has been shifted against its root, in cm; what is seen shall stay in the world.</summary>
    public void Shift(float x, float z)
    {
        foreach (var channel in (ReadOnlySpan<Channel>)[Channel.Hips, Channel.FootR, Channel.FootL, Channel.Bat])
        {
            offset[(int)channel * Pose.Width] += x;
            offset[(int)channel * Pose.Width + 2] += z;
        }
    }
}
