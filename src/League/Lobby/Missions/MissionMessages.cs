namespace Ballclub;

// Messages between client and servers about daily and weekly missions. The Read and Write of each record must match.

public readonly record struct MissionState(int Mission, int Count, bool IsRewarded)
{
    public static MissionState Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadBoolean());

    public void Write(BodyWriter to)
    {
        to.Serialize(Mission);
        to.Serialize(Count);
        to.Serialize(IsRewarded);
    }
}

/// <summary>The missions of a tab, and how long they last.</summary>
public sealed record MissionTabState(byte Tab, int SecondsLeft, List<MissionState> Missions)
{
    public static MissionTabState Read(PacketRead body) => new(body.ReadByte(), body.ReadInt32(), body.ReadList(MissionState.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Tab);
        to.Serialize(SecondsLeft);
        to.SerializeList(Missions, static (to, mission) => mission.Write(to));
    }
}

/// <summary>The reward of a mission: points, and the account's new amounts of money.</summary>
public readonly record struct MissionPaid(int Mission, int Points, int Gold, int Cash)
{
    public static MissionPaid Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Mission);
        to.Serialize(Points);
        to.Serialize(Gold);
        to.Serialize(Cash);
    }
}

/// <summary>The opened boxes of a point counter. Each box is identified by the points that it needs.</summary>
public sealed record OpenedBoxes(int Counter, List<int> Points)
{
    public static OpenedBoxes Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static box => box.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(Counter);
        to.SerializeList(Points, static (to, points) => to.Serialize(points));
    }
}

/// <summary>Asks to open the box that needs this many points of a counter.</summary>
public readonly record struct BoxClaim(int Counter, int Points)
{
    public static BoxClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Counter);
        to.Serialize(Points);
    }
}

/// <summary>The content of a box that has been opened.</summary>
public readonly record struct BoxReward(int Counter, int Points, int Item, int Count)
{
    public static BoxReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Counter);
        to.Serialize(Points);
        to.Serialize(Item);
        to.Serialize(Count);
    }
}

/// <summary>The new count of a mission, and the one before.</summary>
public readonly record struct MissionProgress(int Mission, int Now, int Before)
{
    public static MissionProgress Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Mission);
        to.Serialize(Now);
        to.Serialize(Before);
    }
}
