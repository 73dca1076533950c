using System.Numerics;
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Motion;
using Ballclub.Vell.Mechanism;

namespace Ballclub;

/// <summary>
/// Plays short staged scenes: a camera shot and people who act in it. A table contains everything that a scene shows. If
/// several versions fit the play, one is picked at random. A scene may be followed by another one.
/// </summary>
public sealed class GameDirection
{
    const int Slots = 9;
    public static Vector3 Mound { get; } = new(0, DDefine.Mound_Height, 18.44f);

    /// <summary>The place in the order of the batter whom a chain of scenes is about. -1 for nobody.</summary>
    int curDirectionMainBattingOrder = -1;
    readonly List<List<IngameDirectionConditionData>> candidates = [];

    /// <summary>Seconds since the scene began, and its length.</summary>
    public float directionPlayTime { get; set; }
    public float directionTime { get; set; }
    /// <summary>The scene that follows this one.</summary>
    public IngameDirectionType nextDirectionType { get; set; }
    /// <summary>Called for each scene that begins.</summary>
    public Action<IngameDirectionType>? Callback_PlayDirection { get; set; }

    static GameManager gameMgr => TheMatch.gameMgr!;
    static GameInfo gameInfo => gameMgr.gameInfo;

    public void Initialize() => Clear();
    public void Clear() => (directionPlayTime, directionTime, nextDirectionType) = (0, 0, IngameDirectionType.None);

    /// <summary>Called in each tick.</summary>
    public void Update()
    {
        directionPlayTime += Time.Delta;
        if (nextDirectionType != IngameDirectionType.None && directionPlayTime > directionTime) directionTime = PlayDirection(nextDirectionType, Link: true);
    }

    /// <summary>Begins a scene, if there is one that fits. Returns its length in seconds.</summary>
    public float PlayDirection(IngameDirectionType type, bool mirror = false, E_PLAYER_POSITION position = E_PLAYER_POSITION.TOTAL, bool Link = false)
    {
        if (!Link) curDirectionMainBattingOrder = -1;
        nextDirectionType = IngameDirectionType.None;
        if (IngameDirectionConditionTBL.GetData(type) is not { } groups)
        {
            if (type != IngameDirectionType.None) TableManager.Lacks(type);
            return 0;
        }

        List<IngameDirectionConditionData>? leadIn = null;
        candidates.Clear();
        int total = 0;
        foreach (var group in groups)
        {
            if (group.rows[0].probability < 1 || !Fits(group)) continue;
            if (group.directionLink < 0) leadIn = group.rows;
            else
            {
                candidates.Add(group.rows);
                total += group.rows[0].probability;
            }
        }
        if (candidates.Count == 0) return 0;
        // If the weights add up to less than 100, there may be no scene at all. Scenes have different lengths and move
        // people, which affects the match. So they are picked with the match's random numbers.
        int left = Chance.Match.Range(0, Math.Max(total, 100)), number = 0;
        while (number < candidates.Count && (left -= candidates[number][0].probability) >= 0) number++;
        if (number == candidates.Count) return 0;
        Callback_PlayDirection?.Invoke(type);
        directionPlayTime = 0;
        if (leadIn != null) PlayDirection(leadIn, position);
        return directionTime = PlayDirection(candidates[number], position);
    }

