using System.Numerics;

namespace Ballclub.Match;

/// <summary>How the next swings end while <see cref="GameForceSystem"/> is active.</summary>
public sealed class HitForceData
{
    /// <summary>If true, the computer's batters obey <see cref="isNotSwing"/> instead of judging the pitch.</summary>
    public bool isActive;
    public bool isNotSwing;
    public bool isForceHit, isHitMiss;
    /// <summary>Where the bat meets the ball. The next values say how the ball leaves it.</summary>
    public Vector3 hitPosition = Vector3.UnitZ;
    public float LHValue, LRValue, hitForce;

    public void Reset()
    {
        isActive = isNotSwing = isForceHit = isHitMiss = false;
        hitPosition = Vector3.UnitZ;
        LHValue = LRValue = hitForce = 0;
    }
}

/// <summary>The next pitches while <see cref="GameForceSystem"/> is active.</summary>
public sealed class PitchForceData
{
    public PitchRelease pitchRelease;
    public PitchType pitchType;
    /// <summary>The target over the plate.</summary>
    public Vector3 pitchPosition;
    public bool isForceRelease, isForcePitch, isHitByPitch, isBalls;

    public PitchForceData() => Reset();

    public void Reset()
    {
        (pitchRelease, pitchType, pitchPosition) = (PitchRelease.Max, PitchType.Pitch01, Vector3.Zero);
        isForceRelease = isForcePitch = isHitByPitch = isBalls = false;
    }
}

/// <summary>When the next steals begin. Nothing uses this yet.</summary>
public sealed class RunForceData
{
    /// <summary>Seconds after the pitch.</summary>
    public float StealDelayTime;
}

/// <summary>Stats and positions that replace those of the cards.</summary>
public sealed partial class StatForceData
{
    readonly Dictionary<(bool IsAway, int CardTID), StatUnit> stats = [];
    readonly Dictionary<(bool IsAway, int CardTID), int[]> positions = [];

    public bool isHomeAdjust, isAwayAdjust, isStart;

    public void Reset()
    {
        stats.Clear();
        positions.Clear();
        isHomeAdjust = isAwayAdjust = isStart = false;
    }
}
