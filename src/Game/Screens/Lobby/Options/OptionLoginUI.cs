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

    /// <summary>
    /// Whoever would leave his club is asked before. No way here leads back to a guest's; one that is linked can be found again,
    /// but only from the lobby of another one.
    /// </summary>
    [Authored("signs in this way")]
    public void OnClickLogin(int kind)
    {
        AppSound.PlayUISound(UIEffectSound.Ok);
        var links = ServiceKit.getAuth?.getLinkList() ?? [];
        if (links.Contains(kind)) Login(kind);
        else MessageBoxUI.Open(MsgType.OkCancel, answer =>
        {
            if (answer == MsgID.Ok) Login(kind);
        }, PublisherSdk.LastLoginType != LoginKind.Guest || links.Any(static link => link > LoginKind.Guest) ? TextId.OtherClubIsThere : TextId.GuestClubIsLeft);
    }

    static void Login(int kind) => ServiceKit.Inst.Login(kind, OnLoginResult);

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
