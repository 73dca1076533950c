/*
 * Logs in to the match server as soon as the connection stands, and reports the player's first
 * status once that login has succeeded.
 */
using Ballclub.Match;
using Ballclub.Net;
using Ballclub.Platform.Base;

namespace Ballclub;

// Joining a match, which works the same way in all game modes.
public sealed partial class DataGlobalProtocol
{
    /// <summary>
    /// A failed connection is only logged, and no login is sent. On success, serverInfo must
    /// already hold the prepared match, as its matchUID goes into the login.
    /// </summary>
    public static void OnConnectServerA(bool result, SERVER_TYPE server)
    {
        if (!result)
        {
            Log.Warning("#Network Arena Connect Failed!!");
            return;
        }
        Log.Info("#Network Arena Connect Success!!");
        var env = ServiceKit.getEnv;
        GProtocol.OnSend_R_ACCOUNT_LOGIN_MATCH(ServiceKit.Token(), env.VersionName(), (byte)env.MarketCode(), env.DeviceName(), (byte)env.LanguageCode(), 0, Time.Date.ToOADate(), GProtocol.serverInfo.matchUID);
    }

    public static Result OnRecv_A_ACCOUNT_LOGIN_MATCH(PacketRead reader)
    {
        var result = GProtocol.OnRecv_A_ACCOUNT_LOGIN_MATCH(reader);
        // The status is sent only after a successful login, but the caller gets the result either
        // way.
        if (result.isOK) GProtocol.OnSend_N_USER_STATUS(MatchPlayerStatus.Init);
        return result;
    }
}