    bool Fits(IngameDirectionConditionTBL.Group group)
    {
        int ahead = gameInfo.battingLead;
        var score = ahead == 0 ? ScoreType.Draw : ahead > 0 ? ScoreType.Lead : ScoreType.Chase;
        foreach (var row in group.rows)
        {
            for (int i = 0; i < row.condition.Length; i++)
                if (!isDirectionCondition(row.condition[i], row.conditionValue[i])) return false;
            if (row.situationID > 0 && !ActState.IsEqualSituation(row.situationID, (int)score, ahead)) return false;
            if (row.stadium > 0 && row.stadium != TheMatch.dataMgr?.setInfo.stadiumTID) return false;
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

    // --- What the scene shows

    /// <summary>Shows the shot and all motions of these rows. Returns the length of the longest one.</summary>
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
                gameMgr.gameCamera.ActiveCamera(shot, false, target == (int)SceneTarget.ball ? gameMgr.ballMgr.ballObject : seen?.actor?.model?.body);
            }
            if (row.SetAllInactive) ClearField();
            PlayDirectionMotion(row.motionPlayer, position, row.motion, row.SetPositionType, row.partsType);
            if (row.nextDirection != IngameDirectionType.None) nextDirectionType = row.nextDirection;
            longest = Math.Max(longest, row.directionTime);
        }
        return longest;
    }

    static void ClearField()
    {
        Engine.EVENT_MANAGER.OnEvent_Defense(DEFENSE_EVENT_TYPE.Reset);
        Engine.EVENT_MANAGER.OnEvent_Offense(OFFENSE_EVENT_TYPE.DeactivateRunner);
        Engine.SetAllActorActive(false, false);
        gameMgr.ballMgr.Reset();
        Engine.EVENT_MANAGER.OnEvent_Judgement(JUDGE_EVENT_TYPE.DeActive);
    }

    public void PlayDirectionMotion(int target, E_PLAYER_POSITION position, string motion, DirectionSetPositionType setPosition, DirectionPlayerPartsType parts)
    {
        if (GetDirectionTargetPlayer(target, position, out bool isPitcher) is not { } player) return;
        // A player who hasn't batted since he was in the field still wears his cap and moves like a fielder. So he is created anew.
        bool isDressed = player.actor is { } known && !(target > (int)SceneTarget.otherPitcher && known.isDefender);
        if ((isDressed ? player.actor : gameMgr.playerMgr.CreateDirectingPlayer(player, isPitcher)) is not { } actor) return;
        actor.SetActive(true);
        if (actor.model?.gameObject?.Get<Looks>() is { } looks) looks.Mood = MoodOf(isPitcher);
        actor.InitMoundChecker();
        bool isMatchOver = gameMgr.GetGameState() == GameStateType.GameEnd;
        // Nobody celebrates with a bat in his hand.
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
            // The player who congratulates a scorer is the next batter, so he is dressed as one.
            bool isDue = target == (int)SceneTarget.next1 && !isMatchOver;
            if (isDue) shown.playerParts?.SwitchPartsRole(E_PLAYER_POSITION.ePP_BATTER, MatchUtility.IsLeftHand(false, (PlayerHand)player.playerBase.playerHand));
            shown.playerParts?.BothHandEquip(isDue);
            shown.ActiveCatcherHelmet(false);
        }
        if (actor.animator is not { } animator) return;
        // The motions are those of right-handers. A player with a place at a base isn't mirrored, because he would then stand
        // elsewhere. Neither is a pitcher whom the others embrace.
        if (MovesAsRunner(actor)) Mirror(actor, animator, actor.isLeftHand && setPosition == DirectionSetPositionType.Default);
        else if (setPosition != DirectionSetPositionType.Default && (!isPitcher || isMatchOver)) Mirror(actor, animator, false);
        Perform(player, animator, motion);
    }

    static void Perform(Match.Player player, Animator animator, string motion)
    {
        player.playerAnimation?.ReplaceDirectingAnimation(motion);
        animator.SetTrigger("Directing");
        // Puts the player into the pose already for the first frame.
        animator.Advance(0.001f);
        // Many scenes begin on the slope of the mound, at some distance from where the player was placed.
        player.actor?.dPlayer?.FollowMound();
        animator.Settle();
    }

    /// <summary>
    /// The expression on a player's face. After a home run, a run or the end of the match, only players who are happy about
    /// it are shown, except for the pitcher.
    /// </summary>
    static float MoodOf(bool isPitcher) => gameMgr.GetGameState() switch
    {
        GameStateType.GameEnd or GameStateType.Score => 1,
        GameStateType.HomeRun => isPitcher ? -1 : 1,
        GameStateType.ThrowEnd or GameStateType.TurnEnd when gameInfo.hitResult == HitResult.StrikeOut && !isPitcher => -1,
        _ => 0,
    };

    static void Mirror(Actor actor, Animator animator, bool isLeft) => animator.SetBool(MovesAsRunner(actor) ? "bMirror" : "LeftHand", isLeft);
    /// <summary>
    /// Players who have scored or are out no longer have a role, but they move like runners, too. In a long inning they bat
    /// again.
    /// </summary>
    static bool MovesAsRunner(Actor actor) => actor.isBatter || actor.isRunner || actor.playerRole == (int)E_PLAYER_POSITION.ePP_NONE;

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
                var there = gameMgr.playerMgr.GetPlayer(position);
                if (there != null && Array.IndexOf(attack.batters, there) is >= 0 and < Slots and var slot) curDirectionMainBattingOrder = slot;
                return there;
            case SceneTarget.fielder: return position is >= E_PLAYER_POSITION.ePP_P and <= E_PLAYER_POSITION.ePP_DEF_MAX ? gameMgr.playerMgr.GetPlayer(position) : null;
            case >= SceneTarget.first and <= SceneTarget.right: return defense.GetDefender(PlayerPosition.FB + (who - SceneTarget.first));
            case SceneTarget.otherPitcher: return attack.pitcher;
            case SceneTarget.lastBatter: return attack.FindBatterByIndex(curDirectionMainBattingOrder = Last);
            case >= SceneTarget.before1 and <= SceneTarget.next1:
                if (curDirectionMainBattingOrder < 0) curDirectionMainBattingOrder = Last;
                return attack.FindBatterByIndex((curDirectionMainBattingOrder - (who - SceneTarget.lastBatter) + 2 * Slots) % Slots);
            default: return null;
        }
    }

    static int Last => Engine.INFO_CONTAINER.LastBatterOrder;
}
