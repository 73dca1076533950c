using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do after a hit, but for him who has the ball first.</summary>
public sealed partial class DFieldFormationManager
{
    void OnBatterHit(bool isRewind)
    {
        if (!isRewind) Array.Clear(InfielderRecordedHustle);
        var catcher = Plan.CatchPlayer;
        bool isAtSecond = LeaveSecondTo(catcher);
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
        {
            if (isAtSecond && b == MBaseType.Base2 || !PromoteSecond(b, catcher) || !NeedToughBaseCover(b)) continue;
            // The catcher steps up to the plate once the batter has left it.
            const float clear = 0.9f;
            AddFormationBehaviour(Owner(b), Cover_To_Base, Utility.GetBasePos(b), Now + (Owner(b) == Fielder(E_PLAYER_POSITION.ePP_C) ? clear : 0));
        }

        var nearest = ReactToBall(catcher, isRewind);
        if (isAtSecond && NeedToughBaseCover(MBaseType.Base2) && Owner(MBaseType.Relay) is { } free && Doing(free) == Look_Hit_Ball) BackUpSecond(free);
        LetOneDive();
        DashToBall(nearest);
        foreach (var outfielder in dManager.Outfielders)
            if (outfielder != catcher) BackUpOutfield(outfielder);

        if (!NeedToughBaseCover(MBaseType.Base1)) return;
        var backup = Utility.GetBaseBackupPos(MBaseType.Base1);
        if (On(2) || On(3))
        {
            if (Utility.IsInFielder(Plan.CatchPlayerRole)) Give(Fielder(E_PLAYER_POSITION.ePP_RF), Base_BackUp_1B, backup);
        }
        else if (Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_C) AddFormationBehaviour(Fielder(E_PLAYER_POSITION.ePP_C), Base_BackUp_1B, backup, Now + 1);
    }

    /// <summary>
    /// Who picks up a grounder beside second base steps onto it himself, rather than throw so short a way: the other middle infielder leaves it to him.
    /// Whoever has to dive for it needs him there, and tosses it to him from the ground; so does who drops it. Says whether it is so.
    /// </summary>
    bool LeaveSecondTo(DPlayer? catcher)
    {
        if (catcher is not { DefenseRole: E_PLAYER_POSITION.ePP_2B or E_PLAYER_POSITION.ePP_SS } || Vector3.Distance(Plan.CatchPos, Utility.GetBasePos(MBaseType.Base2)) > DDefine.Min_Throw_Dist) return false;
        if (Plan.IsFly || Plan.IsFumble || Plan.IsDivingCatchMotion()) return false;
        var other = Fielder(catcher.DefenseRole == E_PLAYER_POSITION.ePP_SS ? E_PLAYER_POSITION.ePP_2B : E_PLAYER_POSITION.ePP_SS);
        Seat(MBaseType.Base2, catcher.DefenseRole, E_PLAYER_POSITION.ePP_NONE);
        SetBaseOwner(MBaseType.Relay, other);
        return true;
    }

    /// <summary>
    /// The infielders who needn't cover a base react to the ball. Says who of them is nearest to where another infielder fields it.
    /// </summary>
    DPlayer? ReactToBall(DPlayer? catcher, bool isRewind)
    {
        DPlayer? nearest = null;
        float best = float.MaxValue, side = Instance.INFO_CONTAINER.LRValue;
        for (var b = MBaseType.Relay; b >= MBaseType.Base1; b--)
        {
            if (Owner(b) is not { DefenseRole: not (E_PLAYER_POSITION.ePP_P or E_PLAYER_POSITION.ePP_C) } player ||
                Doing(player) is not (FIELD_FORMATION_BEHAVIOUR.None or Move_To_Defense_Position or To_Defense_Position_1B)) continue;
            if (player != catcher)
            {
                CheckHustleAction(player, isRewind);
                if (Utility.IsInFielder(Plan.CatchPlayerRole))
                {
                    bool leftSide = player.DefenseRole is E_PLAYER_POSITION.ePP_SS or E_PLAYER_POSITION.ePP_3B;
                    if (leftSide == side > 0) continue;
                    float distance = Vector3.Distance(Plan.CatchPos, player.FootStepPos);
                    if (distance < best && b != MBaseType.BaseH) (nearest, best) = (player, distance);
                }
            }
            if (b == MBaseType.Base1 && Doing(player) == Look_Hit_Ball) Give(player, Cover_To_Base, Utility.GetBasePos(b));
        }
        return nearest;
    }

