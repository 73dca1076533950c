using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class Judge
{
    public SceneObject? playerObject { get; private set; }
    public E_PLAYER_POSITION playerRole { get; private set; } = default!;
    public bool isCompete, isInside, needMove, needLerpRotate;
    public E_PARAMETER_JUDGE aniParamType;
    public Vector3 Rewind_StartPos, Rewind_RotatePos;
    public List<JudgeAct> ActList { get; private set; } = [];
    public bool Initialize(E_PLAYER_POSITION role, SceneObject obj) => default!;
    public void SetOriginalPosition() { }
    public void Reset() { }
    public void SetActList(JUDGEMENT_ACTION_TYPE type, bool isLerpRotate, int random, float startTime, float endTime, Vector3 startPos, Vector3 endPos, float turnAngle) { }
    public void Update(float time) { }
    public Vector3 GetPos() => default!;
    public void SetPos(Vector3 point) { }
    public void SetActive(bool flag) { }
    public void Pause() { }
    public void UnPause() { }
    public float Calc_Angle(Vector3 target) => default!;
    public float Calc_Turn_To_Ball_Angle() => default!;
    public void SetStateMachineObject(SceneObject hand, SceneObject oriHelmet, SceneObject newHelmet, MovingPartsObject component) { }
    public void Update_StateMachineOjbect() { }
}
