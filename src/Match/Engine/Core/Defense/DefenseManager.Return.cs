using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Between two pitches: the pitcher gets the ball back, or a new one, and returns to the rubber.</summary>
public partial class DefenseManager
{
    /// <summary>How the catcher throws back: degrees upwards, and metres a second.</summary>
    const float ReturnAngle = 20, ReturnSpeed = 12;

    /// <summary>The pitcher's place on the rubber.</summary>
    public Vector3? PitchersPlace => FIELD_FORMATION_MANAGER.CurFormationShiftData?.position[0] is { } place ? place with { Y = DDefine.Mound_Height } : null;

    // --- The catcher throws it back

    /// <summary>The catcher throws the ball to the pitcher, or to first (1) or third base (3).</summary>
    public void OnCatcherReturnBall(int returnBase)
    {
        var target = returnBase switch
        {
            1 => GetDPlayer(E_PLAYER_POSITION.ePP_1B),
            3 => GetDPlayer(E_PLAYER_POSITION.ePP_3B),
            _ => Pitcher,
        };
        // If the pitch has got past him, he has no ball to throw.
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

    /// <summary>Called when the next pitch is due. A pitcher who doesn't wait for the ball returns to the rubber a little faster.</summary>
    public void GetReadyAgain() => StepBack(begun: 0.25f);

    /// <summary>
    /// Called after a foul that nobody plays. The next pitch comes soon, and everybody must be ready for it by then, even a
    /// fielder who has left his place because of a steal.
    /// </summary>
    public void LeaveFoul()
    {
        const float bentOver = 0.4f, looks = 0.9f;
        // It doesn't matter any more where the ball comes down.
        DInvokeManager.RemoveInvoke(nameof(OnHitExpectDone));
        // The pitcher is still bent over from his pitch.
        DInvokeManager.Invoke(nameof(StepBack), static director => director.StepBack(0), bentOver);
        const float away = 1;
        foreach (var player in Men(E_PLAYER_POSITION.ePP_1B))
            if (FIELD_FORMATION_MANAGER.PlaceOf(player.DefenseRole) is var place && DPlayerFunc.Distance(player.FootStepPos, place) > away)
                FIELD_FORMATION_MANAGER.AddFormationBehaviour(player, FIELD_FORMATION_BEHAVIOUR.Move_To_Defense_Position, place, CurTime);
        DInvokeManager.Invoke(nameof(GetDownAgain), static director => director.GetDownAgain(), looks);
    }

    /// <summary>The catcher has looked after the foul and crouches again.</summary>
    void GetDownAgain()
    {
        const float duration = 0.6f;
        if (Catcher is not { } catcher) return;
        catcher.PlayAnimation(ActorAnimation.WaitOfCatcher, 0, 0, duration);
        catcher.AddActRotation(CurTime, duration, FIELD_FORMATION_MANAGER.PlaceOf(E_PLAYER_POSITION.ePP_C), Utility.MoundPos, bForceOrigPos: true);
    }

    /// <summary>
    /// The motions with which the pitcher returns, some hundred times in a match. Each time the next one or the one after it is
    /// taken, so that he mostly just walks and never makes the same gesture twice in a row.
    /// </summary>
    static readonly Stance[] returns = [.. new[] { "", "Cap_", "", "", "Wipe_", "" }.Select(static habit => new Stance("DEFENDER.PITCHER.P_RETURN.P_return_" + habit))];
    int lastReturn;

    /// <summary>The pitcher has started his return since the last pitch.</summary>
    bool isPitcherBack;

    /// <summary>
    /// The pitcher walks back to the rubber from where his last pitch has taken him. After a strikeout he has other motions.
    /// </summary>
    void StepBack(float begun)
    {
        if (isPitcherBack || Pitcher is not { } pitcher || Info.hitResult == HitResult.StrikeOut) return;
        // If he is farther away, for example because he has covered a base, a few steps can't take him back. He is put
        // on the rubber for the next shot.
        const float steps = 6;
        if (PitchersPlace is { } place && DPlayerFunc.Distance(pitcher.FootStepPos, place) > steps) return;
        isPitcherBack = true;
        // Cancels what he was still going to do after the hit.
        FIELD_FORMATION_MANAGER.AddFormationBehaviour(pitcher, FIELD_FORMATION_BEHAVIOUR.None, default, 0);
        pitcher.Reset(false);
        lastReturn = (lastReturn + Chance.Show.Range(1, 3)) % returns.Length;
        pitcher.CrossFadeInFixedTime(returns[lastReturn].Now, 0.2f, 0, begun);
    }

    /// <summary>
    /// Otherwise the ball would fly on through the pitcher until the next pitch is due. He first has it in his glove
    /// and then takes it into his hand.
    /// </summary>
    void OnPitcherHasBallBack()
    {
        AttachBall(E_PLAYER_POSITION.ePP_P, BallAttachType.Glove);
        DInvokeManager.Invoke(nameof(AttachBall), static director => director.AttachBall(E_PLAYER_POSITION.ePP_P, BallAttachType.Hand), FromCatch);
    }
}
