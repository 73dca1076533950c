/*
 * Keeps the behaviours of all fielders in slots by role and moves them through time.
 * AddFormationBehaviour fills the active slot, sets the cover level of the fielder's base and
 * reserves the usual successor, so a run to a base turns into waiting there without further calls.
 * Update has to be called regularly: it plays local behaviours, turns due reservations into active
 * ones and then hands new ones to the act manager. While IsRemote holds, adding, reserving and
 * playing formation behaviours do nothing here, but local ones still work.
 */
using System.Numerics;
using static Ballclub.Vell.Mechanism.FIELD_FORMATION_BEHAVIOUR;

namespace Ballclub.Vell.Mechanism;

/// <summary>
/// Moves the fielders who don't play the ball. They cover bases, back up, relay, watch, return or leave. Each fielder has at most
/// one behaviour under way and one reserved for later. What he does after his own catch or throw is kept separately.
/// </summary>
public sealed partial class DFieldFormationManager
{
    /// <summary>
    /// Both sizes include the last enum value as an index. Index 0 of the role arrays stands for a
    /// missing player, so the loops over roles begin at 1.
    /// </summary>
    const int Roles = (int)E_PLAYER_POSITION.ePP_DEF_MAX + 1, Bases = (int)MBaseType.Relay + 1;

    readonly DefenseManager dManager;
    readonly bool[] needToughBaseCover = new bool[Bases];
    readonly DEFENSE_BASE_COVER_LEVEL[] BaseCoverLevel = new DEFENSE_BASE_COVER_LEVEL[Bases];
    readonly DPlayer?[] CurBaseOwner = new DPlayer?[Bases], SecondaryBaseOwner = new DPlayer?[Bases];
    /// <summary>
    /// Active, after his own play, and reserved, each indexed by role. Due is only scratch space
    /// for Update, which refills it at each call.
    /// </summary>
    readonly DFieldFormationBehaviour?[] PlayerBehaviour = new DFieldFormationBehaviour?[Roles], LocalPlayerBehaviour = new DFieldFormationBehaviour?[Roles],
        ReservePlayerBehaviour = new DFieldFormationBehaviour?[Roles], Due = new DFieldFormationBehaviour?[Roles];

    /// <summary>
    /// Create takes objects from here, and Reset hands them all back together. A reference kept
    /// beyond that may later show the values of another behaviour, so copy what has to last.
    /// </summary>
    readonly Reused<DFieldFormationBehaviour> behaviours = new(112);

    /// <summary>The base of the runner to whom the current event refers.</summary>
    MBaseType ParameterBase;
    FIELD_FORMATION_EVENT CurEvent;

    /// <summary>A corner infielder holds the runner at his base.</summary>
    public bool Formation1BOnBase { get; private set; }
    public bool Formation3BOnBase { get; private set; }
    public FormationData? CurFormationShiftData { get; private set; }

    public DFieldFormationManager(DefenseManager cm) => dManager = cm;

    /// <summary>
    /// Behaviours, cover levels and arrival times are cleared in any case. Base owners survive
    /// unless ResetBaseOwner is set, and only then do the pooled behaviours go back.
    /// </summary>
    public void Reset(bool ResetBaseOwner, bool ResetReceivedPacket)
    {
        if (ResetBaseOwner)
        {
            Array.Clear(CurBaseOwner);
            Array.Clear(SecondaryBaseOwner);
            // The slots that still point to these objects are emptied further down, before one of
            // them can be taken again.
            behaviours.FreeAll();
        }
        if (ResetReceivedPacket) ReceivedPacket.Clear();
        Array.Clear(needToughBaseCover);
        Array.Clear(BaseCoverLevel);
        // A cleared 0 would read as a real time at the start of the clock, while MaxValue lies
        // after every time that can occur.
        Array.Fill(OnBaseTime, float.MaxValue);
        Array.Clear(PlayerBehaviour);
        Array.Clear(LocalPlayerBehaviour);
        Array.Clear(ReservePlayerBehaviour);
        (ParameterBase, CurEvent) = (MBaseType.None, FIELD_FORMATION_EVENT.None);
        Set_Behaviour_ByHost = IsAdditionalDefenseSituation = false;
    }

    public FIELD_FORMATION_EVENT GetCurEvent() => CurEvent;

