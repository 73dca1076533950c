using Ballclub.Match;
using Ballclub.Platform.Base;
using System.Numerics;

namespace Ballclub;

public sealed partial class PlayerManager
{
    public PlayerManager(GameManager gameMgr) { }
    public List<PlayerHash>? listHomePlayer { get; private set; }
    public List<PlayerHash>? listAwayPlayer { get; private set; }
    public Match.Player? pitcher { get; private set; }
    public Match.Player? batter { get; private set; }
    public void Initialize(bool isSimulator) { }
    public bool Load() => default!;
    public void Update() { }
    public void Destroy() { }
    public void CreateBatter() { }
    public void CreateRunner(E_PLAYER_POSITION role, int cardTID) { }
    public void CreatePitcher() { }
    public void CreateDefender() { }
    public Actor? CreateDirectingPlayer(Match.Player player, bool isPitcher) => default!;
    public bool CreatePlayer(Match.Player player, E_PLAYER_POSITION role, bool isLeftHand, bool isAttack) => default!;
    public Match.Player? GetPlayer(E_PLAYER_POSITION role) => default!;
}
