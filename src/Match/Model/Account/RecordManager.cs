namespace Ballclub;

/// <summary>The user's standing and figures in each kind of game.</summary>
public sealed class RecordManager : Singleton<RecordManager>
{
    public enum GameType { BasicMode, RankingBattle_Simul, RankingBattle_Network, Max }

    RecordManager() => Initialize();

    public int ranking { get; set; }
    public int rankingPoint { get; set; }
    public UserRecord[] userRecord { get; private set; } = [];

    public void Initialize() => userRecord = [new(), new(), new()];
    public void ResetRecords() => Initialize();

    public void SetUserRecordByType(GameType gameType, UserRecord.Type type, float value) => GetRecordByGameType(gameType)?.SetValue(type, value);
    public UserRecord? GetRecordByGameType(GameType gameType) => (uint)gameType < (uint)userRecord.Length ? userRecord[(int)gameType] : null;
    public int GetTotalWin(UserRecord.Type type) => (int)userRecord.Sum(record => record.GetValue(type));
}