    /// <summary>Sets the base for the next event about a runner.</summary>
    public void SetRunnerParameterBase(MBaseType Base) => ParameterBase = Base;

    /// <summary>Puts everybody in his place for the next pitch.</summary>
    public void OnFormationShift(FormationData Data, bool bHomerunFormation, RunnerAI? runner1B, RunnerAI? runner3B)
    {
        // The data and both flags must be set before the loop, because PlaceOf reads them.
        CurFormationShiftData = Data;
        Formation1BOnBase = runner1B != null && Data.runner1B == 1 && dManager.GetDPlayer(E_PLAYER_POSITION.ePP_1B) != null;
        Formation3BOnBase = runner3B != null && Data.runner3B == 1 && dManager.GetDPlayer(E_PLAYER_POSITION.ePP_3B) != null;
        // In the home run formation the roles after ePP_SS stay where they are.
        var last = bHomerunFormation ? E_PLAYER_POSITION.ePP_SS : E_PLAYER_POSITION.ePP_DEF_MAX;
        for (var role = E_PLAYER_POSITION.ePP_P; role <= last; role++)
        {
            if (dManager.GetDPlayer(role) is not { } player) continue;
            // Read before SetPosition moves him, so that ComeFrom gets the place he really left.
            var before = player.model?.GetPosition();
            player.SetPosition(PlaceOf(role));
            Utility.TurnTo(player.GetActor(), Vector3.Zero);
            if (before is { } from) player.ComeFrom(from);
        }
    }

    /// <summary>Where a fielder stands at the pitch.</summary>
    public Vector3 PlaceOf(E_PLAYER_POSITION role)
    {
        // Before the first formation he simply stays where his feet are. A role without a player
        // gives the zero vector.
        if (CurFormationShiftData is not { } formation) return dManager.GetDPlayer(role)?.FootStepPos ?? default;
        // The array starts with the pitcher, so ePP_P reads entry 0. A corner man who holds a
        // runner takes X and Z from his special position, but the height from this one.
        var position = formation.position[role - E_PLAYER_POSITION.ePP_P];
        return role switch
        {
            E_PLAYER_POSITION.ePP_P => position with { Y = DDefine.Mound_Height },
            E_PLAYER_POSITION.ePP_1B when Formation1BOnBase => formation.positionFB with { Y = position.Y },
            E_PLAYER_POSITION.ePP_3B when Formation3BOnBase => formation.positionTB with { Y = position.Y },
            _ => position,
        };
    }

    // --- Behaviours

    static int RoleOf(DPlayer? player) => player == null ? 0 : (int)player.DefenseRole;

    /// <summary>
    /// A null player leads to slot 0. Since adding and reserving return early for null, nothing is
    /// stored there for him.
    /// </summary>
    public DFieldFormationBehaviour? GetFormationBehaviour(DPlayer? player) => PlayerBehaviour[RoleOf(player)];
    public DFieldFormationBehaviour? GetLocalFormationBehaviour(DPlayer? player) => LocalPlayerBehaviour[RoleOf(player)];
    public DFieldFormationBehaviour? GetReserveFormationBehaviour(DPlayer? player) => ReservePlayerBehaviour[RoleOf(player)];

