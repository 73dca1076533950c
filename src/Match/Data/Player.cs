using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class Player
{
    public Player(PlayerBase card, bool bTool = false) { }
    public Actor? actor { get; private set; }
    public GameManager? gameMgr { get; private set; }
    public PlayerBase playerBase { get; private set; } = default!;
    public PlayerObject? playerObject { get; private set; }
    public PlayerAnimation? playerAnimation { get; private set; }
    public PlayerAttribute playerAttribute { get; private set; } = default!;
    public PlayerPitchUseRate? pitchUseRate { get; private set; }
    public PlayerSkill playerSkill { get; private set; } = default!;
    public int uniformTID { get; set; }
    public bool isMyTeam { get; set; }
    public bool isLeftHand { get; private set; }
    public bool bTool { get; private set; }
    public LineupData lineupData { get; private set; } = default!;
    public float totalStamina { get; private set; }
    public float useStamina { get; set; }
    public float useStaminaInGame { get; set; }
    public int pitchCount { get; set; }
    public PlayerRecorder? recorder { get; set; }
    public string name { get; private set; } = "";
    public RealRecord? realRec { get; private set; }
    public int uniqueId { get; private set; }
    public int cardTID { get; private set; }
    public int teamTID { get; private set; }
    public bool isHomeTeam { get; private set; }
    public bool isAwayTeam { get; private set; }
    public E_PLAYER_POSITION actorPosition { get; private set; } = default!;
    public bool isPitcher { get; private set; }
    public bool isBatter { get; private set; }
    public PlayerPosition position { get; private set; } = default!;
    public int slotIndex { get; private set; }
    public PlayerPosition batterPos { get; set; } = default!;
    public PlayerPosition pitcherPos { get; set; } = default!;
    public int batterIdx { get; set; }
    public int pitcherIdx { get; set; }
    public bool isLineupPitcher { get; private set; }
    public bool isLineupSubPlayer { get; private set; }
    public int gameOverall { get; private set; }
    public int realOverall { get; private set; }
    public float remainStaminaRate { get; private set; }
    public BatterRecord? batterRec { get; private set; }
    public PitcherRecord? pitcherRec { get; private set; }
    public IRecord? sBatterRec { get; private set; }
    public IRecord? sPitcherRec { get; private set; }
    public TotalRecord? totalRec { get; private set; }
    public bool isChangable { get; private set; }
    public bool isActorSetupBatter { get; private set; }
    public bool isActorSetupDone { get; private set; }
    public bool Initialize(Actor? actor, bool bLeft) => default!;
    public void Destroy() { }
    public void Update() { }
    public void LateUpdate() { }
    public void ResetLineupData() { }
    public void SetActorPosition(E_PLAYER_POSITION role) { }
    public Actor? GetActor() => default!;
    public void SetupActorBatter() { }
    public void ActiveErrorMark(CarelessPitchType type) { }
    public void ActivePitchPowerEffect(bool active) { }
    public void ActiveHitPowerEffect(bool active) { }
    public void RefreshShadow() { }
    public Vector3 GetPitchHandPos() => default!;
    public bool IsSwitchBatter() => default!;
    public void IncPitchCount() { }
    public void IncPitchCount(int count) { }
    public void CalcStaminaByBall() { }
    public void UseStamina(float s) { }
    public void IncStamina(float s) { }
    public void UpdateStamina() { }
}
