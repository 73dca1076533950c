using Ballclub.Items;

namespace Ballclub;

// Messages between client and servers about mail. The Read and Write of each record must match.

/// <summary>A mail as the mailbox lists it.</summary>
public readonly record struct MailLine(long Mail, int Kind, bool IsReceived, bool HasContents, bool IsUnlimited, int SecondsLeft)
{
    public static MailLine Read(PacketRead body) => new(body.ReadInt64(), body.ReadInt32(), body.ReadBoolean(), body.ReadBoolean(), body.ReadBoolean(), body.ReadInt32());

    public void Write(BodyWriter to)
    {
        to.Serialize(Mail);
        to.Serialize(Kind);
        to.Serialize(IsReceived);
        to.Serialize(HasContents);
        to.Serialize(IsUnlimited);
        to.Serialize(SecondsLeft);
    }
}

public sealed record MailPage(int Number, List<MailLine> Mails)
{
    public static MailPage Read(PacketRead body)
    {
        int number = body.ReadInt32();
        body.ReadInt32();
        return new MailPage(number, body.ReadList(MailLine.Read));
    }

    public void Write(BodyWriter to)
    {
        to.Serialize(Number);
        // An unused field.
        to.Serialize(0);
        to.SerializeList(Mails, static (to, mail) => mail.Write(to));
    }
}

/// <summary>A mail that the player reads.</summary>
public sealed record MailOpened(long Mail, double Sent, string Words, List<ItemGain> Contents)
{
    public static MailOpened Read(PacketRead body) => new(body.ReadInt64(), body.ReadDouble(), body.ReadString(), body.ReadList(ItemGain.Read));

    public void Write(BodyWriter to)
    {
        to.Serialize(Mail);
        to.Serialize(Sent);
        to.Serialize(Words);
        to.SerializeList(Contents, static (to, gain) => gain.Write(to));
    }
}

/// <summary>The mails whose contents the player has received, and all these contents.</summary>
public sealed record MailsReceived(List<long> Mails, List<ItemGain> Contents)
{
    /// <summary>The server refuses a request for more.</summary>
    public const int Most = 5;

    public static MailsReceived Read(PacketRead body) => new(body.ReadList(static mail => mail.ReadInt64()), body.ReadList(ItemGain.Read));

    public void Write(BodyWriter to)
    {
        to.SerializeList(Mails, static (to, mail) => to.Serialize(mail));
        to.SerializeList(Contents, static (to, gain) => gain.Write(to));
    }
}
