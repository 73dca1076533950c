using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Between two pitches: the ball comes back to the pitcher, or a new one, and he to the rubber.</summary>
public partial class DefenseManager
{
    /// <summary>How the catcher throws back: degrees upwards, and metres a second.</summary>
    const float ReturnAngle = 20, ReturnSpeed = 12;

    /// <summary>On the rubber.</summary>
    public Vector3? PitchersPlace => FIELD_FORMATION_MANAGER.CurFormationShiftData?.position[0] is { } place ? place with { Y = DDefine.Mound_Height } : null;

    // --- The catcher throws it back

    /// <summary>Back to the pitcher, or to first (1) or third base (3).</summary>
    public void OnCatcherReturnBall(int returnBase)
    {
        var target = returnBase switch
        {
            1 => GetDPlayer(E_PLAYER_POSITION.ePP_1B),
            3 => GetDPlayer(E_PLAYER_POSITION.ePP_3B),
            _ => Pitcher,
        };
        if (target == null || Catcher is not { model.throwHand: { } hand } catcher) return;
        var way = (target.FootStepPos - catcher.FootStepPos) with { Y = 0 };
        BALL_MANAGER.MakeDirectionalThrowBall(hand.Position, way.Unit(), ReturnAngle, BallPhysicsUtil.cfBallMass * ReturnSpeed);
        if (target != Pitcher) return;
        float flight = way.Length() / (ReturnSpeed * MathF.Cos(ReturnAngle * CalculateUtility.Radian));
        StepBack(0);
        target.ReachForBall(CurTime + flight, bareHand: false);
        DInvokeManager.Invoke(nameof(OnPitcherHasBallBack), static director => director.OnPitcherHasBallBack(), flight);
    }

    /// <summary>A new pitcher tries his arm before the inning.</summary>
    public void ThrowWarm()
    {
        const float pace = 34, mitt = 0.7f;
        if (Pitcher?.model?.throwHand is not { } hand) return;
        var way = Vector3.UnitY * mitt - hand.Position;
        var ground = way with { Y = 0 };
        float flight = ground.Length() / pace;
        var start = new Vector2(pace, way.Y / flight + BallPhysicsUtil.cfGravity_ThrowBall * flight / 2);
        BALL_MANAGER.MakeDirectionalThrowBall(hand.Position, Vector3.Normalize(ground), float.RadiansToDegrees(MathF.Atan2(start.Y, start.X)), BallPhysicsUtil.cfBallMass * start.Length());
    }

    // --- Another ball

    /// <summary>A foul or a pitch is gone: the umpire hands the catcher another ball.</summary>
    public bool HasNewBall { get; private set; }

    /// <summary>He looks after the other one, turns to the umpire behind him, who has made his call by then, and throws the new one to the pitcher.</summary>
    public void TakeNewBall()
    {
        const float turns = 1.35f, handsOver = 1.6f, hasIt = 1.95f, pitcherTurns = 1.85f;
        if (Time.Scale > DDefine.Too_Fast_Timescale_Standard) return;
        HasNewBall = true;
        DInvokeManager.Invoke(nameof(TurnForNewBall), static director => director.TurnForNewBall(), turns);
        DInvokeManager.Invoke(nameof(Judge.HandBall), static _ => Instance.JUDGE_MANAGER.GetJudge(E_PLAYER_POSITION.ePP_JUDGE_H)?.HandBall(), handsOver);
        DInvokeManager.Invoke(nameof(AttachBall), static director => director.AttachBall(E_PLAYER_POSITION.ePP_C, BallAttachType.Hand), hasIt);
        DInvokeManager.Invoke(nameof(StepBack), static director => director.StepBack(0), pitcherTurns);
    }

    void TurnForNewBall()
    {
        const float duration = 0.55f;
        Catcher?.PlayAnimation("DEFENDER.CATCHER.C_RETURN.HD_new_ball", 0, 0, duration);
    }

