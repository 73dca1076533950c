namespace Ballclub;

// What client and servers tell each other about the missions of the day and the week. Each record writes itself and reads
// what it wrote.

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

/// <summary>The missions of a tab, and how long they are on.</summary>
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

/// <summary>What a mission has paid: points, and money in the account's new totals.</summary>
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

/// <summary>The boxes of a counter of points that were opened, by the points that each needs.</summary>
public sealed record OpenedBoxes(int Counter, List<int> Points)
{
    public static OpenedBoxes Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static box => box.ReadInt32()));

    public void Write(BodyWriter to)
    {
        to.Serialize(Counter);
        to.SerializeList(Points, static (to, points) => to.Serialize(points));
    }
}

/// <summary>The box for so many points of a counter shall open.</summary>
public readonly record struct BoxClaim(int Counter, int Points)
{
    public static BoxClaim Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Counter);
        to.Serialize(Points);
    }
}

/// <summary>A box opens, and this was in it.</summary>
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

/// <summary>A mission has come further.</summary>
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
