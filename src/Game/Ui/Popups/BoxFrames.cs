using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;

namespace Ballclub;

/// <summary>The frame of a window, with its title and close button.</summary>
[Authored("the frame of a box")]
public sealed class BoxFrameRC : UIBase
{
    [Authored] Label? text_Title = null;
    [Authored] SceneObject? go_CloseButton = null;

    /// <summary>Called by the close button. Each window sets its own.</summary>
    public Signal? onClickClose { get; set; } = new();

    public void SetTitle(string title) => UIUtil.SetText(text_Title, title);
    public void SetCloseButton(bool value) => UIUtil.SetActive(go_CloseButton, value);

    [Authored]
    public void OnClickClose()
    {
        if (onClickClose == null) return;
        AppSound.PlayUISound(UIEffectSound.Cancel);
        onClickClose.Invoke();
    }
}

/// <summary>Adds one of the common frames to a window, behind its content.</summary>
[Authored("a box with one of the common frames")]
public sealed class BoxFrameUI : Component
{
    public enum Type { Full, Middle, Small }

    [Authored("size of the frame")] Type frameType = Type.Full;
    [Authored("number of the title")] int titleID;
    [Authored("the close button")] readonly Signal onClickClose = new();

    public BoxFrameRC? frameRc { get; private set; }

    protected override void OnCreated() => Init();

    public void Init()
    {
        if (frameRc != null) return;
        var name = frameType switch { Type.Middle => "BoxFrameMiddle", Type.Small => "BoxFrameSmall", _ => "" };
        if (name.Length == 0 || AssetLoader.LoadAsset<SceneObject>("UI/Common", name) is not { } template) return;
        var made = template.Copy(Object);
        made.Index = 0;
        made.MakeRect().Fill();
        frameRc = made.Get<BoxFrameRC>();
        if (frameRc == null) return;
        frameRc.onClickClose = onClickClose;
        if (titleID > 0) SetTitle(titleID);
    }

    /// <summary>Line breaks in the text become spaces, since a title has only one line.</summary>
    public void SetTitle(int titleID)
    {
        this.titleID = titleID;
        SetTitle(Manage.Utility.GetString(titleID).Replace("\\n", " ").Replace('\n', ' '));
    }

    public void SetTitle(string title) => frameRc?.SetTitle(title);
    public void SetCloseButton(bool value) => frameRc?.SetCloseButton(value);
}
