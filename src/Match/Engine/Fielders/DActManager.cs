using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DActManager
{
    public DActManager(DefenseManager cm) { }
    public float CatchAct(DPlayer player, float CurTime, BallPhysics ball, DHitCatchInfo? catchInfo, bool LoseBallCatch) => default!;
    public void JuggleAct(DPlayer p, float time, Vector3 targetPos) { }
    public void ThrowAct(DThrowInfo? Info) { }
    public void ThrowCatchAct(DThrowCatchInfo? Info, Vector3 catchPos) { }
    public void TagCastAct(DTagInfo? Info) { }
    public void TagAct(DTagInfo? Info) { }
    public void OnTagEndAct(DPlayer p, out bool bRounding) { bRounding = default!; }
    public void RunToBaseAct(DRunToBaseInfo? Info) { }
    public void RoundingReadyAct(float fTime, DPlayer? p, DPlayer target) { }
}
