using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// An umpire: where he stands and looks, and the acts that are planned for him. He only shows calls; the match makes them.
/// </summary>
public sealed class Judge
{
    const float TurnEachTick = 0.1f;

    // The animator's parameters have the names of the enumeration.
    static readonly string[] parameterNames = Enum.GetNames<E_PARAMETER_JUDGE>();

    Animator? animator;
    SceneObject? hand, ownHelmet, looseHelmet;
    MovingPartsObject? helmetParts;
    Vector3 lookTarget;

    public SceneObject? playerObject { get; private set; }
    public E_PLAYER_POSITION playerRole { get; private set; }
    /// <summary>The play was close, so he makes the call with a big gesture.</summary>
    public bool isCompete;
    /// <summary>He stands inside the diamond.</summary>
    public bool isInside;
    public bool needMove;
    /// <summary>He continues to turn to his target, by a part of the remaining angle in each tick.</summary>
    public bool needLerpRotate;
    public E_PARAMETER_JUDGE aniParamType;
    /// <summary>Where he stood at the last pitch, and what he looked at. A play that is rewound begins there.</summary>
    public Vector3 Rewind_StartPos, Rewind_RotatePos;
    public List<JudgeAct> ActList { get; } = new(8);

    readonly Reused<JudgeSetPosAct> places = new(4);
    readonly Reused<JudgeMoveAct> walks = new(4);
    readonly Reused<JudgeRotateAct> turns = new(8);
    readonly Reused<JudgeAnimationAct> signs = new(8);

    /// <summary>Where he stands with the bases empty.</summary>
    internal static Vector3 HomeOf(E_PLAYER_POSITION role) => role switch
    {
        E_PLAYER_POSITION.ePP_JUDGE_1B => new(23, 0, 22),
        E_PLAYER_POSITION.ePP_JUDGE_2B => new(7, 0, 50),
        E_PLAYER_POSITION.ePP_JUDGE_3B => new(-23, 0, 22),
        _ => new(0, 0, -2.6f),
    };

    public bool Initialize(E_PLAYER_POSITION role, SceneObject obj)
    {
        (playerRole, playerObject, animator) = (role, obj, obj.Get<Animator>());
        if (animator == null)
        {
            Log.Error(null, "Player.Initialize() Not found Animator Component! : {0} / eRole({1})", obj.Name, role);
            return false;
        }
        animator.Controller ??= ResourceCaching.FindDefaultAnimation((int)role);
        animator.AllHooks();
        SetOriginalPosition();
        return true;
    }

    public void SetOriginalPosition()
    {
        SetPos(HomeOf(playerRole));
        Face(-GetPos(), 1);
    }

