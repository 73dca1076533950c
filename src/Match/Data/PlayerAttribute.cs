using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class PlayerAttribute
{
    public PlayerAttribute(Player player) { }
    public Player player { get; private set; } = default!;
    public PlayerPitchStat[] pitchValue { get; private set; } = [];
    public PlayerReportPitcherData? reportPitcher { get; private set; }
    public ActorAttribute? actorAttrib { get; set; }
    public CorrectionScoreBallanceData? correctionData { get; private set; }
    public void Init(Player player) { }
    public void SetActorAttribute(ActorAttribute block) { }
    public float GetAttrib(ActorAttributeType type) => default!;
    public int GetStat(PlayerDetailStat stat, bool bAI) => default!;
    public float GetStat(PlayerStat stat, bool bAI) => default!;
    public int GetPositionPenaltyStatValue(PlayerDetailStat stat) => default!;
    public int GetCorrectionScoreBallanceValue(PlayerDetailStat stat) => default!;
    public bool IsOverStat(PlayerDetailStat stat) => default!;
    public float GetOverStatRatio(PlayerDetailStat stat) => default!;
    public float GetPitchStat(PitchType pitch, PitchStatType statType, bool bAI) => default!;
    public float GetPitchStat(int pitchTID, PitchStatType statType, bool bAI) => default!;
    public float GetReduceStatByStamina(PitchStatType statType) => default!;
    public float GetPositionPenaltyPitchStatValue(PitchStatType statType) => default!;
    public int GetCorrectionScoreBallancePitchValue(PitchStatType statType) => default!;
    public PlayerPitchStat? GetAddedPitch(PitchType slot, bool bAI) => default!;
    public PlayerPitchStat? GetPitch(int pitchTID, bool bAI) => default!;
    public PlayerPitchStat? GetPitch(PitchType slot, bool bAI) => default!;
    public int GetPitchTID(PitchType slot) => default!;
    public PitchType GetPitchTypeByID(int pitchTID) => default!;
    public PitchType GetFirstPitchType() => default!;
    public int GetFirstPitchTID() => default!;
    public int GetRandomPitchTID() => default!;
    public PitchType GetRandomPitchType() => default!;
    public int GetRandomPitchCourse(bool isStrike) => default!;
    public Vector2 GetRandomPitchPos(float P_Control) => default!;
    public Vector2 GetRandomPitchPos(bool isStrike, float P_Control) => default!;
    public Vector2 GetRandomPitchPos(int course, float P_Control) => default!;
    public void RefreshAttributes(CorrectionScoreBallanceData? correction) { }
    public void RefreshAttributes() { }
    public void RefreshAttributes_Batter(bool bAI) { }
    public void RefreshAttributes_Runner(bool bAI) { }
    public void RefreshAttributes_Pitcher() { }
    public void RefreshAttributes_Defender(bool bAI) { }
}
