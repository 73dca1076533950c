using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Host;

namespace Ballclub;

/// <summary>The base of notices about the connection and the service. There is one of each kind, and it covers everything else.</summary>
public abstract class NetworkPopup<T> : UIBase where T : NetworkPopup<T>, new()
{
    static Kept<T> instance;

    /// <summary>The notice, open or closed. Null if it wasn't opened in this scene yet.</summary>
    protected static T? Main => instance.Value;

    /// <summary>The service's details about the reason for this notice.</summary>
    protected AppStatus? appStatus { get; private set; }

    /// <param name="outlivesScene">True if the notice stays open when the scene changes, until the player answers it.</param>
    protected static T? Open(UI slot, bool outlivesScene = false)
    {
        var popup = MainUI.ActiveUI<T>(eUIRootType.Overlay, slot, new UIResc("Common/Network", typeof(T).Name), 1000, _static: outlivesScene);
        instance = popup;
        return popup;
    }

    public static void Quit() => Main?.Close();
    public void Close() => SetActive(false);

    protected override void OnCreated() => Status(AppBreak.appStatus);
    public void Status(AppStatus status) => appStatus = status;

    /// <summary>Restarts the game from its logo. Every notice leads here.</summary>
    protected static void StartOver() => AppScene.Load(SceneType.LogoScene, force: true);
}

/// <summary>The game server can't be reached.</summary>
[Authored("the notice of a failed connect")]
public sealed class NetworkFailUI : NetworkPopup<NetworkFailUI>
{
    [Authored] Label label_Disconnect = null!;
    [Authored] Label label_Desc = null!;

    public static NetworkFailUI? networkFailUI => Main;

    public static NetworkFailUI? Open() => Open(UI.NetworkFailUI);

    public override void Init()
    {
        UIUtil.SetText(label_Disconnect, TextId.ConnectionFailed);
        UIUtil.SetText(label_Desc, TextId.TheServerCantBeReachedTouch);
    }

    [Authored]
    public void OnClickTouch() => StartOver();
}

/// <summary>Tells the player that the game had to stop for a reason that he can't change here.</summary>
[Authored("the notice of most fatal stops")]
public sealed partial class NotAvailableUI : NetworkPopup<NotAvailableUI>
{
    [Authored] Label label_Title = null!;
    [Authored] Label label_Desc = null!;

    public static NotAvailableUI? Open(BreakType reason)
    {
        var popup = Open(UI.NotAvailableUI);
        popup?.Apply(reason);
        return popup;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, "");
        UIUtil.SetText(label_Desc, "");
    }

    public void Apply(BreakType reason)
    {
        var (title, text) = reason switch
        {
            BreakType.Break_LoginOverlap => (TextId.SignedInElsewhere, TextId.ThisAccountWasSigned),
            BreakType.Break_NetworkDelay => (TextId.NoAnswerFromTheServer, TextId.TheServerTookTooLong),
            BreakType.Break_BlockUser => (TextId.SignInNotPossible, 0),
            _ => (TextId.BoxError, TextId.SomethingWentWrongTouchTheScreen),
        };
        UIUtil.SetText(label_Title, title);
        if (text > 0) UIUtil.SetText(label_Desc, text);
        else UIUtil.SetText(label_Desc, appStatus?.message ?? "");
    }

    [Authored]
    public void OnClickTouch() => StartOver();
}

/// <summary>This version of the game is too old to play.</summary>
[Authored("the notice of a new version")]
public sealed partial class NewVersionUI : NetworkPopup<NewVersionUI>
{
    [Authored] Label label_Title = null!;
    [Authored] Label label_Desc = null!;
    [Authored] Label label_Update = null!;

    public static NewVersionUI? Open() => Open(UI.NewVersionUI);

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.NewVersion);
        UIUtil.SetText(label_Desc, appStatus?.message ?? "");
        UIUtil.SetText(label_Update, TextId.Update);
    }

    [Authored]
    public void OnClickUpdate() => Device.OpenPage(appStatus?.url ?? "");

    [Authored]
    public void OnReload() => StartOver();
}
