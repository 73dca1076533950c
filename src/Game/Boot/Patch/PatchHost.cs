using Ballclub.service;

namespace Ballclub.AB;

public static class PatchHost
{
    /// <summary>The folder on the patch host for this version and app store.</summary>
    public static string Root => $"{ABConfig.svrName}/{ServiceKit.getEnv.VersionNameShort()}/{(Market)ServiceKit.getEnv.MarketCode()}";
}
