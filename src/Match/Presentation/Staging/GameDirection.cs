using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;
using Engine = Ballclub.Vell.Mechanism.Instance;

namespace Ballclub;

/// <summary>
/// Plays short staged scenes: a shot, and men who do something for it. What a scene shows is all in its table; of the ways
/// that fit the play one is drawn, and a scene may go on with another.
/// </summary>
public sealed class GameDirection
{
    const int Slots = 9;
    /// <summary>Metres from home plate: who has scored is for some seconds yet on his way to his dugout, and seen there at most so far away.</summary>
    const float OnHisWay = 7, PastPlate = 1.5f;
    /// <summary>Seconds for which one sees him who has scored before the picture goes to him who has hit.</summary>
    const float ScorerSeen = 2.3f;
    public static Vector3 Mound { get; } = new(0, 0.23f, 18.44f);

    /// <summary>The batter whom a chain of scenes is about; -1 for nobody.</summary>
    int curDirectionMainBattingOrder = -1;
    /// <summary>Who brought in the last run: by the end of the match he has left his base.</summary>
    Match.Player? lastScorer;
    readonly List<IngameDirectionConditionTBL.Group> candidates = [];
    /// <summary>How the last batters have come to bat, of either hand: the next ones are seen in other ways.</summary>
    readonly Queue<int> lastWays = [];
    const int WaysToRest = 4;
    /// <summary>How each other scene was last shown.</summary>
    readonly IngameDirectionConditionTBL.Group?[] shown = new IngameDirectionConditionTBL.Group?[Enum.GetValues<IngameDirectionType>().Length];

    /// <summary>Seconds since the scene began, and how long it takes.</summary>
    public float directionPlayTime { get; set; }
    public float directionTime { get; set; }
    /// <summary>What follows when it is over.</summary>
    public IngameDirectionType nextDirectionType { get; set; }
    /// <summary>Told of each scene that begins.</summary>
    public Action<IngameDirectionType>? Callback_PlayDirection { get; set; }

    static GameManager gameMgr => Match.Instance.gameMgr!;
    static GameInfo gameInfo => gameMgr.gameInfo;

    public void Initialize() => Clear();
    public void Clear()
    {
        (directionPlayTime, directionTime, nextDirectionType) = (0, 0, IngameDirectionType.None);
        DismissRelieved();
    }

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
        var way = Vector3.Normalize(Utility.GetDugOutPos(gameInfo.inningType == InningType.Bottom) with { Y = 0 });
        // After a long play he is almost at his dugout, and when a ball has bounced out still at third base: he is seen to come home all the same.
        var place = man.GetFootStepPos_YZero() is var there && there.Length() < OnHisWay ? there : way * (there.Z < OnHisWay / 2 ? OnHisWay : PastPlate);
        var lane = Engine.DEFENSE_MANAGER.GetDPlayer(E_PLAYER_POSITION.ePP_C) is { } catcher ? Behind(catcher.FootStepPos, place, way) : place;
        if (gameInfo.IsNextBatter())
        {
            curDirectionMainBattingOrder = -1;
            Trot(SceneTarget.next1, "team_meet_scorer", lane);
        }
        Trot(SceneTarget.runner, "runner_trot_home", place);
        swerve = (actor, lane - place);
        // The end of his run has sent him to the dugout from the plate.
        scorer.LeaveToScene();
        // From his dugout: he comes towards us.
        gameMgr.gameCamera.ActiveCamera(CameraType.Contend_home, Utility.GetDugOutPos(gameInfo.inningType == InningType.Bottom).X > 0, man.body);
        // After him, him who has brought him in.
        if (gameInfo.hitResult is not (HitResult.GroundBall or HitResult.GroundDouble) || gameInfo.outCount > 2 || Engine.OFFENSE_MANAGER.GetRunner(0) is not { isOut: false, isScore: false } hitter) return;
        gameMgr.gameCamera.Linger(ScorerSeen);
        See(hitter);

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

