/*
 * Tests the mailbox through the requests of a client: listing, opening, receiving and removing
 * mails. Arrange writes mails straight into the database, and the answers and the notices in marks
 * show what the server makes of them. A new club starts with one welcome mail, which the expected
 * counts include. Dates are day numbers, so 44001 lies in the past and 99000 far ahead.
 */
using Ballclub.Net;
using Ballclub.Servers.Clubs;

namespace Ballclub.Tests;

/// <summary>The contents of a mail belong to one player and are given to him once.</summary>
public sealed class MailTests : PlayerTest
{
    WireClient Found(string device)
    {
        var line = rig.Connect();
        line.Login(rig.SignIn(device));
        Assert.Equal(0, Ask(line, PROTOCOL_TYPE.R_ACCOUNT_CREATE, static w => w.Serialize(1)).ReadByte());
        // The messages that follow the founding of a club are taken off the line, so that the next
        // answer isn't preceded by them.
        for (int i = 0; i < 6; i++) line.Receive();
        return line;
    }

    /// <summary>The answer. Other messages may come before it.</summary>
    static PacketRead Ask(WireClient line, PROTOCOL_TYPE id, Action<BodyWriter>? write = null)
    {
        line.Send(id, write);
        PacketRead message;
        do message = line.Receive()!;
        while (IsNews(message));
        Assert.Equal(id + 1, (PROTOCOL_TYPE)message.GetPacketType());
        return message;
    }

    List<(long Id, bool IsReceived)> List(int page = 1)
    {
        var answer = Ask(PROTOCOL_TYPE.R_MAIL_LIST, w => w.Serialize(page));
        Assert.Equal((page, 0), (answer.ReadInt32(), answer.ReadInt32()));
        var mails = new List<(long, bool)>();
        for (int n = answer.ReadByte(); n > 0; n--)
        {
            mails.Add((answer.ReadInt64(), answer.ReadInt32() > 0 && answer.ReadByte() != 0));
            // Unused fields are read too, because the next mail starts right behind this one.
            answer.ReadByte();
            answer.ReadByte();
            Assert.True(answer.ReadInt32() > 0);
        }
        return mails;
    }

    static void Write(BodyWriter to, params long[] mails)
    {
        to.Serialize((byte)mails.Length);
        foreach (long mail in mails) to.Serialize(mail);
    }

    /// <summary>The mails whose contents were received, or the code of the refusal.</summary>
    static string Receive(WireClient line, params long[] mails)
    {
        var answer = Ask(line, PROTOCOL_TYPE.R_MAIL_RECV, w => Write(w, mails));
        // Ids and refusals both become text, such as "101 103" or "AlreadyDone", so one list can
        // hold the outcomes of several requests.
        return answer.ReadByte() is var code and not 0 ? $"{(ResultCode)code}" : string.Join(' ', Enumerable.Range(0, answer.ReadByte()).Select(_ => answer.ReadInt64()));
    }

    [Fact]
    public void Only_the_owner_of_a_mail_receives_its_contents_in_time_and_once()
    {
        long mail = Assert.Single(List()).Id;
        using var other = Found("another device with its own secret");
        // To a stranger the mail looks as if it were gone, and his attempt leaves it untouched for
        // its owner below.
        Assert.Equal("AlreadyDone", Receive(other, mail));
        Assert.Equal((int)ResultCode.TooLate, Ask(other, PROTOCOL_TYPE.R_MAIL_VIEW, w => w.Serialize(mail)).ReadByte());
        // No mail and six mails are both refused. A mail that is named twice is given once, and
        // after that it is used up.
        Assert.Equal(["NotValid", "NotValid", $"{mail}", "AlreadyDone"], [Receive(client), Receive(client, 1, 2, 3, 4, 5, 6), Receive(client, mail, mail), Receive(client, mail)]);

        // There is no room for the card in the first mail, and the second one has expired. Neither of them
        // prevents the third from being received.
        Arrange($"""
            INSERT INTO mail VALUES (101, ?1, 10, 44000, NULL, '', 0); INSERT INTO enclosure SELECT 101, 4, 20051401, 1 FROM account WHERE id = ?1;
            INSERT INTO mail VALUES (102, ?1, 3, 44000, 44001, '', 0); INSERT INTO mail VALUES (103, ?1, 3, 44000, 99000, '', 0);
            INSERT INTO card (account, card, obtained) VALUES {string.Join(',', Tables.Players.All.Where(static card => card.teamGroupTID != 1).Take(74).Select(static card => $"(?1, {card.playerTID}, 44000)"))}
            """);
        // A request for several mails succeeds with those that can be received. Asked for alone,
        // each of the others gives its reason.
        Assert.Equal(["103", "Full", "TooLate"], [Receive(client, 101, 102, 103), Receive(client, 101), Receive(client, 102)]);
        // One of the 74 added cards goes, which makes room for the enclosed one. The refusal
        // before has not used up the mail.
        Arrange("DELETE FROM card WHERE card IN (SELECT card FROM card WHERE account = ?1 AND obtained = 44000 LIMIT 1)");
        Assert.Equal("101", Receive(client, 101));
    }

    [Fact]
    public void The_mailbox_has_pages_with_the_newest_mails_first_and_without_expired_ones()
    {
        // Mails 101 to 139 are 39, of which the odd ones are already received. Mail 200 has
        // expired.
        Arrange("""
            WITH RECURSIVE n(i) AS (SELECT 101 UNION ALL SELECT i + 1 FROM n WHERE i < 139) INSERT INTO mail SELECT i, ?1, 1, 44000, NULL, '', i % 2 FROM n;
            INSERT INTO mail VALUES (200, ?1, 3, 44000, 44001, '', 0)
            """);
        var pages = Enumerable.Range(1, 3).Select(List).ToArray();
        // With the welcome there are 40, which fill two pages of 20. The expired mail would have
        // made a third.
        Assert.Equal([20, 20, 0], pages.Select(static page => page.Count));
        Assert.Equal((139, true), pages[0][0]);
        // The notice counts the mails whose contents can still be received: 19 of these, and the welcome to a new club.
        Assert.Equal((20, 0), marks[NType.nMAIL]);
        // Removes the received mails, so 20 are left and fit on the first page.
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_MAIL_REMOVE).ReadByte());
        Assert.All(List(), static mail => Assert.False(mail.IsReceived));
        // A mail without contents counts as received when it is opened.
        Assert.Equal(0, Ask(PROTOCOL_TYPE.R_MAIL_VIEW, static w => w.Serialize(138L)).ReadByte());
        Assert.Equal((138, true), List()[0]);
    }

    [Fact]
    public void A_mail_no_longer_counts_in_the_notice_from_the_moment_it_expires()
    {
        // The mail ends 20 seconds into the day: 19 seconds are too few, 2 more are enough.
        Arrange($"INSERT INTO mail VALUES (102, ?1, 3, 44000, {rig.Moment.Date.AddSeconds(20).ToOADate()}, '', 0)");
        rig.Now += 19;
        // The missions don't matter here. Waiting for the answer makes the client read any notice
        // that comes before it.
        Ask(PROTOCOL_TYPE.R_MISSION_LIST, static w => w.Serialize((byte)1));
        Assert.False(marks.ContainsKey(NType.nMAIL));
        rig.Now += 2;
        rig.Step();
        Ask(PROTOCOL_TYPE.R_MISSION_LIST, static w => w.Serialize((byte)1));
        // Only the welcome mail is left to count.
        Assert.Equal((1, 0), marks[NType.nMAIL]);
    }
}
