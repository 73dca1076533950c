namespace Ballclub.Campaign;

// Messages between client and servers about the campaign. The Read and Write of each record must match.

/// <summary>A chapter that the player has entered, with the number of stages that he has won there.</summary>
public readonly record struct ChapterProgress(int Chapter, int Cleared, bool IsRewarded)
{
    public static ChapterProgress Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadByte() != 0);

    public void Write(BodyWriter to)
    {
        to.Serialize(Chapter);
        to.Serialize(Cleared);
        to.Serialize(IsRewarded);
    }
}

/// <summary>A stage that was won at least once. It has two rewards: one for clearing it, and an extra one.</summary>
public readonly record struct StageProgress(int Stage, bool IsComplete, bool IsClearRewarded, bool IsRewarded)
{
    public static StageProgress Read(PacketRead body)
    {
        var stage = new StageProgress(body.ReadInt32(), body.ReadByte() != 0, body.ReadByte() != 0, body.ReadByte() != 0);
        body.ReadDouble();
        return stage;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Stage);
        to.Serialize(IsComplete);
        to.Serialize(IsClearRewarded);
        to.Serialize(IsRewarded);
        // An unused field.
        to.Serialize(0d);
    }
}

/// <summary>
/// Asks to play a stage with a roster. Where the player controls a single man, LineupIndex is his place. The answer is the same.
/// </summary>
public readonly record struct StageStart(int Stage, byte Roster, byte LineupIndex)
{
    public static StageStart Read(PacketRead body) => new(body.ReadInt32(), body.ReadByte(), body.ReadByte());

    public void Write(BodyWriter to)
    {
        to.Serialize(Stage);
        to.Serialize(Roster);
        to.Serialize(LineupIndex);
    }
}

/// <summary>The reward of a chapter, or the extra one of a stage: an item, or a card.</summary>
public readonly record struct CampaignReward(int Of, int Id, int Count)
{
    public static CampaignReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Of);
        to.Serialize(Id);
        to.Serialize(Count);
    }
}

/// <summary>The reward for clearing a stage for the first time. Money and experience are the account's new totals.</summary>
public sealed record StageClearReward(int Stage, List<ItemUnit> Items, int Gold, int Cash, int Experience, int Cleared)
{
    public static StageClearReward Read(PacketRead body)
    {
        int stage = body.ReadInt32();
        for (int i = 0; i < 3; i++) body.ReadInt32();
        return new(stage, body.ReadList(ItemUnit.Read), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Stage);
        // Three unused fields.
        for (int i = 0; i < 3; i++) to.Serialize(0);
        to.SerializeList(Items, static (to, item) => item.Write(to));
        to.Serialize(Gold);
        to.Serialize(Cash);
        to.Serialize(Experience);
        to.Serialize(Cleared);
    }
}
