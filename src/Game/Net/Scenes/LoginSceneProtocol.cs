/*
 * Sends the sign-in request and decides from the answer's server code how the game goes on. An
 * accepted account waits for its data and then enters the lobby, a new one creates a team first,
 * and any other code stops the game with a reason. In the first two cases the rest of the same
 * packet holds the connection data, which ReadConnection stores.
 */
using Ballclub.Net;

namespace Ballclub;

/// <summary>Handles messages during the sign-in with the game server, until the account's data is loaded.</summary>
public sealed class LoginSceneProtocol : SceneProtocol<LoginScene>
{
    public LoginSceneProtocol()
    {
        handlers.Add(PROTOCOL_TYPE.A_ACCOUNT_LOGIN, OnLogin);
        HandleLoads(() => scene?.OnLobby());
    }

    protected override string SceneName => "Login";
    protected override bool IsLogged => true;

    /// <summary>Keeps receiving messages until the next scene takes over.</summary>
    public override void Destroy() => Release();

    public void OnSend_R_ACCOUNT_LOGIN()
    {
        var env = ServiceKit.getEnv;
        GProtocol.OnSend_R_ACCOUNT_LOGIN(ServiceKit.Token(), env.VersionName(), (byte)env.MarketCode(), env.DeviceName(), (byte)env.LanguageCode(), 0, Time.Date.ToOADate());
    }

    void OnLogin(PacketRead reader)
    {
        var result = GProtocol.OnRecv_A_ACCOUNT_LOGIN(reader);
        switch (result.server)
        {
            case 0:
                // The address and ticket follow the result in the packet, so they are read after
                // OnRecv_A_ACCOUNT_LOGIN and only for the two codes that continue.
                ReadConnection(reader);
                AwaitLoads();
                break;
            case GProtocol.NewAccount:
                ReadConnection(reader);
                scene?.OnTeamCreate();
                break;
            default:
                // Code 2, for example, stops the game with the maintenance notice. Codes without a
                // line of their own end as an app error.
                AppBreak.Break(result.server switch
                {
                    1 => BreakType.Break_VersionUpdate,
                    2 => BreakType.Break_Maintenance,
                    3 => BreakType.Break_BlockUser,
                    _ => BreakType.Break_AppError,
                });
                break;
        }
    }

    /// <summary>Reads the address of the player's server, and the ticket for a reconnect.</summary>
    static void ReadConnection(PacketRead reader)
    {
        // The order of the reads is the order in the packet: key, address, port, and last the
        // second half of the ticket, which is read within the final call.
        int userKey = reader.ReadInt32();
        string address = reader.ReadString();
        ushort port = reader.ReadUInt16();
        netMgr.UpdateAddress(SERVER_TYPE.GSERVER, address, port);
        netMgr.UpdateTicket(SERVER_TYPE.GSERVER, userKey, reader.ReadInt32());
    }
}
