using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Vell.Mechanism;

/// <summary>Between two pitches: the ball comes back to the pitcher, or a new one, and he to the rubber.</summary>
public partial class DefenseManager
{
    /// <summary>Metres a second of a ball that the catcher throws back: quick, and so flat that it stays in the picture.</summary>
    const float ReturnPace = 20;
    /// <summary>Metres above and before his feet at which the pitcher takes it, and seconds of his way to the rubber until then.</summary>
    const float GloveHeight = 1.05f, GloveAhead = 0.6f, UntilReturned = 1.66f;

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
        // The pitcher is on the rubber again when it comes.
        var place = (target == Pitcher ? PitchersPlace : null) ?? target.FootStepPos;
        var aim = Maths.MoveTowards(place, hand.Position with { Y = place.Y }, GloveAhead) + new Vector3(0, GloveHeight, 0);
        // From the hand: it is half a metre off the line from man to man.
        float flight = Toss(hand.Position, aim, ReturnPace);
        if (target != Pitcher) return;
        StepBack(0);
        target.ReachForBall(CurTime + flight, bareHand: false);
        DInvokeManager.Invoke(nameof(OnPitcherHasBallBack), static director => director.OnPitcherHasBallBack(), flight);
    }

    /// <summary>A throw between two plays. Says how many seconds it takes.</summary>
    float Toss(Vector3 from, Vector3 to, float pace)
    {
        var way = to - from;
        var ground = way with { Y = 0 };
        float flight = ground.Length() / pace;
        var start = new Vector2(pace, way.Y / flight + BallPhysicsUtil.cfGravity_ThrowBall * flight / 2);
        BALL_MANAGER.MakeDirectionalThrowBall(from, Vector3.Normalize(ground), float.RadiansToDegrees(MathF.Atan2(start.Y, start.X)), BallPhysicsUtil.cfBallMass * start.Length());
        return flight;
    }

    // --- Both get ready again

    /// <summary>The catcher is going to throw in so many seconds: the pitcher sets out in time to be on the rubber when the ball comes.</summary>
    public void SendPitcherBack(float untilThrow)
    {
        // A bat may take the ball right before his mitt, when he has begun to catch it.
        if (Info.isHit) return;
        float flight = Utility.MoundPos.Length() / ReturnPace;
        if (untilThrow + flight < UntilReturned && !Info.IsStealState()) StepBack(UntilReturned - flight - untilThrow);
    }

    /// <summary>The next pitch is due. Who has no ball to wait for goes back to the rubber a little faster.</summary>
    public void GetReadyAgain() => StepBack(begun: 0.25f);

    /// <summary>A foul that nobody plays: the next pitch comes soon, and all are ready for it by then, also who had left his place for a thief.</summary>
    public void LeaveFoul()
    {
        const float looks = 0.9f;
        // Where it comes down is nothing to them any more.
        DInvokeManager.RemoveInvoke(nameof(OnHitExpectDone));
        StepBack(0);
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
