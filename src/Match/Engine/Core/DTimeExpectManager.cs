/*
 * Holds the estimates of a play at each base and picks among them. DefenseManager calls
 * ExpectTime_Simple for the fielder with the ball before it asks for a play, because the answers
 * depend on who holds it.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DTimeExpectManager
{
    public DTimeExpectManager(DefenseManager cm) { }
    public DBaseDefenseTimeInfo?[] TimeExpectPerBase { get; private set; } = [];
    public MBaseType BestDefense = default!;
    public bool b21Double, b41Double, SetupDouble;
    /// <summary>
    /// Goes together with SetupDouble: DefenseManager clears both when a chosen play isn't thrown
    /// after all.
    /// </summary>
    public DPlayer? SetupDoubleThrower;
    public float tightTargetMargin;
    public void Reset() { }
    public void ExpectTime_Simple(DPlayer? p, MBaseType tagBase) { }
    /// <summary>
    /// On null, DefenseManager.StartPlay lets the holder keep the ball.
    /// </summary>
    public DBaseDefenseTimeInfo? GetExpectDefense(MBaseType baseType) => default!;
    public float GetExpectTimeFromNow(MBaseType Base, bool bRunnerForce) => default!;
    public float GetExpectTime(MBaseType Base) => default!;
    public DBaseDefenseTimeInfo? SelectBestDefense_Situation(bool userControl, MBaseType arriveBase, bool checkforError) => default!;
    public DBaseDefenseTimeInfo? SelectBestDefense_General() => default!;
}
