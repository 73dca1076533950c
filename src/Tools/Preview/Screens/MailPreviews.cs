/*
 * Opens the mailbox, a single mail and the box of received items with sample contents. Each of the
 * three Open methods signs in, prepares its data, initialises the box and then applies it. The
 * mailbox takes its mail from the shared MailManager, while the other two boxes are handed theirs.
 * Item and Card build contents for both of those.
 */
namespace Ballclub.Tools;

// Sample mail: none, a normal amount, and more than anybody should have.

sealed class MailBoxUIPreview
{
    public void Usual(MailBoxUI box) => Open(box, (11, false, -1), (3, false, 1800), (9, false, 86400 * 20), (1, true, -1), (8, true, 86400 * 3));
    public void Empty(MailBoxUI box) => Open(box);
    /// <summary>
    /// Kinds run through 1 to 12, every third mail is received, and mails with an odd i have a
    /// time: i = 5 gives kind 6, received, 15000 seconds.
    /// </summary>
    public void Full(MailBoxUI box) => Open(box, [.. Enumerable.Range(0, 40).Select(static i => (i % 12 + 1, i % 3 == 2, i % 2 == 0 ? -1 : 3000 * i))]);

    static void Open(MailBoxUI box, params (int Kind, bool IsReceived, int Seconds)[] mails)
    {
        MadeUpClub.SignIn();
        MailManager.Inst.Initialize();
        long id = 0;
        // Ids start at 1. A negative time sets the flag before it, and the number itself is passed
        // on too.
        foreach (var (kind, isReceived, seconds) in mails) MailManager.Inst.AddMailBase(++id, kind, kind != 1, isReceived, seconds < 0, seconds);
        box.Init();
        box.Apply();
        box.UpdateButtons();
    }
}

sealed class MailDetailBoxUIPreview
{
    public void Items(MailDetailBoxUI box) => Open(box, 11, false, "", Item(901, 10000), Item(202, 1));
    public void Cards(MailDetailBoxUI box) => Open(box, 10, false, "", Card(20211101, 1), Item(404, 3));
    public void Received(MailDetailBoxUI box) => Open(box, 3, true, "", Card(20211101, 1), Item(404, 3));
    public void Notice(MailDetailBoxUI box) => Open(box, 1, false, "");
    public void Long(MailDetailBoxUI box) => Open(box, 1, false, string.Join(' ', Enumerable.Repeat("The floodlights of the old park are repaired, and every club plays at home again.", 14)),
        [.. Enumerable.Range(601, 8).Select(static item => Item(item, 99999))]);

    internal static PackageContentInfo Item(int id, int count) => new(PackageContentType.Item, id, count);
    internal static PackageContentInfo Card(int id, int count) => new(PackageContentType.PlayerCard, id, count);

    static void Open(MailDetailBoxUI box, int kind, bool isReceived, string text, params List<PackageContentInfo> contents)
    {
        MadeUpClub.SignIn();
        // The third argument follows from the contents, so it is false for a mail without any, as
        // in Notice.
        var mail = new MailBase(1, kind, contents.Count > 0, isReceived, kind != 3, 90000);
        mail.SetPackageContents(contents);
        mail.SetCustomString(text);
        mail.SetWroteDate(46000.75);
        box.Init();
        box.Apply(mail);
    }
}

sealed class ItemReceiveBoxUIPreview
{
    public void Two(ItemReceiveBoxUI box) => Open(box, MailDetailBoxUIPreview.Item(901, 10000), MailDetailBoxUIPreview.Item(202, 1));
    public void Many(ItemReceiveBoxUI box) => Open(box, [MailDetailBoxUIPreview.Card(20211101, 2), .. Enumerable.Range(601, 8).Select(static item => MailDetailBoxUIPreview.Item(item, 12))]);
    public void Nothing(ItemReceiveBoxUI box) => Open(box);

    static void Open(ItemReceiveBoxUI box, params List<PackageContentInfo> contents)
    {
        MadeUpClub.SignIn();
        box.Init();
        box.Apply(contents, ItemReceiveType.Mail, isReceived: false);
    }
}
