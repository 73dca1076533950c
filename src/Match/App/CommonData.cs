namespace Ballclub.CFG;

/// <summary>The configuration file of the patch host, field for field as its text has them.</summary>
public sealed class CommonData
{
    public enum Service { SERVICE, FORCEUPDATE, RECOMMENDUPDATE }

    public string svrJsonName = "";
    public string whitelistJsonName = "";
    public string marketJsonName = "";
    public string maintanceJsonName = "";
    public bool maintance;
    public Service service;
    public string platform = "";
    public bool patchMode;
}

/// <summary>Where the game server listens.</summary>
public sealed class SvrData
{
    public string address = "";
    public ushort port;
}
