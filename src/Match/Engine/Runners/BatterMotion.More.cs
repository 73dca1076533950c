/*
 * Gives the batter's motion calls empty bodies, so they change nothing, while GetHitSwingMotion
 * ignores its input and returns both enums at value zero, hit_normal for the swing.
 */
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public partial class BatterMotion
{
    public void OnBatterHitStepMotion(batter_hitstep hitStep) { }
    public void OnBatterNotOutMotion() { }
    public void PlayBatterEventMotion(int eventType, int detail) { }
    public void SetClearBatterBoxMotion(int clearType) { }
    public void GetHitSwingMotion(bool isBunt, Vector3 hitPos, out batter_swing swingType, out strikezoneArea zoneType) { swingType = default!; zoneType = default!; }
}
