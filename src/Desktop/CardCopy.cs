namespace Ballclub.Desktop;

/// <summary>
/// A texture on the graphics card, which goes when nobody has this any more. It also ends with its window, and the next one gives
/// its number to another texture.
/// </summary>
class CardCopy(uint id)
{
    readonly int window = GameWindow.Number;

    public readonly uint Id = id;

    public bool IsThere => window == GameWindow.Number;

    // The finalizer runs on another thread, where the card can't be spoken to.
    ~CardCopy() => Textures.DropLater(this);
}
