using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class JudgementFormationManager
{
    public JudgementFormationManager(JudgeManager judgeMgr) { }
    public float CurTime;
    public void OnEvent(JUDGEMENT_FORMATION_EVENT eType, bool isFlyOut = false, bool isRewind = false) { }
    public void OnEvent(JUDGEMENT_FORMATION_EVENT eType, E_PLAYER_POSITION judgeRole, bool isFlyOut = false, bool isRewind = false) { }
    public void PlayAct_Judgement(float time) { }
    public void Reset() { }
}
