/*
 * Shows teams as pages that snap into the centre, and reports the centred team through callbacks.
 * Apply either rebuilds the pages or only scrolls to the start page. Scrolling leads to OnChanging
 * and OnChangeEnd, which both go through OnChanged to set the look of the pages, the arrows and
 * onPageChanged. A tap on a page calls back with its index, which must equal its position in
 * items, and the list scrolls there.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.TeamSelect;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The list for choosing a team, with one team on each page.</summary>
[Authored("the teams to pick from")]
public sealed class TeamSelectListUI : UIBase
{
    /// <summary>
    /// Pages count from 0. The left arrow is visible from page 3 on and the right one up to page 6,
    /// so pages 3 to 6 have both.
    /// </summary>
    const int LeftArrowAfter = 2, RightArrowBefore = 7;
    const int CentreOrder = 3, SideOrder = 2;

    [Authored] UnitScrollRectUI unitScrollRect = null!;
    [Authored] PageSnap scrollSnap = null!;
    [Authored] SceneObject? goLeftArrow = null;
    [Authored] SceneObject? goRightArrow = null;

    readonly List<TeamSelectItemUI> items = [];

    public Action? onPageChangeStart { get; set; }
    public Action<TeamBase>? onPageChanged { get; set; }
    public Action<TeamBase>? onPageChangeEnd { get; set; }

    public override void Init() => unitScrollRect.Init();

    public void Apply(SetInfo info, bool changed)
    {
        if (items.Count == 0 || changed) ApplyScroll(info);
        else RefreshScroll(info);
    }

    void ApplyScroll(SetInfo info)
    {
        // The listeners come off before the pages are removed, so no event reaches OnChanged while
        // items is half filled. They are back before the last ChangePage, so that its events are
        // heard.
        scrollSnap.Stop();
        scrollSnap.Changing.RemoveAll();
        scrollSnap.Changed.RemoveAll();
        unitScrollRect.RemoveAll();
        items.Clear();
        foreach (var team in info.lstTeams)
        {
            if (unitScrollRect.AddItem<TeamSelectItemUI>() is not { } item) continue;
            // The page number is items.Count, not the place in lstTeams. If AddItem gives no item
            // for a team, the later pages still have no gap in their numbers.
            item.Apply(team, items.Count);
            item.onClickItem = page => scrollSnap.ChangePage(page);
            items.Add(item);
        }
        int start = StartPage(info.startTeam);
        scrollSnap.StartPage = start;
        scrollSnap.ResetPage();
        scrollSnap.Changing.Add(OnChanging);
        scrollSnap.Changed.Add(OnChangeEnd);
        scrollSnap.ChangePage(start, immediate: true);
    }

    void RefreshScroll(SetInfo info)
    {
        int start = StartPage(info.startTeam);
        scrollSnap.ChangePage(start);
        // Called directly, so that the callbacks run even if the list already stands on this page.
        OnChangeEnd(start);
    }

    /// <summary>
    /// A valid team that isn't in the list gives page 0. Without a valid team the middle is taken:
    /// 5 or 6 items give page 2. An empty list then gives -1, which OnChanged refuses.
    /// </summary>
    int StartPage(TeamBase start) =>
        start.isValid ? Math.Max(items.FindLastIndex(item => item.teamData?.teamTID == start.teamTID), 0) : (items.Count + 1) / 2 - 1;

    void OnChanging(int page)
    {
        onPageChangeStart?.Invoke();
        OnChanged(page);
    }

    void OnChanged(int page)
    {
        // The cast turns a negative page into a huge number, so one comparison refuses both ends.
        if ((uint)page >= (uint)items.Count) return;
        foreach (var item in items) item.Set(Math.Abs(item.index - page), item.index == page ? CentreOrder : SideOrder);
        UIUtil.SetActive(goLeftArrow, page > LeftArrowAfter);
        UIUtil.SetActive(goRightArrow, page < RightArrowBefore);
        onPageChanged?.Invoke(items[page].teamData!);
    }

    void OnChangeEnd(int page)
    {
        OnChanged(page);
        if ((uint)page < (uint)items.Count) onPageChangeEnd?.Invoke(items[page].teamData!);
    }
}

/// <summary>A page of the list. The one in the centre is in front of the others.</summary>
[Authored("a team to pick")]
public sealed class TeamSelectItemUI : UIBase
{
    [Authored("forward in the centre, back beside it")] List<UnitTweener> unitTween = [];
    [Authored("takes the club's colour")] Image? imgTeamMarkBG = null;
    [Authored] UISpriteAtlas? imgTeamMark = null;
    [Authored("lifts it over its neighbours")] CanvasLayer? canvas = null;
    [Authored("shown in the centre")] List<SceneObject> selectedObjs = [];
    [Authored("shown beside it")] List<SceneObject> noneSelectObjs = [];

    bool mInitTween, centred;

    public int index { get; private set; }
    public TeamBase? teamData { get; private set; }

    /// <summary>Called with the number of the page.</summary>
    public Action<int>? onClickItem { get; set; }

    public void Apply(TeamBase team, int page)
    {
        (teamData, index, mInitTween) = (team, page, false);
        UIUtil.SetColor(imgTeamMarkBG, Manage.Utility.GetTeamColor(team.teamGroupTID));
        if (TeamGroupTBL.GetData(team.teamGroupTID) is { } club) UIUtil.SetSpritePatchImage(imgTeamMark, SpriteAtlasType.TeamBuff, club.largeImgName);
    }

    /// <param name="distance">How many pages it is away from the centre.</param>
    public void Set(int distance, int order)
    {
        if (canvas != null) canvas.Order = order;
        bool centre = distance == 0;
        // Nothing to animate: the page hasn't moved into the centre or out of it.
        if (mInitTween && centre == centred) return;
        // The first call after Apply puts the tweens straight into their end state. Later calls
        // play them, as the page has then really moved.
        foreach (var tween in unitTween)
            if (mInitTween) tween.Play(centre);
            else
            {
                tween.Stop();
                tween.Set(centre);
            }
        (mInitTween, centred) = (true, centre);
        foreach (var o in selectedObjs) UIUtil.SetActive(o, centre);
        foreach (var o in noneSelectObjs) UIUtil.SetActive(o, !centre);
    }

    [Authored]
    public void OnClick() => onClickItem?.Invoke(index);
}
