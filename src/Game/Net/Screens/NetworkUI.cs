using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

public enum NETWORK_ERROR_TYPE { E_NONE, E_DISCONNECTED, E_CONNECT_FAIL }

/// <summary>
/// Tells the player that the connection is lost. A touch anywhere starts the reconnect. The notice closes when the server
/// has accepted the player again.
/// </summary>
[Authored("the notice of a lost connection")]
public sealed class NetworkUI : NetworkPopup<NetworkUI>, IFrame
{
    [Authored] Label label_Disconnect = null!;
    [Authored] Label label_Desc = null!;

    public static NetworkUI? networkUI => Main;

    public SERVER_TYPE error_svr { get; private set; } = SERVER_TYPE.SERVER_MAX;
    public NETWORK_ERROR_TYPE error_type { get; private set; }

    DiskFault told;
    bool isTold;

    /// <summary>True while a reconnect is under way. On a slow connection this takes a while.</summary>
    bool isTrying => error_type == NETWORK_ERROR_TYPE.E_DISCONNECTED && NetworkManager.Inst.IsReconnect(error_svr);

    public static NetworkUI? Open(SERVER_TYPE server, NETWORK_ERROR_TYPE type)
    {
        // The notice has to stay when the scene changes: the next scene has no connection either, and nothing else would say so.
        var popup = Open(UI.NetworkUI, outlivesScene: true);
        popup?.Apply(server, type);
        return popup;
    }

    public void Apply(SERVER_TYPE server, NETWORK_ERROR_TYPE type)
    {
        (error_svr, error_type) = (server, type);
        // The same object is shown each time, and the player may have changed the language since the last time.
        Init();
    }

    public override void Init()
    {
        UIUtil.SetText(label_Disconnect, TextId.Disconnected);
        Explain();
    }

    /// <summary>
    /// The servers on this machine disconnect players whose data they can't save. The reason is only known a moment
    /// later, or at the next try, so the text is updated here.
    /// </summary>
    public void Frame()
    {
        if (Config.DiskFault != told || isTrying != isTold) Explain();
    }

    void Explain()
    {
        (told, isTold) = (Config.DiskFault, isTrying);
        if (isTold) UIUtil.SetText(label_Desc, TextId.ConnectingToTheServer);
        else if (told != DiskFault.None) UIUtil.SetText(label_Desc, Troubles.Unreached);
        else UIUtil.SetText(label_Desc, TextId.TheConnectionWasLostTouch);
    }

    [Authored]
    public void OnClickTouch()
    {
        var net = NetworkManager.Inst;
        if (error_type != NETWORK_ERROR_TYPE.E_DISCONNECTED || net.IsReconnect(error_svr)) return;
        Log.Warning($"##Network Reconnect {error_svr} Try!");
        net.Reconnect(error_svr, true);
        net.ConnectToServerEx(null, error_svr);
    }
}
