using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class GameDirection
{
    public float directionPlayTime { get; set; }
    public float directionTime { get; set; }
    public IngameDirectionType nextDirectionType { get; set; } = default!;
    public Action<IngameDirectionType>? Callback_PlayDirection { get; set; }
    public void Initialize() { }
    public void Clear() { }
    public void Update() { }
    public float PlayDirection(IngameDirectionType type, bool mirror = false, E_PLAYER_POSITION position = E_PLAYER_POSITION.TOTAL, bool Link = false) => default!;
    public float PlayDirection(List<IngameDirectionConditionData> rows, E_PLAYER_POSITION position) => default!;
    public void PlayDirectionMotion(int target, E_PLAYER_POSITION position, string motion, DirectionSetPositionType setPosition, DirectionPlayerPartsType parts) { }
    public bool isDirectionCondition(int condition, int value) => default!;
    public Match.Player? GetDirectionTargetPlayer(int target, E_PLAYER_POSITION position, out bool isPitcher) { isPitcher = default!; return default!; }
}
