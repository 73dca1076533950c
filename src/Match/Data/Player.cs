using System.Numerics;
using Ballclub.Platform.Base;

namespace Ballclub.Match;

/// <summary>A card in a running match, with its place in the team, its stats and statistics, and the figure on the field.</summary>
public sealed partial class Player
{
    /// <summary>The part of his mental strength that a pitcher loses with runners on base.</summary>
    const float RunnerPressure = 0.1f;
    static readonly Vector3 MoundHand = new(0, 1.7f, 18.44f);

    public Player(PlayerBase card, bool bTool = false)
    {
        this.bTool = bTool;
        playerBase = card;
        if (!bTool) gameMgr = TheMatch.gameMgr;
        // These layers of stats exist only during a match. Skills change the second one.
        card.playerStatus?.Add(PlayerBase.StatusCategory.AddInGame, bOver: true, isAddStat: true);
        card.playerStatus?.Add(PlayerBase.StatusCategory.Skill, bOver: true, isAddStat: true);
        totalStamina = IngameCommonTBL.GetData(IngameCommonData.Pitcher_HP_Constant) * card.GetStat(PlayerDetailStat.P_Stamina);
        useStamina = MathF.Max(0, totalStamina - card.remainStamina);
        lineupData = new LineupData(card);
        playerAttribute = new PlayerAttribute(this);
        playerSkill = new PlayerSkill(this);
    }

    public Actor? actor { get; private set; }
    public GameManager? gameMgr { get; private set; }
    public PlayerBase playerBase { get; }
    public PlayerObject? playerObject { get; private set; }
    public PlayerAnimation? playerAnimation { get; private set; }
    public PlayerAttribute playerAttribute { get; }
    public PlayerPitchUseRate? pitchUseRate { get; private set; }
    public PlayerSkill playerSkill { get; }
    public int uniformTID { get; set; }
    public bool isMyTeam { get; set; }
    public bool isLeftHand { get; private set; }
    /// <summary>True if a tool has created this object without a running match.</summary>
    public bool bTool { get; }
    public LineupData lineupData { get; private set; }
    public PlayerRecorder? recorder { get; set; }

    // --- Who he is

    public string name => playerBase.name;
    public RealRecord? realRec => playerBase.realRecord;
    public int uniqueId => playerBase.playerNO;
    public int cardTID => playerBase.playerTID;
    public bool isHomeTeam => playerBase.isHomeTeam;
    public bool isAwayTeam => !isHomeTeam;
    public bool IsSwitchBatter() => (PlayerHand)playerBase.playerHand is PlayerHand.RTBH or PlayerHand.LTBH;
    public int gameOverall => playerBase.playerStatus is not { } status ? 0
        : isLineupPitcher ? status.GetPitcherOverall(status.statusFlag) : status.GetBatterOverall(status.statusFlag);
    public int realOverall => 99;

    // --- Where he plays

    public E_PLAYER_POSITION actorPosition => (E_PLAYER_POSITION)(actor?.playerRole ?? 0);
    public bool isPitcher => actorPosition == E_PLAYER_POSITION.ePP_P;
    public bool isBatter => actorPosition == E_PLAYER_POSITION.ePP_BATTER;
    public PlayerPosition position => isPitcher || isLineupPitcher ? pitcherPos : batterPos;
    public int slotIndex => isPitcher || isLineupPitcher ? pitcherIdx : batterIdx;
    public PlayerPosition batterPos { get => lineupData.batter_pos; set => lineupData.batter_pos = value; }
    public PlayerPosition pitcherPos { get => lineupData.pitcher_pos; set => lineupData.pitcher_pos = value; }
    public int batterIdx { get => lineupData.batter_idx; set => lineupData.batter_idx = value; }
    public int pitcherIdx { get => lineupData.pitcher_idx; set => lineupData.pitcher_idx = value; }
    public bool isLineupPitcher => lineupData.IsPitcherPosition();
    public bool isLineupSubPlayer => lineupData.IsSubPosition();
    public void ResetLineupData() => lineupData = new LineupData(playerBase);

    // --- What he has done

    public BatterRecord? batterRec => recorder?.batterRecord;
    public PitcherRecord? pitcherRec => recorder?.pitcherRecord;
    public IRecord? sBatterRec => recorder?.sBatterRecord;
    public IRecord? sPitcherRec => recorder?.sPitcherRecord;
    public TotalRecord? totalRec => recorder?.totalRecord;
    /// <summary>True if he hasn't been in the game yet, so that he can still come in.</summary>
    public bool isChangeable => recorder?.isChangeable ?? false;