    public void Reset()
    {
        isCompete = needMove = needLerpRotate = false;
        ActList.Clear();
        bool isPlate = playerRole == E_PLAYER_POSITION.ePP_JUDGE_H;
        if (animator is { IsRunning: true })
        {
            if (isPlate && Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER) is { } batter) animator.SetBool(nameof(E_PARAMETER_JUDGE.bLeft), batter.isLeftHand);
            animator.Play(isPlate ? "JUDGEMENT.Process.CH_basic" : "JUDGEMENT.Process.JD_basic");
        }
        SetOriginalPosition();
    }

    /// <summary>Adds an act. An animation shows the sign in <see cref="aniParamType"/>.</summary>
    public void SetActList(JUDGEMENT_ACTION_TYPE type, bool isLerpRotate, int random, float startTime, float endTime, Vector3 startPos, Vector3 endPos, float turnAngle)
    {
        switch (type)
        {
            case JUDGEMENT_ACTION_TYPE.SetPos: ActList.Add(places.Take().Setup(endPos)); break;
            case JUDGEMENT_ACTION_TYPE.Move: ActList.Add(walks.Take().Setup(startTime, endTime, startPos, endPos)); break;
            case JUDGEMENT_ACTION_TYPE.Rotate:
                lookTarget = endPos;
                ActList.Add(turns.Take().Setup(isLerpRotate, startTime, startPos, endPos));
                break;
            case JUDGEMENT_ACTION_TYPE.Animation: ActList.Add(signs.Take().Setup(aniParamType, startTime, turnAngle, random)); break;
        }
    }

    void FreeActs()
    {
        places.FreeAll();
        walks.FreeAll();
        turns.FreeAll();
        signs.FreeAll();
    }

    public void Update(float time)
    {
        if (playerObject == null) return;
        foreach (var act in ActList) act.Update(this, time);
        ActList.RemoveAll(static act => act.End);
        if (ActList.Count == 0) FreeActs();

        var plan = Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER;
        if (plan is { IsFly: true, PlayDone: false }) Face(plan.CatchPos - Rewind_StartPos, Time.Delta);
        if (needLerpRotate) Face(lookTarget - GetPos(), TurnEachTick);
    }

    /// <summary>Turns him by a part of the way towards a direction, and keeps him upright.</summary>
    public void Face(Vector3 direction, float part)
    {
        direction.Y = 0;
        if (playerObject == null || direction.LengthSquared() < 1e-6f) return;
        playerObject.Rotation = Quaternion.Slerp(playerObject.Rotation, Turn.Look(direction), part);
    }

    public void Signal(E_PARAMETER_JUDGE parameter, float turnAngle, int random)
    {
        if (animator is not { IsRunning: true }) return;
        animator.ClearTriggers();
        switch (parameter)
        {
            case E_PARAMETER_JUDGE.none: break;
            case E_PARAMETER_JUDGE.fTurn_Angle:
                animator.SetFloat(nameof(E_PARAMETER_JUDGE.fTurn_Angle), turnAngle);
                animator.SetTrigger(nameof(E_PARAMETER_JUDGE.tTurn_Angle));
                break;
            case E_PARAMETER_JUDGE.tInningEnd:
                animator.SetInt(nameof(E_PARAMETER_JUDGE.iInningEndRand), random);
                animator.SetTrigger(nameof(E_PARAMETER_JUDGE.tInningEnd));
                break;
            case E_PARAMETER_JUDGE.bLeft: animator.SetBool(nameof(E_PARAMETER_JUDGE.bLeft), true); break;
            default: animator.SetTrigger(parameterNames[(int)parameter]); break;
        }
    }

    public Vector3 GetPos() => playerObject?.Position ?? Vector3.Zero;

    public void SetPos(Vector3 point)
    {
        // If he jumps more than 0.2 m but less than 2 m, a new way was planned while he was on another one. His body then walks the
        // difference within half a second.
        const float step = 0.2f, near = 2, walks = 0.5f;
        if (playerObject == null) return;
        var from = playerObject.Position;
        playerObject.Position = point;
        if (Vector3.Distance(from, point) is > step and < near) animator?.ComeAfter(from, walks);
    }

    public void SetActive(bool flag)
    {
        if (playerObject != null) playerObject.Active = flag;
    }

    public void Pause() => SetSpeed(0);
    public void UnPause() => SetSpeed(1);

    void SetSpeed(float speed)
    {
        if (animator != null) animator.Speed = speed;
    }

    /// <summary>Degrees from where he looks to a point.</summary>
    public float Calc_Angle(Vector3 target) => playerObject == null ? 0
        : CalculateUtility.GetAngleXZ(Vector3.Transform(Vector3.UnitZ, playerObject.Rotation), target - GetPos());

    public float Calc_Turn_To_Ball_Angle() => Calc_Angle(Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER.CatchPos);

    // --- The plate umpire's helmet

    public void SetStateMachineObject(SceneObject hand, SceneObject oriHelmet, SceneObject newHelmet, MovingPartsObject component) =>
        (this.hand, ownHelmet, looseHelmet, helmetParts) = (hand, oriHelmet, newHelmet, component);

    public void WearHelmet()
    {
        if (ownHelmet != null) ownHelmet.Active = true;
    }

    /// <summary>Keeps the loose helmet in his hand.</summary>
    public void Update_StateMachineObject()
    {
        if (hand == null || ownHelmet == null || looseHelmet == null || helmetParts?.Object is not { } parts) return;
        parts.LocalPosition = Vector3.Zero;
        (parts.Rotation, parts.Position) = (hand.Rotation, hand.Position);
    }
}
