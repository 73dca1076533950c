using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class JudgementFormationFunction
{
    public static JUDGEMENT_FORMATION_BEHAVIOUR_TYPE GetBehaviourType_By_HitCatch() => default!;
    public static bool Is_Addtional_Rotate(JUDGEMENT_FORMATION_BEHAVIOUR_TYPE type) => default!;
    public static bool Is_TurnEnd_Situation(JUDGEMENT_FORMATION_BEHAVIOUR_TYPE type) => default!;
    public static bool Is_Runner_RunToBase_Situation(JUDGEMENT_FORMATION_BEHAVIOUR_TYPE type) => default!;
    public static Vector3 SetFairJudgePosition(Judge judge) => default!;
    public static Vector3 Check_FoulFlyOut_NeedToMove(Judge judge) => default!;
}
