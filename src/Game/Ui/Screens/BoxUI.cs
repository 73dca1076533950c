using Ballclub.Platform.Base;

namespace Ballclub;

/// <summary>
/// A box above the screens. Its close button (<c>click=OnClose</c>) and the back key do the same; a box that has more to
/// do then, overrides <see cref="OnClose"/> and ends with the base's.
/// </summary>
public abstract class BoxUI : UIBase
{
    /// <summary>Heard when the player closes it; as a rule the button's own sound is enough.</summary>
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