    /// <summary>From there the way leads past the back of a catcher who looks for the ball, not through him.</summary>
    static Vector3 Behind(Vector3 catcher, Vector3 place, Vector3 way)
    {
        const float room = 1.1f;
        var (to, back) = (catcher - place, new Vector3(way.Z, 0, -way.X) * MathF.Sign(way.X));
        float across = Vector3.Dot(to, back);
        return Vector3.Dot(to, way) > -room && MathF.Abs(across) < room ? place + back * (across + room) : place;
    }

    /// <summary>
    /// Nobody can be put out any more after a hit, or after a fly with which somebody has moved up; nobody else was put out. The last look is at him
    /// who has hit, or on his new base at the foremost who has moved up with a fly, or from first to third with a single, and not at him who has the
    /// ball by now. Says whether somebody is seen.
    /// </summary>
    public bool SeeRunner()
    {
        if (gameInfo.outCount > 2) return false;
        bool isCaught = gameInfo.hitResult == HitResult.FlyOut, hasScored = AIFunc.GetRunnerCount(RunnerCountType.score) > 0;
        for (int i = isCaught ? 1 : 0; i < 4; i++)
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: true }) return false;
        var last = isCaught ? MovedUp : Engine.OFFENSE_MANAGER.GetRunner(0);
        if (last is { targetBase: MBaseType.Base1 } && Engine.OFFENSE_MANAGER.GetRunner(1) is { currentBase: MBaseType.Base3 } further) last = further;
        if (!isCaught && Coming is { } runner && See(runner))
        {
            // Who has scored has a scene of his own, and only then he who has hit is seen.
            if (hasScored || runner == last) return true;
            gameMgr.gameCamera.Linger(MathF.Max(runner.stateExitTime - runner.curTime, 0) + ArrivalSeen);
        }
        return !hasScored && last != null && See(last);
    }

    /// <summary>After a pick-off that got away the foremost who runs on is seen to arrive, and no longer him who has chased the ball. Says whether somebody is.</summary>
    public static bool SeeRunOn()
    {
        const float seen = 1.5f;
        for (int i = 3; i > 0; i--)
        {
            if (Engine.OFFENSE_MANAGER.GetRunner(i) is not { isOut: false, runState: RunDirection.RunTo2B or RunDirection.RunTo3B or RunDirection.RunToH } runner) continue;
            if (runner.stateExitTime - runner.curTime > seen) return false;
            if (runner.runState != RunDirection.RunToH) return See(runner);
            Show(CameraType.Contend_home, runner.actor);
            return true;
        }
        return false;
    }

    /// <summary>A close look at a runner who comes to his base or is on it. Says whether there is one.</summary>
    static bool See(RunnerAI runner)
    {
        if (runner is not { model.body: not null, targetBase: >= MBaseType.Base1 and <= MBaseType.Base3 and var place }) return false;
        // Who runs on past first base along the line shows only his back for long.
        if (place == MBaseType.Base1 && runner.isBaseReach && !IsNear(place, runner)) return false;
        // Once he stands on third base he is seen from the plate: along the line the umpire stands before him.
        const float turned = 0.9f;
        bool isBack = runner.isBaseReach && runner.curTime - runner.stateExitTime > turned;
        Show(place switch
        {
            MBaseType.Base1 => CameraType.Hitter_base1,
            MBaseType.Base2 => IsClearFrom(CameraType.TurnEndCamera, place) ? CameraType.TurnEndCamera : CameraType.Runner_base2,
            _ => isBack ? CameraType.Runner_base3 : CameraType.Check_base3,
        }, runner.actor);
        return true;
    }

    /// <summary>Nobody stands before the lens.</summary>
    static bool IsClearFrom(CameraType shot, MBaseType place) => FieldCamera.IsClear(CameraDataTBL.PlaceOf(shot), Utility.GetBasePos(place));

    /// <summary>On a base or a few steps from it, where the shots of it have him.</summary>
    static bool IsNear(MBaseType place, RunnerAI runner) => Vector3.Distance(runner.GetFootStepPos() with { Y = 0 }, Utility.GetBasePos(place)) < 6;

    /// <summary>Seconds for which a runner is still seen on his new base before him who has hit.</summary>
    const float ArrivalSeen = 1.2f;
    /// <summary>Who is on his way to third base, or to second with his own hit, for long enough yet to be seen running.</summary>
    public static RunnerAI? Coming
    {
        get
        {
            const float enough = 0.5f;
            for (int i = 2; i >= 0; i--)
            {
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { isOut: false } runner && (runner.runState == RunDirection.RunTo3B || i == 0 && runner.runState == RunDirection.RunTo2B)
                    && runner.stateExitTime - runner.curTime > enough) return runner;
            }
            return null;
        }
    }

    /// <summary>The foremost who has come farther than where he stood.</summary>
    static RunnerAI? MovedUp
    {
        get
        {
            for (int i = 3; i > 0; i--)
                if (Engine.OFFENSE_MANAGER.GetRunner(i) is { } runner && (int)runner.currentBase > i) return runner;
            return null;
        }
    }

    /// <summary>How many looks there have been between two pitches, and of them at the batter: they take turns.</summary>
    int looks, batterSeen;
    /// <summary>The last runner who has been looked at.</summary>
    int runnerSeen;

    static readonly string[] habits =
        ["batter_tap_plate", "batter_look_at_bat", "batter_dig_in", "batter_breathe", "batter_slow_swing", "batter_touch_helmet", "batter_point_bat"];
    /// <summary>What this batter does before he is ready: the same all through the match, and never what the one before him does.</summary>
    static string Habit => habits[(gameMgr.attackTeam.curBattingOrder + (gameInfo.inningType == InningType.Top ? 0 : 3)) % habits.Length];

    /// <summary>From where the batter is seen then, of the shots in which he comes to bat.</summary>
    static readonly int[] batterLooks = [5, 4, 2, 1, 7];

    /// <summary>Between two pitches: the pitcher and the batter in turn, and with somebody on base also him and the coach who gives signs.</summary>
    public void SeeDuel()
    {
        const int toRunner = 1;
        var runner = Foremost;
        // Who has set off with a pitch that was fouled is still on his way back.
        if (runner != null && !IsNear(runner.startBase, runner)) runner = null;
        // A new man on base comes first.
        if (runner?.actor is { } man && man.playerUniqueTID != runnerSeen) (looks, runnerSeen) = (toRunner, man.playerUniqueTID);
        int turn = looks++ % 4;
        if (turn == 0 || turn == 2 && runner == null) SeePitcher();
        else if (turn == 3 || runner == null) SeeBatter();
        else if (turn == toRunner) Show(CameraType.Runner_base1 + (runner.startBase - MBaseType.Base1), runner.actor);
        else
        {
            Engine.COACH_MANAGER.GiveSigns();
            Show(CameraType.Coach_Signs, null);
        }
    }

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
        Show(actor.isLeftHand ? CameraType.P_SO_Change_L : CameraType.P_SO_Change_R, actor);
        (directionPlayTime, directionTime, nextDirectionType) = (0, seen, next);
    }

    static void SeePitcher()
    {
        var pitcher = Engine.GetActor(E_PLAYER_POSITION.ePP_P);
        Show(pitcher is { isLeftHand: true } ? CameraType.P_SO_L : CameraType.P_SO_R, pitcher);
    }

    /// <param name="isSteppingIn">He has something else to do than what he always does.</param>
    public void SeeBatter(bool isSteppingIn = false)
    {
        var batter = Engine.GetActor(E_PLAYER_POSITION.ePP_BATTER);
        int shot = batterLooks[batterSeen++ % batterLooks.Length];
        Show((batter is { isLeftHand: true } ? CameraType.Batter_come_L_01 : CameraType.Batter_come_R_01) + shot - 1, batter);
        if (!isSteppingIn) PlayDirectionMotion((int)SceneTarget.batter, E_PLAYER_POSITION.ePP_BATTER, Habit, DirectionSetPositionType.Default, DirectionPlayerPartsType.Default);
    }

    static void Show(CameraType shot, Actor? man) => gameMgr.gameCamera.ActiveCamera(shot, false, man?.model?.body);

    static RunnerAI? Foremost => Engine.OFFENSE_MANAGER.GetRunner(3) ?? Engine.OFFENSE_MANAGER.GetRunner(2) ?? Engine.OFFENSE_MANAGER.GetRunner(1);

    /// <summary>Each tick.</summary>
    public void Update()
    {
        directionPlayTime += Time.Delta;
        Swerve();
        if (nextDirectionType == IngameDirectionType.None || directionPlayTime <= directionTime) return;
        DismissRelieved();
        directionTime = PlayDirection(nextDirectionType, Link: true);
    }

    /// <summary>Begins a scene, or none where none fits. Says how long it takes.</summary>
    public float PlayDirection(IngameDirectionType type, bool mirror = false, E_PLAYER_POSITION position = E_PLAYER_POSITION.TOTAL, bool Link = false)
    {
        if (!Link) curDirectionMainBattingOrder = -1;
        nextDirectionType = IngameDirectionType.None;
        if (IngameDirectionConditionTBL.GetData(type) is not { } groups)
        {
            if (type != IngameDirectionType.None) TableManager.Lacks(type);
            return 0;
        }

        candidates.Clear();
        List<IngameDirectionConditionData>? leadIn = null;
        bool isComing = type is IngameDirectionType.BatterAdmission_L or IngameDirectionType.BatterAdmission_R;
        int total = 0, resting = 0;
        foreach (var group in groups)
        {
            if (group.rows[0].probability < 1 || !Fits(group)) continue;
            if (group.directionLink < 0) leadIn = group.rows;
            else if (isComing ? lastWays.Contains(groups.IndexOf(group)) : group == shown[(int)type]) resting += group.rows[0].probability;
            else
            {
                candidates.Add(group);
                total += group.rows[0].probability;
            }
        }
        if (candidates.Count == 0 && resting > 0)
        {
            // No other one fits.
            candidates.Add(shown[(int)type]!);
            (total, resting) = (resting, 0);
        }
        if (Draw(total, resting) is not { } chosen) return 0;
        shown[(int)type] = chosen;
        if (isComing)
        {
            if (lastWays.Count == WaysToRest) lastWays.Dequeue();
            lastWays.Enqueue(groups.IndexOf(chosen));
        }
        Callback_PlayDirection?.Invoke(type);
        directionPlayTime = 0;
        if (leadIn != null) PlayDirection(leadIn, position);
        return directionTime = PlayDirection(chosen.rows, position);
    }

    /// <summary>
    /// Weights that don't add up to 100 leave a chance for nothing. Scenes differ in length and put people somewhere, so the match's
    /// own chance draws them.
    /// </summary>
    /// <param name="resting">The weights of those that aren't drawn now.</param>
    IngameDirectionConditionTBL.Group? Draw(int total, int resting)
    {
        if (candidates.Count == 0) return null;
        int left = Chance.Match.Range(0, Math.Max(total, 100 - resting));
        foreach (var group in candidates)
            if ((left -= group.rows[0].probability) < 0) return group;
        return null;
    }

    bool Fits(IngameDirectionConditionTBL.Group group)
    {
        int ahead = gameInfo.inningType == InningType.Top ? gameInfo.awayScore - gameInfo.homeScore : gameInfo.homeScore - gameInfo.awayScore;
        var score = ahead == 0 ? ScoreType.Draw : ahead > 0 ? ScoreType.Lead : ScoreType.Chase;
        foreach (var row in group.rows)
        {
            for (int i = 0; i < row.condition.Length; i++)
                if (!isDirectionCondition(row.condition[i], row.conditionValue[i])) return false;
            // With a minus: any but this.
            if (row.situationID != 0 && ActState.IsEqualSituation(Math.Abs(row.situationID), (int)score, ahead) != row.situationID > 0) return false;
            if (row.stadium > 0 && row.stadium != Match.Instance.dataMgr?.setInfo.stadiumTID) return false;
        }
        return true;
    }

    public bool isDirectionCondition(int condition, int value)
    {
        switch (condition)
        {
            case 0: return true;
            case 1: return gameInfo.impactDistance >= value;
            case 2: return gameInfo.impactDistance <= value;
            case 3: return gameInfo.LRValue >= value;
            case 4: return gameInfo.LRValue <= value;
        }
        Log.Error($"not exist direction condition : {condition}");
        return false;
    }

    // --- What is seen

    /// <summary>One shot and all motions of the rows. Says how long the longest takes.</summary>
    public float PlayDirection(List<IngameDirectionConditionData> rows, E_PLAYER_POSITION position)
    {
        Match.Player? seen = null;
        int target = 0;
        bool isShot = false;
        float longest = 0;
        Engine.ADDITIONAL_OBJECT_MANAGER.Flush();
        Engine.ReActiveCapAndHelmet();
        foreach (var row in rows)
        {
            if (seen == null) (seen, target) = (GetDirectionTargetPlayer(row.camTarget, position, out _), row.camTarget);
            if (!isShot && row.camType.Length > 1 && Enum.TryParse(row.camType, out CameraType shot) && shot != CameraType.Max)
            {
                isShot = true;
                gameMgr.gameCamera.ActiveCamera(shot, IsFromThird(shot), target == (int)SceneTarget.ball ? gameMgr.ballMgr.ballObject : seen?.actor?.model?.body);
            }
            if (row.SetAllDeactive) ClearField();
            PlayDirectionMotion(row.motionPlayer, position, row.motion, row.SetPositionType, row.partsType);
            if (row.nextDirection != IngameDirectionType.None) nextDirectionType = row.nextDirection;
            longest = Math.Max(longest, row.directionTime);
        }
        return longest;
    }

    /// <summary>Those who trot in between two innings are seen from before their dugout.</summary>
    static bool IsFromThird(CameraType shot) => shot is >= CameraType.ChangeInning_01 and <= CameraType.ChangeInning_04 && Utility.GetDugOutPos(gameInfo.inningType == InningType.Top).X < 0;

    static void ClearField()
    {
        Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Reset, -1);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.DeactiveRunner, -1);
        Engine.SetAllActorActive(false, false);
        gameMgr.ballMgr.Reset();
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.DeActive, MBaseType.None, false);
    }

    public void PlayDirectionMotion(int target, E_PLAYER_POSITION position, string motion, DirectionSetPositionType setPosition, DirectionPlayerPartsType parts)
    {
        if (GetDirectionTargetPlayer(target, position, out bool isPitcher) is not { } player) return;
        // Who hasn't batted since he was in the field still wears his cap and moves like a fielder.
        bool isDressed = player.actor is { } known && !(target > (int)SceneTarget.otherPitcher && known.isDefender);
        if ((isDressed ? player.actor : gameMgr.playerMgr.CreateDirectingPlayer(player, isPitcher)) is not { } actor) return;
        actor.SetActive(true);
        if (actor.model?.gameObject?.Get<Looks>() is { } looks) looks.Mood = MoodOf(isPitcher);
        actor.InitMoundChecker();
        bool isMatchOver = gameMgr.GetGameState() == GameStateType.GameEnd;
        // Nobody celebrates with his bat.
        if (isMatchOver) actor.SwitchBatter2RunnerParts();
        switch (setPosition)
        {
            case DirectionSetPositionType.Mound: Engine.SetActorPosAndResetRotate(actor, Mound, true); break;
            case DirectionSetPositionType.Default: break;
            default: Engine.SetActorPosAndResetRotate(actor, Utility.GetBasePos(setPosition switch
                {
                    DirectionSetPositionType.Base1 => MBaseType.Base1,
                    DirectionSetPositionType.Base2 => MBaseType.Base2,
                    DirectionSetPositionType.Base3 => MBaseType.Base3,
                    _ => MBaseType.BaseH,
                }), false); break;
        }
        if (parts == DirectionPlayerPartsType.GameEnd && actor.actorGraphic is PlayerObject shown)
        {
            // Who comes to meet a scorer is at the plate next.
            bool isDue = target == (int)SceneTarget.next1 && !isMatchOver;
            if (isDue) shown.playerParts?.SwitchPartsRole(E_PLAYER_POSITION.ePP_BATTER, MatchUtility.IsLeftHand(false, (PlayerHand)player.playerBase.playerHand));
            shown.playerParts?.BothHandEquip(isDue);
            shown.ActiveCatcherHelmet(false);
        }
        if (actor.animator is not { } animator) return;
        // Motions are those of right-handers. Who takes his place at a base in one isn't mirrored, or he would stand elsewhere; nor is a pitcher whom the others embrace.
        if (actor.isBatter || actor.isRunner) Mirror(actor, animator, actor.isLeftHand && setPosition == DirectionSetPositionType.Default);
        else if (setPosition != DirectionSetPositionType.Default && (!isPitcher || isMatchOver)) Mirror(actor, animator, false);
        Perform(player, animator, habits.Contains(motion) ? Habit : motion);
    }

    static void Perform(Match.Player player, Animator animator, string motion)
    {
        player.playerAnimation?.ReplaceDirectingAnimation(motion);
        animator.SetTrigger("Directing");
        // The pose is there in the first picture.
        animator.Advance(0.001f);
        animator.Settle();
    }

    /// <summary>The face that somebody makes now. Of a home run, a run and the end of the match only those are shown who are glad of it, but for the pitcher.</summary>
    static float MoodOf(bool isPitcher) => gameMgr.GetGameState() switch
    {
        GameStateType.GameEnd or GameStateType.Score => 1,
        GameStateType.HomeRun => isPitcher ? -1 : 1,
        GameStateType.ThrowEnd or GameStateType.TurnEnd when gameInfo.hitResult == HitResult.StrikeOut && !isPitcher => -1,
        _ => 0,
    };

    static void Mirror(Actor actor, Animator animator, bool isLeft) => animator.SetBool(actor.isBatter || actor.isRunner ? "bMirror" : "LeftHand", isLeft);

    // --- Whom it is about

    public Match.Player? GetDirectionTargetPlayer(int target, E_PLAYER_POSITION position, out bool isPitcher)
    {
        var who = (SceneTarget)target;
        isPitcher = who is SceneTarget.pitcher or SceneTarget.pitcherToo or SceneTarget.otherPitcher;
        var (attack, defense) = (gameMgr.attackTeam, gameMgr.defenseTeam);
        switch (who)
        {
            case SceneTarget.pitcher or SceneTarget.pitcherToo: return defense.pitcher;
            case SceneTarget.catcher or SceneTarget.catcherToo: return defense.catcher;
            case SceneTarget.batter:
                curDirectionMainBattingOrder = attack.curBattingOrder;
                return attack.curBatter;
            case SceneTarget.runner:
                var there = gameMgr.GetGameState() == GameStateType.GameEnd ? lastScorer : gameMgr.playerMgr.GetPlayer(position);
                if (there != null && Array.IndexOf(attack.batters, there) is >= 0 and < Slots and var slot) curDirectionMainBattingOrder = slot;
                return there;
            case SceneTarget.fielder: return position is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_DEF_MAX ? gameMgr.playerMgr.GetPlayer(position) : null;
            case >= SceneTarget.onBase1 and <= SceneTarget.onBase3: return RunnerOnBase(who - SceneTarget.onBase1);
            case >= SceneTarget.first and <= SceneTarget.right: return defense.GetDefender(PlayerPosition.FB + (who - SceneTarget.first));
            case SceneTarget.otherPitcher: return attack.pitcher;
            case SceneTarget.lastBatter: return attack.FindBatterByIndex(curDirectionMainBattingOrder = Last);
            case >= SceneTarget.before1 and <= SceneTarget.next1:
                if (curDirectionMainBattingOrder < 0) curDirectionMainBattingOrder = Last;
                return attack.FindBatterByIndex((curDirectionMainBattingOrder - (who - SceneTarget.lastBatter) + 2 * Slots) % Slots);
            default: return null;
        }
    }

    /// <summary>The foremost is 0.</summary>
    static Match.Player? RunnerOnBase(int number)
    {
        for (var role = E_PLAYER_POSITION.ePP_RUNNER_3B; role >= E_PLAYER_POSITION.ePP_RUNNER_1B; role--)
            if (gameMgr.playerMgr.GetPlayer(role) is { } runner && number-- == 0) return runner;
        return null;
    }

    static int Last => Engine.INFO_CONTAINER.LastBatterOrder;
}
