/*
 * Moves the fielders from the moment of the hit until the ball is caught, missed or relayed.
 * OnBatterHit gives the first orders: bases are covered, infielders react, one of them may dash
 * towards the ball, and the outfielders back up. OnExpectDone then redirects those who are still
 * only looking, and OnHitCaught slows down those whose run has lost its purpose. OnOutfieldMiss
 * and OnSecondRelay rearrange the men when a ball gets away. The rules test Doing before many
 * orders, so a man with a more urgent task keeps it, and they need the owners that SetHitOwners
 * has set.
 */
using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do after a hit, except the one who fields the ball.</summary>
public sealed partial class DFieldFormationManager
{
    void OnBatterHit(bool isForGood)
    {
        // Only the first pass empties the recorded hustles. The pass for Batter_Hit_Rewind finds
        // them as they were left.
        if (!isForGood) Array.Clear(InfielderRecordedHustle);
        var catcher = Plan.CatchPlayer;
        // PromoteSecond comes first in the condition, so owners change even at bases that need no
        // quick cover. If the man at second base fields the ball, the relay man takes the base and
        // SetBaseOwner clears his relay slot.
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (PromoteSecond(b, catcher) && NeedToughBaseCover(b)) Give(Owner(b), Cover_To_Base, Utility.GetBasePos(b));
        // This must follow the loop above, because ReactToBall passes over men who already have
        // Cover_To_Base.
        DashToBall(ReactToBall(catcher, isForGood));
        foreach (var outfielder in dManager.Outfielders)
            if (outfielder != catcher) BackUpOutfield(outfielder);

        if (!NeedToughBaseCover(MBaseType.Base1)) return;
        var backup = Utility.GetBaseBackupPos(MBaseType.Base1);
        // With a runner on second or third the catcher is needed at home, so the right fielder
        // backs up first base, but only when an infielder fields the ball. Otherwise the catcher
        // goes, unless he fields it himself.
        if (On(2) || On(3))
        {
            if (Utility.IsInFielder(Plan.CatchPlayerRole)) Give(Fielder(E_PLAYER_POSITION.ePP_RF), Base_BackUp_1B, backup);
        }
        else if (Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_C) AddFormationBehaviour(Fielder(E_PLAYER_POSITION.ePP_C), Base_BackUp_1B, backup, Now + 1);
    }

    void OnHitFoul()
    {
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (role != Plan.CatchPlayerRole) Give(Fielder(role), Look_Hit_Ball);
    }

    /// <summary>
    /// Lets the infielders who needn't cover a base react to the ball. Returns the one who is closest to the place
    /// where another infielder fields it.
    /// </summary>
    DPlayer? ReactToBall(DPlayer? catcher, bool isForGood)
    {
        DPlayer? nearest = null;
        float best = float.MaxValue, side = Engine.INFO_CONTAINER.LRValue;
        for (var b = MBaseType.Relay; b >= MBaseType.Base1; b--)
        {
            // The pitcher and the catcher are left out, and so is a man who already has a task
            // beyond taking up his position.
            if (Owner(b) is not { DefenseRole: not (E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C) } player ||
                Doing(player) is not (FIELD_FORMATION_BEHAVIOUR.None or Move_To_Defense_Position or To_Defense_Position_1B)) continue;
            if (player != catcher)
            {
                CheckHustleAction(player, isForGood);
                if (Utility.IsInFielder(Plan.CatchPlayerRole))
                {
                    bool leftSide = player.DefenseRole is E_PLAYER_POSITION.ePP_SS or E_PLAYER_POSITION.ePP_3B;
                    // Only men on the ball's side can become the nearest: a positive side means
                    // second or first baseman, zero or less means shortstop or third baseman. A
                    // man on the other side also skips the step for first base below.
                    if (leftSide == side > 0) continue;
                    float distance = Vector3.Distance(Plan.CatchPos, player.FootStepPos);
                    if (distance < best && b != MBaseType.BaseH) (nearest, best) = (player, distance);
                }
            }
            // Nobody enters this pass with Look_Hit_Ball, so finding it here means that the hustle
            // check has just left him without a run. He covers first base instead of watching.
            if (b == MBaseType.Base1 && Doing(player) == Look_Hit_Ball) Give(player, Cover_To_Base, Utility.GetBasePos(b));
        }
        return nearest;
    }

