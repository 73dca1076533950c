using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub;

/// <summary>Scenes of men who go on from where the play has left them: who has scored, and who is taken off his mound.</summary>
public sealed partial class GameDirection
{
    // --- Who has scored

    /// <summary>Metres from home plate: who has scored is for some seconds yet on his way to his dugout, and seen there at most so far away.</summary>
    const float OnHisWay = 7, PastPlate = 1.5f;
    /// <summary>Seconds for which one sees him who has scored before the picture goes to him who has hit.</summary>
    const float ScorerSeen = 2.3f;
    /// <summary>Who brought in the last run: by the end of the match he has left his base.</summary>
    Match.Player? lastScorer;

    /// <summary>Runs have come in. The hindmost decides, and is the one to be seen; home runs have scenes of their own.</summary>
    public void SeeScorer()
    {
        RunnerAI? scorer = null;
        for (int i = 3; i >= 0; i--)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isScore: true, actor: not null } runner) scorer = runner;
        if (scorer is not { actor: { } actor }) return;
        lastScorer = gameMgr.attackTeam.FindBatter(actor.cardTID);
        if (gameInfo.hitResult == HitResult.Homerun || gameInfo.IsGameEnd() || actor.model is not { } man) return;
        if (gameInfo is { hitResult: HitResult.Balls or HitResult.HitByPitch, isWildPitch: false } && AIFunc.GetBaseRunnerState() == BaseRunnerState.BaseFull)
        {
            // They are still on their way back to the bases that they had.
            for (int i = 0; i < 4; i++) Engine.OFFENSE_MANAGER.GetRunner(i)?.RemoveReserveState();
            ActState.OnDirectionContendHome(scorer.playerRole);
        }
        var dugout = Utility.GetDugOutPos(gameInfo.inningType == InningType.Bottom);
        var way = Vector3.Normalize(dugout with { Y = 0 });
        // After a long play he is almost at his dugout, and when a ball has bounced out still at third base: he is seen to come home all the same.
        var place = man.GetFootStepPos_YZero() is var there && there.Length() < OnHisWay ? there : way * (there.Z < OnHisWay / 2 ? OnHisWay : PastPlate);
        var lane = LaneFrom(place, way);
        // Who has come home in this very shot is seen to turn.
        var before = gameMgr.gameCamera.cameraType == CameraType.Contend_home ? man.gameObject?.Rotation : null;
        if (gameInfo.IsNextBatter())
        {
            curDirectionMainBattingOrder = -1;
            Trot(SceneTarget.next1, "team_meet_scorer", lane);
        }
        Trot(SceneTarget.runner, "runner_trot_home", place);
        if (before is { } turned) actor.animator?.TurnAfter(turned);
        swerve = (actor, lane - place);
        // The end of his run has sent him to the dugout from the plate.
        scorer.LeaveToScene();
        // From his dugout: he comes towards us.
        gameMgr.gameCamera.ActiveCamera(CameraType.Contend_home, dugout.X > 0, man.body);
        // After him, him who has brought him in.
        if (gameInfo.hitResult is not (HitResult.GroundBall or HitResult.GroundDouble) || gameInfo.outCount > 2 || Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: false, isScore: false } hitter) return;
        gameMgr.gameCamera.Linger(ScorerSeen);
        LastLook.See(hitter);

        void Trot(SceneTarget who, string motion, Vector3 from)
        {
            PlayDirectionMotion((int)who, scorer.playerRole, motion, DirectionSetPositionType.BaseH, DirectionPlayerPartsType.GameEnd);
            var trotting = GetDirectionTargetPlayer((int)who, scorer.playerRole, out _)?.actor;
            // They pass each other so that nobody stands before him.
            if (trotting is not { animator: { } animator }) return;
            Mirror(trotting, animator, way.X > 0);
            Engine.SetActorPosAndRotate(trotting, from, Turn.Look(way));
            animator.Settle();
        }
    }

    /// <summary>Who has scored trots off from where he was, and how far he still has to go aside for the catcher.</summary>
    (Actor? Scorer, Vector3 Aside) swerve;

    void Swerve()
    {
        if (swerve is not { Scorer.model: { } man, Aside: var aside } || aside == default) return;
        var left = Maths.MoveTowards(aside, default, WayRound.Swerve * Time.Delta);
        man.SetPosition(man.GetPosition() + aside - left);
        swerve.Aside = left;
    }

    /// <summary>From there the way leads past the backs of those who stand near the plate and look for the ball, not through them.</summary>
    static Vector3 LaneFrom(Vector3 place, Vector3 way)
    {
        const float room = 1.1f;
        var back = way.ToRight() * MathF.Sign(way.X);
        var men = new List<Vector3>();
        foreach (var fielder in Engine.DEFENSE_MANAGER.Men()) men.Add(fielder.FootStepPos);
        // After a wild pitch he who is at bat stands there as well.
        if (Engine.OFFENSE_MANAGER.GetRunner(0) is { runState: RunDirection.OnBatterBox } batter) men.Add(batter.GetFootStepPos());
        foreach (var man in men.OrderBy(man => Vector3.Dot(man, back)))
        {
            float ahead = Vector3.Dot(man - place, way), across = Vector3.Dot(man - place, back);
            if (ahead > -room && ahead < OnHisWay && MathF.Abs(across) < room) place += back * (across + room);
        }
        return place;
    }

    // --- Who is relieved

    /// <summary>Who has just been taken off the mound, while he is still seen.</summary>
    Actor? relieved;

    void DismissRelieved()
    {
        Engine.SetActorActive(relieved, false);
        relieved = null;
    }

    /// <summary>He walks in from his mound, and only then the scene follows in which his successor takes it. Who hasn't been on the field can't.</summary>
    public void SeeRelieved(Match.Player pitcher, IngameDirectionType next)
    {
        // He has stood there long enough when the picture comes to him.
        const float stood = 0.6f, seen = 1.9f;
        if (pitcher is not { actor: { animator: { } animator } actor })
        {
            PlayDirection(next);
            return;
        }
        // He waits out of sight.
        Engine.SetActorPosAndResetRotate(E_PLAYER_POSITION.ePP_P, Utility.GetDugOutPos(pitcher.isHomeTeam), true);
        Engine.SetActorPosAndResetRotate(actor, Mound, true);
        Engine.SetActorActive(relieved = actor, true);
        Perform(pitcher, animator, "pitcher_nod_in");
        animator.Advance(stood);
        animator.Settle();
        gameMgr.gameCamera.Show(actor.isLeftHand ? CameraType.P_SO_Change_L : CameraType.P_SO_Change_R, actor);
        (directionPlayTime, directionTime, nextDirectionType) = (0, seen, next);
    }
}
