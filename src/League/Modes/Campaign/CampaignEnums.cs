namespace Ballclub.Campaign;

/// <summary>How a stage is presented.</summary>
public enum ModeType { None, Team, Batter, Pitcher, Tutorial, Max }

/// <summary>What the player does in a stage.</summary>
public enum PlayRule { Play, Batter, Pitcher }

public enum BallCountRule { Normal, FullCount, ClearAllCount, ClearOutCount }

/// <summary>What a goal counts.</summary>
public enum QuestType
{
    None = -1,
    Win, GetScore, SubScore, DifferenceScore, Batting, Hit, Hit_1Base, Hit_2Base, Hit_3Base, Bunt, Homerun, Steal,
    PerfectPitching, Strike, MissHit, DoublePlay, TriplePlay, StrikeOut, Max
}

public enum QuestOperationType { None = -1, OrUnder, OrAbove }

/// <summary>A goal of a stage; the stage says how many.</summary>
public sealed class QuestData
{
    [Valid("-1..14 17")] public QuestType type;
    [Valid("-1..1")] public QuestOperationType operationType;
    public int conditionStringID;

    public bool isValid => type is >= QuestType.Win and < QuestType.Max;
}
