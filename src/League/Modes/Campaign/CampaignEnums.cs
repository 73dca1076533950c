namespace Ballclub.Campaign;

/// <summary>How a stage is presented.</summary>
public enum ModeType { None, Team, Batter, Pitcher, Tutorial, Max }

/// <summary>What the player does in a stage.</summary>
public enum PlayRule { Play, Batter, Pitcher }

/// <summary>Players' files contain these numbers, so they must not change.</summary>
public enum BallCountRule { Normal = 0, FullCount = 1, ClearAllCount = 2, ClearOutCount = 3 }

/// <summary>What a goal counts. Players' files contain these numbers, so they must not change.</summary>
public enum QuestType
{
    None = -1,
    Win = 0, GetScore = 1, SubScore = 2, DifferenceScore = 3, Batting = 4, Hit = 5, Hit_1Base = 6, Hit_2Base = 7,
    Hit_3Base = 8, Bunt = 9, Homerun = 10, Steal = 11, PerfectPitching = 12, Strike = 13, MissHit = 14, DoublePlay = 15,
    TriplePlay = 16, StrikeOut = 17, Max,
}

public enum QuestOperationType { None = -1, OrUnder, OrAbove }

/// <summary>A goal of a stage. The stage says how many are needed.</summary>
public sealed class QuestData
{
    [Valid("-1..14 17")] public QuestType type;
    [Valid("-1..1")] public QuestOperationType operationType;
    public int conditionStringID;

    public bool isValid => type is >= QuestType.Win and < QuestType.Max;
}
