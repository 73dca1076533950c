using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>Signs in with another account; the game then starts again with what that one owns.</summary>
[Authored("the options' page of other accounts")]
public sealed class OptionLoginUI : OptionPageUI
{
    /// <summary>Order of the buttons.</summary>
    public enum LoginType { FaceBook, Google, AppleID, GooglePlay, GameCenter, Max }

    [Authored] Label label_Title = null!;
    [Authored] Button[] btn_Link = [];
    [Authored] Label[] label_Link = [];

    public override void Init()
    {
        base.Init();
        UIUtil.SetText(label_Title, TextId.SignInWithAnotherAccount);
        AccountButtons.Prepare(btn_Link, label_Link);
    }

    [Authored("signs in this way")]
    public void OnClickLogin(int kind)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        ServiceKit.Inst.Login(kind, OnLoginResult);
    }

    static void OnLoginResult(LoginResult result, AppStatus status, ServiceError? error)
    {
        if (result == LoginResult.Success) AppScene.Load(SceneType.LoginScene, true);
        else ShowError(Manage.Utility.GetStringFormat(TextId.TheSignInFailedN, error?.message ?? NameOf(result)));
    }

    static string NameOf(LoginResult result) => result switch
    {
        LoginResult.NeedUpdate => "NEED_UPDATE",
        LoginResult.AppClose => "APP_CLOSE",
        _ => $"{result}".ToUpperInvariant(),
    };
}
