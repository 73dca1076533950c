using System.Numerics;
using Ballclub.Platform.Base;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_EVENT;

namespace Ballclub.Vell.Mechanism;

/// <summary>What the fielders do at each moment of a pitch and of a batted ball.</summary>
public sealed partial class DFieldFormationManager
{
    // --- Words of the rules

    float Now => dManager.CurTime;
    DHitCatchManager Plan => dManager.HIT_CATCH_MANAGER;
    DPlayer? Owner(MBaseType b) => GetBaseOwner(b, false);
    DPlayer? Fielder(E_PLAYER_POSITION role) => dManager.GetDPlayer(role);
    static bool On(int b) => Instance.OFFENSE_MANAGER.GetRunner(b) != null;
    FIELD_FORMATION_BEHAVIOUR Doing(DPlayer? player) => GetFormationBehaviour(player)?.actionType ?? FIELD_FORMATION_BEHAVIOUR.None;
    void Give(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 at) => AddFormationBehaviour(player, action, at, Now);

    void Give(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action)
    {
        if (player != null) Give(player, action, player.FootStepPos);
    }

    static bool IsOutfieldBall(HITBALL_CATCH_TYPE type) => type is >= HITBALL_CATCH_TYPE.EasyOutfieldFly_Short and <= HITBALL_CATCH_TYPE.HardOutfieldFly
        or HITBALL_CATCH_TYPE.OutfieldHit_Short or HITBALL_CATCH_TYPE.OutfieldHit_Long;

    // ---

    public void OnEvent(FIELD_FORMATION_EVENT eType)
    {
        CurEvent = eType;
        switch (eType)
        {
            // On the mound he stands higher than the grass; when he leaves it, his feet must find the ground.
            case Pitcher_Hold or Steal_Defense or Wild_Pitch or Batter_Hit_Rewind or NotOut or Inning_End:
                Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(false);
                break;
            case PitcherThrow_Ready or Pitcher_ThrowMotion_Start:
                Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(true);
                break;
        }
        if (!SetOwners(eType) || Follows) return;
        switch (eType)
        {
            case PitcherThrow_Ready: OnPitcherReady(); break;
            case Pitcher_Hold: OnPitcherHold(); break;
            case Pitcher_ThrowMotion_Start: OnThrowMotion(); break;
            case Runner_Steal: OnSteal(); break;
            case Steal_Defense: BackUpSteal(); break;
            case Wild_Pitch: OnWildPitch(); break;
            case Batter_Hit or Batter_Hit_Rewind: OnBatterHit(eType == Batter_Hit_Rewind); break;
            case Hit_Foul: OnHitFoul(); break;
            case Hit_Ball_Expect_Done: OnExpectDone(); break;
            case Hit_Ball_Catch or Hit_Ball_Catcher_Arrive_Position: OnHitCaught(); break;
            default: OnPlayEvent(eType); break;
        }
    }

    /// <summary>Who covers which base, before anybody moves. False when the event ends here.</summary>
    bool SetOwners(FIELD_FORMATION_EVENT eType)
    {
        switch (eType)
        {
            case BaseDefenseFunction:
                IsAdditionalDefenseSituation = true;
                return false;
            case Batter_Hit_Pitcher_Reaction:
                PitcherRecordedAction = null;
                CheckPitcherHustleAtion(false);
                return false;
            case PitcherThrow_Ready:
                Reset(true, true);
                CurEvent = eType;
                Seat(MBaseType.Base1, E_PLAYER_POSITION.ePP_1B, E_PLAYER_POSITION.ePP_P);
                Seat(MBaseType.Base2, E_PLAYER_POSITION.ePP_2B, E_PLAYER_POSITION.ePP_SS);
                Seat(MBaseType.Base3, E_PLAYER_POSITION.ePP_3B, E_PLAYER_POSITION.ePP_SS);
                Seat(MBaseType.BaseH, E_PLAYER_POSITION.ePP_C, E_PLAYER_POSITION.ePP_P);
                return true;
            case Batter_Hit or Batter_Hit_Rewind:
                bool fair = !Instance.INFO_CONTAINER.isFoul;
                if (fair) SetHitOwners();
                else OnEvent(Hit_Foul);
                if (eType == Batter_Hit_Rewind) CheckPitcherHustleAtion(true);
                return fair;
            default:
                return true;
        }
    }

