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
    /// <summary>How much of the pitcher's delivery was over when the ball was hit, from 0 to 1.</summary>
    public float PitcherRecordedNormalizedTime { get; private set; }

    bool activateMoundCheck, checkOutSide;
    float moundCheckTimerTick;
    Vector3 insideBefore;
    public bool MoundCheckException { get; private set; }
    /// <summary>Added to his height on the mound, since his feet are on its slope.</summary>
    public float MoundCheckYModify;

    SceneObject? Own => IsAlive ? Object : null;
    SceneObject? Body => model?.gameObject ?? Own;
    Vector3 OwnPosition => Own?.Position ?? Vector3.Zero;

    // --- Where he is

    /// <summary>The point on the ground below his hips, wherever his motion has moved his body.</summary>
    public Vector3 FootStepPos => FootStepPosY with { Y = 0 };
    // Without hips, the position of the model would be home plate.
    public Vector3 FootStepPosY => model is { footStep_byPelvis: not null } m ? m.GetFootStepPos() : OwnPosition;
    public Vector3 GetPlayerPosNoY() => (model?.GetPosition() ?? OwnPosition) with { Y = 0 };
    public Vector3 ThrowHandPos => (model?.throwHand ?? Own)?.Position ?? Vector3.Zero;
    public Vector3 GlovePos => (model?.glove ?? Own)?.Position ?? Vector3.Zero;
    public Vector3 forwardVector() => Body?.Ahead ?? Vector3.UnitZ;

    // --- Moving

    /// <summary>Metres a second over the ground in the last tick.</summary>
    public Vector3 Pace { get; private set; }
    Vector3 placeBefore;

    void MeasurePace()
    {
        const float fastest = 12;
        var place = GetPlayerPosNoY();
        var pace = (place - placeBefore) / Time.Step;
        // If he seems to be faster, he didn't run but was put somewhere else.
        Pace = pace.Length() < fastest ? pace : default;
        placeBefore = place;
    }

    /// <summary>When an act last moved him.</summary>
    internal double RanAt = double.MinValue;

    /// <summary>
    /// A run ends exactly where and when it was planned, at full speed. So he is drawn running out, unless there is a wall ahead or
    /// he has run to a base.
    /// </summary>
    bool CanRunOut(Vector3 place)
    {
        const float justNow = 0.1f, atBase = 2;
        if (Time.Now - RanAt > justNow || !Utility.IsFloor(place)) return false;
        for (var b = MBaseType.Base1; b <= MBaseType.BaseH; b++)
            if (DPlayerFunc.Distance(place, Utility.GetBasePos(b)) < atBase) return false;
        return true;
    }

    /// <summary>Puts him at a place on the ground. On the mound he stands higher.</summary>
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

    /// <summary>Call this after he was put at a new place. If he was only some steps away, his body is shown taking them.</summary>
    public void ComeFrom(Vector3 before)
    {
        const float most = 7, pace = 5, least = 0.3f;
        float way = Vector3.Distance(before, model?.GetPosition() ?? before);
        if (way < most) animator?.ComeAfter(before, MathF.Max(way / pace, least));
    }

    /// <summary>Like <see cref="SetPosition"/>, but not through a wall.</summary>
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

    /// <summary>Like <see cref="SetRotation"/>, for a fielder who is visible while he turns.</summary>
    /// <param name="staysOverFeet">His body doesn't swing round his position, however far he leans or stretches.</param>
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
        // The motion of the pitcher has moved his body away from his object.
        var place = DefenseRole == E_PLAYER_POSITION.ePP_P ? FootStepPos : own.Position;
        records[(int)timing] = (true, place, own.Rotation, animator?.NextState() ?? animator?.CurrentState() ?? default);
    }

    public Vector3 GetRecordPosition(DEFENSE_REWIND_TIMING timing) => records[(int)timing].Position;
    public Quaternion GetRecordRotation(DEFENSE_REWIND_TIMING timing) => records[(int)timing] is { Known: true } record ? record.Rotation : Quaternion.Identity;

    /// <summary>
    /// Puts him into the pose that he had then. The position of his hips depends on it, and the time of his runs on that position.
    /// </summary>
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

    /// <summary>
    /// PERF: the position of the hips is expensive, since it depends on the pose. They are never more than 4 m from his own
    /// position, so most fielders are too far away in any case.
    /// </summary>
    public bool MayBeWithin(float metres, Vector3 place) => DPlayerFunc.Distance(GetPlayerPosNoY(), place) <= metres + 4;

    (Vector3 At, float Height) ground = (new(float.NaN), 0);

    /// <summary>PERF: most of the time he hasn't moved, and the ground needn't be measured again.</summary>
    float GroundAt(Vector3 at)
    {
        if (at != ground.At) ground = (at, DPlayerFunc.GetMoundCheckPosition(at, 0).Y);
        return ground.Height;
    }

    Vector3 OnGround(Vector3 at) => at with { Y = GroundAt(at) + MoundCheckYModify };

    /// <summary>Moves him up or down the slope of the mound while a motion moves him, as fast as his steps would.</summary>
    public void FollowSlope()
    {
        const float pace = 0.3f;
        if (Body is { Position: var at } body) body.Position = at with { Y = Maths.MoveTowards(at.Y, GroundAt(at), pace * Time.Delta) };
    }

    /// <summary>Adapts his height when he gets onto the mound or off it, whatever has moved him.</summary>
    public void FollowMound()
    {
        if (!activateMoundCheck)
        {
            if (MoundCheckException || !MayBeWithin(DDefine.Mound_Radius, Utility.MoundPos) || FromMound >= DDefine.Mound_Radius) return;
            ActiveMoundCheck();
            const float down = 0.3f;
            var before = OwnPosition;
            var now = OnGround(before);
            model?.SetPosition(now, true);
            // A pitcher who has thrown stands on the slope, but still at the height of the rubber. So his body is shown coming down.
            if (before.Y > now.Y) animator?.ComeAfter(before, down);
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

    // --- Walls. A motion that moves him mustn't take him through one

    /// <summary>Created once, so that no memory is needed for it during a play.</summary>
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

    /// <summary>In the last tick, he was moved by a planned run. Such a run always ends inside the field.</summary>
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
        // Moves him so that his hips stay where they were in the last tick.
        SetPosition(OwnPosition + insideBefore - foot);
        if (animator is { } a) a.ApplyRootMotion = false;
    }
}
