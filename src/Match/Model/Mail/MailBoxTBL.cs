/*
 * Finds the row for a kind of mail; if an ID occurs twice, the last row wins.
 */
namespace Ballclub;

public sealed class MailBoxTBL : ListTable<MailBoxTBL, MailData>
{
    MailBoxTBL() { }

    public static MailData? GetMailDataByID(int mailTID) => Inst.lstData.FindLast(row => row.mailTID == mailTID);
}
