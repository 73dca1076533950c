using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub.Match;

public sealed partial class ChangeManager
{
    public PlayerChangeData? mainPlayer { get; private set; }
    public List<PlayerChangeData> subPlayers { get; private set; } = [];
    public PlayerChangeData[]? mainPlayers { get; private set; }
    public List<PlayerChangeData> subPitchers { get; private set; } = [];
    public List<PlayerChangeData> subBatters { get; private set; } = [];
    public List<int> changeIDs { get; private set; } = [];
    public bool isStart { get; private set; }
    public Team? changeTeam { get; private set; }
    public bool isAttack { get; private set; }
    public void Start(bool isAttack) { }
    public void Reset() { }
    public void Clear() { }
    public void Destroy() { }
    public bool Change(int inID, int outID) => default!;
    public PlayerChangeData? FindPlayer(int cardTID) => default!;
    public PlayerChangeData? FindSubPlayer(int cardTID) => default!;
    public bool PositionChange(PlayerChangeData inSlot, PlayerChangeData outSlot) => default!;
    public bool PlayerChange(PlayerChangeData inSlot, PlayerChangeData outSlot) => default!;
    public bool ChangeComplete(out List<ChangeData> changes) { changes = default!; return default!; }
    public bool ChangeComplete(byte inning, out List<ChangeData> changes) { changes = default!; return default!; }
    public bool IsChangedPlayer(int cardTID) => default!;
    public bool IsChanged() => default!;
    public Player? GetAttacker(BaseType baseType) => default!;
    public Player? GetDefender(PlayerPosition position) => default!;
    public List<Player> GetChangeableSubBatters(Team team) => default!;
    public List<Player>? GetChangeableSubPitchers(Team team) => default!;
}
