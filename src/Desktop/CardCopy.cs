namespace Ballclub.Desktop;

/// <summary>
/// A texture on the graphics card. It is deleted when nothing refers to this object any more. When its window closes, it is lost
/// as well, and the next window may use its number for another texture.
/// </summary>
class CardCopy(uint id)
{
    readonly int window = GameWindow.Number;

    public readonly uint Id = id;

    public bool IsThere => window == GameWindow.Number;

    // The finalizer runs on another thread, which can't use the graphics card.
    ~CardCopy() => Textures.DropLater(this);
}
