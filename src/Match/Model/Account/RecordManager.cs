namespace Ballclub;

/// <summary>The user's ranking and statistics in each kind of game.</summary>
public sealed partial class RecordManager : Singleton<RecordManager>
{
    public enum GameType { BasicMode, RankingBattle_Simul, RankingBattle_Network, Max }

    RecordManager() => Initialize();

    public int ranking { get; set; }
    public UserRecord[] userRecord { get; private set; } = [];

    public void Initialize() => userRecord = [new(), new(), new()];
}
