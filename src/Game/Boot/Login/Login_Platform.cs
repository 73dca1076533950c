/*
 * Gets the player's consent to the terms, then a sign-in, and turns its result into the next move.
 * Enter goes to Login directly or by way of the terms, and Login either repeats the last way to
 * sign in or shows the choice. Both ways report to OnResult, where only a success moves on to the
 * patches.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Settings;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>
/// Shows the terms once on each device, then signs in with the publisher. A player who has signed in before needn't
/// choose how.
/// </summary>
public sealed class Login_Platform(TStateManager<LoginSequence> mgr, LoginScene scene) : LoginSceneState(mgr, scene)
{
    /// <summary>
    /// Only the presence of this key counts, not its value. Under another name, players who have
    /// already agreed would be shown the terms again.
    /// </summary>
    const string Agreed = "isAgree";

    public override void Enter()
    {
        Log.Error("##Login_Platform !!! enter");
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
                // Nothing is saved on a refusal, so the terms appear again the next time this step
                // is entered.
                AppScene.Load(SceneType.LogoScene, force: true);
                return;
            }
            SettingsFile.Main.SetInt(Agreed, 1);
            Login();
        });
    }

    void Login()
    {
        // 0 means that there is no earlier way to repeat, so the player has to choose. Any other
        // number is passed on as the way to sign in.
        int last = ServiceKit.getLogin.LastLoginType();
        if (last != 0) ServiceKit.Inst.Login(last, OnResult);
        else scene.OnLogin(true, OnResult);
    }

    void OnResult(LoginResult result, AppStatus status, ServiceError? error)
    {
        Log.Error("##Login_Platform OnResult!!! enter");
        switch (result)
        {
            case LoginResult.Success:
                scene.OnMove(LoginSequence.PATCH_ANALYSIS);
                break;
            case LoginResult.Cancelled:
                MessageUI.Active(TextId.TheSignInWasCancelled, MessageUI.Type.Warning, 2);
                // An automatic sign-in showed no buttons, so there would be nothing to press.
                scene.OnLogin(true, OnResult);
                break;
            case LoginResult.Failed:
                // The reason for a failure is taken from the error, so it is wrapped in a new
                // status. The two cases below pass on the status they were given.
                AppBreak.Break(BreakType.Break_BlockUser, new AppStatus { message = error?.message ?? "" });
                break;
            case LoginResult.NeedUpdate:
                AppBreak.Break(BreakType.Break_VersionUpdate, status);
                break;
            case LoginResult.Maintenance:
                AppBreak.Break(BreakType.Break_Maintenance, status);
                break;
        }
    }

    public override void Exit()
    {
        Log.Error("##Login_Platform !!! exit");
        // Also drops the callback, so a click that comes after this step no longer starts a
        // sign-in.
        scene.OnLogin(false, null);
    }
}
