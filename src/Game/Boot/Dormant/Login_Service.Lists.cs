using Ballclub.Platform.Host;
using Ballclub.service;

namespace Ballclub;

// Two more lists that a patch host may offer. No step of the sign-in reads them.
public sealed partial class Login_Service
{
    /// <summary>Has the file names of the lists.</summary>
    public CFG.CommonData cfg { get; set; } = new();

    /// <summary>Opens the game's page in this device's app store.</summary>
    public void LoadMarket() => Load<CFG.MarketData>("market", cfg.marketJsonName, static pages => Device.OpenPage(pages.getUri((Market)ServiceKit.getEnv.MarketCode())));

    /// <summary>Goes on to the patches, even for accounts that aren't on the list.</summary>
    public void LoadWhiteList() => Load<CFG.WhiteListData>("whitelist", cfg.whitelistJsonName, _ => scene.OnMove(LoginSequence.PATCH_ANALYSIS));

    void Load<T>(string folder, string name, Action<T> onRead) where T : class =>
        Read($"{Config.svrName}/{folder}/{name}.{Config.extName}", $"{folder}/{name}", name, onRead);
}
