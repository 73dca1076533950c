/*
 * Builds a park, puts an actor in each fielding role and drives the engine through single plays.
 * Ready sets up a pitch; Hit, CatchPitch, DropThirdStrike or PickOff starts the play; then the
 * clock component calls Tick until IsOver is true. A batted ball leaves when the swing raises its
 * animation event, is shown briefly, and is then rewound to the contact and played for good,
 * unless rewinding is off. Referee and Scribe receive the engine's reports and write them to
 * Notes. The managers belong to the static Engine, so yards in one process share them.
 */
using System.Numerics;
using Ballclub.Platform.Content;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using static System.FormattableString;

namespace Ballclub;

/// <summary>
/// A park with both sides in it and no match around them: one batted ball after the other is fielded and run out by the
/// real play engine, for tools and tests. It judges outs as a match does and notes what happens.
/// </summary>
public sealed class PlayYard
{
    /// <summary>Calls the yard once a tick, before the animators run.</summary>
    sealed class Clock : Component, ITick
    {
        public Action? OnTick;
        public void Tick() => OnTick?.Invoke();
    }

    public readonly record struct Note(float Time, string Text)
    {
        public override string ToString() => Invariant($"{Time,6:f2}  {Text}");
    }

    /// <summary>How long a hit is shown before it is played for good, and how long a play must rest to be over.</summary>
    const float ShownFirst = 0.7f, OverAfter = 0.6f;

    static readonly Vector3 Contact = new(0, 0.9f, 0.3f);

    readonly Actor[] players = new Actor[14];
    (Vector3 Point, float Up, float Side, float Force) hit;
    /// <summary>
    /// sinceContact tells when the shown part ends. restful is how long the engine has allowed the
    /// turn to end without a break.
    /// </summary>
    float sinceContact, restful;
    /// <summary>
    /// Made once, because passing the method itself would create a new delegate on each tick.
    /// </summary>
    readonly Action decide;
    /// <summary>
    /// launched means that the ball is in play, handedOver that the play counts, and isBallFree
    /// that nobody had the ball at the last Decide.
    /// </summary>
    bool launched, handedOver, isBallFree;
    /// <summary>
    /// Where the ball is due at the planned time of the catch. Begin works it out, and GloveMiss is
    /// measured from it.
    /// </summary>
    Vector3 meetingPoint;
    /// <summary>
    /// Set in Tick when the catch is seen, then used and cleared in Decide.
    /// </summary>
    DPlayer? justCaught;

    public List<Note> Notes { get; } = [];
    public int Outs { get; private set; }
    public static int Runs => AIFunc.GetRunnerCount(RunnerCountType.score);
    /// <summary>Metres between the ball and the glove at the moment of the catch; below 0 before it.</summary>
    public float GloveMiss { get; private set; } = -1;
    public bool IsOver { get; private set; }

    static InfoContainer Info => Engine.INFO_CONTAINER;
    static Vell.Mechanism.EventManager Events => Engine.EVENT_MANAGER;
    static DefenseManager Defense => Engine.DEFENSE_MANAGER;

