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
        // A pitch that has got past him lies behind him.
        if (target == null || BALL_MANAGER.ballType != BallType.CatchBall || Catcher is not { model.throwHand: { } hand } catcher) return;
        var way = (target.FootStepPos - catcher.FootStepPos) with { Y = 0 };
        BALL_MANAGER.MakeDirectionalThrowBall(hand.Position, way.Unit(), ReturnAngle, BallPhysicsUtil.cfBallMass * ReturnSpeed);
        if (target != Pitcher) return;
        float flight = way.Length() / (ReturnSpeed * MathF.Cos(ReturnAngle * CalculateUtility.Radian));
        StepBack(0);
        target.ReachForBall(CurTime + flight, bareHand: false);
        DInvokeManager.Invoke(nameof(OnPitcherHasBallBack), static director => director.OnPitcherHasBallBack(), flight);
    }

    // --- Both get ready again

    /// <summary>The next pitch is due. Who has no ball to wait for goes back to the rubber a little faster.</summary>
    public void GetReadyAgain() => StepBack(begun: 0.25f);

    /// <summary>A foul that nobody plays: the next pitch comes soon, and all are ready for it by then, also who had left his place for a thief.</summary>
    public void LeaveFoul()
    {
        const float bentOver = 0.4f, looks = 0.9f;
        // Where it comes down is nothing to them any more.
        DInvokeManager.RemoveInvoke(nameof(OnHitExpectDone));
        // The pitcher has to come up from his pitch first.
        DInvokeManager.Invoke(nameof(StepBack), static director => director.StepBack(0), bentOver);
        const float away = 1;
        foreach (var player in Men(E_PLAYER_POSITION.ePP_1B))
            if (FIELD_FORMATION_MANAGER.PlaceOf(player.DefenseRole) is var place && DPlayerFunc.Distance(player.FootStepPos, place) > away)
                FIELD_FORMATION_MANAGER.AddFormationBehaviour(player, FIELD_FORMATION_BEHAVIOUR.Move_To_Defense_Position, place, CurTime);
        DInvokeManager.Invoke(nameof(GetDownAgain), static director => director.GetDownAgain(), looks);
    }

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
        // He has covered a base: nobody takes that way in a few steps, and the next shot finds him on the rubber.
        const float steps = 6;
        if (PitchersPlace is { } place && DPlayerFunc.Distance(pitcher.FootStepPos, place) > steps) return;
        isPitcherBack = true;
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
