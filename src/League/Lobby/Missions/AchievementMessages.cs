namespace Ballclub;

/// <summary>How far a player is with a long-term goal.</summary>
/// <param name="Steps">
/// The number of steps whose reward has been received. In the message that a step is reached, it is the number of the step before.
/// </param>
public readonly record struct AchievementProgress(int Goal, byte Steps, int Count)
{
    public static AchievementProgress Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Goal);
        to.Serialize(Steps);
        to.Serialize(Count);
    }
}

/// <summary>Asks for the reward of a step.</summary>
public readonly record struct AchievementClaim(int Goal, byte Step)
{
    public static AchievementClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Goal);
        to.Serialize(Step);
    }
}

/// <summary>The reward that the player has received for a step of a goal.</summary>
public readonly record struct AchievementReward(int Goal, byte Step, int Item, int Count)
{
    public static AchievementReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Goal);
        to.Serialize(Step);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}