    // --- His body

    /// <summary>Called when his figure has been put on the field.</summary>
    public bool Initialize(Actor? actor, bool bLeft)
    {
        if (actor == null) return false;
        (this.actor, isLeftHand) = (actor, bLeft);
        playerAttribute.Init(this);
        playerAttribute.SetActorAttribute(actor.actorAttrib);
        playerAttribute.RefreshAttributes();
        pitchUseRate ??= new PlayerPitchUseRate(this);
        if (actor.model == null) return true;
        playerAnimation ??= actor.actorAnim?.setter as PlayerAnimation;
        playerObject ??= new PlayerObject();
        playerObject.Setting(actor.model, playerBase, uniformTID, isLeftHand, actorPosition);
        actor.SetActorGraphic(playerObject);
        return true;
    }

    public void Destroy()
    {
        playerObject?.Remove();
        (playerObject, playerAnimation, pitchUseRate, actor, gameMgr, recorder) = (null, null, null, null, null, null);
    }

    public void Update() { }

    public void LateUpdate()
    {
        // Fielders set their feet themselves.
        if (!Vell.Mechanism.Utility.IsDefender(actorPosition)) playerObject?.RepositionFootStep(false);
    }

    public void SetActorPosition(E_PLAYER_POSITION role) => actor?.SetPlayerPosition((int)role);

    public void ActiveErrorMark(CarelessPitchType type) => playerObject?.ActiveErrorMark(type);
    public void ActivePitchPowerEffect(bool active) => playerObject?.ActivePitchPowerEffect(active);
    public void ActiveHitPowerEffect(bool active) => playerObject?.ActiveHitPowerEffect(active);

    /// <summary>The position where his pitches leave his hand.</summary>
    public Vector3 GetPitchHandPos() => actor?.model?.throwHand?.Position ?? MoundHand;

    /// <summary>How a kind of pitch flies when he throws it.</summary>
    public BallData? GetBallData(int pitchTID, bool isAI) => BallDataTBL.GetBallData(pitchTID, isAI)?.From(isLeftHand);

    // --- Stamina

    public float totalStamina { get; private set; }
    public float useStamina { get; set; }
    /// <summary>The last change of his stamina.</summary>
    public float useStaminaInGame { get; set; }
    public int pitchCount { get; set; }
    public float remainStaminaRate => totalStamina > 0 ? (totalStamina - useStamina) / totalStamina : 0;

    /// <summary>Counts a pitch that he has thrown.</summary>
    public void IncPitchCount()
    {
        CalcStaminaByBall();
        pitchCount++;
    }

    /// <summary>Takes off the stamina for a pitch. Its cost depends on his mental strength and on how well he released the ball.</summary>
    public void CalcStaminaByBall()
    {
        float mental = playerAttribute.GetStat(PlayerDetailStat.P_Mental, false);
        if (IsRunnerOnBase()) mental -= mental * RunnerPressure;
        var release = gameMgr?.gameInfo.pitchRelease ?? PitchRelease.Normal;
        float cost = 0;
        if (PitcherDefineMentalTBL.GetData((int)mental) is { } row)
        {
            cost = release switch
            {
                PitchRelease.Normal => row.reduceHP_Normal,
                PitchRelease.Good => row.reduceHP_Good,
                PitchRelease.Perfect => row.reduceHP_Perfect,
                PitchRelease.Miss => row.reduceHP_Miss,
                _ => 0,
            };
            Log.Info($"[투수] 멘탈 스탯 : {mental}, 릴리즈 : {release}, 감소 체력 : {cost}");
        }
        UseStamina(cost);
    }

    bool IsRunnerOnBase()
    {
        if (gameMgr?.playerMgr is not { } players) return false;
        for (var role = E_PLAYER_POSITION.ePP_RUNNER_1B; role <= E_PLAYER_POSITION.ePP_RUNNER_3B; role++)
            if (players.GetPlayer(role) != null) return true;
        return false;
    }

    public void UseStamina(float s)
    {
        useStaminaInGame = s;
        UpdateStamina();
    }

    public void IncStamina(float s) => UseStamina(-s);

    public void UpdateStamina()
    {
        useStamina += useStaminaInGame;
        float held = Math.Clamp(useStamina, 0, totalStamina);
        if (useStamina >= totalStamina || useStamina < 0) useStaminaInGame = 0;
        useStamina = held;
    }
}
