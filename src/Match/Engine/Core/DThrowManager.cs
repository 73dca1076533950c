/*
 * Keeps the state of the throwing side of a play in one DThrowInfo, some values of the flight and
 * two progress flags. A throw can be set up from an estimate, as a juggle or rounding throw
 * between two given players, or from network data. DefenseManager starts no other play from its
 * estimates while a throw is under way.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Flow;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DThrowManager
{
    public DThrowManager(DefenseManager cm) { }
    /// <summary>
    /// While SetupDone is true, DefenseManager.OnHitCatchEnd leaves the decision to the throw that
    /// was begun and doesn't call BaseDefense.
    /// </summary>
    public bool SetupDone, PlayDone;
    public DThrowInfo Info { get; private set; } = new();
    public float Time { get; private set; }
    public DPlayer? Player { get; private set; }
    public Vector3 TargetPos { get; private set; }
    public float LH { get; private set; }
    public float SPEED { get; private set; }
    public bool IsThrowWide { get; private set; }
    public bool IsRounding { get; private set; }
    public bool IsAttachBall { get; private set; }
    public bool IsGloveThrow { get; private set; }
    public void Reset() { }
    public void Setup(DBaseDefenseTimeInfo info, bool bOnBaseCatch) { }
    /// <summary>
    /// The defaults of -1 keep a height or distance of 0 distinct from one that wasn't given.
    /// </summary>
    public void CalcDetail(float ballFlyTime, Vector3 startPos, float fTargetY = -1, float catchDist = -1) { }
    public void CalcDetailEvenSpeed(float reachTime, Vector3 startPos, Vector3 endPos, float height) { }
    public void Setup_Juggle(DPlayer thrower, DPlayer receiver, float startTime) { }
    public void Setup_Rounding(DPlayer? thrower, DPlayer? receiver, float startTime, bool alreadyRounding) { }
    public void Setup_Rounding_Network(DPlayer thrower, DPlayer receiver, int roundingMotion, float startTime) { }
    public void Setup_By_Network(EventDefenderThrow packet) { }
}
