/*
 * Carries one throw with its roles, times, flight and motions. Roles and bases are plain integers,
 * so the compiler won't notice if they are swapped.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public partial struct EventDefenderThrow
{
    public int throwPlayerRole, throwTargetRole, targetBase;
    public Vector3 targetPosition;
    public float fThrowStartTime, fBallStartTime, fBallReachTime, WaitTime, fThrowAngle, fThrowSpeed;
    public bool bThrowWide, bThrowBound, bOnBaseCatch, bTargetRunCatch;
    public int motionParameter, catchMotionParameter;
    public bool isRounding;
}
