using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public sealed partial class JudgementFormationBehaviour
{
    public JudgementFormationBehaviour(Judge judge, E_PLAYER_POSITION judgeRole, JUDGEMENT_FORMATION_BEHAVIOUR_TYPE type, Vector3 startPos, float startTime, bool isFlyOut, bool isRewind) { }
    public JUDGEMENT_FORMATION_BEHAVIOUR_TYPE BehavType { get; private set; }
    public Judge Judgement { get; private set; } = new();
    public float Behav_StartTime { get; private set; }
    public float Behav_EndTime { get; private set; }
    public E_PARAMETER_JUDGE MotionParameter { get; private set; }
    public bool IsStart { get; private set; }
    public bool IsEnd { get; private set; }
}
