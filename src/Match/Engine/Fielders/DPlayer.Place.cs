using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>Where a fielder is: on the ground, on the mound, inside the field, and where he was when the ball was hit.</summary>
public partial class DPlayer
{
    const float MoundRate = 0.016f;

    readonly (bool Known, Vector3 Position, Quaternion Rotation, StateInfo Pose)[] records = new (bool, Vector3, Quaternion, StateInfo)[3];
    /// <summary>How far the delivery was when the ball was hit, in parts of its motion.</summary>
    public float PitcherRecordedNormalizedTime { get; private set; }

    bool activateMoundCheck, checkOutSide;
    float moundCheckTimerTick;
    Vector3 insideBefore;
    public bool MoundCheckException { get; private set; }
    /// <summary>Added to his height on the mound: his feet are on its slope.</summary>
    public float MoundCheckYModify;

    SceneObject? Own => IsAlive ? Object : null;
    SceneObject? Body => model?.gameObject ?? Own;
    Vector3 OwnPosition => Own?.Position ?? Vector3.Zero;

    // --- Where he is

    /// <summary>Where he stands, whatever his motion does with the body; on the ground.</summary>
    public Vector3 FootStepPos => FootStepPosY with { Y = 0 };
    // Somebody without hips would stand on home plate.
    public Vector3 FootStepPosY => model is { footStep_byPelvis: not null } m ? m.GetFootStepPos() : OwnPosition;
    public Vector3 GetPlayerPosNoY() => (model?.GetPosition() ?? OwnPosition) with { Y = 0 };
    public Vector3 ThrowHandPos => (model?.throwHand ?? Own)?.Position ?? Vector3.Zero;
    public Vector3 GlovePos => (model?.glove ?? Own)?.Position ?? Vector3.Zero;
    public Vector3 forwardVector() => Body?.Ahead ?? Vector3.UnitZ;

    // --- Moving

    /// <summary>Metres a second over the ground in his last step.</summary>
    public Vector3 Pace { get; private set; }
    Vector3 placeBefore;

    void MeasurePace()
    {
        const float fastest = 12;
        var place = GetPlayerPosNoY();
        var pace = (place - placeBefore) / Time.Step;
        // Who has been put elsewhere hasn't run there.
        Pace = pace.Length() < fastest ? pace : default;
        placeBefore = place;
    }

    /// <summary>To a place on the ground; the mound lifts him.</summary>
    public void SetPosition(Vector3 position)
    {
        if (Own is not { } own) return;
        if (model is not { } m)
        {
            own.Position = position;
            return;
        }
        if (activateMoundCheck) position = OnGround(position);
        else position.Y = DefenseRole == E_PLAYER_POSITION.ePP_P ? position.Y + MoundCheckYModify : 0;
        m.SetPosition(position, true);
    }

    /// <summary>As <see cref="SetPosition"/>, but not through a wall.</summary>
    public void SetPosition_CheckOutSide(Vector3 position)
    {
        if (checkOutSide && model != null)
        {
            if (Utility.Move_PlayerPos_Check_Outside(insideBefore, position)) return;
            insideBefore = position;
        }
        SetPosition(position);
    }

    public void SetRotation(Quaternion rotation)
    {
        if (Own is { } own) own.Rotation = rotation;
    }

    /// <summary>As <see cref="SetRotation"/>, for who is seen to turn.</summary>
    /// <param name="staysOverFeet">However far he leans or stretches, he doesn't swing round his place.</param>
    public void TurnTo(Quaternion rotation, bool staysOverFeet = false)
    {
        if (Own is not { } own) return;
        var before = own.Rotation;
        own.Rotation = rotation;
        if (staysOverFeet) animator?.ComeRound(before);
        else animator?.TurnAfter(before);
    }

    // --- Back to an earlier moment

    public void RecordPosition(DEFENSE_REWIND_TIMING timing)
    {
        if (Own is not { } own || model?.gameObject == null) return;
        // The pitcher's motion has carried him off his object.
        var place = DefenseRole == E_PLAYER_POSITION.ePP_P ? FootStepPos : own.Position;
        records[(int)timing] = (true, place, own.Rotation, animator?.NextState() ?? animator?.CurrentState() ?? default);
    }

    public Vector3 GetRecordPosition(DEFENSE_REWIND_TIMING timing) => records[(int)timing].Position;
    public Quaternion GetRecordRotation(DEFENSE_REWIND_TIMING timing) => records[(int)timing] is { Known: true } record ? record.Rotation : Quaternion.Identity;