    /// <summary>He runs towards the man who fields the ball, as far as he gets until then, but stays out of his way.</summary>
    void DashToBall(DPlayer? player)
    {
        const float room = 5;
        // A man whom the hustle check has sent after the ball keeps that run.
        if (player == null || Doing(player) is not (FIELD_FORMATION_BEHAVIOUR.None or Look_Hit_Ball)) return;
        var feet = player.FootStepPos;
        float time = Plan.MoveEndTime, reach = player.Safe_Speed_By_Time(time) * time, distance = Vector3.Distance(feet, Plan.CatchPos);
        // If he could come closer than 5 to the catch, the run is cut short and so is its time.
        // With 12 to go and a reach of 9 he runs 7; with 20 to go he runs the full 9 until
        // MoveEndTime. The floor of 0.1 keeps the division from a speed of zero.
        if (distance < reach + room)
        {
            reach = distance < room ? distance : distance - room;
            time = reach / MathF.Max(player.Safe_Speed_By_Dist(reach), 0.1f);
        }
        var target = Utility.GetAwayPosition(feet, Plan.CatchPos, reach);
        Give(player, Dash_To_Ball, target);
        ReserveFormationBehaviour(player, Stop_Dash_To_Ball, target, time);
    }

    void BackUpOutfield(DPlayer outfielder)
    {
        if (dManager.Ball is not { } ball) return;
        Give(outfielder, Dash_To_Ball, DFieldFormationFunction.CalcOutfielderHustlePos(outfielder, ball, Plan));
        // With nobody to back up he stops after 2. Otherwise the stop is booked for the end of the
        // run, which is read from the behaviour given just above, so that order must come first.
        if (Engine.INFO_CONTAINER.hitBallCatchType is HITBALL_CATCH_TYPE.None or HITBALL_CATCH_TYPE.HomeRun)
            ReserveFormationBehaviour(outfielder, Stop_Dash_To_Ball, outfielder.FootStepPos, Now + 2);
        else if (Plan.SetupDone) ReserveFormationBehaviour(outfielder, Stop_Dash_To_Ball, Plan.CatchPos, GetFormationBehaviour(outfielder)?.endTime ?? Now);
    }

    // --- Later, when it is clear where the ball goes

    static bool IsOutfieldBall(HITBALL_CATCH_TYPE type) => type is >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly
        or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long;

    /// <summary>Called when everybody has had the time to see where the ball will go.</summary>
    void OnExpectDone()
    {
        var type = Engine.INFO_CONTAINER.hitBallCatchType;
        var pitcher = Fielder(E_PLAYER_POSITION.ePP_P);
        // A pitcher who already has a behaviour, such as a run to cover a base, is left alone.
        if (Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_P && GetFormationBehaviour(pitcher) == null) Give(pitcher, Look_Hit_Ball);

        if (Owner(MBaseType.Relay) is { } relay && Doing(relay) == Look_Hit_Ball)
        {
            if (IsOutfieldBall(type)) Give(relay, Move_To_Relay);
            else if (type == HITBALL_CATCH_TYPE.HomeRun && dManager.Ball is { } ball && ball.GetOverFenceTime() is > 0 and var over)
                Give(relay, Move_To_Relay, DFieldFormationFunction.CalcRelayPos(relay, DDefine.Default_Base_Cover_Delay, over, ball.GetPosition(over)));
        }
        // Infield balls and home runs end here; what follows is for balls that an outfielder has
        // to bring back.
        if (!IsOutfieldBall(type)) return;
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (Doing(Owner(b)) == Look_Hit_Ball) Give(Owner(b), Jog_Near_Base, Utility.GetBaseNearPos(b));
        // From second or third a runner may try to score on such a ball, so the pitcher gets
        // behind home plate for the throw.
        if (On(2) || On(3)) Give(pitcher, Base_BackUp_HB, Utility.GetBaseBackupPos(MBaseType.BaseH));
    }

    void OnHitCaught()
    {
        // This happens before the test for a failed catch, so the men at the bases slow down on an
        // easy fly either way.
        if (Engine.INFO_CONTAINER.hitBallCatchType == HITBALL_CATCH_TYPE.EasyInfieldFly)
            for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
                if (Doing(Owner(b)) == Cover_To_Base) Give(Owner(b), Jog_Near_Base, Utility.GetBaseNearPos(b));
        // After a failed catch the outfielders keep running, as the ball is still in play.
        if (Plan.IsCatchFail()) return;
        foreach (var outfielder in dManager.Outfielders)
            if (Doing(outfielder) == Dash_To_Ball) Give(outfielder, Stop_Dash_To_Ball);
    }