    void Seat(MBaseType b, E_PLAYER_POSITION first, E_PLAYER_POSITION second)
    {
        SetBaseOwner(b, Fielder(first));
        SetSecondaryBaseOwner(b, Fielder(second));
    }

    /// <summary>The middle infielder on the ball's side goes out for the relay, the other one takes second base.</summary>
    void SetHitOwners()
    {
        var (second, shortstop) = (Fielder(E_PLAYER_POSITION.ePP_2B), Fielder(E_PLAYER_POSITION.ePP_SS));
        var (relay, stays) = Instance.INFO_CONTAINER.LRValue > 0 ? (second, shortstop) : (shortstop, second);
        SetBaseOwner(MBaseType.Relay, relay);
        SetBaseOwner(MBaseType.Base2, stays);
        SetSecondaryBaseOwner(MBaseType.Base2, relay);
        SetupToughCoverNeedBase();
        // Nobody can score at once: the catcher is free to back up first base.
        if (!On(2) && !On(3) && NeedToughBaseCover(MBaseType.Base1) && Plan.CatchPlayerRole != E_PLAYER_POSITION.ePP_1B)
            Seat(MBaseType.BaseH, E_PLAYER_POSITION.ePP_P, E_PLAYER_POSITION.ePP_C);
    }

    // --- Around the pitch

    void OnPitcherReady()
    {
        if (On(1) && Formation1BOnBase && CurFormationShiftData is { } row)
            AddFormationBehaviour(Owner(MBaseType.Base1), Base_Hold_Ready, row.positionFB, 0);
        PlayAct(Now);
    }

    void OnPitcherHold()
    {
        OnEvent(PitcherThrow_Ready);
        // The nested event put him back onto the mound, but he turns to a base.
        CurEvent = Pitcher_Hold;
        Fielder(E_PLAYER_POSITION.ePP_P)?.SetMoundCheckException(false);
        for (var b = MBaseType.Base1; b <= MBaseType.Base3; b++)
            if (Doing(Owner(b)) != Base_Hold_Ready) Give(Owner(b), Cover_To_Base, Utility.GetBasePos(b));
    }

    /// <summary>Who held a runner returns to his place.</summary>
    void OnThrowMotion()
    {
        if (CurFormationShiftData is not { } row) return;
        if (On(1) && Formation1BOnBase) Give(Owner(MBaseType.Base1), To_Defense_Position_1B, row.position[E_PLAYER_POSITION.ePP_1B - E_PLAYER_POSITION.ePP_P]);
        if (On(3) && Formation3BOnBase) Give(Owner(MBaseType.Base3), Move_To_Defense_Position, row.position[E_PLAYER_POSITION.ePP_3B - E_PLAYER_POSITION.ePP_P]);
    }

    void OnSteal()
    {
        for (var b = MBaseType.Base2; b <= MBaseType.Base3; b++)
            if (AIFunc.GetBaseAheadRunner(b, false) is { isSteal: true }) Give(Owner(b), Cover_To_Base, Utility.GetBasePos(b));
    }

    /// <summary>The catcher throws to second: the middle infielder who needn't take it there goes behind the base, for a ball that gets past.</summary>
    void BackUpSteal()
    {
        if (AIFunc.GetBaseAheadRunner(MBaseType.Base2, false) is { isSteal: true } && GetBaseOwner(MBaseType.Base2, true) is { } free &&
            Doing(free) == FIELD_FORMATION_BEHAVIOUR.None) BackUpSecond(free);
    }

    void BackUpSecond(DPlayer free)
    {
        const float behind = 6;
        var place = Utility.ExtendVector(Vector3.Zero, Utility.GetBasePos(MBaseType.Base2), behind);
        Give(free, Dash_To_Ball, place);
        ReserveFormationBehaviour(free, Stop_Dash_To_Ball, place, GetFormationBehaviour(free)?.endTime ?? Now);
    }

    void OnWildPitch()
    {
        SetupToughCoverNeedBase();
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
            if (PromoteSecond(b, dManager.LOSE_BALL_CATCH_MANAGER.CatchPlayer) && NeedToughBaseCover(b)) Give(Owner(b), Cover_Near_Base, Utility.GetBaseNearPos(b));
    }

