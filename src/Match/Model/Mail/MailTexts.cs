/*
 * Looks up a mail's title and description at each access, by the string IDs in its row.
 */
namespace Ballclub;

public static class MailTexts
{
    extension(MailData mail)
    {
        public string mailTitle => Manage.Utility.GetString(mail.titleStringID);
        public string mailDesc => Manage.Utility.GetString(mail.descStringID);
    }
}