    /// <summary>He goes behind the man who picks up a grounder, if he stands deep enough, and near to the one who waits under a fly.</summary>
    void DashToBall(DPlayer? player)
    {
        const float room = 5, deeper = 2;
        if (player == null || Doing(player) is not (FIELD_FORMATION_BEHAVIOUR.None or Look_Hit_Ball)) return;
        Vector3 feet = player.FootStepPos, ball = Plan.CatchPos;
        // Beside the other man he is only in his way.
        if (Plan.IsFly ? Vector3.Distance(feet, ball) <= room + 1 : feet.Length() < ball.Length() + deeper) return;
        var goal = Plan.IsFly ? Aside(feet, Utility.ExtendVector(feet, ball, -room)) : Utility.ExtendVector(Vector3.Zero, ball, room);
        float time = Plan.MoveEndTime, reach = player.Safe_Speed_By_Time(time) * time, distance = Vector3.Distance(feet, goal);
        if (distance < reach) (reach, time) = (distance, distance / MathF.Max(player.Safe_Speed_By_Dist(distance), 0.1f));
        var target = Utility.GetAwayPosition(feet, goal, reach);
        DashTo(player, target, time);
    }

    /// <summary>He runs to a place for the ball, and stops then, or else when he has come there.</summary>
    void DashTo(DPlayer player, Vector3 place, float? until = null)
    {
        Give(player, Dash_To_Ball, place);
        ReserveFormationBehaviour(player, Stop_Dash_To_Ball, place, until ?? GetFormationBehaviour(player)?.endTime ?? Now);
    }

    void BackUpOutfield(DPlayer outfielder)
    {
        if (dManager.Ball is not { } ball) return;
        var landing = ball.GetImpactPosition(0) with { Y = 0 };
        if (Instance.INFO_CONTAINER.hitBallCatchType == HITBALL_CATCH_TYPE.HomeRun && outfielder == Nearest(landing, E_PLAYER_POSITION.ePP_LF))
        {
            // He pulls up before the wall once it has flown over him, and looks after it.
            const float pullsUp = 0.3f;
            RunAfter(outfielder, landing, (ball.GetOverFenseTime() is > 0 and var over ? over : ball.GetImpactTime(0)) - pullsUp, 0);
            return;
        }
        if (Plan.IsFlyBehindInfield && outfielder == Nearest(Plan.CatchPos, E_PLAYER_POSITION.ePP_LF))
        {
            const float room = 4;
            RunAfter(outfielder, Plan.CatchPos, Plan.Time, room);
            return;
        }
        Give(outfielder, Dash_To_Ball, DFieldFormationFunction.CalcOutfielderHustlePos(outfielder, ball, Plan));
        if (Instance.INFO_CONTAINER.hitBallCatchType is HITBALL_CATCH_TYPE.None or HITBALL_CATCH_TYPE.HomeRun)
            ReserveFormationBehaviour(outfielder, Stop_Dash_To_Ball, outfielder.FootStepPos, Now + 2);
        else if (Plan.SetupDone) ReserveFormationBehaviour(outfielder, Stop_Dash_To_Ball, Plan.CatchPos, GetFormationBehaviour(outfielder)?.endTime ?? Now);
    }

    /// <summary>The nearest man from this position on to the right fielder.</summary>
    DPlayer? Nearest(Vector3 point, E_PLAYER_POSITION first)
    {
        DPlayer? nearest = null;
        foreach (var player in dManager.Men(first))
            if (nearest == null || Vector3.Distance(player.FootStepPos, point) < Vector3.Distance(nearest.FootStepPos, point)) nearest = player;
        return nearest;
    }

