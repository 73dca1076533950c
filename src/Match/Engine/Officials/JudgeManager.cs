using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class JudgeManager
{
    public JudgementFormationManager JUDGE_FORMATION_MANAGER { get; private set; } = default!;
    public bool IsAttachHelm, IsRewind;
    public bool need_Addtional_Rotate_Behav;
    public float hitAngle { get; private set; }
    public void Init_Judge(int slot, SceneObject obj) { }
    public void Initialize() { }
    public void Reset() { }
    public void SetupPosition() { }
    public void SetAllActvie(bool flag) { }
    public void Pause() { }
    public void UnPause() { }
    public Judge? GetJudge(E_PLAYER_POSITION role) => default!;
    public Judge? GetJudge(MBaseType Base) => default!;
    public void SetHelmetObject(SceneObject hand, SceneObject oriHelmet, SceneObject newHelmet, MovingPartsObject component) { }
    public void FiexedUpdate() { }
    public void OnTurnEnd() { }
    public void OnEnterThrowEnd() { }
    public void OnWildPitch() { }
    public void OnHit(bool isRewind) { }
    public void OnHit_Rewind() { }
    public void OnHold(MBaseType Base) { }
    public void OnTurnResult() { }
    public void OnBaseJudgement(MBaseType Base, bool isOut) { }
    public void OnInningEnd() { }
    public void OnTImeSign(MBaseType Base) { }
    public void OnTagup(RunnerState prevState, MBaseType targetBase) { }
}
