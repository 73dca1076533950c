/*
 * Shows the stages of a chapter in a scrolling list of reused icons and slides it sideways to the
 * next stage to play. Apply starts a chapter: it fills the heading and the list. AdjustStage
 * redraws the same chapter in place after its data has changed, and OnMoveTween moves the content
 * by the progress in chapterInfo, which both of them set. Taps on the icons go through the
 * callbacks held here.
 */
using System.Numerics;
using Ballclub.Campaign;
using Ballclub.Platform.Assets;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The stages of a chapter, shown as a path from base to base.</summary>
[Authored("the stages of a chapter")]
public sealed class CampaignStageSceneUI : UIBase
{
    const float MoveSeconds = 1;

    [Authored("the bases")] UnitScrollRectUI unitScroll = null!;
    [Authored("the place behind them")] RawImage? place = null;
    [Authored] UISpriteAtlas? chapterIcon = null;
    [Authored] Label? label_Title = null;
    [Authored("stages cleared")] Label? label_ChapterInfo = null;
    [Authored("how far the way moves for each stage")] int delta = 300;
    [Authored("stages that are passed before it moves, when all are cleared")] int max = 4;
    [Authored("the same as long as one is left")] int min = 3;

    /// <summary>
    /// Holds the icons that have been set up, including those not shown now. It tells UpdateItems
    /// which ones are new and AdjustStage which ones to redraw.
    /// </summary>
    readonly List<CampaignStageIconUI> lstIconUI = [];
    CampaignSetInfo? chapterInfo;
    Tween? move;

    public Action<StageBase>? onClickItem { get; set; }
    public Action<StageBase>? onClickCard { get; set; }
    /// <summary>Called with the stage, and with true if it is open.</summary>
    public Action<StageBase, bool>? onClickStage { get; set; }
    public Action<int>? onClickRewardItem { get; set; }
    public Action? onClickBack { get; set; }

    public override void Init() => unitScroll.Init();

    public void Apply(CampaignSetInfo? info)
    {
        if (info?.lstStages is not { } stages) return;
        chapterInfo = info;
        // A move that is still running would go on shifting the content under the new list.
        move?.Stop();
        SetChapterInfo();
        unitScroll.Show<CampaignStageIconUI>(stages.Count, UpdateItems);
    }

    void SetChapterInfo()
    {
        if (chapterInfo?.chapterBase is not { chapterData: { } row } chapter) return;
        UIUtil.SetRawImage(place, AssetLoader.LoadAsset<Texture>("Texture/Campaign", $"land_{row.chapterID}"));
        UIUtil.SetSpritePatchImage(chapterIcon, SpriteAtlasType.CampaignIcon, row.stageIcon);
        UIUtil.SetText(label_Title, TextId.CampaignTitle, Manage.Utility.GetString(row.nameID));
        UIUtil.SetText(label_ChapterInfo, TextId.CampaignChapterInfo, chapter.clearStage, chapter.lstBase.Count);
    }

    void UpdateItems(CampaignStageIconUI icon, int index)
    {
        // The list can hand over an icon again for another index, so the setup is done once and
        // Apply each time. The lambdas look up the callbacks at the tap, so the page may set or
        // replace them later.
        if (!lstIconUI.Contains(icon))
        {
            icon.Init();
            icon.onClickItem = stage => onClickItem?.Invoke(stage);
            icon.onClickCard = stage => onClickCard?.Invoke(stage);
            icon.onClickRewardItem = stage => onClickRewardItem?.Invoke(stage);
            icon.onClickStage = (stage, isOpen) => onClickStage?.Invoke(stage, isOpen);
            lstIconUI.Add(icon);
        }
        icon.Apply(chapterInfo, index);
    }

    /// <summary>Updates the stages without scrolling.</summary>
    public void AdjustStage(CampaignSetInfo info)
    {
        chapterInfo = info;
        // Hidden icons can be skipped: when the list uses one again, UpdateItems applies the
        // chapterInfo stored above.
        foreach (var icon in lstIconUI)
            if (icon.isActive) icon.Apply(info, icon.index);
        SetChapterInfo();
    }

    /// <summary>Scrolls until the next stage to play is visible.</summary>
    public void OnMoveTween()
    {
        if (chapterInfo?.chapterBase is not { } chapter || unitScroll is not { scrollRect: { } scroll, content: { } content }) return;
        var start = content.Position;
        // With delta 300 and min 3, 5 cleared stages of 10 give 300 * (3 - 5) = -600. With 2
        // cleared the result would be 300, which is cut to 0, so the path stays at its start. With
        // all 10 cleared, max 4 applies and gives -1800.
        var goal = scroll.Within(start with { X = Offset(chapter.lstBase.Count, chapter.clearStage) });
        if (goal == start) return;
        // Two moves at once would both write the position, so the old one ends before the new one
        // starts from the current place.
        move?.Stop();
        move = this.Tween(MoveSeconds, t => scroll.SetContentPosition(Vector2.Lerp(start, goal, t)), Ease.InOutSine);
    }

    /// <summary>The position of the path's left end that makes the next stage visible. It is 0 or less.</summary>
    public int Offset(int stages, int cleared) => Math.Min(delta * ((cleared == stages ? max : min) - cleared), 0);

    [Authored]
    public void OnClickBack()
    {
        AppSound.PlayUISound(UIEffectSound.Back);
        onClickBack?.Invoke();
    }
}