    /// <summary>For a ball that nobody can catch, as far as the wall. Says where he comes to.</summary>
    /// <param name="apart">Metres that he leaves to somebody else who runs there.</param>
    Vector3 RunAfter(DPlayer player, Vector3 landing, float time, float apart)
    {
        const float beforeWall = 2, late = 4.5f, runsOn = 0.5f;
        var feet = player.FootStepPos;
        bool isOnField = Utility.IsFloor(feet with { Y = 0.2f }, landing, out var wall);
        var to = Utility.ExtendVector(feet, isOnField ? landing : wall, -apart - (isOnField ? 0 : beforeWall));
        float way = Vector3.Distance(feet, to);
        Give(player, Dash_To_Ball, to);
        if (GetFormationBehaviour(player) is not { } run) return feet;
        // It may drift back to him: he runs as fast as he can. But he is still running, some steps short of it, when it comes down.
        run.endTime = run.startTime + way / MathF.Max(player.Tough_Speed_By_Dist(way), 0.1f);
        if (isOnField || !Instance.INFO_CONTAINER.isFoul) run.endTime = MathF.Max(run.endTime, run.startTime + (time - run.startTime) * way / MathF.Max(way - late, 1));
        float stop = MathF.Min(time, run.endTime);
        // He sees it drop before him, and needn't stop for it as for a wall.
        ReserveFormationBehaviour(player, Stop_Dash_To_Ball, to, isOnField ? MathF.Min(time + runsOn, run.endTime) : stop);
        return Vector3.Lerp(feet, to, (stop - run.startTime) / (run.endTime - run.startTime));
    }

    // --- Once one has seen where it goes

    static bool IsOutfieldBall(HITBALL_CATCH_TYPE type) => type is >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly
        or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long;

    /// <summary>Everybody has seen where the ball goes.</summary>
    void OnExpectDone()
    {
        var type = Instance.INFO_CONTAINER.hitBallCatchType;
        var pitcher = Fielder(E_PLAYER_POSITION.ePP_P);
        if (Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_P && GetFormationBehaviour(pitcher) == null) Give(pitcher, Look_Hit_Ball);

        if (Owner(MBaseType.Relay) is { } relay && Doing(relay) == Look_Hit_Ball)
        {
            if (IsOutfieldBall(type)) Give(relay, Move_To_Relay);
            else if (type == HITBALL_CATCH_TYPE.HomeRun && dManager.Ball is { } ball && ball.GetOverFenseTime() is > 0 and var over)
                Give(relay, Move_To_Relay, DFieldFormationFunction.CalcRelayPos(relay, DDefine.Default_Base_Cover_Delay, over, ball.GetPosition(over)));
        }
        bool isGrounder = !Plan.IsFly && Utility.IsInFielder(Plan.CatchPlayerRole);
        if (!isGrounder && !IsOutfieldBall(type)) return;
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
        {
            var (man, near) = (Owner(b), Utility.GetBaseNearPos(b));
            // Who awaits a runner is there before him, not in his way. To third he may come from first, too.
            bool isAwaiting = b > MBaseType.Base1 && On((int)b - 1) || b == MBaseType.Base3 && On(1);
            if (Doing(man) == Look_Hit_Ball) Give(man, isAwaiting ? Cover_Near_Base : Jog_Near_Base, near);
            // Who went for the ball in vain turns back to his base, where a runner may be on his way.
            if (Doing(man) is Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder)
                ReserveFormationBehaviour(man, Cover_Near_Base, near, DFieldFormationFunction.GetSecondPlayStartTime(GetFormationBehaviour(man)));
        }
        if (!isGrounder && (On(1) || On(2) || On(3))) Give(pitcher, Base_BackUp_HB, Utility.GetBaseBackupPos(MBaseType.BaseH));
    }

