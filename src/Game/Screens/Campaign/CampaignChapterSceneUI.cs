using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Platform.Base;
using Ballclub.Unit;

namespace Ballclub;

/// <summary>The chapters, shown side by side as ballparks on a journey.</summary>
[Authored("the chapters of the campaign")]
public sealed class CampaignChapterSceneUI : UIBase
{
    /// <summary>How far the pictures at both ends of the list are shifted from their chapter.</summary>
    const float PictureShift = -391;

    [Authored("goes on with the picture of the first place, left of it")] SceneObject? back = null;
    [Authored("the same right of the last place")] SceneObject? end = null;
    [Authored("the chapters")] UnitScrollRectUI unitScroll = null!;
    [Authored("takes all touches while a chapter opens")] SceneObject? obj_Block = null;

    List<ChapterBase> lstChapter = [];
    readonly List<ChapterItemUI> papers = [];

    public Action<int>? onClickItem { get; set; }
    public Action? onClickBack { get; set; }
    public Action<int>? onClickReward { get; set; }

    public override void Init()
    {
        unitScroll.Init();
        unitScroll.scrollRect?.Changed.Add(_ => PlacePictures());
    }

    /// <summary>
    /// Fills the list and scrolls to the current chapter. If there is none, scrolls to the last one that the player has
    /// entered.
    /// </summary>
    public void Apply(List<ChapterBase> chapters)
    {
        if (chapters.Count == 0) return;
        lstChapter = chapters;
        SetActiveBlockUI(false);
        Fill(stay: false);
        if (unitScroll.scrollRect is { Content: { } content } scroll && papers.Count > 0)
        {
            int here = chapters.FindIndex(IsPlayed);
            if (here < 0) here = chapters.FindLastIndex(static chapter => chapter.isEnterServer);
            scroll.SetContentPosition(scroll.Within(new Vector2(-Math.Max(here - 1, 0) * papers[0].rectTransform.Width, content.Position.Y)));
        }
        PlacePictures();
    }

    /// <summary>Updates the list without scrolling.</summary>
    public void Adjust(List<ChapterBase> chapters)
    {
        if (chapters.Count == 0) return;
        lstChapter = chapters;
        Fill(stay: true);
    }

    void Fill(bool stay)
    {
        unitScroll.Show<ChapterItemUI>(lstChapter.Count, UpdateItems, stay);
    }

    void UpdateItems(ChapterItemUI paper, int index)
    {
        if (!papers.Contains(paper))
        {
            paper.Init();
            paper.onClickItem = OnClickItem;
            paper.onClickReward = OnClickReward;
            paper.onAnimationStart = SetActiveBlockUI;
            papers.Add(paper);
        }
        paper.Apply(lstChapter[index]);
        paper.SetNext(IsPlayed(lstChapter[index]));
    }

    /// <summary>Returns true for the current chapter: the first one that is open and has stages left.</summary>
    bool IsPlayed(ChapterBase chapter) => chapter == lstChapter.Find(static some => some is { isEnterServer: true, isComplete: false });

    /// <summary>Shows how these chapters open.</summary>
    public void RefreshOpenChapter(List<ChapterBase> chapters)
    {
        foreach (var paper in papers)
        {
            if (paper.chapterBase is not { } chapter) continue;
            if (chapters.Contains(chapter)) paper.RefreshEffect(chapter);
            paper.SetNext(IsPlayed(chapter));
        }
    }

    void PlacePictures()
    {
        if (unitScroll.content is not { } content || papers.Count == 0) return;
        float wide = papers[0].rectTransform.Width;
        Place(back, content.Position.X + PictureShift);
        Place(end, content.Position.X + (lstChapter.Count - 1) * wide + PictureShift);

        static void Place(SceneObject? picture, float x)
        {
            if (picture?.MakeRect() is { } rect) rect.Position = rect.Position with { X = x };
        }
    }

    public void SetActiveBlockUI(bool value) => UIUtil.SetActive(obj_Block, value);

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }

    void OnClickItem(int chapterID) => onClickItem?.Invoke(chapterID);
    void OnClickReward(int chapterID) => onClickReward?.Invoke(chapterID);
}
