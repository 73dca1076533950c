/*
 * Presents a change of rank after a match as a step among the popups. Action opens the window;
 * Apply fills the texts, picks direction and colours from the two ranks and starts Count, which
 * moves the shown number over time. They share isCanClose: Apply clears it, Count sets it at its
 * end, and OnClose does nothing until then.
 */
using System.Numerics;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>How a ranked match has changed the player's rank. Ranks start at 1; 0 means that he has none.</summary>
public sealed class EffectPvpFluctuateInfo : EffectInfo
{
    public int awayScore, homeScore, prevRank, currRank, seasonScore, getScore;
    /// <summary>The user's own entry.</summary>
    public Ranker? ranker;

    public EffectPvpFluctuateInfo() => nextSeconds = 5;

    public override EventActionType type => EventActionType.None;

    public override void Action()
    {
        // Without a window nothing else here would end the step, so it finishes itself.
        if (EffectPvpFluctuateBoxUI.Open(this) == null) Finish();
    }
}

/// <summary>Shows the player's new rank, counting up or down from the old one. The window can be closed when that has ended.</summary>
[Authored("the rank has changed")]
public sealed class EffectPvpFluctuateBoxUI : EffectBoxUI
{
    const float Tick = 0.1f;
    /// <summary>Colours for a better and for a worse rank.</summary>
    const int Rising = ColourId.Gain, Falling = ColourId.Warning;

    [Authored] Label? label_Title = null, label_RankTitle = null, label_RatingTitle = null, label_ScoreTitle = null, label_Touch = null;
    [Authored("the number that counts")] Label? label_Rank = null;
    [Authored] Label? label_RankDiff = null;
    [Authored("points up")] UISprite? sprite_Arrow = null;
    [Authored] Label? label_UserName = null, label_Rating = null, label_SeasonScore = null, label_GetScore = null;
    [Authored] RawImage? texture_Badge = null;

    bool isCanClose;

    public static EffectPvpFluctuateBoxUI? Open(EffectPvpFluctuateInfo info)
    {
        var box = MainUI.ActiveUI<EffectPvpFluctuateBoxUI>(eUIRootType.Overlay, UI.EffectPvpFluctuateBoxUI, new UIResc("PvpMatch/BoxUI", "EffectPvpFluctuateBoxUI"), 930);
        box?.Apply(info);
        return box;
    }

    public override void Init()
    {
        UIUtil.SetText(label_Title, TextId.YourRankHasChanged);
        UIUtil.SetText(label_RankTitle, TextId.Rank);
        UIUtil.SetText(label_RatingTitle, TextId.RankedRatingTitle);
        UIUtil.SetText(label_ScoreTitle, TextId.Score);
        UIUtil.SetText(label_Touch, TextId.TouchToContinue);
    }

    public void Apply(EffectPvpFluctuateInfo info)
    {
        Begin(info);
        isCanClose = false;
        // Losing the rank is a change for the worse, although 0 is less than any rank.
        bool hadRank = info.prevRank > 0, hasRank = info.currRank > 0, isDropped = hadRank && (!hasRank || info.prevRank < info.currRank);
        if (sprite_Arrow != null) sprite_Arrow.Object.LocalEuler = new Vector3(0, 0, isDropped ? -180 : 0);
        UIUtil.SetColor(sprite_Arrow, isDropped ? Falling : Rising);
        UIUtil.SetColor(label_RankDiff, isDropped ? Falling : Rising);
        UIUtil.SetActive(sprite_Arrow, hadRank);
        // With one rank missing, the difference would just be the other rank: going from 50 to
        // none would read 50.
        UIUtil.SetActive(label_RankDiff, hadRank && hasRank);
        UIUtil.SetText(label_RankDiff, NumberTexts.Of(Math.Abs(info.currRank - info.prevRank)));
        if (info.ranker is { } ranker)
        {
            UIUtil.SetText(label_Rating, NumberTexts.Of(ranker.rating));
            UIUtil.SetText(label_UserName, ranker.userName);
            UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetLargeBadgeByBadgeID(ranker.badgeID));
        }
        UIUtil.SetText(label_SeasonScore, NumberTexts.Of(info.seasonScore));
        // Below 1 the number is shown as it is: -12 brings its own sign and 0 gets no plus.
        if (info.getScore < 1) UIUtil.SetText(label_GetScore, NumberTexts.Of(info.getScore));
        else UIUtil.SetText(label_GetScore, TextId.RankedPlusN, info.getScore);
        UIUtil.SetColor(label_GetScore, info.getScore < 0 ? Falling : Rising);
        // Without a new rank, start and end are equal, so Count shows the dash at once instead of
        // running down to it. A first rank of 80 counts up from 0.
        this.Run(Count(hasRank ? info.prevRank : info.currRank, info.currRank), nameof(Count));
    }

    /// <summary>Counts in growing steps, so that a large difference takes only a little longer than a small one.</summary>
    IEnumerator<Wait> Count(int from, int to)
    {
        int way = Math.Abs(to - from), shown = from;
        float step = 0;
        while (true)
        {
            UIUtil.SetText(label_Rank, PlaceText(shown));
            Log.Info($" prev : {from}, rank : {shown}, afterRank : {to}");
            // Each pass adds a tenth of the way to step, and shown moves by the whole part of
            // step. From 20 to 10 the label reads 20, 19, 17, 14 and 10, which takes four ticks.
            // With a way of 1, step stays below 1 for about ten ticks before the number moves.
            step += way * Tick;
            // Tested before the wait, so equal ranks end in the first pass: they take the second
            // branch, where shown <= to already holds.
            if (from < to ? shown >= to : shown <= to) break;
            shown = from < to ? shown + (int)step : shown - (int)step;
            // The last move can go too far: from 0 to 15 the number goes 1, 4, 8, 14 and then 21,
            // which is cut to 15.
            if (from < to ? shown > to : shown < to) shown = to;
            yield return Wait.Seconds(Tick);
        }
        UIUtil.SetText(label_Rank, PlaceText(to));
        isCanClose = true;
    }

    static string PlaceText(int rank) => rank < 1 ? "-" : NumberTexts.Of(rank);

    /// <summary>
    /// A call during the count is dropped and not remembered, so the window has to be closed again
    /// afterwards.
    /// </summary>
    public override void OnClose()
    {
        if (isCanClose) base.OnClose();
    }
}
