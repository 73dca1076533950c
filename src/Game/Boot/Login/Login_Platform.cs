using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>The terms, once on a device; then the sign-in with the publisher, by itself where the player has signed in before.</summary>
public sealed class Login_Platform(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    const string Agreed = "isAgree";

    public override void Enter()
    {
        Log.Info("##Login_Platform !!! enter");
        scene.UpdateText(TextId.SigningIn);
        Log.Info($"platform : {Config.commonConfig?.platform}");
        if (SettingsFile.Main.Has(Agreed))
        {
            Login();
            return;
        }
        ServiceKit.getLogin.ShowAgree((agreed, _) =>
        {
            if (!agreed)
            {
                AppScene.Load(SceneType.LogoScene, force: true);
                return;
            }
            SettingsFile.Main.SetInt(Agreed, 1);
            Login();
        });
    }

    void Login()
    {
        int last = ServiceKit.getLogin.LastLoginType();
        if (last != 0) ServiceKit.Inst.Login(last, OnResult);
        else scene.OnLogin(true, OnResult);
    }

    void OnResult(LoginResult result, AppStatus status, ServiceError? error)
    {
        Log.Info("##Login_Platform OnResult!!! enter");
        switch (result)
        {
            case LoginResult.Success:
                scene.OnMove(LoginSequence.PATCH_ANALISYS);
                break;
            case LoginResult.Cancelled:
                MessageUI.Active(TextId.TheSignInWasCancelled, MessageUI.Type.Warning, 2);
                // A sign-in that went by itself has shown no panel; without one there would be nothing to press.
                scene.OnLogin(true, OnResult);
                break;
            case LoginResult.Failed:
                AppBreak.Break(BreakType.Break_BlockUser, new AppStatus { message = error?.message ?? "" });
                break;
            case LoginResult.NeedUpdate:
                LoadMarket(status);
                break;
            case LoginResult.Maintenance:
                LoadWhiteList(status);
                break;
        }
    }

    /// <summary>The notice of a new version leads to the game's page in the store, unless the service names another one.</summary>
    void LoadMarket(AppStatus status)
    {
        string market = Config.commonConfig!.marketJsonName;
        if (status.url.Length > 0 || market.Length == 0)
        {
            AppBreak.Break(BreakType.Break_VersionUpdate, status);
            return;
        }
        Read<CFG.MarketData>($"{Config.svrName}/market/{market}.{Config.extName}", $"market/{market}", market, pages =>
        {
            status.url = pages.getUri((Market)ServiceKit.getEnv.MarketCode());
            AppBreak.Break(BreakType.Break_VersionUpdate, status);
        });
    }

    /// <summary>The game is closed, but not for those who try it before it opens.</summary>
    void LoadWhiteList(AppStatus status)
    {
        string list = Config.commonConfig!.whitelistJsonName;
        if (list.Length == 0)
        {
            AppBreak.Break(BreakType.Break_Maintaince, status);
            return;
        }
        Read<CFG.WhiteListData>($"{Config.svrName}/whitelist/{list}.{Config.extName}", $"whitelist/{list}", list, members =>
        {
            if (members.isOK(ServiceKit.UID())) scene.OnMove(LoginSequence.PATCH_ANALISYS);
            else AppBreak.Break(BreakType.Break_Maintaince, status);
        });
    }

    public override void Exit()
    {
        Log.Info("##Login_Platform !!! exit");
        scene.OnLogin(false, null);
    }
}
