using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class DFieldFormationManager
{
    public DFieldFormationManager(DefenseManager cm) { }
    public bool Formation1BOnBase { get; private set; }
    public bool Formation3BOnBase { get; private set; }
    public FormationData? CurFormationShiftData { get; private set; }
    public void Reset(bool ResetBaseOwner, bool ResetRecivedPacket) { }
    public void Update(float CurTime, DPlayer? thisPlayerOnly = null) { }
    public void PlayAct(float CurTime) { }
    public void ReCalcCurTime(float CurTime) { }
    public void OnFormationShift(FormationData Data, bool bHomerunFormation, RunnerAI? runner1B, RunnerAI? runner3B) { }
    public void SetFieldFormation_ByHost(bool flag) { }
    public bool IsFormationHost() => default!;
    public FIELD_FORMATION_EVENT GetCurEvent() => default!;
    public void SetRunnerParameterBase(MBaseType Base) { }
    public void AddFormationBehaviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime, int parameter = -1) { }
    public void ReserveFormationBehaviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime) { }
    public void AddLocalBeahviour(DPlayer? player, FIELD_FORMATION_BEHAVIOUR action, Vector3 targetPos, float startTime) { }
    public void RemoveReserveFormationBehaviour(DPlayer? player, float fTime, bool noUpdate) { }
    public void RemoveReserveCatchEndBehaviour(DPlayer? player) { }
    public DFieldFormationBehaviour? GetFormationBehaviour(DPlayer? player) => default!;
    public DFieldFormationBehaviour? GetLocalFormationBehaviour(DPlayer? player) => default!;
    public DFieldFormationBehaviour? GetReserveFormationBehaviour(DPlayer? player) => default!;
    public DPlayer? GetBaseOwner(MBaseType Base, bool bSecond) => default!;
    public void SetBaseOwner(MBaseType Base, DPlayer? player) { }
    public void SetSecondaryBaseOwner(MBaseType Base, DPlayer? player) { }
    public MBaseType GetOwnBase(DPlayer? player) => default!;
    public void RemoveFromSecondBase(DPlayer player) { }
    public void SetBaseCoverLevel(MBaseType targetBase, DEFENSE_BASE_COVER_LEVEL level) { }
    public DEFENSE_BASE_COVER_LEVEL GetBaseCoverLevel(MBaseType targetBase) => default!;
    public void SetupToughCoverNeedBase() { }
    public bool NeedToughBaseCover(MBaseType Base) => default!;
    public void RecieveFormationBehaviour(EventFormationBehav eFBehav) { }
    public void OnEvent(FIELD_FORMATION_EVENT eType) { }
    public void CheckPitcherHustleAtion(bool isRewind) { }
    public void OnEventPlayer(FIELD_FORMATION_EVENT eType, DPlayer? p, MBaseType Base = MBaseType.None, float startDelay = 0) { }
}
