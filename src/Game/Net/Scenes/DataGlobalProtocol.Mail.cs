using Ballclub.Net;

namespace Ballclub;

public sealed partial class DataGlobalProtocol
{
    void HandleMail()
    {
        // Isn't reported to the screen if it is an empty page after the last one, as the list would request the next page
        // again and again.
        int added = 0, page = 0;
        On(PROTOCOL_TYPE.A_MAIL_LIST, reader => GProtocol.OnRecv_A_MAIL_LIST(reader, out added, out page), () =>
        {
            if (added > 0 || page == 1) Fire(PROTOCOL_TYPE.A_MAIL_LIST);
        });
        MailBase? mail = null;
        On(PROTOCOL_TYPE.A_MAIL_VIEW, reader => GProtocol.OnRecv_A_MAIL_VIEW(reader, out mail), () => Fire(PROTOCOL_TYPE.A_MAIL_VIEW, mail));
        List<PackageContentInfo> contents = [];
        On(PROTOCOL_TYPE.A_MAIL_RECV, reader => GProtocol.OnRecv_A_MAIL_RECV(reader, out contents), () =>
        {
            MainTopUI.Refresh();
            Manage.Utility.UpdatePlayerGrowUpCheck();
            RefreshUI.Action(RefreshType.RefreshRating);
            Fire(PROTOCOL_TYPE.A_MAIL_RECV, contents);
        });
        On(PROTOCOL_TYPE.A_MAIL_REMOVE, GProtocol.OnRecv_A_MAIL_REMOVE);
    }
}
