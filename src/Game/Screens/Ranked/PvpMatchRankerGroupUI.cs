/*
 * Shows the ranking as a scroll list that loads further pages as the player nears its end. Apply
 * starts again at page 1, while Refresh takes over a list that may have grown and keeps the scroll
 * position. The request comes from UpdateItems: filling the last row raises currPage and calls
 * onNextPage, and isSendPage blocks further requests until Refresh sees more entries than before.
 * Rows are reused, so PvpMatchRankerItemUI sets trophy, lights and frame anew for the entry it
 * gets.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The ranking of all players. The next page is requested when the last entry is nearly visible.</summary>
[Authored("everybody's ranking")]
public sealed partial class PvpMatchRankerGroupUI : UIBase
{
    [Authored("there is nobody yet")] Label? label_NonRanker = null;
    [Authored] UnitScrollRectUI uiScrollRect = null!;

    List<Ranker> lstRanker = [];
    /// <summary>
    /// The last page that was requested, counted from 1.
    /// </summary>
    int currPage;
    /// <summary>True if the next page was requested and hasn't arrived, or if there is none.</summary>
    bool isSendPage;

    public Action<int>? onNextPage { get; set; }

    public override void Init()
    {
        uiScrollRect.Init();
        UIUtil.SetText(label_NonRanker, TextId.NoOneIsRankedYet);
    }

    /// <summary>Shows a ranking that was loaded again from the start.</summary>
    public void Apply(RankingList? ranking)
    {
        if (ranking == null) return;
        // This is the caller's list, not a copy. It may grow before Refresh is called, so the
        // count that was last shown is kept separately in known.
        lstRanker = ranking.lstRanker;
        (currPage, isSendPage) = (1, false);
        // The list, the page number and the flag are set before this call, because filling the
        // last row reads them and may already ask for page 2.
        uiScrollRect.Show<PvpMatchRankerItemUI>(lstRanker.Count, UpdateItems);
        known = lstRanker.Count;
        UIUtil.SetActive(label_NonRanker, lstRanker.Count == 0);
    }

    int known;

    /// <summary>Adds a new page. If it is empty, there are no more pages.</summary>
    public void Refresh(RankingList? ranking)
    {
        if (ranking == null) return;
        lstRanker = ranking.lstRanker;
        // Only a longer list allows the next request. With 50 known entries, a refresh for a new
        // name or badge still finds 50 and leaves a pending request blocked, while a page that
        // brings the count to 70 unblocks it. An empty page leaves it blocked, which ends the
        // loading.
        if (lstRanker.Count > known) isSendPage = false;
        known = lstRanker.Count;
        uiScrollRect.Show<PvpMatchRankerItemUI>(lstRanker.Count, UpdateItems, stay: true);
    }

    void UpdateItems(PvpMatchRankerItemUI row, int realIndex)
    {
        // Guards against an index from before the list was replaced by a shorter one.
        if (realIndex >= lstRanker.Count) return;
        row.Apply(lstRanker[realIndex]);
        // With 50 entries, only the row with index 49 gets past this check, and only if no request
        // is pending.
        if (realIndex + 1 != lstRanker.Count || isSendPage) return;
        isSendPage = true;
        // Raised before it is sent: after Apply has set 1, the first request is for page 2.
        onNextPage?.Invoke(++currPage);
    }
}

[Authored("a manager in the ranking")]
public sealed class PvpMatchRankerItemUI : UIBase
{
    const int TOP3 = 3;

    [Authored("lights of the first three")] SceneObject[] fx_Group = [];
    [Authored] UISpriteAtlas? img_Trophy = null;
    [Authored] Label? label_Rank = null, label_Rating = null, label_Name = null, label_Score = null;
    [Authored] RawImage? img_Badge = null;
    [Authored("his club's emblem")] UISpriteAtlas? img_Team = null;
    [Authored("around the player himself")] SceneObject? goMine = null;

    public Ranker? ranker { get; private set; }
    public int uID => ranker?.uID ?? 0;

    public void Apply(Ranker? ranker)
    {
        if (ranker == null) return;
        this.ranker = ranker;
        SetRank(ranker.rank);
        SetFx(ranker.rank);
        SetTeam(ranker.teamGroupID);
        SetScore(ranker.score);
        // The player may have changed his own club since the ranking was loaded.
        var own = UserInfo.Inst;
        // For the player himself, name, badge and rating come from his current data. Rank, score
        // and club still come from the loaded ranking.
        bool isMine = ranker.uID == own.accountID;
        UIUtil.SetText(label_Name, isMine ? own.accountName : ranker.userName);
        SetBadge(isMine ? own.accountBadgeID : ranker.badgeID);
        SetRating(isMine ? Manage.Rating.Utility.GetRatingByTeamManage() : ranker.rating);
        UIUtil.SetActive(goMine, isMine);
    }

    public void SetRank(int rank)
    {
        // Rank 3 shows the trophy in state 3, rank 4 hides it and shows the number. Both are
        // switched each time, because the row may have held another rank before.
        UIUtil.SetActive(img_Trophy, rank <= TOP3);
        UIUtil.SetActive(label_Rank, rank > TOP3);
        if (rank <= TOP3) img_Trophy?.UpdateState(rank, applyChild: false);
        else UIUtil.SetText(label_Rank, NumberTexts.Of(rank));
    }

    public void SetFx(int rank)
    {
        // The light at index 0 belongs to rank 1. The loop also turns off the lights that don't
        // match, so a reused row for rank 8 keeps none.
        for (int i = 0; i < fx_Group.Length; i++) UIUtil.SetActive(fx_Group[i], rank == i + 1);
    }

    public void SetBadge(int badgeID) => UIUtil.SetRawImage(img_Badge, Manage.Utility.GetLargeBadgeByBadgeID(badgeID));
    public void SetRating(int rating) => UIUtil.SetText(label_Rating, NumberTexts.Of(rating));
    public void SetScore(int score) => UIUtil.SetText(label_Score, NumberTexts.Of(score));

    public void SetTeam(int teamGroupID)
    {
        if (TeamGroupTBL.GetData(teamGroupID) is { } club) UIUtil.SetSpritePatchImage(img_Team, SpriteAtlasType.TeamEmblem, club.smallImgName);
    }
}
