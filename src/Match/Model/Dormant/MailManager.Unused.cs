/*
 * Tells whether there is mail, and removes it by its UID or by the object itself.
 */
namespace Ballclub;

public sealed partial class MailManager
{
    public bool isValid => count > 0;
    public void RemoveMailBase(long mailUID) => lstBase.RemoveAll(mail => mail.mailUID == mailUID);
    public void RemoveMailBase(MailBase mail) => lstBase.Remove(mail);
}
