using Ballclub.EventContents;

namespace Ballclub;

// Messages between client and game server about a player's events.

/// <summary>An event that is running. Its dates are in the player's local time, and its seconds count from now.</summary>
/// <param name="Uid">The number of this run of the event. When the event comes back, it gets another one.</param>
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
        // Two fields that are no longer used.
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

/// <summary>A player's visit to an attendance event, with the number of the day whose gift he wants.</summary>
public readonly record struct EventVisit(int Event, int Day)
{
    public static EventVisit Read(PacketRead body) => new(body.ReadInt32(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Event);
        to.Serialize(Day);
    }
}

/// <summary>The gift for a day on which the player came.</summary>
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

/// <summary>Asks to take an offer of an event once or several times.</summary>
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

/// <summary>The result of an exchange: the items that it took and those that it gave, with their counts.</summary>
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
