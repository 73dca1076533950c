using System.Numerics;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub.Match;

/// <summary>What one sees of a play, and for how long: when the picture leaves the ball for somebody, and what a state waits for so that it is seen.</summary>
public abstract partial class BasePlayModule
{
    /// <summary>Seconds for which the last picture of a turn is seen at least.</summary>
    protected const float LeastLook = 1.6f;

    readonly LastLook lastLook = new();

    /// <summary>Who has come home was in the picture for as long as the score; after that he only leaves, and it doesn't go with him.</summary>
    static void LeaveScorer()
    {
        if (gameCamera.cameraType == CameraType.Contend_home && AIFunc.HasScored) gameCamera.SetSmoothLookAt(null);
    }

    // --- From contact to the play

    /// <summary>Seconds that a fielder is seen for before he has the ball, those of contact at least, and for which one sees that the pitcher has it.</summary>
    const float BeforeCatch = 0.65f, LeastContact = 0.25f, AfterCatch = 0.4f;

    /// <summary>When somebody has the ball whom the picture could show only shortly before. The match goes from contact to the play at its own time.</summary>
    float? CaughtSoon => gameInfo.hitResult != HitResult.Homerun && !IsFenceMiss
        && Engine.DEFENSE_MANAGER.HIT_CATCH_MANAGER is { SetupDone: true, Time: var time } && time < GetPlayTime(GameStateType.Hit) + BeforeCatch ? time : null;

    /// <summary>He has it in the picture of the pitch, as pitcher and catcher often do.</summary>
    bool isCaughtInView;

    /// <summary>The picture is taken from where the catcher is, and leaves him out.</summary>
    static bool IsCatchHidden => !gameCamera.isActiveCatcherArm && Engine.INFO_CONTAINER.hitCatchPlayer == E_PLAYER_POSITION.ePP_C;

    /// <summary>The picture of the pitch is still on. It ends before its time for a catch that nobody would see else, and for a foul that flies far.</summary>
    void SeeContact()
    {
        bool isCatchDue = !isCaughtInView && CaughtSoon is { } time && timer.Time >= MathF.Max(time - BeforeCatch, LeastContact);
        // One sees by the ball that it is foul, not before by the batter, who doesn't run.
        if (isCatchDue || timer.Time >= Swung && FarFoulTime > 0) gameCamera.FollowHit();
    }

    /// <param name="seen">Seconds for which the picture of the pitch was on after contact.</param>
    void SeePlay(float seen)
    {
        if (isCaughtInView && CaughtSoon is { } time) gameCamera.Linger(MathF.Max(time + AfterCatch - seen, 0));
        // Of a far home run one sees first him who has hit it.
        if (!IsBigHomeRun) gameCamera.FollowHit();
    }

    // --- Fouls

    /// <summary>
    /// Seconds for which a foul is in play at least that is worth following. It comes down so many metres before the plate then, or has
    /// been high up and comes down on the field no farther away than this.
    /// </summary>
    const float FollowedFoul = 1.5f, FollowedAhead = 25, FollowedAround = 45;

    /// <summary>
    /// When a foul is over that flies far along the field, or for which somebody runs near the plate. The picture follows it until then, and it
    /// is called then. 0 for all others.
    /// </summary>
    float FarFoulTime
    {
        get
        {
            if (gameInfo is not { hitResult: HitResult.Foul, isBuntReady: false } || IsFenceMiss || ballMgr.ballPhysics is not { IsOutOfPark: false } flight) return 0;
            float time = flight.IsInCrowd ? flight.GetImpactTime(0) : MathF.Max(flight.DownTime, FollowedFoul);
            var place = flight.GetPosition(time);
            bool isAwaited = flight is { IsHighFoul: true, IsInCrowd: false } && place.Length() < FollowedAround;
            return isAwaited || time >= FollowedFoul && place.Z >= FollowedAhead ? time : 0;
        }
    }

    /// <summary>The batter already looks after the foul that is in the air.</summary>
    bool isLookedAfter;

    /// <summary>He who has hit a foul up or back looks after it until it is called, and steps in again then.</summary>
    static void LookAfterFoul(bool isOver)
    {
        if (Engine.INFO_CONTAINER is { isFoulUp: true, isBuntReady: false }) Engine.GetRunner(E_PLAYER_POSITION.ePP_BATTER)?.PlayBatterEventMotion(BatterMotion.FoulUp, isOver ? 1 : 0);
    }

    /// <summary>Seconds that a turn takes longer to end after a foul.</summary>
    float foulBreak;
    /// <summary>Seconds for which one sees the batter step in again.</summary>
    const float BatterSeen = 1.4f;

