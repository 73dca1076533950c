/*
 * Refreshes the notices of every list and then the mark that depends on them.
 */
namespace Ballclub;

public sealed partial class GameNewNotiList
{
    /// <param name="force">Also removes what the user has seen.</param>
    public void Refresh(bool force)
    {
        foreach (var noti in lstNotis) noti.Refresh();
        // Runs after the refresh, so that isActive is judged by the new state.
        if (force) lstNotis.RemoveAll(static noti => !noti.isActive);
    }
}

public sealed partial class GameNotiManager
{
    public int notiCount => dicNotis.Count;

    public void Refresh()
    {
        foreach (var list in dicNotis.Values) list.Refresh(force: false);
        // Comes last, once all lists are up to date.
        CheckNotiMark();
    }
}
