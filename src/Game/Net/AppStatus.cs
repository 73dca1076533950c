namespace Ballclub;

/// <summary>What the publisher's service says about this program: maintenance, a newer version, a blocked account.</summary>
public sealed class AppStatus
{
    public int type;
    public string message = "";
    public string url = "";
    public string updateVersionName = "";
    public bool isForceUpdate;
    public string payload = "";
    /// <summary>The maintenance window, in days since the end of 1899 as the service counts them.</summary>
    public double startTime;
    public double endTime;
    public string userInfo = "";
}
