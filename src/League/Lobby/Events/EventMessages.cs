using Ballclub.EventContents;

namespace Ballclub;

// The events of a player on their way between his client and the game server.

/// <summary>An event that runs. Its dates are those of the clock on the wall, its seconds count from now.</summary>
/// <param name="Uid">Of this time; an event comes back under another one.</param>
/// <param name="Table">Its row in the table of events.</param>
public sealed record RunningEvent(int Uid, int Table, eEventType Type, double Start, double End, int SecondsToStart, int SecondsToEnd, int SecondsToClose)
{
    public static RunningEvent Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), (eEventType)body.ReadInt32(), body.ReadDouble(), body.ReadDouble(),
        body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Uid);
        to.Serialize(Table);
        to.Serialize((int)Type);
        to.Serialize(Start);
        to.Serialize(End);
        to.Serialize(SecondsToStart);
        to.Serialize(SecondsToEnd);
        to.Serialize(SecondsToClose);
    }
}

/// <summary>How often the player has come to an event, and when he may come again.</summary>
public readonly record struct Attendance(int Event, int SecondsToNext, int Day)
{
    public static Attendance Read(PacketRead body)
    {
        var read = new Attendance(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());
        // Two fields that mean nothing any more.
        body.ReadInt32();
        body.ReadByte();
        return read;
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.Serialize(SecondsToNext);
        to.Serialize(Day);
        to.Serialize(0);
        to.Serialize((byte)0);
    }
}

/// <summary>The player comes to an event, for the day that he names.</summary>
public readonly record struct EventVisit(int Event, int Day)
{
    public static EventVisit Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.Serialize(Day);
    }
}

/// <summary>The gift of a day on which the player came.</summary>
public readonly record struct AttendanceReward(int Event, int Day, int SecondsToNext, int Item, int Count)
{
    public static AttendanceReward Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        foreach (int value in (ReadOnlySpan<int>)[Event, Day, SecondsToNext, Item, Count]) to.Serialize(value);
    }
}

/// <summary>How often the player has taken each offer of an event.</summary>
public sealed record ExchangeCounts(int Event, List<(int Sequence, int Count)> Offers)
{
    public static ExchangeCounts Read(PacketRead body) => new(body.ReadInt32(), body.ReadList(static offer => (offer.ReadInt32(), offer.ReadInt32())));

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.SerializeList(Offers, static (to, offer) =>
        {
            to.Serialize(offer.Sequence);
            to.Serialize(offer.Count);
        });
    }
}

/// <summary>An offer of an event shall be taken so many times at once.</summary>
public readonly record struct ExchangeOrder(int Event, int Sequence, int Times)
{
    public static ExchangeOrder Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.Serialize(Sequence);
        to.Serialize(Times);
    }
}

/// <summary>What an exchange took and what it gave: items with their counts.</summary>
public sealed record ExchangeOutcome(int Event, int Sequence, List<ItemUnit> Paid, List<ItemUnit> Received)
{
    public static ExchangeOutcome Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32(), body.ReadList(ItemUnit.Read), body.ReadList(ItemUnit.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.Serialize(Sequence);
        to.SerializeList(Paid, static (to, unit) => unit.Write(to));
        to.SerializeList(Received, static (to, unit) => unit.Write(to));
    }
}
