using Ballclub.Platform.Base;
using Ballclub.Vell.UI;

namespace Ballclub;

public enum NETWORK_ERROR_TYPE { E_NONE, E_DISCONNECTED, E_CONNECT_FAIL }

/// <summary>Lies over the game while its connection is gone.</summary>
[Authored("the connection is gone")]
public sealed class NetworkUI : UIBase
{
    static Kept<NetworkUI> instance;

    [Authored] UILabel label_Disconnect = null!;
    [Authored] UILabel label_Desc = null!;

    public static NetworkUI? networkUI
    {
        get => instance.Value;
        private set => instance = value;
    }

    public SERVER_TYPE error_svr { get; private set; } = SERVER_TYPE.SERVER_MAX;
    public NETWORK_ERROR_TYPE error_type { get; private set; }

    public static NetworkUI? Open(SERVER_TYPE server, NETWORK_ERROR_TYPE type)
    {
        networkUI = MainUI.ActiveUI<NetworkUI>(eUIRootType.Overlay, UI.NetworkUI, new UIResc("Common/Network", "NetworkUI"), 1000);
        networkUI?.Apply(server, type);
        return networkUI;
    }

    public void Apply(SERVER_TYPE server, NETWORK_ERROR_TYPE type) => (error_svr, error_type) = (server, type);

    public override void Init()
    {
        UIUtil.SetText(label_Disconnect, 900959);
        UIUtil.SetText(label_Desc, 999012);
    }

    public static void Quit() => networkUI?.Close();
    public void Close() => SetActive(false);
}
