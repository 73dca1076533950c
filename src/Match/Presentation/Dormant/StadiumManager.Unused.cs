/*
 * Shows or hides both dugouts together, skipping one that is null.
 */
namespace Ballclub;

public sealed partial class StadiumManager
{
    public void SetDugoutActive(bool value)
    {
        if (awayDugout != null) awayDugout.Active = value;
        if (homeDugout != null) homeDugout.Active = value;
    }
}
