/*
 * Checks the order in which EventActionManager opens popups and that it neither loses nor repeats
 * one. Push queues a Popup that writes its name to a shared list when it opens, and the tests
 * compare this list after they finish popups, resume the queue or let time pass.
 */
namespace Ballclub.Tests;

/// <summary>
/// Popups that follow from answers of the server. They are shown one at a time and in order, and each is opened and closed once.
/// </summary>
public sealed class PopupQueueTests : GameTest
{
    /// <summary>
    /// Stays open until a test calls Finish, which reports to the queue through onFinish. An empty
    /// one finishes while Action is still running, so the queue has to cope with a call back into
    /// itself.
    /// </summary>
    sealed class Popup(string name, List<string> log, bool isEmpty = false) : IEventAction
    {
        public Action<IEventAction>? onFinish { get; set; }
        public int orderNo => 0;
        public EventActionType type => EventActionType.None;
        public float nextSeconds => 0;
        public bool IsPlay() => true;
        public void Finish() => onFinish?.Invoke(this);

        public void Action()
        {
            log.Add(name);
            if (isEmpty) Finish();
        }
    }

    readonly List<string> opened = [];
    static EventActionManager Queue => EventActionManager.Inst;

    /// <summary>
    /// The manager is shared by all tests, so it is initialized again for each.
    /// </summary>
    public PopupQueueTests() => Queue.Initialize(AppMaster.appMgr);

    Popup Push(string name, float delay = 0, bool isEmpty = false)
    {
        var popup = new Popup(name, opened, isEmpty);
        Queue.PushEvent(popup, delay);
        return popup;
    }

    [Fact]
    public void Before_a_scene_is_ready_only_the_first_popup_opens()
    {
        var (a, b) = (Push("a"), Push("b"));
        Push("c");
        Assert.Equal(["a"], opened);
        a.Finish();
        Assert.Equal(["a"], opened);
        EventActionManager.Resume();
        Assert.Equal(["a", "b"], opened);
        // The next scene shows the popup again that is still open.
        EventActionManager.Resume();
        // Once the queue was resumed, finishing a popup is enough to open the next.
        b.Finish();
        Assert.Equal(["a", "b", "b", "c"], opened);
    }

    [Fact]
    public void A_popup_without_contents_doesn_t_delay_the_others()
    {
        EventActionManager.Resume();
        Push("empty", isEmpty: true);
        Assert.False(Queue.isPlaying);
        Push("a");
        Queue.PushEvent(null);
        Assert.Equal(["empty", "a"], opened);
    }

    [Theory]
    [InlineData("nothing", "late")]
    [InlineData("resumed", "late")]
    [InlineData("dismissed", "late")]
    [InlineData("signed in again", "")]
    public void A_waiting_popup_opens_once_whatever_happens_in_the_meantime(string meanwhile, string expected)
    {
        // The delay is 6 seconds. After 60 frames, or one second, the popup must still be waiting,
        // and the 600 frames below are more than enough.
        var late = Push("late", 6);
        host.Step(60);
        Assert.Empty(opened);
        if (meanwhile is "resumed" or "dismissed") EventActionManager.Resume();
        // Finishing a popup that hasn't opened yet must not cancel it.
        if (meanwhile == "dismissed") late.Finish();
        // A new sign-in drops what was waiting for the previous player.
        if (meanwhile == "signed in again") Queue.Initialize(AppMaster.appMgr);
        host.Step(600);
        Assert.Equal(expected, string.Join(' ', opened));
    }
}
