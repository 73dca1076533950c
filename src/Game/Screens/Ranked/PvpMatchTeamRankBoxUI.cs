/*
 * Ranks the clubs in a window with pennants, and holds the bars that both this window and the end
 * of the season use. Open passes the clubs and the season data to Apply, which stores them and
 * fills the five bars made in Init, while Frame keeps the remaining time up to date. PvpTeamBarUI
 * fills in a club and lets its bar grow; its subclasses only turn a share from 0 to 1 into a width
 * or a height.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;

namespace Ballclub;

/// <summary>
/// The ranking of the clubs. A club's score is that of all its players together, and is shown as the length of a pennant.
/// </summary>
[Authored("the ranking of the clubs")]
public sealed class PvpMatchTeamRankBoxUI : BoxUI, IFrame
{
    const int ITEMCOUNT = 5;

    [Authored("holds the pennants")] SceneObject goRoot = null!;
    [Authored("what the help points at")] SceneObject goToolTip = null!;
    [Authored("until the season ends")] Label? label_RemainTime = null;
    [Authored] Label? label_MyTeamTitle = null, label_MyTeam = null;

    readonly List<PvpMatchTeamRankSliderItemUI> lstItem = [];
    GameObjectPool? goPool;
    TeamRankList? teamRankList;
    SetInfo? info;
    /// <summary>
    /// Handed by reference to HasTicked, which decides in Frame whether the time is written again.
    /// Apply sets it back to -1, so that nothing remembered for earlier data holds back the new
    /// time.
    /// </summary>
    double shown;

    public static PvpMatchTeamRankBoxUI? Open(TeamRankList? teams, SetInfo? info)
    {
        var box = MainUI.ActiveUI<PvpMatchTeamRankBoxUI>(eUIRootType.Overlay, UI.PvpTeamRankingBoxUI, new UIResc("PvpMatch/BoxUI", "PvpMatchTeamRankBoxUI"), 930);
        box?.Apply(teams, info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_MyTeamTitle, TextId.RankedMyClub);
        goPool = GameObjectPool.MakeComponent(Object, new UIResc("PvpMatch/ItemUI", "PvpMatchTeamRankSliderItemUI").GetObject(), ITEMCOUNT, 2);
        for (int i = 0; i < ITEMCOUNT; i++)
            if (goPool.AddChild<PvpMatchTeamRankSliderItemUI>(goRoot) is { } bar) lstItem.Add(bar);
    }

    public void Apply(TeamRankList? teams, SetInfo? info)
    {
        // If either is missing, the window keeps what it has. Before the first full call info is
        // null, and Frame then writes nothing.
        if (teams == null || info == null) return;
        (teamRankList, this.info, shown) = (teams, info, -1);
        SetMyTeam(info.myRank?.teamGroupID ?? 0);
        SetItem();
    }

    public void SetMyTeam(int teamGroupID)
    {
        if (TeamGroupTBL.GetData(teamGroupID) is { } club) UIUtil.SetText(label_MyTeam, club.teamNameFullNo);
    }

    /// <summary>
    /// Fills the bars in the order of the list, without sorting it. With three clubs the last two
    /// bars are hidden; a sixth club would not be shown. Both fields must be set, which Apply does
    /// just before.
    /// </summary>
    void SetItem()
    {
        var clubs = teamRankList!.lstTeam;
        int max = Pvp.Utility.MaxTeamScore(clubs), own = info!.myRank?.teamGroupID ?? 0;
        for (int i = 0; i < lstItem.Count; i++)
        {
            lstItem[i].SetActive(i < clubs.Count);
            if (i < clubs.Count) lstItem[i].Apply(clubs[i], max, clubs[i].teamGroupID == own);
        }
    }

    public void Frame()
    {
        // Once the season has expired, the label keeps its last text.
        if (info is { seasonTime: { isExpire: false } left } && left.HasTicked(ref shown))
            UIUtil.SetText(label_RemainTime, TextId.SeasonEndsInN, Manage.Utility.ToExpireTimerString(left));
    }

    [Authored] public void OnClickToolTip() => ToolTipUI.Active(goToolTip, TextId.WhatTheManagersGain, ToolTipUI.AlignType.DownLeft, world: true, force: true);
}

/// <summary>A club and its score as a bar, which grows to its full size in two seconds.</summary>
public abstract class PvpTeamBarUI : UIBase
{
    const float GrowsFor = 2;

    [Authored("in the club's colour; as long or high as its score")] Graphic img_BG = null!;
    [Authored("around the player's own club")] SceneObject? img_Edge = null;
    [Authored] RawImage? texture_Team = null;
    [Authored("score and share of won matches")] Label? label_Score = null;

    /// <summary>Sets how much of the bar is visible, from 0 to 1.</summary>
    protected abstract void SetShare(Rect bar, float share);

    /// <summary>
    /// Fills in a club and starts its bar from nothing. The colour and the emblem are only set if
    /// the tables know the club; otherwise the former ones stay. max is the highest score among the
    /// clubs shown, so the leader's bar reaches its full size.
    /// </summary>
    public void Apply(TeamRankList.Team? team, int max, bool isMyTeam)
    {
        if (team == null) return;
        if (TeamGroupTBL.GetData(team.teamGroupID) is { } club) UIUtil.SetColor(img_BG, club.simulTeamBG);
        if (TeamListTBL.GetData(TeamGroupTBL.GetData(team.teamGroupID)?.teamTID ?? 0) is { } row) ShowTeam(texture_Team, row);
        // Shows at most two decimals: 57.5 stays 57.5, and 60 has no decimal point.
        UIUtil.SetText(label_Score, TextId.NNPercent, NumberTexts.Of(team.score), $"{team.winRate:0.##}");
        UIUtil.SetActive(img_Edge, isMyTeam);
        SetShare(img_BG.Rect, 0);
        // The cast keeps the fraction: 300 of 600 gives 0.5, where a division of integers would
        // give 0.
        this.Run(MoveSlider(team.score / (float)max), nameof(MoveSlider));
    }

    protected virtual void ShowTeam(RawImage? picture, TeamListData team) => UIUtil.SetRawImage(picture, Manage.Utility.GetBadgeImage(team.teamEmblemName));

    IEnumerator<Wait> MoveSlider(float share)
    {
        // Grows evenly with time: for a share of 0.5, the bar stands at 0.25 after one second.
        for (float time = 0; time < GrowsFor; time += Time.Delta)
        {
            SetShare(img_BG.Rect, share * time / GrowsFor);
            yield return Wait.Frame;
        }
        // The last step of the loop falls short of the full time, so the exact share is set here.
        SetShare(img_BG.Rect, share);
    }
}

[Authored("a club in the ranking of the clubs")]
public sealed class PvpMatchTeamRankSliderItemUI : PvpTeamBarUI
{
    /// <summary>
    /// A club without points still has a pennant of 92; a share of 0.5 gives 92 + 608 * 0.5 = 396.
    /// </summary>
    const float Shortest = 92, Longest = 700;

    protected override void SetShare(Rect bar, float share) => bar.Width = Shortest + (Longest - Shortest) * share;
}

[Authored("a club at the end of a season")]
public sealed class PvpMatchSeasonEndItemUI : PvpTeamBarUI
{
    /// <summary>
    /// A share of 0.5 gives a pillar of 120 + 198 * 0.5 = 219, with the emblem at 219 - 14 = 205.
    /// Only the emblem's Y changes.
    /// </summary>
    const float Lowest = 120, Highest = 318, Below = 14;

    [Authored("stands on the pillar")] SceneObject? head = null;

    /// <summary>Sets the pillar's height. The emblem stands on top of it.</summary>
    protected override void SetShare(Rect bar, float share)
    {
        bar.Height = Lowest + (Highest - Lowest) * share;
        if (head?.MakeRect() is { } rect) rect.Position = rect.Position with { Y = bar.Height - Below };
    }
}
