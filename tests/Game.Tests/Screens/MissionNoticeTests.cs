using Ballclub.Platform.Canvas;

namespace Ballclub.Tests;

/// <summary>Progress of missions is shown one after the other, but never during a match.</summary>
public sealed class MissionNoticeTests : ScreenTest
{
    public override void Dispose()
    {
        MissionNoticeUI.Pause();
        base.Dispose();
    }

    static bool IsShown => MainUI.IsActiveUI(UI.MissionNoticeUI);
    static string Count => MainUI.GetUI<MissionNoticeUI>(UI.MissionNoticeUI)!.Object.Find("panel")!.Find("label_Slider")!.Get<Label>()!.Text;

    [Fact]
    public void Completed_missions_are_shown_first_and_all_wait_for_the_end_of_a_match()
    {
        // Progress of the last player isn't shown to the next one.
        MissionNoticeUI.Open([new(1006, 1, 3)]);
        MissionNoticeUI.Forget();
        MissionNoticeUI.Resume();
        Assert.False(IsShown);
        MissionNoticeUI.Pause();
        MissionNoticeUI.Open([new(1006, 1, 3), new(77, 0, 1), new(1008, 5, 6)]);
        MissionNoticeUI.Open([new(1006, 3, 4)]);
        host.Step(5);
        Assert.False(IsShown);
        MissionNoticeUI.Resume();
        foreach (string last in (string[])["6/6", "3/5", "4/5"]) Assert.True(host.StepUntil(() => Count == last));
        Assert.True(host.StepUntil(static () => !IsShown));
        MissionNoticeUI.Resume();
        Assert.False(IsShown);
    }
}