    /// <summary>
    /// Gives a fielder a new behaviour and cancels what was planned for him. <see cref="None"/> only cancels. The behaviour that
    /// usually follows is reserved at once: if another one should follow, reserve it after this call.
    /// </summary>
    public void AddFormationBehaviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime, int parameter = -1)
    {
        if (IsRemote || player == null) return;
        int role = RoleOf(player);
        // The reservation has to go before the setup below, because some successors are only
        // reserved if the slot is empty.
        PlayerBehaviour[role] = ReservePlayerBehaviour[role] = null;
        if (action == None) return;
        var behaviour = PlayerBehaviour[role] = Create(player, action, targetPos, startTime, parameter);
        // Runs while he still owns his old base, so it is the old one whose level is reset.
        // OnSecondCoverSetup may then give him another base and replace the reservation made here.
        OnAfterBehavSetup(behaviour);
        OnSecondCoverSetup(behaviour);
    }

    /// <summary>Reserves what he does next, when its time has come.</summary>
    public void ReserveFormationBehaviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime)
    {
        if (IsRemote || player == null) return;
        // Replaces an earlier reservation, and None empties the slot. Cover levels and successors
        // aren't touched until Update makes it active.
        ReservePlayerBehaviour[RoleOf(player)] = action == None ? null : Create(player, action, targetPos, startTime, -1);
    }

    /// <summary>Plans what he does after his own catch, throw or tag.</summary>
    public void AddLocalBehaviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime)
    {
        // Not blocked by IsRemote. Unlike in the two methods above, None leaves an existing plan
        // in place.
        if (player != null && action != None) LocalPlayerBehaviour[RoleOf(player)] = Create(player, action, targetPos, startTime, -1);
    }

    DFieldFormationBehaviour Create(DPlayer player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime, int parameter)
    {
        var behaviour = behaviours.Take();
        behaviour.Setup(player, action, targetPos, startTime, parameter);
        return behaviour;
    }

    /// <summary>
    /// Called for a fielder who is about to play the ball. Cancels a reserved behaviour that would begin
    /// after <paramref name="fTime"/>.
    /// </summary>
    public void RemoveReserveFormationBehaviour(DPlayer? player, float fTime, bool noUpdate)
    {
        if (IsRemote || player == null) return;
        // A reservation that is already due begins now instead of being cancelled. Only
        // reservations are limited to this player: other new behaviours are played as well.
        if (!noUpdate) Update(dManager.CurTime, player);
        if (ReservePlayerBehaviour[RoleOf(player)] is not { } reserved) return;
        // Example with fTime 5: a reservation for 6 is removed at once. One for 4 stays and may
        // begin at 4.5, but if Update first comes at 5.2, it is dropped.
        reserved.NeverPlayAfter = fTime;
        if (fTime < reserved.startTime) ReservePlayerBehaviour[RoleOf(player)] = null;
    }

    public void RemoveReserveCatchEndBehaviour(DPlayer? player)
    {
        // The behaviour stays in its slot but counts as played, so PlayAct_Local skips it.
        if (GetLocalFormationBehaviour(player) is { } end && IsEndAct(end.actionType)) end.needPlayAction = false;
    }

    /// <summary>
    /// Depends on the order of the enum: every value between these two counts as an end act.
    /// </summary>
    static bool IsEndAct(FIELD_FORMATION_BEHAVIOUR action) => action is >= Hit_Catch_End_Act and <= LooseBall_Catch_End_Act;

    // --- Time

    /// <summary>Starts reserved behaviours whose time has come, for everybody or for one fielder.</summary>
    public void Update(float CurTime, DPlayer? thisPlayerOnly = null)
    {
        PlayAct_Local(CurTime);
        // A behaviour that begins may reserve the next one of the same man, so all that are due are collected first.
        for (int role = 1; role < Roles; role++)
            Due[role] = ReservePlayerBehaviour[role] is { } reserved && reserved.startTime < CurTime && (thisPlayerOnly == null || reserved.Player == thisPlayerOnly) ? reserved : null;
        // The planned start is kept, not the current time. A behaviour reserved for 3 that is
        // noticed at 3.02 still starts at 3, so delays don't add up along a chain.
        for (int role = 1; role < Roles; role++)
            if (Due[role] is { } due && CurTime < due.NeverPlayAfter) AddFormationBehaviour(due.Player, due.actionType, due.endPos, due.startTime);
        // Removes reservations that came too late to begin. One that did begin has already been
        // cleared or replaced by its successor, which is kept because its type differs.
        for (int role = 1; role < Roles; role++)
            if (Due[role] is { } due && ReservePlayerBehaviour[role]?.actionType == due.actionType) ReservePlayerBehaviour[role] = null;
        // Comes after the reservations, so that a behaviour which has just begun is played in the
        // same call.
        PlayAct(CurTime);
        Update_ReceivedPacket(CurTime);
    }

    /// <summary>Turns the behaviours that are new since the last call into movements.</summary>
    public void PlayAct(float CurTime)
    {
        if (IsRemote) return;
        foreach (var behaviour in PlayerBehaviour)
        {
            // The flag makes sure that each behaviour is sent and played once. The start time
            // isn't checked, so one that starts later is handed over now too.
            if (behaviour is not { needPlayAction: true }) continue;
            Send(behaviour);
            dManager.ACT_MANAGER.FieldFormationAct(behaviour);
            behaviour.needPlayAction = false;
        }
    }

    void PlayAct_Local(float CurTime)
    {
        foreach (var behaviour in LocalPlayerBehaviour)
        {
            if (behaviour is not { needPlayAction: true }) continue;
            // End acts wait for their time and keep the flag until then. Other local behaviours
            // are played at once.
            if (IsEndAct(behaviour.actionType) && behaviour.startTime > CurTime) continue;
            // A fielder who has something to do with the ball again doesn't relax.
            if (!IsEndAct(behaviour.actionType) || DFieldFormationFunction.IsEndMotionPlay(behaviour.Player!)) dManager.ACT_MANAGER.FieldFormationAct(behaviour);
            // Also cleared when the end act was skipped, so he doesn't relax belatedly.
            behaviour.needPlayAction = false;
        }
    }

    /// <summary>The defense clock is set back to 0. All times are shifted, so that everything under way goes on.</summary>
    public void ReCalcCurTime(float CurTime)
    {
        for (int role = 1; role < Roles; role++)
        {
            // Set back at 12.5, a run from 11 to 14 becomes one from -1.5 to 1.5. Reserved and
            // local behaviours move only their start.
            if (PlayerBehaviour[role] is { } active) (active.startTime, active.endTime) = (active.startTime - CurTime, active.endTime - CurTime);
            if (ReservePlayerBehaviour[role] is { } reserved) reserved.startTime -= CurTime;
            if (LocalPlayerBehaviour[role] is { } local) local.startTime -= CurTime;
        }
    }

    // --- What follows from a behaviour

    void OnAfterBehavSetup(DFieldFormationBehaviour behaviour)
    {
        var player = behaviour.Player!;
        var own = GetOwnBase(player);
        var (start, end, to, feet) = (behaviour.startTime, behaviour.endTime, behaviour.endPos, player.FootStepPos);
        // True for the relay man, unless an infielder fields the hit.
        bool relays = GetBaseOwner(MBaseType.Relay, false) == player && !Utility.IsInFielder(dManager.HIT_CATCH_MANAGER.CatchPlayerRole);
        // Next overwrites a reservation, while NextUnlessReserved respects one made earlier in the
        // same case.
        void Next(FIELD_FORMATION_BEHAVIOUR action, Vector3 at, float time) => ReserveFormationBehaviour(player, action, at, time);
        void NextUnlessReserved(FIELD_FORMATION_BEHAVIOUR action, float time)
        {
            if (GetReserveFormationBehaviour(player) == null) Next(action, to, time);
        }
        void SetLevel(DEFENSE_BASE_COVER_LEVEL level) => SetBaseCoverLevel(own, level);

        // Reset first, so that a behaviour which sets no level below, such as Idle_Stand, leaves
        // his base uncovered.
        SetLevel(DEFENSE_BASE_COVER_LEVEL.None);
        NoteArrival(behaviour);
        switch (behaviour.actionType)
        {
            case Look_Hit_Ball_Pitcher or Hustle_LineDrive_Pitcher:
                // With start 2 and end 6, the relay man leaves at 3, and anybody else stands idle
                // from 6. The second call does nothing for the relay man, whose slot is taken.
                if (relays) Next(Move_To_Relay, feet, start + 1);
                NextUnlessReserved(Idle_Stand, end);
                break;
            case Stop_Dash_To_Ball:
                if (relays) Next(Move_To_Relay, feet, start + 1);
                NextUnlessReserved(Idle_Stand, start + 1);
                break;
            case Pitcher_1B_Cover_Try or Avoid_Throw_Ball:
                Next(Idle_Stand, to, end);
                break;
            case Dash_To_Ball:
                // He stops when the ball has travelled as far from the origin as his target lies.
                // If that gives no positive time, the ball's LiveTime counts, and without a ball
                // the end of his own run.
                float ballThere = dManager.Ball?.Calc_Distance_Time(to.Length()) ?? 0;
                Next(Stop_Dash_To_Ball, to, ballThere > 0 ? ballThere : dManager.Ball?.LiveTime ?? end);
                break;
            case Cover_To_Base:
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Fast);
                Next(Approaching_Base, Utility.GetBasePos(own), end);
                break;
            case Cover_To_Base_Full_Speed:
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Fast);
                // Decided now, not on arrival. If the throw is only decided during the run,
                // OnThrowDecision deals with him.
                Next(dManager.THROW_CATCH_MANAGER.IsDueFrom(player) && !dManager.THROW_CATCH_MANAGER.Info.IsRunCatch ? Base_Ready_Throw : Base_Ready, to, end);
                break;
            case Approaching_Base:
                // With a throw due to him, nothing is reserved here. OnThrowDecision reserves
                // Base_Ready_Throw itself.
                if (!dManager.THROW_CATCH_MANAGER.IsDueFrom(player)) Next(Base_Ready, to, end);
                break;
            case Cover_Near_Base:
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Fast);
                Next(Near_Base_Ready, to, end);
                break;
            case Jog_Near_Base:
                // Slow isn't enough for SetCoverNextBase, which accepts Fast, On and Near as
                // covered.
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Slow);
                Next(Near_Base_Ready, to, end);
                break;
            case Base_Ready or Base_Ready_Throw or Base_Hold_Ready:
                // SetClearBase sends a man away only from a base with this level.
                SetLevel(DEFENSE_BASE_COVER_LEVEL.On);
                break;
            case Near_Base_Ready:
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Near);
                break;
            case Move_To_Relay:
                SetLevel(DEFENSE_BASE_COVER_LEVEL.Fast);
                Next(Relay_Ready, to, end);
                break;
            case Move_To_Defense_Position:
                Next(Ready_Defense_Position, to, end);
                break;
            case Hustle_To_Ball or Hustle_To_Ball_Action or Hustle_LineDrive_Infielder or Hustle_To_Texas_Fly_Ball:
                if (relays)
                {
                    // The relay man is now after the ball, so the others have to change bases, at
                    // least 2 before the catch. With end 5 and catch time 6 this gives 4, and for
                    // Hustle_To_Ball no more than 2.
                    float time = MathF.Min(end, dManager.HIT_CATCH_MANAGER.Time - 2);
                    if (behaviour.actionType == Hustle_To_Ball) time = MathF.Min(time, 2);
                    DInvokeManager.Invoke("OnSecondRelaySetup", static director => director.FIELD_FORMATION_MANAGER.OnSecondRelaySetup(), time);
                }
                else Next(Idle_Stand, to, end + (behaviour.actionType == Hustle_To_Texas_Fly_Ball ? 1 : 2));
                break;
            case Base_BackUp_1B:
                NextUnlessReserved(Base_BackUp_1B_Ready, end);
                break;
            case Base_BackUp_HB:
                NextUnlessReserved(Base_BackUp_HB_Ready, end);
                break;
            case LooseBall_CatchAct:
                // The end comes from the loose ball catch, not from the setup of the behaviour.
                behaviour.endTime = dManager.LOSE_BALL_CATCH_MANAGER.Time;
                break;
            case Backup_OutField_Catch_Fail_Ball:
                Next(Stop_Dash_To_Ball, to, end);
                break;
        }
    }

    void OnSecondRelaySetup() => OnEvent(FIELD_FORMATION_EVENT.Second_Relay_Setup);

    /// <summary>Infielders change bases if the relay man has run for the ball.</summary>
    void OnSecondCoverSetup(DFieldFormationBehaviour behaviour)
    {
        if (behaviour.actionType is not (>= Second_Base_Cover_1B and <= Second_Base_Cover_RELAY)) return;
        var player = behaviour.Player!;
        // Both enums must list the bases in the same order, since the offset is carried over:
        // Second_Base_Cover_1B gives Base1, the next value the base after it.
        var b = MBaseType.Base1 + (behaviour.actionType - Second_Base_Cover_1B);
        SetBaseOwner(b, player);
        // Reserved, not added, because adding would replace this behaviour while it is still being
        // set up. Update starts the run once the start time has passed.
        if (b == MBaseType.Relay) ReserveFormationBehaviour(player, Move_To_Relay, player.FootStepPos, behaviour.startTime);
        else ReserveFormationBehaviour(player, Cover_Near_Base, Utility.GetBaseNearPos(b), behaviour.startTime);
    }
}
