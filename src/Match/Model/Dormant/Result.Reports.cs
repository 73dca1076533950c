using Ballclub.Manage;

namespace Ballclub.Net;

public enum ReturnCode { S_SUCCESS, E_UNKNOWN = 10000 }

public partial struct Result
{
    /// <summary>Logs only unexpected results. Refusals, and requests that couldn't be sent, are normal.</summary>
    public readonly void Log()
    {
        if (server >= (int)ReturnCode.E_UNKNOWN || client is not (0 or FailedCode))
            Platform.Base.Log.Error($"[NETWORK] {packetName} >> {this} :: ( S{server}, C{client} )");
    }

    public readonly void DefaultMessage() => Platform.Base.Log.Error($"[NET] ({packetName}) Result code is [ {server} ( {client} ) ] ");

    /// <summary>The general text for a code, whatever the request was.</summary>
    public readonly string GetMessage() => isServerOK ? GetClientMessage() : GetServerMessage();
    public readonly string GetServerMessage() => GetMessage(server);
    public readonly string GetClientMessage() => GetMessage(client);

    readonly string GetMessage(int code) =>
        ServerAlertStringTBL.GetString(code) is { Length: > 0 } text ? text : Utility.GetStringFormat(TextId.ServerNoticeNN, code, packetName);

    public void SetServerResult(int code) => mServerCode = (ushort)code;
    public void SetClientResult(int code) => mClientCode = (ushort)code;
}