    /// <summary>His hips are where his pose has them, and from there he reckons how long he runs.</summary>
    public void TakeRecordedPose(DEFENSE_REWIND_TIMING timing)
    {
        var pose = records[(int)timing].Pose;
        animator?.Play(pose.FullHash, 0, pose.Time, 0);
        animator?.Settle();
    }

    public void RecordThrowNormalizedTime()
    {
        if (animator?.CurrentState().Time is { } time and > 0) PitcherRecordedNormalizedTime = time;
    }

    // --- The mound

    public void ActiveMoundCheck() => (activateMoundCheck, moundCheckTimerTick) = (true, 0);

    public void SetMoundCheckException(bool flag)
    {
        MoundCheckYModify = 0;
        MoundCheckException = flag;
        if (flag) activateMoundCheck = false;
    }

    public void InitMoundChecker()
    {
        activateMoundCheck = MoundCheckException = false;
        moundCheckTimerTick = MoundCheckYModify = 0;
    }

    float FromMound => DPlayerFunc.Distance(FootStepPos, Utility.MoundPos);

    /// <summary>PERF: hips must be worked out, and nobody's are 4 m from his place: most men's needn't be asked for.</summary>
    public bool MayBeWithin(float metres, Vector3 place) => DPlayerFunc.Distance(GetPlayerPosNoY(), place) <= metres + 4;

    (Vector3 At, float Height) ground = (new(float.NaN), 0);

    /// <summary>PERF: most of the time he stands where he stood, and the ground needn't be looked for again.</summary>
    float GroundAt(Vector3 at)
    {
        if (at != ground.At) ground = (at, DPlayerFunc.GetMoundCheckPosition(at, 0).Y);
        return ground.Height;
    }

    Vector3 OnGround(Vector3 at) => at with { Y = GroundAt(at) + MoundCheckYModify };

    /// <summary>While a motion of the mound carries him: down or up its slope, as fast as a step goes.</summary>
    public void FollowSlope()
    {
        const float pace = 0.3f;
        if (Body is { Position: var at } body) body.Position = at with { Y = Maths.MoveTowards(at.Y, GroundAt(at), pace * Time.Delta) };
    }

    /// <summary>Onto it and off it, whatever has carried him.</summary>
    public void FollowMound()
    {
        if (!activateMoundCheck)
        {
            if (MoundCheckException || !MayBeWithin(DDefine.Mound_Radius, Utility.MoundPos) || FromMound >= DDefine.Mound_Radius) return;
            ActiveMoundCheck();
            model?.SetPosition(OnGround(OwnPosition), true);
            return;
        }
        moundCheckTimerTick += Time.Delta;
        if (moundCheckTimerTick > MoundRate)
        {
            moundCheckTimerTick -= MoundRate;
            SetPosition(OwnPosition);
        }
        if (FromMound <= DDefine.Mound_Radius) return;
        activateMoundCheck = false;
        SetPosition(OwnPosition with { Y = 0 });
    }

    // --- The walls: a motion that carries him along must not carry him through one

    /// <summary>Made with him: a play needs no new memory for it.</summary>
    readonly Action<DefenseManager> deactivate;

    public DPlayer() => deactivate = _ => DeactivateCheckOutSide();

    public void ActiveCheckOutSide(float deactivateTime)
    {
        checkOutSide = true;
        (insideBefore, hasRun) = (FootStepPos, IsCarried);
        if (deactivateTime > 0) DInvokeManager.Invoke(nameof(DeactivateCheckOutSide), deactivate, deactivateTime);
    }

    public void DeactivateCheckOutSide()
    {
        checkOutSide = false;
        if (animator is { } a) a.ApplyRootMotion = true;
    }

    /// <summary>A run that was planned took him on in the last step: it ends where he can be.</summary>
    bool hasRun;

    void StayInside()
    {
        if (!checkOutSide) return;
        var foot = FootStepPos;
        bool isPlanned = hasRun;
        hasRun = IsCarried;
        if (isPlanned || !Utility.Move_PlayerPos_Check_Outside(insideBefore, foot))
        {
            insideBefore = foot;
            return;
        }
        // His hips stay where they were, wherever his motion has them.
        SetPosition(OwnPosition + insideBefore - foot);
        if (animator is { } a) a.ApplyRootMotion = false;
    }
}
