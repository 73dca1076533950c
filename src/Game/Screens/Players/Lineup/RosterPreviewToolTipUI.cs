/*
 * Fills a tooltip with a roster's letter and its total, pitcher and batter ratings, and passes a
 * press of its button on to whoever set onClickRoster. Init sets the fixed captions. Apply keeps
 * the roster and writes the figures, and OnClickChange later reports the number of that kept
 * roster. The tooltip itself doesn't switch rosters.
 */
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;

namespace Ballclub;

/// <summary>A tooltip with an overview of a roster. Its button selects the roster.</summary>
[Authored("a roster at a glance")]
public sealed class RosterPreviewToolTipUI : UIBaseTooltip
{
    const float ButtonHeight = 94;

    /// <summary>
    /// The index is the roster number, counted from 0, so roster 1 is "B". For a number outside 0
    /// to 2, LetterOf returns an empty text.
    /// </summary>
    static readonly string[] letters = ["A", "B", "C"];

    [Authored("the roster's letter")] Label? label_Letter = null;
    [Authored] Label? label_TotalRating = null;
    [Authored] Label? label_Pitcher = null;
    [Authored] Label? label_PitcherRating = null;
    [Authored] Label? label_Batter = null;
    [Authored] Label? label_BatterRating = null;
    [Authored] Label? label_RosterChange = null;
    [Authored] Button? btn_Change = null;

    /// <summary>The letter under which players know a roster.</summary>
    public static string LetterOf(int rosterNo) => letters.ElementAtOrDefault(rosterNo) ?? "";

    public Roster? roster { get; private set; }
    public Action<int>? onClickRoster { get; set; }

    public override void Init()
    {
        UIUtil.SetText(label_Batter, TextId.CampaignBatters);
        UIUtil.SetText(label_Pitcher, TextId.CampaignPitchers);
        UIUtil.SetText(label_RosterChange, TextId.UseThisRoster);
    }

    /// <param name="currRoster">The roster in use. Its tooltip has no button.</param>
    public void Apply(Roster? roster, int currRoster)
    {
        if (roster == null) return;
        this.roster = roster;
        UIUtil.SetText(label_Letter, LetterOf(roster.rosterNo));
        UIUtil.SetText(label_TotalRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRoster(roster)));
        UIUtil.SetText(label_PitcherRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterPitchers(roster)));
        UIUtil.SetText(label_BatterRating, Manage.Utility.GetMoneyText(Manage.Rating.Utility.GetRatingByRosterBatters(roster)));
        // For any other roster the button stays. For the one in use it is hidden, and the tooltip
        // loses the button's 94 units of height so that no gap remains.
        if (roster.rosterNo != currRoster) return;
        UIUtil.SetActive(btn_Change, false);
        rectTransform.Height -= ButtonHeight;
    }

    [Authored]
    public void OnClickChange()
    {
        if (roster != null) onClickRoster?.Invoke(roster.rosterNo);
    }
}
