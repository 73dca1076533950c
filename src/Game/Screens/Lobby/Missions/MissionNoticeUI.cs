using Ballclub.Mission;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;

namespace Ballclub;

public enum NoticeType { None, Mission, Achievement }

/// <summary>The progress of a mission, or a finished step of an achievement.</summary>
public sealed record MissionNoticeInfo(int groupID, int prevCount, int currCount, int step = 0, NoticeType type = NoticeType.Mission)
{
    /// <summary>The count that completes the mission or step. If it isn't in the tables, this is 0 and no notice is shown.</summary>
    public int needCount => type switch
    {
        NoticeType.Mission => MissionTBL.GetData(groupID)?.needCount ?? 0,
        NoticeType.Achievement => AchievementStepTBL.GetData(groupID, step)?.needCount ?? 0,
        _ => 0,
    };

    public string title
    {
        get
        {
            string count = Manage.Utility.GetStringFormat(TextId.MissionPlain, NumberTexts.Of(needCount));
            if (type == NoticeType.Achievement) return Manage.Utility.GetStringFormat(TextId.AchievementN, Manage.Utility.GetStringFormat(AchievementListTBL.GetData(groupID)?.descStringID ?? 0, count));
            var row = MissionTBL.GetData(groupID)!;
            return Manage.Utility.GetStringFormat(row.missionTab == (int)MissionTab.Daily ? TextId.DailyMissionN : TextId.WeeklyMissionN, string.Format(row.descString, count));
        }
    }
}

/// <summary>
/// Notices that slide in over any screen when a mission makes progress or a step of an achievement is finished. They are
/// shown one after the other. During a campaign match they wait, so they are kept in static fields, which survive changes
/// of the scene.
/// </summary>
[Authored("tells that a mission has come further")]
public sealed class MissionNoticeUI : UIBase
{
    const int Done = ColourId.Gold, Going = ColourId.Gain;
    const float FillTime = 1;

    static readonly List<MissionNoticeInfo> lstInfo = [];
    static bool isPause = true;

    [Authored] Label? label_Title = null;
    [Authored] Label? label_Slider = null;
    [Authored] Slider slider = null!;
    [Authored] Graphic? atlas_Slider = null;
    [Authored("brings it in")] UnitTweener tween_Move = null!;
    [Authored("takes it away")] UnitTweener tween_Alpha = null!;

    int shown = -1, shownNeed;

    /// <summary>Shows achievements first, then finished missions, then the others.</summary>
    public static void Open(List<MissionNoticeInfo> notices)
    {
        lstInfo.AddRange(notices.FindAll(static notice => notice.needCount > 0)
            .OrderBy(static notice => notice.type == NoticeType.Achievement ? 0 : notice.currCount >= notice.needCount ? 1 : 2));
        if (!isPause) Show();
    }

    public static void Pause() => isPause = true;

    /// <summary>Drops all waiting notices, so that the next player doesn't see them.</summary>
    public static void Forget()
    {
        isPause = true;
        lstInfo.Clear();
    }

    public static void Resume()
    {
        isPause = false;
        Show();
    }

    static void Show()
    {
        if (lstInfo.Count == 0 || MainUI.IsActiveUI(UI.MissionNoticeUI)) return;
        MainUI.ActiveUI<MissionNoticeUI>(eUIRootType.Overlay, UI.MissionNoticeUI, new UIResc("MissionUI", "MissionNoticeUI"), 999)?.Next();
    }

    public void Next() => this.Run(Play(), nameof(Play));

    IEnumerator<Wait> Play()
    {
        while (!isPause && lstInfo.Count > 0)
        {
            var notice = lstInfo[0];
            lstInfo.RemoveAt(0);
            int need = notice.needCount;
            UIUtil.SetText(label_Title, notice.title);
            Set(notice.prevCount, need);
            tween_Alpha.Stop();
            tween_Alpha.SetBeginState();
            tween_Move.SetBeginState();
            tween_Move.PlayForward();
            yield return Wait.Seconds(tween_Move.length);
            for (float time = 0; time < FillTime && notice.currCount != notice.prevCount; time += Time.Delta)
            {
                Set(notice.prevCount + (notice.currCount - notice.prevCount) * time / FillTime, need);
                yield return Wait.Frame;
            }
            Set(notice.currCount, need);
            tween_Alpha.PlayForward();
            yield return Wait.Seconds(tween_Alpha.length);
        }
        SetActive(false);
    }

    void Set(float count, int need)
    {
        count = Math.Min(count, need);
        (slider.Min, slider.Max, slider.Value) = (0, need, count);
        // The text changes only when the next whole number is reached.
        if ((shown, shownNeed) != ((int)count, need)) UIUtil.SetText(label_Slider, $"{shown = (int)count:n0}/{shownNeed = need:n0}");
        UIUtil.SetColor(atlas_Slider, count >= need ? Done : Going);
    }
}
