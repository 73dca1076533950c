using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Publishing;
using Ballclub.service;

namespace Ballclub;

/// <summary>Signs in with another account. The game then starts again with that account's club.</summary>
[Authored("the options' page of other accounts")]
public sealed class OptionLoginUI : OptionPageUI
{
    /// <summary>
    /// The order of the buttons. The names are old: see <see cref="AccountButtons"/> for the accounts that they stand
    /// for.
    /// </summary>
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
    /// Signs in with another account. The player is asked first if this would leave his club. A guest's club can't be
    /// reached again from here. A club with a linked account can, but only from the lobby of another club.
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
