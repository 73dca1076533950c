using Ballclub.service;

namespace Ballclub.AB;

public static class PatchHost
{
    /// <summary>Root of what belongs to this version and market.</summary>
    public static string Root => $"{ABConfig.svrName}/{ServiceKit.getEnv.VersionNameShort()}/{(Market)ServiceKit.getEnv.MarketCode()}";
}