    void OnHitCaught()
    {
        // After the third out they are on their way to the dugout.
        if (Instance.INFO_CONTAINER.outCount > 2) return;
        if (Instance.INFO_CONTAINER.hitBallCatchType == HITBALL_CATCH_TYPE.EasyInfieldFly)
            for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
                // The catcher has his base at his feet.
                if (Doing(Owner(b)) == Cover_To_Base && Owner(b) != Fielder(E_PLAYER_POSITION.ePP_C)) Give(Owner(b), Jog_Near_Base, Utility.GetBaseNearPos(b));
        if (Plan.IsCatchFail()) return;
        // With an infielder under the ball they come on until he has it.
        if (CurEvent == FIELD_FORMATION_EVENT.Hit_Ball_Catcher_Arrive_Position && Plan.IsFlyBehindInfield) return;
        StopOutfielders();
        if (!Utility.IsInFielder(Plan.CatchPlayerRole)) ClearOutfield();
    }

    /// <summary>Somebody has the ball: nobody else needs to come on for it.</summary>
    public void StopOutfielders()
    {
        foreach (var outfielder in dManager.Outfielders)
            if (Doing(outfielder) == Dash_To_Ball) Give(outfielder, Stop_Dash_To_Ball);
    }

    /// <summary>Who went far out for a fly himself turns back to the infield: before the outfielder who has it now he is in the way of his throw.</summary>
    void ClearOutfield()
    {
        const float inTheWay = 10, back = 12;
        foreach (var player in dManager.Basemen)
            if (Vector3.Distance(player.FootStepPos, Plan.CatchPos) < inTheWay && !IsBusy(player))
                Give(player, Jog_Near_Base, Utility.GetAwayPosition(player.FootStepPos, Utility.MoundPos with { Y = 0 }, back));
    }

    /// <summary>An outfielder missed the ball: the others run after it, also he, once he is on his feet again.</summary>
    void OnOutfieldMiss(float delay)
    {
        var loose = dManager.LOSE_BALL_CATCH_MANAGER;
        foreach (var player in dManager.Outfielders)
        {
            if (player == loose.CatchPlayer) continue;
            float start = Now + (player == Plan.CatchPlayer ? delay : 0), time = MathF.Max(loose.Time - 0.5f, start + 0.1f) - start;
            ReserveFormationBehaviour(player, Backup_OutField_Catch_Fail_Ball,
                Utility.GetAwayPosition(player.FootStepPos, loose.CatchPos, time * player.Tough_Speed_By_Time(time)), start);
        }
        Give(Owner(MBaseType.Relay), Move_To_Relay);
    }

    /// <summary>The relay man went for the ball in vain: those who are nearer take over his spot, he their base.</summary>
    void OnSecondRelay()
    {
        if (!dManager.isAfterRewind || Owner(MBaseType.Relay) is not { } relay) return;
        var target = DFieldFormationFunction.GetRelayTarget();
        var spot = DFieldFormationFunction.BestRelayPos(target, Plan.CatchPos);
        var (first, second, third) = (Owner(MBaseType.Base1), Owner(MBaseType.Base2), Owner(MBaseType.Base3));
        // Times come from what they do now, before anybody is sent elsewhere.
        var (relayTime, firstTime, secondTime, thirdTime) = (Start(relay), Start(first), Start(second), Start(third));
        // Two who stand side by side would only run into each other.
        const float worth = 3;
        bool IsNearer(DPlayer? player) => player != null && Vector3.Distance(player.FootStepPos, spot) + worth < Vector3.Distance(relay.FootStepPos, spot);

        switch (Plan.CatchPlayerRole)
        {
            case E_PLAYER_POSITION.ePP_RF:
                Swap(IsNearer(first) ? first : null, firstTime, Second_Base_Cover_1B);
                break;
            case E_PLAYER_POSITION.ePP_LF:
                Swap(IsNearer(third) ? third : null, thirdTime, Second_Base_Cover_3B);
                break;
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
