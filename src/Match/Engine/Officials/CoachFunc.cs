using Ballclub.Platform.Base;
using Ballclub.Platform.World;
using System.Numerics;

namespace Ballclub.Vell.Mechanism;

public static partial class CoachFunc
{
    public static SceneObject? CreateCoachObject(E_PLAYER_POSITION role) => default!;
    public static E_PLAYER_POSITION GetTargetCoach(int param) => default!;
    public static Vector3 GetCoachMovePos(CoachPosType posType, bool is1B) => default!;
    public static Vector3 CalcCoachLookDirection(MBaseType ownBase, int posType, Vector3 point) => default!;
    public static FoulReaction CalcFoulReaction(Vector3 coachPos, out float arrivalTime, out bool left) { arrivalTime = default!; left = default!; return default!; }
    public static CoachBehaviour CalcLoseBallReaction(bool is1B, MBaseType Base, out CoachRunSign runSign) { runSign = default!; return default!; }
    public static int EnableRunJudge(RunnerAI? runner, MBaseType targetBase, bool managing, bool forced) => default!;
    public static int EnableRunJudge(MBaseType Base, bool forced) => default!;
}
