using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// The AI of a fielder: his abilities, what he does in this play, and the acts that are planned for him. Times are seconds on the
/// defense clock, positions are metres in the world.
/// </summary>
[Authored]
public sealed partial class DPlayer : Component, ITick
{
    Actor? actor;

    // --- Who he is

    public Actor? GetActor() => actor;
    public ActorObject? model => actor?.model;
    public Animator? animator => actor?.animator;
    public E_PLAYER_POSITION DefenseRole => (E_PLAYER_POSITION)(actor?.playerRole ?? (int)E_PLAYER_POSITION.ePP_NONE);
    public bool isLeftHand => actor is { isLeftHand: true };
    public bool isInfielder => actor is { isInfielder: true };
    public bool isHomeTeam => actor is { isHomeTeam: true };
    public bool HasLearned(ActorSpecialAttributeType play) => Utility.HasAttribute(actor, play);

    /// <summary>Pitcher and catcher start late: one has just thrown, the other has to stand up.</summary>
    public bool OnDelay => DefenseRole is E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C;

    public void SetPlayer(Actor actor)
    {
        this.actor = actor;
        if (spareActs.Count == 0 && ActList.Count == 0) MakeActs();
        if (model?.gameObject?.Get<Figure>() is { } body) body.CanRunOut = CanRunOut;
        ReadStatistics();
    }

    // --- What he does in this play

    /// <summary>The position of the ball, or of the man who will catch it. He stays turned to it.</summary>
    public Func<Vector3>? ballOrCatcherPos;
    public DEFENSE_STATE_TYPE State;
    /// <summary>The motion of a catch is still playing. Its number is <see cref="StateParameter"/>.</summary>
    public bool IsHitCatchState, IsThrowCatchState;
    public int StateParameter;
    public float CatchDelayEndTime, ThrowCatchToThrowMotionEndTime, EndMotionTime;
    /// <summary>The time at which the batted ball is in his glove.</summary>
    public float BallHaveTime;
    /// <summary>Time of the defense clock at his last update.</summary>
    public float CurTime { get; private set; }
    public bool IsBallHaveState => State is DEFENSE_STATE_TYPE.HaveBall or DEFENSE_STATE_TYPE.CatcherCatch;

    /// <summary>He covers a base on the side of the ball, and not behind the base to leave room for a runner.</summary>
    public bool OriginalFeetBaseCover;
    /// <summary>He leaves this ball to somebody else.</summary>
    public bool NoHustleFlag;
    public bool Fumbled, Juggled;
    public int ErrorCount;
    float bestHustleTime = float.MaxValue, bestBackupTime = float.MaxValue;

    public int goDugoutType { get; private set; } = -1;
    public float goDugoutTime { get; private set; } = -1;
    public float roundingStartTime { get; private set; } = -1;
    public ROUNDING_TYPE RoundingType { get; private set; }
    public int RoundingParameter { get; private set; } = -1;

    /// <summary>A different number in each play. Code that began in an earlier play can see by it that the play is over.</summary>
    public int playKey { get; private set; }

    public void RenewPlayKey()
    {
        int before = playKey;
        while (playKey == before) playKey = Chance.Show.Range(0, int.MaxValue);
    }

    public void AddErrorCount() => ErrorCount++;
    public void RenewBestHustle(float time) => bestHustleTime = MathF.Min(bestHustleTime, time);
    public void RenewBestBackup(float time) => bestBackupTime = MathF.Min(bestBackupTime, time);
    public float GetBestHustleTime() => bestHustleTime;

    public void SetupGoDugoutType(DEFENSE_GO_DUGOUT_TYPE type, float time) => (goDugoutType, goDugoutTime) = ((int)type, CurTime + time);

    public void SetRoundingType(ROUNDING_TYPE roundingType, int roundingParameter) => (RoundingType, RoundingParameter) = (roundingType, roundingParameter);

    public void SetupRoundingStartTime(float time, ROUNDING_TYPE roundingType, int roundingParameter)
    {
        SetRoundingType(roundingType, roundingParameter);
        roundingStartTime = CurTime + time;
    }

    /// <summary>Cancels what he was about to do. A full reset also prepares him for a new play.</summary>
    public void Reset(bool fullReset)
    {
        State = DEFENSE_STATE_TYPE.None;
        StateParameter = 0;
        bestHustleTime = bestBackupTime = float.MaxValue;
        NoHustleFlag = false;
        StopHeadLookAt();
        // A throw may begin at the moment of the catch, while his hand still closes around the ball.
        if (fullReset || !IsAtBall) StopReaching();
        ClearActs();
        if (!fullReset) return;

        if (stepTime >= 0) figure?.StepOn(default, 0);
        stepTime = -1;
        if (actor != null) actor.IKStateMachineHash = -1;
        InitMoundChecker();
        SetParameterBool("ShouldRotate_OnExit", false);
        // A play may end while he waits for a runner with his glove down, and this motion almost stands still.
        SetParameterFloat("TagMotionSpeed", 1);
        Fumbled = Juggled = OriginalFeetBaseCover = false;
        DeactivateCheckOutSide();
        insideBefore = Vector3.Zero;
        SetRoundingType(ROUNDING_TYPE.None, -1);
        CatchDelayEndTime = EndMotionTime = 0;
        goDugoutType = -1;
        goDugoutTime = roundingStartTime = -1;
    }

    /// <summary>One tick of the defense.</summary>
    public void Update(float fTime, BallPhysics? Ball)
    {
        if (actor == null) return;
        CurTime = fTime;
        if (fTime > ThrowCatchToThrowMotionEndTime) IsThrowCatchState = false;
        if (fTime > CatchDelayEndTime) IsHitCatchState = false;
        StayInside();
        FollowMound();
        PlayActs(fTime, Ball);
        MeasurePace();
        Reach(fTime, Ball);
        Step(fTime);
    }

    public void Tick() => CheckStatRefresh();
}
