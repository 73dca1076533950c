/*
 * Gives cameras a step that does nothing unless a derived class overrides it.
 */
namespace Ballclub.Match;

public abstract partial class ACamera
{
    public virtual void UpdateMoveCamera() { }
}
