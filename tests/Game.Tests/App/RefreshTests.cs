/*
 * Checks that UIRefresh copes with callbacks that add and remove entries in the middle of a call,
 * and that it calls only the entries of the wanted kind.
 */
namespace Ballclub.Tests;

public class RefreshTests
{
    [Fact]
    public void Callbacks_may_change_the_list_while_it_is_called()
    {
        var refresh = new UIRefresh();
        var heard = new List<string>();
        int kind = (int)RefreshType.RefreshRating;
        refresh.Register(1, new UIRefresh.UIAction(kind, () =>
        {
            heard.Add("first");
            refresh.Remove(2);
            refresh.Register(4, new UIRefresh.UIAction(kind, () => heard.Add("late"), false));
        }, true));
        refresh.Register(2, new UIRefresh.UIAction(kind, () => heard.Add("removed"), false));
        refresh.Register(3, new UIRefresh.UIAction<int>(kind, n => heard.Add($"{n}"), 5, false));
        refresh.Action(RefreshType.RefreshUserName);
        refresh.Action(RefreshType.RefreshRating);
        Assert.Equal(["first", "5"], heard);
        // The 6 replaces the stored 5, so the next call without a value says 6 again. Entry 4
        // takes no value and is heard only in that next call.
        refresh.Action(RefreshType.RefreshRating, 6);
        refresh.Action(RefreshType.RefreshRating);
        Assert.Equal(["first", "5", "6", "6", "late"], heard);
        refresh.Remove();
        Assert.Equal(2, refresh.Count);
    }
}