    // --- The batted ball

    void OnBatterHit(bool isRewind)
    {
        if (!isRewind) Array.Clear(InfielderRecordedHustle);
        var catcher = Plan.CatchPlayer;
        bool isAtSecond = KeepsSecond(catcher);
        for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
        {
            if (isAtSecond && b == MBaseType.Base2 || !PromoteSecond(b, catcher) || !NeedToughBaseCover(b)) continue;
            // The catcher steps up to the plate once the batter has left it.
            const float clear = 0.9f;
            AddFormationBehaviour(Owner(b), Cover_To_Base, Utility.GetBasePos(b), Now + (Owner(b) == Fielder(E_PLAYER_POSITION.ePP_C) ? clear : 0));
        }

        var nearest = NearestToBall(catcher, isRewind);
        if (isAtSecond && NeedToughBaseCover(MBaseType.Base2) && Owner(MBaseType.Relay) is { } free && Doing(free) == Look_Hit_Ball) BackUpSecond(free);
        LetOneDive();
        DashToBall(nearest);
        for (var role = E_PLAYER_POSITION.ePP_LF; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (Fielder(role) is { } outfielder && outfielder != catcher) BackUpOutfield(outfielder);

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
    /// Whoever has to dive for it needs him there, and tosses it to him from the ground; so does who drops it.
    /// </summary>
    bool KeepsSecond(DPlayer? catcher)
    {
        if (Plan.IsFly || Plan.IsDivingCatchMotion() || Plan.IsFumble || catcher is not { DefenseRole: E_PLAYER_POSITION.ePP_2B or E_PLAYER_POSITION.ePP_SS } || Vector3.Distance(Plan.CatchPos, Utility.GetBasePos(MBaseType.Base2)) > DDefine.Min_Throw_Dist) return false;
        var other = Fielder(catcher.DefenseRole == E_PLAYER_POSITION.ePP_SS ? E_PLAYER_POSITION.ePP_2B : E_PLAYER_POSITION.ePP_SS);
        Seat(MBaseType.Base2, catcher.DefenseRole, E_PLAYER_POSITION.ePP_NONE);
        SetBaseOwner(MBaseType.Relay, other);
        return true;
    }

    /// <summary>
    /// The infielders who needn't cover a base react to the ball. The one nearest to where another infielder fields it
    /// is found on the way.
    /// </summary>
    DPlayer? NearestToBall(DPlayer? catcher, bool isRewind)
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

    /// <summary>
    /// Of the infielders who would dive only he does who is nearest to the way of the ball, and only when he nearly has it. The others look after it.
    /// </summary>
    void LetOneDive()
    {
        // Metres that he is away from its way, as he stands.
        const float standing = 4.2f;
        if (dManager.Ball is not { } ball) return;
        (DPlayer? diver, float best) = (null, float.MaxValue);
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_SS; role++)
        {
            if (Fielder(role) is not { } player || !Dives(player) || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) continue;
            var at = ball.GetPosition(passes);
            float distance = Vector3.Distance(at with { Y = 0 }, player.FootStepPos);
            bool isStanding = Doing(player) == Hustle_LineDrive_Infielder, needsSteps = !isStanding || distance >= standing;
            bool isNearest = distance < best && (!needsSteps || distance < FirstSteps * passes + DFieldFormationBehaviour.DiveReach);
            StayUp(isNearest ? diver : player, ball);
            if (!isNearest) continue;
            (diver, best) = (player, distance);
            if (isStanding && needsSteps) RunTowards(player, at, passes);
        }
    }

    bool Dives(DPlayer player) => GetFormationBehaviour(player) is { actionType: Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder, parameter: var motion }
        && DHitCatchMotionInfoTBL.GetData(motion) is { IsDivingCatch: true };

    /// <summary>He takes some steps towards it, and sees that he won't have it.</summary>
    void StayUp(DPlayer? player, BallPhysics ball)
    {
        if (player == null || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) return;
        var steps = StepsToBall(player, ball.GetPosition(passes), passes);
        if (Doing(player) == Hustle_LineDrive_Infielder) AddFormationBehaviour(player, Hustle_To_Ball, steps, passes);
        if (GetFormationBehaviour(player) is { } run) (run.parameter, run.endPos, run.endTime) = (-1, steps, passes);
    }

    void RunTowards(DPlayer player, Vector3 ball, float passes) => AddFormationBehaviour(player, Hustle_To_Ball, StepsToBall(player, ball, passes), passes);

    /// <summary>Metres that an infielder runs in a second, at first.</summary>
    const float FirstSteps = 2.8f;

    /// <summary>As far as he gets towards a ball until it passes him, but not into its way.</summary>
    static Vector3 StepsToBall(DPlayer player, Vector3 ball, float passes)
    {
        const float beside = 2.2f;
        var feet = player.FootStepPos;
        ball.Y = 0;
        return Utility.GetAwayPosition(feet, ball, Math.Clamp(Vector3.Distance(feet, ball) - beside, 0, FirstSteps * passes));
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
        Give(player, Dash_To_Ball, target);
        ReserveFormationBehaviour(player, Stop_Dash_To_Ball, target, time);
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

    /// <summary>Who runs after a foul that nobody can catch: the nearest man, to where it comes down, or to the wall before that.</summary>
    public DPlayer? FoulChaser { get; private set; }
    /// <summary>How far he comes until it is down.</summary>
    public Vector3 FoulChase { get; private set; }

    void OnHitFoul()
    {
        FoulChaser = null;
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (role != Plan.CatchPlayerRole) Give(Fielder(role), Look_Hit_Ball);
        if (Plan.CatchPlayer != null || dManager.Ball is not { } ball) return;
        ReachForFoul(Fielder(Instance.INFO_CONTAINER.LRValue > 0 ? E_PLAYER_POSITION.ePP_1B : E_PLAYER_POSITION.ePP_3B), ball);
        ChaseFoul(ball);
    }

    /// <summary>One that shoots past the man at the line has him stab at it, too late; with more room between them he runs some steps first.</summary>
    void ReachForFoul(DPlayer? player, BallPhysics ball)
    {
        const float far = 9;
        if (player == null || !CalculateUtility.GetNearestPosition(ball, player.GetPlayerPosNoY(), out _, out float passes)) return;
        var at = ball.GetPosition(passes);
        float distance = Vector3.Distance(at with { Y = 0 }, player.FootStepPos);
        if (at.Y >= DDefine.LineDriveDiving_HustleMaxHeight / 100 || distance >= far) return;
        if (distance < DDefine.LineDriveDiving_HustleDistMax) Stab(player, at, passes);
        else RunTowards(player, at, passes);
    }

    void Stab(DPlayer player, Vector3 ball, float passes) =>
        AddFormationBehaviour(player, Hustle_To_Ball_Action, ball, MathF.Max(passes - DDefine.Hustle_Motion_Time, DDefine.Default_Base_Cover_Delay));

    void ChaseFoul(BallPhysics ball)
    {
        const float worth = 1.5f, far = 40, apart = 7, inReach = 8;
        var (landing, time) = (ball.GetImpactPosition(0) with { Y = 0 }, ball.GetImpactTime(0));
        FoulChase = landing;
        // Behind the plate the crowd's balls are called at once.
        if (landing.Z < 0 ? time < DDefine.High_Foul_Time || ball.BallBounce_Array[0].ImpactMesh == MeshAttribute.HD_Stand : time < worth) return;
        // Off the net it still falls, and he isn't there for that either.
        time = ball.DownTime;
        FoulChaser = Nearest(landing, E_PLAYER_POSITION.ePP_C);
        if (FoulChaser is not { } chaser) return;
        FoulChase = RunAfter(chaser, landing, time, 0);
        // With him runs whoever is on that side, and could be near it in time.
        bool isFar = landing.Length() > far, isLeft = landing.X < 0;
        var other = isFar ? Fielder(isLeft ? E_PLAYER_POSITION.ePP_LF : E_PLAYER_POSITION.ePP_RF) : Fielder(isLeft ? E_PLAYER_POSITION.ePP_3B : E_PLAYER_POSITION.ePP_1B);
        if (other != null && other != chaser && (isFar || Vector3.Distance(other.FootStepPos, landing) < inReach * time)) RunAfter(other, landing, time, apart);
    }

    /// <summary>The nearest man from this position on to the right fielder.</summary>
    DPlayer? Nearest(Vector3 point, E_PLAYER_POSITION first)
    {
        DPlayer? nearest = null;
        for (var role = first; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (Fielder(role) is { } player && (nearest == null || Vector3.Distance(player.FootStepPos, point) < Vector3.Distance(nearest.FootStepPos, point))) nearest = player;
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

    /// <summary>He has run after a foul in vain.</summary>
    public void SendCatcherHome() => Give(Fielder(E_PLAYER_POSITION.ePP_C), Jog_Near_Base, Utility.GetBaseNearPos(MBaseType.BaseH));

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
        if (Instance.INFO_CONTAINER.hitBallCatchType == HITBALL_CATCH_TYPE.EasyInfieldFly)
            for (var b = MBaseType.BaseH; b >= MBaseType.Base1; b--)
                // The catcher has his base at his feet.
                if (Doing(Owner(b)) == Cover_To_Base && Owner(b) != Fielder(E_PLAYER_POSITION.ePP_C)) Give(Owner(b), Jog_Near_Base, Utility.GetBaseNearPos(b));
        if (Plan.IsCatchFail()) return;
        // With an infielder under the ball they come on until he has it.
        if (CurEvent == Hit_Ball_Catcher_Arrive_Position && Plan.IsFlyBehindInfield) return;
        StopOutfielders();
        if (!Utility.IsInFielder(Plan.CatchPlayerRole)) ClearOutfield();
    }

    /// <summary>Somebody has the ball: nobody else needs to come on for it.</summary>
    public void StopOutfielders()
    {
        for (var role = E_PLAYER_POSITION.ePP_LF; role <= E_PLAYER_POSITION.ePP_RF; role++)
            if (Doing(Fielder(role)) == Dash_To_Ball) Give(Fielder(role), Stop_Dash_To_Ball);
    }

    /// <summary>Who went far out for a fly himself turns back to the infield: before the outfielder who has it now he is in the way of his throw.</summary>
    void ClearOutfield()
    {
        const float inTheWay = 10, back = 12;
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_SS; role++)
            if (Fielder(role) is { FootStepPos: var feet } player && Vector3.Distance(feet, Plan.CatchPos) < inTheWay && !IsBusy(player))
                Give(player, Jog_Near_Base, Utility.GetAwayPosition(feet, Utility.MoundPos with { Y = 0 }, back));
    }

    // --- Reactions to the hit, recorded in the preview and shown again in the play

    void CheckHustleAction(DPlayer player, bool isRewind)
    {
        int role = RoleOf(player);
        if (isRewind && InfielderRecordedHustle[role] is { } recorded)
        {
            // A run after a short fly begins at once: its time is that of its end.
            float start = recorded.actionType == Hustle_To_Texas_Fly_Ball ? recorded.endTime : recorded.startTime;
            AddFormationBehaviour(player, recorded.actionType, recorded.endPos, start, recorded.parameter);
        }
        else if (!isRewind && React(player)) InfielderRecordedHustle[role] = Reaction.Of(GetFormationBehaviour(player));
        else Give(player, Look_Hit_Ball);
    }

    bool React(DPlayer player)
    {
        if (DFieldFormationFunction.CalcInfielderLinedriveHustle(player, out var at, out _))
        {
            if (IsTaken(player, at)) return false;
            AddFormationBehaviour(player, Hustle_LineDrive_Infielder, at, 0);
        }
        else if (DFieldFormationFunction.PassesWithinReach(player, out at, out float passes))
        {
            if (IsTaken(player, at)) return false;
            Stab(player, at, passes);
        }
        else if (!DFieldFormationFunction.CalcInfielderHustle(player, out var ball, out at, out float time, out bool shortFly)) return false;
        else if (shortFly)
        {
            const float beside = 9;
            if (Plan.IsFly && Vector3.Distance(player.FootStepPos, Plan.CatchPos) < beside) return false;
            AddFormationBehaviour(player, Hustle_To_Texas_Fly_Ball, Plan.IsFly ? Aside(player.FootStepPos, ball) : ball, time);
        }
        else if (Now > MathF.Max(time - DDefine.Hustle_Motion_Time, 0)) Give(player, Hustle_To_Ball_Action, at);
        else
        {
            const float worth = 2.5f;
            var goal = BeforeOthers(player, at);
            // The ball is the other one's, and nobody else covers the base.
            if (Vector3.Distance(goal, at) > worth && Vector3.Distance(goal, player.FootStepPos) < worth) return false;
            AddFormationBehaviour(player, Hustle_To_Ball, goal, time);
        }
        return true;
    }

    /// <summary>Out of the way of him who comes in for the ball: some metres beside his line to home plate, on the side from which one comes.</summary>
    Vector3 Aside(Vector3 from, Vector3 to)
    {
        const float free = 5;
        var side = Plan.CatchPos.ToRight().Unit();
        if (Vector3.Dot(from, side) < 0) side = -side;
        return to + side * MathF.Max(0, free - Vector3.Dot(to, side));
    }

    /// <summary>How far apart two men stay who go for a ball that neither reaches: a dive carries each on.</summary>
    const float Apart = 3.5f;

    bool IsTaken(DPlayer player, Vector3 at)
    {
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_SS; role++)
            if (Fielder(role) is { } other && other != player && Vector3.Distance(at, GoalOf(other)) < Apart) return true;
        return false;
    }

    Vector3 GoalOf(DPlayer player) => GetFormationBehaviour(player) is { actionType: Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder, endPos: var end } ? end : player.FootStepPos;

    /// <summary>As far on his way to a point as he gets without crossing that of another one, who comes from the other side.</summary>
    Vector3 BeforeOthers(DPlayer player, Vector3 at)
    {
        // Both run on for some steps.
        const float apart = Apart + 2.5f;
        var from = player.FootStepPos;
        var way = (at - from).Unit();
        float length = Vector3.Distance(from, at);
        for (var role = E_PLAYER_POSITION.ePP_1B; role <= E_PLAYER_POSITION.ePP_SS; role++)
        {
            if (Fielder(role) is not { } other || other == player) continue;
            var goal = GoalOf(other) - from;
            float along = Vector3.Dot(goal, way);
            if (along > 0 && Vector3.Distance(goal, along * way) < Apart) length = MathF.Min(length, MathF.Max(0, along - apart));
        }
        return from + length * way;
    }

    public void CheckPitcherHustleAtion(bool isRewind)
    {
        if (Fielder(E_PLAYER_POSITION.ePP_P) is not { } pitcher || pitcher == Plan.CatchPlayer || Doing(pitcher) is Cover_To_Base or Cover_Near_Base) return;
        var info = Instance.INFO_CONTAINER;
        // Metres within which the ball must bounce to be one for the infielders on the right, who then need him at first base.
        const float infield = 30;
        if (info is { isFoul: false, LRValue: > 15, LHValue: < 20 } && dManager.Ball?.GetImpactPosition(0).Length() < infield)
        {
            Give(pitcher, Pitcher_1B_Cover_Try, Utility.GetBaseNearPos(MBaseType.Base1));
            return;
        }
        if (!info.isFoul && Plan is { SetupDone: true, IsFly: false, CatchPlayerRole: E_PLAYER_POSITION.ePP_C })
        {
            // He comes in for a bunt, too, until the catcher has it, on the side where no throw to first or second base passes.
            var beside = Plan.CatchPos + new Vector3(-3, 0, 5);
            Give(pitcher, Dash_To_Ball, beside);
            ReserveFormationBehaviour(pitcher, Stop_Dash_To_Ball, beside, Plan.Time);
            return;
        }
        if (isRewind && PitcherRecordedAction is { } recorded)
        {
            AddFormationBehaviour(pitcher, recorded.actionType, recorded.endPos, recorded.startTime, recorded.parameter);
            return;
        }
        if (!isRewind && DFieldFormationFunction.CalcPitcherLinedriveHustle(pitcher, out var at, out _)) Give(pitcher, Hustle_LineDrive_Pitcher, at);
        else AddFormationBehaviour(pitcher, Look_Hit_Ball_Pitcher, Plan.SetupDone ? Plan.CatchPos : dManager.Ball?.GetPosition(1.5f) ?? Vector3.Zero, Now, 0);
        if (!isRewind) PitcherRecordedAction = Reaction.Of(GetFormationBehaviour(pitcher));
    }
}
