namespace Ballclub.CFG;

/// <summary>The configuration file of the patch host. The fields have the same names as in the file.</summary>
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

/// <summary>The address of the game server.</summary>
public sealed class SvrData
{
    public string address = "";
    public ushort port;
}
