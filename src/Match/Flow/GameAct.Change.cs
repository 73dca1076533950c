/*
 * Declares the substitutions of a match: static queries about replacing a pitcher or batter, and
 * an act that keeps a list of changes and a role for each side. GameInterface calls ChangePlayer
 * with the user's team when neither another client nor a server handler takes the request. It then
 * ends the pause and moves the match to the ChangePlayer state.
 */
namespace Ballclub.Match;

public sealed partial class GameAct
{
    public static float GetPitcherChangeProtage(GameManager gameMgr) => default!;
    public static Player? GetPitcherChange(GameManager gameMgr) => default!;
    public static Player? GetPitcherChange_AllStar(GameManager gameMgr) => default!;
    public static float GetBatterChangeProtage(GameManager gameMgr) => default!;
    public static Player? GetBatterChange(GameManager gameMgr) => default!;

    public sealed partial class Change : Act
    {
        public Change(GameManager gameMgr) : base(gameMgr) { }
        /// <summary>
        /// The setter is private but the list isn't read-only, so outside code can add entries
        /// without replacing the list.
        /// </summary>
        public List<ChangeInfo> offenseTeamChangeList { get; private set; } = [];
        public List<ChangeInfo> defenseTeamChangeList { get; private set; } = [];
        public E_PLAYER_POSITION offenseTeamChangeRole { get; private set; } = default!;
        public E_PLAYER_POSITION defenseTeamChangeRole { get; private set; } = default!;
        public ChangeManager manager { get; private set; } = new();
        public bool alreadyChangedDefender { get; private set; }
        public bool CheckChangeAIPlayer() => default!;
        public bool CheckPitcher() => default!;
        public bool CheckBatter() => default!;
        public bool CheckDefender() => default!;
        public bool CheckRunner() => default!;
        public void ChangePlayer(FieldType side, List<ChangeData> changes, int[]? runnerTIDs) { }
        /// <summary>
        /// OnChangePlayerComplete passes three runner ids in base order, with 0 for an empty base.
        /// With a runner only on second, the array is 0, his id, 0.
        /// </summary>
        public void ChangePlayer(Team team, List<ChangeData> changes, int[]? runnerTIDs) { }
        public void SynchRunner(E_PLAYER_POSITION role, int cardTID) { }
        public static void SynchRunner(int runner1B, int runner2B, int runner3B) { }
        public void AddData(Team? team, ChangeInfo? info) { }
        public void SetChangePlayerRole(bool isAttack, E_PLAYER_POSITION role) { }
        public void Clear() { }
    }
}
