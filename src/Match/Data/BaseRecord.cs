/*
 * Holds runs, hits, errors and balls as public fields that start at zero.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class BaseRecord
{
    public BaseRecord() { }
    public BaseRecord(BaseRecord other) { }
    /// <summary>
    /// Balls come before errors here, unlike in the fields; all are int, so the compiler accepts
    /// swapped arguments.
    /// </summary>
    public BaseRecord(int runs, int hits, int balls, int errors) { }
    public int runs, hits, errors, balls;
    public void SetRuns(int value) { }
    public void SetHits(int value) { }
    public void SetErrors(int value) { }
    public void SetBalls(int value) { }
    public void AddRuns(int value) { }
    public void AddHits(int value) { }
    public void AddErrors(int value) { }
    public void AddBalls(int value) { }
    public void Reset() { }
}
