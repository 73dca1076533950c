namespace Ballclub.Net;

public static partial class GProtocol
{
    public static RecordManager recordMgr => RecordManager.Inst;
    public static ShopManager shopMgr => ShopManager.Inst;

    /// <summary>No server takes it: the console's words go with <see cref="OnSend_R_CHEAT"/>.</summary>
    public static Result OnSend_N_COMMAND_CHEAT(string msg) => Result.OK;
}