    public PlayYard(string park)
    {
        decide = Decide;
        var built = Library.Main.Build($"Stadiums/{park}") ?? throw new ArgumentException($"no park '{park}'");
        built.Wake();
        Library.Main.Build("Models/Model/BaseBall")?.Wake();
        Engine.Initialize();
        // The callbacks and the motion handlers are in place before anybody enters or an event is
        // sent, so reports from then on reach this yard.
        Engine.CALLBACK_MANAGER.SetAction(new Referee(this));
        Engine.CALLBACK_MANAGER.SetSender(new Scribe(this));
        Info.stadiumTID = StadiumTBL.GetUsableStadiumTIDs().Find(tid => StadiumTBL.GetData(tid)?.resource == park);
        Info.isHomeDugOut1B = true;
        ListenToMotions();
        for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++) Enter(role, isHome: true);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Setup);
        new SceneObject("yard").Add<Clock>().OnTick = Tick;
    }

    void ListenToMotions()
    {
        var hub = ActorAnimation.AnimEvent;
        // The hub is static and may still hold the handlers of an earlier yard. Types that this
        // yard has no use for get an empty handler below.
        hub.Remove();
        for (var type = AnimatorEvent.Type.ThrowStart; type < AnimatorEvent.Type.Max; type++)
            hub.Register(type, type switch
            {
                AnimatorEvent.Type.Hit => OnBatMeetsBall,
                AnimatorEvent.Type.RunToFirstBase => static () => Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ChangeBatter2Runner),
                AnimatorEvent.Type.AttachBall2Hand => static () => Events.OnAttachBall2Hand(),
                _ => static () => { },
            });
    }

    // --- People

    /// <summary>An average man for each role; he keeps his body for all plays.</summary>
    Actor Enter(E_PLAYER_POSITION role, bool isHome)
    {
        // The body of the last actor in this role is used again, while the actor itself is new at
        // each entry.
        var body = players[(int)role]?.model?.gameObject;
        if (body == null)
        {
            body = new SceneObject($"{role}");
            body.Add<Figure>();
        }
        var actor = Engine.CreateActor(isHome, (int)role, body, role, false, (int)PlayerPitcherHand.R_Over, new PlayerAnimation(""), 0, (int)role, (int)role)!;
        // This has to be asked before the slot is filled below: it is null just at the first entry
        // of a role.
        if (players[(int)role] == null) MakeAverage(actor.actorAttrib);
        Engine.SetupAI(actor);
        actor.SetActive(true);
        return players[(int)role] = actor;
    }

    static void MakeAverage(ActorAttribute attributes)
    {
        attributes.SetPositionStat(ActorAttributeType.D_Position, 1);
        attributes.SetPositionStat(ActorAttributeType.C_Position, 1);
        // The attributes in this range of the enum get 0.5, except Base_Throw_Speed, which keeps
        // the value it has.
        for (var type = ActorAttributeType.Safe_Zone_Speed; type <= ActorAttributeType.B_ChaseAccelRate; type++)
            if (type != ActorAttributeType.Base_Throw_Speed) attributes.SetAttrib(type, 0.5f);
        attributes.SetIsDefenseRefresh(true);
    }

    // --- A play

    /// <summary>Who runs with the next pitch, by the base he leaves.</summary>
    public int Steals { get; set; }

    /// <summary>The next pitch is on its way: runners on these bases, outs so far.</summary>
    public void Ready(int outs, params ReadOnlySpan<int> bases)
    {
        Notes.Clear();
        // Kept in two places that must agree: Referee tests Outs, while the rest of the engine
        // reads Info.outCount.
        Outs = Info.outCount = outs;
        (IsOver, launched, handedOver, GloveMiss) = (false, false, false, -1);
        // The old runners are cleared before the new ones enter, or this event would take the new
        // ones too.
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ClearRunner, true);
        Enter(E_PLAYER_POSITION.ePP_BATTER, isHome: false);
        // The numbers are added to the batter's role, so 1 puts a runner on first and 3 one on
        // third.
        foreach (int start in bases) Enter(E_PLAYER_POSITION.ePP_BATTER + start, isHome: false);

        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Reset);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.Reset);
        Engine.BALL_MANAGER.Reset();
        Info.formationID = (int)AIDefenseConstTBL.GetData(AIDefenseConstantsType.Default_Formation_ID);
        (Info.isHit, Info.isFoul, Info.hitResult, Info.isHitByPitch, Info.isBuntReady, Info.isMissSwing) = (false, false, HitResult.None, false, false, false);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.SetFormation);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.CalcRunnerLead);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterPitchAndSteal, 0);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Ready2Hit);
        // The reset comes before the steal is set, or it would wipe it out again.
        Info.ResetStealInfo();
        // With 1 the runner from first steals, and with 0 nobody is told to. Steals isn't reset
        // here, so it holds for later plays until it is changed.
        if (Steals > 0)
        {
            Info.SetStealType(E_PLAYER_POSITION.ePP_BATTER + Steals, RunnerLeadState.Steal);
            Info.SetStealDelayTime(E_PLAYER_POSITION.ePP_BATTER + Steals, DefaultRunnerConstTBL.GetData(DefaultRunnerConstType.Steal_DelayTime));
        }
        Events.OnSetup_ControlType(false, true, false, false, true, false);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.PitcherThrowMotionStart);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.EnterThrow);
    }

    /// <summary>The swing: m/s, degrees above the ground, degrees from centre field towards first base.</summary>
    public void Hit(float speed, float up, float side)
    {
        // Kept in a field because the same ball is launched again at the swing and after the
        // rewind. Speed times mass is the momentum, and RevertForce turns it into the force that
        // MakeHitBall takes.
        hit = (Contact, up, side, BallPhysicsUtil.RevertForce(speed * BallPhysicsUtil.cfBallMass));
        // This launch serves to read the ball's path for the results below. launched stays false,
        // so the play doesn't count time until the swing raises its Hit event.
        Launch();
        var ball = Defense.Ball!;
        Info.isHit = true;
        Info.SetHitInfo(Contact, up, side, hit.Force);
        Info.isFoul = Vell.BallUtility.CheckFoulBall(ball, -1);
        Info.impactDistance = ball.GetImpactPosition(0).Length();
        // The first match wins: over the fence it is a home run with index 0 and a double
        // otherwise, then come balls that leave the park after landing fair, then fouls. Whatever
        // is left is called GroundBall, flies included.
        Info.hitResult = ball.IsOverFence(out int index) ? index == 0 ? HitResult.Homerun : HitResult.GroundDouble
            : ball.IsOutSideFenceAfterFair(out _) ? HitResult.GroundDouble
            : Info.isFoul ? HitResult.Foul : HitResult.GroundBall;
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit_Defense_Setup);
        Engine.BALL_MANAGER.ResetPhysics();
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.BatterHit);
    }

    /// <summary>The pitch is in the catcher's glove, and whoever should steal is on his way.</summary>
    public void CatchPitch()
    {
        Info.hitResult = HitResult.Ball;
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.PitcherThrowEnd);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ThrowEnd);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.RunnerSteal);
        HandOverPitch();
    }

    /// <summary>A swing and a miss at strike three, but the catcher doesn't hold the ball. It lies before him or gets away.</summary>
    public void DropThirdStrike(bool getsAway)
    {
        (Info.hitResult, Info.isMissSwing) = (HitResult.NotOut, true);
        Info.SetWildPitchInfo(new Vector3(0.2f, 0.3f, -1.5f), 10, 160, 60);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.ThrowEnd);
        Events.OnEvent_Defense(getsAway ? DEFENSE_EVENT_TYPE.NotOut_WildPitch : DEFENSE_EVENT_TYPE.NotOut_Blocked);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.NotOut);
        HandOverPitch();
    }

    /// <summary>
    /// No pitch is ended here. The defense is told which base to hold, and the play counts at once.
    /// </summary>
    public void PickOff(MBaseType at)
    {
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.HoldBase, at);
        HandOverPitch();
    }

    /// <summary>
    /// Starts a play without a batted ball. As both flags are set together, Decide skips the shown
    /// part and the rewind. Notes written while the caller's events ran are dropped here.
    /// </summary>
    void HandOverPitch()
    {
        (launched, handedOver, restful, sinceContact) = (true, true, 0, 0);
        Notes.Clear();
    }

    void Launch()
    {
        Engine.BALL_MANAGER.OnHit(hit.Point);
        Engine.BALL_MANAGER.MakeHitBall(hit.Point, hit.Up, hit.Side, hit.Force);
    }

    /// <summary>
    /// Called by the batter's animation and not by Hit. The shown part is timed from here. Without
    /// a rewind the plan is noted now, because HandOver then returns before it gets to Begin.
    /// </summary>
    void OnBatMeetsBall()
    {
        Launch();
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.Hit);
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.Hit_Pitcher_Reaction);
        (launched, sinceContact) = (true, 0);
        if (Utility.IsNoRewind()) Begin();
    }

    /// <summary>From here the play counts; its clock begins at the contact again.</summary>
    void HandOver()
    {
        // Set with or without a rewind, since Decide can't end the play before it. Without one the
        // ball simply flies on.
        handedOver = true;
        restful = 0;
        if (Utility.IsNoRewind()) return;
        sinceContact = 0;
        Launch();
        Events.OnEvent_Defense(DEFENSE_EVENT_TYPE.HitRewind);
        Events.OnEvent_Offense(OFFENSE_EVENT_TYPE.HitRewind);
        // Tick still adds one step to sinceContact after this, so the new ball is moved by one
        // step as well and both stay level.
        Engine.BALL_MANAGER.FixedUpdate(Time.Step);
        Begin();
    }

    void Begin()
    {
        meetingPoint = Defense.Ball!.GetPosition(Defense.HIT_CATCH_MANAGER.Time);
        // The notes of the shown part go, so the list begins with the plan for the play that
        // counts.
        Notes.Clear();
        Tell(Defense.HIT_CATCH_MANAGER is { SetupDone: true, CatchPlayer: { } fielder } plan
            ? Invariant($"{fielder.DefenseRole} takes it at {plan.Time:f2} ({plan.CatchPos.X:f1} {plan.CatchPos.Z:f1}), {plan.CatchType}")
            : $"nobody takes it, {Info.hitResult}");
    }

    void Tick()
    {
        Match.MatchTick.Run(null, decide);
        // Finds the moment when the ball passes from nobody to the planned fielder: isBallFree was
        // noted in Decide, and BallHavePlayer is read after the engine has run. GloveMiss is below
        // 0 until the first catch is measured, so later ones aren't taken.
        if (launched && isBallFree && GloveMiss < 0 && Defense.HIT_CATCH_MANAGER.CatchPlayer is { } had && Defense.BallHavePlayer == had.DefenseRole) justCaught = had;
        sinceContact += handedOver ? Time.Step : 0;
    }

    void Decide()
    {
        // The time is added inside the condition, so it grows here just while the ball is in the
        // air for show. Once ShownFirst is reached, HandOver sets handedOver and this branch is
        // closed.
        if (launched && !handedOver && (sinceContact += Time.Step) >= ShownFirst) HandOver();
        if (handedOver && !IsOver)
        {
            // The rest must be unbroken. If the engine forbids the end after 0.5 seconds, the
            // count falls to 0 and more than 0.6 seconds are needed again.
            restful = Utility.IsEnableTurnEnd(false) ? restful + Time.Step : 0;
            if (restful > OverAfter) IsOver = true;
        }
        if (justCaught is { } catcher)
        {
            // Only now has his body moved to the moment of the catch.
            GloveMiss = Vector3.Distance(meetingPoint, Defense.HIT_CATCH_MANAGER.IsHandCatchMotion() ? catcher.ThrowHandPos : catcher.GlovePos);
            justCaught = null;
        }
        isBallFree = Defense.BallHavePlayer == E_PLAYER_POSITION.ePP_NONE;
    }

    void Tell(string what) => Notes.Add(new Note(Defense.CurTime, what));

    /// <summary>Out or safe, by what the fielders report and where the runners are.</summary>
    sealed class Referee(PlayYard yard) : CallBackManager.Action
    {
        public override void OnJudgeReport(AI_REPORT report, E_PLAYER_POSITION position, MBaseType targetBase)
        {
            // A foul is judged just when hitResult is FlyOut, that is, when it was caught. After
            // the third out, a home run or a ground double there is nothing left to call.
            if (yard.Outs > 2 || Info.isFoul && Info.hitResult != HitResult.FlyOut || Info.hitResult is HitResult.GroundDouble or HitResult.Homerun) return;
            // position isn't the same person in each report: the fielder for a fly or a catch at a
            // base, but the runner for a tag.
            switch (report)
            {
                case AI_REPORT.eAR_FLY_CATCH:
                    yard.Tell($"{position} catches the fly");
                    Call(Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER), true, OFFENSE_EVENT_TYPE.OnFlyOut);
                    break;
                case AI_REPORT.eAR_DEFENDER_BASE_TAG:
                    yard.Tell($"{position} is tagged at {targetBase}");
                    // A runner who has reached his base is called safe from the same report, and
                    // one who is already out isn't called again.
                    if (Engine.GetRunner(position) is { isOut: false } tagged) Call(tagged, !tagged.isBaseReach, OFFENSE_EVENT_TYPE.OnBaseOut);
                    break;
                case AI_REPORT.eAR_DEFENDER_BASE_CATCH:
                    yard.Tell($"{position} has the ball on {targetBase}");
                    // The ball on the base isn't enough for a call: the runner must be in the
                    // state in which that puts him out, or have ForceSafeSign. Otherwise just the
                    // note is written.
                    if (AIFunc.GetBaseAheadRunner(targetBase, true) is { isOut: false } runner && (runner.isBaseCatchOutState || runner.ForceSafeSign))
                        Call(runner, !runner.isBaseReach, OFFENSE_EVENT_TYPE.OnBaseOut);
                    break;
            }
        }

        void Call(RunnerAI? runner, bool isOut, OFFENSE_EVENT_TYPE how)
        {
            if (runner == null) return;
            var role = (E_PLAYER_POSITION)runner.playerRole;
            yard.Tell($"{role} is {(isOut ? "out" : "safe")}");
            // The event goes out while outCount still has the old number. The out is added
            // afterwards to Outs and Info together, so with 2 outs the next one makes 3 and
            // OnJudgeReport ignores what follows.
            Events.OnEvent_Offense(isOut ? how : OFFENSE_EVENT_TYPE.OnBaseSafe, role);
            if (isOut) Info.outCount = ++yard.Outs;
        }
    }

    /// <summary>Writes down what the fielders decide.</summary>
    sealed class Scribe(PlayYard yard) : CallBackManager.Sender
    {
        /// <summary>
        /// In these methods the parameter Info hides the yard's own Info. If a player is null, his
        /// place in the text stays empty.
        /// </summary>
        public override void OnSend_N_MATCH_DEFENDER_THROW(DThrowInfo Info, DThrowCatchInfo catchInfo) =>
            yard.Tell($"{Info.Player?.DefenseRole} throws to {Info.TargetPlayer?.DefenseRole}, {Info.TargetBase}{(Info.IsToss ? ", a toss" : "")}{(Info.IsThrowWide ? ", wide" : "")}");
        public override void OnSend_N_MATCH_DEFENDER_RUN_TO_BASE(DRunToBaseInfo Info) => yard.Tell($"{Info.Player?.DefenseRole} runs to {Info.Base}");
        public override void OnSend_N_MATCH_TAG(DTagInfo Info, BASE_TAG_TYPE tagType) => yard.Tell($"{Info.Player?.DefenseRole} at {Info.Base}: {tagType}");
        public override void OnSend_N_MATCH_DEFENDER_THROW_ROUNDING(DThrowRoundingInfo Info) => yard.Tell($"{Info.throwPlayer} throws around to {Info.targetPlayer}");
        public override void OnSend_N_MATCH_ATTACKER_SET_STATE(ORunnerStateInfo Info) => yard.Tell(Invariant($"{Info.runnerRole}: {Info.runnerState} {Info.runDirection} until {Info.exitTime:f2}"));
    }
}
