/*
 * Shows the player's ranked matches in an overlay window and hands the clicks on its rows to
 * callbacks that carry a round number. Open and Adjust both end in the private Show, which stores
 * the history and the season data before the scroll list asks UpdateItems to fill rows from them.
 * A row writes its teams, scores, result, ticket state and buttons from one history entry, and
 * afterwards keeps its elapsed time current by itself. The window sends nothing to the server, so
 * whoever opens it has to set the callbacks on the box that Open returns.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Pvp;
using Ballclub.Unit;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>The list of past ranked matches. The page that opens this window handles its buttons.</summary>
[Authored("the ranked matches that were played")]
public sealed partial class PvpMatchHistoryBoxUI : BoxUI
{
    [Authored] UnitScrollRectUI unitScroll = null!;
    [Authored("there is none yet")] SceneObject? nothing = null;
    [Authored] Label? label_NonHistory = null;

    HistoryList? historyList;
    /// <summary>
    /// Also tells whether the window has shown data yet: it stays null until the first Show with
    /// both arguments, and OnAdjust relies on that.
    /// </summary>
    SetInfo? info;

    public Action<int>? onClickRevenge { get; set; }
    public Action<int>? onClickReward { get; set; }
    public Action<int>? onClickRecord { get; set; }

    public static PvpMatchHistoryBoxUI? Open(HistoryList? history, SetInfo? info)
    {
        var box = MainUI.ActiveUI<PvpMatchHistoryBoxUI>(eUIRootType.Overlay, UI.PvpMatchHistoryBoxUI, new UIResc("PvpMatch/BoxUI", "PvpMatchHistoryBoxUI"), 930);
        box?.Apply(history, info);
        return box;
    }

    public static void Close() => MainUI.InactiveUI<PvpMatchHistoryBoxUI>(UI.PvpMatchHistoryBoxUI);
    /// <summary>
    /// Does nothing if GetUI finds no window, so answers from the server can call this whether or
    /// not the list is open.
    /// </summary>
    public static void Adjust(HistoryList? history, SetInfo? info) => MainUI.GetUI<PvpMatchHistoryBoxUI>(UI.PvpMatchHistoryBoxUI)?.OnAdjust(history, info);

    public override void Init()
    {
        unitScroll.Init();
        UIUtil.SetText(label_NonHistory, TextId.YouHaventPlayedARankedMatch);
    }

    public void Apply(HistoryList? history, SetInfo? info) => Show(history, info, stay: false);

    /// <summary>Updates the list after a change, without scrolling.</summary>
    public void OnAdjust(HistoryList? history, SetInfo? info)
    {
        if (this.info != null) Show(history, info, stay: true);
    }

    void Show(HistoryList? history, SetInfo? info, bool stay)
    {
        // A row needs both objects, so if one is missing the list stays as it was.
        if (history == null || info == null) return;
        (historyList, this.info) = (history, info);
        // The fields are set before this call because UpdateItems reads them, and the scroll list
        // may fill rows as soon as it is shown.
        unitScroll.Show<PvpMatchHistoryItemUI>(history.lstHistory.Count, UpdateItems, stay);
        UIUtil.SetActive(nothing, history.lstHistory.Count == 0);
    }

    void UpdateItems(PvpMatchHistoryItemUI row, int realIndex)
    {
        // A row can be filled many times, so the handlers are set on its first use and kept. They
        // look up the window's callback at the moment of the click, which is why the opener can
        // set or replace it after the rows exist.
        row.onClickRevenge ??= round => onClickRevenge?.Invoke(round);
        row.onClickReward ??= round => onClickReward?.Invoke(round);
        row.onClickRecord ??= round => onClickRecord?.Invoke(round);
        // Show has stored both objects before it hands this method to the list, so neither can be
        // null here.
        row.Apply(historyList!.lstHistory[realIndex], info!.ticketCount, info.challengeCount);
    }
}

[Authored("a ranked match that was played")]
public sealed class PvpMatchHistoryItemUI : UIBase, IFrame
{
    [Authored] TeamInfo awayTeam = null!, homeTeam = null!;
    [Authored("runs")] Label? label_AwayScore = null, label_HomeScore = null;
    [Authored] Label? label_Result = null, label_PlayTime = null, label_PassTime = null;
    [Authored] UILabel? label_TicketCount = null;
    [Authored("its colour tells the result")] UISprite? img_BarBG = null;
    [Authored("the mark of the result")] UISpriteAtlas? resultIcon = null;
    [Authored] UISpriteAtlas? img_Ticket = null;
    [Authored] SceneObject? btn_Reward = null, btn_Revenge = null;
    [Authored("over the button when there is no ticket")] SceneObject? img_Revenge = null;

    HistoryList.History? history;
    /// <summary>
    /// The elapsed time that the label shows now, so that Frame can tell when the text is out of
    /// date.
    /// </summary>
    int passed;

    public int roundNo => history?.roundNo ?? 0;
    public Action<int>? onClickRevenge { get; set; }
    public Action<int>? onClickReward { get; set; }
    public Action<int>? onClickRecord { get; set; }

    public void Apply(HistoryList.History? history, int ticketCount, int challengeCount)
    {
        if (history == null) return;
        this.history = history;
        awayTeam.Apply(history.awayRanker);
        homeTeam.Apply(history.homeRanker);
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(history.awayScore));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(history.homeScore));
        SetResult(history.result);
        SetRevenge(history.revengeType);
        SetTicket(ticketCount, challengeCount);
        // The button follows the entry's own state. Once a reward is collected, the window's
        // Adjust has to fill the row again to hide it.
        UIUtil.SetActive(btn_Reward, history.canReceive);
        UIUtil.SetText(label_PlayTime, TextId.RankedTimeN, Manage.Utility.ToExpireTimerString(history.playTime));
        SetPassTime();
    }

    void IFrame.Frame()
    {
        // The text is built again only when the value has changed, not in each frame. Rows without
        // an entry are skipped, since SetPassTime needs one.
        if (history != null && history.passTime != passed) SetPassTime();
    }

    /// <summary>
    /// Writes the label and remembers the value in one expression, so the two can't drift apart.
    /// </summary>
    void SetPassTime() => UIUtil.SetText(label_PassTime, TextId.NAgo, Manage.Utility.ToExpireTimerString(passed = history!.passTime));

    public void SetResult(HistoryList.History.ResultType result)
    {
        // The bar and the icon share one style number: 0 for a win, 1 for a loss, 2 for a draw. A
        // result that is neither Win nor Draw is shown as a loss.
        var (text, style) = result switch { HistoryList.History.ResultType.Win => (TextId.RankedWon2, 0), HistoryList.History.ResultType.Draw => (TextId.RankedDraw2, 2), _ => (TextId.RankedLost2, 1) };
        UIUtil.SetText(label_Result, text);
        img_BarBG?.UpdateState(style, applyChild: false);
        resultIcon?.UpdateState(style, applyChild: false);
    }

    /// <summary>
    /// Tickets play no part here. A match that allows revenge keeps its button even if the player
    /// can't pay, and SetTicket then covers it.
    /// </summary>
    public void SetRevenge(RevengeType type) => UIUtil.SetActive(btn_Revenge, type == RevengeType.IsRevenge);

    /// <summary>
    /// Shows which ticket the next match uses: a free one first, then a bought one. Without any ticket, the button looks
    /// disabled.
    /// </summary>
    void SetTicket(int ticketCount, int challengeCount)
    {
        bool canPay = ticketCount > 0 || challengeCount > 0;
        // State 1 stands for a bought ticket, state 0 for a free one. With 2 free and 3 bought the
        // state is 0, with 0 free and 3 bought it is 1. With neither it is 0 again, and the
        // label's state and the cover show that there is none.
        img_Ticket?.UpdateState(canPay && ticketCount < 1 ? 1 : 0, applyChild: false);
        label_TicketCount?.UpdateState(canPay ? 0 : 1, applyChild: false);
        UIUtil.SetActive(img_Revenge, !canPay);
    }

    [Authored] public void OnClickRevenge() => onClickRevenge?.Invoke(roundNo);
    [Authored] public void OnClickReward() => onClickReward?.Invoke(roundNo);
    [Authored] public void OnClickRecord() => onClickRecord?.Invoke(roundNo);

    /// <summary>One of the two teams.</summary>
    public sealed class TeamInfo
    {
        const int Gain = ColourId.Gain, Loss = ColourId.Warning;

        [Authored] Label? label_Name = null, label_Score = null, label_GetScore = null, label_RatingValue = null;
        [Authored] RawImage? texture_Badge = null;

        public void Apply(Ranker? ranker)
        {
            if (ranker == null) return;
            UIUtil.SetText(label_Name, ranker.userName);
            UIUtil.SetText(label_Score, NumberTexts.Of(ranker.score));
            // A gain of 12 goes through the text with the plus, a loss of 8 brings its own minus
            // sign, and 0 leaves the label empty. The colour chosen below for 0 is therefore never
            // seen.
            UIUtil.SetText(label_GetScore, ranker.getScore switch { > 0 => NumberTexts.Of(TextId.RankedPlusN, ranker.getScore), < 0 => NumberTexts.Of(ranker.getScore), _ => "" });
            UIUtil.SetColor(label_GetScore, ranker.getScore < 0 ? Loss : Gain);
            UIUtil.SetText(label_RatingValue, NumberTexts.Of(ranker.rating));
            UIUtil.SetRawImage(texture_Badge, Manage.Utility.GetLargeBadgeByBadgeID(ranker.badgeID));
        }
    }
}