    // --- Both get ready again

    /// <summary>The next pitch is due. Who has no ball to wait for goes back to the rubber a little faster.</summary>
    public void GetReadyAgain()
    {
        const float begun = 0.25f;
        if (HasNewBall) return;
        StepBack(begun);
        if (Info.hitResult == HitResult.Foul && Catcher is { } catcher) SendBack(catcher);
    }

    /// <summary>He has looked after the foul, or run.</summary>
    void SendBack(DPlayer catcher)
    {
        const float looks = 0.2f, looksOn = 0.9f, behindPlate = 3;
        if (catcher.FootStepPos.Length() >= behindPlate)
        {
            DInvokeManager.Invoke(nameof(SendBack), static director => director.JogTo(director.Catcher, Utility.GetBaseNearPos(MBaseType.BaseH)), looksOn);
            return;
        }
        DInvokeManager.Invoke(nameof(GetDownAgain), static director => director.GetDownAgain(), looks);
    }

    void JogTo(DPlayer? player, Vector3 place) => FIELD_FORMATION_MANAGER.AddFormationBehaviour(player, FIELD_FORMATION_BEHAVIOUR.Jog_Near_Base, place, CurTime);

    /// <summary>Farther from his place than he can be when one sees him squat there again.</summary>
    public bool IsCatcherAway => Catcher is { } catcher && Vector3.Distance(catcher.FootStepPos, Utility.GetDefaultPosition(E_PLAYER_POSITION.ePP_C, false)) > 0.5f;

    /// <summary>The catcher has seen where the foul went.</summary>
    void GetDownAgain()
    {
        const float duration = 0.6f;
        if (Catcher is not { } catcher) return;
        catcher.PlayAnimation(ActorAnimation.WaitOfCatcher, 0, 0, duration);
        catcher.AddActRotation(CurTime, duration, FIELD_FORMATION_MANAGER.PlaceOf(E_PLAYER_POSITION.ePP_C), Utility.MoundPos, bForceOrigPos: true);
    }

    /// <summary>Some hundred times a match: one or two steps through these each time, so that he seldom does more than walk, and never the same twice running.</summary>
    static readonly Stance[] returns = [.. new[] { "", "Cap_", "", "", "Wipe_", "" }.Select(static habit => new Stance("DEFENDER.PITCHER.P_RETURN.P_return_" + habit))];
    int lastReturn;

    /// <summary>He has been on his way since the last pitch.</summary>
    bool isPitcherBack;

    /// <summary>By steps to the rubber, from where his last pitch has carried him. After a strikeout he has other things to do.</summary>
    void StepBack(float begun)
    {
        if (isPitcherBack || Pitcher is not { } pitcher || Info.hitResult == HitResult.StrikeOut) return;
        isPitcherBack = true;
        // He has backed up a base: nobody takes that way in a few steps.
        const float steps = 6;
        if (PitchersPlace is { } place && DPlayerFunc.Distance(pitcher.FootStepPos, place) > steps)
        {
            JogTo(pitcher, place);
            return;
        }
        // What he was to do after the hit is over.
        FIELD_FORMATION_MANAGER.AddFormationBehaviour(pitcher, FIELD_FORMATION_BEHAVIOUR.None, default, 0);
        pitcher.Reset(false);
        lastReturn = (lastReturn + Chance.Show.Range(1, 3)) % returns.Length;
        pitcher.CrossFadeInFixedTime(returns[lastReturn].Now, 0.2f, 0, begun);
    }

    /// <summary>Else it would fly on through him until the next pitch is due. His hand finds it in the glove.</summary>
    void OnPitcherHasBallBack()
    {
        AttachBall(E_PLAYER_POSITION.ePP_P, BallAttachType.Glove);
        DInvokeManager.Invoke(nameof(AttachBall), static director => director.AttachBall(E_PLAYER_POSITION.ePP_P, BallAttachType.Hand), FromCatch);
    }
}
