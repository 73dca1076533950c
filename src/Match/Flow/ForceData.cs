using System.Numerics;

namespace Ballclub.Match;

/// <summary>How the next swings end while <see cref="GameForceSystem"/> is active.</summary>
public sealed class HitForceData
{
    /// <summary>The computer's batters go by <see cref="isNotSwing"/> and not by what they think of the pitch.</summary>
    public bool isActive;
    public bool isNotSwing;
    public bool isForceHit, isHitMiss;
    /// <summary>The ball leaves the bat from here and like this.</summary>
    public Vector3 hitPosition = Vector3.UnitZ;
    public float LHValue, LRValue, hitForce;

    public void Reset()
    {
        isActive = isNotSwing = isForceHit = isHitMiss = false;
        hitPosition = Vector3.UnitZ;
        LHValue = LRValue = hitForce = 0;
    }
}

/// <summary>What the next pitches are.</summary>
public sealed class PitchForceData
{
    public PitchRelease pitchRelease;
    public PitchType pitchType;
    /// <summary>Over the plate.</summary>
    public Vector3 pitchPosition;
    public bool isForceRelease, isForcePitch, isHitByPitch, isBalls;

    public PitchForceData() => Reset();

    public void Reset()
    {
        (pitchRelease, pitchType, pitchPosition) = (PitchRelease.Max, PitchType.Pitch01, Vector3.Zero);
        isForceRelease = isForcePitch = isHitByPitch = isBalls = false;
    }
}

/// <summary>When the next steals begin. Nobody asks for it yet.</summary>
public sealed class RunForceData
{
    /// <summary>Seconds after the pitch.</summary>
    public float StealDelayTime;
}

/// <summary>Stats and positions that cards of either side have instead of their own.</summary>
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
