using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// Base class of windows above the screens. The close button (<c>click=OnClose</c>) and the back key do the same. A
/// window that has to do more when it closes overrides <see cref="OnClose"/> and calls the base method last.
/// </summary>
public abstract class BoxUI : UIBase
{
    /// <summary>The sound when the player closes the window. Usually none, because the button has its own sound.</summary>
    protected virtual UIEffectSound? closeSound => null;

    [Authored]
    public virtual void OnClose()
    {
        if (closeSound is { } sound) AppSound.PlayUISound(sound);
        SetActive(false);
        NoticeManager.Inst.RefreshTimed();
    }

    public sealed override bool Shuts()
    {
        OnClose();
        return true;
    }
}
