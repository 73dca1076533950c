namespace Ballclub;

/// <summary>What the publisher's service reports about this program: a maintenance, a newer version or a blocked account.</summary>
public sealed class AppStatus
{
    public int type;
    public string message = "";
    public string url = "";
    public string updateVersionName = "";
    public bool isForceUpdate;
    public string payload = "";
    /// <summary>Start of the maintenance, in days since the end of 1899, as the service counts them.</summary>
    public double startTime;
    public double endTime;
    public string userInfo = "";
}