    /// <summary>
    /// A new ball takes its way from the umpire to the pitcher. After a foul that was followed or that the catcher has run after, one sees how
    /// the batter steps in again: by then everybody is back in his place. Whoever plays sees it only where the picture would else stay the same.
    /// </summary>
    void SeeFoulOut()
    {
        const float newBall = 2.1f, called = 0.8f, goneInCrowd = 0.15f;
        foulBreak = Engine.DEFENSE_MANAGER.HasNewBall ? newBall : 0;
        // After a pitch that got away the pitcher is on his way back from the plate.
        isBreakDue = foulBreak > 0 && gameInfo.hitResult == HitResult.Foul && IsViewLong;
        bool isFollowed = gameCamera.actionType == CameraActionType.TraceHit, isAway = Engine.DEFENSE_MANAGER.IsCatcherAway || !match.isWatched && IsRunnerAway;
        bool isDue = match.isWatched ? isFollowed || isAway : !isFollowed && isAway;
        if (!isDue || gameInfo.hitResult != HitResult.Foul) return;
        bool isGone = ballMgr.ballPhysics is { IsInCrowd: true };
        // A high one that has come down on the field has taken its time, and all but a catcher who has run after it are ready for the next pitch.
        if (!isGone && !isAway && ballMgr.ballPhysics is { IsHighFoul: true }) return;
        foulBreak = BatterSeen;
        gameCamera.Linger(isGone ? goneInCrowd : called, follows: true);
        gameDirection.Duel.SeeBatter(isSteppingIn: true);
    }

    /// <summary>Somebody has set off with the pitch.</summary>
    static bool IsRunnerAway => ComingRunners.Find(static runner => runner.startBase != MBaseType.None && !ComingRunners.IsNear(runner.startBase, runner)) != null;

    /// <summary>Nobody is seen to be back in his place at once: one sees the batter meanwhile.</summary>
    protected void SeeNobodyBack()
    {
        if (GetPlayTime(GameStateType.TurnEnd) - timer.Time > BatterSeen || !IsSomebodyAwaited) return;
        gameCamera.Linger(0);
        gameDirection.Duel.SeeBatter(isSteppingIn: gameInfo.hitResult == HitResult.Foul);
    }

    /// <summary>The next pitch is seen from where this one was, and somebody in the picture has far to go until then: he has run after a foul, or from his base.</summary>
    static bool IsSomebodyAwaited
    {
        get
        {
            const float steps = 3, lead = 6;
            if (!gameCamera.isPitchView || gameInfo.IsNextBatter() || gameInfo.outCount > 2) return false;
            // With the new count they may stand elsewhere.
            if (gameAct.shift.GetAutoShiftFormationTID() != Engine.INFO_CONTAINER.formationID) return true;
            var formation = Engine.DEFENSE_MANAGER.FIELD_FORMATION_MANAGER;
            for (var role = E_PLAYER_POSITION.ePP_P; role <= E_PLAYER_POSITION.ePP_DEF_MAX; role++)
            {
                if (Engine.GetDPlayer(role) is not { } fielder) continue;
                var goal = formation.GetFormationBehaviour(fielder) is { actionType: FIELD_FORMATION_BEHAVIOUR.Dash_To_Ball } run ? run.endPos : fielder.FootStepPos;
                if (IsSeenAway(goal, formation.PlaceOf(role), steps)) return true;
            }
            return ComingRunners.Find(static runner => runner.startBase != MBaseType.None && IsSeenAway(runner.GetFootStepPos(), Utility.GetBasePos(runner.startBase), lead)) != null;
        }
    }

    static bool IsSeenAway(Vector3 from, Vector3 place, float metres) => Vector3.Distance(from, place) > metres && (gameCamera.IsInPicture(from) || gameCamera.IsInPicture(place));

    // --- Steals

    /// <summary>One has seen the catcher throw, and the first part of the ball's way to the base; or he keeps it.</summary>
    bool IsThrowAfterThiefSeen
    {
        get
        {
            const float part = 0.33f;
            var defense = Engine.DEFENSE_MANAGER;
            return ballMgr.ballType == BallType.ThrowBall ? defense.CurTime > float.Lerp(defense.THROW_MANAGER.Info.BallStartTime, defense.THROW_CATCH_MANAGER.Time, part)
                : !gameInfo.isWildPitch && playTime > stealTime;
        }
    }

    // --- Between two pitches

    /// <summary>
    /// Seconds after which pitches have been seen from one place for long enough: two of them. The picture leaves for those who await the next
    /// one so many seconds after the last.
    /// </summary>
    const float LongestView = 7, PitchSeen = 0.8f;
    bool isBreakDue;
    static bool IsViewLong => match.isWatched && gameCamera.curCamTime > LongestView;

    protected void TakeBreak()
    {
        if (!isBreakDue || timer.Time < PitchSeen) return;
        isBreakDue = false;
        gameDirection.Duel.SeeNext();
    }
}