    /// <summary>An outfielder has missed the ball. The others run after it, and he does too when he is on his feet again.</summary>
    void OnOutfieldMiss(float delay)
    {
        var loose = dManager.LOSE_BALL_CATCH_MANAGER;
        foreach (var player in dManager.Outfielders)
        {
            if (player == loose.CatchPlayer) continue;
            // He runs until 0.5 before the loose ball is picked up, but for at least 0.1. With Now
            // at 5 and a pickup at 9, the others run for 3.5; the man who missed, with a delay of
            // 2, starts at 7 and runs for 1.5.
            float start = Now + (player == Plan.CatchPlayer ? delay : 0), time = MathF.Max(loose.Time - 0.5f, start + 0.1f) - start;
            ReserveFormationBehaviour(player, Backup_OutField_Catch_Fail_Ball,
                Utility.GetAwayPosition(player.FootStepPos, loose.CatchPos, time * player.Safe_Speed_By_Time(time)), start);
        }
        Give(Owner(MBaseType.Relay), Move_To_Relay);
    }

    /// <summary>
    /// The relay man ran for the ball but didn't get it. Fielders who are closer to his place take it
    /// over, and he covers their base.
    /// </summary>
    void OnSecondRelay()
    {
        if (!dManager.isAfterRewind || Owner(MBaseType.Relay) is not { } relay) return;
        var target = DFieldFormationFunction.GetRelayTarget();
        var spot = DFieldFormationFunction.BestRelayPos(target, Plan.CatchPos);
        // The men are read once here, so the cases below all work from the same arrangement.
        var (first, second, third) = (Owner(MBaseType.Base1), Owner(MBaseType.Base2), Owner(MBaseType.Base3));
        // Times come from what they do now, before anybody is sent elsewhere.
        var (relayTime, firstTime, secondTime, thirdTime) = (Start(relay), Start(first), Start(second), Start(third));
        bool IsNearer(DPlayer? player) => player != null && Vector3.Distance(player.FootStepPos, spot) < Vector3.Distance(relay.FootStepPos, spot);

        switch (Plan.CatchPlayerRole)
        {
            case E_PLAYER_POSITION.ePP_RF:
                Swap(IsNearer(first) ? first : null, firstTime, Second_Base_Cover_1B);
                break;
            case E_PLAYER_POSITION.ePP_LF:
                Swap(IsNearer(third) ? third : null, thirdTime, Second_Base_Cover_3B);
                break;
            // On a short ball to centre with the throw going home, three men rotate: the first
            // baseman becomes the relay, and whichever of the other two is closer to second base
            // takes it while the other covers first. On a tie, or with no owner at second, the old
            // relay man takes second.
            case E_PLAYER_POSITION.ePP_CF when target == MBaseType.BaseH && Plan.CatchPos.Length() < 70:
                Send(first, Second_Base_Cover_RELAY, firstTime);
                bool secondStays = second != null && DistanceTo(second, MBaseType.Base2) < DistanceTo(relay, MBaseType.Base2);
                Send(relay, secondStays ? Second_Base_Cover_1B : Second_Base_Cover_2B, relayTime);
                Send(second, secondStays ? Second_Base_Cover_2B : Second_Base_Cover_1B, secondTime);
                break;
            case E_PLAYER_POSITION.ePP_CF:
                Swap(IsNearer(second) ? second : null, secondTime, Second_Base_Cover_2B);
                break;
        }

        float Start(DPlayer? player) => DFieldFormationFunction.GetSecondPlayStartTime(GetFormationBehaviour(player));
        // With no nearer man, the relay man gets the relay order himself and the base man is not
        // moved. Each man starts at his own time, so one who has just run for the ball sets off
        // later than the one he swaps with.
        void Swap(DPlayer? other, float otherTime, FIELD_FORMATION_BEHAVIOUR relaysBase)
        {
            Send(other ?? relay, Second_Base_Cover_RELAY, other == null ? relayTime : otherTime);
            if (other != null) Send(relay, relaysBase, relayTime);
        }
        void Send(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, float time)
        {
            if (player != null) AddFormationBehaviour(player, action, player.FootStepPos, time);
        }
    }
}
