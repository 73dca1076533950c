/*
 * Changes sounds by their key and ignores a key that Known doesn't find.
 */
namespace Ballclub;

public partial class TSoundManager<T>
{
    public void Detach(T eSound, bool attachRoot)
    {
        if (Known(eSound) is not { } info) return;
        // Without attachRoot the sound is left with no parent at all.
        if (attachRoot) Attach(info.sound, goRoot);
        else info.sound.SetParent(null);
    }

    public void ApplyLoop(T eSound, bool loop)
    {
        if (Known(eSound) is { } info) info.audio.Loop = loop;
    }

    public void SetActive(bool value)
    {
        Break();
        active = value;
    }
}
