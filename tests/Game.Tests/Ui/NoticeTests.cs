/*
 * Sends notices to NoticeManager with Tell and reads what a mark on the screen makes of them with
 * Shown. The constructor sets up the interface first, since the mark is copied below its root. The
 * interface and the store outlive a test, so Dispose clears both. Waiting is done in frames, 60
 * for a second. The last test uses GameNotiManager, which keeps its own notices.
 */
using Ballclub.Platform.Canvas;
using Ballclub.Platform.Content;
using Ballclub.Platform.World;

namespace Ballclub.Tests;

/// <summary>Notices about new things: which of them count, and when.</summary>
public sealed class NoticeTests : GameTest, IDisposable
{
    readonly SceneObject mark;

    static NoticeManager Store => NoticeManager.Inst;

    public NoticeTests()
    {
        MainUI.SettingUI();
        Store.Initialize();
        mark = new UIResc("Common", "Notice/NoticeGroupUI").GetObject()!.Copy(MainUI.rootScene);
        mark.Active = true;
    }

    public void Dispose()
    {
        MainUI.Destroy();
        Store.Destroy();
    }

    static void Tell(NType type, int key, int seconds = 0) => Store.Update(new NotifyData.Notify(type, key, seconds), refresh: true);

    /// <summary>The text of a notice of this kind when it becomes visible.</summary>
    string Shown(NType type)
    {
        // The tests share one mark, and Apply makes it follow this kind from now on. A hidden mark
        // gives an empty text.
        mark.Get<NoticeGroupUI>()!.Apply(type);
        return mark.Shown ? mark.Find("label_Count")!.Get<Label>()!.Text : "";
    }

    [Fact]
    public void A_new_number_replaces_the_old_one_and_things_are_counted()
    {
        Tell(NType.nMAIL, 3);
        Tell(NType.nMAIL, 5);
        // Here the key names a card and isn't a number to show: 7, 7 and 8 are two cards.
        foreach (int card in (int[])[7, 7, 8]) Tell(NType.nPLAYER_NEW, card);
        Assert.Equal(["5", "2", ""], [Shown(NType.nMAIL), Shown(NType.nPLAYER_NEW), Shown(NType.nPVP)]);
        Tell(NType.nMAIL, 99);
        Assert.Equal("99", Shown(NType.nMAIL));
        // 99 is the highest number written out, and 0 hides the mark.
        Tell(NType.nMAIL, 100);
        Assert.Equal("'''", Shown(NType.nMAIL));
        Tell(NType.nMAIL, 0);
        Assert.Equal("", Shown(NType.nMAIL));
    }

    [Fact]
    public void Missions_count_until_their_day_ends_and_developments_from_the_time_they_are_ready()
    {
        Tell(NType.nMISSION_DAILY, 2, seconds: 3);
        Tell(NType.nTEAM_BUFF, 1, seconds: 3);
        Assert.Equal(["2", ""], [Shown(NType.nMISSION_DAILY), Shown(NType.nTEAM_BUFF)]);
        // Four seconds are enough for both times of three seconds to run out.
        host.Step(4 * 60);
        Assert.Equal(["", "1"], [Shown(NType.nMISSION_DAILY), Shown(NType.nTEAM_BUFF)]);
    }

    [Fact]
    public void A_mark_appears_with_the_next_screen_after_its_time_has_come()
    {
        Tell(NType.nTEAM_BUFF, 1, seconds: 3);
        Assert.Equal("", Shown(NType.nTEAM_BUFF));
        host.Step(4 * 60);
        var office = TeamManagementBoxUI.Open()!;
        Assert.True(mark.Shown);
        // A new time in the future hides the mark at once.
        Tell(NType.nTEAM_BUFF, 1, seconds: 3);
        Assert.False(mark.Shown);
        host.Step(4 * 60);
        // Closing a screen updates the mark as opening one does.
        office.OnClose();
        Assert.True(mark.Shown);
    }

    [Fact]
    public void Things_that_the_program_marks_as_new_stay_so_until_they_are_seen()
    {
        GameNotiManager.Inst.Initialize();
        foreach (int emblem in (int[])[5, 6]) GameNotiManager.AddData(GameNotiType.EmblemIcon, emblem, true);
        GameNotiManager.ReadData(GameNotiType.EmblemIcon, 5);
        // A notice that was read stays in the store as inactive, while one never added is null.
        Assert.Equal([false, true, null], new[] { 5, 6, 7 }.Select(static emblem => GameNotiManager.FindData(GameNotiType.EmblemIcon, emblem)?.isActive));
        // Other kinds only have a single notice, whatever its value.
        foreach (int value in (int[])[1, 2]) GameNotiManager.AddData(GameNotiType.Season_End, value, true);
        GameNotiManager.ReadData(GameNotiType.Season_End);
        Assert.False(GameNotiManager.Inst.FindNotiList(GameNotiType.Season_End)!.isActive);
    }
}
