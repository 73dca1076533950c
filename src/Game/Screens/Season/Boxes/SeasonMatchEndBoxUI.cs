/*
 * Shows the score and outcome of the player's game in the current round, then hides itself. Open
 * activates the window under the camera root and calls Apply, which finds the match, lets Set fill
 * in the texts and badges, and starts the timer. It derives from UIBase directly, so it has its
 * own Open and Close instead of those helpers that the other season windows share.
 */
using Ballclub.Match;
using Ballclub.Platform.Base;
using Ballclub.Platform.Canvas;
using Ballclub.Season;
using Ballclub.Vell.UI;

namespace Ballclub;

/// <summary>Shows the result of the player's last game, and closes by itself.</summary>
[Authored("the result of a season game, for a moment")]
public sealed class SeasonMatchEndBoxUI : UIBase
{
    const float ShownFor = 1.5f;

    [Authored] Label? label_Title = null, label_Result = null, label_ResultDesc = null, label_AwayScore = null, label_HomeScore = null;
    [Authored] SceneObject? go_MyAwayTeam = null, go_MyHomeTeam = null;
    [Authored] UITexture? tex_Away = null, tex_Home = null;

    public static SeasonMatchEndBoxUI? Open()
    {
        var box = MainUI.ActiveUI<SeasonMatchEndBoxUI>(eUIRootType.Camera, UI.SeasonMatchEndBoxUI, new UIResc("Season/BoxUI", "SeasonMatchEndBoxUI"), 5000);
        box?.Apply();
        return box;
    }

    public static void Close() => MainUI.InactiveUI<SeasonMatchEndBoxUI>(UI.SeasonMatchEndBoxUI);

    public void Apply()
    {
        var season = SeasonManager.Inst;
        // The match is looked up by the season's current round, so this must run before roundNo
        // moves on. If none is found, the texts stay as they are, but the timer below still starts
        // and hides the window.
        if (season.FindMatchByTeamID(season.seasonInfo.roundNo, season.myTeamID, isForce: !season.isPlayOff) is { } match) Set(match, match.homeTeamID == season.myTeamID, season.seriesType);
        this.After(ShownFor, nameof(Close), () => SetActive(false));
    }

    void Set(SeasonMatch match, bool isHome, SeriesType series)
    {
        int title = series switch
        {
            SeriesType.PENNANT_RACE => TextId.SeasonPennantRaceRoundN,
            SeriesType.POSTSEASON_PLAYOFF => TextId.SeasonPlayOffRoundN,
            SeriesType.POSTSEASON_FINAL => TextId.SeasonFinalRoundN,
            _ => 0,
        };
        // A series outside the three above has title 0 and gets an empty title, without a text
        // lookup.
        UIUtil.SetText(label_Title, title == 0 ? "" : Manage.Utility.GetStringFormat(title, match.roundNo));
        UIUtil.SetRawImage(tex_Away, Manage.Utility.GetBadgeImage(TeamListTBL.GetData(match.awayTeamID)?.teamEmblemName));
        UIUtil.SetRawImage(tex_Home, Manage.Utility.GetBadgeImage(TeamListTBL.GetData(match.homeTeamID)?.teamEmblemName));
        UIUtil.SetText(label_AwayScore, NumberTexts.Of(match.awayScore));
        UIUtil.SetText(label_HomeScore, NumberTexts.Of(match.homeScore));
        UIUtil.SetActive(go_MyAwayTeam, !isHome);
        UIUtil.SetActive(go_MyHomeTeam, isHome);
        // The outcome is stored from the home team's side. The comparison reads as (result is Win)
        // == isHome: if the home team lost and the player is away, false == false gives a win. A
        // draw has to be tested first, because it isn't a Win either and would count as a victory
        // for the away team.
        var (result, word) = match.matchResult == MatchOutcome.Draw
            ? (TextId.SeasonDraw, TextId.AnEvenMatch)
            : match.matchResult == MatchOutcome.Win == isHome ? (TextId.Win, TextId.WellPlayed) : (TextId.Loss, TextId.NextTime);
        UIUtil.SetText(label_Result, result);
        UIUtil.SetText(label_ResultDesc, word);
    }
}
