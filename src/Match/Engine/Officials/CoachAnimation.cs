using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class CoachAnimation : CoachAct
{
    public CoachAnimation(E_PLAYER_POSITION role, SceneObject? go) { }
    public void Reset(bool onRunner) { }
    public void SetCoachMotionInfo(CoachMotionInfo info) { }
    public void SetReseveMotion(CoachMotionInfo info) { }
    public void SetBool(string name, bool value) { }
    public void SetFloat(string name, float value) { }
    public void SetInteger(string name, int value) { }
    public void SetTrigger(string name) { }
    public int GetInteger(string name) => default!;
    public void Pause() { }
    public void UnPause() { }
}
